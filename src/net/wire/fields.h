#pragma once
#include <string>
#include <utility>
#include <vector>

// What the fields of packets and records are made of. The member's type says how it travels: 16 and 32 bits
// most significant byte first, 64 bits least significant first, texts and lists behind their 32-bit length.
using Byte = unsigned char;
using Char = signed char;
using Word = unsigned short;
using Short = short;
using Dword = unsigned int;
using Int = int;
using Int64 = long long;
using DInt64 = unsigned long long;

// A text of less than L bytes.
template <int L>
struct Str : std::string {
  static constexpr int kLimit = L;
  using std::string::string;
  using std::string::operator=;
  Str() = default;
  Str(std::string text) : std::string(std::move(text)) {}
};

// A list of at most N elements.
template <class T, int N>
struct Vec : std::vector<T> {
  static constexpr int kMax = N;
  using std::vector<T>::vector;
  using std::vector<T>::operator=;
  Vec() = default;
  Vec(std::vector<T> list) : std::vector<T>(std::move(list)) {}
};

// The field list of a record r for the coder c, both ways: every member once, in the order of the wire. A
// part that depends on an earlier field stands behind && (r.m_nKind != 9 || c(r.m_oEquip)).
#define WIRE(...)                \
  template <class R, class C>    \
  static bool Wire(R& r, C& c) { \
    return __VA_ARGS__;          \
  }
