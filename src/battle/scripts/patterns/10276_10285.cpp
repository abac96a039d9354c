/*
 * Defines patterns 10276 to 10285, emitters of bursts, volleys and whirling rings with the bullets
 * some of them fire. Most rows set up shared types; the handlers here add an end to a series,
 * shape a volley from its count, or pass data to what they launch.
 */
#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_10278(BarrageObj* o, int slot) {
  FoursAndThrees{.speed = 350, .step = 15, .times = 15}(o, slot);
  // The 15 appears as .times, here and as the row's number of runs, so the three must change
  // together.
  if (slot == 1 && Last(o, 0, 15)) Die(o);
}

// Five volleys that open and close again.
void pattern_timer_cb_10282(BarrageObj* o, int slot) {
  // The row starts with slot 1, which fires nothing and sets off the five volleys.
  if (slot == 1) return Arm(o, 0, 60, 5);
  // For counts 0 to 4 the spread is 0, 3, 6, 3 and 0.
  const int n = Count(o, 0), spread = 3 * std::min(n, 4 - n);
  Shots shots(o, 2, 0, 200);
  shots.From(Kept(o, 2));
  // A spread of 0 would put both shots of a pair on one line, so a single one is fired.
  spread == 0 ? shots.Fire(400, 0) : shots.Pair(400, spread);
  if (n >= 4) Die(o);
}

// Rings that whirl about a point which drifts down.
void pattern_timer_cb_10285(BarrageObj* o, int) {
  // Two separate draws, since x is taken from one angle and y from the other.
  const int first = 60 - LooseRand() % 120, second = 60 - LooseRand() % 120;
  const int x = ToInt(Polar(300, first).x), y = ToInt(Polar(300, second).y);
  // Both rings get the same block, so they share centre and drift. Three shots lie 120 degrees
  // apart, and the turn of 60 sets the second ring in the gaps of the first.
  Shots(o, 10286)
      .With(PointBlock(GetPos(o)).SetInt(3, x).SetInt(4, y))
      .LaunchRing(3, 50)
      .LaunchRing(3, 25, 60);
}

// clang-format off
constexpr Pattern kFrom10276[] = {
    {10276, 213, Emitter, As<RandomBursts{.pattern = 10277, .speed = 500}>, {{0, 10, 1}}},
    {10277, 213, Bullet, As<FallOut{.acc = -200, .ms = 5000}>, {{0, 100, PatternTimer::kForever}, {1, 10, 1}},
     FallOutSprite},
    {10278, 200, Emitter, pattern_timer_cb_10278, {{0, 500, 15}, {2, 250, 1}}},
    {10279, 200, Emitter, As<ThreesAndTwos{.pattern = 1, .speed = 300, .step = 6}>, {{0, 120, 3}, {2, 60, 1}},
     KeepStart<1>},
    {10280, 213, Emitter, As<LayeredFans{.pattern = 10281, .speed = 600}>, {{0, 10, 1}}},
    {10281, 213, Bullet, ChangeSpeed<200>, {{0, 350, 1}}},
    {10282, 208, Emitter, pattern_timer_cb_10282, {{1, 80, 2}}, KeepStart<2>},
    {10283, 213, Emitter, Scatter<10284>, {{0, 10, 1}}},
    {10284, 213, Bullet, FlashAndSplit<1>, {{0, 1000, 1}}, SpunAtRandom},
    {10285, 213, Emitter, pattern_timer_cb_10285, {{0, 350, 6}}},
};

}  // namespace

std::span<const Pattern> Patterns10276To10285() { return kFrom10276; }
