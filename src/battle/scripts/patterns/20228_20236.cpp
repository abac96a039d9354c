#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Guns that swing on both sides, and fans from there.
void pattern_timer_cb_20228(BarrageObj* o, int slot) {
  if (slot < 4) return SwingingStream<SideGuns>(o, slot);
  Shots fans(o, 1, 1);
  for (int deg = -45; deg <= 45; deg += 30) fans.Twins(450, deg, {-150, 0});
}

// Five that cross from the left, each from further out, then five from the right.
void pattern_timer_cb_20229(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 2, 30, 5);
  const int n = Count(o, slot), side = slot == 0 ? -1 : 1;
  Shots(o, 1).Fire(850, 20 * side, {float(side * (100 + 10 * n)), 0});
  if (n >= 4) slot == 0 ? Arm(o, 1, 100) : Die(o);
}

// A fan that turns; its slower bullets gain speed sooner.
void pattern_timer_cb_20230(BarrageObj* o, int) {
  const int n = Count(o, 0);
  Shots fan(o, 1);
  for (int i = 0; i < 5; ++i) {
    const int deg = 30 * n - 45 + 2 * i;
    fan.Acc(100 * i, deg).Fire(600 - 50 * i, deg, {0, -50});
  }
  if (n >= 17) Die(o);
}

// Five bursts of four pairs that open.
void pattern_timer_cb_20231(BarrageObj* o, int) {
  const int n = Count(o, 0), deg = 8 * n;
  Shots(o, 1).Pair(800, deg, Polar(20, deg) - BS_Vec2{180, 0});
  if (n < 3) return;
  if (Last(o, 1, 5)) return Die(o);
  IntVar(o, 0) = 0;
  Arm(o, 0, 50, 4);
}

// Parks below the start; all leave straight up.
void setup_20236(BarrageObj* o, const PatternStart& start) {
  o->m_oAttr.Position = start.m_oPos;
  o->ShiftToStandby(start.m_oPos + Polar(200, 315 + 30 * start.m_oExtra.GetInt(0)), 800, 40);
  HoldSprite(o);
}
void pattern_timer_cb_20236(BarrageObj* o, int) { SetSpeed(o, 1200, 180); }

// clang-format off
constexpr Pattern kPatterns[] = {
    {20228, 213, Emitter, pattern_timer_cb_20228, {{0, 80, 20}, {4, 1500, 10}}},
    {20229, 213, Emitter, pattern_timer_cb_20229, {{0, 30, 5}}},
    {20230, 213, Emitter, pattern_timer_cb_20230, {{0, 10, 18}}},
    {20231, 213, Emitter, pattern_timer_cb_20231, {{0, 50, 4}}},
    {20232, 213, Emitter, SweepingGuns<150>, {{0, 80, 12}, {4, 1000, 1}}},
    {20233, 213, Emitter, ParkBullets<20234>, {{0, 80, 7}, {1, 640, 1}}, KeepGivenStart},
    {20234, 213, Bullet, LeavePark<165, 5>, {}, ParkOnArc<135, 15, 4>},
    {20235, 213, Emitter, ParkBullets<20236, 4>, {{0, 80, 1}, {1, 120, 1}}, KeepGivenStart},
    {20236, 213, Bullet, pattern_timer_cb_20236, {{0, 1100, 1}}, setup_20236},
};

}  // namespace

std::span<const Pattern> Patterns20228To20236() { return kPatterns; }
