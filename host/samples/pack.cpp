#include "host/samples/pack.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <vector>

#include "engine/files.h"
#include "engine/label.h"
#include "engine/log.h"
#include "tables/define.h"
#include "tables/port.h"
#include "tables/registry.h"

namespace {
using Cells = std::vector<std::string>;
using Row = std::map<std::string, std::string>;        // by the column's name
using Rows = std::map<std::string, std::vector<Row>>;  // by the table's file

Cells split(const std::string& line) {
  Cells cells;
  std::istringstream in(line);
  for (std::string cell; std::getline(in, cell, '\t');) {
    if (!cell.empty()) cells.push_back(cell == "-" ? "" : cell);
  }
  return cells;
}

// Two blanks or more part cells as a tab does.
std::string withTabs(std::string line) {
  for (size_t at; (at = line.find("  ")) != line.npos;)
    line.replace(at, line.find_first_not_of(' ', at) - at, "\t");
  return line;
}

void readText(const std::filesystem::path& path, Rows& rows) {
  std::ifstream in(path);
  std::string table;
  Cells names;
  for (std::string line; std::getline(in, line);) {
    if (line.empty() || line[0] == '#') continue;
    const Cells cells = split(withTabs(line));
    if (line[0] == '[') {
      table = "data/" + line.substr(1, line.find(']') - 1) + ".tbl";
      names.clear();
    } else if (names.empty()) {
      names = cells;
    } else {
      if (cells.size() > names.size()) engine::log("sample row with too many cells: %s", line.c_str());
      Row& row = rows[table].emplace_back();
      for (size_t i = 0; i < std::min(cells.size(), names.size()); ++i) row[names[i]] = cells[i];
    }
  }
}

Rows readTexts(const std::string& folder) {
  Rows rows;
  const std::filesystem::directory_iterator files(folder);
  for (const auto& path : std::set<std::filesystem::path>(begin(files), end(files))) readText(path, rows);
  return rows;
}

std::string toUtf16(const std::string& text) {
  std::string units = "\xFF\xFE";
  for (size_t at = 0; at < text.size();) {
    const uint8_t lead = uint8_t(text[at++]);
    int more = lead >= 0xE0 ? 2 : lead >= 0xC0 ? 1 : 0;
    unsigned unit = more ? lead & (0x3F >> more) : lead;
    for (; more > 0 && at < text.size(); --more) unit = unit << 6 | (text[at++] & 0x3F);
    units += {char(unit), char(unit >> 8)};
  }
  return units;
}

std::string keyOf(const tables::Type& type, Row& row) {
  std::string key;
  for (size_t i = 0; i < type.keys.size(); ++i) key += row[type.columns[i].name] + " ";
  return key;
}

// Later rows with the same key add the columns that the first one lacks.
std::vector<Row> joined(const tables::Type& type, std::vector<Row> rows) {
  if (type.grouped || type.keys.empty()) return rows;
  std::map<std::string, Row*> first;
  for (Row& row : rows) first.emplace(keyOf(type, row), &row).first->second->insert(row.begin(), row.end());
  return rows;
}

// Of two rows with one key the first counts; in a grouped table neighbours with one key are a group.
std::string tableFile(const tables::Type& type, const std::vector<Row>& rows) {
  std::string text = "-\r\n", lastKey;
  for (const tables::Column& column : type.columns) text += column.name + std::string("\t");
  text.back() = '\r';
  text += type.headLines > 2 ? "\n-\r\n" : "\n";
  std::set<std::string> keys;
  for (Row row : joined(type, rows)) {
    const std::string key = keyOf(type, row);
    const bool continues = type.grouped && key == lastKey;
    if (!continues && !key.empty() && !keys.insert(key).second) continue;
    lastKey = key;
    if (continues) row[type.columns[0].name] = "0";
    for (const tables::Column& column : type.columns) {
      const auto cell = row.extract(column.name);
      text += (cell && !cell.mapped().empty() ? cell.mapped() : "\"\"") + "\t";
    }
    text.back() = '\r';
    text += '\n';
    if (!row.empty()) engine::log("sample row of %s: no column %s", type.file, row.begin()->first.c_str());
  }
  return toUtf16(text);
}
}  // namespace

std::map<std::string, std::string> sampleTableFiles() {
  std::map<std::string, std::string> files;
  const Rows rows = readTexts(SAMPLES "/tables");
  const auto make = [&](const tables::Entry& entry) {
    const tables::Type& type = entry.table.type();
    files[type.file] = tableFile(type, rows.contains(type.file) ? rows.at(type.file) : std::vector<Row>());
  };
  std::ranges::for_each(tables::registry(), make);
  std::ranges::for_each(tables::effectTables(), make);
  for (const auto& table : rows) {
    if (!files.contains(table.first)) engine::log("sample rows of %s: no such table", table.first.c_str());
    if (std::filesystem::exists(SAMPLES "/" + table.first))
      engine::log("sample rows of %s: the file of that name counts, not these", table.first.c_str());
  }
  return files;
}

std::vector<std::string> sampleFolders() {
  return {SAMPLES, SAMPLES "/layout", SAMPLES "/battlemodel", SAMPLES "/effect"};
}

void useSamplePack() {
  for (const std::string& folder : sampleFolders()) {
    engine::files().addSearchPath(folder);
    engine::workerFiles().addSearchPath(folder);
  }
  engine::Label::useDefaultFontFor("simhei.ttf");
  useSampleRows();
}

void useSampleRows() {
  const auto files = std::make_shared<std::map<std::string, std::string>>(sampleTableFiles());
  tables::port().readFile = [files](const std::string& path) {
    if (auto real = engine::workerFiles().read(path)) return std::move(*real);
    return files->contains(path) ? files->at(path) : std::string();
  };
}
