/*
 * Fires staggered fans, pairs that spread volley by volley, and bullets that change their speed in
 * flight. 40322 launches two kinds of bullets that share one callback and differ in how long they
 * fly before they halt. Helper slots do no shooting; they put a pause in front of a run of shots.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// The second fan leaves 500 ms later and fills the gaps of the first: -45 lies between -60 and
// -30.
void pattern_timer_cb_40322(BarrageObj* o, int slot) {
  if (slot == 0) Shots(o, 40323).Fan(5, 250, -60, 30);
  if (slot == 1) Shots(o, 40324).Fan(4, 250, -45, 30);
  if (slot == 0) Arm(o, 1, 500);
}
// Halts and fires an X, one arm after the other.
void pattern_timer_cb_40323(BarrageObj* o, int slot) {
  if (slot == 0) return SetSpeed(o, {}), Arm(o, 2, 500);
  if (slot == 2) return Arm(o, 1, 50, 4);
  const int n = Count(o, 0);
  // n runs from 0 to 3, which gives -45, 45, 135 and 225 degrees.
  Shots(o, 119).Fire(100, 90 * n - 45);
  if (n >= 3) Die(o);
}
void setup_40326(BarrageObj* o, const PatternStart&) {
  ChangeTransparency(o, 1, 0, 300, 10);
  SetSpeedAcc(o, 500, Heading(o));
}
// Slows and shrinks, then speeds up and grows, over and over.
void pattern_timer_cb_40327(BarrageObj* o, int slot) {
  if (slot == 1) return SetSpeedAcc(o, {}), Arm(o, 2, 500);
  const bool slower = slot == 0;
  // 400 ms at 750 change the speed by 300: a bullet fired at 400 drops to 100, coasts for 500 ms
  // and climbs back to 400. One fired below 300 would turn round.
  SetSpeedAcc(o, slower ? -750 : 750, Heading(o));
  BarrageScaleTo(o, slower ? 0.6f : 1.2f, 400);
  Arm(o, slower ? 1 : 0, 400);
}
void pattern_timer_cb_40328(BarrageObj* o, int slot) {
  if (slot > 0) {
    // Without the reset the second run of three would go on from where the first one ended.
    IntVar(o, 0) = 0;
    return Arm(o, 0, 50, 3);
  }
  const int n = Count(o, 0, 2);
  Shots(o, 40330).Pair(50, 3 * n, {-35 - 30 * float(n), -100});
}
void pattern_timer_cb_40329(BarrageObj* o, int) {
  const int n = Count(o, 0);
  if (n == 0) Shots(o, 1).Fire(400, 0);
  if (n > 0) Shots(o, 1).Pair(400, 8 * (n + 1));
  if (n >= 4) Die(o);
}

// clang-format off
constexpr Pattern kFrom40320[] = {
    {40320, 213, Emitter, SplittingStar, {{4, 10, 1}}, KeepWaves<3>},
    {40321, 300, Emitter, HaltAndSendTwo, {{1, 300, 1}}},
    {40322, 213, Emitter, pattern_timer_cb_40322, {{0, 50, 1}}},
    {40323, 213, Bullet, pattern_timer_cb_40323, {{0, 2500, 1}}, Spinning<4>},
    {40324, 213, Bullet, pattern_timer_cb_40323, {{0, 1500, 1}}, Spinning<4>},
    {40325, 213, Emitter, As<ThreesAndFours{.pattern = 40326, .ms = 1000, .below = 100}>, {{0, 50, 1}, {2, 5000, 1}}},
    {40326, 213, Bullet, StopAccelerating, {{0, 500, 1}}, setup_40326},
    {40327, 213, Bullet, pattern_timer_cb_40327, {{0, 10, 1}}},
    {40328, 213, Emitter, pattern_timer_cb_40328, {{1, 0, 1}, {2, 600, 1}}},
    {40329, 213, Emitter, pattern_timer_cb_40329, {{0, 50, 5}}},
};

}  // namespace

std::span<const Pattern> Patterns40320To40329() { return kFrom40320; }
