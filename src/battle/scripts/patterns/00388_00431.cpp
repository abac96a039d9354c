/*
 * Holds the rows for patterns 388 to 431 and the callbacks made for them. A row gives an id, a
 * number, a kind, a timer callback, its timers as slot, wait in ms and repeats, and a setup. The
 * setup stores what later ticks need, such as the hero's place or a speed, in the object's own
 * variables; a tick then calls the callback with its slot number, and the callback fires further
 * patterns by id. Where a callback ends its emitter through Last, the count there has to agree
 * with the repeats in the row. Rows 395 to 410 have no callback and keep the ids without a gap.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_388(BarrageObj* o, int) {
  SetSpeed(o, {0, -300});
  ChaseHero(o, 20, 500, 500);
}

// Two bullets circle the emitter's place, out and in and out again for good.
void pattern_timer_cb_389(BarrageObj* o, int) {
  Circling(o, 390).Launch({0, 80}).Child(1).Launch({0, -80});
  Die(o);
}
// Slots 0 and 1 arm each other, so the radius grows for 1000 ms and then shrinks for as long. Slot
// 0 ticks at 500, 2500 and 4500 ms; on the third tick Last leads to slot 2 instead of slot 1, and
// the bullet flies outward until it dies at 9500 ms.
void pattern_timer_cb_390(BarrageObj* o, int slot) {
  if (slot == 2) return Die(o);  // far beyond the edges by now, which don't remove it
  SetRDelta(o, slot == 0 ? 300 : -300);
  if (slot == 0 && Last(o, 0, 3)) return Arm(o, 2, 5000);
  Arm(o, 1 - slot, 1000);
}
void setup_390(BarrageObj* o, const PatternStart&) {
  InvalidOutCheck(o, true);
  Orbit(o, GivenPoint(o), 360);
}

// A higher n means a shorter wait: n = 0 gives 15 and 650, n = 4 gives -5 and 250.
void setup_394(BarrageObj* o, const PatternStart&) {
  const int n = GetIntParam(o, 0);
  FadeInAndWait(o, 5 * (3 - n), (6 - n) * 100 + 50);
}

void setup_411(BarrageObj* o, const PatternStart& start) {
  FlyAtHero<400>(o, start);
  SetSpeedAcc(o, 500, Heading(o));  // turned to the hero together with the speed
}

// Aims from the emitter's present place at the point kept at the start, so later fans don't follow
// the hero. The middle shot of the three goes along that line. If the row repeated less often than
// times, Die would not be reached.
struct FanAtKeptHero {
  int speed, times;
  void operator()(BarrageObj* o, int) const {
    Shots(o, 2).Fan(3, speed, AngleFromVector(Kept(o, 1) - GetPos(o)) - 20, 20);
    if (Last(o, 0, times)) Die(o);
  }
};

void pattern_timer_cb_416(BarrageObj* o, int slot) {
  Shots(o, 411).Launch({slot == 0 ? -50.f : 50.f, 0});
  if (slot == 0) Arm(o, 1, 300);
}
// The pair leaves 100 ms after the fan but is faster: 450 * 400 equals 600 * 300, so it draws
// level 400 ms after the fan was fired, as long as both keep their speed.
void pattern_timer_cb_417(BarrageObj* o, int slot) {
  if (slot == 0) return void(Shots(o, 1).Fan(3, 450, -30, 30));
  Shots(o, 1).Pair(600, -15);
  Die(o);
}

// Three clusters, and two faster ones between them.
void pattern_timer_cb_420(BarrageObj* o, int slot) {
  Shots shots(o, 1);
  if (slot == 0) {
    for (const int deg : {-40, 0, 40}) Cluster(shots, 500, deg);
  } else {
    for (const int deg : {-20, 20}) Cluster(shots, 700, deg);
    Die(o);
  }
}

void pattern_timer_cb_425(BarrageObj* o, int) { Shots(o, 437).Fan(3, 150, Aim(o) - 20, 20), Die(o); }

// The side depends on the run and not on the shot, so the whole first run comes from the right and
// the second from the left.
void ThreeFromMuzzle(BarrageObj* o, int run, int) {
  const BS_Vec2 muzzle{run == 0 ? 20.f : -20.f, -10};
  Shots(o, 1).Fire(500, 15, muzzle).Fire(500, -15, muzzle).Fire(500, 0, muzzle);
}

void pattern_timer_cb_427(BarrageObj* o, int) { Shots(o, 428).Pair(400, 45, {-20, -10}), Die(o); }
// Holds its speed, is pulled toward the hero three times, then shoots off.
void pattern_timer_cb_428(BarrageObj* o, int slot) {
  // Resets the length alone; the heading stays as the pull has bent it. Row 428 ends this slot
  // after 500 ms, so speed can build up from then on. Row 431 repeats it forever, which holds the
  // speed near its first value even after slot 2.
  if (slot == 0) SetSpeed(o, FloatVar(o, 0), ExactHeading(GetSpeed(o)));
  if (slot == 1) SetSpeedAcc(o, 200, ExactHeading(GetHeroPosition() - GetPos(o)));
  if (slot == 2) {
    // Slot 1 still has repeats left at 1500 ms in both rows. Without this its next tick would turn
    // the acceleration back to the hero.
    Stop(o, 1);
    SetSpeedAcc(o, 600, ExactHeading(GetSpeed(o)));
  }
}
// Slot 0 restores exactly this length, so the launch speed has to be set before the setup runs.
void setup_428(BarrageObj* o, const PatternStart&) { FloatVar(o, 0) = ExactLength(GetSpeed(o)); }

// Both shots fly the same way from points 35 to either side of the line, so they stay parallel and
// 70 apart.
void pattern_timer_cb_429(BarrageObj* o, int) {
  const float deg = Degrees(FloatVar(o, 0));
  Shots(o, 2).Fire(350, deg, Polar(35, deg + 90)).Fire(350, deg, Polar(35, deg - 90));
  if (Last(o, 0, 2)) Die(o);
}

// With 0 straight down and 90 to the left, the left muzzle fires down and left and the right one
// mirrors it, which leaves the middle open until the bullets turn.
void pattern_timer_cb_430(BarrageObj* o, int) {
  const BS_Vec2 left{-20, -10}, right{20, -10};
  Shots(o, 431).Fire(400, 30, left).Fire(400, 60, left).Fire(400, -30, right).Fire(400, -60, right);
  Die(o);
}

// clang-format off
constexpr Pattern kFrom388[] = {
    {388, 213, Bullet, pattern_timer_cb_388, {{0, 120, 1}}, SetOff<0>},
    {389, 213, Emitter, pattern_timer_cb_389, {{0, 10, 1}}},
    {390, 213, Bullet, pattern_timer_cb_390, {{0, 500, 1}}, setup_390},
    {391, 213, Emitter, FadingPairs<392>, {{0, 200, 3}}},
    {392, 213, Bullet, DrawBackAndShoot<800>, {}, FadeInBeside<200>},
    {393, 213, Emitter, As<GatheringV{.pattern = 394, .half = 2, .step = 10, .below = 180}>, {{0, 100, 5}}},
    {394, 213, Bullet, DrawBackAndShoot<800>, {}, setup_394},
    {395, 0, Nothing},
    {396, 0, Nothing},
    {397, 0, Nothing},
    {398, 0, Nothing},
    {399, 0, Nothing},
    {400, 0, Nothing},
    {401, 0, Nothing},
    {402, 0, Nothing},
    {403, 0, Nothing},
    {404, 0, Nothing},
    {405, 0, Nothing},
    {406, 0, Nothing},
    {407, 0, Nothing},
    {408, 0, Nothing},
    {409, 0, Nothing},
    {410, 0, Nothing},
    {411, 213, Bullet, StopAccelerating, {{0, 1000, 1}}, setup_411},
    {412, 213, Emitter, As<FanAtKeptHero{.speed = 500, .times = 3}>, {{0, 250, 3}}, KeepHero},
    {413, 213, Emitter, As<TwoPairs{.speed = 500, .degrees = -10, .x = -100}>, {{0, 50, 20}}},
    {414, 213, Bullet, Throb, {{0, 100, 1}}, SetOff<-150>},
    {415, 213, Emitter, Split<1, 500, 0, 120, 240>, {{0, 10, 1}}},
    {416, 213, Emitter, pattern_timer_cb_416, {{0, 10, 1}}},
    {417, 213, Emitter, pattern_timer_cb_417, {{0, 10, 1}, {1, 110, 1}}},
    {418, 213, Emitter, As<FanAtKeptHero{.speed = 600, .times = 5}>, {{0, 150, 5}}, KeepHero},
    {419, 213, Emitter, As<TwoPairs{.speed = 700, .degrees = -10, .x = -100}>, {{0, 30, 20}}},
    {420, 213, Emitter, pattern_timer_cb_420, {{0, 10, 1}, {1, 210, 1}}},
    {421, 213, Emitter, As<AimedStreams{.shots = 5, .ms = 50, .speed = 700, .x = 50, .y = 0}>,
     {{0, 50, 5}, {4, 300, 1}}},
    {422, 200, Emitter, As<TurningRingSeries{.pattern = 1, .shots = 6, .speed = 450, .turn = 10}>,
     {{0, 100, 5}, {2, 250, 1}, {4, 500, 1}}},
    {423, 213, Emitter, As<FallingPair{.speed = 400, .times = 4}>, {{0, 100, 4}}},
    {424, 213, Emitter, As<TurningRings{.pattern = 1, .shots = 6, .speed = 600, .turn = 0, .rings = 6, .first = 30}>,
     {{0, 80, 6}}},
    {425, 213, Emitter, pattern_timer_cb_425, {{0, 10, 1}}},
    {426, 213, Emitter, As<Runs<ThreeFromMuzzle>{.runs = 2, .shots = 3, .ms = 50, .pause = 800}>, {{0, 50, 3}}},
    {427, 213, Emitter, pattern_timer_cb_427, {{0, 10, 1}}},
    {428, 213, Bullet, pattern_timer_cb_428, {{0, 50, 10}, {1, 500, 10}, {2, 1500, 1}}, setup_428},
    {429, 213, Emitter, pattern_timer_cb_429, {{0, 200, 2}}, KeepValue<0>},
    {430, 213, Emitter, pattern_timer_cb_430, {{0, 10, 1}}},
    {431, 213, Bullet, pattern_timer_cb_428, {{0, 50, PatternTimer::kForever}, {1, 500, PatternTimer::kForever}, {2, 1500, 1}}, setup_428},
};

}  // namespace

// The table has static storage, so the span stays valid after the return.
std::span<const Pattern> Patterns388To431() { return kFrom388; }
