#include "base/md5.h"

#include <array>
#include <bit>
#include <cmath>
#include <cstdint>

using State = std::array<uint32_t, 4>;

static void addBlock(State& state, const char* block) {
  static const std::array<uint32_t, 64> sines = [] {
    std::array<uint32_t, 64> all;
    for (size_t i = 0; i < all.size(); ++i)
      all[i] = uint32_t(std::fabs(std::sin(double(i + 1))) * 4294967296.0);
    return all;
  }();
  static constexpr int turns[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};
  uint32_t words[16];
  for (size_t i = 0; i < 64; ++i) {
    if (i % 4 == 0) words[i / 4] = 0;
    words[i / 4] |= uint32_t(uint8_t(block[i])) << (i % 4 * 8);
  }
  auto [a, b, c, d] = state;
  for (unsigned i = 0; i < 64; ++i) {
    const unsigned round = i / 16;
    const uint32_t mixed = round == 0   ? (b & c) | (~b & d)
                           : round == 1 ? (d & b) | (~d & c)
                           : round == 2 ? b ^ c ^ d
                                        : c ^ (b | ~d);
    constexpr unsigned steps[] = {1, 5, 3, 7}, starts[] = {0, 1, 5, 0};
    const uint32_t sum = a + mixed + sines[i] + words[(steps[round] * i + starts[round]) % 16];
    a = d;
    d = c;
    c = b;
    b += std::rotl(sum, turns[round][i % 4]);
  }
  state[0] += a;
  state[1] += b;
  state[2] += c;
  state[3] += d;
}

std::string Md5(std::string_view bytes) {
  State state{0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476};
  const uint64_t bits = uint64_t{bytes.size()} * 8;
  for (; bytes.size() >= 64; bytes.remove_prefix(64)) addBlock(state, bytes.data());
  std::string tail(bytes);
  tail += '\x80';
  tail.resize(tail.size() <= 56 ? 56 : 120, '\0');
  for (int i = 0; i < 8; ++i) tail += char(bits >> (i * 8));
  for (size_t at = 0; at < tail.size(); at += 64) addBlock(state, &tail[at]);

  std::string digest;
  for (const uint32_t word : state)
    for (int i = 0; i < 8; ++i) digest += "0123456789abcdef"[word >> ((i ^ 1) * 4) & 15];
  return digest;
}
