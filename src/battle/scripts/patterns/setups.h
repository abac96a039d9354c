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
struct KeepAim {  // where the hero was: a heading in a float variable
  int aim, start;
  void operator()(BarrageObj* o, const PatternStart&) const {
    FloatVar(o, aim) = Aim(o);
    Keep(o, start, GetPos(o));
  }
};
template <int kVar>  // the number that a skill hands its pattern
void KeepValue(BarrageObj* o, const PatternStart& start) {
  FloatVar(o, kVar) = start.m_fValue;
}
struct KeepDraw {  // a throw of the dice
  int sides, var = 0;
  void operator()(BarrageObj* o, const PatternStart&) const { IntVar(o, var) = Rand(sides); }
};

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
struct SpinningBouncing {
  int pis, bounces;
  void operator()(BarrageObj* o, const PatternStart&) const {
    Spin(o, pis * kPi);
    SetScreenCollision(o, bounces);
  }
};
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
struct Drift {
  int x, y, accX, accY, fadeInMs = 0;
  void operator()(BarrageObj* o, const PatternStart&) const {
    SetSpeed(o, {float(x), float(y)});
    SetSpeedAcc(o, {float(accX), float(accY)});
    if (fadeInMs > 0) ChangeTransparency(o, 0, 1, fadeInMs, 1);
  }
};

// --- Others ---
struct Growing {
  int percent, ms;
  void operator()(BarrageObj* o, const PatternStart&) const { BarrageScaleTo(o, percent / 100.f, ms); }
};
inline void QuarterTurnOmega(BarrageObj* o, const PatternStart&) {
  SetAngleSpeed(o, 90);
}  // for rows that orbit
inline void AtBindPoint(BarrageObj* o, const PatternStart&) { SetTrackBind(o, true); }
// Nearly stands, swells and spins, above the others.
struct SwellAndWait {
  int percent, ms, pis;
  void operator()(BarrageObj* o, const PatternStart&) const {
    SetSpeed(o, {0, -1});
    BarrageScaleTo(o, percent / 100.f, ms);
    Spin(o, pis * kPi);
    ZorderPlusOne(o);
  }
};
