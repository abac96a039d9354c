#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/barrage/port.h"
#include "battle/scripts/patterns/families.h"

namespace {

// Missiles of the hero's side: out and down, a stop, a climb, and then after one enemy. kX and kY are their
// first direction, in ten-thousandths.
template <int kX, int kY>
void SetOffBraking(BarrageObj* o, const PatternStart&) {
  const BS_Vec2 way{kX / 10000.f, kY / 10000.f};
  InvalidOutCheck(o, true);
  SetSpeed(o, way * 800);
  SetSpeedAcc(o, way * -1500);
  HoldSprite(o);
}
void Climb(BarrageObj* o) {
  EnableAutoAngle(o, true);
  Arm(o, 2, 300, 9999);
  Arm(o, 3, 180);
}
void ChaseAnEnemy(BarrageObj* o) {
  const std::vector<BarrageObjPlus*> enemies = RandEnemy(o, 2000, 1, nullptr);
  if (enemies.empty()) return;
  BS_Vec2 target = GetSkyPosition(enemies.front());
  if (Battle().IsArena()) target.y = 1136 - target.y;
  ChaseForMissile(o, target, 2000, 200, 100);
  Stop(o, 2);
}
template <int kSide>  // 1 flies out to the right, -1 to the left
void Missile(BarrageObj* o, int slot) {
  if (slot == 1) return Climb(o);
  if (slot == 2) return ChaseAnEnemy(o);
  if (slot == 3) return InvalidOutCheck(o, false);
  if (GetSpeed(o).x * kSide > 0) return;
  Stop(o, 0);
  SetSpeedAcc(o, {0, 1000});
  Arm(o, 1, 200);
}

template <int... kMissiles>
void LaunchMissiles(BarrageObj* o, int) {
  (Shots(o, kMissiles).Launch(), ...);
  Die(o);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {30374, 101, Bullet, Missile<-1>, {{0, 30, 9999}}, SetOffBraking<-7070, -7070>},
    {30375, 101, Bullet, Missile<-1>, {{0, 30, 9999}}, SetOffBraking<-2588, -9659>},
    {30376, 101, Bullet, Missile<1>, {{0, 30, 9999}}, SetOffBraking<2588, -9659>},
    {30377, 101, Bullet, Missile<1>, {{0, 30, 9999}}, SetOffBraking<7070, -7070>},
    {30378, 101, Bullet, Missile<-1>, {{0, 30, 9999}}, SetOffBraking<-9659, -2588>},
    {30379, 101, Bullet, Missile<1>, {{0, 30, 9999}}, SetOffBraking<9659, -2588>},
    {30380, 101, Emitter, LaunchMissiles<30376, 30375>, {{0, 30, 1}}},
    {30381, 101, Emitter, LaunchMissiles<30376, 30375>, {{0, 30, 1}}},
    {30382, 101, Emitter, LaunchMissiles<30374, 30375, 30376, 30377>, {{0, 30, 1}}},
    {30383, 101, Emitter, LaunchMissiles<30374, 30375, 30376, 30377>, {{0, 30, 1}}},
    {30384, 101, Emitter, LaunchMissiles<30374, 30375, 30376, 30377, 30378, 30379>, {{0, 30, 1}}},
    {30385, 101, Emitter, LaunchMissiles<30374, 30375, 30376, 30377, 30378, 30379>, {{0, 30, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30374To30385() { return kPatterns; }
