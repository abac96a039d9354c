#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Circles the launcher's point, then flickers and falls with it.
void pattern_timer_cb_20063(BarrageObj* o, int slot) {
  if (slot == 0) {
    Orbit(o, GivenPoint(o), 180);
    Arm(o, 1, 2000);
  } else if (slot == 1) {
    ChangeTransparency(o, 0, 1, 200, 8);
    SetCtSpeed(o, {0, -500});
    Arm(o, 2, 2000);
  } else {
    Die(o);
  }
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {20063, 213, Bullet, pattern_timer_cb_20063, {{0, 250, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns20051To20063() { return kPatterns; }
