/*
 * Builds rows for bullets that corkscrew up the screen or hover before they shoot up, and for the
 * emitters of upward volleys. The circling bullets are set going once, by their setup, and have
 * neither callback nor timers. The emitters work by slots: a row chooses its volleys by the slots
 * it arms, and slot 0 limits how long they go on.
 */
#include <span>

#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/upward_volleys.h"

namespace {

// Circles a given point that climbs up the screen.
struct ClimbInCircles {
  // Given to As as a template argument, so the members have to stay public and the call operator
  // const. At 360 degrees a second and a climb of 1400, each turn ends 1400 higher than it began.
  int degreesPerSecond, climb;
  void operator()(BarrageObj* o, const PatternStart&) const {
    Orbit(o, GivenPoint(o), degreesPerSecond, Polar(climb, 180));
  }
};
struct ClimbInCirclesHeld {
  int degreesPerSecond, climb, widening = 0;
  void operator()(BarrageObj* o, const PatternStart& start) const {
    HoldSprite(o);
    if (widening != 0) SetRDelta(o, widening);
    ClimbInCircles{.degreesPerSecond = degreesPerSecond, .climb = climb}(o, start);
  }
};
// Fades in while it hovers, then shoots up. A fade of under two frames would leave it invisible.
void pattern_timer_cb_40550(BarrageObj* o, int) {
  SetTransparency(o, 1);
  SetSpeed(o, 1000 + Rand(1000), 180);
}
// The row has no timers because the delay is random: slot 0 is armed here, with the same `ms` as
// the fade, so that the bullet shoots up just as the fade ends.
void setup_40550(BarrageObj* o, const PatternStart&) {
  const int ms = Rand(500);
  SetSpeed(o, 10, 180);
  ChangeTransparency(o, 0, 1, ms, 1);
  Arm(o, 0, ms);
}
// Slots 12 to 17 are streams in mirrored pairs.
void pattern_timer_cb_40552(BarrageObj* o, int slot) {
  constexpr int first[] = {195, 220, 205}, steps[] = {-5, -5, 5};
  if (slot >= 12) {
    // Slots 12 and 13 give pair 0, 14 and 15 pair 1, 16 and 17 pair 2. Each slot has its own
    // counter, so both halves of a pair stay level. Pair 0 begins at 195 and is at 120 on its 16th
    // shot; the odd slot negates that, which mirrors it about straight up.
    const int pair = slot / 2 - 6, deg = first[pair] + steps[pair] * Count(o, slot);
    Shots(o, 1, pair).Fire(pair == 2 ? 3000 : 2000, slot % 2 ? -deg : deg);
    return;
  }
  Shots shots(o, 10000, 0, 500);
  if (slot == 0) Die(o);
  // Child stays set for the shots that follow, so it has to go back to 0 before the middle one.
  if (slot == 8) shots.Child(1).Fire(2500, 190).Fire(2500, 170).Child(0).Fire(2500, 180);
  if (slot == 9) AlternatingRing(o, 1300);
  if (slot == 10) shots.Fire(1500, 175).Fire(1500, 185).Fire(2000, 180);
}

// clang-format off
constexpr Pattern kFrom40543[] = {
    {40543, 500, Bullet, nullptr, {}, As<ClimbInCirclesHeld{.degreesPerSecond = 360, .climb = 1400}>},
    {40544, 500, Bullet, nullptr, {}, As<ClimbInCirclesHeld{.degreesPerSecond = -360, .climb = 1400}>},
    {40545, 500, Bullet, nullptr, {}, As<ClimbInCirclesHeld{.degreesPerSecond = 720, .climb = 2000, .widening = 200}>},
    {40546, 500, Bullet, nullptr, {}, As<ClimbInCirclesHeld{.degreesPerSecond = -720, .climb = 2000, .widening = 200}>},
    {40547, 500, Bullet, nullptr, {}, As<ClimbInCircles{.degreesPerSecond = 360, .climb = 1200}>},
    {40548, 500, Bullet, nullptr, {}, As<ClimbInCircles{.degreesPerSecond = -360, .climb = 1200}>},
    {40549, 500, Bullet, nullptr, {}, Bouncing<1>},
    {40550, 500, Bullet, pattern_timer_cb_40550, {}, setup_40550},
    {40551, 213, Emitter, DartVolleys, {{0, 1010, 1}, {8, 50, 20}, {7, 50, 20}, {9, 475, 1}}},
    {40552, 213, Emitter, pattern_timer_cb_40552,
    {{0, 1010, 1}, {8, 50, 20}, {9, 475, 1}, {10, 100, 20}, {12, 60, 20}, {13, 60, 20}, {14, 60, 20}, {15, 60, 20}, {16, 60, 20}, {17, 60, 20}}},
    {40553, 500, Emitter, CorkscrewVolleys, {{0, 510, 1}, {3, 25, 8}}},
    {40554, 500, Emitter, CorkscrewVolleys, {{0, 210, 1}, {8, 100, 2}, {16, 50, 4}, {17, 50, 4}}},
    {40555, 500, Emitter, CorkscrewVolleys, {{0, 510, 1}, {3, 31, 16}, {8, 100, 5}, {16, 50, 10}, {17, 50, 10}}},
    {40556, 500, Emitter, CorkscrewVolleys,
    {{0, 1010, 1}, {14, 100, 10}, {15, 100, 10}, {16, 50, 20}, {17, 50, 20}, {18, 100, 10}, {8, 100, 10}, {3, 25, 16}, {12, 50, 10}}},
};

}  // namespace

std::span<const Pattern> Patterns40543To40556() { return kFrom40543; }
