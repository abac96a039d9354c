/*
 * Holds the rows for patterns 10090 to 10124: figures drawn over time, falling drops, spirals and
 * bullets that circle for a while. Most rows only set the numbers of shared helpers; the callbacks
 * here cover shapes with a schedule of their own. What a setup keeps, a point or a random start,
 * is read back by the ticks, so setup and callback in a row have to use the same variable number.
 * Several rows build on other tables by firing 10045, 10047 or 10079, which then act on timers of
 * their own.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// An arrowhead, built from its tips.
void pattern_timer_cb_10090(BarrageObj* o, int slot) {
  Shots shots(o, 10045);
  shots.From(Kept(o, 0));
  // Takes shots by reference, so the start point set above holds for all pairs.
  const auto pair = [&shots](int height) { shots.PairY(-400, {Aslant(height), 0}); };
  switch (slot) {
    // The slot numbers run against time: slot 7 fires first, at 50 ms, and slot 0 last, at 700.
    // All shots fall at the same speed, so what is fired first ends up lowest. Moving a case means
    // changing its wait in the row, not its position in this switch.
    case 7: pair(100); break;
    case 6: pair(60), pair(80); break;
    case 5: shots.FireY(-400); break;
    case 4: pair(60); break;
    case 3: pair(100); break;
    case 2: pair(40), pair(-80), pair(120); break;
    case 1: pair(20); break;
    case 0: shots.FireY(-400); break;
    case 8: Die(o); break;
  }
}

// Halts at 1000 ms, circles from 1400 and flies free from 2400, after 300 degrees. The centre is a
// fixed point that moves up at 400, so the launcher has no point to pass on.
void pattern_timer_cb_10091(BarrageObj* o, int slot) {
  if (slot == 0) return Halt(o, 1, 400);
  if (slot == 2) return LeaveOrbit(o);
  Orbit(o, {100, 100}, 300, {0, 400});
  Arm(o, 2, 1000);
}

void setup_10092(BarrageObj* o, const PatternStart& start) {
  Drift{.x = 0, .y = -100, .accX = 0, .accY = 200, .fadeInMs = 500}(o, start);
  // Comes after Drift, which has an acceleration of its own to set and would otherwise have the
  // last word. StopAccelerating ends the effect at 1500 ms.
  RandAcc(o, -500, -100);
}
void pattern_timer_cb_10093(BarrageObj* o, int) {
  Shots drops(o, 10092);
  for (int i = 0; i < 3; ++i) {
    // Anywhere is drawn anew for each of the three drops. Its y is turned round below, so the
    // drops lie on the other side of the emitter's height.
    const BS_Vec2 drop = Anywhere(60, 130);
    drops.Launch({drop.x, -drop.y});
  }
  // Eighty ticks of 800 ms last 64 seconds and make 240 drops.
  if (Last(o, 0, 80)) Die(o);
}

// Sends out four emitters of 10079 at right angles, and each draws its double spiral as it flies.
// They start from the kept point, wherever this emitter is by then.
void pattern_timer_cb_10094(BarrageObj* o, int) { Shots(o, 10079).From(Kept(o, 1)).Ring(4, 500, 90); }
void setup_10094(BarrageObj* o, const PatternStart&) {
  IntVar(o, 3) = Rand(90);  // unused, but a draw less would change the rest of the battle
  Keep(o, 1, GetPos(o));
}

// Its drops fall as far beside the kept point as that is beside the start.
template <int kX>
void KeepAside(BarrageObj* o, const PatternStart&) {
  Keep(o, 0, GetPos(o) + BS_Vec2{kX, 0});
}
// The offset here and the one given to KeepAside are separate numbers that need to agree in a row.
// With 10 in both, as in 10104, the drops fall 20 to the right of the start; 10106 does the same
// to the left with -10.
struct DropAside {
  int pattern, x;
  void operator()(BarrageObj* o, int) const { Shots(o, pattern, 1).From(Kept(o, 0)).Launch({float(x), 0}); }
};

// Four sweeps to and fro, each slower than the one before.
void pattern_timer_cb_10116(BarrageObj* o, int slot) {
  constexpr int speeds[] = {300, 250, 220, 180};
  // Each slot has its own count, so deg starts again at -60 and rises to 54 in steps of 6. Odd
  // slots turn the sign and go from 60 to -54, which brings the sweep back.
  const int n = Count(o, slot), deg = 6 * n - 60;
  Shots(o, 10000).Fire(speeds[slot], slot % 2 ? -deg : deg);
  // n = 19 is the twentieth tick. The repeats in the row and in the Arm below have to stay at 20,
  // or a sweep would stop without starting the next.
  if (n < 19) return;
  if (slot == 3) return Die(o);
  Arm(o, slot + 1, 50, 20);
}

// Slots 0 and 2 tick together every 150 ms, so two straight columns fall side by side, 140 apart,
// with fifty shots in each.
void pattern_timer_cb_10122(BarrageObj* o, int slot) {
  Shots(o, 10000, slot == 2).Fire(200, 0, {slot == 0 ? -70.f : 70.f, 0});
}

// clang-format off
constexpr Pattern kFrom10090[] = {
    {10090, 300, Emitter, pattern_timer_cb_10090,
     {{7, 50, 1}, {6, 150, 1}, {5, 250, 1}, {4, 300, 1}, {3, 400, 1}, {2, 500, 1}, {1, 600, 1}, {0, 700, 1}, {8, 850, 1}},
     KeepStart<0>},
    {10091, 300, Bullet, pattern_timer_cb_10091, {{0, 1000, 1}}},
    {10092, 400, Bullet, StopAccelerating, {{0, 1500, 1}}, setup_10092},
    {10093, 400, Emitter, pattern_timer_cb_10093, {{0, 800, 80}}},
    {10094, 300, Emitter, pattern_timer_cb_10094, {{0, 50, 1}}, setup_10094},
    {10095, 300, Bullet, As<HaltAndLeave{.ms = 1000, .accX = 0, .accY = -200}>, {{0, 1000, 1}}},
    {10096, 300, Emitter, BrakingRing<10095>, {{0, 500, 3}}},
    {10097, 300, Bullet, As<CircleForAWhile{.degreesPerSecond = 300, .ms = 2000}>, {{0, 1200, 1}}},
    {10098, 0, Emitter, As<SpiralArm{.row = 300, .speed = 400, .shots = 90}>, {{0, 50, 90}}},
    {10099, 0, Emitter, As<OneFan{.pattern = 10000, .shots = 12, .speed = 300, .first = 30, .step = 30, .row = 300}>,
     {{0, 100, 1}}},
    {10100, 305, Bullet, As<Burst{.pattern = 10017, .shots = 20, .speed = 200, .first = 9, .row = 300}>,
     {{0, 1000, 1}}},
    {10101, 306, Bullet, As<OneFan{.pattern = 10000, .shots = 4, .speed = 200, .first = 30, .step = 90, .row = 300}>,
     {{0, 400, 1}}},
    {10102, 300, Emitter, As<HaltAndBurst{.ms = 400, .pattern = 10100, .shots = 2, .speed = 200}>, {{1, 1000, 1}}},
    {10103, 311, Bullet},
    {10104, 311, Emitter, As<DropAside{.pattern = 10103, .x = 10}>, {{0, 200, 4}}, KeepAside<10>},
    {10105, 312, Bullet},
    {10106, 312, Emitter, As<DropAside{.pattern = 10105, .x = -10}>, {{0, 200, 4}}, KeepAside<-10>},
    {10107, 0, Emitter, DropAtStart<1, 10104, 10106, 10109>, {{0, 2000, 10}}, KeepStart<0>},
    {10108, 325, Bullet},
    {10109, 312, Emitter, DropAtStart<1, 10108>, {{0, 200, 4}}, KeepStart<0>},
    {10110, 300, Bullet, As<HaltAndThreeRings{.pattern = 10000, .shots = 12, .speed = 300, .first = 30, .ms = 100}>,
     {{1, 800, 1}}},
    {10111, 300, Emitter, As<OneFan{.pattern = 10112, .shots = 6, .speed = 200, .first = 90, .step = 60}>,
     {{0, 500, 3}}},
    {10112, 300, Bullet, As<HaltAndLeave{.ms = 1000, .accX = 0, .accY = -200}>, {{0, 1000, 1}}},
    {10113, 300, Emitter, As<QuickFan{.pattern = 10114, .shots = 7, .speed = 1800, .first = -15, .step = 5}>,
     {{0, 10, 7}}},
    {10114, 300, Bullet, ChangeSpeed<200>, {{0, 150, 1}}},
    {10115, 400, Bullet, As<CircleAndThrowRings{.speed = 200, .ms = 1600}>, {{0, 200, 1}}},
    {10116, 300, Emitter, pattern_timer_cb_10116, {{0, 50, 20}}},
    {10117, 300, Emitter, AimedDiamond<10000>, {{0, 50, 5}}, As<KeepAim{.aim = 1, .start = 2}>},
    {10118, 300, Emitter, As<SplitRings{.pattern = 10000, .shots = 12}>,
     {{0, 10, 1}, {1, 40, 1}, {2, 70, 1}, {3, 270, 1}, {4, 300, 1}, {5, 330, 1}}},
    {10119, 300, Bullet, DropAtStart<0, 10000>, {{0, 100, 5}}, KeepStart<0>},
    {10120, 300, Emitter, DropHere<0, 10000>, {{0, 500, 4}}},
    {10121, 300, Emitter, DropHere<0, 10047>, {{0, 3000, 3}}, As<Chasing{.interval = 1, .duration = 1, .delay = 50}>},
    {10122, 300, Emitter, pattern_timer_cb_10122, {{0, 150, 50}, {2, 150, 50}}},
    {10123, 0, Emitter, As<SpiralArm{.row = 300, .speed = 300, .shots = 40}>,
     {{0, 50, 40}, {1, 50, 40}, {2, 50, 40}, {3, 50, 40}, {4, 50, 40}, {5, 50, 40}, {6, 50, 40}, {7, 50, 40}}},
    {10124, 0, Emitter, As<SpiralArm{.row = 400, .speed = 400, .shots = 15}>,
     {{0, 80, 15}, {1, 80, 15}, {2, 80, 15}, {3, 80, 15}}},
};

}  // namespace

// Rows stand in the order of their ids, without gaps.
std::span<const Pattern> Patterns10090To10124() { return kFrom10090; }
