/*
 * Fires fans, sweeps and paired shots, and steers the special bullets among them until they halt,
 * fade or burst. Emitters use some slots to shoot and others just to arm a delayed run of shots,
 * and they count volleys to know when to die. Where bullets have to act in step, the shooter
 * passes its volley number and the setup of the bullet turns that into a wait, as 40305 does with
 * 40307.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_40300(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Shots(o, 1).Fan(2, 400, -30, 60, {0, -100}); break;
    // Slot 2 starts this run at 250 ms, so its volleys at 750, 1250 and 1750 ms fall between the
    // pairs at 500, 1000 and 1500.
    case 1:
      Shots(o, 1).Fan(3, 400, -20, 20, {0, -100});
      if (Last(o, 0, 3)) Die(o);
      break;
    case 2: Arm(o, 1, 500, 3); break;
  }
}
// Four sweeps of nine shots, to and fro.
void pattern_timer_cb_40301(BarrageObj* o, int slot) {
  // The counter wraps after nine, so deg runs from -54 to 42 in each slot, and odd slots mirror
  // it.
  const int n = Cycle(o, 0, 9), deg = 12 * n - 54;
  Shots(o, 40302).Fire(1200, slot % 2 == 0 ? deg : -deg, {0, -20});
  if (n < 8) return;
  if (slot == 3) return Die(o);
  Arm(o, slot + 1, 30, 9);
}
void pattern_timer_cb_40302(BarrageObj* o, int) {
  Spin(o, 4 * kPi);
  Go(o, 200);
}
void pattern_timer_cb_40304(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 40, 7);
  // Slots 0 and 1 have their own counters, so the second run starts again at -10 degrees.
  const int n = Count(o, slot);
  Shots(o, 1).Pair(500, 10 * n - 10, {-50, -150});
  if (slot == 1 && n >= 6) Die(o);
}
// Bullets to both sides, a swelling one in the middle, then fans that all halt at one time.
void pattern_timer_cb_40305(BarrageObj* o, int slot) {
  if (slot == 0) Shots(o, 40306).Pair(200, -60, {-120, 0});
  if (slot == 3) Shots(o, 40308).Fire(0, 0, {0, -60});
  if (slot == 2) Arm(o, 1, 200, 10);
  if (slot != 1) return;
  const int n = Count(o, 1);
  Shots(o, 40307).With(ExtraParam().SetInt(1, n)).Fan(6, 600, -30, 12, {0, -50});
  if (n >= 9) Die(o);
}
void pattern_timer_cb_40306(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  ChangeTransparency(o, 1, 0.1f, 700, 1);
}
void pattern_timer_cb_40307(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: SetSpeedAcc(o, -200, Heading(o)); break;
    case 1:
      // The acceleration has to go along with the speed, or the brake would push the halted bullet
      // backwards.
      SetSpeedAcc(o, {});
      SetSpeed(o, {});
      Spin(o, 4 * kPi);
      BarrageScaleTo(o, 1.5f, 500);
      Arm(o, 2, 500);
      break;
    case 2: ChangeTransparency(o, 1, 0, 1600, 1), Arm(o, 3, 1600); break;
    case 3: Die(o); break;
  }
}
void setup_40307(BarrageObj* o, const PatternStart&) {
  Spin(o, kPi);
  // Volley n is fired 200 * n ms after the first and waits that much less: 2100 ms for n = 0, 300
  // for n = 9. That is what makes all of them halt together.
  Arm(o, 1, 2100 - 200 * GetIntParam(o, 1));
}
void pattern_timer_cb_40308(BarrageObj* o, int slot) {
  if (slot == 0) {
    BarrageScaleTo(o, 4, 1500);
    ChangeTransparency(o, 0, 1, 500, 1);
  } else if (slot == 1) {
    BarrageScaleTo(o, 0.25f, 3000);
    ChangeTransparency(o, 1, 0, 2100, 1);
    Arm(o, 2, 3000);
  } else {
    Die(o);
  }
}
void pattern_timer_cb_40309(BarrageObj* o, int slot) {
  if (slot == 0) return SetSpeed(o, {}), Arm(o, 1, 1000);
  Shots shots(o, 40311);
  // The index tells 40311 which way it was fired, since it halts before it needs to know.
  for (int i = 0; i < 4; ++i) shots.With(ExtraParam().SetInt(1, i)).Fire(300, 45 + 90 * i);
  Die(o);
}
void setup_40309(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, -200});
  Arm(o, 0, 1000 + Rand(2000));
}

// clang-format off
constexpr Pattern kFrom40300[] = {
    {40300, 200, Emitter, pattern_timer_cb_40300, {{0, 500, 3}, {2, 250, 1}}},
    {40301, 200, Emitter, pattern_timer_cb_40301, {{0, 30, 9}}},
    {40302, 213, Bullet, pattern_timer_cb_40302, {{0, 600, 1}}, Spinning<1>},
    {40303, 213, Emitter, As<ThreesAndFours{.pattern = 121, .ms = 200, .below = 150}>, {{0, 50, 1}, {2, 5000, 1}}},
    {40304, 213, Emitter, pattern_timer_cb_40304, {{0, 40, 7}, {2, 280, 1}}},
    {40305, 400, Emitter, pattern_timer_cb_40305, {{0, 200, 10}, {2, 2200, 1}, {3, 700, 1}}},
    {40306, 200, Bullet, pattern_timer_cb_40306, {{0, 10, 1}, {1, 700, 1}}, SpinningPastEdges<1>},
    {40307, 400, Bullet, pattern_timer_cb_40307, {{0, 10, 1}}, setup_40307},
    {40308, 400, Bullet, pattern_timer_cb_40308, {{0, 10, 1}, {1, 2000, 1}}, Spinning<1>},
    {40309, 213, Bullet, pattern_timer_cb_40309, {}, setup_40309},
};

}  // namespace

std::span<const Pattern> Patterns40300To40309() { return kFrom40300; }
