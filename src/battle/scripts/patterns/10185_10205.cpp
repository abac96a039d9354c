/*
 * Defines patterns 10185 to 10205, mostly short-lived emitters that send volleys up the screen.
 * One handler serves several rows, and the slots a row lists decide which volleys it gets: 10185
 * to 10188 share one switch, 10191 to 10195 another. Some slots arm a follow-up slot, and one slot
 * of each switch removes the emitter, so its delay in a row must come after the last shot wanted.
 * The closing rows are bullets and emitters that halt, whirl or fire in formation.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/upward_volleys.h"

namespace {

// Streams up the screen, side by side.
void pattern_timer_cb_10185(BarrageObj* o, int slot) {
  // Headings are not needed here, since FireY and PairY take a speed along y and a sideways place.
  const auto one = [o](int child, float speed, float x) { Shots(o, 10000, child).FireY(speed, {x, 0}); };
  const auto pair = [o](int child, float speed, float x) { Shots(o, 10000, child).PairY(speed, {-x, 0}); };
  switch (slot) {
    case 0: pair(0, 2000, 8); break;
    // Ends the emitter along with its pending steps. Row 10185 fires its last pair at 200 ms and
    // gets here at 250 ms.
    case 1: Die(o); break;
    case 2: pair(1, 1200, 40); break;
    // Slot 11 follows 30 ms later with a pair at the same speed of 2200, so the pair trails the
    // single shot by an even gap. Slots 5 and 12 do the same at 2400.
    case 3: one(2, 2200, 0), Arm(o, 11, 30); break;
    case 4: pair(1, 1400, 40); break;
    case 5: one(2, 2400, 0), Arm(o, 12, 30); break;
    case 6: pair(1, 1600, 40); break;
    case 7: one(0, 2000, 30); break;
    case 8: one(2, 2000, -8); break;
    // Fires nothing itself. Row 10188 gets here at 50 ms, so slot 10 starts at 150 ms and falls
    // between the runs of slot 8, which come at 100, 200 and so on; the streams at 8 and -8
    // alternate.
    case 9: Arm(o, 10, 100, 5); break;
    case 10: one(2, 2200, 8); break;
    case 11: pair(0, 2200, 8); break;
    case 12: pair(0, 2400, 16); break;
    case 13: pair(1, 2000, 70); break;
    // Slot 15 mirrors slot 7 at x -30 with the same 50 ms step, but starts one step later because
    // of this detour.
    case 14: Arm(o, 15, 50, 10); break;
    case 15: one(0, 2000, -30); break;
    case 16: one(3, 2500, 0); break;
  }
}

// Streams up the screen, four aslant, and fans of bullets that stop on their way.
void pattern_timer_cb_10189(BarrageObj* o, int slot) {
  // The two differ in what they fire: the fan uses 10202, which halts for 100 ms and then leaves
  // with an acceleration of 2000 along y.
  Shots shots(o, 10000, 1), fan(o, 10202, 2, 300);
  switch (slot) {
    case 0: shots.Fire(3000, -135); break;
    case 1: shots.Fire(3000, -150); break;
    case 2: shots.Fire(3000, 135); break;
    case 3: shots.Fire(3000, 150); break;
    case 4: Die(o); break;
    case 5: shots.PairY(3000, {-22, 0}); break;
    // The object starts out on child 1, so the single streams switch to child 0. It is built anew
    // for each run, so the switch does not reach other slots.
    case 6: shots.Child(0).FireY(3000, {-8, 0}); break;
    case 7: Arm(o, 8, 60, 2); break;
    case 8: shots.Child(0).FireY(3000, {8, 0}); break;
    case 9: shots.Child(0).FireY(3400).PairY(3400, {30, 0}); break;
    case 10: shots.PairY(3000, {-40, 0}); break;
    // Gives headings 180, 195, 210 and 225; slot 12 mirrors it with 180, 165, 150 and 135. Both
    // run at 240 and 480 ms, before the emitter goes at 510.
    case 11: fan.Fan(4, 2000, 180, 15); break;
    case 12: fan.Fan(4, 2000, 180, -15); break;
  }
}

// One shot up the screen, then one at each side of it; or fans, or a spiral.
void pattern_timer_cb_10191(BarrageObj* o, int slot) {
  Shots middle(o, 1), sides(o, 1, 1);
  // Rows enter at 0, 2, 4 or 6, and each of these slots arms the odd slot after it for the side
  // shots. Row 10191 thus fires at 30 and 50 ms and is gone at 210.
  switch (slot) {
    case 0: middle.Fire(2000, 180), Arm(o, 1, 20); break;
    case 1: sides.Twins(2000, 180, {35, 0}); break;
    case 2: middle.Fire(2300, 180), Arm(o, 3, 30); break;
    case 3: sides.Twins(2300, 180, {40, 0}); break;
    case 4: middle.Fire(2600, 180), Arm(o, 5, 30); break;
    case 5: sides.Twins(2600, 180, {50, 0}); break;
    case 6: middle.Fire(3000, 180), Arm(o, 7, 10); break;
    case 7:
      // With the middle shot of slot 6 this makes a fan of seven in steps of 4 degrees, from 168
      // to 192. The choice of child lasts until the next one, so the outermost pair has to go back
      // to child 1.
      sides.Fire(4000, 176).Fire(4000, 184);
      sides.Child(2).Fire(4000, 172).Fire(4000, 188);
      sides.Child(1).Fire(4000, 168).Fire(4000, 192);
      break;
    // The heading is 360 less a running count, so each shot of row 10195 is turned on from the one
    // before.
    case 8: Shots(o, 10000, 0, 300).Fire(PolarFromRight(2000, 360 - Count(o, 0, 30)), {0, 80}); break;
    case 9: sides.Twins(3000, 180, {40, 0}).Fire(3000, 180); break;
    case 10: Die(o); break;
  }
}

void pattern_timer_cb_10203(BarrageObj* o, int) {
  Shots shots(o, 1, 0, 213);
  // Only x and the lean change with the side: the right shots head for 168 from x 50, 100 and 50,
  // the left ones for 192 from the mirrored places.
  for (float side : {1.f, -1.f})
    for (BS_Vec2 place : {BS_Vec2{50, -50}, {100, 0}, {50, 50}})
      shots.Fire(1500, 180 - 12 * side, {side * place.x, place.y});
}

// Five bullets that stop, then whirl up the screen about where they came from.
void pattern_timer_cb_10204(BarrageObj* o, int) {
  // The bullets fly away from the emitter, so its place is handed to them here. 10205 reads it
  // back with GivenPoint as the centre of its orbit, so the two must change together.
  Shots(o, 10205, 0, 300).With(PointBlock(GetPos(o))).Ring(5, 100);
}
void pattern_timer_cb_10205(BarrageObj* o, int slot) {
  // Slot 1 is neither in the row nor armed in this handler; it is the number given to Halt, with
  // 200 ms.
  if (slot == 0) return Halt(o, 1, 200);
  if (slot == 2) return LeaveOrbit(o);
  SetRDelta(o, 100);
  // The last argument moves the centre itself, which carries the whole ring along, while the
  // radius grows by the change set above.
  Orbit(o, GivenPoint(o), 300, {0, 400});
  Arm(o, 2, 20000);
}

// clang-format off
constexpr Pattern kFrom10185[] = {
    {10185, 500, Emitter, pattern_timer_cb_10185, {{0, 20, 1}, {2, 200, 1}, {1, 250, 1}}},
    {10186, 500, Emitter, pattern_timer_cb_10185, {{3, 20, 1}, {4, 180, 1}, {1, 250, 1}}},
    {10187, 500, Emitter, pattern_timer_cb_10185, {{5, 20, 1}, {6, 150, 1}, {1, 250, 1}}},
    {10188, 500, Emitter, pattern_timer_cb_10185,
     {{7, 50, 10}, {8, 100, 5}, {9, 50, 1}, {1, 510, 1}, {13, 100, 5}, {14, 50, 1}, {16, 50, 10}}},
    {10189, 500, Emitter, pattern_timer_cb_10189,
     {{0, 50, 10}, {1, 50, 10}, {2, 50, 10}, {3, 50, 10}, {5, 50, 10}, {6, 50, 10}, {7, 1, 1}, {9, 50, 10}, {10, 100, 5},
      {11, 240, 2}, {12, 240, 2}, {4, 510, 1}}},
    {10190, 213, Emitter, As<SwayingVolleys{.speed = 3000, .aside = 15}>,
     {{3, 20, 1}, {8, 600, 1}, {9, 50, 10}, {11, 100, 1}, {13, 200, 1}}},
    {10191, 213, Emitter, pattern_timer_cb_10191, {{0, 30, 1}, {10, 210, 1}}},
    {10192, 213, Emitter, pattern_timer_cb_10191, {{2, 30, 1}, {10, 160, 1}}},
    {10193, 213, Emitter, pattern_timer_cb_10191, {{4, 30, 1}, {10, 110, 1}}},
    {10194, 213, Emitter, pattern_timer_cb_10191, {{6, 70, 7}, {10, 510, 1}}},
    {10195, 213, Emitter, pattern_timer_cb_10191, {{8, 40, 13}, {9, 70, 7}, {10, 520, 1}}},
    {10196, 305, Bullet, As<Burst{.pattern = 10017, .shots = 8, .speed = 1000, .row = 300}>, {{0, 100, 1}}},
    {10197, 213, Emitter, CentreAndSideStreams, {{4, 20, 1}, {11, 210, 1}}},
    {10198, 213, Emitter, CentreAndSideStreams, {{3, 20, 1}, {11, 160, 1}}},
    {10199, 213, Emitter, CentreAndSideStreams, {{5, 20, 1}, {11, 110, 1}}},
    {10200, 213, Emitter, CentreAndSideStreams, {{8, 20, 1}, {11, 520, 1}}},
    {10201, 213, Emitter, CentreAndSideStreams, {{19, 20, 1}, {9, 100, 1}, {10, 100, 1}, {11, 520, 1}}},
    {10202, 300, Bullet, As<HaltAndLeave{.ms = 100, .accX = 0, .accY = 2000}>, {{0, 100, 1}}},
    {10203, 300, Emitter, pattern_timer_cb_10203, {{0, 1000, 1}}},
    {10204, 0, Emitter, pattern_timer_cb_10204, {{0, 1000, 1}}},
    {10205, 300, Bullet, pattern_timer_cb_10205, {{0, 400, 1}}, Spinning<3>},
};

}  // namespace

std::span<const Pattern> Patterns10185To10205() { return kFrom10185; }
