#pragma once
#include "battle/scripts/words.h"

// Courses of single bullets: on at other speeds, toward a goal, halts on the way. Those that circle:
// orbits.h.

// --- On at its heading ---
inline void StartSlow(BarrageObj* o, const PatternStart&) { Go(o, 200); }
template <int kSpeed>
void ChangeSpeed(BarrageObj* o, int) {
  Go(o, kSpeed);
}
struct ChangeSpeedTwice {
  int firstSpeed, ms, speed;
  void operator()(BarrageObj* o, int slot) const {
    Go(o, slot == 0 ? firstSpeed : speed);
    if (slot == 0) Arm(o, 1, ms);
  }
};
inline void StopAccelerating(BarrageObj* o, int) { SetSpeedAcc(o, BS_Vec2{}); }
template <int kAcc>
void SpeedingUp(BarrageObj* o, const PatternStart&) {
  SetSpeedAcc(o, kAcc, Heading(o));
}
inline void CruiseAt400(BarrageObj* o, int) { SetSpeed(o, 400, ExactHeading(GetSpeed(o))); }
inline void FlyBack(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  SetSpeed(o, -GetSpeed(o));
}
template <int kMs>
void FlyBackFor(BarrageObj* o, int slot) {
  FlyBack(o, slot);
  if (slot == 0) Arm(o, 1, kMs);
}
template <int kSpeed>
void ToAndFro(BarrageObj* o, int slot) {
  SetSpeed(o, kSpeed, Heading(o) + 180);
  if (slot == 0) Arm(o, 1, 200);
}

// How long braking takes from one speed to another. Tuned values may be anything.
inline int BrakingMs(float from, float to, float rate) {
  return rate == 0 ? 0 : std::max(0, ToInt((from - to) / rate * 1000));
}
// Brakes to its cruising speed. All its numbers can be tuned, the first speed under its launcher.
struct BrakeToCruise {
  int own, launcher, firstSpeed, baseSpeed, baseRate;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return StopAccelerating(o, slot);
    const float rate = Tuned("speedacc", own, baseRate);
    SetSpeedAcc(o, rate, Heading(o) + 180);
    Arm(o, 1, BrakingMs(Tuned("speed", launcher, firstSpeed), Tuned("speed", own, baseSpeed), rate));
  }
};

// --- At another heading ---
template <int kSpeed>
void TurnDown(BarrageObj* o, int) {
  SetSpeed(o, kSpeed, 0);
}
template <int kFirst>
void Zigzag(BarrageObj* o, int slot) {
  SetSpeed(o, 300, slot == 0 ? kFirst : -kFirst);
  Arm(o, 1 - slot, 600);
}
template <int kAcc>
void Fall(BarrageObj* o, int) {
  SetSpeedAcc(o, {0, -kAcc});
}
// Falls for a while. Goes when it leaves the field at a side or far below.
struct FallOut {
  int acc, ms;
  void operator()(BarrageObj* o, int slot) const {
    const BS_Vec2 pos = GetPos(o);
    if (slot == 0 && (pos.y < -200 || pos.x > 640 || pos.x < 0)) Die(o);
    if (slot == 1) SetSpeedAcc(o, {0, float(acc)}), Arm(o, 2, ms);
    if (slot == 2) StopAccelerating(o, slot);
  }
};
inline void FallOutSprite(BarrageObj* o, const PatternStart&) {
  InvalidOutCheck(o, true);
  HoldSprite(o, 0);
}
// Rises, pushed to one side.
struct RiseAcross {
  int speed, across;
  void operator()(BarrageObj* o, int) const {
    EnableAutoAngle(o, true);
    SetSpeed(o, {0, float(speed)});
    SetSpeedAcc(o, {float(across), 0});
  }
};
// Steps aside and shoots up the screen.
inline void SidestepSprite(BarrageObj* o, const PatternStart&) { HoldSprite(o, 110); }
struct Sidestep {
  int x, ms;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return SetSpeed(o, {0, 500}), SetSpeedAcc(o, {0, 1400});
    o->ShiftToStandby(GetPos(o) + BS_Vec2{float(x), 0}, ms, 40);
    Arm(o, 1, ms + 100);
  }
};
// Away in one of so many directions, as the emitter numbered them. `half`: halfway to the next.
struct LeaveAsStar {
  int speed, ways;
  bool half;
  void operator()(BarrageObj* o, int) const {
    SetSpeed(o, speed, 360.f / ways * (GetIntParam(o, 1) + (half ? 0.5f : 0)));
  }
};

