// Flyers that enter, halt at a station, fly a route and leave.
#include "battle/scripts/units/unit_families.h"

namespace {

// Halts for a moment, then flies its route.
struct HaltThenRoute {
  // The row stands in each entry because it differs within the family, and kScripts gives 0 in its
  // place. first is the delay of slot 0, in milliseconds.
  int id, row, first;
  BS_Vec2 speed;
  int halt, cruise;
  // Patrol or Route. Both take the same arguments, so an entry can choose its way of flying
  // without a slot of its own.
  void (*fly)(BarrageObj*, float speed, const Legs&);
  Legs legs;
  // Skills come on at the halt unless an entry says otherwise. 10006, for one, puts None here and
  // SkillsOn at the route, and so stays silent for the 2 seconds of its halt.
  Deed atHalt = SkillsOn, atRoute = None, setup = None;

  // Arms slot 0 itself, because the kScripts line has no timers and the delay varies from 10 to
  // 1000 ms.
  void Start(BarrageObj* o) const { Arm(o, 0, first), setup(o); }
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      // An empty speed is the halt. 10013 alone has a speed here and goes on sideways for a second
      // before its route.
      case 0: Move(o, speed), Arm(o, 1, halt), atHalt(o); break;
      case 1: fly(o, float(cruise), legs), atRoute(o); break;
      case 2: Halt(o); break;
    }
  }
};
void UprightAndFiring(BarrageObj* o) { Upright(o), SkillsOn(o); }
// The one way into slot 2. 10004 uses it to stop 7 seconds after its route began.
void HaltLater(BarrageObj* o) { Arm(o, 2, 7000); }
// clang-format off
constexpr HaltThenRoute kHaltThenRoute[] = {
    {10001, 204, 1000, {}, 2000, 150, Patrol, {Here(), {450, 900}, {400, 870}, {480, 850}, {320, 1100}, {320, 900},
                                               {220, 940}, {100, 890}, {280, 930}, {360, 1000}}, SkillsOn, None, Upright},
    {10003, 204, 1000, {}, 2000, 200, Patrol, {{300, 1000}, {150, 800}, {300, 600}, {450, 800}}},
    {10004, 200, 1000, {}, 2000, 200, Route, {Here(), {300, 1000}, {150, 800}, {300, 600}, {450, 800}, {300, 1000},
                                              {300, 800}}, SkillsOn, HaltLater},
    {10006, 205, 20, {}, 2000, 200, Route, {Here(2), {300, 800, 1}}, None, SkillsOn},
    {10007, 205, 20, {}, 2000, 200, Route, {Here(1), {300, 800, 2}}},
    {10009, 200, 1000, {}, 2000, 20, Patrol, {{200, 950, 1}, {230, 1100, 2}, {220, 990, 1}, {200, 1070, 2}}, UprightAndFiring},
    {10013, 205, 20, {200, 0}, 1000, 200, Route, {{300, 900, 1}, {800, 800, 1}}, None, SkillsOn},
    {10015, 205, 20, {}, 2000, 100, Patrol, {Here(), {300, 800}}},
    {10016, 200, 1000, {}, 2000, 40, Patrol, {{300, 1000, 1}, {200, 860, 2}, {340, 1050, 1}, {480, 940, 2}}, UprightAndFiring},
    {10023, 204, 1000, {}, 2000, 20, Patrol, {{320, 950}, {150, 900}, {300, 800}, {450, 900}}, SkillsOn, None, Upright},
    {10036, 208, 10, {}, 1000, 100, Patrol, {{100, 900}, {250, 900}}, None, SkillsOn},
};
// clang-format on

// Comes in from the side where it is; one that starts inside keeps its course.
struct SideEntry {
  int id;
  // Written for a unit that comes from the left. One from the right gets it with x negated.
  BS_Vec2 speed;
  int calm;
  Deed then = SkillsOn;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0:
        if (GetPosX(o) < 0) Move(o, speed);
        // {100, -100} becomes {-100, -100}, so both sides sink alike while they come in.
        if (GetPosX(o) > 640) Move(o, {-speed.x, speed.y});
        // Armed on any side, so a unit that starts inside also fires after its calm.
        Arm(o, 1, calm);
        break;
      case 1: then(o); break;
      case 2: Halt(o); break;
    }
  }
};
// Arms slot 2, which is reached from here alone: the unit sinks for one second and then stands.
void SinkAndHalt(BarrageObj* o) { Move(o, {0, -100}), SkillsOn(o), Arm(o, 2, 1000); }
constexpr SideEntry kSideEntries[] = {{10002, {100, 0}, 2000},
                                      {10005, {100, -100}, 2000},
                                      {10008, {300, 0}, 600},
                                      {10014, {300, 0}, 2000, SinkAndHalt}};

