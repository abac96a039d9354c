#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Pairs from the right, then from the left.
template <int kShots, int kMs, int kSpeed, int kSpread, int kPauseMs>
void pattern_timer_cb_20149(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, kMs, kShots);
  const BS_Vec2 muzzle{slot == 0 ? 20.f : -20.f, -10};
  Shots(o, 1).Fire(kSpeed, kSpread, muzzle).Fire(kSpeed, -kSpread, muzzle);
  if (Last(o, slot, kShots)) slot == 0 ? Arm(o, 2, kPauseMs) : Die(o);
}

template <int kKey, int kShots, int kSpeed>
void pattern_timer_cb_20152(BarrageObj* o, int slot) {
  GivenFan(o, 20075 + slot, kShots - slot, Tuned("speed", kKey, kSpeed));
  slot == 0 ? Arm(o, 1, 100) : Die(o);
}

// A row with a gap in the middle.
template <int kPattern, int kPairs>
void pattern_timer_cb_20155(BarrageObj* o, int) {
  Shots row(o, kPattern);
  for (float x = 30; x < 30 + 20 * kPairs; x += 20) row.Launch({x, 0}).Launch({-x, 0});
  Die(o);
}

// clang-format off
constexpr Pattern kFrom20147[] = {
    {20147, 213, Emitter, OpeningPairs<6, 30, 650, 40, 50, 200>, {{0, 30, 6}}},
    {20148, 213, Emitter, ThreeRoundsOfFans<8, 6, 750, 300>, {{0, 10, 1}}},
    {20149, 213, Emitter, pattern_timer_cb_20149<3, 50, 800, 15, 1000>, {{0, 50, 3}}},
    {20150, 213, Emitter, pattern_timer_cb_20149<4, 40, 1000, 17, 1000>, {{0, 40, 4}}},
    {20151, 213, Emitter, pattern_timer_cb_20149<6, 40, 1200, 17, 800>, {{0, 40, 6}}},
    {20152, 213, Emitter, pattern_timer_cb_20152<20152, 4, 800>, {{0, 10, 1}}, KeepValue<0>},
    {20153, 213, Emitter, pattern_timer_cb_20152<20153, 5, 1000>, {{0, 10, 1}}, KeepValue<0>},
    {20154, 213, Emitter, pattern_timer_cb_20152<20154, 6, 1100>, {{0, 10, 1}}, KeepValue<0>},
    {20155, 213, Emitter, pattern_timer_cb_20155<20156, 4>, {{0, 10, 1}}},
    {20156, 213, Bullet, ChangeSpeed<500>, {{0, 1500, 1}}, CreepAndChase<1500>},
    {20157, 213, Emitter, pattern_timer_cb_20155<20158, 5>, {{0, 10, 1}}},
    {20158, 213, Bullet, ChangeSpeed<700>, {{0, 1000, 1}}, CreepAndChase<1000>},
    {20159, 213, Emitter, pattern_timer_cb_20155<20160, 6>, {{0, 10, 1}}},
    {20160, 213, Bullet, ChangeSpeed<1000>, {{0, 1000, 1}}, CreepAndChase<1000>},
    {20161, 200, Emitter, TwinSwarms<20162, 6, 200, 400>, {{0, 30, 8}, {2, 900, 1}}, KeepTwoDraws<6>},
    {20162, 200, Bullet, FlyBackFor<500>, {{0, 500, 1}}},
    {20163, 200, Emitter, TwinSwarms<20164, 6, 400, 600>, {{0, 30, 8}, {2, 500, 1}}, KeepTwoDraws<6>},
    {20164, 200, Bullet, FlyBackFor<250>, {{0, 250, 1}}},
    {20165, 200, Emitter, TwinSwarms<20164, 8, 400, 800>, {{0, 30, 8}, {2, 500, 1}}, KeepTwoDraws<8>},
    {20166, 200, Bullet, FlyBackFor<250>, {{0, 250, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns20147To20166() { return kFrom20147; }
