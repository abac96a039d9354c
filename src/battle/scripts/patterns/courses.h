#pragma once
#include "battle/scripts/words.h"

// Courses and set-ups of single bullets that recur under many numbers.

template <int kPis, int kBounces>
void SpinningBouncing(BarrageObj* o, const PatternStart&) {
  Spin(o, kPis * kPi);
  SetScreenCollision(o, kBounces);
}
template <int kBounces>
void Bouncing(BarrageObj* o, const PatternStart&) {
  SetScreenCollision(o, kBounces);
}
inline void SpunAtRandom(BarrageObj* o, const PatternStart&) {
  SetAngle(o, Rand(360));
  Spin(o, kThreeHalfPi);
}

template <int kSpeed, int kDegrees = 0>
void TurnTo(BarrageObj* o, int) {
  SetSpeed(o, kSpeed, kDegrees);
}
inline void DieInTime(BarrageObj* o, int) { Die(o); }
// Swells and shrinks every second.
inline void Throb(BarrageObj* o, int slot) {
  BarrageScaleTo(o, slot == 0 ? 1.3f : 1, 500);
  Arm(o, 1 - slot, 500);
}
// Slows down and falls.
inline void Fall(BarrageObj* o, int) { SetSpeedAcc(o, {0, -400}); }

// --- Aimed once ---
template <int kSpeed>
void FlyAtHero(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, kSpeed});
  AimAt(o, GetHeroPosition(), 0, BarragePathType::Straight);
}
// At a place 500 units from the given point.
template <int kSpeed, int kDegrees = 0>
void FlyPastGivenPoint(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, kSpeed});
  AimAt(o, GivenPoint(o) + Polar(500, kDegrees), 20, BarragePathType::Straight);
}
// Away in one of so many directions, as the emitter numbered them. kHalf: halfway to the next.
template <int kSpeed, int kWays, bool kHalf>
void LeaveAsStar(BarrageObj* o, int) {
  SetSpeed(o, kSpeed, 360.f / kWays * (GetIntParam(o, 1) + (kHalf ? 0.5f : 0)));
}

// --- Fade in, wait for the others, draw back and shoot ---
inline void FadeInAndWait(BarrageObj* o, int deg, int ms) {
  HoldSprite(o, deg * kPi / 180);
  ChangeTransparency(o, 0, 1, 100, 1);
  FloatVar(o, 0) = deg;
  Arm(o, 0, ms);
}
template <int kMs>  // between two pairs
void FadeInBeside(BarrageObj* o, const PatternStart&) {
  const int n = GetIntParam(o, 0), deg = 10 * n + 15;
  FadeInAndWait(o, GetIntParam(o, 1) != 0 ? deg : -deg, (4 - n) * kMs);
}
template <int kSpeed>
void DrawBackAndShoot(BarrageObj* o, int slot) {
  if (slot == 1) return SetSpeedAcc(o, BS_Vec2{});
  const BS_Vec2 ahead = Polar(kSpeed, FloatVar(o, 0));
  SetSpeed(o, -ahead);
  SetSpeedAcc(o, 5 * ahead);
  Arm(o, 1, 1500);
}

// --- Circling a point given by the emitter ---
// Shots that are told where their emitter stands.
inline Shots Circling(BarrageObj* o, int pattern) { return Shots(o, pattern).With(PointBlock(GetPos(o))); }
template <int kSpeed, int kDegreesPerSecond, int kWidening>
void CircleDownward(BarrageObj* o, int) {
  SetRDelta(o, kWidening);
  Orbit(o, GivenPoint(o), kDegreesPerSecond, Polar(kSpeed, 0));
}
// The circle travels toward a second given point.
template <int kSpeed, int kDegreesPerSecond>
void CircleToPoint(BarrageObj* o, int) {
  const BS_Vec2 centre = GivenPoint(o);
  Orbit(o, centre, kDegreesPerSecond, Polar(kSpeed, AngleFromVector(GivenPoint(o, 3) - centre)));
}
template <int kDegreesPerSecond>
void TurnOnTheSpot(BarrageObj* o, const PatternStart&) {
  Orbit(o, GivenPoint(o), kDegreesPerSecond);
}
// In the direction that the emitter gave.
template <int kSpeed>
void CircleGivenWay(BarrageObj* o, const PatternStart&) {
  Orbit(o, GivenPoint(o), 480, Polar(kSpeed, GetIntParam(o, 3)));
}
// On a widening circle that sinks, then away along it.
template <int kMs>
void WhirlDown(BarrageObj* o, int slot) {
  if (slot == 1) return LeaveOrbit(o, 500);
  SetRDelta(o, 80);
  Orbit(o, GivenPoint(o), 480, {0, -250});
  Arm(o, 1, kMs);
}
// The hub is 50 units below the emitter. The bullets are told the hub, aside from it, and where the hero was.
inline void KeepHeroAndHub(BarrageObj* o, const PatternStart&) {
  Keep(o, 1, GetHeroPosition());
  Keep(o, 3, GetPos(o) - BS_Vec2{0, 50});
}
inline Shots AroundHub(BarrageObj* o, int pattern, int child = 0, BS_Vec2 aside = {}) {
  const BS_Vec2 hub = Kept(o, 3) + aside;
  return Shots(o, pattern, child)
      .From(hub)
      .With(PointBlock(hub).SetInt(3, IntVar(o, 1)).SetInt(4, IntVar(o, 2)));
}
