#include "engine/widget.h"

#include <gtest/gtest.h>

#include "engine/director.h"
#include "support/logged.h"

using namespace engine;

namespace {
std::string nameOf(TouchPhase phase) { return std::string(1, "bmec"[int(phase)]); }

struct WidgetTest : testing::Test {
  RefPtr<Scene> scene = make<Scene>();
  std::string heard;  // b(egan) m(oved) e(nded) c(ancelled)

  void SetUp() override {
    director().run(scene);
    director().step(0);
  }
  void TearDown() override {
    scene = nullptr;
    director().reset();
    events().clear();
  }
  template <class T>
  RefPtr<T> place(Rect box, Node* parent = nullptr) {
    auto widget = make<T>();
    widget->setAnchor(0, 0);
    widget->setPosition(box.x, box.y);
    widget->setContentSize({box.width, box.height});
    widget->setTouchEnabled(true);
    widget->onTouch([this](Widget*, TouchPhase phase) { heard += nameOf(phase); });
    (parent ? parent : scene.get())->add(widget);
    return widget;
  }
  static void touch(TouchPhase phase, float x, float y, int id = 0) { events().touch({id, phase, {x, y}}); }
  static void tap(float x, float y) {
    touch(TouchPhase::Began, x, y);
    touch(TouchPhase::Ended, x, y);
  }
  static void drag(Vec2 from, Vec2 by, int steps = 5) {
    touch(TouchPhase::Began, from.x, from.y);
    for (int i = 1; i <= steps; ++i) {
      touch(TouchPhase::Moved, from.x + by.x * float(i) / float(steps),
            from.y + by.y * float(i) / float(steps));
      director().step(1 / 60.f);
    }
    touch(TouchPhase::Ended, from.x + by.x, from.y + by.y);
  }
  static void wait(float seconds) {
    for (float t = 0; t < seconds; t += 1 / 60.f) director().step(1 / 60.f);
  }
  std::string take() { return std::exchange(heard, {}); }
};

TEST_F(WidgetTest, TellsThePhasesOfATouch) {
  const auto button = place<Button>({0, 0, 100, 100});
  touch(TouchPhase::Began, 50, 50);
  EXPECT_TRUE(button->isHighlighted());
  touch(TouchPhase::Moved, 60, 50);
  touch(TouchPhase::Ended, 60, 50);
  EXPECT_EQ(take(), "bme");
  touch(TouchPhase::Began, 50, 50);
  touch(TouchPhase::Moved, 150, 50);
  EXPECT_FALSE(button->isHighlighted());
  touch(TouchPhase::Ended, 150, 50);
  EXPECT_EQ(take(), "bmc") << "let go beside it";
  touch(TouchPhase::Began, 50, 50, 1);
  touch(TouchPhase::Began, 50, 50, 2);
  touch(TouchPhase::Ended, 50, 50, 2);
  EXPECT_EQ(take(), "b") << "a second finger changes nothing";
}

TEST_F(WidgetTest, OnlyWhatShowsAndIsSwitchedOnIsTouched) {
  const auto panel = place<Layout>({0, 0, 50, 50});
  const auto button = place<Button>({20, 20, 100, 100}, panel);
  panel->setTouchEnabled(false);
  const auto hears = [&] {
    tap(100, 100);
    return take() == "be";
  };
  EXPECT_TRUE(hears());
  button->setEnabled(false);
  EXPECT_FALSE(hears());
  button->setEnabled(true);
  button->setTouchEnabled(false);
  EXPECT_FALSE(hears());
  button->setTouchEnabled(true);
  button->setGray(true);
  EXPECT_TRUE(hears()) << "grey is only a look";
  panel->setVisible(false);
  EXPECT_FALSE(hears());
  panel->setVisible(true);
  panel->setClipping(true);
  EXPECT_FALSE(hears()) << "cut off by its panel";
  tap(40, 40);
  EXPECT_EQ(take(), "be");
}

TEST_F(WidgetTest, AClaimedTouchStaysWhenALayerAppearsAbove) {
  const auto button = place<Button>({0, 0, 100, 100});
  touch(TouchPhase::Began, 50, 50);
  std::string above;
  const auto cover = place<Layout>({0, 0, 640, 960});
  cover->onTouch([&](Widget*, TouchPhase phase) { above += nameOf(phase); });
  touch(TouchPhase::Ended, 50, 50);
  EXPECT_EQ(take(), "be");
  EXPECT_EQ(above, "");
  tap(50, 50);
  EXPECT_EQ(take(), "");
  EXPECT_EQ(above, "be");
}

TEST_F(WidgetTest, ACallbackMayReplaceItselfAndCloseItsWindow) {
  const auto window = place<Layout>({0, 0, 640, 960});
  auto button = place<Button>({0, 0, 100, 100}, window);
  int taps = 0;
  const std::vector<int> large(1000, 1);  // held by the callback: freed too early, the sanitizer sees it
  button->onTap([&, large, target = button.get()] {
    target->onTap(nullptr);
    window->remove();
    scene->removeAllChildren();
    taps += large[999];
  });
  button = nullptr;
  tap(50, 50);
  director().step(0);
  tap(50, 50);
  EXPECT_EQ(taps, 1);
}

TEST_F(WidgetTest, AWidgetLeavingUnderTheFingerHearsNoMore) {
  const auto button = place<Button>({0, 0, 100, 100});
  touch(TouchPhase::Began, 50, 50);
  button->remove();
  touch(TouchPhase::Ended, 50, 50);
  EXPECT_EQ(take(), "b");
  EXPECT_FALSE(button->isHighlighted());
  scene->add(button);
  tap(50, 50);
  EXPECT_EQ(take(), "be");
  touch(TouchPhase::Began, 50, 50);
  button->setEnabled(false);
  touch(TouchPhase::Ended, 50, 50);
  EXPECT_EQ(take(), "bc");
}

TEST_F(WidgetTest, ACheckBoxReportsThePlayersTapsAlone) {
  const auto box = place<CheckBox>({0, 0, 40, 40});
  std::string changes;
  box->onChange([&](CheckBox* changed, bool selected) {
    changes += selected ? "+" : "-";
    changed->setSelected(true);  // as tabs do
  });
  box->setSelected(false);
  EXPECT_EQ(changes, "");
  tap(20, 20);
  tap(20, 20);
  box->click();
  EXPECT_EQ(changes, "+--");
  EXPECT_TRUE(box->isSelected());
}

TEST_F(WidgetTest, CopiesAreDeepAndKeepTheirListeners) {
  const auto row = place<Layout>({10, 20, 200, 100});
  row->setName("row");
  const auto button = place<Button>({0, 0, 50, 50}, row);
  button->setName("buy");
  button->setTitle("买 Buy");
  button->getTitleText()->setFontPatternByTag(10008);
  const RefPtr<Widget> copy = row->clone();
  copy->setPosition(300, 20);
  scene->add(copy);
  auto* copied = copy->child<Button>("buy");
  ASSERT_TRUE(copied);
  EXPECT_NE(copied, button);
  EXPECT_EQ(copied->getTitle(), "买 Buy");
  EXPECT_EQ(copied->getTitleText()->getFontPattern(), 10008);
  tap(310, 30);
  EXPECT_EQ(take(), "be");

  struct Row : Layout {};
  const auto own = make<Row>();
  own->add(make<Widget>());
  own->copyFrom(*row);
  EXPECT_EQ(own->getChildren().size(), 1u);
  EXPECT_EQ(own->getContentSize(), (Size{200, 100}));
  EXPECT_TRUE(own->find<Button>("buy"));
}

TEST_F(WidgetTest, AMissingPictureShowsNothingAndKeepsTheSize) {
  Logged log;
  const auto image = make<ImageView>();
  image->setContentSize({80, 60});
  image->setTexture("no/such.png");
  EXPECT_EQ(image->getContentSize(), (Size{80, 60}));
  EXPECT_FALSE(image->getSprite()->isLoaded());
  textures().add("made", Image{4, 8, std::vector<uint8_t>(128)});
  EXPECT_EQ(make<ImageView>("made")->getContentSize(), (Size{4, 8}));
  image->setTexture("made");
  EXPECT_EQ(image->getContentSize(), (Size{80, 60}));
}

struct ScrollTest : WidgetTest {
  RefPtr<ScrollView> view;
  void SetUp() override {
    WidgetTest::SetUp();
    view = place<ScrollView>({0, 0, 200, 200});
    view->setInnerSize({200, 1000});
    view->onTouch(nullptr);
  }
  float shown() const { return view->getScrolledPercent().y; }
};

TEST_F(ScrollTest, ADragOnAButtonScrollsAndCancelsTheButton) {
  view->setInertia(false);
  place<Button>({0, 800, 200, 200}, view);
  EXPECT_EQ(shown(), 0);
  drag({100, 100}, {3, 4});
  EXPECT_EQ(take().back(), 'e') << "a small movement is still a tap";
  EXPECT_EQ(shown(), 0);
  drag({100, 20}, {0, 100});
  const std::string told = take();
  EXPECT_EQ(told.back(), 'c');
  EXPECT_EQ(std::count(told.begin(), told.end(), 'c'), 1);
  EXPECT_NEAR(shown(), 12, 3);
  drag({100, 100}, {80, 0});
  EXPECT_EQ(take().back(), 'e') << "sideways there is nothing to scroll";
}

TEST_F(ScrollTest, GlidesOnAndComesBackFromBeyondTheEnd) {
  drag({100, 20}, {0, 120});
  const float let = shown();
  wait(0.2f);
  EXPECT_GT(shown(), let + 1);
  drag({100, 180}, {0, -170}, 2);
  drag({100, 180}, {0, -170}, 2);
  EXPECT_LT(shown(), 0);
  wait(3);
  EXPECT_FLOAT_EQ(shown(), 0);
}

TEST_F(ScrollTest, ScrollsToAPlaceInTime) {
  view->scrollToPercent(0, 50);
  EXPECT_FLOAT_EQ(shown(), 50);
  view->scrollToPercent(0, 100, 0.5f);
  wait(0.25f);
  EXPECT_GT(shown(), 51);
  EXPECT_LT(shown(), 100);
  wait(0.5f);
  EXPECT_FLOAT_EQ(shown(), 100);
  view->setInnerSize({200, 100});
  EXPECT_EQ(view->getInnerSize(), (Size{200, 200})) << "never smaller than the view";
  EXPECT_EQ(view->getInner()->getPosition(), Vec2());
}

TEST_F(WidgetTest, ListRowsFollowEachOther) {
  const auto list = place<ListView>({0, 0, 100, 100});
  const auto model = make<Layout>();
  model->setContentSize({100, 40});
  list->setModel(model);
  list->setGap(10);
  for (const char* name : {"a", "b", "d"}) list->pushModel()->setName(name);
  const auto inserted = model->clone();
  inserted->setName("c");
  list->insert(inserted, 2);
  std::string order;
  for (int i = 0; i < list->getRowCount(); ++i) order += list->getRow(i)->getName();
  EXPECT_EQ(order, "abcd");
  EXPECT_EQ(list->getInnerSize().height, 190);
  EXPECT_EQ(list->getRow(0)->getPosition().y, 150);
  EXPECT_EQ(list->child("d")->getPosition().y, 0) << "rows are direct children to those who ask";
  const auto copy = list->clone();
  EXPECT_EQ(dynamic_cast<ListView*>(copy.get())->getRowCount(), 4);
}

TEST_F(WidgetTest, ATextFieldTakesTypingOrItsHook) {
  const auto field = place<TextField>({0, 0, 200, 40});
  field->setMaxLength(3);
  tap(20, 20);
  ASSERT_EQ(TextField::focused(), field);
  field->insert("机库abc");
  EXPECT_EQ(field->getString(), "机库a");
  field->erase();
  field->erase();
  EXPECT_EQ(field->getString(), "机");
  field->remove();
  EXPECT_EQ(TextField::focused(), nullptr);
  scene->add(field);
  int asked = 0;
  field->onTouchBegin([&](TextField*) { ++asked; });
  tap(20, 20);
  EXPECT_EQ(asked, 1);
  EXPECT_EQ(TextField::focused(), nullptr);
}

TEST_F(WidgetTest, ASliderFollowsTheFinger) {
  const auto slider = place<Slider>({100, 0, 200, 20});
  std::vector<int> told;
  slider->onChange([&](Slider*, int percent) { told.push_back(percent); });
  slider->setPercent(300);
  EXPECT_EQ(slider->getPercent(), 100);
  touch(TouchPhase::Began, 200, 10);
  touch(TouchPhase::Moved, 250, 90);
  touch(TouchPhase::Moved, 900, 10);
  touch(TouchPhase::Ended, 0, 10);
  EXPECT_EQ(told, (std::vector{50, 75, 100, 0}));
}
}  // namespace
