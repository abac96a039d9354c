#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

void pattern_timer_cb_30214(BarrageObj* o, int) { GivenFan(o, 10332, 4, 400); }

// clang-format off
constexpr Pattern kPatterns[] = {
    {30214, 213, Emitter, pattern_timer_cb_30214, {{0, 10, 1}}, KeepValue<0>},
};

}  // namespace

std::span<const Pattern> Patterns30203To30214() { return kPatterns; }
