/*
 * Fires fans, streams and sweeps in phases: a row's timers start the first slots, and the
 * callbacks arm later ones themselves. Counters kept on the emitter turn the shots further from
 * call to call. Patterns 30043 to 30047 share one callback and differ in the slots that their rows
 * start and in the time at which slot 10 ends them.
 */
#include <span>

#include "battle/scripts/words.h"

namespace {

// Six arms of a few shots each, 4 degrees apart.
void SixArms(BarrageObj* o, int child, int n, float speed, int first) {
  Shots arms(o, 1, child);
  // With first at -6, the six fans start at -6, 54, 114, 174, 234 and 294 degrees.
  for (int j = 0; j < 6; ++j) arms.Fan(n, speed, first + 60 * j, 4);
}
void pattern_timer_cb_30036(BarrageObj* o, int slot) {
  if (slot == 1) return SixArms(o, 1, 1, 400, -36);
  SixArms(o, 0, 3, 300, -6);
  Arm(o, 1, 500);
}
void pattern_timer_cb_30037(BarrageObj* o, int slot) {
  // Each volley has fewer but faster shots and arms the next, and the third ends the emitter. The
  // middle one is turned back 30 degrees to fill the gaps: its first arm, moved on by 60, covers
  // 24 to 36, while the first volley covers -6 to 14.
  if (slot == 0) SixArms(o, 0, 6, 200, -6), Arm(o, 1, 500);
  if (slot == 1) SixArms(o, 1, 4, 300, -36), Arm(o, 2, 500);
  if (slot == 2) SixArms(o, 2, 2, 450, -6), Die(o);
}
void pattern_timer_cb_30038(BarrageObj* o, int slot) {
  if (slot == 0) SixArms(o, 0, 5, 300, 24), Arm(o, 2, 200);
  if (slot == 2) SixArms(o, 1, 5, 300, -6), Die(o);
}

// A twin stream whose sides part, and a fan that opens between them. Both count with one counter.
struct PartingStreams {
  int streams, fan, streamShots, last;
  void operator()(BarrageObj* o, int slot) const {
    Shots shots(o, 1);
    if (slot == 0) {
      shots.Pair(streams, 0, {-3, -50});
      return Arm(o, 1, 50, streamShots);
    }
    // Slots 1 and 2 both raise counter 0, so a call of one also moves the other on. Count 3 in
    // slot 1 turns its pair to -21; count 4 in slot 2 turns its pair to 32.
    const int n = Count(o, 0) + 1;
    if (slot == 1) {
      shots.Pair(streams, 0, {-6.f * n - 3, -50});
    } else if (n == 1) {
      shots.Fire(fan, 0, {0, -50});
    } else {
      shots.Pair(fan, 8 * n, {0, -50});
      // Tested after firing and in slot 2 alone, so with last at 7 a pair still goes out on count
      // 8 before the emitter dies.
      if (n > last) Die(o);
    }
  }
};

// A beam up the screen with a pair at its sides, and two sweeps that open.
void pattern_timer_cb_30042(BarrageObj* o, int slot) {
  Shots shots(o, 1);
  if (slot == 0) {
    shots.sub.m_bZorderPlusOne = true;
    shots.Fire(Tuned("speed1", 165, 3000), 180);
    Arm(o, 4, 10);
  } else if (slot == 3) {
    // The row starts slot 3, this arms the beam and both sweeps, and each beam shot then arms slot
    // 4 for the pair at its sides.
    for (int stream : {0, 1, 2}) Arm(o, stream, ToInt(Tuned("timeint", 165, 50)), 10);
  } else if (slot == 4) {
    shots.Child(1).Pair(Tuned("speed1", 165, 3000), 180 - Tuned("angle", 165, 4), {-15, 0});
    if (Last(o, 0, 10)) Die(o);
  } else {
    // Each sweep has a counter under its own slot number, apart from counter 0, which counts the
    // pairs. With 10 and 6, a cycle value of 2 turns by 22 degrees: slot 1 fires at 158 and slot 2
    // at 202.
    const float turn = Tuned("angle2", 165, 10) + float(Cycle(o, slot, 5)) * Tuned("angle3", 165, 6);
    shots.Child(2).Fire(Tuned("speed2", 165, 1800), slot == 1 ? 180 - turn : 180 + turn);
  }
}

// Fast streams and sweeps up the screen; each sweep starts the one back.
void pattern_timer_cb_30043(BarrageObj* o, int slot) {
  if (slot == 10) return Die(o);
  const int n = Count(o, slot), turn = 3 * n;
  Shots shots(o, 1);
  switch (slot) {
    case 0: shots.Fire(2000, 180); break;
    case 3: shots.Child(3).Fire(2000, 240 - turn); break;
    case 4: shots.Child(4).Fire(2000, 150 + turn); break;
    case 5: shots.Child(3).Fire(2000, 195 + turn); break;
    case 6: shots.Child(4).Fire(2000, 165 - turn); break;
    case 7: shots.Fire(3000, 180); break;
    case 11: shots.Child(3).Fire(2000, 183 + turn); break;
    case 12: shots.Child(4).Fire(2000, 177 - turn); break;
    case 13: shots.Child(3).Fire(2000, 222 - turn); break;
    case 14: shots.Child(4).Fire(2000, 138 + turn); break;
  }
  // The sweep back begins at the angle where the first one stopped. Slot 3 reaches 240 - 57 = 183
  // on its twentieth shot, and slot 11 starts from 183; slot 5 reaches 222 on its tenth, and slot
  // 13 starts from 222. A changed shot count or angle step needs the same change in the sweep
  // back.
  if (slot >= 3 && slot <= 6 && n >= (slot == 3 ? 19 : 9)) Arm(o, slot + 8, 50, 10);
}

void pattern_timer_cb_30048(BarrageObj* o, int) {
  Shots(o, 10000, 0, 300).Fire(PolarFromRight(200, 360 - Count(o, 0, 30)), {0, 80});
}

// clang-format off
constexpr Pattern kFrom30036[] = {
    {30036, 213, Emitter, pattern_timer_cb_30036, {{0, 10, 1}}},
    {30037, 213, Emitter, pattern_timer_cb_30037, {{0, 10, 1}}},
    {30038, 213, Emitter, pattern_timer_cb_30038, {{0, 10, 1}}},
    {30039, 213, Emitter, As<PartingStreams{.streams = 400, .fan = 400, .streamShots = 8, .last = 7}>,
     {{0, 10, 1}, {2, 50, 8}}},
    {30040, 213, Emitter, As<PartingStreams{.streams = 400, .fan = 400, .streamShots = 3, .last = 11}>,
     {{0, 10, 1}, {2, 50, 12}}},
    {30041, 213, Emitter, As<PartingStreams{.streams = 500, .fan = 800, .streamShots = 3, .last = 11}>,
     {{0, 10, 1}, {2, 50, 12}}},
    {30042, 213, Emitter, pattern_timer_cb_30042, {{3, 20, 1}}},
    {30043, 213, Emitter, pattern_timer_cb_30043, {{0, 20, 1}, {10, 1210, 1}}},
    {30044, 213, Emitter, pattern_timer_cb_30043, {{0, 20, 1}, {10, 160, 1}}},
    {30045, 213, Emitter, pattern_timer_cb_30043, {{0, 20, 1}, {10, 110, 1}}},
    {30046, 213, Emitter, pattern_timer_cb_30043, {{3, 50, 20}, {10, 5010, 1}}},
    {30047, 213, Emitter, pattern_timer_cb_30043,
     {{7, 50, 20}, {3, 50, 10}, {4, 50, 10}, {5, 50, 10}, {6, 50, 10}, {10, 1010, 1}}},
    {30048, 213, Emitter, pattern_timer_cb_30048, {{14, 40, 13}}},
};

}  // namespace

std::span<const Pattern> Patterns30036To30048() { return kFrom30036; }
