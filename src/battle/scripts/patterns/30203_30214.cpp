#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// A fan of four about the skill's direction.
void pattern_timer_cb_30214(BarrageObj* o, int) {
  Shots(o, 10332).Fan(4, 400, Degrees(FloatVar(o, 0)) - 45, 30);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {30214, 213, Emitter, pattern_timer_cb_30214, {{0, 10, 1}}, KeepValue<0>},
};

}  // namespace

std::span<const Pattern> Patterns30203To30214() { return kPatterns; }
