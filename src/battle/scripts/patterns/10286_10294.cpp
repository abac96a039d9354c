#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/scripts/patterns/families.h"

namespace {

void pattern_timer_cb_10286(BarrageObj* o, int) { SetCircleCollision(o, 1); }
void setup_10286(BarrageObj* o, const PatternStart&) { Orbit(o, GivenPoint(o), 720, GivenPoint(o, 3)); }

// A star at one of seven places, never twice in a row at the same; the eighth place is none.
void pattern_timer_cb_10288(BarrageObj* o, int) {
  constexpr BS_Vec2 places[] = {{100, 568}, {540, 568}, {210, 758}, {430, 758}, {320, 948}, {210, 378}, {430, 378}};
  int place = Rand(8);
  if (place == IntVar(o, 1)) ++place;
  IntVar(o, 1) = place;
  if (place != 7) Shots(o, 10289).From(places[place % 8]).Launch();
  if (Last(o, 0, 10)) Die(o);
}
void setup_10289(BarrageObj* o, const PatternStart&) { PlayGlobalEffect(o, 702); }

// Rings in pairs, which step down the screen.
void pattern_timer_cb_10290(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 500, 5);
  const bool outer = slot == 1;
  const int n = Count(o, slot), step = outer ? 87 : 72;
  Shots ring(o, 10000);
  ring.From({320, 936 - 200.f * float(n)});
  for (int i = 0; i < (outer ? 4 : 5); ++i)
    ring.Acc(outer ? 70 : 50, step * i).Twins(outer ? 400 : 300, step * i, {outer ? -240.f : -80.f, 0});
  if (outer && n >= 4) Die(o);
}

// Rings that close in on a point above the emitter, then bursts from there.
void pattern_timer_cb_10291(BarrageObj* o, int slot) {
  const BS_Vec2 middle{0, 150};
  if (slot == 0) {
    Shots ring(o, 10292);
    for (int deg = 0; deg < 360; deg += 10) ring.Fire(1, deg + 180, middle + Polar(200, deg));
    if (Last(o, 1, 15)) Arm(o, 2, 1500);
  } else if (slot == 1) {
    Shots(o, 1, 1).Ring(12, 500, 0, middle);
    if (Last(o, 0, 4)) Die(o);
  } else {
    Arm(o, 1, 100, 8);
  }
}
void pattern_timer_cb_10292(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  SetSpeed(o, BS_Vec2{});
  Arm(o, 1, 500);
}
void setup_10292(BarrageObj* o, const PatternStart&) { Go(o, 200); }

// Three wheels, which then fall.
void pattern_timer_cb_10293(BarrageObj* o, int) {
  Shots wheels(o, 10294);
  for (int deg = 0; deg < 360; deg += 45)
    for (BS_Vec2 place : {BS_Vec2{0, 0}, {-80, 50}, {80, 50}}) {
      const BS_Vec2 hub = Kept(o, 1) + place;
      wheels.From(hub).With(PointBlock(hub)).Launch(Polar(35, deg));
    }
}
void setup_10293(BarrageObj* o, const PatternStart&) { Keep(o, 1, GetPos(o) - BS_Vec2{0, 50}); }
void pattern_timer_cb_10294(BarrageObj* o, int) { Orbit(o, GivenPoint(o), 360, Polar(800, 0)); }

// clang-format off
constexpr Pattern kPatterns[] = {
    {10286, 213, Bullet, pattern_timer_cb_10286, {{0, 10, 1}}, setup_10286},
    {10287, 300, Emitter, pattern_timer_cb_10065, {{0, 50, 1}, {1, 150, 1}, {2, 250, 1}, {3, 350, 1}, {4, 175, 1}}, KeepStart<0>},
    {10288, 213, Emitter, pattern_timer_cb_10288, {{0, 800, 10}}},
    {10289, 213, Emitter, Burst<1, 5, 300>, {{0, 1200, 1}}, setup_10289},
    {10290, 400, Emitter, pattern_timer_cb_10290, {{0, 500, 4}, {2, 2500, 1}}},
    {10291, 213, Emitter, pattern_timer_cb_10291, {{0, 200, 15}}},
    {10292, 213, Bullet, pattern_timer_cb_10292, {{0, 1000, 1}}, setup_10292},
    {10293, 213, Emitter, pattern_timer_cb_10293, {{0, 50, 5}}, setup_10293},
    {10294, 213, Bullet, pattern_timer_cb_10294, {{0, 30, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns10286To10294() { return kPatterns; }
