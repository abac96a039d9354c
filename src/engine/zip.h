#pragma once
#include <cstddef>
#include <string>
#include <string_view>

namespace engine {

// Of zlib or gzip. Empty when broken or longer than `most` bytes.
std::string unzip(std::string_view bytes, size_t most);

}  // namespace engine
