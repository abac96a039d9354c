/*
 * Builds the next part of the table: closing rings, an aimed stream with sprays, bullets that
 * weave up the screen and one that circles the hero. The emitter callbacks mostly keep their
 * progress in counters, and slots that only arm other slots set the rhythm. Rows that share a
 * callback, as those of CrossingFans do, differ in the slots they arm.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/upward_volleys.h"

namespace {

// Rings that close in on a point from beyond the screen.
void pattern_timer_cb_40526(BarrageObj* o, int) {
  const int turn = 8 * Count(o, 0), child = IntVar(o, 1);
  Shots shots(o, 40527, child, 500);
  for (int i = 0; i <= 20; ++i) {
    const int deg = turn + 17 * i;
    // Each bullet starts opposite to its heading, 700 from the centre, and so flies through it. At
    // speed 280 it is there after 2.5 seconds and as far out on the other side after 5, when
    // DieInTime ends it.
    shots.Fire(280 + 20 * child, deg, BS_Vec2{0, -200} + Polar(700, deg + 180));
  }
}

// Aims, fires five bullets and five sprays, then sweeps around from the aim with a stream and its sprays:
// clockwise after every first aim, the other way after every second one.
void AimAnew(BarrageObj* o) {
  IntVar(o, 0) = 0;
  const bool clockwise = Count(o, 1) % 2 == 0;
  FloatVar(o, 0) = Aim(o);
  Arm(o, 2, 200, 5), Arm(o, 4, 200, 5);
  // The aimed shots take 5 * 200 ms. The sweep is armed at 1200 and lasts 15 * 50 ms, so a round
  // fills the 1950 ms after which slot 7 has the next one begin. Change these numbers together.
  Arm(o, clockwise ? 3 : 8, 1200), Arm(o, clockwise ? 5 : 9, 1200);
}
void ShootAside(BarrageObj* o, float speed, int aside) {
  Shots(o, 1, IntVar(o, 2), 500).Fire(speed, FloatVar(o, 0) + float(aside));
}
void SprayAside(BarrageObj* o, int aside) {
  Shots shots(o, 1, IntVar(o, 2) + 3, 500);
  for (int i = 0; i < 10; ++i) {
    // Two declarations, so that the speed is always drawn before the angle; as arguments of one
    // call their order would be open.
    const int speed = 200 + Rand(200), deg = aside - 15 + Rand(30);
    shots.Fire(speed, FloatVar(o, 0) + float(deg));
  }
}
void pattern_timer_cb_40528(BarrageObj* o, int slot) {
  // The five aimed shots have already moved the counter to 5, so the sweep begins at 24 * 5 - 120
  // = 0, on the aim, and its 15th shot, at 19, is at 336: once around without a repeat.
  const auto sweep = [](int n) { return 24 * n - 120; };
  switch (slot) {
    case 0: ShootAside(o, 400, sweep(Count(o, 0))); break;
    case 1:
    case 13: AimAnew(o); break;
    // Counts without using the number, only to bring the counter to 5 for the sweep.
    case 2: Count(o, 0), ShootAside(o, 500, 0); break;
    case 3: Arm(o, 0, 50, 15); break;
    case 4: SprayAside(o, 0); break;
    case 5: Arm(o, 6, 50, 15); break;
    // Reads the counter without advancing it. The stream in slot 0 does that, and a second Count
    // would double the step.
    case 6: SprayAside(o, sweep(IntVar(o, 0))); break;
    case 7: Arm(o, 1, 1950, 10); break;
    case 8: Arm(o, 10, 50, 15); break;
    case 9: Arm(o, 11, 50, 15); break;
    case 10: ShootAside(o, 400, -sweep(Count(o, 0))); break;
    case 11: SprayAside(o, -sweep(IntVar(o, 0))); break;
    case 12: Arm(o, 13, 0); break;
    case 14: Die(o); break;
  }
}
void pattern_timer_cb_40529(BarrageObj* o, int) { Shots(o, 1, 0, 500).From({320, 640}).Fire(50, 0); }

void pattern_timer_cb_40530(BarrageObj* o, int slot) {
  const int n = Count(o, slot);
  const BS_Vec2 right{50, 0};
  Shots shots(o, 1, 2 - slot, 500);
  if (slot == 0) {
    shots.Pair(2000, 20 * n + 25);
  } else if (slot == 1) {
    // The three pairs start at 207, 178 and 149 degrees and turn at different rates, so that they
    // all meet at 120 on the 30th volley, where n is 29.
    shots.Pair(2000, 207 - 3 * n, right).Pair(2000, 178 - 2 * n, right).Pair(2000, 149 - n, right);
  } else {
    // The bullets get the emitter's position and the number of their volley, which WeaveUp reads
    // as its given point and int parameter 3.
    shots.With(PointBlock(GetPos(o)).SetInt(3, n));
    shots.Of(40531).Fire(2000, 180, right).Of(40532).Fire(2000, 180, -right);
  }
}
// Steps onto its emitter's line and weaves up the screen; each pair bends 10 units higher than the one
// before.
template <BarragePathType kBend>
void WeaveUp(BarrageObj* o, int) {
  // For volley 2 `higher` is 20, so the bends lie 320, 620, 920 and 1220 above the emitter.
  const BS_Vec2 start = GivenPoint(o), up{0, 300}, higher{0, 10.f * GetIntParam(o, 3)};
  const BS_Vec2 points[] = {start, start + higher + up, start + higher + 2 * up, start + higher + 3 * up,
                            start + higher + 4 * up};
  constexpr BarragePathType bends[] = {BarragePathType::Straight, kBend, kBend, kBend, kBend};
  StartRouting(o, 5, points, bends, false);
}
void pattern_timer_cb_40533(BarrageObj* o, int) { Shots(o, 1, 0, 500).Fire(1200, 180).Fire(1200, 180); }

// Circles the hero, wherever the hero goes.
void pattern_timer_cb_40538(BarrageObj* o, int slot) {
  if (slot == 0) Die(o);
  if (slot == 1) ChangeTransparency(o, 1, 0.3f, 500, 1);
  if (slot == 2) SetCtDelta(o, GetHeroPosition());
}
// Orbits the given point until slot 2 first moves the centre to the hero, 16 ms later. It fades in
// for 500 ms and out for the next 500, and at 180 degrees a second makes half a turn before slot 0
// ends it.
void setup_40538(BarrageObj* o, const PatternStart&) {
  Orbit(o, GivenPoint(o), 180);
  InvalidOutCheck(o, true);
  HoldSprite(o);
  ChangeTransparency(o, 0.3f, 1, 500, 1);
}

// clang-format off
constexpr Pattern kFrom40526[] = {
    {40526, 213, Emitter, pattern_timer_cb_40526, {{0, 300, 30}}, As<KeepDraw{.sides = 3, .var = 1}>},
    {40527, 213, Bullet, DieInTime, {{0, 5000, 1}}, PastEdges},
    {40528, 213, Emitter, pattern_timer_cb_40528, {{7, 0, 1}, {12, 0, 1}, {14, 10000, 1}},
     As<KeepDraw{.sides = 3, .var = 2}>},
    {40529, 213, Emitter, pattern_timer_cb_40529, {{0, 0, 1}}},
    {40530, 213, Emitter, pattern_timer_cb_40530, {{0, 250, 6}, {1, 50, 30}, {2, 50, 30}}},
    {40531, 213, Bullet, WeaveUp<BarragePathType::LeftRight>, {{0, 10, 1}}},
    {40532, 213, Bullet, WeaveUp<BarragePathType::RightLeft>, {{0, 10, 1}}},
    {40533, 213, Emitter, pattern_timer_cb_40533, {{0, 10, 1}}},
    {40534, 500, Emitter, CrossingFans<10>, {{0, 210, 1}, {1, 50, 1}, {2, 100, 1}, {3, 10, 1}}},
    {40535, 500, Emitter, CrossingFans<10>, {{0, 210, 1}, {4, 50, 1}, {5, 100, 1}, {3, 10, 1}}},
    {40536, 500, Emitter, CrossingFans<10>, {{0, 510, 1}, {9, 50, 1}, {6, 50, 1}, {7, 100, 5}, {8, 50, 10}}},
    {40537, 500, Emitter, CrossingFans<10>, {{0, 1010, 1}, {13, 50, 1}, {12, 50, 1}, {10, 100, 10}, {11, 50, 20}, {14, 0, 1}}},
    {40538, 500, Bullet, pattern_timer_cb_40538, {{0, 1000, 1}, {1, 500, 1}, {2, 16, PatternTimer::kForever}}, setup_40538},
    {40539, 500, Emitter, CorkscrewVolleys, {{0, 510, 1}, {1, 25, 4}, {7, 100, 1}}},
    {40540, 500, Emitter, CorkscrewVolleys, {{0, 210, 1}, {3, 25, 8}}},
    {40541, 500, Emitter, CorkscrewVolleys, {{0, 510, 1}, {3, 31, 16}, {8, 100, 5}, {9, 250, 1}}},
    {40542, 500, Emitter, CorkscrewVolleys,
    {{0, 1010, 1}, {2, 25, 40}, {4, 25, 40}, {10, 100, 10}, {11, 100, 10}, {12, 250, 1}, {13, 250, 1}}},
};

}  // namespace

// The rows hold no state of their own; what changes during a pattern is kept in the object.
std::span<const Pattern> Patterns40526To40542() { return kFrom40526; }
