/*
 * Fires mirrored volleys from both sides, bullets that burst after a halt, and pairs that wait for
 * one another. Loops over a side of 1 and -1 flip both position and heading, so one body serves
 * the two halves. Delays that depend on the pair number make up for the different launch times.
 */
#include <span>

#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_40350(BarrageObj* o, int) {
  Shots shots(o, 40351, 1);
  for (int side : {1, -1})
    shots.Fire(400, -60 * side, {130.f * float(side), -100})
        .Fire(400, -45 * side, {100.f * float(side), 20})
        .Fire(400, -30 * side, {120.f * float(side), 120});
}
void pattern_timer_cb_40351(BarrageObj* o, int) { ChangeTransparency(o, 0, 1, 500, 1); }
void pattern_timer_cb_40353(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 500, 3);
  if (slot == 0) {
    Shots(o, 40345).Fire(0, 0, {0, -100});
    return Arm(o, 2, 500);
  }
  const int volley = Count(o, 0) + 1;
  Shots(o, 40354, volley).Fan(3, 600, 15, -15, {0, -100});
  if (volley >= 3) Die(o);
}
// Slows down, halts and bursts.
void pattern_timer_cb_40354(BarrageObj* o, int slot) {
  // Each step arms the next: it slows at 800 ms, halts at 950 and bursts at 1450.
  if (slot == 0) return Go(o, 200), Arm(o, 1, 150);
  if (slot == 1) return SetSpeed(o, {}), Arm(o, 2, 500);
  Circling(o, 10075).Child(3).Ring(6, 100);
  Die(o);
}
// Pairs that wait for each other, then set off together in a fan.
void pattern_timer_cb_40355(BarrageObj* o, int) {
  // Pair n stands 25 * n further out and 30 * n further along y. It creeps at speed 10 along the
  // same heading that 40356 later speeds up on, so the two formulas must stay alike.
  const int n = Count(o, 0);
  Shots shots(o, 40356);
  for (int side : {1, -1})
    shots.With(ExtraParam().SetInt(1, n).SetInt(2, side))
        .Fire(10, -5 * side * n, {float(side * (25 * n + 25)), float(30 * n - 150)});
}
void pattern_timer_cb_40356(BarrageObj* o, int slot) {
  const int pair = GetIntParam(o, 1), side = GetIntParam(o, 2);
  if (slot == 1) return SetSpeedAcc(o, 400, -5 * pair * side);
  ChangeTransparency(o, 0, 1, 300, 1);
  // Pair n appears 300 * n ms after the first and waits that much less: 1500 ms for n = 0, 600 for
  // n = 3. A sixth pair would have no wait left.
  Arm(o, 1, 1500 - 300 * pair);
}
void pattern_timer_cb_40357(BarrageObj* o, int) {
  Shots(o, 1).Fire({0, -400}, {30, 0}).Fire({0, -400}, {-30, 0}).Fire({0, -350}, {0, -90});
  if (Last(o, 0, 2)) Die(o);
}
void pattern_timer_cb_40359(BarrageObj* o, int slot) {
  // The two kinds keep their own time, every 1000 and every 750 ms, and fall together at 3000.
  if (slot == 0)
    Shots(o, 1, 1).Pair(300, 10, {-80, -125});
  else
    Shots(o, 40360).Fire(300, -10, {-40, -130}).Fire(300, 0, {0, -130}).Fire(300, 10, {40, -130});
}
void pattern_timer_cb_40360(BarrageObj* o, int) { BarrageScaleTo(o, 0.4f, 800); }

// clang-format off
constexpr Pattern kFrom40350[] = {
    {40350, 213, Emitter, pattern_timer_cb_40350, {{0, 100, 5}}},
    {40351, 200, Bullet, pattern_timer_cb_40351, {{0, 0, 1}}, As<SpinningBouncing{.pis = 1, .bounces = 1}>},
    {40352, 300, Emitter, HaltAndSendTwo, {{1, 300, 1}}},
    {40353, 213, Emitter, pattern_timer_cb_40353, {{0, 50, 1}}},
    {40354, 213, Bullet, pattern_timer_cb_40354, {{0, 800, 1}}, Spinning<1>},
    {40355, 213, Emitter, pattern_timer_cb_40355, {{0, 300, 4}}},
    {40356, 213, Bullet, pattern_timer_cb_40356, {{0, 0, 1}}},
    {40357, 213, Emitter, pattern_timer_cb_40357, {{0, 300, 2}}},
    {40358, 213, Emitter, GunsAndZigzags<15>, {{0, 100, 40}, {1, 100, 30}}},
    {40359, 213, Emitter, pattern_timer_cb_40359, {{0, 1000, 3}, {1, 750, 4}}},
    {40360, 213, Bullet, pattern_timer_cb_40360, {{0, 1200, 1}}, Spinning<2>},
};

}  // namespace

std::span<const Pattern> Patterns40350To40360() { return kFrom40350; }
