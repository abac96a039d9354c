// The server has done something, and only its answer is lost: a window shows what its next tap will do.
#include "features/campaign/hero_campaign_data.h"
#include "features/common/shortcuts.h"
#include "model/campaign_data.h"
#include "net/packets/dark.h"
#include "net/packets/exploration.h"
#include "net/packets/hero_campaign.h"
#include "net/packets/ladder.h"
#include "net/packets/nebula.h"
#include "support/mode_test.h"
#include "tables/campaign_tables.h"
#include "tables/explore_tables.h"
#include "tables/rival_tables.h"
#include "tables/shop_tables.h"

namespace {
struct LostAnswer : ModeTest {
  template <class Ack>
  void loseLine(const Ack& dataThatComes) {
    requests.reconnect();
    step(0.1f);
    serve(dataThatComes);
    step(1);
    requests.take();
  }
  void openExploration() {
    rows(g_oTblExplore, "AreaID Name RewardProgress", {"1 One 3", "2 Two 3", "3 Three 3"});
    rows(g_oTblExploreGemCost, "Times Diamond", {"1 0", "2 0", "3 50"});
    OpenDialog(kDialogGalaxyExplore);
    serve(tagGMPKG_EXPLORE_DATA_ACK{0, bag});
  }
  tagGMDT_EXPLORE_BAG bag{.m_nArea = 1,
                          .m_nStamina = 5,
                          .m_nRecoverTime = kNow + 3600,
                          .m_nGemEndTime = kNow + 600,
                          .m_nGemSearched = 1};
};

TEST_F(LostAnswer, TheAreasNameWhereOneIs) {
  openExploration();
  OpenDialog(kDialogGalaxyExploreSwitchArea);
  press(top()["Button_find_explore"]);
  bag.m_nArea = 2;
  loseLine(tagGMPKG_EXPLORE_DATA_ACK{0, bag});
  EXPECT_EQ(text(top()["Panel_Explore_Bottom"]["Label_area_explore"]), "Three");
  press(top()["Button_find_explore"]);
  EXPECT_EQ(sent<tagGMPKG_EXPLORE_SELECT_AREA_REQ>().m_nArea, 3);
}

TEST_F(LostAnswer, NoAreaIsLeftBeforeItsReward) {
  openExploration();
  OpenDialog(kDialogGalaxyExploreSwitchArea);
  bag.m_nProgress = 3;
  loseLine(tagGMPKG_EXPLORE_DATA_ACK{0, bag});
  press(top()["Button_find_explore"]);
  press(top()["Button_Tips_Apply"]);
  EXPECT_THAT(requests.take(), ElementsAre(GMPKG_EXPLORE_REWARD_REQ));
  serve(tagGMPKG_EXPLORE_REWARD_ACK{});
  step(1);
  press(FindWnd(kDialogGalaxyExploreSwitchArea)->getRoot()->find("Button_find_explore"));
  EXPECT_EQ(sent<tagGMPKG_EXPLORE_SELECT_AREA_REQ>().m_nArea, 2);
}

TEST_F(LostAnswer, TheTreasureHuntTellsTheNextDrawsPrice) {
  openExploration();
  OpenDialog(kDialogGalaxyExploreFindTreasure);
  press(top()["Button_find_treasure"]);
  bag.m_nGemSearched = 2;
  loseLine(tagGMPKG_EXPLORE_DATA_ACK{0, bag});
  EXPECT_FALSE(seen(top()["Label_Lottery_Number"])) << "no draw is free any more";
  EXPECT_TRUE(seen(top()["Panel_Diamond_One"]));
}

TEST_F(LostAnswer, TheSkyLaddersPreparationIsThatOfTheNextStage) {
  rows(g_oTblWarChapter,
       "WarChapterID CombatReq CombatReqRecommend CombatReqSkip WarChapterType CampaignsLevel",
       {"1 1|1 1|1 1|1 1 1|1"});
  rows(g_oTblWarChapterType, "WarChapterTpyeID Campaigns", {"1 30|31"});
  rows(g_oTblWarCampaign, "WarCampaignID WarCampaignName SaoDangDiamond", {"30 A 10", "31 B 20"});
  player.SetCombatPointFromServer(9);
  player.m_nDiamond = 99;
  OpenDialog(kDialogSkyLadder);
  serve(tagGMPKG_WAR_BAG_ACK{0, 1, 0, 1, 2});
  OpenDialog(kDialogSkyLadderPrepare);
  press(top()["Button_Checkpoint_Button_Saodang"]);
  loseLine(tagGMPKG_WAR_BAG_ACK{0, 1, 1, 1, 2});
  EXPECT_EQ(text(top()["Label_Checkpoint_Name"]), "B");
}

TEST_F(LostAnswer, TheMysteryWarsChestsStayBelowWhatLiesAboveThem) {
  const tagGMPKG_MYSTERY_WAR_BAG_ACK atChest{0, 1, 3};
  OpenDialog(kDialogMysteryWar);
  serve(atChest);
  ASSERT_EQ(topType(), kDialogMysteryWarBossPosChest);
  OpenDialog(kDialogRecharge);
  loseLine(atChest);
  EXPECT_EQ(topType(), kDialogRecharge);
}

TEST_F(LostAnswer, TheNebulaMineShowsWhomTheNextRobberyMeets) {
  const auto list = [](const char* target) {
    return tagGMPKG_NEBULA_ROB_LIST_ACK{{0, {{1, {{0, 2, target}}}}}};
  };
  rows(g_oTblNebulaMine, "ID ItemsReq", {"1 11;1"});
  OpenDialog(kDialogNebulaMine);
  serve(tagGMPKG_NEBULA_BAG_ACK{{9, 0}});
  press(top()["Panel_Icon_Shape_Item1"]);
  serve(list("first"));
  step(1);
  press(top()["Button_Add_Friend"]);
  loseLine(tagGMPKG_NEBULA_BAG_ACK{{7, 0}});
  serve(list("second"));
  EXPECT_THAT(allTexts(top(), "Label_Friend_Name"), ElementsAre("second"));
}

TEST_F(LostAnswer, TheDarkHuntsSweepTellsTheNextDrawsPrice) {
  rows(g_oTblDarkBoss, "ID Difficulty", {"7 1"});
  rows(g_oTblDarkDraw, "Difficulty Times Diamond", {"1 1 20", "1 2 50"});
  tagGMDT_DARK_BAG& hunt = player.m_oLeader.m_oDarkBag = {.m_nTechLevel = 1, .m_nBoss = 7};
  OpenDialog(kDialogDarkHuntingChest);
  serve(tagGMPKG_DARK_SAODANG_ACK{{0, {.m_nDrawn = 1}}});
  EXPECT_EQ(text(top()["AtlasLabel_Diamond_Number"]), "20");
  press(top()["Button_Tips_Confirm"]);
  tagGMDT_DARK_BAG now = hunt;
  now.m_nDrawn = 2;
  loseLine(tagGMPKG_DARK_BAG_ACK{now});
  EXPECT_EQ(text(top()["AtlasLabel_Diamond_Number"]), "50");
}

TEST_F(LostAnswer, TheHeroesSweepCountsStaminaAndPlays) {
  texts({"3000359 %d", "2001208 none"});
  rows(g_oTblHeroCampaign, "HeroCampaignID Type HeroSP DailyLimit", {"1 2 2 5"});
  heroCampaign().UpdateCampActNtf({{10, 0, 1, {{1, 1, 0}}}});
  heroCampaign().setSelectCampID(1);
  heroCampaign().setSaoDangCount(1);
  campaign().setQuickBattleType(CampaignData::kQuickHero);
  OpenDialog(kDialogQuickBattle);
  step(0.5f);
  loseLine(tagGMPKG_HEROCAMP_BAG_ACK{{8, 0, 1, {{1, 2, 0}}}});
  EXPECT_EQ(text(Ui(FindWnd(kDialogQuickBattle))["Button_Search_0"]), "3000359 3");
}
}  // namespace
