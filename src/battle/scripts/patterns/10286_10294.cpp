/*
 * Defines patterns 10286 to 10294 as one constant table, handed out as a span. An emitter entry
 * runs its callback on the timers listed beside it, and the callback launches further patterns by
 * number. An emitter and its bullets are tied by that number alone: 10293 launches 10294, and
 * 10291 names 10292. State that must last between runs stays on the object, as a run count or as a
 * value kept for it.
 */
#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Rings in pairs, which step down the screen.
void pattern_timer_cb_10290(BarrageObj* o, int slot) {
  // Slot 2 only starts slot 1, whose first run comes 2500 + 500 = 3000 ms in, after the four runs
  // of slot 0 are over.
  if (slot == 2) return Arm(o, 1, 500, 5);
  const bool outer = slot == 1;
  const int n = Count(o, slot), step = outer ? 87 : 72;
  Shots ring(o, 10000);
  // Each slot has its own count, so both sets start at the top: y is 936 for n = 0, 736 for n = 1
  // and 136 for the fifth outer ring.
  ring.From({320, 936 - 200.f * float(n)});
  for (int i = 0; i < (outer ? 4 : 5); ++i)
    ring.Acc(outer ? 70 : 50, step * i).Twins(outer ? 400 : 300, step * i, {outer ? -240.f : -80.f, 0});
  // n = 4 is the fifth run, the last that slot 2 arms, so this bound and that repeat count must
  // change together.
  if (outer && n >= 4) Die(o);
}

// Three wheels, which then fall.
void pattern_timer_cb_10293(BarrageObj* o, int) {
  Shots wheels(o, 10294);
  for (int deg = 0; deg < 360; deg += 45)
    for (BS_Vec2 place : {BS_Vec2{0, 0}, {-80, 50}, {80, 50}}) {
      const BS_Vec2 hub = Kept(o, 1) + place;
      // One Shots object serves all three wheels, so place and block are renewed for each hub; a
      // run lays 8 x 3 = 24 bullets.
      wheels.From(hub).With(PointBlock(hub)).Launch(Polar(35, deg));
    }
}

// clang-format off
constexpr Pattern kFrom10286[] = {
    {10286, 213, Bullet, BounceCircle, {{0, 10, 1}}, CircleOn},
    {10287, 300, Emitter, As<FallingV{.speed = 400, .spacing = 40}>,
     {{0, 50, 1}, {1, 150, 1}, {2, 250, 1}, {3, 350, 1}, {4, 175, 1}}, KeepStart<0>},
    {10288, 213, Emitter, As<FromPlaceToPlace{.pattern = 10289, .count = 7}>, {{0, 800, 10}}},
    {10289, 213, Emitter, As<Burst{.pattern = 1, .shots = 5, .speed = 300}>, {{0, 1200, 1}}, Flash},
    {10290, 400, Emitter, pattern_timer_cb_10290, {{0, 500, 4}, {2, 2500, 1}}},
    {10291, 213, Emitter, As<ClosingCircle{.pattern = 10292, .turns = 1, .count = 12, .speed = 500, .rings = 4}>,
     {{0, 200, 15}}},
    {10292, 213, Bullet, HaltAndDie, {{0, 1000, 1}}, StartSlow},
    {10293, 213, Emitter, pattern_timer_cb_10293, {{0, 50, 5}}, KeepBelow<50>},
    {10294, 213, Bullet, As<CircleDownward{.speed = 800, .widening = 0}>, {{0, 30, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns10286To10294() { return kFrom10286; }
