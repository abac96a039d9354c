/*
 * Lists the shop tables as entries and answers questions about their rows, such as the price of a
 * run of purchases, the price that holds at a step or the supplies open at a level. The functions
 * keep nothing between calls and read the global tables, so their answers follow what is loaded at
 * the time.
 */
#include "tables/shop_tables.h"

#include "tables/base_tables.h"
#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::shopTables() {
  // The last number of each entry equals the count of COLUMN and NOTE lines in that table's CItem,
  // 14 for CTblRecharge, so change the two together.
  static const Entry entries[] = {
      {64, g_oTblRecharge, 14},
      {65, g_oTblHuiKui, 8},
      {66, g_oTblVipRight, 27},
      {67, g_oTblStoreLevel, 6},
      {68, g_oTblStoreCost, 4},
      {69, g_oTblStore, 6},
      {70, g_oTblTreasureGoldVIP, 3},
      {71, g_oTblTreasureGold, 7},
      {72, g_oTblTreasure, 9},
      {73, g_oTblLotteryCost, 5},
      {74, g_oTblLottery, 4},
      {85, g_oTblSpVip, 7},
      {86, g_oTblSpGetBack, 6},
      {87, g_oTblSpBuy, 10},
      {121, g_oTblMiBaoStore, 8},
      {124, g_oTblVIPStore, 9},
      {135, g_oTblZiZuanGiftLimit, 12},
      {138, g_oTblNuclearStore, 8},
      {139, g_oTblTowerFloorStore, 6},
      {158, g_oTblRefresh, 5},
      {161, g_oTblRankStore, 8},
      {180, g_oTblStoreDevil, 9},
      {183, g_oTblBossTowerReset, 3},
      {187, g_oTblTreasureGoldReward, 3},
      {228, g_oTblRepo, 7},
  };
  return entries;
}

uint8_t HighestVip() {
  const auto rows = g_oTblVipRight.Rows();
  return rows.empty() ? 0 : rows.back().Vip;
}

uint16_t StoreRefreshType(uint8_t store, uint16_t level) {
  using Row = CTblStoreLevel::CItem;
  const auto* row = tables::lastWithin(g_oTblStoreLevel.Get(store), &Row::MinLevel, &Row::MaxLevel, level);
  return row ? row->RefreshType : 0;
}

int64_t SpBuyTotal(uint32_t CTblSpBuy::CItem::*price, uint32_t made, uint32_t count) {
  int64_t total = 0;
  for (const auto& row : g_oTblSpBuy.Rows()) {
    // With made = 2 and count = 3 this takes rows 3, 4 and 5. Comparing Times first keeps the
    // unsigned subtraction from wrapping.
    if (row.Times > made && row.Times - made <= count) total += row.*price;
  }
  return total;
}

const CTblRefresh::CItem* RefreshPrice(uint16_t kind, uint16_t step) {
  // An int can go below 0 and end the loop; a uint16_t would wrap to 65535.
  for (int at = step; at >= 0; --at) {
    if (const auto* row = g_oTblRefresh.Get(kind, static_cast<uint16_t>(at))) return row;
  }
  return nullptr;
}

uint32_t RefreshSteps(uint16_t kind, uint16_t first) {
  // Wider than the key, so that it can reach 65536 and stop.
  uint32_t step = first;
  while (step <= UINT16_MAX && g_oTblRefresh.Get(kind, static_cast<uint16_t>(step))) ++step;
  return step - first;
}

std::vector<const CTblRepo::CItem*> OpenSupplies(uint16_t level) {
  std::vector<const CTblRepo::CItem*> open;
  for (const auto& supply : g_oTblRepo.Rows()) {
    const auto* system = g_oTblSystem.Get(supply.System);
    if (!system) break;
    if (system->OpenLevel <= level) open.push_back(&supply);
  }
  std::ranges::stable_sort(open, {}, &CTblRepo::CItem::ShowOrder);
  return open;
}
