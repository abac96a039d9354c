#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Six figures one after another, then three times eight rings that fly apart 320 units below.
void pattern_timer_cb_357(BarrageObj* o, int slot) {
  const BS_Vec2 centre = Kept(o, 1);
  if (slot == 0 || slot == 3) {
    Shots shots(o, slot == 0 ? 358 : 360);
    YinYang(shots.From(centre).With(PointBlock(centre)), 80, 7);
    if (slot == 0) Arm(o, 3, 80, 5);
  } else if (slot == 2) {
    Arm(o, 1, 80, 3);
  } else if (slot == 1) {
    Shots shots(o, 359, 3);
    shots.From(centre - BS_Vec2{0, 320});
    for (int way = 0; way < 360; way += 45) {
      shots.With(ExtraParam().SetInt(3, way).SetInt(4, IntVar(o, 1)).SetInt(5, IntVar(o, 2) - 320));
      shots.LaunchRing(8, 50);
    }
    if (Last(o, 0, 3)) Die(o);
  }
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {357, 213, Emitter, pattern_timer_cb_357, {{0, 10, 1}, {2, 1400, 1}}, KeepStart<1>},
};

}  // namespace

std::span<const Pattern> Patterns334To361() { return kPatterns; }
