/*
 * Describes the plane tables: each struct names a data file, its columns and the type of its key.
 * The Table base gets the struct itself as a parameter, which is how shared code reaches the file
 * and CItem of each. A plain key has the type of the first column, a Pair the types of the first
 * two. A changed column has to be changed in the data file and in the counts of planeTables as
 * well. Beyond lookups by key, MemberTechOf picks a row by range and CTblMemberStar::Next steps
 * from one row to the following one.
 */
#pragma once
#include "tables/records.h"
#include "tables/table.h"

// Planes.
struct CTblMember : Table<CTblMember, uint16_t> {
  // A constant of the type, so no row or table object carries it.
  static constexpr tables::File file = "data/member.tbl";
  struct CItem {
    COLUMN(uint16_t, MemberID);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, Level);
    COLUMN(uint16_t, Quality);
    COLUMN(uint8_t, ElemType);
    // A single record, not a list: "90;4" gives Value 90 and Grade 4.
    COLUMN(tagSTblMemberPingJia, PingJia);
    // A factor for each property listed: "1;1.5|2;0.8" gives 1.5 for property 1 and 0.8 for
    // property 2.
    COLUMN(std::vector<tagSTblPropCoe>, PropCoe);
    COLUMN(double, CombatCoe);
    COLUMN(int32_t, MaxCombat);
    COLUMN(uint16_t, IconID);
    COLUMN(uint8_t, GetType);  // 1 pieces, 2 gold, 3 diamonds
    // GetType tells which of the next four columns count: the piece and its number for 1, the gold
    // for 2, the diamonds for 3.
    COLUMN(uint16_t, GetPieceID);
    COLUMN(uint32_t, GetPieceNumber);
    COLUMN(int32_t, GetNeedGold);
    COLUMN(int32_t, GetNeedDiamond);
    COLUMN(uint16_t, SkillCommon);
    COLUMN(std::vector<std::string>, SkillCommonBind);
    COLUMN(std::string, SkillCommonAction);
    COLUMN(uint8_t, IsAutoCommon);
    // This group has no IsAuto column, unlike the common skill and the three sub skills, so code
    // that treats the groups alike can't expect one.
    COLUMN(uint16_t, SkillInitial);
    COLUMN(std::vector<std::string>, SkillInitialBind);
    COLUMN(std::string, SkillInitialAction);
    // The sub skills are three fixed groups of four columns, not a list. A fourth group would take
    // the count in planeTables from 43 to 47.
    COLUMN(uint16_t, SkillSub1);
    COLUMN(std::vector<std::string>, SkillSub1Bind);
    COLUMN(std::string, SkillSub1Action);
    COLUMN(uint8_t, IsAutoSub1);
    COLUMN(uint16_t, SkillSub2);
    COLUMN(std::vector<std::string>, SkillSub2Bind);
    COLUMN(std::string, SkillSub2Action);
    COLUMN(uint8_t, IsAutoSub2);
    COLUMN(uint16_t, SkillSub3);
    COLUMN(std::vector<std::string>, SkillSub3Bind);
    COLUMN(std::string, SkillSub3Action);
    COLUMN(uint8_t, IsAutoSub3);
    COLUMN(std::string, MemberModel);
    COLUMN(std::string, FinalModel);
    COLUMN(std::vector<uint16_t>, SpecialID);
    COLUMN(uint8_t, IsArenaUse);
    COLUMN(uint16_t, MemberStar);
    // Signed here, but unsigned in CTblMemberEquip. Mixing the two in one comparison turns a -1
    // into 4294967295.
    COLUMN(int32_t, ReturnGold);
    COLUMN(int32_t, RebirthCostDiamond);
    COLUMN(std::vector<uint16_t>, RelationID);
    COLUMN(std::string, Description);
  };
};
// Inline makes this one object for all sources that include the header. Constinit has it ready
// before any dynamic initialisation, so a reference to it can be bound early; the rows come only
// with loading.
inline constinit CTblMember g_oTblMember;

