#pragma once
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

// Rows that each cover a range of levels, both ends included: the first that holds this one.
template <class Row, class Range>
const Row* rowOfLevel(std::span<const Row> rows, Range Row::*range, int level) {
  for (const Row& row : rows) {
    if ((row.*range).Low <= level && level <= (row.*range).High) return &row;
  }
  return nullptr;
}

}  // namespace tables
