#include "engine/director.h"

#include <gtest/gtest.h>

#include <thread>

#include "engine/events.h"

using namespace engine;

namespace {
struct DirectorTest : testing::Test {
  void TearDown() override {
    director().setDesignSize({640, 960}, Fit::ShowAll);
    director().setFrameSize({640, 960});
    director().reset();
  }
};
struct Counting : Scene {
  int& steps;
  explicit Counting(int& count) : steps(count) { setUpdating(true); }
  void update(float) override { ++steps; }
};
}  // namespace

TEST_F(DirectorTest, BothScenesStepWhileOneFadesIntoTheOther) {
  int before = 0, after = 0;
  director().run(make<Counting>(before));
  director().step(0.1f);
  director().replace(make<Counting>(after), 0.32f);
  for (int i = 0; i < 10; ++i) director().step(0.1f);
  EXPECT_EQ(before, 5);
  EXPECT_EQ(after, 10);
  EXPECT_FALSE(director().isFading());
}

TEST_F(DirectorTest, APushedSceneRestsTheOneBelow) {
  int below = 0, above = 0;
  director().run(make<Counting>(below));
  director().push(make<Counting>(above));
  director().step(0.1f);
  EXPECT_EQ(below, 0);
  director().pop(director().getScene());
  director().step(0.1f);
  EXPECT_EQ(below, 1);
  EXPECT_EQ(above, 1);
}

TEST_F(DirectorTest, AChangeOfSceneEndsThoseBelowAndOutlivesTheirPop) {
  int steps = 0;
  const auto above = make<Scene>(), next = make<Scene>();
  director().run(make<Counting>(steps));
  const Weak<Scene> below = director().getScene();
  director().push(above);
  director().replace(next, 0.32f);
  director().pop(above);
  director().step(0.1f);
  EXPECT_EQ(director().getScene(), next.get());
  EXPECT_FALSE(below);
}

TEST_F(DirectorTest, RunsFunctionsOfOtherThreadsInItsStep) {
  const auto main = std::this_thread::get_id();
  std::thread::id ran;
  std::thread([&] { director().onMainThread([&] { ran = std::this_thread::get_id(); }); }).join();
  EXPECT_EQ(ran, std::thread::id());
  director().step(0.1f);
  EXPECT_EQ(ran, main);
}

TEST_F(DirectorTest, FitsTheDesignAreaToTheScreen) {
  director().setFrameSize({1536, 2048});
  director().setDesignSize({640, 960}, Fit::ShowAll);
  const Rect shown = director().getViewport();
  EXPECT_FLOAT_EQ(shown.height, 2048);
  EXPECT_FLOAT_EQ(shown.x, (1536 - 640 * 2048 / 960.f) / 2);
  director().setDesignSize({640, 640 * 2340 / 1080.f}, Fit::FillScreen);
  director().setFrameSize({1080, 2340});
  const Vec2 corner = director().fromFrame({1080, 0});
  EXPECT_NEAR(corner.x, 640, 0.01);
  EXPECT_NEAR(corner.y, 1386.67, 0.01);
}

namespace {
struct TouchTest : DirectorTest {
  RefPtr<Scene> scene = make<Scene>();
  std::string order;
  void SetUp() override { director().run(scene); }
  void TearDown() override {
    scene = nullptr;
    DirectorTest::TearDown();
  }
  RefPtr<TouchListener> listener(const char* name, bool swallows = false) {
    const auto made = make<TouchListener>();
    made->began = [this, name](const Touch&) {
      order += name;
      return true;
    };
    made->ended = [this, name](const Touch&) { (order += name) += "!"; };
    made->cancelled = [this, name](const Touch&) { (order += name) += "x"; };
    made->swallows = swallows;
    return made;
  }
  void touch(TouchPhase phase, Vec2 at = {}) { events().touch({1, phase, at}); }
};
}  // namespace

TEST_F(TouchTest, ASceneThatFadesOutTakesNoTouches) {
  events().listenTouch(scene, listener("s"));
  touch(TouchPhase::Began);
  director().replace(make<Scene>(), 0.32f);
  touch(TouchPhase::Ended);
  touch(TouchPhase::Began);
  EXPECT_EQ(order, "ssx");
}

TEST_F(TouchTest, TheTopmostNodeIsToldFirstAndMaySwallow) {
  const auto back = make<Node>(), front = make<Node>(), inFront = make<Node>();
  scene->add(front, 1);
  scene->add(back, 0);
  front->add(inFront);
  events().listenTouch(back, listener("b"));
  events().listenTouch(front, listener("f", true));
  events().listenTouch(inFront, listener("i"));
  events().listenTouch(5, listener("last"));
  events().listenTouch(-5, listener("first"));
  touch(TouchPhase::Began);
  touch(TouchPhase::Ended);
  EXPECT_EQ(order, "firstiffirst!i!f!");
  order.clear();
  front->remove();
  touch(TouchPhase::Began);
  EXPECT_EQ(order, "firstblast");
}

TEST_F(TouchTest, ListenersMayGoWhileOneOfThemRuns) {
  const auto first = listener("a"), second = listener("b");
  const auto handle = events().listenTouch(2, second);
  first->began = [&](const Touch&) {
    events().unlisten(handle);
    return true;
  };
  events().listenTouch(1, first);
  touch(TouchPhase::Began);
  EXPECT_EQ(order, "");
  first->ended = [&](const Touch&) { events().clear(); };
  touch(TouchPhase::Ended);
  EXPECT_GT(events().listenTouch(1, second), handle);  // else the old one would end it
}

TEST_F(TouchTest, SwitchesDelayAndCancelling) {
  events().listenTouch(1, listener("a"));
  events().setDelayedTouches(true);
  touch(TouchPhase::Began);
  EXPECT_EQ(order, "");
  director().step(0.1f);
  EXPECT_EQ(order, "a");
  events().cancelTouches();
  EXPECT_EQ(order, "aax");
  events().setTouchEnabled(false);
  touch(TouchPhase::Began);
  director().step(0.1f);
  EXPECT_EQ(order, "aax");
}

TEST_F(TouchTest, NamedEventsReachWhoeverStillListens) {
  std::string told;
  Events::Handle second = 0;
  events().listen("news", [&](void* data, int32_t value) {
    told += *static_cast<const char*>(data) + std::to_string(value);
    events().unlisten(second);
    events().listen("news", [&](void*, int32_t) { told += "late"; });
  });
  second = events().listen("news", [&](void*, int32_t) { told += "second"; });
  char letter = 'x';
  events().post("news", &letter, -7);
  events().post("other");
  EXPECT_EQ(told, "x-7");
}
