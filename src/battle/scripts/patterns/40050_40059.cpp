/*
 * Builds the rows for patterns 40050 to 40059. The sprays 40054, 40058 and 40059 run the same code
 * with other numbers and fire 40055, a bullet of this table that starts its chase at 500 ms. The
 * other emitters build their figures from slots, with one slot for each part or side.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_40052(BarrageObj* o, int slot) { Formation(Shots(o, 1), slot); }
void pattern_timer_cb_40053(BarrageObj* o, int slot) {
  Shots shots(o, 1);
  // Formation fires through this object, so the speed has to be set before the call to reach its
  // shots.
  shots.sub.Speed = {0, -600};
  Formation(shots, slot);
}
// The numbers sit in the row as a template argument. shots has to match the runs beside it, as 5
// does in {0, 200, 5}, so that the last shot ends the emitter.
struct Spray {
  int shots, speed;
  void operator()(BarrageObj* o, int) const {
    Shots(o, 40055).Fire(speed, AnywhereBelow());
    if (Last(o, 1, shots)) Die(o);
  }
};
void pattern_timer_cb_40056(BarrageObj* o, int slot) { SlantedThree(o, 500, slot == 0 ? 1 : -1); }
void pattern_timer_cb_40057(BarrageObj* o, int slot) {
  // Puts the second side between the shots of the first: slot 0 fires at 500, 1000 and 1500 ms,
  // slot 1 at 750, 1250 and 1750.
  if (slot == 2) return Arm(o, 1, 500, 3);
  const int side = slot == 0 ? 1 : -1;
  Shots(o, 1).Fire(500, 20 * side, {100.f * float(side), -100});
}

// clang-format off
constexpr Pattern kFrom40050[] = {
    {40050, 213, Bullet, nullptr, {}, HeldSpriteAt<30>},
    {40051, 213, Bullet, nullptr, {}, HeldSpriteAt<330>},
    {40052, 203, Emitter, pattern_timer_cb_40052, {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}}},
    {40053, 200, Emitter, pattern_timer_cb_40053, {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}}},
    {40054, 200, Emitter, As<Spray{.shots = 5, .speed = 500}>, {{0, 200, 5}}},
    {40055, 213, Bullet, As<Chase{.interval = 20, .duration = 300, .delay = 500}>, {{0, 500, 1}}},
    {40056, 200, Emitter, pattern_timer_cb_40056, {{0, 100, 1}, {1, 200, 1}}},
    {40057, 200, Emitter, pattern_timer_cb_40057, {{0, 500, 3}, {2, 250, 1}}},
    {40058, 200, Emitter, As<Spray{.shots = 7, .speed = 600}>, {{0, 200, 7}}},
    {40059, 200, Emitter, As<Spray{.shots = 9, .speed = 700}>, {{0, 200, 9}}},
};

}  // namespace

std::span<const Pattern> Patterns40050To40059() { return kFrom40050; }
