// The rankings of the festival and of a server's first week.
#include "features/activity/event_test.h"
#include "features/activity/rank_service.h"
#include "net/packets/rank.h"
#include "platform/settings/build_settings.h"
#include "support/web_server.h"
#include "tables/rival_tables.h"

namespace {
std::string entry(const std::string& name, int role) {
  return Format(
      R"({"server_id":"1","server_name":"One","role_id":"%d","ROLE_NAME":"%s","Integral":%d.7,"icon":"../x"})",
      role, name, role * 10);
}
std::string ranking(const std::string& own, const std::string& list) {
  return Format(R"({"ret":1,"data":{%s"list":[%s]}})", own, list);
}

struct ActivityRanks : EventTest {
  ActivityRanks() {
    texts({"4000272", "4000004:%d-%d", "4000191:%d,%d,%d,%d", "4000192:%d-%d", "4000193:%d"});
    player.m_nRole = 2;
    player.m_strRoleName = "Bo";
    running(6, 60);
  }
  ~ActivityRanks() override { webAddresses().ranks.clear(); }

  void openFestival() {
    tagGMPKG_AMS_DATA_ACK festival{.m_oAct = {.m_nActivity = 60, .m_nKind = 6}};
    festival.m_oAct.m_oOp.m_oVecRankCfg = {{2, 2, {{11, 1}}}, {4, 4}, {4, 10}};
    open(kDialogFestivalActivity);
    arrive(festival);
  }
  void serve(const std::string& body, const char* list = "alist") {
    AMSWndData::GetInstance()->_parseJsonString(list, body);
    step(0.1f);
  }
  void tab(int number) { click(ui(Format("CheckBox_Common_Tab%d", number))); }
  static tagGMPKG_RANK_ACK ranks(Byte kind) {
    return {.m_oOk = {kind,
                      {.m_nRank = 1, .m_nLevel = 20, .m_nCombat = 500},
                      {{.m_strRoleName = "Al"}, {.m_nRank = 1, .m_strRoleName = "Bo"}}}};
  }
};

TEST_F(ActivityRanks, TheServicesAnswersAreTakenAsFarAsTheyAreWhole) {
  const ServiceRanking& data = AMSWndData::GetInstance()->m_mapRanking["alist"];
  serve(ranking(R"("my":{"RANK":4,"integral":9},)",
                entry("Al", 1) + "," + entry("unknown", 2) + ",{},7," + entry("Cy", 3)));
  for (const char* ignored :
       {"", "[]", R"({"ret":-1,"data":{"list":[]}})", R"({"data":{"list":[]}})", R"({"ret":0})"})
    serve(ignored);
  ASSERT_EQ(data.m_oVecRank.size(), 2u);
  EXPECT_EQ(data.m_oVecRank[1].m_nScore, 30);
  EXPECT_EQ(data.m_oOwn.m_nRank, 4);
  EXPECT_EQ(data.m_oOwn.m_strHead, "40000");
  serve(R"({"ret":0,"data":{"list":3}})");
  EXPECT_EQ(data.m_oVecRank.size(), 2u);
  EXPECT_EQ(data.m_oOwn.m_nRank, -1);
  EXPECT_EQ(data.m_oOwn.m_nScore, 9);
}

TEST_F(ActivityRanks, YesterdaysListLeavesTodaysAlone) {
  const std::string path = "/json.php?_c=sort&_f=", good = "200 OK\r\n\r\n";
  const WebServer web(
      {{path + "alist&actid=60&", good + ranking("", entry("Al", 1))},
       {path + "tlist&actid=60&", good + ranking(R"("my":{"rank":1,"today_integral":8},)", entry("Bo", 2))}});
  webAddresses().ranks = web.url("");
  open(kDialogFestivalAllRank);
  ASSERT_TRUE(until([] { return topType() == kDialogFestivalAllRank; }));
  const Ui today = wnd;
  const auto list = longRows();
  ASSERT_THAT(column(list, "Label_Name_Text"), ElementsAre("Al"));
  EXPECT_EQ(picture(list[0]["Image_Head_Portrait_Icon"]),
            "normalscene/soul/0.png");  // never a path of the service's
  EXPECT_EQ(text(ui("Label_My_Rank_Num")), "4000272");
  const Dword yesterday = player.GetCurServerTime() - 86400;
  open(kDialogFestivalYesterdayAllRank);
  ASSERT_TRUE(until([] { return topType() == kDialogFestivalYesterdayAllRank; }));
  EXPECT_THAT(web.requests().back(), testing::HasSubstr(Format("&role_id=2&num=50&time=%u", yesterday)));
  EXPECT_THAT(column(longRows(), "Label_Name_Text"), ElementsAre("Bo"));
  EXPECT_THAT(picture(longRows()[0]["Image_Arena_Challenge_List_Bg"]), testing::HasSubstr("mine"));
  EXPECT_EQ(text(ui("Label_item_Num")), "8");
  close();
  wnd = today;
  EXPECT_THAT(column(longRows(), "Label_Name_Text"), ElementsAre("Al"));
}

TEST_F(ActivityRanks, ALateListStaysOnItsOwnTab) {
  open(kDialogFestivalAllRank);
  serve(ranking("", entry("Cy", 3)), "clist");
  EXPECT_EQ(topType(), 0);
  serve(ranking("", entry("Al", 1)));
  tab(3);
  serve(ranking("", entry("Bo", 2)), "tlist");
  serve(ranking("", entry("Di", 4)));
  EXPECT_THAT(column(longRows(), "Label_Name_Text"), ElementsAre("Bo"));
  tab(1);
  EXPECT_THAT(column(longRows(), "Label_Name_Text"), ElementsAre("Di"));
}

TEST_F(ActivityRanks, TheOwnServersRankingHasTabsForDayAndRewards) {
  openFestival();
  open(kDialogFestivalRank);
  EXPECT_EQ(asked<tagGMPKG_AMS_RANK_REQ>().m_nRankKind, 1);
  const tagGMPKG_AMS_RANK_ACK answer{
      0, 60, {.m_nRank = UINT32_MAX}, {{.m_strRoleName = "Al", .m_nScore = 70, .m_nDayScore = 7}}};
  arrive(answer);
  EXPECT_THAT(column(longRows(), "Label_Item_Num"), ElementsAre("70"));
  EXPECT_EQ(text(ui("Label_My_Rank_Num")), "4000272");
  tab(3);
  EXPECT_EQ(asked<tagGMPKG_AMS_RANK_REQ>().m_nRankKind, 2);
  arrive(answer);
  EXPECT_THAT(column(longRows(), "Label_Item_Num"), ElementsAre("7"));
  tab(2);
  const auto rewards = longRows();
  ASSERT_FALSE(rewards.empty());
  EXPECT_EQ(picture(rewards[0]["Image_RankNumber"]), "normalscene/secretgold/icon_no2.png");
  EXPECT_THAT(itemsIn(rewards[0], 2), ElementsAre(11, 0));
  tab(1);
  arrive(tagGMPKG_AMS_RANK_ACK{5});
  EXPECT_EQ(topType(), kDialogFestivalActivity);
}

TEST_F(ActivityRanks, TheOpeningListAsksOnceForEachTab) {
  open(kDialogActivitiesRank);
  arrive(ranks(1));
  EXPECT_EQ(text(ui("Label_My_Rank_Num")), "2");
  EXPECT_EQ(text(ui("Label_Battle_Num_1")), "500");
  tab(2);
  EXPECT_EQ(asked<tagGMPKG_RANK_REQ>().m_nKind, 3);
  arrive(ranks(3));
  EXPECT_EQ(text(ui("Label_Level_Num_1")), "20");
  tab(1);
  EXPECT_FALSE(sent<tagGMPKG_RANK_REQ>());
  EXPECT_TRUE(ui("Panel_Battle_Bottom").IsShown());
  close();
  open(kDialogActivitiesRank);
  arrive(tagGMPKG_RANK_ACK{5});
  EXPECT_FALSE(FindWnd(kDialogActivitiesRank));
}

TEST_F(ActivityRanks, TheOpeningRewardsNameNoRechargerAndTheirTimeStopsAtZero) {
  rows(g_oTblRankReward, "Type MinRank MaxRank Reward", {"1 1 1 11;1", "7 1 3 12;1"});
  open(kDialogActivitiesRankAward);
  arrive(ranks(1));
  EXPECT_THAT(column(longRows(), "Label_Name_Text"), ElementsAre("Al"));
  EXPECT_EQ(text(ui("Label_Rank_Shuoming")), "4000191:0,0,0,0");
  tab(3);
  arrive(ranks(7));
  ASSERT_THAT(column(longRows(), "Label_Rank_Text"), ElementsAre("4000192:1-3"));
  EXPECT_FALSE(longRows()[0]["Label_Name_Text"].IsShown());
}
}  // namespace
