#pragma once
// The words of the sample answers. What is gained or paid changes the account, and the player hears of it
// with the answer.
#include <vector>

#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "host/samples/server.h"
#include "tables/records.h"

using SampleItems = std::vector<tagGMDT_ITEM_COUNT>;

inline Dword ServerNow() { return SampleServer::Get().Now(); }
inline Dword HoursAgo(int hours) { return ServerNow() - Dword(hours * 3600); }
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
inline void Pay(Word item, int64_t count) { SampleServer::Get().Change(item, -count); }
inline void Pay(const SampleItems& items) {
  for (const auto& [item, count] : items) Pay(item, count);
}

// What a row names in that column; nothing without the row.
template <class Row, class Cell>
SampleItems Gain(const Row* row, Cell Row::*column, int times = 1) {
  return row ? Gain(ItemsOf(row->*column, times)) : SampleItems();
}
template <class Row, class Cell>
void Pay(const Row* row, Cell Row::*column, int times = 1) {
  if (row) Pay(ItemsOf(row->*column, times));
}

void GainExp(Dword exp);  // one level at the most

// --- Battles ---

// Into the answer that begins one: strong enough for the sample stages, or frail for the modes that go on
// until the player falls.
enum Strength { kStrong, kFrail };
void ArmForBattle(auto& begin, Strength strength = kStrong) {
  const bool strong = strength == kStrong;
  begin.m_oPropBag.m_oVecProps = {{1, strong ? 20000 : 1500}, {3, strong ? 900 : 120}};  // life, attack
  if constexpr (requires { begin.m_oLineUp; }) begin.m_oLineUp = player().m_oChuZhanBag.m_oLineUp;
}

inline SampleItems GainLoot() { return Gain({{1001, 4}, {1002, 2}, {1003, 1}}); }
