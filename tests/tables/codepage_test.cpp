/*
 * Checks conversion from UTF-16 to UTF-8 into a buffer of limited room, the decoding of single
 * UTF-8 characters, and wide text under the LC_CTYPE locale, with cut and malformed input among
 * the cases.
 */
#include "tables/codepage.h"

#include <gtest/gtest.h>

#include <clocale>

#include "table_files.h"

TEST(CodePage, ConversionNeverWritesHalfACharacter) {
  const char in[] = {'a', 0, '\x2D', '\x4E', 'b', 0};  // a, U+4E2D, b
  // The room counts the closing zero: U+4E2D takes three bytes, so after the a it needs 1 + 3 + 1
  // = 5, and room 4 ends at the a. Room 0 leaves the stars untouched.
  const struct {
    size_t room;
    const char* text;
  } cases[] = {{0, "******"}, {1, ""}, {2, "a"}, {4, "a"}, {5, "a\u4E2D"}, {6, "a\u4E2Db"}};
  for (const auto& c : cases) {
    char out[] = "******";
    EXPECT_EQ(CodeConvert("utf-16", "utf-8", in, sizeof in, out, c.room), 1);
    EXPECT_STREQ(out, c.text) << c.room;
  }
}

TEST(CodePage, CharactersOfUtf8) {
  const struct {
    const char* text;
    int size, used;
    unsigned long code;
  } cases[] = {{"a", 0, 1, 'a'},
               {"", 0, 1, 0},
               {"\xC3\xA9", 2, 2, 0xE9},
               {"\xE4\xB8\xAD", 3, 3, 0x4E2D},
               {"\xF0\x9F\x9A\x80", 4, 4, 0x1F680},
               {"\xFB\xBF\xBF\xBF\xBF", 5, 5, 0x3FFFFFF},
               {"\xFD\xBF\xBF\xBF\xBF\xBF", 6, 6, 0x7FFFFFFF},
               {"\xB8", -1, 0, 0},
               {"\xE4\xB8", 3, 0, 0}};
  for (const auto& c : cases) {
    const auto* in = reinterpret_cast<const unsigned char*>(c.text);
    // Starts at 7, so the zeros expected for bad input must have been written by the call.
    unsigned long code = 7;
    EXPECT_EQ(enc_get_utf8_size(*in), c.size);
    EXPECT_EQ(enc_utf8_to_unicode_one(in, &code), c.used);
    EXPECT_EQ(code, c.code);
  }
}

TEST(CodePage, WideTextsInTheLocale) {
  // Copied, because the next setlocale may overwrite the text behind the returned pointer.
  const std::string before = std::setlocale(LC_CTYPE, nullptr);
  ASSERT_TRUE(std::setlocale(LC_CTYPE, "C.UTF-8"));
  EXPECT_EQ(w2m(L"a\u4E2D"), "a\u4E2D");
  EXPECT_EQ(m2w("a\u4E2D"), L"a\u4E2D");
  EXPECT_EQ(m2w("a\xFF"), L"");
  EXPECT_EQ(w2m(nullptr), "");
  std::setlocale(LC_CTYPE, before.c_str());
}
