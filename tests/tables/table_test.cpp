/*
 * Tests the loading that the tables share: load on first use, reset, swapping in rows read on
 * another thread, and the faults that end a load. A table reads its file once, keeps its rows
 * sorted by key, and after a fault holds the rows before it and logs one line with path, line and
 * column. The later tests cover grouped rows, pairs of keys and a few lookups built on them. The
 * fixture resets the registered tables after each test, since they are globals.
 */
#include "tables/table.h"

#include <gmock/gmock.h>

#include <atomic>
#include <thread>

#include "support/logged.h"
#include "table_files.h"
#include "tables/base_tables.h"
#include "tables/battle_tables.h"
#include "tables/frame_tables.h"
#include "tables/picks.h"
#include "tables/registry.h"

using testing::ElementsAre;

// Tables start every test unloaded.
struct Tables : testing::Test {
  Logged log;
  ~Tables() override {
    for (const tables::Entry& entry : tables::registry()) entry.table.Reset();
  }
};

static std::vector<int> ids(auto&& rows, auto member) {
  std::vector<int> all;
  for (const auto& row : rows) all.push_back(row.*member);
  return all;
}

TEST_F(Tables, LoadOnceOnFirstUseAndAgainAfterReset) {
  // Empty lines are passed over, the last row needs no line break, and the rows come out by key, 3
  // before 7.
  TableText file("\nnotes\nTipsID\tDesc\tStringID\ntypes\n7\tx\t70\n\n3\t\t30");
  EXPECT_EQ(file.reads, 0);
  ASSERT_NE(g_oTblTips.Get(3), nullptr);
  EXPECT_EQ(g_oTblTips.Get(3)->StringID, 30u);
  EXPECT_EQ(g_oTblTips.Get(4), nullptr);
  EXPECT_EQ(file.reads, 1);
  EXPECT_THAT(ids(g_oTblTips.Rows(), &CTblTips::CItem::TipsID), ElementsAre(3, 7));
  EXPECT_FALSE(g_oTblTips.LoadFromFile());  // holds rows
  file.text = "\nnotes\nTipsID\tDesc\tStringID\ntypes\n7\tx\t71\n";
  const auto* old = g_oTblTips.Get(7);
  g_oTblTips.Reset();
  EXPECT_EQ(g_oTblTips.Get(7)->StringID, 71u);
  EXPECT_EQ(old->StringID, 70u);  // parked until the next swap
  EXPECT_TRUE(log.lines.empty());
}

TEST_F(Tables, ServersComeFromAFileOrAText) {
  const std::string head = "notes\nServerID\tServerName\tIP\tPort\tHot\n", rows = "7\tSeven\t::1\t80\t1\n";
  // A text handed over directly has its rows right below the columns; the file further down has a
  // line of types between them.
  EXPECT_TRUE(g_oTblServerList.LoadFromString(utf16(head + rows)));
  ASSERT_NE(g_oTblServerList.Get(7), nullptr);
  EXPECT_EQ(g_oTblServerList.Get(7)->ServerName, "Seven");
  // Returns true without looking at the text, whereas LoadFromFile returns false on a table that
  // holds rows.
  EXPECT_TRUE(g_oTblServerList.LoadFromString(""));  // holds rows
  g_oTblServerList.Reset();
  TableText file(head + "types\n" + rows + "7\ttwice\n");
  EXPECT_FALSE(g_oTblServerList.LoadFromFile());
  EXPECT_EQ(file.path, "data/serverlist.tbl");
  // The repeated 7 fails the load, but the first row 7 stays in the table.
  EXPECT_EQ(g_oTblServerList.Rows().size(), 1u);
  g_oTblServerList.Reset();
  EXPECT_FALSE(g_oTblServerList.LoadFromString(utf16(head + "8\tEight\t::1\t80\t1\n8\n")));
}

TEST_F(Tables, AFailedLoadIsNotRepeated) {
  TableText file("");
  EXPECT_EQ(g_oTblTips.Get(1), nullptr);
  EXPECT_EQ(g_oTblTips.Get(1), nullptr);
  // The second Get does not try again: a table whose load failed stays empty, with one read and
  // one logged line, until it is reset.
  EXPECT_EQ(file.reads, 1);
  EXPECT_EQ(log.lines.size(), 1u);
}

