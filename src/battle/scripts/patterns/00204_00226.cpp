/*
 * Supplies the table rows for patterns 204 to 226: stars, fans, opening pairs and sweeps, with the
 * repeated shapes built from shared helpers and given their numbers in the table. Emitters that
 * fire from Kept(o, 1) rely on KeepStart<1> in their row to fill that point before the first tick.
 * Left and right versions share one callback and differ by a side of 1 or -1.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_210(BarrageObj* o, int) {
  Shots shots(o, 211);
  // Eight bullets are launched in one row, four to a side, at 30, 50, 70 and 90 from the middle.
  for (const float x : {30, 50, 70, 90}) shots.Launch({x, 0}).Launch({-x, 0});
  Die(o);
}
// The run number is ignored, so each run repeats the same opening from 5 to 75 degrees over 15
// shots. Bullet 213 leaves at 100 and changes to 500 after 200 ms.
void SlowOpeningPair(BarrageObj* o, int, int n) { Shots(o, 213).Pair(100, 5 * n + 5, {-30, 0}); }

void pattern_timer_cb_214(BarrageObj* o, int slot) {
  // Slots 0, 1 and 2 give headings 2, 0 and -2, so the pairs cross over from one slant to the
  // other.
  Shots(o, 1).Pair(400, 2 - 2 * slot, {-50, -50});
  slot == 2 ? Die(o) : Arm(o, slot + 1, 100);
}

struct SlantedFans {
  int side, first;
  void operator()(BarrageObj* o, int) const {
    // Needs KeepStart<1> in the row, since the fans leave from the stored point and not from the
    // emitter's present place.
    SlantedFan(Shots(o, 1).From(Kept(o, 1)), side, 400, first);
    if (Last(o, 0, 3)) Die(o);
  }
};

void pattern_timer_cb_222(BarrageObj* o, int) {
  Shots shots(o, 1);
  for (const int deg : {-50, -15, 15, 50}) shots.Fire(800, deg);
  // With a volley every 100 ms, this lasts five seconds.
  if (Last(o, 0, 50)) Die(o);
}

// Three sweeps close behind each other, in opposite directions at once. The odd slots start them.
template <int kSide>
void OpposedSweeps(BarrageObj* o, int slot) {
  // Slots 1 and 3 start slots 2 and 4, while slot 0 runs straight from the table. The delays in
  // the row set how far the sweeps trail each other.
  if (slot % 2) return Arm(o, slot + 1, 50, 7);
  // Slots 0, 2 and 4 use counters 3, 5 and 7, so each sweep starts afresh. With kSide 1, n from 0
  // to 6 gives -60 to 0 degrees, and the second shot goes the opposite way.
  const int n = Count(o, 3 + slot), deg = kSide * (10 * n - 60);
  Shots(o, 1).From(Kept(o, 1)).Fire(400, deg).Fire(400, deg + 180);
  // Slot 4 starts last, so its seventh shot is the end of all three sweeps.
  if (slot == 4 && n >= 6) Die(o);
}

template <int kSide>
void KeptFan(BarrageObj* o, int) {
  // The fan is lopsided: nine shots 13 apart run from -45 to 59 for side 1, and from 45 to -59 for
  // side -1.
  Shots(o, 1).From(Kept(o, 1)).Fan(9, 400, -45 * kSide, 13 * kSide);
  if (Last(o, 0, 3)) Die(o);
}

// clang-format off
constexpr Pattern kFrom204[] = {
    {204, 213, Bullet, As<LeaveAsStar{.speed = 500, .ways = 8, .half = false}>, {{0, 1000, 1}}},
    {205, 213, Bullet, As<LeaveAsStar{.speed = 500, .ways = 8, .half = true}>, {{0, 1000, 1}}},
    {206, 213, Emitter, As<OpeningPairs{.shots = 4, .ms = 50, .speed = 400, .wider = 50, .side = 30, .pauseMs = 500}>,
     {{0, 50, 4}}},
    {207, 213, Emitter, As<ThreeRoundsOfFans{.fans = 6, .shots = 4, .speed = 500, .ms = 500}>, {{0, 10, 1}}},
    {208, 213, Emitter, As<RepeatedPair{.pattern = 209, .speed = 300, .degrees = 30, .x = 35, .times = 3}>,
     {{0, 50, 3}}},
    {209, 213, Bullet, StopAccelerating, {{0, 500, 1}}, SpeedingUp<600>},
    {210, 213, Emitter, pattern_timer_cb_210, {{0, 10, 1}}},
    {211, 213, Bullet, ChangeSpeed<500>, {{0, 1500, 1}}, CreepAndChase<1500>},
    {212, 213, Emitter, As<Runs<SlowOpeningPair>{.runs = 3, .shots = 15, .ms = 30, .pause = 100}>,
     {{0, 30, 15}}},
    {213, 213, Bullet, ChangeSpeed<500>, {{0, 200, 1}}},
    {214, 213, Emitter, pattern_timer_cb_214, {{0, 10, 1}}},
    {215, 213, Emitter},
    {216, 213, Emitter, As<DoubleTap{.turn = 5, .volleys = 8, .ms = 500}>, {{0, 10, 1}}},
    {217, 213, Emitter, As<DoubleTap{.turn = -5, .volleys = 8, .ms = 500}>, {{0, 10, 1}}},
    {218, 213, Emitter, As<SlantedFans{.side = 1, .first = 30}>, {{0, 70, 3}}, KeepStart<1>},
    {219, 213, Emitter, As<SlantedFans{.side = -1, .first = -30}>, {{0, 70, 3}}, KeepStart<1>},
    {220, 213, Emitter, As<SlantedFans{.side = 1, .first = -5}>, {{0, 70, 3}}, KeepStart<1>},
    {221, 213, Emitter, As<SlantedFans{.side = -1, .first = 5}>, {{0, 70, 3}}, KeepStart<1>},
    {222, 213, Emitter, pattern_timer_cb_222, {{0, 100, 50}}},
    {223, 213, Emitter, OpposedSweeps<1>, {{0, 50, 7}, {1, 70, 1}, {3, 140, 1}}, KeepStart<1>},
    {224, 213, Emitter, OpposedSweeps<-1>, {{0, 50, 7}, {1, 50, 1}, {3, 100, 1}}, KeepStart<1>},
    {225, 213, Emitter, KeptFan<1>, {{0, 60, 3}}, KeepStart<1>},
    {226, 213, Emitter, KeptFan<-1>, {{0, 60, 3}}, KeepStart<1>},
};

}  // namespace

std::span<const Pattern> Patterns204To226() { return kFrom204; }
