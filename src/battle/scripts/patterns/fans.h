#pragma once
#include "battle/barrage/battle_ops.h"
#include "battle/scripts/words.h"

// Fans, pairs and other volleys down the screen, each fired at once.

// --- One volley ---
// One fan, or a ring with a gap. Slot 1 ends the emitter.
template <int kPattern, int kShots, int kSpeed, int kFirst, int kStep, int kRow = Shots::kOwnRow>
void OneFan(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  Shots(o, kPattern, 0, kRow).Fan(kShots, kSpeed, kFirst, kStep);
}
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
template <int kPattern, int kShots, int kSpeed, int kFirst, int kStep>
void LastFan(BarrageObj* o, int) {
  Shots(o, kPattern).Fan(kShots, kSpeed, kFirst, kStep);
  Die(o);
}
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
template <int kPattern, int kSpeed>
void LayeredFans(BarrageObj* o, int) {
  const BS_Vec2 muzzle{-100, 50};
  Shots shots(o, kPattern);
  for (int deg = -24; deg <= 24; deg += 12)
    shots.Twins(kSpeed + 200, deg, muzzle).Twins(kSpeed - 200, deg, muzzle);
  for (int deg = -18; deg <= 18; deg += 12) shots.Twins(kSpeed, deg, muzzle);
}

// --- The same volley a few times ---
template <int kPattern, int kShots, int kSpeed, int kFirst, int kStep, int kTimes>
void RepeatedFan(BarrageObj* o, int) {
  Shots(o, kPattern).Fan(kShots, kSpeed, kFirst, kStep);
  if (Last(o, 0, kTimes)) Die(o);
}
template <int kPattern, int kSpeed, int kDegrees, int kX, int kTimes, int kY = 0>
void RepeatedPair(BarrageObj* o, int) {
  Shots(o, kPattern).Pair(kSpeed, kDegrees, {kX, kY});
  if (Last(o, 0, kTimes)) Die(o);
}
// Side by side, straight down.
template <int kSpeed, int kTimes>
void FallingPair(BarrageObj* o, int) {
  Shots(o, 1).Fire({0, -kSpeed}, {-50, 0}).Fire({0, -kSpeed}, {50, 0});
  if (Last(o, 0, kTimes)) Die(o);
}
// Two shots from either side, the second slanted twice as much.
template <int kSpeed, int kDegrees, int kX>
void TwoPairs(BarrageObj* o, int) {
  Shots(o, 2).Pair(kSpeed, kDegrees, {kX, 0}).Pair(kSpeed, 2 * kDegrees, {kX, 0});
  if (Last(o, 0, 20)) Die(o);
}
// One straight down, one aside.
template <int kPattern, int kSpeed, int kSecond>
void TwoRays(BarrageObj* o, int) {
  Shots(o, kPattern).Fire(kSpeed, 0).Fire(kSpeed, kSecond);
  if (Last(o, 0, 8)) Die(o);
}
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
template <int kShots, int kStep>
void WideAndNarrowFans(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 80, 2);
  slot == 0 ? Shots(o, 1).Fan(kShots, 400, -45, kStep) : Shots(o, 1).Fan(kShots - 1, 400, -40, kStep);
}
// Of three and of two in turn, from the start (KeepStart<1>).
template <int kPattern, int kSpeed, int kStep>
void ThreesAndTwos(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 120, 2);
  Shots fan(o, kPattern);
  fan.From(Kept(o, 1));
  if (slot == 1) return void(fan.Fan(2, kSpeed, -kStep / 2, kStep));
  fan.Fan(3, kSpeed, -kStep, kStep);
  if (Last(o, 0, 3)) Die(o);
}
// Of four and of three in turn, from below the emitter.
template <int kSpeed, int kStep, int kTimes>
void FoursAndThrees(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 500, kTimes);
  const int n = slot == 0 ? 4 : 3;
  Shots(o, 1).Fan(n, kSpeed, -kStep * (n - 1) / 2, kStep, {0, -100});
}
// Of three and of four in turn, slot by slot.
template <int kPattern, int kMs, int kBelow>
void ThreesAndFours(BarrageObj* o, int slot) {
  if (slot == 2) return Die(o);
  const bool three = slot % 3 == 0;
  Shots(o, kPattern).Fan(three ? 3 : 4, 200, three ? -30 : -45, 30, {0, -kBelow});
  if (slot < 4) Arm(o, slot == 0 ? 1 : slot == 1 ? 3 : 4, kMs);
}
// Four fans of five, fired twice; the next two volleys are turned by a step.
template <int kTurn, int kVolleys, int kMs>
void DoubleTap(BarrageObj* o, int slot) {
  const int first = std::max(kTurn * (slot / 2) - 50, -65);
  Shots shots(o, 1);
  for (int i = 0; i < 4; ++i) shots.Fan(5, 400, first + 30 * i, 4);
  if (slot == kVolleys - 1) return Die(o);
  Arm(o, slot + 1, slot % 2 ? kMs : 40);
}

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
template <int kSpeed, int kTimes, bool kEnds = true>
void SlantedFansInTurn(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 70, kTimes);
  const int side = slot == 0 ? 1 : -1;
  SlantedFan(Shots(o, 1).From(Kept(o, slot == 0 ? 1 : 3)), side, kSpeed, 30 * side);
  if (kEnds && slot == 1 && Last(o, 0, kTimes)) Die(o);
}