// Keyed by level alone, with no column for the plane, so a change to one row reaches all planes at
// that level.
struct CTblMemberLevel : Table<CTblMemberLevel, uint16_t> {
  static constexpr tables::File file = "data/memberlevel.tbl";
  struct CItem {
    COLUMN(uint16_t, Level);
    COLUMN(std::vector<tagSTblProp>, PropAll);
    COLUMN(uint8_t, UpType);
    COLUMN(int32_t, UpNeedExp);
    COLUMN(int32_t, UpNeedGold);
    COLUMN(int32_t, UpNeedDiamond);
    COLUMN(int32_t, CombatPoint);
    COLUMN(std::vector<uint16_t>, SkillLimit);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblMemberLevel g_oTblMemberLevel;

// Here a plane has rows of its own: plane 12 at quality 3 is row (12, 3). Neither number finds a
// row by itself.
struct CTblMemberQuality : Table<CTblMemberQuality, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/memberquality.tbl";
  struct CItem {
    COLUMN(uint16_t, MemberID);
    COLUMN(uint16_t, Quality);
    COLUMN(std::string, QualityDisplay);
    COLUMN(std::vector<tagSTblProp>, PropAll);
    COLUMN(uint8_t, UpType);
    COLUMN(int32_t, QualityUpGold);
    COLUMN(int32_t, QualityUpDiamond);
    // The piece and its number stand in two plain columns, so a step up takes one kind of piece. A
    // second kind would need a list of tagSTblItemCount.
    COLUMN(uint16_t, QualityUpPiece);
    COLUMN(uint32_t, QualityUpNumber);
    COLUMN(uint16_t, QualityUpLevel);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblMemberQuality g_oTblMemberQuality;

struct CTblMemberEquip : Table<CTblMemberEquip, uint16_t> {
  static constexpr tables::File file = "data/memberequip.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, EquipName);
    COLUMN(uint8_t, EquipPos);
    COLUMN(std::string, QualityDisplay);
    COLUMN(std::vector<tagSTblProp>, Prop);
    // Kept apart from Prop, just as QualityCombatPoint is from CombatPoint; a change of properties
    // in one list belongs with the points of the same pair.
    COLUMN(std::vector<tagSTblProp>, QualityProp);
    COLUMN(uint16_t, UpGetItem);
    COLUMN(uint8_t, UpCostType);
    // "2001;3|2002;1" asks for three of item 2001 and one of item 2002. Gold and diamonds are not
    // in this list but in the two columns below.
    COLUMN(std::vector<tagSTblItemCount>, UpCostItem);
    COLUMN(uint32_t, UpCostGold);
    COLUMN(uint32_t, UpCostDiamond);
    COLUMN(uint32_t, ReturnGold);
    COLUMN(std::vector<tagSTblItemCount>, SplitGetItem);
    COLUMN(uint32_t, RebirthCostDiamond);
    COLUMN(std::vector<tagSTblItemCount>, RebirthGetItem);
    COLUMN(uint32_t, CombatPoint);
    COLUMN(uint32_t, QualityCombatPoint);
    // Has the type of the first key of CTblMemberEquipStar; a star level is still needed to find a
    // row there.
    COLUMN(uint8_t, StarID);
    COLUMN(double, LevelUpGoldCoe);
    NOTE(Comment);
  };
};
inline constinit CTblMemberEquip g_oTblMemberEquip;

// The key has the type of EquipPos in CTblMemberEquip and CTblMemberEquipRefine, so a position
// from either can be looked up here unchanged.
struct CTblMemberEquipPos : Table<CTblMemberEquipPos, uint8_t> {
  static constexpr tables::File file = "data/memberequippos.tbl";
  struct CItem {
    COLUMN(uint8_t, Pos);
    COLUMN(std::string, Name);
    COLUMN(std::string, Desc);
    NOTE(Comment);
  };
};
inline constinit CTblMemberEquipPos g_oTblMemberEquipPos;

struct CTblMemberEquipLevel : Table<CTblMemberEquipLevel, uint16_t> {
  static constexpr tables::File file = "data/memberequiplevel.tbl";
  struct CItem {
    COLUMN(uint16_t, Level);
    // The costs carry no ids, so their place in the list is what tells them apart. A value put in
    // the middle shifts all that follow.
    COLUMN(std::vector<int32_t>, GoldCost);
    // One factor for the whole level, whereas PropCoe in CTblMember is a list with a factor per
    // property.
    COLUMN(double, PropCoe);
    NOTE(Comment);
  };
};
inline constinit CTblMemberEquipLevel g_oTblMemberEquipLevel;

struct CTblMemberEquipLevelUp : Table<CTblMemberEquipLevelUp, uint8_t> {
  static constexpr tables::File file = "data/memberequiplevelup.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    // "1;80|2;20" pairs a count of 1 with 80 and a count of 2 with 20.
    COLUMN(std::vector<tagSTblCountProb>, Prob);
  };
};
inline constinit CTblMemberEquipLevelUp g_oTblMemberEquipLevelUp;

// By kind (1 level, 2 quality, 3 star of the equipment) and level, from 0 without gaps.
struct CTblMemberEquipTech : Table<CTblMemberEquipTech, Pair<uint8_t, uint8_t>> {
  static constexpr tables::File file = "data/memberequiptech.tbl";
  struct CItem {
    // First half of the key: (2, 0), (2, 1) and so on are the levels of kind 2. A walk that adds
    // one until no row is found would stop at a gap and miss the rows behind it.
    COLUMN(uint8_t, Type);
    COLUMN(uint8_t, Level);
    COLUMN(uint16_t, Condition);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(uint32_t, CombatPoint);
    NOTE(Comment);
  };
};
inline constinit CTblMemberEquipTech g_oTblMemberEquipTech;

// Slots of the line-up.
struct CTblMix : Table<CTblMix, uint8_t> {
  static constexpr tables::File file = "data/mix.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::string, Name);
    // The marker works by being out of reach, so a level of 999 or more would pass a plain
    // comparison.
    COLUMN(uint16_t, LevelReq);  // 999: never opens
    COLUMN(std::string, Tip);
    NOTE(Desc);
  };
};
inline constinit CTblMix g_oTblMix;

