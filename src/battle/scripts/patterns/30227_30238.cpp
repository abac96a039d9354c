/*
 * Shoots pairs, aimed fans, rings and columns that run up the screen. One large callback serves
 * five rows, which differ only in the slots they start, so a row is put together by choosing
 * slots, delays and repeats. Slots there count their own shots, and some arm a follow-up sweep
 * once they have fired enough. Smaller callbacks rely on a value saved by an earlier step.
 */
#include <span>

#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_30227(BarrageObj* o, int) {
  Shots pairs(o, 1);
  // The three directions are 60 degrees apart, and the second bullet makes them symmetrical: -62
  // and -58, -2 and 2, 58 and 62.
  for (int deg : {-62, -2, 58}) pairs.Fire(450, deg + 4).Fire(450, deg);
}

// Aimed at where the hero was at the start.
void pattern_timer_cb_30228(BarrageObj* o, int) {
  // The target stays fixed but the angle is worked out from the present position, so the fan still
  // points there if the emitter moves.
  Shots(o, 2).Fan(3, 600, AngleFromVector(Kept(o, 0) - GetPos(o)) - 20, 20);
}
void setup_30228(BarrageObj* o, const PatternStart&) { Keep(o, 0, GetHeroPosition()); }

void pattern_timer_cb_30229(BarrageObj* o, int slot) {
  if (slot == 0) return void(Shots(o, 309).With(PointBlock(GetPos(o))).LaunchRing(12, 10, IntVar(o, 3)));
  // The table starts on slot 1, which draws the angle before slot 0 uses it 10 ms later. Both
  // rounds thus get a new one.
  IntVar(o, 3) = LooseRand() % 360;
  Arm(o, 0, 10);
}

void pattern_timer_cb_30230(BarrageObj* o, int) { Shots(o, 1).Ring(4, 450, 10 * Count(o, 1)); }

// Columns up the screen, and sweeps that start the ones back.
void pattern_timer_cb_30232(BarrageObj* o, int slot) {
  // This ends the emitter whatever the other slots have left, so the delay a row gives slot 10
  // limits how long it runs.
  if (slot == 10) return Die(o);
  const int n = Count(o, slot), turn = 2 * n;
  Shots column(o, 30238), shots(o, 1);
  switch (slot) {
    case 0: column.Fire(1000, 180); break;
    case 1: column.Fire(1500, 180, {20, 0}); break;
    case 2: column.Fire(1500, 180, {-20, 0}); break;
    case 3: shots.Fire(2000, 188 - turn); break;
    case 4: shots.Fire(2000, 172 + turn); break;
    case 5: Shots(o, 10000, 1).Fire(1500, 165 + 5 * n, {30, 0}); break;
    case 6: Shots(o, 10000, 1).Fire(1500, 195 - 5 * n, {-30, 0}); break;
    case 7: column.Fire(2000, 180); break;
    case 8: column.Child(1).Fire(2000, 175, {120, 0}); break;
    case 9: column.Child(1).Fire(2000, 185, {-120, 0}); break;
    case 11: shots.Fire(2000, 170 + turn); break;
    case 12: shots.Fire(2000, 190 - turn); break;
    case 13: column.Child(2).Fire(2000, 175, {120, 0}); break;
    case 14: column.Child(2).Fire(2000, 185, {-120, 0}); break;
    case 15: shots.Child(2).Fire(2000, 175 + turn, {120, 0}); break;
    case 16: shots.Child(2).Fire(2000, 185 - turn, {-120, 0}); break;
    case 17: column.Child(3).Fire(2000, 180); break;
    case 18: column.Child(3).Fire(2000, 177, {80, 0}); break;
    case 19: column.Child(3).Fire(2000, 183, {-80, 0}); break;
  }
  // Slot 3 sweeps from 188 to 170 in ten shots, and slot 11 takes over at 170 and goes back up;
  // slot 4 hands over to slot 12 at 190 in the same way. Moving one sweep's end means moving the
  // other's start.
  if ((slot == 3 || slot == 4) && n >= 9) Arm(o, slot + 8, 50, 10);
  // Here the sixth column starts slot 15 or 16, a sweep from the same side.
  if ((slot == 13 || slot == 14) && n >= 5) Arm(o, slot + 2, 50, 5);
}

// clang-format off
constexpr Pattern kFrom30227[] = {
    {30227, 213, Emitter, pattern_timer_cb_30227, {{1, 10, 1}}},
    {30228, 213, Emitter, pattern_timer_cb_30228, {{0, 150, 3}}, setup_30228},
    {30229, 300, Emitter, pattern_timer_cb_30229, {{1, 400, 2}}},
    {30230, 213, Emitter, pattern_timer_cb_30230, {{0, 25, 6}}},
    {30231, 200, Emitter, As<QuickFan{.pattern = 10313, .shots = 5, .speed = 1000, .first = -20, .step = 10}>,
     {{0, 20, 5}}},
    {30232, 213, Emitter, pattern_timer_cb_30232, {{0, 20, 1}, {10, 210, 1}}},
    {30233, 213, Emitter, pattern_timer_cb_30232, {{1, 20, 1}, {2, 20, 1}, {10, 160, 1}}},
    {30234, 213, Emitter, pattern_timer_cb_30232, {{3, 50, 10}, {4, 50, 10}, {10, 500, 1}}},
    {30235, 213, Emitter, pattern_timer_cb_30232, {{7, 50, 20}, {8, 50, 20}, {9, 50, 20}, {10, 1010, 1}}},
    {30236, 213, Emitter, pattern_timer_cb_30232,
     {{18, 50, 10}, {19, 50, 10}, {5, 50, 3}, {6, 50, 3}, {13, 50, 6}, {14, 50, 6}, {17, 50, 10}, {10, 510, 1}}},
    {30237, 400, Bullet, nullptr, {}, As<Growing{.percent = 200, .ms = 500}>},
    {30238, 400, Bullet, nullptr, {}, As<Growing{.percent = 200, .ms = 500}>},
};

}  // namespace

std::span<const Pattern> Patterns30227To30238() { return kFrom30227; }
