#include "ui/item_got_view.h"

#include "support/items.h"
#include "ui/item_object.h"

using namespace engine;

namespace {
struct GainedItems : ItemTest {
  GainedItems() { goHome(); }
  static std::vector<tagGMDT_ITEM_COUNT> items(int count) {
    std::vector<tagGMDT_ITEM_COUNT> all;
    for (int i = 0; i < count; ++i) all.push_back({i % 2 ? kPieces : kScrews, 10 + i});
    return all;
  }
  static bool isShown() { return ItemGotView::Get()->isVisible(); }
  static Ui root() { return ItemGotView::Get()->getRoot(); }

  // Counts of the icons in view, from left to right and from the upper row on.
  static std::vector<int64_t> shown() {
    std::vector<std::pair<Vec2, int64_t>> found;
    for (const char* group : {"Panel_Get_Little", "Panel_Get_Two", "Panel_Get_Large"}) {
      const Ui panel = root()[group];
      if (!panel.IsShown()) continue;
      for (const auto& slot : panel.Get()->getChildren()) {
        if (!slot->isVisible() || slot->getChildren().empty()) continue;
        if (const auto* icon = dynamic_cast<ItemObject*>(slot->getChildren()[0].get())) {
          found.push_back({{-slot->getPosition().y, slot->getPosition().x}, icon->getCount()});
        }
      }
    }
    std::sort(found.begin(), found.end(), [](const auto& a, const auto& b) {
      return std::pair(a.first.x, a.first.y) < std::pair(b.first.x, b.first.y);
    });
    std::vector<int64_t> counts;
    for (const auto& [place, count] : found) counts.push_back(count);
    return counts;
  }
};

TEST_F(GainedItems, StandInTheirOrder) {
  for (const int count : {1, 2, 3, 4, 10, 12}) {
    ItemGotView::ShowWithItems(items(count));
    std::vector<int64_t> expected;
    for (int i = 0; i < std::min(count, 10); ++i) expected.push_back(10 + i);
    EXPECT_EQ(shown(), expected);
  }
}

TEST_F(GainedItems, AreAllSeenInTheEnd) {
  ItemGotView::ShowWithItems(items(3));
  step(0.45f);  // again while they fly
  ItemGotView::ShowWithItems(items(3));
  step(1);
  const Ui name = root()["Label_Item_Name1"], slot = root()["Panel_Icon_Shape_Item1"];
  EXPECT_EQ(name.Get()->getOpacity(), 255);
  EXPECT_EQ(name.As<Text>()->getString(), "Pieces");
  const Node* const icon = slot.Get()->getChildren()[0];
  EXPECT_EQ(icon->getOpacity(), 255);
  EXPECT_FLOAT_EQ(icon->getScale(), 1);
  EXPECT_NEAR(icon->getPosition().x, slot.Get()->getCenter().x, 0.01f);
}

TEST_F(GainedItems, AnExtraOneIsTakenFromTheOthersAndShownLast) {
  ItemGotView::ShowWithItems({{kScrews, 30}, {kPieces, 2}}, {kScrews, 10});
  EXPECT_EQ(shown(), (std::vector<int64_t>{20, 2, 10}));
  ItemGotView::ShowWithItems({{kScrews, 30}, {kPieces, 2}}, {kScrews, 0});
  EXPECT_EQ(shown(), (std::vector<int64_t>{30, 2}));
}

TEST_F(GainedItems, CloseWithATapOnceTheyWereSeen) {
  ItemGotView::ShowWithItems(items(2));
  step(1);
  tap({5, 5});
  EXPECT_TRUE(isShown());
  step(0.25f);
  tap({5, 5});
  EXPECT_FALSE(isShown());
  ItemGotView::ShowWithItems(items(2), true);
  tap({320, 400});
  EXPECT_FALSE(isShown());
}

TEST_F(GainedItems, ALongListShowsInTurns) {
  int left = 2, closed = 0;
  ItemGotView::Get()->OnClose([&] {
    ++closed;
    if (--left == 0) ItemGotView::Get()->OnClose({});
    ItemGotView::ShowWithItems(items(10), true);
  });
  ItemGotView::ShowWithItems(items(10), true);
  for (int i = 0; i < 3; ++i) {
    EXPECT_TRUE(isShown());
    tap({320, 400});
  }
  EXPECT_FALSE(isShown());
  EXPECT_EQ(closed, 2);
}

TEST_F(GainedItems, OtherScenesShowNoneAndForgetWhoListened) {
  int closed = 0;
  ItemGotView::Get()->OnClose([&] { ++closed; });
  ItemGotView::ShowWithItems(items(2));
  SceneManager::GetInstance()->GotoScene(kSceneBattle);
  step(2);
  ItemGotView::ShowWithItems(items(2));
  EXPECT_FALSE(isShown());
  goHome();
  closed = 0;
  ItemGotView::ShowWithItems(items(2), true);
  tap({320, 400});
  EXPECT_EQ(closed, 0);
}
}  // namespace
