#pragma once
#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Of zlib or gzip. Empty when broken or longer than `most` bytes.
std::string unzip(std::string_view bytes, size_t most);
// The same of any stream that zlib reads with these window bits.
std::optional<std::string> inflated(std::string_view bytes, int windowBits, size_t most);

}  // namespace engine
