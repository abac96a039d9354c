#include "tables/welfare_tables.h"

#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::welfareTables() {
  static const Entry entries[] = {
      {75, g_oTblSignin, 8},          {89, g_oTblDaily, 13},
      {90, g_oTblDailyActive, 4},     {91, g_oTblDailyVIP, 4},
      {92, g_oTblAchieve, 10},        {94, g_oTblFuLiGiftLimit, 13},
      {95, g_oTblFuLiGiftVIP, 9},     {96, g_oTblFuLiSeven, 10},
      {97, g_oTblFuLiCZ, 9},          {106, g_oTblXFile, 5},
      {107, g_oTblXFileReward, 3},    {137, g_oTblFund, 9},
      {168, g_oTblMainTask, 8},       {169, g_oTblMainTaskReward, 4},
      {177, g_oTblFeedBack, 9},       {181, g_oTblVipBonus, 4},
      {190, g_oTblFuLiMillion, 7},    {191, g_oTblNewTask, 7},
      {215, g_oTblZhuanPan, 5},       {216, g_oTblZhuanPanLeJi, 4},
      {227, g_oTblAMSMonthFund, 3},   {230, g_oTblTimeOnline, 4},
      {231, g_oTblFuLiForever, 7},    {232, g_oTblFuLiNew, 6},
      {233, g_oTblFuLiNewGold, 7},    {234, g_oTblFuLiNewGoldRcg, 5},
      {235, g_oTblFuLiNewTypeNew, 5}, {236, g_oTblFuLiNewTypeNewRcg, 5},
      {237, g_oTblFuLiNewType, 6},    {238, g_oTblFuLiNewTypeRcg, 8},
      {245, g_oTblZLReward, 8},       {246, g_oTblZLTask, 7},
  };
  return entries;
}

const CTblZhuanPan::CItem* PrizeWheelAfter(uint32_t spins) {
  for (const auto& stage : g_oTblZhuanPan.Rows()) {
    if (spins < stage.Times) return &stage;
    spins -= stage.Times;
  }
  return nullptr;
}

const CTblFuLiNewGold::CItem* FuLiNewGoldOf(uint16_t level) {
  const auto rows = g_oTblFuLiNewGold.Rows();
  const auto* reached = tables::lastReached(rows, &CTblFuLiNewGold::CItem::Level, level);
  return reached || rows.empty() ? reached : &rows.front();
}

const CTblZLReward::CItem* PassLevelOf(uint8_t month, uint16_t level) {
  const auto levels = g_oTblZLReward.Get(month);
  return level >= 1 && level <= levels.size() ? &levels[level - 1u] : nullptr;
}

uint32_t ActivePointsOf(const CTblDaily::CItem& task, uint16_t level) {
  const auto* points = tables::firstAtLeast(task.Active, &tagSTblDailyLevelActive::Level, level);
  return points ? points->Active : 0;
}
