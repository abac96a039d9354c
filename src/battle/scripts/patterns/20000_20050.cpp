/*
 * Defines patterns 20000 to 20050, where many emitters come right after the bullet they launch.
 * Simple emitters fire and end themselves, either at once or when a run count is reached. The
 * larger ones use some slots only to start others, which gives streams their own delays and
 * repeats. Pattern 20041 is the deepest chain: it launches 20043, which is itself an emitter and
 * fires 20044 along a heading passed as a parameter. Numbers with no behaviour are filled with
 * Nothing, so the table has no gaps.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_20002(BarrageObj* o, int) {
  // Both bullets head straight down, 20 to either side of the emitter.
  Shots(o, 20001).Twins(500, 0, {-20, 0});
  Die(o);
}
void pattern_timer_cb_20004(BarrageObj* o, int) {
  Shots(o, 20003).Fire(500, 0);
  if (Last(o, 0, 4)) Die(o);
}
template <int kPattern>
void pattern_timer_cb_20006(BarrageObj* o, int) {
  // The fan starts at 30 degrees and steps by -15: 30, 15, 0, -15, -30. The template argument
  // picks the bullet, so 20006 and 20018 share this code.
  Shots(o, kPattern, 1).Fan(5, 500, 30, -15);
  if (Last(o, 0, 20)) Die(o);
}
void pattern_timer_cb_20008(BarrageObj* o, int slot) {
  Shots shots(o, 20007, 1);
  // One bullet goes down the middle, then come pairs at 10 and 20 degrees, 50 ms apart, so the
  // group spreads into a wedge.
  slot == 0 ? shots.Fire(500, 0) : shots.Pair(500, 10 * slot);
  if (slot == 2) Die(o);
}
void pattern_timer_cb_20010(BarrageObj* o, int) {
  // The sweep keeps its counter at index 1, apart from index 0, which Last uses to end the emitter
  // on the 81st run.
  Shots(o, 20009, 0, 200).Fire(500, 10 * Cycle(o, 1, 6) - 20);
  if (Last(o, 0, 81)) Die(o);
}
// Five streams, which slots 5 to 9 start.
void pattern_timer_cb_20012(BarrageObj* o, int slot) {
  // Slots 5 to 9 start slots 0 to 4. The table runs them at 40, 140, 240, 340 and 440 ms, so the
  // streams begin 100 ms after one another.
  if (slot >= 5) return Arm(o, slot - 5, 120, 20);
  // The slot fixes the heading: -20, -10, 0, 10 and 20 degrees.
  Shots(o, 20011, 1).Fire(500, 10 * slot - 20);
  if (slot == 4 && Last(o, 0, 10)) Die(o);
}
void pattern_timer_cb_20014(BarrageObj* o, int) {
  Shots(o, 20013, 1).Ring(5, 500);
  Die(o);
}
// A pentagon that falls as one.
void pattern_timer_cb_20016(BarrageObj* o, int) {
  Shots shots(o, 20015, 1);
  // The angle goes into the place and not into the heading, so all five corners move alike and the
  // shape holds.
  for (int deg = 0; deg < 360; deg += 72) shots.Fire(500, 0, Polar(30, deg));
  Die(o);
}

// On either side a stream that swings between 0 and 65 degrees, fans and launchers. Slots 0 to 2 are the left
// side's, 3 to 5 the right side's.
void pattern_timer_cb_20041(BarrageObj* o, int slot) {
  // side turns the angles of the left half into their mirror image for the right half.
  const int side = slot < 3 ? 1 : -1;
  const BS_Vec2 left{-100, 0}, right{100, 0}, muzzle = slot < 3 ? left : right;
  // Slots 6 and 7 must be tested before the remainders below, because 6 % 3 is 0 and 7 % 3 is 1.
  if (slot == 6) {
    Arm(o, 7, 1000, 3);
  } else if (slot == 7) {
    // The launchers come three times, turned by 5, 10 and 5 degrees, with the left and right one
    // turned opposite ways.
    const float turn = Count(o, slot) == 1 ? 10 : 5;
    Shots launchers(o, 20043, 2);
    launchers.With(ExtraParam().SetFloat(0, -turn)).Launch(left);
    launchers.With(ExtraParam().SetFloat(0, turn)).Launch(right);
  } else if (slot % 3 == 0) {
    // Both timers fill the same span: 44 x 100 = 4400 ms for the stream and 5 x 880 = 4400 ms for
    // the fans.
    Arm(o, slot + 1, 100, 44);
    Arm(o, slot + 2, 880, 5);
  } else if (slot % 3 == 1) {
    // The remainder makes a triangle wave of 26 runs. Count 0 gives 5 x |1 - 13| = 60, count 12
    // gives 0, and count 25 gives 5 x |0 - 13| = 65, after which it starts over.
    const int swing = 5 * std::abs((Count(o, slot) + 1) % 26 - 13);
    Shots(o, 20042).Fire(300, side * swing, muzzle);
  } else {
    // The left fan has headings 50, 30 and 10 degrees, and the right one the same with the signs
    // changed.
    Shots(o, 20042, 1).Fan(3, 400, side * 50, side * -20, muzzle);
  }
}
void pattern_timer_cb_20043(BarrageObj* o, int) {
  // The three runs fire at 400, 500 and 600 along one line, so later bullets gain on earlier ones.
  // The heading is float parameter 0, set by slot 7 of 20041.
  Shots(o, 20044).Fire(400 + 100 * Count(o, 0), GetFloatParam(o, 0));
}

// clang-format off
constexpr Pattern kFrom20000[] = {
    {20000, 213, Bullet, nullptr, {}, SetOff<-200>},
    {20001, 213, Bullet},
    {20002, 213, Emitter, pattern_timer_cb_20002, {{0, 50, 1}}},
    {20003, 213, Bullet},
    {20004, 213, Emitter, pattern_timer_cb_20004, {{0, 100, 4}}},
    {20005, 213, Bullet},
    {20006, 213, Emitter, pattern_timer_cb_20006<20005>, {{0, 100, 20}}},
    {20007, 213, Bullet},
    {20008, 213, Emitter, pattern_timer_cb_20008, {{0, 50, 1}, {1, 100, 1}, {2, 150, 1}}},
    {20009, 213, Bullet},
    {20010, 213, Emitter, pattern_timer_cb_20010, {{0, 10, 81}}},
    {20011, 213, Bullet},
    {20012, 213, Emitter, pattern_timer_cb_20012, {{5, 40, 1}, {6, 140, 1}, {7, 240, 1}, {8, 340, 1}, {9, 440, 1}}},
    {20013, 213, Bullet, nullptr, {}, Spinning<4>},
    {20014, 213, Emitter, pattern_timer_cb_20014, {{0, 50, 1}}},
    {20015, 213, Bullet, nullptr, {}, Spinning<4>},
    {20016, 213, Emitter, pattern_timer_cb_20016, {{0, 0, 1}}},
    {20017, 213, Bullet, ChangeSpeed<300>, {{0, 500, 1}}},
    {20018, 213, Emitter, pattern_timer_cb_20006<20017>, {{0, 100, 20}}},
    {20019, 0, Nothing}, {20020, 0, Nothing}, {20021, 0, Nothing}, {20022, 0, Nothing},
    {20023, 0, Nothing}, {20024, 0, Nothing}, {20025, 0, Nothing}, {20026, 0, Nothing},
    {20027, 0, Nothing}, {20028, 0, Nothing}, {20029, 0, Nothing}, {20030, 0, Nothing},
    {20031, 0, Nothing}, {20032, 0, Nothing}, {20033, 0, Nothing}, {20034, 0, Nothing},
    {20035, 0, Nothing}, {20036, 0, Nothing}, {20037, 0, Nothing}, {20038, 0, Nothing},
    {20039, 0, Nothing}, {20040, 0, Nothing},
    {20041, 213, Emitter, pattern_timer_cb_20041, {{0, 10, 1}, {3, 10, 1}, {6, 10, 1}}},
    {20042, 213, Bullet},
    {20043, 213, Emitter, pattern_timer_cb_20043, {{0, 200, 3}}},
    {20044, 213, Bullet, nullptr, {}, Whirling},
    {20045, 0, Nothing}, {20046, 0, Nothing}, {20047, 0, Nothing}, {20048, 0, Nothing},
    {20049, 0, Nothing}, {20050, 0, Nothing},
};

}  // namespace

std::span<const Pattern> Patterns20000To20050() { return kFrom20000; }
