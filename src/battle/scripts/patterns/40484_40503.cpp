/*
 * Holds the callbacks and table for patterns 40484 to 40503, mainly fast streams flying at about
 * 180 degrees. A few callbacks are shared by several rows, which choose their streams by the slots
 * they start and use one slot as the clock that ends the emitter. Some streams are made of bullets
 * with a callback of their own, which zigzag or shed further shots on the way.
 */
#include <span>

#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/upward_volleys.h"

namespace {

void pattern_timer_cb_40484(BarrageObj* o, int slot) {
  const BS_Vec2 left{-60, -5};
  Shots shots(o, 10000);
  switch (slot) {
    case 0: Die(o); break;
    case 1: shots.FireY(2100 + 100 * Cycle(o, 1, 5)); break;
    case 2:
    // The division turns slot 2 into child 0 and slot 15 into child 1. The muzzles swap between 60
    // and 40 from the middle on each call.
    case 15: shots.Child(slot / 15).Pair(2000, 180, {Count(o, 2) % 2 ? -40.f : -60.f, -5}); break;
    case 3: {
      const int n = Count(o, 3);
      shots.Child(1).Pair(2000, 177 + 2 * n, left);
      // The sweep goes from 177 to 185 degrees, then slot 4 brings it back from 183 to 175. Ten
      // volleys 50 ms apart end at 500, before slot 0 ends row 40486 at 510.
      if (n >= 4) Arm(o, 4, 50, 5);
      break;
    }
    case 4: shots.Child(1).Pair(2000, 183 - 2 * Count(o, 4), left); break;
    case 6: shots.FireY(2400 + 100 * Cycle(o, 6, 5)); break;
    case 8: {
      const int speed = 2400 + 100 * Cycle(o, 8, 5);
      // Width and speed cycle separately, the width over 1 to 10 and the speed over five steps.
      // Both bullets of a pair get the same width in parameter 1, where pattern_timer_cb_40488
      // reads it.
      shots.Child(1).With(ExtraParam().SetInt(1, Cycle(o, 9, 10) + 1));
      shots.Of(40488).Fire(speed, 180, {-40, 0}).Of(40489).Fire(speed, 180, {40, 0});
      break;
    }
    case 9: Arm(o, 8, 20, 50); break;
    case 10: shots.Child(2).Fire(2000, 175, {-70, -5}); break;
    case 11: shots.Child(2).Fire(2000, 185, {70, -5}); break;
  }
}
// Zigzags up the screen, as wide as its emitter says.
void pattern_timer_cb_40488(BarrageObj* o, int slot) {
  SetSpeed(o, 2000, slot == 1 ? 210 : 150);
  // The two slots arm each other, so the zigzag goes on until something else ends the bullet. A
  // width of 1 gives legs of 44 ms and 10 gives 80. The rows for 40488 and 40489 start in opposite
  // slots, which makes them mirror images.
  Arm(o, 1 - slot, 4 * GetIntParam(o, 1) + 40);
}
// Sheds a few bullets, halts and fades.
template <int kPattern, int kChild, int... kHeadings>
void ShedAndFade(BarrageObj* o, int slot) {
  if (slot == 2) return Die(o);
  if (slot == 0) {
    // The fold below fires once for each heading in the template list, in the order given.
    Shots shots(o, kPattern, kChild);
    (shots.Fire(1000, kHeadings), ...);
  } else {
    SetSpeed(o, {});
    ChangeTransparency(o, 1, 0, 400, 1);
    // The wait equals the 400 ms of the fade; a shorter one would remove the bullet while it still
    // shows.
    Arm(o, 2, 400);
  }
}
// The rows use 170 with 165 and 190 with 195, which mirror each other about 180.
struct ShedTwo {
  int first, second;
  void operator()(BarrageObj* o, int) const { Shots(o, 10000).Fire(2400, first).Fire(2400, second); }
};
// Pairs of streams: two that cross and one that spreads.
void pattern_timer_cb_40499(BarrageObj* o, int slot) {
  // Each slot has its own counter, so mirrored streams stay level. Slots 3 and 4 start at 189 and
  // 171 and meet at 180 on the fourth shot; 17 and 18 start wider, at 204 and 156, and meet on the
  // ninth. Slots 5 and 6 move apart from 195 and 165.
  const int turn = 3 * Count(o, slot);
  Shots shots(o, 1);
  switch (slot) {
    case 3: shots.Fire(2000, 189 - turn); break;
    case 4: shots.Fire(2000, 171 + turn); break;
    case 5: shots.Child(2).Fire(3000, 195 + turn); break;
    case 6: shots.Child(2).Fire(3000, 165 - turn); break;
    case 10: Die(o); break;
    case 17: shots.Child(1).Fire(2000, 204 - turn); break;
    case 18: shots.Child(1).Fire(2000, 156 + turn); break;
  }
}

// clang-format off
constexpr Pattern kFrom40484[] = {
    {40484, 500, Emitter, pattern_timer_cb_40484, {{0, 210, 1}, {2, 50, 4}}},
    {40485, 500, Emitter, pattern_timer_cb_40484, {{0, 210, 1}, {1, 40, 5}, {2, 50, 4}}},
    {40486, 500, Emitter, pattern_timer_cb_40484, {{0, 510, 1}, {3, 50, 5}, {6, 20, 25}, {10, 100, 5}, {11, 100, 5}}},
    {40487, 500, Emitter, pattern_timer_cb_40484, {{0, 1010, 1}, {6, 20, 50}, {9, 10, 1}, {10, 50, 20}, {11, 50, 20}}},
    {40488, 500, Bullet, pattern_timer_cb_40488, {{1, 10, 1}}},
    {40489, 500, Bullet, pattern_timer_cb_40488, {{0, 10, 1}}},
    {40490, 500, Emitter, NarrowingVolleys, {{0, 210, 1}, {1, 50, 1}, {2, 150, 1}}},
    {40491, 500, Emitter, NarrowingVolleys, {{0, 1010, 1}, {3, 100, 10}, {4, 100, 10}}},
    {40492, 500, Emitter, NarrowingVolleys, {{0, 1010, 1}, {5, 100, 10}, {6, 100, 10}, {7, 100, 10}}},
    {40493, 500, Emitter, NarrowingVolleys, {{8, 100, 10}, {9, 100, 10}, {10, 100, 10}}},
    {40494, 500, Bullet, ShedAndFade<10000, 0, 180, 190, 170>, {{0, 600, 1}, {1, 600, 1}}, Spinning<2>},
    {40495, 500, Bullet, ShedAndFade<2, 1, 180, 173, 187, 195, 165>, {{0, 600, 1}, {1, 600, 1}}, Spinning<2>},
    {40496, 500, Bullet, As<ShedTwo{.first = 170, .second = 165}>, {{0, 200, 1}}},
    {40497, 500, Bullet, As<ShedTwo{.first = 190, .second = 195}>, {{0, 200, 1}}},
    {40498, 500, Emitter, pattern_timer_cb_40484, {{0, 210, 1}, {1, 40, 5}, {15, 50, 4}}},
    {40499, 213, Emitter, pattern_timer_cb_40499,
    {{3, 60, 10}, {4, 60, 10}, {5, 60, 10}, {6, 60, 10}, {17, 60, 10}, {18, 60, 10}, {10, 610, 1}}},
    {40500, 213, Emitter, DartVolleys, {{0, 210, 1}, {2, 100, 1}, {1, 140, 1}}},
    {40501, 213, Emitter, DartVolleys, {{0, 210, 1}, {4, 100, 1}, {3, 140, 1}}},
    {40502, 213, Emitter, DartVolleys, {{0, 510, 1}, {6, 100, 5}, {5, 100, 5}}},
    {40503, 213, Emitter, DartVolleys, {{0, 1010, 1}, {8, 50, 20}, {7, 50, 20}}},
};

}  // namespace

std::span<const Pattern> Patterns40484To40503() { return kFrom40484; }