TEST_F(Tables, FaultsKeepTheRowsBeforeAndAreLoggedWithTheirPlace) {
  const std::string head =
      "notes\nBulletID\tModel\tModelSize\tMonsterHP\tInheritPercent\tIsCollide\tIsThrough\t"
      "CanBeAttack\tComment\tBoxSize\ntypes\n";
  const std::string good = "1\tm\t1.5\t10\t1\t0\t0\t0\t\t30;40\n";
  const struct {
    std::string text, reason;
    size_t rows;
  } cases[] = {
      {head, "", 0},
      {head + good + "65537\t\t\t\t\t\t\t\t\t0", "data/battleblt.tbl:5: BulletID: the key stands twice", 1},
      {head + good + "\n2\t\t\t\t\t\t\t\t\t30", "data/battleblt.tbl:6: BoxSize: a record has", 1},
      {head + good + "2\t\t\t\t\t\t\t\t\t", "data/battleblt.tbl:5: BoxSize: the line ends", 1},
      {head + "2\t\t\t\t\t\t\t\t\t1;2;3", "BoxSize", 0},
      {"notes\nBulletID\tmodel", "data/battleblt.tbl:2: model: no such column", 0},
      {"notes\nBulletID\tModel\tModel", "data/battleblt.tbl:2: Model: column stands twice", 0},
      {"notes\nBulletID\tModel", "data/battleblt.tbl:2: ModelSize: column is missing", 0},
      {"notes", "data/battleblt.tbl:1: missing", 0},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.text);
    log.lines.clear();
    TableText file(c.text);
    EXPECT_EQ(g_oTblBattleBlt.LoadFromFile(), c.reason.empty());
    EXPECT_EQ(g_oTblBattleBlt.Rows().size(), c.rows);
    EXPECT_EQ(log.lines.size(), c.reason.empty() ? 0u : 1u);
    EXPECT_TRUE(c.reason.empty() || log.has(c.reason)) << testing::PrintToString(log.lines);
    g_oTblBattleBlt.Reset();
  }
}

TEST_F(Tables, GroupsContinueOverEmptyAndZeroKeys) {
  const std::string head = "notes\nFormationID\tType\tGroupDef\tComment\ntypes\n";
  // A row whose key is empty or 0 belongs to the group above it, and 65536 is 0 in 16 bits, so it
  // does as well. Such rows get the group's key written into them.
  TableText file(head + "7\t1\n\t2\n5\t3\n0\t4\n65536\t5\n");
  EXPECT_THAT(ids(g_oTblBattleFormation.Get(5), &CTblBattleFormation::CItem::Type), ElementsAre(3, 4, 5));
  EXPECT_THAT(ids(g_oTblBattleFormation.Get(5), &CTblBattleFormation::CItem::FormationID),
              ElementsAre(5, 5, 5));
  EXPECT_THAT(ids(g_oTblBattleFormation.Get(7), &CTblBattleFormation::CItem::Type), ElementsAre(1, 2));
  EXPECT_TRUE(g_oTblBattleFormation.Get(0).empty());
  const auto groups = g_oTblBattleFormation.Groups();
  ASSERT_EQ(groups.size(), 2u);
  // Groups are in the order of their keys, so the second one is 7 with its two rows, though 7
  // stands first in the file.
  EXPECT_EQ(groups[1].size(), 2u);

  g_oTblBattleFormation.Reset();
  // The first row has no group above it to join, which ends the load before 5 is read.
  file.text = head + "0\t1\n5\t1\n";
  EXPECT_TRUE(g_oTblBattleFormation.Rows().empty());
  g_oTblBattleFormation.Reset();
  // A group must stand in one piece: when 5 comes back after 7 the load stops, keeping the first
  // two rows and never reaching 9.
  file.text = head + "5\t1\n7\t2\n5\t3\n9\t4\n";
  EXPECT_THAT(ids(g_oTblBattleFormation.Rows(), &CTblBattleFormation::CItem::Type), ElementsAre(1, 2));
  EXPECT_TRUE(log.has("data/battleformation.tbl:6: FormationID: the key stands twice"));
}

TEST_F(Tables, PairsKeepTheirKeysApart) {
  TableText file(
      "notes\nLevel\tID\tCombatPoint\tAttribute1\tAttribute2\tAttribute3\tAttribute4\tAttribute5\t"
      "Attribute6\tCollisionParam1\tCollisionParam2\ntypes\n"
      "300\t2\t20\t1;1.5|2;"
      "3\t\t\t\t\t\t4294967295\t\n300\t1\t10\t0\t\t\t\t\t\t\t\n44\t1\t5\t\t\t\t\t\t\t\t\n");
  // Get takes the ID first and then the Level, while the file has the Level first. In 8 bits 300
  // would be 44, and the rows 300/1 and 44/1 would fall together.
  const auto* row = g_oTblBattleLevelMonster.Get(2, 300);
  ASSERT_NE(row, nullptr);
  EXPECT_EQ(row->CombatPoint, 20);
  EXPECT_EQ(row->CollisionParam1, 4294967295u);
  ASSERT_EQ(row->Attribute1.size(), 2u);
  EXPECT_EQ(row->Attribute1[0].Value, 1.5);
  EXPECT_EQ(g_oTblBattleLevelMonster.Get(1, 2), nullptr);
  EXPECT_THAT(ids(g_oTblBattleLevelMonster.Rows(), &CTblBattleLevelMonster::CItem::CombatPoint),
              ElementsAre(5, 10, 20));
}

