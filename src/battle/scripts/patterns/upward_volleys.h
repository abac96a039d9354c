/*
 * Turns a slot number into shots, with counters that Count looks up by object and number. A row
 * arms slots; the handler's switch then fires the part that belongs to the slot or, for some
 * slots, arms others to make a burst. Slots that name the same counter advance one common
 * sequence, while those that pass their own slot number keep apart. Angles are in degrees with 180
 * as the axis of the volleys, so ten to either side is 170 and 190.
 */
#pragma once
#include "battle/scripts/words.h"

// Fast volleys up the screen. Each handler serves many patterns: the slots that a row arms make its volley.

// --- Parts of volleys ---
inline int ThereAndBack(int n) { return n <= 9 ? n : 20 - n; }
// A pair that closes in, then opens wider than before.
inline void NarrowingPair(BarrageObj* o, int var, int step, float speed) {
  // The gap reaches zero twice before it grows: with step 10, n = 0 to 7 gives 30, 20, 10, 0, 0,
  // 10, 20, 30, and from n = 8 on the pair is wider than at the start.
  const int n = Count(o, var), gap = step * (n < 4 ? 3 - n : n - 4);
  Shots(o, 10000).PairY(speed, {float(-gap), 0});
}
// Two pairs that cross over as n grows, about one ahead of them.
inline void CrossingFive(Shots& shots, float speed, int n) {
  // At n = 0 the angles are 185, 175, 190 and 170, at n = 5 all four are 180, and at n = 10 both
  // pairs have changed sides. The outer pair moves two degrees a step so that it meets at the same
  // n as the inner one.
  shots.Child(1).Fire(speed, 185 - n).Fire(speed, 175 + n).Fire(speed, 190 - 2 * n).Fire(speed, 170 + 2 * n);
  shots.Child(0).Fire(speed + 200, 180);
}
// The 36 shots run from 180 down to -170 in steps of ten, which closes the circle without using a
// direction twice. The parity of i gives neighbours child 0 and 1 in turn; an odd number of shots
// would put two equal ones side by side.
inline void AlternatingRing(BarrageObj* o, float speed) {
  Shots shots(o, 1, 0, 500);
  for (int i = 0; i < 36; ++i) shots.Child(i % 2).Fire(speed, 180 - 10 * i, {0, 100});
}
// The arms stay a right angle apart whatever the turn: 10 gives -80, 100, 10 and 190.
inline void TurningCross(Shots shots, int turn, BS_Vec2 offset) {
  for (int deg : {-90, 90, 0, 180}) shots.Fire(2000, deg + turn, offset);
}
// Multiplying angle and x by side makes the mirror image: 170 at x 80 becomes -170, the same
// direction as 190, at x -80. The other two fly parallel, since -180 and 180 are one direction.
inline void SidePairs(BarrageObj* o) {
  Shots shots(o, 10000, 0, 213);
  for (int side : {1, -1})
    shots.Fire(2000, 170 * side, {80.f * float(side), 0}).Fire(2000, 180 * side, {80.f * float(side), 0});
}
// A mirrored pair that swings to and fro: out in slot kOut, back in the next one.
template <int kOut>
void SwingingPair(BarrageObj* o, int slot, Shots shots, int middle, BS_Vec2 offset = {}) {
  // Both slots use counter kOut, so the way back takes up the angle where the way out left it.
  // With middle 160, an n of -3 fires at 155 and goes on, while -6 fires at 152 and then turns
  // round.
  const bool back = slot > kOut;
  const int n = Count(o, kOut, back ? 3 : -3);
  shots.Pair(2000, middle + n + (back ? 2 : -2), offset);
  if (back ? n < 5 : n > -5) return;
  // The slot stops itself before it arms the other, so that one direction runs at a time. The 20
  // shots are a ceiling: at three degrees a step the limit of 5 comes long before.
  Stop(o, slot);
  Arm(o, back ? kOut : kOut + 1, 50, 20);
}
// Slots 4 and 5 swing; slot 6 opens a wider pair, for three shots.
inline void SwingingStreams(BarrageObj* o, int slot) {
  // A slot below 4 would also be taken for the way out, so a caller must handle those itself.
  if (slot < 6) return SwingingPair<4>(o, slot, Shots(o, 1, 2, 213), 160);
  Shots(o, 1, 3, 213).Pair(2000, 128 + Count(o, 6, -3));
}

