/*
 * Holds patterns 20147 to 20166 and the three parameterised callbacks behind nine of them. The
 * callbacks either step from slot to slot or finish in one go, and their fields carry what differs
 * between the rows. The fans of 20152 to 20154 borrow bullet kinds 20075 and 20076 from the table
 * of 20066 to 20081, so an edit there shows here too.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Pairs from the right, then from the left.
struct pattern_timer_cb_20149 {
  // Plays slot 0 from the right, a pause in slot 2, then slot 1 from the left. The fields ms and
  // shots repeat the row's own timer, {0, 50, 3} for 20149, and must change with it: if shots were
  // larger than the firings in the row, Last would not come true and the left side would not
  // start.
  int shots, ms, speed, spread, pauseMs;
  void operator()(BarrageObj* o, int slot) const {
    // The pause needs a slot of its own because a timer has one interval: in 20149 that is 1000 ms
    // to wait, then 50 ms between pairs.
    if (slot == 2) return Arm(o, 1, ms, shots);
    const BS_Vec2 muzzle{slot == 0 ? 20.f : -20.f, -10};
    Shots(o, 1).Fire(speed, spread, muzzle).Fire(speed, -spread, muzzle);
    // Last is asked with the current slot, so each side has its own count of pairs.
    if (Last(o, slot, shots)) slot == 0 ? Arm(o, 2, pauseMs) : Die(o);
  }
};

struct pattern_timer_cb_20152 {
  int key, shots, baseSpeed;
  void operator()(BarrageObj* o, int slot) const {
    // The second fan comes 100 ms later, from the next kind and with one shot fewer: 4 then 3 for
    // 20152.
    GivenFan(o, 20075 + slot, shots - slot, Tuned("speed", key, baseSpeed));
    slot == 0 ? Arm(o, 1, 100) : Die(o);
  }
};

// A row with a gap in the middle.
struct pattern_timer_cb_20155 {
  int pattern, pairs;
  void operator()(BarrageObj* o, int) const {
    Shots row(o, pattern);
    // With four pairs x is 30, 50, 70 and 90, since 110 fails the test; neighbours lie 20 apart
    // and the gap in the middle is 60. These whole numbers are exact in a float, so the loop runs
    // once per pair.
    for (float x = 30; x < 30 + 20 * pairs; x += 20) row.Launch({x, 0}).Launch({-x, 0});
    Die(o);
  }
};

// clang-format off
constexpr Pattern kFrom20147[] = {
    {20147, 213, Emitter,
     As<OpeningPairs{.shots = 6, .ms = 30, .speed = 650, .wider = 40, .side = 50, .pauseMs = 200}>, {{0, 30, 6}}},
    {20148, 213, Emitter, As<ThreeRoundsOfFans{.fans = 8, .shots = 6, .speed = 750, .ms = 300}>, {{0, 10, 1}}},
    {20149, 213, Emitter,
     As<pattern_timer_cb_20149{.shots = 3, .ms = 50, .speed = 800, .spread = 15, .pauseMs = 1000}>, {{0, 50, 3}}},
    {20150, 213, Emitter,
     As<pattern_timer_cb_20149{.shots = 4, .ms = 40, .speed = 1000, .spread = 17, .pauseMs = 1000}>, {{0, 40, 4}}},
    {20151, 213, Emitter,
     As<pattern_timer_cb_20149{.shots = 6, .ms = 40, .speed = 1200, .spread = 17, .pauseMs = 800}>, {{0, 40, 6}}},
    {20152, 213, Emitter, As<pattern_timer_cb_20152{.key = 20152, .shots = 4, .baseSpeed = 800}>, {{0, 10, 1}},
     KeepValue<0>},
    {20153, 213, Emitter, As<pattern_timer_cb_20152{.key = 20153, .shots = 5, .baseSpeed = 1000}>, {{0, 10, 1}},
     KeepValue<0>},
    {20154, 213, Emitter, As<pattern_timer_cb_20152{.key = 20154, .shots = 6, .baseSpeed = 1100}>, {{0, 10, 1}},
     KeepValue<0>},
    {20155, 213, Emitter, As<pattern_timer_cb_20155{.pattern = 20156, .pairs = 4}>, {{0, 10, 1}}},
    {20156, 213, Bullet, ChangeSpeed<500>, {{0, 1500, 1}}, CreepAndChase<1500>},
    {20157, 213, Emitter, As<pattern_timer_cb_20155{.pattern = 20158, .pairs = 5}>, {{0, 10, 1}}},
    {20158, 213, Bullet, ChangeSpeed<700>, {{0, 1000, 1}}, CreepAndChase<1000>},
    {20159, 213, Emitter, As<pattern_timer_cb_20155{.pattern = 20160, .pairs = 6}>, {{0, 10, 1}}},
    {20160, 213, Bullet, ChangeSpeed<1000>, {{0, 1000, 1}}, CreepAndChase<1000>},
    {20161, 200, Emitter, As<TwinSwarms{.pattern = 20162, .count = 6, .speed = 200, .acc = 400}>,
     {{0, 30, 8}, {2, 900, 1}}, KeepTwoDraws<6>},
    {20162, 200, Bullet, FlyBackFor<500>, {{0, 500, 1}}},
    {20163, 200, Emitter, As<TwinSwarms{.pattern = 20164, .count = 6, .speed = 400, .acc = 600}>,
     {{0, 30, 8}, {2, 500, 1}}, KeepTwoDraws<6>},
    {20164, 200, Bullet, FlyBackFor<250>, {{0, 250, 1}}},
    {20165, 200, Emitter, As<TwinSwarms{.pattern = 20164, .count = 8, .speed = 400, .acc = 800}>,
     {{0, 30, 8}, {2, 500, 1}}, KeepTwoDraws<8>},
    {20166, 200, Bullet, FlyBackFor<250>, {{0, 250, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns20147To20166() { return kFrom20147; }
