#pragma once
#include <cstddef>
#include <string>
#include <string_view>

// Ends at the first sign that is none of its own.
std::string base64_decode(std::string_view text);
std::string base64_encode(const void* bytes, size_t length);