// --- Volleys; the slots are their parts ---
// Pairs that close in and open, with bullets that split.
inline void NarrowingVolleys(BarrageObj* o, int slot) {
  Shots shots(o, 10000);
  switch (slot) {
    case 0: Die(o); break;
    case 1: shots.PairY(1600, {-40, 0}); break;
    case 2: shots.Child(1).Pair(1600, 175, {-40, 0}); break;
    // NarrowingPair builds its own Shots, so nothing set on shots reaches it. Slots 3, 5 and 8
    // name different counters (4, 7 and 8) and so close in independently.
    case 3: NarrowingPair(o, 4, 10, 2000); break;
    case 4: shots.Child(1).Pair(2000, 175, {-40, 0}); break;
    case 5: NarrowingPair(o, 7, 12, 2400); break;
    case 6: shots.Child(1).Pair(2400, 175, {-40, 0}); break;
    case 7: shots.Of(40494).Child(2).Fire(1000, 180); break;
    case 8: NarrowingPair(o, 8, 15, 2400); break;
    case 9: shots.Child(1).Of(40496).Fire(2400, 175, {-60, 0}).Of(40497).Fire(2400, 185, {60, 0}); break;
    case 10: shots.Of(40495).Child(2).Fire(1000, 180); break;
    case 11: shots.PairY(1600, {-60, 0}); break;
    case 12: shots.Child(1).Pair(2000, 170, {-40, 0}); break;
    case 13: shots.Child(1).Pair(2400, 170, {-50, 0}); break;
    case 15: shots.Of(40496).Fire(2400, 165, {-20, 20}).Of(40497).Fire(2400, 195, {20, 20}); break;
    case 18:
    case 19: {
      // Slots 18 and 19 share counter 2, so when both are armed each sees only part of the values.
      // The angles 195 and 165 close to 185 and 175 at a count of 10, without crossing, and are
      // back at 20. Past 20, n is negative and they open wider.
      const int n = ThereAndBack(Count(o, 2));
      const BS_Vec2 muzzle{slot == 18 ? 60.f : -60.f, 0};
      shots.Child(19 - slot).Fire(2000, 195 - n, muzzle).Fire(2000, 165 + n, muzzle);
      break;
    }
  }
}

// Darts that fly a curve.
inline void FiveWithDarts(BarrageObj* o, int dart, const ExtraParam& block = {}) {
  Shots(o, 10000, 1, 500).Fire(2200, 190).Fire(2200, 170).Child(0).Fire(2200, 180);
  // The pattern for 190 is the one after that for 170, so the ids of a pair of darts must be
  // consecutive.
  Shots(o, dart, 1, 500).With(block).Fire(2200, 170).Of(dart + 1).Fire(2200, 190);
}
inline void DartVolleys(BarrageObj* o, int slot) {
  Shots shots(o, 10000, 0, 500);
  switch (slot) {
    case 0: Die(o); break;
    case 1: shots.PairY(1400, {-80, 0}); break;
    case 2: shots.Child(1).Fire(1400, 180); break;
    case 3: shots.Child(1).PairY(1800, {-80, 0}); break;
    case 4: shots.Fire(1800, 180).Child(2).Pair(1800, 170); break;
    case 5:
      // Slots 5 and 7 both draw on counter 1 and pass its value on as integer 1 of the block, so a
      // volley that uses both numbers its darts in one run.
      shots.Child(2).With(ExtraParam().SetInt(1, Count(o, 1)));
      shots.Of(40506).Fire(2200, 170).Of(40507).Fire(2200, 190);
      break;
    case 6: FiveWithDarts(o, 40504); break;
    case 7:
      shots.Child(2).With(ExtraParam().SetInt(1, Count(o, 1)));
      shots.Of(40508).Fire(2200, 170, {-80, 0}).Of(40509).Fire(2200, 190, {80, 0});
      break;
    case 8: FiveWithDarts(o, 40510, ExtraParam().SetInt(1, Count(o, 2))); break;
    case 9: AlternatingRing(o, 1200); break;
  }
}

