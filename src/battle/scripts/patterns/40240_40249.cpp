/*
 * Builds formations from listed places and angles for ids 40240 to 40249, without counters. An
 * emitter places a whole group in one call, and bullets given the same speed and direction hold
 * their arrangement. Bullets such as 40244, 40246 and 40249 then move in stages, each slot arming
 * the next until the last one ends the bullet.
 */
#include <span>

#include "battle/scripts/patterns/setups.h"

namespace {

constexpr BS_Vec2 kDiamond[] = {{0, 0}, {-13, -20}, {13, -20}, {0, -40}};
constexpr BS_Vec2 kLargeDiamond[] = {{0, 0},    {-13, -20}, {13, -20}, {-26, -40},
                                     {26, -40}, {-13, -60}, {13, -60}, {0, -80}};
// Taking the array by reference keeps its length in the type, so one loop serves both diamonds.
// The argument must have static storage, as the namespace constants do.
template <const auto& kPlaces>
void DropAll(BarrageObj* o, int) {
  Shots shots(o, 1);
  for (BS_Vec2 place : kPlaces) shots.Fire(400, 0, place);
}
// Three arrowheads.
void pattern_timer_cb_40242(BarrageObj* o, int) {
  Shots shots(o, 1, 0, 213);
  // 43.3 is 50 * cos 30. Along its heading each arrowhead has a tip 43.3 ahead, a tail 6.7 behind
  // and two wings about 21.7 ahead, 12.5 to either side. All four bullets share deg as their
  // direction, so the shape does not spread.
  for (int deg : {-40, 0, 40})
    shots.Fire(600, deg, Polar(43.3f, deg))
        .Fire(600, deg, Polar(50 - 43.3f, deg + 180))
        .Fire(600, deg, Polar(25, deg + 30))
        .Fire(600, deg, Polar(25, deg + 330));
}
void pattern_timer_cb_40243(BarrageObj* o, int) { Shots(o, 40244, 0, 200).Fire(500, 90); }
// Swings out, back in, and away.
void pattern_timer_cb_40244(BarrageObj* o, int slot) {
  if (slot == 3) return Die(o);
  if (slot == 2) return LeaveOrbit(o), Arm(o, 3, 2700);
  // Outward motion lasts 900 and inward 700 at the same rate, so the bullet is still further out
  // than it began when slot 2 releases it.
  SetRDelta(o, slot == 0 ? 800 : -800);
  Orbit(o, Kept(o, 0), 100);
  Arm(o, slot + 1, slot == 0 ? 900 : 700);
}
void pattern_timer_cb_40245(BarrageObj* o, int) {
  Shots(o, 40246, 0, 300).Fire(200, 167, {80, 0}).Fire(200, 193, {-80, 0}).Of(40247).Child(1).Fire(200, 180);
}
void pattern_timer_cb_40246(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Go(o, 300), Arm(o, 1, 250); break;
    case 1: Go(o, 400), Arm(o, 2, 500); break;
    // The fade and the wait are both 300, so slot 3 ends the bullet once the fade is done; a
    // shorter wait would cut it off.
    case 2: ChangeTransparency(o, 1, 0, 300, 1), Arm(o, 3, 300); break;
    case 3: Die(o); break;
  }
}
void pattern_timer_cb_40247(BarrageObj* o, int) {
  Go(o, 500);
  ChangeTransparency(o, 0, 1, 300, 1);
}
// Starts at the value from which the callback fades in, so there is no jump when slot 0 runs at
// 1000.
void setup_40247(BarrageObj* o, const PatternStart&) { SetTransparency(o, 0); }
void pattern_timer_cb_40248(BarrageObj* o, int) {
  // Of holds for the shots after it, so 40249 is named again for the last one. Angles mirror about
  // 180: 185 with 175, and 150 with 210.
  Shots(o, 40249, 0, 300)
      .Fire(200, 185, {-100, -50})
      .Of(40250)
      .Fire(500, 150, {-40, -30})
      .Of(40251)
      .Fire(500, 210, {40, -30})
      .Of(40249)
      .Fire(200, 175, {100, -50});
}
void pattern_timer_cb_40249(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Go(o, 200), Arm(o, 1, 300); break;
    case 1: Go(o, 700), Arm(o, 2, 2500); break;
    case 2: Die(o); break;
  }
}

// clang-format off
constexpr Pattern kFrom40240[] = {
    {40240, 200, Emitter, DropAll<kDiamond>, {{0, 100, 1}}},
    {40241, 200, Emitter, DropAll<kLargeDiamond>, {{0, 100, 1}}},
    {40242, 200, Emitter, pattern_timer_cb_40242, {{0, 500, 2}}},
    {40243, 213, Emitter, pattern_timer_cb_40243, {{0, 300, 15}}},
    {40244, 200, Bullet, pattern_timer_cb_40244, {{0, 20, 1}}, KeepStartSpinning<3>},
    {40245, 200, Emitter, pattern_timer_cb_40245, {{0, 50, 1}}},
    {40246, 200, Bullet, pattern_timer_cb_40246, {{0, 150, 1}}},
    {40247, 200, Bullet, pattern_timer_cb_40247, {{0, 1000, 1}}, setup_40247},
    {40248, 200, Emitter, pattern_timer_cb_40248, {{0, 50, 1}}},
    {40249, 200, Bullet, pattern_timer_cb_40249, {{0, 150, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40240To40249() { return kFrom40240; }
