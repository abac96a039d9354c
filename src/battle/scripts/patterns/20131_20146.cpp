/*
 * Describes patterns 20131 to 20146, in which a few routines return with higher speeds, more shots
 * or shorter pauses. The callbacks are structs whose fields are fixed in the table through As, so
 * one call operator serves several rows. The paired emitter walks through its slots by arming the
 * next one itself, while the bullets that leave on a heading wait for a single timer of 1000 ms.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/rings.h"

namespace {

// Three pairs from two muzzles, which close in on each other's line.
struct pattern_timer_cb_20131 {
  int speed, left, right;
  void operator()(BarrageObj* o, int slot) const {
    // Slots 0, 1 and 2 give turn 1, 0 and -1. With left 3 and right 2 the pair fires at 3 and -2,
    // then straight, then at -3 and 2.
    const int turn = 1 - slot;
    Shots(o, 1).Fire(speed, left * turn, {-50, -50}).Fire(speed, -right * turn, {50, -50});
    slot == 2 ? Die(o) : Arm(o, slot + 1, 100);
  }
};

// Sends a waiting bullet off on one of six headings, 60 degrees apart, picked by integer parameter
// 1; a value of 6 would come round to 0 again. Rows with turn 30 lie halfway between: parameter 2
// gives 120 in 20133 and 150 in 20134.
struct pattern_timer_cb_20133 {
  int speed, turn;
  void operator()(BarrageObj* o, int) const { SetSpeed(o, speed, 60 * GetIntParam(o, 1) + turn); }
};

// clang-format off
constexpr Pattern kFrom20131[] = {
    {20131, 213, Emitter, As<pattern_timer_cb_20131{.speed = 400, .left = 3, .right = 2}>, {{0, 10, 1}}},
    {20132, 213, Emitter, As<StarHeaps{.pattern = 20133, .ways = 6}>, {{0, 10, 1}}},
    {20133, 213, Bullet, As<pattern_timer_cb_20133{.speed = 350, .turn = 0}>, {{0, 1000, 1}}},
    {20134, 213, Bullet, As<pattern_timer_cb_20133{.speed = 350, .turn = 30}>, {{0, 1000, 1}}},
    {20135, 213, Emitter, As<pattern_timer_cb_20131{.speed = 550, .left = 4, .right = 4}>, {{0, 10, 1}}},
    {20136, 213, Emitter, As<StarHeaps{.pattern = 20137, .ways = 7}>, {{0, 10, 1}}},
    {20137, 213, Bullet, As<pattern_timer_cb_20133{.speed = 500, .turn = 0}>, {{0, 1000, 1}}},
    {20138, 213, Bullet, As<pattern_timer_cb_20133{.speed = 500, .turn = 30}>, {{0, 1000, 1}}},
    {20139, 213, Emitter, As<pattern_timer_cb_20131{.speed = 650, .left = 6, .right = 6}>, {{0, 10, 1}}},
    {20140, 213, Emitter, As<StarHeaps{.pattern = 20141, .ways = 8}>, {{0, 10, 1}}},
    {20141, 213, Bullet, As<pattern_timer_cb_20133{.speed = 650, .turn = 0}>, {{0, 1000, 1}}},
    {20142, 213, Bullet, As<pattern_timer_cb_20133{.speed = 650, .turn = 30}>, {{0, 1000, 1}}},
    {20143, 213, Emitter,
     As<OpeningPairs{.shots = 4, .ms = 50, .speed = 400, .wider = 50, .side = 30, .pauseMs = 500}>, {{0, 50, 4}}},
    {20144, 213, Emitter, As<ThreeRoundsOfFans{.fans = 6, .shots = 4, .speed = 500, .ms = 500}>, {{0, 10, 1}}},
    {20145, 213, Emitter,
     As<OpeningPairs{.shots = 5, .ms = 40, .speed = 550, .wider = 40, .side = 40, .pauseMs = 300}>, {{0, 40, 5}}},
    {20146, 213, Emitter, As<ThreeRoundsOfFans{.fans = 6, .shots = 6, .speed = 650, .ms = 400}>, {{0, 10, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns20131To20146() { return kFrom20131; }
