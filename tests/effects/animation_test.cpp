/*
 * Plays chains of animations on three kinds of skeleton, an Armature, a Spiner and a Display, all
 * made from one sample called wave. Each test starts a chain through the Eff functions, advances
 * time with step and then reads the current animation or the string heard, which the shared
 * callback fills. Counters are handed over by address and are changed while the chain runs, so
 * they have to live as long as it does.
 */
#include "effects/nodes/animation.h"

#include "battle/barrage/random.h"
#include "effect_test.h"
#include "effects/primitives/spiner.h"

using namespace engine;

namespace {

struct AnimationTest : EffectTest {
  AnimationTest() {
    Armature::addFiles("", "", "wave.xml");
    armature = show(Armature::create("wave"), 50, 50);
    spiner = show(Spiner::createWithFile("wave.json", "", 1), 50, 50);
    display = show(Display::create("wave", false), 50, 50);
    // The mark "!" tells whether the callback was given a skeleton: the armature's chain passes
    // one, the Spiner's passes null.
    callback = [this](Skeleton* who, MovementEvent, const std::string& name) {
      heard += name + (who ? "! " : " ");
    };
  }
  Armature* armature;
  Spiner* spiner;
  Display* display;
  MovementCallback callback;
};

TEST_F(AnimationTest, TheNextFollowsTheFirst) {
  Eff::PlayAnimationMixWithNames1(armature, "start", "loop", callback, true);
  step(1.5f);
  EXPECT_EQ(heard, "loop! loop! ") << "at each of its ends";
  heard.clear();
  Eff::PlayAnimationMixWithNames3(armature, "start", callback, "loop", true);
  Eff::PlaySpineAnimationMixWithNames(spiner, "start", callback, "loop", true);
  step(1.5f);
  EXPECT_EQ(heard, "loop! loop ") << "once, when it begins";
  heard.clear();
  Eff::PlayAnimationMixWithNames2(armature, {"start", "end"}, "loop", callback, true);
  step(0.9f);
  EXPECT_EQ(armature->getAnimation(), "loop");
  EXPECT_EQ(heard, "");
}

TEST_F(AnimationTest, ASecondPairWaitsUnlessItIsStopped) {
  Eff::PlayAnimationMixWithNames4(armature, "start", callback, "loop", 1000, "end", "start", true);
  Eff::PlayDragonboneMixWithNames4(display, "start", {}, "loop", 1000, "end", "start", true);
  step(0.8f);
  // Starting another animation drops the pair that is still waiting. The armature, left alone,
  // goes on to "end" after its 1000 ms of "loop".
  Eff::PlayDragonboneLoopWithName(display, "loop", {}, true);
  step(0.4f);
  EXPECT_EQ(armature->getAnimation(), "end");
  EXPECT_EQ(display->getAnimation(), "loop");
}

TEST_F(AnimationTest, CountsDownInPlace) {
  uint16_t count = 3, none = 0, spins = 2;
  Eff::PlayAnimationNamesAndCount(armature, "start", &count, "end", true);
  // Both calls count down the same variable, which must stop at 0 and not wrap round to 65535.
  Eff::PlayAnimationNamesAndCount(display ? armature : nullptr, "start", &count, "end", true);
  Eff::PlaySpineAnimationNamesAndCount(spiner, "start", &spins, "loop", true);
  step(1.5f);
  EXPECT_EQ(count, 0);
  EXPECT_EQ(armature->getAnimation(), "start") << "goes on";
  EXPECT_EQ(spins, 0);
  EXPECT_EQ(spiner->getAnimation(), "loop");
  // With a count of 0 the first animation is skipped.
  Eff::PlayAnimationNamesAndCount(armature, "start", &none, "end", true);
  EXPECT_EQ(armature->getAnimation(), "end");
}

// Twice a bone, whatever is drawn of it.
TEST_F(AnimationTest, ABurstAdvancesTheBattlesGenerator) {
  g_oRandom = 7;
  // Two draws are made ahead, in the ranges the burst uses, to learn where the generator must
  // stand afterwards.
  RandValue(50);
  RandValue(360);
  const uint32_t after = g_oRandom;
  g_oRandom = 7;
  Eff::BoneBangUp(armature, 0.02f, 0.2f, {});
  EXPECT_EQ(g_oRandom, after);
  step(0.2f);
  const Vec2 at = armature->getBone("hand")->getPosition();
  EXPECT_GE(at.length(), 10);
}

}  // namespace
