#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Holds its speed, is pulled toward the hero three times, then shoots off.
void pattern_timer_cb_428(BarrageObj* o, int slot) {
  if (slot == 0) SetSpeed(o, FloatVar(o, 0), ExactHeading(GetSpeed(o)));
  if (slot == 1) SetSpeedAcc(o, 200, ExactHeading(GetHeroPosition() - GetPos(o)));
  if (slot == 2) {
    Stop(o, 1);
    SetSpeedAcc(o, 600, ExactHeading(GetSpeed(o)));
  }
}
void setup_428(BarrageObj* o, const PatternStart&) { FloatVar(o, 0) = ExactLength(GetSpeed(o)); }

// clang-format off
constexpr Pattern kPatterns[] = {
    {428, 213, Bullet, pattern_timer_cb_428, {{0, 50, 10}, {1, 500, 10}, {2, 1500, 1}}, setup_428},
};

}  // namespace

std::span<const Pattern> Patterns388To431() { return kPatterns; }
