#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Fans of three from both sides, crossing; every four seconds the other two take over.
void pattern_timer_cb_10168(BarrageObj* o, int slot) {
  Shots shots(o, 10000, 0, 400);
  const BS_Vec2 left{-200, 0}, right{200, 0};
  switch (slot) {
    case 0: shots.Fan(3, 300, -60, 20, right); break;
    case 1: shots.Fan(3, 300, 20, 20, left); break;
    case 2: shots.Fan(3, 300, -50, 20, right); break;
    case 3: shots.Fan(3, 300, 10, 20, left); break;
    case 4: Arm(o, 2, 200, 20), Arm(o, 3, 200, 20); break;
    case 5: Arm(o, 0, 200, 10), Arm(o, 1, 200, 10); break;
  }
}

// Crosses that turn by 5 degrees, in two groups that mirror each other.
void pattern_timer_cb_10184(BarrageObj* o, int slot) {
  Shots shots(o, 10000, 0, 213);
  switch (slot) {
    case 0:
    case 8: shots.Ring(4, 700, 40); break;
    case 1:
    case 7: shots.Ring(4, 700, 45); break;
    case 2:
    case 6: shots.Ring(4, 700, 50); break;
    case 3: Arm(o, 1, 80, 3); break;
    case 4: Arm(o, 2, 80, 3); break;
    case 5: Arm(o, 0, 80, 3), Arm(o, 3, 100), Arm(o, 4, 200); break;
    case 9: Arm(o, 7, 80, 3); break;
    case 10: Arm(o, 8, 80, 3); break;
    case 11: Arm(o, 6, 80, 3), Arm(o, 9, 100), Arm(o, 10, 200); break;
    case 12: Arm(o, 11, 1400, 3); break;
    case 13: Shots(o, 10149, 1).Launch({-100, 0}).Of(10147).Launch({100, 0}); break;
    case 14: Arm(o, 13, 500, 10); break;
  }
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {10168, 0, Emitter, pattern_timer_cb_10168, {{0, 200, 20}, {1, 200, 20}, {4, 4000, 1}, {5, 8000, 1}}},
    {10184, 0, Emitter, pattern_timer_cb_10184, {{5, 1400, 3}, {12, 700, 1}, {14, 1000, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns10161To10184() { return kPatterns; }
