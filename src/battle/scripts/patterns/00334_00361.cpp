#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// clang-format off
constexpr Pattern kPatterns[] = {
    {357, 213, Emitter, FallingFigures<358, 359, 360, 320>, {{0, 10, 1}, {2, 1400, 1}}, KeepStart<1>},
};

}  // namespace

std::span<const Pattern> Patterns334To361() { return kPatterns; }
