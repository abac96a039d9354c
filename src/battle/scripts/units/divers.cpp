// Enemies that take a post and open fire, dive at the hero, or grow before they can be hit.
#include "battle/scripts/units/flights.h"

namespace {

// Slot 0 comes at 1000 ms, after the 800 ms descent of SinkTo, so the unit transforms at its post
// and fires a second later.
void timer_cb_127(BarrageObj* o, int slot) {
  if (slot == 0) TransformToIdle(o), Arm(o, 1, 1000);
  if (slot == 1) SkillsOn(o);
}
// Opens the boxes that Closed shut at the start. The skills follow 500 ms later, at 1500 ms,
// before the fade of 2000 ms is over.
void timer_cb_132(BarrageObj* o, int slot) {
  if (slot == 0) TransformToIdle(o), Arm(o, 1, 500), OpenBoxes(o);
  if (slot == 1) SkillsOn(o);
}
// Needs no look at the slot, since the script arms only slot 0. It comes as the 1000 ms descent
// ends.
void timer_cb_133(BarrageObj* o, int) { HoverLikeBreathe(o, 30, 2000), SkillsOn(o); }

// Takes the hero's position at the moment of the call. Both users set a velocity just before it;
// keep that order.
void DiveAtHero(BarrageObj* o) { AimAt(o, GetHeroPosition(), 20, BarragePathType(0)); }
// Rushes in at 1000 for 200 ms, about 200 units, and then falls on at 200.
constexpr Flight kDrop[] = {{130, {0, -1000}, 200, {{{0, -200}, kSame}}}};

struct SlideTo {
  int id;
  float x;
  // Slides only sideways: the height is the one it has at the start. The slide lasts 1000 ms, and
  // slot 0 turns the skills on at its end.
  void Start(BarrageObj* o) const { Settle(o, {x, GetPosY(o)}, 1000, 50); }
  void operator()(BarrageObj* o, int) const { SkillsOn(o); }
};
constexpr SlideTo kSliders[] = {{134, 240}, {135, 100}, {136, 400}, {137, 540}};

// Spirals outward while it grows, and dives.
struct Spiral {
  int id;
  float turn;
  void Start(BarrageObj* o) const {
    // The turn is in degrees per second, so 180 makes one and a quarter rounds in the 2500 ms
    // before the dive. The two units turn opposite ways.
    Spin(o, 4 * kPi), SetRDelta(o, 60), CircleBy(o, {0, -50}, turn), BarrageScaleTo(o, 2, 2500);
  }
  void operator()(BarrageObj* o, int slot) const {
    // Slot 1 comes first, at 1500 ms: the unit can be hit during the last second of its growth,
    // and slot 0 starts the dive at 2500 ms.
    if (slot == 1) OpenBoxes(o);
    if (slot == 0) EndCircle(o), Move(o, {0, 600}), DiveAtHero(o);
  }
};
constexpr Spiral kSpirals[] = {{138, 180}, {139, -180}};

// Armed for 1500 ms, exactly as long as Grow_140 scales it, so it stops, opens and fires at full
// size.
void timer_cb_140(BarrageObj* o, int) { Halt(o), OpenBoxes(o), SkillsOn(o); }
void Grow_140(BarrageObj* o) { StartAutoRotation(o, 4 * kPi, 2000), BarrageScaleTo(o, 2, 1500); }

void timer_cb_141(BarrageObj* o, int slot) {
  switch (slot) {
    // Cancels the entry speed within the second before slot 1: -100 + 100 * 1 = 0. The push stays
    // on until slot 2 reverses it.
    case 0: SetSpeedAcc(o, {0, 100}), Arm(o, 1, 1000); break;
    // The wait is drawn in steps of 10 ms on top of one second: a draw of 37 gives 1370 ms.
    case 1: Arm(o, 2, 1000 + 10 * Rand(100)); break;
    case 2: SetSpeedAcc(o, {0, -100}), Arm(o, 3, 1000); break;
    case 3: EndPush(o); break;
  }
}
void timer_cb_142(BarrageObj* o, int slot) {
  // Slot 2 is armed for the length of the growth, so the slow descent replaces the climb when the
  // full size is reached, 3600 ms after the start.
  if (slot == 0) BarrageScaleTo(o, 2, 2400), Arm(o, 2, 2400);
  if (slot == 2) Move(o, {0, -50});
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {127, 208, {{0, 1000}}, {Upright, SinkTo<936, 800, 50, true>}, timer_cb_127},
    {128, 208, {{0, 1000}}, {Upright, SinkTo<736, 800, 30, true>}, timer_cb_127},
    {129, 208, {}, {Moving<0, -600>, DiveAtHero}},
    {kDrop, 208},
    {132, 211, {{0, 1000}}, {Closed, FadingIn<2000>, Upright}, timer_cb_132},
    {133, 208, {{0, 1000}}, {Upright, SinkTo<936, 1000, 50>}, timer_cb_133},
    {kSliders, 208, {{0, 1000}}, {Upright}},
    {kSpirals, 208, {{0, 2500}, {1, 1500}}, {Closed}},
    {140, 208, {{0, 1500}}, {Closed, Grow_140, Moving<0, 50>}, timer_cb_140},
    {141, 208, {}, {Moving<0, -100>, Upright, Turned<180>, ArmSoon<0, 4000, 2000>}, timer_cb_141},
    {142, 208, {{0, 1200}}, {Closed, Upright, Turned<180>, Moving<0, 250>}, timer_cb_142},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsDivers() { return kScripts; }
