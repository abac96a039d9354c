/*
 * Fires rings, fans and hub-centred groups for ids 40220 to 40229. Some emitters spend a slot on
 * arming another that does the firing, then end themselves once their count is reached. 40221 and
 * 40229 take the hub stored by KeepBelow and use it twice: as the launch origin and, through
 * PointBlock, as data for the bullets.
 */
#include <span>

#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_40220(BarrageObj* o, int slot) {
  if (slot == 0) return SetSpeed(o, {}), Arm(o, 2, 900);
  // Slot 0 halts the emitter and arms slot 2, which starts 32 runs of slot 1. Only those runs
  // reach Count, so n goes from 0 to 31 and the last one ends the emitter.
  if (slot == 2) return Arm(o, 1, 50, 32);
  const int n = Count(o, 0);
  Shots shots(o, 119);
  for (float x : {0, 170, -170}) shots.Fire(100, 30 * n - 90, {x, -200});
  if (n >= 31) Die(o);
}
void pattern_timer_cb_40221(BarrageObj* o, int slot) {
  if (slot == 0) return Arm(o, 1, 50, 16);
  const BS_Vec2 hub = Kept(o, 1);
  Shots shots(o, 40222);
  shots.From(hub).With(PointBlock(hub));
  // Each of the five angles places 40222 on a circle of radius 15 centred 200 below the hub, and
  // 40275 at radius 155 about the hub itself. Of(40222) is repeated because the chain ends on
  // 40275.
  for (int deg = 0; deg < 360; deg += 72)
    shots.Of(40222).Launch(BS_Vec2{0, -200} + Polar(15, deg)).Of(40275).Launch(Polar(155, deg));
  if (Last(o, 0, 16)) Die(o);
}
void pattern_timer_cb_40223(BarrageObj* o, int) {
  Shots(o, 1).Fire(400, 0, {0, -200}).Child(1).Fire(400, 0, {170, -200}).Fire(400, 0, {-170, -200});
  if (Last(o, 0, 3)) Die(o);
}
// Single rings, each followed by a double one about the same lines.
void pattern_timer_cb_40224(BarrageObj* o, int slot) {
  // slot / 2 is the round and slot % 2 the half within it, so first is 15, 0, 15 over the three
  // rounds. An even slot fires the single ring and arms the odd one, whose pairs lie 5 degrees to
  // either side of the same lines.
  const int first = slot / 2 == 1 ? 0 : 15;
  if (slot % 2 == 0) {
    Shots(o, 115).Ring(12, 300, first);
    return Arm(o, slot + 1, 50);
  }
  Shots shots(o, 115, 1);
  for (int deg = first; deg < first + 360; deg += 30) shots.Fire(300, deg + 5).Fire(300, deg - 5);
  if (slot == 5) return Die(o);
  Arm(o, slot + 1, 700);
}
void pattern_timer_cb_40226(BarrageObj* o, int slot) {
  // The speed steps through 1200, 900 and 600; slot 2 arms nothing, so 600 stays.
  Go(o, 1200 - 300 * slot);
  if (slot < 2) Arm(o, slot + 1, 100);
}
void pattern_timer_cb_40227(BarrageObj* o, int) { Shots(o, 40228, 2).Ring(24, 600); }
void setup_40228(BarrageObj* o, const PatternStart&) { ChangeTransparency(o, 0, 1, 300, 10); }
void pattern_timer_cb_40229(BarrageObj* o, int) {
  const BS_Vec2 hub = Kept(o, 1);
  Shots(o, 40230).From(hub).With(PointBlock(hub)).LaunchRing(8, 80);
  if (Last(o, 0, 10)) Die(o);
}

// clang-format off
constexpr Pattern kFrom40220[] = {
    {40220, 213, Emitter, pattern_timer_cb_40220, {{0, 100, 1}}, Spinning<4>},
    {40221, 213, Emitter, pattern_timer_cb_40221, {{0, 1000, 1}}, KeepBelow<50>},
    {40222, 213, Bullet, As<CircleDownward{.speed = 200, .widening = 40}>, {{0, 30, 1}}},
    {40223, 213, Emitter, pattern_timer_cb_40223, {{0, 600, 3}}},
    {40224, 213, Emitter, pattern_timer_cb_40224, {{0, 50, 1}}},
    {40225, 200, Emitter, As<QuickFan{.pattern = 40226, .shots = 15, .speed = 1500, .first = 45, .step = -6}>,
     {{0, 150, 15}}},
    {40226, 200, Bullet, pattern_timer_cb_40226, {{0, 100, 1}}},
    {40227, 200, Emitter, pattern_timer_cb_40227, {{0, 700, 3}}},
    {40228, 200, Bullet, nullptr, {}, setup_40228},
    {40229, 213, Emitter, pattern_timer_cb_40229, {{0, 50, 10}}, KeepBelow<200>},
};

}  // namespace

std::span<const Pattern> Patterns40220To40229() { return kFrom40220; }
