#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Eight streams around the start point, four turning each way. The odd slots start them.
void pattern_timer_cb_227(BarrageObj* o, int slot) {
  if (slot % 2) return Arm(o, slot + 1, 10, 25);
  const int turn = 12 * Count(o, 3 + slot / 2);
  Shots shots(o, 1);
  shots.From(Kept(o, 1));
  if (slot < 10)
    shots.Fire(400, 120 + slot / 2 + turn, Polar(100, 180 + turn));
  else
    shots.Fire(400, 245 - slot / 2 - turn, Polar(100, 180 - turn));
}

void pattern_timer_cb_243(BarrageObj* o, int slot) {
  if (slot != 4) return SwingingStream<SideGuns>(o, slot);
  Shots fans(o, 1, 1);
  for (int deg = -45; deg <= 45; deg += 30) fans.Fire(450, deg, {-150, 0}).Fire(450, deg, {150, 0});
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {227, 213, Emitter, pattern_timer_cb_227,
     {{0, 10, 25}, {1, 150, 1}, {3, 300, 1}, {5, 450, 1}, {9, 400, 1}, {11, 550, 1}, {13, 700, 1}, {15, 850, 1}},
     KeepStart<1>},
    {243, 213, Emitter, pattern_timer_cb_243, {{0, 80, 20}, {4, 1500, 10}}},
};

}  // namespace

std::span<const Pattern> Patterns227To247() { return kPatterns; }
