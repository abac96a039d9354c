// Enemies that take a post, switch their skills on and sway, wander, circle or drift there.
#include "battle/scripts/units/flights.h"

namespace {

// Each unit is a small state machine driven by numbered timer slots: the table at the end arms the
// first slots and lists the setup steps, and the handlers arm the slots that follow, with delays
// in milliseconds. Units that differ only in numbers share a struct, whose operator() is the
// handler and whose Start, where there is one, begins the way to the post. A unit first moves into
// place, then switches its skills on and begins its idle motion. The units from 266 to 274 don't
// rely on a fixed delay but poll until their entry has finished.
void timer_cb_251(BarrageObj* o, int slot) {
  const BS_Vec2 at = GetPos(o);
  if (slot == 0) SkillsOn(o), Arm(o, 1, 1000);
  // The box hangs on the place where the unit is when this slot fires: from (300, 986) it spans
  // (200, 786) to (400, 1036), so there is far more room below than above.
  if (slot == 1) StartAutoRouting(o, at - BS_Vec2{100, 200}, at + BS_Vec2{100, 50}, 1000, 80, nullptr);
}
void timer_cb_252(BarrageObj* o, int slot) {
  switch (slot) {
    // Both later slots are counted from here, which leaves two seconds with skills on before slot
    // 2 halts it.
    case 0: Head<50, 195>(o), Arm(o, 1, 1000), Arm(o, 2, 3000); break;
    case 1: SkillsOn(o); break;
    case 2: Halt(o), Arm(o, 3, 3000); break;
    case 3: SetSpeedAcc(o, {200, 0}); break;
  }
}

// At its post it switches its skills on and does one thing more.
struct Post {
  int id;
  BS_Vec2 at;
  Deed there;
  // The way takes 2000 ms and slot 0 is due at 2500, so the unit rests half a second before
  // operator() runs.
  void Start(BarrageObj* o) const { Settle(o, at, 2000, 0); }
  void operator()(BarrageObj* o, int) const { SkillsOn(o), there(o); }
};
void WanderAbove(BarrageObj* o) { StartAutoRouting(o, {100, 550}, {540, 936}, 1000, 80, nullptr); }
// The first four posts form a slope, about 147 further left and 50 lower from one to the next.
// They share one deed, so the slope keeps its shape as it moves on.
constexpr Post kPosts[] = {{253, {540, 836}, Moving<0, 50>},
                           {254, {393, 786}, Moving<0, 50>},
                           {255, {247, 736}, Moving<0, 50>},
                           {256, {100, 686}, Moving<0, 50>},
                           {257, {320, 736}, WanderAbove}};

struct SlideAndFall {
  int id;
  float way;
  void Start(BarrageObj* o) const { SettleBy(o, {way, 0}, 2000, 20); }
  // Traced from the start: the slide ends at 2000 ms, skills come on at 2500, the climb of 100
  // runs from 3500 to 6500, and the fall begins at 7500.
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: SkillsOn(o), Arm(o, 1, 1000); break;
      case 1: SettleBy(o, {0, 100}, 3000, 0), Arm(o, 2, 4000); break;
      // No further slot is armed, so it keeps falling with its skills on.
      case 2: Move(o, {0, -150}); break;
    }
  }
};
constexpr SlideAndFall kSliders[] = {{258, 520}, {259, -520}};

struct HalfCircle {
  int id;
  float centre, turn;
  // A turn of 180 degrees a second, cut by slot 0 after 1000 ms, is half a circle. The unit ends
  // twice the centre's offset away: 600 to the right for 260, 700 to the left for 261. A new turn
  // rate needs a new delay in the table.
  void Start(BarrageObj* o) const { CircleBy(o, {centre, 0}, turn); }
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 0) EndCircle(o), Halt(o), Arm(o, 1, 1000);
    if (slot == 1) SkillsOn(o);
  }
};
constexpr HalfCircle kHalfCircles[] = {{260, 300, -180}, {261, -350, 180}};

// --- 262 to 265: sway where they have settled ---

struct SettleAndSway {
  int id;
  BS_Vec2 way;
  unsigned ms;
  unsigned short beyond;
  int wait;
  Deed there;
  // Slot 0 is armed here and not in the table because the wait differs by row. It must not be
  // shorter than ms, or the deed would begin on the way: 262 travels 3000 and waits 3500, while
  // 264 has 1500 for both.
  void Start(BarrageObj* o) const { SettleBy(o, way, ms, beyond), Arm(o, 0, wait); }
  // Slot 1 is reached only by 264, whose deed arms it; the others do everything in slot 0.
  void operator()(BarrageObj* o, int slot) const { slot == 0 ? there(o) : SwayAndFire(o); }
};
void SwayAndAttack(BarrageObj* o) { Sway(o, 60, 6000, kSideways), Attack(o, 1, kAskBoth), SkillsOn(o); }
void SwayAndPlay(BarrageObj* o) {
  Sway(o, 60, 6000, kSideways), PlayKnown(o, "attack", "start"), SkillsOn(o);
}
void TransformFirst(BarrageObj* o) { Transform(o), Arm(o, 1, 500); }
constexpr SettleAndSway kSettleAndSway[] = {{262, {0, -600}, 3000, 40, 3500, SwayAndFire},
                                            {263, {400, 0}, 2000, 20, 2500, SwayAndAttack},
                                            {264, {0, -600}, 1500, 30, 1500, TransformFirst},
                                            {265, {-400, 0}, 2000, 20, 2500, SwayAndPlay}};

