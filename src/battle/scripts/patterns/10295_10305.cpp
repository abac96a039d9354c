#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Slanted lines of five, from the left muzzle and then from the right one.
void pattern_timer_cb_10295(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 70, 6);
  const int side = slot == 0 ? 1 : -1;
  Shots line(o, 1);
  line.From(Kept(o, slot == 0 ? 1 : 3));
  for (int i = 2; i >= -2; --i)
    line.Fire(550, side * (10 + 10 * i), {15.f * float(side * i), -8.f * float(i)});
  if (slot == 1 && Last(o, 0, 6)) Die(o);
}
void setup_10295(BarrageObj* o, const PatternStart&) {
  Keep(o, 1, GetPos(o) - BS_Vec2{80, 0});
  Keep(o, 3, GetPos(o) + BS_Vec2{80, 0});
}

// Cascades of six rings: three that turn one way, three the other way.
void pattern_timer_cb_10296(BarrageObj* o, int slot) {
  constexpr int turns[] = {0, -10, -20, 0, 10, 20};
  Shots(o, 10000, slot / 3).Ring(8, 400, turns[slot]);
  if (slot < 5) return Arm(o, slot + 1, slot == 2 ? 200 : 25);
  if (Last(o, 0, 4)) Die(o);
}

// Rings on both sides whose bullets all head for a point of their ring's own.
void pattern_timer_cb_10298(BarrageObj* o, int slot) {
  const BS_Vec2 pos = GetPos(o);
  Shots ring(o, slot < 3 ? 10299 : 10300, slot >= 3);
  if (slot < 3) {
    for (int deg = 0; deg < 360; deg += 30)
      for (BS_Vec2 hub : {pos - BS_Vec2{100, 0}, pos + BS_Vec2{100, 0}})
        ring.From(hub).With(PointBlock(hub)).Launch(Polar(60, deg));
  } else {
    const BS_Vec2 hub = pos + BS_Vec2{slot == 3 ? -150.f : 150.f, 0};
    ring.From(hub).With(PointBlock(hub)).LaunchRing(12, 60);
  }
  slot == 4 ? Die(o) : Arm(o, slot + 1, 300);
}
void setup_10299(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, 400});
  AimAt(o, GivenPoint(o) - BS_Vec2{0, 500}, 20, BarragePathType::Straight);
}
void setup_10300(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, 600});
  AimAt(o, (GivenPoint(o) + GetHeroPosition()) / 2, 20, BarragePathType::Straight);
}

// Turns about a given point that falls.
void setup_10302(BarrageObj* o, const PatternStart&) { Orbit(o, GivenPoint(o), 480, Polar(600, 0)); }
void pattern_timer_cb_10302(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  SetCtSpeed(o, {});
  Arm(o, 1, 800);
}
void setup_10303(BarrageObj* o, const PatternStart&) {
  Orbit(o, GivenPoint(o, 4), 720, Polar(600, GetIntParam(o, 3)));
}
void pattern_timer_cb_10304(BarrageObj* o, int) { Die(o); }
void setup_10304(BarrageObj* o, const PatternStart& start) {
  SetTransparency(o, 0.4f);
  setup_10302(o, start);
}

void pattern_timer_cb_10305(BarrageObj* o, int slot) {
  if (slot == 4) return Die(o);
  Shots shots(o, 10000, slot);
  slot == 2 ? shots.Twins(1500, 180, {45, 0}) : shots.Fire(1500, 177 + 6 * slot);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {10295, 213, Emitter, pattern_timer_cb_10295, {{0, 70, 6}, {2, 1500, 1}}, setup_10295},
    {10296, 400, Emitter, pattern_timer_cb_10296, {{0, 450, 4}}},
    {10297, 0, Emitter, FiveCrossingChains<300>, {{0, 500, 5}, {7, 500, 5}}},
    {10298, 213, Emitter, pattern_timer_cb_10298, {{0, 10, 1}}},
    {10299, 213, Bullet, nullptr, {}, setup_10299},
    {10300, 213, Bullet, nullptr, {}, setup_10300},
    {10301, 213, Emitter, FallingFigures<10302, 10303, 10304, 240>, {{0, 10, 1}, {2, 1200, 1}}, KeepStart<1>},
    {10302, 213, Bullet, pattern_timer_cb_10302, {{0, 400, 1}}, setup_10302},
    {10303, 213, Bullet, nullptr, {}, setup_10303},
    {10304, 213, Bullet, pattern_timer_cb_10304, {{0, 400, 1}}, setup_10304},
    {10305, 300, Emitter, pattern_timer_cb_10305, {{0, 100, 5}, {1, 100, 5}, {2, 100, 5}, {4, 510, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns10295To10305() { return kPatterns; }
