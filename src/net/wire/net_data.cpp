/*
 * Handles the texts of a packet body, each a 32-bit length followed by its bytes without a closing
 * zero. Adding checks limit and room first, so a refused text writes nothing. Reading checks the
 * length before any byte of the text is passed.
 */
#include "net/wire/net_data.h"

#include <algorithm>

void CNetData::Prepare(signed char* buffer, int capacity, int position) {
  m_pBuffer = buffer;
  m_nCapacity = capacity;
  m_nPosition = position;
}

int CNetData::AddText(const void* text, size_t length, int limit) {
  if (limit <= 0 || length >= static_cast<size_t>(limit)) return -1;
  // The first test keeps GetRoom() - 4 from going negative, which as size_t would be huge and let
  // everything through.
  if (GetRoom() < 4 || length > static_cast<size_t>(GetRoom() - 4)) return -1;
  AddInt(static_cast<Int>(length));
  if (length > 0) std::memcpy(Take(static_cast<int>(length)), text, length);
  return m_nPosition;
}

int CNetData::AddString(const std::string& text, int limit) {
  return AddText(text.data(), text.size(), limit);
}

int CNetData::AddString(const signed char* text, int size, int limit) {
  return size <= 0 ? -1 : AddText(text, static_cast<size_t>(Strnlen(text, size - 1)), limit);
}

// The length of a text that may follow, or -1. Its four bytes stay passed either way.
int CNetData::DelLength(int limit) {
  Int length = 0;
  if (DelInt(length) < 0 || length < 0 || length >= limit || length > GetRoom()) return -1;
  return length;
}

int CNetData::DelString(std::string& text, int limit) {
  const int length = DelLength(limit);
  if (length < 0) return -1;
  // An empty text leaves the target as it was, one reason why records must be fresh.
  if (length > 0) text.assign(reinterpret_cast<const char*>(Take(length)), static_cast<size_t>(length));
  return m_nPosition;
}

int CNetData::DelString(signed char* text, int size, int limit) {
  // The smaller bound leaves a byte for the closing zero: size 16 and limit 32 allow 15 bytes at
  // most.
  const int length = DelLength(std::min(size, limit));
  if (length < 0) return -1;
  if (length > 0) std::memcpy(text, Take(length), static_cast<size_t>(length));
  text[length] = 0;
  return m_nPosition;
}

int CNetData::Strnlen(const signed char* text, int maximum) {
  int length = 0;
  while (length < maximum && text[length] != 0) ++length;
  return maximum <= 0 ? maximum : length;
}
