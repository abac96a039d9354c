#pragma once
#include <charconv>

namespace engine {

// std::from_chars, which libc++ has for these types only since its version 20.
std::from_chars_result readNumber(const char* begin, const char* end, float& value);
std::from_chars_result readNumber(const char* begin, const char* end, double& value);
inline std::from_chars_result readNumber(const char* begin, const char* end, int& value) {
  return std::from_chars(begin, end, value);
}

}  // namespace engine
