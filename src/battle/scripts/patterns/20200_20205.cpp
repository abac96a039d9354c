#include <span>

#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Rings to the right and to the left of the emitter, by turns; their hubs drift to either side of the given
// direction.
template <int kOwn, int kRadius, int kAside>
void DriftingRing(BarrageObj* o, int slot) {
  const float side = slot % 2 ? -1 : 1;
  const BS_Vec2 hub = GetPos(o) + BS_Vec2{30 * side, 0};
  Shots ring(o, kOwn + 1);
  ring.From(hub).With(PointBlock(hub).SetFloat(1, FloatVar(o, 0) + side * kAside * kPi / 180));
  for (int i = 0; i < 8; ++i)
    ring.Launch(Polar(Tuned("rdelta", kOwn, kRadius), float(i) * Tuned("angle", kOwn, 45)));
}
template <int kOwn, int kAside>
void pattern_timer_cb_20200(BarrageObj* o, int slot) {
  DriftingRing<kOwn, 15, kAside>(o, slot);
  if (slot == 1) Die(o);
}
void pattern_timer_cb_20204(BarrageObj* o, int slot) {
  DriftingRing<20204, 30, 20>(o, slot);
  slot == 2 ? Die(o) : Arm(o, slot + 1, 400);
}

// clang-format off
constexpr Pattern kFrom20200[] = {
    {20200, 213, Emitter, pattern_timer_cb_20200<20200, 10>, {{0, 10, 1}, {1, 10, 1}}, KeepValue<0>},
    {20201, 213, Bullet, nullptr, {}, TunedCircle<20201, 360, 15>},
    {20202, 213, Emitter, pattern_timer_cb_20200<20202, 15>, {{0, 10, 1}, {1, 10, 1}}, KeepValue<0>},
    {20203, 213, Bullet, nullptr, {}, TunedCircle<20203, 360, 40>},
    {20204, 213, Emitter, pattern_timer_cb_20204, {{0, 10, 1}}, KeepValue<0>},
    {20205, 213, Bullet, nullptr, {}, TunedCircle<20205, 720, 55>},
};

}  // namespace

std::span<const Pattern> Patterns20200To20205() { return kFrom20200; }
