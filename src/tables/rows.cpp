/*
 * Turns a table's tab-separated text into rows laid side by side in raw memory, with a hash index
 * from each key to its first row and row count. The load function converts the text and hands it
 * to a Loader, which matches the header to the type's columns, then builds row by row until a line
 * is refused. Rows out of key order send the taken lines through a sort and a second reading, so
 * that RowSet ends up ordered by key. The header must be matched before rows are read, because
 * order_ tells which column a cell belongs to.
 */
#include "tables/rows.h"

#include <algorithm>
#include <bit>
#include <cstring>
#include <numeric>

#include "engine/log.h"
#include "tables/define.h"

namespace tables {

// At most half of the slots fill, so a probe meets a free one and ends: 3 keys give bit_ceil(8) =
// 8 slots and a shift of 61. The + 2 keeps the shift below 64 even for no keys.
KeyIndex::KeyIndex(size_t keys) : slots_(std::bit_ceil(2 * keys + 2)) {
  shift_ = 64 - std::countr_zero(slots_.size());
}

KeyIndex::Slot& KeyIndex::at(int64_t key) {
  size_t place = static_cast<uint64_t>(key) * 0x9E3779B97F4A7C15u >> shift_;
  while (slots_[place].count && slots_[place].key != key) place = (place + 1) & (slots_.size() - 1);
  return slots_[place];
}

RowSet::RowSet(const Type& type, size_t capacity)
    : type_(type), rowSize_(type.rowSize), rows_(new std::byte[capacity * type.rowSize]), index_(capacity) {}

RowSet::~RowSet() {
  for (size_t row = 0; row < count_; ++row) type_.drop(at(row));
}

RowSpan RowSet::find(int64_t key) const {
  const KeyIndex::Slot& slot = index_.at(key);
  if (!slot.count) return {};
  return {at(slot.first), slot.count};
}

class Loader {
 public:
  Loader(const Type& type, const std::string& file) : type_(type), file_(file) {}

  std::unique_ptr<RowSet> load(const std::string& text) {
    std::vector<TextLine> lines = nonEmptyLines(text);
    const bool good = matchHeader(lines);
    lines.erase(lines.begin(), lines.begin() + std::min(lines.size(), type_.headLines));
    if (!good) lines.clear();
    std::unique_ptr<RowSet> rows = readRows(lines);
    // Taken from the first reading, because sortByKey drops the refused lines and a later count
    // would match.
    const bool whole = good && rows->count_ == lines.size();
    if (!ascending_) {
      sortByKey(lines);
      rows = readRows(lines);
    }
    rows->whole = whole;
    return rows;
  }

 private:
  bool fail(int line, const char* column, const char* reason) {
    engine::log("%s:%d: %s%s%s", file_.c_str(), line, column, *column ? ": " : "", reason);
    return false;
  }

  // Finds each column's place in the file.
  bool matchHeader(const std::vector<TextLine>& lines) {
    if (lines.size() < 2) return fail(1, "", "missing, empty or without a header");
    const TextLine& header = lines[1];
    std::string_view cell;
    for (Pieces cells{header.text, '\t'}; cells.next(cell);) {
      const auto column = std::find_if(type_.columns.begin(), type_.columns.end(),
                                       [name = unquoted(cell)](const Column& c) { return c.name == name; });
      if (column == type_.columns.end())
        return fail(header.number, std::string(cell.substr(0, 40)).c_str(), "no such column");
      order_.push_back(&*column);
    }
    for (const Column& column : type_.columns) {
      const auto times = std::count(order_.begin(), order_.end(), &column);
      if (times != 1)
        return fail(header.number, column.name, times ? "column stands twice" : "column is missing");
    }
    return true;
  }

