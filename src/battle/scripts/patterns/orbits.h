#pragma once
#include <span>

#include "battle/scripts/patterns/courses.h"

// Bullets that circle a point, and their emitters.

// --- About the start (KeepStart<0>) ---
// Flies out, then swings about its start on a widening arc, and after a while flies on along it.
struct SwingAboutStart {
  int degreesPerSecond, ms = 1000, outward = 100;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return LeaveOrbit(o);
    SetRDelta(o, outward);
    Orbit(o, Kept(o, 0), degreesPerSecond);
    Arm(o, 1, ms);
  }
};
// Spirals out, turning to and fro.
inline void SpiralStep(BarrageObj* o, int slot, int degreesPerSecond, std::span<const int> waits) {
  if (slot == int(waits.size())) return Die(o);
  SetRDelta(o, 300);
  Orbit(o, Kept(o, 0), float(degreesPerSecond));
  Arm(o, slot + 1, waits[slot]);
}
inline void SpiralInSteps(BarrageObj* o, int slot) {
  constexpr int waits[] = {400, 700, 600, 500, 400, 300, 200, 1000};
  SpiralStep(o, slot, slot % 2 || slot > 5 ? -100 : 100, waits);
}

// --- About the point that the emitter gave ---
template <int kDegreesPerSecond>
void TurnOnTheSpot(BarrageObj* o, const PatternStart&) {
  Orbit(o, GivenPoint(o), kDegreesPerSecond);
}
struct CircleForAWhile {
  int degreesPerSecond, ms, firstSlot = 0;
  void operator()(BarrageObj* o, int slot) const {
    if (slot > firstSlot) return LeaveOrbit(o);
    Orbit(o, GivenPoint(o), degreesPerSecond);
    Arm(o, firstSlot + 1, ms);
  }
};
template <int kSpeed>
void LeaveCircle(BarrageObj* o, int) {
  LeaveOrbit(o, kSpeed);
}
struct HaltAndCircle {
  int haltMs, degreesPerSecond, ms;
  void operator()(BarrageObj* o, int slot) const {
    slot == 0 ? Halt(o, 1, haltMs)
              : CircleForAWhile{.degreesPerSecond = degreesPerSecond, .ms = ms, .firstSlot = 1}(o, slot);
  }
};

// --- The circle itself travels ---
struct CircleDownward {
  int speed, widening;
  void operator()(BarrageObj* o, int) const {
    if (widening != 0) SetRDelta(o, widening);  // else as its row says
    Orbit(o, GivenPoint(o), 360, Polar(speed, 0));
  }
};
// Down from the start; `echo`: faint.
struct CircleDownAtOnce {
  int speed;
  bool echo = false;
  void operator()(BarrageObj* o, const PatternStart&) const {
    if (echo) SetTransparency(o, 0.4f);
    Orbit(o, GivenPoint(o), 480, Polar(speed, 0));
  }
};
template <int kMs>
void HaltCircle(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  SetCtSpeed(o, {});
  Arm(o, 1, kMs);
}
// Toward a second given point.
struct CircleToPoint {
  int speed, degreesPerSecond;
  void operator()(BarrageObj* o, int) const {
    const BS_Vec2 centre = GivenPoint(o);
    Orbit(o, centre, degreesPerSecond, Polar(speed, AngleFromVector(GivenPoint(o, 3) - centre)));
  }
};
// In the direction that the emitter gave.
template <int kSpeed>
void CircleGivenWay(BarrageObj* o, const PatternStart&) {
  Orbit(o, GivenPoint(o), 480, Polar(kSpeed, GetIntParam(o, 3)));
}
template <int kSpeed>
void CircleApart(BarrageObj* o, const PatternStart&) {
  Orbit(o, GivenPoint(o, 4), 720, Polar(kSpeed, GetIntParam(o, 3)));
}
// At the velocity that the emitter gave as a second point.
inline void CircleOn(BarrageObj* o, const PatternStart&) { Orbit(o, GivenPoint(o), 720, GivenPoint(o, 3)); }
inline void BounceCircle(BarrageObj* o, int) { SetCircleCollision(o, 1); }
inline void CircleAndBounce(BarrageObj* o, int) {
  Orbit(o, GivenPoint(o), 500, Polar(400, GetIntParam(o, 3)));
  SetCircleCollision(o, 1);
}
inline void CircleOnTheWay(BarrageObj* o, float degreesPerSecond, float speed, float widening) {
  SetRDelta(o, widening);
  Orbit(o, GivenPoint(o), degreesPerSecond, Polar(speed, Degrees(GetFloatParam(o, 1))));
}
struct TunedCircle {
  int own, degreesPerSecond, widening;
  void operator()(BarrageObj* o, const PatternStart&) const {
    CircleOnTheWay(o, degreesPerSecond, Tuned("ctspeed", own, 400), Tuned("rdelta", own, widening));
  }
};
// Its centre flies `side` degrees beside the line of sight: 0 at the hero, 90 past him.
struct SpinTowardHero {
  int speed, side, degreesPerSecond;
  void operator()(BarrageObj* o, int) const {
    const BS_Vec2 centre = GivenPoint(o);
    Orbit(o, centre, degreesPerSecond, Polar(speed, AimFrom(centre) + side));
  }
};
// On a widening circle that sinks, then away along it.
template <int kMs>
void WhirlDown(BarrageObj* o, int slot) {
  if (slot == 1) return LeaveOrbit(o, 500);
  SetRDelta(o, 80);
  Orbit(o, GivenPoint(o), 480, {0, -250});
  Arm(o, 1, kMs);
}

