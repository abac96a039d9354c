/*
 * Fires the patterns 362 to 387, many of them figures built around a point that is handed to the
 * bullets. The emitter's callback works out a centre, puts it into a PointBlock and launches the
 * figure's bullets around it; the bullet's setup or timer then sets the course. Later phases
 * belong to higher slots, which are started by Arm or by a second timer in the row. Where two
 * timers run in one row, their delays and counts have to be tuned to each other, since the
 * callback that calls Die ends the emitter for both.
 */
#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_362(BarrageObj* o, int) { Shots(o, 1).Fire(1200, 0, {0, -100}); }

// Pairs of rings that fall, then a ring on the left and one on the right that go for the hero.
void pattern_timer_cb_365(BarrageObj* o, int slot) {
  // Slots 0 to 4 follow one another at 300. The first three fire a ring of twelve on either side
  // with 366, slot 3 fires a single ring on the left with 367, and slot 4 one on the right before
  // it ends the emitter.
  Shots shots(o, slot < 3 ? 366 : 367, slot < 3 ? 0 : 1);
  const auto shoot = [&shots, o](float x, int deg) {
    const BS_Vec2 centre = GetPos(o) + BS_Vec2{x, 0};
    shots.From(centre).With(PointBlock(centre)).Launch(Polar(60, deg));
  };
  for (int deg = 0; deg < 360; deg += 30) {
    if (slot < 3)
      shoot(-100, deg), shoot(100, deg);
    else
      shoot(slot == 3 ? -150 : 150, deg);
  }
  slot == 4 ? Die(o) : Arm(o, slot + 1, 300);
}
// Aims at the point halfway between the ring's centre and the hero: from a centre at y 900 and a
// hero at y 100 on the same x, that is y 500. The given centre is used in place of the bullet's
// own, so the ring's bullets share one target.
void setup_367(BarrageObj* o, const PatternStart&) {
  const BS_Vec2 centre = GivenPoint(o);
  SetSpeed(o, {0, 800});
  AimAt(o, centre + (GetHeroPosition() - centre) * 0.5f, 20, BarragePathType::Straight);
}

// The six go round part of a small circle, from 80 degrees for i = 1 to 280 for i = 6. Each takes
// its i along as int 3, and odd and even ones get different Child numbers.
void pattern_timer_cb_368(BarrageObj* o, int) {
  Shots shots(o, 459);
  for (int i = 1; i <= 6; ++i)
    shots.Child(i % 2)
        .With(PointBlock(GetPos(o)).SetInt(3, i))
        .FireAsIs(BS_Vec2{0, 200} + Polar(10, 40 + 40 * i));
}

// Pairs of rings down the screen, near the middle and then near the edges.
void pattern_timer_cb_371(BarrageObj* o, int slot) {
  // Slot 2 only starts the five calls of slot 1. By then the five rows near the middle, 5 times
  // 500, are done, as slot 2 waits 3000. Both go from y 936 for row 1 down to 136 for row 5.
  if (slot == 2) return Arm(o, 1, 500, 5);
  const int row = Count(o, slot + 1) + 1;
  Shots shots(o, 10000);
  shots.From({320, 1136 - 200.f * row});
  if (slot == 0)
    for (int deg = 0; deg < 360; deg += 45) shots.Acc(50, deg).Twins(300, deg, {-80, 0});
  else
    for (int deg = 0; deg < 360; deg += 60) shots.Acc(70, deg).Twins(400, deg, {-240, 0});
  if (slot == 1 && row >= 5) Die(o);
}

// A cross that turns slowly, and now and then one of another kind.
void pattern_timer_cb_374(BarrageObj* o, int slot) {
  // A ring of four looks the same after 90 degrees. Slot 0 thus repeats after 45 calls, while slot
  // 1 switches between an upright and a diagonal cross. Both timers in the row span 10000: 200
  // times 50 and 5 times 2000.
  const int n = Count(o, slot);
  Shots(o, 1, slot).Ring(4, 300, (slot == 0 ? 2 : 45) * n, {0, 150});
  if (slot == 0 && n >= 199) Die(o);
}

// A loose square of bullets that hang in the air and then go for the hero.
void pattern_timer_cb_377(BarrageObj* o, int) {
  // A bullet may stray within 36 by 36 while the grid has steps of 40, which leaves 4 between
  // neighbours. Across, the square reaches from -78 to 78 about the emitter.
  Shots shots(o, 378);
  for (int i = 0; i < 4; ++i)
    for (int j = 0; j < 4; ++j) shots.Launch(BS_Vec2{40.f * j - 42, 40.f * i + 158} - Anywhere(36, 36));
  if (Last(o, 0, 3)) Die(o);
}
// FlyAtHero has the form of a setup. The empty start lets a timer call it, so that the bullet
// hangs for 500 first.
void pattern_timer_cb_378(BarrageObj* o, int) { FlyAtHero<500>(o, {}); }

