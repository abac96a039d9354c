#pragma once
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/families.h"

// Handlers and set-ups that recur among the patterns from 40000 on.

// --- Set-ups ---
inline void KeepStartHeld(BarrageObj* o, const PatternStart&) {
  Keep(o, 0, GetPos(o));
  HoldSprite(o);
}
template <int kPis>
void KeepStartSpinning(BarrageObj* o, const PatternStart&) {
  Keep(o, 0, GetPos(o));
  Spin(o, kPis * kPi);
}
template <int kHalfPis>
void SpinningHalfPis(BarrageObj* o, const PatternStart&) {
  Spin(o, kHalfPis * kHalfPi);
}
template <int kPis>
void SpinningPastEdges(BarrageObj* o, const PatternStart&) {  // the edges don't remove it
  Spin(o, kPis * kPi);
  InvalidOutCheck(o, true);
}
inline void PastEdges(BarrageObj* o, const PatternStart&) { InvalidOutCheck(o, true); }
inline void AtBindPoint(BarrageObj* o, const PatternStart&) { SetTrackBind(o, true); }

// --- Changes of a bullet's own course ---
template <int kFirst>
void Zigzag(BarrageObj* o, int slot) {
  SetSpeed(o, 300, slot == 0 ? kFirst : -kFirst);
  Arm(o, 1 - slot, 600);
}

// --- Circling a point given by the emitter ---
// Rings of 2, 3, 5 and 6 bullets about one point, all in one frame.
inline void NestedRings(BarrageObj* o, int slot) {
  constexpr int bullets[] = {40128, 40129, 40130, 40132}, counts[] = {2, 3, 5, 6};
  Circling(o, bullets[slot]).LaunchRing(counts[slot], 70.f * float(slot + 1));
  Die(o);
}
// Rings of circling bullets to and fro across the emitter.
inline void ArmSweepOfRings(BarrageObj* o, const PatternStart&) {
  for (int slot = 0; slot < 14; ++slot) Arm(o, slot, 200 * slot + 50);
}
template <int kBullets>
void SweepOfRings(BarrageObj* o, int slot) {
  const int dx = slot < 7 ? 50 * slot - 150 : slot == 7 ? 125 : 500 - 50 * slot;
  Circling(o, 40021).LaunchRing(kBullets, 70, 0, {float(dx), 0});
}
// Three bullets that whirl about the emitter's position while it flies off in a direction.
inline void LaunchWhirl(BarrageObj* o, int heading) {
  Shots(o, 39).With(PointBlock(GetPos(o)).SetInt(3, heading)).LaunchRing(3, 20, 60);
}

// --- Spirals about the start, which turn to and fro ---
inline void SpiralStep(BarrageObj* o, int slot, int degreesPerSecond, std::span<const int> waits) {
  if (slot == int(waits.size())) return Die(o);
  SetRDelta(o, 300);
  Orbit(o, Kept(o, 0), float(degreesPerSecond));
  Arm(o, slot + 1, waits[slot]);
}
inline void pattern_timer_cb_40201(BarrageObj* o, int slot) {
  constexpr int waits[] = {400, 700, 600, 500, 400, 300, 200, 1000};
  SpiralStep(o, slot, slot % 2 || slot > 5 ? -100 : 100, waits);
}
template <int kPis>
void KeepStartPastEdges(BarrageObj* o, const PatternStart& start) {  // the edges don't remove it
  KeepStart<0>(o, start);
  if (kPis != 0) Spin(o, kPis * kPi);
  InvalidOutCheck(o, true);
}

