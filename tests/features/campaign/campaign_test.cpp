#include "features/campaign/hero_campaign_data.h"
#include "features/campaign/plays.h"
#include "model/campaign_data.h"
#include "net/packets/rank.h"
#include "net/packets/recharge.h"
#include "screen_test.h"
#include "ui/item_object.h"
#include "ui/reward_item_wnd.h"

namespace {

// Three chapters of three stages. The first is passed with 7 stars, of the second two stages are open.
struct CampaignScreens : ModeScreenTest {
  CampaignData& campaign = *CampaignData::GetInstance();

  CampaignScreens() {
    rows(g_oTblChapter, "TypeID ChapterID OpenLv Campaigns", {"1 1 1 1|2|3", "- 2 1 4|5|6", "- 3 8 7|8|9"});
    std::vector<std::string> stages;
    for (int id = 1; id <= 9; ++id)
      stages.push_back(Format("%d 1 %d 1 2 6 100 50 0;5 0;1|3;2 10 7 11|12 21|22|23|24", id, (id + 2) / 3));
    rows(g_oTblCampaign,
         "CampaignID TypeID ChapterID IconID OpenLv SPCost Fighting FightingLeast DailyLimit DailyBuyLimit "
         "RewardExp "
         "FirstRewardExp FirstRewardDiaplay RewardDiaplay",
         stages);
    rows(g_oTblCampBuy, "BuyCount Diamond", {"1 20", "2 40"});
    rows(g_oTblVipRight, "Vip", {"0", "5"});
    texts(
        "1000134 1000166:%d 1000167 1000233:%d 1000238:%d/%d 1000256 1000261:%d 2000022:%d 2001208 2003622 "
        "3000359:%d");
    player.m_nLevel = 2;
    player.m_nDiamond = 100;
    player.m_oStaminaBag.m_nStamina = 25;
    player.SetCombatPointFromServer(100);
    campaign.UpdateCampaignBag({{{1, {}, {{3}, {3}, {1}}}, {2, {}, {{3}, {0}}}}});
  }
  Ui prepare(Word stage) {
    campaign.setSelectChapter(2);
    campaign.setSelectCheckPoint(stage);
    return open(kDialogCampaignPrepare);
  }
  void slide(float way) {
    for (const auto& [phase, x] :
         {std::pair{engine::TouchPhase::Began, 320.f}, {engine::TouchPhase::Ended, 320 + way}})
      engine::events().touch({1, phase, {x, 500}, {}, {}});
    step(1);
  }
};

TEST_F(CampaignScreens, TheMapOpensOnTheLastChapterAndOnlyItsOpenStagesLeadOn) {
  const Ui map = open(kDialogCampaign);
  EXPECT_EQ(text(map["Label_Star_Number"]), "3/9");
  const auto stage = [&](int number) {
    return Ui(map.Get()->find("Guide_CheckPoint_1")->getParent()->getParent()->getChildren()[1].get())[Format(
        "Guide_CheckPoint_%d", number)];
  };
  press(stage(3));
  EXPECT_EQ(topType(), kDialogCampaign);
  press(stage(2));
  EXPECT_EQ(topType(), kDialogCampaignPrepare);
  EXPECT_EQ(campaign.GetSelectCampaignID(), 5);

  home().PopTopDialogWithNoAnimation();
  campaign.UpdateCampaignByGMPKG_CAMP_CAMPACTIVE_NTF({1, 2, 6, {}});
  step(0.5f);
  EXPECT_TRUE(stage(3).As<engine::Widget>()->isGray()) << "until its line has grown";
  step(2);
  EXPECT_FALSE(stage(3).As<engine::Widget>()->isGray());
  EXPECT_EQ(campaign.getNewCampOpen(), 0);
}

TEST_F(CampaignScreens, AJumpOpensTheMapOnItsChapter) {
  ASSERT_TRUE(campaign.SetJumpToCampaign(2));
  open(kDialogCampaign);
  EXPECT_EQ(campaign.getSelectChapter(), 1);
}

TEST_F(CampaignScreens, TheListOfChaptersSaysWhyOneIsClosed) {
  const Ui map = open(kDialogCampaign);
  press(map["Button_Tips_zhangjie"]);
  player.m_nLevel = 8;
  press(map["Panel_Chapter_3"]);
  EXPECT_EQ(toast(), "1000134");
  press(map["Panel_Chapter_1"], 1);
  EXPECT_EQ(campaign.getSelectChapter(), 1);
  EXPECT_TRUE(map["Panel_Chapter"].IsShown());
}

TEST_F(CampaignScreens, AChestForEachThirdOfTheStars) {
  const Ui map = open(kDialogCampaign);
  campaign.setSelectChapter(1);
  RewardItemWnd& preview = *GlobalLogicData::GetInstance()->getRewardItemWnd();
  press(map["Image_Treasure_Chests3"], 1);
  press(preview.m_oClaim, 1);
  EXPECT_EQ(toast(), "2000022:9");
  EXPECT_FALSE(wasSent<tagGMPKG_CAMP_CHAPTER_REWARD_REQ>());
  EXPECT_THAT(picture(map["Image_Treasure_Chests2"]), testing::EndsWith("gold_treasure_open_fill.png"));

  press(map["Image_Treasure_Chests2"], 1);
  press(preview.m_oClaim, 1);
  ASSERT_TRUE(wasSent<tagGMPKG_CAMP_CHAPTER_REWARD_REQ>());
  EXPECT_EQ(requests.last<tagGMPKG_CAMP_CHAPTER_REWARD_REQ>().m_nChest, 1);
  reply(tagGMPKG_CAMP_CHAPTER_REWARD_ACK{{0, {1, 1, 1}}});
  EXPECT_THAT(picture(map["Image_Treasure_Chests2"]), testing::EndsWith("gold_treasure_open.png"));
}

TEST_F(CampaignScreens, AFirstVictoryPromisesMore) {
  const Ui wnd = prepare(2);
  EXPECT_EQ(text(wnd["Panel_Checkpoint_Root_Bottom"]["AtlasLabel_Attribute1"]), "17");
  std::vector<int> items;
  for (int slot = 6; slot <= 9; ++slot)
    items.push_back(Ui(wnd[Format("Panel_Icon_Shape_Item%d", slot)].Get()->getChildren().back().get())
                        .As<ItemObject>()
                        ->getItemId());
  EXPECT_THAT(items, ElementsAre(11, 12, 23, 24));
}

TEST_F(CampaignScreens, TheSortieChecksLevelPlaysStaminaAndStrengthInThisOrder) {
  const Ui sortie = prepare(2)["Button_Chuji"];
  player.m_nLevel = 1;
  campaign.GetSelectCampaign()->m_nUsed = 5;
  player.m_oStaminaBag.m_nStamina = 5;
  player.SetCombatPointFromServer(49);
  press(sortie);
  EXPECT_EQ(toast(), "1000166:2");
  player.m_nLevel = 2;
  press(sortie);
  EXPECT_TRUE(dialog("Battle_Barrage_ConfUI.json").IsShown());
  campaign.GetSelectCampaign()->m_nUsed = 4;
  press(sortie);
  EXPECT_FALSE(dialog("Normal_Hidetreasure_Tips.json"));
  player.m_oStaminaBag.m_nStamina = 6;
  press(sortie);
  EXPECT_TRUE(dialog("Normal_Hidetreasure_Tips.json").IsShown());
  player.SetCombatPointFromServer(50);
  press(sortie);
  EXPECT_FALSE(wasSent<tagGMPKG_CAMP_BEGIN_REQ>());
  press(dialog("Battle_CheckPoint_Compel_Combat.json")["Button_Tips_Cancel"]);
  ASSERT_TRUE(wasSent<tagGMPKG_CAMP_BEGIN_REQ>());
  EXPECT_EQ(requests.last<tagGMPKG_CAMP_BEGIN_REQ>().m_nStage, 5);
  EXPECT_EQ(topType(), 0);
}

TEST_F(CampaignScreens, TheSweepButtonCountsStaminaAndPlays) {
  const struct {
    Plays plays;
    const char* caption;
  } cases[] = {{{4, 3}, "3000359:3"}, {{9, 7}, "3000359:5"}, {{4, 0}, "2003622"}, {{0, 0}, "2001208"}};
  for (const auto& [plays, caption] : cases) EXPECT_EQ(plays.GetSweepCaption(), caption);
}

TEST_F(CampaignScreens, PlaysAreSoldOnlyWhenUsedUpAndAsOftenAsTheVipLevelAllows) {
  const Ui buy = prepare(1)["Button_Checkpoint_Promotion_Icon"];
  press(buy);
  EXPECT_EQ(toast(), "1000261:5");
  const auto offer = [&](Byte bought) {
    *campaign.GetSelectCampaign() = {Byte(3 | bought << 3), 5};
    press(buy);
    const Ui layout = dialog("Battle_Barrage_ConfUI.json");
    press(layout["Button_Tips_Confirm"]);
    return std::pair{text(layout["Label_Message_Text1"]), wasSent<tagGMPKG_CAMP_BUYCOUNT_REQ>()};
  };
  EXPECT_THAT(offer(0), testing::Pair("1000238:0/1", true));
  EXPECT_THAT(offer(1), testing::Pair("1000256", false));
  player.m_nVipLevel = 3;
  player.m_nDiamond = 39;
  EXPECT_THAT(offer(1), testing::Pair("1000238:1/1", false));
}

TEST_F(CampaignScreens, SweepsFollowEachOtherUntilOneIsRefusedOrStaminaEnds) {
  press(prepare(1)["Button_Checkpoint_Button_Saodang_five"]);
  const Ui sweep = Ui(FindWnd(kDialogQuickBattle))["Panel_Sweep_Type2"];
  const auto swept = [](Word stamina) {
    return tagGMPKG_CAMP_SAODANG_ACK{
        {0, {.m_nChapterKind = 1, .m_nChapter = 2, .m_nStage = 4, .m_nStamina = stamina, .m_nUsed = 1}}};
  };
  ASSERT_TRUE(wasSent<tagGMPKG_CAMP_SAODANG_REQ>());
  reply(swept(19));
  press(sweep["Button_Search"]);
  EXPECT_FALSE(wasSent<tagGMPKG_CAMP_SAODANG_REQ>()) << "a second apart, whatever is pressed";
  step(1);
  ASSERT_TRUE(wasSent<tagGMPKG_CAMP_SAODANG_REQ>());
  reply(tagGMPKG_CAMP_SAODANG_ACK{{7}}, 2);
  EXPECT_FALSE(wasSent<tagGMPKG_CAMP_SAODANG_REQ>());

  press(sweep["Button_Search_0"]);
  ASSERT_TRUE(wasSent<tagGMPKG_CAMP_SAODANG_REQ>()) << "a refusal doesn't lock the buttons";
  reply(swept(5), 2);
  EXPECT_FALSE(wasSent<tagGMPKG_CAMP_SAODANG_REQ>());
  EXPECT_EQ(text(sweep["Label_Residue_Num"]), "[230,63,5]0[220,245,255]/5");
  EXPECT_EQ(sweep["ScrollView_List2"].As<engine::ScrollView>()->getInner()->getChildren().size(), 2u);
}

TEST_F(CampaignScreens, ASweepThatEndsBehindItsWindowCountsAsAPlay) {
  const Ui stage = prepare(1);
  press(stage["Button_Checkpoint_Button_Saodang"]);
  press(Ui(FindWnd(kDialogQuickBattle))["Button_Tips_Close"], 1);
  reply(tagGMPKG_CAMP_SAODANG_ACK{{0, {.m_nChapterKind = 1, .m_nChapter = 2, .m_nStage = 4, .m_nUsed = 1}}});
  EXPECT_EQ(text(stage["AtlasLabel_Number_1"]), "4");
}

TEST_F(CampaignScreens, AfterALostLineTheStageIsStillOfItsKind) {
  campaign.setChapterType(CampaignData::kElite);
  requests.reconnect();
  campaign.BeginBattle();
  ASSERT_TRUE(wasSent<tagGMPKG_CAMP_BEGIN_REQ>());
  EXPECT_EQ(requests.last<tagGMPKG_CAMP_BEGIN_REQ>().m_nChapterKind, CampaignData::kElite);
}

TEST_F(CampaignScreens, StaminaCostsMoreEachTimeUntilTheDaysPurchasesAreMade) {
  rows(g_oTblSpVip, "Vip BuySpTimes SpGetBack", {"0 2 120"});
  rows(g_oTblSpBuy, "Times GetSp DiamondCost", {"1 60 50", "2 60 101"});
  player.m_oStaminaBag.m_nMissedStamina = 30;
  const Ui wnd = open(kDialogBuySp);
  EXPECT_EQ(wnd["ProgressBar_Physical_Power"].As<engine::LoadingBar>()->getPercent(), 32);
  for (const auto& [made, price, sold] : {std::tuple{0, "50", true}, {1, "101", false}, {2, "101", false}}) {
    player.m_oStaminaBag.m_nBought = Byte(made);
    press(wnd["Button_Tips_Confirm"], 0.2f);
    EXPECT_EQ(text(wnd["AtlasLabel_Diamond_Number"]), price);
    EXPECT_EQ(wasSent<tagGMPKG_SP_BUY_REQ>(), sold) << made;
  }
}

TEST_F(CampaignScreens, TheHubLocksModesByLevelAndShowsTheirRedPoints) {
  rows(g_oTblSystem, "SystemID OpenLevel OpenVIP", {"24 1 9", "32 30 9", "57 999 9"});
  player.m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kEndless] =
      player.m_oStatFlags.m_nFlag[tagGMDT_STAT_FLAGS::kAchieve6] = 1;
  const Ui hub = open(kDialogEliteBattle);
  const Ui endless = hub["Panel_MajorCity_List_1"], tower = hub["Panel_MajorCity_List_4"];
  EXPECT_TRUE(endless["Image_Common_New_Information"].IsShown() && !endless["Panel_Did_Not_Open"].IsShown());
  EXPECT_TRUE(!tower["Image_Common_New_Information"].IsShown() && tower["Panel_Did_Not_Open"].IsShown());
  EXPECT_FALSE(hub["Panel_MajorCity_List_6"].IsShown());
  press(tower);
  EXPECT_EQ(topType(), kDialogEliteBattle);
  press(endless);
  EXPECT_EQ(topType(), kDialogEndlessBattle);
}

