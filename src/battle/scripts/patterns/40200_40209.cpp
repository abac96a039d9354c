/*
 * Launches and steers ids 40200 to 40209, mostly emitters paired with bullets from the same table.
 * 40202 shows the flow: it sends 40203 and 40204 to the two sides, later 40205 between them, and
 * each bullet then arms its own next slots. Slot numbers are shared between table and callback, so
 * they have to change together.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_40200(BarrageObj* o, int) { Shots(o, 40201, 0, 200).Fire(300, 0); }
void pattern_timer_cb_40202(BarrageObj* o, int slot) {
  if (slot == 0) Shots(o, 40203).Fire(0, 0, {160, 100}).Of(40204).Fire(0, 0, {-160, 100});
  if (slot == 1) Shots(o, 40205, 1).Fire(0, 0, {0, 100});
}
// Swells, drifts aside and fades.
template <int kHeading>
void SwellAndDrift(BarrageObj* o, int slot) {
  if (slot == 0) {
    // Both changes finish before slot 1 at 1000. Slot 1 picks up at the 0.8 reached here, and its
    // 800 change ends just as slot 2 removes the bullet.
    ChangeTransparency(o, 0, 0.8f, 500, 1);
    BarrageScaleTo(o, 2, 800);
    Arm(o, 1, 1000);
  } else if (slot == 1) {
    SetSpeed(o, 80, kHeading);
    ChangeTransparency(o, 0.8f, 0, 800, 1);
    Arm(o, 2, 800);
  } else {
    Die(o);
  }
}
// Heads for the hero, shrinks, shoots off and slows down.
void pattern_timer_cb_40205(BarrageObj* o, int slot) {
  if (slot == 0) {
    ChangeTransparency(o, 0.2f, 1, 800, 1);
    BarrageScaleTo(o, 0.6f, 500);
    Arm(o, 1, 1000);
  } else if (slot == 1) {
    // One heading serves both calls, so the negative acceleration works straight against the
    // speed; with two different headings the path would bend.
    const float heading = Heading(o);
    SetSpeed(o, 1800, heading);
    SetSpeedAcc(o, -100, heading);
    Arm(o, 2, 10000);
  } else {
    Go(o, 800);
  }
}
void setup_40205(BarrageObj* o, const PatternStart&) {
  // The hero's position is read once, at setup.
  AimAt(o, GetHeroPosition(), 0, BarragePathType::Straight);
  Spin(o, 3 * kPi);
  SetScreenCollision(o, 5);
}
// Rings that turn to either side, step by step.
void pattern_timer_cb_40206(BarrageObj* o, int slot) {
  // Returning before Count keeps this slot from using up a number. Slot 1 comes at 150 and slot 2
  // follows 300 later, at 450, between slot 0 at 300 and 600.
  if (slot == 1) return Arm(o, 2, 300, 6);
  // Both firing slots share counter 0, so n runs on across them: 0, -8, 16, -24 degrees and so on.
  // Six rings a side make twelve, and n = 11 falls to slot 2, which holds the end test.
  const int n = Count(o, 0);
  if (slot == 0) Shots(o, 40207).Fan(12, 700, 8 * n, 30);
  if (slot == 2) Shots(o, 40207, 1).Fan(12, 700, -8 * n, -30);
  if (slot == 2 && n >= 11) Die(o);
}
void pattern_timer_cb_40209(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  SetSpeed(o, 300 + Rand(50), 30);
  // Bounds the bullet's life: slot 1 ends it 13000 later.
  Arm(o, 1, 13000);
}

// clang-format off
constexpr Pattern kFrom40200[] = {
    {40200, 213, Emitter, pattern_timer_cb_40200, {{0, 300, 15}}},
    {40201, 200, Bullet, SpiralInSteps, {{0, 20, 1}}, KeepStartPastEdges<3>},
    {40202, 200, Emitter, pattern_timer_cb_40202, {{0, 0, 1}, {1, 1600, 1}}},
    {40203, 200, Bullet, SwellAndDrift<90>, {{0, 0, 1}}, Spinning<3>},
    {40204, 200, Bullet, SwellAndDrift<270>, {{0, 0, 1}}, Spinning<3>},
    {40205, 200, Bullet, pattern_timer_cb_40205, {{0, 0, 1}}, setup_40205},
    {40206, 213, Emitter, pattern_timer_cb_40206, {{0, 300, 6}, {1, 150, 1}}},
    {40207, 213, Bullet, CruiseAt400, {{0, 100, 1}}, As<SpinningBouncing{.pis = 3, .bounces = 1}>},
    {40208, 213, Emitter, As<SlantingRain{.left = 300, .width = 996}>, {{0, 60, 800}}},
    {40209, 213, Bullet, pattern_timer_cb_40209, {{0, 0, 1}}, PastEdges},
};

}  // namespace

std::span<const Pattern> Patterns40200To40209() { return kFrom40200; }
