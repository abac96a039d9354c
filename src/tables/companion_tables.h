/*
 * Declares the rows of the tables for mounts, mysteries, their equipment and commanders, with one
 * global object for each table. The second argument of Table gives the key: a whole number, a Pair
 * of two, or a Group whose rows share a number. Its types repeat those of the row's leading
 * columns, so both change together. Columns are collected by the source line they stand on, from
 * file downwards, so each needs a line of its own within the kMostLines of define.h.
 * companionTables lists the objects with their column counts.
 */
#pragma once
#include <optional>

#include "tables/records.h"
#include "tables/table.h"

// Mounts.
struct CTblGuaZai : Table<CTblGuaZai, uint16_t> {
  static constexpr tables::File file = "data/guazai.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    // With a level it is the key of CTblGuaZaiLevel and of CTblGuaZaiAwake, as StarType is with a
    // star in CTblGuaZaiStarUp. The types are the same there and should stay so.
    COLUMN(uint8_t, Position);
    COLUMN(uint8_t, StarType);
    COLUMN(uint8_t, Color);
    COLUMN(uint16_t, Quality);
    COLUMN(std::string, QualityDisplay);
    COLUMN(uint16_t, Judge);
    // A list of records in one cell. fieldsOf gives such columns a count of fields, and a bad cell
    // in one ends the load instead of spoiling a single row.
    COLUMN(std::vector<tagSTblProp>, Property);
    COLUMN(std::vector<tagSTblProp>, AdvanProp);
    COLUMN(std::vector<tagSTblItemCount>, QualityUpNeed);
    COLUMN(std::vector<tagSTblItemCount>, EvolutionUpNeed);
    COLUMN(uint32_t, Effect);
    COLUMN(uint16_t, NextItemID);
    COLUMN(uint16_t, SkillID);
    COLUMN(uint16_t, DefIconID);
    COLUMN(std::string, Model);
    COLUMN(uint32_t, ReturnGold);
    COLUMN(std::vector<tagSTblItemCount>, SplitGetItem);
    COLUMN(uint32_t, RebirthCostDiamond);
    COLUMN(std::vector<tagSTblItemCount>, RebirthGetItem);
    COLUMN(std::string, Description);
    // Has a name to match in the header, but no read function and no member, so the cell's text
    // isn't kept.
    NOTE(Comment);
  };
};
// inline gives all source files the same object, and constinit sets it up before any code runs, so
// the order in which source files are initialized doesn't matter to it.
inline constinit CTblGuaZai g_oTblGuaZai;

// By the mount's position and level.
struct CTblGuaZaiLevel : Table<CTblGuaZaiLevel, Pair<uint8_t, uint16_t>> {
  static constexpr tables::File file = "data/guazailevel.tbl";
  struct CItem {
    COLUMN(uint8_t, Position);
    COLUMN(uint16_t, Level);
    COLUMN(uint32_t, UpNeedEXP);
    // The row lists no properties, as CTblGuaZaiAwake does in Prop; it has just this one number
    // for them.
    COLUMN(double, PropCoe);
  };
};
inline constinit CTblGuaZaiLevel g_oTblGuaZaiLevel;

// By the mount's star type and star.
struct CTblGuaZaiStarUp : Table<CTblGuaZaiStarUp, Pair<uint8_t, uint8_t>> {
  static constexpr tables::File file = "data/guazaistarup.tbl";
  struct CItem {
    COLUMN(uint8_t, Type);
    COLUMN(uint8_t, StarNum);
    // Signed, so the mark for the highest star may be negative: as uint32_t, -1 would become
    // 4294967295 and look like a huge need.
    COLUMN(int32_t, UpNeedExp);  // below 1: the highest star
    COLUMN(uint32_t, SingleExp);
    COLUMN(std::vector<tagSTblProp>, SingleProp);
    COLUMN(std::vector<tagSTblItemCount>, StarMaterial1);
    COLUMN(std::vector<tagSTblItemCount>, StarMaterial2);
    COLUMN(std::vector<tagSTblItemCount>, DiamondCostReturn);
    COLUMN(uint8_t, CritVIP);
    COLUMN(uint32_t, CritRate);
    COLUMN(std::vector<tagSTblProp>, ExtraProp);
  };
};
inline constinit CTblGuaZaiStarUp g_oTblGuaZaiStarUp;

