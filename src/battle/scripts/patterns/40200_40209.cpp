#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Heads for the hero, shrinks, shoots off and slows down.
void pattern_timer_cb_40205(BarrageObj* o, int slot) {
  if (slot == 0) {
    ChangeTransparency(o, 0.2f, 1, 800, 1);
    BarrageScaleTo(o, 0.6f, 500);
    Arm(o, 1, 1000);
  } else if (slot == 1) {
    const float heading = Heading(o);
    SetSpeed(o, 1800, heading);
    SetSpeedAcc(o, -100, heading);
    Arm(o, 2, 10000);
  } else {
    Go(o, 800);
  }
}
void setup_40205(BarrageObj* o, const PatternStart&) {
  AimAt(o, GetHeroPosition(), 0, BarragePathType::Straight);
  Spin(o, 3 * kPi);
  SetScreenCollision(o, 5);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {40205, 200, Bullet, pattern_timer_cb_40205, {{0, 0, 1}}, setup_40205},
};

}  // namespace

std::span<const Pattern> Patterns40200To40209() { return kPatterns; }
