#include "base/format.h"

#include <algorithm>
#include <cstdio>

namespace {
constexpr int kMostWidth = 64;  // whatever a downloaded text asks for

struct Conversion {
  std::string flags;
  int width = 0, precision = -1;
  char letter = 0;
};

int readNumber(std::string_view text, size_t& at) {
  int number = 0;
  for (; at < text.size() && text[at] >= '0' && text[at] <= '9'; ++at) {
    number = std::min(number * 10 + (text[at] - '0'), kMostWidth);
  }
  return number;
}

// From behind the percent sign on; leaves `at` behind the conversion.
Conversion readConversion(std::string_view text, size_t& at) {
  Conversion found;
  for (; at < text.size() && std::string_view("-+ #0").find(text[at]) != text.npos; ++at) {
    if (found.flags.find(text[at]) == std::string::npos) found.flags += text[at];
  }
  found.width = readNumber(text, at);
  if (at < text.size() && text[at] == '.') found.precision = readNumber(text, ++at);
  while (at < text.size() && std::string_view("hlLqjzt").find(text[at]) != text.npos) ++at;
  if (at < text.size()) found.letter = text[at++];
  return found;
}

template <class Value>
std::string print(const Conversion& c, const char* length, Value value) {
  char text[512];
  const std::string format = "%" + c.flags + "*.*" + length + c.letter;
  const int size = std::snprintf(text, sizeof text, format.c_str(), c.width, c.precision, value);
  return std::string(text, static_cast<size_t>(std::clamp(size, 0, int(sizeof text) - 1)));
}

std::string printText(const Conversion& c, std::string_view text) {
  std::string shown(text.substr(0, c.precision < 0 ? text.npos : size_t(c.precision)));
  const size_t width = size_t(c.width);
  if (shown.size() >= width) return shown;
  const bool left = c.flags.find('-') != std::string::npos;
  return shown.insert(left ? shown.size() : 0, width - shown.size(), ' ');
}

uint64_t asUnsigned(const FormatValue& value) {
  const uint64_t bits = uint64_t(value.whole);
  return value.bytes < 8 ? bits & ((uint64_t{1} << value.bytes * 8) - 1) : bits;
}

// False: the conversion doesn't fit.
bool convert(const Conversion& c, const FormatValue& value, std::string& out) {
  const auto isOneOf = [&](const char* letters) {
    return c.letter && std::string_view(letters).find(c.letter) != std::string_view::npos;
  };
  if (value.kind == FormatValue::Whole && isOneOf("di")) {
    out += print(c, "ll", static_cast<long long>(value.whole));
  } else if (value.kind == FormatValue::Whole && isOneOf("uxXo")) {
    out += print(c, "ll", static_cast<unsigned long long>(asUnsigned(value)));
  } else if (value.kind == FormatValue::Whole && c.letter == 'c') {
    out += static_cast<char>(value.whole);
  } else if (value.kind == FormatValue::Real && isOneOf("fFeEgG")) {
    out += print(c, "", value.real);
  } else if (value.kind == FormatValue::Chars && c.letter == 's') {
    out += printText(c, value.chars);
  } else {
    return false;
  }
  return true;
}
}  // namespace

std::string FormatList(std::string_view format, std::initializer_list<FormatValue> values) {
  std::string out;
  const FormatValue* next = values.begin();
  for (size_t at = 0; at < format.size();) {
    const size_t sign = std::min(format.find('%', at), format.size());
    out += format.substr(at, sign - at);
    if (sign == format.size()) break;
    at = sign + 1;
    const Conversion conversion = readConversion(format, at);
    if (conversion.letter == '%') {
      out += '%';
    } else if (next == values.end() || !convert(conversion, *next++, out)) {
      out += format.substr(sign, at - sign);
    }
  }
  return out;
}
