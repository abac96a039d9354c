#pragma once
#include "battle/scripts/words.h"

// Set-ups that rows share: what an object remembers of its start, and how it begins.

// --- Remembered, in variables ---
template <int kVar>
void KeepStart(BarrageObj* o, const PatternStart&) {
  Keep(o, kVar, GetPos(o));
}
template <int kBelow>
void KeepBelow(BarrageObj* o, const PatternStart&) {
  Keep(o, 1, GetPos(o) - BS_Vec2{0, kBelow});
}
inline void KeepHero(BarrageObj* o, const PatternStart&) { Keep(o, 1, GetHeroPosition()); }
template <int kAim, int kStart>  // where the hero was: a heading in a float variable
void KeepAim(BarrageObj* o, const PatternStart&) {
  FloatVar(o, kAim) = Aim(o);
  Keep(o, kStart, GetPos(o));
}
template <int kVar>  // the number that a skill hands its pattern
void KeepValue(BarrageObj* o, const PatternStart& start) {
  FloatVar(o, kVar) = start.m_fValue;
}
template <int kSides, int kVar = 0>  // a throw of the dice
void KeepDraw(BarrageObj* o, const PatternStart&) {
  IntVar(o, kVar) = Rand(kSides);
}

// --- A spinning sprite, or one that doesn't follow its course ---
template <int kPis>  // radians per second, in units of pi
void Spinning(BarrageObj* o, const PatternStart&) {
  Spin(o, kPis * kPi);
}
inline void SpinningAndAHalf(BarrageObj* o, const PatternStart&) { Spin(o, kThreeHalfPi); }
inline void SpunAtRandom(BarrageObj* o, const PatternStart&) {
  SetAngle(o, Rand(360));
  Spin(o, kThreeHalfPi);
}
inline void Whirling(BarrageObj* o, const PatternStart&) { Spin(o, 180); }
template <int kPis>
void KeepStartSpinning(BarrageObj* o, const PatternStart&) {
  Keep(o, 0, GetPos(o));
  Spin(o, kPis * kPi);
}
inline void HeldSprite(BarrageObj* o, const PatternStart&) { HoldSprite(o); }
template <int kDegrees>
void HeldSpriteAt(BarrageObj* o, const PatternStart&) {
  HoldSprite(o, kDegrees * kPi / 180);
}
inline void KeepStartHeld(BarrageObj* o, const PatternStart&) {
  Keep(o, 0, GetPos(o));
  HoldSprite(o);
}

// --- The edges of the screen ---
template <int kBounces>
void Bouncing(BarrageObj* o, const PatternStart&) {
  SetScreenCollision(o, kBounces);
}
template <int kPis, int kBounces>
void SpinningBouncing(BarrageObj* o, const PatternStart&) {
  Spin(o, kPis * kPi);
  SetScreenCollision(o, kBounces);
}
inline void PastEdges(BarrageObj* o, const PatternStart&) { InvalidOutCheck(o, true); }  // not removed there
template <int kPis>
void SpinningPastEdges(BarrageObj* o, const PatternStart&) {
  Spin(o, kPis * kPi);
  InvalidOutCheck(o, true);
}
template <int kPis>
void KeepStartPastEdges(BarrageObj* o, const PatternStart&) {
  Keep(o, 0, GetPos(o));
  if (kPis != 0) Spin(o, kPis * kPi);
  InvalidOutCheck(o, true);
}

// --- A course of its own, whatever it was fired with ---
template <int kY>
void SetOff(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, kY});
}
template <int kY>
void SetOffSpinning(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, kY});
  Spin(o, 4 * kPi);
}
template <int kX, int kY, int kAccX, int kAccY, int kFadeInMs = 0>
void Drift(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {kX, kY});
  SetSpeedAcc(o, {kAccX, kAccY});
  if (kFadeInMs > 0) ChangeTransparency(o, 0, 1, kFadeInMs, 1);
}

// --- Others ---
template <int kPercent, int kMs>
void Growing(BarrageObj* o, const PatternStart&) {
  BarrageScaleTo(o, kPercent / 100.f, kMs);
}
inline void KeepOmega(BarrageObj* o, const PatternStart&) { SetAngleSpeed(o, 90); }  // for rows that orbit
inline void AtBindPoint(BarrageObj* o, const PatternStart&) { SetTrackBind(o, true); }
// Nearly stands, swells and spins, above the others.
template <int kPercent, int kMs, int kPis>
void SwellAndWait(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, -1});
  BarrageScaleTo(o, kPercent / 100.f, kMs);
  Spin(o, kPis * kPi);
  ZorderPlusOne(o);
}
