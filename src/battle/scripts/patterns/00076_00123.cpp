#include <span>

#include "battle/barrage/plus.h"
#include "battle/barrage/port.h"
#include "battle/scripts/patterns/families.h"

namespace {

// A missile flies down and outward, brakes until it no longer goes outward, climbs, and homes in on the point
// where a random enemy stands.
void HomeIn(BarrageObj* o) {
  const std::vector<BarrageObjPlus*> enemies = RandEnemy(o, 2000, 1, nullptr);
  if (enemies.empty()) return;
  BS_Vec2 target = enemies[0]->ConvertToSky();
  if (Battle().IsArena()) target.y = 1136 - target.y;
  ChaseForMissile(o, target, 2000, 200, 100);
  Stop(o, 2);
}
template <int kSide>
void Missile(BarrageObj* o, int slot) {
  if (slot == 0 && GetSpeed(o).x * kSide <= 0) {
    Stop(o, 0);
    SetSpeedAcc(o, {0, 1000});
    Arm(o, 1, 200);
  } else if (slot == 1) {
    EnableAutoAngle(o, true);
    Arm(o, 2, 300, 9999);
  } else if (slot == 2) {
    HomeIn(o);
  }
}
void Eject(BarrageObj* o, BS_Vec2 speed, BS_Vec2 brake) {
  SetSpeed(o, speed);
  SetSpeedAcc(o, brake);
  HoldSprite(o);
}
void setup_77(BarrageObj* o, const PatternStart&) { Eject(o, {-565.6f, -565.6f}, {1060.5f, 1060.5f}); }
void setup_78(BarrageObj* o, const PatternStart&) { Eject(o, {-207.04f, -772.72f}, {388.2f, 1448.85f}); }
void setup_79(BarrageObj* o, const PatternStart&) { Eject(o, {207.04f, -772.72f}, {-388.2f, 1448.85f}); }
void setup_80(BarrageObj* o, const PatternStart&) { Eject(o, {565.6f, -565.6f}, {-1060.5f, 1060.5f}); }

// clang-format off
constexpr Pattern kPatterns[] = {
    {77, 101, Bullet, Missile<-1>, {{0, 30, 9999}}, setup_77},
    {78, 101, Bullet, Missile<-1>, {{0, 30, 9999}}, setup_78},
    {79, 101, Bullet, Missile<1>, {{0, 30, 9999}}, setup_79},
    {80, 101, Bullet, Missile<1>, {{0, 30, 9999}}, setup_80},
};

}  // namespace

std::span<const Pattern> Patterns76To123() { return kPatterns; }
