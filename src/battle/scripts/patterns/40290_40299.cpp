/*
 * Steers bullets and emitters through small state machines driven by numbered timers. A table row
 * names the callback, the timers that run from the start as slot, delay and repeat count, and in
 * some rows a setup. Callbacks treat the slot as their state and arm the next one, while integer
 * parameters carry values from a shooter to the bullets it fires.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Falls, stops and bursts into four that circle the spot.
void pattern_timer_cb_40291(BarrageObj* o, int slot) {
  if (slot == 1) return SetSpeed(o, {}), Arm(o, 0, 80);
  Shots shots(o, 40292, 0, 200);
  // Parameter 3 comes back in 40292, where it shortens the time on the circle: 190 - 80 = 110 ms.
  shots.With(PointBlock(GetPos(o)).SetInt(3, 80));
  for (int deg : {0, 90, 180, 270}) shots.Fire(300, deg, Polar(24, deg));
  Die(o);
}
void setup_40291(BarrageObj* o, const PatternStart&) { ChangeTransparency(o, 0.1f, 1, 500, 1); }
void pattern_timer_cb_40292(BarrageObj* o, int slot) {
  if (slot == 0) {
    SetSpeed(o, {});
    Arm(o, 1, 50);
  } else if (slot == 1) {
    EnableAutoAngle(o, false);
    Spin(o, -6.981317f);
    Orbit(o, GivenPoint(o), 400);
    Arm(o, 2, 190 - GetIntParam(o, 3));
  } else {
    // Read while it still circles, because the calls below end the orbit and replace the speed.
    const float outward = Heading(o) + 90;
    SetActionType(o, 0);
    StopAutoRotation(o);
    SetSpeed(o, 500, outward);
  }
}
void pattern_timer_cb_40298(BarrageObj* o, int) { SetSpeed(o, 700, FloatVar(o, 0)); }
void setup_40298(BarrageObj* o, const PatternStart&) {
  // Place 2 with a factor of 1 gives heading -60 and a wait of 800 - 400 = 400 ms, so higher
  // places leave sooner. From place 4 on no wait would be left.
  const int place = GetIntParam(o, 0), heading = -30 * place * GetIntParam(o, 1);
  Arm(o, 0, 800 - 200 * place);
  HoldSprite(o, heading * kPi / 180);
  FloatVar(o, 0) = heading;
}
void pattern_timer_cb_40299(BarrageObj* o, int) {
  Shots shots(o, 211);
  for (int i = 0; i < 4; ++i) {
    const float x = 50 + 20 * i, y = -150 + 20 * i;
    shots.Launch({x, y}).Launch({-x, y});
  }
  Die(o);
}

// clang-format off
constexpr Pattern kFrom40290[] = {
    {40290, 200, Emitter, As<TwoGuns{.pattern = 1, .speed = 500, .x = 20, .shots = 4}>, {{0, 100, 4}, {1, 100, 4}},
     KeepStart<0>},
    {40291, 213, Bullet, pattern_timer_cb_40291, {{1, 1000, 1}}, setup_40291},
    {40292, 200, Bullet, pattern_timer_cb_40292, {{0, 80, 1}}},
    {40293, 213, Bullet, TurnDown<700>, {{0, 800, 1}}},
    {40294, 213, Bullet, TurnDown<700>, {{0, 700, 1}}},
    {40295, 213, Bullet, TurnDown<700>, {{0, 600, 1}}},
    {40296, 213, Bullet, TurnDown<700>, {{0, 500, 1}}},
    {40297, 213, Bullet, TurnDown<700>, {{0, 400, 1}}},
    {40298, 213, Bullet, pattern_timer_cb_40298, {}, setup_40298},
    {40299, 213, Emitter, pattern_timer_cb_40299, {{0, 10, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40290To40299() { return kFrom40290; }
