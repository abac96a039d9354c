/*
 * Defines patterns 10295 to 10305, most of them built from shared parts and two from callbacks
 * written here. Pattern 10298 walks through five slots, each arming the next, and lays rings of
 * bullets around hubs beside the emitter. It hands the hub to each bullet in a block, and the
 * setups of 10299 and 10300 read it back to choose where the bullet flies. Pattern 10305 instead
 * gets its order from the timers in the table.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"

namespace {

// Rings on both sides whose bullets all head for a point of their ring's own.
void pattern_timer_cb_10298(BarrageObj* o, int slot) {
  const BS_Vec2 pos = GetPos(o);
  // The first three slots use bullet 10299 and the last two 10300; the comparison passes 0 or 1 as
  // the third argument.
  Shots ring(o, slot < 3 ? 10299 : 10300, slot >= 3);
  if (slot < 3) {
    for (int deg = 0; deg < 360; deg += 30)
      for (BS_Vec2 hub : {pos - BS_Vec2{100, 0}, pos + BS_Vec2{100, 0}})
        ring.From(hub).With(PointBlock(hub)).Launch(Polar(60, deg));
  } else {
    // Slot 3 lays only the left ring and slot 4 only the right one, 300 ms later.
    const BS_Vec2 hub = pos + BS_Vec2{slot == 3 ? -150.f : 150.f, 0};
    ring.From(hub).With(PointBlock(hub)).LaunchRing(12, 60);
  }
  // With the first timer at 10 ms, the slots run at 10, 310, 610, 910 and 1210 ms, and the last
  // one ends the emitter.
  slot == 4 ? Die(o) : Arm(o, slot + 1, 300);
}
void setup_10299(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, 400});
  // The target is 500 below the ring's hub and the same for the whole ring, so its bullets draw
  // together on the way down.
  AimAt(o, GivenPoint(o) - BS_Vec2{0, 500}, 20, BarragePathType::Straight);
}
void setup_10300(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, 600});
  // The target is midway between the ring's hub and the hero, read once at setup: hub (170, 900)
  // and hero (320, 100) give (245, 500).
  AimAt(o, (GivenPoint(o) + GetHeroPosition()) / 2, 20, BarragePathType::Straight);
}

void pattern_timer_cb_10305(BarrageObj* o, int slot) {
  // Slots 0 to 2 run five times at 100 ms, so their last shots leave at 500 ms, just before slot 4
  // ends the emitter at 510.
  if (slot == 4) return Die(o);
  Shots shots(o, 10000, slot);
  // Slot 0 fires at 177 degrees and slot 1 at 183, leaning 3 degrees to either side of the
  // parallel twins of slot 2.
  slot == 2 ? shots.Twins(1500, 180, {45, 0}) : shots.Fire(1500, 177 + 6 * slot);
}

// clang-format off
constexpr Pattern kFrom10295[] = {
    {10295, 213, Emitter, As<SlantedFansInTurn{.speed = 550, .times = 6}>, {{0, 70, 6}, {2, 1500, 1}}, KeepMuzzles},
    {10296, 400, Emitter, As<TurnAndTurnBack{.shots = 8, .speed = 400, .rounds = 4}>, {{0, 450, 4}}},
    {10297, 0, Emitter, As<FiveCrossingChains{.speed = 300}>, {{0, 500, 5}, {7, 500, 5}}},
    {10298, 213, Emitter, pattern_timer_cb_10298, {{0, 10, 1}}},
    {10299, 213, Bullet, nullptr, {}, setup_10299},
    {10300, 213, Bullet, nullptr, {}, setup_10300},
    {10301, 213, Emitter, As<FallingYinYang{.figure = 10302, .fall = 240}>, {{0, 10, 1}, {2, 1200, 1}}, KeepStart<1>},
    {10302, 213, Bullet, HaltCircle<800>, {{0, 400, 1}}, As<CircleDownAtOnce{.speed = 600}>},
    {10303, 213, Bullet, nullptr, {}, CircleApart<600>},
    {10304, 213, Bullet, DieInTime, {{0, 400, 1}}, As<CircleDownAtOnce{.speed = 600, .echo = true}>},
    {10305, 300, Emitter, pattern_timer_cb_10305, {{0, 100, 5}, {1, 100, 5}, {2, 100, 5}, {4, 510, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns10295To10305() { return kFrom10295; }