struct CTblMixLevel : Table<CTblMixLevel, uint8_t> {
  static constexpr tables::File file = "data/mixlevel.tbl";
  struct CItem {
    COLUMN(uint8_t, Level);
    COLUMN(std::string, LevelName);
    COLUMN(uint8_t, UpType);
    COLUMN(std::vector<tagSTblItemCount>, NeedItems);
    COLUMN(uint32_t, NeedGold);
    COLUMN(uint32_t, NeedDiamond);
    // DisplayResult is a column of its own, so a change to Result doesn't carry over to it.
    COLUMN(uint16_t, Result);
    COLUMN(uint16_t, DisplayResult);
    NOTE(Desc);
  };
};
inline constinit CTblMixLevel g_oTblMixLevel;

// How the combat points of the line-up turn into a bonus, by level of the line-up.
struct CTblMixMaster : Table<CTblMixMaster, uint8_t> {
  static constexpr tables::File file = "data/mixmaster.tbl";
  struct CItem {
    COLUMN(uint8_t, Level);
    // At 250, 40000 combat points turn into 40000 * 250 / 10000 = 1000. The product can outgrow 32
    // bits before the division: 300000 * 10000 is already above 2147483647.
    COLUMN(int32_t, CombatConvert);  // of 10000
    // One column per slot, for six slots. A seventh would need a new column here and a count of 9
    // instead of 8 in planeTables.
    COLUMN(int32_t, Mix1CombatReq);
    COLUMN(int32_t, Mix2CombatReq);
    COLUMN(int32_t, Mix3CombatReq);
    COLUMN(int32_t, Mix4CombatReq);
    COLUMN(int32_t, Mix5CombatReq);
    COLUMN(int32_t, Mix6CombatReq);
  };
};
inline constinit CTblMixMaster g_oTblMixMaster;

// Properties of that bonus.
struct CTblMixProp : Table<CTblMixProp, uint8_t> {
  static constexpr tables::File file = "data/mixprop.tbl";
  struct CItem {
    COLUMN(uint8_t, MixID);
    // A single property, not a list as in most of these tables, and the key is MixID alone, so a
    // lookup by slot leads to one property.
    COLUMN(uint16_t, PropID);
    COLUMN(double, PropPerCombat);
    COLUMN(double, CombatCoe);
  };
};
inline constinit CTblMixProp g_oTblMixProp;

// Caps of the properties that a technique can raise, by range of quality.
struct CTblMemberTech : Table<CTblMemberTech, uint8_t> {
  static constexpr tables::File file = "data/membertech.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    // MemberTechOf searches these two columns. With ranges 1 to 3 and 5 to 8, quality 4 lies in
    // neither and finds no row.
    COLUMN(uint16_t, MinQuality);
    COLUMN(uint16_t, MaxQuality);
    // tagSTblMemberTechProp has the same fields as tagSTblProp but is a type of its own, so these
    // lists can't be passed where the other is expected.
    COLUMN(std::vector<tagSTblMemberTechProp>, MaxTotalProp);
    COLUMN(std::vector<tagSTblMemberTechProp>, NonnegativeLimit);
    NOTE(Desc);
  };
};
inline constinit CTblMemberTech g_oTblMemberTech;
// Null when no range holds the quality, so test the result before using it.
const CTblMemberTech::CItem* MemberTechOf(uint16_t quality);

