/*
 * Defines patterns 10125 to 10160 as a constant table and hands it out as a span. A row gives the
 * id, whether it is an emitter or a bullet, the handler, its timers as slot, milliseconds and
 * number of runs, and an optional setup. A handler gets the slot of the timer that ran and picks
 * its step by it, and a step may arm a further slot. Rows refer to one another by id: emitter
 * 10151 fires bullet 10152, whose own row then takes over.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"

namespace {

// Spirals inward.
void pattern_timer_cb_10127(BarrageObj* o, int slot) {
  // Slot 1 is not in the row; slot 0 arms it for 3000 ms later, which limits the time spent on the
  // orbit.
  if (slot == 1) return LeaveOrbit(o);
  // The change of radius is negative, so the path closes in on kMiddle.
  SetRDelta(o, -250);
  Orbit(o, kMiddle, 400);
  Arm(o, 1, 3000);
}
// The two timers run side by side: slot 0 launches 10127 eighty times at 10 ms, slot 1 launches
// 10045 five times at 100 ms.
void pattern_timer_cb_10128(BarrageObj* o, int slot) { Shots(o, slot == 0 ? 10127 : 10045).Launch(); }

void pattern_timer_cb_10132(BarrageObj* o, int slot) {
  // Both slots are due at 50 ms, so one 10131 starts 30 to each side at the same time. The place
  // comes from the row's KeepStart<0>.
  Shots(o, 10131).From(Kept(o, 0)).Launch({slot == 0 ? 30.f : -30.f, 0});
}

void setup_10134(BarrageObj* o, const PatternStart&) {
  // The place is kept before the chase begins, because the emitter then moves away from it. The
  // other rows with DropAtStart leave this to a KeepStart setup.
  Keep(o, 0, GetPos(o));
  ChaseHero(o, 500, 1, 50);
}

void pattern_timer_cb_10145(BarrageObj* o, int slot) {
  // The row runs slot 0 three times, and each run makes all three calls with the same slot.
  DropAtStart<0, 10136>(o, slot);
  DropAtStart<1, 10138, 10140>(o, slot);
  DropAtStart<2, 10142, 10144>(o, slot);
}

void pattern_timer_cb_10151(BarrageObj* o, int) {
  // Place and heading are both read under number 1, where the row's KeepAim puts them, so the four
  // shots share one line even if the hero moves.
  Shots(o, 10152).From(Kept(o, 1)).Fire(300, FloatVar(o, 1));
}
// This multiplies the present speed, so a bullet fired at 300 goes on at 600. The row runs it
// once; a second run would double it again.
void pattern_timer_cb_10152(BarrageObj* o, int) { SetSpeed(o, 2 * GetSpeed(o)); }

// Stops, then goes for the hero.
void pattern_timer_cb_10154(BarrageObj* o, int slot) {
  HaltAndLeave{.ms = 2500, .accX = 0, .accY = -800}(o, slot);
  // The row starts slot 0 alone, so the chase does not begin with the halt but waits for slot 1.
  if (slot == 1) ChaseHero(o, 200, 1, 1);
}

// clang-format off
constexpr Pattern kFrom10125[] = {
    {10125, 0, Emitter, As<SpiralArm{.row = 400, .speed = 400, .shots = 15, .first = 340}>,
     {{0, 80, 15}, {1, 80, 15}, {2, 80, 15}, {3, 80, 15}}},
    {10126, 0, Emitter, TwoSpirals<10124>, {{0, 200, 1}}},
    {10127, 300, Bullet, pattern_timer_cb_10127, {{0, 10, 1}}},
    {10128, 300, Bullet, pattern_timer_cb_10128, {{0, 10, 80}, {1, 100, 5}}},
    {10129, 400, Emitter, As<HaltAndBurst{.ms = 100, .pattern = 10000, .shots = 18, .speed = 300, .first = 10}>,
     {{1, 800, 1}}},
    {10130, 400, Bullet},
    {10131, 400, Emitter, DropAtStart<1, 10130>, {{0, 200, 3}}, KeepStart<0>},
    {10132, 0, Emitter, pattern_timer_cb_10132, {{0, 50, 1}, {1, 50, 1}}, KeepStart<0>},
    {10133, 400, Bullet, nullptr, {}, As<Chasing{.interval = 1, .duration = 1, .delay = 50}>},
    {10134, 400, Emitter, DropAtStart<0, 10133>, {{0, 200, 3}}, setup_10134},
    {10135, 400, Bullet},
    {10136, 400, Emitter, DropAtStart<0, 10135>, {{0, 200, 1}}, KeepStart<0>},
    {10137, 401, Bullet},
    {10138, 401, Emitter, DropAtStart<0, 10137>, {{0, 200, 1}}, KeepStart<0>},
    {10139, 402, Bullet},
    {10140, 402, Emitter, DropAtStart<0, 10139>, {{0, 200, 1}}, KeepStart<0>},
    {10141, 403, Bullet},
    {10142, 403, Emitter, DropAtStart<0, 10141>, {{0, 200, 1}}, KeepStart<0>},
    {10143, 404, Bullet},
    {10144, 404, Emitter, DropAtStart<0, 10143>, {{0, 200, 1}}, KeepStart<0>},
    {10145, 0, Emitter, pattern_timer_cb_10145, {{0, 200, 3}}, KeepStart<0>},
    {10146, 405, Bullet},
    {10147, 405, Emitter, DropAtStart<0, 10146>, {{0, 200, 1}}, KeepStart<0>},
    {10148, 406, Bullet},
    {10149, 406, Emitter, DropAtStart<0, 10148>, {{0, 200, 1}}, KeepStart<0>},
    {10150, 0, Emitter, DropHere<0, 10146, 10148, 10011>, {{0, 150, 30}}},
    {10151, 200, Emitter, pattern_timer_cb_10151, {{0, 88, 4}}, As<KeepAim{.aim = 1, .start = 1}>},
    {10152, 200, Bullet, pattern_timer_cb_10152, {{0, 200, 1}}},
    {10153, 0, Emitter, As<SpiralArm{.row = 300, .speed = 200, .shots = 36, .pattern = 10154, .first = 180}>,
     {{0, 50, 36}}},
    {10154, 300, Bullet, pattern_timer_cb_10154, {{0, 1000, 1}}},
    {10155, 0, Emitter, As<SpiralArm{.row = 300, .speed = 600, .shots = 18, .pattern = 10156}>, {{0, 50, 18}}},
    {10156, 300, Bullet, LeaveCircle<100>, {{0, 900, 1}}},
    {10157, 400, Bullet, As<Jolt{.x = 0, .y = -450}>, {{0, 10, 1}}},
    {10158, 401, Bullet, As<Jolt{.x = -300, .y = -300}>, {{0, 10, 1}}},
    {10159, 402, Bullet, As<Jolt{.x = 300, .y = -300, .accX = 400, .accY = -200}>, {{0, 10, 1}}},
    {10160, 403, Bullet, As<Jolt{.x = -400, .y = -200}>, {{0, 10, 1}}},
};

}  // namespace

// The table has static storage, so the span stays valid for the whole run, and its length follows
// the number of rows.
std::span<const Pattern> Patterns10125To10160() { return kFrom10125; }
