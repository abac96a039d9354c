#pragma once
#include "battle/scripts/words.h"

// Streams, sweeps and spirals: fired shot by shot.

// --- One stream ---
// It may turn from shot to shot. Slot 1 ends it.
template <int kPattern, int kSpeed, int kFirst, int kStep = 0>
void Stream(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  Shots(o, kPattern).Fire(kSpeed, kFirst + kStep * Count(o, 0));
}
// A fan, shot by shot.
template <int kPattern, int kShots, int kSpeed, int kFirst, int kStep>
void QuickFan(BarrageObj* o, int) {
  const int n = Count(o, 0);
  Shots(o, kPattern).Fire(kSpeed, kFirst + kStep * n);
  if (n >= kShots - 1) Die(o);
}
// Each shot a little further round. Slot 1 starts it again.
template <int kShots, int kSpeed>
void TurningShots(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 0, 100, kShots);
  const int n = Count(o, 0);
  Shots(o, 1).Fire(kSpeed, 8 * n);
  if (n >= kShots - 1) Die(o);
}
// Across in ten shots and back; the last shot of one sweep starts the next. Slot 2 ends them at the latest.
template <int kSpeed, int kFirst, int kStep, int kLastSlot = 1, int kBelow = 0>
void SweepToAndFro(BarrageObj* o, int slot) {
  if (slot == 2) return Die(o);
  const int n = Count(o, slot), step = slot == 1 ? 10 - n : n;
  Shots(o, 10000).Fire(kSpeed, kFirst + kStep * step, {0, -kBelow});
  if (n >= 9) slot == kLastSlot ? Die(o) : Arm(o, slot == 0 ? 1 : 3, 40, 10);
}
// Goes straight for 20 shots, then opens to 5 degrees and swings to and fro. fire is one shot of it.
template <void (*fire)(BarrageObj*, int deg)>
void SwingingStream(BarrageObj* o, int slot) {
  if (slot == 0) {
    fire(o, 0);
    if (Last(o, 0, 20)) Arm(o, 1, 80, 6);
  } else if (slot == 1) {
    const int n = Count(o, 1);
    fire(o, n);
    if (n >= 5) Stop(o, 1), Arm(o, 2, 80, 10);
  } else if (slot == 2) {
    const int n = Count(o, 1, -3);
    fire(o, n - 2);
    if (n <= -3) Stop(o, 2), Arm(o, 3, 80, 10);
  } else if (slot == 3) {
    const int n = Count(o, 1, 3);
    fire(o, n + 2);
    if (n >= 3) Stop(o, 3), Arm(o, 2, 80, 10);
    if (Last(o, 2, 60)) Die(o);
  }
}
// Halts, then sends two bullets down that burst on their way.
inline void HaltAndSendTwo(BarrageObj* o, int slot) {
  if (slot == 1) return SetSpeed(o, {}), Arm(o, 0, 1000, 2);
  Shots(o, 10100).Fire(200, 0);
  if (Last(o, 0, 2)) Die(o);
}
// Bursts of eight, each in a direction of its own near the top.
template <int kPattern, int kSpeed>
void RandomBursts(BarrageObj* o, int slot) {
  if (slot == 0) {
    IntVar(o, 0) = 0;
    IntVar(o, 1) = 190 - Rand(20);
    Arm(o, 1, 30, 8);
    if (Last(o, 3, 20)) Die(o);
  } else {
    Shots(o, kPattern).Fire(kSpeed, IntVar(o, 1), {0, 100});
    if (Last(o, 0, 8)) Stop(o, 1), Arm(o, 0, 80);
  }
}

