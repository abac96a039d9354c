/*
 * Converts between bytes and Base64 text by collecting bits in a 32-bit number and taking them out
 * in groups of 8 or 6.
 */
#include "platform/base64.h"

#include <cstdint>

static constexpr std::string_view kAlphabet =
    "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string base64_decode(std::string_view text) {
  std::string bytes;
  uint32_t held = 0;
  int bits = 0;
  for (const char letter : text) {
    const size_t value = kAlphabet.find(letter);
    if (value == kAlphabet.npos) break;
    // Old bits drop out at the top; only the lowest ones, counted by bits, still matter.
    held = held << 6 | uint32_t(value);
    bits += 6;
    if (bits < 8) continue;
    bits -= 8;
    bytes += char(held >> bits);
  }
  return bytes;
}

std::string base64_encode(const void* bytes, size_t length) {
  const auto* const from = static_cast<const uint8_t*>(bytes);
  std::string text;
  for (size_t at = 0; at < length; at += 3) {
    uint32_t held = 0;
    for (size_t i = 0; i < 3; ++i) held = held << 8 | (at + i < length ? from[at + i] : 0u);
    // A single byte 0x4D is held as 0x4D0000 and gives indices 19 and 16, then two fillers:
    // "TQ==".
    for (size_t i = 0; i < 4; ++i) text += at + i <= length ? kAlphabet[held >> (18 - 6 * i) & 63] : '=';
  }
  return text;
}
