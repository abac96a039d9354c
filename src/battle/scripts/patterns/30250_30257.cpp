/*
 * Fires spread volleys up the screen and a double spiral. One callback serves five rows, which
 * pick its slots, and a second one runs the spiral alone; both use the same two arm functions.
 * Angles follow from counters on the emitter, so the order of shots shapes the pattern and no slot
 * needs to know the time.
 */
#include <span>

#include "battle/scripts/patterns/setups.h"

namespace {

// The arms of a double spiral, which turn away from each other.
void RightArm(BarrageObj* o, int child = 0, BS_Vec2 offset = {}) {
  // The right arm counts on 1 and the left on 2, so they turn independently. Steps of 15 degrees
  // close a circle after 24 shots.
  Shots(o, 1, child, 200).Fire(PolarFromRight(700, 360 - Count(o, 1, 15)), offset);
}
void LeftArm(BarrageObj* o, int child = 0, BS_Vec2 offset = {}) {
  Shots(o, 1, child, 200).Fire(700, 90 - Count(o, 2, 15), offset);
}

// Spread volleys up the screen; the first two sweeps start the ones back.
void pattern_timer_cb_30250(BarrageObj* o, int slot) {
  if (slot == 10) return Die(o);
  // The arms return before the count below, but they use counters 1 and 2, which slots 1 and 2
  // also use. A row that starts both kinds would mix up their angles; 30254 starts only the arms.
  if (slot == 14) return RightArm(o, 2, {0, 70});
  if (slot == 15) return LeftArm(o, 2, {0, 70});
  const int n = Count(o, slot), turn = 5 * n;
  Shots shots(o, 10000);
  switch (slot) {
    case 0: shots.Fire(1800, 180); break;
    case 1: shots.Child(1).Fire(1800, 185, {20, 0}); break;
    case 2: shots.Child(1).Fire(1800, 175, {-20, 0}); break;
    case 3: shots.Child(2).Fire(2000, 183, {10, 0}); break;
    case 4: shots.Child(2).Fire(2000, 177, {-10, 0}); break;
    // The sideways pull is opposite to the starting speed, so the bullet swings out and then bends
    // back across; slot 6 is its mirror image.
    case 5: shots.Of(30256).Child(2).Acc({-1500, -500}).Fire({500, 1000}, {50, -50}); break;
    case 6: shots.Of(30256).Child(2).Acc({1500, -500}).Fire({-500, 1000}, {-50, -50}); break;
    case 7: shots.Of(1).Fire(1800, 200 - turn); break;
    case 8: shots.Of(1).Fire(1800, 160 + turn); break;
    case 9: shots.Child(1).Fire(2300, 180); break;
    case 11: shots.Of(1).Fire(1800, 155 + turn); break;
    case 12: shots.Of(1).Fire(1800, 205 - turn); break;
  }
  // After ten shots slot 7 has gone from 200 to 155, where slot 11 starts the way back; slot 8
  // ends at 205, where slot 12 starts. The 4 ties the numbers together, so they can't be changed
  // separately.
  if ((slot == 7 || slot == 8) && n >= 9) Arm(o, slot + 4, 50, 10);
}

void pattern_timer_cb_30255(BarrageObj* o, int slot) {
  if (slot == 0) RightArm(o);
  if (slot == 1) LeftArm(o);
  if (slot == 2) Die(o);
}

// clang-format off
constexpr Pattern kFrom30250[] = {
    {30250, 213, Emitter, pattern_timer_cb_30250, {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}, {10, 210, 1}}},
    {30251, 213, Emitter, pattern_timer_cb_30250,
     {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}, {3, 100, 1}, {4, 100, 1}, {10, 160, 1}}},
    {30252, 213, Emitter, pattern_timer_cb_30250,
     {{0, 50, 10}, {1, 50, 10}, {2, 50, 10}, {3, 50, 10}, {4, 50, 10}, {10, 500, 1}}},
    {30253, 213, Emitter, pattern_timer_cb_30250,
     {{5, 200, 5}, {6, 200, 5}, {7, 100, 10}, {8, 100, 10}, {9, 50, 20}, {10, 1010, 1}}},
    {30254, 213, Emitter, pattern_timer_cb_30250,
     {{14, 50, 27}, {15, 50, 27}, {7, 100, 10}, {8, 100, 10}, {9, 100, 10}, {10, 1010, 1}}},
    {30255, 200, Emitter, pattern_timer_cb_30255, {{0, 50, 27}, {1, 50, 27}, {2, 1000, 1}}},
    {30256, 400, Bullet, nullptr, {}, As<Growing{.percent = 150, .ms = 500}>},
    {30257, 400, Bullet, nullptr, {}, As<Growing{.percent = 150, .ms = 800}>},
};

}  // namespace

std::span<const Pattern> Patterns30250To30257() { return kFrom30250; }
