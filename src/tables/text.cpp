#include "tables/text.h"

#include <cstdint>

namespace {

uint16_t unitAt(const char* at) {
  return static_cast<uint16_t>(static_cast<uint8_t>(at[0]) | static_cast<uint8_t>(at[1]) << 8);
}

size_t unitsBeforeZero(std::string_view bytes) {
  const size_t units = bytes.size() / 2;
  for (size_t i = 0; i < units; ++i) {
    if (!bytes[2 * i] && !bytes[2 * i + 1]) return i;
  }
  return units;
}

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

}  // namespace

std::string UTF16ToUTF8(std::string_view bytes) {
  const size_t units = unitsBeforeZero(bytes);
  size_t length = units;
  for (size_t i = 0; i < units; ++i) {
    const uint16_t unit = unitAt(bytes.data() + 2 * i);
    length += (unit >= 0x80) + (unit >= 0x800);
  }
  std::string text(length, '\0');
  char* out = text.data();
  for (size_t i = 0; i < units; ++i) out = putUnit(out, unitAt(bytes.data() + 2 * i));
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
