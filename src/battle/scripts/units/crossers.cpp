// Missiles, and flyers that cross the field straight on.
#include "battle/scripts/units/unit_families.h"

namespace {

// Announced at the top edge, wherever it comes from.
struct Missile {
  // alert goes to the warning as it stands and is not derived from the unit's position, so the two
  // have to be kept in step by hand.
  int id, alert;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      // The warning and the wait are both 1000 ms, so the missile starts just as its announcement
      // ends. Change them together.
      case 0: PlayMissileAlert(0, alert, 1000), Arm(o, 1, 1000); break;
      case 1: Move(o, {0, -600}, {0, -600}); break;
    }
  }
};
constexpr Missile kMissiles[] = {{10189, 320}, {10191, 200}, {10192, 400}};
void Enter_10189(BarrageObj* o) { ShieldWith(o, 510, "bd_tx"); }

// clang-format off
constexpr Course kAccelerating[] = {
    {10193, {{{200, 80}, {100, 40}}}},
    {10194, {{{-200, 80}, {-100, 40}}}},
    {10195, {{{200, -150}, {100, -75}}}},
    {10196, {{{-200, -150}, {-100, -75}}}},
    {10197, {{{200, 150}, {100, 75}}}},
    {10198, {{{-200, 150}, {-100, 75}}}},
    {10199, {{{1000, 0}, {200, 0}}}},
    {10200, {{{-1000, 0}, {-200, 0}}}},
};
// The empty acceleration in the first step of 10201 is zero, so it flies evenly for 2000 ms and
// only then speeds up. 10204 keeps both speed and acceleration in its second step and just gains
// its skills.
constexpr Course kUpright[] = {
    {10201, {{{-300, 0}, {}, 2000}, {{-100, 0}, {-100, 0}}}},
    {10202, {{{300, 0}, {}, 2000}, {{100, 0}, {100, 0}}}},
    {10204, {{{0, -200}, {0, -10}, 1000}, {kSame, kSame, 0, SkillsOn}}},
    {10205, {{{0, -500}, {0, -100}}}},
};
// A family of one, because it needs Closed in its row where the others have Upright or nothing.
constexpr Course kRising[] = {{10203, {{{0, 300}, {0, 300}}}}};
// One step with zero speed: the unit stops where it is when slot 0 comes.
constexpr Course kHalting[] = {{10230, {{{}, kSame}}}};

constexpr UnitScript kScripts[] = {
    {kMissiles, 208, {{0, 10}}, {FirstFrame<Enter_10189>}},
    {kAccelerating, 213, {{0, 10}}},
    {kUpright, 213, {{0, 10}}, {Upright}},
    {kRising, 213, {{0, 10}}, {Closed}},
    {kHalting, 208, {{0, 20}}, {Turned<0>}},
    {10231, 208, {}, {Moving<0, -160>}},
    {10232, 208, {}, {SpinningAt<45>, Moving<0, -300>}},
};

}  // namespace

std::span<const UnitScript> UnitsCrossers() { return kScripts; }
