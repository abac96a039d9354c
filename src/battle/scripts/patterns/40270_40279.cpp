/*
 * Sets up ids 40270 to 40279, largely sweeps, rain and rings given by parameters in the table.
 * 40271 wraps the shared OutwardSweeps and leaves out single shots, so it has to keep the shot
 * counters moving itself. 40279 works like 40189: discs in slot 0, then repeated shots in slot 1.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_40270(BarrageObj* o, int) { Shots(o, 30412, 0, 200).Fan(3, 300, -40, 40); }
// Sweeps with a shot left out of each.
void pattern_timer_cb_40271(BarrageObj* o, int slot) {
  const int gap = slot % 3 == 0 ? 1 : 0;
  // Slots go in threes: the first leaves out shot 1, the second shot 0, and the third is passed
  // straight on. IntVar only looks at the counter; Count is called for its step alone, since
  // without it the gap would match on every later call and the sweep would stay silent.
  if (slot % 3 != 2 && IntVar(o, slot) == gap) {
    Count(o, slot);
  } else {
    OutwardSweeps{.ms = 200, .shots = 7, .speed = 300}(o, slot);
  }
}
void pattern_timer_cb_40272(BarrageObj* o, int) { LaunchWhirl(o, Rand(90) - 45); }
void pattern_timer_cb_40276(BarrageObj* o, int slot) {
  // Slots 4, 5 and 6 start slots 1, 2 and 3, staggered by 100 and with the same 14 repeats as slot
  // 0. Counts are kept per slot, so each of the four streams runs through 3, 16, 29 and on to 172
  // degrees.
  if (slot >= 4) return Arm(o, slot - 3, 50, 14);
  Shots(o, 1).Pair(500, 3 + 13 * Count(o, slot), {-100, 0});
}
void pattern_timer_cb_40279(BarrageObj* o, int slot) {
  if (slot == 0) return PlaceDiscs(o);
  Shots shots(o, 2, 1);
  // Together the angles form a full ring in steps of 60 degrees.
  for (int deg : {60, -60, 120, -120, 0, 180}) shots.Fire(300, deg);
}

// clang-format off
constexpr Pattern kFrom40270[] = {
    {40270, 213, Emitter, pattern_timer_cb_40270, {{0, 300, 1}}},
    {40271, 213, Emitter, pattern_timer_cb_40271, {{0, 200, 7}, {2, 700, 1}, {3, 200, 7}, {5, 700, 1}}},
    {40272, 200, Emitter, pattern_timer_cb_40272, {{0, 200, 5}}},
    {40273, 213, Emitter, As<SlantingRain{.left = 100, .width = 900}>, {{0, 300, 800}}},
    {40274, 213, Bullet, As<ChangeSpeedTwice{.firstSpeed = 500, .ms = 500, .speed = 300}>, {{0, 10, 1}}},
    {40275, 213, Bullet, As<CircleDownward{.speed = 200, .widening = -40}>, {{0, 30, 1}}},
    {40276, 213, Emitter, pattern_timer_cb_40276, {{0, 50, 14}, {4, 100, 1}, {5, 200, 1}, {6, 300, 1}}},
    {40277, 200, Emitter, As<TurningRingSeries{.pattern = 1, .shots = 6, .speed = 450, .turn = 25, .rings = 3}>,
     {{0, 100, 3}, {2, 250, 1}, {4, 500, 1}}},
    {40278, 213, Emitter, As<TurningRings{.pattern = 444, .shots = 12, .speed = 700, .turn = 16, .rings = 5}>,
     {{0, 100, 10}}},
    {40279, 200, Emitter, pattern_timer_cb_40279, {{0, 0, 1}, {1, 500, 5}}, AtBindPoint},
};

}  // namespace

std::span<const Pattern> Patterns40270To40279() { return kFrom40270; }
