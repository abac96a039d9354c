/*
 * Shoots rings, pairs and an arrowhead, mostly from short chains of timer slots. A callback fires
 * for its slot and arms the next one, while the table supplies the first slot, which need not be
 * 0. Several patterns read points that a setup step is there to keep, so those rows need both the
 * callback and the setup.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"

namespace {

// Rings whose bullets are told the centre and where the hero was at the start.
void pattern_timer_cb_30176(BarrageObj* o, int) { AroundHub(o, 351).LaunchRing(8, 30); }

void pattern_timer_cb_30177(BarrageObj* o, int slot) {
  Shots(o, 1).Pair(400, slot == 0 ? 2 : 0, {-50, -50});
  if (slot == 0) Arm(o, 1, 100);
}

// Two sets of three rings, each faster.
void pattern_timer_cb_30179(BarrageObj* o, int slot) {
  if (slot == 3) return Arm(o, 1, 50, 3);
  if (slot == 4) return Die(o);
  // Slots 0 and 1 count separately, so both sets run through speeds 200, 250 and 300. Five bullets
  // stand 72 degrees apart, and the 36 puts the second set in the gaps of the first. The third
  // ring arms slot 3 or 4, which starts the second set or ends the bullet.
  const int n = Count(o, slot);
  Shots(o, 140).Ring(5, 200 + 50 * n, 36 * slot - n);
  if (n >= 2) Arm(o, slot + 3, 500);
}

void pattern_timer_cb_30180(BarrageObj* o, int) {
  // The kept point serves as both the origin and the centre the bullets are told, so the two agree
  // for all five rings.
  const BS_Vec2 centre = Kept(o, 1);
  Shots(o, 10294).From(centre).With(PointBlock(centre)).LaunchRing(8, 35);
}

// An arrowhead of 60 degrees.
void pattern_timer_cb_30182(BarrageObj* o, int slot) {
  constexpr float tan30 = 0.57735f;
  Shots shots(o, 10045);
  shots.From(Kept(o, 0));
  if (slot == 0) return void(shots.FireY(-400));
  // The slots fire 80 ms apart at speed 400, so the rows trail each other by 32. Widening by 32 *
  // tan30, about 18.5 to a side for each row, gives the 60 degrees. Changing the speed or the
  // delays changes the shape.
  shots.PairY(-400, {32 * slot * tan30, 0});
}

void pattern_timer_cb_30183(BarrageObj* o, int slot) {
  Shots(o, 10000).Ring(8, 400, slot == 0 ? 0 : -10);
  if (slot == 0) Arm(o, 1, 25);
}

void pattern_timer_cb_30187(BarrageObj* o, int) {
  Shots(o, 113).With(PointBlock(GetPos(o))).LaunchRing(12, 40);
}

// A ring that creeps inward, then three rings out.
void pattern_timer_cb_30188(BarrageObj* o, int slot) {
  if (slot == 0) return TripleRing(o, 1, 2), Die(o);
  // The table starts on slot 4, and whatever is not slot 0 comes here. The bullets start on a
  // circle of radius 100 and head for its middle at speed 1.
  Shots ring(o, 376, 1);
  for (int deg = 0; deg < 360; deg += 30) ring.Fire(1, deg + 180, Polar(100, deg));
  Arm(o, 0, 500);
}

// clang-format off
constexpr Pattern kFrom30176[] = {
    {30176, 213, Emitter, pattern_timer_cb_30176, {{0, 50, 2}}, KeepHeroAndHub},
    {30177, 213, Emitter, pattern_timer_cb_30177, {{0, 10, 1}}},
    {30178, 213, Emitter, As<StarHeaps{.pattern = 30414, .ways = 6}>, {{0, 10, 1}}},
    {30179, 213, Bullet, pattern_timer_cb_30179, {{0, 50, 3}}},
    {30180, 213, Emitter, pattern_timer_cb_30180, {{0, 50, 5}}, KeepBelow<50>},
    {30181, 213, Emitter, As<SlantedFansInTurn{.speed = 550, .times = 3, .ends = false}>, {{0, 70, 3}, {2, 1500, 1}},
     KeepMuzzles},
    {30182, 300, Emitter, pattern_timer_cb_30182, {{0, 10, 1}, {1, 90, 1}, {2, 170, 1}}, KeepStart<0>},
    {30183, 400, Emitter, pattern_timer_cb_30183, {{0, 450, 3}}},
    {30184, 213, Emitter, As<RepeatedPair{.pattern = 2, .speed = 400, .degrees = 0, .x = -60, .times = 15, .y = -50}>,
     {{0, 30, 15}}},
    {30185, 400, Emitter, As<TurnAndTurnBack{.shots = 6, .speed = 300}>, {{0, 650, 3}}},
    {30186, 0, Emitter, As<CrossingChains{.side = 100, .speed = 300, .faster = 150}>, {{0, 500, 3}, {7, 500, 3}}},
    {30187, 213, Emitter, pattern_timer_cb_30187, {{0, 50, 1}}},
    {30188, 213, Emitter, pattern_timer_cb_30188, {{4, 20, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30176To30188() { return kFrom30176; }
