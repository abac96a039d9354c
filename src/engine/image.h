#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Pixels as RGBA, 8 bits each, top row first, colours not multiplied by their alpha.
struct Image {
  int width = 0, height = 0;
  std::vector<uint8_t> pixels;
  explicit operator bool() const { return width > 0; }
};

// PNG or JPEG, told by its first bytes. Empty, with one log line naming `name`, when it can't be read.
Image decodeImage(std::string_view bytes, std::string_view name);
bool savePng(const Image& image, const std::string& path);

}  // namespace engine
