#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// One figure that stays, then five smaller ones that fly off in a fan.
void pattern_timer_cb_382(BarrageObj* o, int slot) {
  const BS_Vec2 centre = Kept(o, 1);
  Shots shots(o, slot == 0 ? 383 : 384);
  shots.From(centre);
  if (slot == 0) return YinYang(shots.With(PointBlock(centre)), 80, 7);
  for (int way = -40; way <= 40; way += 20) YinYang(shots.With(PointBlock(centre).SetInt(3, way)), 60, 5);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {382, 213, Emitter, pattern_timer_cb_382, {{0, 10, 1}, {1, 1500, 1}}, KeepStart<1>},
};

}  // namespace

std::span<const Pattern> Patterns362To387() { return kPatterns; }
