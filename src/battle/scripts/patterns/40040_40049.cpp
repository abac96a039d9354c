/*
 * Builds the rows for patterns 40040 to 40049, in which shots are spread over time by slot and run
 * number. 40044 sprays 40045, a bullet without a callback that depends on its setup alone, while
 * 40046 to 40048 share one template and differ in how many shots they send.
 */
#include <span>

#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Slots 0 to 3 each fire once and arm the next, so shots leave at 1500, 1600, 1700 and 1800 ms and
// slot 4 ends the bullet at 1900.
void pattern_timer_cb_40040(BarrageObj* o, int slot) {
  if (slot == 4) return Die(o);
  Shots(o, 2).Fire(400, AnywhereBelow());
  Arm(o, slot + 1, 100);
}
// Four streams, a quarter turn apart, that turn clockwise.
template <int kFirst>
void TurningStreams(BarrageObj* o, int slot) {
  const int n = Count(o, slot);
  // With kFirst 360, the third run of slot 1 has n = 2 and gives 360 - 90 - 20 = 250 degrees.
  Shots(o, 40364, 0, 400).Fire(PolarFromRight(400, kFirst - 90 * slot - 10 * n));
  if (n >= 6) Die(o);
}
void pattern_timer_cb_40044(BarrageObj* o, int) { Shots(o, 40045).Fire(300, AnywhereBelow()); }
template <int kShots>
void SendUp(BarrageObj* o, int) {
  Shots(o, 40038, 0, 200).Fire(350, 180, {0, -200});
  // kShots must equal the runs in the row; were it larger, this would not come true and the
  // emitter would stay.
  if (Last(o, 1, kShots)) Die(o);
}
void pattern_timer_cb_40049(BarrageObj* o, int slot) { Formation(Shots(o, 1), slot); }

// clang-format off
constexpr Pattern kFrom40040[] = {
    {40040, 213, Bullet, pattern_timer_cb_40040, {{0, 1500, 1}}, SpunAtRandom},
    {40041, 0, Emitter, TurningStreams<360>, {{0, 200, 7}, {1, 200, 7}, {2, 200, 7}, {3, 200, 7}}},
    {40042, 0, Emitter, TurningStreams<340>, {{0, 200, 7}, {1, 200, 7}, {2, 200, 7}, {3, 200, 7}}},
    {40043, 0, Emitter, TwoSpirals<40041>, {{0, 200, 1}}},
    {40044, 213, Emitter, pattern_timer_cb_40044, {{0, 300, 60}}, SpinningAndAHalf},
    {40045, 213, Bullet, nullptr, {}, As<SpinningBouncing{.pis = 4, .bounces = 10}>},
    {40046, 213, Emitter, SendUp<1>, {{0, 1000, 1}}},
    {40047, 213, Emitter, SendUp<2>, {{0, 1200, 2}}},
    {40048, 213, Emitter, SendUp<3>, {{0, 1200, 3}}},
    {40049, 200, Emitter, pattern_timer_cb_40049, {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40040To40049() { return kFrom40040; }
