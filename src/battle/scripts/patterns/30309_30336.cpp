/*
 * Sends out rings of circling bullets, from 30323 on after one or two shots straight up. An
 * emitter row gives the number of bullets and the radius, while the bullet row that it names gives
 * speed, side and turn rate, so one bullet row serves several emitters. The sets come in mirrored
 * halves with side and turn rate negated: 30310 has -90 and 630, 30317 has 90 and -630, and 30324
 * and 30331 do the same with 810. Some neighbours, such as 30312 and 30313, hold equal values
 * under different numbers.
 */
#include <span>

#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// A circling ring after one or two shots straight up.
struct ShootAndHub {
  // count chooses the shots straight up: 1 fires one, anything above fires two. The other members
  // go to the ring unchanged. The rows pass this struct to As as a template argument, so its
  // members have to stay public and its call operator const.
  int count, bullet, bullets, radius;
  void operator()(BarrageObj* o, int slot) const {
    // Slot 1 has to return here, because the code below serves whatever slot is left. The rows run
    // slot 0 at 20 and slot 1 at 70, so the straight shots are 50 ahead of the ring.
    if (slot == 1) return CirclingRing{.pattern = bullet, .shots = bullets, .radius = radius}(o, slot);
    Shots shots(o, 1);
    shots.Fire({0, 1200});
    // Both shots leave along the same line, and at 1800 the second covers half as much ground
    // again as the first at 1200, so they draw apart.
    if (count > 1) shots.Fire({0, 1800});
  }
};

// clang-format off
constexpr Pattern kFrom30309[] = {
    {30309, 213, Emitter, As<CirclingRing{.pattern = 30310, .shots = 1, .radius = 15}>, {{0, 50, 1}}},
    {30310, 213, Bullet, As<SpinTowardHero{.speed = 1500, .side = -90, .degreesPerSecond = 630}>, {{0, 0, 1}},
     HeldSprite},
    {30311, 213, Emitter, As<CirclingRing{.pattern = 30310, .shots = 2, .radius = 15}>, {{0, 50, 1}}},
    {30312, 213, Emitter, As<CirclingRing{.pattern = 30310, .shots = 3, .radius = 30}>, {{0, 50, 1}}},
    {30313, 213, Emitter, As<CirclingRing{.pattern = 30310, .shots = 3, .radius = 30}>, {{0, 50, 1}}},
    {30314, 213, Emitter, As<CirclingRing{.pattern = 30310, .shots = 4, .radius = 40}>, {{0, 50, 1}}},
    {30315, 213, Emitter, As<CirclingRing{.pattern = 30310, .shots = 4, .radius = 40}>, {{0, 50, 1}}},
    {30316, 213, Emitter, As<CirclingRing{.pattern = 30317, .shots = 1, .radius = 15}>, {{0, 50, 1}}},
    {30317, 213, Bullet, As<SpinTowardHero{.speed = 1500, .side = 90, .degreesPerSecond = -630}>, {{0, 0, 1}},
     HeldSprite},
    {30318, 213, Emitter, As<CirclingRing{.pattern = 30317, .shots = 2, .radius = 15}>, {{0, 50, 1}}},
    {30319, 213, Emitter, As<CirclingRing{.pattern = 30317, .shots = 3, .radius = 30}>, {{0, 50, 1}}},
    {30320, 213, Emitter, As<CirclingRing{.pattern = 30317, .shots = 3, .radius = 30}>, {{0, 50, 1}}},
    {30321, 213, Emitter, As<CirclingRing{.pattern = 30317, .shots = 4, .radius = 40}>, {{0, 50, 1}}},
    {30322, 213, Emitter, As<CirclingRing{.pattern = 30317, .shots = 4, .radius = 40}>, {{0, 50, 1}}},
    {30323, 213, Emitter, As<ShootAndHub{.count = 1, .bullet = 30324, .bullets = 1, .radius = 30}>,
     {{0, 20, 1}, {1, 70, 1}}},
    {30324, 213, Bullet, As<SpinTowardHero{.speed = 1800, .side = -90, .degreesPerSecond = 810}>, {{0, 0, 1}},
     HeldSprite},
    {30325, 213, Emitter, As<ShootAndHub{.count = 1, .bullet = 30324, .bullets = 2, .radius = 30}>,
     {{0, 20, 1}, {1, 70, 1}}},
    {30326, 213, Emitter, As<ShootAndHub{.count = 1, .bullet = 30324, .bullets = 3, .radius = 40}>,
     {{0, 20, 1}, {1, 70, 1}}},
    {30327, 213, Emitter, As<ShootAndHub{.count = 2, .bullet = 30324, .bullets = 3, .radius = 40}>,
     {{0, 20, 1}, {1, 70, 1}}},
    {30328, 213, Emitter, As<ShootAndHub{.count = 2, .bullet = 30324, .bullets = 4, .radius = 40}>,
     {{0, 20, 1}, {1, 70, 1}}},
    {30329, 213, Emitter, As<ShootAndHub{.count = 2, .bullet = 30324, .bullets = 6, .radius = 60}>,
     {{0, 20, 1}, {1, 70, 1}}},
    {30330, 213, Emitter, As<ShootAndHub{.count = 1, .bullet = 30331, .bullets = 1, .radius = 30}>,
     {{0, 20, 1}, {1, 70, 1}}},
    {30331, 213, Bullet, As<SpinTowardHero{.speed = 1800, .side = 90, .degreesPerSecond = -810}>, {{0, 0, 1}},
     HeldSprite},
    {30332, 213, Emitter, As<ShootAndHub{.count = 1, .bullet = 30331, .bullets = 2, .radius = 30}>,
     {{0, 20, 1}, {1, 70, 1}}},
    {30333, 213, Emitter, As<ShootAndHub{.count = 1, .bullet = 30331, .bullets = 3, .radius = 40}>,
     {{0, 20, 1}, {1, 70, 1}}},
    {30334, 213, Emitter, As<ShootAndHub{.count = 2, .bullet = 30331, .bullets = 3, .radius = 40}>,
     {{0, 20, 1}, {1, 70, 1}}},
    {30335, 213, Emitter, As<ShootAndHub{.count = 2, .bullet = 30331, .bullets = 4, .radius = 40}>,
     {{0, 20, 1}, {1, 70, 1}}},
    {30336, 213, Emitter, As<ShootAndHub{.count = 2, .bullet = 30331, .bullets = 6, .radius = 60}>,
     {{0, 20, 1}, {1, 70, 1}}},
};

}  // namespace

// The table is constexpr at namespace scope and lives as long as the program, so the span stays
// valid; a plain local array would leave it dangling.
std::span<const Pattern> Patterns30309To30336() { return kFrom30309; }
