#pragma once
#include <string>
#include <string_view>

namespace engine {

// A broken sequence becomes U+FFFD.
std::u32string decodeUtf8(std::string_view text);
std::string encodeUtf8(std::u32string_view text);

}  // namespace engine
