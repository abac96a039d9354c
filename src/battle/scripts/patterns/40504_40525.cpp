/*
 * Builds the table of a group of emitters and the bullets they launch. Timers call an object's
 * callback with a slot number, and the callback fires, arms other slots or ends the object.
 * Emitters hand a bullet its number or a centre point in the launch parameters, and the bullet's
 * callback reads them back by the same index. Count and IntVar use the same variables, so the
 * `var` of each KeepDraw lies past the counters of its emitter.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Darts that fly a curve to a point up the screen, to the left of it or to the right. Their emitter numbers
// them, and each number has its own target.
BS_Vec2 StraightAhead(int) { return {0, 640}; }
BS_Vec2 FurtherOut(int n) { return {30.f * float(n), 640 + 60.f * float(n)}; }
// Numbers 9 and 10 both give 180, the turning point; number 18 is back at 20.
BS_Vec2 OutAndBack(int n) { return {float(n <= 9 ? 20 * n : 380 - 20 * n), 640}; }
BS_Vec2 UpAndDown(int n) { return {0, float(n <= 9 ? 320 + 48 * n : 988 - 32 * n)}; }
// Slot 1 starts the course after 10 ms and slot 0 ends the dart. `kSide` mirrors x alone, so for
// StraightAhead, whose x is 0, it decides only the bend.
template <BS_Vec2 (*target)(int), int kSide>
void Dart(BarrageObj* o, int slot) {
  if (slot == 0) return Die(o);
  constexpr auto bend = kSide < 0 ? BarragePathType::BothLeft : BarragePathType::BothRight;
  const BS_Vec2 ahead = target(GetIntParam(o, 1));
  // The first point is where the dart already is. Points and legs need as many entries as the 2
  // passed below.
  const BS_Vec2 points[] = {GetPos(o), GetPos(o) + BS_Vec2{kSide * ahead.x, ahead.y}};
  constexpr BarragePathType legs[] = {BarragePathType::Straight, bend};
  StartRouting(o, 2, points, legs, false);
}

// Eight streams from each of two points, each a spiral; the later ones are faster. The even slots start them.
void pattern_timer_cb_40512(BarrageObj* o, int slot) {
  if (slot == 0) return Die(o);
  if (slot % 2 == 0) return Arm(o, slot - 1, 70, 120);
  // The streams start 70 ms apart, which is one shot. While both run, stream 1 has therefore
  // counted one less than stream 0 and lies 7 + 1 = 8 degrees behind it.
  const int stream = slot / 2, turn = 7 * (Count(o, stream) + 1) - stream;
  Shots(o, 40513, IntVar(o, 8), 500)
      .With(ExtraParam().SetInt(1, stream))
      .Fire(1, -127 - turn, {-160, -140})
      .Fire(1, -307 - turn, {160, -140});
}
// The bullet arrives at speed 1, which gives it a heading to speed up along. Stream 7 gains 1000 a
// second, has about 500 after 500 ms and goes on at 550.
void pattern_timer_cb_40513(BarrageObj* o, int slot) {
  const int stream = GetIntParam(o, 1);
  if (slot == 0) return Die(o);
  if (slot == 1) return SetSpeedAcc(o, 100 * stream + 300, Heading(o));
  StopAccelerating(o, slot);
  Go(o, 50 * stream + 200);
}
// Slots 3 and 4 start the rings half an interval apart, so that they alternate every 150 ms.
void pattern_timer_cb_40514(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Die(o); break;
    case 1: Shots(o, 1, 0, 500).Ring(30, 300, 180 + 5 * Count(o, 0), {-160, -140}); break;
    case 2: Shots(o, 1, 1, 500).Ring(30, 300, 180 - 5 * Count(o, 1), {160, -140}); break;
    case 3: Arm(o, 1, 300, 33); break;
    case 4: Arm(o, 2, 300, 32); break;
  }
}
void pattern_timer_cb_40515(BarrageObj* o, int slot) {
  if (slot == 0) return Die(o);
  if (slot == 2) return Arm(o, 1, 10, 360);
  const int child = IntVar(o, 1);
  // 360 shots of 5 degrees make five whole turns in 3600 ms, before slot 0 ends the emitter at
  // 4000.
  Shots(o, 40516, child, 500).Fire(280 + 20 * child, 5 * Count(o, 0) - 63);
}
// Two rings at once, whose bullets turn apart as they widen.
void pattern_timer_cb_40517(BarrageObj* o, int slot) {
  if (slot == 0) return Die(o);
  // Nine degrees is half the step between bullets, so each ring flies into the gaps of the one
  // before.
  const int turn = 9 * Count(o, slot - 1), child = IntVar(o, 2);
  Shots shots(o, 40517 + slot, child, 500);
  shots.With(PointBlock(GetPos(o)));
  for (int deg = turn; deg < turn + 360; deg += 18) shots.Fire(280 + 20 * child, deg, Polar(50, deg));
}
// Slot 0 starts and slot 1 ends here, the reverse of the emitters above. The centre is the
// emitter's position, sent along in the PointBlock.
template <int kDegreesPerSecond>
void WidenAndTurn(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  SetRDelta(o, 200);
  Orbit(o, GivenPoint(o), kDegreesPerSecond);
  Arm(o, 1, 6000);
}

// Three fans that turn one way for eight volleys, then the other way, and walls from the sides in turn.
void Wall(BarrageObj* o, BS_Vec2 top, int heading) {
  Shots shots(o, 1, 1, 500);
  for (int i = 0; i < 11; ++i) shots.From(top - BS_Vec2{0, 100.f * float(i)}).Fire(200, heading);
}
void ThreeTurningFans(BarrageObj* o, int turn, int side) {
  Shots shots(o, 1, 0, 500);
  // `turn` runs from 17 to 136, so the fans swing from -59 to 60 degrees, almost the third of a
  // circle that lies between them.
  for (int third = 0; third < 360; third += 120) shots.Fan(5, 300, side * (turn - 76) + third, 2 * side);
}
// Slots 0 and 2 hand over to each other through 3 and 4. A repeating timer first fires after its
// interval, so slots 8 and 9 add the first wall of each side.
void pattern_timer_cb_40520(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: {
      const int n = Cycle(o, 0, 8);
      ThreeTurningFans(o, 17 * n + 17, 1);
      if (n == 7) Arm(o, 3, 0);
      break;
    }
    case 1: Die(o); break;
    case 2: {
      const int n = Cycle(o, 1, 8);
      ThreeTurningFans(o, 17 * n + 17, -1);
      // Count is reached only when n is 7, so it counts finished rounds: ten restarts, eleven
      // rounds.
      if (n == 7 && Count(o, 2) < 10) Arm(o, 4, 0);
      break;
    }
    case 3: Arm(o, 2, 50, 8); break;
    case 4: Arm(o, 0, 50, 8); break;
    case 5:
    case 8: Wall(o, {10, 1126}, -90); break;
    case 6:
    case 9: Wall(o, {630, 1106}, 90); break;
    case 7: Arm(o, 6, 2000, 3); break;
  }
}

// Draws a flower of five petals three times, each larger than the one before, then three times backward, and
// over again. Slots 1 to 3 and 7 to 9 draw, 4 to 6 and 10 to 12 start one drawing, 13 and 14 start three.
constexpr struct {
  int radius, first, step, start, drift;
} kPetals[] = {{100, 0, 16, -144, -132}, {124, 36, 8, -36, -30}, {153, 0, 8, -72, -66}};
void DrawPetals(BarrageObj* o, int drawing, bool back) {
  const auto& petal = kPetals[drawing];
  const int n = back ? 17 - Cycle(o, drawing + 3, 18) : Cycle(o, drawing, 18);
  const int child = back ? drawing != 1 : 2 - drawing;
  Shots shots(o, (drawing == 0 ? 40522 : 40524) + back, child, 500);
  shots.With(ExtraParam().SetInt(1, n));
  for (int deg = 0; deg < 360; deg += 72) {
    const BS_Vec2 centre = Polar(100, 0) + Polar(petal.radius, petal.first + deg);
    const BS_Vec2 point = Polar(petal.radius, petal.step * n + petal.start + deg);
    // n / 2 drops the remainder, so points share a heading in twos: in the first drawing 4 and 5
    // both get 2 * 16 * 2 - 132 = -68, plus the petal's angle.
    shots.Fire(10, 2 * petal.step * (n / 2) + petal.drift + deg, centre + point);
  }
}
void pattern_timer_cb_40521(BarrageObj* o, int slot) {
  // Slots have to begin at 1: slot 0 would give part -1, an index before kPetals.
  const int part = (slot - 1) % 6;
  if (slot > 12) {
    // 540 ms is one drawing, 18 points at 30 ms. Slot 13 starts 4 to 6, slot 14 starts 10 to 12.
    for (int i = 0; i < 3; ++i) Arm(o, 4 + 6 * part + i, 540 * i);
  } else if (part < 3) {
    DrawPetals(o, part, slot > 6);
  } else {
    Arm(o, slot - 3, 30, 18);
    if (part == 5) Arm(o, slot == 6 ? 14 : 13, 590);
  }
}
// Halts until the whole drawing stands, then leaves at a turn from where it came. `back`: the last point was
// drawn first.
struct LeaveDrawing {
  bool back;
  int turn, step;
  void operator()(BarrageObj* o, int slot) const {
    const int n = GetIntParam(o, 1);
    // Two points with one heading part by a degree here: with turn 180 and step 0 the even one
    // turns by 180.5, the odd one by 179.5.
    if (slot == 1) return SetSpeed(o, 300, FloatVar(o, 0) + float(turn + step * (n / 2) - n % 2) + 0.5f);
    // Has to come before the stop, since a bullet at rest has no heading to read.
    FloatVar(o, 0) = Heading(o);
    SetSpeed(o, {});
    // A point drawn 30 ms later waits 30 ms less, so a whole drawing leaves at once.
    Arm(o, 1, 2120 - 30 * (back ? 17 - n : n));
  }
};

// clang-format off
constexpr Pattern kFrom40504[] = {
    {40504, 213, Bullet, Dart<StraightAhead, -1>, {{0, 510, 1}, {1, 10, 1}}},
    {40505, 213, Bullet, Dart<StraightAhead, 1>, {{0, 510, 1}, {1, 10, 1}}},
    {40506, 213, Bullet, Dart<FurtherOut, -1>, {{0, 1610, 1}, {1, 10, 1}}},
    {40507, 213, Bullet, Dart<FurtherOut, 1>, {{0, 1610, 1}, {1, 10, 1}}},
    {40508, 213, Bullet, Dart<OutAndBack, -1>, {{0, 1010, 1}, {1, 10, 1}}},
    {40509, 213, Bullet, Dart<OutAndBack, 1>, {{0, 1010, 1}, {1, 10, 1}}},
    {40510, 213, Bullet, Dart<UpAndDown, -1>, {{0, 1010, 1}, {1, 10, 1}}},
    {40511, 213, Bullet, Dart<UpAndDown, 1>, {{0, 1010, 1}, {1, 10, 1}}},
    {40512, 213, Emitter, pattern_timer_cb_40512,
    {{0, 12000, 1}, {2, 0, 1}, {4, 70, 1}, {6, 140, 1}, {8, 210, 1}, {10, 280, 1}, {12, 350, 1}, {14, 420, 1}, {16, 490, 1}}, As<KeepDraw{.sides = 3, .var = 8}>},
    {40513, 213, Bullet, pattern_timer_cb_40513, {{0, 30000, 1}, {1, 0, 1}, {2, 500, 1}}},
    {40514, 213, Emitter, pattern_timer_cb_40514, {{0, 10000, 1}, {3, 0, 1}, {4, 150, 1}}},
    {40515, 213, Emitter, pattern_timer_cb_40515, {{0, 4000, 1}, {2, 0, 1}}, As<KeepDraw{.sides = 3, .var = 1}>},
    {40516, 213, Bullet, nullptr, {}, Bouncing<1>},
    {40517, 213, Emitter, pattern_timer_cb_40517, {{0, 4000, 1}, {1, 400, 10}, {2, 400, 10}},
     As<KeepDraw{.sides = 3, .var = 2}>},
    {40518, 213, Bullet, WidenAndTurn<-10>, {{0, 100, 1}}, PastEdges},
    {40519, 213, Bullet, WidenAndTurn<10>, {{0, 100, 1}}, PastEdges},
    {40520, 213, Emitter, pattern_timer_cb_40520,
    {{4, 0, 1}, {5, 2000, 4}, {7, 1000, 1}, {8, 0, 1}, {9, 1000, 1}, {1, 10000, 1}}},
    {40521, 213, Emitter, pattern_timer_cb_40521, {{13, 0, 1}}},
    {40522, 213, Bullet, As<LeaveDrawing{.back = false, .turn = 180, .step = 0}>, {{0, 50, 1}}},
    {40523, 213, Bullet, As<LeaveDrawing{.back = true, .turn = 180, .step = 0}>, {{0, 50, 1}}},
    {40524, 213, Bullet, As<LeaveDrawing{.back = false, .turn = 114, .step = 16}>, {{0, 50, 1}}},
    {40525, 213, Bullet, As<LeaveDrawing{.back = true, .turn = 114, .step = 16}>, {{0, 50, 1}}},
};

}  // namespace

// Timers in a row read slot, milliseconds, times. The table is static, so the span stays valid.
std::span<const Pattern> Patterns40504To40525() { return kFrom40504; }
