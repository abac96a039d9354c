#include "base/text.h"

#include "support/game.h"
#include "tables/base_tables.h"

namespace {
struct StringTable : GameTest {};

TEST_F(StringTable, GivesTextsByTheirNumbers) {
  fill(g_oTblString,
       "ID\tReadme\tStringDesc\r\n-\r\n12\t-\ta\\nb\\nc\\\r\n42\t-\t%d of %d\r\n1000040\t-\tnone");
  EXPECT_EQ(GetStr(12), "a\nb\nc\\");
  EXPECT_EQ(GetStr(13), "none");
  EXPECT_EQ(GetStr("12abc"), GetStr(12));
  EXPECT_EQ(GetStr(" 42"), "%d of %d");
  EXPECT_EQ(GetStr(std::string()), "");
  EXPECT_EQ(GetStr(42, 3, 5), "3 of 5");
  g_oTblString.Reset();
  EXPECT_EQ(GetStr(12), "");
}

TEST(Numbers, AreShortEnoughToRead) {
  const struct {
    int64_t count;
    const char* text;
  } cases[] = {{-3, "-3"},
               {999'999, "999999"},
               {1'000'000, "100.0万"},
               {4'294'967'295, "429496.7万"},
               {2'000'000'000'000, "20000.0亿"}};
  for (const auto& [count, text] : cases) EXPECT_EQ(AutoUnitScale(count), text);
  EXPECT_EQ(GetNumStringFromInt32(1'005'000), "100万");
  EXPECT_EQ(UTF8StrLen("云雀ab"), 6);
}

TEST(Flags, GrowWithTheLargestNumber) {
  CBitFlag flags;
  EXPECT_FALSE(flags.IsSet(100));
  flags.Set(100, true);
  EXPECT_TRUE(flags.IsSet(100));
  EXPECT_FALSE(flags.IsSet(99));
  EXPECT_EQ(flags.GetSize(), 13u);
  flags.Set(100, false);
  EXPECT_FALSE(flags.IsSet(100));
}
}  // namespace
