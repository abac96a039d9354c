/*
 * Holds the callbacks and table for patterns 40408 to 40427, mostly rings, fans and sweeps fired
 * in stages. A stage counts its own shots, and on the last one it either arms a slot for the next
 * stage or ends the emitter. Some slots fire nothing and exist only to start a repeating timer
 * after a pause. The repeat counts in the table and the limits tested in the callbacks therefore
 * have to agree.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_40410(BarrageObj* o, int) {
  // Starting 10 degrees below the kept angle centres the five shots on it: a kept angle of 30
  // degrees gives 20, 25, 30, 35 and 40.
  Shots(o, 1).Fan(5, Tuned("speed", 40410, 500), Degrees(FloatVar(o, 0)) - 10, 5);
  Die(o);
}
// Two rings, each followed by a double one about the same lines.
void pattern_timer_cb_40411(BarrageObj* o, int slot) {
  // Slots 0 and 1 work about 15 degrees, slots 3 and 4 about 30, so the second group lies midway
  // between the lines of the first.
  const int first = slot < 2 ? 15 : 30;
  Shots shots(o, 10000);
  if (slot == 0 || slot == 3) {
    shots.Ring(12, 300, first);
    return;
  }
  for (int deg = first; deg < first + 360; deg += 30) shots.Fire(300, deg + 3).Fire(300, deg - 3);
}
void pattern_timer_cb_40414(BarrageObj* o, int slot) {
  // One row for each slot, so the slot must stay within 0 to 5. Only slot 0 is in the table; the
  // rest follow as a chain, in three quick couples 50 ms apart with 200 ms between them.
  constexpr int headings[][3] = {{2, 0, 4},      {-2, -4, 0},     {10, 12, 8},
                                 {-10, -12, -8}, {-15, -13, -17}, {15, 17, 13}};
  Shots shots(o, 1);
  for (int deg : headings[slot]) shots.Fire(325, deg, {slot % 2 ? 80.f : -80.f, 0});
  slot == 5 ? Die(o) : Arm(o, slot + 1, slot % 2 ? 200 : 50);
}
// A ring that turns one way, then the other.
void pattern_timer_cb_40415(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 2, 14, 14);
  const int n = Count(o, slot);
  // Six shots 60 degrees apart close the circle, so the fan is really a ring. Going out it turns
  // from 0 to 78 degrees, coming back from 20 to -58.
  slot == 0 ? Shots(o, 1).Fan(6, 450, 6 * n, 60) : Shots(o, 1).Fan(6, 450, 20 - 6 * n, -60);
  if (n < 13) return;
  slot == 0 ? Arm(o, 1, 300) : Die(o);
}
// Even slots fire and odd ones start the next stage, so last must be even. The rings field must
// equal the table's repeat count for slot 0: with fewer repeats the first stage would never reach
// its final ring and the next would not be armed. With .turnStep = 4 and .rings = 8 the stages
// turn from 10 to 38, from 10 to -18 and from 20 to 48 degrees.
struct TurnToAndFro {
  int shots, turnStep, rings, ms, last;
  void operator()(BarrageObj* o, int slot) const {
    if (slot % 2) return Arm(o, slot + 1, ms, rings);
    const int n = Count(o, slot), turn = slot == 2 ? -turnStep * n : turnStep * n;
    Shots(o, 10272).Ring(shots, 500, (slot == 4 ? 20 : 10) + turn);
    if (n < rings - 1) return;
    slot == last ? Die(o) : Arm(o, slot + 1, 500);
  }
};
// One shot of a sweep that sets off from an arc; answers its number.
int SweepFromArc(BarrageObj* o, int sweep) {
  const int n = Count(o, sweep), deg = 10 * n - 80;
  // The muzzle lies 40 degrees ahead of the heading on a circle of 100, so the arc moves along
  // with the sweep: shot 0 flies at -80 from the point at -40.
  Shots(o, 1).Acc(600, deg).Fire(300, deg, Polar(100, deg + 40));
  return n;
}
void pattern_timer_cb_40420(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 7, 36);
  const int n = SweepFromArc(o, slot);
  // Slot 1 is armed for 36 shots, but the emitter ends at its 24th, when n is 23 and the heading
  // 150.
  if (slot == 1 && n > 22) Die(o);
}
// Three bursts of ever faster rings; the middle one fills the gaps.
void pattern_timer_cb_40421(BarrageObj* o, int slot) {
  if (slot > 2) return Arm(o, slot - 2, 50, 5);
  const int n = Count(o, slot);
  // The 15 degrees are half the 30 between shots. Within a burst each ring is 50 faster than the
  // last and turned back one degree more.
  Shots(o, 140).Ring(12, 350 + 50 * n, (slot == 1 ? 15 : 0) - n);
  if (n < 4) return;
  slot == 2 ? Die(o) : Arm(o, slot + 3, 500);
}
void pattern_timer_cb_40422(BarrageObj* o, int slot) {
  if (slot == 2 || slot == 4) return Arm(o, slot - 1, 50, 10);
  // Slots 0, 1 and 3 become rings 0, 1 and 2, which serve as both counter and child number. Slots
  // 2 and 4 have returned by now, so no counter is moved by them.
  const int ring = (slot + 1) / 2, n = Count(o, ring);
  Shots(o, 1, ring).Ring(6, 300, 6 * n + 30);
  if (slot == 3 && n >= 4) Die(o);
}
void pattern_timer_cb_40424(BarrageObj* o, int slot) {
  const int n = Count(o, slot);
  // In slot 1 the second ring turns by 45 degrees, half the 90 between its four shots.
  Shots(o, 1, slot).Ring(4, 400, slot == 0 ? 4 * n : 45 * n);
}
void pattern_timer_cb_40425(BarrageObj* o, int) {
  // The counter is read once, before the loop, so the three pairs share one turn. On the sixth
  // call it is 40, and child 0 fires at -58 and 22.
  const int turn = 8 * Count(o, 0);
  Shots shots(o, 1);
  for (int i = 0; i < 3; ++i) {
    const int deg = 120 * i - 18;
    shots.Child(i).Fire(300, deg - turn).Fire(300, deg + turn);
  }
}

// clang-format off
constexpr Pattern kFrom40408[] = {
    {40408, 213, Emitter, As<LastFan{.pattern = 1, .shots = 15, .speed = 500, .first = -60, .step = 9}>, {{0, 10, 1}}},
    {40409, 213, Emitter, As<ClosingCircle{.pattern = 376, .turns = 2, .count = 24, .speed = 800, .rings = 8}>,
     {{0, 200, 15}}},
    {40410, 213, Emitter, pattern_timer_cb_40410, {{0, 10, 1}}, KeepValue<0>},
    {40411, 300, Emitter, pattern_timer_cb_40411, {{0, 10, 1}, {1, 40, 1}, {3, 270, 1}, {4, 300, 1}}},
    {40412, 0, Emitter, As<SpiralArm{.row = 300, .speed = 400, .shots = 150, .step = 6}>, {{0, 50, 150}}},
    {40413, 0, Emitter, As<SpiralArm{.row = 400, .speed = 400, .shots = 25, .step = 6}>,
     {{0, 48, 25}, {1, 48, 25}, {2, 48, 25}, {3, 48, 25}}},
    {40414, 213, Emitter, pattern_timer_cb_40414, {{0, 10, 1}}},
    {40415, 213, Emitter, pattern_timer_cb_40415, {{0, 14, 14}}},
    {40416, 213, Emitter, As<TurnToAndFro{.shots = 5, .turnStep = 5, .rings = 10, .ms = 12, .last = 2}>, {{0, 12, 10}}},
    {40417, 213, Emitter, As<TurnToAndFro{.shots = 9, .turnStep = 4, .rings = 8, .ms = 15, .last = 4}>, {{0, 15, 8}}},
    {40418, 213, Emitter, As<SweepsFromArc{.pattern = 1, .sweeps = 3, .shots = 7, .step = 10}>,
     {{0, 10, 7}, {3, 50, 1}, {4, 100, 1}}},
    {40419, 213, Emitter, FadingPairs<30148>, {{0, 200, 2}}},
    {40420, 213, Emitter, pattern_timer_cb_40420, {{0, 7, 36}, {2, 50, 1}}},
    {40421, 213, Bullet, pattern_timer_cb_40421, {{0, 33, 5}}},
    {40422, 200, Emitter, pattern_timer_cb_40422, {{0, 50, 10}, {2, 250, 1}, {4, 500, 1}}},
    {40423, 200, Emitter, As<PairedBursts{.left = 1, .right = 1, .pairs = 10, .half = 3, .baseSpeed = 300}>,
     {{0, 200, 3}, {2, 400, 1}}},
    {40424, 213, Emitter, pattern_timer_cb_40424, {{0, 100, 25}, {1, 2000, 2}}},
    {40425, 200, Emitter, pattern_timer_cb_40425, {{0, 30, 40}}},
    {40426, 200, Emitter, As<PairedBursts{.left = 30416, .right = 30417, .pairs = 15, .half = 3, .baseSpeed = 300}>,
     {{0, 200, 3}, {2, 400, 1}}},
    {40427, 200, Emitter, As<SweepingArcs{.count = 14, .ms = 30, .mirrored = true}>, {{0, 30, 14}}},
};

}  // namespace

std::span<const Pattern> Patterns40408To40427() { return kFrom40408; }
