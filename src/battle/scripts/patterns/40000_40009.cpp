#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Two shots that sweep outward from straight down; 400 ms later two more follow them.
void pattern_timer_cb_40006(BarrageObj* o, int slot) {
  if (slot == 2 || slot == 5) return Arm(o, slot - 1, 100, 15);
  const int n = Count(o, slot);
  Shots(o, 1).Fire(350, slot < 2 ? 4 * n : 360 - 4 * n);
  if (slot == 0 && n >= 14) Die(o);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {40006, 213, Emitter, pattern_timer_cb_40006, {{0, 100, 15}, {2, 400, 1}, {3, 100, 15}, {5, 400, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40000To40009() { return kPatterns; }
