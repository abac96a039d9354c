#pragma once
#include "battle/barrage/battle_ops.h"
#include "battle/barrage/port.h"
#include "battle/scripts/words.h"

// Missiles of the hero's side.

// After the point where a random enemy stands now.
inline void ChaseAnEnemy(BarrageObj* o) {
  const std::vector<BarrageObjPlus*> enemies = RandEnemy(o, 2000, 1, nullptr);
  if (enemies.empty()) return;
  BS_Vec2 target = GetSkyPosition(enemies.front());
  if (Battle().IsArena()) target.y = 1136 - target.y;
  ChaseForMissile(o, target, 2000, 200, 100);
  Stop(o, 2);
}
// Flies out and brakes until it no longer goes outward, climbs, and chases an enemy. kSide: 1 right, -1 left.
template <int kSide>
void Missile(BarrageObj* o, int slot) {
  if (slot == 2) return ChaseAnEnemy(o);
  if (slot == 1) return EnableAutoAngle(o, true), Arm(o, 2, 300, 9999);
  if (GetSpeed(o).x * kSide > 0) return;
  Stop(o, 0);
  SetSpeedAcc(o, {0, 1000});
  Arm(o, 1, 200);
}
