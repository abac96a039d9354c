#include "tables/shop_tables.h"

#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::shopTables() {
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
    if (row.Times > made && row.Times - made <= count) total += row.*price;
  }
  return total;
}
