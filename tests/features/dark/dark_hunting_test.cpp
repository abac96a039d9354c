#include "features/dark/dark_hunting_data.h"
#include "net/packets/dark.h"
#include "net/packets/treasure.h"
#include "support/mode_test.h"

namespace {
struct DarkHunting : ModeTest {
  DarkHunting() {
    texts({"2003995", "2003979", "2003994 %s", "4000018", "4000179 %d", "4000205 %d"});
    rows(g_oTblParam, "ParamID Value", {"261 5", "263 2"});
    rows(g_oTblDarkBoss, "ID CampaignID Difficulty CombatCoe", {"7 900 1 1.5"});
    rows(g_oTblDarkRefresh, "Times Diamond", {"1 0", "2 0", "3 10"});
    rows(g_oTblDarkLevel, "Level Prop", {"1 5;10|5;1"});
    rows(g_oTblDarkTech, "Level ID Name Prop ActiveItem LevelLimit",
         {"1 1 a 5;7|6;99 11|11 1", "0 2 b 6;3 12 1", "0 3 c 6;4 - 99"});
    bag = {.m_nTechLevel = 1, .m_nBoss = 7};
  }
  void open() {
    OpenDialog(kDialogDarkHunting);
    serve(tagGMPKG_DARK_BAG_ACK{bag});
    requests.take();
  }
  tagGMDT_DARK_BAG& bag = DarkHuntingData::GetBag();
  DarkHuntingData& hunting = *DarkHuntingData::GetInstance();
};

TEST_F(DarkHunting, ATechniqueAddsItsFirstPropertyToTheFirstOfTheLevel) {
  bag.m_oVecDarkTech = {1, 2};
  std::vector<tagGMDT_PROP> props{{9, 9}};
  hunting.GetDarkProps(props);
  EXPECT_THAT(props,
              ElementsAre(testing::FieldsAre(5, 17), testing::FieldsAre(5, 1), testing::FieldsAre(6, 3)));
}

TEST_F(DarkHunting, TheRedPointWantsAHuntOrATechniqueThatCanBePaid) {
  EXPECT_TRUE(hunting.CheckDarkHuntingRP());
  bag.m_nFought = 5;
  bag.m_oVecDarkTech = {3};
  EXPECT_FALSE(hunting.CheckDarkHuntingRP());
  hunting.UpdateDarkBagItems({{11, 1}, {12, 0}});
  EXPECT_TRUE(hunting.CheckDarkHuntingRP());
  hunting.UpdateDarkBagItems({{11, 0}});
  EXPECT_THAT(bag.m_oVecDarkItems, IsEmpty());
}

TEST_F(DarkHunting, RefreshesAreFreeThenPaidThenOver) {
  open();
  EXPECT_EQ(text(top()["Label_Cost_Num"]), "2/2");
  press(top()["Button_Refresh"]);
  serve(tagGMPKG_DARK_REFRESH_BOSS_ACK{{0, {7, 2, 55}}});
  EXPECT_EQ(player.m_nDiamond, 55);
  EXPECT_EQ(text(top()["Panel_Cost_Diamond"]["AtlasLabel_Diamond"]), "10");
  step(0.6f);  // a second tap of a double one refreshes nothing
  press(top()["Button_Refresh"]);
  serve(tagGMPKG_DARK_REFRESH_BOSS_ACK{{0, {7, 3, 45}}});
  requests.take();
  press(top()["Button_Refresh"]);
  asked({});
  step(0.6f);
  press(top()["Button_Refresh"]);
  EXPECT_TRUE(seen(top()["Label_Num_Max"]));
  EXPECT_EQ(toast(), "2003979");
  asked({});
}

TEST_F(DarkHunting, AnAttackEndsAnOpenSweepAndTriesAgain) {
  rows(g_oTblDarkCombat, "Level CombatMin CombatMax", {"1 0 20000", "2 15000 30000"});
  player.SetCombatPointFromServer(10000);
  open();
  press(top()["Button_Chuji"]);
  serve(tagGMPKG_DARK_START_BATTLE_ACK{{DarkHuntingData::kHuntIsOver}});
  serve(tagGMPKG_DARK_SAODANG_QUIT_ACK{});
  asked({GMPKG_DARK_START_BATTLE_REQ, GMPKG_DARK_SAODANG_QUIT_REQ, GMPKG_DARK_START_BATTLE_REQ});
  serve(tagGMPKG_DARK_START_BATTLE_ACK{{0, {7, 42}}});
  EXPECT_TRUE(goesToBattle() && battle().getDarkBattleFlag());
  EXPECT_EQ(battle().getCampaignID(), 900);
  EXPECT_EQ(battle().getDarkMonsterLv(), 2);
}

TEST_F(DarkHunting, ASweepThatWillNotEndIsQuitOnlyOnce) {
  open();
  press(top()["Button_Chuji"]);
  serve(tagGMPKG_DARK_START_BATTLE_ACK{{DarkHuntingData::kHuntIsOver}});
  serve(tagGMPKG_DARK_SAODANG_QUIT_ACK{});
  serve(tagGMPKG_DARK_START_BATTLE_ACK{{DarkHuntingData::kHuntIsOver}});
  asked({GMPKG_DARK_START_BATTLE_REQ, GMPKG_DARK_SAODANG_QUIT_REQ, GMPKG_DARK_START_BATTLE_REQ});
}

TEST_F(DarkHunting, ActivatedTechniquesComeLastUntilTheLevelIsDone) {
  bag.m_oVecDarkItems = {{11, 1}};
  open();
  EXPECT_FALSE(all(top(), "Button_Active").at(1).As<engine::Widget>()->isEnabled());
  EXPECT_TRUE(seen(all(top(), "Label_Levelrequire").at(2)));
  press(all(top(), "Button_Active").at(0));
  EXPECT_EQ(sent<tagGMPKG_DARK_ACTIVE_TECH_REQ>().m_nTech, 1);
  serve(tagGMPKG_DARK_ACTIVE_TECH_ACK{{0, {1, 0, 1, {{11, 0}}}}});
  EXPECT_THAT(allTexts(top(), "Label_Cost_Tag_0"), ElementsAre("b", "c", "a"));
  EXPECT_EQ(toast(), "2003994 a");
  hunting.ActivateTech(2, [](Byte) {});
  serve(tagGMPKG_DARK_ACTIVE_TECH_ACK{{0, {2, 1, 2}}});
  EXPECT_THAT(bag.m_oVecDarkTech, IsEmpty());
  EXPECT_EQ(bag.m_nTechLevel, 2);
}

TEST_F(DarkHunting, ASweepIsForVipsAndAddsARowForEachDraw) {
  rows(g_oTblDarkDraw, "Difficulty Times Diamond", {"1 1 20"});
  OpenDialog(kDialogDarkHuntingChest);
  asked({});
  player.m_nVipLevel = 2;
  OpenDialog(kDialogDarkHuntingChest);
  serve(tagGMPKG_DARK_SAODANG_ACK{{0, {.m_nDrawn = 1}}});
  ASSERT_EQ(topType(), kDialogDarkHuntingChest);
  EXPECT_EQ(text(top()["AtlasLabel_Diamond_Number"]), "20");
  press(top()["Button_Tips_Confirm"]);
  serve(tagGMPKG_DARK_SAODANG_DRAW_ACK{{0, {{.m_nDrawState = 1, .m_nDrawn = 2}}}});
  EXPECT_THAT(allTexts(top(), "Label_Item_Name_0"), ElementsAre("4000179 1", "4000179 2"));
  EXPECT_TRUE(seen(top()["Label_Cost_Tips"]));
  step(0.6f);
  press(top()["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "4000018");
  press(top()["Button_Tips_Cancel"]);
  asked({GMPKG_DARK_SAODANG_REQ, GMPKG_DARK_SAODANG_DRAW_REQ, GMPKG_DARK_SAODANG_QUIT_REQ});
}

TEST_F(DarkHunting, ThePhonesBackKeyEndsTheSweep) {
  player.m_nVipLevel = 2;
  OpenDialog(kDialogDarkHuntingChest);
  serve(tagGMPKG_DARK_SAODANG_ACK{});
  NormalSceneData::GetInstance()->PopTopDialog();
  asked({GMPKG_DARK_SAODANG_REQ, GMPKG_DARK_SAODANG_QUIT_REQ});
}

TEST_F(DarkHunting, OnlyThePlayersOwnOpeningSweeps) {
  const auto sweeps = [this] { return std::ranges::count(requests.take(), GMPKG_DARK_SAODANG_REQ); };
  player.m_nVipLevel = 2;
  OpenDialog(kDialogDarkHuntingChest);
  serve(tagGMPKG_DARK_SAODANG_ACK{});
  EXPECT_EQ(sweeps(), 1);
  requests.reconnect();
  step(0.1f);
  EXPECT_EQ(sweeps(), 0);
  ASSERT_EQ(topType(), kDialogDarkHuntingChest);
  SceneManager::GetInstance()->GotoScene(kSceneBattle);
  step(1);
  goHome();
  EXPECT_EQ(sweeps(), 0);
  EXPECT_EQ(topType(), 0);
}

TEST_F(DarkHunting, TheLotterysCancelButtonIsItsSingleDraw) {
  OpenDialog(kDialogDarkHuntingLianChou);
  press(top()["Button_Tips_Cancel"]);
  EXPECT_EQ(sent<tagGMPKG_TREASURE_MINING_REQ>().m_nKind, 6);
  EXPECT_EQ(topType(), kDialogDarkHuntingLianChou);
}
}  // namespace
