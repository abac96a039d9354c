#pragma once
#include "battle/scripts/words.h"

// Volleys at the hero, or in the direction that a skill gave.

// --- At the hero ---
// Six shots to where he was (As<KeepAim{.aim = 1, .start = 1}>).
template <int kSpeed>
void AimedLine(BarrageObj* o, int) {
  Shots(o, 45).From(Kept(o, 1)).Fire(kSpeed, FloatVar(o, 1));
  if (Last(o, 0, 6)) Die(o);
}
// A diamond (As<KeepAim{.aim = 1, .start = 2}>): 1, 2, 2, 2 and 1 shots.
template <int kPattern>
void AimedDiamond(BarrageObj* o, int) {
  constexpr int widths[] = {0, 2, 4, 2, 0};
  const int n = Count(o, 0), width = widths[std::min(n, 4)];
  Shots shots(o, kPattern);
  shots.From(Kept(o, 2)).Fire(300, FloatVar(o, 1) + width);
  if (width > 0) shots.Fire(300, FloatVar(o, 1) - width);
  if (n >= 4) Die(o);
}
// Two streams from the muzzles at -`x` and `x`. Slots 0 and 2 take aim, slot 4 starts the second.
struct AimedStreams {
  int shots, ms, speed, x, y;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 4) return Arm(o, 2, ms, shots);
    const BS_Vec2 muzzle{slot < 2 ? -1.f * x : 1.f * x, float(y)};
    float& aim = FloatVar(o, slot / 2);
    if (slot % 2 == 0) {
      aim = AimFrom(GetPos(o) + muzzle);
      Arm(o, slot + 1, 10);
    } else {
      Shots(o, 1).Fire(speed, aim, muzzle);
      if (slot == 3 && Last(o, 0, shots)) Die(o);
    }
  }
};
// Pairs that open from one to the next, from the left and then from the right.
struct OpeningPairs {
  int shots, ms, speed, wider, side, pauseMs;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return Arm(o, 2, ms, shots);
    const int n = Count(o, slot);
    const float aim = Aim(o), aside = wider * n;
    const BS_Vec2 ahead = Polar(speed, aim), muzzle{slot == 0 ? -1.f * side : 1.f * side, 0};
    Shots(o, 1).Fire(ahead + Polar(aside, aim + 90), muzzle).Fire(ahead + Polar(aside, aim - 90), muzzle);
    if (n >= shots - 1) slot == 0 ? Arm(o, 1, pauseMs) : Die(o);
  }
};
// Four fans from the left and the right muzzle in turn, of the pattern with the next number. `leftX` and
// `right`: how many half steps before the aim a fan begins.
struct AimedFromMuzzles {
  int own, shots, baseSpeed, baseSpread, leftX, right, ms;
  void operator()(BarrageObj* o, int slot) const {
    const bool left = slot % 2 == 0;
    const float speed = Tuned("speed", own, baseSpeed), spread = Tuned("anglesub", own, baseSpread);
    const float first = Aim(o) - (left ? leftX : right) / 2.f * spread;
    Shots(o, own + 1).Fan(shots, speed, first, spread, {left ? -40.f : 40.f, 0});
    if (slot == 3) return Die(o);
    Arm(o, slot + 1, ms);
  }
};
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
// Two fans, of the two patterns after `key`, whose tuned speed they have.
struct TwoGivenFans {
  int key, first, second, baseSpeed;
  void operator()(BarrageObj* o, int slot) const {
    GivenFan(o, key + 1 + slot, slot == 0 ? first : second, Tuned("speed", key, baseSpeed));
    slot == 0 ? Arm(o, 1, 100) : Die(o);
  }
};
