#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Rings whose bullets are told the centre and where the hero was at the start.
void pattern_timer_cb_30176(BarrageObj* o, int) {
  const BS_Vec2 centre = Kept(o, 3);
  const ExtraParam block = PointBlock(centre).SetInt(3, IntVar(o, 1)).SetInt(4, IntVar(o, 2));
  Shots(o, 351).From(centre).With(block).LaunchRing(8, 30);
}
void setup_30176(BarrageObj* o, const PatternStart&) {
  Keep(o, 1, GetHeroPosition());
  Keep(o, 3, GetPos(o) - BS_Vec2{0, 50});
}

void pattern_timer_cb_30177(BarrageObj* o, int slot) {
  Shots(o, 1).Pair(400, slot == 0 ? 2 : 0, {-50, -50});
  if (slot == 0) Arm(o, 1, 100);
}

void pattern_timer_cb_30178(BarrageObj* o, int slot) {
  Shots shots(o, slot == 0 ? 30414 : 30415);
  for (int i = 0; i < 6; ++i) shots.With(ExtraParam().SetInt(1, i)).Launch({-30, 0}).Launch({30, 0});
  slot == 0 ? Arm(o, 1, 50) : Die(o);
}

// Two sets of three rings, each faster.
void pattern_timer_cb_30179(BarrageObj* o, int slot) {
  if (slot == 3) return Arm(o, 1, 50, 3);
  if (slot == 4) return Die(o);
  const int n = Count(o, slot);
  Shots(o, 140).Ring(5, 200 + 50 * n, 36 * slot - n);
  if (n >= 2) Arm(o, slot + 3, 500);
}

void pattern_timer_cb_30180(BarrageObj* o, int) {
  const BS_Vec2 centre = Kept(o, 1);
  Shots(o, 10294).From(centre).With(PointBlock(centre)).LaunchRing(8, 35);
}
void setup_30180(BarrageObj* o, const PatternStart&) { Keep(o, 1, GetPos(o) - BS_Vec2{0, 50}); }

// Slanted lines that spread, from the left and later from the right.
void pattern_timer_cb_30181(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 70, 3);
  const int side = slot == 0 ? 1 : -1;
  Shots line(o, 1);
  line.From(Kept(o, slot == 0 ? 1 : 3));
  for (int i = 2; i >= -2; --i) line.Fire(550, side * (10 + 10 * i), {15.f * side * i, -8.f * i});
}
void setup_30181(BarrageObj* o, const PatternStart&) {
  Keep(o, 1, GetPos(o) - BS_Vec2{80, 0});
  Keep(o, 3, GetPos(o) + BS_Vec2{80, 0});
}

// An arrowhead of 60 degrees.
void pattern_timer_cb_30182(BarrageObj* o, int slot) {
  constexpr float tan30 = 0.57735f;
  Shots shots(o, 10045);
  shots.From(Kept(o, 0));
  if (slot == 0) return void(shots.FireY(-400));
  shots.PairY(-400, {32 * slot * tan30, 0});
}

void pattern_timer_cb_30183(BarrageObj* o, int slot) {
  Shots(o, 10000).Ring(8, 400, slot == 0 ? 0 : -10);
  if (slot == 0) Arm(o, 1, 25);
}

void pattern_timer_cb_30184(BarrageObj* o, int) {
  Shots(o, 2).Pair(400, 0, {-60, -50});
  if (Last(o, 0, 15)) Die(o);
}

void pattern_timer_cb_30185(BarrageObj* o, int slot) {
  constexpr int turns[] = {0, -10, -20, 0, 10, 20};
  Shots(o, 10000, slot / 3).Ring(6, 300, turns[slot]);
  if (slot < 5) Arm(o, slot + 1, slot == 2 ? 200 : 25);
}

void pattern_timer_cb_30187(BarrageObj* o, int) {
  Shots(o, 113).With(PointBlock(GetPos(o))).LaunchRing(12, 40);
}

// A ring that creeps inward, then three rings out.
void pattern_timer_cb_30188(BarrageObj* o, int slot) {
  if (slot == 0) return TripleRing(o, 1, 2), Die(o);
  Shots ring(o, 376, 1);
  for (int deg = 0; deg < 360; deg += 30) ring.Fire(1, deg + 180, Polar(100, deg));
  Arm(o, 0, 500);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {30176, 213, Emitter, pattern_timer_cb_30176, {{0, 50, 2}}, setup_30176},
    {30177, 213, Emitter, pattern_timer_cb_30177, {{0, 10, 1}}},
    {30178, 213, Emitter, pattern_timer_cb_30178, {{0, 10, 1}}},
    {30179, 213, Bullet, pattern_timer_cb_30179, {{0, 50, 3}}},
    {30180, 213, Emitter, pattern_timer_cb_30180, {{0, 50, 5}}, setup_30180},
    {30181, 213, Emitter, pattern_timer_cb_30181, {{0, 70, 3}, {2, 1500, 1}}, setup_30181},
    {30182, 300, Emitter, pattern_timer_cb_30182, {{0, 10, 1}, {1, 90, 1}, {2, 170, 1}}, KeepStart<0>},
    {30183, 400, Emitter, pattern_timer_cb_30183, {{0, 450, 3}}},
    {30184, 213, Emitter, pattern_timer_cb_30184, {{0, 30, 15}}},
    {30185, 400, Emitter, pattern_timer_cb_30185, {{0, 650, 3}}},
    {30186, 0, Emitter, CrossingChains<100, 300, 150>, {{0, 500, 3}, {7, 500, 3}}},
    {30187, 213, Emitter, pattern_timer_cb_30187, {{0, 50, 1}}},
    {30188, 213, Emitter, pattern_timer_cb_30188, {{4, 20, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30176To30188() { return kPatterns; }
