#include <span>

#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/spirals.h"

namespace {

// A spiral around the right wheel's hub, then one the other way around the left one's.
void pattern_timer_cb_30136(BarrageObj* o, int slot) {
  if (slot == 9) return Arm(o, 10, 20, 35);
  const int turn = 20 * Count(o, slot == 0 ? 3 : 8);
  if (slot == 0) Shots(o, 1).From(Kept(o, 1)).Fire(200, 150 + turn, Polar(100, 240 + turn));
  if (slot == 10) Shots(o, 1, 1).From(Kept(o, 12)).Fire(200, 210 - turn, Polar(100, 120 - turn));
}

// Three double arms that turn one way, then the other.
void pattern_timer_cb_30137(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 2, 25, 8);
  const int n = Count(o, slot);
  if (slot == 0) {
    Shots(o, 1).Fan(6, 250, 10 * n, 120);
    if (n >= 7) Arm(o, 1, 300);
  } else {
    Shots(o, 1).Fan(6, 250, 20 - 10 * n, -120);
    if (n >= 7) Die(o);
  }
}

void pattern_timer_cb_30138(BarrageObj* o, int slot) {
  if (slot % 2) return Arm(o, slot + 1, 20, 6);
  constexpr int firsts[] = {10, 10, 20}, turns[] = {4, -4, 4};
  const int stage = slot / 2, n = Count(o, stage);
  Shots(o, 10272, stage).Ring(9, 50, firsts[stage] + turns[stage] * n);
  if (n < 5) return;
  stage < 2 ? Arm(o, slot + 1, 500) : Die(o);
}

// Rings whose bullets leave along the rim, on the right and then on the left.
void pattern_timer_cb_30139(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 2, 100, 3);
  const bool right = slot == 0;
  Shots ring(o, 1);
  ring.From(Kept(o, right ? 1 : 12));
  for (int deg = 0; deg < 360; deg += 20) ring.Fire(260, right ? deg + 90 : deg - 90, Polar(100, deg));
  if (!Last(o, right ? 5 : 0, 3)) return;
  right ? Arm(o, 1, 200) : Die(o);
}

// clang-format off
constexpr Pattern kFrom30136[] = {
    {30136, 213, Emitter, pattern_timer_cb_30136, {{0, 20, 35}, {9, 800, 1}}, KeepWheels},
    {30137, 213, Emitter, pattern_timer_cb_30137, {{0, 25, 8}}},
    {30138, 213, Emitter, pattern_timer_cb_30138, {{0, 20, 6}}},
    {30139, 213, Emitter, pattern_timer_cb_30139, {{0, 100, 3}}, KeepWheels},
    {30140, 213, Emitter,
     As<CounterTurningCrosses{.speed = 350, .ms = 30, .pause = 60, .crosses = 3, .ownChildren = true}>,
     {{5, 10, 1}, {4, 50, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30136To30140() { return kFrom30136; }
