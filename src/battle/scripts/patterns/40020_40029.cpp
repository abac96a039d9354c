/*
 * Builds figures such as nested rings, a V and slanted lines, mostly from circling or waiting
 * bullets. The timer slot picks the part to draw, and small tables or formulas turn a slot or a
 * running number into a place. The V ties several pieces together: 40025 launches bullets that
 * carry a number, setup_40026 makes a heading and a wait from it, and pattern_timer_cb_40026 sets
 * them off.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_40020(BarrageObj* o, int slot) {
  // 40025 fires this emitter downward at 1000, so its three bullets start from successive points
  // of the dive, at 0, 50 and 150.
  switch (slot) {
    case 0: Shots(o, 1).Fire({0, -400}); break;
    case 1: Circling(o, 40019).Launch(Polar(50, 0)); break;
    case 2: Circling(o, 40021).Launch(Polar(50, 0)), Die(o); break;
  }
}
// Growing rings, each further to the right of the point that they circle.
void pattern_timer_cb_40022(BarrageObj* o, int slot) {
  constexpr float radii[] = {30, 50, 80, 110, 140};
  // Slot 0 makes 2 bullets at radius 30 without a shift, slot 4 makes 6 at radius 140 shifted by
  // 80.
  Circling(o, 40019).LaunchRing(slot + 2, radii[slot], 0, {20.f * float(slot), 0});
  if (slot == 4) Die(o);
}
// Six rings about one point, which turn to and fro.
void pattern_timer_cb_40023(BarrageObj* o, int slot) {
  // Count times step closes each circle: 6 * 60 is 360, and 7 * 51 is 357, as 51 is the nearest
  // whole step.
  constexpr int counts[] = {2, 3, 4, 6, 7, 10}, steps[] = {180, 120, 90, 60, 51, 36};
  Shots shots = Circling(o, slot % 2 ? 40021 : 40019);
  for (int i = 0; i < counts[slot]; ++i) shots.Launch(Polar(50.f * float(slot + 1), steps[slot] * i));
  // All six timers share one delay, so slot 5 has to be served last for the other rings to get out
  // before Die.
  if (slot == 5) Die(o);
}
// A V of bullets that wait for each other, and an emitter that dives through it.
void pattern_timer_cb_40025(BarrageObj* o, int slot) {
  if (slot == 1) {
    Shots(o, 40020).Fire({0, -1000});
    return;
  }
  const int n = Count(o, 0) + 1;
  // Numbers 1 to 7 run from (-320, -160) down to (-80, -220), and 8 to 14 from (40, -220) up to
  // (280, -160).
  const int x = n <= 7 ? 40 * n - 360 : 40 * n - 280, y = n <= 7 ? -150 - 10 * n : 10 * n - 300;
  Shots(o, 40026).With(ExtraParam().SetInt(0, n)).Launch({float(x), float(y)});
}
void pattern_timer_cb_40026(BarrageObj* o, int slot) {
  if (slot == 1) return StopAccelerating(o, slot);
  const BS_Vec2 dash = Polar(500, FloatVar(o, 0));
  SetSpeed(o, -dash);
  // The bullet first backs off at 500; five times that as acceleration stops it after a fifth of a
  // time unit and then throws it forward.
  SetSpeedAcc(o, 5 * dash);
  Arm(o, 1, 2500);
}
void setup_40026(BarrageObj* o, const PatternStart&) {
  // Gives 15, 10, 5 and 0 for 1 to 4, then -10 down to -55 for 5 to 14.
  const int n = GetIntParam(o, 0), heading = n < 4 ? 20 - 5 * n : n == 4 ? 0 : 15 - 5 * n;
  // Launches are 150 apart, so a wait shorter by 150 each time sets the whole V off together: 150
  // + 2050 for number 1, 2100 + 100 for number 14. A fifteenth bullet would get a negative wait.
  Arm(o, 0, 2200 - 150 * n);
  ChangeTransparency(o, 0, 1, 100, 1);
  HoldSprite(o, heading * kPi / 180);
  // Stays in degrees for Polar, while HoldSprite gets radians.
  FloatVar(o, 0) = heading;
}
void pattern_timer_cb_40029(BarrageObj* o, int slot) {
  // Slot 2 is due at 1800, after both runs of slot 0 at 800 and 1600, so the mirrored lines follow
  // the first two.
  if (slot == 2) return Arm(o, 1, 800, 2);
  SlantedLine(o, 18, slot == 0 ? 1 : -1, 220);
}

// clang-format off
constexpr Pattern kFrom40020[] = {
    {40020, 213, Emitter, pattern_timer_cb_40020, {{0, 0, 1}, {1, 50, 1}, {2, 150, 1}}},
    {40021, 213, Bullet, As<SpinTowardHero{.speed = 400, .side = 0, .degreesPerSecond = -90}>, {{0, 0, 1}},
     HeldSpriteAt<0>},
    {40022, 213, Emitter, pattern_timer_cb_40022, {{0, 50, 1}, {1, 150, 1}, {2, 250, 1}, {3, 350, 1}, {4, 450, 1}}},
    {40023, 213, Emitter, pattern_timer_cb_40023, {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}, {3, 100, 1}, {4, 100, 1}, {5, 100, 1}}},
    {40024, 213, Emitter, As<SineColumn{.pattern = 1, .rise = 26}>, {{0, 100, 1}}},
    {40025, 213, Emitter, pattern_timer_cb_40025, {{0, 150, 14}, {1, 2000, 1}}},
    {40026, 213, Bullet, pattern_timer_cb_40026, {}, setup_40026},
    {40027, 213, Emitter, LaunchWings, {{0, 200, 3}}},
    {40028, 213, Bullet, ChangeSpeed<500>, {{0, 2000, 1}}, CreepAndChase<1500>},
    {40029, 213, Emitter, pattern_timer_cb_40029, {{0, 800, 2}, {2, 1800, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40020To40029() { return kFrom40020; }
