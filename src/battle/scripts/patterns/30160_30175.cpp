/*
 * Builds patterns that come in mirrored halves: rising bullets, forking curves and slanted pairs.
 * Some emitters shoot bullets that are themselves rows of the table, and those go on with their
 * own setup and timers. The link between the two is the pattern number alone, so emitter and rows
 * must be changed together.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"

namespace {

void pattern_timer_cb_30163(BarrageObj* o, int slot) {
  // The slot picks both the place and the bullet, so 30164 to 30171 must stay consecutive and in
  // this order. The first four start on the left and have a positive `across`, the last four the
  // reverse.
  constexpr float places[] = {-30, -70, -110, -160, 30, 70, 110, 160};
  Shots(o, 30164 + slot).FireAsIs({places[slot], -120});
}
void setup_30164(BarrageObj* o, const PatternStart&) {
  // The fade takes 1000 ms, as long as the first timer of the rows that use this setup, so the
  // bullet is fully visible when its callback runs.
  ChangeTransparency(o, 0, 1, 1000, 1);
  HoldSprite(o);
}

// Curves and bursts into three.
struct Fork {
  int first, step;
  void operator()(BarrageObj* o, int) const {
    // The slot plays no part, so rows may start it on any. First 350 with step -20 gives 350, 330
    // and 310, the mirror image of 10, 30 and 50.
    Shots(o, 1, 1, 208).Fan(3, -800, first, step);
    Die(o);
  }
};
void pattern_timer_cb_30174(BarrageObj* o, int slot) {
  if (slot == 0) Shots(o, 30172, 0, 200).FireAsIs({-60, -50});
  if (slot == 1) Shots(o, 30173, 0, 200).FireAsIs({60, -50});
}

// Pairs from both sides, each faster and steeper than the one before.
void pattern_timer_cb_30175(BarrageObj* o, int slot) {
  const bool left = slot < 6;
  // Slots 0 to 2 and 6 to 8 both give n from 0 to 2. The left side fires at -28, -26 and -24
  // degrees with speeds 500, 650 and 800; the right side has the same angles with the sign turned.
  const int n = slot % 6, deg = left ? 2 * n - 28 : 28 - 2 * n;
  Shots(o, 10175, 0, 400).Acc(60 * (n + 1), deg).Fire(500 + 150 * n, deg, {left ? -100.f : 100.f, 0});
}

// clang-format off
constexpr Pattern kFrom30160[] = {
    {30160, 0, Emitter, As<CrossingChains{.side = 100, .speed = 250, .faster = 150}>, {{0, 1000, 3}, {7, 1000, 3}}},
    {30161, 101, Bullet},
    {30162, 101, Bullet},
    {30163, 213, Emitter, pattern_timer_cb_30163,
     {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}, {3, 100, 1}, {4, 100, 1}, {5, 100, 1}, {6, 100, 1}, {7, 100, 1}}},
    {30164, 213, Bullet, As<RiseAcross{.speed = 800, .across = 500}>, {{0, 1000, 1}}, setup_30164},
    {30165, 213, Bullet, As<RiseAcross{.speed = 1000, .across = 300}>, {{0, 1000, 1}}, setup_30164},
    {30166, 213, Bullet, As<RiseAcross{.speed = 800, .across = 500}>, {{0, 1000, 1}}, setup_30164},
    {30167, 213, Bullet, As<RiseAcross{.speed = 1200, .across = 300}>, {{0, 1000, 1}}, setup_30164},
    {30168, 213, Bullet, As<RiseAcross{.speed = 800, .across = -500}>, {{0, 1000, 1}}, setup_30164},
    {30169, 213, Bullet, As<RiseAcross{.speed = 1000, .across = -300}>, {{0, 1000, 1}}, setup_30164},
    {30170, 213, Bullet, As<RiseAcross{.speed = 800, .across = -500}>, {{0, 1000, 1}}, setup_30164},
    {30171, 213, Bullet, As<RiseAcross{.speed = 1200, .across = -300}>, {{0, 1000, 1}}, setup_30164},
    {30172, 200, Bullet, As<Fork{.first = 350, .step = -20}>, {{0, 830, 1}},
     As<Drift{.x = -300, .y = 350, .accX = 900, .accY = 0}>},
    {30173, 200, Bullet, As<Fork{.first = 10, .step = 20}>, {{1, 830, 1}},
     As<Drift{.x = 300, .y = 350, .accX = -900, .accY = 0}>},
    {30174, 101, Emitter, pattern_timer_cb_30174, {{0, 10, 1}, {1, 10, 1}}},
    {30175, 0, Emitter, pattern_timer_cb_30175, {{0, 100, 1}, {1, 200, 1}, {2, 300, 1}, {6, 100, 1}, {7, 200, 1}, {8, 300, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30160To30175() { return kFrom30160; }
