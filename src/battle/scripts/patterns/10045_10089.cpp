/*
 * Holds the rows for patterns 10045 to 10089, where bullets often change course or split after
 * launch. The slot number serves as the stage of a flight: a callback halts the bullet, names the
 * slot that comes next and how long to wait, then circles and finally leaves the circle. Many rows
 * need no code here and set the numbers of a shared helper instead. Longer effects are chains of
 * ids, such as 10054, which bursts into 10052, which bursts into 10017. A launcher whose bullets
 * circle a common point passes it on with PointBlock, and the bullet reads it with GivenPoint.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// A line that sweeps from the middle to the right, then from the left back.
void pattern_timer_cb_10047(BarrageObj* o, int slot) {
  // Has to come before the lookup, as places has entries for slots 0 to 6 only.
  if (slot == 7) return Die(o);
  constexpr int places[] = {0, 40, 80, 120, -80, -40, 0};
  const float x = Aslant(places[slot]);
  Shots line(o, 10000);
  line.From(Kept(o, 0)).FireY(-400, {x, 0});
  // The sweep changes sides here: slot 3 fires at 120, -120 and in the middle, so slot 4 can go on
  // from -80 toward the middle.
  if (slot == 3) line.FireY(-400, {-x, 0}).FireY(-400);
}

void pattern_timer_cb_10049(BarrageObj* o, int) { SnailRing(Shots(o, 10048, 0, 300), 12, 200, 30); }

void pattern_timer_cb_10050(BarrageObj* o, int) {
  Shots fan(o, 10000);
  // The angles run from 0 to 107.64 degrees in steps of 0.36, which is an arc and not a full ring.
  // Ten ticks make 3,000 bullets.
  for (int i = 0; i < 300; ++i) fan.Fire(200, float(i * 0.36));
}

// Scatters rings and stays behind.
void pattern_timer_cb_10051(BarrageObj* o, int slot) {
  // Slot 4 falls due at 1100 ms, together with slot 0, so the later rings come from a bullet at
  // rest. Slot 5 ends it at 1250 ms, after the last ring at 1150.
  if (slot == 4) return Halt(o, 5, 150);
  if (slot == 5) return Die(o);
  // Slots 0 to 3 turn their rings by 0, 3, 6 and 0 degrees, so rings 1 and 3, both due at 1120 ms,
  // don't cover each other.
  SplitRing(Shots(o, 10000), 6, 120, slot % 3 * 3);
}

// A star whose points grow from one to the next, each on the side to which it flies.
void pattern_timer_cb_10066(BarrageObj* o, int) {
  // Size goes from 8 to 232 over the fifteen ticks. The straight points therefore start 12 to 348
  // from the middle, and the slanted ones 16 to 464 along both axes.
  const int size = Count(o, 1, 16) + 8;
  const float x = 1.5f * float(size), y = 2 * float(size);
  Shots star(o, 10067, 0, 300);
  // Hands the emitter's place to all eight bullets, which later circle it; they start at different
  // points and could not tell the common centre from their own place.
  star.With(PointBlock(GetPos(o)));
  star.Fire(200, 0, {0, -x}).Fire(200, 90, {-x, 0}).Fire(200, 270, {x, 0}).Fire(200, 180, {0, x});
  star.Fire(200, 225, {y, y}).Fire(200, 135, {-y, y}).Fire(200, 45, {-y, -y}).Fire(200, 315, {y, -y});
}
void pattern_timer_cb_10067(BarrageObj* o, int slot) {
  if (slot == 0) return Halt(o, 1, 1000);
  if (slot == 2) return LeaveOrbit(o);
  // Slot 1 gets here. The bullet has stood still for 1000 ms and now circles the point from its
  // launcher, while that centre moves down at 300.
  Orbit(o, GivenPoint(o), 150, {0, -300});
  // Slows the centre's fall and then lifts it: taken per second, 300 / 100 turns it round after 3
  // s, well before slot 2 frees the bullet at 5 s.
  SetCtSpeedAcc(o, {0, 100});
  Arm(o, 2, 5000);
}

// Slot 0 starts the circling and slot 1 ends it. At 300 degrees a second, 1500 ms make one turn
// and a quarter, so the bullets leave in another direction than they came from.
void pattern_timer_cb_10070(BarrageObj* o, int slot) {
  if (slot == 1) return LeaveOrbit(o);
  Orbit(o, kMiddle, 300);
  Arm(o, 1, 1500);
}

// The slot is ignored, so the row is free to use number 3. The ring's bullets halt and circle, for
// which they are given the emitter's place.
void pattern_timer_cb_10071(BarrageObj* o, int) {
  Shots(o, 10075, 3, 300).With(PointBlock(GetPos(o))).Ring(6, 100);
}

// Two opposite spirals that share one turn.
void pattern_timer_cb_10079(BarrageObj* o, int slot) {
  // Both slots draw from one counter, so a tick of either moves the other on by 10 as well, and
  // each spiral advances by 20 between its own shots.
  const int turn = Count(o, 1, 10);
  Shots(o, 10000, slot, 300).Fire(PolarFromRight(200, slot == 0 ? 360 - turn : 180 + turn));
  // Calls from both slots are counted together, so the eighteenth comes when each slot has ticked
  // nine times, after 450 ms, with turn at 170.
  if (Last(o, 0, 18)) Die(o);
}

// clang-format off
constexpr Pattern kFrom10045[] = {
    {10045, 300, Bullet, As<HaltAndBurst{.ms = 100, .pattern = 10000, .shots = 8, .speed = 800, .first = 22}>,
     {{1, 500, 1}}},
    {10046, 300, Emitter, As<FallingDiamond{.pattern = 10045, .speed = -600, .step = 48}>,
     {{0, 10, 1}, {1, 90, 1}, {2, 170, 1}, {3, 250, 1}, {4, 330, 1}, {5, 410, 1}, {6, 490, 1}, {7, 570, 1}}, KeepStart<0>},
    {10047, 400, Emitter, pattern_timer_cb_10047,
     {{0, 50, 1}, {1, 150, 1}, {2, 250, 1}, {3, 350, 1}, {4, 450, 1}, {5, 550, 1}, {6, 650, 1}, {7, 750, 1}}, KeepStart<0>},
    {10048, 300, Bullet},
    {10049, 0, Emitter, pattern_timer_cb_10049, {{0, 200, 5}}},
    {10050, 300, Emitter, pattern_timer_cb_10050, {{0, 16, 10}}},
    {10051, 300, Bullet, pattern_timer_cb_10051, {{0, 1100, 1}, {1, 1120, 1}, {2, 1150, 1}, {3, 1120, 1}, {4, 1100, 1}}},
    {10052, 305, Bullet, As<Burst{.pattern = 10017, .shots = 30, .speed = 200, .first = 6, .row = 300}>,
     {{0, 1000, 1}}},
    {10053, 306, Bullet, As<OneFan{.pattern = 10000, .shots = 6, .speed = 200, .first = 30, .step = 60, .row = 300}>,
     {{0, 400, 1}}},
    {10054, 300, Bullet, As<HaltAndBurst{.ms = 400, .pattern = 10052, .shots = 6, .speed = 200, .first = 30}>,
     {{1, 1000, 1}}},
    {10055, 320, Bullet},
    {10056, 320, Bullet, DropAtStart<1, 10055>, {{0, 200, 3}}, KeepStart<0>},
    {10057, 321, Bullet},
    {10058, 321, Bullet, DropAtStart<1, 10057>, {{0, 200, 5}}, KeepStart<0>},
    {10059, 322, Bullet},
    {10060, 322, Bullet, DropAtStart<1, 10059>, {{0, 200, 5}}, KeepStart<0>},
    {10061, 323, Bullet},
    {10062, 323, Bullet, DropAtStart<1, 10061>, {{0, 200, 2}}, KeepStart<0>},
    {10063, 0, Emitter, DropAtStart<1, 10058, 10060, 10062, 10056>, {{0, 200, 5}}, KeepStart<0>},
    {10064, 0, Emitter, BrakingRing<10000>, {{0, 200, 5}}},
    {10065, 300, Emitter, As<FallingV{.speed = 400, .spacing = 40}>,
     {{0, 50, 1}, {1, 150, 1}, {2, 250, 1}, {3, 350, 1}, {4, 175, 1}}, KeepStart<0>},
    {10066, 0, Emitter, pattern_timer_cb_10066, {{0, 40, 15}}},
    {10067, 300, Bullet, pattern_timer_cb_10067, {{0, 40, 1}}},
    {10068, 400, Bullet, As<CircleAndThrowRings{.speed = 150, .ms = 1200}>, {{0, 200, 1}}},
    {10069, 0, Emitter,
     As<HaltAndBurst{.ms = 1000, .pattern = 10070, .shots = 8, .speed = 200, .first = 22, .row = 300}>, {{1, 600, 1}}},
    {10070, 300, Bullet, pattern_timer_cb_10070, {{0, 400, 1}}},
    {10071, 0, Emitter, pattern_timer_cb_10071, {{3, 200, 1}}},
    {10072, 300, Bullet, As<HaltAndCircle{.haltMs = 400, .degreesPerSecond = 300, .ms = 2000}>, {{0, 400, 1}}},
    {10073, 300, Bullet, As<HaltAndCircle{.haltMs = 400, .degreesPerSecond = 300, .ms = 2000}>, {{0, 800, 1}}},
    {10074, 300, Bullet, As<HaltAndCircle{.haltMs = 400, .degreesPerSecond = 300, .ms = 2000}>, {{0, 1200, 1}}},
    {10075, 300, Bullet, As<HaltAndCircle{.haltMs = 100, .degreesPerSecond = 700, .ms = 400}>, {{0, 300, 1}}},
    {10076, 300, Bullet, As<HaltAndCircle{.haltMs = 400, .degreesPerSecond = 300, .ms = 2000}>, {{0, 2000, 1}}},
    {10077, 300, Bullet, nullptr, {}, As<Chasing{.interval = 500, .duration = 1, .delay = 50}>},
    {10078, 0, Emitter, As<OneFan{.pattern = 10077, .shots = 6, .speed = 300, .first = 0, .step = 60, .row = 300}>,
     {{0, 500, 3}}},
    {10079, 0, Emitter, pattern_timer_cb_10079, {{0, 50, 18}, {1, 50, 18}}},
    {10080, 300, Bullet},
    {10081, 300, Bullet, nullptr, {}, As<Chasing{.interval = 1, .duration = 1, .delay = 50}>},
    {10082, 300, Bullet},
    {10083, 0, Emitter, DropHere<1, 10082>, {{0, 200, 3}}},
    {10084, 300, Bullet, nullptr, {}, AimAtHero},
    {10085, 0, Emitter, DropHere<1, 10084>, {{0, 200, 3}}},
    {10086, 303, Bullet},
    {10087, 304, Bullet},
    {10088, 324, Bullet},
    {10089, 0, Emitter, DropHere<1, 10086, 10087, 10088>, {{0, 200, 2}}},
};

}  // namespace

// Patterns in the neighbouring tables launch 10045, 10047 and 10079 by id, so those ids can't be
// changed here alone.
std::span<const Pattern> Patterns10045To10089() { return kFrom10045; }
