#include "net/packets/role_equip.h"
#include "features/gear/gear_test.h"
#include "features/role_equip/gem_crucible.h"
#include "features/role_equip/role_equip_data.h"
#include "ui/item_object.h"

namespace {

struct RoleEquip : GearTest {
  static constexpr Word kGreen = 11, kBlue = 12, kPurple = 13, kBoots = 14, kScrap = 20, kStone = 41;

  RoleEquip() {
    engine::files().addSearchPath(SOURCE_DIR "/samples/layout/");
    engine::purgeLayouts();
    texts({1000212, 1000527, 1000538, 1000572, 2000064, 2000068, 2000069});
    rows(g_oTblItem, "ItemID Color Result",
         {"11 2 0", "12 3 0", "13 4 0", "14 3 0", "20 1 0", "41 1 1", "42 1 2", "43 1 3"});
    rows(g_oTblRoleEquip, "EquipID Name Pos Quality Prop SplitGetItemID SplitGetItemCount QhCoe",
         {"11 Cap 2 2 1;150 20 1 1", "12 Hat 2 3 1;200 20 4 1", "13 Helm 2 4 1;300 20 9 2",
          "14 Boots 7 3 1;100 20 4 1"});
    rows(g_oTblRoleEquipGem, "Level PropCoe ItemID ComposeProb",
         {"1 0.05 41 1;3000|2;6550", "2 0.1 42 -", "3 0.2 43 -"});
    rows(g_oTblRoleEquipQh, "Pos Level NormalCost DiamondCost", {"2 0 20;2 30", "2 1 0;0 0"});
    rows(g_oTblRoleEquipCompose, "PieceID PieceNum", {"20 5"});
    rows(g_oTblRoleEquipLingWu, "Level CostItemID CostItemCount", {"0 20 3"});
    bag.m_oVecGemLevel.assign(8, 0);
    bag.m_oVecQhLevel.assign(8, 0);
  }
  static std::vector<Word> slotsOf(const RoleEquipData::Pieces& pieces) {
    std::vector<Word> slots;
    for (const auto& piece : pieces) slots.push_back(piece.m_nPosition);
    return slots;
  }

