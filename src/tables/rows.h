#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "tables/table.h"

namespace tables {

// From a key to its rows. Keys are never removed.
class KeyIndex {
 public:
  struct Slot {
    int64_t key = 0;
    uint32_t first = 0, count = 0;  // no rows: a free slot
  };
  explicit KeyIndex(size_t keys);
  Slot& at(int64_t key);  // the key's slot, or the free one that it would take
  const Slot& at(int64_t key) const { return const_cast<KeyIndex*>(this)->at(key); }

 private:
  std::vector<Slot> slots_;
  int shift_;
};

// The rows of one load, side by side in ascending order of their keys.
class RowSet {
 public:
  RowSet(const Type& type, size_t capacity);
  ~RowSet();
  RowSpan all() const { return {rows_.get(), count_}; }
  RowSpan find(int64_t key) const;

  bool whole = false;  // the file loaded to its end

 private:
  friend class Loader;
  std::byte* at(size_t row) const { return rows_.get() + row * rowSize_; }

  const Type& type_;
  const size_t rowSize_;
  std::unique_ptr<std::byte[]> rows_;
  size_t count_ = 0;
  KeyIndex index_;
};

// Reads a table's text. What ends the load is logged once, under the file's name.
std::unique_ptr<RowSet> load(const Type& type, const std::string& file, std::string_view utf16);

}  // namespace tables
