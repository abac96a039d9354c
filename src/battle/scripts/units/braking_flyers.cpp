// Flyers that brake to a station, patrol, loop or dive.
#include "battle/scripts/units/unit_families.h"

namespace {

// clang-format off
constexpr Station kStations[] = {
    {10080, {0, -500}, {0, 250}, 3000, {0, -300}, 1000, 6000},
    {10081, {0, -500}, {0, 250}, 3000, {60, 0}, 1000, 6000},
    {10082, {0, -500}, {0, 250}, 3000, {-60, 0}, 1000, 6000},
    {10085, {0, -700}, {0, 350}, 3000, {30, -200}, 1000, 6000},
    {10086, {0, -700}, {0, 350}, 3000, {0, -200}, 1000, 6000},
    {10087, {0, -700}, {0, 350}, 3000, {-30, 200}, 1000, 6000},
    {10088, {0, -600}, {0, 300}, 4000, {-120, -150}, 1000, 5000, {-200, 0}, Station::FiresAtOnce, true},
    {10089, {300, 0}, {-150, 0}, 4000, {120, -150}, 1000, 5000, {0, -200}, Station::FiresAtOnce, true},
    {10090, {0, -600}, {0, 300}, 4000, {120, 150}, 1000, 5000, {200, 0}, Station::FiresAtOnce, true},
    {10091, {-300, 0}, {150, 0}, 4000, {-120, 150}, 1000, 5000, {0, 200}},
    {10092, {300, 0}, {-150, 0}, 5000, {120, 0}, 2000, 5000},
};
// clang-format on

// Patrols for 20 seconds, then falls; its route may still turn it on the way.
struct PatrolThenFall {
  // Each entry brings its own row, while kScripts has 0 for this family in the column where others
  // have 208 or 212.
  int id, row, cruise;
  Legs legs;
  // Given as a positive number and negated in slot 1: 500 leaves at {0, -500}.
  int fall = 300;
  // Called without a check in slot 0, so an entry with nothing to add needs None, not a null
  // pointer.
  Deed also = None;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Patrol(o, float(cruise), legs), also(o), SkillsOn(o), Arm(o, 1, 20000); break;
      case 1: Leave(o, {0, float(-fall)}); break;
    }
  }
};
// Wraps Attack in the one-argument shape in which PatrolThenFall calls its extra deed.
void AttackOnce(BarrageObj* o) { Attack(o); }
// 10056 and 10083 fly the same triangle, the second starting one corner further on.
constexpr PatrolThenFall kPatrols[] = {
    {10056, 213, 100, {{200, 950}, {440, 950}, {320, 750}}, 500, AttackOnce},
    {10067, 212, 53, {{50, 850}, {590, 850}}},
    {10068, 212, 38, {{230, 850}, {590, 670}}},
    {10069, 215, 38, {{50, 670}, {410, 850}}},
    {10070, 215, 15, {{230, 670}, {410, 670}}},
    {10072, 212, 33, {{140, 760}, {510, 760}}},
    {10083, 213, 100, {{440, 950}, {320, 750}, {200, 950}}, 500, AttackOnce},
    {10084, 213, 100, {{320, 950}, {200, 750}, {440, 950}}, 500, AttackOnce},
};
void timer_cb_10049(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      Route(o, 20, {{450, 900}, {480, 950}, {450, 1000}, {480, 1050}});
      SkillsOn(o), Arm(o, 1, 18000);
      break;
    case 1: Leave(o, {0, -300}); break;
  }
}

