/*
 * Lays out the tables for the player: levels, two separate systems of equipment, head pictures,
 * honour, lines of command, titles and a skill tree. Three kinds of key occur. A single number
 * finds one row, a pair finds one row by two numbers in a fixed order, and a group finds all rows
 * that share a number. Within the groups of the skill tree, YuanLiUnitOf and YuanLiTrickOf then
 * find one row by its second id. The counts in leaderTables() must follow each change of columns.
 */
#pragma once
#include "tables/records.h"
#include "tables/table.h"

// Levels of the player.
struct CTblLevel : Table<CTblLevel, uint16_t> {
  static constexpr tables::File file = "data/level.tbl";
  struct CItem {
    COLUMN(uint16_t, Level);
    COLUMN(uint32_t, Exp);
    COLUMN(uint16_t, Sp);
    COLUMN(int32_t, Diamond);
    COLUMN(int32_t, Gold);
    COLUMN(std::vector<tagSTblProp>, Battle_AttributePerLevel);
    COLUMN(int32_t, Leader_CombatCapacity);
  };
};
inline constinit CTblLevel g_oTblLevel;

// A piece at each of its steps of quality.
struct CTblLeaderEquip : Table<CTblLeaderEquip, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/leaderequip.tbl";
  struct CItem {
    COLUMN(uint16_t, EquipID);
    // The second half of the key, so a piece has one row for each quality. Numbers follow one
    // another within a hundred, and the next stage starts at a full hundred, which is what Next
    // relies on.
    COLUMN(uint16_t, Quality);
    COLUMN(std::string, Name);
    COLUMN(uint8_t, Part);
    COLUMN(uint8_t, Colour);
    COLUMN(uint8_t, Suffix);
    COLUMN(uint8_t, Rarity);
    // Six columns of the same type as the key of CTblLeaderEquipCom.
    COLUMN(uint16_t, Module1);
    COLUMN(uint16_t, Module2);
    COLUMN(uint16_t, Module3);
    COLUMN(uint16_t, Module4);
    COLUMN(uint16_t, Module5);
    COLUMN(uint16_t, Module6);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(int32_t, CombatPoint);
    COLUMN(uint16_t, EquipResID);
  };
  // A gap inside a hundred cuts off what lies behind it: with 201, 203 and 300 in the table, 201
  // leads to 300 and 203 is never reached from it. Null means that no higher step was found.
  const CItem* Next(uint16_t id, uint16_t quality);  // the piece one step of quality higher
};
inline constinit CTblLeaderEquip g_oTblLeaderEquip;

// Strengthening, by level and part.
struct CTblLeaderEquipQH : Table<CTblLeaderEquipQH, Pair<uint16_t, uint8_t>> {
  static constexpr tables::File file = "data/leaderequipqh.tbl";
  struct CItem {
    // The level comes first in this key and the part second, while CTblRoleEquipQh has the
    // position first. Both are plain integers, so the compiler accepts them in the wrong order.
    COLUMN(uint16_t, Level);
    COLUMN(uint8_t, Part);
    COLUMN(double, Result);
    COLUMN(tagSTblItemCount, Item);
    COLUMN(int32_t, Gold);
    COLUMN(int32_t, Diamond);
    COLUMN(int32_t, UpNeedEXP);
    COLUMN(uint16_t, ProvideEXP);
  };
};
inline constinit CTblLeaderEquipQH g_oTblLeaderEquipQH;

// Parts that chapters open.
struct CTblLeaderEquipOpen : Table<CTblLeaderEquipOpen, uint8_t> {
  static constexpr tables::File file = "data/leaderequipopen.tbl";
  struct CItem {
    // The key, so a part has one row and one chapter that opens it.
    COLUMN(uint8_t, Part);
    COLUMN(uint8_t, Chapter);
    // Together with Quality this makes a full key of CTblLeaderEquip; the id alone would not find
    // a row there.
    COLUMN(uint16_t, EquipID);
    COLUMN(uint16_t, Quality);
    COLUMN(std::string, Desc);
  };
};
inline constinit CTblLeaderEquipOpen g_oTblLeaderEquipOpen;

// Modules that sit in a piece.
struct CTblLeaderEquipCom : Table<CTblLeaderEquipCom, uint16_t> {
  static constexpr tables::File file = "data/leaderequipcom.tbl";
  struct CItem {
    COLUMN(uint16_t, ComID);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(int32_t, CombatPoint);
  };
};
inline constinit CTblLeaderEquipCom g_oTblLeaderEquipCom;

