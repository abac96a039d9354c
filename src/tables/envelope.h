#pragma once
#include <cstdint>
#include <string>
#include <string_view>

// Game files may be enciphered: "GaMe", the length of the last block's text, then blocks of 8 bytes.

// One block of the TEA cipher, deciphered.
class TeaEd {
 public:
  TeaEd(const uint8_t* key, int cycles);  // 16 bytes; null: all zero
  void decrypt(const uint32_t* in, uint32_t* out) const;
  void decrypt(const uint8_t* in, uint8_t* out) const;

 private:
  uint32_t key_[4] = {};
  int cycles_;
};

// Every file that is read whole passes through it, on any thread.
class CryTool {
 public:
  static const CryTool& getInstance();
  std::string deCryData(std::string bytes) const;  // what is no envelope comes back as it is

 private:
  CryTool();
  TeaEd tea_;
};

namespace cypher {
int hexStringToBytes(std::string_view text, uint8_t* out);  // two digits a byte; returns the number of bytes
}