// Fans that cross over, and a ring around the hero. kOut: how far the outer shots of slot 7 slant.
inline void RingAroundHero(BarrageObj* o) {
  const BS_Vec2 hub = GetPos(o) + BS_Vec2{0, 50};
  Shots shots(o, 40538, 2);
  // Start points and block must use the same hub. The twelve shots stand 150 from it, 30 degrees
  // apart, and each is fired at the angle of its place on the circle.
  shots.From(hub).With(PointBlock(hub));
  for (int deg = 0; deg < 360; deg += 30) shots.Fire(10, deg, Polar(150, deg));
}
template <int kOut>
void CrossingFans(BarrageObj* o, int slot) {
  const BS_Vec2 left{-40, 0}, right{40, 0};
  Shots shots(o, 10000);
  switch (slot) {
    case 0: Die(o); break;
    case 1: shots.Child(1).PairY(1600, left); break;
    case 2: shots.Child(1).Pair(1600, 175, left); break;
    case 3: shots.Fire(2000, 180); break;
    case 4: shots.PairY(1800, left); break;
    case 5:
      shots.Child(1).Fire(1800, 175, left).Fire(1800, 175, right);
      shots.Fire(1800, 185, right).Fire(1800, 185, left);
      break;
    case 6: shots.Pair(2200, 175, left); break;
    case 7:
      // With kOut 10 the left muzzle fires 170 and 180, the right one 190 and 180.
      shots.Child(1).Fire(2000, 180 - kOut, left).Fire(2000, 180, left);
      shots.Fire(2000, 180 + kOut, right).Fire(2000, 180, right);
      break;
    case 8: CrossingFive(shots, 2000, Count(o, 0)); break;
    // Fires nothing itself but runs slot 6 four times, 100 ms apart. Slot 13 does the same for
    // slot 12, nine times, where counter 3 widens the pair from 175.
    case 9: Arm(o, 6, 100, 4); break;
    case 10: {
      const int n = Count(o, 1);
      // Both fans swing outward and keep their width: n = 5 gives 165 and 175 on the left, 195 and
      // 185 on the right.
      shots.Child(1).Fire(2400, 170 - n, left).Fire(2400, 180 - n, left);
      shots.Fire(2400, 190 + n, right).Fire(2400, 180 + n, right);
      break;
    }
    // In slot 8 the pairs cross at n = 5 and go on spreading; here they turn at a count of 10,
    // cross back at 15 and stand as at the start at 20.
    case 11: CrossingFive(shots, 2400, ThereAndBack(Count(o, 2))); break;
    case 12: shots.Pair(2200, 175 - Count(o, 3), left); break;
    case 13: Arm(o, 12, 100, 9); break;
    case 14: RingAroundHero(o); break;
  }
}

// Corkscrews that climb on either side.
inline void Corkscrew(BarrageObj* o, int pattern, int child, int side, int n) {
  // The speed is 0, so n acts through the offset: 45 degrees a step round the hub, a full turn in
  // eight. side also flips the sense, so n = 2 gives 90 on one side and -90 on the other.
  const BS_Vec2 hub = GetPos(o) + BS_Vec2{50.f * float(side), 50};
  Shots(o, pattern, child).From(hub).With(PointBlock(hub)).Fire(0, 0, Polar(50, 45 * side * n));
}
inline void BouncingColumns(BarrageObj* o, float speed) {
  Shots shots(o, 40549);
  for (int deg : {145, 215}) shots.Fire(speed, deg).Fire(speed, deg, {0, -40}).Fire(speed, deg, {0, -80});
}
inline void Hover(BarrageObj* o) {
  const int x = Rand(500) - 250, y = -90 - Rand(20);
  Shots(o, 40550, 2).Fire(0, 180, {float(x), float(y)});
}
inline void Boomerang(BarrageObj* o, int side) {
  const float x = float(side);
  // The sideways acceleration opposes the sideways speed: 500 against 1500 is used up after a
  // third of a time unit, and after two thirds the bullet crosses the line it started from.
  Shots(o, 30256, 2, 213).Acc({-1500 * x, -500}).Fire({500 * x, 1000}, {50 * x, -50});
}
inline void CorkscrewVolleys(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Die(o); break;
    case 1: Corkscrew(o, 40547, 0, 1, Count(o, 3)); break;
    case 2: Corkscrew(o, 40545, 1, 1, Count(o, 0)); break;
    case 3: {
      // One count serves both calls, which keeps the two corkscrews mirror images.
      const int n = Count(o, 1);
      Corkscrew(o, 40544, 1, 1, n), Corkscrew(o, 40543, 1, -1, n);
      break;
    }
    case 4: Corkscrew(o, 40546, 1, -1, Count(o, 2)); break;
    case 6: Corkscrew(o, 40548, 0, -1, Count(o, 4)); break;
    case 7: Arm(o, 6, 25, 4); break;
    case 8: Shots(o, 10000).Fire(1600, 180); break;
    case 9: BouncingColumns(o, 1200); break;
    case 10: Shots(o, 10000).Fire(2000, 175).Fire(2000, 185).Fire(2400, 180); break;
    case 11: Hover(o); break;
    case 12: BouncingColumns(o, 2000); break;
    case 13: Arm(o, 12, 500); break;
    case 14: Boomerang(o, 1); break;
    case 15: Boomerang(o, -1); break;
    // Shares counter 3 with slot 1, as slot 17 shares 4 with slot 6; a row that arms both of such
    // a pair makes them skip steps. This stream and that of slot 17 meet at 180 when n is 4.
    case 16: Shots(o, 1, 0, 213).Fire(1800, 200 - 5 * Count(o, 3)); break;
    case 17: Shots(o, 1, 0, 213).Fire(1800, 160 + 5 * Count(o, 4)); break;
    case 18: Shots(o, 10000, 1, 213).Fire(2300, 180); break;
  }
}