// The commander's equipment.
struct CTblRoleEquip : Table<CTblRoleEquip, uint16_t> {
  static constexpr tables::File file = "data/roleequip.tbl";
  struct CItem {
    // Enough to find the row by itself. Quality is an ordinary column here, so the same piece at
    // another quality needs another id, unlike in CTblLeaderEquip.
    COLUMN(uint16_t, EquipID);
    COLUMN(std::string, Name);
    // Wider than the key of CTblRoleEquipPos, which has 8 bits: a position above 255 could not
    // have a row there.
    COLUMN(uint16_t, Pos);
    COLUMN(uint16_t, Quality);
    COLUMN(std::string, QualityDisplay);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(uint16_t, SplitGetItemID);
    COLUMN(int32_t, SplitGetItemCount);
    // Begins a second set of columns for splitting, with a cost and a yield of its own; the first
    // set names no cost.
    COLUMN(int32_t, DmSplitCost);
    COLUMN(uint16_t, DmSplitGetItemID);
    COLUMN(int32_t, DmSplitGetItemCount);
    COLUMN(int32_t, CombatPoint);
    COLUMN(int32_t, DescID);
    COLUMN(double, QhCoe);
    NOTE(Comment);
  };
};
inline constinit CTblRoleEquip g_oTblRoleEquip;

struct CTblRoleEquipPos : Table<CTblRoleEquipPos, uint8_t> {
  static constexpr tables::File file = "data/roleequippos.tbl";
  struct CItem {
    COLUMN(uint8_t, Pos);
    COLUMN(std::string, Name);
    COLUMN(std::string, Desc);
    COLUMN(uint16_t, BaseEquipID);
    NOTE(Comment);
  };
};
inline constinit CTblRoleEquipPos g_oTblRoleEquipPos;

// Levels of comprehension, one for all pieces.
struct CTblRoleEquipLingWu : Table<CTblRoleEquipLingWu, uint16_t> {
  static constexpr tables::File file = "data/roleequiplingwu.tbl";
  struct CItem {
    // The whole key. As the level holds for all pieces, no position is needed to find the row.
    COLUMN(uint16_t, Level);
    COLUMN(uint16_t, CostItemID);
    COLUMN(int32_t, CostItemCount);
    COLUMN(int32_t, CostGold);
    COLUMN(int32_t, CostDiamond);
    // A value of 250 is 250 / 10000, or 2.5 percent.
    COLUMN(int32_t, Effect);  // of 10000
  };
};
inline constinit CTblRoleEquipLingWu g_oTblRoleEquipLingWu;

struct CTblRoleEquipCompose : Table<CTblRoleEquipCompose, uint16_t> {
  static constexpr tables::File file = "data/roleequipcompose.tbl";
  struct CItem {
    COLUMN(uint16_t, PieceID);
    COLUMN(int32_t, PieceNum);
    // A list, so the same pieces can lead to more than one outcome.
    COLUMN(std::vector<tagSTblCountProb>, ComposeEquip);
    COLUMN(int32_t, CostGold);
    COLUMN(int32_t, CostDiamond);
    NOTE(Desc);
  };
};
inline constinit CTblRoleEquipCompose g_oTblRoleEquipCompose;

struct CTblRoleEquipGem : Table<CTblRoleEquipGem, uint8_t> {
  static constexpr tables::File file = "data/roleequipgem.tbl";
  struct CItem {
    COLUMN(uint8_t, Level);
    COLUMN(double, PropCoe);
    COLUMN(uint16_t, ItemID);
    COLUMN(std::vector<tagSTblCountProb>, ComposeProb);
    NOTE(Desc);
  };
};
inline constinit CTblRoleEquipGem g_oTblRoleEquipGem;

// Strengthening, by position and level.
struct CTblRoleEquipQh : Table<CTblRoleEquipQh, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/roleequipqh.tbl";
  struct CItem {
    // The position comes first, then the level: (2, 10) is position 2 at level 10.
    COLUMN(uint16_t, Pos);
    COLUMN(uint16_t, Level);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(int32_t, Combat);
    COLUMN(tagSTblItemCount, NormalCost);
    COLUMN(int32_t, DiamondCost);
    NOTE(Comment);
  };
};
inline constinit CTblRoleEquipQh g_oTblRoleEquipQh;

// Head pictures to choose from.
struct CTblLeaderIcon : Table<CTblLeaderIcon, uint16_t> {
  static constexpr tables::File file = "data/leadericon.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint8_t, Type);
    COLUMN(uint16_t, IconResID);
    COLUMN(uint8_t, UnlockVip);
    NOTE(Desc);
  };
};
inline constinit CTblLeaderIcon g_oTblLeaderIcon;

// Properties that the player's profile shows.
struct CTblLeaderProp : Table<CTblLeaderProp, uint16_t> {
  static constexpr tables::File file = "data/leaderprop.tbl";
  struct CItem {
    // Has a row for each property, with Display as its only setting.
    COLUMN(uint16_t, PropID);
    COLUMN(uint8_t, Display);
  };
};
inline constinit CTblLeaderProp g_oTblLeaderProp;

