/*
 * Holds the callbacks and table for patterns 40428 to 40448. Some of them work in couples: an
 * emitter such as 40428 or 40447 fires bullets that are patterns themselves, with their own
 * callback, timers and setup. Those bullets then halt, burst or circle by arming one slot from
 * another. A number needed by the bullet travels with the shot as an integer parameter, so both
 * sides must use the same parameter index.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_40428(BarrageObj* o, int) {
  const int n = Count(o, 0);
  // The 24 shots go round twice, 12 to a circle; the last, at n = 23, ends the emitter.
  Shots(o, 40429).Fire(400, 30 * n + 60);
  if (n >= 23) Die(o);
}
// Brakes to a halt, then bursts.
void pattern_timer_cb_40429(BarrageObj* o, int slot) {
  if (slot == 0) return SetSpeedAcc(o, -200, Heading(o));
  // Both have to be cleared: if only the speed were zeroed, the brake still at work would drive
  // the bullet backwards.
  if (slot == 2) return StopAccelerating(o, slot), SetSpeed(o, {}), Arm(o, 1, 1000);
  Shots(o, 2, 1).Ring(6, 400);
  Die(o);
}
void setup_40429(BarrageObj* o, const PatternStart&) {
  // Slot 2 is armed here and not in the table because its delay depends on a parameter: 0 gives
  // 2000 ms, 10 gives 1500. The parameter must stay below 40 for the delay to be positive.
  Arm(o, 2, 2000 - 50 * GetIntParam(o, 1));
  Spin(o, 2 * kPi);
}
// Two spirals on one counter.
void pattern_timer_cb_40430(BarrageObj* o, int slot) {
  // While the two timers take turns, slot 0 gets the even counts and slot 1 the odd ones: 0, -10,
  // 20, -30 degrees and so on. Each spiral thus steps by 20 degrees. The limit of 107 counts the
  // shots of both, so the emitter ends after 54 from each, though each timer has 108 repeats.
  const int n = Count(o, 0), turn = slot == 0 ? 10 * n : -10 * n;
  Shots(o, 1).Fire(400, turn % 360, {0, 150});
  if (slot == 1 && n >= 107) Die(o);
}
// Fans from both sides that sweep to and fro, over turning rings.
void pattern_timer_cb_40431(BarrageObj* o, int slot) {
  if (slot == 5) return Arm(o, 4, 400, 5);
  if (slot == 4) {
    // The sweep owns counter 0, so the rings use counter 1. Eighteen shots 20 degrees apart close
    // a circle, and a turn of 10 puts each ring in the gaps of the one before.
    Shots(o, 20069, 1).Fan(18, 250, 10 * Count(o, 1), 20);
    return;
  }
  constexpr int steps[] = {1, -3, 3, -3}, left[] = {60, 66, 54, 66}, right[] = {-60, -64, -56, -64};
  constexpr int ends[] = {12, -2, 12, -15};
  // Count hands back the value before the step, while next is the value after it. The volley is
  // drawn with the first and the end of the stage judged by the second.
  const int n = Count(o, 0, steps[slot]), next = IntVar(o, 0);
  Shots shots(o, 1);
  for (int i = 0; i < 6; ++i)
    shots.Fire(900, left[slot] - 3 * n - 6 * i, {-140, -150})
        .Fire(900, right[slot] + 2 * n + 4 * i, {140, -150});
  // The test flips with the direction of the step. Slot 0 climbs from 0 to 12, slot 1 falls to -3,
  // slot 2 climbs back to 12 and slot 3 falls to -15, where the emitter ends.
  if (steps[slot] > 0 ? next < ends[slot] : next > ends[slot]) return;
  if (slot == 3) return Die(o);
  // The repeats armed below are only upper limits. Slot 1 needs 5 of its 12, so without this stop
  // the leftovers would go on moving the shared counter during the next stage.
  Stop(o, slot);
  Arm(o, slot + 1, 80, slot == 2 ? 30 : 12);
}
void pattern_timer_cb_40436(BarrageObj* o, int slot) {
  if (slot == 1) {
    Circling(o, 40019).LaunchRing(3, 50);
    return;
  }
  LaunchWings(o, slot);
}
// Twelve arms, half of them turning each way.
void pattern_timer_cb_40440(BarrageObj* o, int slot) {
  const int n = Count(o, slot), turn = slot % 2 ? 12 * n : -12 * n;
  Shots shots(o, 10000, slot % 2, 300);
  // The slot couples 0-1, 2-3 and 4-5 give three lines, at 360, 240 and 120 degrees, each turned
  // both ways. That makes six arms; the loop below adds three more for each of slots 4 and 5.
  shots.Fire(PolarFromRight(350, 360 - 120 * (slot / 2) + turn));
  if (slot < 4) return;
  shots.Child(1);
  for (int deg : {60, 180, 300}) shots.Fire(PolarFromRight(350, deg + turn));
}
// Halts, fires a ring, vanishes from sight and fires another.
void pattern_timer_cb_40442(BarrageObj* o, int slot) {
  if (slot == 1) return SetSpeed(o, {}), Arm(o, 0, 100), Arm(o, 2, 360);
  // Ten shots stand 36 degrees apart, so the 18 puts the two rings in each other's gaps. The
  // bullet is only hidden after the first, as it must live to fire the second.
  Shots(o, 10000).Ring(10, 400, slot == 0 ? 18 : 0);
  slot == 0 ? ChangeTransparency(o, 1, 0, 1, 1) : Die(o);
}
// Fans of four and of five in turn.
struct FoursAndFives {
  int volleys, above;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Arm(o, 1, 500, volleys);
    // Both fans are centred on 0: four shots run from -15 to 15, five from -20 to 20.
    Shots(o, 1).Fan(4 + slot, 500, -15 - 5 * slot, 10, {0, float(above)});
    // Only the fives are counted. They run 250 ms behind the fours, so when volleys matches the
    // table's repeats for slot 0, the last four is already out.
    if (slot == 1 && Last(o, 0, volleys)) Die(o);
  }
};
void pattern_timer_cb_40446(BarrageObj* o, int) {
  // The aim is taken once, so the three rows of a line stay parallel even if the target moves.
  const float aim = Aim(o);
  Shots shots(o, 1);
  for (float deg : {aim, aim + 5, aim - 5})
    shots.Fire(350, deg).Fire(350, deg, {0, -80}).Fire(350, deg, {0, -160});
  Die(o);
}

// A block of nine bullets, by their places about the middle one. They fall, halt, and the outer ones circle
// the middle: the sides one way, the corners the other.
constexpr int kMiddle = 9;
// Places are numbered from 1, so entry 0 is a filler. Entry 9 is the middle, with no offset.
constexpr BS_Vec2 kPlaces[] = {{},      {0, -40}, {-40, -40}, {40, -40}, {-40, 0},
                               {40, 0}, {0, 40},  {-40, 40},  {40, 40},  {}};
void pattern_timer_cb_40447(BarrageObj* o, int) {
  Shots shots(o, 40448);
  for (int place = 1; place <= kMiddle; ++place)
    shots.With(ExtraParam().SetInt(1, place)).Fire(400, 0, kPlaces[place] + BS_Vec2{0, 40});
}
// Subtracting a bullet's own place from its position gives the common middle: place 3 at (100, 60)
// yields (60, 100). This holds only while the block keeps its shape, so it must run after the
// halt. A number outside 1 to 8 has no place and keeps its own turning speed.
void CircleTheMiddle(BarrageObj* o) {
  const int n = GetIntParam(o, 1);
  if (n < 1 || n >= kMiddle) return Orbit(o, {}, GetAngleSpeed(o));
  const BS_Vec2 place = kPlaces[n];
  const bool corner = place.x != 0 && place.y != 0;
  Orbit(o, GetPos(o) - place, corner ? 180 : -180);
}
void pattern_timer_cb_40448(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      SetSpeed(o, {});
      // The middle one waits 8000 ms and goes. The others wait 1000, circle for 2000, then fire 60
      // shots 100 ms apart, so they end 9000 ms after the halt.
      GetIntParam(o, 1) == kMiddle ? Arm(o, 4, 8000) : Arm(o, 1, 1000);
      break;
    case 1: CircleTheMiddle(o), Arm(o, 3, 2000); break;
    case 2:
      Shots(o, 2).Fire(400, Heading(o));
      if (Last(o, 0, 60)) Die(o);
      break;
    case 3: Arm(o, 2, 100, 60); break;
    case 4: Die(o); break;
  }
}

// clang-format off
constexpr Pattern kFrom40428[] = {
    {40428, 213, Emitter, pattern_timer_cb_40428, {{0, 50, 24}}},
    {40429, 213, Bullet, pattern_timer_cb_40429, {{0, 10, 1}}, setup_40429},
    {40430, 213, Emitter, pattern_timer_cb_40430, {{0, 30, 108}, {1, 30, 108}}},
    {40431, 213, Emitter, pattern_timer_cb_40431, {{0, 80, 12}, {5, 0, 1}}},
    {40432, 213, Emitter, As<TurningRings{.pattern = 444, .shots = 12, .speed = 700, .turn = 12}>, {{0, 130, 8}}},
    {40433, 213, Emitter, As<TurningRings{.pattern = 444, .shots = 12, .speed = 700, .turn = -7, .rings = 10}>,
     {{0, 80, 13}}},
    {40434, 213, Emitter, As<OutwardSweeps{.ms = 100, .shots = 10, .last = 10, .step = 6}>,
     {{0, 100, 10}, {2, 350, 1}, {3, 100, 10}, {5, 350, 1}}},
    {40435, 213, Emitter, As<Burst{.pattern = 40011, .shots = 3, .speed = 300, .first = 60, .row = 200}>,
     {{0, 160, 1}}},
    {40436, 213, Emitter, pattern_timer_cb_40436, {{0, 200, 3}, {1, 1800, 2}}},
    {40437, 213, Emitter, As<HaltAndRing{.pattern = 1, .shots = 24, .speed = 520, .first = 7, .ms = 300, .rings = 3}>,
     {{1, 10, 1}}},
    {40438, 0, Emitter, As<SpiralArm{.row = 300, .speed = 300, .shots = 20, .step = 25}>,
    {{0, 50, 20}, {1, 50, 20}, {2, 50, 20}, {3, 50, 20}, {4, 50, 20}, {5, 50, 20}, {6, 50, 20}, {7, 50, 20}}},
    {40439, 213, Emitter, As<TurningRings{.pattern = 2, .shots = 24, .speed = 300, .turn = -7, .rings = 60}>,
     {{0, 300, 60}}},
    {40440, 0, Emitter, pattern_timer_cb_40440,
    {{0, 150, 15}, {1, 150, 15}, {2, 150, 15}, {3, 150, 15}, {4, 150, 15}, {5, 150, 15}}},
    {40441, 213, Emitter, As<QuickFan{.pattern = 40442, .shots = 3, .speed = 500, .first = 0, .step = 6}>,
     {{0, 400, 3}}},
    {40442, 300, Bullet, pattern_timer_cb_40442, {{1, 500, 1}}},
    {40443, 200, Emitter, As<FoursAndFives{.volleys = 10, .above = 0}>, {{0, 500, 10}, {2, 250, 1}}, Spinning<4>},
    {40444, 200, Emitter, As<FoursAndFives{.volleys = 30, .above = 300}>, {{0, 500, 30}, {2, 250, 1}}, Spinning<4>},
    {40445, 213, Emitter, Wheel, {{0, 0, 1}}, KeepStart<0>},
    {40446, 213, Emitter, pattern_timer_cb_40446, {{0, 10, 1}}},
    {40447, 213, Emitter, pattern_timer_cb_40447, {{0, 1200, 1}}},
    {40448, 213, Bullet, pattern_timer_cb_40448, {{0, 1000, 1}}, Spinning<-2>},
};

}  // namespace

std::span<const Pattern> Patterns40428To40448() { return kFrom40428; }
