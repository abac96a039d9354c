#include "net/packets/flying_chess.h"
#include "features/chess/chess_rules.h"
#include "home/normal_scene.h"
#include "net/packets/rank.h"
#include "support/mode_test.h"
#include "tables/explore_tables.h"
#include "tables/shop_tables.h"

namespace {
TEST(FlyingChessBoard, Cells) {
  const std::tuple<int, int, const char*> cases[] = {{0, 0, "Panel_pos_green_0"},
                                                     {0, 1, "Panel_pos_1"},
                                                     {3, 1, "Panel_pos_40"},
                                                     {1, 50, "Panel_pos_11"},
                                                     {2, 51, "Panel_pos_yellow_151"},
                                                     {3, 56, "Panel_pos_blue_156"},
                                                     {0, 57, ""},
                                                     {4, 1, ""}};
  for (const auto& [color, position, name] : cases) EXPECT_EQ(ChessCellName(color, position), name);
}

struct FlyingChess : ModeTest {
  static constexpr const char *kChest = "Normal_FlashLudo_Baoxiang.json",
                              *kWheel = "Normal_FlashLudo_Pan.json",
                              *kResult = "Normal_FlashLudo_Getitem.json",
                              *kPaper = "Normal_FlashLudo_Answer.json";
  FlyingChess() {
    texts({"4000265", "4000266", "1000400", "105"});
    rows(g_oTblFlyingChess, "ID EventType PaperID RefreshID", {"1 1 0 0", "2 2 1 0", "3 3 0 9", "4 4 0 0"});
    rows(g_oTblFlyingChessPaper, "ID Question", {"1 why"});
    rows(g_oTblRefresh, "Type Times Cost1", {"9 1 3;10", "9 2 3;20"});
    bag.m_nDice = 20;
    OpenDialog(kDialogFlyingChess);
    serve(tagGMPKG_RANK_ACK{});
    requests.take();
  }
  void land(tagGMPKG_FLYING_CHESS_GO_ACK answer) {
    answer.m_oFlyingChessBag = bag;
    serve(answer);
    requests.take();
    step(2);
  }
  static bool shows(const char* dialog) { return seen(hosted(dialog)); }
  bool throws() {
    press(top()["Button_Dice"]);
    return !requests.take().empty();
  }
  tagGMDT_FLYING_CHESS_BAG& bag = player.m_oFlyingChessBag;
};

TEST_F(FlyingChess, AThrowWalksThenWinsThenFights) {
  land({.m_oVecItem = {{1, 5}},
        .m_nCount = 1,
        .m_oGoResult = {1, 1, 2, 1, {{0, 1}, {9, 99}, {0, 2}}},
        .m_oEncounterResult = {7, 8, 1}});
  EXPECT_EQ(top()["Image_Qizi_Green"].Get()->getPosition(), top()["Panel_pos_2"].Get()->getPosition());
  EXPECT_FALSE(throws());
  const Ui win = hosted("Normal_FlashLudo_Win.json");
  EXPECT_EQ(text(win["Label_Text2_rongyu"]), "8");
  press(win["Button_Tips_Close"]);
  step(1);
  EXPECT_TRUE(shows("Normal_FlashLudo_Battle.json"));
  step(3);
  EXPECT_TRUE(seen(hosted(kResult)["Image_Victory"]));
  press(hosted(kResult)["Button_Tips_Close"]);
  EXPECT_TRUE(throws());
}

TEST_F(FlyingChess, ARefusedAnswerDoesNotStopTheBoard) {
  land({.m_nCount = 1, .m_oGoResult = {2}});
  press(hosted(kPaper)["Button_Tips_Confirm"]);
  asked({});
  press(hosted(kPaper)["Label_A"]);
  press(hosted(kPaper)["Label_C"]);
  press(hosted(kPaper)["Button_Tips_Confirm"]);
  EXPECT_EQ(sent<tagGMPKG_FLYING_CHESS_PAPER_REQ>().m_nAnswer, 3);
  refuse<tagGMPKG_FLYING_CHESS_PAPER_ACK>();
  EXPECT_TRUE(throws());
}

TEST_F(FlyingChess, TenThrowsVisitTheirChestsAndThenTheirWheels) {
  player.m_nDiamond = 29;
  land({.m_nCount = 10, .m_oMultipleGoResult = {{3, 3}, {4}}});
  for (int i = 0; i < 3; ++i) press(hosted(kChest)["Button_Sold_Add"]);
  EXPECT_EQ(text(hosted(kChest)["Label_Cost_Item_Num_1"]), "30");
  press(hosted(kChest)["Button_Tips_Confirm_3"]);
  EXPECT_EQ(toast(), "1000400");
  press(hosted(kChest)["Button_Tip_Close"]);
  press(hosted(kChest)["Button_Tips_Confirm_3"]);
  EXPECT_THAT(sent<tagGMPKG_FLYING_CHESS_BUY_REQ>(), testing::FieldsAre(3, 1));
  serve(tagGMPKG_FLYING_CHESS_BUY_ACK{0, 3});
  press(hosted(kWheel)["Button_Tips_Confirm"]);
  EXPECT_TRUE(shows(kWheel));
  serve(tagGMPKG_FLYING_CHESS_BUY_ACK{0, 4});
  EXPECT_FALSE(shows(kWheel));
}

TEST_F(FlyingChess, WhatTenThrowsPassedIsOfferedOneByOne) {
  player.m_nDiamond = 100;
  land({.m_nCount = 10, .m_oMultipleGoResult = {{3, 3}, {4, 4}}});
  press(hosted(kChest)["Button_Tips_Confirm_3"]);
  NetCtrl::GetInstance()->Disconnect();
  step(0.5f);
  requests.reconnect();
  step(1);
  press(hosted(kChest)["Button_Tip_Close"]);
  requests.take();
  press(hosted(kWheel)["Button_Tips_Confirm"]);
  OnBackKey();
  step(1);
  serve(tagGMPKG_FLYING_CHESS_BUY_ACK{0, 4});
  step(1);
  EXPECT_TRUE(shows(kWheel)) << "the second one";
}

TEST_F(FlyingChess, TheBackKeyBeforeAChestsAnswerLeavesTheBoardOpen) {
  player.m_nDiamond = 100;
  land({.m_nCount = 10, .m_oMultipleGoResult = {{3}, {4}}});
  press(hosted(kChest)["Button_Tips_Confirm_3"]);
  requests.take();
  OnBackKey();
  step(1);
  EXPECT_EQ(topType(), kDialogFlyingChess);
  serve(tagGMPKG_FLYING_CHESS_BUY_ACK{0, 3});
  step(1);
  EXPECT_TRUE(shows(kWheel));
}

TEST_F(FlyingChess, ABattleThatThePlayerHasPutAwayTellsItsGainsLater) {
  land({.m_oVecItem = {{1, 5}}, .m_nCount = 1, .m_oGoResult = {1}});
  ASSERT_TRUE(shows("Normal_FlashLudo_Battle.json"));
  OnBackKey();
  press(top()["Button_Add"]);
  step(1);
  EXPECT_TRUE(shows("Normal_Dice_Purchase.json"));
  OnBackKey();
  step(1);
  EXPECT_TRUE(shows(kResult));
}

TEST_F(FlyingChess, AWheelWhoseTurnWasLostWithTheLineCanBeTurned) {
  land({.m_nCount = 1, .m_oGoResult = {4}});
  press(hosted(kWheel)["Button_Tips_Confirm"]);
  requests.reconnect();
  step(1);
  requests.take();
  ASSERT_TRUE(shows(kWheel));
  press(hosted(kWheel)["Button_Tips_Confirm"]);
  EXPECT_THAT(sent<tagGMPKG_FLYING_CHESS_BUY_REQ>(), testing::FieldsAre(4, 1));
}

TEST_F(FlyingChess, DiceAreBoughtAtRisingPrices) {
  rows(g_oTblVipRight, "Vip FlyingChessStep", {"0 4"});
  rows(g_oTblSpBuy, "Times BuyDiceDiamondCost", {"2 1", "3 10", "4 100", "5 1000"});
  bag.m_nDice = 0;
  bag.m_nDiceBought = 2;
  player.m_nDiamond = 110;
  EXPECT_FALSE(throws());
  const Ui dialog = hosted("Normal_Dice_Purchase.json");
  press(dialog["Button_Sold_Max"]);
  EXPECT_EQ(text(dialog["AtlasLabel_Diamond_Number"]), "110");
  press(dialog["Button_Tips_Confirm"]);
  EXPECT_THAT(sent<tagGMPKG_FLYING_CHESS_BUY_DICE_REQ>(), testing::FieldsAre(1, 2));
  bag.m_nDiceBought = 5;
  EXPECT_EQ(GetDicePurchasesLeft(), 0u);
}

TEST_F(FlyingChess, ARemoteDieNeedsAFace) {
  press(top()["Button_ControlDice"]);
  const Ui dialog = hosted("Normal_Select_Dice.json");
  press(dialog["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "4000266");
  press(dialog["Panel_Item_5"]);
  press(dialog["Button_Tips_Confirm"]);
  EXPECT_THAT(sent<tagGMPKG_FLYING_CHESS_GO_REQ>(), testing::FieldsAre(1, 6));
}

TEST_F(FlyingChess, RankingAndRewards) {
  rows(g_oTblFlyingChessIntegrationReward, "ID Condition", {"1 50", "2 100", "3 200"});
  bag.m_nPoint = 120;
  bag.m_oVecExchangedReward = {1};
  EXPECT_THAT(GetChessRewards(), ElementsAre(2, 3, 1));
  EXPECT_THAT(GetClaimableChessRewards(), ElementsAre(2));
  press(top()["Button_Ranking"]);
  serve(tagGMPKG_RANK_ACK{
      0, {8, {}, {{.m_strRoleName = "none"}, {.m_strRoleName = "Ann", .m_nChessPoint = 1}}}});
  EXPECT_THAT(allTexts(top(), "Label_Name_Text"), ElementsAre("Ann"));
  press(top()["Button_Reward"]);
  for (int i = 0; i < 3; ++i) press(top()["Button_Fanhui"]);
  EXPECT_EQ(topType(), 0);
}
}  // namespace
