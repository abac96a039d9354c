#include "tables/text.h"

#include <algorithm>
#include <bit>
#include <cstdint>
#include <cstring>

namespace {

static_assert(std::endian::native == std::endian::little, "units are copied as they stand in the file");
constexpr size_t kBlock = 64;

char* putUnit(char* out, uint16_t unit) {
  if (unit < 0x80) {
    *out++ = static_cast<char>(unit);
  } else if (unit < 0x800) {
    *out++ = static_cast<char>(0xC0 | unit >> 6);
    *out++ = static_cast<char>(0x80 | (unit & 0x3F));
  } else {
    *out++ = static_cast<char>(0xE0 | unit >> 12);
    *out++ = static_cast<char>(0x80 | (unit >> 6 & 0x3F));
    *out++ = static_cast<char>(0x80 | (unit & 0x3F));
  }
  return out;
}

// Nearly all blocks are plain ASCII; the compiler turns both loops into a few wide instructions.
bool putAscii(char* out, const uint16_t* units) {
  unsigned others = 0;
  for (size_t i = 0; i < kBlock; ++i) others |= static_cast<uint16_t>(units[i] - 1) >= 0x7F;
  for (size_t i = 0; i < kBlock; ++i) out[i] = static_cast<char>(units[i]);
  return !others;
}

}  // namespace

std::string UTF16ToUTF8(std::string_view bytes) {
  std::string text;
  text.reserve(bytes.size() / 2);
  for (size_t left = bytes.size() / 2; left;) {
    uint16_t units[kBlock];
    char out[3 * kBlock];
    const size_t count = std::min(left, kBlock);
    std::memcpy(units, bytes.data(), 2 * count);
    bytes.remove_prefix(2 * count);
    left -= count;
    if (count == kBlock && putAscii(out, units)) {
      text.append(out, kBlock);
      continue;
    }
    const size_t end = std::find(units, units + count, 0) - units;
    char* last = out;
    for (size_t i = 0; i < end; ++i) last = putUnit(last, units[i]);
    text.append(out, last);
    if (end < count) break;
  }
  return text;
}

void SplitString(const char* text, char separator, std::vector<std::string>& pieces) {
  if (!text) return;
  tables::Pieces rest{text, separator};
  for (std::string_view piece; rest.next(piece);) {
    pieces.emplace_back(separator == '\t' ? tables::unquoted(piece) : piece);
  }
}

std::vector<tables::TextLine> tables::nonEmptyLines(std::string_view text) {
  std::vector<TextLine> lines;
  size_t start = 0;
  for (int number = 1; start < text.size(); ++number) {
    const size_t end = std::min(text.find("\r\n", start), text.size());
    if (end > start) lines.push_back({text.substr(start, end - start), number});
    start = end + 2;
  }
  return lines;
}
