/*
 * Launches two, four or six missiles at once from an emitter that then ends. SetOffBraking gives
 * each its direction and brake, and LaterMissile leaves the flight to Missile and adds one late
 * step of its own.
 */
#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/barrage/port.h"
#include "battle/scripts/patterns/missiles.h"

namespace {

// Missiles of the hero's side: out and down, a stop, a climb, and then after one enemy. kX and kY are their
// first direction, in ten-thousandths.
template <int kX, int kY>
void SetOffBraking(BarrageObj* o, const PatternStart&) {
  // Template arguments are whole numbers here; <2588, -9659> becomes (0.2588, -0.9659), of length
  // about 1 and 15 degrees off straight down.
  const BS_Vec2 way{kX / 10000.f, kY / 10000.f};
  InvalidOutCheck(o, true);
  SetSpeed(o, way * 800);
  // The brake uses up the 800 after 800 / 1500, about 0.53, and if nothing else steps in it then
  // drives the missile back the way it came.
  SetSpeedAcc(o, way * -1500);
  HoldSprite(o);
}
template <int kSide>
void LaterMissile(BarrageObj* o, int slot) {
  // Takes back the InvalidOutCheck of SetOffBraking, and returns so that Missile does not get slot
  // 3.
  if (slot == 3) return InvalidOutCheck(o, false);
  Missile<kSide>(o, slot);
  if (slot == 1) Arm(o, 3, 180);
}

// The comma fold launches in list order, 30376 before 30375 in row 30380.
template <int... kMissiles>
void LaunchMissiles(BarrageObj* o, int) {
  (Shots(o, kMissiles).Launch(), ...);
  Die(o);
}

// clang-format off
constexpr Pattern kFrom30374[] = {
    {30374, 101, Bullet, LaterMissile<-1>, {{0, 30, 9999}}, SetOffBraking<-7070, -7070>},
    {30375, 101, Bullet, LaterMissile<-1>, {{0, 30, 9999}}, SetOffBraking<-2588, -9659>},
    {30376, 101, Bullet, LaterMissile<1>, {{0, 30, 9999}}, SetOffBraking<2588, -9659>},
    {30377, 101, Bullet, LaterMissile<1>, {{0, 30, 9999}}, SetOffBraking<7070, -7070>},
    {30378, 101, Bullet, LaterMissile<-1>, {{0, 30, 9999}}, SetOffBraking<-9659, -2588>},
    {30379, 101, Bullet, LaterMissile<1>, {{0, 30, 9999}}, SetOffBraking<9659, -2588>},
    {30380, 101, Emitter, LaunchMissiles<30376, 30375>, {{0, 30, 1}}},
    {30381, 101, Emitter, LaunchMissiles<30376, 30375>, {{0, 30, 1}}},
    {30382, 101, Emitter, LaunchMissiles<30374, 30375, 30376, 30377>, {{0, 30, 1}}},
    {30383, 101, Emitter, LaunchMissiles<30374, 30375, 30376, 30377>, {{0, 30, 1}}},
    {30384, 101, Emitter, LaunchMissiles<30374, 30375, 30376, 30377, 30378, 30379>, {{0, 30, 1}}},
    {30385, 101, Emitter, LaunchMissiles<30374, 30375, 30376, 30377, 30378, 30379>, {{0, 30, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30374To30385() { return kFrom30374; }