  // Ends at the first line that can't be taken.
  std::unique_ptr<RowSet> readRows(const std::vector<TextLine>& lines) {
    auto rows = std::make_unique<RowSet>(type_, lines.size());
    keys_.clear();
    for (const TextLine& line : lines) {
      std::byte* const row = rows->at(rows->count_);
      type_.make(row);
      if (!readRow(line, row) || !addRow(line, *rows)) {
        // The row isn't in count_ yet, so the destructor of RowSet wouldn't drop it.
        type_.drop(row);
        break;
      }
      ++rows->count_;
    }
    return rows;
  }

  bool readRow(const TextLine& line, std::byte* row) {
    Pieces cells{line.text, '\t'};
    std::string_view cell;
    size_t place = 0;
    for (; place < order_.size() && cells.next(cell); ++place) {
      const Column& column = *order_[place];
      cell = unquoted(cell);
      // An empty cell keeps what make put there.
      if (cell.empty() || !column.read || column.read(cell, row + column.offset)) continue;
      return fail(line.number, column.name, "a record has the wrong number of fields");
    }
    for (; place < order_.size(); ++place) {
      // Only columns whose fields is 0 may be missing at a line's end.
      if (order_[place]->fields)
        return fail(line.number, order_[place]->name, "the line ends before this cell");
    }
    return true;
  }

  int64_t keyOf(const std::byte* row) const {
    if (type_.keys.empty()) return static_cast<int64_t>(keys_.size());
    const Column& first = type_.columns[0];
    const int64_t key = first.number(row + first.offset);
    if (type_.keys.size() == 1) return key;
    const Column& second = type_.columns[1];
    // Orders by the first key, then the second: 3 and 7 give 3 * 2^32 + 7 = 12884901895.
    return key << 32 | second.number(row + second.offset);
  }

  bool addRow(const TextLine& line, RowSet& rows) {
    std::byte* const row = rows.at(rows.count_);
    int64_t key = keyOf(row);
    const bool continues = type_.grouped && key == 0;
    if (continues && keys_.empty()) return fail(line.number, type_.columns[0].name, "no group to continue");
    if (type_.grouped) key = continues ? keys_.back() : static_cast<uint16_t>(key);
    KeyIndex::Slot& slot = rows.index_.at(key);
    // In a grouped table 0 means that the group above goes on: keys 5, 0, 0, 8 are kept as 5, 5,
    // 5, 8, with slots {5, 0, 3} and {8, 3, 1}. The row gets the group's key copied over its 0.
    if (continues) {
      const Column& column = type_.columns[0];
      std::memcpy(row + column.offset, rows.at(slot.first) + column.offset, column.size);
    } else if (slot.count) {
      return fail(line.number, type_.columns[0].name, "the key stands twice");
    } else {
      slot = {key, static_cast<uint32_t>(rows.count_), 0};
    }
    ++slot.count;
    ascending_ = ascending_ && (keys_.empty() || keys_.back() <= key);
    keys_.push_back(key);
    return true;
  }

  // The lines that were taken, in the order of their keys.
  void sortByKey(std::vector<TextLine>& lines) const {
    std::vector<uint32_t> order(keys_.size());
    std::iota(order.begin(), order.end(), 0);
    // Stable, so that a group's first line stays ahead of those that continue it; the second
    // reading depends on that.
    std::stable_sort(order.begin(), order.end(),
                     [this](uint32_t a, uint32_t b) { return keys_[a] < keys_[b]; });
    std::vector<TextLine> sorted;
    sorted.reserve(order.size());
    for (const uint32_t line : order) sorted.push_back(lines[line]);
    lines = std::move(sorted);
  }

  const Type& type_;
  const std::string& file_;
  std::vector<const Column*> order_;
  std::vector<int64_t> keys_;
  bool ascending_ = true;
};

// Each call makes its own Loader, as order_ and ascending_ aren't reset between loads.
std::unique_ptr<RowSet> load(const Type& type, const std::string& file, std::string_view utf16) {
  return Loader(type, file).load(UTF16ToUTF8(utf16));
}

}  // namespace tables
