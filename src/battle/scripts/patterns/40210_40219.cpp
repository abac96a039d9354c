/*
 * Sprays, sweeps and drops for ids 40210 to 40219. Four emitters share SprayAround, and each is
 * followed by the bullet it launches. From 40211 to 40217 the speed rises from 250 to 400 and the
 * interval shrinks from 300 to 150, while the shot count grows so that interval times count stays
 * 15000.
 */
#include <span>

#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

struct SprayAround {
  int bullet, speed, first;
  // Angles lie on a 20 degree grid shifted by first: with first = 4, a draw of 3 gives 64. The
  // shifts 4, 8, 12 and 16 keep the emitters' lines apart.
  void operator()(BarrageObj* o, int) const { Shots(o, bullet).Fire(speed, first + 20 * Rand(18)); }
};
// Six and five in a row, in turn.
void pattern_timer_cb_40219(BarrageObj* o, int slot) {
  // Arming from 600 puts the rows of five at 1800 and 3000, each 600 after a row of six.
  if (slot == 1) return Arm(o, 2, 1200, 2);
  constexpr float six[] = {10, -10, -180, -160, 180, 160}, five[] = {0, 20, -20, -170, 170};
  Shots shots(o, 1);
  // The arrays differ in length and so in type; the explicit span gives the conditional a common
  // type.
  for (float x : slot == 0 ? std::span<const float>(six) : five) shots.Fire(400, 0, {x, -200});
}

// clang-format off
constexpr Pattern kFrom40210[] = {
    {40210, 213, Emitter, As<OutwardSweeps{.ms = 200, .shots = 7}>,
     {{0, 200, 7}, {2, 700, 1}, {3, 200, 7}, {5, 700, 1}}},
    {40211, 213, Emitter, As<SprayAround{.bullet = 40212, .speed = 250, .first = 4}>, {{0, 300, 50}}, SpinningAndAHalf},
    {40212, 213, Bullet, nullptr, {}, As<SpinningBouncing{.pis = 4, .bounces = 5}>},
    {40213, 213, Emitter, As<SprayAround{.bullet = 40214, .speed = 300, .first = 8}>, {{0, 250, 60}}, SpinningAndAHalf},
    {40214, 213, Bullet, nullptr, {}, As<SpinningBouncing{.pis = 4, .bounces = 7}>},
    {40215, 213, Emitter, As<SprayAround{.bullet = 40216, .speed = 350, .first = 12}>, {{0, 200, 75}},
     SpinningAndAHalf},
    {40216, 213, Bullet, nullptr, {}, As<SpinningBouncing{.pis = 4, .bounces = 9}>},
    {40217, 213, Emitter, As<SprayAround{.bullet = 40218, .speed = 400, .first = 16}>, {{0, 150, 100}},
     SpinningAndAHalf},
    {40218, 213, Bullet, nullptr, {}, As<SpinningBouncing{.pis = 4, .bounces = 12}>},
    {40219, 200, Emitter, pattern_timer_cb_40219, {{0, 1200, 2}, {1, 600, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40210To40219() { return kFrom40210; }
