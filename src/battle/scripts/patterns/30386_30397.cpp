#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// clang-format off
constexpr Pattern kPatterns[] = {
    {30386, 213, Emitter, ParkBullets<30387>, {{0, 80, 3}, {1, 320, 1}}, KeepGivenStart},
    {30387, 213, Bullet, LeavePark<155, 20>, {}, ParkOnArc<-240, 60, 6>},
};

}  // namespace

std::span<const Pattern> Patterns30386To30397() { return kPatterns; }
