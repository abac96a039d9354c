/*
 * Holds bullets that change in stages: seeds fade in, then are replaced by bullets drawn to a
 * point, or spiral in themselves. FadeIn keeps the start as point 0 in the setup, and the timer
 * callbacks of 30084 and 30087 aim from it. Later emitters send waves that grow by a counter,
 * first from one edge and then from the other. One bullet of its own, 30091, plunges beside its
 * owner.
 */
#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"

namespace {

// Spins out of a centre that drifts the way its emitter was headed.
void setup_30082(BarrageObj* o, const PatternStart&) {
  SetRDelta(o, Tuned("rdelta", 20203, 40));
  // The emitter of the ring passes the centre as the given point and the heading as float 1, so
  // both must be in the block at launch.
  Orbit(o, GivenPoint(o), 720, Polar(Tuned("ctspeed", 20203, 500), Degrees(GetFloatParam(o, 1))));
}

// Seeds fade in anywhere and become bullets that meet in one point.
void pattern_timer_cb_30083(BarrageObj* o, int) {
  Shots seeds(o, 30084);
  for (int i = 0; i < 10; ++i) seeds.From(Anywhere(640, 640)).Launch();
}
void pattern_timer_cb_30084(BarrageObj* o, int) {
  // The vector is not scaled, so a farther seed gives a longer one: a seed kept at {100, 600}
  // gives {200, 400}.
  Shots(o, 30085).Fire(BS_Vec2{300, 1000} - Kept(o, 0));
  Die(o);
}
void pattern_timer_cb_30086(BarrageObj* o, int) {
  Shots seeds(o, 30089);
  for (int i = 0; i < 10; ++i) {
    const BS_Vec2 seed = Anywhere(640, 700);
    // Seeds from x 420 on are moved by 400 in y: {500, 100} becomes {500, 500}, while {400, 100}
    // stays.
    seeds.From(seed.x < 420 ? seed : seed + BS_Vec2{0, 400}).Launch();
  }
}
void pattern_timer_cb_30087(BarrageObj* o, int) {
  Shots shots(o, 30088);
  // The pull towards {200, 700} also grows with distance, as a seed kept at {100, 500} gets {100,
  // 200}. The block's own angle is passed back in, so only the speed is chosen here.
  shots.Acc(BS_Vec2{200, 700} - Kept(o, 0)).Fire(400, shots.sub.Angle);
  Die(o);
}
struct FadeIn {
  int alphaPercent, ms;
  void operator()(BarrageObj* o, const PatternStart&) const {
    // Kept in the setup because the timer callbacks need the start as point 0 when they aim.
    Keep(o, 0, GetPos(o));
    ChangeTransparency(o, 0, alphaPercent / 100.f, ms, 1);
  }
};
void setup_30089(BarrageObj* o, const PatternStart& start) {
  // A row has one setup, so the fade is called from here. The centre {300, 700} must match the
  // EndNear of 30089, which ends the bullet within 100 of that point as the radius shrinks.
  FadeIn{.alphaPercent = 50, .ms = 600}(o, start);
  SetRDelta(o, -200);
  Orbit(o, {300, 700}, 50);
}
struct EndNear {
  int y, radius;
  void operator()(BarrageObj* o, int) const {
    // The x of the point is fixed at 300. Distance is tested only when the timer fires, so a
    // bullet outside the radius at that moment flies on.
    if (CalcDistance(o, {300, float(y)}) < radius) Die(o);
  }
};

// Burns beside its owner, plunges and comes back up.
void pattern_timer_cb_30091(BarrageObj* o, int slot) {
  if (slot == 0) {
    ShowParticleEffect(o, "particle/battle/fireball.plist", {}, 0, 0, 0, 1.5f, 0, false);
    const BS_Vec2 bind = GetBindPosition(o);
    // A bullet level with its owner's x goes to the left, since only a greater x counts as right.
    SetPosX(o, bind.x + (GetPosX(o) > bind.x ? 50 : -50));
    SetPosY(o, bind.y);
    // The slots run 0, 3, 1, 2, not in number order.
    Arm(o, 3, 10);
  }
  if (slot == 3) SetSpeed(o, {0, -8000}), Arm(o, 1, 100);
  // The climb is slower but longer than the plunge: 5600 for 150 against 8000 for 100, so it ends
  // a little above where it began.
  if (slot == 1) SetSpeed(o, {0, 5600}), Arm(o, 2, 150);
  if (slot == 2) Die(o);
}
void setup_30091(BarrageObj* o, const PatternStart&) { ChangeTransparency(o, 1, 0, 10, 1); }

void pattern_timer_cb_30092(BarrageObj* o, int slot) {
  // Twelve shots lie 30 degrees apart, so 15 sends the second ring through the gaps of the first.
  Shots(o, 1).Ring(12, 550, slot == 0 ? 0 : 15);
  slot == 0 ? Arm(o, 1, 150) : Die(o);
}

// Bullets that hang and fall, then bullets that hang and rise, more each time.
void pattern_timer_cb_30095(BarrageObj* o, int slot) {
  // Counters 1 and 2 are separate, so the rising waves start small again after the falling ones.
  if (slot == 0) Rain(o, 30094, Count(o, 1) + 1, GetPosY(o) + 200);
  if (slot == 1) Rain(o, 30096, Count(o, 2) + 1, 300);
  if (slot == 2) Arm(o, 1, 500, 10);
}

template <int kSide>
void Tumble(BarrageObj* o, const PatternStart& start) {
  Spin(o, 300);
  // The drift and the pull have opposite signs: Tumble<1> slips left at 50 and is then drawn right
  // by 200, and Tumble<-1> mirrors it.
  Drift{.x = -50 * kSide, .y = 0, .accX = 200 * kSide, .accY = 0, .fadeInMs = 1000}(o, start);
}
// The same from the left edge, then from the right one.
void pattern_timer_cb_30099(BarrageObj* o, int slot) {
  // Odd slots only start the even slot before them: 1 arms the left edge as slot 0, and 3 arms the
  // right edge as slot 2.
  if (slot % 2) return Arm(o, slot - 1, 500, 10);
  Shots field(o, slot == 0 ? 30097 : 30098);
  // Counted by slot, so both edges build up from one bullet to ten over their ten waves.
  const int n = Count(o, slot) + 1;
  for (int i = 0; i < n; ++i) {
    const int y = Rand(1134), x = (slot == 0 ? 100 : 600) - Rand(100);
    field.From({float(x), float(y)}).Launch();
  }
}

void pattern_timer_cb_30100(BarrageObj* o, int) { SetSpeed(o, {0, -1000}); }

// clang-format off
constexpr Pattern kFrom30082[] = {
    {30082, 213, Bullet, nullptr, {}, setup_30082},
    {30083, 200, Emitter, pattern_timer_cb_30083, {{0, 250, 1}}},
    {30084, 200, Bullet, pattern_timer_cb_30084, {{0, 400, 1}}, As<FadeIn{.alphaPercent = 50, .ms = 1000}>},
    {30085, 213, Bullet, As<EndNear{.y = 1000, .radius = 100}>, {{0, 100, 50}}},
    {30086, 200, Emitter, pattern_timer_cb_30086, {{0, 500, 5}}},
    {30087, 200, Bullet, pattern_timer_cb_30087, {{0, 200, 1}}, As<FadeIn{.alphaPercent = 100, .ms = 1000}>},
    {30088, 213, Bullet, As<EndNear{.y = 500, .radius = 200}>, {{0, 1000, 1}}},
    {30089, 200, Bullet, As<EndNear{.y = 700, .radius = 100}>, {{0, 200, 88}}, setup_30089},
    {30090, 0, Emitter, As<FiveCrossingChains{.speed = 250, .side = 20}>, {{0, 1000, 5}, {7, 1000, 5}}},
    {30091, 213, Bullet, pattern_timer_cb_30091, {{0, 500, 1}}, setup_30091},
    {30092, 208, Emitter, pattern_timer_cb_30092, {{0, 300, 1}}},
    {30093, 213, Emitter, DieInTime, {{1, 220, 1}}},
    {30094, 200, Bullet, nullptr, {}, As<Drift{.x = 0, .y = 50, .accX = 0, .accY = -200, .fadeInMs = 250}>},
    {30095, 200, Emitter, pattern_timer_cb_30095, {{0, 500, 10}, {2, 4000, 1}}},
    {30096, 200, Bullet, nullptr, {}, As<Drift{.x = 0, .y = -50, .accX = 0, .accY = 200, .fadeInMs = 1000}>},
    {30097, 200, Bullet, nullptr, {}, Tumble<1>},
    {30098, 200, Bullet, nullptr, {}, Tumble<-1>},
    {30099, 200, Emitter, pattern_timer_cb_30099, {{1, 200, 1}, {3, 3000, 1}}},
    {30100, 200, Bullet, pattern_timer_cb_30100, {{0, 500, 1}}, SetOff<1500>},
};

}  // namespace

std::span<const Pattern> Patterns30082To30100() { return kFrom30082; }
