#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Five fans of five, each followed by a fan of three. The first uses whole degrees, the second halves.
void pattern_timer_cb_66(BarrageObj* o, int slot) {
  if (slot == 0) {
    Shots fan(o, 1);
    for (int deg : {-45, -22, 0, 22, 45}) fan.Fire(600, deg);
    Arm(o, 1, 200);
  } else {
    Shots(o, 1, 1).Fan(3, 600, -22.5f, 22.5f);
    if (Last(o, 0, 5)) Die(o);
  }
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {66, 208, Emitter, pattern_timer_cb_66, {{0, 800, 5}}},
};

}  // namespace

std::span<const Pattern> Patterns40To75() { return kPatterns; }
