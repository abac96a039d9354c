/*
 * Describes the tables for arenas, robots, nebula, dark hunting and mines, each struct with its
 * data file, key type and columns. Several are searched by a range between two columns instead of
 * by key, through the functions declared beside them, so their rows have to fit together as
 * ranges. A Group key, unlike a plain one, lets many rows share its value. The global under each
 * struct is the object that rivalTables lists, with a count that includes the NOTE columns.
 */
#pragma once
#include "tables/records.h"
#include "tables/table.h"

// Ranges of ranks, the best first, from 1 without gaps.
struct CTblArenaReward : Table<CTblArenaReward, uint8_t> {
  static constexpr tables::File file = "data/arenareward.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    // The smaller number is the better rank. With ranges 1 to 1, 2 to 3 and 4 to 10, rank 5
    // belongs to the third row.
    COLUMN(uint32_t, MinRank);
    COLUMN(uint32_t, MaxRank);
    COLUMN(std::vector<tagSTblItemCount>, DayReward);
    COLUMN(double, ExcRank);
  };
};
inline constinit CTblArenaReward g_oTblArenaReward;
// Null for a rank in no range, such as 0 or one past the last MaxRank.
const CTblArenaReward::CItem* ArenaRewardOf(uint32_t rank);

struct CTblArenaWinLose : Table<CTblArenaWinLose, uint8_t> {
  static constexpr tables::File file = "data/arenawinlose.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    // These bounds have 16 bits, while the CombatPoint of a robot has 32, so they can't reach
    // values above 65535.
    COLUMN(uint16_t, MinCombatVal);
    COLUMN(uint16_t, MaxCombatVal);
    COLUMN(uint16_t, HighWinning);
  };
};
inline constinit CTblArenaWinLose g_oTblArenaWinLose;

struct CTblRobot : Table<CTblRobot, uint16_t> {
  static constexpr tables::File file = "data/robot.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint16_t, Level);
    COLUMN(uint32_t, CombatPoint);
    COLUMN(std::vector<uint8_t>, MainGetType);
    COLUMN(uint8_t, SecCount);
    COLUMN(std::vector<uint8_t>, PetMechaGetType);
  };
};
inline constinit CTblRobot g_oTblRobot;

// From 0 without gaps.
struct CTblRobotName : Table<CTblRobotName, uint16_t> {
  static constexpr tables::File file = "data/robotname.tbl";
  struct CItem {
    // RobotNameOf uses a remainder of the row count as the ID. With IDs 1 to 3 instead of 0 to 2,
    // a remainder of 0 would fall back to the first name and the third would never come up.
    COLUMN(uint16_t, ID);
    COLUMN(std::string, RobotName);
  };
};
inline constinit CTblRobotName g_oTblRobotName;
std::string RobotNameOf(uint32_t random);  // any number gives a name, if there is one

// Row 1 has the four items that the diamond takes.
struct CTblNebulaMine : Table<CTblNebulaMine, uint8_t> {
  static constexpr tables::File file = "data/nebulamine.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    // The type sets no length, so the four items of row 1 rest on the data alone.
    COLUMN(std::vector<tagSTblItemCount>, ItemsReq);
    COLUMN(uint16_t, Package);
    NOTE(Desc);
  };
};
inline constinit CTblNebulaMine g_oTblNebulaMine;

struct CTblNebulaChest : Table<CTblNebulaChest, uint8_t> {
  static constexpr tables::File file = "data/nebulachest.tbl";
  struct CItem {
    COLUMN(uint8_t, ChestID);
    COLUMN(uint16_t, Package);
    COLUMN(uint32_t, ZiZuanCost);
    COLUMN(uint32_t, DiamondCost);
    COLUMN(std::string, Tip1);
    NOTE(Desc);
  };
};
inline constinit CTblNebulaChest g_oTblNebulaChest;

