#pragma once
// The words of the sample answers. What is gained or paid changes the account, and the player hears of it
// with the answer.
#include <map>
#include <vector>

#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "host/samples/server.h"
#include "tables/records.h"
#include "ui/item_count.h"

inline Dword ServerNow() { return SampleServer::Get().Now(); }
inline Dword HoursAgo(int hours) { return ServerNow() / 3600 * 3600 - Dword(hours * 3600); }  // on the hour
inline tagGMDT_PLAYER& Account() { return SampleServer::Get().account; }
inline void Keep(const tagGMDT_ITEM& item) { SampleServer::Get().Keep(item); }
void Refuse(auto& answer) { answer.m_nResult = 1; }

// A table's cell of one item or of several, so many times.
inline SampleItems ItemsOf(const tagSTblItemCount& cell, int times = 1) {
  return {{cell.ItemID, Int(cell.Count) * times}};
}
inline SampleItems ItemsOf(std::span<const tagSTblItemCount> cell, int times = 1) {
  SampleItems items;
  for (const auto& [item, count] : cell) items.push_back({item, Int(count) * times});
  return items;
}

// Answers them, for the list that shows them.
inline SampleItems Gain(const SampleItems& items) {
  for (const auto& [item, count] : items) SampleServer::Get().Change(item, count);
  return items;
}

// One entry for each thing: the list of gains shows ten.
inline SampleItems Summed(const SampleItems& items) {
  std::map<Word, Int> sums;
  for (const auto& [item, count] : items) sums[item] += count;
  SampleItems all;
  for (const auto& [item, sum] : sums) all.push_back({item, sum});
  return all;
}

// What a row names in that column; nothing without the row.
template <class Row, class Cell>
SampleItems ItemsIn(const Row* row, Cell Row::*column, int times = 1) {
  return row ? ItemsOf(row->*column, times) : SampleItems();
}
template <class Row, class Cell>
SampleItems Gain(const Row* row, Cell Row::*column, int times = 1) {
  return Gain(ItemsIn(row, column, times));
}

// The rewards of several rows, for the list that shows them.
SampleItems GainRewards(auto& table, const auto& ids) {
  SampleItems all;
  for (const auto id : ids) {
    const auto* const row = table.Get(id);
    for (const auto& item : row ? Gain(ItemsOf(row->Reward)) : SampleItems()) all.push_back(item);
  }
  return all;
}

// --- Prices, for SampleServer::Charge ---

inline SampleItems Gold(int64_t count) { return {{kItemGold, Int(count)}}; }
inline SampleItems Diamonds(int64_t count) { return {{kItemDiamond, Int(count)}}; }
// As a table of refresh prices tells the next purchases; the last price holds.
inline SampleItems RefreshCost(Word kind, int made, int count = 1) {
  std::vector<tagSTblItemCount> cost;
  GetRefreshCost(kind, Word(made), cost);
  SampleItems price = ItemsOf(cost);
  for (int i = 1; i < count && !price.empty(); ++i) {
    for (const auto& next : RefreshCost(kind, made + i)) price[0].m_nCount += next.m_nCount;
  }
  return price;
}
// The column that says so many diamonds.
template <class Row, class Cell>
SampleItems DiamondsIn(const Row* row, Cell Row::*column, int64_t times = 1) {
  return row ? Diamonds(row->*column * times) : SampleItems();
}

void GainExp(Dword exp);  // one level at the most
void TellStamina();       // after a change
enum DailyTask : Word { kDuelTask = 7, kBuildTask = 8 };
void CountTask(DailyTask task);  // once more done today
Int InDarkBag(Word item);        // dark hunting has a bag of its own, whose changes tell the new counts

void DrinkStamina(int drinks);  // the galaxy's explorers do

// --- Battles ---

// Into the answer that begins one.
void ArmForBattle(auto& begin, int life = 20000, int attack = 900) {
  begin.m_oPropBag.m_oVecProps = {{1, life}, {3, attack}};
  if constexpr (requires { begin.m_oLineUp; }) begin.m_oLineUp = player().m_oChuZhanBag.m_oLineUp;
}

inline SampleItems GainLoot() { return Gain({{1001, 4}, {1002, 2}, {1003, 1}}); }