// By kind of reform.
struct CTblMemberTechCost : Table<CTblMemberTechCost, uint8_t> {
  static constexpr tables::File file = "data/membertechcost.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::vector<tagSTblItemCount>, Cost);
    COLUMN(std::vector<tagSTblItemCount>, CostReturn);
    // The lower and upper ends for a property stand in two lists: "1;-50" here and "1;80" in
    // MaxProp bound property 1. A property missing from one of them has only one end.
    COLUMN(std::vector<tagSTblMemberTechProp>, MinProp);
    COLUMN(std::vector<tagSTblMemberTechProp>, MaxProp);
    COLUMN(uint32_t, NonnegativeProb);
    NOTE(Desc);
  };
};
inline constinit CTblMemberTechCost g_oTblMemberTechCost;

// Plane pieces that can be broken into crystals.
struct CTblMemberPieceCrystal : Table<CTblMemberPieceCrystal, uint16_t> {
  static constexpr tables::File file = "data/memberpiececrystal.tbl";
  struct CItem {
    // The key is the piece's own item id, so an item without a row has no crystals listed.
    COLUMN(uint16_t, ItemID);
    COLUMN(uint32_t, Crystal);
    COLUMN(std::string, ItemDesc);
    NOTE(Description);
  };
};
inline constinit CTblMemberPieceCrystal g_oTblMemberPieceCrystal;

// Costumes of planes.
struct CTblDress : Table<CTblDress, uint16_t> {
  static constexpr tables::File file = "data/dress.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    // Not part of the key: finding the costumes of a plane means going through the rows.
    COLUMN(uint16_t, PlaneID);
    COLUMN(uint16_t, PlaneSkillID);
    COLUMN(std::string, Name);
    // Text, unlike the numeric Quality of CTblMember, so it can't be compared as a rank.
    COLUMN(std::string, Quality);
    COLUMN(uint16_t, Potential);
    COLUMN(std::vector<tagSTblItemCount>, Open);
    COLUMN(std::vector<tagSTblProp>, GetProp);
    // Together with a level this makes the key of CTblDressType: type 2 at level 5 is row (2, 5)
    // there.
    COLUMN(uint16_t, Type);
    COLUMN(std::string, MemberModel);
    COLUMN(std::string, Description);
    COLUMN(uint16_t, AdvanceLimit);
    COLUMN(uint16_t, IconID);
    COLUMN(uint8_t, GetType);
    NOTE(Comment);
  };
};
inline constinit CTblDress g_oTblDress;

// By type and level of the dress.
struct CTblDressType : Table<CTblDressType, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/dresstype.tbl";
  struct CItem {
    // Costumes of the same type share these rows, so an edit for one of them changes all.
    COLUMN(uint16_t, Type);
    COLUMN(uint16_t, Level);
    COLUMN(std::vector<tagSTblItemCount>, Advance);
    COLUMN(std::vector<tagSTblProp>, CollectProp);
    COLUMN(std::vector<tagSTblProp>, Prop);
    NOTE(Comment);
  };
};
inline constinit CTblDressType g_oTblDressType;

// By star and step. PropMore adds up over all rows that a plane has passed.
struct CTblMemberStar : Table<CTblMemberStar, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/memberstar.tbl";
  struct CItem {
    // StarID and StarLevel are what Next calls star and step. The steps of a star start at 0,
    // since Next enters a new star there.
    COLUMN(uint16_t, StarID);
    COLUMN(uint16_t, StarLevel);
    COLUMN(std::vector<tagSTblItemCount>, Item1);
    COLUMN(std::vector<tagSTblItemCount>, Item2);
    COLUMN(std::vector<tagSTblProp>, Prop);
    // A plane's own row is not enough for its total: if three passed rows give 10, 15 and 20 of
    // one property, the plane has 45.
    COLUMN(std::vector<tagSTblProp>, PropMore);
    NOTE(Comment);
  };
  // The row of star and step itself isn't looked up, so it need not exist.
  const CItem* Next(uint16_t star, uint16_t step);
};
inline constinit CTblMemberStar g_oTblMemberStar;

