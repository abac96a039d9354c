// Enemies that swing through arcs, and ones that take a post, fire there by themselves and drift.
#include "battle/scripts/units/flights.h"

namespace {

// The rows come in pairs that mirror each other: the second of a pair has the sign of both its
// angle and its side reversed.
constexpr QuarterTurn kTurns[] = {
    {107, 30, 1, 1500, EndPush}, {108, -30, -1, 1500, EndPush}, {144, 135, 1, 1250}, {145, -135, -1, 1250}};
constexpr QuarterTurn kWhirlingTurns[] = {
    {111, 135, 1, 1250}, {112, -135, -1, 1250}, {113, 30, 1, 1500, EndPush}, {114, -30, -1, 1500, EndPush}};
constexpr QuarterTurn kSwoops[] = {{314, 30, 1, 1500, EndPush}, {315, -30, -1, 1500, EndPush}};

// Sinks to its post and moves to and fro there.
struct ToAndFro {
  int id;
  float fall, speed;
  int ms, wait;
  // Chance picks slot 0 or 1, which decides just the side it turns to first. The wait counts from
  // the start, not from the arrival: 109 sinks for 2000 of its 3000 ms and so rests for 1000 at
  // its post.
  void Start(BarrageObj* o) const { SettleBy(o, {0, -fall}, unsigned(ms)), Arm(o, Rand(2), wait); }
  void operator()(BarrageObj* o, int slot) const {
    // The position is read here and not in Start, because the unit has now sunk to its post. It
    // moves between 100 to the left and 100 to the right of it.
    const BS_Vec2 at = GetPos(o);
    const float first = slot == 0 ? 100 : -100;
    SkillsOn(o), Move(o, {speed, 0}), Follow(o, {{at.x + first, at.y}, {at.x - first, at.y}}, true);
  }
};
constexpr ToAndFro kToAndFro[] = {{109, 400, 30, 2000, 3000}, {110, 600, 50, 2500, 3500}};

// The two courses are alike; what sets the ids apart is the sign in Swing. The table arms slot 0
// at 1570 ms, which ends the circle.
constexpr Course kSwings[] = {{115, {{{0, 400}, {0, -800}, 500, EndCircle}, Stay(0, SkillsOn)}},
                              {116, {{{0, 400}, {0, -800}, 500, EndCircle}, Stay(0, SkillsOn)}}};
// In degrees per second, 57.295784 * 1.57 s makes just under 90, so the swing is a quarter circle
// by the time slot 0 ends it. 116 turns the other way.
void Swing(BarrageObj* o) { CircleBy(o, {0, 400}, MemberOf<Course>(o).id == 115 ? 57.295784f : -57.295784f); }

// Halts at its post, fires, and after a while drifts.
using Drift = std::initializer_list<Step>;
// Arms the first step of the course again, which makes kBob endless: 2000 ms up, 2000 down, then
// 6000 at rest. The two ways are equally long, so the post does not creep.
void Again(BarrageObj* o) { Arm(o, 0, 6000); }
// clang-format off
constexpr Drift kLeft = {{{0, -30}, kSame, 2000}, {{}, kSame, 1000}, {{-30, 0}, kSame, 2000}, {{}, kSame, 2000}, Then(0, PushTo<300, 240>)};
constexpr Drift kRight = {{{0, -30}, kSame, 2000}, {{}, kSame, 1000}, {{30, 0}, kSame, 2000}, {{}, kSame, 2000}, Then(0, PushTo<300, 120>)};
constexpr Drift kBob = {{{0, 30}, kSame, 2000}, {{0, -30}, kSame, 2000}, {{}, kSame, 0, Again}};
constexpr Drift kRise = {{{0, -30}, kSame, 2000}, Push({0, 200})};
// clang-format on

struct DriftAtPost {
  int id;
  Deed setOut;
  float x, y;  // 0: as it is
  int wait;
  Drift drift;
  float above = 0;  // its own height
  Deed arrive = None;
  float past = 0;  // halts only so far below its route's end
  // A coordinate of 0 in the row keeps the present one, and above is added only when y is kept.
  // Thus 122 goes to x = 256 and to 23.9 above its starting height, while 117 goes to {300, 1036}
  // from wherever it starts.
  void Start(BarrageObj* o) const {
    const BS_Vec2 at = GetPos(o), post{x != 0 ? x : at.x, y != 0 ? y : at.y + above};
    setOut(o), Follow(o, {Here(), {post.x, post.y}});
    // The halt hangs on coming near a point, not on the end of the route. For 126 the route leads
    // to y = 936 but the point lies at 836.
    SetDisEvtHandler(o, Arrive), SetDisEvt(o, 0, post - BS_Vec2{0, past}, 20);
  }
  // Static because it is handed over as a plain handler, so it looks up its own row through
  // MemberOf. The wait before the drift counts from the arrival, however long the way took.
  static void Arrive(BarrageObj* o, int) {
    const DriftAtPost& self = MemberOf<DriftAtPost>(o);
    Halt(o), self.arrive(o), SkillsOn(o), Arm(o, 0, self.wait);
  }
  // The course is built anew for each slot and keeps nothing between calls; the slot number alone
  // tells how far the drift has come. Copying the list copies no steps, so it has to refer to a
  // namespace constant such as kLeft.
  void operator()(BarrageObj* o, int slot) const { Course{id, drift}(o, slot); }
};
void PlayAttack(BarrageObj* o) { PlayKnown(o, "attack"); }
// The turning is stopped first; otherwise it would move the angle away from 0 again.
void StandAndPlay(BarrageObj* o) { StopAutoRotation(o), SetAngle(o, 0), Upright(o), PlayAttack(o); }
// clang-format off
constexpr DriftAtPost kTurningAtPost[] = {{121, Moving<200, 0>, 0, 836, 5000, kBob, 0, StandAndPlay}};
constexpr DriftAtPost kAtPost[] = {
    {117, Moving<150, 0>, 300, 1036, 1500, kLeft},
    {118, Moving<150, 0>, 150, 836, 1500, kLeft},
    {119, Moving<-150, 0>, 490, 836, 1500, kRight},
    {120, Moving<-150, 0>, 340, 636, 1500, kRight},
    {122, Head<200, 240>, 256, 0, 10000, kRise, 23.9f},
    {123, Head<200, 240>, 128, 0, 10000, kRise, 17.2f},
    {124, Head<200, 120>, 384, 0, 10000, kRise, 23.9f},
    {125, Head<200, 120>, 512, 0, 10000, kRise, 17.2f},
    {126, Moving<200, 0>, 0, 936, 5000, kBob, 0, PlayAttack, 100},
};

constexpr UnitScript kScripts[] = {
    {kTurns, 208},
    {kWhirlingTurns, 208, {}, {SpinningAt<720>}},
    {kSwoops, 208, {}, {ArmSoon<4, 1500, 1500>}},
    {kToAndFro, 208, {}, {Upright}},
    {kSwings, 208, {{0, 1570}}, {Upright, Swing}},
    {kTurningAtPost, 208},
    {kAtPost, 208, {}, {Upright}},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsSwingers() { return kScripts; }
