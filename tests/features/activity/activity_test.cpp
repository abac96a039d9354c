// The activity centre and the festival.
#include "features/activity/ams_wnd.h"
#include "features/activity/event_test.h"
#include "features/activity/timetable_wnd.h"
#include "tables/campaign_tables.h"
#include "tables/shop_tables.h"

namespace {
struct ActivityCentre : EventTest {
  ActivityCentre() {
    data.m_oAct = {.m_nActivity = 7, .m_strDesc = "About|left:%d", .m_nLimitKind = 1, .m_nJoinLimit = 5};
  }
  void show(const std::string& operation) {
    data.m_oAct.m_oOp.m_strOp = operation;
    open(kDialogAMS);
    arrive(tagGMPKG_AMS_LIST_ACK{.m_nListKind = 1, .m_oVecActList = {{.m_nActivity = 7}}});
    arrive(data);
    requests.take();
  }
  Ui panel(int number) { return ui(Format("Panel_Activity_Limit_Bottom%d", number)); }
  void addExchange(Int limit, Word reward, Word rule = 1) {
    data.m_oAct.m_oOp.m_oVecFenCfg.push_back({limit, {{reward, 1}}});
    data.m_oAct.m_oVecRuleCfg.push_back({{{1, "", 99}, {rule, "", reward}}});
  }
  std::vector<Ui> exchanges() { return rowsOf(panel(4)["ScrollView_Loading_List"]); }

