#include <gtest/gtest.h>

#include <set>

#include "engine/director.h"
#include "engine/events.h"
#include "ui/kx_scroll_view.h"

using namespace engine;

namespace {
// A list 500 long with rows of 100, each covered by a button. Runs down or (parameter) to the
// right.
struct Lists : testing::TestWithParam<bool> {
  Lists() {
    director().run(scene);
    const auto source = make<ScrollView>();
    source->setDirection(GetParam() ? ScrollView::Direction::Horizontal : ScrollView::Direction::Vertical);
    source->setContentSize({500, 500});
    source->setPosition(50, 200);
    scene->add(source);
    list = KXScrollView::createFromScrollView(source.get());
    list->setCreateFunc([this] { return makeRow(); });
    list->setUpdateFunc([this](Widget* row, uint64_t index) {
      ++updates;
      EXPECT_LT(index, list->getItemCount());
      row->setUserNumber(int(index));
    });
  }
  ~Lists() override { director().reset(); }

  RefPtr<Widget> makeRow() {
    ++made;
    const auto row = make<Layout>();
    row->setContentSize({length, length});
    const auto button = make<Button>();
    button->setContentSize({length, length});
    button->setPosition(row->getCenter());
    button->setTouchEnabled(true);
    button->onTap([this, button = button.get()] { tapped(button->getParent()); });
    row->add(button);
    return row;
  }

  void show(uint64_t count, KXScrollView::AnimationType animation = KXScrollView::Still) {
    list->setAnimationType(animation);
    list->setItemCount(count);
    list->reloadData();
    step();
  }
  void step(int frames = 1) {
    while (frames-- > 0) director().step(1 / 60.f);
  }
  void touch(TouchPhase phase, float at) {  // along the list, from its beginning
    const Vec2 to = GetParam() ? Vec2{50 + at, 250} : Vec2{100, 700 - at};
    if (phase == TouchPhase::Began) start = last = to;
    events().touch({1, phase, to, std::exchange(last, to), start});
  }
  void drag(float from, float to, int frames = 20) {
    touch(TouchPhase::Began, from);
    for (int i = 1; i <= frames; ++i) {
      step();
      touch(TouchPhase::Moved, from + (to - from) * float(i) / float(frames));
    }
  }
  void fling(float from, float to, int frames = 20) {
    drag(from, to, frames);
    touch(TouchPhase::Ended, to);
    step(200);
  }

  // The shown rows as index to place along the list.
  std::map<int, int> rows() const {
    std::map<int, int> rows;
    for (const auto& row : list->find("_innerContainer")->getChildren()) {
      const Rect box = row->getBoundingBox();
      rows[dynamic_cast<Widget*>(row.get())->getUserNumber()] =
          int(std::lround(GetParam() ? box.x : 500 - box.y - box.height));
    }
    return rows;
  }
  int first() const { return rows().begin()->first; }

