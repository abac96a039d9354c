#include "effects/primitives/tweens.h"

#include <cmath>

#include "effect_test.h"
#include "engine/widget.h"

using namespace engine;

namespace {

// The action's target after a share of its time.
template <class T>
T* at(const RefPtr<T>& target, Timed* action, float share) {
  action->start(target);
  action->update(share);
  action->end(false);
  return target;
}

TEST(Tweens, ABarBeginsAnewAfterAHundred) {
  const struct {
    float from, to, share, shown;
  } cases[] = {{80, 250, 0.5f, 65}, {80, 250, 1, 50},      {0, 200, 1, 100}, {0, 100, 1, 100},
               {0, 3e9f, 1, 100},   {0, INFINITY, 1, 100}, {0, -20, 1, -20}};
  for (const auto& c : cases) {
    float told = 0;
    const auto bar = make<LoadingBar>();
    at(bar, Eff::LoadingBarAction::create(1, c.from, c.to, [&](float percent) { told = percent * 100; }),
       c.share);
    EXPECT_NEAR(told, c.shown, 1e-3) << c.from << " to " << c.to << " at " << c.share;
  }
}

TEST(Tweens, NumbersAreCountedToTheirVeryEnd) {
  const struct {
    int from, to;
    float share;
    const char* shown;
  } cases[] = {{0, 10, 0.01f, "x1"},
               {0, 10, 0.5f, "x5"},
               {10, 0, 0.01f, "x9"},
               {5, -5, 0.9f, "x0"},
               {0, 20'000'001, 1, "x20000001"},
               {0, 2147483647, 1, "x2147483647"}};
  for (const auto& c : cases)
    EXPECT_EQ(at(make<Text>(), Eff::TextChangeAction::create(1, c.from, c.to, "x"), c.share)->getString(),
              c.shown);
  EXPECT_EQ(at(make<Text>(), Eff::TextChangeAction::create(1, 0, 3, "", "/3"), 1)->getString(), "3/3");
  const auto back = Eff::TextChangeAction::create(1, 2, 10, "x", "/3")->reverse();
  EXPECT_EQ(at(make<Text>(), back, 0.25f)->getString(), "x8");
}

TEST(Tweens, TypingKeepsColourTagsWhole) {
  const std::string text = "[255,0,0]AB[0,255,0]C[1,2][]";
  const auto typing = Eff::TextSequenceAction::createWithOnceTime(0.5f, text);
  EXPECT_EQ(typing->getDuration(), 5);
  EXPECT_EQ(at(make<Text>(), typing, 0)->getString(), "[255,0,0]");
  EXPECT_EQ(at(make<Text>(), typing, 0.1f)->getString(), "[255,0,0]A");
  EXPECT_EQ(at(make<Text>(), typing, 0.2f)->getString(), "[255,0,0]AB[0,255,0]");
  EXPECT_EQ(at(make<Text>(), typing, 1)->getString(), text);
  EXPECT_EQ(at(make<Text>(), Eff::TextSequenceAction::createWithTotalTime(1, "云雀"), 0.5f)->getString(),
            "云");
}

TEST_F(EffectTest, AStoppedActionIsSettled) {
  const RefPtr<Node> told = show(make<Node>(), 0, 0), jumps = show(make<Node>(), 0, 0),
                     ends = show(make<Node>(), 0, 0);
  const auto listen = [this] { heard += "stopped "; };
  told->run(Eff::ListenStopAction::create(moveTo(1, {10, 0}), listen));
  jumps->run(Eff::ListenStopAction::create(moveTo(1, {10, 0}), {}));
  ends->run(Eff::ListenStopAction::create(moveTo(0.2f, {10, 0}), listen));
  step(0.5f);
  EXPECT_EQ(heard, "");
  told->stopAllActions();
  jumps->remove();
  EXPECT_EQ(heard, "stopped ");
  EXPECT_EQ(jumps->getPosition(), (Vec2{10, 0}));
  EXPECT_EQ(Eff::ListenStopAction::create(nullptr, listen), nullptr);
}

}  // namespace
