/*
 * Releases bullets from emitters listed in a table, whose rows tie a pattern number to a callback,
 * its timer entries (slot, time, number of calls) and often a setup. Drop and the callbacks of
 * 30033 to 30035 start their bullets from kept point 0, so their rows need KeepStart<0>. Two of
 * the dropped bullets, 30029 and 30031, live on until a timer bursts them into rings.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Drops one bullet from where it started.
struct Drop {
  int pattern, acc;
  void operator()(BarrageObj* o, int) const {
    Shots(o, pattern, 0, 200).From(Kept(o, 0)).Acc(acc, 0).FireAsIs();
  }
};

// Rings of five that turn about a centre, which drifts off anywhere below.
void pattern_timer_cb_30023(BarrageObj* o, int) {
  Shots(o, 30024, 1).With(PointBlock(GetPos(o)).SetInt(3, Rand(90) - 45)).LaunchRing(5, 20, 36);
}

void pattern_timer_cb_30029(BarrageObj* o, int) {
  Shots ring(o, 1, 1, 208);
  // Integer division rounds the angles down to 0, 51, 102, 154, 205, 257 and 308, so the gaps are
  // 51 or 52 degrees.
  for (int i = 0; i < 7; ++i) ring.Fire(550, 360 * i / 7);
  Die(o);
}
void pattern_timer_cb_30031(BarrageObj* o, int slot) {
  // Five shots lie 72 degrees apart, so 36 turns the second ring into the gaps of the first.
  Shots(o, 1, 1, 208).Ring(5, 550, slot == 0 ? 0 : 36);
  slot == 0 ? Arm(o, 1, 800) : Die(o);
}

// Bullets from both sides in turn, which fall ever faster.
void pattern_timer_cb_30033(BarrageObj* o, int slot) {
  // Read by slot, so the row's timer entries must stay within 0 to 3. Slot 2, being even, starts
  // at 40 and takes {180, -380}.
  constexpr BS_Vec2 falls[] = {{40, -160}, {-40, -240}, {180, -380}, {-200, -628}};
  Shots(o, 30003, 0, 200).From(Kept(o, 0)).Acc(falls[slot]).FireAsIs({slot % 2 ? -40.f : 40.f, 0});
}
void pattern_timer_cb_30034(BarrageObj* o, int slot) {
  Shots shots(o, 30003, 0, 200);
  shots.From(Kept(o, 0));
  if (slot == 0) shots.Acc({40, -240}).FireAsIs({40, 0});
  if (slot == 1) shots.Acc({-40, -240}).FireAsIs({-40, 0});
  if (slot == 2) shots.sub.Speed_acc.y = -300, shots.FireAsIs();
}
void pattern_timer_cb_30035(BarrageObj* o, int slot) {
  // One value is both the offset and the sideways acceleration, so the two bullets pull apart:
  // slot 0 uses 40 twice, slot 1 uses -40.
  const float side = slot == 0 ? 40 : -40;
  Shots(o, 30003, 0, 200).From(Kept(o, 0)).Acc({side, -480}).FireAsIs({side, 0});
}

// clang-format off
constexpr Pattern kFrom30022[] = {
    {30022, 0, Emitter, As<Drop{.pattern = 30020, .acc = 400}>, {{0, 50, 1}}, KeepStart<0>},
    {30023, 0, Emitter, pattern_timer_cb_30023, {{1, 100, 3}}},
    {30024, 200, Bullet, CircleAndBounce, {{0, 150, 1}}, SetOff<0>},
    {30025, 200, Bullet, FireOne<30016>, {{0, 100, 1}}, SetOff<0>},
    {30026, 200, Bullet, FireOne<30016>, {{0, 100, 5}}, SetOff<0>},
    {30027, 200, Bullet, FireOne<30016>, {{0, 100, 25}}, SetOff<0>},
    {30028, 0, Emitter, As<Drop{.pattern = 30020, .acc = 50}>, {{0, 50, 1}}, KeepStart<0>},
    {30029, 200, Bullet, pattern_timer_cb_30029, {{0, 1200, 1}}},
    {30030, 0, Emitter, As<Drop{.pattern = 30029, .acc = 500}>, {{0, 50, 1}}, KeepStart<0>},
    {30031, 200, Bullet, pattern_timer_cb_30031, {{0, 1200, 1}}},
    {30032, 0, Emitter, As<Drop{.pattern = 30031, .acc = 500}>, {{0, 50, 1}}, KeepStart<0>},
    {30033, 0, Emitter, pattern_timer_cb_30033, {{0, 50, 1}, {1, 350, 1}, {2, 650, 1}, {3, 950, 1}}, KeepStart<0>},
    {30034, 0, Emitter, pattern_timer_cb_30034, {{0, 50, 1}, {1, 50, 1}, {2, 50, 1}}, KeepStart<0>},
    {30035, 0, Emitter, pattern_timer_cb_30035, {{0, 50, 1}, {1, 50, 1}}, KeepStart<0>},
};

}  // namespace

std::span<const Pattern> Patterns30022To30035() { return kFrom30022; }
