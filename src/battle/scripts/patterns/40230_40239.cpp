/*
 * Handles ids 40230 to 40239, where several emitters launch bullets defined beside them. The
 * longest chain is 40231, which fires 40232 and a set of 40233 markers, after which 40232 fires
 * one more 40233. That bullet serves both as a standing marker and as a fast shot, so its fading
 * and its end hang on its own timers and not on its launcher.
 */
#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/scripts/patterns/orbits.h"

namespace {

// Two columns of markers, and a fast bullet between them.
void pattern_timer_cb_40231(BarrageObj* o, int slot) {
  if (slot == 0) {
    Shots(o, 40232, 1).Fire(1500, 0);
    return;
  }
  Shots markers(o, 40233);
  // Speed 0 leaves the markers where they are placed, at heights -80 to -400 in each column.
  for (float x : {100, -100})
    for (int i = 1; i <= 5; ++i) markers.Fire(0, 0, {x, -80.f * float(i)});
}
void pattern_timer_cb_40232(BarrageObj* o, int) { Shots(o, 40233).Fire(1500, 0); }
void pattern_timer_cb_40233(BarrageObj* o, int slot) {
  if (slot == 2) return Die(o);
  // Slot 0 goes from 0 to 1 and slot 1 back from 1 to 0. The second change starts at 1800 and
  // takes 800, ending at 2600 when slot 2 removes the bullet.
  ChangeTransparency(o, slot, 1 - slot, 800, 1);
}
// Three loose clusters.
void pattern_timer_cb_40234(BarrageObj* o, int) {
  constexpr struct {
    float x;
    int first;
  } shots[] = {{5, -10},  {-5, -10},  {0, -10},  {-105, 0}, {-95, 0},
               {-100, 0}, {105, -20}, {95, -20}, {100, -20}};
  // Each shot makes its own draw, added to first: the middle cluster spreads about 0, the left one
  // starts at 0 and the right one at -20, so the outer clusters lean opposite ways.
  for (const auto& shot : shots) Shots(o, 1).Fire(100, shot.first + Rand(20), {shot.x, -100});
}
// Charges, creeps and shoots down.
void pattern_timer_cb_40235(BarrageObj* o, int slot) {
  // Slot numbers are not the running order: the table gives 3 at 100, 1 at 900, 0 at 1000 and 2 at
  // 1500. Slot 1 starts from the 0.2 that setup_40235 leads up to, and its 600 change ends as slot
  // 2 sends the bullet down.
  switch (slot) {
    case 0: SetSpeed(o, 200, 0); break;
    case 1: ChangeTransparency(o, 0.2f, 1, 600, 1); break;
    case 2: SetSpeed(o, {0, -2000}); break;
    case 3:
      ShowParticleEffect(o, "particle/battle/juqilv.plist", {50, 50}, 0, 1000, 0, 0.05f, 0, false);
      break;
  }
}
void setup_40235(BarrageObj* o, const PatternStart&) {
  BarrageScaleTo(o, 2, 1000);
  ChangeTransparency(o, 0, 0.2f, 500, 1);
}
void pattern_timer_cb_40236(BarrageObj* o, int slot) {
  const std::initializer_list<int> volleys[] = {
      {30, 20, 10, 350, 340, 330, 0}, {25, 15, 5, 355, 345, 335}, {20, 10, 350, 340, 0}};
  // volleys has three rows, so slot 3 must return before it is used as an index.
  if (slot == 3) return Die(o);
  Shots shots(o, 40237);
  for (int deg : volleys[slot]) shots.Fire(600, deg);
}
// Flies sideways.
void setup_40237(BarrageObj* o, const PatternStart&) {
  // The heading in whole degrees becomes radians, plus a quarter turn: 90 gives pi.
  HoldSprite(o, ToInt(Heading(o)) * kPi / 180 + kHalfPi);
}
void pattern_timer_cb_40238(BarrageObj* o, int slot) {
  // Slots 2 and 3 each arm two more rings through slot 0, and slot 4 does so through slot 1.
  if (slot >= 2) return Arm(o, slot == 4 ? 1 : 0, 50, 2);
  AroundHub(o, 40239).LaunchRing(8, 80);
}

// clang-format off
constexpr Pattern kFrom40230[] = {
    {40230, 213, Bullet, As<CircleDownward{.speed = 800, .widening = -60}>, {{0, 30, 1}}},
    {40231, 200, Emitter, pattern_timer_cb_40231, {{0, 200, 1}, {1, 0, 1}}},
    {40232, 200, Bullet, pattern_timer_cb_40232, {{1, 1000, 1}}},
    {40233, 200, Bullet, pattern_timer_cb_40233, {{0, 0, 1}, {1, 1800, 1}, {2, 2600, 1}}},
    {40234, 200, Emitter, pattern_timer_cb_40234, {{0, 150, 5}}},
    {40235, 213, Bullet, pattern_timer_cb_40235, {{0, 1000, 1}, {1, 900, 1}, {2, 1500, 1}, {3, 100, 1}}, setup_40235},
    {40236, 200, Emitter, pattern_timer_cb_40236, {{0, 200, 1}, {1, 600, 1}, {2, 900, 1}, {3, 2000, 1}}},
    {40237, 200, Bullet, nullptr, {}, setup_40237},
    {40238, 213, Emitter, pattern_timer_cb_40238, {{0, 50, 2}, {2, 500, 1}, {3, 1000, 1}, {4, 1500, 1}}, KeepHeroAndHub},
    {40239, 213, Bullet, As<CircleToPoint{.speed = 600, .degreesPerSecond = 150}>, {{0, 30, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40230To40239() { return kFrom40230; }
