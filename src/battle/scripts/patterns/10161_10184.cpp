#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// clang-format off
constexpr Pattern kPatterns[] = {
    {10168, 0, Emitter, pattern_timer_cb_10168, {{0, 200, 20}, {1, 200, 20}, {4, 4000, 1}, {5, 8000, 1}}},
    {10184, 0, Emitter, TurningCrosses<4, 700, 5, 3>, {{5, 1400, 3}, {12, 700, 1}, {14, 1000, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns10161To10184() { return kPatterns; }
