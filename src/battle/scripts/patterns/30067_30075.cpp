/*
 * Sends heavy bullets, pattern 30073, and light ones up the screen through one callback for 30067
 * to 30071. A heavy shot arms the next slot, which sends the light shots after it. Pattern 30070
 * also releases 30074 and 30075, which drift off to either side before they shoot up. The streams
 * of 30071 share variables 5 and 6, which its setup must fill first.
 */
#include <span>

#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Two streams swing with one position and one direction.
int Swing(BarrageObj* o, int limit) {
  int &at = IntVar(o, 5), &way = IntVar(o, 6);
  at += way;
  // The direction turns only after the limit is passed. Alone with a limit of 2, a position of 1
  // goes to 2, then 3, and then back down to -3.
  if (at < -limit || at > limit) way = -way;
  return at;
}

// Spinning bullets up the screen, each followed by a pair, and streams around them.
void pattern_timer_cb_30067(BarrageObj* o, int slot) {
  Shots heavy(o, 30073), light(o, 1, 1);
  switch (slot) {
    case 0: heavy.Fire(1000, 180), Arm(o, 1, 20); break;
    case 1: light.Pair(1000, 180, {35, 0}); break;
    case 2: heavy.Fire(1300, 180), Arm(o, 3, 30); break;
    case 3: light.Pair(1300, 180, {40, 0}); break;
    case 4: heavy.Fire(1600, 180), Arm(o, 5, 30); break;
    case 5: light.Pair(1600, 180, {50, 0}); break;
    case 6: heavy.Fire(2000, 180), Arm(o, 7, 10); break;
    // Child(2) comes after the inner two shots, so it applies to the outer two at 172 and 188.
    case 7: light.Fire(2000, 176).Fire(2000, 184).Child(2).Fire(2000, 172).Fire(2000, 188); break;
    case 8: Shots(o, 10000, 0, 300).Fire(PolarFromRight(1000, 360 - Count(o, 0, 30)), {0, 80}); break;
    case 10: Die(o); break;
    case 11: Shots(o, 30074).FireAsIs(); break;
    case 12: Shots(o, 30075).FireAsIs(); break;
    // The angle comes from the direction, not the position, so it is 160 or 200. The shot goes out
    // before Swing moves the position for both streams.
    case 13: light.Fire(1000, 180 - 20 * IntVar(o, 6)), Swing(o, 2); break;
    // Here the position moves first and sets the angle: a returned 3 gives 174.
    case 14: light.Child(2).Fire(1000, 180 - 2 * Swing(o, 1)); break;
    case 15: heavy.Child(3).Fire(300, 180, {-60, 0}); break;
    case 16: heavy.Child(4).Fire(300, 180, {60, 0}); break;
  }
}
// The direction in variable 6 must not be zero, or Swing would never move the position.
void setup_30071(BarrageObj* o, const PatternStart&) { IntVar(o, 5) = IntVar(o, 6) = 1; }

// Drifts off slowly, then shoots up.
template <int kHeading>
void DriftOff(BarrageObj* o, int slot) {
  if (slot == 1) return SetSpeedAcc(o, {0, 2000});
  SetSpeed(o, 300, kHeading);
  Arm(o, 1, 700);
}

// clang-format off
constexpr Pattern kFrom30067[] = {
    {30067, 213, Emitter, pattern_timer_cb_30067, {{0, 30, 1}, {10, 210, 1}}},
    {30068, 213, Emitter, pattern_timer_cb_30067, {{2, 30, 1}, {10, 160, 1}}},
    {30069, 213, Emitter, pattern_timer_cb_30067, {{4, 30, 1}, {10, 110, 1}}},
    {30070, 213, Emitter, pattern_timer_cb_30067, {{6, 70, 60}, {11, 1070, 6}, {12, 1070, 6}, {10, 8510, 1}}},
    {30071, 213, Emitter, pattern_timer_cb_30067,
     {{8, 40, 13}, {13, 100, 50}, {14, 100, 50}, {15, 100, 50}, {16, 100, 50}, {10, 8520, 1}}, setup_30071},
    {30072, 305, Bullet, As<Burst{.pattern = 10017, .shots = 8, .speed = 1000, .row = 300}>, {{0, 100, 1}}},
    {30073, 400, Bullet, nullptr, {}, Spinning<3>},
    {30074, 200, Bullet, DriftOff<150>, {{0, 10, 1}}},
    {30075, 200, Bullet, DriftOff<210>, {{0, 10, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30067To30075() { return kFrom30067; }
