/*
 * Builds patterns 20200 to 20205, in which emitters set out rings of eight bullets round a hub
 * beside them. The emitter hands hub and drift direction to the bullets in a point block; the
 * bullet rows have a setup but no callback or timers. A bullet's number is its emitter's plus one,
 * so the two rows must stay neighbours.
 */
#include <span>

#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Rings to the right and to the left of the emitter, by turns; their hubs drift to either side of the given
// direction.
struct DriftingRing {
  int own, radius, aside;
  void operator()(BarrageObj* o, int slot) const {
    // Even slots go right and odd ones left; the same sign turns the drift.
    const float side = slot % 2 ? -1 : 1;
    const BS_Vec2 hub = GetPos(o) + BS_Vec2{30 * side, 0};
    Shots ring(o, own + 1);
    // FloatVar 0 is added in radians, so aside is converted first: 10 degrees is about 0.175.
    ring.From(hub).With(PointBlock(hub).SetFloat(1, FloatVar(o, 0) + side * aside * kPi / 180));
    // Eight steps of the base 45 degrees close the circle; a tuned angle of 40 would leave a gap.
    for (int i = 0; i < 8; ++i)
      ring.Launch(Polar(Tuned("rdelta", own, radius), float(i) * Tuned("angle", own, 45)));
  }
};
struct pattern_timer_cb_20200 {
  int own, aside;
  void operator()(BarrageObj* o, int slot) const {
    DriftingRing{.own = own, .radius = 15, .aside = aside}(o, slot);
    // Both slots are timed by the row, so this stage has only to end the emitter.
    if (slot == 1) Die(o);
  }
};
void pattern_timer_cb_20204(BarrageObj* o, int slot) {
  DriftingRing{.own = 20204, .radius = 30, .aside = 20}(o, slot);
  // Here the slots are chained instead, which gives right, left, right, 400 ms apart.
  slot == 2 ? Die(o) : Arm(o, slot + 1, 400);
}

// clang-format off
constexpr Pattern kFrom20200[] = {
    {20200, 213, Emitter, As<pattern_timer_cb_20200{.own = 20200, .aside = 10}>, {{0, 10, 1}, {1, 10, 1}},
     KeepValue<0>},
    {20201, 213, Bullet, nullptr, {}, As<TunedCircle{.own = 20201, .degreesPerSecond = 360, .widening = 15}>},
    {20202, 213, Emitter, As<pattern_timer_cb_20200{.own = 20202, .aside = 15}>, {{0, 10, 1}, {1, 10, 1}},
     KeepValue<0>},
    {20203, 213, Bullet, nullptr, {}, As<TunedCircle{.own = 20203, .degreesPerSecond = 360, .widening = 40}>},
    {20204, 213, Emitter, pattern_timer_cb_20204, {{0, 10, 1}}, KeepValue<0>},
    {20205, 213, Bullet, nullptr, {}, As<TunedCircle{.own = 20205, .degreesPerSecond = 720, .widening = 55}>},
};

}  // namespace

std::span<const Pattern> Patterns20200To20205() { return kFrom20200; }
