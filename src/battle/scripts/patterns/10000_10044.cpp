#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Three walls of bullets to the left, 2,000 at once.
void pattern_timer_cb_10040(BarrageObj* o, int slot) {
  Shots wall(o, 10000, 0, 300);
  if (slot == 0)
    for (int speed = 600; speed < 1000; ++speed) wall.Fire(speed, 90);
  if (slot == 1)
    for (int speed = 1000; speed > 200; --speed) wall.Fire(speed, 90);
  if (slot == 2)
    for (int speed = 200; speed < 1000; ++speed) wall.Fire(speed, 90);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {10000, 400, Bullet},
    {10040, 0, Emitter, pattern_timer_cb_10040, {{0, 1000, 2}, {1, 1000, 2}, {2, 1000, 2}}},
};

}  // namespace

std::span<const Pattern> Patterns10000To10044() { return kPatterns; }
