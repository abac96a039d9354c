/*
 * Defines patterns 10250 to 10265. Most rows only set up shared stream types with a heading, a
 * step and a removal time, and come in pairs mirrored about 180, such as 10256 and 10257. The
 * handlers cover the rest: a three-way shot, and emitter 10265, which launches twenty 10264
 * bullets at random places, each of which draws its own fate.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// The speed is negative: upward.
void pattern_timer_cb_10263(BarrageObj* o, int) {
  // A negative speed reverses the heading, so these match 500 at 180, 150 and 210.
  Shots(o, 10000).Fire(-500, 0).Fire(-500, -30).Fire(-500, 30);
}

// Rises a little and falls; three in ten burst on their way.
void pattern_timer_cb_10264(BarrageObj* o, int slot) {
  // The steps start with slot 2, the one in the row, at 1500 ms. It picks either slot 0, which
  // ends the acceleration, or slot 1, which ends the bullet.
  if (slot == 0) return StopAccelerating(o, slot);
  if (slot == 1) return Shots(o, 30407).Launch(), Die(o);
  // Seven draws in ten, 3 to 9, leave here and lose their acceleration 100 ms later. The rest skip
  // slot 0 and so keep accelerating until they burst.
  if (Rand(10) > 2) return Arm(o, 0, 100);
  // Spreads the bursts over 1000 to 2999 ms from now.
  Arm(o, 1, 1000 + Rand(2000));
}
void pattern_timer_cb_10265(BarrageObj* o, int) {
  const BS_Vec2 drop = Anywhere(640, 30);
  // The drawn x is used as it is, whatever the emitter's x; the height is measured from 80 above
  // the emitter's y.
  Shots(o, 10264).From({drop.x, GetPosY(o) + 80 - drop.y}).Launch();
}

// clang-format off
constexpr Pattern kFrom10250[] = {
    {10250, 300, Emitter, As<Stream{.pattern = 10253, .speed = 1500, .first = 180}>, {{0, 150, 3}, {1, 510, 1}}},
    {10251, 300, Emitter, As<TwinStream{.pattern = 10253, .speed = 2500, .second = 160}>,
     {{0, 40, 5}, {1, 40, 5}, {2, 210, 1}}},
    {10252, 300, Emitter, As<TwinStream{.pattern = 10253, .speed = 2500, .second = 200}>,
     {{0, 40, 5}, {1, 40, 5}, {2, 210, 1}}},
    {10253, 400, Bullet},
    {10254, 300, Emitter, As<Stream{.pattern = 10000, .speed = 1500, .first = 200}>, {{0, 100, 1}, {1, 510, 1}}},
    {10255, 300, Emitter, As<Stream{.pattern = 10000, .speed = 1500, .first = 160}>, {{0, 100, 1}, {1, 510, 1}}},
    {10256, 213, Emitter, As<Stream{.pattern = 10000, .speed = 2500, .first = 200, .step = 2}>,
     {{0, 40, 5}, {1, 210, 1}}},
    {10257, 213, Emitter, As<Stream{.pattern = 10000, .speed = 2500, .first = 160, .step = -2}>,
     {{0, 40, 5}, {1, 210, 1}}},
    {10258, 213, Emitter, As<Stream{.pattern = 10000, .speed = 1500, .first = 190, .step = -6}>,
     {{0, 125, 4}, {1, 510, 1}}},
    {10259, 213, Emitter, As<Stream{.pattern = 10000, .speed = 1500, .first = 170, .step = 6}>,
     {{0, 125, 4}, {1, 510, 1}}},
    {10260, 213, Emitter, As<TurningThree{.speed = 1500, .heading = 190, .spread = -8, .turn = -10}>,
     {{0, 50, 4}, {2, 50, 4}, {3, 50, 4}, {1, 210, 1}}},
    {10261, 213, Emitter, As<TurningThree{.speed = 1500, .heading = 170, .spread = 8, .turn = 10}>,
     {{0, 50, 4}, {2, 50, 4}, {3, 50, 4}, {1, 210, 1}}},
    {10262, 400, Bullet, nullptr, {}, Spinning<4>},
    {10263, 300, Emitter, pattern_timer_cb_10263, {{0, 100, 2}}},
    {10264, 200, Bullet, pattern_timer_cb_10264, {{2, 1500, 1}},
     As<Drift{.x = 0, .y = 100, .accX = 0, .accY = -200, .fadeInMs = 500}>},
    {10265, 200, Emitter, pattern_timer_cb_10265, {{0, 500, 20}}},
};

}  // namespace

std::span<const Pattern> Patterns10250To10265() { return kFrom10250; }
