/*
 * Builds the rows for patterns 40030 to 40039 and hands them out as one span. A row gives an id, a
 * callback, its timers as slot, time in ms and runs, and for some a setup step. When a timer
 * fires, the callback gets the slot and decides by it what to shoot. A slot can also just arm
 * another one, which is how two streams are made to alternate.
 */
#include <span>

#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_40030(BarrageObj* o, int slot) {
  // Slot 0 fires from 2000 ms on. Slot 2 starts slot 1 at 1000 on the same beat, so the two sides
  // alternate at 2000, 3000, 4000 and so on.
  if (slot == 2) return Arm(o, 1, 2000, 4);
  SlantedLine(o, slot == 0 ? 19 : 18, slot == 0 ? 1 : -1, 200);
}
void pattern_timer_cb_40032(BarrageObj* o, int) {
  Shots shots = Circling(o, 40021);
  for (int i = 0; i < 6; ++i) shots.Launch(Polar(100, 60) + BS_Vec2{50.f * float(i), 0});
  Die(o);
}
// Fans of four and of three in turn.
struct EndingFoursAndThrees {
  int shots, above;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 2) return Arm(o, 1, 500, shots);
    // Four shots go at -22, -7, 8 and 23 degrees, three at -15, 0 and 15.
    Shots(o, 1).Fan(slot == 0 ? 4 : 3, 500, slot == 0 ? -22 : -15, 15, {0, float(above)});
    // Only slot 1 counts here. Its last fan comes 250 ms after that of slot 0, so ending now cuts
    // neither stream short.
    if (slot == 1 && Last(o, 0, shots)) Die(o);
  }
};
void pattern_timer_cb_40036(BarrageObj* o, int) {
  Shots(o, 40037).Fire(0, 0, {0, 300});
  Die(o);
}
// A mine that lingers, then fades.
void pattern_timer_cb_40037(BarrageObj* o, int slot) {
  if (slot == 0) {
    SetSpeed(o, {});
    Arm(o, 1, 10);
  } else if (slot == 1) {
    ChangeTransparency(o, 1, 0, 1000, 1);
    // As long as the fade, so the mine dies just as it has vanished.
    Arm(o, 2, 1000);
  } else {
    Die(o);
  }
}

// clang-format off
constexpr Pattern kFrom40030[] = {
    {40030, 213, Emitter, pattern_timer_cb_40030, {{0, 2000, 4}, {2, 1000, 1}}},
    {40031, 213, Emitter, As<SineColumn{.pattern = 10045, .rise = -26}>, {{0, 100, 1}}},
    {40032, 213, Emitter, pattern_timer_cb_40032, {{0, 100, 1}}},
    {40033, 213, Emitter, SweepOfRings<4>, {}, ArmSweepOfRings},
    {40034, 200, Emitter, As<EndingFoursAndThrees{.shots = 30, .above = 300}>, {{0, 500, 30}, {2, 250, 1}},
     Spinning<4>},
    {40035, 200, Emitter, As<EndingFoursAndThrees{.shots = 10, .above = 0}>, {{0, 500, 10}, {2, 250, 1}}, Spinning<4>},
    {40036, 200, Emitter, pattern_timer_cb_40036, {{0, 100, 1}}, Spinning<4>},
    {40037, 213, Bullet, pattern_timer_cb_40037, {{0, 10000, 1}}, SetOffSpinning<-1>},
    {40038, 213, Emitter, As<OutwardSweeps{.ms = 300, .shots = 7, .last = 3}>,
     {{0, 300, 7}, {2, 600, 1}, {3, 300, 7}, {5, 600, 1}}},
    {40039, 213, Emitter, Scatter<40040>, {{0, 10, 1}}, SpinningAndAHalf},
};

}  // namespace

std::span<const Pattern> Patterns40030To40039() { return kFrom40030; }
