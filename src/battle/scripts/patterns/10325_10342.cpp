#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Parallel bullets in the given direction, from muzzles around the emitter.
struct Muzzle {
  float distance, deg;
};
void FireAbreast(BarrageObj* o, float speed, int times, std::initializer_list<Muzzle> muzzles) {
  const float way = Degrees(FloatVar(o, 0));
  Shots shots(o, 2);
  for (const Muzzle& muzzle : muzzles) shots.Fire(speed, way, Polar(muzzle.distance, way + muzzle.deg));
  if (Last(o, 0, times)) Die(o);
}
void pattern_timer_cb_10328(BarrageObj* o, int) { FireAbreast(o, 600, 5, {{30, 90}, {30, -90}}); }
void pattern_timer_cb_10329(BarrageObj* o, int) {
  FireAbreast(o, 400, 2, {{40, 90}, {15, 90}, {15, -90}, {40, -90}});
}
void pattern_timer_cb_10330(BarrageObj* o, int) {
  FireAbreast(o, 450, 2, {{40, 120}, {40, -120}, {15, 45}, {15, -45}});
}

template <int kPattern, int kShots, int kSpeed>
void pattern_timer_cb_10331(BarrageObj* o, int slot) {
  GivenFan(o, kPattern + slot, kShots - slot, kSpeed);
  slot == 0 ? Arm(o, 1, 100) : Die(o);
}

// Rings about the emitter, which are told their hub and the given direction.
template <int kPattern, int kShots, int kRings, int kWider>
void pattern_timer_cb_10337(BarrageObj* o, int slot) {
  Shots ring(o, kPattern);
  ring.With(PointBlock(GetPos(o)).SetFloat(1, FloatVar(o, 0))).LaunchRing(kShots, 50 + kWider * slot);
  slot == kRings - 1 ? Die(o) : Arm(o, slot + 1, 400);
}
void pattern_timer_cb_10338(BarrageObj* o, int slot) {
  slot == 0 ? Orbit(o, GivenPoint(o), 90) : LeaveOrbit(o, 300);
}
template <int kDegreesPerSecond>
void setup_10340(BarrageObj* o, const PatternStart&) {
  CircleOnTheWay(o, kDegreesPerSecond, 600, 25);
}

// clang-format off
constexpr Pattern kFrom10325[] = {
    {10325, 400, Emitter, Stream<10324, 500, 0>, {{0, 100, 1}}},
    {10326, 400, Emitter, Stream<10324, 700, 0>, {{0, 200, 2}}},
    {10327, 400, Emitter, Stream<10324, 900, 0>, {{0, 300, 3}}},
    {10328, 213, Emitter, pattern_timer_cb_10328, {{0, 50, 5}}, KeepValue<0>},
    {10329, 213, Emitter, pattern_timer_cb_10329, {{0, 50, 2}}, KeepValue<0>},
    {10330, 213, Emitter, pattern_timer_cb_10330, {{0, 50, 2}}, KeepValue<0>},
    {10331, 213, Emitter, pattern_timer_cb_10331<10332, 4, 200>, {{0, 10, 1}}, KeepValue<0>},
    {10332, 213, Bullet, StopAccelerating, {{0, 50, 1}}},
    {10333, 213, Bullet, StopAccelerating, {{0, 50, 1}}},
    {10334, 213, Emitter, pattern_timer_cb_10331<10335, 5, 300>, {{0, 10, 1}}, KeepValue<0>},
    {10335, 213, Bullet, StopAccelerating, {{0, 50, 1}}},
    {10336, 213, Bullet, StopAccelerating, {{0, 50, 1}}},
    {10337, 213, Emitter, pattern_timer_cb_10337<10338, 9, 4, 40>, {{0, 10, 1}}, KeepValue<0>},
    {10338, 213, Bullet, pattern_timer_cb_10338, {{0, 10, 1}, {1, 3000, 1}}},
    {10339, 213, Emitter, pattern_timer_cb_10337<10340, 12, 3, 0>, {{0, 10, 1}}, KeepValue<0>},
    {10340, 213, Bullet, nullptr, {}, setup_10340<840>},
    {10341, 213, Emitter, pattern_timer_cb_10337<10342, 12, 4, 0>, {{0, 10, 1}}, KeepValue<0>},
    {10342, 213, Bullet, nullptr, {}, setup_10340<960>},
};

}  // namespace

std::span<const Pattern> Patterns10325To10342() { return kFrom10325; }
