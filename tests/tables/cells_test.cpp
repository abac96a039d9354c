#include "tables/cells.h"

#include <gmock/gmock.h>

#include <random>

#include "support/logged.h"
#include "table_files.h"
#include "tables/battle_tables.h"
#include "tables/define.h"
#include "tables/records.h"
#include "tables/registry.h"
#include "tables/rows.h"

using testing::ElementsAre;

TEST(Cells, NumbersReadAsFarAsTheyGoAndAreCutToTheirWidth) {
  const struct {
    const char* text;
    int64_t value;
  } cases[] = {
      {"12x", 12}, {"x", 0}, {" \t-7", -7}, {"+5", 5}, {"--5", 0}, {"", 0}, {"1180591620717411303431", 7}};
  for (const auto& c : cases) EXPECT_EQ(tables::toInteger(c.text), c.value) << c.text;
  uint16_t cut = 0;
  tables::readCell("70000", cut);
  EXPECT_EQ(cut, 4464);
  tables::readCell("-1", cut);
  EXPECT_EQ(cut, 65535);
  EXPECT_EQ(tables::toDouble(" +1.5e1x"), 15);
  EXPECT_EQ(tables::toDouble("nan"), 0);
}

TEST(Cells, RecordsNeedAllTheirFields) {
  const struct {
    const char* text;
    bool good;
    uint16_t item;
    uint32_t count;
  } cases[] = {{"1001;5", true, 1001, 5}, {"1001;5;", true, 1001, 5}, {";5", true, 0, 5},
               {"12abc;5", true, 12, 5},  {"0", true, 9, 9},          {"1001", false, 9, 9},
               {"1;5;7", false, 9, 9},    {" 0", false, 9, 9}};
  for (const auto& c : cases) {
    tagSTblItemCount record{9, 9};
    EXPECT_EQ(tables::readCell(c.text, record), c.good) << c.text;
    EXPECT_EQ(record.ItemID, c.item) << c.text;
    EXPECT_EQ(record.Count, c.count) << c.text;
  }
}

TEST(Cells, ListsKeepWhatStandsBeforeAFault) {
  const struct {
    const char* text;
    bool good;
    std::vector<int> items;
  } cases[] = {{"1;5|0|2;1", true, {1, 0, 2}},
               {"1;5|", true, {1}},
               {"1;5||2;1", false, {1}},
               {"|1;5", false, {}},
               {"0", true, {}},
               {"1;5|2", false, {1}}};
  for (const auto& c : cases) {
    std::vector<tagSTblItemCount> records;
    EXPECT_EQ(tables::readCell(c.text, records), c.good) << c.text;
    std::vector<int> items;
    for (const auto& record : records) items.push_back(record.ItemID);
    EXPECT_EQ(items, c.items) << c.text;
  }
  std::vector<uint16_t> numbers;
  EXPECT_TRUE(tables::readCell("1|2||3", numbers));
  EXPECT_THAT(numbers, ElementsAre(1, 2));
}

TEST(Cells, SplitAsTheFilesAreWritten) {
  std::vector<std::string> pieces;
  SplitString("\t\"a\"\t\"\t\"\"\tb\"\t", '\t', pieces);
  EXPECT_THAT(pieces, ElementsAre("", "a", "\"", "", "b"));
  pieces.clear();
  SplitString("\"a\"||b|", '|', pieces);
  SplitString(nullptr, '|', pieces);
  EXPECT_THAT(pieces, ElementsAre("\"a\"", "", "b"));
}

TEST(Cells, TextIsConvertedUnitByUnit) {
  EXPECT_EQ(UTF16ToUTF8(std::string_view("A\0\xe9\0\x2d\x4e\x3d\xd8\x00\xde!", 11)),
            "A\xc3\xa9\xe4\xb8\xad\xed\xa0\xbd\xed\xb8\x80");
  EXPECT_EQ(UTF16ToUTF8(std::string_view("A\0\0\0B\0", 6)), "A");
}

// Damaged files load as far as they can and never more.
TEST(Cells, DamagedFilesAreHarmless) {
  Logged log;
  std::mt19937 random(7);
  const std::string parts = "\t\t\t\t||;;;0123456789-.\"\nax";
  for (const tables::Entry& entry : tables::registry()) {
    const tables::Type& type = entry.table.type();
    std::string head = "n\n";
    for (const auto& column : type.columns) head += std::string(column.name) + "\t";
    for (int round = 0; round < 40; ++round) {
      std::string text = head + "\nt\n";
      for (int i = random() % 400; i > 0; --i) text += parts[random() % parts.size()];
      std::string bytes = utf16(text);
      if (round % 4 == 0) bytes[random() % bytes.size()] = static_cast<char>(random());
      if (round % 5 == 0) bytes.resize(random() % bytes.size());
      tables::load(type, type.file, bytes);
    }
  }
}
