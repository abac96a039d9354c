/*
 * Fires the patterns 274 to 300, mostly volleys that are mirrored between left and right. A side
 * of 1 or -1, or the run number, flips headings and starting points, so that one body serves both
 * halves. Callbacks that alternate do it by arming the other slot, and those with a fixed order
 * walk through their slots until one calls Die. Patterns 282 and 299 draw on values that their
 * setups store on the object, so these setups must run before the first timer. Several emitters
 * fire bullets of other rows, such as 279 and 300, which change course or speed later.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Aimed shots from three muzzles, three in one each: on the left and on the right in turn.
void pattern_timer_cb_274(BarrageObj* o, int slot) {
  // Nine shots from three places: i % 3 picks the muzzle, so each one fires three times, and the
  // aim is taken from the muzzle and not from the emitter. The number given to Child is mirrored
  // with the side, so from left to right it reads 2, 1, 0 in both volleys.
  Shots shots(o, 1);
  for (int i = 0; i < 9; ++i) {
    const int muzzle = i % 3;
    const BS_Vec2 offset{slot == 0 ? -80.f - 20 * muzzle : 80.f + 20 * muzzle, 0};
    shots.Child(slot == 0 ? muzzle : 2 - muzzle).Fire(500, AimFrom(GetPos(o) + offset), offset);
  }
  Arm(o, 1 - slot, 400);
  // Last is asked only in slot 1, so the 4 counts pairs of volleys, eight volleys in all.
  if (slot == 1 && Last(o, 0, 4)) Die(o);
}

// Single fast shots, from the left and mirrored from the right.
void pattern_timer_cb_275(BarrageObj* o, int slot) {
  // Slots go in pairs, one heading for each: slot 2 fires at 10 from x -80 and slot 3 at -10 from
  // x 80. The mirror shot follows after 50, the next pair after 200. Slot 5 ends it, which keeps
  // slot / 2 within the three headings.
  constexpr int kHeadings[] = {2, 10, -15};
  const int side = slot % 2 == 0 ? 1 : -1;
  Shots(o, 1).Fire(1000, side * kHeadings[slot / 2], {-80.f * side, 0});
  slot == 5 ? Die(o) : Arm(o, slot + 1, side == 1 ? 50 : 200);
}

// Rings that turn one way, then the other way.
void TurningRing(BarrageObj* o, int run, int n) {
  // Six shots at steps of -60 also make a full ring. The starting heading goes from 0 up to 70 in
  // run 0 and from 20 down to -50 in run 1.
  run == 0 ? Shots(o, 1).Ring(6, 700, 10 * n) : Shots(o, 1).Fan(6, 700, 20 - 10 * n, -60);
}
// Run 1 turns the other way and run 2 turns as run 0 does, but starts at 20 in place of 10. For
// 280 the last ring, n = 5, starts at 35 in run 0 and at -15 in run 1.
struct RingOfReturning {
  int shots, turnStep;
  void operator()(BarrageObj* o, int run, int n) const {
    const int turn = run == 1 ? -turnStep * n : turnStep * n;
    Shots(o, 279).Ring(shots, 900, (run == 2 ? 20 : 10) + turn);
  }
};

// Shots that close in on the middle.
void pattern_timer_cb_281(BarrageObj* o, int) {
  Shots shots(o, 1);
  for (const float x : {120, 100, 80, 60}) shots.Pair(650, -15, {-x, 0});
  Die(o);
}
// Likewise, at where the hero was. The aims are taken from other places than those of the muzzles.
void pattern_timer_cb_282(BarrageObj* o, int) {
  Shots shots(o, 1);
  for (int i = 0; i < 4; ++i) {
    const float x = 120 - 20 * i;
    shots.Fire(650, FloatVar(o, i), {-x, 0}).Fire(650, FloatVar(o, 4 + i), {x, 0});
  }
  Die(o);
}
// Stores the four left aims in 0 to 3 and the right ones in 4 to 7, the layout that the timer
// reads. For i = 0 the aim is taken 100 aside and the shot leaves 120 aside; for i = 3 it is 70
// and 60.
void setup_282(BarrageObj* o, const PatternStart&) {
  for (int i = 0; i < 4; ++i) {
    const BS_Vec2 right{100.f - 10 * i, 0};
    FloatVar(o, i) = AimFrom(GetPos(o) - right);
    FloatVar(o, 4 + i) = AimFrom(GetPos(o) + right);
  }
}

// Three lines of seven from the right, then from the left.
void pattern_timer_cb_285(BarrageObj* o, int slot) {
  // The order is slot 0, 2, 1. Slot 2 only adds a wait of 20 to the 300 before it.
  if (slot == 2) return Arm(o, 1, 20);
  const int side = slot == 0 ? 1 : -1;
  Shots shots(o, 1);
  for (int speed = 600; speed <= 900; speed += 50)
    for (const int deg : {10, 50, 30}) shots.Fire(speed, side * deg, {100.f * side, 50});
  slot == 0 ? Arm(o, 2, 300) : Die(o);
}

// A fan outward from one side, three times.
struct SideFan {
  // The step carries the sign of the side too, or the fan would not mirror: 291 fires at 5, 15,
  // 25, 35, 45 and 292 at the same angles below zero.
  int side, shots, first, x = 150;
  void operator()(BarrageObj* o, int) const {
    Shots(o, 1).Fan(shots, 800, side * first, 10 * side, {1.f * side * x, 0});
    if (Last(o, 0, 3)) Die(o);
  }
};

// Twelve steps of 30 close the circle, from the stored angle to that angle plus 330. Drawing anew
// in each call would scatter the shots instead.
void pattern_timer_cb_299(BarrageObj* o, int) {
  const int n = Count(o, 0);
  Shots(o, 300).Fire(10, IntVar(o, 1) + 30 * n);
  if (n >= 11) Die(o);
}
void setup_299(BarrageObj* o, const PatternStart&) { IntVar(o, 1) = LooseRand() % 360; }

// clang-format off
constexpr Pattern kFrom274[] = {
    {274, 213, Emitter, pattern_timer_cb_274, {{0, 10, 1}}},
    {275, 213, Emitter, pattern_timer_cb_275, {{0, 10, 1}}},
    {276, 213, Emitter, As<Runs<TurningRing>{.runs = 2, .shots = 8, .ms = 25, .pause = 300}>, {{0, 25, 8}}},
    {277, 213, Emitter, Split<1, 500, -60, -45, -30, -15, 0, 15, 30, 45, 60>, {{0, 10, 1}}},
    {278, 213, Emitter,
     As<Runs<RingOfReturning{.shots = 5, .turnStep = 5}>{.runs = 1, .shots = 6, .ms = 20, .pause = 0}>,
     {{0, 20, 6}}},
    {279, 213, Bullet, ToAndFro<900>, {{0, 100, 1}}},
    {280, 213, Emitter,
     As<Runs<RingOfReturning{.shots = 5, .turnStep = 5}>{.runs = 2, .shots = 6, .ms = 20, .pause = 500}>,
     {{0, 20, 6}}},
    {281, 213, Emitter, pattern_timer_cb_281, {{0, 10, 1}}},
    {282, 213, Emitter, pattern_timer_cb_282, {{0, 10, 1}}, setup_282},
    {283, 213, Emitter,
     As<Runs<RingOfReturning{.shots = 9, .turnStep = 4}>{.runs = 3, .shots = 6, .ms = 20, .pause = 500}>,
     {{0, 20, 6}}},
    {284, 213, Emitter, As<CounterTurningCrosses{.speed = 800, .ms = 20, .pause = 50}>, {{5, 10, 1}, {4, 50, 1}}},
    {285, 213, Emitter, pattern_timer_cb_285, {{0, 20, 1}}},
    {286, 213, Emitter, As<LayeredFans{.pattern = 287, .speed = 800}>, {{0, 10, 1}}},
    {287, 213, Bullet, ChangeSpeed<300>, {{0, 350, 1}}},
    {288, 213, Emitter, As<RandomBursts{.pattern = 289, .speed = 800}>, {{0, 10, 1}}},
    {289, 213, Bullet, As<FallOut{.acc = -1000, .ms = 1800}>, {{0, 100, PatternTimer::kForever}, {1, 10, 1}},
     FallOutSprite},
    {290, 213, Emitter, Split<1, 300, -30, 0, 30>, {{0, 10, 1}}},
    {291, 213, Emitter, As<SideFan{.side = 1, .shots = 5, .first = 5}>, {{0, 50, 3}}},
    {292, 213, Emitter, As<SideFan{.side = -1, .shots = 5, .first = 5}>, {{0, 50, 3}}},
    {293, 213, Emitter, As<SideFan{.side = 1, .shots = 3, .first = 15}>, {{0, 50, 3}}},
    {294, 213, Emitter, As<SideFan{.side = -1, .shots = 3, .first = 15}>, {{0, 50, 3}}},
    {295, 213, Emitter, As<SideFan{.side = 1, .shots = 1, .first = 5}>, {{0, 50, 3}}},
    {296, 213, Emitter, As<SideFan{.side = -1, .shots = 1, .first = 5}>, {{0, 50, 3}}},
    {297, 213, Emitter, As<SideFan{.side = -1, .shots = 1, .first = 15, .x = 0}>, {{0, 50, 3}}},
    {298, 213, Emitter, As<SideFan{.side = 1, .shots = 1, .first = 15, .x = 0}>, {{0, 50, 3}}},
    {299, 213, Emitter, pattern_timer_cb_299, {{0, 20, 12}}, setup_299},
    {300, 213, Bullet, ChangeSpeed<1000>, {{0, 500, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns274To300() { return kFrom274; }
