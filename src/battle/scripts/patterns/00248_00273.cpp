/*
 * Fires the bullet patterns 248 to 273 and ties them together in one table. A row gives a pattern
 * its callback, its timers as slot, delay and count, and sometimes a setup. Emitters hand their
 * bullets on to other rows by number: 249, 252 and 253 fire 250, 251 fires 271, and 268 fires 269
 * and 270. A callback learns its progress from a counter on the object and reaches later steps by
 * arming another slot. Where the row fixes the number of calls, the end test repeats it, so change
 * both together.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void OutwardShot(BarrageObj* o, int run, int n) {
  const int side = run == 0 ? -1 : 1;
  Shots(o, 1).Fire(650, side * (15 + 5 * n), {side * (100.f + 10 * n), 0});
}

// Bullets across the screen, from the middle outward or from one side.
void pattern_timer_cb_249(BarrageObj* o, int) {
  // With n = 0 the two bullets stand 20 either side of x 320, with n = 9 they stand 290 away, at
  // 30 and 610. That tenth call, the last one in the row, ends the emitter.
  const int n = Count(o, 0);
  const float x = 30 * n + 20;
  Shots(o, 250).From({320, 700}).Launch({-x, 0}).Launch({x, 0});
  if (n >= 9) Die(o);
}
// One bullet per call along y 700: over twenty calls 252 goes from 30 up to 600 and 253 from 610
// down to 40. The 1.f makes the sum a float, as an int would be a narrowing error inside the
// braces.
struct Row {
  int first, step;
  void operator()(BarrageObj* o, int) const {
    const int n = Count(o, 0);
    Shots(o, 250).From({first + 1.f * step * n, 700}).Launch();
    if (n >= 19) Die(o);
  }
};
void setup_250(BarrageObj* o, const PatternStart&) {
  Spin(o, 4 * kPi);
  BarrageScaleTo(o, 2, 500);
}

// Rings that hang about the emitter for a while.
void pattern_timer_cb_251(BarrageObj* o, int) {
  // Drawn once per call, x before y, so that the twelve bullets share one centre.
  const int x = 100 - Rand(150), y = 100 - Rand(150);
  const BS_Vec2 centre{float(x), float(y)};
  Shots shots(o, 271);
  for (int deg = 0; deg < 360; deg += 30) shots.Fire(1, deg, centre + Polar(60, deg));
  if (Last(o, 0, 6)) Die(o);
}

// Sweeps from the right and from the left in turn.
void SideSweep(BarrageObj* o, int run, int n) {
  // Runs 0 and 1 head from -20 to 30 as n goes from 0 to 5, runs 2 and 3 from 10 to 60; odd runs
  // mirror both heading and start.
  const int side = run % 2 == 0 ? 1 : -1;
  Shots(o, 1).Fire(600, side * (10 * n + (run < 2 ? -20 : 10)), {side * 100.f, 0});
}

// Five fans 72 degrees apart, the first from -30 to -10. The second volley repeats the headings at
// a higher speed.
void pattern_timer_cb_257(BarrageObj* o, int slot) {
  Shots shots(o, 3);
  for (int i = 0; i < 5; ++i) shots.Fan(6, slot == 0 ? 400 : 600, 72 * i - 30, 4);
  slot == 0 ? Arm(o, 1, 300) : Die(o);
}

// A column on the left, then one on the right.
struct Columns {
  int first, step;
  void operator()(BarrageObj* o, int run, int n) const {
    // Over 21 shots 259 goes down from y 1100 to 100, and 261 goes up over the same heights.
    Shots(o, 260).From({run == 0 ? 100.f : 540.f, first + 1.f * step * n}).Launch();
  }
};

void pattern_timer_cb_262(BarrageObj* o, int slot) {
  if (slot == 4) return void(Shots(o, 3, 1).Ring(12, 250));
  SweepingGuns<100>(o, slot);
}

// Rings that leave along the circle: three on the right, then three on the left, which turn the other way.
void TangentRing(BarrageObj* o, int run, int) {
  // The heading is the shot's place on the circle plus or minus a quarter turn: the shot at 40
  // degrees leaves at 130 in run 0 and at -50 in run 1.
  Shots shots(o, 1);
  shots.From(Kept(o, run == 0 ? 1 : 12));
  for (int deg = 0; deg < 360; deg += 20) shots.Fire(560, deg + (run == 0 ? 90 : -90), Polar(100, deg));
}

// A ring, and two arcs above the emitter, all of which wait and then go for the hero.
void pattern_timer_cb_268(BarrageObj* o, int slot) {
  // Slots 0, 1 and 3 start things, while 2 and 4 shoot the arcs of seven. Slot 4 begins 300 after
  // slot 2, so it finishes last and it alone may end the emitter.
  if (slot == 0) {
    Shots(o, 269).Ring(12, 1000);
    Arm(o, 1, 1000);
  } else if (slot == 1) {
    Arm(o, 2, 100, 7);
    Arm(o, 3, 300);
  } else if (slot == 3) {
    Arm(o, 4, 100, 7);
  } else {
    const int turn = 20 * Count(o, slot);
    Shots(o, 270, slot / 2).Fire(1, 300 + turn, Polar(slot == 2 ? 150 : 250, 120 + turn));
    if (slot == 4 && turn >= 120) Die(o);
  }
}
// These come from 268 at speed 1000, so slot 0 first calls Go with 1, before the chase. Pattern
// 270 is already fired at 1 and has no such call.
void pattern_timer_cb_269(BarrageObj* o, int slot) {
  if (slot == 1) return Go(o, 1000);
  Go(o, 1);
  ChaseHero(o, 50, 1000, 300);
  Arm(o, 1, 1800);
}
void pattern_timer_cb_270(BarrageObj* o, int slot) {
  if (slot == 1) return Go(o, 1000);
  ChaseHero(o, 50, 1000, 500);
  Arm(o, 1, 2000);
}

// Fans of three and of four in turn.
void pattern_timer_cb_272(BarrageObj* o, int slot) {
  // Both fans are centred on 0: -20, 0, 20 for slot 0 and -30, -10, 10, 30 for slot 1.
  Shots(o, 273, slot).Fan(3 + slot, 1000, -20 - 10 * slot, 20);
  Arm(o, 1 - slot, 350);
  if (slot == 1 && Last(o, 0, 5)) Die(o);
}

// clang-format off
constexpr Pattern kFrom248[] = {
    {248, 213, Emitter, As<Runs<OutwardShot>{.runs = 2, .shots = 6, .ms = 30, .pause = 100}>, {{0, 30, 6}}},
    {249, 213, Emitter, pattern_timer_cb_249, {{0, 350, 10}}},
    {250, 213, Bullet, Split<1, 1200, 0, 180>, {{0, 500, 1}}, setup_250},
    {251, 213, Emitter, pattern_timer_cb_251, {{0, 50, 6}}},
    {252, 213, Emitter, As<Row{.first = 30, .step = 30}>, {{0, 350, 20}}},
    {253, 213, Emitter, As<Row{.first = 610, .step = -30}>, {{0, 350, 20}}},
    {254, 213, Emitter, As<TurningBundle{.turn = 30, .times = 18}>, {{0, 10, 18}}},
    {255, 213, Emitter, As<Runs<SideSweep>{.runs = 4, .shots = 6, .ms = 20, .pause = 300}>, {{0, 20, 6}}},
    {256, 213, Emitter, As<RepeatedPair{.pattern = 1, .speed = 900, .degrees = -15, .x = -100, .times = 2}>,
     {{0, 80, 2}}},
    {257, 213, Emitter, pattern_timer_cb_257, {{0, 10, 1}}},
    {258, 213, Emitter, EightWays<0, -50>, {{0, 100, 40}}},
    {259, 213, Emitter,
     As<Runs<Columns{.first = 1100, .step = -50}>{.runs = 2, .shots = 21, .ms = 100, .pause = 500}>,
     {{0, 100, 21}}},
    {260, 213, Bullet, Split<1, 2000, 90, 270>, {{0, 1000, 1}}, As<Growing{.percent = 200, .ms = 1000}>},
    {261, 213, Emitter,
     As<Runs<Columns{.first = 100, .step = 50}>{.runs = 2, .shots = 21, .ms = 100, .pause = 500}>,
     {{0, 100, 21}}},
    {262, 213, Emitter, pattern_timer_cb_262, {{0, 80, 12}, {4, 1000, 1}}},
    {263, 213, Emitter, As<RingsInTurn{.pattern = 264, .shots = 12}>, {{0, 10, 1}}, As<KeepDraw{.sides = 30}>},
    {264, 213, Bullet, As<ChangeSpeedTwice{.firstSpeed = 20, .ms = 1000, .speed = 800}>, {{0, 100, 1}}, Bouncing<1>},
    {265, 213, Bullet, As<ChangeSpeedTwice{.firstSpeed = 20, .ms = 1000, .speed = 800}>, {{0, 50, 1}}, Bouncing<1>},
    {266, 213, Emitter, As<TwoWheels{.ms = 10}>,
     {{0, 10, 35}, {1, 40, 1}, {3, 80, 1}, {5, 120, 1}, {7, 160, 1},
      {9, 800, 1}, {11, 840, 1}, {13, 880, 1}, {15, 920, 1}, {17, 960, 1}}, KeepWheels},
    {267, 213, Emitter, As<Runs<TangentRing>{.runs = 2, .shots = 3, .ms = 100, .pause = 200}>, {{0, 100, 3}},
     KeepWheels},
    {268, 213, Emitter, pattern_timer_cb_268, {{0, 10, 1}}},
    {269, 213, Bullet, pattern_timer_cb_269, {{0, 200, 1}}},
    {270, 213, Bullet, pattern_timer_cb_270, {{0, 10, 1}}},
    {271, 213, Bullet, ChangeSpeed<800>, {{0, 1200, 1}}},
    {272, 213, Emitter, pattern_timer_cb_272, {{0, 10, 1}}},
    {273, 213, Bullet, ChangeSpeed<200>, {{0, 200, 1}}},
};

}  // namespace

// The table has static storage, so the span stays valid for the whole run of the program.
std::span<const Pattern> Patterns248To273() { return kFrom248; }