  tagGMDT_ROLEEQUIP_BAG& bag = player.m_oLeader.m_oRoleEquipBag;
};

TEST_F(RoleEquip, ListsAndSums) {
  bag.m_oVecOffEquips = {{kGreen, 1}, {kBlue, 2}, {99, 3}, {kBoots, 4}, {kPurple, 5}};
  EXPECT_THAT(slotsOf(RoleEquipData::GetOffEquipsAfterSort()), ElementsAre(5, 4, 2, 1));
  EXPECT_THAT(slotsOf(RoleEquipData::GetOffRoleEquipBySlot(2)), ElementsAre(5, 2, 1));
  EXPECT_THAT(slotsOf(RoleEquipData::GetDecomposeEquipsWithCheck(true, true)), ElementsAre(1, 2, 4));
  EXPECT_THAT(slotsOf(RoleEquipData::GetDecomposeEquipsWithCheck(true, false)), ElementsAre(1));
  EXPECT_EQ(RoleEquipData::GetEquipProps({{5, 1.6}, {5, 1.6}})[5], 2);
}

TEST_F(RoleEquip, RedPoints) {
  const auto marked = RoleEquipData::CheckRoleEquipRedPoint;
  bag.m_oVecOnEquips = {{kBlue, 2}};
  bag.m_oVecOffEquips = {{kBlue, 1}};
  hold(kScrap, 4, 14);
  hold(kStone, 2, 15);
  EXPECT_FALSE(marked());
  hold(kScrap, 5, 14);
  EXPECT_TRUE(marked());
  hold(kScrap, 0);
  hold(kStone, 3, 15);
  EXPECT_TRUE(marked());
  hold(kStone, 0);
  bag.m_oVecOffEquips = {{kPurple, 1}};
  EXPECT_TRUE(marked());
  player.m_nLevel = 0;
  EXPECT_FALSE(marked());
}

TEST_F(RoleEquip, CommandersGrowUpToTheEndOfTheFirstType) {
  rows(g_oTblCommander, "ID ActiveNeed StarupType", {"1 20;1 2"});
  rows(g_oTblCommanderStar, "Type Star Cost", {"1 0 20;1", "1 1 20;1", "2 0 20;1", "2 1 20;1", "2 2 20;1"});
  hold(kScrap, 1);
  EXPECT_TRUE(RoleEquipData::DriverActivableRP());
  EXPECT_FALSE(RoleEquipData::DriverUpRPById(1));
  player.m_oLeader.UpdateDriver({.m_nCommander = 1});
  EXPECT_FALSE(RoleEquipData::DriverActivableRP());
  EXPECT_TRUE(RoleEquipData::DriverUpRP());
  player.m_oLeader.UpdateDriver({.m_nCommander = 1, .m_nStar = 1});
  EXPECT_FALSE(RoleEquipData::DriverUpRP());
}

TEST_F(RoleEquip, TheCrucibleTakesThreeOfAKind) {
  hold(kStone, 5, 15);
  GemCrucible crucible;
  EXPECT_EQ(crucible.Check(43), GemCrucible::kLastLevel);
  crucible.Put(kStone);
  crucible.Put(kStone);
  EXPECT_EQ(std::tuple(crucible.Result(), crucible.Percent(), crucible.Left(kStone)), std::tuple(42, 65, 3));
  EXPECT_EQ(crucible.Check(42), GemCrucible::kOtherKind);
  crucible.Put(kStone);
  EXPECT_EQ(crucible.Check(kStone), GemCrucible::kFull);
  crucible.TakeOut(1);
  EXPECT_EQ(crucible.Put(kStone), 1);
  for (const int slot : {0, 1, 2}) crucible.TakeOut(slot);
  EXPECT_EQ(crucible.Check(42), GemCrucible::kAccepted);
}

TEST_F(RoleEquip, APieceIsPutOnAndStrengthened) {
  bag.m_oVecOffEquips = {{kGreen, 1}, {kPurple, 5}};
  const Ui holder = open(kDialogRoleEquip)["Panel_Equip_Part2"]["Panel_Icon_Shape_Equip"];
  click(holder);
  click(rowsWith(hosted("Normal_Commander_Equip_List.json"), "Button_Change").at(0)["Button_Change"]);
  sent();
  EXPECT_EQ(requests.last<tagGMPKG_ROLEEQUIP_PUTON_REQ>().m_nSlot, 5);
  reply<tagGMPKG_ROLEEQUIP_PUTON_REQ>(tagGMPKG_ROLEEQUIP_PUTON_ACK{0, {{kPurple, 2}, {0, 5}}});
  EXPECT_FALSE(CommonWnd::Get()->isEnabled());
  click(holder);
  const Ui tip = hosted("Normal_Commander_Equip_Tips.json");
  click(tip["Button_Tips_Advance2"]);
  EXPECT_EQ(toast(), "1000212");
  hold(kScrap, 2);
  click(tip["Button_Tips_Advance1"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_ROLEEQUIP_QIANGHUA_REQ));
  reply<tagGMPKG_ROLEEQUIP_QIANGHUA_REQ>(tagGMPKG_ROLEEQUIP_QIANGHUA_ACK{0, {2, 1}});
  EXPECT_EQ(text(tip["Label_Equip_AdvanLevel_Num"]), "1");
  click(tip["Button_Tips_Advance1"]);
  EXPECT_EQ(toast(), "1000572");
}

TEST_F(RoleEquip, TheBagTurnsPagesAndResolvesByColour) {
  for (Word slot = 1; slot <= 11; ++slot) bag.m_oVecOffEquips.push_back({slot < 3 ? kBlue : kPurple, slot});
  const Ui wnd = open(kDialogRoleEquip);
  click(wnd["Button_Bag"]);
  click(wnd["Button_Page_Down"]);
  EXPECT_EQ(text(wnd["Label_Material_Num"]), "2/2");
  click(wnd["Button_Resolve"]);
  const Ui ask = hosted("Normal_Commander_Resolve_All.json");
  click(ask["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "2000064");
  click(wnd["Button_Resolve"]);
  click(ask["Panel_Resolve_Blue"]["CheckBox_Selection"]);
  EXPECT_EQ(text(ask["AtlasLabel_Diamond_Number"]), "8");
  click(ask["Button_Tips_Confirm"]);
  sent();
  EXPECT_THAT(requests.last<tagGMPKG_ROLEEQUIP_SPLIT_REQ>().m_oVecSlots, ElementsAre(1, 2));
  reply<tagGMPKG_ROLEEQUIP_SPLIT_REQ>(tagGMPKG_ROLEEQUIP_SPLIT_ACK{0, {.m_oVecOffEquips = {{0, 1}, {0, 2}}}});
  EXPECT_EQ(text(wnd["Label_Material_Num"]), "1/1");
  click(wnd["Button_Bag"]);
  EXPECT_EQ(topType(), kDialogRoleEquipMaterial);
}

TEST_F(RoleEquip, AGemIsRaisedWithAStone) {
  bag.m_oVecOnEquips = {{kGreen, 2}};
  const Ui page = open(kDialogRoleEquip, RoleEquipData::kGemPage);
  click(page["Panel_Shenshi_Part2"]["Panel_Icon_Shape_Plane"]);
  EXPECT_EQ(text(page["Panel_Next_Attribute1"]["Label_Plane_Attribute_Value"]), "157");
  click(page["Button_Update"]);
  EXPECT_EQ(toast(), "1000538");
  hold(kStone, 1, 15);
  click(page["Button_Update"]);
  reply<tagGMPKG_ROLEEQUIP_GEM_UPGRADE_REQ>(tagGMPKG_ROLEEQUIP_GEM_UPGRADE_ACK{0, {2, 3}});
  EXPECT_EQ(text(page["Label_Next_Shenyou_Effect"]), "Max");
  click(page["Button_Fanhui"]);
  EXPECT_EQ(topType(), 0);
}

TEST_F(RoleEquip, StonesAreComposedAndThePageIsFreeAgain) {
  hold(kStone, 2, 15);
  const Ui page = open(kDialogRoleEquip, RoleEquipData::kGemComposePage);
  const auto stone = [&] { return Ui(page["ScrollView_Material_Select"].Get()->childByTag(kStone)); };
  click(page["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "2000069");
  for (const Byte made : {0, 1}) {
    for (int i = 0; i < 2; ++i) {
      click(stone()["Image_Icon_Png"]);
      step(0.3f);
    }
    EXPECT_FALSE(stone());
    click(page["Button_Tips_Confirm"]);
    sent();
    EXPECT_EQ(requests.last<tagGMPKG_ROLEEQUIP_GEM_COMPOSE_REQ>().m_nCount, 2);
    reply<tagGMPKG_ROLEEQUIP_GEM_COMPOSE_REQ>(tagGMPKG_ROLEEQUIP_GEM_COMPOSE_ACK{0, {made}});
    step(3);
    EXPECT_TRUE(stone());
  }
}

}  // namespace
