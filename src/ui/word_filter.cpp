#include "ui/word_filter.h"

#include <algorithm>
#include <cstring>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/zip.h"

static constexpr size_t kMostBytes = 1 << 20;
static constexpr std::string_view kUtf8Mark = "\xEF\xBB\xBF", kUtf16Mark = "\xFF\xFE";

// The list behind its mark; empty when it isn't one. Packed files are only found by the reader.
static std::string readList(const char* path, std::string_view mark) {
  auto bytes = engine::readFile(path);
  if (!bytes) bytes = engine::files().read(path);
  if (!bytes || bytes->size() <= mark.size() || !bytes->starts_with(mark)) return {};
  bytes->resize(std::min(bytes->size(), kMostBytes));
  return bytes->substr(mark.size());
}

template <class Text, class Add>
static bool addWords(const Text& list, const Add& add) {
  const Text end{'\r', '\n'};
  for (size_t at = 0; at < list.size();) {
    const size_t next = std::min(list.find(end, at), list.size());
    add(list.substr(at, next - at));
    at = next + 2;
  }
  return !list.empty();
}

// --- UTF-8 ---

bool CWordFilterUTF8::Init(const char* path) {
  return addWords(readList(path, kUtf8Mark), [this](const std::string& word) { _AddKey(word.c_str()); });
}

bool CWordFilterUTF8::_AddKey(const char* word) {
  const size_t length = std::strlen(word);
  m_nLongest = std::max(m_nLongest, length);
  return length > 0 && m_oKeys.emplace(word, length).second;
}

bool CWordFilterUTF8::_FindKey(const char* word) const { return m_oKeys.contains(word); }

size_t CWordFilterUTF8::matchAt(const char* text, size_t left) const {
  if ((static_cast<uint8_t>(*text) & 0xC0) == 0x80) return 0;  // inside a letter
  for (size_t length = std::min(m_nLongest, left); length > 0; --length) {
    if (m_oKeys.contains(std::string(text, length))) return length;
  }
  return 0;
}

bool CWordFilterUTF8::FindKeyWord(const char* text, int length) const {
  for (int at = 0; at < length; ++at) {
    if (matchAt(text + at, size_t(length - at))) return true;
  }
  return false;
}

void CWordFilterUTF8::ReplaceKeyWord(char* text, int length) const {
  for (int at = 0; at < length;) {
    const size_t found = matchAt(text + at, size_t(length - at));
    std::fill_n(text + at, found, '*');
    at += std::max(int(found), 1);
  }
}

// --- Packed lists ---

// How far whoever packs a list moves each of its bytes up.
static constexpr unsigned char kShift = 1;

std::string ExtractData(const unsigned char* block, unsigned size) {
  constexpr unsigned head = 4;
  size_t length = 0;
  for (unsigned i = 0; i < head && size > head; ++i) length |= size_t(block[i]) << 8 * i;
  std::string bytes;
  if (length) bytes = engine::unzip({reinterpret_cast<const char*>(block) + head, size - head}, length);
  if (bytes.empty() || bytes.size() != length) {
    engine::log("extract data failed");
    return {};
  }
  for (char& byte : bytes) byte = static_cast<char>(byte - kShift);
  return bytes;
}

// --- UTF-16 ---

static std::u16string unitsOf(const char* bytes, size_t size) {
  std::u16string units;
  for (size_t at = 0; at + 1 < size; at += 2) {
    units +=
        static_cast<char16_t>(static_cast<uint8_t>(bytes[at]) | static_cast<uint8_t>(bytes[at + 1]) << 8);
  }
  return units;
}

bool CWordFilterU16::Init(const char* path) {
  const std::string bytes = readList(path, kUtf16Mark);
  if (bytes.size() % 2) return false;
  return addWords(unitsOf(bytes.data(), bytes.size()),
                  [this](const std::u16string& word) { _AddKey(word.data(), word.find(u'\0')); });
}

bool CWordFilterU16::_AddKey(const char16_t* word, size_t length) {
  const std::u16string key(word, std::min(length, std::char_traits<char16_t>::length(word)));
  m_nLongest = std::max(m_nLongest, key.size());
  return !key.empty() && m_oKeys.insert(key).second;
}

bool CWordFilterU16::_FindKey(const char16_t* word, size_t length) const {
  return length > 0 && m_oKeys.contains(std::u16string(word, length));
}

bool CWordFilterU16::FindKeyWord(const char* text, int length) const {
  const std::u16string units = unitsOf(text, size_t(std::max(length, 0)));
  for (size_t at = 0; at < units.size(); ++at) {
    for (size_t size = std::min(m_nLongest, units.size() - at); size > 0; --size) {
      if (m_oKeys.contains(units.substr(at, size))) return true;
    }
  }
  return false;
}