  RefPtr<engine::Scene> scene = make<engine::Scene>();
  KXScrollView* list = nullptr;
  float length = 100;
  int made = 0, updates = 0;
  std::function<void(Node* row)> tapped = [](Node*) {};
  Vec2 start, last;
};

using Rows = std::map<int, int>;

TEST_P(Lists, OfAnyLengthMakeOnlyTheRowsInView) {
  show(10000);
  EXPECT_EQ(rows(), (Rows{{0, 0}, {1, 100}, {2, 200}, {3, 300}, {4, 400}}));
  EXPECT_EQ(made, 5);
  for (int i = 0; i < 60; ++i) {
    drag(450, 20, 7);
    touch(TouchPhase::Ended, 20);
    const Rows now = rows();
    ASSERT_LE(now.begin()->second, 0);
    ASSERT_GE(now.rbegin()->second, 400);
    ASSERT_EQ(now.rbegin()->first - now.begin()->first + 1, int(now.size()));
    ASSERT_NEAR(now.rbegin()->second - now.begin()->second, 100 * int(now.size() - 1), 1);
  }
  EXPECT_GT(first(), 200);
  EXPECT_LE(made, 7);
  updates = 0;
  step(200);
  const int settled = updates;
  step(100);
  EXPECT_EQ(updates, settled) << "a list at rest fills no rows";
}

TEST_P(Lists, ReturnToTheirEndsWhateverTheirLength) {
  for (const int count : {1, 3, 5, 8}) {
    for (const float size : {60.f, 300.f, 500.f, 900.f}) {
      list->setContentSize({size, size});
      show(uint64_t(count));
      const float resting = std::min(0.f, size - 100 * float(count));
      const auto place = [&] {
        const Rect box = list->find("_innerContainer")->getChildren()[0]->getBoundingBox();
        return (GetParam() ? box.x : size - box.y - box.height) - 100 * float(first());
      };
      const float middle = GetParam() ? 20 : 500 - size + 20;  // on a button of the first row
      drag(middle, middle + 250);
      EXPECT_GT(place(), 5);
      touch(TouchPhase::Ended, middle + 250);
      step(200);
      EXPECT_NEAR(place(), 0, 0.01f) << count << " rows in " << size;
      for (int i = 0; i < 12; ++i) fling(middle + 20, middle - 150, 4);
      EXPECT_NEAR(place(), resting, 0.01f) << count << " rows in " << size;
    }
  }
}

TEST_P(Lists, ATapThatStopsABounceStartsItAgain) {
  show(20);
  drag(50, 200);
  touch(TouchPhase::Ended, 200);
  step(3);
  touch(TouchPhase::Began, 250);
  touch(TouchPhase::Ended, 250);
  step(100);
  EXPECT_EQ(rows()[0], 0);
}

TEST_P(Lists, BeginWhereTheyAreTold) {
  list->move2Index(20);
  show(100);
  EXPECT_EQ(rows()[20], 0);
  drag(50, 290);
  EXPECT_EQ(first(), 17);
  touch(TouchPhase::Cancelled, 290);
  show(22);
  EXPECT_EQ(rows(), (Rows{{17, 0}, {18, 100}, {19, 200}, {20, 300}, {21, 400}})) << "the last ones fill it";
  show(10);
  EXPECT_EQ(first(), 0) << "the index lies past the end";
  show(0);
  EXPECT_TRUE(rows().empty());
}

TEST_P(Lists, ThatShrinkShowNoRowPastTheirEnd) {
  show(100);
  for (int i = 0; i < 10; ++i) fling(450, 50, 6);
  const int before = first();
  list->setItemCount(uint64_t(before) + 2);
  list->refresh();
  step();
  EXPECT_EQ(rows().rbegin()->first, before + 1);
  EXPECT_EQ(rows().rbegin()->second, 400);
  list->setItemCount(3);
  list->refresh();
  step();
  EXPECT_EQ(rows(), (Rows{{0, 0}, {1, 100}, {2, 200}}));
}

TEST_P(Lists, LeaveSmallMovesToTheButtonsInTheirRows) {
  int taps = 0, moves = 0;
  tapped = [&](Node*) { ++taps; };
  list->setMoveFunc([&] { ++moves; });
  show(100);
  fling(150, 146);
  EXPECT_EQ(taps, 1);
  EXPECT_EQ(moves, 0);
  EXPECT_EQ(rows()[0], 0);
  fling(160, 140);
  EXPECT_EQ(taps, 1);
  EXPECT_GT(moves, 0);
  EXPECT_LT(rows()[0], -10);
}

TEST_P(Lists, AreLetGoWhenTheFingersRowLeavesThem) {
  show(100);
  drag(450, -300, 30);  // beyond the list's end; the row goes, and the rest of the touch with it
  step(200);
  const Rows resting = rows();
  step(10);
  EXPECT_EQ(rows(), resting);
  fling(450, 350);
  EXPECT_NE(rows(), resting) << "the next finger moves it again";
}

TEST_P(Lists, MayBeReloadedByTheirOwnRows) {
  tapped = [&](Node*) { list->reloadData(true); };
  show(100);
  fling(250, 250, 1);
  EXPECT_EQ(rows().size(), 5u);
  EXPECT_EQ(made, 10);
  bool once = true;
  list->setUpdateFunc([&](Widget* row, uint64_t index) {
    row->setUserNumber(int(index));
    if (index == 3 && std::exchange(once, false)) list->reloadData();
  });
  show(100);
  step();
  EXPECT_EQ(rows().size(), 5u);
  EXPECT_EQ(made, 10);
}

TEST_P(Lists, TellWhichRowIsTheLast) {
  std::vector<uint64_t> told;
  list->setLastFunc([&](uint64_t last) { told.push_back(last); });
  show(0);
  EXPECT_TRUE(told.empty());
  show(3);
  EXPECT_EQ(told, (std::vector<uint64_t>{0, 1, 2}));
  EXPECT_TRUE(list->isTopBoundary() && list->isBottomBoundary());
}

TEST_P(Lists, PlaceRowsOfUnequalLengthByTheirOwn) {
  int count = 0;
  list->setCreateFunc([&] {
    length = float(60 + 40 * (count++ % 3));
    return makeRow();
  });
  show(50);
  for (int i = 0; i < 12; ++i) {
    fling(i < 6 ? 420 : 80, i < 6 ? 100 : 480, 6);
    const auto& children = list->find("_innerContainer")->getChildren();
    for (size_t row = 1; row < children.size(); ++row) {
      const Rect a = children[row - 1]->getBoundingBox(), b = children[row]->getBoundingBox();
      EXPECT_NEAR(GetParam() ? a.x + a.width : b.y + b.height, GetParam() ? b.x : a.y, 0.01f);
    }
  }
  EXPECT_EQ(rows()[0], 0);
}

INSTANTIATE_TEST_SUITE_P(, Lists, testing::Bool(),
                         [](const auto& info) { return info.param ? "Across" : "Down"; });

struct Entries : Lists {};

TEST_P(Entries, EndInTheRowsPlaces) {
  for (const auto animation : {KXScrollView::FromRight, KXScrollView::FromLeft, KXScrollView::FadeIn,
                               KXScrollView::FadeIn2, KXScrollView::Rise}) {
    for (const int frames : {2, 10, 60}) {
      show(100, animation);
      const auto settled = [&] {
        for (const auto& row : list->find("_innerContainer")->getChildren())
          if (row->getPosition().x != 0 || row->getOpacity() != 255) return false;
        return rows() == Rows{{0, 0}, {1, 100}, {2, 200}, {3, 300}, {4, 400}};
      };
      EXPECT_FALSE(settled()) << animation;
      step(frames);
      // ends it
      if (frames == 2) {
        list->setEnabled(false);
        list->setEnabled(true);
      }
      if (frames == 10) show(100);
      EXPECT_TRUE(settled()) << animation << " after " << frames;
    }
  }
}

TEST_P(Entries, OfRisingRowsTakeNoTouches) {
  show(100, KXScrollView::Rise);
  drag(250, 100, 5);
  touch(TouchPhase::Ended, 100);
  list->reloadData();
  step(30);
  EXPECT_EQ(rows()[0], 0);
  fling(250, 100);
  EXPECT_GT(first(), 0) << "the lock ends also after a reload";
}
INSTANTIATE_TEST_SUITE_P(, Entries, testing::Values(false));
}  // namespace
