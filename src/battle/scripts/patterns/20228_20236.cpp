#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// clang-format off
constexpr Pattern kPatterns[] = {
    {20233, 213, Emitter, ParkBullets<20234>, {{0, 80, 7}, {1, 640, 1}}, KeepGivenStart},
    {20234, 213, Bullet, LeavePark<165, 5>, {}, ParkOnArc<135, 15, 4>},
};

}  // namespace

std::span<const Pattern> Patterns20228To20236() { return kPatterns; }
