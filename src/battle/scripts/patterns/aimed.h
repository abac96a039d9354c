#pragma once
#include "battle/scripts/words.h"

// Volleys at the hero, or in the direction that a skill gave.

// --- At the hero ---
// Six shots to where he was (KeepAim<1, 1>).
template <int kSpeed>
void AimedLine(BarrageObj* o, int) {
  Shots(o, 45).From(Kept(o, 1)).Fire(kSpeed, FloatVar(o, 1));
  if (Last(o, 0, 6)) Die(o);
}
// A diamond (KeepAim<1, 2>): 1, 2, 2, 2 and 1 shots.
template <int kPattern>
void AimedDiamond(BarrageObj* o, int) {
  constexpr int widths[] = {0, 2, 4, 2, 0};
  const int n = Count(o, 0), width = widths[std::min(n, 4)];
  Shots shots(o, kPattern);
  shots.From(Kept(o, 2)).Fire(300, FloatVar(o, 1) + width);
  if (width > 0) shots.Fire(300, FloatVar(o, 1) - width);
  if (n >= 4) Die(o);
}
// Two streams from the muzzles at -kX and kX. Slots 0 and 2 take aim, slot 4 starts the second.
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
// Pairs that open from one to the next, from the left and then from the right.
template <int kShots, int kMs, int kSpeed, int kWider, int kSide, int kPauseMs>
void OpeningPairs(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 2, kMs, kShots);
  const int n = Count(o, slot);
  const float aim = Aim(o), aside = kWider * n;
  const BS_Vec2 ahead = Polar(kSpeed, aim), muzzle{slot == 0 ? -1.f * kSide : 1.f * kSide, 0};
  Shots(o, 1).Fire(ahead + Polar(aside, aim + 90), muzzle).Fire(ahead + Polar(aside, aim - 90), muzzle);
  if (n >= kShots - 1) slot == 0 ? Arm(o, 1, kPauseMs) : Die(o);
}
// Four fans from the left and the right muzzle in turn, of the pattern with the next number. kLeft and
// kRight: how many half steps before the aim a fan begins.
template <int kOwn, int kShots, int kSpeed, int kSpread, int kLeft, int kRight, int kMs>
void AimedFromMuzzles(BarrageObj* o, int slot) {
  const bool left = slot % 2 == 0;
  const float speed = Tuned("speed", kOwn, kSpeed), spread = Tuned("anglesub", kOwn, kSpread);
  const float first = Aim(o) - (left ? kLeft : kRight) / 2.f * spread;
  Shots(o, kOwn + 1).Fan(kShots, speed, first, spread, {left ? -40.f : 40.f, 0});
  if (slot == 3) return Die(o);
  Arm(o, slot + 1, kMs);
}
// Three volleys about the heading in float variable 0. Each shot's place is in tuned spreads from it.
using Volley = std::initializer_list<float>;
inline void ThreeVolleys(BarrageObj* o, int slot, int pattern, int key, float speed, float spread,
                         const Volley (&volleys)[3]) {
  const float tunedSpeed = Tuned("speed", key, speed), tunedSpread = Tuned("anglesub", key, spread);
  Shots shots(o, pattern);
  for (float place : volleys[slot]) shots.Fire(tunedSpeed, FloatVar(o, 0) + place * tunedSpread);
  slot == 2 ? Die(o) : Arm(o, slot + 1, 150);
}
inline void AimedVolleys(BarrageObj* o, int slot, int pattern, int key, float speed, float spread,
                         const Volley (&volleys)[3]) {
  if (slot == 0) FloatVar(o, 0) = Aim(o);
  ThreeVolleys(o, slot, pattern, key, speed, spread, volleys);
}

// --- In the given direction (KeepValue<0>) ---
// A fan, 30 degrees from shot to shot.
inline void GivenFan(BarrageObj* o, int pattern, int n, float speed, int child = 0) {
  Shots(o, pattern, child).Fan(n, speed, Degrees(FloatVar(o, 0)) - float(15 * (n - 1)), 30);
}
// Two fans, of the two patterns after kKey, whose tuned speed they have.
template <int kKey, int kFirst, int kSecond, int kSpeed>
void TwoGivenFans(BarrageObj* o, int slot) {
  GivenFan(o, kKey + 1 + slot, slot == 0 ? kFirst : kSecond, Tuned("speed", kKey, kSpeed));
  slot == 0 ? Arm(o, 1, 100) : Die(o);
}
