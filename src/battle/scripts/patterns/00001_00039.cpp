/*
 * Defines bullet patterns 1 to 39 as a table, with the callbacks that its rows need. A row names
 * its timers as slot, delay and number of ticks, and may add a setup that runs at the start. When
 * a timer ticks, the callback gets the slot, and fires shots of another pattern, arms further
 * slots or ends the object. Counts, kept points and kept angles live in numbered variables of the
 * object, so a callback and its setup must agree on the numbers. Tick counts in the table and end
 * conditions in the code belong together too.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_5(BarrageObj* o, int) {
  // 350 and 340 stand for -10 and -20, so this is an even fan from -20 to 20 degrees.
  Shots(o, 1).Fire(400, 20).Fire(400, 10).Fire(400, 0).Fire(400, 350).Fire(400, 340);
  if (Last(o, 0, 2)) Die(o);
}

void pattern_timer_cb_6(BarrageObj* o, int) {
  // The first fan covers 0 to 30 and the second 350 down to 330: seven shots, 10 degrees apart,
  // with the middle one fired once.
  Shots(o, 1).Fan(4, 300, 0, 10).Fan(3, 300, 350, -10);
  if (Last(o, 0, 2)) Die(o);
}

void pattern_timer_cb_8(BarrageObj* o, int slot) {
  if (slot == 1) {
    // Slot 1 merely stops the emitter and arms the others: one ring after 10, two more at steps of
    // 160. They share variable 1 as their counter, so the third ring ends it whichever slot fires
    // it.
    SetSpeed(o, BS_Vec2{});
    Arm(o, 0, 10);
    Arm(o, 2, 160, 2);
  } else {
    Shots(o, 1, 0, 200).Ring(18, 350, 10);
    if (Last(o, 1, 3)) Die(o);
  }
}

// Six-armed stars that turn by 10 degrees a shot; one, two, then three of them at a time.
void pattern_timer_cb_9(BarrageObj* o, int slot) {
  // Slots 2 and 4 are delays that start slots 1 and 3. Slot 3 starts last, so it is the one to end
  // the emitter, with a counter of its own in variable 4.
  if (slot == 2 || slot == 4) return Arm(o, slot - 1, 100, 5);
  Shots(o, 1, (slot + 1) / 2).Ring(6, 300, 30 + Count(o, slot, 10));
  if (slot == 3 && Last(o, 4, 5)) Die(o);
}

// Four spirals of 90 shots, two from the middle and one at each side.
void pattern_timer_cb_12(BarrageObj* o, int slot) {
  // Each slot counts for itself: 0, 10, 20 and so on. The 90th shot has 890, which is the end
  // tested below; a new tick count in the table needs a new limit here.
  const int turn = Count(o, slot, 10);
  const BS_Vec2 muzzle{slot == 2 ? -40.f : slot == 3 ? 40.f : 0.f, 0};
  const bool clockwise = slot == 0 || slot == 3;
  Shots(o, 1).Fire(clockwise ? PolarFromRight(300, 360 - turn) : Polar(300, 90 - turn), muzzle);
  if (slot == 0 && turn >= 890) Die(o);
}

void pattern_timer_cb_13(BarrageObj* o, int slot) {
  if (slot == 0) {
    // Seven shots from -15 to 15 degrees, then six from -12 to 13, which go through the gaps of
    // the first fan.
    Shots(o, 11).Fan(7, 1500, -15, 5);
  } else {
    Shots(o, 11).Fan(6, 1500, -12, 5);
    Die(o);
  }
}

// Twice a ring of twelve that splits into pairs, whose bullets then swing to one side.
void pattern_timer_cb_15(BarrageObj* o, int slot) {
  if (slot == 7) return Die(o);
  if (slot < 6)
    return slot < 3 ? SplitRings{.pattern = 16, .shots = 12}(o, slot)
                    : SplitRings{.pattern = 17, .shots = 12}(o, slot);
  // Slot 6 stops the bullet at 1010, when the first ring is due. Slot 7 then ends it at 1340, just
  // after the last ring at 1330.
  SetSpeed(o, BS_Vec2{});
  Arm(o, 7, 330);
}

void pattern_timer_cb_19(BarrageObj* o, int) {
  Shots(o, 18).Launch();
  if (Last(o, 0, 10)) Die(o);
}

void pattern_timer_cb_20(BarrageObj* o, int) {
  // Read once, so the five shots keep their spacing around one direction.
  const float aim = Aim(o);
  Shots shots(o, 1);
  for (int off : {0, 4, -4, 8, -8}) shots.Fire(400, aim + off);
  Die(o);
}

// 0, 10 and 20 degrees, 10, and again.
struct Steps {
  // A side of -1 mirrors the whole sequence.
  int speed, side;
  void operator()(BarrageObj* o, int slot) const {
    // Slot 0 fires 0, 10 and 20 and arms slot 1, which ticks once; its own count would give 0,
    // hence the fixed 10. Slot 2 counts afresh from 0, making seven shots in all.
    const int deg = slot == 1 ? 10 : 10 * Count(o, slot);
    Shots(o, 55).Fire(speed, side * deg);
    if (slot == 0 && deg >= 20) Arm(o, 1, 100);
    if (slot == 1) Arm(o, 2, 100, 3);
    if (slot == 2 && deg >= 20) Die(o);
  }
};

// Fans of four and of three in turn.
void pattern_timer_cb_25(BarrageObj* o, int slot) {
  // Comes at 250, half a period after the start, so the fans of three fall midway between those of
  // four. The last fan is a three, so that branch ends the emitter.
  if (slot == 2) return Arm(o, 1, 500, 15);
  if (slot == 0) {
    Shots(o, 1).Fan(4, 500, -22, 15, {0, -100});
  } else {
    Shots(o, 1).Fan(3, 500, -15, 15, {0, -100});
    if (Last(o, 0, 15)) Die(o);
  }
}

void pattern_timer_cb_26(BarrageObj* o, int slot) {
  // Delays the pairs by half a step: fans at 120, 240 and 360, pairs at 180 and 300. The third fan
  // therefore comes last and ends it.
  if (slot == 2) return Arm(o, 1, 120, 2);
  Shots shots(o, 1);
  shots.From(Kept(o, 1));
  if (slot == 0) {
    shots.Fan(3, 300, -6, 6);
    if (Last(o, 0, 3)) Die(o);
  } else {
    shots.Fire(300, -3).Fire(300, 3);
  }
}

void pattern_timer_cb_27(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 80);
  // The aim was kept at the start, so the pairs at 6, 3 and 6 degrees to each side share one
  // direction even if the hero moves.
  const float aim = FloatVar(o, 0), width = slot == 0 ? 6 : 3;
  Shots(o, 1).From(Kept(o, 1)).Fire(600, aim - width).Fire(600, aim + width);
  if (slot == 0 && Last(o, 0, 2)) Die(o);
}

// Rises, fades in and falls.
void setup_29(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, BS_Vec2{0, 100});
  SetSpeedAcc(o, BS_Vec2{0, -200});
  ChangeTransparency(o, 0, 1, 500, 1);
}
void pattern_timer_cb_30(BarrageObj* o, int) {
  Shots shots(o, 29);
  for (int i = 0; i < 3; ++i) {
    // x is a place on the screen, not an offset from the emitter. Drawing down before x would give
    // other places from the same random numbers.
    const int x = Rand(640), down = Rand(30);
    shots.From({float(x), GetPosY(o) + 80 - down}).Launch();
  }
  if (Last(o, 0, 30)) Die(o);
}

void pattern_timer_cb_32(BarrageObj* o, int) { Shots(o, 27).Launch({0, -100}); }

// Sweeps right to left and back, three times.
void pattern_timer_cb_33(BarrageObj* o, int slot) {
  // n runs from 0 to 9 and deg from -60 to 48; odd slots mirror this. Each full sweep arms the
  // next slot, and slot 5, the sixth sweep, is the last.
  const int n = Count(o, slot), deg = 12 * n - 60;
  Shots(o, 30406).Fire(1200, slot % 2 ? -deg : deg, {0, 50});
  if (n < 9) return;
  if (slot == 5) return Die(o);
  Arm(o, slot + 1, 30, 10);
}

void pattern_timer_cb_35(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  // Turns back at 500 and ends after another 500.
  SetSpeed(o, -GetSpeed(o));
  Arm(o, 1, 500);
}

// Stops and sets out four crosses, each wider; all their bullets leave their circles together.
void pattern_timer_cb_36(BarrageObj* o, int slot) {
  if (slot == 1) {
    SetSpeed(o, BS_Vec2{});
    return Arm(o, 0, 80, 4);
  }
  const int n = Count(o, 0);
  // The arms reach 16, 48, 80 and 112 from the middle.
  const float out = 16 + 32 * n;
  Shots shots(o, 37, 0, 200);
  // The value is the time from the stop to this cross: 80, 160, 240 or 320. Pattern 37 takes it
  // off its wait, so early and late crosses leave together. The first leaves at 80 + 80 + 1000 +
  // 2920 = 4080, the fourth at 320 + 80 + 1000 + 2680 = 4080.
  shots.With(PointBlock(GetPos(o)).SetInt(3, 80 * n + 80));
  shots.Fire(200, 0, {0, -out}).Fire(200, 90, {-out, 0}).Fire(200, 180, {0, out}).Fire(200, 270, {out, 0});
  if (n >= 3) Die(o);
}
void setup_36(BarrageObj* o, const PatternStart&) {
  const int wait = GetIntParam(o, 0);
  // Row 36 has no timers of its own, so with a parameter other than 0 or 1 no cross is set out.
  if (wait == 0 || wait == 1) Arm(o, 1, wait == 1 ? 1000 : 2000);
}
void pattern_timer_cb_37(BarrageObj* o, int slot) {
  if (slot == 0) {
    SetSpeed(o, BS_Vec2{});
    Arm(o, 1, 1000);
  } else if (slot == 1) {
    Orbit(o, GivenPoint(o), 100);
    Arm(o, 2, 3000 - GetIntParam(o, 3));
  } else {
    LeaveOrbit(o, 200);
  }
}

// Whirls of three that drift away.
void pattern_timer_cb_38(BarrageObj* o, int) {
  // Drawn once for the three bullets, which must share a heading to stay one whirl.
  const int way = Rand(90) - 45;
  Shots(o, 39).With(PointBlock(GetPos(o)).SetInt(3, way)).LaunchRing(3, 20, 60);
  if (Last(o, 0, 20)) Die(o);
}
void setup_39(BarrageObj* o, const PatternStart&) { SetSpeed(o, BS_Vec2{}); }

// clang-format off
constexpr Pattern kFrom1[] = {
    {1, 213, Bullet},
    {2, 213, Bullet, nullptr, {}, Spinning<1>},
    {3, 213, Bullet, nullptr, {}, Spinning<0>},
    {4, 200, Emitter, As<TwoGuns{.pattern = 1, .speed = 300, .x = 20, .shots = 4}>, {{0, 100, 4}, {1, 100, 4}},
     KeepStart<0>},
    {5, 200, Emitter, pattern_timer_cb_5, {{0, 200, 2}}},
    {6, 200, Emitter, pattern_timer_cb_6, {{0, 200, 2}}},
    {7, 200, Emitter, As<FallingDiamond{.pattern = 1, .speed = -400, .step = 20}>,
     {{0, 50, 1}, {1, 100, 1}, {2, 150, 1}, {3, 200, 1}, {4, 250, 1}, {5, 300, 1}, {6, 350, 1}, {7, 400, 1}},
     KeepStart<0>},
    {8, 213, Emitter, pattern_timer_cb_8, {{1, 10, 1}}},
    {9, 200, Emitter, pattern_timer_cb_9, {{0, 100, 5}, {2, 250, 1}, {4, 500, 1}}},
    {10, 200, Emitter, As<QuickFan{.pattern = 11, .shots = 7, .speed = 1000, .first = -15, .step = 5}>, {{0, 20, 7}}},
    {11, 200, Bullet, ChangeSpeed<300>, {{0, 150, 1}}},
    {12, 200, Emitter, pattern_timer_cb_12, {{0, 50, 90}, {1, 50, 90}, {2, 50, 90}, {3, 50, 90}}},
    {13, 200, Emitter, pattern_timer_cb_13, {{0, 10, 1}, {1, 400, 1}}},
    {14, 200, Emitter, As<SplitRings{.pattern = 1, .shots = 12}>,
     {{0, 10, 1}, {1, 40, 1}, {2, 70, 1}, {3, 270, 1}, {4, 300, 1}, {5, 330, 1}}},
    {15, 200, Bullet, pattern_timer_cb_15,
     {{0, 1010, 1}, {1, 1040, 1}, {2, 1070, 1}, {3, 1270, 1}, {4, 1300, 1}, {5, 1330, 1}, {6, 1010, 1}}},
    {16, 200, Bullet, As<SwingAboutStart{.degreesPerSecond = 100}>, {{0, 400, 1}}, KeepStart<0>},
    {17, 200, Bullet, As<SwingAboutStart{.degreesPerSecond = -100}>, {{0, 300, 1}}, KeepStart<0>},
    {18, 200, Bullet, nullptr, {}, AimAtHero},
    {19, 200, Emitter, pattern_timer_cb_19, {{0, 50, 10}}},
    {20, 200, Emitter, pattern_timer_cb_20, {{0, 20, 1}}},
    {21, 200, Emitter, OpposedStars<1>, {{0, 100, 5}, {2, 200, 1}}},
    {22, 200, Emitter, As<Steps{.speed = 400, .side = 1}>, {{0, 100, 3}}},
    {23, 200, Emitter, As<Steps{.speed = 300, .side = -1}>, {{0, 100, 3}}},
    {24, 200, Emitter, AimedDiamond<1>, {{0, 80, 5}}, As<KeepAim{.aim = 1, .start = 2}>},
    {25, 200, Emitter, pattern_timer_cb_25, {{0, 500, 15}, {2, 250, 1}}},
    {26, 200, Emitter, pattern_timer_cb_26, {{0, 120, 3}, {2, 60, 1}}, KeepStart<1>},
    {27, 200, Emitter, pattern_timer_cb_27, {{0, 80, 2}, {2, 40, 1}}, As<KeepAim{.aim = 0, .start = 1}>},
    {28, 200, Emitter, SwayingStreams<1>, {{0, 150, 8}, {2, 150, 8}}},
    {29, 200, Bullet, StopAccelerating, {{0, 1500, 1}}, setup_29},
    {30, 200, Emitter, pattern_timer_cb_30, {{0, 250, 30}}},
    {31, 200, Emitter, As<RepeatedFan{.pattern = 1, .shots = 100, .speed = 200, .first = 0, .step = 1, .times = 10}>,
     {{0, 16, 10}}},
    {32, 200, Emitter, pattern_timer_cb_32, {{0, 500, 5}}},
    {33, 200, Emitter, pattern_timer_cb_33, {{0, 30, 10}}},
    {34, 200, Emitter, As<TwinSwarms{.pattern = 35, .count = 6, .speed = 200, .acc = 400}>, {{0, 30, 8}, {2, 900, 1}},
     KeepTwoDraws<6>},
    {35, 200, Bullet, pattern_timer_cb_35, {{0, 500, 1}}},
    {36, 213, Bullet, pattern_timer_cb_36, {}, setup_36},
    {37, 200, Bullet, pattern_timer_cb_37, {{0, 80, 1}}},
    {38, 200, Emitter, pattern_timer_cb_38, {{0, 200, 20}}},
    {39, 200, Bullet, CircleAndBounce, {{0, 150, 1}}, setup_39},
};

}  // namespace

// The table has static storage, so the span stays valid after the return.
std::span<const Pattern> Patterns1To39() { return kFrom1; }