// Zigzags across the field, from either side.
void timer_cb_10011(BarrageObj* o, int slot) {
  // One leg of the zigzag: sets the speed and has the next slot follow a second later.
  const auto go = [&](BS_Vec2 speed, int next) { Move(o, speed), Arm(o, next, 1000); };
  switch (slot) {
    case 0:
      // From the right the legs are slots 1 to 3, from the left the mirrored 5 to 7. A unit
      // already between 0 and 640 gets neither chain and no skills.
      if (GetPosX(o) > 640) go({-200, -100}, 1), SkillsOn(o);
      if (GetPosX(o) < 0) go({200, -100}, 5), SkillsOn(o);
      break;
    case 1: go({-200, 100}, 2); break;
    case 2: go({-200, -100}, 3); break;
    // Legs of -100, 100 and -100 leave the unit one leg lower than it came in. The level flight
    // out arms nothing.
    case 3: Move(o, {-300, 0}); break;
    case 5: go({200, 100}, 6); break;
    case 6: go({200, -100}, 7); break;
    case 7: Move(o, {300, 0}); break;
  }
}
// To the right, from below or above its height.
void timer_cb_10034(BarrageObj* o, int slot) {
  const auto go = [&](float y, int next) { Move(o, {200, y}), Arm(o, next, 1000); };
  switch (slot) {
    case 0: Arm(o, 1, 10); break;
    case 1:
      // At exactly 950 the unit keeps its course and its skills stay as they were.
      if (GetPosY(o) == 950) break;
      // From above, the legs go down, up and down through slots 2 to 4. From below they are
      // mirrored through slots 5 to 7, and both chains end in the same level flight.
      GetPosY(o) > 950 ? go(-100, 2) : go(100, 5);
      SkillsOn(o);
      break;
    case 2: go(100, 3); break;
    case 3: go(-100, 4); break;
    case 5: go(-100, 6); break;
    case 6: go(100, 7); break;
    case 4:
    case 7: Move(o, {300, 0}); break;
  }
}

// Arms slot 1, and HaltAtPost answers that slot by calling this function again, so the unit
// attacks every 2500 ms while it falls.
void FallFiring(BarrageObj* o) { Move(o, {0, -200}), Attack(o), SkillsOn(o), Arm(o, 1, 2500); }
void Fall(BarrageObj* o) { Leave(o, {0, -200}); }
struct HaltAtPost {
  int id, row, cruise;
  void (*fly)(BarrageObj*, float speed, const Legs&);
  Legs legs;
  Deed leave, atPost = None;
  // Sets up the waiting for the post. Arrive is not called by the timer steps below but belongs to
  // this waiting.
  void Start(BarrageObj* o) const { AwaitAtPost<HaltAtPost>(o, legs); }
  // The stay lasts 20 seconds and ends with slot 1.
  void Arrive(BarrageObj* o) const { Arm(o, 1, 20000), SkillsOn(o), atPost(o); }
  // Any slot but 0 means leaving, which is what FallFiring relies on when it arms slot 1 again.
  void operator()(BarrageObj* o, int slot) const { slot == 0 ? fly(o, float(cruise), legs) : leave(o); }
};
// Needed because a Deed takes just the object, while Attack can be given further arguments.
void AttackOnce(BarrageObj* o) { Attack(o); }
constexpr HaltAtPost kHaltAtPost[] = {{10018, 213, 300, Route, {Here(2), {400, 900}}, Fall},
                                      {10019, 213, 300, Patrol, {Here(), {240, 950, 2}}, Fall},
                                      {10020, 212, 200, Patrol, {Here(), {140, 750}}, FallFiring, AttackOnce},
                                      {10021, 212, 200, Patrol, {Here(), {320, 750}}, FallFiring},
                                      {10022, 212, 200, Patrol, {Here(), {500, 750}}, FallFiring},
                                      {10050, 213, 300, Patrol, {Here(), {400, 950, 1}}, Fall}};

// Transforms at its post, moves a little and stays a while.
struct TransformAtPost {
  int id;
  Legs legs;
  BS_Vec2 speed;
  // False for 10025, which goes through the same steps without the two animations.
  bool poses;
  void Start(BarrageObj* o) const { AwaitAtPost<TransformAtPost>(o, legs); }
  void Pose(BarrageObj* o, const char* name) const {
    if (poses) PlayKnown(o, name);
  }
  // After arrival it waits 2 seconds, moves for 2 and stands for 20, so it leaves 24 seconds after
  // reaching its post.
  void Arrive(BarrageObj* o) const { Arm(o, 1, 2000), Pose(o, "attack"), SkillsOn(o); }
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Patrol(o, 500, legs); break;
      case 1: Move(o, speed), Transform(o), Arm(o, 2, 2000); break;
      case 2: Halt(o), Arm(o, 3, 20000); break;
      case 3: Leave(o, {0, -200}), Pose(o, "start"); break;
    }
  }
};
constexpr TransformAtPost kTransformAtPost[] = {{10024, {Here(), {240, 950}}, {-50, 15}, true},
                                                {10025, {Here(), {360, 850}}, {-50, -50}, false},
                                                {10026, {Here(), {480, 750}}, {0, 50}, true}};

