#include "tables/welfare_tables.h"

#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::welfareTables() {
  static const Entry entries[] = {
      {75, g_oTblSignin, 8},      {89, g_oTblDaily, 13},          {90, g_oTblDailyActive, 4},
      {91, g_oTblDailyVIP, 4},    {92, g_oTblAchieve, 10},        {94, g_oTblFuLiGiftLimit, 13},
      {95, g_oTblFuLiGiftVIP, 9}, {96, g_oTblFuLiSeven, 10},      {97, g_oTblFuLiCZ, 9},
      {106, g_oTblXFile, 5},      {107, g_oTblXFileReward, 3},    {137, g_oTblFund, 9},
      {168, g_oTblMainTask, 8},   {169, g_oTblMainTaskReward, 4}, {177, g_oTblFeedBack, 9},
      {181, g_oTblVipBonus, 4},   {190, g_oTblFuLiMillion, 7},    {191, g_oTblNewTask, 7},
  };
  return entries;
}

uint32_t ActivePointsOf(const CTblDaily::CItem& task, uint16_t level) {
  const auto* points = tables::firstAtLeast(task.Active, &tagSTblDailyLevelActive::Level, level);
  return points ? points->Active : 0;
}
