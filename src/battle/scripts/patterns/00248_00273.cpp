#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Two fans that turn together, 3 and 2 degrees a step: out, back, out and back again.
void CrossingFans(BarrageObj* o, int step) {
  Shots shots(o, 1);
  for (int i = 0; i < 6; ++i)
    shots.Fire(900, 60 - 3 * step - 6 * i, {-100, 0}).Fire(900, 2 * step - 60 + 4 * i, {100, 0});
}
void pattern_timer_cb_262(BarrageObj* o, int slot) {
  if (slot == 0) {
    CrossingFans(o, Count(o, 0));
    if (IntVar(o, 0) >= 12) Stop(o, 0), Arm(o, 1, 80, 12);
  } else if (slot == 1) {
    CrossingFans(o, Count(o, 0, -3) - 2);
    if (IntVar(o, 0) <= -2) Stop(o, 1), Arm(o, 2, 80, 12);
  } else if (slot == 2) {
    CrossingFans(o, Count(o, 0, 3) + 2);
    if (IntVar(o, 0) >= 12) Stop(o, 2), Arm(o, 3, 80, 30);
  } else if (slot == 3) {
    CrossingFans(o, Count(o, 0, -3) - 2);
    if (IntVar(o, 0) <= -15) Die(o);
  } else {
    Shots(o, 3, 1).Ring(12, 250);
  }
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {262, 213, Emitter, pattern_timer_cb_262, {{0, 80, 12}, {4, 1000, 1}}},
    {266, 213, Emitter, TwoWheels<10>,
     {{0, 10, 35}, {1, 40, 1}, {3, 80, 1}, {5, 120, 1}, {7, 160, 1},
      {9, 800, 1}, {11, 840, 1}, {13, 880, 1}, {15, 920, 1}, {17, 960, 1}}, KeepWheels},
};

}  // namespace

std::span<const Pattern> Patterns248To273() { return kPatterns; }
