#include "net/packets/endless.h"
#include "features/campaign/screen_test.h"
#include "features/endless/endless_battle_data.h"

namespace {

struct EndlessScreens : ModeScreenTest {
  EndlessBattleData& endless = *EndlessBattleData::GetInstance();
  tagGMDT_ENDLESS_BAG& bag = endless.m_oBag;

  EndlessScreens() {
    rows(g_oTblParam, "ParamID Value", {"37 20", "170 10", "220 30", "221 1001", "222 5", "223 10"});
    rows(g_oTblEndlessRank, "RankID DuanWei RankName ScoreCount LevelReq UpNeedExp SingleCost LevelUpProp",
         {"1 1 a 0 0 100 1001;10 7;3", "2 1 b 2 5 100 1001;10 7;4", "3 2 c 9 9 100 1001;10 7;5"});
    rows(g_oTblEndlessStatus, "StatusID StatusName Cost", {"1 bless 2;1", "4 free 0;0", "5 bomb 1;30"});
    rows(g_oTblVipRight, "Vip EndlessPowerPointInterval EndlessBuyPowerPoint", {"0 600 1"});
    texts("1000276 1000277 1000292 1000299 1000303 1000304 1000307 1000308 1000412 2000023");
    player.SetServerTime(100000);
  }
  Ui openWith(const tagGMDT_ENDLESS_BAG& state) {
    OpenDialog(kDialogEndlessBattle);
    reply(tagGMPKG_ENDLESS_BAG_ACK{state}, 1);
    return FindWnd(kDialogEndlessBattle);
  }
};

TEST_F(EndlessScreens, ARunGetsItsBoxesFromThePowerPoints) {
  rows(g_oTblEndlessDropUp, "ID Count DropUp", {"1 11 0.5", "2 12 0.75", "3 99 1"});
  bag = {.m_nPower = 12, .m_oVecStatus = {{5, 3}}, .m_oChallenge = {.m_nTarget = 900}};
  endless.handleChallengeEvent(
      {{0, {.m_nSeed = 4, .m_nBlessing = 7, .m_oVecBattleStatus = {{2, 1}}, .m_nTaskFlag = 1}}});
  EXPECT_TRUE(battle().getInfiniteBattleFlag());
  EXPECT_EQ(battle().getInfiniteMaxTreasureBox(), 10);
  EXPECT_EQ(battle().getInfiniteDropUp(), 0.75f);
  EXPECT_THAT(battle().getInfiniteStatus(), ElementsAre(2, 7));
  EXPECT_EQ(battle().getInfiniteBomb(), 3);
  EXPECT_EQ(battle().getInfiniteTaskScore(), 900);
}

TEST_F(EndlessScreens, ARanksStrengthIsWhatTheLowerOnesOfItsTierLeaveOfTheSum) {
  bag.m_oQiangHua = {3, 20, {{7, 80}}};
  std::vector<int> added;
  for (const auto& rank : g_oTblEndlessRank.Rows()) added.push_back(endless.GetStrengthOf(rank).at(0).Value);
  EXPECT_THAT(added, ElementsAre(30, 40, 80));
  bag.m_oQiangHua = {2, 20, {{7, 40}}};
  EXPECT_EQ(endless.GetStrengthOf(*g_oTblEndlessRank.Get(2)).at(0).Value, 10);
}

TEST_F(EndlessScreens, PromotionAsksForBattlesAndALevel) {
  const Ui button =
      openWith({.m_nEndlessRank = 1, .m_nRankProgress = 1})["Panel_Rank_Assess_List"]["Button_Tips_Confirm"];
  press(button);
  EXPECT_EQ(toast(), "1000303");
  bag.m_nRankProgress = 2;
  press(button);
  EXPECT_EQ(toast(), "1000304");
  player.m_nLevel = 5;
  reply(tagGMPKG_ENDLESS_BAG_ACK{bag});
  press(dialog("Battle_CheckPoint_Advance_Tips.json")["Button_Tips_Confirm"]);
  ASSERT_TRUE(wasSent<tagGMPKG_ENDLESS_RANKUP_REQ>());
  reply(tagGMPKG_ENDLESS_RANKUP_ACK{{0, {3, 0}}});
  EXPECT_FALSE(button.IsShown()) << "the highest rank";
}

TEST_F(EndlessScreens, PowerPointsAreSoldWhileMoreThanOneIsMissing) {
  const Ui wnd = openWith({.m_nPower = 20});
  EXPECT_EQ(text(wnd["Label_Time_Number"]), "1000292");
  const auto buy = [&](Byte power, Byte bought) {
    bag.m_nPower = power;
    bag.m_nPowerBought = bought;
    press(wnd["Button_Add"]);
    if (const Ui offer = dialog("Normal_Checkpoint_Wujinzhengzhan_Recover.json"))
      press(offer["Button_Tips_Confirm"]);
    return wasSent<tagGMPKG_ENDLESS_BUY_POWERPOINT_REQ>() ? "sent" : toast();
  };
  EXPECT_THAT((std::vector{buy(20, 0), buy(19, 0), buy(18, 1), buy(18, 0)}),
              ElementsAre("1000299", "1000308", "1000307", "sent"));
  EXPECT_EQ(text(wnd["Label_Time_Number"]), "00:00:00") << "the point is overdue";
}

TEST_F(EndlessScreens, StatesWithAPriceCanBeBought) {
  player.m_nGold = 30;
  const Ui list = openWith({})["ScrollView_Wujinzhengzhan_Bottom"], bomb = list.Tagged(5);
  EXPECT_FALSE(list.Tagged(4));
  press(bomb["Button_Tips_Confirm"]);
  reply(tagGMPKG_ENDLESS_BUYSTATUS_ACK{{0, {{5, 999}, 500, 1}}});
  EXPECT_EQ(text(bomb["Label_Bullet_Number"]), "999");
  EXPECT_EQ(player.m_nGold, 500);
  press(bomb["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "1000412");
  press(list.Tagged(1)["Button_Tips_Confirm"]);
  EXPECT_TRUE(wasSent<tagGMPKG_ENDLESS_BUYBLESS_REQ>());
}

TEST_F(EndlessScreens, ATaskRunsOutWhileThePlayerLooksAtIt) {
  player.m_nLevel = 10;
  const Ui wnd = openWith({});
  EXPECT_TRUE(endless.HasTaskRedPoint());
  press(wnd["Panel_Rank_Task_List"]["Button_Tips_Confirm"], 1);
  const auto state = [&] { return text(wnd.Get()->find("Label_Task_State")); };
  EXPECT_EQ(state(), "2000023");
  press(wnd.Get()->find("Button_Get_Task"));
  ASSERT_TRUE(wasSent<tagGMPKG_ENDLESS_CHAN_GETTASK_REQ>());
  reply(tagGMPKG_ENDLESS_CHAN_GETTASK_ACK{
      {0, {{.m_nTask = 1, .m_nStartTime = player.GetCurServerTime() - 1797}}}});
  EXPECT_EQ(state(), "1000276");
  EXPECT_FALSE(endless.HasTaskRedPoint());
  step(3);
  EXPECT_EQ(state(), "1000277");
}

TEST_F(EndlessScreens, AfterALostRefreshTheTaskIsTheNewOne) {
  player.m_nLevel = 10;
  tagGMDT_ENDLESS_BAG state{.m_oChallenge = {.m_nTask = 1, .m_nTarget = 900}};
  const Ui wnd = openWith(state);
  press(wnd["Panel_Rank_Task_List"]["Button_Tips_Confirm"], 1);
  requests.reconnect();
  step(0.1f);
  state.m_oChallenge.m_nTarget = 700;
  reply(tagGMPKG_ENDLESS_BAG_ACK{state}, 1);
  EXPECT_EQ(text(wnd.Get()->find("AtlasLabel_Endless_Number")), "700");
}

}  // namespace