// --- The hero campaign: a monster and a boss are passed, a chest and a monster are to come ---

struct HeroCampaignScreens : ModeScreenTest {
  HeroCampaignData& heroes = *HeroCampaignData::GetInstance();

  HeroCampaignScreens() {
    rows(g_oTblHeroCampaign, "HeroCampaignID Type HeroChestID HeroSP DailyLimit DailyBuyLimit",
         {"1 1 0 2 1 -", "2 2 0 2 3 2;1|5;3", "3 3 1 0 0 -", "4 1 0 2 1 -"});
    rows(g_oTblHeroChest, "ChestID CostItemID CostItemCount", {"1 1001 5"});
    rows(g_oTblHeroCampBuy, "BuyCount Diamond", {"1 1"});
    rows(g_oTblVipRight, "Vip HeroSpMax", {"0 30", "9 40"});
    texts("1000238:%d/%d");
    heroes.UpdateCampActNtf({{10, 1, 2, {{2, 3, 0}}}});
  }
};

TEST_F(HeroCampaignScreens, AChestIsAStepOfTheLadder) {
  const Ui map = open(kDialogHeroCampaign);
  for (const char* closed : {"Image_Point_1", "Image_Point_4"}) press(map[closed]);
  EXPECT_EQ(topType(), kDialogHeroCampaign);
  press(map["Image_Point_3"], 1);
  press(Ui(FindWnd(kDialogHeroCampReward))["Button_Tips_Confirm"]);
  ASSERT_TRUE(wasSent<tagGMPKG_HEROCHEST_OPEN_REQ>());
  reply(tagGMPKG_HEROCHEST_OPEN_ACK(), 1);
  EXPECT_EQ(topType(), kDialogHeroCampaign);
  press(map["Image_Point_4"], 1);
  press(Ui(FindWnd(kDialogHeroCampPrepare))["Button_Chuji"]);
  reply(tagGMPKG_HEROCAMP_BEGIN_ACK{{0, {4}}}, 0);
  EXPECT_TRUE(battle().getEliteBattleFlag());
  EXPECT_EQ(battle().getHeroCampaignID(), 4);
}

