/*
 * Fires from both sides of the emitter. Patterns 30060 to 30064 share a callback whose rows start
 * all their slots themselves and end with slot 11. The other two chain their halves: 30065 arms
 * its left side from the last shot on the right, and 30066 uses slot 4 to begin its second sweep.
 */
#include <span>

#include "battle/scripts/words.h"

namespace {

// Pairs from both sides up the screen: tilted, opening step by step or crossing.
void pattern_timer_cb_30060(BarrageObj* o, int slot) {
  const BS_Vec2 left{-25, 0}, right{25, 0};
  Shots shots(o, 1);
  switch (slot) {
    case 0: shots.Fire(1400, 175, left); break;
    case 1: shots.Child(1).Fire(1400, 185, right); break;
    case 2: shots.Child(1).Fire(1800, 175, left); break;
    case 3: shots.Child(2).Fire(1800, 185, right); break;
    case 4: shots.Fire(1800, 180); break;
    // Slot 10 uses counter 1 too, with a cycle of 4 instead of 5, and slots 8 and 12 share counter
    // 2 likewise. No row starts both users of a counter; one that did would mix their steps.
    case 7: shots.Child(1).Fire(2000, 180 - 5 * Cycle(o, 1, 5), left); break;
    case 8: shots.Child(1).Fire(2000, 180 + 5 * Cycle(o, 2, 5), right); break;
    case 9: shots.Fire(2000, 180); break;
    case 10: shots.Child(1).Fire(2000, 180 - 5 * Cycle(o, 1, 4), left); break;
    case 11: Die(o); break;
    case 12: shots.Child(2).Fire(2000, 180 + 5 * Cycle(o, 2, 4), right); break;
    case 13: shots.Fire(2000, 180); break;
    // Slots 14 and 15 both raise counter 3, so each moves the other on: if 14 reads 2 and 15 then
    // reads 3, they fire at 190 and 165.
    case 14: shots.Child(3).Fire(2000, 180 + 5 * Count(o, 3), left); break;
    case 15: shots.Child(4).Fire(2000, 180 - 5 * Count(o, 3), right); break;
    case 16: shots.Child(1).Fire(1700, 175, left); break;
    case 17: shots.Child(2).Fire(1700, 185, right); break;
    case 18: shots.Fire(1700, 180); break;
    case 19: shots.Child(3).Fire(1700, 185, left); break;
    case 20: shots.Child(4).Fire(1700, 175, right); break;
    case 21: shots.Of(30258).Child(5).FireAsIs({0, 200}); break;
  }
}

// Five shots from the right, then five from the left, each further out.
void pattern_timer_cb_30065(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 2, 30, 5);
  // Counting by slot lets the left side start again from 0, so both sides step out through 50, 55,
  // 60, 65 and 70.
  const int n = Count(o, slot);
  const float out = 50 + 5.f * n;
  if (slot == 0) {
    Shots(o, 1).Fire(1850, 160, {out, 0});
    // A count of 4 is the fifth shot, so the row must call slot 0 at least five times or the left
    // side never starts.
    if (n >= 4) Arm(o, 1, 100);
  } else {
    Shots(o, 1).Fire(1850, 200, {-out, 0});
    if (n >= 4) Die(o);
  }
}

// Twin guns that sweep from below all the way up, twice.
void pattern_timer_cb_30066(BarrageObj* o, int slot) {
  if (slot == 4) return Arm(o, 1, 50, 8);
  // Slots 0 and 1 count apart, so the second sweep starts over. Eight shots run from -10 through
  // 16 and 42 up to 172 degrees.
  Shots(o, 1).Pair(800, 26 * Count(o, slot) - 10, {-100, 0});
}

// clang-format off
constexpr Pattern kFrom30060[] = {
    {30060, 213, Emitter, pattern_timer_cb_30060, {{0, 70, 1}, {1, 70, 1}, {11, 210, 1}}},
    {30061, 213, Emitter, pattern_timer_cb_30060, {{2, 80, 2}, {3, 80, 2}, {4, 80, 2}, {11, 160, 1}}},
    {30062, 213, Emitter, pattern_timer_cb_30060, {{7, 50, 10}, {8, 50, 10}, {9, 50, 10}, {11, 520, 1}}},
    {30063, 213, Emitter, pattern_timer_cb_30060,
     {{10, 50, 10}, {12, 50, 10}, {13, 50, 10}, {14, 50, 10}, {15, 50, 10}, {11, 520, 1}}},
    {30064, 213, Emitter, pattern_timer_cb_30060,
     {{21, 100, 1}, {16, 50, 10}, {17, 50, 10}, {18, 50, 10}, {19, 50, 10}, {20, 50, 10}, {11, 520, 1}}},
    {30065, 213, Emitter, pattern_timer_cb_30065, {{0, 30, 5}}},
    {30066, 213, Emitter, pattern_timer_cb_30066, {{0, 50, 8}, {4, 100, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30060To30066() { return kFrom30060; }