// --- 266 to 274: wait for the end of their entry ---

struct Entering {
  int id;
  // The order is enter at setup, arrive once when the entry is done, and then one second later,
  // just after the skills come on.
  Deed enter, arrive, then;
  void Start(BarrageObj* o) const { enter(o); }
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return SkillsOn(o), then(o);
    // Slot 0 repeats every 100 ms and does nothing until the entry is done. Stopping it here makes
    // arrive run once and keeps slot 1 from being armed again. The repeat count in the table
    // limits the waiting: 500 polls are 50 seconds.
    if (BattleAlgIsDone(o)) Arm(o, 1, 1000), Stop(o, 0), arrive(o);
  }
};
template <int kRight>
void EnterOnArc(BarrageObj* o) {
  EnterBattleAsArc(o, 936, 600, kRight);
}
void EnterOnSine(BarrageObj* o) { EnterBattleAsSin(o, 836, 200, 1); }
void EnterAnywhere(BarrageObj* o) {
  const int x = 200 + Rand(100), y = 700 + Rand(200);
  Settle(o, {float(x), float(y)}, 2000, 30);
}
void EnterSideways(BarrageObj* o) {
  // A unit that starts left of the field goes 500 to the right, say from -100 to 400. The others
  // go to an x between 300 and 400, wherever they started.
  const float x = GetPosX(o) < 0 ? GetPosX(o) + 500 : float(300 + Rand(100));
  Settle(o, {x, GetPosY(o)}, 2000, 30);
}
template <int kX, int kSpeed>
void ShiftTo(BarrageObj* o) {
  StartShiftMove(o, {kX, GetPosY(o)}, kSpeed);
}
void Open(BarrageObj* o) { OpenBoxes(o); }
void OpenAndTransform(BarrageObj* o) { OpenBoxes(o), TransformToIdle(o); }
void StandAndSway(BarrageObj* o) { Upright(o), Sway(o, 50, 6000); }
void SwayAround(BarrageObj* o) { Sway(o, 50, 6000); }
void SwayWide(BarrageObj* o) { Sway(o, 100, 6000, kSideways); }
// The centre is a fixed point of the field. 273 and 274 arrive at x 520 and 120, 200 to either
// side of it, so they circle on opposite sides.
void CircleAbove(BarrageObj* o) { Circle(o, {320, 786}, 60); }
constexpr Entering kArcs[] = {{266, EnterOnArc<0>, Open, StandAndSway},
                              {267, EnterOnArc<1>, Open, StandAndSway}};
constexpr Entering kSine[] = {{268, EnterOnSine, Upright, SwayAround}};
constexpr Entering kSettlers[] = {{269, EnterAnywhere, OpenAndTransform, SwayWide},
                                  {270, EnterSideways, OpenAndTransform, SwayWide}};
constexpr Entering kShifters[] = {{271, ShiftTo<540, 500>, None, SwayAround},
                                  {272, ShiftTo<390, 500>, None, SwayAround},
                                  {273, ShiftTo<520, 400>, None, CircleAbove},
                                  {274, ShiftTo<120, 400>, None, CircleAbove}};

void timer_cb_275(BarrageObj* o, int) {
  // This runs at 2000 ms, when the fade-in has had its time, so the two fades don't overlap.
  SkillsOn(o), OpenBoxes(o), Sway(o, 50, 6000), Fade(o, 1, 0.7f, 4000, 999);
}

// clang-format off
constexpr Flight kBraking[] = {
    {276, {-400, 0}, 875, {Push({800, 0}, 500), Stay(1000), Then(0, SwayAndFire)}},
};

// A timer entry is slot, delay and, where given, the number of repeats. Rows built from a struct
// table name no handler, since the struct is the handler.
constexpr UnitScript kScripts[] = {
    {251, 208, {{0, 2000}}, {Upright, SinkTo<986, 1500, 10>}, timer_cb_251},
    {252, 208, {{0, 2500}}, {Upright, SinkTo<836, 2000, 10>}, timer_cb_252},
    {kPosts, 208, {{0, 2500}}, {Upright}},
    {kSliders, 208, {{0, 2500}}, {Upright}},
    {kHalfCircles, 208, {{0, 1000}}},
    {kSettleAndSway, 208, {}, {Upright}},
    {kArcs, 208, {{0, 100, 99999}}, {Closed}},
    {kSine, 208, {{0, 100, 500}}},
    {kSettlers, 208, {{0, 100, 50000}}, {Upright, Closed}},
    {kShifters, 208, {{0, 100, 500}}, {Upright}},
    {275, 211, {{0, 2000}}, {Closed, FadingIn<2000>, Upright}, timer_cb_275},
    {kBraking, 208, {}, {Upright}},
};
// clang-format on

}  // namespace

std::span<const UnitScript> Units251To276() { return kScripts; }
