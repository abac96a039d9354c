/*
 * Merges the groups of tables into one list, built at the first call and shared from then on.
 * LoadAllTables goes through it and fills the tables directly. A reload takes two steps instead:
 * ReadTables collects new rows, and SwapTables later hands them to their tables.
 */
#include "tables/registry.h"

#include <algorithm>

namespace tables {

const std::vector<Entry>& registry() {
  static const std::vector<Entry> all = [] {
    // Entry has a reference member and can't be assigned, as std::sort requires, so pointers are
    // sorted and the entries copied in that order.
    std::vector<const Entry*> sorted;
    for (const auto& entries :
         {baseTables(), battleTables(), buildTables(), campaignTables(), companionTables(), exploreTables(),
          frameTables(), guildTables(), itemTables(), leaderTables(), planeTables(), rivalTables(),
          shopTables(), welfareTables()}) {
      for (const Entry& entry : entries) sorted.push_back(&entry);
    }
    std::sort(sorted.begin(), sorted.end(),
              [](const Entry* a, const Entry* b) { return a->number < b->number; });
    std::vector<Entry> all;
    for (const Entry* entry : sorted) all.push_back(*entry);
    return all;
  }();
  return all;
}

FreshRows ReadTables(int first, int last) {
  FreshRows fresh;
  for (const Entry& entry : registry()) {
    // Both ends belong to the range; with first above last nothing is read.
    if (entry.number >= first && entry.number <= last) fresh.emplace_back(&entry.table, entry.table.Read());
  }
  return fresh;
}

void SwapTables(FreshRows fresh) {
  for (auto& [table, rows] : fresh) table->Swap(std::move(rows));
}

}  // namespace tables

bool LoadAllTables() {
  return std::ranges::all_of(tables::registry(),
                             [](const tables::Entry& entry) { return entry.table.LoadFromFile(); });
}
