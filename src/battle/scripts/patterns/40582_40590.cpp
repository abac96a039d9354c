/*
 * Builds rows for emitters of crossing fans, pairs and streams up the screen. Only 40586 has its
 * callback here; the others set up shared ones with their own numbers. The four rows of
 * ThreesAndStreams repeat the same three numbers, so a change to the shape has to be made in each
 * of them.
 */
#include <span>

#include "battle/scripts/patterns/upward_volleys.h"

namespace {

void pattern_timer_cb_40586(BarrageObj* o, int slot) {
  Shots shots(o, 10000, 0, 500);
  switch (slot) {
    case 0: Die(o); break;
    case 1: shots.PairY(1700, {-10, 0}); break;
    // Shares its muzzles with slot 8 but leans 10 degrees further out, so the two pairs spread
    // from the same points. Slots 3 and 9 do the same with 5 degrees between them.
    case 2: shots.Child(3).Pair(1600, 165, {-30, 0}); break;
    case 3: shots.Child(2).Pair(1600, 170, {-60, 0}); break;
    case 8: shots.Child(1).Pair(1600, 175, {-30, 0}); break;
    case 9: shots.Pair(1600, 175, {-60, 0}); break;
    // Slots 4 and 6 go on to SwingingStreams. A new case above takes its slot away from there.
    default: SwingingStreams(o, slot); break;
  }
}

// clang-format off
constexpr Pattern kFrom40582[] = {
    {40582, 500, Emitter, CrossingFans<15>, {{0, 210, 1}, {1, 50, 1}, {2, 100, 1}, {3, 10, 1}}},
    {40583, 500, Emitter, CrossingFans<15>, {{0, 210, 1}, {4, 50, 1}, {5, 100, 1}, {3, 10, 1}}},
    {40584, 500, Emitter, CrossingFans<15>, {{0, 510, 1}, {9, 50, 1}, {6, 50, 1}, {7, 100, 10}, {8, 50, 10}}},
    {40585, 500, Emitter, CrossingFans<15>,
    {{0, 1010, 1}, {13, 50, 1}, {12, 50, 1}, {10, 100, 10}, {11, 50, 20}, {7, 100, 20}, {8, 50, 20}}},
    {40586, 213, Emitter, pattern_timer_cb_40586,
    {{0, 510, 1}, {1, 50, 10}, {2, 50, 10}, {3, 100, 5}, {4, 30, 16}, {6, 30, 3}, {8, 50, 10}, {9, 100, 5}}},
    {40587, 500, Emitter, As<ThreesAndStreams{.out = 10, .first = 165, .above = 50}>, {{0, 510, 1}, {1, 25, 10}}},
    {40588, 500, Emitter, As<ThreesAndStreams{.out = 10, .first = 165, .above = 50}>,
     {{0, 210, 1}, {2, 100, 2}, {3, 50, 4}, {4, 50, 4}}},
    {40589, 500, Emitter, As<ThreesAndStreams{.out = 10, .first = 165, .above = 50}>,
     {{0, 510, 1}, {2, 50, 10}, {3, 50, 10}, {4, 50, 10}, {5, 50, 10}}},
    {40590, 500, Emitter, As<ThreesAndStreams{.out = 10, .first = 165, .above = 50}>,
     {{0, 510, 1}, {1, 25, 10}, {3, 50, 10}, {4, 50, 10}, {6, 25, 20}}},
};

}  // namespace

std::span<const Pattern> Patterns40582To40590() { return kFrom40582; }