// Specialities of planes, from 1 without gaps.
struct CTblSpecial : Table<CTblSpecial, uint16_t> {
  static constexpr tables::File file = "data/special.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, OpenLimit);
    // One icon per quality: "1;101|3;103" has icon 101 for quality 1 and 103 for quality 3, and
    // none for quality 2.
    COLUMN(std::vector<tagSTblIcon>, Icon);
  };
};
inline constinit CTblSpecial g_oTblSpecial;

// Keyed by speciality and level, so the levels of one speciality are separate rows: (4, 1), (4, 2)
// and so on.
struct CTblSpecialLevel : Table<CTblSpecialLevel, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/speciallevel.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint16_t, Level);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(std::vector<tagSTblItemCount>, Cost);
    // Has the type of the key of CTblSpecialQuality, which holds no level of its own.
    COLUMN(uint16_t, QualityID);
  };
};
inline constinit CTblSpecialLevel g_oTblSpecialLevel;

struct CTblSpecialQuality : Table<CTblSpecialQuality, uint16_t> {
  static constexpr tables::File file = "data/specialquality.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::vector<tagSTblItemCount>, UPCost);
    COLUMN(std::vector<tagSTblProp>, Prop);
  };
};
inline constinit CTblSpecialQuality g_oTblSpecialQuality;

// Bonds of a plane with equipment, mounts or commanders.
struct CTblRelation : Table<CTblRelation, uint16_t> {
  static constexpr tables::File file = "data/relation.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(uint8_t, ItemType);  // 1 equipment, 2 mounts, 3 a commander, 4 commander equipment
    // Read ItemType first: the same 7 is a piece of equipment under kind 1 and a mount under kind
    // 2.
    COLUMN(std::vector<uint16_t>, ItemID);
    COLUMN(std::string, Desc);
    COLUMN(std::string, UnlockDesc);
    NOTE(Comment);
  };
};
inline constinit CTblRelation g_oTblRelation;

// The two halves of the key differ in width, so their order matters: a star level of 300 given as
// the ID would be cut to 44.
struct CTblMemberEquipStar : Table<CTblMemberEquipStar, Pair<uint8_t, uint16_t>> {
  static constexpr tables::File file = "data/memberequipstar.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint16_t, StarLevel);
    COLUMN(uint32_t, NeedExp);
    COLUMN(uint16_t, SingleExp);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(std::vector<tagSTblItemCount>, StarUp1);
    COLUMN(std::vector<tagSTblItemCount>, StarUp2);
    COLUMN(std::vector<tagSTblItemCount>, DiamondCostReturn);
    COLUMN(uint8_t, CritVIP);
    COLUMN(uint32_t, CritRate);
    NOTE(Comment);
  };
};
inline constinit CTblMemberEquipStar g_oTblMemberEquipStar;

// Pieces of planes that make others.
struct CTblMemberCompose : Table<CTblMemberCompose, uint16_t> {
  static constexpr tables::File file = "data/membercompose.tbl";
  struct CItem {
    COLUMN(uint16_t, ItemID);
    COLUMN(uint32_t, Number);
    COLUMN(uint32_t, ComposeSoul);
    // One record with its own count: "3002;2" makes two of item 3002.
    COLUMN(tagSTblItemCount, HigherID);
    NOTE(Comment);
  };
};
inline constinit CTblMemberCompose g_oTblMemberCompose;

struct CTblMemberHighCom : Table<CTblMemberHighCom, uint16_t> {
  static constexpr tables::File file = "data/memberhighcom.tbl";
  struct CItem {
    COLUMN(uint16_t, ItemID);
    COLUMN(uint32_t, Number);
    COLUMN(uint32_t, ComposeCost);
    // A bare id, unlike the record in CTblMemberCompose. The count comes from CountProb, which
    // pairs possible counts with their chances.
    COLUMN(uint16_t, HigherID);
    COLUMN(std::vector<tagSTblCountProb>, CountProb);
    NOTE(Comment);
  };
};
inline constinit CTblMemberHighCom g_oTblMemberHighCom;

// Super weapons of planes.
struct CTblMemberWeapon : Table<CTblMemberWeapon, uint16_t> {
  static constexpr tables::File file = "data/memberweapon.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    // The key is the weapon's ID, so finding the weapon of a plane takes a pass over the rows.
    COLUMN(uint16_t, MemberID);
    COLUMN(uint8_t, PingJia);
    COLUMN(uint16_t, CostID);
    // 16 bits, so one weapon can cost at most 65535 of the item, while a tagSTblItemCount could
    // hold more.
    COLUMN(uint16_t, CostCount);
    // Wider than the skill ids in CTblMember. Storing it in 16 bits would turn 70000 into 4464.
    COLUMN(uint32_t, SkillID);
    COLUMN(std::string, Description);
    COLUMN(std::string, Effect);
    NOTE(Comment);
  };
};
inline constinit CTblMemberWeapon g_oTblMemberWeapon;

