#include "engine/label.h"

#include <gtest/gtest.h>

#include <random>

#include "engine/utf8.h"
#include "support/logged.h"

using namespace engine;

namespace {
float width(const std::string& text) { return Label(text).getContentSize().width; }

int lines(const std::string& text, float width) {
  TextStyle style;
  style.width = width;
  return Label(text, style).getLineCount();
}

TEST(Label, OnlyThreeNumbersInBracketsChangeTheColour) {
  for (const char* tag : {"[66,199,254]", "[0,0,0]", "[255,255,255]"})
    EXPECT_EQ(width(tag + std::string("ab")), width("ab")) << tag;
  for (const char* plain : {"[1,2]", "[1,2,3,4]", "[1,,3]", "[a,2,3]", "[1,2,3", "[]", "[0255,255,255]",
                            "[1;2;3]", "[-1,2,3]", "["})
    EXPECT_GT(width(plain + std::string("ab")), width("ab") + 1) << plain;
}

TEST(Label, WrapsBetweenWordsAndBetweenChineseLetters) {
  const float word = width("mmmm");
  EXPECT_EQ(lines("轻型战机速度快火力强", 60.5f), 4);
  EXPECT_EQ(lines("mmmm mmmm mmmm", word + 1), 3);
  EXPECT_EQ(lines("mmmm mmmm mmmm", word * 2 + width(" ") + 1), 2);
  EXPECT_EQ(lines("mmmmmmmmmmmm", word + 1), 3) << "a word too long for the line is cut";
  EXPECT_EQ(lines("a\n\nb", 0), 3);
  EXPECT_EQ(lines("机机", 1), 2) << "one letter a line at least";
  EXPECT_EQ(lines("", 50), 1);
  EXPECT_EQ(width("mm\nmmmm\nm"), width("mmmm"));
}

TEST(Label, ItsSizeFollowsTheTextUnlessOneIsSet) {
  Label label("轻型战机");
  const Size natural = label.getContentSize();
  EXPECT_NEAR(natural.width, 80, 1);
  label.setText(int64_t(-12345678901));
  EXPECT_EQ(label.getText(), "-12345678901");
  label.setContentSize({200, 50});
  EXPECT_EQ(label.getContentSize(), (Size{200, 50}));
  label.setText("");
  EXPECT_EQ(label.getContentSize(), (Size{200, 50}));
}

TEST(Label, TypingCallsAtItsEndButNotWhenStopped) {
  Label label("[1,2,3]四个字啊");
  int done = 0;
  label.setTyping(0.1f, [&] { ++done; });
  for (int i = 0; i < 3; ++i) label.update(0.1f);
  EXPECT_TRUE(label.isTyping());
  for (int i = 0; i < 3; ++i) label.update(0.1f);
  EXPECT_FALSE(label.isTyping());
  EXPECT_EQ(done, 1);
  label.setTyping(0.1f, [&] { ++done; });
  label.setTyping(0);
  label.update(10);
  EXPECT_EQ(done, 1);
}

TEST(Label, ANumberedStyleSetsColourAndShadow) {
  Label label("x");
  label.setFontPatternByTag(10010);
  EXPECT_EQ(label.getColor(), (Color{193, 115, 255}));
  EXPECT_EQ(label.getStyle().shadow, (Color{193, 115, 255, 128}));
  label.setFontPatternByTag(7);
  EXPECT_EQ(label.getColor(), (Color{193, 115, 255}));
  label.setColor({1, 255, 252});
  label.setFontPatternByTag(10001);  // without a colour of its own
  EXPECT_EQ(label.getColor(), (Color{1, 255, 252}));
  EXPECT_EQ(label.getStyle().shadow, (Color{1, 255, 252, 128}));
}

TEST(Label, BytesThatAreNoUtf8DoNoHarm) {
  std::mt19937 random(7);
  for (int round = 0; round < 300; ++round) {
    std::string bytes(random() % 40, ' ');
    for (char& byte : bytes) byte = char(random() % 3 ? 0x80 + random() % 128 : random() % 128);
    const std::u32string codes = decodeUtf8(bytes);
    EXPECT_EQ(decodeUtf8(encodeUtf8(codes)), codes);
    EXPECT_GE(lines(bytes, 30), 1);
  }
  const std::string text = "a\xC3\xA9\xE6\x9C\xBA\xF0\x9F\x9A\x80";
  EXPECT_EQ(decodeUtf8(text), U"a\u00E9\u673A\U0001F680");
  EXPECT_EQ(encodeUtf8(decodeUtf8(text)), text);
}

TEST(Label, AMissingOrBrokenFontGivesWayToAnother) {
  Logged log;
  TextStyle style;
  style.font = "simhei-missing.ttf";
  EXPECT_NEAR(Label("机库", style).getContentSize().width, 40, 1);
  EXPECT_TRUE(log.has("simhei-missing.ttf"));
}
}  // namespace