// Fires from its first halt on, tours a few points and stays a while at the last.
struct TourToPost {
  int id, row, enter;
  // Runs in slot 1 before the skills come on. It need not stop the unit: Transform and AttackOnce
  // leave the speed to the route that follows.
  Deed atHalt;
  int halt, cruise;
  void (*fly)(BarrageObj*, float speed, const Legs&);
  Legs legs;
  Deed atPost;
  // Given as a positive number and negated in slot 3, so 200 means leaving at {0, -200}.
  int fall;
  Deed atLeave = None;
  void Start(BarrageObj* o) const { AwaitAtPost<TourToPost>(o, legs); }
  // Slot 3 is the exit, 20 seconds after arrival. The timer steps before it do not arm it.
  void Arrive(BarrageObj* o) const { Arm(o, 3, 20000), atPost(o); }
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      // Lets the unit keep its first course for enter milliseconds.
      case 0: Arm(o, 1, enter); break;
      case 1: atHalt(o), Arm(o, 2, halt), SkillsOn(o); break;
      // With halt at 10 the tour starts practically at once, with 2000 the unit first fires from
      // where it stands.
      case 2: fly(o, float(cruise), legs); break;
      case 3: Leave(o, {0, float(-fall)}), atLeave(o); break;
      // Another way in, for tours that are set upright by the timer instead of a setup step. It
      // then joins the usual chain at slot 1.
      case 4: Upright(o), Arm(o, 1, enter); break;
    }
  }
};
void HaltAndPose(BarrageObj* o) { Halt(o), Transform(o), Attack(o); }
void PlayAttack(BarrageObj* o) { PlayKnown(o, "attack"); }
void PlayStart(BarrageObj* o) { PlayKnown(o, "start"); }
void FireAndPlay(BarrageObj* o) { SkillsOn(o), PlayAttack(o); }
void TransformAndPlay(BarrageObj* o) { Transform(o), PlayAttack(o); }
// clang-format off
constexpr TourToPost kToursToPost[] = {
    {10027, 212, 2000, HaltAndPose, 10, 50, Patrol, {{260, 950}, {340, 850}, {420, 950}, {500, 750}}, FireAndPlay, 200, PlayStart},
    {10028, 212, 2000, HaltAndPose, 10, 50, Patrol, {{540, 850}, {380, 950}, {320, 850}}, SkillsOn, 200},
    {10029, 212, 2000, Halt, 2000, 50, Patrol, {{240, 850}, {500, 1000}}, SkillsOn, 200},
    {10030, 212, 2000, Halt, 2000, 50, Patrol, {{440, 850}, {200, 700}}, SkillsOn, 200},
    {10031, 212, 2000, Halt, 2000, 50, Patrol, {{400, 850}, {240, 950}}, SkillsOn, 200},
    {10042, 208, 1000, Transform, 10, 50, Route, {{240, 1000}, {320, 900}, {440, 1000}}, None, 300},
    {10043, 208, 1000, TransformAndPlay, 10, 100, Route, {{540, 900}, {540, 800}, {440, 800}, {240, 900}}, None, 300, PlayStart},
};
// Kept apart because their kScripts line starts with slot 4 and has no Upright among the setup
// steps.
constexpr TourToPost kLateUprightTours[] = {
    {10044, 208, 1000, AttackOnce, 10, 100, Route, {{240, 1000}, {140, 900}, {240, 800}}, None, 300},
    {10045, 208, 1000, AttackOnce, 10, 100, Route, {{400, 1000}, {500, 900}, {400, 800}}, None, 300},
};
// Its kScripts line starts with slot 1 after a second. That skips slot 0, so the 0 for enter is
// not read.
constexpr TourToPost kTourAtOnce[] = {
    {10046, 212, 0, None, 10, 50, Route, {{560, 1000}, {480, 950}, {400, 1000}, {480, 1050}}, None, 300},
};
// clang-format on

