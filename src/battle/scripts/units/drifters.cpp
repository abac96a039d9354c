// Units that are all motion: they drift, shuttle, spin, circle or chase.
#include "battle/scripts/units/unit_families.h"

namespace {

// clang-format off
constexpr Course kDrifters[] = {
    {10114, {{{-200, 150}, {-100, 75}}}},
    {10115, {{{200, 150}, {100, 75}}}},
};
// The acceleration points against the speed, so these turn back by themselves: -400 with 150 comes
// to rest after about 2.7 seconds, some 533 units out, and then returns.
constexpr Course kSpinners[] = {
    {10116, {{{-400, 0}, {150, 0}}}},
    {10117, {{{400, 0}, {-150, 0}}}},
};
// Where the speed is empty, the unit starts from rest and gathers speed from the acceleration
// alone. kSame in second place leaves the acceleration as it is.
constexpr Course kLaterDrifters[] = {
    {10142, {{{150, 0}, {75, 0}}}},
    {10143, {{{-150, 0}, {-75, 0}}}},
    {10144, {{{-50, -120}, {-25, 10}}}},
    {10145, {{{50, -120}, {25, 10}}}},
    {10147, {{{}, {50, 0}, 0, SkillsOn}}},
    {10148, {{{}, {-50, 0}, 0, SkillsOn}}},
    {10158, {{{0, -300}, kSame}}},
    {10159, {{{0, 30}, kSame}}},
};
// Takes the place of SkillsOn in course 10130, where the attack animation has to begin together
// with the skills.
void AttackThenStart(BarrageObj* o) { SkillsOn(o), PlayKnown(o, "attack", "start"); }
// Each step sets a new speed and acceleration instead of adding to the old ones; a step with both
// empty is a stop. The ms run until the next step, and the last has none. For 10123 the steps
// begin at 10, 1210, 3210, 4210, 6710 and 7210 ms.
constexpr Course kSequences[] = {
    {10121, {{{0, -300}, {0, -100}}}},
    {10122, {{{0, -500}, {0, -250}}}},
    {10123, {{{0, -300}, {0, -200}, 1200}, {{-30, 50}, {-20, 25}, 2000, SkillsOn}, {{}, {}, 1000},
             {{20, -50}, {20, -20}, 2500}, {{}, {}, 500}, {{0, 50}, {0, 20}}}},
    {10124, {{{0, -300}, {0, -200}, 1200}, {{50, 0}, {25, 0}, 2000, SkillsOn}, {{}, {}, 1000},
             {{0, 100}, {0, 50}, 2000}, {{}, {}, 500}, {{0, 20}, {0, 20}}}},
    {10125, {{{0, -300}, {0, -200}, 1200}, {{-50, 0}, {-25, 0}, 2000, SkillsOn}, {{}, {}, 1000},
             {{0, 100}, {0, 50}, 2000}, {{}, {}, 500}, {{0, 20}, {0, 20}}}},
    {10126, {{{0, -100}, {0, -100}, 2500}, {{}, {}, 500}, {{0, 300}, {0, 150}, 500, SkillsOn},
             {{0, -50}, {0, -50}, 3000}, {{0, 200}, {0, 100}, 1000}, {{}, {}, 500}, {{0, 20}, {0, 20}}}},
    {10127, {{{100, 100}, {100, 100}, 1000}, {{0, -50}, {0, -50}, 2000, SkillsOn}, {{0, 200}, {0, 100}, 500},
             {{0, -50}, {0, -25}, 2000}, {{}, {}, 500}, {{0, 100}, {0, 50}}}},
    {10128, {{{-100, 100}, {-100, 100}, 1000}, {{0, -50}, {0, -50}, 2000, SkillsOn}, {{0, 200}, {0, 100}, 500},
             {{0, -50}, {0, -25}, 2000}, {{}, {}, 500}, {{0, 100}, {0, 50}}}},
    {10129, {{{0, -100}, {0, -50}}}},
    {10130, {{{0, -200}, {0, -100}, 2000}, {{}, {}, 500}, {{0, 400}, {0, 100}, 500, AttackThenStart},
             {{0, -50}, {0, -25}, 3000}, {{0, 300}, {0, 100}, 800}, {{0, 70}, {0, 30}}}},
    {10131, {{{-150, 0}, {-75, 0}, 2000}, {{}, {}, 500}, {{0, 400}, {0, 100}, 500, SkillsOn},
             {{0, -50}, {0, -25}, 3000}, {{0, 200}, {0, 50}, 800}, {{100, 70}, {50, 30}}}},
    {10132, {{{0, -100}, {0, -50}, 3000}, {{50, -50}, {25, -25}, 1000, SkillsOn}, {{50, 50}, {25, 25}, 1000},
             {{0, 200}, {0, 50}, 800}, {{0, 70}, {0, 30}}}},
};
// clang-format on

// There along a curve and straight back, over and over, or until something else comes.
struct Shuttle {
  int id;
  Leg there;
  int ms = 0;
  Deed then = None;
  // One end of the patrol is wherever the unit is when slot 0 runs, so the same table entry serves
  // any starting place. With ms left at 0, slot 1 is never armed and the patrol simply goes on.
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return then(o);
    Patrol(o, 300, {Here(), there});
    if (ms > 0) Arm(o, 1, ms);
  }
};
// The patrol is broken off first, so that only the circle moves the unit. That happens 1500 ms
// into the patrol, wherever on the path it has got to.
void CircleAbove(BarrageObj* o) { BreakRouting(o), Circle(o, {320, 900}, 45), SkillsOn(o); }
constexpr Shuttle kShuttles[] = {{10112, {320, 1300, 1}},
                                 {10113, {320, 1300, 2}},
                                 {10134, {700, 700, 1}},
                                 {10135, {-60, 700, 2}},
                                 {10169, {320, 700, 2}, 1500, CircleAbove},
                                 {10170, {320, 1100, 2}, 1500, CircleAbove},
                                 {10171, {200, 900, 2}, 1500, CircleAbove},
                                 {10172, {440, 900, 1}, 1500, CircleAbove},
                                 {10234, {320, 1300, 1}, 1000, SkillsOn},
                                 {10235, {320, 1300, 2}, 1000, SkillsOn}};

