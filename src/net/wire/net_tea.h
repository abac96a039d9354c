#pragma once

// The body cipher: TEA with its own number of cycles and word order. Blocks of 8 bytes, no chaining; this
// weak form is what the server speaks.
class CNetTea {
 public:
  // A null key keeps the one in place. A new cipher has 16 cycles, little-endian words and a key of zeros.
  int init(const unsigned char* key, int cycles, bool bigEndian);
  // Enciphers up to the next multiple of 8, which the input must cover, and returns that length.
  int encrypt(const unsigned char* in, unsigned char* out, int length) const;
  int decrypt(const unsigned char* in, unsigned char* out, int length) const;

 private:
  void _encrypt(const unsigned int* in, unsigned int* out) const;
  void _decrypt(const unsigned int* in, unsigned int* out) const;
  unsigned int Order(unsigned int raw) const;

  int m_nCycles = 16;
  bool m_bBigEndian = false;
  unsigned char m_szKey[16] = {};
};
