#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Four sweeps to and fro, each slower than the one before.
void pattern_timer_cb_10116(BarrageObj* o, int slot) {
  constexpr int speeds[] = {300, 250, 220, 180};
  const int n = Count(o, slot), deg = 6 * n - 60;
  Shots(o, 10000).Fire(speeds[slot], slot % 2 ? -deg : deg);
  if (n < 19) return;
  if (slot == 3) return Die(o);
  Arm(o, slot + 1, 50, 20);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {10116, 300, Emitter, pattern_timer_cb_10116, {{0, 50, 20}}},
    {10123, 0, Emitter, SpiralArm<300, 300, 40>,
     {{0, 50, 40}, {1, 50, 40}, {2, 50, 40}, {3, 50, 40}, {4, 50, 40}, {5, 50, 40}, {6, 50, 40}, {7, 50, 40}}},
};

}  // namespace

std::span<const Pattern> Patterns10090To10124() { return kPatterns; }