// Properties add up over the levels.
struct CTblMemberWeaponLevel : Table<CTblMemberWeaponLevel, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/memberweaponlevel.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint16_t, Level);
    COLUMN(std::vector<tagSTblItemCount>, Cost);
    // With 5, 5 and 10 for levels 1 to 3, a weapon at level 3 has 20, not 10.
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(uint16_t, QualityID);
  };
};
inline constinit CTblMemberWeaponLevel g_oTblMemberWeaponLevel;

// By series * 100 + step, from 0. Properties add up over the steps.
struct CTblMemberWeaponQuality : Table<CTblMemberWeaponQuality, uint16_t> {
  static constexpr tables::File file = "data/memberweaponquality.tbl";
  struct CItem {
    // 203 is series 2, step 3: ID / 100 and ID % 100. Steps must stay below 100 or they run into
    // the next series, and 16 bits end at series 655, step 35.
    COLUMN(uint16_t, ID);
    COLUMN(std::vector<tagSTblItemCount>, UPCost);
    // For 203 the rows 200 to 203 are added, and the sum starts anew with 300.
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(uint32_t, SkillID);
    COLUMN(std::string, Display);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblMemberWeaponQuality g_oTblMemberWeaponQuality;

// What breaking down a weapon gives.
struct CTblMemberWeaponHonor : Table<CTblMemberWeaponHonor, uint16_t> {
  static constexpr tables::File file = "data/memberweaponhonor.tbl";
  struct CItem {
    COLUMN(uint16_t, ItemID);
    COLUMN(uint32_t, Honor);
    COLUMN(std::string, ItemDesc);
    NOTE(Comment);
  };
};
inline constinit CTblMemberWeaponHonor g_oTblMemberWeaponHonor;

// By position and level of refinement.
struct CTblMemberEquipRefine : Table<CTblMemberEquipRefine, Pair<uint8_t, uint16_t>> {
  static constexpr tables::File file = "data/memberequiprefine.tbl";
  struct CItem {
    COLUMN(uint8_t, EquipPos);
    COLUMN(uint16_t, Level);
    // At 1500, a property of 2000 gains 2000 * 1500 / 10000 = 300. In whole numbers multiply
    // first, because 1500 / 10000 is 0.
    COLUMN(uint16_t, AddProp);  // of 10000
    COLUMN(uint16_t, RefineMax);
    // A lone record, so one property per row; the lists below can hold several items.
    COLUMN(tagSTblProp, SingleProp);
    COLUMN(std::vector<tagSTblItemCount>, RefineCost);
    COLUMN(std::vector<tagSTblItemCount>, LevelUpCost);
    COLUMN(std::string, LevelName);
    NOTE(Desc);
  };
};
inline constinit CTblMemberEquipRefine g_oTblMemberEquipRefine;

struct CTblMemberSkin : Table<CTblMemberSkin, uint16_t> {
  static constexpr tables::File file = "data/memberskin.tbl";
  struct CItem {
    COLUMN(uint16_t, SkinID);
    COLUMN(std::string, SkinName);
    COLUMN(uint16_t, MemberID);
    COLUMN(std::string, MemberModel);
    COLUMN(std::vector<tagSTblItemCount>, Cost);
    COLUMN(uint32_t, Effect);
    // Ids without counts, unlike Cost.
    COLUMN(std::vector<uint16_t>, ExtraPiece);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblMemberSkin g_oTblMemberSkin;

// The properties are totals.
struct CTblMemberSkinStar : Table<CTblMemberSkinStar, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/memberskinstar.tbl";
  struct CItem {
    COLUMN(uint16_t, SkinID);
    COLUMN(uint16_t, StarID);
    COLUMN(std::vector<tagSTblItemCount>, Cost);
    // Take the row of the star reached and add nothing: with 10, 25 and 45 for stars 1 to 3, star
    // 3 gives 45, not 80. The weapon tables work the other way.
    COLUMN(std::vector<tagSTblProp>, Prop);
  };
};
inline constinit CTblMemberSkinStar g_oTblMemberSkinStar;
