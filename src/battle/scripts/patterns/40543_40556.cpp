#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Fades in while it hovers, then shoots up. A fade of under two frames would leave it invisible.
void pattern_timer_cb_40550(BarrageObj* o, int) {
  SetTransparency(o, 1);
  SetSpeed(o, 1000 + Rand(1000), 180);
}
void setup_40550(BarrageObj* o, const PatternStart&) {
  const int ms = Rand(500);
  SetSpeed(o, 10, 180);
  ChangeTransparency(o, 0, 1, ms, 1);
  Arm(o, 0, ms);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {40550, 500, Bullet, pattern_timer_cb_40550, {}, setup_40550},
};

}  // namespace

std::span<const Pattern> Patterns40543To40556() { return kPatterns; }