struct CTblHonor : Table<CTblHonor, uint8_t> {
  static constexpr tables::File file = "data/honor.tbl";
  struct CItem {
    COLUMN(uint8_t, RankID);
    COLUMN(std::string, RankName);
    COLUMN(uint16_t, Icon);
    COLUMN(uint32_t, UpNeedExp);
    COLUMN(uint32_t, SingleExp);
    COLUMN(std::vector<tagSTblProp>, SingleProp);
    COLUMN(uint32_t, Cost);
    NOTE(Comment);
  };
};
inline constinit CTblHonor g_oTblHonor;

// Offers of honour.
struct CTblHonorGiven : Table<CTblHonorGiven, uint8_t> {
  static constexpr tables::File file = "data/honorgiven.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, Honor);
    // A single item with its count, so an offer cannot ask for two different items.
    COLUMN(tagSTblItemCount, CostItem);
    NOTE(Comment);
  };
};
inline constinit CTblHonorGiven g_oTblHonorGiven;

// Lines of command: row n of a group is level n, from 0.
struct CTblTongShuai : Table<CTblTongShuai, Group<uint8_t>> {
  static constexpr tables::File file = "data/tongshuai.tbl";
  struct CItem {
    COLUMN(uint8_t, Tid);
    // Must agree with the row's place in its group, which counts from 0: level 3 is the fourth
    // row. A missing or misplaced row would shift the levels after it.
    COLUMN(uint16_t, Level);
    COLUMN(tagSTblItemCount, CostItem);
    COLUMN(tagSTblProp, Prop);
    COLUMN(std::string, Icon);
    NOTE(Comment);
  };
};
inline constinit CTblTongShuai g_oTblTongShuai;

struct CTblTitle : Table<CTblTitle, uint16_t> {
  static constexpr tables::File file = "data/title.tbl";
  struct CItem {
    COLUMN(uint16_t, TitleID);
    COLUMN(std::vector<tagSTblProp>, Property);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    COLUMN(uint8_t, ActType);
    COLUMN(uint32_t, Cond);
    COLUMN(uint32_t, Value);
    COLUMN(std::string, ActDescription);
    COLUMN(uint16_t, IconID);
    NOTE(Comment);
  };
};
inline constinit CTblTitle g_oTblTitle;

// Units of a skill tree, by part.
struct CTblYuanLi : Table<CTblYuanLi, Group<uint8_t>> {
  static constexpr tables::File file = "data/yuanli.tbl";
  struct CItem {
    COLUMN(uint8_t, Part);
    // The part's name and icon are repeated in its rows, one row per unit, so a change has to be
    // made in all of them.
    COLUMN(std::string, PartName);
    COLUMN(int32_t, PartIcon);
    // Should occur once in a part. YuanLiUnitOf stops at the first match, so it would never return
    // a second row with the same id.
    COLUMN(uint16_t, UnitId);
    COLUMN(std::string, UnitName);
    COLUMN(int32_t, UnitIcon);
    COLUMN(uint8_t, Trunk);
    // As 0 means that no unit comes before, a unit numbered 0 could not be named here.
    COLUMN(uint16_t, PreUnitId);  // 0: none
    COLUMN(uint16_t, Star);
    COLUMN(uint16_t, Quality);
    COLUMN(std::vector<tagSTblItemCount>, ActiveItems);
    COLUMN(int32_t, YuanLi);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(std::vector<tagSTblYuanLiSkill>, Skill);
    NOTE(Comment);
  };
};
inline constinit CTblYuanLi g_oTblYuanLi;
// Needs both numbers, because the key of the table covers only the part. Null when the part has no
// such unit.
const CTblYuanLi::CItem* YuanLiUnitOf(uint8_t part, uint16_t unit);

// Master levels.
struct CTblYuanLiMaster : Table<CTblYuanLiMaster, uint16_t> {
  static constexpr tables::File file = "data/yuanlimaster.tbl";
  struct CItem {
    // The key of the table, so each master level has one row.
    COLUMN(uint16_t, Star);
    COLUMN(int32_t, YuanLiRate);
    COLUMN(int32_t, YuanLi);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(int32_t, Effect);
    COLUMN(std::string, EffectName);
    NOTE(Comment);
  };
};
inline constinit CTblYuanLiMaster g_oTblYuanLiMaster;

struct CTblYuanLiTrick : Table<CTblYuanLiTrick, Group<uint8_t>> {
  static constexpr tables::File file = "data/yuanlitrick.tbl";
  struct CItem {
    COLUMN(uint8_t, Part);
    COLUMN(std::string, PartName);
    // Found like UnitId in CTblYuanLi: first the part's group, then the first row in it with this
    // id.
    COLUMN(uint16_t, TrickID);
    COLUMN(std::string, TrickName);
    COLUMN(std::string, Desc);
    NOTE(Comment);
  };
};
inline constinit CTblYuanLiTrick g_oTblYuanLiTrick;
// Takes the part first and then the trick. The result is a row of the table itself, or null.
const CTblYuanLiTrick::CItem* YuanLiTrickOf(uint8_t part, uint16_t trick);
