/*
 * Gives bullets a second phase, in which a timer makes them swell, wobble, orbit, turn back or
 * take a new heading. Several callbacks arm their own next slot to go through more phases, and
 * some read a parameter that came with the bullet to find their place or wait. Rows 30398 to 30405
 * pair emitters with sidestepping bullets, and those from 30418 on have no callback.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_30406(BarrageObj* o, int) {
  Spin(o, 4 * kPi);
  BarrageScaleTo(o, 3, 4000);
  Go(o, 200);
}

void pattern_timer_cb_30407(BarrageObj* o, int) { Shots(o, 10000, 0, 300).Ring(12, 300, 30); }

// Wobbles like jelly.
void pattern_timer_cb_30408(BarrageObj* o, int slot) {
  // Slot 0 is wide and low, slot 2 narrow and tall, and 1 and 3 are plain. The slot indexes both
  // arrays, so it must stay within 0 to 3.
  constexpr float wide[] = {1.5f, 1, 0.8f, 1}, high[] = {0.8f, 1, 1.2f, 1};
  BarrageScaleToX(o, wide[slot], 200);
  BarrageScaleToY(o, high[slot], 200);
  // The row starts slot 0 only; each run arms the next, and the remainder takes 3 back to 0, so
  // the wobble never runs out by itself.
  Arm(o, (slot + 1) % 4, 200);
}

// Swirls inward, the faster it rose or fell, and leaves backward.
void pattern_timer_cb_30410(BarrageObj* o, int slot) {
  const BS_Vec2 velocity = GetSpeed(o);
  // The speed was read before either call here, so the bullet leaves against the motion that it
  // had on entry.
  if (slot == 1) return SetActionType(o, 0), SetSpeed(o, -velocity);
  SetRDelta(o, -200);
  // The centre is the start point that KeepStart<0> stores in the row, so the two belong together.
  // The vertical speed serves as the rate, so falling and rising bullets turn opposite ways.
  Orbit(o, Kept(o, 0), velocity.y);
  BarrageScaleTo(o, 0.5f, 2000);
  Arm(o, 1, 500);
}

// To and fro.
void pattern_timer_cb_30411(BarrageObj* o, int slot) {
  // From a speed v the first run gives -v and the second, 1000 later, 2v. Nothing is armed after
  // that, so the bullet goes on its first way at double speed.
  SetSpeed(o, GetSpeed(o) * (slot == 0 ? -1 : -2));
  if (slot == 0) Arm(o, 1, 1000);
}
void pattern_timer_cb_30412(BarrageObj* o, int) {
  BarrageScaleTo(o, 0.5f, 1000);
  Go(o, 200);
}

// Drops, then takes its place in a star of six.
template <int kFirst>
void DropIntoStar(BarrageObj* o, int slot) {
  // Places 0 to 5 give headings 0, 60 and so on to 300. Pattern 30415 adds 30 and so falls halfway
  // between the points of 30414.
  if (slot == 0) return SetSpeed(o, 350, 60 * GetIntParam(o, 1) + kFirst);
  // The row runs slot 1 at once, so the drop comes before slot 0 despite the numbers.
  SetSpeed(o, {0, -200});
  Arm(o, 0, 1000);
}

// Turns from the heading that it was given; later volleys wait less.
template <int kTurn>
void TurnAside(BarrageObj* o, int) {
  SetSpeed(o, 400, GetFloatParam(o, 1) + kTurn);
}
// The rows list no timer, so this one starts TurnAside. Number 1 waits 1000 and number 5 waits
// 600; from 11 on the wait would be zero or less.
void setup_30416(BarrageObj* o, const PatternStart&) { Arm(o, 0, 1100 - 100 * GetIntParam(o, 1)); }

// clang-format off
constexpr Pattern kFrom30398[] = {
    {30398, 200, Emitter, SideSteppers, {{0, 100, 1}, {3, 100, 1}}},
    {30399, 200, Emitter, SideSteppers, {{0, 100, 1}, {1, 100, 1}, {3, 100, 1}, {4, 100, 1}}},
    {30400, 200, Bullet, As<Sidestep{.x = -200, .ms = 500}>, {{0, 100, 1}}, SidestepSprite},
    {30401, 200, Bullet, As<Sidestep{.x = 200, .ms = 500}>, {{0, 100, 1}}, SidestepSprite},
    {30402, 200, Emitter, SideSteppers, {{0, 100, 1}, {1, 100, 1}, {3, 100, 1}, {4, 100, 1}}},
    {30403, 200, Emitter, SideSteppers,
     {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}, {3, 100, 1}, {4, 100, 1}, {5, 100, 1}}},
    {30404, 200, Emitter, SideSteppers,
     {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}, {3, 100, 1}, {4, 100, 1}, {5, 100, 1}}},
    {30405, 200, Emitter, SideSteppers,
     {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}, {3, 100, 1}, {4, 100, 1}, {5, 100, 1}, {6, 100, 1}, {7, 100, 1}}},
    {30406, 213, Bullet, pattern_timer_cb_30406, {{0, 600, 1}}, Spinning<1>},
    {30407, 0, Emitter, pattern_timer_cb_30407, {{0, 100, 1}}},
    {30408, 213, Bullet, pattern_timer_cb_30408, {{0, 200, 1}}},
    {30409, 213, Bullet, ChangeSpeed<200>, {{0, 600, 1}}},
    {30410, 213, Bullet, pattern_timer_cb_30410, {{0, 800, 1}}, KeepStart<0>},
    {30411, 213, Bullet, pattern_timer_cb_30411, {{0, 600, 1}}},
    {30412, 213, Bullet, pattern_timer_cb_30412, {{0, 1000, 1}}},
    {30413, 213, Bullet, nullptr, {}, Spinning<0>},
    {30414, 213, Bullet, DropIntoStar<0>, {{1, 0, 1}}, Spinning<2>},
    {30415, 213, Bullet, DropIntoStar<30>, {{1, 0, 1}}, Spinning<-2>},
    {30416, 213, Bullet, TurnAside<-30>, {}, setup_30416},
    {30417, 213, Bullet, TurnAside<30>, {}, setup_30416},
    {30418, 0, Nothing},
    {30419, 0, Nothing},
    {30420, 0, Nothing},
    {30421, 0, Nothing},
    {30422, 0, Nothing},
    {30423, 0, Nothing},
};

}  // namespace

std::span<const Pattern> Patterns30398To30423() { return kFrom30398; }