// --- Rings ---
// Rings, each turned a little further than the one before.
template <int kPattern, int kShots, int kSpeed, int kTurn, int kRings = 0>
void TurningRings(BarrageObj* o, int) {
  const int n = Count(o, 0);
  Shots(o, kPattern).Ring(kShots, kSpeed, kTurn * n);
  if (n + 1 == kRings) Die(o);
}
// Halts, then fires a few rings.
template <int kPattern, int kShots, int kFirst, int kMs, int kRings = 4>
void HaltAndRing(BarrageObj* o, int slot) {
  if (slot == 1) return SetSpeed(o, {}), Arm(o, 0, 10), Arm(o, 2, kMs, 3);
  Shots(o, kPattern, 0, 200).Ring(kShots, 520, kFirst);
  if (Last(o, 1, kRings)) Die(o);
}
// Six fans of five, then 200 ms later six more between them.
template <int kPattern>
void SixFans(BarrageObj* o, int slot) {
  const bool between = slot % 2;
  Shots shots(o, kPattern);
  for (int i = 0; i < 6; ++i) shots.Fan(5, 350, float(60 * i - (between ? 15 : 45)), 7.5f);
  if (!between) Arm(o, slot + 1, 200);
}
// Opens a flower: twelve petals, five bullets wide, then twelve between them.
template <int kSpeed>
void Flower(BarrageObj* o, int slot) {
  if (slot == 7) return Die(o);
  if (slot == 8) {
    constexpr int waits[] = {310, 340, 370, 570, 600, 630};
    for (int i = 0; i < 6; ++i) Arm(o, i, waits[i]);
    return;
  }
  const int middle = slot < 3 ? 15 : 30, side = slot % 3 * 3;
  Shots shots(o, 40140);
  for (int deg = middle; deg < middle + 360; deg += 30) {
    shots.Fire(kSpeed, deg + side);
    if (side) shots.Fire(kSpeed, deg - side);
  }
}
// A star whose rays split in four steps; each wave is turned a little further.
inline void pattern_timer_cb_40316(BarrageObj* o, int slot) {
  if (slot == 4) return Arm(o, 0, 700, IntVar(o, 1));
  constexpr int bullets[] = {1, 40317, 40318, 40319};
  const int turn = 13 * IntVar(o, 0);
  Shots shots(o, bullets[slot]);
  const auto fire = [&](int deg) {
    if (slot > 0) shots.With(ExtraParam().SetInt(1, turn + deg));
    shots.Fire(325, turn + deg);
  };
  for (int ray = 12; ray < 12 + 7 * 26; ray += 26) {
    fire(ray - 2 * slot);
    if (slot > 0) fire(ray + 2 * slot);
    fire(-(ray - 2 * slot));
    if (slot > 0) fire(-(ray + 2 * slot));
  }
  if (slot == 3) Count(o, 0);
  if (slot < 3) Arm(o, slot + 1, 100);
}
template <int kWaves>
void KeepWaves(BarrageObj* o, const PatternStart&) {
  IntVar(o, 1) = kWaves;
}

// --- Fans, streams and formations ---
// Two sweeps outward from straight down; two more follow them.
template <int kMs, int kShots, int kSpeed = 350, int kLast = 0>
void OutwardSweeps(BarrageObj* o, int slot) {
  if (slot == 2 || slot == 5) return Arm(o, slot - 1, kMs, kShots);
  const int n = Count(o, slot);
  Shots(o, 1).Fire(kSpeed, slot < 2 ? 4 * n : 360 - 4 * n);
  if (slot == 0 && n + 1 == kLast) Die(o);
}
// Each shot a little further round.
template <int kShots, int kSpeed>
void TurningShots(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 0, 100, kShots);
  const int n = Count(o, 0);
  Shots(o, 1).Fire(kSpeed, 8 * n);
  if (n >= kShots - 1) Die(o);
}
// Fans of three and of four in turn.
template <int kPattern, int kMs, int kBelow>
void ThreesAndFours(BarrageObj* o, int slot) {
  if (slot == 2) return Die(o);
  const bool three = slot % 3 == 0;
  Shots(o, kPattern).Fan(three ? 3 : 4, 200, three ? -30 : -45, 30, {0, -kBelow});
  if (slot < 4) Arm(o, slot == 0 ? 1 : slot == 1 ? 3 : 4, kMs);
}
template <int kShots>
void TwoGuns(BarrageObj* o, int slot) {
  Shots(o, 1).From(Kept(o, 0)).FireY(-500, {slot == 0 ? 20.f : -20.f, 0});
  if (slot == 0 && Last(o, 2, kShots)) Die(o);
}
// Three in a row from one side, slanting inward.
inline void SlantedThree(BarrageObj* o, float speed, int side) {
  Shots shots(o, 1);
  for (int x : {100, 80, 60}) shots.Fire(speed, 20 * side, {float(side * x), -100});
}
// A slanted line of bullets that turn after the hero, from a point beside the emitter across to the other
// side.
inline void SlantedLine(BarrageObj* o, int n, int side, int x) {
  Shots shots(o, 40028);
  for (int i = 0; i < n; ++i) shots.Launch({float(side * (x - 30 * i)), float(-20 - 12 * i)});
}
template <int kPattern, int kRise>
void SineColumn(BarrageObj* o, int) {
  Shots shots(o, kPattern);
  for (int i = 0; i < 13; ++i) shots.Fire({0, -400}, {80 * Sine(0.5235987f * float(i)), float(kRise * i)});
}
// Ten bullets that keep their places.
inline void Formation(Shots shots, int slot) {
  if (slot == 0) {
    for (BS_Vec2 place : {BS_Vec2{0, -100}, {0, -60}, {20, -20}, {-20, -20}, {70, 100}, {-70, 100}})
      shots.FireAsIs(place);
    return;
  }
  const float side = slot == 1 ? -1 : 1;
  shots.Of(slot == 1 ? 40051 : 40050).FireAsIs({80 * side, -30}).FireAsIs({120 * side, 30});
}

