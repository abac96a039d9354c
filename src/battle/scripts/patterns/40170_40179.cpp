/*
 * Drives ids 40170 to 40179 through one table that pairs each id with its timer callback, slots
 * and setup. Emitter callbacks launch further ids, while setups such as setup_40171 give a bullet
 * its spin or chase before its timers matter. 40179 launches 40180 and 40181, which belong to the
 * next table, so ids can't be renumbered one table at a time.
 */
#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// A chevron of bullets that are told their place.
void pattern_timer_cb_40170(BarrageObj* o, int) {
  const int n = Count(o, 0);
  // The row number also sets the spacing: n = 1 gives offsets (20, 20) and (-20, 20), n = 2 gives
  // (40, 40) and (-40, 40). At n = 0 both sides would share (0, 0), so the mirrored shot is
  // skipped.
  const float step = 20 * n;
  Shots shots(o, 40298);
  shots.From(Kept(o, 1) - BS_Vec2{0, 120});
  shots.With(ExtraParam().SetInt(0, n).SetInt(1, 1)).Fire(0, 0, {step, step});
  if (n > 0) shots.With(ExtraParam().SetInt(0, n).SetInt(1, -1)).Fire(0, 0, {-step, step});
  if (n >= 2) Die(o);
}
void setup_40171(BarrageObj* o, const PatternStart&) {
  Spin(o, 4 * kPi);
  SetScreenCollision(o, 1);
  ChaseHero(o, 20, 1000, 30);
}
void setup_40174(BarrageObj* o, const PatternStart&) { Spin(o, Rand(10) * kThreeHalfPi); }
void pattern_timer_cb_40175(BarrageObj* o, int) {
  Shots shots(o, 40176);
  for (int deg : {-40, 0, 40})
    shots.Child(0).Fire(600, deg, {-150, -100}).Child(1).Fire(600, deg, {150, -100});
  if (Last(o, 0, 30)) Die(o);
}
// A falling fountain.
void pattern_timer_cb_40177(BarrageObj* o, int) {
  SetSpeedAcc(o, {0, -100});
  // One draw serves both sides, so the two streams stay parallel within a volley.
  const int deg = 165 + Rand(30);
  Shots(o, 40178).Fire(100, deg, {-100, 0}).Child(1).Fire(100, deg, {100, 0});
  if (Last(o, 0, 30)) Die(o);
}
void pattern_timer_cb_40178(BarrageObj* o, int slot) {
  if (slot == 1) return BarrageScaleTo(o, 1.5f, 100);
  SetSpeedAcc(o, {0, -200});
}
void pattern_timer_cb_40179(BarrageObj* o, int slot) {
  // Slot 1 also ends the emitter, so the left ring of slot 0 has to go out first.
  if (slot == 0) {
    AroundHub(o, 40180, 0, {-95, 63}).LaunchRing(8, 30);
  } else {
    AroundHub(o, 40181, 1, {95, 63}).LaunchRing(8, 30);
    Die(o);
  }
}

// clang-format off
constexpr Pattern kFrom40170[] = {
    {40170, 200, Emitter, pattern_timer_cb_40170, {{0, 200, 3}}, KeepStart<1>},
    {40171, 213, Bullet, As<Chase{.interval = 20, .duration = 1800, .delay = 30}>, {{0, 500, 1}}, setup_40171},
    {40172, 213, Emitter, Scatter<40173>, {{0, 10, 1}}},
    {40173, 213, Emitter, FlashAndSplit<40174>, {{0, 1000, 1}}, SpunAtRandom},
    {40174, 213, Bullet, nullptr, {}, setup_40174},
    {40175, 213, Emitter, pattern_timer_cb_40175, {{0, 100, 30}}},
    {40176, 213, Bullet},
    {40177, 213, Emitter, pattern_timer_cb_40177, {{0, 100, 30}}},
    {40178, 213, Bullet, pattern_timer_cb_40178, {{0, 1000, 1}, {1, 0, 1}}, Spinning<5>},
    {40179, 213, Emitter, pattern_timer_cb_40179, {{0, 50, 1}, {1, 50, 1}}, KeepHeroAndHub},
};

}  // namespace

std::span<const Pattern> Patterns40170To40179() { return kFrom40170; }
