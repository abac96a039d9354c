/*
 * Splits bullets, sends rings round a moving centre and fires volleys in time with a pulsing
 * spark. Control passes from slot to slot inside a bullet and from pattern to pattern through the
 * shots it fires, with the centre and the waiting turn handed over as parameters. Shooter and
 * spark run on separate timers that agree only because their delays add up to the same moments.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void SplitInTwo(BarrageObj* o, BS_Vec2 offset = {}) { Shots(o, 40342).Fan(2, 300, -30, 60, offset); }
void pattern_timer_cb_40341(BarrageObj* o, int) { SplitInTwo(o, {0, -50}); }
void pattern_timer_cb_40342(BarrageObj* o, int slot) {
  if (slot == 0) return SetSpeed(o, {}), Arm(o, 1, 200);
  // The children have the same pattern as their parent, so the number doubles every 1100 ms: 2, 4,
  // 8.
  SplitInTwo(o);
  Die(o);
}
// Circles a sinking point, flies off and comes back.
void pattern_timer_cb_40343(BarrageObj* o, int slot) {
  // Taken up front, so slot 1 brakes along the heading it had on the circle.
  const float heading = Heading(o);
  switch (slot) {
    case 0: Orbit(o, GivenPoint(o), 180, Polar(340, 0)); break;
    case 1:
      LeaveOrbit(o, 300);
      // It leaves at 300 and loses 300 a second, so it stops after one second and then flies back.
      SetSpeedAcc(o, -300, heading);
      Arm(o, 2, 5000);
      break;
    case 2: Die(o); break;
    case 4: SetCtSpeed(o, {}); break;
  }
}
void setup_40343(BarrageObj* o, const PatternStart&) {
  Spin(o, 2 * kPi);
  InvalidOutCheck(o, true);
  Arm(o, 1, 200 * GetIntParam(o, 3) + 800);
}
void pattern_timer_cb_40344(BarrageObj* o, int) {
  const BS_Vec2 centre = GetPos(o) - BS_Vec2{0, 50};
  Shots shots(o, 40343);
  shots.From(centre).With(PointBlock(centre).SetInt(3, 1));
  for (int deg = 0; deg < 360; deg += 40) shots.Fire(0, 0, Polar(50, deg));
  // The parameters set above still hold here, so the inner ring gets the same centre and the same
  // turn.
  shots.Of(40368).Child(1);
  for (int deg = 0; deg < 360; deg += 60) shots.Fire(0, 0, Polar(25, deg));
  Die(o);
}
// A spark that pulses three times.
void pattern_timer_cb_40345(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      ChangeTransparency(o, 0, 1, 400, 1);
      BarrageScaleTo(o, 0.8f, 500);
      Arm(o, 1, 500);
      break;
    case 1: BarrageScaleTo(o, 0.3f, 400), Arm(o, 2, 400); break;
    // Goes back to slot 1 until the third time, then on to the fade. A whole life takes 2600 ms.
    case 2: BarrageScaleTo(o, 0.8f, 100), Arm(o, Last(o, 0, 3) ? 3 : 1, 100); break;
    case 3:
      ChangeTransparency(o, 1, 0, 400, 1);
      BarrageScaleTo(o, 0.1f, 500);
      Arm(o, 4, 600);
      break;
    case 4: Die(o); break;
  }
}
void pattern_timer_cb_40347(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 500, 3);
  if (slot == 0) {
    Shots(o, 40345).Fire(0, 0, {0, -100});
    // Remembered so that the volleys come from the place of the spark, even if the emitter has
    // moved since.
    Keep(o, 1, GetPos(o) - BS_Vec2{0, 100});
    return Arm(o, 2, 500);
  }
  const int n = Count(o, 0);
  // The volleys come 1000, 1500 and 2000 ms after the spark was fired, just when it has grown back
  // to 0.8. Changing a delay here or in 40345 breaks that match.
  Shots(o, n == 1 ? 40361 : 40346, n + 1).From(Kept(o, 1)).Fan(4, 600, -24, 16);
  if (n >= 2) Die(o);
}
void pattern_timer_cb_40348(BarrageObj* o, int) {
  Shots shots(o, 40349);
  for (BS_Vec2 place : {BS_Vec2{130, -100}, {100, 20}, {120, 120}, {-130, -100}, {-100, 20}, {-120, 120}})
    shots.Fire(0, 0, place);
}
void pattern_timer_cb_40349(BarrageObj* o, int slot) {
  if (slot == 0) return ChangeTransparency(o, 0, 1, 700, 1), Arm(o, 1, 1000);
  if (slot == 2) return StopAccelerating(o, slot);
  // Aimed only now, from the place of each bullet, and read once so that speed and acceleration
  // agree.
  const float aim = Aim(o);
  SetSpeed(o, 50, aim);
  SetSpeedAcc(o, 800, aim);
  Arm(o, 2, 1000);
}

// clang-format off
constexpr Pattern kFrom40340[] = {
    {40340, 213, Bullet, Zigzag<-45>, {{0, 500, 1}}, Spinning<1>},
    {40341, 213, Emitter, pattern_timer_cb_40341, {{0, 10, 1}}},
    {40342, 213, Bullet, pattern_timer_cb_40342, {{0, 900, 1}}, Spinning<2>},
    {40343, 213, Bullet, pattern_timer_cb_40343, {{0, 0, 1}, {4, 1000, 1}}, setup_40343},
    {40344, 213, Emitter, pattern_timer_cb_40344, {{0, 0, 1}}},
    {40345, 213, Bullet, pattern_timer_cb_40345, {{0, 0, 1}}, Spinning<2>},
    {40346, 213, Bullet, ChangeSpeed<325>, {{0, 800, 1}}},
    {40347, 213, Emitter, pattern_timer_cb_40347, {{0, 50, 1}}},
    {40348, 213, Emitter, pattern_timer_cb_40348, {{0, 10, 1}}},
    {40349, 213, Bullet, pattern_timer_cb_40349, {{0, 0, 1}}, Spinning<1>},
};

}  // namespace

std::span<const Pattern> Patterns40340To40349() { return kFrom40340; }
