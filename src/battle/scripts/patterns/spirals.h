#pragma once
#include "battle/scripts/words.h"

// Spirals, wheels of streams, and chains whose shots grow faster.

// Arms a quarter turn apart; slots from 4 on shoot a step further on with child 1. The first arm begins at
// `first`, from the right.
struct SpiralArm {
  int row, speed, shots, step = 10, pattern = 10000, first = 360;
  void operator()(BarrageObj* o, int slot) const {
    const int arm = slot % 4, second = slot / 4;
    const int turn = Count(o, 2 * arm + 1, step);
    Shots(o, pattern, second, row).Fire(PolarFromRight(speed, first - 90 * arm - 20 * second - turn));
    if (Last(o, 2 * arm, shots)) Die(o);
  }
};
// One arm of a star that turns step by step; each slot is an arm.
struct StarArm {
  int arms, first;
  void operator()(BarrageObj* o, int slot) const {
    const int turn = Count(o, 2 * slot + 1, 10);
    Shots(o, 40364, 0, 400).Fire(PolarFromRight(400, first - 360 / arms * slot - turn));
    if (Last(o, 2 * slot, 7)) Die(o);
  }
};
// Two children by turns, on one counter; slot 2 starts the second.
template <int kPattern>
void TwoColouredSpiral(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 50, 24);
  const int n = Count(o, 0);
  Shots(o, kPattern, slot).Fire(400, 60 + 30 * n);
  if (slot == 1 && n >= 23) Die(o);
}

// Two wheels of five streams each: the right one first, 100 units beside the start, then the left one. The
// even slots are the streams, 0 to 8 on the right; the odd ones start the streams after the first.
inline void KeepWheels(BarrageObj* o, const PatternStart&) {
  Keep(o, 1, GetPos(o) + BS_Vec2{100, 0});
  Keep(o, 12, GetPos(o) - BS_Vec2{100, 0});
}
struct TwoWheels {
  int ms, speed = 800, turnStep = 20, shots = 35, leftChild = 0, last = 35;
  void operator()(BarrageObj* o, int slot) const {
    if (slot % 2) return Arm(o, slot + 1, ms, shots);
    const bool right = slot < 10;
    const int n = Count(o, slot == 18 ? 0 : 3 + slot / 2), turn = right ? turnStep * n : -turnStep * n;
    Shots(o, 1, right ? 0 : leftChild)
        .From(Kept(o, right ? 1 : 12))
        .Fire(speed, (right ? 150 + slot : 220 - slot) + turn, Polar(100, (right ? 240 : 120) + turn));
    if (slot == 18 && n >= last - 1) Die(o);
  }
};

// Two chains of ever faster shots that cross: slots 0 to 5 on the left, 7 to 11 on the right. Each round is
// narrower.
struct CrossingChains {
  int side, speed, faster, acc = 0;
  void operator()(BarrageObj* o, int slot) const {
    const bool left = slot < 6;
    const int link = slot % 6, turn = Count(o, slot, 5) - 30, deg = left ? turn : -turn;
    Shots shots(o, 10175, 0, 400);
    if (acc != 0) shots.Acc(acc * (link + 1), deg);
    shots.Fire(speed + faster * link, deg, {left ? -1.f * side : 1.f * side, 0});
    if (link < 5) Arm(o, slot + 1, 80);
  }
};
struct FiveCrossingChains {
  int speed, side = 100;
  void operator()(BarrageObj* o, int slot) const {
    CrossingChains{.side = side, .speed = speed, .faster = 150}(o, slot);
    if (slot == 11 && Last(o, 12, 5)) Die(o);
  }
};

// Three pairs of arms that open.
inline void OpeningArms(BarrageObj* o, int slot) {
  const int turn = Count(o, slot, 12), first = 360 - 120 * (slot / 2);
  Shots(o, 10000, slot % 2, 300).Fire(PolarFromRight(350, slot % 2 ? first + turn : first - turn));
}
