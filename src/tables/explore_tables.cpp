/*
 * Lists the tables of patrols, exploring and flying chess for registration and answers three
 * questions about their rows.
 */
#include "tables/explore_tables.h"

#include <algorithm>

#include "tables/define.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::exploreTables() {
  static const Entry entries[] = {
      {159, g_oTblPatrolTask, 11},
      {160, g_oTblPatrolMemberSp, 4},
      {162, g_oTblExplore, 16},
      {163, g_oTblExploreGemCost, 3},
      {164, g_oTblExploreTreasure, 4},
      {193, g_oTblFlyingChess, 11},
      {194, g_oTblFlyingChessPaper, 8},
      {195, g_oTblFlyingChessRankReward, 5},
      {196, g_oTblFlyingChessIntegrationReward, 6},
  };
  return entries;
}

const tagSTblPieceCount* PatrolFragmentsOf(const CTblPatrolTask::CItem& task, uint16_t quality) {
  const tagSTblPieceCount* found = nullptr;
  for (const auto& entry : task.MoreFragment) {
    // The last match wins: of 50, 40 and 30, a quality of 35 finds 40.
    if (entry.Quality >= quality) found = &entry;
  }
  return found;
}

const CTblPatrolMemberSp::CItem* PatrolSpPrice(uint32_t made) {
  const auto rows = g_oTblPatrolMemberSp.Rows();
  if (rows.empty()) return nullptr;
  // Counts beyond the last row use its price. The limit comes before the cast, which would turn
  // 65537 into 1.
  return g_oTblPatrolMemberSp.Get(static_cast<uint16_t>(std::min<uint32_t>(made, rows.back().Times)));
}

uint16_t FreeGemDraws() {
  uint16_t draws = 0;
  for (const auto& row : g_oTblExploreGemCost.Rows()) {
    // Rows with Times 1, 2 and 3 at 0, 0 and 20 diamonds give 2.
    if (row.Diamond >= 1) break;
    draws = row.Times;
  }
  return draws;
}
