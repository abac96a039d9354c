/*
 * Turns cell text into numbers, skipping leading blanks and reporting no errors.
 */
#include "tables/cells.h"

#include <cmath>

#include "engine/number.h"

namespace {
bool isBlank(char c) { return c == ' ' || (c >= '\t' && c <= '\r'); }
std::string_view withoutBlanks(std::string_view text) {
  while (!text.empty() && isBlank(text.front())) text.remove_prefix(1);
  return text;
}
}  // namespace

int64_t tables::toInteger(std::string_view text) {
  text = withoutBlanks(text);
  const bool minus = text.starts_with('-');
  if (minus || text.starts_with('+')) text.remove_prefix(1);
  uint64_t value = 0;
  for (const char c : text) {
    // Characters below '0' wrap to huge unsigned values, so one comparison rejects everything but
    // digits.
    const unsigned digit = static_cast<unsigned char>(c) - unsigned{'0'};
    if (digit > 9) break;
    value = value * 10 + digit;
  }
  // Negating while unsigned avoids signed overflow: 5 becomes 2^64 - 5, which converts to -5.
  return static_cast<int64_t>(minus ? -value : value);
}

double tables::toDouble(std::string_view text) {
  text = withoutBlanks(text);
  if (text.starts_with('+')) text.remove_prefix(1);
  double value = 0;
  engine::readNumber(text.data(), text.data() + text.size(), value);
  return std::isfinite(value) ? value : 0;
}
