#pragma once
#include "battle/scripts/words.h"

// Spirals, wheels of streams, and chains whose shots grow faster.

// Arms a quarter turn apart; slots from 4 on shoot a step further on with child 1. The first arm begins at
// kFirst, from the right.
template <int kRow, int kSpeed, int kShots, int kStep = 10, int kPattern = 10000, int kFirst = 360>
void SpiralArm(BarrageObj* o, int slot) {
  const int arm = slot % 4, second = slot / 4;
  const int turn = Count(o, 2 * arm + 1, kStep);
  Shots(o, kPattern, second, kRow).Fire(PolarFromRight(kSpeed, kFirst - 90 * arm - 20 * second - turn));
  if (Last(o, 2 * arm, kShots)) Die(o);
}
// One arm of a star that turns step by step; each slot is an arm.
template <int kArms, int kFirst>
void StarArm(BarrageObj* o, int slot) {
  const int turn = Count(o, 2 * slot + 1, 10);
  Shots(o, 40364, 0, 400).Fire(PolarFromRight(400, kFirst - 360 / kArms * slot - turn));
  if (Last(o, 2 * slot, 7)) Die(o);
}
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
template <int kMs, int kSpeed = 800, int kTurn = 20, int kShots = 35, int kLeftChild = 0, int kLast = 35>
void TwoWheels(BarrageObj* o, int slot) {
  if (slot % 2) return Arm(o, slot + 1, kMs, kShots);
  const bool right = slot < 10;
  const int n = Count(o, slot == 18 ? 0 : 3 + slot / 2), turn = right ? kTurn * n : -kTurn * n;
  Shots(o, 1, right ? 0 : kLeftChild)
      .From(Kept(o, right ? 1 : 12))
      .Fire(kSpeed, (right ? 150 + slot : 220 - slot) + turn, Polar(100, (right ? 240 : 120) + turn));
  if (slot == 18 && n >= kLast - 1) Die(o);
}

// Two chains of ever faster shots that cross: slots 0 to 5 on the left, 7 to 11 on the right. Each round is
// narrower.
template <int kSide, int kSpeed, int kFaster, int kAcc = 0>
void CrossingChains(BarrageObj* o, int slot) {
  const bool left = slot < 6;
  const int link = slot % 6, turn = Count(o, slot, 5) - 30, deg = left ? turn : -turn;
  Shots shots(o, 10175, 0, 400);
  if (kAcc != 0) shots.Acc(kAcc * (link + 1), deg);
  shots.Fire(kSpeed + kFaster * link, deg, {left ? -1.f * kSide : 1.f * kSide, 0});
  if (link < 5) Arm(o, slot + 1, 80);
}
template <int kSpeed, int kSide = 100>
void FiveCrossingChains(BarrageObj* o, int slot) {
  CrossingChains<kSide, kSpeed, 150>(o, slot);
  if (slot == 11 && Last(o, 12, 5)) Die(o);
}
