/*
 * Fires volleys up the screen for 30076 to 30080, whose rows choose slots of one callback and end
 * with slot 1. Slot 17 sends out 30081, an emitter that opens into a ring of 30082. Its setup
 * notes the heading in float variable 0, and the timer later hands that heading to the ring.
 */
#include <span>

#include "battle/scripts/words.h"

namespace {

// Volleys up the screen, a wedge, and two streams that cross.
void pattern_timer_cb_30076(BarrageObj* o, int slot) {
  const float speed = Tuned("speed", 2000);
  Shots shots(o, 10000);
  switch (slot) {
    case 0: shots.Of(1).FireY(speed, {-40, 20}).FireY(speed, {50, 20}); break;
    case 1: Die(o); break;
    case 2: shots.PairY(speed - 800, {-40, 20}); break;
    case 3: shots.Child(1).FireY(speed + 200); break;
    case 5: shots.FireY(speed - 300); break;
    case 6: shots.Child(1).PairY(speed - 500, {-60, 20}); break;
    // Slots 8 and 9 step the same counter, so each moves the other on: if 9 reads 0 and 8 then
    // reads 1, they fire at 150 and 208.
    case 8: shots.Fire(1000, 210 - 2 * Cycle(o, 1, 26), {-50, 60}); break;
    case 9: shots.Fire(1000, 150 + 2 * Cycle(o, 1, 26), {50, 60}); break;
    case 10: shots.Child(1).Fire(2200, 180, {0, 20}); break;
    case 11: shots.Child(1).FireY(speed + 500, {0, 20}); break;
    case 17: Shots(o, 30081, 2, 300).Fire(450, Count(o, 0, 5), {0, 80}); break;
    case 18:
      shots.Fire(2000, 180, {0, 60});
      // The pairs trail the tip of the wedge, each slower, wider and lower: speeds 1900, 1800 and
      // 1700 at x 30, 60 and 90 and y 40, 20 and 0.
      for (int i = 1; i <= 3; ++i) shots.Pair(2000 - 100 * i, 180, {30.f * i, 60 - 20.f * i});
      break;
  }
}

// A ring of 30082, which go on in the direction that this emitter was given.
void pattern_timer_cb_30081(BarrageObj* o, int) {
  Shots ring(o, 30082);
  // Set before the launches so that all eight bullets carry the centre and the heading;
  // setup_30082 reads the heading back as float 1.
  ring.With(PointBlock(GetPos(o)).SetFloat(1, FloatVar(o, 0)));
  // Eight steps of 45 degrees close the circle, so a tuned angle other than 45 leaves a gap or an
  // overlap.
  for (int i = 0; i < 8; ++i)
    ring.Launch(Polar(Tuned("base_rdelta_20202", 30), i * Tuned("base_angle_20202", 45)));
}
void setup_30081(BarrageObj* o, const PatternStart& start) {
  FloatVar(o, 0) = AngleFromVector(start.m_oSub.Speed);
}

// clang-format off
constexpr Pattern kFrom30076[] = {
    {30076, 500, Emitter, pattern_timer_cb_30076, {{0, 20, 1}, {1, 250, 1}}},
    {30077, 500, Emitter, pattern_timer_cb_30076, {{3, 60, 1}, {2, 180, 1}, {1, 250, 1}}},
    {30078, 500, Emitter, pattern_timer_cb_30076, {{5, 60, 1}, {6, 150, 1}, {1, 250, 1}}},
    {30079, 500, Emitter, pattern_timer_cb_30076, {{18, 250, 1}, {10, 60, 10}, {1, 510, 1}}},
    {30080, 500, Emitter, pattern_timer_cb_30076, {{11, 50, 11}, {9, 100, 5}, {8, 100, 5}, {17, 25, 5}, {1, 510, 1}}},
    {30081, 213, Emitter, pattern_timer_cb_30081, {{0, 10, 1}}, setup_30081},
};

}  // namespace

std::span<const Pattern> Patterns30076To30081() { return kFrom30076; }
