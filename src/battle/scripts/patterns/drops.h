#pragma once
#include "battle/scripts/words.h"

// Bullets set down to do as their own rows say, and rain.

template <int kChild, int... kPatterns>
void DropHere(BarrageObj* o, int) {
  Shots drops(o, 0, kChild);
  (drops.Of(kPatterns).Launch(), ...);
}
template <int kChild, int... kPatterns>
void DropAtStart(BarrageObj* o, int) {  // KeepStart<0>
  Shots drops(o, 0, kChild);
  drops.From(Kept(o, 0));
  (drops.Of(kPatterns).Launch(), ...);
}

// --- At random ---
// A point anywhere in a field of this size.
inline BS_Vec2 Anywhere(int width, int height) {
  const int x = Rand(width), y = Rand(height);
  return {float(x), float(y)};
}
inline int AnywhereBelow() { return 60 - 12 * Rand(10); }  // a heading
// Anywhere across the screen, up to 200 units below a height.
inline void Rain(BarrageObj* o, int pattern, int n, float top) {
  Shots drops(o, pattern);
  for (int i = 0; i < n; ++i) {
    const BS_Vec2 drop = Anywhere(640, 200);
    drops.From({drop.x, top - drop.y}).Launch();
  }
}
struct SlantingRain {
  int left, width;
  void operator()(BarrageObj* o, int) const {
    const BS_Vec2 drop = Anywhere(width, 100);
    Shots(o, 40209).From(drop + BS_Vec2{float(left), 1137}).Launch();
  }
};
// One in each cell of a grid.
template <int kPattern>
void Scatter(BarrageObj* o, int) {
  Shots shots(o, kPattern);
  for (int cell = 0; cell < 9; ++cell) {
    const BS_Vec2 corner{160.f * float(cell / 3), 284.f * float(cell % 3)};
    shots.From(corner + Anywhere(160, 284)).Launch();
  }
  Die(o);
}
// Ten times at one of eight places of the field, seldom twice running at the same. Those from `count` on stay
// empty.
struct FromPlaceToPlace {
  int pattern, count;
  void operator()(BarrageObj* o, int) const {
    constexpr BS_Vec2 places[] = {{100, 568}, {540, 568}, {210, 758}, {430, 758},
                                  {320, 948}, {210, 378}, {430, 378}, {320, 188}};
    int place = Rand(8);
    if (place == IntVar(o, 1)) ++place;
    IntVar(o, 1) = place;
    if (place % 8 < count) Shots(o, pattern).From(places[place % 8]).Launch();
    if (Last(o, 0, 10)) Die(o);
  }
};

// Starts one kind of side-stepper with each slot.
inline void SideSteppers(BarrageObj* o, int slot) {
  constexpr int steppers[] = {30126, 30127, 30129, 30130, 30131, 30132, 30400, 30401};
  Shots(o, steppers[slot], 0, 213).FireAsIs();
}