TEST_F(HeroCampaignScreens, AfterALostLineItsDialogsShowWhatComes) {
  rows(g_oTblHeroSpBuy, "Times DiamondCost", {"1 20", "2 40"});
  rows(g_oTblVipRight, "Vip HeroSpBuy", {"0 2"});
  open(kDialogHeroCampaign);
  heroes.setSelectCampID(3);
  const Ui chest = open(kDialogHeroCampReward), stamina = open(kDialogHeroCampBuySP);
  requests.reconnect();
  step(0.1f);
  reply(tagGMPKG_HEROCAMP_BAG_ACK{{10, 1, 2, {{2, 3, 0}}}});
  EXPECT_TRUE(chest["Button_Tips_Confirm"].As<engine::Widget>()->isTouchEnabled());
  EXPECT_EQ(text(stamina["AtlasLabel_Money_Num"]), "40");
}

TEST_F(HeroCampaignScreens, ThePhonesBackKeyLeavesTheRankingToo) {
  const Ui wnd = open(kDialogHeroCampaign);
  press(wnd["Button_Ranking"]);
  serve(tagGMPKG_RANK_ACK{});
  step(1);
  EXPECT_FALSE(wnd["Button_Ranking"].IsShown());
  home().PopTopDialog();
  step(1);
  EXPECT_TRUE(open(kDialogHeroCampaign)["Button_Ranking"].IsShown());
  step(1);
  EXPECT_TRUE(wnd["Panel_Root_Edit"].IsShown());
  EXPECT_FALSE(wnd["Panel_Root_Rank"].IsShown());
}

