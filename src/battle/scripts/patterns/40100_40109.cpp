/*
 * Builds the rows for patterns 40100 to 40109, among them emitters that shoot while they chase the
 * hero and a ball that works with its emitter. 40108 first launches the ball 40107 and keeps its
 * place, then fires 40125 at that place from two muzzles; slot 0 must therefore run before slot 1.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Two streams that turn inward.
void pattern_timer_cb_40100(BarrageObj* o, int slot) {
  // Both sides have had their three runs by 450 ms, so ending at 500 loses no shot.
  if (slot == 2) return Die(o);
  const int side = slot == 0 ? 1 : -1;
  // Each slot has its own counter, so the sides turn alike: 0, 10 and 20 degrees from x 100, and
  // 0, -10 and -20 from x -100.
  Shots(o, 1).Fire(800, 10 * side * Count(o, slot), {100.f * float(side), 0});
}
void pattern_timer_cb_40102(BarrageObj* o, int slot) {
  Shots(o, 1).Fire(300, -30, {-30, 30}).Fire(300, 30, {30, 30});
  // Slot 1 arms nothing further, so there are just two pairs, at 10 and 210 ms.
  if (slot == 0) Arm(o, 1, 200);
}
void pattern_timer_cb_40105(BarrageObj* o, int) {
  Shots(o, 40123).Fire(200, 0);
  // Starts the chase again after the shot, with the same 20, 1500 and 30 as the setup in the row.
  // Keep the two in step.
  ChaseHero(o, 20, 1500, 30);
}
void pattern_timer_cb_40106(BarrageObj* o, int) {
  Shots(o, 40171).Fire(300, 30 * Rand(4) - 60);
  ChaseHero(o, 20, 1800, 30);
  if (Last(o, 0, 3)) Die(o);
}
// A ball that hangs still while it grows, then dashes off and bursts.
void pattern_timer_cb_40107(BarrageObj* o, int slot) {
  if (slot == 1) return Burst{.pattern = 2, .shots = 6, .speed = 500, .first = 30, .row = 400}(o, slot);
  // The 2000 ms before this outlast the 1500 ms of growth in the row, so the ball has its full
  // size when it goes. Slot 1 bursts it 700 ms later.
  Go(o, 400);
  Arm(o, 1, 700);
}
// Places the ball, then shoots at that point.
void pattern_timer_cb_40108(BarrageObj* o, int slot) {
  if (slot == 0) {
    // The same point twice: kept here as a position, so that it stays put if the emitter moves,
    // and given to Launch as an offset from the emitter.
    Keep(o, 0, GetPos(o) - BS_Vec2{0, 200});
    Shots(o, 40107).Launch({0, -200});
    return;
  }
  const BS_Vec2 ball = Kept(o, 0) - GetPos(o);
  Shots shots(o, 40125);
  // Taking off the muzzle makes both lines cross at the ball. With the ball at {0, -200}, the
  // muzzle at {30, 0} shoots along {-30, -200}.
  for (BS_Vec2 muzzle : {BS_Vec2{30, 0}, {-30, 0}}) shots.Fire(700, AngleFromVector(ball - muzzle), muzzle);
}
void pattern_timer_cb_40109(BarrageObj* o, int slot) {
  // Indexed by slot, so a row may use slots 0 to 2 only; a fourth timer needs a fourth heading.
  constexpr float headings[] = {0, 10, 350};
  Shots(o, 1).Fire(700, headings[slot], {-30, -100}).Fire(700, headings[slot], {0, -50});
}

// clang-format off
constexpr Pattern kFrom40100[] = {
    {40100, 213, Emitter, pattern_timer_cb_40100, {{0, 150, 3}, {1, 150, 3}, {2, 500, 1}}},
    {40101, 213, Bullet, As<TurningShots{.shots = 4, .speed = 800}>, {{1, 0, 1}}},
    {40102, 213, Emitter, pattern_timer_cb_40102, {{0, 10, 1}}},
    {40103, 213, Emitter,
     As<HaltAndRing{.pattern = 40104, .shots = 12, .speed = 520, .first = 15, .ms = 300, .rings = 4}>, {{1, 10, 1}}},
    {40104, 200, Bullet, As<SwingAboutStart{.degreesPerSecond = 100}>, {{0, 400, 1}}, KeepStartSpinning<5>},
    {40105, 213, Emitter, pattern_timer_cb_40105, {{0, 800, 2}},
     As<Chasing{.interval = 20, .duration = 1500, .delay = 30}>},
    {40106, 213, Emitter, pattern_timer_cb_40106, {{0, 400, 3}},
     As<Chasing{.interval = 20, .duration = 1800, .delay = 30}>},
    {40107, 213, Bullet, pattern_timer_cb_40107, {{0, 2000, 1}},
     As<SwellAndWait{.percent = 180, .ms = 1500, .pis = 4}>},
    {40108, 400, Emitter, pattern_timer_cb_40108, {{0, 30, 1}, {1, 200, 9}}},
    {40109, 400, Emitter, pattern_timer_cb_40109, {{0, 100, 1}, {1, 300, 1}, {2, 500, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40100To40109() { return kFrom40100; }
