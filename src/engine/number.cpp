#include "engine/number.h"

#include <cerrno>
#include <clocale>
#include <cmath>
#include <cstdlib>
#include <string>

namespace engine {
namespace {

void convert(const char* text, char** end, float& number) { number = std::strtof(text, end); }
void convert(const char* text, char** end, double& number) { number = std::strtod(text, end); }

// strtod takes more than a number's digits: blanks and a plus before them, hexadecimal ones, words. And it
// wants the decimal point of the locale, which a Java machine may have set.
template <class Number>
std::from_chars_result readDigits(std::string_view text, Number& value) {
  std::string digits(text.substr(0, text.find_first_not_of("+-.0123456789eE")));
  if (digits.starts_with('+')) digits.clear();
  if (const size_t point = digits.find('.'); point != digits.npos)
    digits[point] = *std::localeconv()->decimal_point;
  Number number = 0;
  char* stop = nullptr;
  errno = 0;
  convert(digits.c_str(), &stop, number);
  const char* const end = text.data() + (stop - digits.c_str());
  if (end == text.data()) return {end, std::errc::invalid_argument};
  if (errno == ERANGE && (number == 0 || std::isinf(number))) return {end, std::errc::result_out_of_range};
  value = number;
  return {end, {}};
}

}  // namespace

std::from_chars_result readNumber(const char* begin, const char* end, float& value) {
  return readDigits({begin, end}, value);
}
std::from_chars_result readNumber(const char* begin, const char* end, double& value) {
  return readDigits({begin, end}, value);
}

}  // namespace engine
