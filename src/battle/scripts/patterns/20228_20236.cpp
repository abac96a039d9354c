/*
 * Supplies patterns 20228 to 20236, among them an emitter that fires in bursts and bullets that
 * park before they leave. Parking takes two rows: 20233 names bullet 20234, and 20235 names 20236.
 * The bullet's setup chooses its place, and its callback sends it off later.
 */
#include <span>

#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Five bursts of four pairs that open.
void pattern_timer_cb_20231(BarrageObj* o, int) {
  const int n = Count(o, 0), deg = 8 * n;
  // The angles are 0, 8, 16 and 24 degrees, and the muzzle turns with them on a circle of radius
  // 20 round a point 180 to the left.
  Shots(o, 1).Pair(800, deg, Polar(20, deg) - BS_Vec2{180, 0});
  if (n < 3) return;
  if (Last(o, 1, 5)) return Die(o);
  // Counter 0 counts pairs and has to be cleared, or the next firing would already look like the
  // end of a burst; counter 1 counts the bursts.
  IntVar(o, 0) = 0;
  Arm(o, 0, 50, 4);
}

// Parks below the start; all leave straight up.
void setup_20236(BarrageObj* o, const PatternStart& start) {
  o->m_oAttr.Position = start.m_oPos;
  // Parameters 0 to 3 give 315, 345, 375 and 405 degrees, which puts four bullets evenly on both
  // sides of 0.
  o->ShiftToStandby(start.m_oPos + Polar(200, 315 + 30 * start.m_oExtra.GetInt(0)), 800, 40);
  HoldSprite(o);
}
void pattern_timer_cb_20236(BarrageObj* o, int) { SetSpeed(o, 1200, 180); }

// clang-format off
constexpr Pattern kFrom20228[] = {
    {20228, 213, Emitter, SideGunsAndFans, {{0, 80, 20}, {4, 1500, 10}}},
    {20229, 213, Emitter, ClosingRows<10>, {{0, 30, 5}}},
    {20230, 213, Emitter, As<TurningBundle{.turn = 30, .times = 18}>, {{0, 10, 18}}},
    {20231, 213, Emitter, pattern_timer_cb_20231, {{0, 50, 4}}},
    {20232, 213, Emitter, SweepingGuns<150>, {{0, 80, 12}, {4, 1000, 1}}},
    {20233, 213, Emitter, As<ParkBullets{.bullet = 20234}>, {{0, 80, 7}, {1, 640, 1}}, KeepGivenStart},
    {20234, 213, Bullet, As<LeavePark{.first = 165, .step = 5}>, {},
     As<ParkOnArc{.first = 135, .step = 15, .spinPis = 4}>},
    {20235, 213, Emitter, As<ParkBullets{.bullet = 20236, .atOnce = 4}>, {{0, 80, 1}, {1, 120, 1}}, KeepGivenStart},
    {20236, 213, Bullet, pattern_timer_cb_20236, {{0, 1100, 1}}, setup_20236},
};

}  // namespace

std::span<const Pattern> Patterns20228To20236() { return kFrom20228; }
