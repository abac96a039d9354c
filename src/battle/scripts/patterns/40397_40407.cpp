/*
 * Holds the timer callbacks for patterns 40397 to 40407 and the constant table that ties them
 * together. A row gives the pattern number, its callback, the timers it starts with as slot, delay
 * and repeat count, and sometimes a setup step. When a timer fires, the callback picks its shots
 * by slot number, and some slots only arm others. Progress between calls lives in counters on the
 * emitter, not in the callbacks.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// The count must be 1 to 360 and should divide 360: 8 gives steps of 45 degrees, but 7 would give
// steps of 51 and an eighth shot at 357.
struct AcceleratingRing {
  int count, speed, acc;
  void operator()(BarrageObj* o) const {
    Shots shots(o, 10000);
    for (int deg = 0; deg < 360; deg += 360 / count) shots.Acc(acc, deg).Fire(speed, deg);
  }
};
void pattern_timer_cb_40398(BarrageObj* o, int slot) {
  slot == 0 ? AcceleratingRing{.count = 12, .speed = 200, .acc = 50}(o)
            : AcceleratingRing{.count = 8, .speed = 250, .acc = 60}(o);
}
// Streams whose muzzles go round where it started: the even slots, 0 to 6 clockwise and 10 to 16 the other
// way. The odd ones start them.
void pattern_timer_cb_40399(BarrageObj* o, int slot) {
  if (slot % 2) return Arm(o, slot + 1, 10, 25);
  // Each stream turns on its own counter, 3 to 6 or 8 to 11, so a later start doesn't disturb the
  // others. The 25th shot stands at 24 * 18 = 432 degrees, past a full circle.
  const int side = slot < 10 ? 1 : -1, turn = 18 * Count(o, 3 + slot / 2);
  const BS_Vec2 muzzle = Polar(100, side * (180 + turn));
  Shots(o, 1).From(Kept(o, 1)).Fire(400, side * (120 + slot % 10 / 2 + turn), muzzle);
}
// A chain of accelerating pairs on each side. Each round is turned further outward.
void pattern_timer_cb_40401(BarrageObj* o, int slot) {
  // The table starts slots 0 and 7, so the right side joins at link 1 and fires five pairs a round
  // against six.
  const int side = slot < 6 ? 1 : -1, link = slot % 6, turn = Count(o, slot, 5) - 30;
  const BS_Vec2 muzzle{-100.f * float(side), 0};
  Shots shots(o, 10175, 0, 400);
  for (int i = 0; i < 2; ++i) {
    const int deg = side * (turn + 15 * i);
    shots.Acc(60 * (link + 1), deg).Fire(500 - 100 * i, deg, muzzle);
  }
  if (link < 5) Arm(o, slot + 1, 80);
}
void pattern_timer_cb_40402(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Shots(o, 1).Fan(6, 450, -22.5f, 10); break;
    case 1: Arm(o, 2, 200, 4); break;
    case 2: Shots(o, 1).Pair(450, -37.5f); break;
    case 3: Arm(o, 4, 200, 5); break;
    case 4:
      Shots(o, 1).Pair(450, -52.5f);
      // The last fan of slot 5 is due at 3 * 450 = 1350 ms and this fifth pair at 400 + 5 * 200 =
      // 1400, so the emitter outlives its fans.
      if (Last(o, 0, 5)) Die(o);
      break;
    case 5: Shots(o, 1, 1).Fan(6, 450, -22.5f, 10); break;
  }
}

// clang-format off
constexpr Pattern kFrom40397[] = {
    {40397, 213, Emitter, As<DoubleTap{.turn = -5, .volleys = 10, .ms = 400}>, {{0, 10, 1}}},
    {40398, 400, Emitter, pattern_timer_cb_40398, {{0, 100, 1}, {1, 100, 1}}},
    {40399, 213, Emitter, pattern_timer_cb_40399,
    {{0, 10, 25}, {1, 150, 1}, {3, 300, 1}, {5, 450, 1}, {9, 400, 1}, {11, 550, 1}, {13, 700, 1}, {15, 850, 1}}, KeepStart<1>},
    {40400, 213, Emitter, As<WideAndNarrowFans{.shots = 10, .step = 10}>, {{0, 80, 2}, {2, 400, 1}}},
    {40401, 0, Emitter, pattern_timer_cb_40401, {{0, 500, 5}, {7, 500, 5}}},
    {40402, 213, Emitter, pattern_timer_cb_40402, {{0, 200, 3}, {1, 200, 1}, {3, 400, 1}, {5, 450, 3}}},
    {40403, 213, Emitter, As<RingsInTurn{.pattern = 20079, .shots = 24}>, {{0, 10, 1}}, As<KeepDraw{.sides = 30}>},
    {40404, 213, Emitter, ClosingRows<25>, {{0, 30, 5}}},
    {40405, 213, Emitter, As<TurningBundle{.turn = 23, .times = 24}>, {{0, 10, 24}}},
    {40406, 213, Emitter, As<TurningRings{.pattern = 444, .shots = 10, .speed = 700, .turn = 12, .rings = 10}>,
     {{0, 100, 10}}},
    {40407, 213, Emitter, As<TwoWheels{.ms = 20, .speed = 400, .turnStep = 40, .shots = 18, .last = 18}>,
    {{0, 20, 18}, {1, 40, 1}, {3, 80, 1}, {5, 120, 1}, {7, 160, 1}, {9, 800, 1}, {11, 840, 1}, {13, 880, 1}, {15, 920, 1}, {17, 960, 1}}, KeepWheels},
};

}  // namespace

std::span<const Pattern> Patterns40397To40407() { return kFrom40397; }
