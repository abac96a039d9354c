#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/spirals.h"

namespace {

// Fans from one child and the other in turn.
void pattern_timer_cb_10267(BarrageObj* o, int slot) {
  const int spread = slot == 0 ? 30 : 40;
  Shots(o, 10268, slot).Fan(3, 1000, -spread, spread);
  Arm(o, 1 - slot, 350);
  if (slot == 1 && Last(o, 0, 4)) Die(o);
}

// Single shots from the left and the right muzzle in turn.
void pattern_timer_cb_10269(BarrageObj* o, int slot) {
  constexpr int headings[] = {2, -2, 10, -10, -15, 15};
  const bool left = slot % 2 == 0;
  Shots(o, 1).Fire(600, headings[slot], {left ? -80.f : 80.f, 0});
  slot == 5 ? Die(o) : Arm(o, slot + 1, left ? 50 : 200);
}

// Eight stars that turn one way, then eight that turn the other way.
void pattern_timer_cb_10270(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 2, 25, 8);
  const int n = Count(o, slot);
  Shots(o, 1).Fan(6, 450, slot == 0 ? 10 * n : 20 - 10 * n, slot == 0 ? 60 : -60);
  if (n >= 7) slot == 0 ? Arm(o, 1, 300) : Die(o);
}

// Series of six turning rings of boomerangs; each turns against the one before.
struct pattern_timer_cb_10271 {
  int shots, turnStep, series;
  void operator()(BarrageObj* o, int slot) const {
    if (slot % 2) return Arm(o, slot + 1, 20, 6);
    const int n = Count(o, slot), turn = slot == 2 ? -turnStep : turnStep;
    Shots(o, 10272).Ring(shots, 500, (slot == 4 ? 20 : 10) + turn * n);
    if (n >= 5) slot == 2 * series - 2 ? Die(o) : Arm(o, slot + 1, 500);
  }
};

// clang-format off
constexpr Pattern kFrom10266[] = {
    {10266, 213, Emitter, As<TwoWheels{.ms = 20, .speed = 400}>,
     {{0, 20, 35}, {1, 40, 1}, {3, 80, 1}, {5, 120, 1}, {7, 160, 1},
      {9, 800, 1}, {11, 840, 1}, {13, 880, 1}, {15, 920, 1}, {17, 960, 1}}, KeepWheels},
    {10267, 213, Emitter, pattern_timer_cb_10267, {{0, 10, 1}}},
    {10268, 213, Bullet, ChangeSpeed<200>, {{0, 200, 1}}},
    {10269, 213, Emitter, pattern_timer_cb_10269, {{0, 10, 1}}},
    {10270, 213, Emitter, pattern_timer_cb_10270, {{0, 25, 8}}},
    {10271, 213, Emitter, As<pattern_timer_cb_10271{.shots = 5, .turnStep = 5, .series = 1}>, {{0, 20, 6}}},
    {10272, 213, Bullet, ToAndFro<500>, {{0, 100, 1}}},
    {10273, 213, Emitter, As<pattern_timer_cb_10271{.shots = 5, .turnStep = 5, .series = 2}>, {{0, 20, 6}}},
    {10274, 213, Emitter, As<pattern_timer_cb_10271{.shots = 9, .turnStep = 4, .series = 3}>, {{0, 20, 6}}},
    {10275, 213, Emitter, As<CounterTurningCrosses{.speed = 400, .ms = 30, .pause = 60}>, {{5, 10, 1}, {4, 50, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns10266To10275() { return kFrom10266; }
