#include "features/gear/gear_test.h"
#include "net/packets/plane.h"

namespace {

struct BattlePlaneModel : GearEquipTest {
  BattlePlaneModel() { deploy({kUnit}); }
  void deploy(const tagGMDT_CHUZHAN_CONF& lineUp) {
    player.m_oChuZhanBag.m_oLineUp = lineUp;
    player.m_oMemberBag.UpdateMemberDriveType();
  }
  void own(Word id, Int combat = 0) {
    player.m_oMemberBag.AddNewMemberByGMDT_MEMBER({.m_nPlane = id, .m_nCombat = combat});
  }
  std::vector<Word> listed() {
    planes.UpdatePlaneList();
    std::vector<Word> ids;
    for (const auto& entry : planes.GetPlaneList()) ids.push_back(entry.m_nPlane);
    return ids;
  }

  BattlePlaneData& planes = *BattlePlaneData::GetInstance();
  CGMMember& plane = *player.m_oMemberBag.GetMemberByID(kUnit);
};

TEST_F(BattlePlaneModel, TheListBeginsWithTheLineUpAndEndsWithWhatIsOutOfReach) {
  rows(g_oTblMember, "MemberID GetType GetPieceID GetPieceNumber GetNeedGold Quality",
       {"1 2 0 0 65546 100", "2 1 700 3 0 200", "3 1 0 0 0 0", "4 1 0 0 0 0", "5 1 0 0 0 0", "6 0 0 0 0 0",
        "7 1 0 0 0 0"});
  own(3, 10);
  own(4, 900);
  own(5, 5);
  deploy({kUnit, 0, {0, 5}});
  hold(700, 3);
  player.m_nGold = 20;  // enough for the low 16 bits of the price
  EXPECT_THAT(listed(), ElementsAre(7, 5, 4, 3, 2, 1));
  EXPECT_TRUE(planes.HasRedPoint(2));
  own(1, 9999);
  EXPECT_EQ(listed()[2], 4);
  planes.HandleActivePlane(1);
  EXPECT_EQ(listed()[2], 1);
}

TEST_F(BattlePlaneModel, OnlyPlanesOfTheLineUpAskForAttention) {
  rows(g_oTblMember, "MemberID MemberStar", {"7 1"});
  rows(g_oTblMemberQuality, "MemberID Quality QualityUpPiece QualityUpNumber QualityUpLevel",
       {"7 0 801 2 10"});
  rows(g_oTblMemberStar, "StarID StarLevel Item1 Item2", {"0 0 802;1 802;2"});
  rows(g_oTblSpecial, "ID OpenLimit", {"1 0"});
  rows(g_oTblSpecialLevel, "ID Level Cost QualityID",
       {"1 1 803;2 1", "1 2 0;0 1", "2 1 803;1 1", "2 2 0;0 2"});
  rows(g_oTblSpecialQuality, "ID UPCost", {"1 804;2"});
  plane.m_oVecSpecial = {{2, 1, 1}, {1, 1, 1}};
  worn() = {piece(1, kFine)};  // a level-up alone is no reason
  for (Word item = 801; item <= 804; ++item) {
    deploy({kUnit});
    hold(item, 1);
    EXPECT_FALSE(planes.HasRedPoint()) << item;
    hold(item, 2);
    EXPECT_TRUE(planes.HasRedPoint()) << item;
    deploy({});
    EXPECT_FALSE(planes.HasRedPoint()) << item;
    hold(item, 0);
  }
}

TEST_F(BattlePlaneModel, TechAndWeaponRedPoints) {
  rows(g_oTblMemberTech, "ID MinQuality MaxQuality MaxTotalProp", {"1 0 99 1;10", "2 0 99 1;50"});
  plane.m_oTech.m_oVecProps = {{1, 49}};
  hold(600, 9);
  EXPECT_FALSE(planes.HasPlaneTechRedPoint(0));
  hold(600, 10);
  EXPECT_TRUE(planes.HasPlaneTechRedPoint(0));
  plane.m_oTech.m_oVecProps = {{1, 50}};
  EXPECT_FALSE(planes.HasPlaneTechRedPoint(kUnit));

  rows(g_oTblMemberWeapon, "ID MemberID CostID CostCount", {"1 7 600 10"});
  rows(g_oTblMemberWeaponLevel, "ID Level Cost QualityID", {"1 1 600;11 1", "1 2 600;1 1", "1 3 600;1 2"});
  rows(g_oTblMemberWeaponQuality, "ID UPCost", {"1 600;10", "2 -"});
  EXPECT_TRUE(planes.HasSuperWeapon(kUnit));
  for (const auto& [level, paid] : {std::pair{1, false}, {2, true}, {3, false}}) {
    plane.m_oVecWeapon = {{1, Word(level), 1}};
    EXPECT_EQ(planes.HasSuperWeapon(kUnit), paid) << level;
  }
}

TEST_F(BattlePlaneModel, AFreePlaneWantsAFreeSlot) {
  rows(g_oTblMix, "ID LevelReq", {"1 1", "3 11", "7 999", "8 1"});
  EXPECT_FALSE(planes.HasPlaneToMix());
  own(50);
  EXPECT_TRUE(planes.HasPlaneToMix());
  deploy({kUnit, 0, {1, 2, 0, 4, 5, 6}});  // the second row waits for the first
  EXPECT_FALSE(planes.HasPlaneToMix());
  deploy({kUnit, 0, {1, 2, 3, 4, 5, 6}});
  EXPECT_TRUE(planes.HasPlaneToMix());
  deploy({kUnit, 0, {1, 2, 3, 4, 5, 6, 0, 8}});
  EXPECT_FALSE(planes.HasPlaneToMix());
}

TEST_F(BattlePlaneModel, AnEmptyBottleGivesWayToTheNext) {
  planes.setExpBottleType(BattlePlaneData::kSmallBottle);
  sent();
  planes.RequestUseExp({});
  EXPECT_THAT(sent(), IsEmpty());
  hold(501, 1);
  hold(503, 1);
  bool done = false;
  planes.RequestUseExp([&] { done = true; });
  reply<tagGMPKG_MEMBER_LEVELUP_REQ>(tagGMPKG_MEMBER_LEVELUP_ACK{0, {plane, {{{10501, 501, 1, 0}}}}});
  EXPECT_TRUE(done);
  EXPECT_EQ(planes.getExpBottleType(), 503);
}

TEST_F(BattlePlaneModel, AReformIsRolledAndThenKept) {
  rows(g_oTblMemberTechCost, "ID Cost", {"1 1;100|600;1"});
  hold(600, 1);
  EXPECT_FALSE(planes.RequestTechReform(kUnit, 1));
  player.m_nGold = 100;
  EXPECT_FALSE(planes.RequestTechReform(kUnit, 2));
  EXPECT_TRUE(planes.RequestTechReform(kUnit, 1));
  planes.setSelectPlane(1);  // the answer still belongs to the plane that asked
  reply<tagGMPKG_MEMBER_TECH_REFORM_REQ>(tagGMPKG_MEMBER_TECH_REFORM_ACK{.m_oVecAddProps = {{1, 5}}});
  EXPECT_EQ(plane.m_oTech.m_oVecAddProps.size(), 1u);
  planes.RequestTechReplace(kUnit);
  reply<tagGMPKG_MEMBER_TECH_REPLACE_REQ>(tagGMPKG_MEMBER_TECH_REPLACE_ACK{.m_oVecProps = {{1, 5}}});
  EXPECT_THAT(plane.m_oTech.m_oVecAddProps, IsEmpty());
  EXPECT_EQ(plane.m_oTech.m_oVecProps.size(), 1u);
}

}  // namespace
