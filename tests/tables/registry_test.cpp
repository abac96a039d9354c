/*
 * Checks each registered table against its own description: it writes a file with one row made
 * from the column list, loads it, finds the row by its key and looks for a mark in each member
 * that is read. On the way it collects numbers and file names to prove that none is used twice.
 */
#include "tables/registry.h"

#include <gtest/gtest.h>

#include <cstring>
#include <set>

#include "support/logged.h"
#include "table_files.h"
#include "tables/define.h"
#include "tables/effect_tables.h"

using tables::Column;

// A cell that leaves a mark in every member, whatever its type.
static std::string sample(const Column& column, size_t place) {
  // An action list with an incomplete item is dropped, so a lone number would leave no mark.
  if (column.type && *column.type == typeid(EffActionLists)) return "1,1,1";
  // Place + 1 keeps the mark off zero, which an unset member would also show. The third column
  // with three fields gets 3;1;2.
  std::string cell = std::to_string(place + 1);
  for (int field = 1; field < column.fields; ++field) cell += ";" + std::to_string(field);
  return cell;
}

static bool isMarked(const Column& column, const void* row, size_t place) {
  const char* member = static_cast<const char*>(row) + column.offset;
  if (column.number) return column.number(member) == static_cast<int64_t>(place + 1);
  if (*column.type == typeid(std::string)) {
    return *reinterpret_cast<const std::string*>(member) == std::to_string(place + 1);
  }
  // Other types are only checked for any byte that is not zero.
  return std::any_of(member, member + column.size, [](char byte) { return byte != 0; });
}

static std::string smallFile(const std::vector<Column>& columns) {
  std::string header, row;
  for (size_t i = 0; i < columns.size(); ++i) {
    header += (i ? "\t" : "") + std::string(columns[i].name);
    row += (i ? "\t" : "") + sample(columns[i], i);
  }
  return "notes\n" + header + "\ntypes\n" + row + "\n";
}

TEST(Registry, EveryTableLoadsItsColumnsAndFindsARow) {
  std::set<int> numbers;
  std::set<std::string> files;
  std::vector<tables::Entry> all = tables::registry();
  for (const tables::Entry& entry : tables::effectTables()) all.push_back(entry);
  for (const tables::Entry& entry : all) {
    const tables::Type& type = entry.table.type();
    SCOPED_TRACE(type.file);
    // Several entries may have number 0, so it is left out of the check.
    EXPECT_TRUE(!entry.number || numbers.insert(entry.number).second)
        << "number " << entry.number << " is taken";
    EXPECT_TRUE(files.insert(type.file).second) << "another table reads this file";
    ASSERT_EQ(type.columns.size(), static_cast<size_t>(entry.columns));
    for (size_t key = 0; key < type.keys.size(); ++key) {
      ASSERT_TRUE(*type.keys[key] == *type.columns[key].type) << "the key has another type than its column";
    }

    Logged log;
    TableText file(smallFile(type.columns));
    ASSERT_TRUE(entry.table.LoadFromFile()) << ::testing::PrintToString(log.lines);
    EXPECT_EQ(file.path, type.file);
    // Picked by the count of key columns. The first two columns hold 1 and 2, so a pair is looked
    // up with the first key in the upper 32 bits and the second in the lower.
    const int64_t keys[] = {0, 1, int64_t{1} << 32 | 2};
    const tables::RowSpan found = entry.table.Find(keys[type.keys.size()]);
    ASSERT_EQ(found.count, 1u);
    for (size_t i = 0; i < type.columns.size(); ++i) {
      const Column& column = type.columns[i];
      EXPECT_TRUE(!column.read || isMarked(column, found.first, i)) << column.name;
    }
    entry.table.Reset();
  }
  // The numbers are distinct, so their count equals the largest one only if they run from 1
  // without a gap.
  EXPECT_EQ(static_cast<int>(numbers.size()), *numbers.rbegin()) << "a number has no table";
  EXPECT_GE(numbers.size(), 253u) << "the last table is gone";
}
