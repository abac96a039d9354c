/*
 * Sends streams up the screen through one callback for 30054 to 30058, whose rows pick the slots
 * and end with slot 10. Pattern 30057 adds two swinging streams that keep turn and step in integer
 * variables 7 to 10. Pattern 30058 releases a 30059, which fires its own two arcs around its kept
 * start.
 */
#include <span>

#include "battle/scripts/patterns/setups.h"

namespace {

// A stream's turn swings between 0 and 50 degrees.
void Swing(BarrageObj* o, int turn, int step) {
  // The step turns round on reaching a limit: from 0 in steps of 10, the turn climbs to 50 and
  // then comes back to 0. A step of zero would leave it still.
  const int next = IntVar(o, turn) += IntVar(o, step);
  if (next <= 0 || next >= 50) IntVar(o, step) *= -1;
}
void pattern_timer_cb_30054(BarrageObj* o, int slot) {
  const float speed = Tuned("speed1", 2000);
  Shots shots(o, 1);
  switch (slot) {
    case 0: shots.Fire(speed + 500, 180, {8, 0}); break;
    case 10: Die(o); break;
    case 18: shots.Fire(speed, 180); break;
    case 20: shots.Child(1).Fire(speed, 183, {25, 0}); break;
    case 21: shots.Child(1).Fire(speed, 177, {-25, 0}); break;
    case 22:
      // The shot uses the present turn, and Swing moves it on for the next one. At a turn of 30
      // this side fires at 150 and slot 23 at 210.
      shots.Child(5).Fire(Tuned("speed2", 1000), 180 - IntVar(o, 9), {-40, 50}), Swing(o, 9, 10);
      break;
    case 23: shots.Child(5).Fire(Tuned("speed2", 1000), 180 + IntVar(o, 7), {40, 50}), Swing(o, 7, 8); break;
    case 24: shots.Of(30059).Child(3).FireAsIs({0, 100}); break;
    case 25: shots.Child(3).Fire(speed, 183, {-35, 0}); break;
    case 26: shots.Child(4).Fire(speed, 177, {35, 0}); break;
    case 27: shots.Fire(speed + 50, 180); break;
  }
}
// Variables 8 and 10 are the steps that Swing adds, so the streams need them set before the first
// shot.
void setup_30057(BarrageObj* o, const PatternStart&) { IntVar(o, 8) = IntVar(o, 10) = 10; }

// Two arcs around the start, one each way.
void pattern_timer_cb_30059(BarrageObj* o, int slot) {
  if (slot == 9) return Arm(o, 10, 10, 10);
  // Slot 0 turns one way with counter 3, slot 10 the other with counter 8. On a count of 2, slot 0
  // fires at 160 from the point at 220 degrees, and slot 10 fires at 200 from the point at 140.
  const int way = slot == 0 ? 1 : -1, turn = way * 20 * Count(o, slot == 0 ? 3 : 8);
  Shots(o, 1).From(Kept(o, 1)).Fire(800, 180 - 60 * way + turn, Polar(100, 180 + turn));
}

// clang-format off
constexpr Pattern kFrom30054[] = {
    {30054, 213, Emitter, pattern_timer_cb_30054, {{27, 20, 1}, {10, 200, 1}}},
    {30055, 213, Emitter, pattern_timer_cb_30054, {{25, 20, 1}, {26, 20, 1}, {10, 160, 1}}},
    {30056, 213, Emitter, pattern_timer_cb_30054, {{18, 10, 1}, {20, 10, 1}, {21, 10, 1}, {10, 100, 1}}},
    {30057, 213, Emitter, pattern_timer_cb_30054, {{0, 40, 13}, {22, 30, 10}, {23, 30, 10}, {10, 500, 1}}, setup_30057},
    {30058, 213, Emitter, pattern_timer_cb_30054, {{0, 40, 13}, {24, 100, 1}, {10, 500, 1}}},
    {30059, 213, Emitter, pattern_timer_cb_30059, {{0, 10, 10}, {9, 200, 1}}, KeepStart<1>},
};

}  // namespace

std::span<const Pattern> Patterns30054To30059() { return kFrom30054; }