// Streams that turn, from `first` on the right, mirrored on the left.
struct MirroredStreams {
  int first, step;
  void operator()(BarrageObj* o, int slot) const {
    Shots shots(o, 10000, 1), slow(o, 1, 0, 213);
    const auto turning = [&](int side, int x) {
      // slot - 16 picks the counter, 0 for slot 16 and 10 for slot 26, so call this from slot 16
      // upward. With first 150 and step 5, n = 2 gives 160 at x 50 and -160, which is 200, at x
      // -50.
      slow.Fire(2000, side * (first + step * Count(o, slot - 16)), {float(side * x), 0});
    };
    switch (slot) {
      case 0: Die(o); break;
      case 16:
      case 25: turning(1, 50); break;
      case 17:
      case 26: turning(-1, 50); break;
      case 18: slow.PairY(2000, {-80, 0}); break;
      case 19: slow.Child(1).PairY(1600, {-10, 0}); break;
      case 20: shots.FireY(2600); break;
      case 21: shots.Fire(2000, 180, {60, 60}); break;
      case 22: shots.Fire(2000, 180, {-60, 60}); break;
      // turning holds slow by reference, so the child must be set before the call to apply to its
      // shot.
      case 23: slow.Child(2), turning(1, 70); break;
      case 24: slow.Child(2), turning(-1, 70); break;
      case 27: shots.FireY(2600, {-20, 0}); break;
      case 28: shots.FireY(2600, {20, 0}); break;
      case 29: shots.Child(0).FireY(2600); break;
    }
  }
};

// Narrow threes, and streams that turn outward or all the way up.
struct ThreesAndStreams {
  int out, first, above;
  void operator()(BarrageObj* o, int slot) const {
    Shots shots(o, 10000), slow(o, 1, 0, 213);
    switch (slot) {
      case 0: Die(o); break;
      case 1: shots.Fire(2000, 180 - out).Fire(2000, 180 + out).Fire(2400, 180); break;
      case 2: shots.Child(1).Fire(1600, 180); break;
      case 3: slow.Fire(1800, 180 + 5 * Count(o, 3)); break;
      case 4: slow.Fire(1800, 180 - 5 * Count(o, 4)); break;
      case 5: slow.Child(1).Pair(1800, first + 5 * Count(o, 9), {70, 0}); break;
      case 6: {
        // The pair turns ten degrees a shot, from -90 to -180 at n = 9 and -260 at n = 17. That
        // last shot is fired before Die, which ends the object as a whole, so other streams of the
        // row must be done by then.
        const int n = Count(o, 13);
        slow.Child(2).Pair(1800, -90 - 10 * n, {0, float(above)});
        if (n >= 17) Die(o);
        break;
      }
    }
  }
};

