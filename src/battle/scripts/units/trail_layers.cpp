// Units that fade in and transform before they can be hit, and then leave a trail of others.
#include "battle/scripts/units/unit_families.h"

namespace {

// The common slot 0 of the handlers below. It arms slot 1, so each of them must have its next step
// there, 500 ms later. The units start closed and can be hit from here on.
void Appear(BarrageObj* o) { TransformToIdle(o), Arm(o, 1, 500), OpenBoxes(o); }

struct Glider {
  int id;
  BS_Vec2 speed;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Appear(o); break;
      case 1: SkillsOn(o), Arm(o, 2, 500); break;
      // The glide lasts 1000 ms, which at 150 each way is a shift of 150 across and 150 up or
      // down. The trail in slot 4 has its own timer of 80 ms, and this handler does not stop it
      // when slot 3 halts the unit.
      case 2: Move(o, speed), Arm(o, 3, 1000), Arm(o, 4, 80, 9999); break;
      case 3: Halt(o); break;
      case 4: Summon(o, 0); break;
    }
  }
};
constexpr Glider kGliders[] = {
    {10247, {150, -150}}, {10248, {-150, -150}}, {10249, {150, 150}}, {10250, {-150, 150}}};

struct Swayer {
  // The entry that slot 2 summons for the trail, every 60 ms.
  int id, entry;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Appear(o); break;
      case 1: SkillsOn(o), Sway(o, 50, 3000), Arm(o, 2, 60, 9999); break;
      case 2: Summon(o, entry); break;
    }
  }
};
constexpr Swayer kSwayers[] = {{10251, 0}, {10278, 1}};

// Three straight legs, each begun with one more unit.
struct ThreeLegs {
  int id;
  BS_Vec2 first, second, third;
  int entry;
  // Each leg lasts 1000 ms, so the speeds are also the distances. 10252 goes 200 down, 400 across
  // and 200 up, and ends 400 to the right of its start. 10253 goes 200 to the left, then down and
  // up again in a V, and ends 200 to the right at its old height.
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Appear(o); break;
      case 1: SkillsOn(o), Arm(o, 2, 500); break;
      case 2: Move(o, first), Arm(o, 3, 1000), Arm(o, 4, 80, 9999), Summon(o, 5); break;
      case 3: Move(o, second), Summon(o, 5), Arm(o, 5, 1000); break;
      case 4: Summon(o, entry); break;
      case 5: Move(o, third), Summon(o, 5), Arm(o, 6, 1000); break;
      case 6: Halt(o); break;
    }
  }
};
constexpr ThreeLegs kThreeLegs[] = {{10252, {0, -200}, {400, 0}, {0, 200}, 0},
                                    {10253, {-200, 0}, {200, -200}, {200, 200}, 0},
                                    {10279, {-200, 0}, {200, -200}, {200, 200}, 1}};

struct HalfCircle {
  int id;
  BS_Vec2 centre;
  int turn;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Appear(o); break;
      // At 180 degrees per second, 1000 ms make the half circle; the sign sets the way round. The
      // skills wait until slot 2, when the circle has ended.
      case 1: Circle(o, centre, float(turn)), Arm(o, 2, 1000), Arm(o, 3, 60, 9999); break;
      case 2: SkillsOn(o), EndCircle(o), Halt(o); break;
      case 3: Summon(o, 0); break;
    }
  }
};
// The centres lie 100 to either side of x = 320 and the turns are opposite, so the two mirror each
// other.
constexpr HalfCircle kHalfCircles[] = {{10255, {220, 786}, -180}, {10256, {420, 786}, 180}};

// Hides outside the field three times.
void Return(BarrageObj* o) { Place(o, {320, 736}), FadeIn(o, 2000), OpenBoxes(o), SkillsOn(o); }
// Slots 2 to 6 and 7 to 11 are the same round of 27000 ms: hide, jump away, return, summon, wait.
// Steps of both rounds share a case and arm slot + 1, so the numbers must stay five apart.
void timer_cb_10257(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Appear(o); break;
    case 1: SkillsOn(o), Arm(o, 2, 1500); break;
    case 2:
    case 7:
    case 12: FadeOut(o, 1500), CloseAllBox(o), SkillsOff(o), Arm(o, slot + 1, 1500), Summon(o, 4, 5); break;
    case 3:
    case 8:
    // The fade of 1500 is over when this slot comes, so the jump out of the field is not seen.
    case 13: Place(o, {800, 1200}), Arm(o, slot + 1, 7000); break;
    case 4:
    case 9: Return(o), Arm(o, slot + 1, 5000); break;
    // The third return leaves the pattern: after 500 ms it sways and lays its trail from slot 16,
    // and hides no more.
    case 14: Return(o), Arm(o, 15, 500); break;
    case 5:
    case 10: Arm(o, slot + 1, 8500), Summon(o, 6, 7, 8); break;
    case 6:
    case 11: Arm(o, slot + 1, 5000); break;
    case 15: Sway(o, 60, 4000), Arm(o, 16, 40, 9999); break;
    case 16: Summon(o, 9); break;
  }
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {kGliders, 211, {{0, 1000}}, {Closed, FadingIn<2000>, Upright}},
    {kSwayers, 208, {{0, 1000}}, {Closed, FadingIn<1000>, Upright}},
    {kThreeLegs, 211, {{0, 1000}}, {Closed, FadingIn<2000>, Upright}},
    {kHalfCircles, 208, {{0, 1000}}, {Closed, FadingIn<1000>, Upright}},
    {10257, 211, {{0, 1000}}, {Closed, FadingIn<1000>, Upright, Roaming}, timer_cb_10257},
};

}  // namespace

std::span<const UnitScript> UnitsTrailLayers() { return kScripts; }
