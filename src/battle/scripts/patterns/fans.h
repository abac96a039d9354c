#pragma once
#include "battle/barrage/battle_ops.h"
#include "battle/scripts/words.h"

// Fans, pairs and other volleys down the screen, each fired at once.

// --- One volley ---
// One fan, or a ring with a gap. Slot 1 ends the emitter.
struct OneFan {
  int pattern, shots, speed, first, step, row = Shots::kShootersRow;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return Die(o);
    Shots(o, pattern, 0, row).Fan(shots, speed, first, step);
  }
};
// One bullet, at the velocity of the emitter's row.
template <int kPattern>
void FireOne(BarrageObj* o, int) {
  Shots(o, kPattern).FireAsIs();
}
// A few bullets of one kind at these headings, in place of itself.
template <int kPattern, int kSpeed, int... kHeadings>
void Split(BarrageObj* o, int) {
  Shots shots(o, kPattern);
  (shots.Fire(kSpeed, kHeadings), ...);
  Die(o);
}
// A fan in place of itself.
struct LastFan {
  int pattern, shots, speed, first, step;
  void operator()(BarrageObj* o, int) const {
    Shots(o, pattern).Fan(shots, speed, first, step);
    Die(o);
  }
};
inline void Flash(BarrageObj* o, const PatternStart&) { PlayGlobalEffect(o, 702); }
// Three bullets apart, with a flash. Slot 1 ends it.
template <int kPattern>
void FlashAndSplit(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  PlayGlobalEffect(o, 702);
  Shots(o, kPattern).Fan(3, 400, 45, 90);
  Arm(o, 1, 100);
}
// Fans from two muzzles, in layers: the faster and the slower bullets between those of the middle one.
struct LayeredFans {
  int pattern, speed;
  void operator()(BarrageObj* o, int) const {
    const BS_Vec2 muzzle{-100, 50};
    Shots shots(o, pattern);
    for (int deg = -24; deg <= 24; deg += 12)
      shots.Twins(speed + 200, deg, muzzle).Twins(speed - 200, deg, muzzle);
    for (int deg = -18; deg <= 18; deg += 12) shots.Twins(speed, deg, muzzle);
  }
};

// --- The same volley a few times ---
struct RepeatedFan {
  int pattern, shots, speed, first, step, times;
  void operator()(BarrageObj* o, int) const {
    Shots(o, pattern).Fan(shots, speed, first, step);
    if (Last(o, 0, times)) Die(o);
  }
};
struct RepeatedPair {
  int pattern, speed, degrees, x, times, y = 0;
  void operator()(BarrageObj* o, int) const {
    Shots(o, pattern).Pair(speed, degrees, {float(x), float(y)});
    if (Last(o, 0, times)) Die(o);
  }
};
// Side by side, straight down.
struct FallingPair {
  int speed, times;
  void operator()(BarrageObj* o, int) const {
    Shots(o, 1).Fire({0, float(-speed)}, {-50, 0}).Fire({0, float(-speed)}, {50, 0});
    if (Last(o, 0, times)) Die(o);
  }
};
// Two shots from either side, the second slanted twice as much.
struct TwoPairs {
  int speed, degrees, x;
  void operator()(BarrageObj* o, int) const {
    Shots(o, 2).Pair(speed, degrees, {float(x), 0}).Pair(speed, 2 * degrees, {float(x), 0});
    if (Last(o, 0, 20)) Die(o);
  }
};
// One straight down, one aside.
struct TwoRays {
  int pattern, speed, second;
  void operator()(BarrageObj* o, int) const {
    Shots(o, pattern).Fire(speed, 0).Fire(speed, second);
    if (Last(o, 0, 8)) Die(o);
  }
};
template <int kTimes>
void LaunchCurvedPairs(BarrageObj* o, int) {
  Shots(o, 52).Launch().Of(50).Launch();
  if (Last(o, 0, kTimes)) Die(o);
}