struct LateExit {
  int id;
  Legs legs;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      // A second on the course it came with, before the skills and the route.
      case 0: Arm(o, 1, 1000); break;
      case 1: Arm(o, 2, 10), SkillsOn(o); break;
      case 2: Route(o, 200, legs); break;
    }
  }
};
// Four of the routes end at x = 700 or -60, outside the 0 to 640 that the side entries test
// against. 10037 leaves upwards, at 1250.
constexpr LateExit kLateExits[] = {{10035, {Here(1), {320, 950, 2}, {700, 800}}},
                                   {10037, {Here(2), {560, 600, 1}, {320, 1250}}},
                                   {10038, {{160, 700}, {400, 1050}, {700, 950}}},
                                   {10040, {{300, 1100}, {700, 800}}},
                                   {10041, {{320, 900, 1}, {-60, 1200, 1}}}};

void timer_cb_10017(BarrageObj* o, int slot) {
  switch (slot) {
    // The second vector points against the first, so the fall slows down until Rest ends it.
    case 0: Move(o, {0, -600}, {0, 250}), Arm(o, 1, 2000); break;
    case 1: Rest(o), Transform(o), Arm(o, 2, 500); break;
    // Arms itself again, so after the first attack another follows every 2.5 seconds.
    case 2: Sway(o, 30, 6000), Attack(o, 3), SkillsOn(o), Arm(o, 2, 2500); break;
  }
}

// Comes in from either side, turns a quarter and climbs away.
void timer_cb_10033(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Arm(o, 1, 1000); break;
    case 1:
      // Units from the right go through slots 2 and 3, units from the left through the mirrored 4
      // and 5. One that starts between 0 and 640 keeps its course and stays silent.
      if (GetPosX(o) > 640) Move(o, {-200, -100}), Arm(o, 2, 1000);
      if (GetPosX(o) < 0) Move(o, {200, -100}), Arm(o, 4, 1000);
      break;
    // 100 degrees a second for 750 ms make 75 degrees, a little less than a full quarter.
    case 2: CircleBy(o, {0, 100}, -100), Arm(o, 3, 750); break;
    case 3: EndCircle(o), Move(o, {-100, 150}, {-100, 150}), SkillsOn(o); break;
    case 4: CircleBy(o, {0, 100}, 100), Arm(o, 5, 750); break;
    case 5: EndCircle(o), Move(o, {100, 150}, {100, 150}), SkillsOn(o); break;
  }
}

constexpr Course kHaltAndFire[] = {{10000, {{{}, kSame, 0, SkillsOn}}}};
constexpr Course kDive[] = {{10010, {{{0, -200}, {0, -400}}}}};
constexpr Course kFallAndFire[] = {{10012, {{{0, -400}, kSame, 2000}, {kSame, kSame, 0, SkillsOn}}}};
// The first step keeps speed and acceleration for a second, so it is purely a wait before the
// turn.
constexpr Course kCrossing[] = {{10039, {{kSame, kSame, 1000}, {{300, 50}, kSame, 0, SkillsOn}}}};
// The steps before the last add up to 1750 + 2000 + 2000 + 1000 + 1000 + 13000 = 20750 ms, after
// which it drops away.
constexpr Course kStopAndGo[] = {{10032,
                                  {{{0, -200}, kSame, 1750},
                                   {{}, kSame, 2000, UseSkill<1>},
                                   {{40, 75}, kSame, 2000},
                                   {{}, kSame, 1000},
                                   {{40, 100}, kSame, 1000},
                                   {{}, kSame, 13000},
                                   {{0, -200}, {0, -100}}}}};

// clang-format off
constexpr UnitScript kScripts[] = {
    {kHaltAndFire, 200, {{0, 1500}}},
    {kHaltThenRoute, 0},
    {kSideEntries, 205, {{0, 20}}},
    {kDive, 205, {{0, 10}}},
    {10011, 208, {{0, 1000}}, {}, timer_cb_10011},
    {kFallAndFire, 205, {{0, 200}}},
    {10017, 208, {{0, 10}}, {Upright, Turned<0>}, timer_cb_10017},
    {kHaltAtPost, 0, {{0, 10}}, {Upright}},
    {kTransformAtPost, 212, {{0, 10}}, {Upright}},
    {kToursToPost, 0, {{0, 10}}, {Upright}},
    {kStopAndGo, 208, {{0, 10}}, {Upright}},
    {10033, 208, {{0, 10}}, {}, timer_cb_10033},
    {10034, 208, {{0, 10}}, {}, timer_cb_10034},
    {kLateExits, 208, {{0, 10}}},
    {kCrossing, 208, {{0, 10}}},
    {kLateUprightTours, 0, {{4, 10}}},
    {kTourAtOnce, 0, {{1, 1000}}, {Upright}},
};

}  // namespace

std::span<const UnitScript> UnitsRouteFlyers() { return kScripts; }
