/*
 * Builds the rows for patterns 40110 to 40119. Many shots here are patterns themselves: 40111
 * fires 40122, 40117 launches 40116 in rings, and 40118 bursts into 40119, which bursts again.
 * 40115 and 40116 also need a value from whoever starts them, a direction in the one case and a
 * point in the other.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_40110(BarrageObj* o, int) {
  const int n = Count(o, 0);
  // The runs are a third of a turn apart, which puts the shots at x 0, about 26 and about -26.
  Shots(o, 10358).Fire(600, 0, {30 * Sine(kTwoPi * float(n) / 3), 0});
  if (n >= 2) Die(o);
}
void pattern_timer_cb_40111(BarrageObj* o, int) { Shots(o, 40122, 0, 213).Fire(600, 0, {0, -50}); }
void pattern_timer_cb_40114(BarrageObj* o, int) {
  // Read once for all three shots, so they keep their 10 degree gaps; the second run aims afresh.
  const float aim = Aim(o);
  Shots(o, 40084, 0, 208).Fire(600, aim).Fire(600, aim + 10).Fire(600, aim - 10);
  if (Last(o, 0, 2)) Die(o);
}
// Two sweeps toward each other, about the direction that the skill gave.
void pattern_timer_cb_40115(BarrageObj* o, int slot) {
  // Slot 2 starts at 200 ms on the beat of slot 0, so its shots at 600, 1000 and so on fall midway
  // between those at 400, 800 and so on.
  if (slot == 1) return Arm(o, 2, 400, 10);
  const int n = Count(o, slot);
  // The kept direction is in radians, hence Degrees. About it, slot 0 goes -30, -24, -18, -12, -6
  // and slot 2 goes 24, 18, 12, 6, 0.
  Shots(o, 30409).Fire(600, Degrees(FloatVar(o, 2)) + float(slot == 0 ? 6 * n - 30 : 24 - 6 * n), {0, -80});
  // Ends the emitter at 2200 ms, after five shots from either slot, though both timers allow ten.
  if (slot == 2 && n >= 4) Die(o);
}
void pattern_timer_cb_40116(BarrageObj* o, int) {
  const BS_Vec2 centre = GivenPoint(o);
  // Aimed from the centre and not from the bullet, so bullets given the same point share one
  // heading and drift as a group.
  const float aim = AimFrom(centre);
  Orbit(o, centre, 360, Polar(600, aim));
  // aim is in degrees, while HoldSprite takes radians.
  HoldSprite(o, aim * kPi / 180);
}
void pattern_timer_cb_40117(BarrageObj* o, int) {
  Circling(o, 40116).LaunchRing(2, 30);
  if (Last(o, 0, 2)) Die(o);
}

// clang-format off
constexpr Pattern kFrom40110[] = {
    {40110, 200, Emitter, pattern_timer_cb_40110, {{0, 300, 3}}},
    {40111, 200, Emitter, pattern_timer_cb_40111, {{0, 400, 1}}},
    {40112, 200, Emitter,
     As<TurningRings{.pattern = 40113, .shots = 6, .speed = 600, .turn = 0, .rings = 5, .first = 30}>, {{0, 300, 5}}},
    {40113, 200, Bullet, FlyBackFor<800>, {{0, 800, 1}}, SpinningPastEdges<5>},
    {40114, 200, Emitter, pattern_timer_cb_40114, {{0, 100, 2}}},
    {40115, 213, Emitter, pattern_timer_cb_40115, {{0, 400, 10}, {1, 200, 1}}, KeepValue<2>},
    {40116, 213, Bullet, pattern_timer_cb_40116, {{0, 100, 1}}},
    {40117, 213, Emitter, pattern_timer_cb_40117, {{0, 500, 2}}},
    {40118, 213, Bullet, As<Burst{.pattern = 40119, .shots = 3, .speed = 700}>, {{0, 10, 1}}, Spinning<5>},
    {40119, 213, Emitter, As<Burst{.pattern = 1, .shots = 3, .speed = 700}>, {{0, 300, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40110To40119() { return kFrom40110; }
