/*
 * Supplies the table rows for patterns 153 to 183. The callbacks fire columns, rings, arrows and
 * sweeps, stepping from slot to slot by arming the next timer. What has to last from one tick to
 * the next, such as a random turn, a heading or a muzzle point, is stored on the object, in some
 * patterns by the setup before the first tick. Some bullets read an integer parameter in their
 * setup to find their place in a group.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Three aimed shots in a column.
void AimedColumn(BarrageObj* o, float turn) {
  Shots shots(o, 1);
  // All three shots take the heading from the emitter and not from their own start, so they fly
  // parallel and stay in a column.
  for (const float below : {0, 20, 40}) shots.Fire(350, Aim(o) + turn, {0, -below});
}
void pattern_timer_cb_153(BarrageObj* o, int) { AimedColumn(o, 0), Die(o); }
void pattern_timer_cb_154(BarrageObj* o, int) {
  for (const float turn : {0, 2, -2}) AimedColumn(o, turn);
  Die(o);
}

// Rings of five triples; the second goes through the gaps of the others.
void pattern_timer_cb_155(BarrageObj* o, int slot) {
  // Drawn once at slot 0 and stored, so that the three rings keep a fixed relation. The second
  // adds 36 degrees, half of the 72 between triples.
  if (slot == 0) IntVar(o, 1) = Rand(360);
  Shots shots(o, 1);
  for (int i = 0; i < 5; ++i) shots.Fan(3, 300, IntVar(o, 1) + (slot == 1 ? 36 : 0) + 72 * i, 8);
  slot == 2 ? Die(o) : Arm(o, slot + 1, 500);
}

// Sets up a charge below itself, then fires three fans from there.
void pattern_timer_cb_158(BarrageObj* o, int slot) {
  if (slot == 0) {
    Shots(o, 40345).Fire(0, 0, {0, -100});
    // The point is the same as that of the charge, 100 below. Storing it keeps the three fans
    // there even if the emitter has moved by then.
    Keep(o, 1, GetPos(o) - BS_Vec2{0, 100});
    Arm(o, 2, 500);
  } else if (slot == 2) {
    Arm(o, 1, 500, 3);
  } else {
    // Volleys count from 1 to 3; the second uses a different bullet. Each fan has headings 15, 0
    // and -15.
    const int volley = Count(o, 0) + 1;
    Shots(o, volley == 2 ? 40361 : 40346, volley).From(Kept(o, 1)).Fan(3, 600, 15, -15);
    if (volley == 3) Die(o);
  }
}

void SlantedPairs(BarrageObj* o, int run, int) {
  // The first run fires from the right, the second from the left.
  const BS_Vec2 muzzle{run == 0 ? 20.f : -20.f, -10};
  Shots(o, 1).Fire(350, 15, muzzle).Fire(350, -15, muzzle);
}

void pattern_timer_cb_160(BarrageObj* o, int) { Shots(o, 161).Ring(12, 200), Die(o); }

void pattern_timer_cb_162(BarrageObj* o, int) {
  Shots(o, 2).Fire(400, FloatVar(o, 0));
  if (Last(o, 0, 3)) Die(o);
}
void pattern_timer_cb_163(BarrageObj* o, int) {
  const float deg = FloatVar(o, 0);
  // At right angles to the heading, so adding and subtracting it gives two muzzles 60 apart. Three
  // turns from each make six shots.
  const BS_Vec2 side = Polar(30, deg - 90);
  Shots shots(o, 1);
  for (int turn = -30; turn <= 30; turn += 30) shots.Fire(400, deg + turn, side).Fire(400, deg + turn, -side);
  if (Last(o, 0, 2)) Die(o);
}

// An arrow up the screen: its tip, drawn above the rest, then its two barbs.
struct Tip {
  int own, speed;
  void operator()(BarrageObj* o) const {
    // The tuning values are looked up under own, so it has to be the number of the pattern that
    // fires the arrow.
    Shots tip(o, 1);
    tip.sub.m_bZorderPlusOne = true;
    tip.Fire(Tuned("speed1", own, speed), 180);
  }
};
struct Barbs {
  int own, speed, spread, side;
  void operator()(BarrageObj* o) const {
    Shots(o, 1, 1).Pair(Tuned("speed1", own, speed), 180 - Tuned("angle", own, spread), {float(-side), 0});
  }
};
void pattern_timer_cb_164(BarrageObj* o, int slot) {
  // The barbs start 30 ms after the tip, which at speed 2000 has gone 60 units by then. That delay
  // gives the arrow its length.
  if (slot == 0) return Tip{.own = 164, .speed = 2000}(o), Arm(o, 1, 30);
  Barbs{.own = 164, .speed = 2000, .spread = 3, .side = 15}(o);
  Die(o);
}
void pattern_timer_cb_165(BarrageObj* o, int slot) {
  if (slot == 3) return Arm(o, 0, ToInt(Tuned("timeint", 165, 50)), 10);
  if (slot == 0) return Tip{.own = 165, .speed = 3000}(o), Arm(o, 4, 10);
  Barbs{.own = 165, .speed = 3000, .spread = 10, .side = 25}(o);
  // Counts the barbs and not the tips, because each tip is followed by its barbs 10 ms later and
  // the tenth arrow would otherwise lose them.
  if (Last(o, 0, 10)) Die(o);
}

// Four bullets swing out to both sides, two wide and two narrow.
void setup_168(BarrageObj* o, const PatternStart& start) {
  // Ways 0 and 1 mirror each other about straight up, as do 2 and 3: 135 with 235 against 225 with
  // 125.
  constexpr struct { int heading, push; } kWays[] = {{135, 235}, {225, 125}, {240, 135}, {120, 225}};
  o->m_oAttr.Position = start.m_oPos;
  const int way = GetIntParam(o, 0);
  // A number outside the table leaves the bullet placed but without motion.
  if (way < 0 || way > 3) return;
  SetSpeed(o, 800, kWays[way].heading);
  SetSpeedAcc(o, 1500, kWays[way].push);
}

void setup_172(BarrageObj* o, const PatternStart&) {
  const int n = GetIntParam(o, 0);
  // Each higher number waits 150 ms less, which is also the interval between launches in row 170.
  // The first argument runs 20, 15, 10, 5, 0 for n = 0 to 4, then skips a step to -10 for n = 5.
  FadeInAndWait(o, 5 * ((n > 4 ? 3 : 4) - n), (8 - n) * 150 + 500);
}

// Six streams that turn one way, and six that turn the other way.
void pattern_timer_cb_175(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 100, 5);
  // Slot 0 turns 0, 10, up to 40, and slot 1 goes 0, -10, down to -40. Slot 1 starts later, so its
  // fifth volley is the last and ends the emitter.
  const int turn = Count(o, slot, slot == 0 ? 10 : -10);
  Shots shots(o, 174);
  for (int deg = turn + 30; deg < turn + 390; deg += 60) shots.Acc(300, deg).Fire(300, deg);
  if (slot == 1 && turn <= -40) Die(o);
}
void pattern_timer_cb_177(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 0, 80, 3);
  Shots shots(o, 176);
  // The heading 340 is the same as -20. Bullet 176 stops accelerating after one second, so it goes
  // from 500 to about 1000.
  for (const int deg : {0, 20, 340}) shots.Acc(500, deg).Fire(500, deg);
}

// A stream that sweeps to and fro, with a gap at each turn.
void pattern_timer_cb_179(BarrageObj* o, int) {
  int& way = IntVar(o, 0);
  const int deg = IntVar(o, 1) + way;
  // Past 5 degrees the step is reversed and nothing is fired, which makes the gap. From way = 1
  // the headings are 1 to 5, a gap, 4 down to -5, a gap, then -4 and on until the 21 ticks are
  // used up.
  if (std::abs(deg) > 5) {
    way = -way;
  } else {
    IntVar(o, 1) = deg;
    Shots(o, 178, 0, 213).Fire(800, (deg + 360) % 360);
  }
}
template <int kWay>
void SweepFirst(BarrageObj* o, const PatternStart&) {
  // Must be 1 or -1; with zero the heading would never change.
  IntVar(o, 0) = kWay;
}

// clang-format off
constexpr Pattern kFrom153[] = {
    {153, 213, Emitter, pattern_timer_cb_153, {{0, 10, 1}}},
    {154, 213, Emitter, pattern_timer_cb_154, {{0, 10, 1}}},
    {155, 213, Emitter, pattern_timer_cb_155, {{0, 10, 1}}},
    {156, 213, Emitter, WideningPairs<157>, {{0, 10, 1}}},
    {157, 213, Bullet, ChangeSpeed<250>, {{0, 450, 1}}},
    {158, 213, Emitter, pattern_timer_cb_158, {{0, 50, 1}}},
    {159, 213, Emitter, As<Runs<SlantedPairs>{.runs = 2, .shots = 3, .ms = 50, .pause = 800}>, {{0, 50, 3}}},
    {160, 213, Bullet, pattern_timer_cb_160, {{0, 10, 1}}},
    {161, 213, Bullet, ChangeSpeed<0>, {{0, 800, 1}}},
    {162, 213, Emitter, pattern_timer_cb_162, {{0, 150, 3}}, KeepValue<0>},
    {163, 213, Emitter, pattern_timer_cb_163, {{0, 200, 2}}, KeepValue<0>},
    {164, 213, Emitter, pattern_timer_cb_164, {{0, 20, 1}}},
    {165, 213, Emitter, pattern_timer_cb_165, {{3, 20, 1}}},
    {166, 213, Emitter},
    {167, 213, Emitter},
    {168, 213, Bullet, nullptr, {}, setup_168},
    {169, 213, Emitter, As<ParkBullets{.bullet = 168, .atOnce = 4}>, {{0, 30, 1}}, KeepGivenStart},
    {170, 213, Emitter, As<GatheringV{.pattern = 172, .half = 3, .step = 60, .below = 190}>, {{0, 150, 7}}},
    {171, 213, Emitter, FadingPairs<173>, {{0, 300, 3}}},
    {172, 213, Bullet, DrawBackAndShoot<500>, {}, setup_172},
    {173, 213, Bullet, DrawBackAndShoot<800>, {}, FadeInBeside<300>},
    {174, 400, Bullet},
    {175, 300, Emitter, pattern_timer_cb_175, {{0, 100, 5}, {2, 200, 1}}},
    {176, 400, Bullet, StopAccelerating, {{0, 1000, 1}}},
    {177, 300, Emitter, pattern_timer_cb_177, {{0, 80, 3}, {1, 300, 1}}},
    {178, 213, Bullet},
    {179, 300, Emitter, pattern_timer_cb_179, {{0, 100, 21}}, SweepFirst<1>},
    {180, 300, Emitter, pattern_timer_cb_179, {{0, 100, 21}}, SweepFirst<-1>},
    {181, 0, Nothing},
    {182, 0, Nothing},
    {183, 0, Nothing},
};

}  // namespace

std::span<const Pattern> Patterns153To183() { return kFrom153; }
