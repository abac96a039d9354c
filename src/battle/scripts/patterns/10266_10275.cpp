#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// clang-format off
constexpr Pattern kPatterns[] = {
    {10266, 213, Emitter, TwoWheels<20, 400>,
     {{0, 20, 35}, {1, 40, 1}, {3, 80, 1}, {5, 120, 1}, {7, 160, 1},
      {9, 800, 1}, {11, 840, 1}, {13, 880, 1}, {15, 920, 1}, {17, 960, 1}}, KeepWheels},
};

}  // namespace

std::span<const Pattern> Patterns10266To10275() { return kPatterns; }
