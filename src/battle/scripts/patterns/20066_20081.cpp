/*
 * Defines bullet patterns 20066 to 20081 as a constant table and lends it out as a span. A row
 * joins a number to a callback, to the timers that start it and, in some rows, to a setup. A timer
 * reads slot, milliseconds, firings, and the slot tells the callback which stage to play. Emitters
 * refer to the bullets they throw by number, so a renumbered row must be followed up wherever its
 * number is used.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// The second fan falls into the gaps of the first: seven shots from -15 to 15 in steps of 5, then
// six from -12 to 13, each 3 degrees past a line of the first fan.
void pattern_timer_cb_20071(BarrageObj* o, int slot) {
  Shots fan(o, 20069);
  if (slot == 0) return void(fan.Fan(7, 800, -15, 5));
  fan.Fan(6, 800, -12, 5);
  Die(o);
}
void pattern_timer_cb_20074(BarrageObj* o, int slot) {
  // The slot picks both kind and count: 20075 with four shots, then 20076 with three. The two
  // bullet rows must therefore keep neighbouring numbers.
  GivenFan(o, 20075 + slot, 4 - slot, Tuned("speed", 20074, 800), slot);
  slot == 0 ? Arm(o, 1, 100) : Die(o);
}

// clang-format off
constexpr Pattern kFrom20066[] = {
    {20066, 213, Bullet, As<BlinkAndBurst{.pattern = 20067, .step = 30, .brake = 5500, .ms = 54}>, {{0, 33, 1}},
     SetOff<-300>},
    {20067, 213, Bullet},
    {20068, 200, Emitter, As<TurningRingSeries{.pattern = 20069, .shots = 6, .speed = 300, .turn = 10}>,
     {{0, 100, 5}, {2, 250, 1}, {4, 500, 1}}},
    {20069, 213, Bullet, nullptr, {}, Whirling},
    {20070, 200, Emitter,
     As<RepeatedFan{.pattern = 20069, .shots = 5, .speed = 400, .first = 20, .step = -10, .times = 2}>, {{0, 200, 2}}},
    {20071, 200, Emitter, pattern_timer_cb_20071, {{0, 10, 1}, {1, 400, 1}}},
    {20072, 213, Emitter, As<TwoRays{.pattern = 20069, .speed = 450, .second = 30}>, {{0, 100, 8}}},
    {20073, 213, Emitter, As<TwoRays{.pattern = 20069, .speed = 450, .second = -30}>, {{0, 100, 8}}},
    {20074, 213, Emitter, pattern_timer_cb_20074, {{0, 10, 1}}, KeepValue<0>},
    {20075, 213, Bullet,
     As<BrakeToCruise{.own = 20075, .launcher = 20074, .firstSpeed = 800, .baseSpeed = 300, .baseRate = 1500}>,
     {{0, 50, 1}}, Whirling},
    {20076, 213, Bullet,
     As<BrakeToCruise{.own = 20076, .launcher = 20074, .firstSpeed = 800, .baseSpeed = 400, .baseRate = 1500}>,
     {{0, 50, 1}}, Whirling},
    {20077, 213, Emitter, TwoColouredSpiral<20069>, {{0, 50, 24}, {2, 100, 1}}},
    {20078, 213, Emitter, As<RingsInTurn{.pattern = 20079, .shots = 12}>, {{0, 10, 1}}, As<KeepDraw{.sides = 30}>},
    {20079, 213, Bullet, As<ChangeSpeedTwice{.firstSpeed = 20, .ms = 1000, .speed = 800}>, {{0, 100, 1}}},
    {20080, 213, Bullet, As<ChangeSpeedTwice{.firstSpeed = 20, .ms = 1000, .speed = 800}>, {{0, 50, 1}}},
    {20081, 213, Emitter, SweepingGuns<100>, {{0, 80, 12}, {4, 1000, 1}}},
};

}  // namespace

// The table has static storage, so the span stays valid for the whole run.
std::span<const Pattern> Patterns20066To20081() { return kFrom20066; }