TEST_F(Tables, ReadsBesideTheGameAndSwapsIn) {
  TableText file("notes\nTipsID\tDesc\tStringID\ntypes\n1\t\t10\n");
  const auto* before = g_oTblTips.Get(1);
  // Changed before the worker starts. The table already holds its rows, so Get on this thread does
  // not read the file, and the text and counters of file are used by the worker alone.
  file.text = "notes\nTipsID\tDesc\tStringID\ntypes\n1\t\t11\n";
  tables::FreshRows fresh;
  std::atomic<bool> done = false;
  std::thread worker([&] {
    // Each round replaces the rows read before, which are dropped without ever having been swapped
    // in.
    for (int i = 0; i < 50; ++i) fresh = tables::ReadTables(5, 5);
    done = true;
  });
  while (!done) EXPECT_EQ(g_oTblTips.Get(1), before);
  // The worker writes fresh, so it must have ended before fresh is moved into the tables.
  worker.join();
  tables::SwapTables(std::move(fresh));
  EXPECT_EQ(g_oTblTips.Get(1)->StringID, 11u);
  EXPECT_EQ(before->StringID, 10u);
}

TEST_F(Tables, ATextOfAnyLengthLoadsWhole) {
  // Some 56 characters a row make over three million characters, and twice as many bytes in
  // UTF-16. Finding row 60000 shows that the end was not cut off.
  std::string text = "notes\nID\tReadme\tStringDesc\ntypes\n";
  for (int i = 1; i <= 60000; ++i)
    text += std::to_string(i) + "\t\tA text that is long enough to pass two megabytes\n";
  TableText file(text);
  EXPECT_EQ(g_oTblString.Rows().size(), 60000u);
  EXPECT_NE(g_oTblString.Get(60000), nullptr);
}

TEST_F(Tables, LayoutsNameTextsByTheirNumber) {
  TableText file("notes\nID\tReadme\tStringDesc\ntypes\n12\t\tStart\n");
  // Only digits in brackets that fill the whole text count as a number, so the blank after [12]
  // makes it plain text. Leading zeros are ignored. A number without a row is shown in braces as a
  // signed int, which turns 4294967295 into -1.
  const struct {
    const char *text, *shown;
  } cases[] = {
      {"[0000012]", "Start"}, {"[12] ", "[12] "}, {"[1a]", "[1a]"},         {"[]", "[]"},
      {"Play", "Play"},       {"[98]", "{98}"},   {"[4294967295]", "{-1}"}, {nullptr, "Error String"}};
  for (const auto& c : cases) EXPECT_EQ(getStrByStringId(c.text), c.shown);
}

TEST_F(Tables, ParametersRoundHalfAwayFromZero) {
  TableText file(
      "notes\nParamID\tName\tValue\ntypes\n1\t\t2.5\n2\t\t-2.5\n3\t\t-0.5\n4\t\t0.49\n5\t\t1e99\n");
  // The first value belongs to ID 0, which has no row and gives 1. A value beyond the range of an
  // int stops at INT32_MAX.
  const int expected[] = {1, 3, -3, -1, 0, INT32_MAX};
  for (uint16_t id = 0; id < 6; ++id) EXPECT_EQ(GetParamInt32(id), expected[id]) << id;
}

TEST_F(Tables, SkillsAndBuffsHaveARowForEachRangeOfLevels) {
  std::string text = "notes\nBuffID\tBuffLv";
  for (const char* name :
       {"BuffName", "Duration", "BreakParam", "Frequency", "BuffType", "StrCondition", "StrRate", "StrEvent",
        "StrCD", "AddPercent", "AddValue", "Formula1", "FormulaPara1Pecent", "FormulaPara1Value",
        "BuffAttrValue", "Formula2", "FormulaPara2Value", "BuffEffect", "Comment"}) {
    text += std::string("\t") + name;
  }
  // 18 tabs pass over the columns from BuffName to BuffEffect, so the x lands in Comment.
  const std::string rest = std::string(18, '\t') + "x\n";
  TableText file(text + "\ntypes\n101\t1;10\t" + rest + "\t11;20\t" + rest + "0\t21;30\t" + rest);
  EXPECT_EQ(g_oTblBattleBuff.Get(101).size(), 3u);
  // Both ends of a range belong to it: level 20 is still in the second row, 11 to 20, and 31 is
  // past the last.
  EXPECT_EQ(g_oTblBattleBuff.Get(101, 20), &g_oTblBattleBuff.Get(101)[1]);
  EXPECT_EQ(g_oTblBattleBuff.Get(101, 31), nullptr);
  EXPECT_EQ(g_oTblBattleBuff.Get(102, 1), nullptr);
}

TEST(Picks, PricesGoByTheLastStepReached) {
  // The walk stops at the first step not reached: for 5 that is 9, so the 2 behind it is not seen
  // and the price is 20. For 1000 all steps are reached and the last in the list counts, 99,
  // although its number is not the largest.
  const std::vector<tagSTblFuLiGiftCost> steps = {{1, 10}, {3, 20}, {9, 50}, {2, 99}};
  EXPECT_EQ(tables::lastReached(steps, &tagSTblFuLiGiftCost::Times, 0), nullptr);
  EXPECT_EQ(tables::lastReached(steps, &tagSTblFuLiGiftCost::Times, 5)->Cost, 20u);
  EXPECT_EQ(tables::lastReached(steps, &tagSTblFuLiGiftCost::Times, 1000)->Cost, 99u);
}