struct CTblNebulaRobType : Table<CTblNebulaRobType, uint8_t> {
  static constexpr tables::File file = "data/nebularobtype.tbl";
  struct CItem {
    // The material is the key, so it has one energy cost and one item to rob.
    COLUMN(uint8_t, Material);
    COLUMN(uint16_t, EnergyCost);
    COLUMN(uint16_t, RobItemID);
    NOTE(Desc);
  };
};
inline constinit CTblNebulaRobType g_oTblNebulaRobType;

// Chances of a robbery.
struct CTblNebulaRobRate : Table<CTblNebulaRobRate, uint8_t> {
  static constexpr tables::File file = "data/nebularobrate.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(std::string, Desc);
    COLUMN(double, SuccessRate);
    // The bounds are fractions, so ranges that look adjacent may leave a gap: 0.805 lies in
    // neither a range up to 0.8 nor one from 0.81.
    COLUMN(double, CombatRateMin);
    COLUMN(double, CombatRateMax);
  };
};
inline constinit CTblNebulaRobRate g_oTblNebulaRobRate;

// Keyed by level, where CTblRobot has an ID and keeps the level as a plain column.
struct CTblNebulaRobot : Table<CTblNebulaRobot, uint16_t> {
  static constexpr tables::File file = "data/nebularobot.tbl";
  struct CItem {
    COLUMN(uint16_t, Level);
    COLUMN(uint32_t, CombatPoint);
    COLUMN(std::vector<uint16_t>, RandMember);
    COLUMN(std::vector<uint16_t>, RandPet);
    COLUMN(std::vector<uint16_t>, MemberSkills);
  };
};
inline constinit CTblNebulaRobot g_oTblNebulaRobot;

struct CTblNebulaRobComb : Table<CTblNebulaRobComb, uint16_t> {
  static constexpr tables::File file = "data/nebularobcomb.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::vector<uint8_t>, Comb);
  };
};
inline constinit CTblNebulaRobComb g_oTblNebulaRobComb;

struct CTblDarkBoss : Table<CTblDarkBoss, uint16_t> {
  static constexpr tables::File file = "data/darkboss.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint16_t, TitlePicID);
    COLUMN(std::string, BossName);
    COLUMN(uint16_t, CampaignID);
    COLUMN(uint8_t, Difficulty);
    // DarkMonsterLevel multiplies the combat points by this before it looks for a range: 10000
    // points at 1.25 count as 12500. A larger factor thus moves the same player up the ranges of
    // CTblDarkCombat.
    COLUMN(double, CombatCoe);
    COLUMN(uint16_t, StopItemID);
    COLUMN(uint16_t, DropPackage);
    // Ids alone; DropDisplay2 is the list that has counts as well.
    COLUMN(std::vector<uint16_t>, DropDisplay);
    COLUMN(std::vector<tagSTblItemCount>, DropDisplay2);
    COLUMN(std::vector<uint16_t>, MustDropDisplay);
    COLUMN(uint16_t, Treasure);
    NOTE(Desc);
  };
};
inline constinit CTblDarkBoss g_oTblDarkBoss;
uint16_t DarkMonsterLevel(const CTblDarkBoss::CItem& boss, uint32_t combatPoint);  // 0: in no range

// Monster levels by combat power.
struct CTblDarkCombat : Table<CTblDarkCombat, uint16_t> {
  static constexpr tables::File file = "data/darkcombat.tbl";
  struct CItem {
    // DarkMonsterLevel returns 0 for no range, so a row with level 0 could not be told from a
    // miss.
    COLUMN(uint16_t, Level);
    // The weighted value loses its fraction before the search, so 12500.9 is looked up as 12500.
    // Ranges that end at 12500 and go on at 12501 leave no gap.
    COLUMN(int32_t, CombatMin);
    COLUMN(int32_t, CombatMax);
  };
};
inline constinit CTblDarkCombat g_oTblDarkCombat;

