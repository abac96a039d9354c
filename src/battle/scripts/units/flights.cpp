/*
 * Sends units on random closed tours of an area, fires behind an animation if the model has it,
 * and lets units cross level between x 120 and 520.
 */
#include "battle/scripts/units/flights.h"

void Wander(BarrageObj* o, float speed, BS_Vec2 corner, BS_Vec2 size, int count, bool bends) {
  Cruise(o, speed);
  // Room for ten points, so count must not exceed 10. The first is the unit's own position, which
  // keeps the tour from starting with a leap.
  BS_Vec2 points[10] = {GetPos(o)};
  BarragePathType kinds[10] = {};
  for (int i = 1; i < count; ++i) {
    const int x = Rand(int(size.x)), y = Rand(int(size.y));
    points[i] = corner + BS_Vec2{float(x), float(y)};
    if (bends) kinds[i] = BarragePathType(i % 5);
  }
  StartRouting(o, count, points, kinds, true);
}

bool PlayAndFire(BarrageObj* o, const char* name, int slot) {
  if (!Has(o, name, "start")) return false;
  Play(o, name, "start"), Skill(o, slot);
  return true;
}

void Cross(BarrageObj* o, Side first) {
  const float y = float(IntVar(o, 2)), x = first == kRightward ? 120 : 520;
  Follow(o, {{x, y}, {640 - x, y}}, true);
}
