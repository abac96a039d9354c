// Enemies that stop on their way in, fire by themselves, and stay, sway, wander or go on.
#include "battle/scripts/units/cycles.h"
#include "battle/scripts/units/flights.h"

namespace {

void timer_cb_43(BarrageObj* o, int slot) {
  // The first step comes at 1000 ms, when the flight of 500 from FlyIn_43 is over; from then on
  // slot 1 fires every 2000.
  if (slot == 0) StartArmHero(o), Arm(o, 1, 2000, 65535);
  if (slot == 1) FireAhead(o, 1);
}
void FlyIn_43(BarrageObj* o) { StartShiftMove(o, Inward(o, 400), 500); }

// Sways at its post, and leaves to the upper right.
struct Swaying {
  int id;
  float amplitude;
  unsigned period;
  SwayMode mode;
  int stay = 0;  // for good
  // Slot 1 is armed only when stay is not 0, so 48 sways on while 44 leaves 15000 ms after it
  // began to sway. Rows without a stay therefore never reach the second branch.
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 0) {
      Sway(o, amplitude, period, mode);
      if (stay) PlayKnown(o, "attack"), Arm(o, 1, stay);
      SkillsOn(o);
    } else {
      // The sway is stopped before the way out is set, and the goal is counted from where the sway
      // left the unit: from {320, 800} it is {1520, 1400}.
      PlayKnown(o, "start"), SkillsOff(o), StopHarmonic(o);
      LeaveBattle(o, GetPos(o) + BS_Vec2{1200, 600});
    }
  }
};
constexpr Swaying kSwayingAbove[] = {{44, 100, 9000, kSideways, 15000}};
constexpr Swaying kSwayingInside[] = {{45, 50, 6000, kUpAndDown, 20000}, {48, 50, 6000, kUpAndDown}};
// The depth varies from 450 to just under 550, so units of one wave do not have to line up.
void FlyIn_44(BarrageObj* o) { SettleBy(o, {0, float(-450 - Rand(100))}, 1500, 20); }
void FlyIn_45(BarrageObj* o) { Settle(o, Inward(o, 600), 1500, 20); }

// Objects that only pass, some of them spinning.
struct Drifter {
  int id;
  float speed, spin = 0;  // upward; radians per second
  void Start(BarrageObj* o) const {
    if (spin != 0) Spin(o, spin);
    Move(o, {0, speed});
  }
  // The table arms no timers for the drifters, so there is nothing to do here; Start sets their
  // whole movement.
  void operator()(BarrageObj*, int) const {}
};
constexpr Drifter kDrifters[] = {{46, -250, kPi / 8}, {47, -80},   {131, 1000},          {219, -150, kPi / 8},
                                 {220, -80},          {221, -160}, {222, -300, kPi / 4}, {302, -400}};

void HaltAndFire(BarrageObj* o, int) { Halt(o), SkillsOn(o); }

void timer_cb_52(BarrageObj* o, int slot) {
  // Slot 0 halts and fires, and the movement begins 2000 ms later in slot 1.
  if (slot == 0) return Arm(o, 1, 2000), HaltAndFire(o, slot);
  const float x = GetPosX(o);
  if (x == 320)
    Patrol(o, 100, {{0, 0}, {0, 0}, {0, 0}, {0, 0}, {0, 0}});
  else
    Wander(o, 100, {x < 320 ? 50.f : 370.f, 800}, {220, 200}, 5, false);
}

// Comes in where it is beyond an edge, and halts; one that starts inside keeps its course until then.
void ComeIn(BarrageObj* o, BS_Vec2 fromLeft, BS_Vec2 fromRight) {
  if (GetPosX(o) < 0) Move(o, fromLeft);
  if (GetPosX(o) > 640) Move(o, fromRight);
}
void timer_cb_53(BarrageObj* o, int slot) {
  switch (slot) {
    // Halts after 1000 ms, so a unit coming from x = -100 at speed 300 stops near 200. It fires
    // there for 8000 ms and then sinks slowly, with its skills still on.
    case 0: ComeIn(o, {300, 0}, {-300, 0}), Arm(o, 1, 1000); break;
    case 1: Halt(o), SkillsOn(o), Arm(o, 2, 8000); break;
    case 2: Move(o, {0, -50}); break;
  }
}
void timer_cb_56(BarrageObj* o, int slot) {
  if (slot == 0) ComeIn(o, {100, -50}, {-100, 0}), Arm(o, 1, 2000);
  if (slot == 1) Halt(o);
}

void WanderAbove(BarrageObj* o) { Wander(o, 200, {50, 800}, {540, 200}); }
// Unlike 57, this one stands and fires for 2000 ms before it wanders.
void timer_cb_54(BarrageObj* o, int slot) {
  if (slot == 0) Halt(o), Arm(o, 1, 2000), SkillsOn(o);
  if (slot == 1) WanderAbove(o);
}
// The table arms both slots at 200 ms, so wandering and firing begin together.
void timer_cb_57(BarrageObj* o, int slot) { slot == 0 ? WanderAbove(o) : SkillsOn(o); }

void timer_cb_55(BarrageObj* o, int) {
  SkillsOn(o);
  // The position is read once, before a route is set, so exactly one of the three tests below
  // holds.
  const float x = GetPosX(o);
  // Both routes pass through {320, 550} and leave low on the side opposite to the start: from the
  // left toward x = 700, from the right toward x = -60.
  if (x < 320) Route(o, 200, {Here(1), {320, 550, 1}, {700, 0, 4}});
  if (x > 320) Route(o, 200, {Here(2), {320, 550, 2}, {-60, 0, 3}});
  if (x == 320) Route(o, 200, {{0, 0}, {0, 0}, {0, 0}});
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {43, 208, {{0, 1000}}, {Upright, FlyIn_43}, timer_cb_43},
    {kSwayingAbove, 208, {{0, 2000}}, {Upright, FlyIn_44}},
    {kSwayingInside, 208, {{0, 2000}}, {Upright, FlyIn_45}},
    {kDrifters, 208},
    {49, 208, {{0, 100, 999999}}, {Placed<320, -300>, RiseOnArc<750, 0>, FirstFrame<StartWithBars<2>>, Roaming}, ClimbAndReturn},
    {50, 200, {{0, 1000}}, {}, HaltAndFire},
    {51, 201, {{0, 1000}}, {}, HaltAndFire},
    {52, 202, {{0, 1000}}, {Upright}, timer_cb_52},
    {53, 203, {{0, 20}}, {}, timer_cb_53},
    {54, 204, {{0, 1000}}, {Upright}, timer_cb_54},
    {55, 205, {{0, 20}}, {}, timer_cb_55},
    {56, 206, {{0, 20}}, {}, timer_cb_56},
    {57, 207, {{0, 200}, {1, 200}}, {Upright}, timer_cb_57},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsStoppers() { return kScripts; }
