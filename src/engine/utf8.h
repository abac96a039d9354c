#pragma once
#include <string>
#include <string_view>

namespace engine {

// A broken sequence becomes U+FFFD.
std::u32string decodeUtf8(std::string_view text);
std::string encodeUtf8(std::u32string_view text);
// So does half a surrogate pair.
std::u16string toUtf16(std::string_view utf8);
std::string fromUtf16(std::u16string_view units);

}  // namespace engine
