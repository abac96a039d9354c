// Flyers that loop and leave, ones that only pass, and units that sweep the field at one height.
#include "battle/scripts/units/flights.h"

namespace {

// These units fly a course made of timed legs, and the slots that move them are kept apart from
// the slot that fires. For the looping and passing flyers the firing slot is armed at setup by
// ArmSoon, so a shot can fall on any part of the course. 334 and 336 instead tie their skills to
// the sweep: one slot starts a leg, slot 2 ends it with a pause and an attack, and the round
// begins again until the unit is gone.
constexpr HalfTurn kHalfTurns[] = {{316, 400}, {317, -400}};

// Gathers speed, loops half a circle and leaves the way it came.
struct Loop {
  int id;
  BS_Vec2 speed, centre;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      // Speed and acceleration are the same vector, so it gathers speed along its line: 318 goes
      // from 200 to 500 in the 1500 ms.
      case 0: Move(o, speed, speed), Arm(o, 1, 1500); break;
      // 180 degrees a second for 1000 ms is half a circle. For 318 the centre is 50 below, so it
      // comes out 100 lower.
      case 1: CircleBy(o, centre, 180), Arm(o, 2, 1000); break;
      case 2: EndCircle(o), Move(o, -speed, -speed); break;
      case 3: ChanceShot(o); break;
    }
  }
};
constexpr Loop kLoops[] = {{318, {-200, 0}, {0, -50}}, {319, {0, -200}, {50, 0}}, {320, {200, 0}, {0, 50}}};

struct Passing {
  int id;
  BS_Vec2 speed, acc;
  // Slot 0 comes from the table and slot 1 from ArmSoon.
  void operator()(BarrageObj* o, int slot) const { slot == 0 ? Move(o, speed, acc) : ChanceOfNothing(o); }
};
constexpr Passing kPassing[] = {{321, {200, 80}, {100, 40}},    {322, {-200, 80}, {-100, 40}},
                                {323, {1000, 0}, {200, 0}},     {324, {-1000, 0}, {-200, 0}},
                                {327, {-200, 150}, {-100, 75}}, {328, {200, 150}, {100, 75}}};

struct SlowingDown {
  int id;
  // The direction along x, 1 or -1. 326 covers 600 at a steady 300, then drops to 100 and gains
  // 100 a second on its way out.
  float way;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 0) Move(o, {way * 300, 0}, {}), Arm(o, 1, 2000);
    if (slot == 1) Move(o, {way * 100, 0}, {way * 100, 0});
    if (slot == 2) ChanceOfNothing(o);
  }
};
constexpr SlowingDown kSlowingDown[] = {{325, -1}, {326, 1}};

void timer_cb_329(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Move(o, {180, 125}), Arm(o, 1, 2000); break;
    // 100 degrees a second for 800 ms turn it by 80 degrees.
    case 1: CircleBy(o, {0, -100}, -100), Arm(o, 2, 800); break;
    case 2: EndCircle(o), Move(o, {200, -200}, {200, -200}); break;
    case 3: ChanceShot(o); break;
  }
}

void Below(BarrageObj* o) { InitRelativeZorder(Unit(o), -1); }

// --- 334 and 336: sweep, pause and fire ---

void StartAndFire_334(BarrageObj* o) {
  // A unit without the "start" animation skips the skill as well.
  if (Has(o, "start")) Play(o, "", "start"), Skill(o, 1);
}
void timer_cb_334(BarrageObj* o, int slot) {
  switch (slot) {
    // Slot 3 runs once, to fix the height and begin; after it slots 0, 1 and 2 pass control among
    // themselves.
    case 3: KeepHeight(o), Arm(o, 0, 1500); break;
    case 0:
    case 1:
      // A leg lasts 1500 or 2500 ms.
      Sweep(o, slot == 0 ? kRightward : kLeftward), Arm(o, 2, 1500 + 1000 * Rand(2)), StartAndFire_334(o);
      break;
    // The next direction is drawn anew, so it can sweep the same way twice in a row.
    case 2: EndSweep(o), Arm(o, Rand(2), 3000), PlayAndFire(o, "attack_1", 2); break;
  }
}
void timer_cb_336(BarrageObj* o, int slot) {
  switch (slot) {
    case 3: KeepHeight(o), Arm(o, 4, 500); break;
    // Both directions are armed together: it goes right for 500 ms, then left. Slot 2 counts from
    // the start of the first, so the way left lasts 1000 or 2000 ms.
    case 4: Arm(o, 0, 0), Arm(o, 1, 500); break;
    case 0:
      Sweep(o, kRightward), Arm(o, 2, 1500 + 1000 * Rand(2));
      // The second animation is tried only if the first call reports that it did not play, so
      // skill 1 isn't asked for twice.
      if (!PlayAndFire(o, "animation1", 1)) PlayAndFire(o, "attack_2", 1);
      break;
    case 1: Sweep(o, kLeftward), PlayAndFire(o, "animation2", 3); break;
    case 2: EndSweep(o), PlayAndFire(o, "attack_1", 2), Arm(o, 4, 3000); break;
  }
}
void Enter_336(BarrageObj* o) { SetBloodCount(o, 2), OpenBoxes(o); }

// Nothing of it is seen but its fire.
void timer_cb_335(BarrageObj* o, int) {
  ShowParticleEffect(o, "particle/battle/fire.plist", {0, -260}, 0, 0, 0, 2.5f, 0, false);
  SetTransparency(o, 0);
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {kHalfTurns, 208, {}, {ArmSoon<3, 1250, 800>}},
    {kLoops, 208, {{0, 10}}, {ArmSoon<3, 1500, 1000>}},
    {kPassing, 213, {{0, 10}}, {ArmSoon<1, 500, 500>}},
    {kSlowingDown, 213, {{0, 10}}, {Upright, ArmSoon<2, 1000, 1000>}},
    {329, 208, {{0, 10}}, {ArmSoon<3, 1000, 1000>}, timer_cb_329},
    {330, 208, {}, {Moving<0, -300>, Below, Closed}},
    {331, 208, {}, {Moving<0, -50>, Below, Closed}},
    {332, 208, {}, {Moving<0, -150>, Below, Closed}},
    {333, 208, {}, {Moving<0, -300>, Below, Closed}},
    {334, 211, {{3, 800}}, {Upright, SettleAbove}, timer_cb_334},
    {335, 208, {{0, 0}}, {Placed<320, 0>, Shielded}, timer_cb_335},
    {336, 211, {{3, 800}}, {Upright, SettleAbove, FirstFrame<Enter_336>}, timer_cb_336},
};
// clang-format on

}  // namespace

std::span<const UnitScript> Units316To336() { return kScripts; }
