/*
 * Supplies ids 40260 to 40269 with fans, stars, closing rings and sweeps. Progress is kept in two
 * ways: 40264 carries its step in the slot number, while 40265, 40267 and 40268 count their calls.
 * Where calls are counted, the limit in the callback has to fit the repeats given in the table or
 * to Arm, or the pattern stops early or never reaches its last step.
 */
#include <span>

#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_40260(BarrageObj* o, int) {
  Shots shots(o, 1, 0, 200);
  for (int deg : {70, 50, 0, 310, 290}) shots.Fire(300, deg);
}
void pattern_timer_cb_40264(BarrageObj* o, int slot) {
  // The slot is the step, so no counter is needed: angles run from 45 at slot 0 to 375 at slot 11,
  // twelve shots that make one full circle.
  Shots(o, 1, 0, 200).Fire(450, 45 + 30 * slot);
  if (slot == 11) return Die(o);
  Arm(o, slot + 1, 100);
}
void pattern_timer_cb_40265(BarrageObj* o, int slot) {
  const int n = Count(o, 1);
  // Even n fires three shots at -30, 0 and 30; odd n fires two at -15 and 15, through the gaps
  // between them.
  const bool two = n % 2;
  Shots(o, 1, 0, 200).Fan(two ? 2 : 3, 350, two ? -15 : -30, 30);
  if (n >= 3) Die(o);
  Arm(o, slot, 100);
}
// Rings that close in on a point above, then bursts from there.
void pattern_timer_cb_40267(BarrageObj* o, int slot) {
  const BS_Vec2 centre{0, 150};
  if (slot == 0) {
    Shots shots(o, 376);
    // Adding 180 to the angle of its place turns each bullet inward: the one at 20 degrees heads
    // for 200.
    for (int i = 0; i < 36; ++i) shots.Fire(1, 20 * i + 180, centre + Polar(200, 20 * i));
    // The 15 matches slot 0's repeats in the table, so the bursts wait for the last closing ring.
    if (Last(o, 1, 15)) Arm(o, 2, 1500);
    return;
  }
  Shots(o, 30408, 1).Ring(18, 800, 0, centre);
  if (Last(o, 0, 8)) Die(o);
  if (slot == 2) Arm(o, 1, 100, 8);
}
// A star that turns to and fro.
void pattern_timer_cb_40268(BarrageObj* o, int slot) {
  // Each slot counts from 0, so every leg begins unturned. Even slots turn one way and odd slots
  // the other, reaching 72 or -72 degrees at n = 9. That tenth call arms the next leg or, in slot
  // 3, ends the emitter.
  const int n = Count(o, slot), child = slot % 2;
  Shots(o, 30409, child).Ring(6, 1000, child == 0 ? 8 * n : -8 * n);
  if (n < 9) return;
  if (slot == 3) return Die(o);
  Arm(o, slot + 1, 100, 10);
}

// clang-format off
constexpr Pattern kFrom40260[] = {
    {40260, 0, Emitter, pattern_timer_cb_40260, {{0, 200, 3}}},
    {40261, 213, Emitter, SixFans<40262>, {{0, 10, 1}, {2, 400, 2}, {4, 1500, 1}}},
    {40262, 200, Bullet, SpiralInSteps, {{0, 20, 1}}, KeepStartPastEdges<3>},
    {40263, 200, Bullet, SpiralInSteps, {{0, 20, 1}}, KeepStartPastEdges<0>},
    {40264, 213, Emitter, pattern_timer_cb_40264, {{0, 10, 1}}},
    {40265, 213, Emitter, pattern_timer_cb_40265, {{0, 10, 1}}},
    {40266, 213, Emitter, As<TwoWheels{.ms = 20, .speed = 400, .turnStep = 40, .shots = 17, .leftChild = 1}>,
    {{0, 20, 17}, {1, 40, 1}, {3, 80, 1}, {5, 120, 1}, {7, 160, 1}, {9, 800, 1}, {11, 840, 1}, {13, 880, 1}, {15, 920, 1}, {17, 960, 1}}, KeepWheels},
    {40267, 213, Emitter, pattern_timer_cb_40267, {{0, 200, 15}}},
    {40268, 213, Emitter, pattern_timer_cb_40268, {{0, 100, 10}}},
    {40269, 213, Emitter, As<CrossingSweeps{.pattern = 40270, .step = 15, .ms = 50, .armed = 16, .shots = 12}>,
     {{0, 50, 12}, {2, 0, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40260To40269() { return kFrom40260; }
