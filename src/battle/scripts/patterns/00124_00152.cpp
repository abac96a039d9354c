#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Three rings at once, then a spiral.
void pattern_timer_cb_126(BarrageObj* o, int slot) {
  if (slot == 0 || slot == 3) {
    Shots rings(o, 127);
    for (int deg = 0; deg < 360; deg += 15) rings.Fire(200, deg).Fire(350, deg + 7.5f).Fire(500, deg);
  }
  if (slot == 0) Arm(o, 3, 1600, 2);
  if (slot == 3 && Last(o, 1, 2)) Arm(o, 1, 500);
  if (slot == 1) Arm(o, 2, 20, 72);
  if (slot == 2) {
    Shots(o, 145, 1).Fire(500, 10 * Count(o, 1));  // goes on from the rings' count: 20 degrees
    if (Last(o, 0, 72)) Die(o);
  }
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {126, 213, Emitter, pattern_timer_cb_126, {{0, 20, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns124To152() { return kPatterns; }
