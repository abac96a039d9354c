/*
 * Builds rows for emitters that fire up the screen, and for one bouncing bullet. Several rows
 * share one callback and differ in the slots they arm, so a change to one slot reaches each row
 * that lists it. Slot 0 ends an emitter shortly after its last volley; 40562 has no such timer and
 * ends itself by counting.
 */
#include <span>

#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/upward_volleys.h"

namespace {

// Two crosses that turn against each other, a fixed fan and a pair that swings.
void pattern_timer_cb_40562(BarrageObj* o, int slot) {
  if (slot == 15) return SidePairs(o);
  if (slot > 15) return SwingingPair<16>(o, slot, Shots(o, 1, 1, 213), 180, {-150, 0});
  // Slots 13 and 14 count separately, so the crosses turn evenly, 10 degrees a volley in opposite
  // directions.
  const int n = Count(o, slot);
  TurningCross(Shots(o, 1, 2, 213), slot == 13 ? -10 * n : 10 * n, {0, 60});
  // The 18th volley of a cross, at 170 degrees, ends the emitter, although the row allows 20. That
  // also cuts off whatever the other slots have left.
  if (n >= 17) Die(o);
}
// Slots 8 and 9 share a counter that outruns the swing, so that their fans end up wide open.
void pattern_timer_cb_40567(BarrageObj* o, int slot) {
  // Offsets of the left muzzles; negated, they give the right ones.
  const BS_Vec2 near{-20, 0}, far{-40, 0};
  Shots shots(o, 10000);
  switch (slot) {
    case 0: Die(o); break;
    case 1: shots.PairY(1600, near); break;
    case 2: shots.Pair(1600, 170, near); break;
    case 3: NarrowingPair(o, 1, 10, 2000); break;
    case 4: shots.Child(1).Pair(2000, 170, far); break;
    case 5:
      // Straight up and 10 degrees outward from each muzzle: 170 leans to the left, 190 to the
      // right.
      shots.Child(1)
          .Fire(1800, 180, near)
          .Fire(1800, 190, -near)
          .Fire(1800, 180, -near)
          .Fire(1800, 170, near);
      break;
    case 6: shots.Pair(2000, 175, near); break;
    case 7:
      shots.Child(1).Fire(2000, 170, far).Child(0).Fire(2000, 180, far);
      shots.Child(1).Fire(2000, 190, -far).Child(0).Fire(2000, 180, -far);
      break;
    case 8:
    case 9: {
      // Both slots advance this one counter, so it moves on by two every 50 ms and each side gets
      // every other value. Separate counters would halve the pace of the swing.
      const int n = ThereAndBack(Count(o, 2));
      const BS_Vec2 muzzle = slot == 8 ? -far : far;
      // The two shots start 10 degrees apart, coincide at 180 when n is 5 and part again beyond
      // that: 10 would give 175 and 185.
      shots.Child(1).Fire(2000, 185 - n, muzzle).Fire(2000, 175 + n, muzzle);
      break;
    }
  }
}

// clang-format off
constexpr Pattern kFrom40557[] = {
    {40557, 500, Bullet, nullptr, {}, As<SpinningBouncing{.pis = 6, .bounces = 1}>},
    {40558, 500, Emitter, As<MirroredStreams{.first = 180, .step = 5}>, {{18, 200, 1}, {19, 200, 1}, {0, 210, 1}}},
    {40559, 500, Emitter, As<MirroredStreams{.first = 180, .step = 5}>,
     {{0, 510, 1}, {20, 50, 4}, {16, 100, 5}, {17, 100, 5}}},
    {40560, 500, Emitter, As<MirroredStreams{.first = 180, .step = 5}>,
     {{25, 50, 6}, {26, 50, 6}, {28, 100, 5}, {27, 100, 5}, {0, 510, 1}}},
    {40561, 500, Emitter, As<MirroredStreams{.first = 180, .step = 5}>,
     {{23, 30, 6}, {24, 30, 6}, {29, 40, 5}, {21, 40, 5}, {22, 40, 5}, {0, 210, 1}}},
    {40562, 500, Emitter, pattern_timer_cb_40562, {{13, 50, 20}, {14, 50, 20}, {15, 50, 20}, {16, 50, 16}}},
    {40563, 500, Emitter, As<ThreesAndStreams{.out = 5, .first = 160, .above = 60}>, {{0, 510, 1}, {1, 25, 10}}},
    {40564, 500, Emitter, As<ThreesAndStreams{.out = 5, .first = 160, .above = 60}>,
     {{0, 210, 1}, {2, 100, 2}, {3, 50, 4}, {4, 50, 4}}},
    {40565, 500, Emitter, As<ThreesAndStreams{.out = 5, .first = 160, .above = 60}>,
     {{0, 510, 1}, {2, 50, 10}, {3, 50, 10}, {4, 50, 10}, {5, 50, 10}}},
    {40566, 500, Emitter, As<ThreesAndStreams{.out = 5, .first = 160, .above = 60}>,
     {{0, 510, 1}, {1, 25, 10}, {3, 50, 10}, {4, 50, 10}, {6, 25, 20}}},
    {40567, 500, Emitter, pattern_timer_cb_40567, {{0, 210, 1}, {1, 100, 2}, {2, 100, 2}}},
    {40568, 500, Emitter, pattern_timer_cb_40567, {{0, 210, 1}, {6, 100, 2}, {5, 100, 2}}},
    {40569, 500, Emitter, pattern_timer_cb_40567, {{0, 510, 1}, {4, 50, 10}, {3, 50, 10}}},
    {40570, 500, Emitter, pattern_timer_cb_40567, {{0, 1010, 1}, {9, 50, 20}, {8, 50, 20}, {7, 50, 20}}},
};

}  // namespace

// A row needs a timer for each slot it wants to see; a slot without one stays silent.
std::span<const Pattern> Patterns40557To40570() { return kFrom40557; }