void pattern_timer_cb_381(BarrageObj* o, int) { Shots(o, 1).Ring(8, 300, 0, {0, 200}), Die(o); }

// One figure that stays, then five smaller ones that fly off in a fan.
void pattern_timer_cb_382(BarrageObj* o, int slot) {
  // The large figure's bullets have a timer of 1500, and slot 1 also comes at 1500, so the five
  // small ones appear about when the large one goes. Each small figure gets a new block with its
  // way, -40 to 40, as int 3.
  const BS_Vec2 centre = Kept(o, 1);
  Shots shots(o, slot == 0 ? 383 : 384);
  shots.From(centre);
  if (slot == 0) return YinYang(shots.With(PointBlock(centre)), 80, 7);
  for (int way = -40; way <= 40; way += 20) YinYang(shots.With(PointBlock(centre).SetInt(3, way)), 60, 5);
}

// Three bullets below the emitter, the middle one 50 higher than the outer two.
void pattern_timer_cb_387(BarrageObj* o, int) {
  Shots(o, 388).Launch({140, -150}).Launch({0, -100}).Launch({-140, -150});
  if (Last(o, 0, 3)) Die(o);
}

// clang-format off
constexpr Pattern kFrom362[] = {
    {362, 213, Emitter, pattern_timer_cb_362, {{0, 50, 40}}},
    {363, 400, Emitter, As<TurnAndTurnBack{.shots = 8, .speed = 600, .rounds = 4}>, {{0, 450, 4}}},
    {364, 0, Emitter, As<FiveCrossingChains{.speed = 500}>, {{0, 500, 5}, {6, 500, 5}}},
    {365, 213, Emitter, pattern_timer_cb_365, {{0, 10, 1}}},
    {366, 213, Bullet, nullptr, {}, As<FlyPastGivenPoint{.speed = 800}>},
    {367, 213, Bullet, nullptr, {}, setup_367},
    {368, 213, Emitter, pattern_timer_cb_368, {{0, 10, 1}}},
    {369, 300, Emitter, As<Fountain{.pattern = 370, .x = -50, .y = 400, .times = 12}>, {{0, 100, 12}}},
    {370, 300, Bullet, Fall<400>, {{0, 1000, 1}}},
    {371, 400, Emitter, pattern_timer_cb_371, {{0, 500, 5}, {2, 3000, 1}}},
    {372, 213, Emitter, As<FromPlaceToPlace{.pattern = 373, .count = 8}>, {{0, 800, 10}}},
    {373, 213, Emitter, As<Burst{.pattern = 1, .shots = 6, .speed = 300}>, {{0, 800, 1}}, Flash},
    {374, 213, Emitter, pattern_timer_cb_374, {{0, 50, 200}, {1, 2000, 5}}},
    {375, 213, Emitter, As<ClosingCircle{.pattern = 376, .turns = 2, .count = 36, .speed = 800, .rings = 8}>,
     {{0, 200, 15}}},
    {376, 213, Bullet, HaltAndDie, {{0, 1000, 1}}, StartSlow},
    {377, 213, Emitter, pattern_timer_cb_377, {{0, 1000, 3}}},
    {378, 213, Bullet, pattern_timer_cb_378, {{0, 500, 1}}},
    {379, 300, Emitter, As<Fountain{.pattern = 380, .x = 50, .y = 350, .times = 12}>, {{0, 100, 12}}},
    {380, 300, Bullet, Fall<400>, {{0, 1000, 1}}},
    {381, 213, Emitter, pattern_timer_cb_381, {{0, 10, 1}}},
    {382, 213, Emitter, pattern_timer_cb_382, {{0, 10, 1}, {1, 1500, 1}}, KeepStart<1>},
    {383, 213, Bullet, DieInTime, {{0, 1500, 1}}, TurnOnTheSpot<360>},
    {384, 213, Bullet, nullptr, {}, CircleGivenWay<800>},
    {385, 213, Emitter, As<SweepsFromArc{.pattern = 1, .sweeps = 3, .shots = 15, .step = 5}>,
     {{0, 10, 15}, {3, 50, 1}, {4, 100, 1}}},
    {386, 213, Emitter, As<SweepsFromArc{.pattern = 1, .sweeps = 2, .shots = 24, .step = 15}>,
     {{0, 10, 24}, {2, 50, 1}}},
    {387, 213, Emitter, pattern_timer_cb_387, {{0, 120, 3}}},
};

}  // namespace

std::span<const Pattern> Patterns362To387() { return kFrom362; }