  tagGMPKG_AMS_DATA_ACK data;
};

TEST_F(ActivityCentre, OpensOnItsMostImportantActivityAndFollowsRedPoints) {
  open(kDialogAMS);
  EXPECT_EQ(topType(), 0);
  arrive(tagGMPKG_AMS_LIST_ACK{
      .m_nListKind = 1,
      .m_oVecActList = {{.m_nActivity = 1, .m_strName = "a", .m_nOrder = 1},
                        {.m_nActivity = 2, .m_strName = "b", .m_nOrder = 4'000'000'000}}});
  EXPECT_EQ(topType(), kDialogAMS);
  EXPECT_EQ(asked<tagGMPKG_AMS_DATA_REQ>().m_nActivity, 2u);
  const auto strip = rowsOf(ui("ScrollView_Activity_List"));
  ASSERT_THAT(column(strip, "Label_Activity_List_Name"), ElementsAre("b", "a"));
  click(strip[1]);
  EXPECT_EQ(asked<tagGMPKG_AMS_DATA_REQ>().m_nActivity, 1u);
  EXPECT_FALSE(strip[0]["Image_Activity_Icon_Checked"].IsShown());
  arrive(tagGMPKG_AMS_ACT_NTF{1, 1});
  EXPECT_FALSE(strip[0]["Image_Common_New_Information"].IsShown());
  EXPECT_TRUE(strip[1]["Image_Common_New_Information"].IsShown());
  requests.reconnect();
  step(0.1f);
  EXPECT_TRUE(sent<tagGMPKG_AMS_LIST_REQ>());
}

TEST_F(ActivityCentre, ADescriptionHasAFormatOnlyBehindItsOneBar) {
  const std::string cases[][3] = {{"a|n%d", "a", "n3"}, {"a", "a", "3"},         {"a|", "a|", "3"},
                                  {"|n%d", "", "n3"},   {"a|b|c", "a|b|c", "3"}, {"a|%s", "a", "%s"}};
  for (const auto& [description, shown, count] : cases) {
    const ActivityState state{{.m_strDesc = description}};
    EXPECT_EQ(state.Description(), shown);
    EXPECT_EQ(state.CountText(3), count);
  }
}

TEST_F(ActivityCentre, JoinButtonsFollowTheLimit) {
  texts({"2000024", "2000020", "3000163", "2002841", "2004013:%s/%s"});
  const struct {
    const char* operation;
    int panel;
    Byte limitKind;
    Int joined, goal;
    bool gray;
    std::string count, title;
  } cases[] = {
      {"lottery", 1, 1, 2, 0, false, "left:3", ""},     {"lottery", 1, 2, 5, 0, true, "", ""},
      {"lottery", 1, 3, 9, 0, false, "", ""},           {"lottery", 1, 0, 0, 0, true, "", ""},
      {"send", 2, 3, 9, 0, false, "", "3000163"},       {"send", 2, 1, 5, 0, true, "", "2002841"},
      {"send", 2, 1, 0, 6, false, "left:2", "3000163"}, {"send", 2, 1, 0, 4, true, "left:0", "3000163"},
      {"seLott", 3, 3, 0, 0, true, "", "3000163"},      {"seLott", 3, 1, 4, 0, false, "left:1", "3000163"}};
  for (const auto& c : cases) {
    data.m_oAct.m_nLimitKind = c.limitKind;
    data.m_oAct.m_nGoal = c.goal;
    data.m_oAct.m_nProgress = 4;
    data.m_oVecJoin = {{0, c.joined}};
    show(c.operation);
    SCOPED_TRACE(&c - cases);
    for (int number = 1; number <= 5; ++number) EXPECT_EQ(panel(number).IsShown(), number == c.panel);
    const Ui label = panel(c.panel)["Label_Activity_Button_Desc"],
             button = panel(c.panel)["Button_Choujiang"];
    EXPECT_EQ(label.IsShown() ? text(label) : "", c.count);
    EXPECT_EQ(gray(button), c.gray);
    EXPECT_EQ(text(button), c.title);
  }
  EXPECT_EQ(text(ui("Label_Activity_Time")), "2004013:01-01 00:00/01-01 00:00");
}

TEST_F(ActivityCentre, TheLotterysLightRunsToThePrizeBeforeItIsShown) {
  for (Word item = 11; item <= 20; ++item) data.m_oAct.m_oOp.m_oVecItemProbs.push_back({item, 2});
  show("lottery");
  click(panel(1)["Button_Choujiang"]);
  EXPECT_EQ(asked<tagGMPKG_AMS_JOIN_REQ>().m_nActivity, 7u);
  arrive(tagGMPKG_AMS_JOIN_ACK{.m_oVecJoin = {{0, 1}}, .m_nDiamond = 40, .m_oVecItem = {{14, 2}}});
  EXPECT_EQ(player.m_nDiamond, 40);
  click(panel(1)["Button_Choujiang"]);
  EXPECT_FALSE(sent<tagGMPKG_AMS_JOIN_REQ>());
  int lastLit = 0, frames = 0;
  for (; !gainsShown() && frames < 600; ++frames, step(1 / 60.f)) {
    for (int slot = 1; slot <= 10; ++slot) {
      const ItemObject* const icon = iconIn(panel(1)[Format("Panel_Icon_Shape_Item%d", slot)]);
      if (icon->getChildren().back()->getLocalZ() == 100) lastLit = icon->getItemId();
    }
  }
  EXPECT_EQ(lastLit, 14);
  EXPECT_NEAR(frames / 60.0, 4.0, 0.4);
  EXPECT_EQ(text(panel(1)["Label_Activity_Button_Desc"]), "left:4");
}

TEST_F(ActivityCentre, APrizeThatIsNotOnTheRingShowsAtOnce) {
  data.m_oAct.m_oOp.m_oVecItemProbs = {{11, 2}};
  show("lottery");
  click(panel(1)["Button_Choujiang"]);
  arrive(tagGMPKG_AMS_JOIN_ACK{.m_oVecItem = {{11, 3}}});
  EXPECT_TRUE(gainsShown());
}

TEST_F(ActivityCentre, ExchangesThatAreDoneComeLastAndRulesTellTheirValue) {
  rows(g_oTblEndlessRank, "RankID DuanWeiName", {"12 Gold"});
  addExchange(1, 11);
  addExchange(0, 12, 27);
  addExchange(0, 13, 27);
  data.m_oVecJoin = {{0, 1}, {1, 4}};
  show("fen");
  ASSERT_THAT(column(exchanges(), "Label_Get_Progress"), ElementsAre("Gold", "", "left:11"));
  EXPECT_FALSE(exchanges()[2]["Button_Get"].IsShown());
  click(exchanges()[0]["Button_Get"]);  // the last one goes without a question
  const auto request = asked<tagGMPKG_AMS_FEN_REQ>();
  EXPECT_EQ(request.m_nIndex, 1);
  EXPECT_EQ(request.m_nCount, 1);
  arrive(tagGMPKG_AMS_FEN_ACK{.m_oVecJoin = {{0, 1}, {1, 5}}, .m_nGold = 9});
  EXPECT_EQ(player.m_nGold, 9);
  EXPECT_THAT(column(exchanges(), "Label_Get_Progress"), ElementsAre("", "left:11", "Gold"));
}

// A lost line or a tap may bring another activity under the question.
TEST_F(ActivityCentre, WhatIsConfirmedIsExchangedInTheActivityThatAsked) {
  addExchange(0, 12);
  data.m_oAct.m_oVecCostCfg = {{{{13, 1}}}};
  player.m_oVecItems = {{.m_nItem = 13, .m_nCount = 9}};
  show("fen");
  click(exchanges()[0]["Button_Get"]);
  requests.reconnect();
  step(0.1f);
  arrive(tagGMPKG_AMS_LIST_ACK{.m_nListKind = 1, .m_oVecActList = {{.m_nActivity = 8}}});
  data.m_oAct.m_nActivity = 8;
  arrive(data);
  click(Ui(CommonWnd::Get())["Button_Tips_Confirm"]);
  EXPECT_EQ(asked<tagGMPKG_AMS_FEN_REQ>().m_nActivity, 7u);
  arrive(tagGMPKG_AMS_FEN_ACK{.m_oVecJoin = {{0, 4}}});
  EXPECT_THAT(column(exchanges(), "Label_Get_Progress"), ElementsAre("left:5"));
}

TEST_F(ActivityCentre, AnExchangeShowsItsCostBeforeItsRewardAndNeedsARule) {
  texts({"4000270"});
  addExchange(3, 11);
  addExchange(3, 12);
  data.m_oAct.m_oVecCostCfg = {{{{4, 1}, {5, 1}}}};
  show("fen");
  EXPECT_THAT(itemsIn(exchanges()[0]["Panel_Item_List2"], 5), ElementsAre(4, 5, 0, 11, 0));
  EXPECT_THAT(column(exchanges(), "Label_Get_Progress"), ElementsAre("left:3", "left:12"));
  click(exchanges()[0]["Button_Get"]);
  EXPECT_FALSE(sent<tagGMPKG_AMS_FEN_REQ>());
  EXPECT_TRUE(CommonWnd::Get()->isEnabled());
  data.m_oAct.m_oVecRuleCfg.pop_back();
  show("fen");
  EXPECT_THAT(exchanges(), IsEmpty());
  EXPECT_EQ(toast(), "4000270");
}

TEST_F(ActivityCentre, AnOfferGoesToThePlatformOnlyWhenTheServerAgrees) {
  texts({"2004011:%d"});
  rows(g_oTblRecharge, "ID MoneyCost", {"8 6.9"});
  data.m_oAct.m_oOp.m_oVecFenDirectCfg = {{"", 8, 2}, {"", 9, 0}};
  data.m_oVecJoin = {{0, 2}};
  show("rcg_direct");
  const auto offers = rowsOf(panel(5)["ScrollView_Loading_List"]);
  ASSERT_THAT(column(offers, "Label_Get_Progress"), ElementsAre("left:0", "left:3"));
  EXPECT_EQ(text(offers[0]["Button_Direct"]), "2004011:6");
  for (const Int result : {1300, 0}) {
    step(0.6f);
    click(offers[0]["Button_Direct"]);
    arrive(tagGMPKG_AMS_RCG_ACK{result});
    EXPECT_EQ(paid, result ? "" : "8");
  }
  arrive(tagGMPKG_AMS_RCG_NTF());
  EXPECT_TRUE(sent<tagGMPKG_AMS_DATA_REQ>());
}

TEST_F(ActivityCentre, ResultCodesHaveTextsOfTheirOwn) {
  std::vector<std::string> all{"1000038:%d"};
  for (int id = 1000415; id < 1000600; ++id) all.push_back(Format("%d:%%d", id));
  texts(all);
  const std::pair<int, const char*> toasts[] = {
      {1299, "1000038:1299"}, {1300, "1000421:4"}, {1302, "1000038:1302"}, {1313, "1000431:4"},
      {1322, "1000438:4"},    {1339, "1000451:4"}, {1344, "1000450:4"},    {1346, "1000457:4"},
      {1350, "1000038:1350"}, {1363, "1000594:4"}, {1364, "1000595:%d"},   {1367, "1000599:4"},
      {1368, "1000038:1368"}};
  for (const auto& [code, expected] : toasts) {
    AMSWnd::ShowErr(code, 4);
    EXPECT_EQ(toast(), expected);
    EXPECT_EQ(questionText(), "");
  }
  for (const auto& [code, expected] :
       {std::pair{1305, "1000415:0"}, {1345, "1000420:%d"}, {1346, "1000456:%d"}}) {
    AMSWnd::ShowErr(code, 0);
    EXPECT_EQ(questionText(), expected);
  }
  click(question()["Button_Tips_Confirm"]);
  EXPECT_TRUE(FindWnd(kDialogArena));
}

struct ActivityFestival : EventTest {
  ActivityFestival() {
    texts({"2003585", "4000274", "1000466", "1000467:%d", "4000183:%d", "4000184:%d", "4000185:%d", "4000186",
           "4000187", "4000188"});
    running(6, 60);
    java::methods()["getOpId"] = [](const auto&) { return "1016"; };
    open(kDialogFestivalActivity);
    arrive(tagGMPKG_AMS_DATA_ACK{.m_oAct = {.m_nActivity = 60,
                                            .m_nKind = 6,
                                            .m_strDesc = "Roses|1008,1016|x",
                                            .m_nEndTime = kNow + 86401},
                                 .m_nValue1 = 30});
  }
};

TEST_F(ActivityFestival, ShowsItsOwnListPointsAndTime) {
  EXPECT_EQ(topType(), kDialogFestivalActivity);
  EXPECT_EQ(asked<tagGMPKG_AMS_LIST_REQ>().m_nParam, 60u);
  EXPECT_TRUE(ui("Button_PtRank").IsShown());
  EXPECT_FALSE(ui("Button_AllRank").IsShown());
  EXPECT_EQ(text(ui("Label_Countdown")), "2003585: 1000467:1400018640001874000185:1");
  arrive(tagGMPKG_AMS_INTEGRAL_NTF{60, 31, 1});
  arrive(tagGMPKG_AMS_INTEGRAL_NTF{61, 99, 9});
  arrive(tagGMPKG_AMS_LIST_ACK{.m_nListKind = 1, .m_oVecActList = {{.m_nActivity = 61}}});
  arrive(tagGMPKG_AMS_DATA_ACK{
      .m_oAct = {.m_nActivity = 61, .m_strDesc = "Other|%d", .m_oOp = {.m_strOp = "send"}}});
  EXPECT_EQ(text(ui("Label_Activity_Desc")), "Roses");
  EXPECT_EQ(text(ui("Label_total_num")), "31");
  EXPECT_EQ(picture(ui("Image_meigui")), "dailyicon/46100.png");
  player.SetServerTime(kNow + 86401);
  step(0.1f);
  EXPECT_EQ(text(ui("Label_Countdown")), "4000274");
}

TEST_F(ActivityFestival, ClosesWhenItIsGoneAfterAReconnect) {
  home().setVecMainCityActIds({});
  requests.reconnect();
  step(0.1f);
  EXPECT_EQ(topType(), 0);
}

TEST_F(ActivityCentre, TheTimetableFoldsOutAndIn) {
  open(kDialogActivities);
  for (const bool shown : {true, false, true}) {
    click(ui("Button_Check_All"));
    const Ui week = ui("Normal_Activity_Week");
    EXPECT_EQ(week.IsShown(), shown);
    EXPECT_EQ(week.Get()->getChildren().size(), 2u + 7);
  }
  for (const auto& [time, inside] :
       {std::pair{1015, true}, {1005, false}, {1100, true}, {1300, true}, {1301, false}})
    EXPECT_EQ(ActivitiesWnd::checkIfInTime(1015, 1300, {.tm_min = time % 100, .tm_hour = time / 100}), inside)
        << time;
  texts({"1000113", "1000120"});
  EXPECT_EQ(ActivitiesWnd::getWeekTimeString(7), "10001131000120 : ");
  EXPECT_EQ(ActivitiesWnd::getWeekTimeString(8), "1000113 : ");
}
}  // namespace