// --- Two or three side by side ---
// From the start (KeepStart<0>), straight down.
template <int kPattern, int kSpeed, int kX, int kShots>
void TwoGuns(BarrageObj* o, int slot) {
  Shots(o, kPattern).From(Kept(o, 0)).FireY(-kSpeed, {slot == 0 ? 1.f * kX : -1.f * kX, 0});
  if (slot == 0 && Last(o, 2, kShots)) Die(o);
}
// One up the screen, the other beside it. Slot 2 ends them.
template <int kPattern, int kSpeed, int kSecond>
void TwinStream(BarrageObj* o, int slot) {
  if (slot == 2) return Die(o);
  Shots(o, kPattern).Fire(kSpeed, slot == 0 ? 180 : kSecond);
}
// Slots 0, 2 and 3 fire a shot each, and turn with every firing. Slot 1 ends them.
template <int kSpeed, int kFirst, int kSpread, int kTurn, int kX = 0, int kY = 0>
void TurningThree(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  const int first = kFirst + kSpread * std::max(0, slot - 1);
  Shots(o, 10000).Fire(kSpeed, first + kTurn * Count(o, slot), {kX, kY});
}
// A stream from each side of the screen, mirrored; and with fans (slot 4).
inline void SideGuns(BarrageObj* o, int deg) { Shots(o, 1).Pair(800, deg, {-150, 0}); }
inline void SideGunsAndFans(BarrageObj* o, int slot) {
  if (slot != 4) return SwingingStream<SideGuns>(o, slot);
  Shots fans(o, 1, 1);
  for (int deg = -45; deg <= 45; deg += 30) fans.Twins(450, deg, {-150, 0});
}
// Straight down, then outward and back.
template <int kPattern>
void SwayingStreams(BarrageObj* o, int slot) {
  const bool left = slot < 2;
  const BS_Vec2 muzzle{left ? -70.f : 70.f, 0};
  const int n = Count(o, slot);
  if (slot % 2 == 0) {
    Shots(o, kPattern).Fire(200, 0, muzzle);
    if (n >= 7) Arm(o, slot + 1, 150, 11);
    return;
  }
  const int deg = 2 * std::min(n, 12 - n);
  Shots(o, kPattern).Fire(200, left ? deg : -deg, muzzle);
  if (slot == 1 && n >= 10) Die(o);
}
// Slot 0 fires a pair inward, slot 1 a pair of bullets that fly a zigzag.
template <int kDegrees>
void GunsAndZigzags(BarrageObj* o, int slot) {
  if (slot == 0) Shots(o, 1, 1).Pair(300, kDegrees, {-80, -125});
  if (slot == 1) Shots(o, 40339).Fire(300, -45, {-40, -130}).Of(40340).Fire(300, 45, {40, -130});
}
// Five shots from the left and then five from the right, slanting inward, each from further outside.
template <int kStep>
void ClosingRows(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 2, 30, 5);
  const int n = Count(o, slot), side = slot == 0 ? -1 : 1;
  Shots(o, 1).Fire(850, 20 * side, {float(side * (100 + kStep * n)), 0});
  if (n >= 4) slot == 0 ? Arm(o, 1, 100) : Die(o);
}