TEST_F(HeroCampaignScreens, ARankingThatComesLateDoesNotWaitForTheNextOpening) {
  press(open(kDialogHeroCampaign)["Button_Ranking"]);
  home().PopTopDialog();
  step(1);
  serve(tagGMPKG_RANK_ACK{});
  EXPECT_TRUE(open(kDialogHeroCampaign)["Button_Ranking"].IsShown());
}

TEST_F(HeroCampaignScreens, StaminaThatComesLateShowsOnTheMap) {
  const Ui map = open(kDialogHeroCampaign);
  open(kDialogHeroCampBuySP);
  home().PopTopDialog();
  step(1);
  reply(tagGMPKG_HEROCAMP_BUYSP_ACK{0, {.m_nStamina = 22}});
  EXPECT_EQ(text(map["Label_Xingdongli_Num"]), "22/30");
}

TEST_F(HeroCampaignScreens, BelowTheFirstVipStepPlaysAreShownButNotSold) {
  heroes.setSelectCampID(2);
  press(open(kDialogHeroCampPrepare)["Button_Chuji"]);
  const Ui offer = dialog("Battle_Barrage_ConfUI.json");
  EXPECT_EQ(text(offer["Label_Message_Text1"]), "1000238:0/1");
  press(offer["Button_Tips_Confirm"]);
  EXPECT_FALSE(wasSent<tagGMPKG_HEROCAMP_BUYCOUNT_REQ>());
}

