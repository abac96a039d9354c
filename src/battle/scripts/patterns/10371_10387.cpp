/*
 * Defines patterns 10371 to 10387: nested rings that halt and turn, bursts, rows and fast upward
 * shots. Slots here often choose a variant instead of marking a step in time, so the timers in the
 * table decide which parts of a callback are used. Patterns 10371, 10377 and 10378 share one
 * callback and differ only in how many of its slots they start.
 */
#include <span>

#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/upward_volleys.h"

namespace {

// Rings that stand still one outside the other, then turn about the emitter's place. One slot for each.
void pattern_timer_cb_10371(BarrageObj* o, int slot) {
  // Both arrays are indexed by the slot, so a table entry may start only slots 0 to 4; a further
  // ring needs a value in each and a bullet pattern after 10376.
  constexpr int children[] = {1, 1, 2, 3, 4}, counts[] = {4, 6, 8, 12, 36};
  // Slot 0 launches 10372 and slot 4 launches 10376, so these five entries must keep their order.
  Shots ring(o, 10372 + slot, children[slot], 300);
  // The rings all leave at 200 ms. The first four share speed 100, but their bullets' timers come
  // at 400, 800, 1200 and 1600 ms, so each flies further before its timer runs.
  ring.With(PointBlock(GetPos(o))).Ring(counts[slot], slot == 4 ? 1000 : 100);
}

void setup_10383(BarrageObj* o, const PatternStart&) {
  // The bullet starts 50 below the place where it was launched and then falls at 400.
  SetPosY(o, GetPosY(o) - 50);
  SetSpeed(o, {0, -400});
}

// Rows across the screen, and a little beyond.
void pattern_timer_cb_10384(BarrageObj* o, int slot) {
  // The table starts slot 1 once, and this begins the rows. 50000 runs at 300 ms last over four
  // hours, so in practice the rows go on until something else removes the emitter.
  if (slot == 1) return Arm(o, 0, 300, 50000);
  Shots row(o, 30011);
  // x runs from 0 to 720 in steps of 80, which makes ten bullets, at a fixed height that does not
  // depend on the emitter.
  for (int x = 0; x <= 720; x += 80) row.From({float(x), 640}).Launch();
}

void pattern_timer_cb_10385(BarrageObj* o, int slot) {
  // The table starts slot 4 at 30 ms for the shot and slot 10 at 110 ms for the end.
  if (slot == 10) return Die(o);
  Shots(o, 1, 1).Twins(2600, 180, {40, 0});
}

// clang-format off
constexpr Pattern kFrom10371[] = {
    {10371, 0, Emitter, pattern_timer_cb_10371, {{0, 200, 1}, {1, 200, 1}}},
    {10372, 300, Bullet, As<HaltAndCircle{.haltMs = 400, .degreesPerSecond = 300, .ms = 400}>, {{0, 400, 1}}},
    {10373, 300, Bullet, As<HaltAndCircle{.haltMs = 400, .degreesPerSecond = 300, .ms = 400}>, {{0, 800, 1}}},
    {10374, 300, Bullet, As<HaltAndCircle{.haltMs = 400, .degreesPerSecond = 300, .ms = 400}>, {{0, 1200, 1}}},
    {10375, 300, Bullet, As<HaltAndCircle{.haltMs = 100, .degreesPerSecond = 700, .ms = 400}>, {{0, 1600, 1}}},
    {10376, 300, Bullet, As<HaltAndCircle{.haltMs = 400, .degreesPerSecond = 300, .ms = 400}>, {{0, 2000, 1}}},
    {10377, 0, Emitter, pattern_timer_cb_10371, {{0, 200, 1}, {1, 200, 1}, {2, 200, 1}}},
    {10378, 0, Emitter, pattern_timer_cb_10371, {{0, 200, 1}, {1, 200, 1}, {2, 200, 1}, {3, 200, 1}, {4, 200, 1}}},
    {10379, 213, Emitter, As<Burst{.pattern = 1, .shots = 3, .speed = 500}>, {{0, 10, 1}}},
    {10380, 213, Emitter, As<Burst{.pattern = 1, .shots = 5, .speed = 600}>, {{0, 10, 1}}},
    {10381, 213, Emitter, As<Burst{.pattern = 1, .shots = 9, .speed = 700}>, {{0, 10, 1}}},
    {10382, 200, Emitter, As<SplitRings{.pattern = 30411, .shots = 6}>,
     {{0, 10, 1}, {1, 40, 1}, {2, 70, 1}, {3, 270, 1}, {4, 300, 1}, {5, 330, 1}}},
    {10383, 213, Bullet, nullptr, {}, setup_10383},
    {10384, 200, Emitter, pattern_timer_cb_10384, {{1, 300, 1}}},
    {10385, 213, Emitter, pattern_timer_cb_10385, {{4, 30, 1}, {10, 110, 1}}},
    {10386, 213, Emitter, CentreAndSideStreams, {{20, 20, 1}, {11, 160, 1}}},
    {10387, 213, Emitter, As<SwayingVolleys{.speed = 3500, .aside = 20}>,
     {{3, 20, 1}, {8, 600, 1}, {9, 50, 10}, {11, 100, 1}, {13, 200, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns10371To10387() { return kFrom10371; }