// One stream in the middle, others beside it that turn aside shot by shot and begin anew.
inline void CentreAndSideStreams(BarrageObj* o, int slot) {
  const auto straight = [o](float speed) { Shots(o, 1).Fire(speed, 180); };
  // The cycle belongs to the slot, so streams armed together turn independently. The sign of turn
  // picks the side: at step 3, -2 gives 174 and 2 gives 186.
  const auto turning = [o, slot](float x, float speed, int turn, int child, int length) {
    Shots(o, 1, child).Fire(speed, 180 + turn * Cycle(o, slot, length), {x, 0});
  };
  const auto start = [o](std::initializer_list<int> streams, int ms, int times) {
    for (int stream : streams) Arm(o, stream, ms, times);
  };
  switch (slot) {
    case 0:
    case 21: straight(2000); break;
    case 1: turning(-30, 2000, -2, 1, 4); break;
    case 2: turning(30, 2000, 2, 1, 4); break;
    // Slots 3 to 5 differ in the rhythm of the side streams: five shots 30 ms apart, one after 100
    // ms, or five 20 ms apart.
    case 3: Arm(o, 0, 20), start({1, 2}, 30, 5); break;
    case 4: Arm(o, 0, 20), start({1, 2}, 100, 1); break;
    case 5: Arm(o, 0, 20), start({1, 2}, 20, 5); break;
    case 6: turning(-80, 4000, 4, 2, 4); break;
    case 7: turning(80, 4000, -4, 2, 4); break;
    case 8: start({12, 13, 14, 6, 7}, 50, 10); break;
    case 9: Shots(o, 10017, 3, 300).Ring(6, 1500, 0, {0, 80}); break;
    case 10: Shots(o, 10071, 3, 300).FireAsIs({0, 50}); break;
    case 11: Die(o); break;
    case 12: straight(4000); break;
    case 13: turning(-30, 4000, -2, 1, 4); break;
    case 14: turning(30, 4000, 2, 1, 4); break;
    case 15: turning(-80, 4000, 8, 2, 5); break;
    case 16: turning(80, 4000, -8, 2, 5); break;
    case 17: turning(-30, 4000, 8, 2, 5); break;
    case 18: turning(30, 4000, -8, 2, 5); break;
    case 19: start({12, 15, 16, 17, 18}, 50, 10); break;
    case 20: Arm(o, 21, 40), start({1, 2}, 30, 5); break;
  }
}

// A narrow fan, four streams that sway inward once and then ever further out, and pairs that
// turn down. `aside`: where the inner streams begin.
struct SwayingVolleys {
  int speed, aside;
  void operator()(BarrageObj* o, int slot) const {
    const auto sway = [&](int first, int side) {
      const int n = Count(o, slot);
      // The minimum climbs to 2 and then falls without end. From 150 with side -1 the angles are
      // 150, 147, 144, 147, 150, 153, and 165 at n = 9; side 1 from 210 mirrors them.
      Shots(o, 1, 2).Fire(speed, first + side * 3 * std::min(n, 4 - n));
    };
    switch (slot) {
      // Slots 4 and 5 follow each middle shot 10 ms later, which makes a wedge of five. Slot 3
      // repeats this every 50 ms, so a wedge is complete before the next begins.
      case 0: Shots(o, 1).Fire(speed, 180), Arm(o, 4, 10), Arm(o, 5, 10); break;
      case 1: sway(180 - aside, -1); break;
      case 2: sway(180 + aside, 1); break;
      case 3:
        for (int stream : {0, 1, 2, 6, 7}) Arm(o, stream, 50, 10);
        break;
      case 4: Shots(o, 1, 1).Fire(speed, 175).Fire(speed, 185); break;
      case 5: Shots(o, 1, 1).Fire(speed, 170).Fire(speed, 190); break;
      case 6: sway(150, -1); break;
      case 7: sway(210, 1); break;
      case 8: Die(o); break;
      case 9:
      case 10:
      // The three slots share counter 9, so a burst from slot 13 goes on turning where that of
      // slot 11 stopped: 215 at n = 0, 200 at 1, 80 at 9. speed is an int, so the quarter loses
      // its fraction.
      case 12: Shots(o, 1, 3).Pair(speed / 4, 215 - 15 * Count(o, 9), {-50, 50}); break;
      case 11: Arm(o, 10, 50, 10); break;
      case 13: Arm(o, 12, 50, 10); break;
    }
  }
};
