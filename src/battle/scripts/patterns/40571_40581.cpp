/*
 * Builds rows for emitters that fire mirrored pairs, crosses and streams up the screen. Their
 * callbacks pick a volley by slot and leave the rest to shared helpers. Swinging volleys take
 * their angle from a counter, and each of those slots has its own, so that they do not disturb
 * each other.
 */
#include <span>

#include "battle/scripts/patterns/upward_volleys.h"

namespace {

void pattern_timer_cb_40571(BarrageObj* o, int slot) {
  Shots shots(o, 10000, 0, 500);
  switch (slot) {
    case 0: Die(o); break;
    case 1: {
      const int n = Count(o, 3);
      shots.Pair(2000, 177 + 2 * n, {-60, -5});
      // The 20th volley, at 177 + 38 = 215 degrees, starts slot 2. That one swings from 183 to
      // 145, the mirror image of the first swing, and its 20 volleys end at about 2000 ms, before
      // slot 0 at 2200.
      if (n >= 19) Arm(o, 2, 50, 20);
      break;
    }
    case 2: shots.Pair(2000, 183 - 2 * Count(o, 4), {-60, -5}); break;
    // Each shot is 100 faster than the last, so the 40th leaves at 6000.
    case 3: shots.Child(1).FireY(2100 + 100 * Count(o, 6)); break;
    // Nine volleys from 160 to 200 degrees, through straight up at the fifth.
    case 4: Shots(o, 1, 2).Pair(2000, 160 + 5 * Count(o, 9), {70, 0}); break;
    case 8: SidePairs(o); break;
    case 9: TurningCross(Shots(o, 1, 3), 10 * Count(o, 13), {40, 100}); break;
    // 70 volleys would take 2800 ms, so the cross turns until slot 0 ends the emitter.
    case 11: Arm(o, 9, 40, 70); break;
  }
}
void pattern_timer_cb_40572(BarrageObj* o, int slot) {
  Shots shots(o, 10000, 0, 500);
  switch (slot) {
    case 0: Die(o); break;
    case 1: shots.PairY(1600, {-20, 0}); break;
    case 2: shots.Child(1).Pair(1600, 175, {-40, 0}); break;
    case 3: shots.Child(2).Pair(1600, 170, {-60, 0}); break;
    // The row arms slots 4 and 6, which both end up here.
    default: SwingingStreams(o, slot); break;
  }
}

// clang-format off
constexpr Pattern kFrom40571[] = {
    {40571, 213, Emitter, pattern_timer_cb_40571,
    {{0, 2200, 1}, {1, 50, 20}, {3, 50, 40}, {4, 50, 9}, {8, 50, 40}, {11, 250, 1}}},
    {40572, 213, Emitter, pattern_timer_cb_40572, {{0, 510, 1}, {1, 100, 5}, {2, 100, 5}, {3, 100, 5}, {4, 30, 16}, {6, 30, 3}}},
    {40573, 500, Emitter, NarrowingVolleys, {{0, 210, 1}, {1, 50, 1}, {11, 50, 1}, {2, 150, 1}}},
    {40574, 500, Emitter, NarrowingVolleys, {{0, 1010, 1}, {3, 100, 10}, {4, 100, 10}, {12, 100, 10}}},
    {40575, 500, Emitter, NarrowingVolleys, {{0, 1010, 1}, {5, 100, 10}, {6, 100, 10}, {7, 100, 10}, {13, 100, 10}}},
    {40576, 500, Emitter, NarrowingVolleys, {{8, 100, 10}, {9, 100, 10}, {18, 100, 10}, {15, 100, 10}, {19, 100, 10}}},
    {40577, 500, Emitter},
    {40578, 500, Emitter, As<MirroredStreams{.first = 160, .step = 8}>, {{18, 200, 1}, {19, 200, 1}, {0, 210, 1}}},
    {40579, 500, Emitter, As<MirroredStreams{.first = 160, .step = 8}>,
     {{0, 510, 1}, {20, 50, 4}, {16, 100, 5}, {17, 100, 5}}},
    {40580, 500, Emitter, As<MirroredStreams{.first = 160, .step = 8}>,
     {{25, 50, 6}, {26, 50, 6}, {28, 100, 5}, {27, 100, 5}, {0, 510, 1}}},
    {40581, 500, Emitter, As<MirroredStreams{.first = 160, .step = 8}>,
     {{23, 30, 6}, {24, 30, 6}, {29, 40, 5}, {21, 40, 5}, {22, 40, 5}, {0, 210, 1}}},
};

}  // namespace

// 40577 has neither callback nor timers, so an emitter of that number fires nothing by itself.
std::span<const Pattern> Patterns40571To40581() { return kFrom40571; }
