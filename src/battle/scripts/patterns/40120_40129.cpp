/*
 * Builds the rows for patterns 40120 to 40129, nearly all of them from shared parts with their own
 * numbers. Some rows are stages of others: 40120 bursts into three 40121, and these split three
 * ways after 300 ms, which makes nine shots in the end.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// The two shots go half a turn apart. 40112 uses the same 40113 in its rings, so a change to that
// bullet shows in both.
void pattern_timer_cb_40122(BarrageObj* o, int) { Shots(o, 40113).Fire(600, 270).Fire(600, 90); }
void pattern_timer_cb_40124(BarrageObj* o, int slot) {
  switch (slot) {
    // Bullets of one burst of 40123 all halt after the same 80 ms, so they stand equally far from
    // where it went off.
    case 0: SetSpeed(o, {}); break;
    // Starts at 100 ms and takes 1000, which is why the row has slot 2 at 1100; change these times
    // together.
    case 1: ChangeTransparency(o, 1, 0, 1000, 1); break;
    case 2: Die(o); break;
  }
}

// clang-format off
constexpr Pattern kFrom40120[] = {
    {40120, 213, Bullet, As<Burst{.pattern = 40121, .shots = 3, .speed = 700}>, {{0, 10, 1}}, Spinning<5>},
    {40121, 213, Emitter, Split<1, 700, -45, 0, 45>, {{0, 300, 1}}},
    {40122, 213, Bullet, pattern_timer_cb_40122, {{0, 600, 1}}, Spinning<5>},
    {40123, 200, Bullet, As<Burst{.pattern = 40124, .shots = 18, .speed = 1000, .first = 10}>, {{0, 2500, 1}},
     As<Chasing{.interval = 20, .duration = 1500, .delay = 30}>},
    {40124, 200, Bullet, pattern_timer_cb_40124, {{0, 80, 1}, {1, 100, 1}, {2, 1100, 1}}},
    {40125, 200, Bullet, FlyBack, {{0, 250, 1}, {1, 250, 1}}, SpinningPastEdges<5>},
    {40126, 213, Bullet, ChangeSpeed<500>, {{0, 2000, 1}}, As<SwellAndWait{.percent = 500, .ms = 1800, .pis = 7}>},
    {40127, 213, Emitter, NestedRings, {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}}},
    {40128, 213, Bullet, As<CircleToPoint{.speed = 400, .degreesPerSecond = 70}>, {{0, 0, 1}}, HeldSpriteAt<0>},
    {40129, 213, Bullet, As<CircleToPoint{.speed = 400, .degreesPerSecond = -80}>, {{0, 0, 1}}, HeldSpriteAt<0>},
};

}  // namespace

std::span<const Pattern> Patterns40120To40129() { return kFrom40120; }
