/*
 * Defines bullet patterns 40 to 75 in a table, together with the callbacks and setups that are
 * special to them. Timers drive the callbacks by slot: some slots fire, others just wait and arm a
 * firing slot, and a final shot usually ends the emitter. Values noted by a setup, such as the
 * aim, the starting point or a given angle, are read back by variable number, so the number in the
 * row must match the one in the callback.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Two six-armed stars that turn against each other, from where the first shot was fired.
void pattern_timer_cb_40(BarrageObj* o, int slot) {
  // Slot 2 is a delay: the first star fires from 100 to 500, the second from 300 to 700. The
  // second one ends the emitter for that reason.
  if (slot == 2) return Arm(o, 1, 100, 5);
  // Variable 4 marks that the point is kept and relies on starting at 0. Without it a moving
  // emitter would shift the centre with each shot. The slots count in variables 0 and 1 and Last
  // in 3, clear of the mark and the point.
  if (IntVar(o, 4) == 0) Keep(o, 5, GetPos(o));
  IntVar(o, 4) = 1;
  Shots(o, 41, 0, 200).From(Kept(o, 5)).Ring(6, 400, 30 + Count(o, slot, slot == 0 ? 10 : -10));
  if (slot == 1 && Last(o, 3, 5)) Die(o);
}
template <int kTenths>
void ScaleSpeed(BarrageObj* o, int) {
  // Whole tenths serve as the template argument: 5 halves the speed, 3 leaves 0.3 of it and 20
  // doubles it.
  const auto scaled = [](float part) { return float(part * (kTenths / 10.0)); };
  SetSpeed(o, BS_Vec2{scaled(GetSpeed(o).x), scaled(GetSpeed(o).y)});
}

void pattern_timer_cb_42(BarrageObj* o, int slot) {
  Shots shots(o, 43);
  shots.From(Kept(o, 1));
  if (slot == 0) {
    // Four shots at -10, 0, 10 and 20 degrees from the kept aim; the later three at -5, 5 and 15
    // pass between them.
    shots.Fan(4, 700, FloatVar(o, 0) - 10, 10);
  } else {
    shots.Fan(3, 700, FloatVar(o, 0) - 5, 10);
    Die(o);
  }
}

// Two spirals that turn against each other.
void pattern_timer_cb_46(BarrageObj* o, int slot) {
  // Both slots make 90 steps of 10 degrees, so the last shot has turn 890, where slot 0 ends the
  // emitter.
  const int turn = Count(o, slot, 10);
  Shots(o, 1).Fire(slot == 0 ? PolarFromRight(600, 360 - turn) : Polar(600, 90 - turn));
  if (slot == 0 && turn >= 890) Die(o);
}
// Three spirals, one after another.
void pattern_timer_cb_47(BarrageObj* o, int slot) {
  // Slots 2 and 4 only wait, 150 and 300, before they start the second and third spiral.
  if (slot == 2 || slot == 4) return Arm(o, slot - 1, 20, 150);
  const int turn = Count(o, slot, 10);
  Shots(o, 1, (slot + 1) / 2).Fire(250, (slot == 1 ? 85 : 90) - turn);
  if (slot == 1 && turn >= 1490) Die(o);
}

void pattern_timer_cb_49(BarrageObj* o, int) {
  Shots(o, 48).Launch();
  if (Last(o, 0, 4)) Die(o);
}
void setup_48(BarrageObj* o, const PatternStart&) { SetSpeed(o, 450, 0); }

// Fall and curve to one side.
template <int kAcc>
void Curve(BarrageObj* o, int) {
  // Adds to the present acceleration, so a vertical part set elsewhere survives. A negative kAcc
  // bends the course to the left.
  SetSpeedAcc(o, GetSpeedAcc(o) + BS_Vec2{kAcc, 0});
}
template <int kSpinPis>
void FallSpinning(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, 500, 0);
  // The spin is given in multiples of pi. Rows 50 and 52 use opposite signs for both spin and
  // curve, which makes them mirror images.
  Spin(o, kSpinPis * kPi);
}
void pattern_timer_cb_51(BarrageObj* o, int) {
  Shots(o, 50).Launch();
  if (Last(o, 0, 10)) Die(o);
}

// Two rings in turn, four in all.
void pattern_timer_cb_54(BarrageObj* o, int slot) {
  // 24 shots stand 15 degrees apart, so a start at 15 covers the same directions as 0, and 7 lies
  // about halfway between them.
  Shots(o, 1, slot % 2).Ring(24, 300, slot % 2 ? 15 : 7);
  if (slot == 3) return Die(o);
  // Each slot arms the next, which gives four rings 200 apart although the table starts slot 0
  // alone.
  Arm(o, slot + 1, 200);
}

void pattern_timer_cb_61(BarrageObj* o, int) {
  // The slot is not read: both timers of row 61 fire the same kind of shot, twelve in all.
  const int deg = 3 - Rand(6);
  Shots(o, 60).Fire(500, deg);
}

void pattern_timer_cb_62(BarrageObj* o, int) {
  const float aim = Aim(o);
  Shots(o, 63).Fire(400, aim).Fire(400, aim + 20).Fire(400, aim - 20);
  Die(o);
}

// A diamond of shots: 1, 2, 2, 2 and 1.
void pattern_timer_cb_64(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 0, 60, 5);
  constexpr int widths[] = {0, 3, 6, 3, 0};
  // The limit of 4 keeps the index inside the table should a further tick come.
  const int n = Count(o, 0), width = widths[std::min(n, 4)];
  Shots shots(o, 2, 0, 200);
  shots.From(Kept(o, 2)).Fire(400, width);
  // At width 0 both shots would lie on top of each other, so the tips of the diamond get one.
  if (width > 0) shots.Fire(400, -width);
  if (n >= 4) Die(o);
}

void pattern_timer_cb_65(BarrageObj* o, int slot) {
  // Twelve shots are 30 degrees apart; the second ring starts at 15 and fills the gaps.
  Shots(o, 1).Ring(12, 550, slot == 0 ? 0 : 15);
  if (slot == 1) return Die(o);
  Arm(o, 1, 150);
}

// Five fans of five, each followed by a fan of three. The first uses whole degrees, the second halves.
void pattern_timer_cb_66(BarrageObj* o, int slot) {
  if (slot == 0) {
    Shots fan(o, 1);
    for (int deg : {-45, -22, 0, 22, 45}) fan.Fire(600, deg);
    // 200 is shorter than the 800 between fans of five, so each three comes before the next five.
    // The end is counted there, or the last three would be lost.
    Arm(o, 1, 200);
  } else {
    Shots(o, 1, 1).Fan(3, 600, -22.5f, 22.5f);
    if (Last(o, 0, 5)) Die(o);
  }
}

// Pairs that whirl about a point that flies off.
void pattern_timer_cb_67(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 0, 200, 3);
  // One draw serves both bullets: as their common heading it also moves the centre of their orbit,
  // and two values would tear the pair apart.
  const int way = ToInt(FloatVar(o, 0) + float(Rand(30)) - 15);
  Shots(o, 68).With(PointBlock(GetPos(o)).SetInt(3, way)).Launch(Polar(15, 90)).Launch(Polar(15, 270));
  if (Last(o, 0, 3)) Die(o);
}
// The centre starts at the point handed over by the emitter and itself moves at 450 along the
// given heading.
void pattern_timer_cb_68(BarrageObj* o, int) { Orbit(o, GivenPoint(o), 300, Polar(450, GetIntParam(o, 3))); }
void setup_68(BarrageObj* o, const PatternStart&) {
  Spin(o, 2 * kPi);
  SetSpeed(o, BS_Vec2{});
}

// The given value turns the pair's headings in degrees, but its muzzles in radians.
void pattern_timer_cb_69(BarrageObj* o, int slot) {
  // A value of 1 gives headings of -14 and 16 degrees, while side is about 57.3, so the muzzles
  // lie at about -32.7 and 147.3.
  const float way = FloatVar(o, 0), side = Degrees(way);
  Shots(o, 1, slot).Fire(400, way - 15, Polar(30, side - 90)).Fire(400, way + 15, Polar(30, side + 90));
  if (slot == 1) return Die(o);
  Arm(o, 1, 200);
}
void pattern_timer_cb_70(BarrageObj* o, int) {
  const float way = FloatVar(o, 0);
  const BS_Vec2 ahead = Polar(20, way);
  // Swapping the parts and negating one turns ahead by a quarter either way, so two parallel shots
  // start 40 apart.
  Shots(o, 1).Fire(400, way, {-ahead.y, ahead.x}).Fire(400, way, {ahead.y, -ahead.x});
  Die(o);
}
void pattern_timer_cb_71(BarrageObj* o, int) { Shots(o, 1).Fire(400, FloatVar(o, 0)); }

// A triangle of six, its tip below.
void pattern_timer_cb_72(BarrageObj* o, int) {
  Shots shots(o, 1);
  // Rows of three, two and one at heights 0, -30 and -60. All get the same speed, so the shape
  // holds as it falls.
  for (BS_Vec2 place : {BS_Vec2{0, 0}, {20, 0}, {-20, 0}, {0, -60}, {10, -30}, {-10, -30}})
    shots.Fire({0, -400}, place);
  Die(o);
}
void pattern_timer_cb_75(BarrageObj* o, int) {
  // The kept value is in radians here and is converted once, for headings and muzzles alike.
  const float way = Degrees(FloatVar(o, 1));
  Shots(o, 2).Fire(350, way, Polar(30, way + 90)).Fire(350, way, Polar(30, way - 90));
  Die(o);
}

// clang-format off
constexpr Pattern kFrom40[] = {
    {40, 213, Emitter, pattern_timer_cb_40, {{0, 100, 5}, {2, 200, 1}}},
    {41, 200, Bullet, ScaleSpeed<5>, {{0, 200, 1}}},
    {42, 200, Emitter, pattern_timer_cb_42, {{0, 20, 1}, {1, 400, 1}}, As<KeepAim{.aim = 0, .start = 1}>},
    {43, 200, Bullet, ScaleSpeed<3>, {{0, 200, 1}}},
    {44, 200, Emitter, AimedLine<300>, {{0, 33, 6}}, As<KeepAim{.aim = 1, .start = 1}>},
    {45, 200, Bullet, ScaleSpeed<20>, {{0, 200, 1}}},
    {46, 200, Emitter, pattern_timer_cb_46, {{0, 50, 90}, {1, 50, 90}}},
    {47, 200, Emitter, pattern_timer_cb_47, {{0, 20, 150}, {2, 150, 1}, {4, 300, 1}}},
    {48, 213, Bullet, nullptr, {}, setup_48},
    {49, 213, Emitter, pattern_timer_cb_49, {{0, 1000, 4}}},
    {50, 213, Bullet, Curve<-80>, {{0, 100, 1}}, FallSpinning<4>},
    {51, 213, Emitter, pattern_timer_cb_51, {{0, 80, 10}}},
    {52, 213, Bullet, Curve<80>, {{0, 100, 1}}, FallSpinning<-4>},
    {53, 213, Emitter, LaunchCurvedPairs<10>, {{0, 80, 10}}},
    {54, 213, Emitter, pattern_timer_cb_54, {{0, 20, 1}}},
    {55, 213, Bullet, ChangeSpeed<300>, {{0, 20, 1}}},
    {56, 213, Emitter, ThreeThenTwo, {{0, 200, 2}}},
    {57, 213, Emitter, As<TwoRays{.pattern = 59, .speed = 150, .second = 30}>, {{0, 50, 8}}},
    {58, 213, Emitter, As<TwoRays{.pattern = 59, .speed = 150, .second = 30}>, {{0, 50, 8}}},
    {59, 213, Bullet, ChangeSpeed<700>, {{0, 200, 1}}},
    {60, 213, Bullet, nullptr, {}, Spinning<-4>},
    {61, 213, Emitter, pattern_timer_cb_61, {{0, 50, 6}, {1, 100, 6}}},
    {62, 208, Emitter, pattern_timer_cb_62, {{0, 16, 1}}},
    {63, 208, Bullet},
    {64, 208, Emitter, pattern_timer_cb_64, {{1, 16, 1}}, KeepStart<2>},
    {65, 208, Emitter, pattern_timer_cb_65, {{0, 16, 1}}},
    {66, 208, Emitter, pattern_timer_cb_66, {{0, 800, 5}}},
    {67, 208, Emitter, pattern_timer_cb_67, {{1, 16, 1}}, KeepValue<0>},
    {68, 208, Bullet, pattern_timer_cb_68, {{0, 15, 1}}, setup_68},
    {69, 208, Emitter, pattern_timer_cb_69, {{0, 16, 1}}, KeepValue<0>},
    {70, 213, Emitter, pattern_timer_cb_70, {{0, 10, 1}}, KeepValue<0>},
    {71, 213, Emitter, pattern_timer_cb_71, {{0, 10, 1}}, KeepValue<0>},
    {72, 213, Emitter, pattern_timer_cb_72, {{0, 10, 1}}},
    {73, 213, Emitter, As<LastFan{.pattern = 1, .shots = 3, .speed = 350, .first = -30, .step = 30}>, {{0, 10, 1}}},
    {74, 213, Emitter, As<FallingPair{.speed = 300, .times = 2}>, {{0, 100, 2}}},
    {75, 213, Emitter, pattern_timer_cb_75, {{0, 200, 1}}, KeepValue<1>},
};

}  // namespace

// A pattern's number is not its index: number 40 stands at index 0.
std::span<const Pattern> Patterns40To75() { return kFrom40; }
