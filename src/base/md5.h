#pragma once
#include <string>
#include <string_view>

// The digest as 32 lower-case hexadecimal digits. Tells whether bytes arrived whole; no protection.
std::string Md5(std::string_view bytes);
