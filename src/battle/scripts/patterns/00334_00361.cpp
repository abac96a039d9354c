/*
 * Fires the patterns 334 to 361: mines, falling pairs, grids, fans and rings that circle a hub.
 * Control starts with the timers of a row, or with Arm in the setup where the row has none, and
 * passes from slot to slot until a callback calls Die. Bullets with rows of their own go on after
 * the emitter has fired them: those of 343 burst into fans, and those of 341 wait and then break
 * up. Emitters that shoot around a point other than their own place pass this point on with the
 * bullet.
 */
#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// A mine that stops somewhere on its way down and bursts.
void pattern_timer_cb_334(BarrageObj* o, int slot) {
  if (slot == 0) {
    SetSpeed(o, BS_Vec2{});
    Arm(o, 1, 1000);
  } else {
    // The start angle is drawn at the moment of bursting, so mines dropped together need not burst
    // alike.
    Shots(o, 1).Ring(6, 300, Rand(360));
    Die(o);
  }
}
// Twice the speed of the mine 326 and half its waiting time, so both stop within the same range of
// distances. This Arm is what starts slot 0, as the row has no timers.
void setup_334(BarrageObj* o, const PatternStart&) {
  Spin(o, kPi);
  SetSpeed(o, {0, -400});
  Arm(o, 0, 500 + Rand(1500));
}

void pattern_timer_cb_335(BarrageObj* o, int) {
  Shots shots(o, 1);
  for (int deg = -40; deg <= 40; deg += 40) Cluster(shots, 500, deg);
  Die(o);
}

void pattern_timer_cb_337(BarrageObj* o, int) {
  // Column 0 stands at x 80 and column 10 at 580, in steps of 50.
  const int column = Rand(11);
  Shots(o, 1).From({80.f + 50 * column, 1200}).Fire(1000, 0);
  if (Last(o, 0, 20)) Die(o);
}
// Two waves of pairs from the top, from the middle outward.
void pattern_timer_cb_338(BarrageObj* o, int slot) {
  // Slot 2 only starts the second wave, whose six calls begin while the first wave is still
  // running. The second ends later, so the end test looks at slot 1 alone. In both, n = 0 is 30
  // from the middle and n = 5 is 280.
  if (slot == 2) return Arm(o, 1, 400, 6);
  const int n = Count(o, slot);
  Shots(o, 1).From({320, 1200}).Twins(1200, 0, {-30.f - 50 * n, 0});
  if (slot == 1 && n >= 5) Die(o);
}

// Six fans all around, which close to a ring; the second volley is turned by half a fan.
void pattern_timer_cb_340(BarrageObj* o, int slot) {
  // A fan spans 30 degrees and the next begins 60 further on, so half the circle stays open. Slot
  // 0 has its first fan from -45 to -15 and slot 1 from -15 to 15, right in the gap.
  Shots shots(o, 1);
  for (int i = 0; i < 6; ++i) shots.Fan(5, 350, 60 * i - (slot == 0 ? 45 : 15), 7.5f);
  Arm(o, 1 - slot, 1000);
  // The second time in slot 0 ends it, so the volleys go 0, 1, 0: three and not four.
  if (slot == 0 && Last(o, 0, 2)) Die(o);
}

// One mine somewhere in each of sixteen parts of the screen.
void pattern_timer_cb_341(BarrageObj* o, int) {
  // Each part is 160 by 284, and four by four of them cover 640 by 1136. The random point is taken
  // within a part and then moved to its place in the grid.
  Shots mines(o, 342);
  for (int i = 0; i < 4; ++i)
    for (int j = 0; j < 4; ++j) mines.From(Anywhere(160, 284) + BS_Vec2{160.f * i, 284.f * j}).Launch();
  Die(o);
}
// The four shots leave on the diagonals, and the mine itself stays for another 100 before slot 1
// removes it.
void pattern_timer_cb_342(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  PlayGlobalEffect(o, 702);
  Shots(o, 1).Ring(4, 400, 45);
  Arm(o, 1, 100);
}

void pattern_timer_cb_343(BarrageObj* o, int) {
  Shots(o, 344).Ring(8, 500, 22.5f);
  if (Last(o, 0, 3)) Die(o);
}
// The fan is centred on the bullet's own heading: one flying at 22.5 fires at -17.5, 2.5, 22.5,
// 42.5 and 62.5.
void pattern_timer_cb_344(BarrageObj* o, int) {
  Shots(o, 1).Fan(5, 400, Heading(o) - 40, 20);
  Die(o);
}

void pattern_timer_cb_345(BarrageObj* o, int slot) {
  Shots(o, 457).Launch({slot == 0 ? -100.f : 100.f, 50});
  Arm(o, 1 - slot, 300);
  if (slot == 1 && Last(o, 0, 2)) Die(o);
}

// Two rings side by side, each higher than the ones before.
void pattern_timer_cb_347(BarrageObj* o, int) {
  // The height goes from 30 to 180 in six calls, and each call fires 36 shots to a side.
  const int n = Count(o, 0);
  const float above = 30 + 30 * n;
  Shots shots(o, 1);
  for (int deg = 0; deg < 360; deg += 10) {
    FoldingShot(shots, deg, 100, {-100, above});
    FoldingShot(shots, deg, 100, {100, above});
  }
  if (n >= 5) Die(o);
}

