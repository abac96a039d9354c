#include "ui/word_filter.h"

#include "model/player.h"
#include "support/game.h"
#include "tables/base_tables.h"
#include "tables/shop_tables.h"
#include "ui/item_count.h"
#include "ui/quality.h"

namespace {
struct Texts : GameTest {};

TEST_F(Texts, FeaturesOpenByLevelAndVip) {
  fill(g_oTblString,
       "ID\tReadme\tStringDesc\r\n-\r\n1000039\t-\tunknown\r\n1000508\t-\tlevel %d and VIP "
       "%d\r\n1000509\t-\tlevel "
       "%d\r\n2004057\t-\tsoon\r\n2004058\t-\tlevel %d or VIP %d");
  fill(g_oTblSystem,
       "SystemID\tOpenLevel\tOpenVIP\tOpenCond\tName\tLevelUpShow\tIcon\tTipsStringID\tLevelUpStringID\t"
       "DailyShow\tDesc\tGuideStepID\r\n-\r\n"
       "1\t20\t0\t1\r\n2\t30\t5\t1\r\n3\t50\t3\t0\r\n4\t999\t0\t1\r\n5\t999\t0\t0");
  const struct {
    int system, level, vip;
    const char* refusal;  // null: open
  } cases[] = {{1, 19, 9, "level 20"},
               {1, 20, 0, nullptr},
               {2, 40, 4, "level 30 and VIP 5"},
               {3, 10, 3, nullptr},
               {3, 10, 2, "level 50 or VIP 3"},
               {4, 500, 9, "soon"},
               {5, 1, 0, nullptr},
               {6, 99, 9, "unknown"},
               {65536 + 1, 20, 0, nullptr}};
  for (const auto& [system, level, vip, refusal] : cases) {
    SCOPED_TRACE(system);
    CGMPlayer::GetInstance()->m_nLevel = Word(level);
    CGMPlayer::GetInstance()->m_nVipLevel = Byte(vip);
    std::string reason = "-";
    EXPECT_EQ(CheckSystemOpen(system, &reason), refusal == nullptr);
    EXPECT_EQ(reason, refusal ? refusal : "-");
    EXPECT_EQ(CheckSystemOpen(system), refusal == nullptr);
  }
}

TEST_F(Texts, ARefreshCostsWhatThePlayerCanPay) {
  fill(g_oTblRefresh, "Type\tTimes\tCost1\tCost2\tComment\r\n-\r\n5\t0\t3;10\t0\t-\r\n5\t2\t3;50\t900;1\t-");
  fill(g_oTblStoreLevel,
       "Type\tMinLevel\tMaxLevel\tPackageID\tRefreshType\tDescription\r\n-\r\n7\t1\t30\t0\t4\t-"
       "\r\n\t20\t60\t0\t5\t-");
  CGMPlayer& player = *CGMPlayer::GetInstance();
  player.m_nLevel = 25;  // both rows: the later one counts
  const struct {
    int diamonds, tickets, times;
    bool pays;
    uint32_t item;
  } cases[] = {{60, 0, 7, true, 3}, {40, 1, 7, true, 900}, {40, 0, 2, false, 900}, {5, 9, 1, false, 3}};
  for (const auto& [diamonds, tickets, times, pays, item] : cases) {
    SCOPED_TRACE(diamonds * 100 + tickets);
    player.m_nDiamond = diamonds;
    player.m_oVecItems = {{1, 900, 0, Word(tickets)}};
    std::vector<tagSTblItemCount> cost;
    EXPECT_EQ(GetStoreRefreshCost(7, Word(times), cost), pays);
    ASSERT_EQ(cost.size(), 1u);
    EXPECT_EQ(cost[0].ItemID, item);
  }
  player.m_nLevel = 90;
  std::vector<tagSTblItemCount> cost{{1, 1}};
  EXPECT_FALSE(GetStoreRefreshCost(7, 0, cost));
  EXPECT_TRUE(cost.empty());
}

TEST(Qualities, ShareTheirBandsColours) {
  EXPECT_EQ(GetColorByQuality(99), (engine::Color{255, 255, 255}));
  EXPECT_EQ(GetColorByQuality(100), (engine::Color{72, 255, 0}));
  EXPECT_EQ(GetColorByQuality(65535), (engine::Color{255, 241, 0}));
  EXPECT_EQ(GetColorByColor(0), (engine::Color{255, 0, 0}));
  EXPECT_EQ(GetHtmlColorByQuality(650), "230,63,5");
  EXPECT_EQ(GetHtmlColorByColor(7), "255,252,33");
  EXPECT_EQ(GetHtmlColorByColor(8), "");
  EXPECT_EQ(GetElementByID(9), "normalscene/common/common_qualityD.png");
  EXPECT_EQ(GetElementByID(8), "normalscene/common/common_qualitySP.png");
}

TEST_F(Texts, ForbiddenWordsAreFoundAtTheStartOfLetters) {
  const std::string list =
      "\xEF\xBB\xBF"
      "ab\r\nabc\r\n\r\n\xE5\x9D\x8F\r\nend";
  engine::writeFile(folder + "wordlist.txt", list);
  engine::files().purgeLookups();
  CWordFilterUTF8 filter;
  ASSERT_TRUE(filter.Init("wordlist.txt"));  // along the search path
  const struct {
    std::string text, clean;
  } cases[] = {{"xabcx", "x***x"}, {"ABC", "ABC"}, {"好坏人", "好***人"},
               {"xend", "x***"},   {"a", "a"},     {"", ""}};
  for (auto [text, clean] : cases) {
    EXPECT_EQ(filter.FindKeyWord(text.c_str(), int(text.size())), text != clean) << text;
    filter.ReplaceKeyWord(text.data(), int(text.size()));
    EXPECT_EQ(text, clean);
  }
  engine::writeFile(folder + "plain.txt", "ab\r\n");
  EXPECT_FALSE(CWordFilterUTF8().Init((folder + "plain.txt").c_str()));
  EXPECT_FALSE(CWordFilterUTF8().Init("nowhere.txt"));
}

TEST_F(Texts, PackedListsComeOutWholeOrNotAtAll) {
  // "bcd" packed, moved back by one
  const unsigned char block[] = {3,    0,    0,   0,   0x78, 0x01, 0x01, 0x03, 0x00,
                                 0xFC, 0xFF, 'b', 'c', 'd',  0x02, 0x53, 0x01, 0x2A};
  EXPECT_EQ(ExtractData(block, sizeof block), "abc");
  for (unsigned size = 0; size < sizeof block; ++size) EXPECT_EQ(ExtractData(block, size), "");
  for (const unsigned char length : {0, 2, 4}) {
    std::string other(block, std::end(block));
    other[0] = char(length);
    EXPECT_EQ(ExtractData(reinterpret_cast<const unsigned char*>(other.data()), sizeof block), "");
  }
  EXPECT_EQ(lines.back(), "extract data failed");
}
}  // namespace
