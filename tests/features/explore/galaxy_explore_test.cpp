#include "features/common/shortcuts.h"
#include "features/explore/galaxy_explore_data.h"
#include "net/packets/exploration.h"
#include "net/packets/item.h"
#include "net/packets/welfare.h"
#include "support/mode_test.h"
#include "tables/item_tables.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"

namespace {
struct GalaxyExplore : ModeTest {
  GalaxyExplore() {
    texts({"4000129 %d", "1000130 %s", "4000127", "4000018"});
    rows(g_oTblExplore, "AreaID RewardProgress", {"1 3"});
    rows(g_oTblVipRight, "Vip ExploreNaiLiMax", {"0 10", "3 10"});
    rows(g_oTblParam, "ParamID Value", {"275 3"});
    rows(g_oTblFuLiGiftLimit, "ID Items Cost VIPLimit", {"22 500;1 1;10|3;20|6;50 0;2|1;5"});
    rows(g_oTblExploreTreasure, "ID CostItems",
         {"1 41003;1|41002;1", "3 41005;1|41004;1", "4 41005;10|41004;10", "5 41007;1|41006;1"});
  }
  void open(int page = 0) {
    OpenDialogAt(kDialogGalaxyExplore, page);
    serve(tagGMPKG_EXPLORE_DATA_ACK{0, bag});
    serve(tagGMPKG_EXPLORE_DATA_ACK{0, bag});
    requests.take();
  }
  tagGMDT_EXPLORE_BAG bag{.m_nArea = 1, .m_nStamina = 5, .m_nRecoverTime = kNow + 3600};
  GalaxyExploreData& galaxy = *GalaxyExploreData::GetInstance();
};

TEST_F(GalaxyExplore, StepsByThemselvesAreForVipsAndStopAtTheReward) {
  open();
  press(top()["Label_explore1"]);
  EXPECT_EQ(toast(), "4000129 3");
  player.m_nVipLevel = 3;
  press(top()["Label_explore1"]);
  step(2);
  asked({GMPKG_EXPLORE_REQ});
  bag.m_nProgress = 3;
  serve(tagGMPKG_EXPLORE_ACK{0, bag, 1, {.m_nGold = 77}});
  step(2);
  EXPECT_EQ(player.m_nGold, 77);
  press(top()["Button_Tips_Apply"]);
  asked({GMPKG_EXPLORE_DATA_REQ, GMPKG_EXPLORE_REWARD_REQ});
  serve(tagGMPKG_EXPLORE_REWARD_ACK{});
  EXPECT_EQ(text(top()["Label_process_number"]), "0/3");
}

TEST_F(GalaxyExplore, ATapStopsTheStepsWhileOneIsUnderWay) {
  player.m_nVipLevel = 3;
  open();
  step(1);
  stopWaiting();
  const Ui box = top()["CheckBox_explore"];
  box.As<engine::Widget>()->click();
  step(0.1f);
  asked({GMPKG_EXPLORE_REQ});
  tap(box.Get()->worldPoint(box.Get()->getCenter()));
  EXPECT_FALSE(box.IsSelected());
  press(top()["Button_find_explore"]);
  bag.m_nProgress = 3;
  serve(tagGMPKG_EXPLORE_ACK{0, bag});
  step(2);
  asked({GMPKG_EXPLORE_DATA_REQ});  // the way was complete before the next flight's end
}

TEST_F(GalaxyExplore, StepsByThemselvesEndWithTheLine) {
  player.m_nVipLevel = 3;
  open();
  top()["CheckBox_explore"].As<engine::Widget>()->click();
  step(0.1f);
  requests.reconnect();
  step(1);
  EXPECT_THAT(requests.take(), testing::Not(testing::Contains(GMPKG_EXPLORE_REQ)));
}

TEST_F(GalaxyExplore, AStepIsSentOnceAfterItsFlight) {
  open();
  press(top()["Button_find_explore"]);
  press(top()["Button_find_explore"]);
  asked({});
  step(2);
  asked({GMPKG_EXPLORE_REQ});
}

TEST_F(GalaxyExplore, StaminaComesBackOrFromItems) {
  bag.m_nStamina = 0;
  bag.m_nRecoverTime = kNow + 2;
  player.m_oVecItems.push_back({.m_nSlot = 4, .m_nItem = 500, .m_nCount = 7});
  player.m_nVipLevel = 3;
  open();
  step(4);
  asked({GMPKG_EXPLORE_DATA_REQ});
  press(top()["Label_explore1"]);
  EXPECT_EQ(text(question()["Button_Tips_Confirm"]), "1000130 5");
  press(question()["Button_Tips_Confirm"]);
  EXPECT_THAT(sent<tagGMPKG_ITEM_USE_REQ>(), testing::FieldsAre(4, 5, 0));
  EXPECT_EQ(galaxy.GetStaminaCost(1, 3), 50);
  EXPECT_EQ(galaxy.GetStaminaPurchaseLimit(), 5);
}

TEST_F(GalaxyExplore, StaminaRisesInPriceUnderNoDoubleTap) {
  player.m_nVipLevel = 1;
  player.m_nDiamond = 99;
  OpenDialog(kDialogGalaxyExploreBuyStam);
  serve(tagGMPKG_FULI_GIFT_DATA_ACK{0, 1, {{22, 1}}});
  const Ui price = top()["AtlasLabel_Diamond_Number"], buy = top()["Button_Tips_Confirm"];
  press(top()["Button_Sold_Add"]);
  EXPECT_EQ(text(price), "10");
  press(buy);
  requests.take();
  serve(tagGMPKG_FULI_GIFT_BUY_ACK{.m_nKind = 1, .m_nDiamond = 89, .m_oVecGift = {{22, 2}}});
  EXPECT_EQ(text(price), "20");
  press(buy);
  asked({});
  step(0.6f);
  press(buy);
  requests.reconnect();  // before the answer
  step(0.1f);
  serve(tagGMPKG_FULI_GIFT_DATA_ACK{0, 1, {{22, 5}}});
  EXPECT_EQ(text(price), "0") << "no more today";
}

TEST_F(GalaxyExplore, ARefusedStepLeavesTheStateAloneButAnyBagIsTaken) {
  open();
  refuse<tagGMPKG_EXPLORE_ACK>();
  EXPECT_EQ(galaxy.m_oBag.m_nStamina, 5);
  serve(tagGMPKG_EXPLORE_DATA_ACK{1, {.m_nStamina = 7}});
  EXPECT_EQ(galaxy.m_oBag.m_nStamina, 7);
}

TEST_F(GalaxyExplore, WhatAnOpeningLacksIsBoughtAndOpened) {
  rows(g_oTblItem, "ItemID UnitPrice", {"41004 12.9", "41005 3.5"});
  bag.m_oVecChest = {{41004, 8}, {41005, 9}};
  player.m_nDiamond = 27;
  open(1);
  EXPECT_TRUE(galaxy.HasOpenChestRP());
  EXPECT_EQ(text(top()["Label_key_number"]), "9");
  press(top()["Button_onetime"]);
  EXPECT_EQ(sent<tagGMPKG_EXPLORE_OPEN_REQ>().m_nChest, 3);
  press(top()["Button_tentimes"]);
  EXPECT_EQ(text(top()["Label_key_number"]), "27");
  press(top()["Button_Buy"]);
  EXPECT_THAT(sent<tagGMPKG_ITEM_BUY_REQ>().m_oVecItem,
              ElementsAre(testing::FieldsAre(41004, 2), testing::FieldsAre(41005, 1)));
  OpenDialog(kDialogLevelUp);  // comes before the answer
  serve(tagGMPKG_ITEM_BUY_ACK{});
  EXPECT_THAT(home().GetDialogPath(), ElementsAre(kDialogGalaxyExplore, kDialogLevelUp));
  EXPECT_EQ(sent<tagGMPKG_EXPLORE_OPEN_REQ>().m_nChest, 4);
  EXPECT_EQ(player.m_nDiamond, 0);
}

TEST_F(GalaxyExplore, TheCarouselBringsItsNeighboursToTheFront) {
  open(1);
  const auto placeOf = [](const char* name) { return top()[name].Get()->getPosition(); };
  const engine::Vec2 front = placeOf("Image_treasure_bg");
  press(top()["Image_Arrow_Left"]);
  press(top()["Button_onetime"]);  // of which kind, while they turn?
  ASSERT_EQ(topType(), kDialogGalaxyExplore);
  step(1);
  EXPECT_LT((placeOf("Image_treasure_bg_right") - front).length(), 0.1f);
  EXPECT_FALSE(seen(top()["Label_explore1"]));
  press(top()["Button_Fanhui"]);
  EXPECT_EQ(topType(), 0);
}

TEST_F(GalaxyExplore, AnAreaIsNotLeftWhileAStepMayEarnItsReward) {
  rows(g_oTblExplore, "AreaID RewardProgress", {"1 3", "2 3"});
  player.m_nVipLevel = 3;
  open();
  press(top()["CheckBox_explore"]);
  step(0.1f);
  press(top()["Button_changearea"]);
  asked({GMPKG_EXPLORE_REQ});
  press(top()["Button_find_explore"]);
  asked({});
}

TEST_F(GalaxyExplore, AHuntEndsWithItsLastDraw) {
  rows(g_oTblExploreGemCost, "Times Diamond", {"1 0", "2 50"});
  bag.m_nGemEndTime = kNow + 600;
  bag.m_nGemSearched = 1;
  open();
  EXPECT_TRUE(galaxy.HasGalaxyExploreRedPoint());
  press(top()["Button_explore"]);
  EXPECT_EQ(text(top()["AtlasLabel_Diamond_Number"]), "50");
  press(top()["Button_find_treasure"]);
  serve(tagGMPKG_EXPLORE_GEM_ACK{0, 2, 33, {}, {{1, 1}}});
  EXPECT_EQ(player.m_nDiamond, 33);
  EXPECT_FALSE(gainsShown());
  step(2);
  EXPECT_TRUE(gainsShown());
  press(top()["Button_find_treasure"]);
  EXPECT_EQ(toast(), "4000018");
  press(top()["Button_Tips_Close"]);
  EXPECT_FALSE(seen(top()["Button_explore"]));
}
}  // namespace
