/*
 * Supplies patterns 20082 to 20130, of which 20101 to 20130 are inert rows with neither callback
 * nor timers. The emitters written here take their headings or their end from a counter of past
 * firings. A row's firing count and the limit tested in its callback therefore have to agree: if
 * the timer runs out before the limit, the callback does not reach its Die.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_20086(BarrageObj* o, int slot) {
  // Slot 0 turns a four-armed ring by 2 degrees a shot, from 0 to 158 over 80 firings, while slot
  // 1 sends two rings at 0 and 45. Counting by slot keeps the two turns independent.
  Shots(o, 1, slot).Ring(4, 300, (slot == 0 ? 2 : 45) * Count(o, slot));
}
void pattern_timer_cb_20087(BarrageObj* o, int) {
  const int n = Count(o, 0);
  // At 10 degrees a shot the 108 firings make three full turns; the last, n = 107, gives 1070 %
  // 360 = 350.
  Shots(o, 1).Fire(400, 10 * n % 360, {0, 150});
  if (n >= 107) Die(o);
}

// Two stars that turn against each other, and full rings.
void pattern_timer_cb_20092(BarrageObj* o, int slot) {
  if (slot >= 2) {
    // 45 shots in steps of -8 make 360 degrees, a closed ring.
    Shots(o, 20069, 1).Fan(45, 400, 6, -8);
    // Only slot 2 arms slot 3. The three later rings, at about 1350, 2250 and 3150 ms, still fall
    // before slot 1 ends the emitter near 4000 ms.
    if (slot == 2) Arm(o, 3, 900, 3);
    return;
  }
  const int n = Count(o, slot), turn = 8 * n;
  // Both stars have five points 72 degrees apart; for n = 1 they start at 34 and at 2, so one goes
  // forward and the other back by 8 degrees a step.
  Shots(o, 20069).Fan(5, 400, slot == 0 ? 26 + turn : 10 - turn, slot == 0 ? 72 : -72);
  if (slot == 1 && n >= 39) Die(o);
}

// Three aimed bullets from the left and from the right in turn; each is three, one upon the other.
void pattern_timer_cb_20093(BarrageObj* o, int slot) {
  Shots shots(o, 1);
  for (int i = 0; i < 3; ++i)
    for (int x : {80, 100, 120}) {
      const BS_Vec2 muzzle{float(slot == 0 ? -x : x), 0};
      // Aiming from the muzzle instead of the emitter's centre gives the bullets of a volley their
      // own headings.
      shots.Fire(800, AimFrom(GetPos(o) + muzzle), muzzle);
    }
  // Each side arms the other, so the two slots alternate 400 ms apart until Die.
  Arm(o, 1 - slot, 400);
  // The slot test comes first, so Last counts only full rounds: after four of them, eight volleys
  // have been fired.
  if (slot == 1 && Last(o, 0, 4)) Die(o);
}

// clang-format off
constexpr Pattern kFrom20082[] = {
    {20082, 213, Emitter, As<SweepsFromArc{.pattern = 20069, .sweeps = 2, .shots = 24, .step = 15}>,
     {{0, 10, 24}, {2, 50, 1}}},
    {20083, 200, Emitter, As<TurningRingSeries{.pattern = 1, .shots = 6, .speed = 450, .turn = 10}>,
     {{0, 100, 5}, {2, 250, 1}, {4, 500, 1}}},
    {20084, 213, Emitter, As<MirroredSweeps{.pattern = 1, .speed = 500}>,
     {{0, 50, 15}, {4, 100, 1}, {5, 200, 1}, {6, 300, 1}}},
    {20085, 200, Emitter, As<SweepingArcs{.count = 14, .ms = 30, .mirrored = false}>, {{0, 30, 14}}},
    {20086, 213, Emitter, pattern_timer_cb_20086, {{0, 50, 80}, {1, 2000, 2}}},
    {20087, 213, Emitter, pattern_timer_cb_20087, {{0, 30, 108}}},
    {20088, 0, Emitter, As<FiveCrossingChains{.speed = 250}>, {{0, 1000, 5}, {7, 1000, 5}}},
    {20089, 200, Emitter, As<ThreesAndTwos{.pattern = 20069, .speed = 300, .step = 6}>, {{0, 120, 3}, {2, 60, 1}},
     KeepStart<1>},
    {20090, 400, Emitter, As<OneFan{.pattern = 20069, .shots = 9, .speed = 500, .first = 10, .step = 40}>,
     {{0, 10, 1}, {1, 100, 1}}},
    {20091, 300, Emitter, As<SweepToAndFro{.speed = 600, .first = 40, .turn = -8, .lastSlot = 3, .below = 120}>,
     {{0, 40, 10}, {2, 1210, 1}}},
    {20092, 213, Emitter, pattern_timer_cb_20092, {{0, 100, 40}, {1, 100, 40}, {2, 450, 1}}},
    {20093, 213, Emitter, pattern_timer_cb_20093, {{0, 10, 1}}},
    {20094, 213, Emitter, As<TurningThree{.speed = 500, .heading = -10, .spread = 8, .turn = 10, .x = -150, .y = -50}>,
     {{0, 50, 4}, {2, 50, 4}, {3, 50, 4}, {1, 210, 1}}},
    {20095, 213, Emitter, As<TurningThree{.speed = 500, .heading = 6, .spread = -8, .turn = 10, .x = 150, .y = -50}>,
     {{0, 50, 4}, {2, 50, 4}, {3, 50, 4}, {1, 210, 1}}},
    {20096, 213, Emitter, EightWays<-150, -50>, {{0, 100, 40}}},
    {20097, 213, Emitter, EightWays<150, -50>, {{0, 100, 40}}},
    {20098, 213, Emitter, EightWays<-150, 50>, {{0, 100, 40}}},
    {20099, 213, Emitter, EightWays<150, 50>, {{0, 100, 40}}},
    {20100, 200, Emitter, As<TurningRingSeries{.pattern = 1, .shots = 4, .speed = 450, .turn = 15}>,
     {{0, 100, 5}, {2, 250, 1}, {4, 500, 1}}},
    {20101, 0, Nothing}, {20102, 0, Nothing}, {20103, 0, Nothing}, {20104, 0, Nothing},
    {20105, 0, Nothing}, {20106, 0, Nothing}, {20107, 0, Nothing}, {20108, 0, Nothing},
    {20109, 0, Nothing}, {20110, 0, Nothing}, {20111, 0, Nothing}, {20112, 0, Nothing},
    {20113, 0, Nothing}, {20114, 0, Nothing}, {20115, 0, Nothing}, {20116, 0, Nothing},
    {20117, 0, Nothing}, {20118, 0, Nothing}, {20119, 0, Nothing}, {20120, 0, Nothing},
    {20121, 0, Nothing}, {20122, 0, Nothing}, {20123, 0, Nothing}, {20124, 0, Nothing},
    {20125, 0, Nothing}, {20126, 0, Nothing}, {20127, 0, Nothing}, {20128, 0, Nothing},
    {20129, 0, Nothing}, {20130, 0, Nothing},
};

}  // namespace

std::span<const Pattern> Patterns20082To20130() { return kFrom20082; }