// Fires on its way to the post, and stays there for 20 seconds.
struct FireToPost {
  int id;
  Legs legs;
  // Hands the legs to AwaitAtPost under this type's name; Arrive is the hook for the end of the
  // flight. Slot 0 arms nothing itself, so the 20 seconds count from the arrival and not from the
  // first leg.
  void Start(BarrageObj* o) const { AwaitAtPost<FireToPost>(o, legs); }
  void Arrive(BarrageObj* o) const { Arm(o, 1, 20000); }
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Route(o, 50, legs), SkillsOn(o); break;
      case 1: Leave(o, {0, -300}); break;
    }
  }
};
// The same three points, shifted by one each time, so no two of these units head for the same
// point on the same leg.
constexpr FireToPost kFireToPost[] = {{10053, {{320, 950}, {420, 750}, {220, 750}}},
                                      {10054, {{220, 750}, {320, 950}, {420, 750}}},
                                      {10055, {{420, 750}, {220, 750}, {320, 950}}}};

// Flies in, part of a circle, and out again.
struct Loop {
  int id;
  BS_Vec2 speed, acc;
  // How long the straight flight in lasts; turnMs does the same for the circle. 10057 flies in at
  // {-200, 0} for 1500 ms, turns for 1000 at 180 and leaves at {200, 0}.
  int ms;
  BS_Vec2 centre;  // from where the circle begins
  int turn, turnMs;
  BS_Vec2 leave, leaveAcc;
  Deed also = None;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0:
        Move(o, speed), Arm(o, 1, ms);
        // kSame is a mark for "leave as it is" and not an acceleration, so it must not reach
        // SetSpeedAcc.
        if (acc != kSame) SetSpeedAcc(o, acc);
        break;
      // The extra deed comes with the turn and not with the entrance: 10076 and 10078 get their
      // skills only here.
      case 1: CircleBy(o, centre, float(turn)), also(o), Arm(o, 2, turnMs); break;
      // The circle ends before the new course is set, so that the two don't steer the unit at
      // once.
      case 2: EndCircle(o), Move(o, leave, leaveAcc); break;
    }
  }
};
// clang-format off
constexpr Loop kLoops[] = {
    {10057, {-200, 0}, {-200, 0}, 1500, {0, -50}, 180, 1000, {200, 0}, {200, 0}},
    {10058, {0, -200}, {0, -200}, 1500, {50, 0}, 180, 1000, {0, 200}, {0, 200}},
    {10059, {200, 0}, {200, 0}, 1500, {0, 50}, 180, 1000, {-200, 0}, {-200, 0}},
    {10075, {-380, -100}, kSame, 1000, {50, 0}, 100, 500, {380, -100}, {190, -50}},
    {10076, {-70, -325}, kSame, 2000, {0, 100}, -100, 800, {-70, 325}, {-70, 325}, SkillsOn},
    {10077, {180, 125}, kSame, 2000, {0, -100}, -100, 800, {200, -200}, {200, -200}},
    {10078, {-190, -150}, kSame, 2000, {0, 100}, -100, 750, {-190, 150}, {-190, 150}, SkillsOn},
};
// The same flights as 10057 to 10059. They have a table of their own because the set-up in
// kScripts applies to a whole family, and only these spin.
constexpr Loop kSpinningLoops[] = {
    {10118, {-200, 0}, {-200, 0}, 1500, {0, -50}, 180, 1000, {200, 0}, {200, 0}},
    {10119, {0, -200}, {0, -200}, 1500, {50, 0}, 180, 1000, {0, 200}, {0, 200}},
    {10120, {200, 0}, {200, 0}, 1500, {0, 50}, 180, 1000, {-200, 0}, {-200, 0}},
};

