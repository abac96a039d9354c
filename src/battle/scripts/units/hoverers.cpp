// Flyers that hold a station, patrol or hover, and then leave.
#include "battle/scripts/units/unit_families.h"

namespace {

// clang-format off
constexpr Station kStations[] = {
    {10093, {-300, 0}, {150, 0}, 5000, {-120, 0}, 2000, 5000},
    {10095, {0, -600}, {0, 300}, 1000, {-120, 0}, 1000, 16000, {0, -200}, Station::FiresAfterShift},
    {10096, {0, -600}, {0, 300}, 1000, {0, 120}, 1000, 16000, {0, -200}, Station::FiresAfterShift},
    {10097, {0, -600}, {0, 300}, 1000, {120, 0}, 1000, 16000, {0, -200}, Station::FiresAfterShift},
    {10098, {0, -600}, {0, 300}, 1000, {0, -120}, 1000, 16000, {0, -200}, Station::FiresAfterShift},
    {10100, {0, -600}, {0, 300}, 2000, {-120, 0}, 1000, 12000},
    {10101, {0, -600}, {0, 300}, 2000, {120, 0}, 1000, 12000, {0, -200}, Station::FiresAtOnce, true},
};
// The entry brake just uses up the entry speed: -600 + 300 * 2 s = 0, so 10094 stands still when
// the 20000 ms step with its skills on begins. The last step turns them off as it speeds away
// downward.
constexpr Course kShortStation[] = {
    {10094, {{{0, -600}, {0, 300}, 2000}, {{}, {}, 20000, SkillsOn}, {{0, -200}, {0, -200}, 0, SkillsOff}}},
};
// clang-format on

struct Patroller {
  int id, halt, cruise;
  Legs legs;
  int ms;
  // The slots form one chain in which a slot arms its successor; slot 3 arms none, so the script
  // ends there. 10099, for instance, leaves 2000 + 4000 + 14000 = 20000 ms after slot 0.
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Move(o, {0, -600}, {0, 300}), Arm(o, 1, 2000); break;
      case 1: Rest(o), SkillsOn(o), Arm(o, 2, halt); break;
      case 2: Patrol(o, float(cruise), legs), Arm(o, 3, ms); break;
      case 3: BreakRouting(o), Leave(o, {0, -200}, {0, -200}); break;
    }
  }
};
constexpr Patroller kPatrollers[] = {
    {10099, 4000, 50, {{240, 950}, {240, 750}, {400, 950}, {400, 750}}, 14000},
    {10110, 3000, 50, {{480, 1000}, {400, 900}, {320, 800}, {240, 750}}, 17000},
    {10111, 3000, 50, {{320, 700}, {440, 750}, {360, 950}, {260, 750}}, 17000},
    {10149, 1000, 100, {{320, 950}, {500, 700}, {400, 850}, {150, 1050}}, 20000},
    {10150, 1000, 100, {{400, 750}, {550, 850}, {250, 850}, {150, 950}}, 14000},
    {10151, 1000, 100, {{240, 950}, {240, 750}, {400, 950}, {400, 750}}, 14000},
};

// Rest has to come first, as an entry can end with speed left over: {0, -600} braked by 250 for 2
// s is still at -100.
void Hover(BarrageObj* o) { Rest(o), HoverLikeBreathe(o, 20, 2000), SkillsOn(o); }
void AttackOrStart(BarrageObj* o) { Has(o, "attack") ? Attack(o, 1, kAskBoth) : PlayKnown(o, "start"); }

// Brakes, hovers and fires for a while, and is off.
struct HoverThenLeave {
  int id;
  BS_Vec2 speed, brake;
  int ms;
  BS_Vec2 leave, acc;
  // Run in slot 1 after Hover has turned the skills on; rows that name no deed get None.
  Deed also = None;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Move(o, speed, brake), Arm(o, 1, 2000); break;
      case 1: Hover(o), also(o), Arm(o, 2, ms); break;
      // The hover is stopped before the leaving speed is given, so that the two don't both move
      // the unit.
      case 2: HoverStop(o), Leave(o, leave, acc); break;
    }
  }
};
void AttackFromStart(BarrageObj* o) { Attack(o, 1, kAskBoth); }
constexpr HoverThenLeave kHovering[] = {
    {10104, {0, -600}, {0, 250}, 5000, {0, -200}, {0, -200}},
    {10105, {400, 0}, {-200, 0}, 5000, {-200, 0}, {-400, 0}, AttackFromStart},
    {10106, {-400, 0}, {200, 0}, 5000, {200, 0}, {400, 0}, AttackOrStart},
    {10136, {-400, -200}, {200, 100}, 16000, {0, -200}, {0, -200}},
    {10137, {400, -200}, {-200, 100}, 16000, {0, -200}, {0, -200}},
};

// Its hover catches every dive.
struct Diver {
  int id;
  BS_Vec2 speed, brake, dive, acc;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Move(o, speed, brake), Arm(o, 1, 2000); break;
      case 1: Hover(o), Arm(o, 2, 5000); break;
      // Slot 2 arms itself, so the dive speed and the attack are given afresh after 2500 ms, again
      // and again. There is no HoverStop here: the hover begun in slot 1 stays on beneath the
      // dives.
      case 2: Move(o, dive, acc), AttackOrStart(o), SkillsOn(o), Arm(o, 2, 2500); break;
    }
  }
};
constexpr Diver kDivers[] = {{10107, {300, -300}, {-150, 150}, {-200, -200}, {-500, -500}},
                             {10108, {-300, -300}, {150, 150}, {200, -200}, {500, -500}}};

// Ends in a hover with nothing armed after it, so no slot here sends the unit away.
void timer_cb_10103(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Move(o, {0, -600}, {0, 250}), Arm(o, 1, 2000); break;
    case 1: Settle(o, {200, 700}, 2000), Arm(o, 2, 2000); break;
    case 2: Hover(o); break;
  }
}
// The wait after a Settle is as long as the Settle itself, so a post is reached before the next is
// set. The skills come on in slot 4, 2000 + 3 * 3000 = 11000 ms after slot 0; that slot then
// repeats at 2500 ms.
void timer_cb_10109(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Move(o, {0, -600}, {0, 250}), Arm(o, 1, 2000); break;
    case 1: Settle(o, {200, 700}, 3000), Arm(o, 2, 3000); break;
    case 2: Settle(o, {400, 900}, 3000), Arm(o, 3, 3000); break;
    case 3: Settle(o, {300, 800}, 3000), Arm(o, 4, 3000); break;
    case 4: Hover(o), Attack(o), Arm(o, 4, 2500); break;
  }
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {kStations, 208, {{0, 10}}, {Upright}},
    {kShortStation, 208, {{0, 10}}, {Upright}},
    {kPatrollers, 208, {{0, 10}}, {Upright}},
    {10103, 208, {{0, 10}}, {Upright}, timer_cb_10103},
    {kHovering, 208, {{0, 10}}, {Upright}},
    {kDivers, 208, {{0, 10}}, {Upright}},
    {10109, 208, {{0, 10}}, {Upright}, timer_cb_10109},
};

}  // namespace

std::span<const UnitScript> UnitsHoverers() { return kScripts; }
