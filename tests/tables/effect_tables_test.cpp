/*
 * Feeds short texts to the effect and plane tables and checks how nested list cells are parsed,
 * which of two equal entries counts, and how rows are added at run time. Each test installs a
 * TableText first and then uses a table of its own, which loads on first use and so sees that
 * text.
 */
#include "tables/effect_tables.h"

#include <gmock/gmock.h>

#include "support/logged.h"
#include "table_files.h"

static const std::string kHead =
    "notes\nEffIndex\tPlayTime\tEffItemList\tEffActionNameList\tEffActionList\tEffTypeConfList\tEffConfList\t"
    "KeyActionEffConfList\tContainerEffConfID\ntypes\n";

// "3,4|5" for two lists that start these items.
static std::string shown(const EffActionLists& lists) {
  std::string text;
  for (const auto& list : lists) {
    if (&list != &lists[0]) text += '|';
    for (const auto& item : list) text += (&item == &list[0] ? "" : ",") + std::to_string(item.EffID);
  }
  return text;
}

TEST(EffectTables, ActionListsDropWhatIsBad) {
  // An incomplete or zero item drops its whole list, and reading goes on with the next one: 4,0
  // lacks a field, so 3 and 5 remain. An empty list between two bars ends the cell instead, so
  // 3,0,0||5,0,0 keeps only 3.
  const struct {
    const char *cell, *lists;
  } cases[] = {{"3,0,0;4,1,500|5,0,0", "3,4|5"},
               {"3,0,0||5,0,0", "3"},
               {"3,0,0|0|5,0,0", "3|5"},
               {"3,0,0|4,0|5,0,0", "3|5"},
               {"0", ""},
               {"1,0,0;;2,0,0|3,0,0", "3"}};
  std::string text = kHead;
  for (const auto& c : cases) text += std::string(c.cell) + "\t1\t\topen||close\t" + c.cell + "\t\t\t\t1\n";
  TableText file(text);
  static constinit CTblEffContainer table;
  for (const auto& c : cases) {
    const auto* row = table.Get(c.cell);
    ASSERT_NE(row, nullptr) << c.cell;
    EXPECT_EQ(shown(row->EffActionList), c.lists) << c.cell;
    EXPECT_THAT(row->EffActionNameList, testing::ElementsAre("open"));
  }
}

TEST(EffectTables, LaterGroupsTakeThePlaceOfEarlierOnes) {
  // The second group 7 replaces the first, and its short item 3,1 is dropped, which leaves one
  // item. Group 0 is dropped, 8 stays without items, and 9 passes over its 0 item, so the groups
  // are 7, 8 and 9. In the next column the first of two equal numbers is found: 5 gives 50, not
  // 51.
  TableText file(kHead + "a\t1\t\t\t\t7;1,10,20|7;2,30,40;3,1|0;1,2,3|8|9;0;4,5,-6\t5;50|5;51\t\t1\n");
  static constinit CTblEffContainer table;
  auto* row = table.Get("a");
  ASSERT_NE(row, nullptr);
  EXPECT_EQ(row->EffTypeConfList.size(), 3u);
  EXPECT_EQ(GetVecSTblEffTypeConfMapItemByEffID(row, 7)->size(), 1u);
  EXPECT_EQ(GetVecSTblEffTypeConfMapItemByEffID(row, 8)->size(), 0u);
  EXPECT_EQ(GetSTblEffTypeConfMapItemByEffIDAndEffType(row, 7, 2)->ConfID, 30u);
  EXPECT_EQ(GetSTblEffTypeConfMapItemByEffIDAndEffType(row, 7, 1), nullptr);
  EXPECT_EQ(GetSTblEffTypeConfMapItemByEffIDAndEffType(row, 9, 4)->Order, -6);
  EXPECT_EQ(GetSTblEffTypeConfMapItemByEffIDAndEffType(row, 10, 4), nullptr);
  EXPECT_EQ(GetSTblEffConfMapItemByEffID(row, 5)->ConfID, 50u);
  EXPECT_EQ(GetActionSTblEffConfMapItemByEffID(row, 5), nullptr);
}

TEST(EffectTables, RowsAreAddedWhileTheGameRuns) {
  Logged log;
  TableText file(kHead +
                 "a\t1\t\t\t\t\t\t\t1\nb\t2\t\t\t\t\t\t\t1\na\t3\t\t\t\t\t\t\t1\nc\t4\t\t\t\t\t\t\t1\n");
  static constinit CTblEffContainer table;
  CTblEffContainer::CItem fresh;
  fresh.EffIndex = "new";
  EXPECT_TRUE(table._AddItem("new", &fresh));
  // Refused because the file's own rows are already loaded, although nothing has called Get yet.
  EXPECT_FALSE(table._AddItem("a", &fresh));
  auto* added = table.Get("new");
  added->EffItemList.push_back({.EffID = 9});
  EXPECT_EQ(GetSTblEffContainerItemByEffID(table.Get("new"), 9)->EffID, 9u);
  EXPECT_EQ(table.Get("a")->PlayTime, 1);
  EXPECT_EQ(table.Get("c"), nullptr);  // after the repeated name
  EXPECT_TRUE(log.has("a stands twice"));
  EXPECT_EQ(file.reads, 1);
}

TEST(EffectTables, PlanesStandRightBelowTheColumns) {
  TableText file(
      "notes\nScale\tPlaneID\tHeadEffID\tHeadEffX\tHeadEffY\tBodyEffID\tBodyEffX\tBodyEffY\n"
      "1.5\t7\t1\t2\t3\t4\t5\t6\n");
  static constinit CTblPlane_W table;
  // The key is the first argument of AddItem, not the item's PlaneID: this same item is refused
  // under 7, which the file holds, and taken once under 8.
  const CTblPlane_W::CItem fresh{.PlaneID = 8, .Scale = 2};
  EXPECT_FALSE(table.AddItem(7, &fresh));
  EXPECT_TRUE(table.AddItem(8, &fresh));
  EXPECT_FALSE(table.AddItem(8, &fresh));
  EXPECT_EQ(table.Get(7)->Scale, 1.5);
  EXPECT_EQ(table.Get(8)->Scale, 2);
  EXPECT_EQ(table.Get(9), nullptr);
}
