#pragma once
#include <algorithm>
#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "tables/text.h"

// Readers of cells, one for each type that a column, a record's field or a list's element can have.
namespace tables {

int64_t toInteger(std::string_view text);  // blanks, a sign, digits: their low bits if too many, 0 if none
double toDouble(std::string_view text);    // the same for decimals; 0 unless finite

struct CountFields {
  template <class... Field>
  std::integral_constant<uint8_t, sizeof...(Field)> operator()(Field&...) const;
};
// A composite cell: FIELDS names the members in the cell's order.
template <class T>
concept Record = requires(T& record) {
  record.fields(CountFields());
};

template <std::integral T>
bool readCell(std::string_view text, T& value) {
  value = static_cast<T>(toInteger(text));
  return true;
}
inline bool readCell(std::string_view text, double& value) {
  value = toDouble(text);
  return true;
}
inline bool readCell(std::string_view text, std::string& value) {
  value = text;
  return true;
}

template <class T>
constexpr char separatorOf = ';';
template <class T>
requires requires { T::separator; }
constexpr char separatorOf<T> = T::separator;

// Wants exactly as many pieces as there are fields; "0" leaves the record as it is.
template <Record T>
bool readCell(std::string_view text, T& record) {
  if (text == "0") return true;
  return record.fields([text](auto&... field) {
    std::string_view pieces[sizeof...(field)], piece;
    size_t count = 0;
    for (Pieces rest{text, separatorOf<T>}; rest.next(piece); ++count) {
      if (count == sizeof...(field)) return false;
      pieces[count] = piece;
    }
    if (count != sizeof...(field)) return false;
    const std::string_view* next = pieces;
    return (readCell(*next++, field) && ...);
  });
}

// An empty element ends the list; the elements before it stay. Only among records is it a fault.
template <class T>
bool readCell(std::string_view text, std::vector<T>& list) {
  if (text.empty() || (Record<T> && text == "0")) return true;
  list.reserve(list.size() + std::count(text.begin(), text.end(), '|') + 1);
  std::string_view piece;
  for (Pieces rest{text, '|'}; rest.next(piece);) {
    if (piece.empty()) return !Record<T>;
    if (readCell(piece, list.emplace_back())) continue;
    list.pop_back();
    return false;
  }
  return true;
}

}  // namespace tables
