/*
 * Holds the callbacks and table for patterns 40470 to 40483. One callback can serve several rows:
 * the last four share a single switch, and each row starts only the slots it wants from it. Where
 * two timers take turns on one effect, they share a counter, so the order of their delays in the
 * table matters. Slots missing from the table are reached only when another slot arms them.
 */
#include <span>

#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"
#include "battle/scripts/patterns/streams.h"
#include "battle/scripts/patterns/upward_volleys.h"

namespace {

// Each ring fills the gaps of the one before.
struct AlternateRings {
  // Here rings is the total from slots 0 and 1 together, as both move counter 0. In row 40473 slot
  // 0 fires at 700, 1400 and 2100 ms and slot 1 at 900, 1600 and 2300, so the sixth ring, n = 5,
  // falls to slot 1.
  int shots, rings;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Arm(o, 1, 700, 3);
    const int n = Count(o, 0);
    // The turn is half the spacing, worked out in floating point: 24 shots give 7.5 degrees, which
    // integer division would cut to 7.
    Shots(o, 40228, 2).Ring(shots, 600, 180.f / shots * float(n));
    if (slot == 1 && n >= rings - 1) Die(o);
  }
};
void pattern_timer_cb_40474(BarrageObj* o, int slot) {
  SixFans<40257>(o, slot);
  if (slot == 5) Die(o);
}
void pattern_timer_cb_40475(BarrageObj* o, int slot) {
  Shots shots(o, 40257);
  // Nine fans stand 40 degrees apart. Even slots cover 30 to 10 degrees before each mark and odd
  // slots 10 before to 10 after, so the second set is shifted by half the spacing.
  for (int deg = 0; deg < 360; deg += 40) shots.Fan(5, 350, deg - (slot % 2 ? 10 : 30), 5);
  if (slot == 5) return Die(o);
  // Slots 1, 3 and 5 aren't in the table; each comes 200 ms after the even slot before it. Slot 5
  // ends the emitter at 1600 + 200 = 1800 ms.
  if (slot % 2 == 0) Arm(o, slot + 1, 200);
}
// Falling walls with a gap, between two streams.
void pattern_timer_cb_40476(BarrageObj* o, int slot) {
  if (slot < 2) {
    Shots(o, 1).From(Kept(o, 0)).FireY(-150, {slot == 0 ? 300.f : -300.f, 0});
    return;
  }
  // Both ends are left out of the wall: -6 to -2 drops five of the 19 places and leaves 14
  // bullets. The table is read by slot - 2, so it needs an entry for each of slots 2 to 5.
  constexpr struct { int first, last; } gaps[] = {{-6, -2}, {4, 8}, {-6, -3}, {4, 8}};
  Shots wall(o, 1, 0, 213);
  for (int i = -9; i <= 9; ++i)
    if (i < gaps[slot - 2].first || i > gaps[slot - 2].last) wall.Fire({0, -150}, {float(30 * i), 0});
}
// An arrow, flying with its point behind.
void pattern_timer_cb_40477(BarrageObj* o, int slot) {
  const float speed = Tuned("speed", 40477, 650), spread = Tuned("anglesub", 40477, 15);
  Shots shots(o, 1);
  // Slot 0 passes both tests and fires four shots, slot 1 two and slot 2 one. With a spread of 15
  // the lines lie at 15, then 7.5, then 0 degrees from the middle.
  if (slot == 0) shots.Pair(speed, -spread);
  if (slot < 2) shots.Pair(speed, -spread / 2);
  if (slot == 2) shots.Fire(speed, 0);
  slot == 2 ? Die(o) : Arm(o, slot + 1, 150);
}
// Fast volleys up the screen.
void pattern_timer_cb_40480(BarrageObj* o, int slot) {
  // Shots keeps its child and pattern settings from one call to the next along a chain, so their
  // order counts. Slot 8 has to return to child 0 before its last shot.
  Shots shots(o, 10000);
  switch (slot) {
    case 0: shots.FireY(2000).Child(1).Pair(1600, 178, {-20, -5}); break;
    case 1: Die(o); break;
    case 2: shots.FireY(2200); break;
    case 3: shots.Pair(1800, 173 - 2 * Count(o, 3), {-40, -5}); break;
    case 4: shots.Child(1).PairY(2200, {-25, 0}); break;
    case 5: shots.Child(1).PairY(2800, {-45, 0}); break;
    case 6: shots.PairY(2800, {-15, 0}); break;
    case 7: shots.Child(1).Pair(1600, 207 - 3 * Cycle(o, 7, 10), {60, 0}); break;
    case 8:
      shots.Pair(1600, 182, {-70, 0}).Child(1).Pair(2000, 181, {-30, 0}).Child(0).Fire(2400, 180);
      break;
    case 9: {
      const int n = Count(o, 9);
      Shots(o, 1, 1, 213).Pair(2000, 160 + 5 * n, {70, 0});
      // The way out runs from 160 to 205 degrees. The nine volleys armed here come back from 200
      // to 160, so 205 isn't fired twice. In row 40483 they finish at 500 + 9 * 50 = 950 ms, just
      // before slot 1 ends the emitter at 960.
      if (n >= 9) Arm(o, 11, 50, 9);
      break;
    }
    case 10: Arm(o, 6, 100, 5); break;
    case 11: shots.Of(1).Child(1).Pair(2000, 200 - 5 * Count(o, 11), {70, 0}); break;
    case 12: AlternatingRing(o, 1000); break;
  }
}

