#pragma once
#include <algorithm>
#include <cstdint>
#include <span>

// Ways in which the game picks an entry from a row's list or a group. All answer null when there is none.
namespace tables {

// Price steps, limits by VIP level: the last entry that n reaches, in a list that ascends by this member.
template <class List, class Member>
auto* lastReached(const List& list, Member member, int64_t n) {
  const typename List::value_type* found = nullptr;
  for (const auto& entry : list) {
    if (entry.*member > n) break;
    found = &entry;
  }
  return found;
}

// The first entry whose member has this value.
template <class List, class Member>
auto* firstOf(List&& list, Member member, int64_t value) {
  const auto found = std::ranges::find(list, value, member);
  return found == list.end() ? nullptr : &*found;
}

// Rows that each cover a range of levels, both ends included: the first that holds this one.
template <class Row, class Range>
const Row* rowOfLevel(std::span<const Row> rows, Range Row::*range, int level) {
  for (const Row& row : rows) {
    if ((row.*range).Low <= level && level <= (row.*range).High) return &row;
  }
  return nullptr;
}

// Points by level: the first entry that is no lower than n.
template <class List, class Member>
auto* firstAtLeast(const List& list, Member member, int64_t n) {
  const auto found = std::ranges::find_if(list, [=](const auto& entry) { return entry.*member >= n; });
  return found == list.end() ? nullptr : &*found;
}

// Ranges of ranks, levels or combat power, both ends included. Where they overlap, the first row counts in
// some tables and the last in others.
template <class Row, class Bound>
const Row* firstWithin(std::span<const Row> rows, Bound Row::*low, Bound Row::*high, int64_t n) {
  for (const Row& row : rows) {
    if (row.*low <= n && n <= row.*high) return &row;
  }
  return nullptr;
}
template <class Row, class Bound>
const Row* lastWithin(std::span<const Row> rows, Bound Row::*low, Bound Row::*high, int64_t n) {
  while (!rows.empty() && (n < rows.back().*low || n > rows.back().*high)) rows = rows.first(rows.size() - 1);
  return rows.empty() ? nullptr : &rows.back();
}

// Rows numbered from 1: the first that fits, looked for up to the first number without a row.
template <class Get, class Fits>
auto firstStep(Get get, Fits fits) -> decltype(get(1)) {
  for (int step = 1; step <= UINT16_MAX; ++step) {
    const auto* row = get(static_cast<uint16_t>(step));
    if (!row || fits(*row)) return row;
  }
  return nullptr;
}

// For bars, discounts and shares of what a table names: 0 when the whole is 0.
inline int64_t percentOf(int64_t part, int64_t whole) { return whole ? part * 100 / whole : 0; }

}  // namespace tables