// --- Toward a goal ---
struct Chase {
  int interval, duration, delay;
  void operator()(BarrageObj* o, int) const { ChaseHero(o, interval, duration, delay); }
};
struct Chasing {
  int interval, duration, delay;
  void operator()(BarrageObj* o, const PatternStart&) const { ChaseHero(o, interval, duration, delay); }
};
inline void AimAtHero(BarrageObj* o, const PatternStart&) {
  AimAt(o, GetHeroPosition(), 0, BarragePathType::Straight);
}
template <int kSpeed>
void FlyAtHero(BarrageObj* o, const PatternStart& start) {
  SetSpeed(o, {0, kSpeed});
  AimAtHero(o, start);
}
// Creeps down and turns after the hero.
template <int kChaseMs>
void CreepAndChase(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, -1});
  ChaseHero(o, 20, kChaseMs, 500);
}
// At a place 500 units from the given point.
struct FlyPastGivenPoint {
  int speed, degrees = 0;
  void operator()(BarrageObj* o, const PatternStart&) const {
    SetSpeed(o, {0, float(speed)});
    AimAt(o, GivenPoint(o) + Polar(500, degrees), 20, BarragePathType::Straight);
  }
};

// --- Halts ---
inline void Halt(BarrageObj* o, int next, int ms) {
  SetSpeed(o, BS_Vec2{});
  Arm(o, next, ms);
}
inline void HaltAndDie(BarrageObj* o, int slot) { slot == 0 ? Halt(o, 1, 500) : Die(o); }
// Off again from standstill.
struct HaltAndLeave {
  int ms, accX, accY, firstSlot = 0;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot - firstSlot) {
      case 0: Halt(o, firstSlot + 1, ms); break;
      case 1: SetSpeedAcc(o, {float(accX), float(accY)}), Arm(o, firstSlot + 2, 2000); break;
      case 2: SetActionType(o, 0); break;
    }
  }
};
// A jolt of one frame before that.
struct Jolt {
  int x, y, accX = x, accY = y;
  void operator()(BarrageObj* o, int slot) const {
    if (slot > 0) return HaltAndLeave{.ms = 1500, .accX = accX, .accY = accY, .firstSlot = 1}(o, slot);
    SetSpeed(o, {float(x), float(y)});
    Arm(o, 1, 1);
  }
};

// Fades in, waits for the others, draws back and shoots.
inline void FadeInAndWait(BarrageObj* o, int deg, int ms) {
  HoldSprite(o, deg * kPi / 180);
  ChangeTransparency(o, 0, 1, 100, 1);
  FloatVar(o, 0) = deg;
  Arm(o, 0, ms);
}
template <int kMs>  // as one of a row of pairs
void FadeInBeside(BarrageObj* o, const PatternStart&) {
  const int n = GetIntParam(o, 0), deg = 10 * n + 15;
  FadeInAndWait(o, GetIntParam(o, 1) != 0 ? deg : -deg, (4 - n) * kMs);
}
template <int kSpeed>
void DrawBackAndShoot(BarrageObj* o, int slot) {
  if (slot == 1) return StopAccelerating(o, slot);
  const BS_Vec2 ahead = Polar(kSpeed, FloatVar(o, 0));
  SetSpeed(o, -ahead);
  SetSpeedAcc(o, 5 * ahead);
  Arm(o, 1, 1500);
}

// --- Others ---
inline void DieInTime(BarrageObj* o, int) { Die(o); }
// Swells and shrinks every second.
inline void Throb(BarrageObj* o, int slot) {
  BarrageScaleTo(o, slot == 0 ? 1.3f : 1, 500);
  Arm(o, 1 - slot, 500);
}
