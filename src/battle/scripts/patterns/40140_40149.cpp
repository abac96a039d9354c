/*
 * Builds the rows for patterns 40140 to 40149. 40144 and 40145 fire pairs of 40146 and 40147,
 * bullets that swing about their start in opposite directions once 800 ms have passed. 40148 sets
 * out a row of 40149, which hang still until their own timer sends them down.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Slanting volleys from the right and the left in turn.
template <int kSpeed>
void SlantedVolleys(BarrageObj* o, int slot) {
  // Slots 0 and 1 are not in the rows: a run of slot 2 arms the first side at once and the other
  // 200 ms later.
  if (slot == 2) return Arm(o, 0, 0), Arm(o, 1, 200);
  // The row has to put this after the last volley. For 40142, slot 2 last runs at 400 ms, its
  // second side follows at 600, and the end comes at 850.
  if (slot == 3) return Die(o);
  SlantedThree(o, kSpeed, slot == 0 ? 1 : -1);
}
void pattern_timer_cb_40144(BarrageObj* o, int) {
  Shots(o, 40146).Fire(700, 0, {50, -100}).Of(40147).Fire(700, 0, {-50, -100});
  if (Last(o, 0, 15)) Die(o);
}
void pattern_timer_cb_40145(BarrageObj* o, int) {
  // The bullets change sides compared with 40144: here 40147 starts at x 40 and 40146 at x -40.
  Shots(o, 40147).Fire(900, 10, {40, -100}).Of(40146).Fire(900, 350, {-40, -100});
  if (Last(o, 0, 15)) Die(o);
}
void pattern_timer_cb_40148(BarrageObj* o, int) {
  const int n = Count(o, 0);
  // x goes -40, -20, 0, 20, 40. The bullets are laid 100 ms apart and all wait 800 ms, so they
  // leave in the same order.
  Shots(o, 40149).Fire(0, 0, {20.f * float(n) - 40, -200});
  if (n >= 4) Die(o);
}

// clang-format off
constexpr Pattern kFrom40140[] = {
    {40140, 200, Bullet, FlyBack, {{0, 300, 1}, {1, 2400, 1}}, PastEdges},
    {40141, 200, Emitter, Flower<600>, {{7, 2400, 1}, {8, 800, 2}}},
    {40142, 200, Emitter, SlantedVolleys<700>, {{2, 200, 2}, {3, 850, 1}}},
    {40143, 200, Emitter, SlantedVolleys<900>, {{2, 200, 3}, {3, 1250, 1}}},
    {40144, 200, Emitter, pattern_timer_cb_40144, {{0, 100, 15}}},
    {40145, 200, Emitter, pattern_timer_cb_40145, {{0, 100, 15}}},
    {40146, 200, Bullet, As<SwingAboutStart{.degreesPerSecond = 240, .ms = 450, .outward = 50}>, {{0, 800, 1}},
     KeepStartHeld},
    {40147, 200, Bullet, As<SwingAboutStart{.degreesPerSecond = -240, .ms = 450, .outward = 50}>, {{0, 800, 1}},
     KeepStartHeld},
    {40148, 200, Emitter, pattern_timer_cb_40148, {{0, 100, 5}}},
    {40149, 213, Bullet, TurnDown<700>, {{0, 800, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40140To40149() { return kFrom40140; }