// Bonuses for wearing several mounts of a quality.
struct CTblGuaZaiJingTong : Table<CTblGuaZaiJingTong, uint8_t> {
  static constexpr tables::File file = "data/guazaijingtong.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::string, Name);
    COLUMN(std::vector<tagSTblProp>, Effect);
    COLUMN(uint32_t, EffectDesc);
    COLUMN(uint8_t, Color);
    // The key is ID alone, so to find the bonuses that a set of mounts earns, code has to go
    // through the rows and compare NeedNum and NeedQual.
    COLUMN(uint8_t, NeedNum);
    COLUMN(uint16_t, NeedQual);
    COLUMN(uint32_t, LimitDesc);
    COLUMN(uint16_t, Icon);
    NOTE(Comment);
  };
};
inline constinit CTblGuaZaiJingTong g_oTblGuaZaiJingTong;

// Recipes of mounts.
struct CTblGuaZaiHeCheng : Table<CTblGuaZaiHeCheng, uint16_t> {
  static constexpr tables::File file = "data/guazaihecheng.tbl";
  struct CItem {
    COLUMN(uint16_t, GuaZaiID);
    COLUMN(uint8_t, Tab);
    // Item and SpecialItem hold one record each, not lists, so a recipe names at most two kinds of
    // items.
    COLUMN(tagSTblItemCount, Item);
    COLUMN(tagSTblItemCount, SpecialItem);
    NOTE(Comment);
  };
};
inline constinit CTblGuaZaiHeCheng g_oTblGuaZaiHeCheng;

// Units that fly beside the plane.
struct CTblMystery : Table<CTblMystery, uint16_t> {
  static constexpr tables::File file = "data/mystery.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    // ActType and TypeValue come from cells of their own, so their lengths may differ.
    // ConditionsOf pairs them and stops at the shorter; indexing one by the other's size could run
    // past its end.
    COLUMN(std::vector<uint8_t>, ActType);
    COLUMN(std::vector<uint16_t>, TypeValue);
    COLUMN(uint16_t, SkillID);
    COLUMN(std::string, FinalModel);
    COLUMN(uint16_t, PotentialID);
    COLUMN(uint16_t, Icon);
    NOTE(Comment);
  };
};
inline constinit CTblMystery g_oTblMystery;

// ConditionsOf fills it by position, kind before value. With the fields swapped that wouldn't
// compile, since braces don't narrow uint16_t to uint8_t.
struct MysteryCondition {
  uint8_t kind;  // 1 an item, 2 VIP level, 3 level of the line-up
  uint16_t value;
};
// The result is empty when either of the two lists is empty, so callers have to decide what a
// mystery without conditions means.
std::vector<MysteryCondition> ConditionsOf(const CTblMystery::CItem& mystery);  // one of them is enough

struct CTblMysteryLevel : Table<CTblMysteryLevel, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/mysterylevel.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint16_t, Level);
    COLUMN(std::vector<tagSTblItemCount>, UPCost);
    COLUMN(uint32_t, UPGoldCost);
    COLUMN(std::vector<tagSTblProp>, Prop);
  };
};
inline constinit CTblMysteryLevel g_oTblMysteryLevel;

// What unlocks with the level of a mystery.
struct CTblMysteryPotential : Table<CTblMysteryPotential, Group<uint16_t>> {
  static constexpr tables::File file = "data/mysterypotential.tbl";
  struct CItem {
    // Not unique: rows with the same ID make one group. Sequence is no part of the key.
    COLUMN(uint16_t, ID);
    COLUMN(uint8_t, Sequence);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, LevelLimit);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(std::string, Description);
    NOTE(Comment);
  };
};
inline constinit CTblMysteryPotential g_oTblMysteryPotential;

