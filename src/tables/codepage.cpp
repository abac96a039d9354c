/*
 * Converts texts between UTF-16, UTF-8 and the C library's locale, and reads UTF-8 one character
 * at a time.
 */
#include "tables/codepage.h"

#include <algorithm>
#include <bit>
#include <cstdlib>

#include "tables/text.h"

static bool isInside(unsigned char byte) { return (byte & 0xC0) == 0x80; }

int CodeConvert(const char*, const char*, const char* in, size_t inLength, char* out, size_t outLength) {
  if (!outLength) return 1;
  const std::string text = UTF16ToUTF8({in, inLength});
  // One byte is kept for the zero. If outLength is 2 and the first character takes 2 bytes, end
  // goes from 1 to 0 and only the zero is written.
  size_t end = std::min(text.size(), outLength - 1);
  while (end < text.size() && isInside(static_cast<unsigned char>(text[end]))) --end;
  text.copy(out, end);
  out[end] = 0;
  return 1;
}

template <class Text, class Char>
static Text inLocale(size_t (*convert)(typename Text::value_type*, const Char*, size_t), const Char* from) {
  // The first call only counts, without the ending zero; a null text counts as empty.
  const size_t size = from ? convert(nullptr, from, 0) : 0;
  if (size == static_cast<size_t>(-1)) return {};
  Text text(size, 0);
  if (size) convert(text.data(), from, size);
  return text;
}
std::string w2m(const wchar_t* wide) { return inLocale<std::string>(std::wcstombs, wide); }
std::wstring m2w(const char* text) { return inLocale<std::wstring>(std::mbstowcs, text); }

int enc_get_utf8_size(unsigned char first) {
  if (first < 0x80) return 0;
  return isInside(first) ? -1 : std::min(std::countl_one(first), 6);
}

int enc_utf8_to_unicode_one(const unsigned char* in, unsigned long* out) {
  *out = 0;
  const int size = enc_get_utf8_size(*in);
  if (size < 0) return 0;
  // For C3 A9 size is 2, so the mask is 0x1F, and 3 << 6 | 0x29 gives 0xE9.
  unsigned long code = size ? *in & 0x7F >> size : *in;
  for (int i = 1; i < size; ++i) {
    if (!isInside(in[i])) return 0;
    code = code << 6 | (in[i] & 0x3F);
  }
  *out = code;
  return std::max(size, 1);
}
