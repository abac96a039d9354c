#include "engine/utf8.h"

#include <cstdint>

namespace engine {
namespace {
constexpr char32_t broken = 0xFFFD;

char32_t next(std::string_view text, size_t& at) {
  const auto byte = [&](size_t i) { return i < text.size() ? uint8_t(text[i]) : uint8_t(0); };
  const uint8_t first = byte(at++);
  if (first < 0x80) return first;
  const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
  if (first < 0xC2 || first > 0xF4) return broken;
  char32_t code = first & (0x3F >> more);
  for (int i = 0; i < more; ++i) {
    if ((byte(at) & 0xC0) != 0x80) return broken;
    code = code << 6 | (byte(at++) & 0x3F);
  }
  const char32_t least[] = {0, 0x80, 0x800, 0x10000};
  const bool surrogate = code >= 0xD800 && code < 0xE000;
  return code < least[more] || code > 0x10FFFF || surrogate ? broken : code;
}
}  // namespace

std::u32string decodeUtf8(std::string_view text) {
  std::u32string codes;
  codes.reserve(text.size());
  for (size_t at = 0; at < text.size();) codes += next(text, at);
  return codes;
}

std::string encodeUtf8(std::u32string_view text) {
  std::string bytes;
  for (const char32_t code : text) {
    if (code < 0x80) {
      bytes += char(code);
      continue;
    }
    const int more = code >= 0x10000 ? 3 : code >= 0x800 ? 2 : 1;
    const int heads[] = {0, 0xC0, 0xE0, 0xF0};
    bytes += char(heads[more] | int(code >> (6 * more)));
    for (int i = more - 1; i >= 0; --i) bytes += char(0x80 | ((code >> (6 * i)) & 0x3F));
  }
  return bytes;
}

std::u16string toUtf16(std::string_view utf8) {
  std::u16string units;
  for (const char32_t code : decodeUtf8(utf8)) {
    if (code < 0x10000)
      units += char16_t(code);
    else
      units += {char16_t(0xD800 + ((code - 0x10000) >> 10)), char16_t(0xDC00 + (code & 0x3FF))};
  }
  return units;
}

std::string fromUtf16(std::u16string_view units) {
  const auto half = [&](size_t at) { return at < units.size() ? units[at] & 0xFC00 : 0; };
  std::u32string codes;
  for (size_t at = 0; at < units.size(); ++at) {
    if (half(at) == 0xD800 && half(at + 1) == 0xDC00) {
      codes += char32_t(0x10000 + ((units[at] & 0x3FF) << 10) + (units[at + 1] & 0x3FF));
      ++at;
    } else {
      codes += half(at) == 0xD800 || half(at) == 0xDC00 ? broken : units[at];
    }
  }
  return encodeUtf8(codes);
}

}  // namespace engine