// Bursts of close pairs, then more between them. The bullets are told their wave and the middle of their
// pair.
template <int kLeft, int kRight, int kPairs, int kHalf, int kSpeed>
void PairedBursts(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 150, 3);
  const int wave = Count(o, slot), speed = kSpeed + 100 * slot;
  Shots shots(o, kLeft, wave);
  for (int i = 0; i < kPairs; ++i) {
    const float middle = 360.f / kPairs * (slot == 0 ? float(i) - 0.5f : float(i));
    shots.With(ExtraParam().SetInt(1, wave + 1).SetFloat(1, middle));
    shots.Of(kLeft).Fire(speed, middle - kHalf).Of(kRight).Fire(speed, middle + kHalf);
  }
  if (slot == 1 && wave >= 2) Die(o);
}
// Arcs that sweep to and fro, each slower than the one before.
template <int kShots, int kMs, bool kMirrored>
void SweepingArcs(BarrageObj* o, int slot) {
  const int n = Count(o, slot), sweep = 210 / kShots * n - 110, deg = slot % 2 ? -sweep : sweep;
  Shots shots(o, 20069, slot);
  shots.Fire(400 - 50 * slot, deg, {0, 50});
  if (kMirrored) shots.Fire(400 - 50 * slot, -deg, {0, 50});
  if (n < kShots - 1) return;
  slot == 3 ? Die(o) : Arm(o, slot + 1, kMs, kShots);
}
// One arm of a star that turns step by step; each slot is an arm.
template <int kArms, int kFirst>
void StarArm(BarrageObj* o, int slot) {
  const int turn = Count(o, 2 * slot + 1, 10);
  Shots(o, 40364, 0, 400).Fire(PolarFromRight(400, kFirst - 360 / kArms * slot - turn));
  if (Last(o, 2 * slot, 7)) Die(o);
}

// Two guns that sweep across each other's line.
template <int kPattern, int kStep, int kMs, int kArmed, int kShots>
void CrossingSweeps(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, kMs, kArmed);
  const int n = Count(o, slot), deg = kStep * n - 3 * kStep;
  Shots(o, kPattern).Fire(500, slot == 0 ? deg : -deg, {slot == 0 ? -70.f : 70.f, -80});
  if (slot == 1 && n >= kShots - 1) Die(o);
}
// Two discs, one upon the other, that turn against each other.
inline void PlaceDiscs(BarrageObj* o) { Shots(o, 40190).Fire(0, 0).Of(40191).Fire(0, 0); }

// --- At random ---
inline int AnywhereBelow() { return 60 - 12 * Rand(10); }  // a heading
// One in each cell of a grid.
template <int kPattern>
void Scatter(BarrageObj* o, int) {
  Shots shots(o, kPattern);
  for (int cell = 0; cell < 9; ++cell) {
    const int x = Rand(160), y = Rand(284);
    shots.From({float(160 * (cell / 3) + x), float(284 * (cell % 3) + y)}).Launch();
  }
  Die(o);
}
template <int kLeft, int kWidth>
void SlantingRain(BarrageObj* o, int) {
  const int x = Rand(kWidth), y = Rand(100);
  Shots(o, 40209).From({float(kLeft + x), float(1137 + y)}).Launch();
}
