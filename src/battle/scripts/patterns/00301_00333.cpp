#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

void Single(BarrageObj* o, int deg) { Shots(o, 1).Fire(800, deg); }

// clang-format off
constexpr Pattern kPatterns[] = {
    {301, 213, Emitter, SwingingStream<Single>, {{0, 80, 20}}},
};

}  // namespace

std::span<const Pattern> Patterns301To333() { return kPatterns; }