struct CTblDarkLevel : Table<CTblDarkLevel, uint16_t> {
  static constexpr tables::File file = "data/darklevel.tbl";
  struct CItem {
    COLUMN(uint16_t, Level);
    COLUMN(std::string, Name);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(uint32_t, Combat);
    // "3;70|4;30" pairs boss ID 3 with 70 and ID 4 with 30.
    COLUMN(std::vector<tagSTblIDProb>, BossProb);
    NOTE(Desc);
  };
};
inline constinit CTblDarkLevel g_oTblDarkLevel;

// Techniques by the player's level of dark hunting.
struct CTblDarkTech : Table<CTblDarkTech, Group<uint16_t>> {
  static constexpr tables::File file = "data/darktech.tbl";
  struct CItem {
    // Not unique: a level has a row for each of its techniques, and ID tells them apart.
    COLUMN(uint16_t, Level);
    COLUMN(uint8_t, ID);
    COLUMN(std::string, Name);
    COLUMN(std::vector<tagSTblProp>, Prop);
    COLUMN(uint32_t, Combat);
    COLUMN(std::vector<uint16_t>, ActiveItem);
    COLUMN(uint16_t, LevelLimit);
    NOTE(Desc);
  };
};
inline constinit CTblDarkTech g_oTblDarkTech;

// Row 1 is the first refresh of the day.
struct CTblDarkRefresh : Table<CTblDarkRefresh, uint8_t> {
  static constexpr tables::File file = "data/darkrefresh.tbl";
  struct CItem {
    // The price of the next refresh is one row beyond those made: after two refreshes it is row 3.
    COLUMN(uint8_t, Times);
    // Signed, unlike Diamond in CTblDarkDraw.
    COLUMN(int32_t, Diamond);
  };
};
inline constinit CTblDarkRefresh g_oTblDarkRefresh;

// By the boss's difficulty and the draws made.
struct CTblDarkDraw : Table<CTblDarkDraw, Pair<uint8_t, uint8_t>> {
  static constexpr tables::File file = "data/darkdraw.tbl";
  struct CItem {
    // The same number of draws can have another price at another difficulty: (1, 2) and (3, 2) are
    // separate rows.
    COLUMN(uint8_t, Difficulty);
    COLUMN(uint8_t, Times);
    COLUMN(uint32_t, Diamond);
  };
};
inline constinit CTblDarkDraw g_oTblDarkDraw;

struct CTblDarkStore : Table<CTblDarkStore, uint16_t> {
  static constexpr tables::File file = "data/darkstore.tbl";
  struct CItem {
    COLUMN(uint16_t, ItemID);
    // Buying and selling have separate prices in one row, and nothing here keeps the second below
    // the first.
    COLUMN(uint32_t, BuyDarkPoint);
    COLUMN(uint32_t, SellDarkPoint);
    NOTE(Desc);
  };
};
inline constinit CTblDarkStore g_oTblDarkStore;

// By ranking.
struct CTblRankReward : Table<CTblRankReward, Group<uint8_t>> {
  static constexpr tables::File file = "data/rankreward.tbl";
  struct CItem {
    // Choose the ranking first. The ranges belong to one ranking, so rank 1 can occur once under
    // each type.
    COLUMN(uint8_t, Type);
    COLUMN(uint16_t, ID);
    COLUMN(uint32_t, MinRank);
    COLUMN(uint32_t, MaxRank);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
  };
};
inline constinit CTblRankReward g_oTblRankReward;

// Ranges of ranks.
struct CTblCrossArenaReward : Table<CTblCrossArenaReward, uint8_t> {
  static constexpr tables::File file = "data/crossarenareward.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint32_t, MinRank);
    COLUMN(uint32_t, MaxRank);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
  };
};
inline constinit CTblCrossArenaReward g_oTblCrossArenaReward;
// Looks up the rank as ArenaRewardOf does, but in this table; null when no range has it.
const CTblCrossArenaReward::CItem* CrossArenaRewardOf(uint32_t rank);

