#include "net/packets/nuclear.h"
#include "features/nuclear/nuclear_crisis_data.h"
#include "support/mode_test.h"
#include "tables/campaign_tables.h"

namespace {
struct NuclearCrisis : ModeTest {
  NuclearCrisis() {
    texts({"1000301", "2000038", "2000039"});
    rows(g_oTblNuclear, "VipLevel FreeCount BuyCount CostDiamond", {"0 2 1 50"});
    rows(g_oTblNuclearReward, "ID Title", {"1 a", "2 b", "3 c", "4 d", "5 e", "6 f", "7 g"});
  }
  void open(tagGMDT_NUCLEAR_BAG bag) {
    OpenDialog(kDialogNuclearCrisis);
    serve(tagGMPKG_NUCLEAR_BAG_ACK{0, bag});
    step(2);
    requests.take();
  }
  NuclearCrisisData& crisis = *NuclearCrisisData::GetInstance();
};

TEST_F(NuclearCrisis, ARefusedBagOpensNothing) {
  OpenDialog(kDialogNuclearCrisis);
  refuse<tagGMPKG_NUCLEAR_BAG_ACK>();
  EXPECT_FALSE(NormalSceneData::GetInstance()->GetDialogByType(kDialogNuclearCrisis));
}

TEST_F(NuclearCrisis, HonoursAreClaimedAndThreeLockedOnesShown) {
  open({.m_nBestReward = 3, .m_oVecRewardDraw = {0b001}});
  EXPECT_THAT(allTexts(top(), "Label_Integral_Name"), ElementsAre("b", "c", "d", "e", "f", "a"));
  press(top()["Button_Tips_Confirm_All"]);
  EXPECT_THAT(sent<tagGMPKG_NUCLEAR_GET_REWARD_REQ>().m_oVecID, ElementsAre(2, 3));
  serve(tagGMPKG_NUCLEAR_GET_REWARD_ACK{{0, {{0, 2}}}});
  EXPECT_THAT(allTexts(top(), "Label_Integral_Name"), ElementsAre("c", "d", "e", "f", "a", "b"));
}

TEST_F(NuclearCrisis, WhatAnHonourBringsIsShownAlsoToWhoHasLeft) {
  open({.m_nBestReward = 1});
  press(top()["Button_Tips_Confirm_All"]);
  NormalSceneData::GetInstance()->PopTopDialog();
  step(1);
  serve(tagGMPKG_NUCLEAR_GET_REWARD_ACK{{0, {{0}, {{1, 5}}}}});
  EXPECT_TRUE(ItemGotView::Get()->isEnabled());
}

TEST_F(NuclearCrisis, AttemptsAreFreeThenBoughtThenOver) {
  open({.m_nFreeUsed = 2, .m_nBoughtUsed = 1});
  press(top()["Button_Chuji"]);
  EXPECT_EQ(toast(), "1000301");
  open({.m_nFreeUsed = 1});
  EXPECT_EQ(text(top()["Label_Num"]), "1/2");
  open({.m_nFreeUsed = 2});
  EXPECT_TRUE(seen(top()["Panel_Buy_Enable"]));
  press(top()["Button_Chuji"]);
  serve(tagGMPKG_NUCLEAR_START_BATTLE_ACK{{0, {11, 22, 0, 2, 1, 5}}});
  EXPECT_TRUE(goesToBattle() && battle().getNuclearCrisisFlag());
  EXPECT_EQ(std::tuple(battle().getSeed(), crisis.getStartValue(), player.m_nDiamond),
            std::tuple(11u, 22u, 5));
}

TEST_F(NuclearCrisis, BackLeavesTheRankingBeforeTheWindow) {
  open({});
  press(top()["Button_Honor"]);
  serve(tagGMPKG_NUCLEAR_GET_RANKLIST_ACK{0, {{.m_nRank = 1, .m_strRoleName = "Ann"}}});
  press(top()["Button_Fanhui"]);  // while it slides
  step(2);
  EXPECT_THAT(allTexts(top(), "Label_Name_Text"), ElementsAre("Ann"));
  press(top()["Button_Fanhui"]);
  step(2);
  EXPECT_TRUE(seen(top()["Button_Honor"]));
  press(top()["Button_Fanhui"]);
  EXPECT_EQ(topType(), 0);
}
}  // namespace
