/*
 * Places bullets in rows, bows and lines, lets them wait, and has them shoot or move on in a set
 * order. The emitters give each bullet a number, and setups and callbacks work out delays and
 * headings from it. Formulas on both sides belong together, so a change to a launch angle or an
 * interval must be made in the shooter and in the bullet.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_40330(BarrageObj* o, int) {
  // Read once before the speed changes, so that speed and acceleration follow the same line.
  const float heading = Heading(o);
  SetSpeed(o, 50, heading);
  SetSpeedAcc(o, 400, heading);
}
// Bullets that wait in a bow and know their places in it.
void pattern_timer_cb_40331(BarrageObj* o, int) {
  constexpr struct {
    int number;
    BS_Vec2 place;
  } bullets[] = {{1, {128, 125}}, {2, {50, 150}}, {4, {-128, 125}}, {3, {-50, 150}}};
  Shots shots(o, 40334);
  for (const auto& bullet : bullets)
    shots.With(ExtraParam().SetInt(1, bullet.number)).Fire(0, 0, bullet.place);
}
void pattern_timer_cb_40332(BarrageObj* o, int) {
  Shots shots(o, 40333);
  for (int deg : {90, -90})
    for (int i = 1; i <= 4; ++i) shots.With(ExtraParam().SetInt(1, i)).Fire(300, deg);
}
void pattern_timer_cb_40333(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: SetSpeed(o, {}), Arm(o, 2, 1000); break;
    case 2: Arm(o, 1, 200); break;
    case 1: Shots(o, 1).Fire(400, 0), Die(o); break;
  }
}
void setup_40333(BarrageObj* o, const PatternStart&) {
  Spin(o, 2 * kPi);
  // Bullet i flies for 200 * i ms, so at speed 300 the four halt 60 apart. They then shoot in
  // turn, i = 1 after 1400 ms and i = 4 after 2000.
  Arm(o, 0, 200 * GetIntParam(o, 1));
}
void pattern_timer_cb_40334(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 0, 200, 4), BarrageScaleTo(o, 1, 600);
  // Numbers 1 to 4 give 15, 5, -5 and -15 degrees. The numbers follow falling x, so neighbours in
  // the bow get neighbouring headings.
  Shots(o, 2).Fire(400, 25 - 10 * GetIntParam(o, 1));
  if (Last(o, 0, 4)) Die(o);
}
void setup_40334(BarrageObj* o, const PatternStart&) {
  Spin(o, 2 * kPi);
  BarrageScaleTo(o, 1.5f, 550);
}
void pattern_timer_cb_40335(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Shots(o, 1).Pair(400, 0, {-40, -50}); break;
    case 1: Arm(o, 0, 600, 4); break;
    // Armed 300 ms behind slot 0 with the same period of 600, so the two kinds of pairs alternate.
    case 2: Arm(o, 3, 600, 4); break;
    case 3: Shots(o, 1).Pair(400, 0, {-80, -25}); break;
  }
}
// Fans whose bullets all halt on one line. Those of the last volley are told to drop.
void pattern_timer_cb_40336(BarrageObj* o, int) {
  const int n = Count(o, 0);
  Shots shots(o, 40337);
  for (int i = 0; i < 4; ++i)
    shots.With(ExtraParam().SetInt(1, i).SetInt(2, n == 3)).Pair(400, 15 + 10 * i, {-40, -50});
}
// A slanted shot needs longer to reach the same line, hence the division by the cosine: about 586
// ms at 15 degrees and 800 at 45. The 15 and the step of 10 repeat the launch angles in 40336.
float FlightMs(BarrageObj* o) { return 565.68549f / Cosine(float(10 * GetIntParam(o, 1) + 15) * kPi / 180); }
void pattern_timer_cb_40337(BarrageObj* o, int slot) {
  // Flight and wait add up to 1300 ms at every angle, so a volley acts as one. The 800 is the
  // longest flight, which leaves at least 500 ms of waiting.
  if (slot == 0) return SetSpeed(o, {}), Arm(o, 1, ToInt(-FlightMs(o) + 800 + 500));
  if (GetIntParam(o, 2) == 1) return SetSpeed(o, 300, 0);
  Shots(o, 1).Fire(300, 5).Fire(300, -5);
  Die(o);
}
void setup_40337(BarrageObj* o, const PatternStart&) { Arm(o, 0, ToInt(FlightMs(o))); }

// clang-format off
constexpr Pattern kFrom40330[] = {
    {40330, 213, Bullet, pattern_timer_cb_40330, {{0, 400, 1}}, SpeedingUp<200>},
    {40331, 213, Emitter, pattern_timer_cb_40331, {{0, 10, 1}}},
    {40332, 213, Emitter, pattern_timer_cb_40332, {{0, 50, 1}}},
    {40333, 213, Bullet, pattern_timer_cb_40333, {}, setup_40333},
    {40334, 213, Bullet, pattern_timer_cb_40334, {{1, 600, 1}}, setup_40334},
    {40335, 213, Emitter, pattern_timer_cb_40335, {{1, 10, 1}, {2, 310, 1}}},
    {40336, 213, Emitter, pattern_timer_cb_40336, {{0, 600, 4}}},
    {40337, 213, Bullet, pattern_timer_cb_40337, {}, setup_40337},
    {40338, 213, Emitter, GunsAndZigzags<10>, {{0, 100, 40}, {1, 100, 30}}},
    {40339, 213, Bullet, Zigzag<45>, {{0, 500, 1}}, Spinning<1>},
};

}  // namespace

std::span<const Pattern> Patterns40330To40339() { return kFrom40330; }
