/*
 * Runs five patterns through one callback, where a row's first timer entry picks the phase and
 * slot 11 ends it. Slots 3, 4, 5 and 8 fire nothing and arm the streams instead, while slot 9
 * fires a ring at once. Cycling counters turn the side streams from shot to shot.
 */
#include <span>

#include "battle/scripts/words.h"

namespace {

// Streams up the screen, in pairs that open and close.
void pattern_timer_cb_30049(BarrageObj* o, int slot) {
  Shots shots(o, 1);
  switch (slot) {
    case 0: shots.Fire(1000, 180); break;
    // Counters 1 and 2 keep the two sides apart: a cycle value of 2 gives 176 on the left and 184
    // on the right.
    case 1: shots.Child(1).Fire(1000, 180 - 2 * Cycle(o, 1, 3), {-30, 0}); break;
    case 2: shots.Child(1).Fire(1000, 180 + 2 * Cycle(o, 2, 4), {30, 0}); break;
    case 3: Arm(o, 1, 30, 5); break;
    case 4: Arm(o, 0, 20), Arm(o, 1, 100), Arm(o, 2, 100); break;
    case 5: Arm(o, 0, 20), Arm(o, 1, 20, 5), Arm(o, 2, 20, 5); break;
    case 6: shots.Child(2).Fire(2000, 180 + 4 * Cycle(o, 3, 4), {-80, 0}); break;
    case 7: shots.Child(2).Fire(2000, 180 - 4 * Cycle(o, 4, 4), {80, 0}); break;
    case 8:
      // These five can run together because the four that turn use separate counters, 3 to 6.
      for (int stream : {12, 13, 14, 6, 7}) Arm(o, stream, 50, 10);
      break;
    case 9: Shots(o, 10017, 3, 300).Ring(6, 1500, 0, {0, 80}); break;
    case 11: Die(o); break;
    case 12: shots.Fire(2000, 180); break;
    case 13: shots.Child(1).Fire(2000, 180 - 2 * Cycle(o, 5, 4), {-30, 0}); break;
    case 14: shots.Child(1).Fire(2000, 180 + 2 * Cycle(o, 6, 4), {30, 0}); break;
  }
}

// clang-format off
constexpr Pattern kFrom30049[] = {
    {30049, 213, Emitter, pattern_timer_cb_30049, {{3, 20, 1}, {11, 210, 1}}},
    {30050, 213, Emitter, pattern_timer_cb_30049, {{4, 20, 1}, {11, 160, 1}}},
    {30051, 213, Emitter, pattern_timer_cb_30049, {{5, 20, 1}, {11, 110, 1}}},
    {30052, 213, Emitter, pattern_timer_cb_30049, {{8, 20, 1}, {11, 520, 1}}},
    {30053, 213, Emitter, pattern_timer_cb_30049, {{9, 100, 1}, {11, 520, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30049To30053() { return kFrom30049; }
