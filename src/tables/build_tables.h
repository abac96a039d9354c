#pragma once
#include <span>

#include "tables/records.h"
#include "tables/table.h"

// By building (1 base, 2 resources, 3 technology, 4 factory) and level.
struct CTblBuild : Table<CTblBuild, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/build.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint16_t, Level);
    COLUMN(uint16_t, BaseLevel);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(uint32_t, Limit);
    COLUMN(uint32_t, Boom);
    COLUMN(std::vector<tagSTblItemCount>, Cost);
    COLUMN(uint32_t, BuildTime);  // seconds
    NOTE(Comment);
  };
};
inline constinit CTblBuild g_oTblBuild;

struct CTblBuildRankReward : Table<CTblBuildRankReward, uint16_t> {
  static constexpr tables::File file = "data/buildrankreward.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint32_t, MinRank);
    COLUMN(uint32_t, MaxRank);
    COLUMN(std::vector<tagSTblItemCount>, DayReward);
    NOTE(Comment);
  };
};
inline constinit CTblBuildRankReward g_oTblBuildRankReward;

// Buildings of the resource centre.
struct CTblBuildRes : Table<CTblBuildRes, uint16_t> {
  static constexpr tables::File file = "data/buildres.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint8_t, ResType);
    COLUMN(std::string, Name);
    COLUMN(uint16_t, Type);
    COLUMN(uint16_t, LockLevel);
    COLUMN(std::string, Icon);
    NOTE(Comment);
  };
};
inline constinit CTblBuildRes g_oTblBuildRes;

struct CTblBuildResLevel : Table<CTblBuildResLevel, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/buildreslevel.tbl";
  struct CItem {
    COLUMN(uint16_t, Type);
    COLUMN(uint16_t, Level);
    COLUMN(uint32_t, Production);
    COLUMN(uint32_t, BuildTime);  // seconds
    COLUMN(std::vector<tagSTblItemCount>, Cost);
    COLUMN(uint32_t, Boom);
    NOTE(Comment);
  };
};
inline constinit CTblBuildResLevel g_oTblBuildResLevel;

struct CTblBuildTech : Table<CTblBuildTech, Pair<uint16_t, uint16_t>> {
  static constexpr tables::File file = "data/buildtech.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint16_t, Level);
    COLUMN(tagSTblProp, Prop);
    COLUMN(uint32_t, BuildTime);  // seconds
    COLUMN(std::vector<tagSTblItemCount>, Cost);
    COLUMN(uint32_t, Boom);
    COLUMN(std::string, Icon);
    NOTE(Comment);
  };
};
inline constinit CTblBuildTech g_oTblBuildTech;

// What the factory makes.
struct CTblBuildEquip : Table<CTblBuildEquip, uint16_t> {
  static constexpr tables::File file = "data/buildequip.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint8_t, Type);
    COLUMN(uint16_t, ItemID);
    COLUMN(uint16_t, OpenLevel);
    COLUMN(tagSTblItemCount, Paper);
    COLUMN(std::vector<tagSTblItemCount>, Cost);
    COLUMN(uint32_t, CostTime);  // seconds
    COLUMN(uint8_t, IsVisible);
    NOTE(Comment);
  };
};
inline constinit CTblBuildEquip g_oTblBuildEquip;

// By the level of the factory from which on a group holds.
struct CTblBuildEquipReward : Table<CTblBuildEquipReward, Group<uint16_t>> {
  static constexpr tables::File file = "data/buildequipreward.tbl";
  struct CItem {
    COLUMN(uint16_t, Level);
    COLUMN(uint8_t, ID);
    COLUMN(std::string, Title);
    COLUMN(std::vector<tagSTblItemCount>, Item);
    COLUMN(uint32_t, CostDiamond);
    NOTE(Comment);
  };
};
inline constinit CTblBuildEquipReward g_oTblBuildEquipReward;
std::span<const CTblBuildEquipReward::CItem> BuildEquipRewardsOf(uint16_t factoryLevel);

// Row n of a group is step n, from 1.
struct CTblBuildTask : Table<CTblBuildTask, Group<uint8_t>> {
  static constexpr tables::File file = "data/buildtask.tbl";
  struct CItem {
    COLUMN(uint8_t, Type);
    COLUMN(uint8_t, ID);
    COLUMN(uint32_t, ShowVar);
    COLUMN(std::string, Name);
    COLUMN(std::string, Goal);
    COLUMN(std::string, Description);
    COLUMN(std::string, Opeartion);
    COLUMN(uint32_t, Condition);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
    COLUMN(uint16_t, WindowID);
    COLUMN(uint32_t, OpenVar);
    NOTE(Comment);
  };
};
inline constinit CTblBuildTask g_oTblBuildTask;

// Divine weapons, by building.
struct CTblShenBing : Table<CTblShenBing, uint8_t> {
  static constexpr tables::File file = "data/shenbing.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(tagSTblItemCount, ActiveCost);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(std::string, EffectDesc);
    COLUMN(std::string, Desc);
    NOTE(Comment);
  };
};
inline constinit CTblShenBing g_oTblShenBing;

struct CTblShenBingLevel : Table<CTblShenBingLevel, Pair<uint8_t, uint16_t>> {
  static constexpr tables::File file = "data/shenbinglevel.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint16_t, Level);
    COLUMN(double, Result);
    COLUMN(tagSTblItemCount, UpCostItem);
    COLUMN(uint32_t, UpCostZhjy);
    COLUMN(uint16_t, Effect);
    COLUMN(std::string, EffectDesc);
    NOTE(Comment);
  };
};
inline constinit CTblShenBingLevel g_oTblShenBingLevel;
// The next level with a greater effect, or null.
const CTblShenBingLevel::CItem* NextShenBingEffect(uint8_t weapon, uint16_t level);

struct CTblShenBingQuality : Table<CTblShenBingQuality, Pair<uint8_t, uint16_t>> {
  static constexpr tables::File file = "data/shenbingquality.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint16_t, Quality);
    COLUMN(std::string, Name);
    COLUMN(uint8_t, Colour);
    COLUMN(std::vector<tagSTblItemCount>, UpCost);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(uint16_t, ResID);
    NOTE(Comment);
  };
};
inline constinit CTblShenBingQuality g_oTblShenBingQuality;

// Raw stones for the sockets of divine weapons.
struct CTblYuanShi : Table<CTblYuanShi, uint16_t> {
  static constexpr tables::File file = "data/yuanshi.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, Name);
    COLUMN(uint8_t, Pos);
    COLUMN(uint16_t, Quality);
    COLUMN(uint8_t, QualityShow);
    COLUMN(std::vector<tagSTblProp>, Prop);
    NOTE(Comment);
  };
};
inline constinit CTblYuanShi g_oTblYuanShi;

// Recipes of raw stones.
struct CTblYuanShiCom : Table<CTblYuanShiCom, uint16_t> {
  static constexpr tables::File file = "data/yuanshicom.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(tagSTblItemCount, Item);
    COLUMN(tagSTblItemCount, SpecialItem);
    COLUMN(uint16_t, FailProp);  // of 10000
    COLUMN(uint8_t, FailCost);
    NOTE(Comment);
  };
};
inline constinit CTblYuanShiCom g_oTblYuanShiCom;
const CTblYuanShiCom::CItem* YuanShiComOf(uint16_t stone);  // the recipe that takes this stone
