#include <span>

#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// The same after one or two shots straight up.
template <int kShots, int kBullet, int kBullets, int kRadius>
void ShootAndHub(BarrageObj* o, int slot) {
  if (slot == 1) return CirclingRing<kBullet, kBullets, kRadius>(o, slot);
  Shots shots(o, 1);
  shots.Fire({0, 1200});
  if (kShots > 1) shots.Fire({0, 1800});
}

// clang-format off
constexpr Pattern kFrom30309[] = {
    {30309, 213, Emitter, CirclingRing<30310, 1, 15>, {{0, 50, 1}}},
    {30310, 213, Bullet, SpinPastHero<1500, -90, 630>, {{0, 0, 1}}, HeldSprite},
    {30311, 213, Emitter, CirclingRing<30310, 2, 15>, {{0, 50, 1}}},
    {30312, 213, Emitter, CirclingRing<30310, 3, 30>, {{0, 50, 1}}},
    {30313, 213, Emitter, CirclingRing<30310, 3, 30>, {{0, 50, 1}}},
    {30314, 213, Emitter, CirclingRing<30310, 4, 40>, {{0, 50, 1}}},
    {30315, 213, Emitter, CirclingRing<30310, 4, 40>, {{0, 50, 1}}},
    {30316, 213, Emitter, CirclingRing<30317, 1, 15>, {{0, 50, 1}}},
    {30317, 213, Bullet, SpinPastHero<1500, 90, -630>, {{0, 0, 1}}, HeldSprite},
    {30318, 213, Emitter, CirclingRing<30317, 2, 15>, {{0, 50, 1}}},
    {30319, 213, Emitter, CirclingRing<30317, 3, 30>, {{0, 50, 1}}},
    {30320, 213, Emitter, CirclingRing<30317, 3, 30>, {{0, 50, 1}}},
    {30321, 213, Emitter, CirclingRing<30317, 4, 40>, {{0, 50, 1}}},
    {30322, 213, Emitter, CirclingRing<30317, 4, 40>, {{0, 50, 1}}},
    {30323, 213, Emitter, ShootAndHub<1, 30324, 1, 30>, {{0, 20, 1}, {1, 70, 1}}},
    {30324, 213, Bullet, SpinPastHero<1800, -90, 810>, {{0, 0, 1}}, HeldSprite},
    {30325, 213, Emitter, ShootAndHub<1, 30324, 2, 30>, {{0, 20, 1}, {1, 70, 1}}},
    {30326, 213, Emitter, ShootAndHub<1, 30324, 3, 40>, {{0, 20, 1}, {1, 70, 1}}},
    {30327, 213, Emitter, ShootAndHub<2, 30324, 3, 40>, {{0, 20, 1}, {1, 70, 1}}},
    {30328, 213, Emitter, ShootAndHub<2, 30324, 4, 40>, {{0, 20, 1}, {1, 70, 1}}},
    {30329, 213, Emitter, ShootAndHub<2, 30324, 6, 60>, {{0, 20, 1}, {1, 70, 1}}},
    {30330, 213, Emitter, ShootAndHub<1, 30331, 1, 30>, {{0, 20, 1}, {1, 70, 1}}},
    {30331, 213, Bullet, SpinPastHero<1800, 90, -810>, {{0, 0, 1}}, HeldSprite},
    {30332, 213, Emitter, ShootAndHub<1, 30331, 2, 30>, {{0, 20, 1}, {1, 70, 1}}},
    {30333, 213, Emitter, ShootAndHub<1, 30331, 3, 40>, {{0, 20, 1}, {1, 70, 1}}},
    {30334, 213, Emitter, ShootAndHub<2, 30331, 3, 40>, {{0, 20, 1}, {1, 70, 1}}},
    {30335, 213, Emitter, ShootAndHub<2, 30331, 4, 40>, {{0, 20, 1}, {1, 70, 1}}},
    {30336, 213, Emitter, ShootAndHub<2, 30331, 6, 60>, {{0, 20, 1}, {1, 70, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30309To30336() { return kFrom30309; }