// Growth isn't in the row: LevelupType, QualityUpType and StarupType have the width of Type in the
// tables of levels, qualities and stars below, and commanders with the same number share those
// rows.
struct CTblCommander : Table<CTblCommander, uint16_t> {
  static constexpr tables::File file = "data/commander.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, Advance);
    COLUMN(std::vector<tagSTblItemCount>, ActiveNeed);
    COLUMN(std::string, DriverIconID);
    COLUMN(std::string, CommanderModel);
    COLUMN(uint16_t, LevelupType);
    COLUMN(uint16_t, QualityUpType);
    COLUMN(uint16_t, StarupType);
    COLUMN(uint16_t, SkillID);
    COLUMN(std::string, Description);
    COLUMN(uint32_t, RebirthCos);
    NOTE(Comment);
  };
};
inline constinit CTblCommander g_oTblCommander;

// Keyed by a type, not by a commander, so a change to one row reaches every commander that uses
// the type.
struct CTblCommanderLevel : Table<CTblCommanderLevel, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/commanderlevel.tbl";
  struct CItem {
    COLUMN(uint16_t, Type);
    COLUMN(uint16_t, Level);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(std::vector<tagSTblItemCount>, Cost);
  };
};
inline constinit CTblCommanderLevel g_oTblCommanderLevel;

// Built like CTblCommanderLevel, with Display as one more column, which is why companionTables
// counts 5 here and 4 there.
struct CTblCommanderQuality : Table<CTblCommanderQuality, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/commanderquality.tbl";
  struct CItem {
    COLUMN(uint16_t, Type);
    COLUMN(uint16_t, Quality);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(std::vector<tagSTblItemCount>, Cost);
    COLUMN(std::string, Display);
  };
};
inline constinit CTblCommanderQuality g_oTblCommanderQuality;

struct CTblCommanderStar : Table<CTblCommanderStar, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/commanderstar.tbl";
  struct CItem {
    COLUMN(uint16_t, Type);
    COLUMN(uint16_t, Star);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(std::vector<tagSTblItemCount>, Cost);
  };
};
inline constinit CTblCommanderStar g_oTblCommanderStar;

// Bonuses for having several commanders of a grade.
struct CTblCommanderAddtion : Table<CTblCommanderAddtion, uint8_t> {
  static constexpr tables::File file = "data/commanderaddtion.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    // As in CTblGuaZaiJingTong, the condition isn't the key: Advance and Num have to be compared
    // row by row.
    COLUMN(uint16_t, Advance);
    COLUMN(uint8_t, Num);
    COLUMN(std::vector<tagSTblProp>, MainAddProp);
    COLUMN(std::vector<tagSTblProp>, AddProp);
    COLUMN(std::string, Description);
  };
};
inline constinit CTblCommanderAddtion g_oTblCommanderAddtion;

// By position and level of awakening of a mount.
struct CTblGuaZaiAwake : Table<CTblGuaZaiAwake, Pair<uint8_t, uint16_t>> {
  static constexpr tables::File file = "data/guazaiawake.tbl";
  struct CItem {
    COLUMN(uint8_t, Position);
    COLUMN(uint16_t, Level);
    // Signed, while UpNeedEXP of CTblGuaZaiLevel is not: comparing the two directly would turn a
    // negative number into a large one.
    COLUMN(int32_t, UpNeedExp);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(std::vector<tagSTblItemCount>, UpCost);
    NOTE(Desc);
  };
};
inline constinit CTblGuaZaiAwake g_oTblGuaZaiAwake;

// Places for commanders, from 1.
struct CTblCommanderPos : Table<CTblCommanderPos, uint8_t> {
  static constexpr tables::File file = "data/commanderpos.tbl";
  struct CItem {
    // Places count from 1, so an index from 0 needs 1 added before it becomes a key.
    COLUMN(uint8_t, ID);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, LevelReq);
    COLUMN(std::string, Tip);
    NOTE(Desc);
  };
};
inline constinit CTblCommanderPos g_oTblCommanderPos;

