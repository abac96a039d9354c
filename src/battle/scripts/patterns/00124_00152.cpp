/*
 * Supplies the table rows for patterns 124 to 152: missiles that glide and then chase the hero,
 * bombs that burst, spirals, jets and aimed runs. Setups give the first speed and brake or store
 * an aim, and the callbacks carry on from there by slot number. Several callbacks use a slot
 * merely as a pause that arms the next one, so the order in which slots run is often not the order
 * of their numbers.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Three rings at once, then a spiral.
void pattern_timer_cb_126(BarrageObj* o, int slot) {
  // The slots run 0, 3, 3, 1, 2. Slot 1 only adds a pause before the spiral, whose 72 shots at 10
  // degrees each make two full turns.
  if (slot == 0 || slot == 3) TripleRing(o);
  if (slot == 0) Arm(o, 3, 1600, 2);
  if (slot == 3 && Last(o, 1, 2)) Arm(o, 1, 500);
  if (slot == 1) Arm(o, 2, 20, 72);
  if (slot == 2) {
    Shots(o, 145, 1).Fire(500, 10 * Count(o, 1));  // goes on from the rings' count: 20 degrees
    if (Last(o, 0, 72)) Die(o);
  }
}

// A missile that glides out to one side until it stops, waits, drops and homes in on the hero.
template <int kSide>
void GlideAndHome(BarrageObj* o, int slot) {
  // Polls every 30 ms until the outward part of the speed is used up. kSide must match the sign of
  // the x speed given in the setup, or the product is negative at the first tick and the missile
  // stops at once.
  if (slot == 0 && GetSpeed(o).x * kSide <= 0) {
    Stop(o, 0);
    // The poll can come a little late, when the brake has already begun to push the missile back,
    // so both speed and brake are cleared.
    SetSpeed(o, BS_Vec2{});
    SetSpeedAcc(o, BS_Vec2{});
    Arm(o, 2, 1000);
  } else if (slot == 2) {
    // A tenth of a second at 400 gives a downward speed of about 40 before the chase begins.
    SetSpeedAcc(o, BS_Vec2{0, -400});
    Arm(o, 1, 100);
  } else if (slot == 1) {
    EnableAutoAngle(o, true);
    ChaseForMissile(o, GetHeroPosition(), 20000, 20, 30);
  }
}
// As the brake opposes the speed in the same ratio on both axes, the missile stops without
// curving. Each setup below starts at about 400 and brakes at about 500, which takes 0.8 seconds.
void Throw(BarrageObj* o, BS_Vec2 speed, BS_Vec2 brake) {
  SetSpeed(o, speed);
  SetSpeedAcc(o, brake);
  HoldSprite(o, 0);
}
void setup_128(BarrageObj* o, const PatternStart&) { Throw(o, {-282.80002f, 282.80002f}, {353.5f, -353.5f}); }
void setup_129(BarrageObj* o, const PatternStart&) { Throw(o, {-103.52f, 386.36002f}, {129.4f, -482.95f}); }
void setup_130(BarrageObj* o, const PatternStart&) { Throw(o, {103.52f, 386.36002f}, {-129.4f, -482.95f}); }
void setup_131(BarrageObj* o, const PatternStart&) { Throw(o, {282.80002f, 282.80002f}, {-353.5f, -353.5f}); }
void setup_132(BarrageObj* o, const PatternStart&) { Throw(o, {386.36002f, 103.52f}, {-482.95f, -129.4f}); }
void setup_133(BarrageObj* o, const PatternStart&) { Throw(o, {-386.36002f, 103.52f}, {482.95f, -129.4f}); }

// Three missiles one after another, then the same three again.
struct ThreeMissilesTwice {
  int first, second, third;
  void operator()(BarrageObj* o, int slot) const {
    // Slots 0 to 5 run in order, and slot % 3 makes 3, 4 and 5 repeat the first three. The long
    // wait of 2000 ms comes after slot 2, between the two rounds.
    const int kMissiles[] = {first, second, third};
    Shots(o, kMissiles[slot % 3]).Launch();
    slot == 5 ? Die(o) : Arm(o, slot + 1, slot == 2 ? 2000 : 500);
  }
};

void pattern_timer_cb_135(BarrageObj* o, int) {
  Shots fan(o, 136), bomb(o, 137, 2);
  for (int deg = -30; deg <= 30; deg += 20) fan.Fire(350, deg), bomb.Fire(250, 0);  // four bombs in one place
  // These slower shots at -20 and 20 go between the four at -30, -10, 10 and 30.
  fan.Child(1).Fire(250, -20).Fire(250, 20);
  if (Last(o, 0, 3)) Die(o);
}
void pattern_timer_cb_137(BarrageObj* o, int slot) {
  if (slot == 0) {
    SetSpeedAcc(o, BS_Vec2{0, 600});
    // The bomb falls at 250 and is braked at 600, so it stands still after 250 / 600 seconds, or
    // 416 ms. Change one of the three and the others must follow.
    Arm(o, 1, 416);
  } else if (slot == 1) {
    StopAccelerating(o, slot);
    Arm(o, 2, 500);
  } else {
    Shots(o, 138).Ring(8, 200);
    Die(o);
  }
}

// Rings, each faster than the one before and turned a little. The second run goes through the gaps.
void FasterRings(BarrageObj* o, int run, int n) {
  // The second run adds 22.5 degrees, half the 45 between shots. Its third ring, n = 2, starts at
  // 20.5 degrees with speed 450.
  Shots(o, 140).Ring(8, 350 + 50 * n, (run == 1 ? 22.5f : 0) - n);
}

// One jet goes straight down and the other at kSecondWay degrees, both at speed 500.
template <int kSecondWay>
void TwoJets(BarrageObj* o, int slot) {
  slot == 0 ? Shots(o, 143).Fire({0, -500}) : Shots(o, 143).Fire(500, kSecondWay);
}

void setup_144(BarrageObj* o, const PatternStart&) {
  EnableAutoAngle(o, false);
  SetSpeed(o, BS_Vec2{0, -150});
}

void pattern_timer_cb_147(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 0, 100, 4);
  Shots shots(o, 1);
  for (const int deg : {0, 30, -30}) shots.Twins(400, deg, {-10, 0});
}

// Each run goes where the hero was when the one before ended.
void FasterAimedShots(BarrageObj* o, int, int n) {
  Shots(o, 1).Fire(400 + 50 * n, FloatVar(o, 0) - n);
  // The 5 is the last shot of a run and must agree with .shots = 6 in row 148. The setup supplies
  // the aim for the first run.
  if (n == 5) FloatVar(o, 0) = Aim(o);
}
void setup_148(BarrageObj* o, const PatternStart&) { FloatVar(o, 0) = Aim(o); }

// Pairs that whirl about a point while it moves off.
void pattern_timer_cb_149(BarrageObj* o, int) {
  Shots pair(o, 150);
  // A new random value is drawn for each pair but shared by its two bullets, which start on
  // opposite sides of the point.
  for (int i = 0; i < 3; ++i)
    pair.With(PointBlock(GetPos(o)).SetInt(3, Rand(90) - 45)).Launch({15, 0}).Launch({-15, 0});
}

// Five narrow fans, and fast ones behind them.
void pattern_timer_cb_151(BarrageObj* o, int slot) {
  // Slot 2 only starts a round. The slow fans get 190 ms ahead, about 38 units, and the fast ones,
  // 150 quicker, catch up about a quarter of a second later.
  if (slot == 2) return Arm(o, 0, 10), Arm(o, 1, 200);
  Shots shots(o, 1 + slot, slot);
  for (int deg = -60; deg <= 60; deg += 30)
    slot == 0 ? shots.Fan(5, 200, deg - 6, 3) : shots.Fan(5, 350, deg - 8, 4);
}

// A triangle that points down.
void pattern_timer_cb_152(BarrageObj* o, int) {
  Shots shots(o, 1);
  // All six shots have the same velocity, so the triangle keeps its shape as it falls.
  for (const BS_Vec2 place : {BS_Vec2{0, 0}, {30, 0}, {-30, 0}, {0, -90}, {15, -45}, {-15, -45}})
    shots.Fire({0, -400}, place);
  if (Last(o, 0, 3)) Die(o);
}

// clang-format off
constexpr Pattern kFrom124[] = {
    {124, 213, Bullet, As<BlinkAndBurst{.pattern = 125, .step = 30, .brake = 1500, .ms = 333}>, {{0, 300, 1}},
     SetOff<-500>},
    {125, 213, Bullet},
    {126, 213, Emitter, pattern_timer_cb_126, {{0, 20, 1}}},
    {127, 213, Bullet},
    {128, 213, Bullet, GlideAndHome<-1>, {{0, 30, 9999}}, setup_128},
    {129, 213, Bullet, GlideAndHome<-1>, {{0, 30, 9999}}, setup_129},
    {130, 213, Bullet, GlideAndHome<1>, {{0, 30, 9999}}, setup_130},
    {131, 213, Bullet, GlideAndHome<1>, {{0, 30, 9999}}, setup_131},
    {132, 213, Bullet, GlideAndHome<1>, {{0, 30, 9999}}, setup_132},
    {133, 213, Bullet, GlideAndHome<-1>, {{0, 30, 9999}}, setup_133},
    {134, 213, Emitter, As<ThreeMissilesTwice{.first = 129, .second = 128, .third = 133}>, {{0, 30, 1}}},
    {135, 213, Emitter, pattern_timer_cb_135, {{0, 2000, 3}}},
    {136, 213, Bullet, nullptr, {}, Spinning<4>},
    {137, 213, Bullet, pattern_timer_cb_137, {{0, 800, 1}}, Spinning<4>},
    {138, 213, Bullet},
    {139, 213, Bullet, As<Runs<FasterRings>{.runs = 3, .shots = 5, .ms = 50, .pause = 500}>, {{0, 50, 5}}},
    {140, 213, Bullet},
    {141, 213, Emitter, TwoJets<45>, {{0, 50, 9999}, {1, 50, 9999}}},
    {142, 213, Emitter, TwoJets<-45>, {{0, 50, 9999}, {1, 50, 9999}}},
    {143, 213, Bullet},
    {144, 213, Bullet, nullptr, {}, setup_144},
    {145, 213, Bullet, nullptr, {}, Spinning<6>},
    {146, 213, Emitter, As<ThreeMissilesTwice{.first = 130, .second = 131, .third = 132}>, {{0, 30, 1}}},
    {147, 213, Emitter, pattern_timer_cb_147, {{1, 30, 1}}},
    {148, 213, Emitter, As<Runs<FasterAimedShots>{.runs = 3, .shots = 6, .ms = 50, .pause = 300}>,
     {{0, 50, 6}}, setup_148},
    {149, 213, Emitter, pattern_timer_cb_149, {{0, 500, 4}}},
    {150, 213, Bullet, nullptr, {}, CircleGivenWay<300>},
    {151, 213, Emitter, pattern_timer_cb_151, {{2, 1000, 2}}},
    {152, 213, Emitter, pattern_timer_cb_152, {{0, 500, 3}}},
};

}  // namespace

std::span<const Pattern> Patterns124To152() { return kFrom124; }
