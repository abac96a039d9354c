#pragma once
#include <new>
#include <type_traits>
#include <typeinfo>
#include <utility>

#include "tables/cells.h"
#include "tables/table.h"

// What a table is made of, for the source files that register tables. Slow to compile: in no other header.
namespace tables {

struct Column {
  const char* name;
  ptrdiff_t offset = 0;                                         // of the member in the row
  bool (*read)(std::string_view cell, void* member) = nullptr;  // none: only matched in the header
  int64_t (*number)(const void* member) = nullptr;              // of whole numbers, which may be keys
  const std::type_info* type = nullptr;
  uint8_t size = 0;    // of the member
  uint8_t fields = 0;  // of a record or of each record in a list; a bad cell of these ends the load
};

struct Type {
  const char* file;
  size_t headLines;
  bool grouped;
  std::vector<const std::type_info*> keys;  // none: rows are counted from 0
  std::vector<Column> columns;
  size_t rowSize;
  void (*make)(void* row);
  void (*drop)(void* row);
};

template <class T>
constexpr uint8_t fieldsOf = 0;
template <Record T>
constexpr uint8_t fieldsOf<T> = decltype(std::declval<T&>().fields(CountFields()))::value;
template <Record T>
constexpr uint8_t fieldsOf<std::vector<T>> = fieldsOf<T>;

// Collects the columns of a sample row.
struct Columns {
  const void* row;
  std::vector<Column> list;

  void note(const char* name) { list.push_back({name}); }
  template <class T>
  void add(const char* name, T& member) {
    Column column{name, reinterpret_cast<const char*>(&member) - static_cast<const char*>(row)};
    column.read = [](std::string_view cell, void* at) { return readCell(cell, *static_cast<T*>(at)); };
    if constexpr (std::is_integral_v<T>) {
      column.number = [](const void* at) { return static_cast<int64_t>(*static_cast<const T*>(at)); };
    }
    column.type = &typeid(T);
    column.size = sizeof(T);
    column.fields = fieldsOf<T>;
    list.push_back(column);
  }

  template <int line, class Row>
  void addLine(Row& sample) {
    if constexpr (requires { sample.column(Line<line>{}, *this); }) sample.column(Line<line>{}, *this);
  }
  template <int first, class Row, int... line>
  void addLines(Row& sample, std::integer_sequence<int, line...>) {
    (addLine<first + line>(sample), ...);
  }
};

constexpr int kMostLines = 70;  // from the file's name to the last column

template <class Row, int first>
std::vector<Column> columnsOf() {
  Row sample;
  Columns columns{&sample, {}};
  columns.addLines<first>(sample, std::make_integer_sequence<int, kMostLines>{});
  return std::move(columns.list);
}

template <std::integral... K>
std::vector<const std::type_info*> keyTypes(Keys<K...>) {
  return {&typeid(K)...};
}

template <class T>
const Type& typeOf() {
  using Row = typename T::CItem;
  static const Type type{T::file.path,
                         T::headLines,
                         T::grouped,
                         keyTypes(typename T::KeyTypes{}),
                         columnsOf<Row, T::file.line>(),
                         sizeof(Row),
                         [](void* row) { new (row) Row; },
                         [](void* row) { static_cast<Row*>(row)->~Row(); }};
  return type;
}

}  // namespace tables
