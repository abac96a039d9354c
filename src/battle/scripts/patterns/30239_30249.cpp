/*
 * Sends bullets up to bend across, and drops others from above the screen. The dropping emitters
 * only choose which bullets to release and when; place, speed and end are decided by the bullets
 * themselves in their setup and callback. The setup draws a random place and fades the bullet in,
 * and the first timer then sets it falling.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Up and outward; later the bullets bend back across.
void pattern_timer_cb_30243(BarrageObj* o, int slot) {
  // The slot is added to the pattern number, so 30239 to 30242 must stay in this order. The angles
  // mirror each other about 180, and `across` in those rows has the opposite sign for the opposite
  // side.
  Shots shots(o, 30239 + slot, 0, 213);
  if (slot == 0) shots.Fire(800, 170, {-80, -80});
  if (slot == 1) shots.Fire(800, 190, {80, -80});
  if (slot == 2) shots.Fire(800, 175, {-40, -80});
  if (slot == 3) shots.Fire(800, 185, {40, -80});
}

// Fades in anywhere near the top, or far above it.
template <int kHeight>
void AppearAbove(BarrageObj* o, const PatternStart&) {
  // The height also spreads out the arrivals, since bullets that start higher have further to
  // fall. The 400 ms fade is over before the callback comes at 600 ms.
  const int y = Rand(kHeight) + 900, x = Rand(530) + 50;
  SetPosX(o, x);
  SetPosY(o, y);
  ChangeTransparency(o, 0, 1, 400, 1);
}
// Falls toward the hero.
void pattern_timer_cb_30245(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  SetSpeedAcc(o, {0, -1500});
  SetSpeed(o, {250, -200});
  ChaseHero(o, 1, 1, 50);
  // The bullet removes itself after five seconds, wherever it is by then.
  Arm(o, 1, 5000);
}
// Falls toward the middle.
void pattern_timer_cb_30249(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  const int across = Rand(250), down = Rand(200) + 900;
  // The sign depends on the side of 320 it starts from, so the sideways speed leads inward at
  // first.
  SetSpeed(o, {GetPosX(o) < 320 ? float(across) : -float(across), -float(down)});
  Arm(o, 1, 5000);
}

void DropAll(BarrageObj* o, std::initializer_list<int> patterns) {
  // Pattern 0 only fills the place until Of sets the real one before each shot. A number listed
  // twice drops two bullets.
  Shots drops(o, 0);
  for (int pattern : patterns) drops.Of(pattern).FireAsIs();
}
void pattern_timer_cb_30246(BarrageObj* o, int slot) {
  // Five drops come at 200, 700, 900, 1100 and 1300 ms, and the third is the one that chases the
  // hero.
  DropAll(o, {slot == 2 ? 30245 : 30249});
  if (slot < 4) Arm(o, slot + 1, slot == 0 ? 500 : 200);
}
void pattern_timer_cb_30247(BarrageObj* o, int slot) {
  if (slot == 2) return DropAll(o, {30245, 30249, 30249});
  DropAll(o, {30249, 30249});
  Arm(o, slot + 1, 600);
}
void pattern_timer_cb_30248(BarrageObj* o, int slot) {
  if (slot == 1) return DropAll(o, {30249, 30249, 30249, 30249, 30249, 30245});
  DropAll(o, {30249, 30249, 30249, 30245});
  Arm(o, 1, 2000);
}

// clang-format off
constexpr Pattern kFrom30239[] = {
    {30239, 200, Bullet, As<RiseAcross{.speed = 1000, .across = 500}>, {{0, 500, 1}}},
    {30240, 200, Bullet, As<RiseAcross{.speed = 1000, .across = -500}>, {{0, 500, 1}}},
    {30241, 200, Bullet, As<RiseAcross{.speed = 1000, .across = 500}>, {{0, 500, 1}}},
    {30242, 200, Bullet, As<RiseAcross{.speed = 1000, .across = -500}>, {{0, 500, 1}}},
    {30243, 200, Emitter, pattern_timer_cb_30243, {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}, {3, 100, 1}}},
    {30244, 213, Emitter, As<TwoGivenFans{.key = 20191, .first = 4, .second = 3, .baseSpeed = 1000}>, {{0, 10, 1}},
     KeepValue<0>},
    {30245, 213, Bullet, pattern_timer_cb_30245, {{0, 600, 1}}, AppearAbove<200>},
    {30246, 213, Emitter, pattern_timer_cb_30246, {{0, 200, 1}}},
    {30247, 213, Emitter, pattern_timer_cb_30247, {{0, 200, 1}}},
    {30248, 213, Emitter, pattern_timer_cb_30248, {{0, 200, 1}}},
    {30249, 213, Bullet, pattern_timer_cb_30249, {{0, 600, 1}}, AppearAbove<1000>},
};

}  // namespace

std::span<const Pattern> Patterns30239To30249() { return kFrom30239; }
