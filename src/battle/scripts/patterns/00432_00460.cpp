/*
 * Holds the rows for patterns 432 to 460, many of them emitters that work in stages. Such a
 * callback gets a slot number, fires, and then arms the next slot itself, so its row lists just
 * the first timer and the rest of the schedule is in the code. Progress is kept in the object's
 * numbered variables through Count and Last, and two counters in one callback need different
 * numbers. Emitters and bullets are tied together by id alone: 440 launches 439, which bursts into
 * 454, and 437 is fired by pattern 425 from another table.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Runs of three from either side of the given direction in turn, crossing it.
void pattern_timer_cb_432(BarrageObj* o, int slot) {
  const float deg = Degrees(FloatVar(o, 0));
  const int side = slot % 2 == 0 ? 1 : -1;
  // With deg 0, slot 0 starts 40 to the left and flies 15 degrees to the right, so it crosses the
  // middle line about 149 further down, which is 40 / tan 15.
  Shots(o, 1).Fire(500, deg - 15 * side, Polar(40, deg + 90 * side));
  // Each slot counts in the variable of its own number and arms the next with three repeats, to
  // match the count in Last. Four slots make twelve shots.
  if (Last(o, slot, 3)) slot == 3 ? Die(o) : Arm(o, slot + 1, 80, 3);
}

// Rings of single shots and of threes in turn.
void pattern_timer_cb_438(BarrageObj* o, int slot) {
  // The waits in the row interleave the slots as 0, 3, 1, 4, 2, 5, with 250 ms between them. This
  // ring starts at 23, about half its spacing of 45, so its shots pass between the threes.
  if (slot < 3) return void(Shots(o, 2).Ring(8, 400, 23));
  Shots shots(o, 2, 1);
  for (int deg = 0; deg < 360; deg += 45) shots.Fire(400, deg).Fire(400, deg - 10).Fire(400, deg + 10);
  // Slot 5 has the longest wait, 1250 ms, so nothing is still due when the emitter ends.
  if (slot == 5) Die(o);
}

// Swells, throbs five times and bursts.
void pattern_timer_cb_439(BarrageObj* o, int slot) {
  if (slot == 2) return Burst{.pattern = 454, .shots = 12, .speed = 500}(o, slot);
  BarrageScaleTo(o, slot == 0 ? 1.5f : 3, 100);
  // Last is asked in slot 1 alone, so a throb counts once and not at both sizes. Slot 1 ticks at
  // 550, 650, 750, 850 and 950 ms, and the burst follows at 960.
  if (slot == 1 && Last(o, 0, 5)) return Arm(o, 2, 10);
  Arm(o, 1 - slot, 50);
}
void pattern_timer_cb_440(BarrageObj* o, int) {
  Shots(o, 439).Launch({-190, -220}).Launch({190, -220}), Die(o);
}

// Pairs straight down, each wider than the one before.
void pattern_timer_cb_441(BarrageObj* o, int slot) {
  const int n = Count(o, 0);
  Shots(o, 1).Twins(700, 0, {-6.f * n - 3, -50});
  // One tick of slot 0 and eight of slot 1 give n = 0 to 8, which moves the muzzle from -3 to -51.
  if (slot == 0) Arm(o, 1, 50, 8);
  if (n >= 8) Die(o);
}

// Five bursts of four pairs that open downward. Arming its own slot doubles the first wait of a burst.
void pattern_timer_cb_442(BarrageObj* o, int) {
  const int n = Count(o, 0);
  const BS_Vec2 muzzle{-180, -150};
  // n runs from 0 to 3 in a burst, so the pairs leave at 0, 8, 16 and 24 degrees, and the muzzle
  // shifts along with the angle.
  Shots(o, 1).Pair(800, 8 * n, muzzle + Polar(20, 8 * n));
  if (n < 3) return;
  if (Last(o, 1, 5)) return Die(o);
  // Count(o, 0) keeps its number here. Without the reset n would stay at 3 or more, and each later
  // tick would pass for the end of a burst.
  IntVar(o, 0) = 0;
  Arm(o, 0, 50, 4);
}

// Rings whose bullets meet in one point below, or in three.
void pattern_timer_cb_445(BarrageObj* o, int slot) {
  Circling(o, 446).LaunchRing(12, 60);
  slot == 2 ? Die(o) : Arm(o, slot + 1, 100);
}
void pattern_timer_cb_447(BarrageObj* o, int) {
  Shots shots = Circling(o, 448);
  // Twelve places on the circle get three bullets each, 36 in all. Their rows differ in the angle
  // at which they pass the given point: 0, -30 and 30. Of replaces the id passed to Circling.
  for (int deg = 0; deg < 360; deg += 30)
    for (const int bullet : {448, 449, 450}) shots.Of(bullet).Launch(Polar(60, deg));
  Die(o);
}

// Fans inward from both sides. The second one on the right repeats the first.
void pattern_timer_cb_451(BarrageObj* o, int slot) {
  // Slots 0 and 2 fire five shots a side, -15 to 33 on the left and 15 to -33 on the right, as
  // mirror images. Slot 1 fires four a side, -9 to 27 against 15 to -21.
  const int first = slot == 1 ? -9 : -15;
  Shots shots(o, 452);
  for (int turn = 0; turn < (slot == 1 ? 48 : 60); turn += 12)
    shots.Fire(800, first + turn, {-200, -180}).Fire(800, 15 - turn, {200, -180});
  slot == 2 ? Die(o) : Arm(o, slot + 1, 200);
}
void pattern_timer_cb_453(BarrageObj* o, int) {
  Shots shots(o, 1);
  // Four pairs a tick, at -20, 0, 20 and 40 degrees, make 160 bullets over the twenty ticks.
  for (int deg = -20; deg <= 40; deg += 20) shots.Pair(500, deg, {-150, -120});
  if (Last(o, 0, 20)) Die(o);
}

// One shot, then pairs that open.
void pattern_timer_cb_455(BarrageObj* o, int) {
  const int n = Count(o, 0);
  // The pairs follow at 16, 24, 32 and 40 degrees for n = 1 to 4.
  n == 0 ? Shots(o, 1).Fire(400, 0, {0, -50}) : Shots(o, 1).Pair(400, 8 * n + 8, {0, -50});
  if (n >= 4) Die(o);
}

void setup_456(BarrageObj* o, const PatternStart&) { SetPosX(o, -1000); }

// Flies out from a sinking centre, then circles it and sprays outward.
void pattern_timer_cb_459(BarrageObj* o, int slot) {
  if (slot == 0) {
    SetRDelta(o, 200);
    // The centre starts 200 above the given point and moves down by itself, while the radius grows
    // and the angle stands still.
    Orbit(o, GivenPoint(o) + BS_Vec2{0, 200}, 0, Polar(200, 0));
    Arm(o, 1, 500);
  } else if (slot == 1) {
    SetRDelta(o, 0);
    SetAngleSpeed(o, -180);
    SetActionType(o, 1);
    // Ten ticks of 200 ms at 180 degrees a second cover one full turn, so the shots are 36 degrees
    // apart.
    Arm(o, 4, 200, 10);
  } else {
    // Heading runs along the circle, so a right angle to it points away from the centre for this
    // direction of turning.
    Shots(o, 2, GetIntParam(o, 3) & 1).Fire(400, Heading(o) - 90);
    if (Last(o, 0, 10)) Die(o);
  }
}

void setup_460(BarrageObj* o, const PatternStart& start) {
  SetTransparency(o, 0.4f);
  CircleGivenWay<800>(o, start);
}

// clang-format off
constexpr Pattern kFrom432[] = {
    {432, 213, Emitter, pattern_timer_cb_432, {{0, 80, 3}}, KeepValue<0>},
    {433, 213, Emitter, As<MirroredSweeps{.pattern = 2, .speed = 500}>,
     {{0, 50, 15}, {4, 100, 1}, {5, 200, 1}, {6, 300, 1}}},
    {434, 213, Emitter, Split<1, 200, -30, 0, 30>, {{0, 10, 1}}},
    {435, 213, Emitter, As<RingsToHero{.pattern = 436, .times = 4, .radius = 30}>, {{0, 50, 4}}, KeepHeroAndHub},
    {436, 213, Bullet, As<CircleToPoint{.speed = 600, .degreesPerSecond = 360}>, {{0, 30, 1}}},
    {437, 213, Bullet, Throb, {{0, 100, 1}}},
    {438, 213, Emitter, pattern_timer_cb_438, {{0, 0, 1}, {1, 500, 1}, {2, 1000, 1}, {3, 250, 1}, {4, 750, 1}, {5, 1250, 1}}},
    {439, 213, Bullet, pattern_timer_cb_439, {{0, 500, 1}}, As<Growing{.percent = 300, .ms = 500}>},
    {440, 213, Emitter, pattern_timer_cb_440, {{0, 10, 1}}},
    {441, 213, Emitter, pattern_timer_cb_441, {{0, 10, 1}}},
    {442, 213, Emitter, pattern_timer_cb_442, {{0, 50, 4}}},
    {443, 213, Emitter, As<TurningRings{.pattern = 444, .shots = 12, .speed = 700, .turn = 8, .rings = 10}>,
     {{0, 100, 10}}},
    {444, 213, Bullet, CruiseAt400, {{0, 100, 1}}},
    {445, 213, Emitter, pattern_timer_cb_445, {{0, 10, 1}}},
    {446, 213, Bullet, nullptr, {}, As<FlyPastGivenPoint{.speed = 600}>},
    {447, 213, Emitter, pattern_timer_cb_447, {{0, 10, 1}}},
    {448, 213, Bullet, nullptr, {}, As<FlyPastGivenPoint{.speed = 600}>},
    {449, 213, Bullet, nullptr, {}, As<FlyPastGivenPoint{.speed = 600, .degrees = -30}>},
    {450, 213, Bullet, nullptr, {}, As<FlyPastGivenPoint{.speed = 600, .degrees = 30}>},
    {451, 213, Emitter, pattern_timer_cb_451, {{0, 10, 1}}},
    {452, 213, Bullet, ChangeSpeed<300>, {{0, 250, 1}}},
    {453, 213, Emitter, pattern_timer_cb_453, {{0, 80, 20}}},
    {454, 213, Bullet, nullptr, {}, Spinning<4>},
    {455, 213, Emitter, pattern_timer_cb_455, {{0, 50, 5}}},
    {456, 213, Bullet, nullptr, {}, setup_456},
    {457, 213, Bullet, nullptr, {}, FlyAtHero<500>},
    {458, 213, Bullet, nullptr, {}, As<SpinningBouncing{.pis = 4, .bounces = 3}>},
    {459, 213, Bullet, pattern_timer_cb_459, {{0, 0, 1}}},
    {460, 213, Bullet, nullptr, {}, setup_460},
};

}  // namespace

std::span<const Pattern> Patterns432To460() { return kFrom432; }