// clang-format off
constexpr Pattern kFrom40470[] = {
    {40470, 0, Emitter, As<StarArm{.arms = 6, .first = 350}>,
     {{0, 200, 7}, {1, 200, 7}, {2, 200, 7}, {3, 200, 7}, {4, 200, 7}, {5, 200, 7}}},
    {40471, 0, Emitter, As<StarArm{.arms = 6, .first = 330}>,
     {{0, 200, 7}, {1, 200, 7}, {2, 200, 7}, {3, 200, 7}, {4, 200, 7}, {5, 200, 7}}},
    {40472, 200, Emitter, As<AlternateRings{.shots = 24, .rings = 3}>, {{0, 700, 3}}},
    {40473, 200, Emitter, As<AlternateRings{.shots = 40, .rings = 6}>, {{0, 700, 3}, {2, 200, 1}}},
    {40474, 213, Emitter, pattern_timer_cb_40474, {{0, 10, 1}, {2, 400, 3}, {4, 1600, 1}}},
    {40475, 213, Emitter, pattern_timer_cb_40475, {{0, 10, 1}, {2, 400, 3}, {4, 1600, 1}}},
    {40476, 200, Emitter, pattern_timer_cb_40476,
    {{0, 200, 20}, {1, 200, 20}, {2, 400, 1}, {3, 1600, 1}, {4, 2800, 1}, {5, 4000, 1}}, KeepStart<0>},
    {40477, 213, Emitter, pattern_timer_cb_40477, {{0, 20, 1}}},
    {40478, 200, Emitter, As<PairedBursts{.left = 1, .right = 1, .pairs = 8, .half = 5, .baseSpeed = 200}>,
     {{0, 200, 3}, {2, 400, 1}}},
    {40479, 200, Emitter, As<SweepingArcs{.count = 7, .ms = 60, .mirrored = false}>, {{0, 60, 7}}},
    {40480, 500, Emitter, pattern_timer_cb_40480, {{0, 20, 1}, {1, 210, 1}}},
    {40481, 500, Emitter, pattern_timer_cb_40480, {{2, 20, 1}, {3, 100, 1}, {4, 85, 1}, {1, 160, 1}}},
    {40482, 500, Emitter, pattern_timer_cb_40480, {{5, 100, 5}, {10, 10, 1}, {7, 50, 10}, {1, 510, 1}}},
    {40483, 500, Emitter, pattern_timer_cb_40480, {{8, 50, 20}, {9, 50, 10}, {12, 475, 1}, {1, 960, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40470To40483() { return kFrom40470; }
