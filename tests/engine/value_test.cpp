#include "engine/value.h"

#include <gtest/gtest.h>

#include "support/logged.h"

using namespace engine;

namespace {
const std::string sample = R"(<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "x" "y">
<plist version="1.0"><dict>
  <key>name</key><string>飞机 &amp; 1</string>
  <key>speed</key><real>-2.5</real>
  <key>lives</key><integer>3</integer>
  <key>score</key><integer>300000</integer>
  <key>lazy</key><string> +12px</string>
  <key>boss</key><true/>
  <key>empty</key><string/>
  <key>huge</key><real>1e300</real>
  <key>broken</key>
  <key>boxes</key><array><integer>1</integer><dict><key>r</key><integer>7</integer></dict></array>
</dict></plist>)";
}

TEST(Plist, ReadsValuesLeniently) {
  const Value top = parsePlist(sample, "sample");
  EXPECT_EQ(top["name"].text(), "飞机 & 1");
  EXPECT_EQ(top["speed"].number(), -2.5);
  EXPECT_EQ(top["speed"].text(), "-2.5");
  EXPECT_EQ(top["lives"].text(), "3");
  EXPECT_EQ(top["score"].text(), "300000");
  EXPECT_EQ(top["lazy"].integer(), 12);
  EXPECT_TRUE(top["boss"].flag());
  EXPECT_EQ(top["boss"].integer(), 1);
  EXPECT_EQ(top["name"].integer(9), 9);
  EXPECT_EQ(top["empty"].integer(9), 9);
  EXPECT_EQ(top["huge"].integer(), 2147483647);
  EXPECT_FALSE(top["broken"]);
  EXPECT_EQ(top["boxes"][1]["r"].integer(), 7);
  EXPECT_EQ(top["boxes"][5]["r"]["x"].integer(-1), -1);
}

TEST(Plist, EveryCutOffFileIsOneLogLineAndNothing) {
  for (size_t length = 0; length + 10 < sample.size(); length += 7) {
    Logged log;
    EXPECT_FALSE(parsePlist(std::string_view(sample).substr(0, length), "cut.plist")) << length;
    EXPECT_EQ(log.lines.size(), 1u) << length;
    EXPECT_TRUE(log.has("cut.plist"));
  }
}

TEST(Json, ReadsCommentsAndBrokenLettersButNoOtherSlips) {
  using namespace std::string_literals;
  const std::string read[] = {"/**/[1] // end",         "\xEF\xBB\xBF[1]", "[1]\0 more"s,
                              R"([1, "\ud83d\ude00"])", "[1, \"\xE9\"]",   "[1.0e0]"};
  for (const std::string& text : read) EXPECT_EQ(parseJson(text, "read")[0].integer(), 1) << text;
  const std::string refused[] = {"",      "[1,]",     "[01]",  "[.5]",   "[NaN]",         "[1e400]", "['a']",
                                 "[1] 2", "[\"\t\"]", "[1 /*", "{a: 1}", "[\"\\ud83d\"]", "# a\n[1]"};
  for (const std::string& text : refused) {
    Logged log;
    EXPECT_FALSE(parseJson(text, "refused.json")) << text;
    EXPECT_TRUE(log.has("refused.json: broken at byte")) << text;
  }
  EXPECT_FALSE(parseJson("[1] // end", "strict", {.comments = false}));
  EXPECT_EQ(parseJson(R"({"a": 1, "a": 2})", "twice")["a"].integer(), 1);
}

TEST(Json, LeavesEmptyWhatIsNestedTooDeeply) {
  EXPECT_EQ(parseJson("[[7, [8], 9], 7]", "flat", {.deepest = 2})[0][0].integer(), 7);
  const Value cut = parseJson("[[7, [8], 9], 7]", "deep", {.deepest = 1});
  EXPECT_EQ(cut[0].list().size(), 3u);
  EXPECT_FALSE(cut[0][0] || cut[0][1]);
  EXPECT_EQ(cut[1].integer(), 7);
  const std::string deep(1000000, '[');
  EXPECT_FALSE(parseJson(deep, "open"));
  EXPECT_TRUE(parseJson(deep + std::string(deep.size(), ']'), "closed"));
}

TEST(Plist, HostileFilesAreHarmless) {
  std::string deep = "<plist>";
  for (int i = 0; i < 200000; ++i) deep += "<array>";
  const std::string files[] = {deep,
                               "<plist/>",
                               "<other><dict/></other>",
                               std::string(5000, '\0'),
                               "<plist>text</plist>",
                               R"(<!DOCTYPE a [<!ENTITY b SYSTEM "file:///etc/passwd">]><other>&b;</other>)"};
  for (const std::string& file : files) {
    Logged log;
    EXPECT_FALSE(parsePlist(file, "hostile")) << file.substr(0, 40);
    EXPECT_EQ(log.lines.size(), 1u);
  }
  EXPECT_EQ(
      parsePlist("<plist><dict><key/><key>a</key><real>nan</real></dict></plist>", "odd")["a"].number(4), 4);
}
