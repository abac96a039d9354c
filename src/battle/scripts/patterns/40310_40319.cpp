/*
 * Fires aimed, narrowing and swaying volleys, and bullets that halt, burst or brake on their way.
 * Integer parameters decide what a bullet does long after its launch: its number, its side or its
 * heading. Shooter and bullet must therefore agree on the parameter indices.
 */
#include <span>

#include "battle/scripts/patterns/rings.h"

namespace {

void pattern_timer_cb_40310(BarrageObj* o, int slot) {
  const float aim = Aim(o);
  if (slot == 1) {
    Shots(o, 437).Fan(2, 150, aim - 10, 20);
  } else {
    Shots(o, 437).Fan(3, 150, aim - 20, 20);
  }
  if (slot == 2) Die(o);
}
void pattern_timer_cb_40311(BarrageObj* o, int slot) {
  if (slot == 0) return SetSpeed(o, {}), Arm(o, 1, 1000);
  // The fan is centred on 90 * i + 45, the heading it was fired with: i = 2 gives 135 to 315,
  // around 225.
  Shots(o, 1).Fan(5, 300, 90 * GetIntParam(o, 1) - 45, 45);
  Die(o);
}
void pattern_timer_cb_40312(BarrageObj* o, int) {
  const int n = Count(o, 0);
  // Each volley loses three shots at both ends: 21 shots from -80 to 80, 15 from -56 to 56, then 9
  // from -32 to 32.
  Shots(o, 40373).Fan(21 - 6 * n, 300, 24 * n - 80, 8);
  if (n >= 2) Die(o);
}
// Bullets down two swaying lines. They are told their number and their side.
void pattern_timer_cb_40313(BarrageObj* o, int slot) {
  if (slot >= 3) return Arm(o, slot - 2, 100, 20);
  const int n = Count(o, slot);
  // One full sway takes 20 bullets: x is 30 at n = 0 and 130 at n = 10.
  const float x = 80 + 50 * Sine((0.1f * float(n) + 1.5f) * kPi);
  Shots shots(o, 40314);
  shots.With(ExtraParam().SetInt(1, n)).Fire(400, 0, {x, -50});
  shots.With(ExtraParam().SetInt(1, n).SetInt(2, 1)).Fire(400, 0, {-x, -50});
  if (slot == 2 && n >= 19) Die(o);
}
void pattern_timer_cb_40314(BarrageObj* o, int slot) {
  const int n = GetIntParam(o, 1);
  switch (slot) {
    // Bullet n is fired 100 * n ms into its run and waits that much less, so the whole run moves
    // on together. The last, n = 19, still waits 600 ms.
    case 0: SetSpeedAcc(o, {0, 100}), Arm(o, 1, 2500 - 100 * n); break;
    case 1: SetSpeedAcc(o, {}), Arm(o, 2, 500); break;
    case 2:
      SetSpeed(o, 100, GetIntParam(o, 2) == 1 ? -9 * n : 9 * n);
      ChangeTransparency(o, 1, 0, 7000, 1);
      Arm(o, 3, 7000);
      break;
    case 3: Die(o); break;
  }
}
void pattern_timer_cb_40315(BarrageObj* o, int slot) {
  // The first run ends at 910 ms, before the timer at 1520 ms arms the second.
  if (slot > 0) return Arm(o, 0, 300, 3);
  Shots shots(o, 40327);
  for (int deg : {-5, -1, 3}) shots.Fire(400, deg, {-100, 50}).Fire(400, deg, {100, 50});
}
template <int kRate>
void BrakeAlongGivenHeading(BarrageObj* o, const PatternStart&) {
  // Parameter 1 has to match the heading of the flight, or this bends the course instead of
  // slowing it.
  SetSpeedAcc(o, -kRate, GetIntParam(o, 1));
}

// clang-format off
constexpr Pattern kFrom40310[] = {
    {40310, 213, Emitter, pattern_timer_cb_40310, {{0, 10, 1}, {1, 1000, 1}, {2, 2000, 1}}},
    {40311, 213, Bullet, pattern_timer_cb_40311, {{0, 500, 1}}},
    {40312, 213, Emitter, pattern_timer_cb_40312, {{0, 200, 3}}},
    {40313, 213, Emitter, pattern_timer_cb_40313, {{0, 100, 20}, {3, 2000, 1}, {4, 4000, 1}}},
    {40314, 213, Bullet, pattern_timer_cb_40314, {{0, 10, 1}}},
    {40315, 213, Emitter, pattern_timer_cb_40315, {{1, 10, 1}, {2, 1520, 1}}},
    {40316, 213, Emitter, SplittingStar, {{4, 10, 1}}, KeepWaves<4>},
    {40317, 213, Bullet, nullptr, {}, BrakeAlongGivenHeading<3>},
    {40318, 213, Bullet, nullptr, {}, BrakeAlongGivenHeading<6>},
    {40319, 213, Bullet, nullptr, {}, BrakeAlongGivenHeading<9>},
};

}  // namespace

std::span<const Pattern> Patterns40310To40319() { return kFrom40310; }