// EquipPos has the type of the key in CTblMysteryEquipPos, and StarID that of ID in
// CTblMysteryEquipStar. A wider key there needs a wider column here.
struct CTblMysteryEquip : Table<CTblMysteryEquip, uint16_t> {
  static constexpr tables::File file = "data/mysteryequip.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, EquipName);
    COLUMN(uint8_t, EquipPos);
    COLUMN(std::string, QualityDisplay);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(std::vector<tagSTblProp>, QualityProp);
    COLUMN(uint16_t, UpGetItem);
    COLUMN(std::vector<tagSTblItemCount>, UpCostItem);
    COLUMN(int32_t, UpCostValue);
    COLUMN(std::vector<tagSTblItemCount>, SplitGetItem);
    COLUMN(uint32_t, RebirthCostDiamond);
    COLUMN(std::vector<tagSTblItemCount>, RebirthGetItem);
    COLUMN(uint8_t, StarID);
    COLUMN(double, LevelUpCostCoe);
    NOTE(Comment);
  };
};
inline constinit CTblMysteryEquip g_oTblMysteryEquip;

struct CTblMysteryEquipPos : Table<CTblMysteryEquipPos, uint8_t> {
  static constexpr tables::File file = "data/mysteryequippos.tbl";
  struct CItem {
    COLUMN(uint8_t, Pos);
    COLUMN(std::string, Name);
    COLUMN(std::string, Desc);
    NOTE(Comment);
  };
};
inline constinit CTblMysteryEquipPos g_oTblMysteryEquipPos;

// Keyed by level alone, so pieces of equipment share these rows, and what differs between them has
// to come from elsewhere, such as LevelUpCostCoe of CTblMysteryEquip.
struct CTblMysteryEquipLevel : Table<CTblMysteryEquipLevel, uint16_t> {
  static constexpr tables::File file = "data/mysteryequiplevel.tbl";
  struct CItem {
    COLUMN(uint16_t, Level);
    // Bare numbers, not records, so fieldsOf gives 0 here.
    COLUMN(std::vector<int32_t>, Cost);
    COLUMN(double, PropCoe);
    NOTE(Comment);
  };
};
inline constinit CTblMysteryEquipLevel g_oTblMysteryEquipLevel;

struct CTblMysteryEquipLevelUp : Table<CTblMysteryEquipLevelUp, uint8_t> {
  static constexpr tables::File file = "data/mysteryequiplevelup.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::vector<tagSTblCountProb>, Prob);
  };
};
inline constinit CTblMysteryEquipLevelUp g_oTblMysteryEquipLevelUp;

// By kind (1 level, 2 quality, 3 star of the equipment) and level.
struct CTblMysteryEquipTech : Table<CTblMysteryEquipTech, Pair<uint8_t, uint8_t>> {
  static constexpr tables::File file = "data/mysteryequiptech.tbl";
  struct CItem {
    COLUMN(uint8_t, Type);
    COLUMN(uint8_t, Level);
    // Its meaning depends on Type: 5 is level 5 with Type 1, but star 5 with Type 3.
    COLUMN(uint16_t, Condition);
    COLUMN(std::vector<tagSTblProp>, Prop);
    NOTE(Comment);
  };
};
inline constinit CTblMysteryEquipTech g_oTblMysteryEquipTech;

struct CTblMysteryEquipStar : Table<CTblMysteryEquipStar, Pair<uint8_t, uint16_t>> {
  static constexpr tables::File file = "data/mysteryequipstar.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    // uint16_t, where StarNum of CTblGuaZaiStarUp is uint8_t: the two tables look alike, but their
    // keys differ in width.
    COLUMN(uint16_t, StarLevel);
    COLUMN(int32_t, NeedExp);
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
inline constinit CTblMysteryEquipStar g_oTblMysteryEquipStar;

// Has the columns of CTblGuaZaiHeCheng, with EquipID in place of GuaZaiID as the key.
struct CTblMysteryEquipHeCheng : Table<CTblMysteryEquipHeCheng, uint16_t> {
  static constexpr tables::File file = "data/mysteryequiphecheng.tbl";
  struct CItem {
    COLUMN(uint16_t, EquipID);
    COLUMN(uint8_t, Tab);
    COLUMN(tagSTblItemCount, Item);
    COLUMN(tagSTblItemCount, SpecialItem);
    NOTE(Comment);
  };
};
inline constinit CTblMysteryEquipHeCheng g_oTblMysteryEquipHeCheng;
