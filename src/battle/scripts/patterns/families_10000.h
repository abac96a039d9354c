#pragma once
#include "battle/scripts/patterns/families.h"

// Emitters and bullets that recur among the patterns 10000 to 10387.

// --- Droppers, whose bullets do as their own rows say ---
template <int kChild, int... kPatterns>
void DropHere(BarrageObj* o, int) {
  Shots drops(o, 0, kChild);
  (drops.Of(kPatterns).Launch(), ...);
}
template <int kChild, int... kPatterns>
void DropAtStart(BarrageObj* o, int) {  // KeepStart<0>
  Shots drops(o, 0, kChild);
  drops.From(Kept(o, 0));
  (drops.Of(kPatterns).Launch(), ...);
}

// --- Bullets that stop on their way ---
inline void Halt(BarrageObj* o, int next, int ms) {
  SetSpeed(o, BS_Vec2{});
  Arm(o, next, ms);
}
// Then a ring in its place. Slot 1 stops it.
template <int kMs, int kPattern, int kShots, int kSpeed, int kFirst = 0, int kRow = Shots::kOwnRow>
void HaltAndBurst(BarrageObj* o, int slot) {
  slot == 1 ? Halt(o, 0, kMs) : Burst<kPattern, kShots, kSpeed, kFirst, kRow>(o, slot);
}
// Then off from standstill.
template <int kMs, int kAccX, int kAccY, int kSlot = 0>
void HaltAndLeave(BarrageObj* o, int slot) {
  switch (slot - kSlot) {
    case 0: Halt(o, kSlot + 1, kMs); break;
    case 1: SetSpeedAcc(o, {kAccX, kAccY}), Arm(o, kSlot + 2, 2000); break;
    case 2: SetActionType(o, 0); break;
  }
}
// A jolt of one frame before that.
template <int kX, int kY, int kAccX = kX, int kAccY = kY>
void Jolt(BarrageObj* o, int slot) {
  if (slot > 0) return HaltAndLeave<1500, kAccX, kAccY, 1>(o, slot);
  SetSpeed(o, {kX, kY});
  Arm(o, 1, 1);
}

// --- Bullets that circle for a while ---
template <int kDegreesPerSecond, int kMs, int kSlot = 0>
void CircleGivenPoint(BarrageObj* o, int slot) {
  if (slot > kSlot) return LeaveOrbit(o);
  Orbit(o, GivenPoint(o), kDegreesPerSecond);
  Arm(o, kSlot + 1, kMs);
}
template <int kHaltMs, int kDegreesPerSecond, int kMs>
void HaltAndCircle(BarrageObj* o, int slot) {
  slot == 0 ? Halt(o, 1, kHaltMs) : CircleGivenPoint<kDegreesPerSecond, kMs, 1>(o, slot);
}
constexpr BS_Vec2 kMiddle{300, 600};  // of the field, roughly
template <int kSpeed, int kMs>
void CircleAndThrowRings(BarrageObj* o, int slot) {
  if (slot == 2) return LeaveOrbit(o);
  if (slot == 1) return void(Shots(o, 10000).Fan(8, kSpeed, 30, 60));
  Orbit(o, kMiddle, 300);
  Arm(o, 1, 200, 5);
  Arm(o, 2, kMs);
}

// --- Rings ---
// Its bullets brake, and come back.
template <int kPattern>
void BrakingRing(BarrageObj* o, int) {
  Shots ring(o, kPattern, 0, 300);
  for (int deg = 30; deg < 390; deg += 20) ring.Acc(-150, deg).Fire(300, deg);
}
// Each shot is a little faster than the one before.
inline void SnailRing(Shots ring, int n, int speed, int first) {
  for (int i = 0; i < n; ++i) ring.Fire(speed + 10 * i, first + 360 / n * i);
}

// Up the screen: a narrow fan, four streams that sway inward once and then ever further out, and pairs that
// turn down. kSide: where the inner streams begin.
template <int kSpeed, int kSide>
void SwayingVolleys(BarrageObj* o, int slot) {
  const auto sway = [o, slot](int first, int side) {
    const int n = Count(o, slot);
    Shots(o, 1, 2).Fire(kSpeed, first + side * 3 * std::min(n, 4 - n));
  };
  switch (slot) {
    case 0: Shots(o, 1).Fire(kSpeed, 180), Arm(o, 4, 10), Arm(o, 5, 10); break;
    case 1: sway(180 - kSide, -1); break;
    case 2: sway(180 + kSide, 1); break;
    case 3:
      for (int stream : {0, 1, 2, 6, 7}) Arm(o, stream, 50, 10);
      break;
    case 4: Shots(o, 1, 1).Fire(kSpeed, 175).Fire(kSpeed, 185); break;
    case 5: Shots(o, 1, 1).Fire(kSpeed, 170).Fire(kSpeed, 190); break;
    case 6: sway(150, -1); break;
    case 7: sway(210, 1); break;
    case 8: Die(o); break;
    case 9:
    case 10:
    case 12: Shots(o, 1, 3).Pair(kSpeed / 4, 215 - 15 * Count(o, 9), {-50, 50}); break;
    case 11: Arm(o, 10, 50, 10); break;
    case 13: Arm(o, 12, 50, 10); break;
  }
}
