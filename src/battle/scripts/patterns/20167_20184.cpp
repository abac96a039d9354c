/*
 * Provides patterns 20167 to 20184, mainly emitters that fire short series. In some the slot
 * number itself yields the angle, from a list or by formula; others use a counter of repeated
 * firings. Two kinds of control meet here: timers listed in the row, which start on their own, and
 * timers armed by a callback, which continue a chain. Where a pattern has both, their times must
 * be added up to see which comes first.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Rings, each turned by so many degrees.
template <int kShots, int kSpeed, int kMs, int... kTurns>
void pattern_timer_cb_20167(BarrageObj* o, int slot) {
  constexpr int turns[] = {kTurns...};
  Shots ring(o, 1);
  // Multiplying before the integer division keeps the rounding below one degree: 14 shots get 0,
  // 25, 51, 77 and so on, with gaps of 25 or 26.
  for (int i = 0; i < kShots; ++i) ring.Fire(kSpeed, 360 * i / kShots + turns[slot]);
  // The test against the number of turns keeps the slot from running past the array: 20168, with
  // turns 0, 0 and 12, fires three rings 100 ms apart.
  slot + 1 == sizeof...(kTurns) ? Die(o) : Arm(o, slot + 1, kMs);
}

// One straight down between two from the sides.
void FireThree(BarrageObj* o, float speed, int deg) {
  Shots(o, 209).Fire(speed, deg, {35, 0}).Fire(speed, 0).Fire(speed, -deg, {-35, 0});
}
void pattern_timer_cb_20171(BarrageObj* o, int) {
  FireThree(o, 400, 30);
  if (Last(o, 0, 3)) Die(o);
}
void pattern_timer_cb_20172(BarrageObj* o, int slot) {
  // The first run takes 30, 15 and 0 degrees.
  if (slot == 0) return FireThree(o, 500, 30 - 15 * Count(o, 0));
  Arm(o, 0, 50, 3);
  // Starts the counter at 1 instead of 0, so the second run takes 15, 0 and -15 and ends with the
  // signs of the outer shots swapped.
  IntVar(o, 0) = 1;
}

struct pattern_timer_cb_20178 {
  int pattern, speed;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 4) return Die(o);
    // Slot 5 plays the chain a second time. The first run fires at 10, 60, 110 and 160 ms; this
    // restart at 250 ms gives 260 to 410, and slot 4 ends the emitter at 500 ms.
    if (slot == 5) return Arm(o, 0, 10);
    // Slots 0 to 3 give 3, 11, 19 and 27 degrees.
    Shots(o, pattern).Pair(speed, 3 + 8 * slot);
    // Slot 3 arms nothing, which stops the chain between the two runs.
    if (slot < 3) Arm(o, slot + 1, 50);
  }
};

// clang-format off
constexpr Pattern kFrom20167[] = {
    {20167, 208, Emitter, pattern_timer_cb_20167<12, 550, 150, 0, 15>, {{0, 16, 1}}},
    {20168, 208, Emitter, pattern_timer_cb_20167<14, 650, 100, 0, 0, 12>, {{0, 16, 1}}},
    {20169, 208, Emitter, pattern_timer_cb_20167<18, 700, 100, 10, 0, 10>, {{0, 16, 1}}},
    {20170, 213, Emitter, As<RepeatedPair{.pattern = 209, .speed = 300, .degrees = 30, .x = 35, .times = 3}>,
     {{0, 50, 3}}},
    {20171, 213, Emitter, pattern_timer_cb_20171, {{0, 50, 3}}},
    {20172, 213, Emitter, pattern_timer_cb_20172, {{0, 50, 3}, {1, 250, 1}}},
    {20173, 0, Emitter, As<TurningCrosses{.shots = 4, .speed = 600, .turn = 5, .times = 3}>,
     {{5, 1400, 3}, {12, 700, 1}, {14, 1000, 1}}},
    {20174, 0, Emitter, As<TurningCrosses{.shots = 4, .speed = 700, .turn = 8, .times = 5}>,
     {{5, 1400, 3}, {12, 700, 1}, {14, 1000, 1}}},
    {20175, 0, Emitter, As<TurningCrosses{.shots = 5, .speed = 800, .turn = 9, .times = 6}>,
     {{5, 1400, 3}, {12, 700, 1}, {14, 1000, 1}}},
    {20176, 213, Emitter, WideningPairs<20177>, {{0, 10, 1}}},
    {20177, 213, Bullet, ChangeSpeed<250>, {{0, 450, 1}}},
    {20178, 213, Emitter, As<pattern_timer_cb_20178{.pattern = 20179, .speed = 800}>,
     {{0, 10, 1}, {5, 250, 1}, {4, 500, 1}}},
    {20179, 213, Bullet, ChangeSpeed<250>, {{0, 340, 1}}},
    {20180, 213, Emitter, As<pattern_timer_cb_20178{.pattern = 20181, .speed = 1000}>,
     {{0, 10, 1}, {5, 250, 1}, {4, 500, 1}}},
    {20181, 213, Bullet, ChangeSpeed<350>, {{0, 340, 1}}},
    {20182, 213, Emitter,
     As<SweepOutwardTwice{.key = 200, .steps = 3, .baseSpeed = 400, .turnStep = 10, .pauseMs = 100}>, {{0, 50, 3}}},
    {20183, 213, Emitter,
     As<SweepOutwardTwice{.key = 200, .steps = 5, .baseSpeed = 500, .turnStep = 10, .pauseMs = 80}>, {{0, 50, 5}}},
    {20184, 213, Emitter,
     As<SweepOutwardTwice{.key = 200, .steps = 9, .baseSpeed = 500, .turnStep = 6, .pauseMs = 80}>, {{0, 50, 9}}},
};

}  // namespace

std::span<const Pattern> Patterns20167To20184() { return kFrom20167; }
