#pragma once
#include <charconv>

namespace engine {

// std::from_chars, which libc++ has for these types only since its version 20.
std::from_chars_result readNumber(const char* begin, const char* end, float& value);
std::from_chars_result readNumber(const char* begin, const char* end, double& value);

}  // namespace engine