// The centre lies 120 below the emitter and goes along in the block, so that the bullets whirl
// about it. Last is asked in slot 1 only and so counts pairs: sixteen rings.
void pattern_timer_cb_348(BarrageObj* o, int slot) {
  const BS_Vec2 centre = GetPos(o) - BS_Vec2{0, 120};
  Shots(o, 349).From(centre).With(PointBlock(centre)).LaunchRing(12, 40);
  Arm(o, 1 - slot, 100);
  if (slot == 1 && Last(o, 0, 8)) Die(o);
}

// Three rings side by side that fly down.
void pattern_timer_cb_352(BarrageObj* o, int) {
  // Eight places on each of three hubs, 24 bullets a call. The side hubs lie 100 out and 50 higher
  // than the middle one.
  for (int deg = 0; deg < 360; deg += 45)
    for (const BS_Vec2 aside : {BS_Vec2{0, 0}, {-100, 50}, {100, 50}})
      AroundHub(o, 353, 0, aside).Launch(Polar(35, deg));
  if (Last(o, 0, 8)) Die(o);
}

// Three pairs of spiral arms; the arms of a pair turn away from each other.
void pattern_timer_cb_361(BarrageObj* o, int slot) {
  // Six timers run side by side, one for each arm. Slot / 2 picks the pair, which starts at 360,
  // 240 or 120, and slot % 2 the direction: with turn at 24, slot 2 fires at 216 and slot 3 at
  // 264. The arms count under 1 to 6, which leaves 0 to Last.
  const int turn = Count(o, slot + 1, 12), first = 360 - 120 * (slot / 2);
  Shots(o, 10000, slot % 2, 300).Fire(PolarFromRight(600, slot % 2 == 0 ? first - turn : first + turn));
  if (slot == 5 && Last(o, 0, 15)) Die(o);
}

// clang-format off
constexpr Pattern kFrom334[] = {
    {334, 213, Bullet, pattern_timer_cb_334, {}, setup_334},
    {335, 213, Emitter, pattern_timer_cb_335, {{0, 10, 1}}},
    {336, 213, Emitter, As<AimedStreams{.shots = 2, .ms = 100, .speed = 500, .x = 0, .y = -60}>,
     {{0, 100, 2}, {4, 500, 1}}},
    {337, 213, Emitter, pattern_timer_cb_337, {{0, 200, 20}}},
    {338, 213, Emitter, pattern_timer_cb_338, {{0, 400, 6}, {2, 760, 1}}},
    {339, 213, Emitter, As<RepeatedFan{.pattern = 1, .shots = 9, .speed = 450, .first = -60, .step = 15, .times = 3}>,
     {{0, 400, 3}}},
    {340, 213, Emitter, pattern_timer_cb_340, {{0, 10, 1}}},
    {341, 213, Emitter, pattern_timer_cb_341, {{0, 10, 1}}},
    {342, 213, Bullet, pattern_timer_cb_342, {{0, 1000, 1}}, SpunAtRandom},
    {343, 213, Emitter, pattern_timer_cb_343, {{0, 250, 3}}},
    {344, 213, Bullet, pattern_timer_cb_344, {{0, 500, 1}}},
    {345, 213, Emitter, pattern_timer_cb_345, {{0, 10, 1}}},
    {346, 213, Bullet, nullptr, {}, FlyAtHero<800>},
    {347, 213, Emitter, pattern_timer_cb_347, {{0, 100, 6}}},
    {348, 213, Emitter, pattern_timer_cb_348, {{0, 10, 1}}},
    {349, 213, Bullet, WhirlDown<1000>, {{0, 10, 1}}},
    {350, 213, Emitter, As<RingsToHero{.pattern = 351, .times = 4, .radius = 30}>, {{0, 50, 4}}, KeepHeroAndHub},
    {351, 213, Bullet, As<CircleToPoint{.speed = 600, .degreesPerSecond = 360}>, {{0, 30, 1}}},
    {352, 213, Emitter, pattern_timer_cb_352, {{0, 50, 8}}, KeepHeroAndHub},
    {353, 213, Bullet, As<CircleDownward{.speed = 800, .widening = 0}>, {{0, 30, 1}}},
    {354, 213, Emitter, As<SlantedFansInTurn{.speed = 800, .times = 6}>, {{0, 70, 6}, {2, 1500, 1}}, KeepMuzzles},
    {355, 213, Emitter, As<RingsToHero{.pattern = 356, .times = 10, .radius = 40}>, {{0, 50, 10}}, KeepHeroAndHub},
    {356, 213, Bullet, As<CircleDownward{.speed = 600, .widening = 40}>, {{0, 30, 1}}},
    {357, 213, Emitter, As<FallingYinYang{.figure = 358, .fall = 320}>, {{0, 10, 1}, {2, 1400, 1}}, KeepStart<1>},
    {358, 213, Bullet, HaltCircle<1000>, {{0, 400, 1}}, As<CircleDownAtOnce{.speed = 800}>},
    {359, 213, Bullet, nullptr, {}, CircleApart<800>},
    {360, 213, Bullet, DieInTime, {{0, 400, 1}}, As<CircleDownAtOnce{.speed = 800, .echo = true}>},
    {361, 0, Emitter, pattern_timer_cb_361, {{0, 100, 15}, {1, 100, 15}, {2, 100, 15}, {3, 100, 15}, {4, 100, 15}, {5, 100, 15}}},
};

}  // namespace

std::span<const Pattern> Patterns334To361() { return kFrom334; }
