/*
 * Lists the rival tables for the registry and answers questions that a key can't: which range a
 * rank, distance or combat value falls in, and which name a random number gives. The lookups work
 * on the rows loaded at that moment and differ in what they return when nothing fits: null, the
 * last row or a zero.
 */
#include "tables/rival_tables.h"

#include <algorithm>

#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::rivalTables() {
  static const Entry entries[] = {
      {98, g_oTblRobot, 6},           {99, g_oTblRobotName, 2},          {100, g_oTblArenaReward, 5},
      {101, g_oTblArenaWinLose, 4},   {115, g_oTblNebulaMine, 4},        {116, g_oTblNebulaChest, 6},
      {117, g_oTblNebulaRobType, 4},  {118, g_oTblNebulaRobRate, 5},     {119, g_oTblNebulaRobot, 5},
      {120, g_oTblNebulaRobComb, 2},  {128, g_oTblDarkCombat, 3},        {129, g_oTblDarkBoss, 13},
      {130, g_oTblDarkLevel, 6},      {131, g_oTblDarkTech, 8},          {132, g_oTblDarkRefresh, 2},
      {133, g_oTblDarkDraw, 3},       {134, g_oTblDarkStore, 4},         {192, g_oTblRankReward, 5},
      {223, g_oTblMine, 11},          {224, g_oTblMineLucky, 6},         {225, g_oTblMineEnergy, 5},
      {226, g_oTblMineRank, 4},       {247, g_oTblCrossArenaReward, 4},  {248, g_oTblCrossRobot, 6},
      {249, g_oTblCrossRobotName, 2}, {250, g_oTblCrossArenaWinLose, 4},
  };
  return entries;
}

const CTblArenaReward::CItem* ArenaRewardOf(uint32_t rank) {
  using Row = CTblArenaReward::CItem;
  return tables::firstWithin(g_oTblArenaReward.Rows(), &Row::MinRank, &Row::MaxRank, rank);
}

const CTblCrossArenaReward::CItem* CrossArenaRewardOf(uint32_t rank) {
  using Row = CTblCrossArenaReward::CItem;
  return tables::firstWithin(g_oTblCrossArenaReward.Rows(), &Row::MinRank, &Row::MaxRank, rank);
}

// Uses lastWithin where the arena lookups use firstWithin. The two differ only if ranges overlap.
const CTblMineRank::CItem* MineRankRewardOf(uint32_t rank) {
  using Row = CTblMineRank::CItem;
  return tables::lastWithin(g_oTblMineRank.Rows(), &Row::MinRank, &Row::MaxRank, rank);
}

const CTblMineEnergy::CItem* MineEnergyOf(uint32_t distance) {
  using Row = CTblMineEnergy::CItem;
  const auto rows = g_oTblMineEnergy.Rows();
  const auto* row = tables::firstWithin(rows, &Row::Min, &Row::Max, distance);
  // A distance in no range gets the last row, whether it lies beyond all ranges or in a gap
  // between them. Null is left for an empty table.
  return row || rows.empty() ? row : &rows.back();
}

std::string RobotNameOf(uint32_t random) {
  const auto rows = g_oTblRobotName.Rows();
  // Also keeps the remainder below from dividing by zero.
  if (rows.empty()) return {};
  // With three rows, 7 gives ID 1. If that ID is missing, the first row steps in.
  const auto* row = g_oTblRobotName.Get(static_cast<uint16_t>(random % rows.size()));
  return (row ? *row : rows.front()).RobotName;
}

uint16_t DarkMonsterLevel(const CTblDarkBoss::CItem& boss, uint32_t combatPoint) {
  using Row = CTblDarkCombat::CItem;
  // The product is a double, so it doesn't wrap at 32 bits. The clamp must come before the cast,
  // which is undefined for values outside int32_t: 3000000000 at a factor of 1 becomes 2147483647.
  const double weighted = std::clamp<double>(combatPoint * boss.CombatCoe, INT32_MIN, INT32_MAX);
  const auto* row = tables::lastWithin(g_oTblDarkCombat.Rows(), &Row::CombatMin, &Row::CombatMax,
                                       static_cast<int32_t>(weighted));
  return row ? row->Level : 0;
}
