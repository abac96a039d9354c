#pragma once
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// A table is one struct: its file, its row, and in the row one line for each column of the file.
//
//   struct CTblBattleParam : Table<CTblBattleParam, uint16_t> {
//     static constexpr tables::File file = "data/battleparam.tbl";
//     struct CItem {
//       COLUMN(uint16_t, ParamID);
//       NOTE(Name);
//       COLUMN(double, Value);
//     };
//   };
//   inline constinit CTblBattleParam g_oTblBattleParam;
//
// The member's type picks the reader. A bad cell ends the load in a record (tagSTbl...) or a list of records
// only.

// A column of the file and the row's member that keeps it. One a line: the line is its place in the list.
#define COLUMN(Type, Name)                                   \
  template <class ColumnList>                                \
  void column(tables::Line<__LINE__>, ColumnList& columns) { \
    columns.add(#Name, Name);                                \
  }                                                          \
  Type Name {}

// A column that must stand in the file and that no row keeps.
#define NOTE(Name)                                           \
  template <class ColumnList>                                \
  void column(tables::Line<__LINE__>, ColumnList& columns) { \
    columns.note(#Name);                                     \
  }                                                          \
  static_assert(true)

namespace tables {

struct Type;   // file, columns and row of a table: define.h
class RowSet;  // what one load gave: rows.h

template <int line>
struct Line {};

// Where the columns start is taken from the place where the file is named.
struct File {
  const char* path;
  int line;
  constexpr File(const char* path, int line = __builtin_LINE()) : path(path), line(line) {}
};

template <class T>
const Type& typeOf();  // in define.h, for the source file that registers T

struct RowSpan {
  const void* first = nullptr;
  size_t count = 0;
};

// Belongs to the game thread, except Read. Never destroyed, and ready before any other static object.
class TableBase {
 public:
  TableBase(const TableBase&) = delete;
  TableBase& operator=(const TableBase&) = delete;

  // Every lookup loads the table first, once: a load that failed is not repeated before Reset. False when the
  // file did not load to its end (the rows before the fault stay) or when the table holds rows already.
  bool LoadFromFile(const char* path = nullptr);
  bool LoadFromString(std::string_view utf16);
  void Reset();
  bool IsLoaded() const { return rows_ != nullptr; }

  // To load again beside the game: any thread reads, the game thread swaps in. Rows that were taken before
  // stay readable until the table's next swap or reset.
  std::unique_ptr<RowSet> Read() const;
  void Swap(std::unique_ptr<RowSet> fresh);

  const Type& type() const { return type_(); }
  RowSpan Find(int64_t key);
  RowSpan All();
  RowSpan GroupOf(const void* row);

 protected:
  constexpr explicit TableBase(const Type& (*type)()) : type_(type) {}

 private:
  bool Take(std::unique_ptr<RowSet> rows);

  const Type& (*type_)();
  RowSet* rows_ = nullptr;
  RowSet* parked_ = nullptr;
  const std::string* path_ = nullptr;
};

template <class T>
class TypedTable : public TableBase {
 public:
  static constexpr size_t headLines = 3;  // notes, names of the columns, types

  // All rows in ascending order of their keys.
  auto Rows() { return typed(All()); }

 protected:
  constexpr TypedTable() : TableBase(&typeOf<T>) {}
  static auto typed(RowSpan rows) {
    return std::span(static_cast<const typename T::CItem*>(rows.first), rows.count);
  }
};

template <class... K>
struct Keys {};

}  // namespace tables

template <class K>
struct Group {};
template <class First, class Second>
struct Pair {};

// One row for each key, the first column.
template <class T, class Key>
class Table : public tables::TypedTable<T> {
 public:
  using KeyTypes = tables::Keys<Key>;
  static constexpr bool grouped = false;
  const auto* Get(Key key) { return this->typed(this->Find(key)).data(); }
};

// One row for each pair of keys, the first two columns.
template <class T, class First, class Second>
class Table<T, Pair<First, Second>> : public tables::TypedTable<T> {
 public:
  using KeyTypes = tables::Keys<First, Second>;
  static constexpr bool grouped = false;
  const auto* Get(First first, Second second) {
    return this->typed(this->Find(int64_t{first} << 32 | second)).data();
  }
};

// Several rows for each key, in the file's order; an empty or zero key cell continues the group above.
template <class T, class Key>
class Table<T, Group<Key>> : public tables::TypedTable<T> {
 public:
  using KeyTypes = tables::Keys<Key>;
  static constexpr bool grouped = true;
  // The group's rows; empty when there is no such group.
  auto Get(Key key) { return this->typed(this->Find(static_cast<uint16_t>(key))); }
  // All groups in ascending order of their keys.
  auto Groups() {
    auto rest = this->Rows();
    std::vector<decltype(rest)> groups;
    for (; !rest.empty(); rest = rest.subspan(groups.back().size())) {
      groups.push_back(this->typed(this->GroupOf(rest.data())));
    }
    return groups;
  }
};
