#pragma once
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>

// An argument of Format.
struct FormatValue {
  enum Kind : uint8_t { Whole, Real, Chars } kind;
  uint8_t bytes = 0;  // of a whole number's own type
  int64_t whole = 0;
  double real = 0;
  std::string_view chars;

  FormatValue(std::integral auto value) : kind(Whole), bytes(sizeof value), whole(int64_t(value)) {}
  FormatValue(std::floating_point auto value) : kind(Real), real(value) {}
  FormatValue(const char* text) : kind(Chars), chars(text ? text : "") {}
  FormatValue(const std::string& text) : kind(Chars), chars(text) {}
};

std::string FormatList(std::string_view format, std::initializer_list<FormatValue> values);

// As printf does, for formats from tables and the server: a conversion that doesn't fit its argument, or has
// none, stays as text.
template <class... Values>
std::string Format(std::string_view format, const Values&... values) {
  return FormatList(format, {FormatValue(values)...});
}
