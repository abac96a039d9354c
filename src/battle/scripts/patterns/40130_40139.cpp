/*
 * Builds the rows for patterns 40130 to 40139. 40133 and 40136 first lay an ellipse of 40134
 * mines, then send three volleys of slow bullets from the same place. Those bullets wait for their
 * own timer, 900 ms on, before they speed up and grow.
 */
#include <span>

#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Points on a flat ellipse, in the order of the shots.
constexpr BS_Vec2 kSmallEllipse[] = {{70, 0},   {-70, 0},   {0, -20}, {0, 20},
                                     {40, -16}, {-40, -16}, {40, 16}, {-40, 16}};
// The half axes are 100 and 20. For {70, 14} the squares give 0.49 + 0.49, close to 1, so the
// point lies almost on the curve; new points should do the same.
constexpr BS_Vec2 kLargeEllipse[] = {{100, 0}, {-100, 0}, {0, -20},  {0, 20},    {70, -14}, {-70, -14},
                                     {70, 14}, {-70, 14}, {30, -19}, {-30, -19}, {30, 19},  {-30, 19}};

// Moves the origin 100 down from where the emitter is at the time of the call. Offsets passed to
// Fire are counted from there.
Shots Below(BarrageObj* o, int pattern) {
  return Shots(o, pattern, 0, 400).From(GetPos(o) - BS_Vec2{0, 100});
}
void LayMines(BarrageObj* o, std::span<const BS_Vec2> places) {
  Shots mines = Below(o, 40134);
  // One speed and one heading for all mines, so the ellipse keeps its shape until they halt after
  // 200 ms.
  for (BS_Vec2 place : places) mines.Fire(900, 0, place);
}
void pattern_timer_cb_40133(BarrageObj* o, int slot) {
  if (slot == 0) return LayMines(o, kSmallEllipse);
  Below(o, 40135).Fire(200, 0);
  // Slot 0 has returned above, so only the volleys count and the third one ends the emitter.
  if (Last(o, 0, 3)) Die(o);
}
void pattern_timer_cb_40134(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  SetSpeed(o, {});
}
// kDegrees repeats the heading at which the emitter fired the bullet, 0, 10 or 350, so that it
// speeds up from 200 to 1000 without a turn.
template <int kDegrees>
void ShootOffGrowing(BarrageObj* o, int) {
  SetSpeed(o, 1000, kDegrees);
  BarrageScaleTo(o, 3, 100);
}
void pattern_timer_cb_40136(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: LayMines(o, kLargeEllipse); break;
    case 1: Below(o, 40137).Fire(200, 10, {50, 0}); break;
    // Armed by slot 3 at 250 ms, so it fires at 750, 1250 and 1750, each time 250 ms after slot 1.
    // Its third shot is the last of all and may end the emitter.
    case 2:
      Below(o, 40138).Fire(200, 350, {-50, 0});
      if (Last(o, 0, 3)) Die(o);
      break;
    case 3: Arm(o, 2, 500, 3); break;
  }
}

// clang-format off
constexpr Pattern kFrom40130[] = {
    {40130, 213, Bullet, As<CircleToPoint{.speed = 400, .degreesPerSecond = 90}>, {{0, 0, 1}}, HeldSpriteAt<0>},
    {40131, 213, Emitter, NestedRings, {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}, {3, 100, 1}}},
    {40132, 213, Bullet, As<CircleToPoint{.speed = 400, .degreesPerSecond = -100}>, {{0, 0, 1}}, HeldSpriteAt<0>},
    {40133, 213, Emitter, pattern_timer_cb_40133, {{0, 0, 1}, {1, 500, 3}}, AtBindPoint},
    {40134, 213, Bullet, pattern_timer_cb_40134, {{0, 200, 1}, {1, 3000, 1}}, Spinning<5>},
    {40135, 213, Bullet, ShootOffGrowing<0>, {{0, 900, 1}}, Spinning<5>},
    {40136, 213, Emitter, pattern_timer_cb_40136, {{0, 0, 1}, {1, 500, 3}, {3, 250, 1}}, AtBindPoint},
    {40137, 213, Bullet, ShootOffGrowing<10>, {{0, 900, 1}}, Spinning<5>},
    {40138, 213, Bullet, ShootOffGrowing<350>, {{0, 900, 1}}, Spinning<5>},
    {40139, 200, Emitter, Flower<500>, {{7, 1800, 1}, {8, 800, 2}}},
};

}  // namespace

std::span<const Pattern> Patterns40130To40139() { return kFrom40130; }
