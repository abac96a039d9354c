/*
 * Defines patterns 10325 to 10342, many of which fire in a direction given to the emitter.
 * KeepValue<0> in the table goes with callbacks that read the direction from float variable 0, so
 * an entry using one of them needs that setup. Volleys and fans use the direction at once, while
 * the ring emitters pass it on to their bullets together with the hub. Ring and fan callbacks use
 * the slot as an index and arm the next slot until the last one ends the emitter.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Parallel bullets in the given direction, from muzzles around the emitter.
struct Muzzle {
  // The angle is counted from the direction of fire, not from the screen, so the whole formation
  // turns with it.
  float distance, deg;
};
void FireAbreast(BarrageObj* o, float speed, int times, std::initializer_list<Muzzle> muzzles) {
  // The variable holds radians, while Fire and Polar are given degrees here.
  const float way = Degrees(FloatVar(o, 0));
  Shots shots(o, 2);
  // All bullets keep the same heading and only their places differ. With way = 30, the muzzles
  // {30, 90} and {30, -90} lie at 120 and -60 degrees, 60 apart across the line of fire.
  for (const Muzzle& muzzle : muzzles) shots.Fire(speed, way, Polar(muzzle.distance, way + muzzle.deg));
  // times has to match the repeats in the table: 5 for 10328, 2 for 10329 and 10330.
  if (Last(o, 0, times)) Die(o);
}
void pattern_timer_cb_10328(BarrageObj* o, int) { FireAbreast(o, 600, 5, {{30, 90}, {30, -90}}); }
void pattern_timer_cb_10329(BarrageObj* o, int) {
  FireAbreast(o, 400, 2, {{40, 90}, {15, 90}, {15, -90}, {40, -90}});
}
void pattern_timer_cb_10330(BarrageObj* o, int) {
  // The outer pair sits 20 behind the emitter (40 x cos 120) and the inner pair about 11 ahead,
  // which makes a wedge.
  FireAbreast(o, 450, 2, {{40, 120}, {40, -120}, {15, 45}, {15, -45}});
}

struct pattern_timer_cb_10331 {
  int pattern, shots, speed;
  void operator()(BarrageObj* o, int slot) const {
    // The second fan takes the next pattern number and one shot fewer: 10331 fires four of 10332,
    // then three of 10333. Both numbers must therefore stand side by side in the table.
    GivenFan(o, pattern + slot, shots - slot, speed);
    slot == 0 ? Arm(o, 1, 100) : Die(o);
  }
};

// Rings about the emitter, which are told their hub and the given direction.
struct pattern_timer_cb_10337 {
  int pattern, shots, rings, wider;
  void operator()(BarrageObj* o, int slot) const {
    Shots ring(o, pattern);
    // The direction is passed on in radians, as it was kept. The radius grows with the slot: wider
    // = 40 gives 50, 90, 130 and 170, while wider = 0 lays each ring at 50.
    ring.With(PointBlock(GetPos(o)).SetFloat(1, FloatVar(o, 0))).LaunchRing(shots, 50 + wider * slot);
    // Slots count from 0, so rings = 4 ends on slot 3, at 10 + 3 x 400 = 1210 ms.
    slot == rings - 1 ? Die(o) : Arm(o, slot + 1, 400);
  }
};
void pattern_timer_cb_10338(BarrageObj* o, int slot) {
  // The centre is the hub that the ring emitter put in the block. Both slots are started by the
  // table, the second at 3000 ms.
  slot == 0 ? Orbit(o, GivenPoint(o), 90) : LeaveOrbit(o, 300);
}
template <int kDegreesPerSecond>
void setup_10340(BarrageObj* o, const PatternStart&) {
  // Patterns 10340 and 10342 differ only in this rate: 840 degrees a second is a turn in about 429
  // ms, 960 a turn in 375 ms.
  CircleOnTheWay(o, kDegreesPerSecond, 600, 25);
}

// clang-format off
constexpr Pattern kFrom10325[] = {
    {10325, 400, Emitter, As<Stream{.pattern = 10324, .speed = 500, .first = 0}>, {{0, 100, 1}}},
    {10326, 400, Emitter, As<Stream{.pattern = 10324, .speed = 700, .first = 0}>, {{0, 200, 2}}},
    {10327, 400, Emitter, As<Stream{.pattern = 10324, .speed = 900, .first = 0}>, {{0, 300, 3}}},
    {10328, 213, Emitter, pattern_timer_cb_10328, {{0, 50, 5}}, KeepValue<0>},
    {10329, 213, Emitter, pattern_timer_cb_10329, {{0, 50, 2}}, KeepValue<0>},
    {10330, 213, Emitter, pattern_timer_cb_10330, {{0, 50, 2}}, KeepValue<0>},
    {10331, 213, Emitter, As<pattern_timer_cb_10331{.pattern = 10332, .shots = 4, .speed = 200}>, {{0, 10, 1}},
     KeepValue<0>},
    {10332, 213, Bullet, StopAccelerating, {{0, 50, 1}}},
    {10333, 213, Bullet, StopAccelerating, {{0, 50, 1}}},
    {10334, 213, Emitter, As<pattern_timer_cb_10331{.pattern = 10335, .shots = 5, .speed = 300}>, {{0, 10, 1}},
     KeepValue<0>},
    {10335, 213, Bullet, StopAccelerating, {{0, 50, 1}}},
    {10336, 213, Bullet, StopAccelerating, {{0, 50, 1}}},
    {10337, 213, Emitter, As<pattern_timer_cb_10337{.pattern = 10338, .shots = 9, .rings = 4, .wider = 40}>,
     {{0, 10, 1}}, KeepValue<0>},
    {10338, 213, Bullet, pattern_timer_cb_10338, {{0, 10, 1}, {1, 3000, 1}}},
    {10339, 213, Emitter, As<pattern_timer_cb_10337{.pattern = 10340, .shots = 12, .rings = 3, .wider = 0}>,
     {{0, 10, 1}}, KeepValue<0>},
    {10340, 213, Bullet, nullptr, {}, setup_10340<840>},
    {10341, 213, Emitter, As<pattern_timer_cb_10337{.pattern = 10342, .shots = 12, .rings = 4, .wider = 0}>,
     {{0, 10, 1}}, KeepValue<0>},
    {10342, 213, Bullet, nullptr, {}, setup_10340<960>},
};

}  // namespace

std::span<const Pattern> Patterns10325To10342() { return kFrom10325; }
