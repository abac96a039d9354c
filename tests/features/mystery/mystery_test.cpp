#include "net/packets/mystery.h"
#include "features/gear/gear_test.h"
#include "features/mystery/mystery_rules.h"
#include "net/packets/leader.h"
#include "tables/battle_tables.h"

namespace {

struct MysteryPage : GearEquipTest {
  MysteryPage() : GearEquipTest(true) {
    engine::files().addSearchPath(SOURCE_DIR "/samples/layout/");
    engine::purgeLayouts();
    rows(g_oTblMystery, "ID Name ActType TypeValue SkillID PotentialID",
         {"7 Owl 1 700 5 1", "8 Fox 1 701 0 1", "10 Elk 3|2 20|5 0 1"});
    rows(g_oTblMysteryPotential, "ID Name LevelLimit", {"1 Keen 2"});
    rows(g_oTblMysteryLevel, "ID Level UPCost UPGoldCost Prop", {"7 1 700;2 50 1;10", "7 2 - 0 1;20"});
    rows(g_oTblMysteryEquipHeCheng, "EquipID Tab Item SpecialItem",
         {"8100 1 700;2 216;1", "8200 2 701;1 216;1"});
  }
};

TEST_F(MysteryPage, EquipmentIsPaidByItsPosition) {
  rows(g_oTblMysteryEquipLevel, "Level Cost", {"1 10|25", "9 0"});
  const struct {
    int position, level;
    std::optional<int> price;
  } cases[] = {{1, 1, 10}, {2, 1, 25}, {0, 1, {}}, {3, 1, {}}, {1, 2, {}}};
  for (const auto& [position, level, price] : cases)
    EXPECT_EQ(EquipKind::Mystery().LevelPrice(level, EquipType(position)), price) << position;
  EXPECT_EQ(EquipKind::Mystery().LastLevel(), 9);
}

TEST_F(MysteryPage, AnyConditionActivates) {
  const auto& elk = *g_oTblMystery.Get(10);
  EXPECT_FALSE(CanActivateMystery(elk));  // no mix level is known yet
  player.m_nVipLevel = 5;
  EXPECT_TRUE(CanActivateMystery(elk));
  EXPECT_TRUE(BattlePlaneData::GetInstance()->HasCanActivateMystery());
  player.m_nVipLevel = 4;
  EXPECT_FALSE(BattlePlaneData::GetInstance()->HasCanActivateMystery());
  player.m_oChuZhanBag.m_nMixLevel = 20;
  EXPECT_TRUE(CanActivateMystery(elk));
}

TEST_F(MysteryPage, TheSkillsTextTellsSecondsAndStrength) {
  rows(g_oTblBattleSkill, "SkillID SkillLv FormulaPara1Pecent FormulaPara2Value Description",
       {"5 1;9 1;2;0.5 1;0;1500 %.1f/%.0f"});
  player.m_oMysteryBag.GetMystery(kUnit)->m_nLevel = 3;
  EXPECT_EQ(MysteryDescription(kUnit), "1.5/56");
  EXPECT_EQ(MysteryDescription(8), "");
}

TEST_F(MysteryPage, ASmallerGroupOfPotentialsLeavesNothingOfALargerOne) {
  rows(g_oTblMystery, "ID Name PotentialID", {"7 Owl 1", "8 Fox 2"});
  rows(g_oTblMysteryPotential, "ID Name LevelLimit", {"1 Keen 2", "- Quick 3", "2 Calm 2"});
  const Ui wnd = open(kDialogMystery);
  click(wnd["Button_Potential"]);
  const Ui pop = hosted("Normal_Mystery_Potential.json");
  EXPECT_EQ(text(pop["Label_Artifact_Attribute2"]), "Quick");
  CommonWnd::Get()->setEnabled(false);
  click(wnd["Image_Right_Arrow"]);
  click(wnd["Button_Potential"]);
  EXPECT_EQ(text(pop["Label_Artifact_Attribute2"]), "");
}

TEST_F(MysteryPage, BrowsingGoesRoundAndActivates) {
  const Ui wnd = open(kDialogMystery);
  EXPECT_EQ(text(wnd["Label_Mystery_Name"]), "Owl");
  click(wnd["Image_Left_Arrow"]);
  EXPECT_EQ(text(wnd["Label_Mystery_Name"]), "Elk");
  EXPECT_EQ(text(wnd["AtlasLabel_Science"]), "20");
  EXPECT_FALSE(wnd["Button_Equip_01"].IsShown());
  click(wnd["Image_Left_Arrow"]);  // over the gap in the ids
  click(wnd["Button_Advance"]);
  EXPECT_THAT(sent(), IsEmpty());
  hold(701, 1);
  click(wnd["Button_Advance"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MYSTERY_ACTIVE_REQ));
  reply<tagGMPKG_MYSTERY_ACTIVE_REQ>(tagGMPKG_MYSTERY_ACTIVE_ACK{0, {8, 1}});
  EXPECT_TRUE(wnd["Button_Fight"].IsShown());
  click(wnd["Button_Fight"]);
  sent();
  EXPECT_EQ(requests.last<tagGMPKG_SAVE_CHUZHAN_CONF_REQ>().m_oLineUp.m_nMystery, 8);
  EXPECT_NE(player.m_oChuZhanBag.m_oLineUp.m_nMystery, 8) << "not before the server agrees";
  click(wnd["Button_Fanhui"]);
  EXPECT_EQ(topType(), 0);
}

TEST_F(MysteryPage, AfterABattleTheSameMysteryShows) {
  click(open(kDialogMystery)["Image_Left_Arrow"]);
  SceneManager::GetInstance()->GotoScene(kSceneBattle);
  step(1);
  goHome();
  step(1);
  EXPECT_EQ(text(Ui(NormalSceneData::GetInstance()->GetTopDialog())["Label_Mystery_Name"]), "Elk");
}

TEST_F(MysteryPage, ItsPlaneFliesAgainAfterThatOfAWindowAbove) {
  const Ui stage = open(kDialogMystery)["Panel_Mystery_Comic"];
  open(kDialogPlaneMount);
  EXPECT_TRUE(stage.Get()->getChildren().empty());
  NormalSceneData::GetInstance()->PopTopDialog();
  step(1);
  EXPECT_FALSE(stage.Get()->getChildren().empty());
}

TEST_F(MysteryPage, LevelsEndWithMax) {
  hold(700, 2);
  const Ui wnd = open(kDialogMystery);
  EXPECT_EQ(text(wnd["Label_Artifact_Attribute_Text5"]), "20");
  click(wnd["Button_Advance"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MYSTERY_UP_REQ));
  reply<tagGMPKG_MYSTERY_UP_REQ>(tagGMPKG_MYSTERY_UP_ACK{0, {kUnit, 2}});
  EXPECT_EQ(text(wnd["Label_Artifact_Attribute_Text5"]), "MAX");
  EXPECT_FALSE(wnd["Button_Advance"].IsShown());
}

TEST_F(MysteryPage, ASlotOpensWhatItOffers) {
  worn() = {piece(1, kFine)};
  player.m_oVecItems = {piece(50, 8200)};
  EXPECT_TRUE(MysteryEquipData::GetInstance()->HasRedPointAboutEquip());
  for (const auto& [button, dialog] : {std::pair{"Button_Equip_01", kDialogMysteryEquipDetail},
                                       {"Button_Equip_02", kDialogMysteryEquipSelect},
                                       {"Button_Equip_03", kDialogMystery}}) {
    click(open(kDialogMystery)[button]);
    EXPECT_EQ(topType(), dialog);
  }
}

TEST_F(MysteryPage, APieceThatIsPutOnShowsWhenItsAnswerComes) {
  const Ui slot = open(kDialogMystery)["Button_Equip_02"];
  EXPECT_FALSE(slot["ItemObject"]);
  model.HandleEquipPutOn(kUnit, piece(2, 8200), {});
  step(0.1f);
  EXPECT_TRUE(slot["ItemObject"]);
}

TEST_F(MysteryPage, ARecipeNeedsBothMaterials) {
  hold(700, 2);
  const Ui wnd = open(kDialogMysteryEquipCompose);
  const std::vector<Ui> list = rowsWith(wnd, "Button_Compose");
  ASSERT_EQ(list.size(), 1u);
  click(list[0]["Button_Compose"]);
  EXPECT_THAT(sent(), IsEmpty());
  EXPECT_FALSE(MysteryEquipData::EquipComposeHasRP());
  hold(216, 1);
  EXPECT_TRUE(MysteryEquipData::EquipComposeHasRP(1));
  EXPECT_FALSE(MysteryEquipData::EquipComposeHasRP(2));
  click(list[0]["Button_Compose"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MYSTERY_EQUIP_HECHENG_REQ));
}

}  // namespace
