/*
 * Enciphers and deciphers bodies in independent blocks of two 32-bit words. The public methods cut
 * the bytes into blocks, and _encrypt and _decrypt run the cycles on each one. Both sides must
 * have been given the same key, cycles and word order by init.
 */
#include "net/wire/net_tea.h"

#include <cstring>

namespace {
constexpr unsigned int kDelta = 0x9E3779B9;

// Additions wrap at 32 bits, so subtracting the same mix later restores the word exactly.
unsigned int Mix(unsigned int v, unsigned int sum, unsigned int a, unsigned int b) {
  return ((v << 4) + a) ^ (v + sum) ^ ((v >> 5) + b);
}
}  // namespace

int CNetTea::init(const unsigned char* key, int cycles, bool bigEndian) {
  m_nCycles = cycles;
  m_bBigEndian = bigEndian;
  if (key) std::memcpy(m_szKey, key, sizeof m_szKey);
  return 1;
}

unsigned int CNetTea::Order(unsigned int raw) const { return m_bBigEndian ? __builtin_bswap32(raw) : raw; }

void CNetTea::_encrypt(const unsigned int* in, unsigned int* out) const {
  unsigned int k[4], y = Order(in[0]), z = Order(in[1]), sum = 0;
  std::memcpy(k, m_szKey, sizeof k);
  // The key's words follow the same byte order as the data's.
  for (unsigned int& word : k) word = Order(word);
  for (int i = 0; i < m_nCycles; ++i) {
    sum += kDelta;
    y += Mix(z, sum, k[0], k[1]);
    z += Mix(y, sum, k[2], k[3]);
  }
  out[0] = Order(y);
  out[1] = Order(z);
}

void CNetTea::_decrypt(const unsigned int* in, unsigned int* out) const {
  // Starts with the sum that encryption ended on: after 4 cycles 4 * kDelta, which wraps to
  // 0x78DDE6E4.
  unsigned int k[4], y = Order(in[0]), z = Order(in[1]), sum = kDelta * static_cast<unsigned int>(m_nCycles);
  std::memcpy(k, m_szKey, sizeof k);
  for (unsigned int& word : k) word = Order(word);
  for (int i = 0; i < m_nCycles; ++i) {
    // Undoes a cycle backwards: z was changed last, using the new y, so it must be restored first.
    z -= Mix(y, sum, k[2], k[3]);
    y -= Mix(z, sum, k[0], k[1]);
    sum -= kDelta;
  }
  out[0] = Order(y);
  out[1] = Order(z);
}

int CNetTea::encrypt(const unsigned char* in, unsigned char* out, int length) const {
  int done = 0;
  for (; done < length; done += 8) {
    // The local copy allows unaligned bytes and lets in and out be the same buffer. A length of 13
    // runs blocks at 0 and 8 and returns 16.
    unsigned int block[2];
    std::memcpy(block, in + done, sizeof block);
    _encrypt(block, block);
    std::memcpy(out + done, block, sizeof block);
  }
  return done;
}

int CNetTea::decrypt(const unsigned char* in, unsigned char* out, int length) const {
  if (length < 0 || length % 8 != 0) return -1;
  for (int done = 0; done < length; done += 8) {
    unsigned int block[2];
    std::memcpy(block, in + done, sizeof block);
    _decrypt(block, block);
    std::memcpy(out + done, block, sizeof block);
  }
  return length;
}
