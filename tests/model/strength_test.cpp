// What planes, the leader, mounts and mysteries are worth.
#include "model/member_equip.h"
#include "net/packets/leader.h"
#include "support/model.h"
#include "tables/companion_tables.h"
#include "tables/item_tables.h"
#include "tables/leader_tables.h"
#include "tables/rival_tables.h"

namespace {
// The helpers turn property results into plain pairs that can be compared. The tests set up rows
// and owned objects, then ask for one source of strength at a time.
struct Strength : ModelTest {
  // A list keeps its entries apart and in order, so the expectations also fix the order in which
  // the sources are added.
  template <class Source>
  static std::vector<std::pair<int, double>> propsOf(const Source& source,
                                                     void (Source::*get)(PropList&) const) {
    PropList props;
    (source.*get)(props);
    return values(props);
  }
  // A map adds up the values of equal properties, so only totals can be compared here.
  template <class Source>
  static std::map<int, double> mapOf(const Source& source, void (Source::*get)(PropMap&) const) {
    PropMap map;
    (source.*get)(map);
    return values(map);
  }
  // Returns the plane held by the player's bag, so changes made through it are seen by everything
  // that looks the plane up there.
  CGMMember& own(const tagGMDT_MEMBER& plane) {
    player.m_oMemberBag.AddNewMemberByGMDT_MEMBER(plane);
    return *player.m_oMemberBag.GetMemberByID(plane.m_nPlane);
  }
  static tagGMDT_ITEM item(int slot, int id) { return {Word(slot), Word(id), 0, 1}; }
};

// --- Planes ---

TEST_F(Strength, APlaneIsTheSumOfItsParts) {
  // Property 3 adds up level 100 * 1.5, quality 5, dress 1 + 2 + 4, technology 20, equipment
  // technology 10 and the special 100 + 200 + 1000. The rows with 9999 must stay out: one dress
  // belongs to another plane, and special level 3 is not reached.
  rows(g_oTblMember, "MemberID PropCoe", {"2001 3;1.5|1;2"});
  rows(g_oTblMemberLevel, "Level PropAll", {"7 3;100|4;10"});
  rows(g_oTblMemberQuality, "MemberID Quality PropAll", {"2001 2 3;5"});
  rows(g_oTblDress, "ID PlaneID GetProp Type", {"51 2001 3;1 9", "52 2002 3;9999 9"});
  rows(g_oTblDressType, "Type Level CollectProp Prop", {"9 1 3;2 3;4"});
  rows(g_oTblMemberEquipTech, "Type Level Prop", {"2 3 3;10"});
  rows(g_oTblSpecialLevel, "ID Level Prop", {"8 1 3;100", "8 2 3;200", "8 3 3;9999"});
  rows(g_oTblSpecialQuality, "ID Prop", {"80 3;1000"});
  rows(g_oTblRelation, "ID Prop", {"5 3;10000"});
  player.m_oDressBag.UpdateBag({{{51, 1}, {52, 1}}});
  CGMMember& plane = own({.m_nPlane = 2001, .m_nLevel = 7, .m_nQuality = 2, .m_nEquipTechQuality = 3});
  plane.m_nDress = 51;
  plane.m_oTech.m_oVecProps = {{3, 20}};
  plane.m_oVecSpecial = {{8, 2, 80}};
  plane.m_oVecRelation = {5};
  EXPECT_THAT(mapOf(plane, &CGMMember::GetPropsMap),
              ElementsAre(Prop(3, 150 + 5 + 7 + 20 + 10 + 1300), Prop(4, 10)));
  // Only level and quality count here: (150 + 5) * 10 for property 3 and 10 * 10 for property 4.
  EXPECT_EQ(plane.GetMemberCombatPoint(), 1650u);

  player.m_oChuZhanBag.m_oLineUp.m_nPlane = 2001;  // relations help the flown plane only
  // 1492 from before plus 10000 from relation 5. Property 4 is not among the main ones.
  EXPECT_THAT(mapOf(plane, &CGMMember::GetMainProps), ElementsAre(Prop(3, 11492)));
}

// Prop comes from the reached row alone, while PropMore is added up over all rows so far: 1 + 10 +
// 100 + 1000 = 1111. Asking for the next star moves on to the next row's Prop, 5, but leaves that
// sum as it is. Past the last row, or at a star without a row, the result is empty.
TEST_F(Strength, StarsKeepWhatTheLowerOnesGave) {
  rows(g_oTblMemberStar, "StarID StarLevel Prop PropMore",
       {"1 0 1;1 3;1", "1 9 1;2 3;10", "2 0 1;3 3;100", "2 3 1;4 3;1000", "3 0 1;5 3;10000"});
  const struct {
    int stage, star;
    bool next;
    std::map<int, double> props;
  } cases[] = {{2, 3, false, {{1, 4}, {3, 1111}}},
               {2, 3, true, {{1, 5}, {3, 1111}}},
               {3, 0, true, {}},
               {2, 1, false, {}}};
  for (const auto& [stage, star, next, props] : cases) {
    CGMMember plane;
    plane.m_nStar = Word(stage);
    plane.m_nStarStep = Word(star);
    PropMap map;
    plane.GetMemberStarPropsMap(map, next);
    EXPECT_EQ(values(map), props) << stage << star << next;
  }
}

// Levels 1 and 2 give 1 + 2. Quality 201 gives its own 20 and the 10 of 200, where its hundred
// begins. Together that is 33, with 199 and 202 left out.
TEST_F(Strength, WeaponsAddEachLevelAndEachStepOfTheirQuality) {
  rows(g_oTblMemberWeaponLevel, "ID Level Prop", {"6 1 1;1", "6 2 1;2", "6 3 1;4"});
  rows(g_oTblMemberWeaponQuality, "ID Prop", {"199 1;9999", "200 1;10", "201 1;20", "202 1;9999"});
  CGMMember plane;
  plane.m_oVecWeapon = {{6, 2, 201}};
  EXPECT_THAT(mapOf(plane, &CGMMember::GetWeaponPropsMap), ElementsAre(Prop(1, 33)));

  rows(g_oTblMember, "MemberID SkillCommon", {"2001 40"});
  rows(g_oTblMemberWeapon, "ID SkillID", {"6 60", "7 70"});
  plane.m_nWeapon = 6;
  // A weapon named in the call comes first, then the one the plane carries, then the plane's
  // common skill. An unknown plane gives 0 even with a valid weapon.
  EXPECT_EQ(CGMMember::GetWeaponSkillID(2001, 0, nullptr), 40);
  EXPECT_EQ(CGMMember::GetWeaponSkillID(2001, 0, &plane), 60);
  EXPECT_EQ(CGMMember::GetWeaponSkillID(2001, 7, &plane), 70);
  EXPECT_EQ(CGMMember::GetWeaponSkillID(2002, 7, &plane), 0);
}

// The level coefficient applies to Prop alone: 100 * 1.5 = 150, while the quality's 7 stays as it
// is. Three refinements of 40 give 120, raised by 2500 ten-thousandths to 150.
TEST_F(Strength, PlaneEquipmentIsRefined) {
  rows(g_oTblMemberEquip, "ID EquipPos Prop QualityProp StarID", {"70 2 1;100 3;7 4"});
  rows(g_oTblMemberEquipLevel, "Level PropCoe", {"1 1", "5 1.5"});
  rows(g_oTblMemberEquipStar, "ID StarLevel Prop", {"4 2 3;1"});
  rows(g_oTblMemberEquipRefine, "EquipPos Level AddProp RefineMax SingleProp",
       {"2 1 2500 10 4;40", "2 2 2500 10 4;100000", "2 3 0 99 4;1"});
  CGMMember& plane = own({.m_nPlane = 2001});
  plane.m_oVecEquips = {item(3, 70)};
  tagGMDT_MEMBER_EQUIP& state = plane.m_oVecEquips[0].m_oEquip;
  state.m_nLevel = 5;
  state.m_nStar = 2;
  state.m_nRefineLevel = 1;
  state.m_nRefined = 3;
  EXPECT_THAT(propsOf(CGMMemberEquip(2001, 3), &CGMMemberEquip::GetPropsVec),
              ElementsAre(Prop(1, 150), Prop(3, 7), Prop(3, 1), Prop(4, 150)));
  EXPECT_THAT(propsOf(plane, &CGMMember::GetEquipProps).size(), 4u);
  // A slot without a piece gives nothing, and neither does a piece known only by its table number.
  EXPECT_THAT(propsOf(CGMMemberEquip(2001, 1), &CGMMemberEquip::GetPropsVec), IsEmpty());
  EXPECT_THAT(propsOf(CGMMemberEquip(70), &CGMMemberEquip::GetPropsVec), IsEmpty());

  PropList refined;
  state.m_nRefined = 2;
  // A lower refine level counts as complete: 10 * 40 * 1.25 = 500. Two steps of the present one
  // add 2 * 100000 * 1.25 = 250000.
  CGMMemberEquip(2001, 3).GetRefinePropValues(*g_oTblMemberEquipRefine.Get(2, 2), refined);
  state.m_nRefined = 65535;  // more than 32 bits on the way
  CGMMemberEquip(2001, 3).GetRefinePropValues(*g_oTblMemberEquipRefine.Get(2, 2), refined);
  EXPECT_THAT(values(refined), ElementsAre(Prop(4, 250500), Prop(4, 8191875500)));

  CGMMemberEquip piece(70);
  piece.SetLevel(5);
  EXPECT_EQ(piece.m_nLevel, 5);
  // A level without a row falls back to 1; it does not stay at 5.
  piece.SetLevel(6);
  EXPECT_EQ(piece.m_nLevel, 1);
}

// All six pieces must be there and have at least colour 4. Planes and mysteries keep the same rule
// with separate tables, so both are checked with the same pieces.
TEST_F(Strength, TheBonusOfASetNeedsSixGoodPieces) {
  rows(g_oTblItem, "ItemID Color", {"70 4", "71 3"});
  rows(g_oTblMemberEquipTech, "Type Level Prop", {"3 1 1;5"});
  rows(g_oTblMysteryEquipTech, "Type Level Prop", {"3 1 1;6"});
  const std::vector<tagGMDT_ITEM> good(6, item(1, 70));
  // 7 stands for six pieces of which the last has only colour 3.
  for (const int pieces : {6, 5, 7}) {
    CGMMember plane;
    CGMMystery mystery;
    plane.m_nEquipTechStar = mystery.m_nEquipTechStar = 1;
    plane.m_oVecEquips = good;
    plane.m_oVecEquips.resize(size_t(std::min(pieces, 6)));
    if (pieces == 7) plane.m_oVecEquips[5].m_nItem = 71;
    mystery.m_oVecEquips = plane.m_oVecEquips;
    EXPECT_EQ(mapOf(plane, &CGMMember::GetTechStarPropsMap).size(), pieces == 6) << pieces;
    EXPECT_EQ(mapOf(mystery, &CGMMystery::GetTechStarPropsMap).size(), pieces == 6) << pieces;
  }
}

// --- The line-up ---

TEST_F(Strength, TheLineUpKnowsEveryPlanesPlace) {
  // The main plane has place 0 and a supporting plane its index plus one, so index 2 gives 3 and
  // index 8 gives 9. Asked through the line-up, the plane at place 9 counts as not found and gives
  // -1.
  for (const int plane : {1, 2, 3, 4}) own({.m_nPlane = Word(plane)});
  player.m_oChuZhanBag.UpdateChuZhanBag({{1, 0, {0, 0, 2, 0, 0, 0, 0, 0, 3}}, 3});
  const int drives[] = {0, 3, 9, -1}, near[] = {0, 3, -1, -1};
  for (int i = 0; i < 4; ++i) {
    EXPECT_EQ(player.m_oMemberBag.GetMemberByID(Word(i + 1))->getDriveType(), drives[i]);
    EXPECT_EQ(player.m_oChuZhanBag.GetDriveByPlaneID(Word(i + 1)), near[i]);
  }
}

// The line-up changes at once, before the server has answered, so the former one must be kept
// until then. A refusal brings back the main plane and the support, and the callback stays silent.
TEST_F(Strength, ARefusedLineUpIsPutBack) {
  CGMChuZhanBag& lineUp = player.m_oChuZhanBag;
  const auto isBefore = [&] { return lineUp.m_oLineUp.m_nPlane == 1 && lineUp.m_oLineUp.m_nSupport[2] == 2; };
  lineUp.m_oLineUp = {1, 77, {0, 0, 2}};
  int done = 0;
  // Choosing the plane that already flies sends nothing and does not call back.
  lineUp.SetChuzhanPlane(1, [&] { ++done; });
  EXPECT_THAT(requests.take(), IsEmpty());

  // The refusal comes first because it restores the line-up that the second round starts from.
  for (const int result : {5, 0}) {
    lineUp.SetChuzhanPlane(2, [&] { ++done; });
    EXPECT_THAT(requests.take(), ElementsAre(GMPKG_SAVE_CHUZHAN_CONF_REQ));
    const auto sent = requests.last<tagGMPKG_SAVE_CHUZHAN_CONF_REQ>().m_oLineUp;
    EXPECT_EQ(sent.m_nPlane, 2);
    EXPECT_EQ(sent.m_nMystery, 77);
    // Plane 2 becomes the main plane and has to leave its supporting place, or it would stand in
    // the line-up twice. The mystery stays.
    EXPECT_EQ(sent.m_nSupport[2], 0);
    EXPECT_EQ(lineUp.m_oLineUp.m_nPlane, 2);
    requests.answer<tagGMPKG_SAVE_CHUZHAN_CONF_REQ>(tagGMPKG_SAVE_CHUZHAN_CONF_ACK{.m_nResult = result});
    EXPECT_EQ(isBefore(), result != 0);
    EXPECT_EQ(done, result == 0);
  }
  lineUp.m_oLineUp = {1, 77, {0, 0, 2}};
  // With no connection no answer can come, so the change has to be undone within the call.
  NetCtrl::GetInstance()->Disconnect();
  lineUp.SetChuzhanPlane(2, {});
  EXPECT_TRUE(isBefore());
}

// Only owned supporting planes count; 9 is not owned and the main plane's 90000 stays out. The
// 1000 of plane 2 becomes 1000 * 5000 / 10000 / 100 = 5, which gives 5 * 0.5 = 2.5 and 5 * 2 = 10.
TEST_F(Strength, SupportingPlanesGiveABonus) {
  rows(g_oTblMixLevel, "Level", {"3"});
  rows(g_oTblMixMaster, "Level CombatConvert", {"3 5000", "4 9999"});
  rows(g_oTblMixProp, "MixID PropID PropPerCombat", {"1 3 0.5", "2 1 2"});
  own({.m_nPlane = 1, .m_nCombat = 90000});
  own({.m_nPlane = 2, .m_nCombat = 1000});
  CGMChuZhanBag& lineUp = player.m_oChuZhanBag;
  lineUp.m_oLineUp = {1, 0, {0, 9, 0, 0, 0, 0, 0, 2}};
  lineUp.m_nMixLevel = 3;
  PropList props;
  lineUp.GetMixProps(props, -1);
  // Level 4 has no row in g_oTblMixLevel and adds nothing, although g_oTblMixMaster knows it. The
  // -1 above stands for the present level.
  lineUp.GetMixProps(props, 4);
  EXPECT_THAT(values(props), ElementsAre(Prop(3, 2.5), Prop(1, 10)));
  // The bonus is worth 2.5 * 10 + 10 * 2 = 45 points on top of the main plane's own.
  EXPECT_EQ(lineUp.GetCombatPoint(), 90000u + 45);
}

TEST_F(Strength, AHigherMixLevelIsShown) {
  auto* const home = NormalSceneData::GetInstance();
  player.m_oChuZhanBag.UpdateLevel(1);  // the first that is known
  EXPECT_EQ(home->getPlaneUpWndToLevel(), 0);
  // From the second known level on there is something to compare, so the window gets both the old
  // level and the new one.
  player.m_oChuZhanBag.UpdateLevel(2);
  EXPECT_EQ(home->getPlaneUpWndFromLevel(), 1);
  EXPECT_EQ(home->getPlaneUpWndToLevel(), 2);
}

// --- The leader ---

TEST_F(Strength, RoleEquipmentStandsOnItsPositions) {
  // Effect is in ten-thousandths: 200 * 1.05 = 210. The gem adds another 0.25 of the basic 200,
  // not of the 210, which makes 260.
  rows(g_oTblRoleEquip, "EquipID Prop QhCoe", {"31 3;200 1.5"});
  rows(g_oTblRoleEquipLingWu, "Level Effect", {"2 500"});
  rows(g_oTblRoleEquipGem, "Level PropCoe", {"4 0.25"});
  rows(g_oTblRoleEquipQh, "Pos Level Prop", {"3 6 4;7"});
  CGMLeader& leader = player.m_oLeader;
  leader.m_oRoleEquipBag.m_nComprehensionLevel = 2;
  leader.UpdateOnRoleEquip({30, 3});
  // 31 takes the position from 30. 99 is kept at its position as well but is worth nothing without
  // a row.
  leader.UpdateOnRoleEquip({31, 3});
  leader.UpdateOnRoleEquip({99, 8});  // unknown to the tables
  EXPECT_THAT(propsOf(leader, &CGMLeader::GetRoleEquipProps), ElementsAre(Prop(3, 210)));
  EXPECT_EQ(leader.GetRoleEquipCombatPoint(), 2100);
  leader.UpdateRoleEquipGemLevel(3, 4);
  // Positions count from 1, so 0 and 200 are ignored and the gem list grows no further than
  // position 3.
  leader.UpdateRoleEquipGemLevel(0, 4);
  leader.UpdateRoleEquipGemLevel(200, 4);
  leader.UpdateRoleEquipQhLevel(3, 6);
  EXPECT_THAT(propsOf(leader, &CGMLeader::GetRoleEquipProps), ElementsAre(Prop(3, 260), Prop(4, 10)));
  // 7 * 1.5 = 10.5 is listed as 10 but valued in full, which gives 105 points.
  EXPECT_EQ(leader.GetRoleEquipCombatPoint(), 2600 + 105);
  EXPECT_EQ(leader.m_oRoleEquipBag.m_oVecGemLevel.size(), 3u);
  leader.TakeOffOnRoleEquip(3);
  // Taking off from an empty position changes nothing, and 99 at position 8 stays.
  leader.TakeOffOnRoleEquip(3);
  EXPECT_EQ(leader.m_oRoleEquipBag.m_oVecOnEquips.size(), 1u);

  // Equipment 7 replaces 5 at position 1. The number 0 clears position 2 and has no effect at 9,
  // where there is nothing.
  leader.UpdateMutiOffRoleEquip({{5, 1}, {6, 2}, {7, 1}, {0, 2}, {0, 9}});
  ASSERT_EQ(leader.m_oRoleEquipBag.m_oVecOffEquips.size(), 1u);
  EXPECT_EQ(leader.m_oRoleEquipBag.m_oVecOffEquips[0].m_nEquip, 7);
}

// Twelve pieces come in and ten are kept. The first gives 100 * 1.5 = 150 of property 3 and its
// module 3 of property 1, worth 1500 + 6 points.
TEST_F(Strength, LeaderEquipmentHasTenSlots) {
  rows(g_oTblLeaderEquip, "EquipID Quality Part Prop", {"1 2 5 3;100", "2 0 6 3;100"});
  rows(g_oTblLeaderEquipQH, "Level Part Result", {"4 5 1.5"});
  rows(g_oTblLeaderEquipCom, "ComID Prop", {"90 1;3"});
  CGMLeaderEquipBag bag;
  tagGMDT_LEADEREQUIP_BAG record;
  for (int i = 1; i <= 12; ++i) record.m_oVecEquips.push_back({.m_nEquip = Word(i), .m_oVecComs = {90}});
  record.m_oVecEquips[0].m_nQuality = 2;
  record.m_oVecEquips[0].m_nLevel = 4;
  bag.UpdateEquipBag(record);
  EXPECT_EQ(bag.GetAllEquips().size(), 10u);
  // The second has no row for its level, so not even its modules count.
  EXPECT_THAT(propsOf(bag, &CGMLeaderEquipBag::GetProps), ElementsAre(Prop(3, 150), Prop(1, 3)));
  EXPECT_EQ(bag.GetCombatPoint(), 1506u);
  // The bag is full, so a new piece is dropped. After the reset the same call finds room.
  bag.UpdateEquipBagByGMDT_LEADEREQUIP({.m_nEquip = 40});
  EXPECT_EQ(bag.GetLeaderEquipByID(40), nullptr);
  bag.Reset();
  bag.UpdateEquipBagByGMDT_LEADEREQUIP({.m_nEquip = 40});
  EXPECT_NE(bag.GetLeaderEquipByID(40), nullptr);
  // 0 names no piece, even while slots are free.
  EXPECT_EQ(bag.GetLeaderEquipByID(0), nullptr);
}

// Technology 1 belongs to level 1 and does not count, and 3 is not in the player's list. Points
// come from the Combat column, 100 + 20 + 80 = 200, so 4 counts there although it has no property.
// Of technology 2 only the first property is taken.
TEST_F(Strength, DarkHuntingCountsTheTechnologiesOfItsLevel) {
  rows(g_oTblDarkLevel, "Level Prop Combat", {"2 1;1 100"});
  rows(g_oTblDarkTech, "Level ID Prop Combat", {"1 1 1;999 999", "2 2 1;2|3;9 20", "- 3 1;4 40", "- 4 - 80"});
  CGMLeader& leader = player.m_oLeader;
  leader.m_oDarkBag.m_nTechLevel = 2;
  leader.m_oDarkBag.m_oVecDarkTech = {1, 2, 4};
  EXPECT_THAT(propsOf(leader, &CGMLeader::GetDarkHuntingProps), ElementsAre(Prop(1, 1), Prop(1, 2)));
  EXPECT_EQ(leader.GetCombatPoint(), 200u);
}

// The second update replaces the first driver 7, and only level 10 has a row. Level, star and
// quality each find theirs through the type named in the commander's row. The sum 1 + 4 + 2 is
// worth 14 points, and commander 8, without a row, adds none.
TEST_F(Strength, CommandersHaveThreeSources) {
  rows(g_oTblCommander, "ID LevelupType QualityUpType StarupType", {"7 1 2 3"});
  rows(g_oTblCommanderLevel, "Type Level Prop", {"1 10 1;1"});
  rows(g_oTblCommanderQuality, "Type Quality Prop", {"2 20 1;2"});
  rows(g_oTblCommanderStar, "Type Star Prop", {"3 30 1;4"});
  CGMLeader& leader = player.m_oLeader;
  leader.UpdateDriver({7, 20, 9, 30});
  leader.UpdateDriver({7, 20, 10, 30});
  leader.UpdateDriver({8, 20, 10, 30});
  EXPECT_THAT(propsOf(leader, &CGMLeader::GetDriverProps), ElementsAre(Prop(1, 1), Prop(1, 4), Prop(1, 2)));
  EXPECT_EQ(leader.GetDriversCombatPoint(), 14u);
  leader.UpdateField({2, 7});
  // A field position holds one commander, so 8 pushes out 7.
  leader.UpdateField({2, 8});
  EXPECT_EQ(leader.GetFieldByID(7), nullptr);
  EXPECT_EQ(leader.GetFieldByPos(2)->m_nCommander, 8);
}

// --- Mounts and mysteries ---

TEST_F(Strength, AMountTakesItsPositionsPlace) {
  // Mount 2 takes position 1 from mount 1 and also its place in the list. The level coefficient
  // scales AdvanProp only: 20 * 2 = 40, while the 2 of property 1 stays. Position 2 has no level
  // row, so mount 3 gives no AdvanProp at all.
  rows(g_oTblGuaZai, "ID Position Quality Property AdvanProp",
       {"1 1 4 1;1 3;10", "2 1 5 1;2 3;20", "3 2 3 1;4 3;40"});
  rows(g_oTblGuaZaiLevel, "Position Level PropCoe", {"1 7 2", "1 8 3"});
  rows(g_oTblGuaZaiJingTong, "ID Effect NeedNum NeedQual", {"1 11;1 1 5", "2 11;2 2 4", "3 11;4 2 3"});
  CGMMountBag& bag = player.m_oMountBag;
  for (const int id : {1, 3, 2}) {
    tagGMDT_ITEM mount = item(id * 10, id);
    mount.m_oMount.m_nLevel = 7;
    mount.m_oMount.m_nStar = 8;
    mount.m_oMount.m_oVecStarProps = {{4, id}};
    bag.UpdateMountItem(mount);
  }
  ASSERT_EQ(bag.m_oVecGuaZais.size(), 2u);
  EXPECT_THAT(propsOf(bag, &CGMMountBag::GetProps),
              ElementsAre(Prop(1, 2), Prop(3, 40), Prop(4, 2), Prop(1, 4), Prop(4, 3)));
  // One mount of quality 5 fulfils the first row and two of at least 3 the third. The second row
  // wants two of at least 4 and finds one.
  EXPECT_THAT(propsOf(bag, &CGMMountBag::GetPropsAchieve), ElementsAre(Prop(11, 1), Prop(11, 4)));
  PropMap refined, starred, none;
  // The refining is asked for by position and uses the coefficient of row 8: 20 * 3 = 60. The star
  // properties are asked for by the item's slot, here 30.
  bag.GetRefineProps(refined, 1);
  bag.GetStarupProps(starred, 30);
  bag.GetStrengthenProps(none, 4);
  EXPECT_THAT(values(refined), ElementsAre(Prop(1, 2), Prop(3, 60)));
  EXPECT_THAT(values(starred), ElementsAre(Prop(4, 3)));
  EXPECT_TRUE(none.empty());
}

TEST_F(Strength, AMysteryOpensItsPotentialsByLevel) {
  // The second entry for 5 replaces the first, so level 10 counts. It opens the potential with
  // limit 10 but not the one with 11.
  rows(g_oTblMystery, "ID PotentialID", {"5 50", "6 60"});
  rows(g_oTblMysteryLevel, "ID Level Prop", {"5 10 1;1", "6 10 1;9999"});
  rows(g_oTblMysteryPotential, "ID LevelLimit Prop", {"50 10 1;2", "- 11 1;4"});
  CGMMysteryBag& bag = player.m_oMysteryBag;
  bag.UpdateBag(
      {{{6, 10}, {5, 9}, {5, 10}}});  // the sixth has no potentials, so its level counts for nothing
  EXPECT_THAT(propsOf(bag, &CGMMysteryBag::GetProps), ElementsAre(Prop(1, 1), Prop(1, 2)));
  // All potentials are added here whatever the level: 2 + 4.
  EXPECT_THAT(mapOf(*bag.GetMystery(5), &CGMMystery::GetAllPotentialProps), ElementsAre(Prop(1, 6)));

  rows(g_oTblMysteryEquip, "ID Prop QualityProp StarID", {"70 3;10 4;1 2"});
  rows(g_oTblMysteryEquipLevel, "Level PropCoe", {"3 2.5"});
  tagGMDT_ITEM piece = item(4, 70);
  piece.m_oMystery.m_nLevel = 3;
  CGMMystery* const mystery = bag.GetMystery(5);
  mystery->m_oVecEquips = {piece};
  // The level coefficient applies to Prop, 10 * 2.5 = 25, and not to the quality's property.
  EXPECT_THAT(propsOf(*mystery, &CGMMystery::GetEquipProps), ElementsAre(Prop(3, 25), Prop(4, 1)));
  bag.UpdateBag({{{5, 1}}});
  // A new record fills the same object again, so pointers to it stay valid, but its former
  // equipment must not survive.
  EXPECT_EQ(bag.GetMystery(5), mystery);
  EXPECT_TRUE(mystery->m_oVecEquips.empty());
}
}  // namespace
