#pragma once
#include <cstddef>
#include <string>

// Between the encodings of texts. Tables have a reader of their own: text.h.

// UTF-16 to UTF-8, whatever the two names say. Writes whole characters only and a zero behind them; always 1.
int CodeConvert(const char* fromCharset, const char* toCharset, const char* in, size_t inLength, char* out,
                size_t outLength);

// In the C library's current locale; empty when the text can't be converted.
std::string w2m(const wchar_t* wide);
std::wstring m2w(const char* text);

// Bytes of the UTF-8 sequence that begins with this one, up to 6; 0 for ASCII, -1 inside of a sequence.
int enc_get_utf8_size(unsigned char first);
// Gives the character and the bytes that it took; 0 when it isn't whole.
int enc_utf8_to_unicode_one(const unsigned char* in, unsigned long* out);
