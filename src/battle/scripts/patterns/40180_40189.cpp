/*
 * Moves bullets through stages and fires from alternating sides for ids 40180 to 40189. A stage is
 * a slot: the callback does that slot's work and may arm the next one. Several callbacks use slot
 * 2 just to arm another slot, which shifts one side against the other. Values stored by KeepStart
 * and KeepAim come back through Kept and FloatVar, so the indices in the table and in the
 * callbacks must agree.
 */
#include <span>

#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Circles in place, then travels on, still circling.
template <int kMs>
void CircleThenLeave(BarrageObj* o, int slot) {
  if (slot == 0) {
    Orbit(o, GivenPoint(o), 720);
    Arm(o, 1, kMs);
  } else {
    // The rate 720 repeats the one given to Orbit; if they differ, the turning jumps when the
    // bullet sets off.
    CircleToPoint{.speed = 800, .degreesPerSecond = 720}(o, slot);
    SetCircleCollision(o, 2);
  }
}
void pattern_timer_cb_40182(BarrageObj* o, int slot) {
  // Each slot has its own count, and slot 1 mirrors the angle: n = 0 gives 60 and -60, n = 1 gives
  // 90 and -90. At n = 23 a side has fired 24 shots of 30 degrees, two full turns.
  const int n = Count(o, slot), deg = 60 + 30 * n;
  if (slot == 0) Shots(o, 1).Fire(600, deg, {-95, 20});
  if (slot == 1) Shots(o, 1, 1).Fire(600, -deg, {95, 20});
  if (slot == 1 && n >= 23) Die(o);
}
// A slow and a fast bullet cross below; the sides take turns.
void pattern_timer_cb_40183(BarrageObj* o, int slot) {
  // Slot 2 comes at 300 and arms slot 1 for 600 later, so the second side fires at 900, midway
  // between slot 0 at 600 and 1200.
  if (slot == 2) return Arm(o, 1, 600, 9);
  const float x = slot == 0 ? 70 : -70;
  const int slow = slot == 0 ? 50 : 290, fast = slot == 0 ? 290 : 50;
  Shots shots(o, 40184);
  shots.Fire(300, slow + Rand(20), {x, 0});
  shots.Child(1).Fire(500, fast + Rand(20), {-x, 0});
}
void pattern_timer_cb_40184(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 0, 700, 99999);
  // The slot number doubles as the start value: slot 0 goes from 0 to 1, slot 1 from 1 to 0. Slot
  // 1 follows after 350, half of the 700 between runs of slot 0.
  ChangeTransparency(o, slot, 1 - slot, 300, 1);
  if (slot == 0) Arm(o, 1, 350);
}
void pattern_timer_cb_40185(BarrageObj* o, int slot) {
  Shots(o, 40186).From(Kept(o, 1)).Fire(300, FloatVar(o, 0), {slot == 0 ? -150.f : 150.f, -100});
}
void pattern_timer_cb_40186(BarrageObj* o, int) {
  // The old speed is read before it is replaced: (100, -200) becomes (300, -120), flatter and
  // wider.
  const BS_Vec2 v = GetSpeed(o);
  SetSpeed(o, {3 * v.x, 0.6f * v.y});
  RandAcc(o, 100, 1200);
}
void pattern_timer_cb_40187(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 500, 3);
  Shots(o, 10154).From(Kept(o, 1)).Fire(0, 0, {slot == 0 ? -100.f : 100.f, -100});
}
void pattern_timer_cb_40188(BarrageObj* o, int) { SetSpeed(o, 700, GetFloatParam(o, 0)); }
void pattern_timer_cb_40189(BarrageObj* o, int slot) {
  if (slot == 0) return PlaceDiscs(o);
  Shots(o, 40192, 1).Fire(300, 60).Fire(300, -60);
}

// clang-format off
constexpr Pattern kFrom40180[] = {
    {40180, 213, Bullet, CircleThenLeave<750>, {{0, 0, 1}}},
    {40181, 213, Bullet, CircleThenLeave<1500>, {{0, 0, 1}}},
    {40182, 213, Emitter, pattern_timer_cb_40182, {{0, 100, 48}, {1, 100, 48}}},
    {40183, 213, Emitter, pattern_timer_cb_40183, {{0, 600, 9}, {2, 300, 1}}},
    {40184, 213, Bullet, pattern_timer_cb_40184, {{2, 0, 1}}, As<SpinningBouncing{.pis = 8, .bounces = 4}>},
    {40185, 200, Emitter, pattern_timer_cb_40185, {{0, 800, 3}, {1, 800, 3}}, As<KeepAim{.aim = 0, .start = 1}>},
    {40186, 200, Bullet, pattern_timer_cb_40186, {{0, 0, 1}}, Bouncing<15>},
    {40187, 200, Emitter, pattern_timer_cb_40187, {{0, 500, 3}, {2, 250, 1}}, KeepStart<1>},
    {40188, 200, Bullet, pattern_timer_cb_40188, {{0, 400, 1}}},
    {40189, 200, Emitter, pattern_timer_cb_40189, {{0, 0, 1}, {1, 500, 5}}, AtBindPoint},
};

}  // namespace

std::span<const Pattern> Patterns40180To40189() { return kFrom40180; }
