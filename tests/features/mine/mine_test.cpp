#include "net/packets/mine.h"
#include "features/common/shortcuts.h"
#include "features/mine/mine_data.h"
#include "support/mode_test.h"
#include "tables/build_tables.h"
#include "tables/rival_tables.h"

namespace {
using testing::FieldsAre;

struct Mining : ModeTest {
  Mining() {
    texts({"4000434 %d %d", "4000382 %d %d", "4000380", "4000395", "4000458", "4000451", "4000408",
           "4000409 ", "4000410 ", "4000416"});
    rows(g_oTblParam, "ParamID Value", {"305 1000", "306 2200", "310 2", "311 3", "315 0"});
    rows(g_oTblMine, "MineID MiningTime UpExp", {"1 100 10", "4 7200 0"});
    setClock(14, 15);
  }
  Dword now() const { return player.GetCurServerTime(); }
  void open(tagGMPKG_MINE_DATA_ACK data = {}) {
    OpenDialog(kDialogMine);
    serve(data);
    serve(tagGMPKG_MINE_PLUNDER_LIST_ACK{});
    serve(tagGMPKG_MINE_RETAKE_LIST_ACK{});
    requests.take();
  }
  MineData& mine = *MineData::GetInstance();
};

TEST_F(Mining, Rules) {
  rows(g_oTblShenBingLevel, "ID Level Effect", {"2 1 7"});
  player.m_oBuildingBag.m_oResBuild.SetShenBing({2, 1});
  player.SetCombatPointFromServer(49'999);
  EXPECT_EQ(mine.getMineLucky(), 307u);
  EXPECT_EQ(mine.getMiningTotalTimes(), 2);
  EXPECT_EQ(mine.getServerNameByServerId(50012), "4000410 124000416");
  EXPECT_EQ(mine.getServerNameByServerId(51012), "4000409 10124000416");
  EXPECT_EQ(mine.getServerNameByServerId(10091), "4000408");
  for (const auto& [hour, minute, open] :
       {std::tuple{9, 59, false}, {10, 0, true}, {22, 0, true}, {22, 1, false}}) {
    setClock(14, hour, minute);
    EXPECT_EQ(mine.checkOpenTime(), open) << hour << minute;
  }
}

TEST_F(Mining, PlunderersLessenTheYield) {
  mine.m_oMine = {1, now() + 90'061, {{50, 100}, {0, 5}, {9, 20}}, {{7, 1}}, 0, {{9, 5}}};
  EXPECT_THAT(mine.getReward(), ElementsAre(FieldsAre(7, 1), FieldsAre(50, 100), FieldsAre(9, 15)));
  EXPECT_EQ(mine.GetBuildingMineTime(), "25:01:01");
  mine.m_oMine.m_nLuckLostFlag = 1;
  EXPECT_THAT(mine.getTotalReward(), ElementsAre(FieldsAre(50, 100), FieldsAre(9, 20)));
}

TEST_F(Mining, AFinishedMineOffersItsYieldOnce) {
  const tagGMDT_MINE running{1, now() + 2, {{9, 1}, {50, 1}}};
  open({.m_oMine = running});
  EXPECT_EQ(text(top()["Label_Mid_ProgressBar_Value"]), "98%");
  step(3.5f);
  ASSERT_EQ(topType(), kDialogMineReward);
  EXPECT_EQ(top()["Panel_Reward_item1"].Get()->getPosition().x, 325);
  press(top()["Button_Tip_Close"]);
  step(1);
  serve(tagGMPKG_MINE_DATA_ACK{.m_oMine = running});
  EXPECT_EQ(text(top()["Label_Mine_State_Text"]), "4000380");
}

TEST_F(Mining, AtNightNobodyMines) {
  setClock(14, 23);
  open();
  press(top()["Button_Mine_Select"]);
  EXPECT_EQ(toast(), "4000434 10 22");
  EXPECT_EQ(topType(), kDialogMine);
}

TEST_F(Mining, ALesserMineStartsAfterAQuestion) {
  open({.m_oMineBag = {.m_nMine = 1}});
  press(top()["Button_Mine_Select"]);
  press(top()["Button_Mine_Up"]);
  EXPECT_EQ(sent<tagGMPKG_MINE_UP_REQ>().m_nMode, 1);
  serve(tagGMPKG_MINE_UP_ACK{0, {.m_nMine = 1, .m_nExp = 4}});
  EXPECT_EQ(text(top()["AtlasLabel_ProgressBar_Value"]), "4/10");
  press(top()["Button_Mine_Start"]);
  asked({});
  press(top()["Button_Tips_Confirm"]);
  serve(tagGMPKG_MINE_START_ACK{});
  EXPECT_EQ(topType(), kDialogMine);
}

TEST_F(Mining, WhoLeavesTheQuestionBeforeTheAnswerIsNotAskedAgain) {
  open({.m_oMineBag = {.m_nMine = 1}});
  press(top()["Button_Mine_Select"]);
  press(top()["Button_Mine_Start"]);
  press(top()["Button_Tips_Confirm"]);
  home().PopTopDialog();  // by the phone's back key
  step(0.5f);
  serve(tagGMPKG_MINE_START_ACK{});
  EXPECT_EQ(topType(), kDialogMine);
}

TEST_F(Mining, APlunderCostsEnergyAndShowsItsItemsAfterTheBattle) {
  rows(g_oTblMineEnergy, "ID Min Max CostEnergy", {"1 0 10 0", "2 11 99 5"});
  tagGMPKG_MINE_LIST_ACK list;
  list.m_oVecList.resize(7);
  list.m_oVecList[5].m_oOwner.m_nServer = MineData::GetOwnServer() + 500;
  list.m_oVecList[6] = {
      {.m_nServer = MineData::GetOwnServer() + 1, .m_strRoleName = "bot", .m_nRobotFlag = 1}, 4};
  player.m_oMineBag = {500, 80, 4};
  OpenDialog(kDialogMinePlunder);
  serve(list);
  for (int i = 0; i < 2; ++i) press(top()["Button_Tips_Next"]);
  EXPECT_EQ(text(top()["Label_page"]), "2/2");
  step(2);
  requests.take();
  press(all(top(), "Button_Tips_Confirm").at(0));
  EXPECT_EQ(toast(), "4000458");
  press(all(top(), "Button_Tips_Confirm").at(1));
  press(top()["Button_Tip_Confirm"]);
  EXPECT_THAT(sent<tagGMPKG_MINE_PLUNDER_REQ>(), FieldsAre(MineData::GetOwnServer(), 0, "bot", 0, 1, 4));
  tagGMPKG_MINE_PLUNDER_ACK won{0, 1, {520, 95}, {{1, 5}}};
  requests.answer<tagGMPKG_MINE_PLUNDER_REQ>(won);
  EXPECT_TRUE(goesToBattle() && battle().getArenaBattleWin());
  EXPECT_EQ(std::tuple(battle().getMinePlunderIntegral(), battle().getMinePlunderHonor()),
            std::tuple(20u, 15u));
  goHome();
  mine.ShowFightItems();
  EXPECT_FALSE(gainsShown());
  mine.m_bBattleShown = true;
  mine.ShowFightItems();
  EXPECT_TRUE(gainsShown());
}

TEST_F(Mining, OnlyTodaysPlundersAreRetaken) {
  const Dword dawn = CGMPlayer::GetDayZeroTime(now()) + 5 * 3600;
  open();
  press(top()["Button_Plunder"]);
  serve(tagGMPKG_MINE_PLUNDER_LIST_ACK{
      0, {{.m_nTime = dawn - 60, .m_nState = 1}, {.m_nTime = dawn, .m_nState = 1}}});
  requests.take();
  EXPECT_FALSE(seen(all(top(), "Button_Tips_Confirm").at(1)));
  press(all(top(), "Button_Tips_Confirm").at(0));
  press(top()["Button_Tip_Confirm"]);
  EXPECT_EQ(topType(), kDialogMine);
  EXPECT_THAT(requests.take(), testing::Contains(GMPKG_MINE_RETAKE_REQ));
  EXPECT_EQ(requests.last<tagGMPKG_MINE_RETAKE_REQ>().m_nTime, dawn);
}

TEST_F(Mining, OthersCallsForHelpAreAnswered) {
  open({.m_oVecGuildHelpList = {{.m_nRole = player.m_nRole}, {.m_nTime = 5, .m_nRole = 8, .m_nKey = 6}}});
  press(all(top(), "Label_Tip_Text4").at(0));
  EXPECT_EQ(toast(), "4000451");
  press(all(top(), "Label_Tip_Text4").at(1));
  EXPECT_EQ(text(top()["Label_Integral_Number_Text"]), "3");
  press(top()["Button_Tip_Confirm"]);
  requests.take();
  EXPECT_THAT(requests.last<tagGMPKG_MINE_HELP_RETAKE_REQ>(), FieldsAre(5, 6, 0));
}
}  // namespace