TEST_F(HeroCampaignScreens, SweepsArePaidWithHeroStaminaAndFiveAtMost) {
  rows(g_oTblHeroCampaign, "HeroCampaignID Type HeroSP DailyLimit", {"1 1 2 1", "2 2 2 10"});
  player.m_oStaminaBag.m_nStamina = 0;
  heroes.UpdateCampActNtf({{16, 1, 2, {{2, 0, 0}}}});
  heroes.setSelectCampID(2);
  EXPECT_EQ(Plays::OfHeroCampaign().GetPossible(), 8);
  press(open(kDialogHeroCampPrepare)["Button_Checkpoint_Button_Saodang_five"], 1);
  int sweeps = 0;
  for (; sweeps < 9 && wasSent<tagGMPKG_HEROCAMP_SAODANG_REQ>(); ++sweeps)
    reply(tagGMPKG_HEROCAMP_SAODANG_ACK{{0, {.m_nCamp = 2, .m_nStamina = 16}}}, 1.1f);
  EXPECT_EQ(sweeps, 5);
}

TEST_F(HeroCampaignScreens, ThePlatformsSandboxHasItsOwnTextForThePurchasesLeft) {
  rows(g_oTblVipRight, "Vip HeroSpBuy", {"0 5"});
  ModeTest::texts({"1000209 %d", "1000411 %d"});
  java::methods()["isSandBox"] = [](const auto&) { return "1"; };
  const Ui offer = open(kDialogHeroCampBuySP);
  EXPECT_EQ(text(offer["Label_Buy_Tips1"]), "1000411 4");
  java::methods().erase("isSandBox");
  FindWnd(kDialogHeroCampBuySP)->UpdateWnd();
  EXPECT_EQ(text(offer["Label_Buy_Tips1"]), "1000209 4");
}

TEST_F(HeroCampaignScreens, OnlyVictoriesCountAndANewDayRefills) {
  reply(tagGMPKG_HEROCAMP_END_ACK{{0, {2, 4}}});
  EXPECT_EQ(heroes.getLastPassedCamp(), 2u);
  reply(tagGMPKG_HEROCAMP_END_ACK{{0, {1, 1, {.m_nUsed = 1, .m_nStamina = 8}}}});
  EXPECT_EQ(heroes.getLastPassedCamp(), 2u) << "an earlier stage";
  EXPECT_EQ(heroes.getHeroCampInfoByID(1)->m_nUsed, 1);
  EXPECT_EQ(heroes.getBag().m_nStamina, 8);
  heroes.UpdateDayPassNtf();
  EXPECT_EQ(heroes.getBag().m_nStamina, 30);
  EXPECT_EQ(heroes.getHeroCampInfoByID(2)->m_nUsed + heroes.getSPBuyCount(), 0);
}

}  // namespace
