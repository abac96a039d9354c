#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// clang-format off
constexpr Pattern kPatterns[] = {
    {40445, 213, Emitter, Wheel, {{0, 0, 1}}, KeepStart<0>},
};

}  // namespace

std::span<const Pattern> Patterns40428To40448() { return kPatterns; }
