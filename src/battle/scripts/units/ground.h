#pragma once
#include "battle/scripts/units/cycles.h"

// Guns and tanks. They stand or drive on the scrolling ground and wake when it has brought them near enough.

inline bool IsBelow(BarrageObj* o, float y) { return GetSkyPosition(Unit(o)).y < y; }

// The gun is a bone of the model; what it fires goes where it points.
constexpr const char* kGun = "paoguan";
inline void FireAlong(BarrageObj* o, const char* gun) { Skill(o, 1, GetBoneABRotation(o, "", gun)); }
void FireGun(BarrageObj* o);                             // with the animation "gongji", if the model has it
void TurnGun(BarrageObj* o, const char* gun, float ms);  // to where the hero is now

// Follows the hero with its gun, halts, fires and follows it again. Begins with slot kAim.
enum AimSlot { kAim = 20, kHold, kShoot };
struct Aiming {
  float degreesPerSecond;
  int aim, hold, pause;
  Deed fire = FireGun;
  const char* gun = kGun;
  void operator()(BarrageObj* o, int slot) const;
};

// Tanks leave tracks while they live.
inline void Drive(BarrageObj* o, BS_Vec2 way, unsigned speed, float thenTurnTo) {  // -1: stays as it is
  TankMove(o, GetPos(o) + way, 0, speed, thenTurnTo);
}
void MakeTank(BarrageObj* o);
inline void MakeClosedTank(BarrageObj* o) { CloseAllBox(o), MakeTank(o); }

// Slots 1 to 6 of a tank that drives aside and then up, firing, until it nears the lower edge.
struct DrivingBy {
  const char* gun;
  float aside;
  unsigned speed, lastSpeed;
  int turn, shot;  // ms
  void operator()(BarrageObj* o, int slot) const;
};