// Turns toward the hero and dives.
void TurnToHero(BarrageObj* o) { ChaseHero(o, 1, 10, 10); }
// Sideways for a second, about 125 units, then 10 ms at a speed of just 1, and then 500 upward
// while TurnToHero bends the flight. The dive begins 1020 ms after the start.
constexpr Course kChasers[] = {
    {10153, {{{100, 0}, {50, 0}, 1000}, {{0, 1}, kSame, 10}, {{0, 500}, kSame, 0, TurnToHero}}},
    {10154, {{{-100, 0}, {-50, 0}, 1000}, {{0, 1}, kSame, 10}, {{0, 500}, kSame, 0, TurnToHero}}},
};

// The slots follow one another at 10, 1010, 9010 and 11010 ms. Slot 1 is armed for the length of
// the glide down, so the skills begin only when the unit has come down.
void timer_cb_10146(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: SettleBy(o, {0, -650}, 1000, 50), Arm(o, 1, 1000); break;
    case 1:
      SkillsOn(o), Move(o, {150, 0}, {-50, 0}), Arm(o, 2, 8000);
      break;  // the glide's end halts it once more
    // Changes just the acceleration and keeps the speed, so that the push to the left turns into
    // one to the right without a jolt. Slot 3 ends both.
    case 2: SetSpeedAcc(o, {50, 0}), Arm(o, 3, 2000); break;
    case 3: Halt(o); break;
  }
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {kShuttles, 213, {{0, 10}}},
    {kDrifters, 213, {{0, 10}}},
    {kSpinners, 213, {{0, 10}}, {SpinningAt<720>}},
    {kSequences, 216, {{0, 10}}, {Upright}},
    {kLaterDrifters, 208, {{0, 10}}},
    {10146, 208, {{0, 10}}, {Upright}, timer_cb_10146},
    {kChasers, 208, {{0, 10}}},
};

}  // namespace

std::span<const UnitScript> UnitsDrifters() { return kScripts; }