// --- Their emitters ---
// Shots that are told where their emitter stands.
inline Shots Circling(BarrageObj* o, int pattern, int child = 0, int row = Shots::kShootersRow) {
  return Shots(o, pattern, child, row).With(PointBlock(GetPos(o)));
}
struct CirclingRing {
  int pattern, shots, radius;
  void operator()(BarrageObj* o, int) const {
    Circling(o, pattern).LaunchRing(shots, radius);
    Die(o);
  }
};
// Rings of 2, 3, 5 and 6 bullets about one point, all in one frame.
inline void NestedRings(BarrageObj* o, int slot) {
  constexpr int bullets[] = {40128, 40129, 40130, 40132}, counts[] = {2, 3, 5, 6};
  Circling(o, bullets[slot]).LaunchRing(counts[slot], 70.f * float(slot + 1));
  Die(o);
}
// Rings to and fro across the emitter.
inline void ArmSweepOfRings(BarrageObj* o, const PatternStart&) {
  for (int slot = 0; slot < 14; ++slot) Arm(o, slot, 200 * slot + 50);
}
template <int kBullets>
void SweepOfRings(BarrageObj* o, int slot) {
  const int dx = slot < 7 ? 50 * slot - 150 : slot == 7 ? 125 : 500 - 50 * slot;
  Circling(o, 40021).LaunchRing(kBullets, 70, 0, {float(dx), 0});
}
// Three bullets that whirl about the emitter's position while that flies off in a direction.
inline void LaunchWhirl(BarrageObj* o, int heading) {
  Shots(o, 39).With(PointBlock(GetPos(o)).SetInt(3, heading)).LaunchRing(3, 20, 60);
}
// A wheel of twelve 40377, which turn about its hub (KeepStart<0>). Nearer than one unit to the hub they
// would all turn as one.
inline void Wheel(BarrageObj* o, int) {
  const BS_Vec2 hub = Kept(o, 0);
  Shots shots(o, 40377);
  shots.From(hub);
  for (int i = 0; i < 12; ++i)
    shots.Child(i % 2).With(PointBlock(hub).SetInt(3, i)).FireAsIs(Polar(1.01f, 30 * i));
}
// Two discs, one upon the other, that turn against each other.
inline void PlaceDiscs(BarrageObj* o) { Shots(o, 40190).Fire(0, 0).Of(40191).Fire(0, 0); }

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
struct RingsToHero {
  int pattern, times, radius;
  void operator()(BarrageObj* o, int) const {
    AroundHub(o, pattern).LaunchRing(8, radius);
    if (Last(o, 0, times)) Die(o);
  }
};

constexpr BS_Vec2 kMiddle{300, 600};  // of the field, roughly
// Circles it, throws rings, and leaves.
struct CircleAndThrowRings {
  int speed, ms;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return LeaveOrbit(o);
    if (slot == 1) return void(Shots(o, 10000).Fan(8, speed, 30, 60));
    Orbit(o, kMiddle, 300);
    Arm(o, 1, 200, 5);
    Arm(o, 2, ms);
  }
};
