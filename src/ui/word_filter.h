#pragma once
#include <cstddef>
#include <string>
#include <unordered_set>

// Words that no player may write. They match byte by byte, from the start of a letter.
class CWordFilterUTF8 {
 public:
  bool Init(const char* path);  // adds a list: UTF-8 with its mark, one word a line; false: not one
  bool FindKeyWord(const char* text, int length) const;
  void ReplaceKeyWord(char* text, int length) const;  // by asterisks

  bool _AddKey(const char* word);
  bool _FindKey(const char* word) const;

 private:
  size_t matchAt(const char* text, size_t left) const;  // bytes of the longest word there
  std::unordered_set<std::string> m_oKeys;
  size_t m_nLongest = 0;
};

// What a packed list holds: four bytes with its length, low one first, then zlib. Empty when it is broken.
std::string ExtractData(const unsigned char* block, unsigned size);

// The same for UTF-16 texts in bytes, little end first.
class CWordFilterU16 {
 public:
  bool Init(const char* path);
  bool FindKeyWord(const char* text, int length) const;  // in bytes
  bool _AddKey(const char16_t* word, size_t length);
  bool _FindKey(const char16_t* word, size_t length) const;

 private:
  std::unordered_set<std::u16string> m_oKeys;
  size_t m_nLongest = 0;
};
