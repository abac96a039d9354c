/*
 * Runs ids 40190 to 40199: translucent spinners, a chaser, and emitters of fans, rings and
 * spirals. Near twins share one callback and differ in a sign, as 40190 and 40191 do in spin, and
 * 40198 and 40199 in SpiralToAndFro. A change to such a callback therefore reaches both twins.
 * 40197 launches the two spirals from opposite sides.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Both table entries start slot 1 at 2500; its change takes 300 and so finishes at 2800, when slot
// 2 ends the bullet. Change these times together.
void pattern_timer_cb_40190(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: ChangeTransparency(o, 0, 0.5f, 300, 1); break;
    case 1: ChangeTransparency(o, 0.5f, 0, 300, 1); break;
    case 2: Die(o); break;
  }
}
template <int kPis>
void SpinningTranslucent(BarrageObj* o, const PatternStart&) {
  SetTransparency(o, 0.5f);
  Spin(o, kPis * kPi);
}
// Fans from both sides, each followed by the same with the other bullet.
void pattern_timer_cb_40193(BarrageObj* o, int slot) {
  // Slot 5 fires nothing itself; it starts slots 0 and 2 in step, and the other slots go to
  // CornerFans.
  if (slot == 5) return Arm(o, 0, 600, 8), Arm(o, 2, 600, 8);
  CornerFans<220, 150>(o, slot);
}
void pattern_timer_cb_40197(BarrageObj* o, int slot) {
  if (slot == 0) Shots(o, 40198, 0, 200).Fire(300, 0, {150, 25});
  if (slot == 1) Shots(o, 40199, 1, 200).Fire(300, 0, {-150, 25});
}
template <int kFirst>
void SpiralToAndFro(BarrageObj* o, int slot) {
  constexpr int waits[] = {600, 1100, 700, 600, 1000};
  // The sign flips with the slot's parity: for kFirst = 100, slots 0, 2 and 4 pass 100 while 1 and
  // 3 pass -100. waits holds five entries, one for each slot from 0 to 4.
  SpiralStep(o, slot, slot % 2 ? -kFirst : kFirst, waits);
}

// clang-format off
constexpr Pattern kFrom40190[] = {
    {40190, 200, Bullet, pattern_timer_cb_40190, {{0, 0, 1}, {1, 2500, 1}, {2, 2800, 1}}, SpinningTranslucent<-1>},
    {40191, 200, Bullet, pattern_timer_cb_40190, {{0, 0, 1}, {1, 2500, 1}, {2, 2800, 1}}, SpinningTranslucent<1>},
    {40192, 200, Bullet, As<Chase{.interval = 20, .duration = 200, .delay = 20}>, {{0, 500, 1}},
     As<SpinningBouncing{.pis = 5, .bounces = 5}>},
    {40193, 400, Emitter, pattern_timer_cb_40193, {{5, 5000, 1}}},
    {40194, 213, Emitter, As<RingsInTurn{.pattern = 40195, .shots = 12, .twoChildren = true}>, {{0, 10, 1}},
     As<KeepDraw{.sides = 30}>},
    {40195, 213, Bullet, As<ChangeSpeedTwice{.firstSpeed = 20, .ms = 1000, .speed = 800}>, {{0, 100, 1}}, Spinning<5>},
    {40196, 213, Bullet, As<ChangeSpeedTwice{.firstSpeed = 20, .ms = 1000, .speed = 800}>, {{0, 50, 1}}, Spinning<5>},
    {40197, 213, Emitter, pattern_timer_cb_40197, {{0, 500, 9}, {1, 500, 9}}},
    {40198, 200, Bullet, SpiralToAndFro<100>, {{0, 20, 1}}, KeepStartPastEdges<0>},
    {40199, 200, Bullet, SpiralToAndFro<-100>, {{0, 20, 1}}, KeepStartPastEdges<0>},
};

}  // namespace

std::span<const Pattern> Patterns40190To40199() { return kFrom40190; }
