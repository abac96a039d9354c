/*
 * Scripts patterns 30012 to 30021: growing rain, sweeps, and bullets that change course or stop to
 * shoot. Changes of course are made by setting an acceleration in the setup and replacing it from
 * a timer. Some patterns launch others: 30019 throws 30018, 30021 throws 30016, and 30015 throws
 * 30016 and then 30014, which fires shots of its own. The rain of 30012 passes a count of 10 at
 * first and, one more each time, 109 at the hundredth firing.
 */
#include <span>

#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Heavier rain each time.
void pattern_timer_cb_30012(BarrageObj* o, int) { Rain(o, 30011, Count(o, 1) + 10, GetPosY(o) + 200); }

// Two sweeps, with one more shot between them.
void pattern_timer_cb_30013(BarrageObj* o, int slot) {
  Shots shots(o, 39);
  if (slot == 1) return shots.Fire(400, 10), Arm(o, 2, 100, 10);
  // Slots 0 and 2 count apart, so each sweep runs from 0 to 90 degrees in ten shots; with the
  // single shot between them that makes 21.
  const int n = Count(o, slot);
  shots.Fire(400, 10 * n);
  if (n < 9) return;
  slot == 0 ? Arm(o, 1, 100) : Die(o);
}
void pattern_timer_cb_30014(BarrageObj* o, int slot) {
  Shots shots(o, 39);
  if (slot == 1) return shots.Fire(300, -10), Arm(o, 2, 100, 3);
  const int n = Count(o, slot);
  // Slot 0 repeats -10 three times, while slot 2 sweeps through 0, -10 and -20.
  shots.Fire(300, slot == 0 ? -10 : -10 * n);
  if (n < 2) return;
  slot == 0 ? Arm(o, 1, 100) : Die(o);
}

void pattern_timer_cb_30015(BarrageObj* o, int slot) {
  if (slot == 0) Shots(o, 30016).Fire(300, 0);
  if (slot == 1) Shots(o, 30014).Fire(300, -10);
}

void pattern_timer_cb_30016(BarrageObj* o, int slot) {
  // This is the third acceleration: {0, -500} holds from the setup until 1000 ms, {-200, 500} for
  // the next 2000 ms, and then this one.
  if (slot == 1) return SetSpeedAcc(o, {800, -800});
  SetSpeedAcc(o, {-200, 500});
  Arm(o, 1, 2000);
}
void setup_30016(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, 100, 300);
  SetSpeedAcc(o, {0, -500});
}

void pattern_timer_cb_30017(BarrageObj* o, int) { SetSpeedAcc(o, {0, 500}); }
void setup_30017(BarrageObj* o, const PatternStart& start) {
  // The row's timer turns the y acceleration from -500 to 500 after 1000 ms.
  Drift{.x = 0, .y = 250, .accX = 0, .accY = -500, .fadeInMs = 500}(o, start);
  SetActionType(o, 1);
}

// Stops where its launcher wants it, and throws four crosses, each further out.
void pattern_timer_cb_30018(BarrageObj* o, int slot) {
  if (slot == 1) return SetSpeed(o, {}), Arm(o, 0, 80, 4);
  const int n = Count(o, 0);
  // The four firings give 16, 48, 80 and 112.
  const float r = 16 + 32.f * n;
  Shots cross(o, 37, 0, 200);
  cross.With(PointBlock(GetPos(o)).SetInt(3, 80 + 80 * n));
  // Each arm starts on the side it flies towards: heading 0 points to negative y, and so does its
  // offset {0, -r}.
  cross.Fire(200, 0, {0, -r}).Fire(200, 90, {-r, 0}).Fire(200, 180, {0, r}).Fire(200, 270, {r, 0});
  if (n >= 3) Die(o);
}
void setup_30018(BarrageObj* o, const PatternStart&) {
  // A value other than 0 or 1 arms nothing here, and the row has no timers of its own, so such a
  // bullet gets neither its stop nor its crosses.
  const int when = GetIntParam(o, 0);
  if (when == 0) Arm(o, 1, 2000);
  if (when == 1) Arm(o, 1, 1000);
}
void pattern_timer_cb_30019(BarrageObj* o, int) { Shots(o, 30018).Fan(3, 250, -30, 30); }

void pattern_timer_cb_30020(BarrageObj* o, int) {
  Shots(o, 1, 1, 208).Ring(3, 550);
  Die(o);
}

void pattern_timer_cb_30021(BarrageObj* o, int) {
  // The block is built once per firing, so the three bullets share one random value; taking off 45
  // centres it on zero.
  Shots(o, 30016).With(PointBlock(GetPos(o)).SetInt(3, Rand(90) - 45)).LaunchRing(3, 20, 60);
  if (Last(o, 0, 20)) Die(o);
}

// clang-format off
constexpr Pattern kFrom30012[] = {
    {30012, 200, Emitter, pattern_timer_cb_30012, {{0, 300, 100}}},
    {30013, 200, Emitter, pattern_timer_cb_30013, {{0, 100, 10}}},
    {30014, 200, Bullet, pattern_timer_cb_30014, {{0, 100, 3}}},
    {30015, 200, Bullet, pattern_timer_cb_30015, {{0, 100, 1}, {1, 300, 1}}},
    {30016, 200, Bullet, pattern_timer_cb_30016, {{0, 1000, 1}}, setup_30016},
    {30017, 200, Bullet, pattern_timer_cb_30017, {{0, 1000, 1}}, setup_30017},
    {30018, 213, Bullet, pattern_timer_cb_30018, {}, setup_30018},
    {30019, 213, Emitter, pattern_timer_cb_30019, {{0, 200, 1}}},
    {30020, 200, Bullet, pattern_timer_cb_30020, {{0, 800, 1}}},
    {30021, 0, Emitter, pattern_timer_cb_30021, {{0, 200, 20}}},
};

}  // namespace

std::span<const Pattern> Patterns30012To30021() { return kFrom30012; }