// A step gives speed, acceleration, duration and a deed. An empty speed means zero, while kSame
// keeps the current one: 10047 flies for 3000 ms, stands for 1500, stands on for 15000 with its
// skill in use, and then falls.
constexpr Course kUprightCourses[] = {
    {10047, {{{200, 0}, kSame, 3000}, {{}, kSame, 1500}, {kSame, kSame, 15000, UseSkill<1>}, {{0, -200}, {0, -100}}}},
    {10048, {{{-200, 0}, kSame, 3000}, {{}, kSame, 1500}, {kSame, kSame, 15000, UseSkill<1>}, {{0, -200}, {0, -100}}}},
    {10065, {{{300, 0}, kSame, 2000}, {{}, kSame, 20000, SkillsOn}, {{0, -300}, kSame, 0, SkillsOff}}},
    {10066, {{{-300, 0}, kSame, 2000}, {{0, -1}, kSame, 20000, SkillsOn}, {{0, -300}, kSame, 0, SkillsOff}}},
};
constexpr Course kCourses[] = {
    {10060, {{{0, -100}, kSame, 0, SkillsOn}}},
    {10062, {{{-100, -100}, {-100, -100}, 2000}, {{-100, 0}, kSame}}},
    {10063, {{{100, -100}, {100, -100}, 2000}, {{100, 0}, kSame}}},
    {10064, {{{0, -100}, {0, -300}}}},
    {10073, {{{-200, 0}, kSame, 2500}, {{0, -200}, kSame, 0, UseSkill<1>}}},
    {10074, {{{200, 0}, kSame, 2500}, {{0, 200}, kSame, 0, UseSkill<1>}}},
};
// The leg to the left lasts twice as long as the one to the right, so the unit doesn't close the
// square: it passes its starting column and goes down on the left of it.
constexpr Course kSquare[] = {
    {10061, {{{0, -150}, kSame, 2000}, {{150, 0}, kSame, 2000}, {{0, 150}, kSame, 2000}, {{-150, 0}, kSame, 4000},
             {{0, -150}, kSame}}},
};
// Both bends keep the speed the unit already has and only add acceleration. They are separate
// tables because just the left one is given a starting speed in kScripts.
constexpr Course kBendRight[] = {{10051, {{kSame, {200, -200}, 0, UseSkill<1>}}}};
constexpr Course kBendLeft[] = {{10052, {{kSame, {-200, -200}, 0, UseSkill<1>}}}};
// clang-format on

// Circles a point of the field for 20 seconds.
struct CircleThenFall {
  int id, turn;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Move(o, {0, -500}), Arm(o, 1, 1000); break;
      // The circle and the 20 seconds begin together, 1000 ms after the dive starts; until then
      // the skills stay untouched.
      case 1: Circle(o, {320, 900}, float(turn)), Arm(o, 2, 20000), SkillsOn(o); break;
      case 2: EndCircle(o), Leave(o, {0, -300}); break;
    }
  }
};
constexpr CircleThenFall kCircling[] = {{10071, 45}, {10233, 125}};

void timer_cb_10079(BarrageObj* o, int slot) {
  switch (slot) {
    // Brakes to a standstill: -500 with 250 a second added reaches 0 after 2 seconds, just when
    // slot 1 runs. A later slot 1 would let the same acceleration carry it back up.
    case 0: Move(o, {0, -500}, {0, 250}), Arm(o, 1, 2000); break;
    case 1: Rest(o), Transform(o), Arm(o, 2, 500); break;
    case 2: SkillsOn(o); break;
  }
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {kUprightCourses, 208, {{0, 10}}, {Upright}},
    {10049, 212, {{0, 1000}}, {Upright}, timer_cb_10049},
    {kBendRight, 214, {{0, 1500}}},
    {kBendLeft, 208, {{0, 1500}}, {Moving<-100, -100>}},
    {kFireToPost, 212, {{0, 2000}}, {Upright}},
    {kPatrols, 0, {{0, 2000}}, {Upright}},
    {kLoops, 208, {{0, 10}}},
    {kSpinningLoops, 208, {{0, 10}}, {SpinningAt<720>}},
    {kCourses, 208, {{0, 10}}},
    {kSquare, 212, {{0, 1000}}},
    {kCircling, 208, {{0, 10}}, {Upright}},
    {10079, 208, {{0, 10}}, {Upright}, timer_cb_10079},
    {kStations, 208, {{0, 10}}, {Upright}},
};

}  // namespace

std::span<const UnitScript> UnitsBrakingFlyers() { return kScripts; }
