#pragma once
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/families.h"

// Emitters that recur among the patterns 124 to 460.

// --- Set-ups ---
template <int kVar>
void KeepHero(BarrageObj* o, const PatternStart&) {
  Keep(o, kVar, GetHeroPosition());
}
template <int kSides>
void KeepDraw(BarrageObj* o, const PatternStart&) {
  IntVar(o, 0) = Rand(kSides);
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

// Four pairs of streams, each sweeping outward and up. Slots 4 to 6 start the later ones.
template <int kPattern, int kSpeed>
void MirroredSweeps(BarrageObj* o, int slot) {
  if (slot >= 4) return Arm(o, slot - 3, 50, 15);
  Shots(o, kPattern).Pair(kSpeed, 13 * Count(o, slot) - 10, {-100, 0});
}

// Two streams of aimed shots from the muzzles at -kX and kX. Slots 0 and 2 take aim, slot 4 starts the
// second.
template <int kShots, int kMs, int kSpeed, int kX, int kY>
void AimedStreams(BarrageObj* o, int slot) {
  if (slot == 4) return Arm(o, 2, kMs, kShots);
  const BS_Vec2 muzzle{slot < 2 ? -1.f * kX : 1.f * kX, kY};
  float& aim = FloatVar(o, slot / 2);
  if (slot % 2 == 0) {
    aim = AimFrom(GetPos(o) + muzzle);
    Arm(o, slot + 1, 10);
  } else {
    Shots(o, 1).Fire(kSpeed, aim, muzzle);
    if (slot == 3 && Last(o, 0, kShots)) Die(o);
  }
}

// Five shots from a slanted row, lowest at the outer end. side: 1 right, -1 left.
inline void SlantedFan(Shots& shots, int side, float speed, int first) {
  for (int i = 0; i < 5; ++i)
    shots.Fire(speed, first - 10 * side * i, {side * (30.f - 15 * i), 8.f * i - 16});
}

// A small ring of six that flies in formation, with one ahead of it and one behind.
inline void Cluster(Shots& shots, float speed, int deg) {
  shots.Fire(speed, deg, Polar(43.3f, deg)).Fire(speed, deg, Polar(43.3f, deg + 180));
  for (int i = 0; i < 6; ++i) shots.Fire(speed, deg, Polar(25, deg + 30 + 60 * i));
}

// One of a ring that folds over: its lower half rises, its upper half falls.
inline void FoldingShot(Shots& shots, int deg, float radius, BS_Vec2 centre = {}) {
  shots.Acc(300, 180 - deg).Fire(300, 180 - deg, centre + Polar(radius, deg));
}

// Rings that are pulled back and fall.
template <int kPattern, int kX, int kY, int kTimes>
void Fountain(BarrageObj* o, int) {
  Shots shots(o, kPattern);
  for (int deg = 30; deg <= 370; deg += 20)
    shots.Acc(Polar(-1000, deg) + BS_Vec2{0, -400}).Fire(600, deg, {kX, kY});
  if (Last(o, 0, kTimes)) Die(o);
}

// Two heaps of bullets that know their way out; those of the next pattern go between them.
template <int kPattern, int kWays>
void StarHeaps(BarrageObj* o, int slot) {
  Shots shots(o, kPattern + slot);
  for (int i = 0; i < kWays; ++i) shots.With(ExtraParam().SetInt(1, i)).Launch({-30, 0}).Launch({30, 0});
  slot == 0 ? Arm(o, 1, 50) : Die(o);
}

// Pairs that fade in further and further outside, and wait for each other.
template <int kPattern>
void FadingPairs(BarrageObj* o, int) {
  const int n = Count(o, 0) + 1;
  const BS_Vec2 right{50.f * n + 120, -10.f * n};
  Shots shots(o, kPattern);
  shots.With(ExtraParam().SetInt(0, n)).Launch(-right);
  shots.With(ExtraParam().SetInt(0, n).SetInt(1, 1)).Launch(right);
}

// Rings about a hub below the emitter, which fly to where the hero was (KeepHeroAndHub).
template <int kPattern>
void RingsToHero(BarrageObj* o, int) {
  AroundHub(o, kPattern).LaunchRing(8, 30);
  if (Last(o, 0, 4)) Die(o);
}