// --- Volleys that alternate or grow ---
// Three pairs, each wider than the one before.
template <int kPattern>
void WideningPairs(BarrageObj* o, int slot) {
  Shots(o, kPattern).Pair(600, 3 + 8 * slot);
  slot == 2 ? Die(o) : Arm(o, slot + 1, 50);
}
// Two fans, then two narrower ones between their shots.
struct WideAndNarrowFans {
  int shots, step;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Arm(o, 1, 80, 2);
    slot == 0 ? Shots(o, 1).Fan(shots, 400, -45, step) : Shots(o, 1).Fan(shots - 1, 400, -40, step);
  }
};
// Of three and of two in turn, from the start (KeepStart<1>).
struct ThreesAndTwos {
  int pattern, speed, step;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Arm(o, 1, 120, 2);
    Shots fan(o, pattern);
    fan.From(Kept(o, 1));
    if (slot == 1) return void(fan.Fan(2, speed, -step / 2, step));
    fan.Fan(3, speed, -step, step);
    if (Last(o, 0, 3)) Die(o);
  }
};
// Of four and of three in turn, from below the emitter.
struct FoursAndThrees {
  int speed, step, times;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Arm(o, 1, 500, times);
    const int n = slot == 0 ? 4 : 3;
    Shots(o, 1).Fan(n, speed, -step * (n - 1) / 2, step, {0, -100});
  }
};
// Of three and of four in turn, slot by slot.
struct ThreesAndFours {
  int pattern, ms, below;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Die(o);
    const bool three = slot % 3 == 0;
    Shots(o, pattern).Fan(three ? 3 : 4, 200, three ? -30 : -45, 30, {0, float(-below)});
    if (slot < 4) Arm(o, slot == 0 ? 1 : slot == 1 ? 3 : 4, ms);
  }
};
// Four fans of five, fired twice; the next two volleys are turned by a step.
struct DoubleTap {
  int turn, volleys, ms;
  void operator()(BarrageObj* o, int slot) const {
    const int first = std::max(turn * (slot / 2) - 50, -65);
    Shots shots(o, 1);
    for (int i = 0; i < 4; ++i) shots.Fan(5, 400, first + 30 * i, 4);
    if (slot == volleys - 1) return Die(o);
    Arm(o, slot + 1, slot % 2 ? ms : 40);
  }
};

// --- From both sides ---
// Of three, outward; every four seconds the other two take over.
inline void SideFans(BarrageObj* o, int slot) {
  Shots shots(o, 10000, 0, 400);
  const BS_Vec2 left{-200, 0}, right{200, 0};
  switch (slot) {
    case 0: shots.Fan(3, 300, -60, 20, right); break;
    case 1: shots.Fan(3, 300, 20, 20, left); break;
    case 2: shots.Fan(3, 300, -50, 20, right); break;
    case 3: shots.Fan(3, 300, 10, 20, left); break;
    case 4: Arm(o, 2, 200, 20), Arm(o, 3, 200, 20); break;
    case 5: Arm(o, 0, 200, 10), Arm(o, 1, 200, 10); break;
  }
}
// Of four, from the upper corners, twice each. Slot 4 ends them.
template <int kX, int kY>
void CornerFans(BarrageObj* o, int slot) {
  if (slot == 4) return Die(o);
  const bool right = slot < 2;
  Shots(o, 10000, slot % 2).Fan(4, 500, right ? -22.5f : -45, 22.5f, {right ? 1.f * kX : -1.f * kX, kY});
  if (slot % 2 == 0) Arm(o, slot + 1, 200);
}
// Of five, from a slanted row, lowest at the outer end. side: 1 right, -1 left.
inline void SlantedFan(Shots& shots, int side, float speed, int first) {
  for (int i = 0; i < 5; ++i)
    shots.Fire(speed, first - 10 * side * i, {side * (30.f - 15 * i), 8.f * i - 16});
}
inline void KeepMuzzles(BarrageObj* o, const PatternStart&) {
  Keep(o, 1, GetPos(o) - BS_Vec2{80, 0});
  Keep(o, 3, GetPos(o) + BS_Vec2{80, 0});
}
struct SlantedFansInTurn {
  int speed, times;
  bool ends = true;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Arm(o, 1, 70, times);
    const int side = slot == 0 ? 1 : -1;
    SlantedFan(Shots(o, 1).From(Kept(o, slot == 0 ? 1 : 3)), side, speed, 30 * side);
    if (ends && slot == 1 && Last(o, 0, times)) Die(o);
  }
};
