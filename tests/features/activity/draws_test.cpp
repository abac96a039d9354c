// The galaxy treasure and the skin lottery.
#include "features/activity/event_test.h"
#include "features/activity/galaxy_treasure_data.h"
#include "features/lottery/skin_lottery_data.h"
#include "net/packets/activity_kinds.h"

namespace {
std::vector<int> targets(const auto& tasks) {
  std::vector<int> found;
  for (const auto& task : tasks) found.push_back(task.m_nTarget);
  return found;
}

struct GalaxyTreasure : EventTest {
  GalaxyTreasure() {
    texts({"4000580", "2000836", "2000051", "4000610:%d", "4000585:%d/%d"});
    running(18, 80);
    tagGMDT_ACT_OP_CFG& operation = answer.m_oAct.m_oOp;
    operation.m_oVecItemProbs = {{11, 2, 250}, {12, 1}};
    operation.m_oVecItemCfg = {{1, 10, {{13, 1}}}, {2, 30, {{14, 1}}}, {3, 60, {{15, 1}}}};
    operation.m_oVecTaskCfg = {{73, 1}, {14, 20}, {72, 2}, {14, 10}};
    operation.m_nParameter = 50;
  }
  void show() {
    open(kDialogGalaxyTreasure);
    arrive(answer);
  }
  tagGMPKG_AMS_DATA_ACK answer{.m_oAct = {.m_nActivity = 80, .m_nEndTime = kNow + 99},
                               .m_oVecRuleVars = {{14, 15}}};
  GalaxyTreasureData& data = *GalaxyTreasureData::GetInstance();
};

TEST_F(GalaxyTreasure, OpensOnlyWhileItRuns) {
  answer.m_oAct.m_nActivity = 81;
  show();
  EXPECT_EQ(topType(), 0);
  answer.m_oAct.m_nActivity = 80;
  answer.m_oAct.m_nEndTime = kNow - 1;
  arrive(answer);
  EXPECT_FALSE(FindWnd(kDialogGalaxyTreasure));
  requests.take();
  home().setVecMainCityActIds({});
  OpenDialog(kDialogGalaxyTreasure);
  EXPECT_EQ(toast(), "2000836");
  EXPECT_FALSE(sent<tagGMPKG_AMS_DATA_REQ>());
}

TEST_F(GalaxyTreasure, DrawsMoveTheBarAndOpenRewards) {
  show();
  for (int i = 1; i <= 3; ++i) {
    auto* const label = ui(Format("Label_Item_Count_0%d", i)).As<engine::Widget>();
    label->setStandIn(false);  // or it would be moved
    label->setPositionX(99 + 102.f * float(i));
  }
  click(ui("Button_Ten"));
  EXPECT_EQ(asked<tagGMPKG_AMS_GALAXY_LOTTERY_REQ>().m_nCount, 10);
  click(ui("Button_Ten"));
  click(ui("Button_One"));
  EXPECT_FALSE(sent<tagGMPKG_AMS_GALAXY_LOTTERY_REQ>()) << "before the answer";
  for (const auto& [drawn, percent] : {std::pair{0, 0.f}, {60, 100.f}, {45, 49.95f}, {30, 40.f}}) {
    arrive(tagGMPKG_AMS_GALAXY_LOTTERY_ACK{.m_oVecItem = {{11, 1}}, .m_nLucky = 7, .m_nDrawn = drawn});
    EXPECT_NEAR(ui("ProgressBar_Count").As<engine::LoadingBar>()->getPercent(), percent, 0.01) << drawn;
  }
  EXPECT_EQ(text(ui("Label_LuckyValue")), "7/200");
  EXPECT_EQ(text(ui("Label_Lottery_One")), "[255,0,0]0[220,225,226]/1");
  EXPECT_TRUE(ui("Image_Common_New_Information_02").IsShown());
  EXPECT_FALSE(ui("Image_Common_New_Information_03").IsShown());
  click(Ui(iconIn(ui("Panel_Bottom")["Panel_Icon_Shape_Item_02"]))["Image_Icon_Png"]);
  EXPECT_EQ(asked<tagGMPKG_AMS_GALAXY_REWARD_REQ>().m_nTarget, 30);
  arrive(tagGMPKG_AMS_GALAXY_REWARD_ACK{.m_oVecIndex = {{2, 1}}});
  EXPECT_TRUE(ui("Image_Yilingqu_02").IsShown());
  EXPECT_FALSE(ui("Image_Common_New_Information_02").IsShown());
  EXPECT_NE(toast(), "4000580");
  arrive(tagGMPKG_AMS_GALAXY_LOTTERY_ACK{.m_oVecItem = {{12, 1}, {11, 2}}});
  EXPECT_EQ(toast(), "4000580");
}

TEST_F(GalaxyTreasure, AClaimedTaskSinksInTheModelAndStaysInTheWindow) {
  show();
  EXPECT_THAT(targets(data.GetTaskList()), ElementsAre(10, 2, 20, 1));
  EXPECT_TRUE(data.CheckTaskRp());
  open(kDialogGalaxyTreasureTask);
  EXPECT_EQ(text(longRows()[0]["Label_Task_Des"]), "4000585:15/10");
  click(longRows()[0]["Button_Receive"]);
  EXPECT_EQ(asked<tagGMPKG_AMS_GALAXY_TASK_REQ>().m_nTarget, 10);
  arrive(tagGMPKG_AMS_GALAXY_TASK_ACK{.m_oVecExchange = {{14, 10}}});
  EXPECT_TRUE(longRows()[0]["Image_Received"].IsShown());
  EXPECT_THAT(targets(data.GetTaskList()), ElementsAre(2, 20, 1, 10));
  EXPECT_FALSE(data.CheckTaskRp());
}

TEST_F(GalaxyTreasure, ATaskIsClaimedAlsoForWhoHasLeftItsWindow) {
  show();
  const Ui redPoint = ui("Button_Task")["Image_Common_New_Information"];
  open(kDialogGalaxyTreasureTask);
  click(longRows()[0]["Button_Receive"]);
  close();
  ASSERT_TRUE(redPoint.IsShown());
  arrive(tagGMPKG_AMS_GALAXY_TASK_ACK{.m_oVecItem = {{11, 1}}, .m_oVecExchange = {{14, 10}}});
  EXPECT_FALSE(redPoint.IsShown());
  EXPECT_TRUE(gainsShown());
}

TEST_F(GalaxyTreasure, PrizesStandFiveToARowAndWithTheirChances) {
  answer.m_oAct.m_oOp.m_oVecItemProbs.resize(12, {20, 1});
  show();
  open(kDialogGalaxyTreasurePreview);
  const auto list = rowsOf(ui("ListView_All"));
  ASSERT_EQ(list.size(), 6u);
  EXPECT_THAT(itemsIn(list[1], 3, "Reward_Item%d"), ElementsAre(0, 0, 11));
  EXPECT_THAT(itemsIn(list[5], 2, "Reward_Item%d"), ElementsAre(20, 0));
  open(kDialogGalaxyTreasureTips);
  click(ui("CheckBox_Rate_Info_Tab"));
  EXPECT_EQ(text(longRows()[0]["Label_value3"]), "2.500%");
}

TEST_F(GalaxyTreasure, AnExchangeIsLimitedByWhatIsLeftAndWhatIsHeld) {
  running(17, 80);
  answer.m_oAct.m_oOp.m_oVecFenCfg = {{5, {{11, 1}}}};
  answer.m_oAct.m_oVecCostCfg = {{{{12, 1}}}};
  answer.m_oVecJoin = {{0, 2}};
  open(kDialogGalaxyTreasureExchange);
  arrive(answer);
  click(longRows()[0]["Button_Get"]);
  EXPECT_EQ(toast(), "2000051");
  player.m_oVecItems = {{.m_nItem = 12, .m_nCount = 1}};
  click(longRows()[0]["Button_Get"]);
  EXPECT_EQ(asked<tagGMPKG_AMS_FEN_REQ>().m_nCount, 1);
  arrive(tagGMPKG_AMS_FEN_ACK{.m_oVecJoin = {{0, 6}}});
  EXPECT_EQ(text(longRows()[0]["Label_Get_Progress"]), "4000610:0");
  EXPECT_FALSE(longRows()[0]["Button_Get"].As<engine::Widget>()->isTouchEnabled());
}

struct SkinLottery : EventTest {
  SkinLottery() {
    texts({"4000003", "1001523", "1000567", "1001525:%d"});
    running(14, 40);
    tagGMDT_ACT_OP_CFG& operation = answer.m_oAct.m_oOp;
    operation.m_oVecItemCfg = {{7, 5, {{11, 1}}}, {9, 3, {{12, 1}, {13, 1}}}};
    operation.m_oVecRankRequire = {{1, 1, 500}, {2, 3, 300}};
    operation.m_oRankLimit.m_nMinScore = 50;
  }
  void show() {
    open(kDialogSkinLottery);
    EXPECT_TRUE(NetCtrl::GetInstance()->ShowsWaiting()) << "or the player taps on";
    arrive(answer);
  }
  tagGMPKG_AMS_DATA_ACK answer{
      .m_oAct = {.m_nActivity = 40, .m_nEndTime = kNow + 99999}, .m_nValue5 = 10, .m_oVecIndex = {{7}, {9}}};
  SkinLotteryData& data = *SkinLotteryData::GetInstance();
};

TEST_F(SkinLottery, TasksAreSortedOnceAndRanksNeedTheirScores) {
  answer.m_nValue2 = 50;
  answer.m_oAct.m_oOp.m_oVecTenLotteryCfg = {{1, 100}, {1, 30}, {0, 8}, {1, 200}, {1, 50}, {3, 4}, {1, 10}};
  data.SetSkinLotteryData(answer);
  data.RefreshSkinLotteryData({.m_nRecharged = 150});
  EXPECT_THAT(targets(data.GetRechargeTask()), ElementsAre(100, 200, 10, 30, 50));
  EXPECT_THAT(targets(data.GetCostTask()), ElementsAre(4, 8));
  for (const auto& [place, score] : {std::pair{0u, 500}, {2, 300}, {3, 50}})
    EXPECT_EQ(data.GetRankScoreRuleByIndex(place), score);
  EXPECT_EQ(data.GetSkinIdByIndex(2), 0);
}

TEST_F(SkinLottery, TheRankingTakesItsPlaceInTheLastTwoHours) {
  for (const auto& [left, shown] :
       {std::pair{7200, kDialogSkinLottery}, {7199, kDialogSkinLotteryRank}, {-1, kDialogSkinLottery}}) {
    player.SetServerTime(kNow);
    answer.m_oAct.m_nEndTime = Dword(int(kNow) + left);
    show();
    if (sent<tagGMPKG_AMS_RANK_REQ>()) {
      arrive(tagGMPKG_AMS_RANK_ACK{5, 999});  // another activity's refusal
      arrive(tagGMPKG_AMS_RANK_ACK{0, data.getActid()});
    }
    EXPECT_EQ(topType(), shown) << left;
    if (left > 0) close();
  }
  EXPECT_EQ(text(ui("Label_CountDown_Tips")), "4000003");
}

TEST_F(SkinLottery, DrawsFillTheChestOfTheChosenLottery) {
  show();
  EXPECT_TRUE(ui("Button_Ten")["common_new_information"].IsShown());
  click(ui("Button_Arrow_Right"));
  EXPECT_FALSE(ui("Button_Arrow_Right").IsShown());
  click(ui("Button_One"));
  EXPECT_EQ(asked<tagGMPKG_AMS_SKIN_LOTTERY_REQ>().m_nIndex, 9);
  arrive(tagGMPKG_AMS_SKIN_LOTTERY_ACK{.m_nDrawn = 1, .m_nEarned = 10, .m_oVecIndex = {{7}, {9, 3}}});
  EXPECT_EQ(text(ui("Label_Count")), "9/10");
  EXPECT_FALSE(ui("Button_Ten")["common_new_information"].IsShown());
  const Ui chest = ui("Image_baoxiang");
  EXPECT_THAT(picture(chest), testing::EndsWith("diamond_treasure_open_fill.png"));
  click(chest);
  wnd = home().GetTopDialog();
  EXPECT_THAT(itemsIn(wnd, 3), ElementsAre(12, 13, 0));
  click(ui("Button_Tips_Apply"));
  EXPECT_EQ(asked<tagGMPKG_AMS_SKIN_REWARD_REQ>().m_nIndex, 9);
  arrive(tagGMPKG_AMS_SKIN_REWARD_ACK{0, 40, 9});
  EXPECT_FALSE(ui("Button_Tips_Apply").IsShown());
  EXPECT_THAT(picture(chest), testing::EndsWith("diamond_treasure_open.png"));
}

TEST_F(SkinLottery, ALateAnswerLeavesTheNextChestUnclaimed) {
  show();
  const Ui main = wnd;
  click(main["Image_baoxiang"]);
  wnd = home().GetTopDialog();
  click(ui("Button_Tips_Apply"));
  close();
  click(main["Button_Arrow_Right"]);
  click(main["Image_baoxiang"]);
  wnd = home().GetTopDialog();
  arrive(tagGMPKG_AMS_SKIN_REWARD_ACK{0, 40, 7});
  EXPECT_TRUE(ui("Button_Tips_Apply").IsShown());
}

TEST_F(SkinLottery, RanksThatNobodyHoldsTellWhatTheyNeed) {
  data.SetSkinLotteryData(answer);
  open(kDialogSkinLotteryRank);
  arrive(tagGMPKG_AMS_RANK_ACK{0, 40, {.m_nRank = UINT32_MAX}, {{.m_nRank = 5, .m_strRoleName = "Al"}}});
  EXPECT_EQ(ui("KXScrollView").As<KXScrollView>()->getItemCount(), 5u);
  EXPECT_EQ(text(longRows()[0]["Panel_Empty"]["Label_Score"]), "1001525:500");
  EXPECT_FALSE(longRows()[0]["Panel_Seat"].IsShown());
  EXPECT_EQ(text(ui("Label_My_Rank_Num")), "1000567");
}
}  // namespace
