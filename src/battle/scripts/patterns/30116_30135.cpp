/*
 * Spreads fans of bullets that change course in stages, steps bullets sideways and throws pairs
 * that close again. The OneFan rows release 30117, which turns to a chase, or 30121, which changes
 * its speed. Pattern 30120 is both bullet and emitter: it grows, then opens a fan of 30121.
 * Emitters 30119, 30124 and 30125 send out one, two and three of these.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_30117(BarrageObj* o, int slot) {
  // The row starts slot 1 and this arms slot 2, so the bullet moves on by Go for 100 before the
  // chase below begins.
  if (slot == 1) return Go(o, 200), Arm(o, 2, 100);
  ChaseHero(o, 20, 500, 500);
  SetSpeed(o, 500, 10);
}

void pattern_timer_cb_30119(BarrageObj* o, int) {
  Shots(o, 30120, 0, 200).Fire(1000, 0);
  Die(o);
}
// kShots must equal the call count in the row, 2 for 30124 and 3 for 30125. With fewer calls the
// last shot is never reached, and slot 1, which ends the emitter, is not armed.
template <int kShots>
void PacedBursters(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  Shots(o, 30120, 0, 200).Fire(1000, 10);
  if (Last(o, 0, kShots)) Arm(o, 1, 100);
}

// Pairs that open further each time and are pulled back together.
void pattern_timer_cb_30135(BarrageObj* o, int slot) {
  // Each side counts for itself, so both open by the same steps: 0, 15, 30, 45 and 60 degrees over
  // five calls.
  const int turn = 15 * Count(o, slot);
  // The offset and the pull have opposite signs, which brings the bullet back to the middle. On a
  // count of 2 this side fires at 210 from x 40 and is pulled by -1000; slot 1 fires at 150 from x
  // -40 and is pulled by 1000.
  if (slot == 0) Shots(o, 30133, 0, 200).Acc({-1000, 0}).Fire(1000, 180 + turn, {40, -20});
  if (slot == 1) Shots(o, 30134, 0, 200).Acc({1000, 0}).Fire(1000, 180 - turn, {-40, -20});
}

// clang-format off
constexpr Pattern kFrom30116[] = {
    {30116, 400, Emitter, As<OneFan{.pattern = 30117, .shots = 6, .speed = 800, .first = 10, .step = 60}>,
     {{0, 10, 1}, {1, 100, 1}}},
    {30117, 300, Bullet, pattern_timer_cb_30117, {{1, 100, 1}}},
    {30118, 400, Emitter, As<OneFan{.pattern = 30117, .shots = 9, .speed = 800, .first = 10, .step = 40}>,
     {{0, 10, 1}, {1, 100, 1}}},
    {30119, 400, Emitter, pattern_timer_cb_30119, {{0, 50, 1}}},
    {30120, 400, Bullet, As<OneFan{.pattern = 30121, .shots = 6, .speed = 1000, .first = 10, .step = 60}>,
     {{0, 200, 1}, {1, 200, 1}}, As<Growing{.percent = 200, .ms = 200}>},
    {30121, 300, Bullet, ChangeSpeed<200>, {{1, 100, 1}}},
    {30122, 400, Emitter, As<OneFan{.pattern = 30121, .shots = 9, .speed = 800, .first = 10, .step = 40}>,
     {{0, 20, 1}, {1, 100, 1}}},
    {30123, 400, Emitter, As<OneFan{.pattern = 30117, .shots = 2, .speed = 800, .first = 180, .step = 180}>,
     {{0, 10, 1}, {1, 100, 1}}},
    {30124, 400, Emitter, PacedBursters<2>, {{0, 300, 2}}},
    {30125, 400, Emitter, PacedBursters<3>, {{0, 300, 3}}},
    {30126, 200, Bullet, As<Sidestep{.x = -50, .ms = 200}>, {{0, 100, 1}}, SidestepSprite},
    {30127, 200, Bullet, As<Sidestep{.x = -100, .ms = 300}>, {{0, 100, 1}}, SidestepSprite},
    {30128, 200, Emitter, SideSteppers, {{0, 100, 1}, {1, 100, 1}, {2, 100, 1}, {3, 100, 1}, {4, 100, 1}, {5, 100, 1}}},
    {30129, 200, Bullet, As<Sidestep{.x = -150, .ms = 400}>, {{0, 100, 1}}, SidestepSprite},
    {30130, 200, Bullet, As<Sidestep{.x = 50, .ms = 200}>, {{0, 100, 1}}, SidestepSprite},
    {30131, 200, Bullet, As<Sidestep{.x = 100, .ms = 300}>, {{0, 100, 1}}, SidestepSprite},
    {30132, 200, Bullet, As<Sidestep{.x = 150, .ms = 400}>, {{0, 100, 1}}, SidestepSprite},
    {30133, 101, Bullet},
    {30134, 101, Bullet},
    {30135, 101, Emitter, pattern_timer_cb_30135, {{0, 100, 5}, {1, 100, 5}}},
};

}  // namespace

std::span<const Pattern> Patterns30116To30135() { return kFrom30116; }