// Same columns as CTblRobot, but another file and another row type, so rows of the two can't be
// exchanged.
struct CTblCrossRobot : Table<CTblCrossRobot, uint16_t> {
  static constexpr tables::File file = "data/crossrobot.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(uint16_t, Level);
    COLUMN(uint32_t, CombatPoint);
    COLUMN(std::vector<uint8_t>, MainGetType);
    COLUMN(uint8_t, SecCount);
    COLUMN(std::vector<uint8_t>, PetMechaGetType);
  };
};
inline constinit CTblCrossRobot g_oTblCrossRobot;

// RobotNameOf doesn't draw from this table, only from CTblRobotName.
struct CTblCrossRobotName : Table<CTblCrossRobotName, uint16_t> {
  static constexpr tables::File file = "data/crossrobotname.tbl";
  struct CItem {
    COLUMN(uint16_t, ID);
    COLUMN(std::string, RobotName);
  };
};
inline constinit CTblCrossRobotName g_oTblCrossRobotName;

struct CTblCrossArenaWinLose : Table<CTblCrossArenaWinLose, uint8_t> {
  static constexpr tables::File file = "data/crossarenawinlose.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint16_t, MinCombatVal);
    COLUMN(uint16_t, MaxCombatVal);
    COLUMN(uint16_t, HighWinning);
  };
};
inline constinit CTblCrossArenaWinLose g_oTblCrossArenaWinLose;

struct CTblMine : Table<CTblMine, uint8_t> {
  static constexpr tables::File file = "data/mine.tbl";
  struct CItem {
    COLUMN(uint8_t, MineID);
    COLUMN(std::string, Name);
    COLUMN(std::vector<tagSTblItemCount>, OutputResource);
    COLUMN(uint32_t, GetHonor);
    COLUMN(int32_t, GetIntegral);
    COLUMN(uint8_t, LoseResource);
    COLUMN(uint16_t, PackageID);
    // 16 bits hold at most 65535 seconds, which is 18 hours, 12 minutes and 15 seconds.
    COLUMN(uint16_t, MiningTime);  // seconds
    COLUMN(int32_t, UpExp);
    // A list of counts with their chances, so one row can have several outcomes.
    COLUMN(std::vector<tagSTblCountProb>, UpProb);
    NOTE(Comment);
  };
};
inline constinit CTblMine g_oTblMine;

struct CTblMineLucky : Table<CTblMineLucky, uint8_t> {
  static constexpr tables::File file = "data/minelucky.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    // Both bounds have 32 bits, unlike those of CTblMineEnergy.
    COLUMN(uint32_t, MinLucky);
    COLUMN(uint32_t, MaxLucky);
    COLUMN(uint16_t, LuckyProp);
    COLUMN(uint16_t, PackageID);
    NOTE(Comment);
  };
};
inline constinit CTblMineLucky g_oTblMineLucky;

// What a robbery costs, by the distance of the servers.
struct CTblMineEnergy : Table<CTblMineEnergy, uint8_t> {
  static constexpr tables::File file = "data/mineenergy.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    // The last row has to be the farthest range, because MineEnergyOf falls back to it. With 0 to
    // 10 and 11 to 50, a distance of 80 costs what the second row says.
    COLUMN(uint16_t, Min);
    COLUMN(uint16_t, Max);
    COLUMN(uint32_t, CostEnergy);
    NOTE(Comment);
  };
};
inline constinit CTblMineEnergy g_oTblMineEnergy;
const CTblMineEnergy::CItem* MineEnergyOf(uint32_t distance);  // the last row for all beyond

// Ranges of ranks.
struct CTblMineRank : Table<CTblMineRank, uint8_t> {
  static constexpr tables::File file = "data/minerank.tbl";
  struct CItem {
    COLUMN(uint8_t, ID);
    COLUMN(uint32_t, MinRank);
    COLUMN(uint32_t, MaxRank);
    COLUMN(std::vector<tagSTblItemCount>, Reward);
  };
};
inline constinit CTblMineRank g_oTblMineRank;
// Null when no range holds the rank; unlike MineEnergyOf, it has no fallback to the last row.
const CTblMineRank::CItem* MineRankRewardOf(uint32_t rank);