// --- Sweeps ---
// Across each other's line.
template <int kPattern, int kStep, int kMs, int kArmed, int kShots>
void CrossingSweeps(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, kMs, kArmed);
  const int n = Count(o, slot), deg = kStep * n - 3 * kStep;
  Shots(o, kPattern).Fire(500, slot == 0 ? deg : -deg, {slot == 0 ? -70.f : 70.f, -80});
  if (slot == 1 && n >= kShots - 1) Die(o);
}
// Outward from straight down, to both sides; two more follow them.
template <int kMs, int kShots, int kSpeed = 350, int kLast = 0, int kStep = 4>
void OutwardSweeps(BarrageObj* o, int slot) {
  if (slot == 2 || slot == 5) return Arm(o, slot - 1, kMs, kShots);
  const int n = Count(o, slot), deg = kStep * n;
  Shots(o, 1).Fire(kSpeed, slot < 2 ? deg : 360 - deg);
  if (slot == 0 && n + 1 == kLast) Die(o);
}
// Four pairs of streams, each sweeping outward and up. Slots 4 to 6 start the later ones.
template <int kPattern, int kSpeed>
void MirroredSweeps(BarrageObj* o, int slot) {
  if (slot >= 4) return Arm(o, slot - 3, 50, 15);
  Shots(o, kPattern).Pair(kSpeed, 13 * Count(o, slot) - 10, {-100, 0});
}
// Pairs that open as they turn outward from two muzzles, a single pair, and the sweep once more. Tuned.
template <int kKey, int kSteps, int kSpeed, int kTurn, int kPauseMs>
void SweepOutwardTwice(BarrageObj* o, int slot) {
  if (slot == 3) return Arm(o, 2, 50, kSteps);
  const int n = slot == 1 ? 1 : Count(o, slot);
  const float turn = float(n) * Tuned("angleturn", kKey, kTurn);
  Shots(o, 2).Pair(Tuned("speed", kKey, kSpeed), turn, {-40, 0});
  if (slot == 1) return Arm(o, 3, 50);
  if (n >= kSteps - 1) slot == 0 ? Arm(o, 1, kPauseMs) : Die(o);
}
// Through each other's field and back, six shots wide, and a ring (slot 4).
template <int kSide>
void SweepingGuns(BarrageObj* o, int slot) {
  if (slot == 4) return void(Shots(o, 20069, 1).Ring(12, 250));
  constexpr int steps[] = {1, -3, 3, -3}, ends[] = {12, -2, 12, -15}, leads[] = {0, -2, 2, -2};
  const int sweep = Count(o, 0, steps[slot]) + leads[slot];
  Shots shots(o, 1);
  for (int i = 0; i < 6; ++i) {
    shots.Fire(900, 60 - 3 * sweep - 6 * i, {-kSide, 0});
    shots.Fire(900, 2 * sweep - 60 + 4 * i, {kSide, 0});
  }
  if (slot % 2 ? IntVar(o, 0) > ends[slot] : IntVar(o, 0) < ends[slot]) return;
  if (slot == 3) return Die(o);
  Stop(o, slot);
  Arm(o, slot + 1, 80, slot == 2 ? 30 : 12);
}
// Arcs to and fro, each slower than the one before.
template <int kShots, int kMs, bool kMirrored>
void SweepingArcs(BarrageObj* o, int slot) {
  const int n = Count(o, slot), sweep = 210 / kShots * n - 110, deg = slot % 2 ? -sweep : sweep;
  Shots shots(o, 20069, slot);
  shots.Fire(400 - 50 * slot, deg, {0, 50});
  if (kMirrored) shots.Fire(400 - 50 * slot, -deg, {0, 50});
  if (n < kShots - 1) return;
  slot == 3 ? Die(o) : Arm(o, slot + 1, kMs, kShots);
}
// Accelerating, from an arc about the emitter. The slots after the sweeps start the later ones.
template <int kPattern, int kSweeps, int kShots, int kStep>
void SweepsFromArc(BarrageObj* o, int slot) {
  if (slot >= kSweeps) return Arm(o, slot - kSweeps + 1, 10, kShots);
  const int n = Count(o, slot), deg = kStep * n - 80;
  Shots(o, kPattern).Acc(600, deg).Fire(300, deg, Polar(100, deg + 40));
  if (slot == kSweeps - 1 && n >= kShots - 1) Die(o);
}
// Runs of shots one after another: the even slots are the runs, the odd ones start the next. fire is one shot
// of a run, the n-th. The int variables from 14 on count them.
template <int kRuns, int kShots, int kMs, int kPause, void (*fire)(BarrageObj*, int run, int n)>
void Runs(BarrageObj* o, int slot) {
  if (slot % 2) return Arm(o, slot + 1, kMs, kShots);
  const int run = slot / 2, n = Count(o, 14 + run);
  fire(o, run, n);
  if (n < kShots - 1) return;
  run == kRuns - 1 ? Die(o) : Arm(o, slot + 1, kPause);
}
