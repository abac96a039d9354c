#pragma once
#include <gtest/gtest.h>

#include <map>
#include <string>
#include <vector>

#include "tables/define.h"

// Fills a table with rows that name only the cells that matter: {{"MonsterID", "7"}, {"MonsterType", "5"}}.
using TableRow = std::map<std::string, std::string>;

inline std::string emptyCell(const tables::Column& column) {
  if (!column.read) return "";
  if (column.number) return "0";
  const std::string type = column.type->name();
  if (column.fields == 0 || type.find("vector") != type.npos) return "";
  std::string cell = "0";
  for (int i = 1; i < column.fields; ++i) cell += ";0";
  return cell;
}

inline void fillRows(tables::TableBase& table, const std::vector<TableRow>& rows) {
  std::string text = "-\r\n";
  const std::vector<tables::Column>& columns = table.type().columns;
  for (const tables::Column& column : columns) text += std::string(column.name) + "\t";
  text.back() = '\r';
  text += "\n-\r\n";
  for (const TableRow& row : rows) {
    size_t used = 0;
    for (const tables::Column& column : columns) {
      const auto cell = row.find(column.name);
      used += cell != row.end();
      text += (cell != row.end() ? cell->second : emptyCell(column)) + "\t";
    }
    EXPECT_EQ(used, row.size()) << "a cell names no column of " << table.type().file;
    text.back() = '\r';
    text += "\n";
  }
  std::string utf16 = "\xFF\xFE";
  for (const char c : text) {
    utf16 += c;
    utf16 += '\0';
  }
  table.Reset();
  EXPECT_TRUE(table.LoadFromString(utf16)) << text;
}
