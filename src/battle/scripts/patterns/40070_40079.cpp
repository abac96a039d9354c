/*
 * Builds the rows for patterns 40070 to 40079, chiefly bullets that fire their successors and then
 * die. 40070 splits after 200 ms into 40071 and 40074, and 500 ms later these turn into two shots
 * and one of pattern 1, so one bullet ends up as three.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/orbits.h"

namespace {

void pattern_timer_cb_40070(BarrageObj* o, int) {
  // Of changes the pattern for the shots after it in the chain, so 40071 starts at x 15 and 40074
  // at x -15.
  Shots(o, 40071).Fire({0, 800}, {15, 0}).Of(40074).Fire({0, 800}, {-15, 0});
  Die(o);
}
void pattern_timer_cb_40071(BarrageObj* o, int) {
  Shots(o, 1, 0, 213).Fire({0, 800}, {10, 0}).Fire({0, 800}, {-40, 0});
  Die(o);
}
void pattern_timer_cb_40073(BarrageObj* o, int) {
  // The mirror image of 40076 about 180 degrees: 120 and 183 here, 240 and 177 there. Change both
  // together.
  Shots(o, 40081).Fire(1800, 120).Of(1).Fire(1800, 183);
  Die(o);
}
void pattern_timer_cb_40074(BarrageObj* o, int) {
  Shots(o, 1, 0, 213).Fire({0, 800}, {15, 30});
  Die(o);
}
void pattern_timer_cb_40076(BarrageObj* o, int) {
  Shots(o, 1).Fire(1800, 177).Of(40080).Fire(1800, 240);
  Die(o);
}
struct PairAndWhirl {
  // whirl is the pattern to launch, below its starting distance from the emitter.
  int whirl, below;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 0) {
      Shots(o, 1).Fire({0, 800}, {20, 0}).Fire({0, 800}, {-20, 0});
    } else {
      // Follows the pair by 50 ms. Only this slot ends the emitter, so it has to fire last.
      Circling(o, whirl).Launch(Polar(below, 0));
      Die(o);
    }
  }
};

// clang-format off
constexpr Pattern kFrom40070[] = {
    {40070, 213, Bullet, pattern_timer_cb_40070, {{0, 200, 1}}},
    {40071, 200, Bullet, pattern_timer_cb_40071, {{0, 500, 1}}},
    {40072, 213, Emitter, Split<1, 1500, 175, 180>, {{0, 0, 1}}},
    {40073, 213, Bullet, pattern_timer_cb_40073, {{0, 0, 1}}},
    {40074, 200, Bullet, pattern_timer_cb_40074, {{0, 500, 1}}},
    {40075, 213, Bullet, Split<1, 1500, 180, 185>, {{0, 0, 1}}},
    {40076, 213, Bullet, pattern_timer_cb_40076, {{0, 0, 1}}},
    {40077, 213, Emitter, As<PairAndWhirl{.whirl = 40062, .below = 40}>, {{0, 20, 1}, {1, 70, 1}}},
    {40078, 213, Emitter, As<PairAndWhirl{.whirl = 40064, .below = 50}>, {{0, 20, 1}, {1, 70, 1}}},
    {40079, 200, Bullet, Split<1, 1400, 180>, {{0, 200, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40070To40079() { return kFrom40070; }
