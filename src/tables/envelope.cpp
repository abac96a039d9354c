/*
 * Deciphers game files and reads hexadecimal text. CryTool checks the head of a file, passes each
 * block of 8 bytes to TeaEd and cuts the padding off the last one. Bytes without a proper head go
 * back unchanged.
 */
#include "tables/envelope.h"

#include <cstdlib>
#include <cstring>
#include <ctime>

#include "platform/settings/build_settings.h"

namespace {

constexpr size_t kHead = 5, kCipherBlock = 8;

uint32_t wordAt(const uint8_t* at) {
  return at[0] | uint32_t{at[1]} << 8 | uint32_t{at[2]} << 16 | uint32_t{at[3]} << 24;
}

void putWord(uint32_t word, uint8_t* at) {
  for (int i = 0; i < 4; ++i) at[i] = static_cast<uint8_t>(word >> 8 * i);
}

uint8_t digit(char c) {
  if (c >= '0' && c <= '9') return static_cast<uint8_t>(c - '0');
  c |= 0x20;
  return c >= 'a' && c <= 'z' ? static_cast<uint8_t>(c - 'a' + 10) : 0;
}

bool isEnvelope(std::string_view bytes) {
  return bytes.size() >= kHead && bytes.starts_with("GaMe") &&
         static_cast<uint8_t>(bytes[4]) <= kCipherBlock && (bytes.size() - kHead) % kCipherBlock == 0;
}

}  // namespace

TeaEd::TeaEd(const uint8_t* key, int cycles) : cycles_(cycles) {
  for (int i = 0; key && i < 4; ++i) key_[i] = wordAt(key + 4 * i);
}

void TeaEd::decrypt(const uint32_t* in, uint32_t* out) const {
  constexpr uint32_t delta = 0x9E3779B9;
  // Enciphering ends with this sum, so the cycles run backwards: with 16 of them it starts at
  // 0xE3779B90, after overflow, and is down to delta in the last.
  uint32_t first = in[0], second = in[1], sum = static_cast<uint32_t>(cycles_) * delta;
  for (int cycle = 0; cycle < cycles_; ++cycle, sum -= delta) {
    second -= ((first << 4) + key_[2]) ^ (first + sum) ^ ((first >> 5) + key_[3]);
    first -= ((second << 4) + key_[0]) ^ (second + sum) ^ ((second >> 5) + key_[1]);
  }
  out[0] = first;
  out[1] = second;
}

void TeaEd::decrypt(const uint8_t* in, uint8_t* out) const {
  // Both words are read before anything is written, so out may overlap in, as it does in
  // deCryData.
  uint32_t words[] = {wordAt(in), wordAt(in + 4)};
  decrypt(words, words);
  putWord(words[0], out);
  putWord(words[1], out + 4);
}

// The first file that is read also seeds rand().
CryTool::CryTool() : tea_(resourceKey().data(), 16) { std::srand(static_cast<unsigned>(std::time(nullptr))); }

const CryTool& CryTool::getInstance() {
  static const CryTool* const instance =
      new CryTool;  // never destroyed: workers may read while the program ends
  return *instance;
}

std::string CryTool::deCryData(std::string bytes) const {
  if (!isEnvelope(bytes)) return bytes;
  // Taken now, since the loop writes 5 bytes before the place it reads and so over the head.
  const size_t tail = static_cast<uint8_t>(bytes[4]) % kCipherBlock, length = bytes.size() - kHead;
  auto* const data = reinterpret_cast<uint8_t*>(bytes.data());
  for (size_t at = 0; at < length; at += kCipherBlock) tea_.decrypt(data + kHead + at, data + at);
  // 21 bytes with a 3 in the fifth have length 16 and give 16 - 8 + 3 = 11. A tail of 0, from 0 or
  // 8, keeps the whole last block.
  bytes.resize(length && tail ? length - kCipherBlock + tail : length);
  return bytes;
}

int cypher::hexStringToBytes(std::string_view text, uint8_t* out) {
  int count = 0;
  for (; !text.empty(); text.remove_prefix(text.size() < 2 ? 1 : 2)) {
    // A lone last digit is the high half: ABC gives AB and C0, so out needs room for half the
    // length, rounded up.
    out[count++] = static_cast<uint8_t>(16 * digit(text[0]) + (text.size() > 1 ? digit(text[1]) : 0));
  }
  return count;
}
