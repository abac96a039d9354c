/*
 * Lists bullets that burst into others when a timer runs out, and hands the rows out as a span.
 * Callbacks fire further rows by number, so a chain runs through the table: 30258 fires 30259,
 * whose callback names 30260.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_30258(BarrageObj* o, int) {
  Rand(10);  // moves the battle's dice on, as it always did
  Shots(o, 30259).Fire(600, 30);
}

// Breaks into pairs of spinners that converge, and one bullet in the middle.
struct BreakUp {
  int pairs, middle = 0;
  void operator()(BarrageObj* o, int) const {
    Shots shots(o, middle);
    // Two pairs head for 177 and 183, then for 174 and 186, where 180 is straight up. With no
    // pairs the loop does nothing.
    for (int deg = 3; deg <= 3 * pairs; deg += 3)
      shots.Of(30262).Fire(1500, 180 - deg, {20, 0}).Of(30263).Fire(1500, 180 + deg, {-20, 0});
    // The loop leaves shots on 30263, so the middle pattern has to be picked again; 0 means no
    // middle bullet.
    if (middle != 0) shots.Of(middle).Fire(1500, 180);
    Die(o);
  }
};

// clang-format off
constexpr Pattern kFrom30258[] = {
    {30258, 213, Emitter, pattern_timer_cb_30258, {{0, 300, 1}}},
    {30259, 213, Bullet, FireOne<30260>, {{0, 100, 100}}, Bouncing<3>},
    {30260, 213, Bullet, DieInTime, {{0, 2000, 1}}},
    {30261, 213, Bullet, As<BreakUp{.pairs = 0, .middle = 30262}>, {{0, 100, 1}}},
    {30262, 213, Bullet, nullptr, {}, Spinning<6>},
    {30263, 213, Bullet, nullptr, {}, Spinning<-6>},
    {30264, 213, Bullet},
    {30265, 213, Bullet, As<BreakUp{.pairs = 1}>, {{0, 100, 1}}},
    {30266, 213, Bullet, As<BreakUp{.pairs = 1, .middle = 30264}>, {{0, 100, 1}}},
    {30267, 213, Bullet, As<BreakUp{.pairs = 1, .middle = 30264}>, {{0, 100, 1}}},
    {30268, 213, Bullet, As<BreakUp{.pairs = 2}>, {{0, 100, 1}}},
    {30269, 213, Bullet, As<BreakUp{.pairs = 2, .middle = 30263}>, {{0, 100, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30258To30269() { return kFrom30258; }
