/*
 * Moves single values between memory and a packet body while watching the body's end. Add and Del
 * go through Take, the one place that checks the room and advances the position, and then through
 * Store or Load, which convert the byte order. The static Store and Load check nothing themselves;
 * callers who use them directly, such as the coders for runs of fields, must have taken the bytes
 * before. Prepare has to point the cursor at a buffer first.
 */
#pragma once
#include <bit>
#include <cstring>
#include <string>

#include "net/wire/fields.h"

// The cursor over a packet body. Every operation passes one value and returns the new position, or refuses
// with -1. It owns nothing and never touches a byte at or behind the capacity.
class CNetData {
 public:
  // Capacity and position both count from the buffer's first byte.
  void Prepare(signed char* buffer, int capacity, int position);
  // Goes to the buffer's first byte, even if Prepare began further on.
  void Reset() { m_nPosition = 0; }
  signed char* GetData() const { return m_pBuffer; }
  // The position, so it includes whatever Prepare skipped at the start.
  int GetDataLen() const { return m_nPosition; }
  int GetRoom() const { return m_nCapacity - m_nPosition; }

  // The named forms fix the width on the wire, whatever type the argument has: AddByte always
  // passes one byte, AddInt four.
  int AddByte(Byte value) { return Add(value); }
  int AddChar(Char value) { return Add(value); }
  int AddWord(Word value) { return Add(value); }
  int AddShort(Short value) { return Add(value); }
  int AddDword(Dword value) { return Add(value); }
  int AddInt(Int value) { return Add(value); }
  int AddInt64(Int64 value) { return Add(value); }
  int AddDInt64(DInt64 value) { return Add(value); }
  int AddString(const std::string& text, int limit);
  int AddString(const signed char* text, int size, int limit);

  int DelByte(Byte& value) { return Del(value); }
  int DelChar(Char& value) { return Del(value); }
  int DelWord(Word& value) { return Del(value); }
  int DelShort(Short& value) { return Del(value); }
  int DelDword(Dword& value) { return Del(value); }
  int DelInt(Int& value) { return Del(value); }
  int DelInt64(Int64& value) { return Del(value); }
  int DelDInt64(DInt64& value) { return Del(value); }
  int DelString(std::string& text, int limit);
  int DelString(signed char* text, int size, int limit);

  static int Strnlen(const signed char* text, int maximum);

  // The next bytes, passed at once; null when there are fewer.
  signed char* Take(int bytes) {
    // A refusal leaves the position alone. The count must not be negative, as that would move the
    // cursor back.
    if (bytes > GetRoom()) return nullptr;
    signed char* from = m_pBuffer + m_nPosition;
    m_nPosition += bytes;
    return from;
  }

  template <class T>
  static void Store(signed char* to, T value) {
    value = Swap(value);
    // Copied bytewise, because a field can start at any address, aligned or not.
    std::memcpy(to, &value, sizeof value);
  }
  template <class T>
  static T Load(const signed char* from) {
    T value;
    std::memcpy(&value, from, sizeof value);
    return Swap(value);
  }

 private:
  template <class T>
  static T Swap(T value) {
    // The swaps below are right only on a little-endian machine, so others don't compile.
    static_assert(std::endian::native == std::endian::little);
    // 0x1234 lies in memory as 34 12 and travels as 12 34. Sizes 1 and 8 pass through unchanged.
    if constexpr (sizeof(T) == 2) return static_cast<T>(__builtin_bswap16(static_cast<Word>(value)));
    if constexpr (sizeof(T) == 4) return static_cast<T>(__builtin_bswap32(static_cast<Dword>(value)));
    return value;
  }
  template <class T>
  int Add(T value) {
    signed char* to = Take(sizeof value);
    if (!to) return -1;
    Store(to, value);
    return m_nPosition;
  }
  template <class T>
  int Del(T& value) {
    const signed char* from = Take(sizeof value);
    if (!from) return -1;
    // Reached only with enough bytes; otherwise the caller's value keeps what it had.
    value = Load<T>(from);
    return m_nPosition;
  }
  int AddText(const void* text, size_t length, int limit);
  int DelLength(int limit);

  signed char* m_pBuffer = nullptr;
  int m_nCapacity = 0;
  int m_nPosition = 0;
};
