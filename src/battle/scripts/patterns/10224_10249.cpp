/*
 * Defines patterns 10224 to 10249: streams, fans and sweeps, most of them aimed up the screen. The
 * larger handlers are menus of volleys, shared by rows that differ in which slots they start and
 * how often. Sweeps work out their heading from a count kept under their own slot number, so
 * several can run at once without disturbing one another. In the shared handlers one slot removes
 * the emitter, timed in each row to follow the last shot.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_10228(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  // The row gets here once, at 100 ms, and slot 1 removes the emitter 100 ms later.
  Shots(o, 10000).Twins(1900, 180, {18, 0});
}

// A cross that grows; its bullets halt, wait and then turn where they are.
void pattern_timer_cb_10232(BarrageObj* o, int) {
  // The added 10 gives even a count of 0 an arm of 15.
  const float arm = float(Count(o, 1, 14) + 10) * 1.5f;
  Shots cross(o, 10233, 0, 300);
  cross.With(PointBlock(GetPos(o)));
  // All four move the same way at the same speed, so the cross keeps its shape during the 20 ms
  // until 10233 stops them.
  cross.Fire(200, 0, {0, -arm}).Fire(200, 0, {-arm, 0}).Fire(200, 0, {0, arm}).Fire(200, 0, {arm, 0});
}
void pattern_timer_cb_10233(BarrageObj* o, int slot) {
  // The row starts slot 0 alone; each step then arms the next, so the bullet waits 1000 ms, turns
  // for 20000 ms and goes.
  if (slot == 0) SetSpeed(o, BS_Vec2{}), Arm(o, 1, 1000);
  // The centre is the bullet's own place, so it turns without travelling.
  if (slot == 1) Orbit(o, GetPos(o), 150), Arm(o, 2, 20000);
  if (slot == 2) Die(o);
}

// Streams straight up, in pairs.
void pattern_timer_cb_10234(BarrageObj* o, int slot) {
  Shots shots(o, 1);
  // Slot 0 brings on slot 1 after 50 ms, which makes the short rows a single shot and a pair. The
  // long rows 10237 and 10238 start slot 1 and the outer streams directly, ten runs at 50 ms for
  // the inner pair.
  switch (slot) {
    case 0: shots.Fire(1500, 180), Arm(o, 1, 50); break;
    case 1: shots.Twins(1500, 180, {-25, 0}); break;
    case 2: shots.Child(1).Twins(1500, 180, {-40, 0}); break;
    case 3: Die(o); break;
    case 4: shots.Child(2).Twins(1500, 180, {-60, 0}); break;
    case 5: shots.Child(3).Fire(1500, 180); break;
  }
}

// Three prongs straight up, and sweeps beside them.
void pattern_timer_cb_10239(BarrageObj* o, int slot) {
  const auto fire = [o](int child, float speed, int deg) { Shots(o, 1, child).Fire(speed, deg); };
  switch (slot) {
    // Both outer prongs are armed for the same 20 ms, so they leave together, 5 degrees to either
    // side and just behind the middle one.
    case 0: fire(0, 2500, 180), Arm(o, 1, 20), Arm(o, 2, 20); break;
    case 1: fire(1, 2500, 185); break;
    case 2: fire(1, 2500, 175); break;
    // Over ten runs this closes in from 210 to 183, while slot 4 mirrors it from 150 to 177.
    case 3: fire(2, 2500, 210 - 3 * Count(o, slot)); break;
    case 4: fire(2, 2500, 150 + 3 * Count(o, slot)); break;
    // This one opens instead, from 195 to 222, and slot 6 mirrors it from 165 to 138.
    case 5: fire(2, 2500, 195 + 3 * Count(o, slot)); break;
    case 6: fire(2, 2500, 165 - 3 * Count(o, slot)); break;
    // The fast version of slot 0, with shorter delays and prongs 3 degrees off instead of 5.
    case 7: fire(0, 3500, 180), Arm(o, 8, 10), Arm(o, 9, 10); break;
    case 8: fire(1, 3500, 183); break;
    case 9: fire(1, 3500, 177); break;
    case 10: Die(o); break;
  }
}

void pattern_timer_cb_10244(BarrageObj* o, int slot) {
  const int n = Count(o, slot);
  // Slot 0 sweeps from 180 to 153 in ten shots and slot 1 goes back from 153 to 180. The 153 is
  // 180 - 3 * 9, so a new step or number of shots must change it too.
  Shots(o, 1).Fire(2500, slot == 0 ? 180 - 3 * n : 153 + 3 * n);
  if (slot == 0 && n >= 9) Arm(o, 1, 50, 10);
}

// A stream straight up, and sweeps beside it that return.
void pattern_timer_cb_10245(BarrageObj* o, int slot) {
  // Fires the next shot of a sweep and, after the tenth, starts the way back. The count is kept by
  // slot, so the return begins again from 0.
  const auto sweep = [o, slot](int child, int first, int step) {
    const int n = Count(o, slot);
    Shots(o, 1, child).Fire(2000, first + step * n);
    // Slots 3 to 6 lead to 11 to 14. The test on the slot keeps a return sweep from arming yet
    // another slot.
    if (slot < 7 && n >= 9) Arm(o, slot + 8, 50, 10);
  };
  switch (slot) {
    case 0: Shots(o, 1).Fire(2000, 180); break;
    // Ends at 210 - 27 = 183, where slot 11 begins; the same holds for 177, 222 and 138 in slots
    // 12 to 14. Each return also uses the child of its outward sweep.
    case 3: sweep(3, 210, -3); break;
    case 4: sweep(4, 150, 3); break;
    case 5: sweep(3, 195, 3); break;
    case 6: sweep(4, 165, -3); break;
    case 7: Shots(o, 1).Fire(3000, 180); break;
    // Rows 10248 and 10249 allow 1010 ms for this, because a sweep and its return take 500 ms
    // each.
    case 10: Die(o); break;
    case 11: sweep(3, 183, 3); break;
    case 12: sweep(4, 177, -3); break;
    case 13: sweep(3, 222, -3); break;
    case 14: sweep(4, 138, 3); break;
  }
}

// clang-format off
constexpr Pattern kFrom10224[] = {
    {10224, 300, Emitter, As<Stream{.pattern = 10000, .speed = 1000, .first = 180}>, {{0, 100, 1}, {1, 200, 1}}},
    {10225, 400, Emitter, As<OneFan{.pattern = 10000, .shots = 8, .speed = 600, .first = 20, .step = 45}>,
     {{0, 500, 1}}},
    {10226, 300, Bullet, As<Stream{.pattern = 10225, .speed = 1000, .first = 180}>, {{0, 100, 1}, {1, 800, 1}}},
    {10227, 300, Emitter, As<SweepToAndFro{.speed = 1000, .first = 140, .turn = 8}>, {{0, 40, 10}, {2, 810, 1}}},
    {10228, 300, Emitter, pattern_timer_cb_10228, {{0, 100, 1}, {1, 200, 1}}},
    {10229, 300, Emitter, As<SweepToAndFro{.speed = 1300, .first = 220, .turn = -8}>, {{0, 40, 10}, {2, 810, 1}}},
    {10230, 400, Emitter, As<OneFan{.pattern = 10000, .shots = 9, .speed = 800, .first = 10, .step = 40}>,
     {{0, 10, 1}, {1, 100, 1}}},
    {10231, 400, Emitter, As<OneFan{.pattern = 10000, .shots = 9, .speed = 1000, .first = 10, .step = 40}>,
     {{0, 10, 1}, {1, 100, 1}}},
    {10232, 0, Emitter, pattern_timer_cb_10232, {{0, 20, 7}}},
    {10233, 213, Bullet, pattern_timer_cb_10233, {{0, 20, 1}}},
    {10234, 213, Emitter, pattern_timer_cb_10234, {{0, 50, 1}, {3, 210, 1}}},
    {10235, 213, Emitter, pattern_timer_cb_10234, {{0, 20, 1}, {3, 160, 1}}},
    {10236, 213, Emitter, pattern_timer_cb_10234, {{0, 20, 1}, {3, 110, 1}}},
    {10237, 213, Emitter, pattern_timer_cb_10234, {{1, 50, 10}, {2, 70, 7}, {3, 510, 1}}},
    {10238, 213, Emitter, pattern_timer_cb_10234, {{5, 50, 10}, {1, 50, 10}, {2, 70, 7}, {4, 100, 5}, {3, 510, 1}}},
    {10239, 213, Emitter, pattern_timer_cb_10239, {{0, 20, 1}, {10, 210, 1}}},
    {10240, 213, Emitter, pattern_timer_cb_10239, {{0, 20, 1}, {10, 160, 1}}},
    {10241, 213, Emitter, pattern_timer_cb_10239, {{0, 20, 1}, {10, 110, 1}}},
    {10242, 213, Emitter, pattern_timer_cb_10239, {{7, 50, 10}, {3, 50, 10}, {4, 50, 10}, {10, 510, 1}}},
    {10243, 213, Emitter, pattern_timer_cb_10239, {{7, 50, 10}, {3, 50, 10}, {4, 50, 10}, {5, 50, 10}, {6, 50, 10}, {10, 510, 1}}},
    {10244, 213, Emitter, pattern_timer_cb_10244, {{0, 50, 10}}},
    {10245, 213, Emitter, pattern_timer_cb_10245, {{0, 20, 1}, {10, 210, 1}}},
    {10246, 213, Emitter, pattern_timer_cb_10245, {{0, 20, 1}, {10, 160, 1}}},
    {10247, 213, Emitter, pattern_timer_cb_10245, {{0, 20, 1}, {10, 110, 1}}},
    {10248, 213, Emitter, pattern_timer_cb_10245, {{7, 50, 20}, {3, 50, 10}, {4, 50, 10}, {10, 1010, 1}}},
    {10249, 213, Emitter, pattern_timer_cb_10245, {{7, 50, 20}, {3, 50, 10}, {4, 50, 10}, {5, 50, 10}, {6, 50, 10}, {10, 1010, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns10224To10249() { return kFrom10224; }
