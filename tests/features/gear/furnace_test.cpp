#include "features/furnace/furnace_data.h"
#include "features/gear/gear_test.h"
#include "net/packets/commander.h"
#include "net/packets/plane.h"
#include "net/packets/plane_equip.h"

namespace {

struct Furnace : GearEquipTest {
  Furnace() {
    engine::files().addSearchPath(SOURCE_DIR "/samples/layout/");
    engine::purgeLayouts();
    texts({1000205, 4000263, 4000558});
    rows(g_oTblMember, "MemberID Level MemberStar RebirthCostDiamond",
         {"7 1 0 0", "8 1 2 30", "9 1 2 30", "10 1 2 30"});
    rows(g_oTblCommander, "ID RebirthCos", {"1 5", "2 5", "3 5"});
    player.m_oChuZhanBag.m_oLineUp.m_nPlane = kUnit;
    player.m_oMemberBag.GetMemberByID(kUnit)->m_nLevel = 9;
    player.m_oMemberBag.AddNewMemberByGMDT_MEMBER({.m_nPlane = 8, .m_nLevel = 1, .m_nExp = 1, .m_nStar = 2});
    player.m_oMemberBag.AddNewMemberByGMDT_MEMBER(
        {.m_nPlane = 9, .m_nLevel = 1, .m_nQuality = 100, .m_nStar = 2});
    player.m_oMemberBag.AddNewMemberByGMDT_MEMBER({.m_nPlane = 10, .m_nLevel = 1, .m_nStar = 3});
    player.m_oLeader.UpdateDriverBag({{{1, 3}}, {{1, 0, 1, 0}, {2, 0, 2, 0}, {3, 0, 2, 0}}});
    player.m_oVecItems = {piece(50, kRefinable), piece(51, kFine), piece(52, kPlain),
                          piece(53, kPlain, 1, 0, 1), piece(54, 8200)};
  }
  static std::vector<Word> listed(SmelterPanelType panel, EquipType slot = 1) {
    std::vector<Word> ids;
    for (const FurnaceEntry& entry : FurnaceData::GetEntries(panel, slot)) ids.push_back(entry.id);
    return ids;
  }
  std::vector<Ui> turnTo(const Ui& wnd, const char* tab, const Ui& side) {
    click(wnd[tab]);
    step(0.5f);
    return rowsWith(side, "CheckBox_Equip_Selected");
  }
};

TEST_F(Furnace, WhatEachPanelTakes) {
  rows(g_oTblGuaZai, "ID Position Quality SplitGetItem", {"1 2 300 700;1", "2 2 305 -", "3 2 500 0;0"});
  for (Word mount = 1; mount <= 3; ++mount) {
    player.m_oVecItems.push_back({Word(60 + mount), mount, tagGMDT_ITEM::kMount, 1, {}, {.m_nLevel = 1}});
  }
  EXPECT_THAT(listed(kEquipSplit), ElementsAre(52, 53, 51));
  EXPECT_THAT(listed(kEquipRebirth), ElementsAre(53, 51, 50));
  EXPECT_THAT(listed(kEquipSplit, 2), ElementsAre(54));
  EXPECT_THAT(listed(kMysterySplit), IsEmpty());
  EXPECT_THAT(listed(kMountSplit, 2), ElementsAre(61));
  EXPECT_THAT(listed(kMountRebirth, 2), ElementsAre(62, 63));
  EXPECT_THAT(listed(kPlaneRebirth), ElementsAre(8, 10));
  EXPECT_THAT(listed(kCommanderRebirth), ElementsAre(2));
}

TEST_F(Furnace, WhatComesBackIsMerged) {
  const FurnaceData::Items returned{{1, 500}, {33, 7}, {1, -20}, {700, -1}, {700, 3}, {700, 2}, {5, 0}};
  const FurnaceYield yield = FurnaceData::SumUp(kMysterySplit, returned);
  EXPECT_EQ(yield.money, 487);
  ASSERT_EQ(yield.items.size(), 1u);
  EXPECT_EQ(yield.items[0].m_nCount, 5);
  EXPECT_EQ(FurnaceData::SumUp(kPlaneRebirth, returned).money, 480);
  EXPECT_THAT(FurnaceData::FormatInfo(returned), ElementsAre(testing::EndsWith("]Dust*4")));
}

TEST_F(Furnace, PiecesArePreviewedPaidForAndReborn) {
  using Request = tagGMPKG_MEMBER_EQUIP_REBIRTH_REQ;
  const Ui wnd = open(kDialogBattlePlaneSmelter), side = wnd["Panel_Equip_Intensify_Main"];
  const std::vector<Ui> list = turnTo(wnd, "CheckBox_Equip_Rebirth", side);
  ASSERT_GE(list.size(), 2u);
  click(side["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "1000205");
  click(list[1]);
  click(list[0]["CheckBox_Equip_Selected"]);
  sent();
  EXPECT_THAT(requests.last<Request>().m_oVecBagSlot, ElementsAre(51, 53));
  EXPECT_EQ(requests.last<Request>().m_nMode, 1);
  reply<Request>(tagGMPKG_MEMBER_EQUIP_REBIRTH_ACK{.m_nDiamond = 60, .m_oVecGetItems = {{1, 400}}});
  reply<Request>(tagGMPKG_MEMBER_EQUIP_REBIRTH_ACK{.m_nDiamond = 60, .m_oVecGetItems = {{1, 900}}});
  EXPECT_EQ(text(side["AtlasLabel_Money_Number"]), "900");
  EXPECT_EQ(text(side["AtlasLabel_Money_Number2"]), "60");
  click(side["Button_Tips_Confirm"]);
  sent();
  EXPECT_EQ(requests.last<Request>().m_nMode, 0);
  reply<Request>(tagGMPKG_MEMBER_EQUIP_REBIRTH_ACK{.m_nDiamond = 39, .m_oItemChange = {{piece(53, kPlain)}}});
  sent();
  EXPECT_THAT(requests.last<Request>().m_oVecBagSlot, IsEmpty());
  EXPECT_EQ(text(side["AtlasLabel_Money_Number2"]), "0");
  EXPECT_EQ(text(side["CheckBox_Main_Weapon"]["Label_Top_Text"]), "2");
  click(rowsWith(side, "CheckBox_Equip_Selected").at(0));
  sent();
  click(side["Button_Tips_Confirm"]);  // 40 diamonds
  EXPECT_THAT(sent(), testing::Not(testing::Contains(Request::kId)));
}

TEST_F(Furnace, OnePlaneAtATimeAndOnlyAfterAQuestion) {
  const Ui wnd = open(kDialogBattlePlaneSmelter), side = wnd["Panel_Equip_Fighter_Rebirth"];
  const std::vector<Ui> list = turnTo(wnd, "CheckBox_Fighter_Rebirth", side);
  ASSERT_EQ(list.size(), 2u);
  click(list[1]);
  sent();
  reply<tagGMPKG_MEMBER_REBIRTH_REQ>(tagGMPKG_MEMBER_REBIRTH_ACK{1});
  click(side["Button_Tips_Confirm"]);
  EXPECT_EQ(toast(), "1000205") << "a refused preview picks nothing";
  click(list[0]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_MEMBER_REBIRTH_REQ));
  reply<tagGMPKG_MEMBER_REBIRTH_REQ>(tagGMPKG_MEMBER_REBIRTH_ACK{.m_oPlane = {.m_nPlane = 8}});
  EXPECT_EQ(text(side["AtlasLabel_Money_Number2"]), "30");
  click(list[1]["CheckBox_Equip_Selected"]);
  EXPECT_EQ(toast(), "4000263");
  EXPECT_FALSE(list[1]["CheckBox_Equip_Selected"].IsSelected());
  click(side["Button_Tips_Confirm"]);
  EXPECT_THAT(sent(), IsEmpty());
  click(hosted("Common_Window.json")["Button_Tips_Confirm"]);
  sent();
  EXPECT_EQ(requests.last<tagGMPKG_MEMBER_REBIRTH_REQ>().m_nPlane, 8);
  EXPECT_EQ(requests.last<tagGMPKG_MEMBER_REBIRTH_REQ>().m_nMode, 0);
  click(turnTo(wnd, "CheckBox_Commander_Rebirth", side).at(0));
  sent();
  reply<tagGMPKG_COMMANDER_REBIRTH_REQ>(tagGMPKG_COMMANDER_REBIRTH_ACK());
  click(side["Button_Tips_Confirm"]);
  EXPECT_THAT(sent(), ElementsAre(GMPKG_COMMANDER_REBIRTH_REQ));
}

TEST_F(Furnace, APreviewsAnswerIsNotTakenForTheSplit) {
  using Request = tagGMPKG_MEMBER_EQUIP_SPLIT_REQ;
  const Ui side = open(kDialogBattlePlaneSmelter)["Panel_Equip_Intensify_Main"];
  const auto ticked = [&] {
    return rowsWith(side, "CheckBox_Equip_Selected").at(0)["CheckBox_Equip_Selected"];
  };
  click(ticked());
  click(side["Button_Tips_Confirm"]);
  sent();
  reply<Request>(tagGMPKG_MEMBER_EQUIP_SPLIT_ACK());
  reply<Request>(tagGMPKG_MEMBER_EQUIP_SPLIT_ACK{1});
  EXPECT_TRUE(ticked().IsSelected());
  click(side["Button_Tips_Confirm"]);
  sent();
  reply<Request>(tagGMPKG_MEMBER_EQUIP_SPLIT_ACK());
  EXPECT_FALSE(ticked().IsSelected());
}

}  // namespace
