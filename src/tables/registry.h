#pragma once
#include <memory>
#include <span>
#include <utility>
#include <vector>

#include "tables/rows.h"

namespace tables {

// A table's place in the registry. The count of columns is the file's own, kept to check the column list.
struct Entry {
  int number;
  TableBase& table;
  int columns;
};

const std::vector<Entry>& registry();  // in ascending order of the numbers

// To load tables again beside the game: a worker reads, the game thread swaps in.
using FreshRows = std::vector<std::pair<TableBase*, std::unique_ptr<RowSet>>>;
FreshRows ReadTables(int first, int last);
void SwapTables(FreshRows fresh);

// Each source file of tables offers its own.
std::span<const Entry> baseTables();
std::span<const Entry> battleTables();
std::span<const Entry> buildTables();
std::span<const Entry> campaignTables();
std::span<const Entry> companionTables();
std::span<const Entry> exploreTables();
std::span<const Entry> frameTables();
std::span<const Entry> guildTables();
std::span<const Entry> itemTables();
std::span<const Entry> leaderTables();
std::span<const Entry> planeTables();
std::span<const Entry> rivalTables();
std::span<const Entry> shopTables();
std::span<const Entry> welfareTables();
std::span<const Entry> effectTables();  // not in the registry: loaded once and never again

}  // namespace tables

// All tables in order, up to the first that doesn't load to its end.
bool LoadAllTables();
