#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Five bursts of four pairs that open downward. Arming its own slot doubles the first wait of a burst.
void pattern_timer_cb_442(BarrageObj* o, int) {
  const int n = Count(o, 0);
  const BS_Vec2 muzzle{-180, -150};
  Shots(o, 1).Pair(800, 8 * n, muzzle + Polar(20, 8 * n));
  if (n < 3) return;
  if (Last(o, 1, 5)) return Die(o);
  IntVar(o, 0) = 0;
  Arm(o, 0, 50, 4);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {442, 213, Emitter, pattern_timer_cb_442, {{0, 50, 4}}},
};

}  // namespace

std::span<const Pattern> Patterns432To460() { return kPatterns; }
