#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// clang-format off
constexpr Pattern kPatterns[] = {
    {30310, 213, Bullet, SpinPastHero<1500, -90, 630>, {{0, 0, 1}}, HeldSprite},
    {30317, 213, Bullet, SpinPastHero<1500, 90, -630>, {{0, 0, 1}}, HeldSprite},
    {30324, 213, Bullet, SpinPastHero<1800, -90, 810>, {{0, 0, 1}}, HeldSprite},
    {30331, 213, Bullet, SpinPastHero<1800, 90, -810>, {{0, 0, 1}}, HeldSprite},
};

}  // namespace

std::span<const Pattern> Patterns30309To30336() { return kPatterns; }
