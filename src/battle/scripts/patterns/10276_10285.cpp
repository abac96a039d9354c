#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/scripts/patterns/families.h"

namespace {

// Bursts of eight upward, each at an angle of its own.
void pattern_timer_cb_10276(BarrageObj* o, int slot) {
  if (slot == 0) {
    IntVar(o, 0) = 0;
    IntVar(o, 1) = 190 - Rand(20);
    Arm(o, 1, 30, 8);
    if (Last(o, 3, 20)) Die(o);
  } else {
    Shots(o, 10277).Fire(500, IntVar(o, 1), {0, 100});
    if (Last(o, 0, 8)) Stop(o, 1), Arm(o, 0, 80);
  }
}
// May leave the field at the top, and falls back into it.
void pattern_timer_cb_10277(BarrageObj* o, int slot) {
  const BS_Vec2 pos = GetPos(o);
  if (slot == 0 && (pos.y < -200 || pos.x > 640 || pos.x < 0)) Die(o);
  if (slot == 1) SetSpeedAcc(o, {0, -200}), Arm(o, 2, 5000);
  if (slot == 2) StopAccelerating(o, slot);
}
void setup_10277(BarrageObj* o, const PatternStart&) {
  InvalidOutCheck(o, true);
  HoldSprite(o, 0);
}

void pattern_timer_cb_10278(BarrageObj* o, int slot) {
  FoursAndThrees<350, 15, 15>(o, slot);
  if (slot == 1 && Last(o, 0, 15)) Die(o);
}

// Broad fans from two muzzles at once, at three speeds.
void pattern_timer_cb_10280(BarrageObj* o, int) {
  const BS_Vec2 muzzle{-100, 50};
  Shots shots(o, 10281);
  for (int deg = -24; deg <= 24; deg += 12) shots.Twins(800, deg, muzzle).Twins(400, deg, muzzle);
  for (int deg = -18; deg <= 18; deg += 12) shots.Twins(600, deg, muzzle);
}

// Five volleys that open and close again.
void pattern_timer_cb_10282(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 0, 60, 5);
  const int n = Count(o, 0), spread = 3 * std::min(n, 4 - n);
  Shots shots(o, 2, 0, 200);
  shots.From(Kept(o, 2));
  spread == 0 ? shots.Fire(400, 0) : shots.Pair(400, spread);
  if (n >= 4) Die(o);
}

// A mine somewhere in each cell of a grid.
void pattern_timer_cb_10283(BarrageObj* o, int) {
  Shots mines(o, 10284);
  for (float x : {0, 160, 320})
    for (float y : {0, 284, 568}) mines.From(Anywhere(160, 284)).Launch({x, y});
  Die(o);
}
void pattern_timer_cb_10284(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  PlayGlobalEffect(o, 702);
  Shots(o, 1).Fan(3, 400, 45, 90);
  Arm(o, 1, 100);
}
void setup_10284(BarrageObj* o, const PatternStart&) {
  SetAngle(o, Rand(360));
  Spin(o, 1.5f * kPi);
}

// Rings that whirl about a point which drifts down.
void pattern_timer_cb_10285(BarrageObj* o, int) {
  const int first = 60 - LooseRand() % 120, second = 60 - LooseRand() % 120;
  const int x = ToInt(Polar(300, first).x), y = ToInt(Polar(300, second).y);
  Shots(o, 10286).With(PointBlock(GetPos(o)).SetInt(3, x).SetInt(4, y)).LaunchRing(3, 50).LaunchRing(3, 25, 60);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {10276, 213, Emitter, pattern_timer_cb_10276, {{0, 10, 1}}},
    {10277, 213, Bullet, pattern_timer_cb_10277, {{0, 100, PatternTimer::kForever}, {1, 10, 1}}, setup_10277},
    {10278, 200, Emitter, pattern_timer_cb_10278, {{0, 500, 15}, {2, 250, 1}}},
    {10279, 200, Emitter, ThreesAndTwos<1, 300, 6>, {{0, 120, 3}, {2, 60, 1}}, KeepStart<1>},
    {10280, 213, Emitter, pattern_timer_cb_10280, {{0, 10, 1}}},
    {10281, 213, Bullet, ChangeSpeed<200>, {{0, 350, 1}}},
    {10282, 208, Emitter, pattern_timer_cb_10282, {{1, 80, 2}}, KeepStart<2>},
    {10283, 213, Emitter, pattern_timer_cb_10283, {{0, 10, 1}}},
    {10284, 213, Bullet, pattern_timer_cb_10284, {{0, 1000, 1}}, setup_10284},
    {10285, 213, Emitter, pattern_timer_cb_10285, {{0, 350, 6}}},
};

}  // namespace

std::span<const Pattern> Patterns10276To10285() { return kPatterns; }
