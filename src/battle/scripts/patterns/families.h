#pragma once
#include "battle/scripts/words.h"

// Handlers and set-ups that recur under other numbers, also across files. Constants are whole numbers.

inline void StopAccelerating(BarrageObj* o, int) { SetSpeedAcc(o, BS_Vec2{}); }

// A stream that goes straight for 20 shots, then opens to 5 degrees and swings to and fro. fire is one shot
// of it.
template <void (*fire)(BarrageObj*, int deg)>
void SwingingStream(BarrageObj* o, int slot) {
  if (slot == 0) {
    fire(o, 0);
    if (Last(o, 0, 20)) Arm(o, 1, 80, 6);
  } else if (slot == 1) {
    const int n = Count(o, 1);
    fire(o, n);
    if (n >= 5) Stop(o, 1), Arm(o, 2, 80, 10);
  } else if (slot == 2) {
    const int n = Count(o, 1, -3);
    fire(o, n - 2);
    if (n <= -3) Stop(o, 2), Arm(o, 3, 80, 10);
  } else if (slot == 3) {
    const int n = Count(o, 1, 3);
    fire(o, n + 2);
    if (n >= 3) Stop(o, 3), Arm(o, 2, 80, 10);
    if (Last(o, 2, 60)) Die(o);
  }
}

// Two wheels of five streams each: the right one first, 100 units beside the start, then the left one. The
// even slots are the streams, 0 to 8 on the right; the odd ones start the streams after the first.
inline void KeepWheels(BarrageObj* o, const PatternStart&) {
  Keep(o, 1, GetPos(o) + BS_Vec2{100, 0});
  Keep(o, 12, GetPos(o) - BS_Vec2{100, 0});
}
template <int kMs, int kSpeed = 800, int kTurn = 20, int kShots = 35, int kLeftChild = 0, int kLast = 35>
void TwoWheels(BarrageObj* o, int slot) {
  if (slot % 2) return Arm(o, slot + 1, kMs, kShots);
  const bool right = slot < 10;
  const int n = Count(o, slot == 18 ? 0 : 3 + slot / 2), turn = right ? kTurn * n : -kTurn * n;
  Shots(o, 1, right ? 0 : kLeftChild)
      .From(Kept(o, right ? 1 : 12))
      .Fire(kSpeed, (right ? 150 + slot : 220 - slot) + turn, Polar(100, (right ? 240 : 120) + turn));
  if (slot == 18 && n >= kLast - 1) Die(o);
}

// Flies out, then swings about its start on a widening arc, and after a while flies on along it.
template <int kDegreesPerSecond, int kMs = 1000, int kOutward = 100>
void SwingAboutStart(BarrageObj* o, int slot) {
  if (slot == 1) return LeaveOrbit(o);
  SetRDelta(o, kOutward);
  Orbit(o, Kept(o, 0), kDegreesPerSecond);
  Arm(o, 1, kMs);
}

// Bullets that park on an arc around the point where their emitter was started, wait for each other there and
// leave together in a fan. The emitter hands each its number.
inline void KeepGivenStart(BarrageObj* o, const PatternStart& start) {
  FloatVar(o, 0) = start.m_oPos.x;
  FloatVar(o, 1) = start.m_oPos.y;
}
template <int kBullet, int kAtOnce = 1>
void ParkBullets(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  Shots shots(o, kBullet);
  shots.From({FloatVar(o, 0), FloatVar(o, 1)});
  for (int i = 0; i < kAtOnce; ++i) shots.With(ExtraParam().SetInt(0, Count(o, 0))).Launch();
}
template <int kFirst, int kStep, int kSpinPis>
void ParkOnArc(BarrageObj* o, const PatternStart& start) {
  const int n = IntVar(o, 0) = start.m_oExtra.GetInt(0);
  o->m_oAttr.Position = start.m_oPos;
  o->ShiftToStandby(start.m_oPos + Polar(150, kFirst + kStep * n), 300, 40);
  Arm(o, 0, (6 - n) * 80 + 450);
  Spin(o, kSpinPis * kPi);
}
template <int kFirst, int kStep>
void LeavePark(BarrageObj* o, int) {
  SetSpeed(o, 1500, kFirst + kStep * IntVar(o, 0));
}

// Spins about a given point that passes by the hero at a right angle to the line of sight.
template <int kSpeed, int kSide, int kDegreesPerSecond>
void SpinPastHero(BarrageObj* o, int) {
  const BS_Vec2 centre = GivenPoint(o);
  Orbit(o, centre, kDegreesPerSecond, Polar(kSpeed, AimFrom(centre) + kSide));
}

// Arms of a spiral, a quarter turn apart; slots from 4 on shoot a step further on with child 1. The first arm
// begins at kFirst, from the right.
template <int kRow, int kSpeed, int kShots, int kStep = 10, int kPattern = 10000, int kFirst = 360>
void SpiralArm(BarrageObj* o, int slot) {
  const int arm = slot % 4, second = slot / 4;
  const int turn = Count(o, 2 * arm + 1, kStep);
  Shots(o, kPattern, second, kRow).Fire(PolarFromRight(kSpeed, kFirst - 90 * arm - 20 * second - turn));
  if (Last(o, 2 * arm, kShots)) Die(o);
}

// A yin and yang of bullets that stand where they are started: the circle with child 0, the wave through it
// with child 1, the two eyes with child 2.
inline void YinYang(Shots& shots, float radius, int wave) {
  const float half = radius / 2, step = 180.f / float(wave - 1);
  const BS_Vec2 up{0, half}, down{0, -half};
  shots.Child(0).LaunchRing(12, radius);
  shots.Child(1);
  for (int i = 0; i < wave; ++i)
    shots.Launch(up + Polar(half, step * i)).Launch(down + Polar(half, step * i + 180));
  shots.Child(2).Launch(up).Launch(down);
}

// A wheel of twelve 40377, which turn about its hub. Nearer than one unit to the hub they would all turn as
// one.
inline void Wheel(BarrageObj* o, int) {
  const BS_Vec2 hub = Kept(o, 0);
  Shots shots(o, 40377);
  shots.From(hub);
  for (int i = 0; i < 12; ++i)
    shots.Child(i % 2).With(PointBlock(hub).SetInt(3, i)).FireAsIs(Polar(1.01f, 30 * i));
}

// On at its heading, at another speed.
template <int kSpeed>
void ChangeSpeed(BarrageObj* o, int) {
  Go(o, kSpeed);
}
template <int kFirstSpeed, int kMs, int kSpeed>
void ChangeSpeedTwice(BarrageObj* o, int slot) {
  Go(o, slot == 0 ? kFirstSpeed : kSpeed);
  if (slot == 0) Arm(o, 1, kMs);
}
inline void FlyBack(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  SetSpeed(o, -GetSpeed(o));
}

// How long braking takes from one speed to another. Tuned values may be anything.
inline int BrakingMs(float from, float to, float rate) {
  return rate == 0 ? 0 : std::max(0, ToInt((from - to) / rate * 1000));
}
// A bullet that brakes to its cruising speed. All its numbers can be tuned, the first speed under its
// launcher.
template <int kOwn, int kLauncher, int kFirstSpeed, int kSpeed, int kRate>
void BrakeToCruise(BarrageObj* o, int slot) {
  if (slot == 1) return StopAccelerating(o, slot);
  const float rate = Tuned("speedacc", kOwn, kRate);
  SetSpeedAcc(o, rate, Heading(o) + 180);
  Arm(o, 1, BrakingMs(Tuned("speed", kLauncher, kFirstSpeed), Tuned("speed", kOwn, kSpeed), rate));
}

// Four aimed fans from the left and the right muzzle in turn, of the pattern with the next number. kLeft and
// kRight: how many half steps before the aim a fan begins.
template <int kOwn, int kShots, int kSpeed, int kSpread, int kLeft, int kRight, int kMs>
void AimedFromMuzzles(BarrageObj* o, int slot) {
  const bool left = slot % 2 == 0;
  const float speed = Tuned("speed", kOwn, kSpeed), spread = Tuned("anglesub", kOwn, kSpread);
  const float first = Aim(o) - (left ? kLeft : kRight) / 2.f * spread;
  Shots(o, kOwn + 1).Fan(kShots, speed, first, spread, {left ? -40.f : 40.f, 0});
  if (slot == 3) return Die(o);
  Arm(o, slot + 1, kMs);
}

// A fan, 30 degrees from shot to shot, about the direction that the skill gave (KeepValue<0>).
inline void GivenFan(BarrageObj* o, int pattern, int n, float speed, int child = 0) {
  Shots(o, pattern, child).Fan(n, speed, Degrees(FloatVar(o, 0)) - float(15 * (n - 1)), 30);
}

// Four fans of five, fired twice; the next two volleys are turned by a step.
template <int kTurn, int kVolleys, int kMs>
void DoubleTap(BarrageObj* o, int slot) {
  const int first = std::max(kTurn * (slot / 2) - 50, -65);
  Shots shots(o, 1);
  for (int i = 0; i < 4; ++i) shots.Fan(5, 400, first + 30 * i, 4);
  if (slot == kVolleys - 1) return Die(o);
  Arm(o, slot + 1, slot % 2 ? kMs : 40);
}

// Creeps down and turns after the hero.
template <int kChaseMs>
void CreepAndChase(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, -1});
  ChaseHero(o, 20, kChaseMs, 500);
}
inline void TurnToHero(BarrageObj* o, const PatternStart&) { ChaseHero(o, 1, 1, 50); }
inline void AimAtHero(BarrageObj* o, const PatternStart&) {
  AimAt(o, GetHeroPosition(), 0, BarragePathType::Straight);
}
inline void Whirling(BarrageObj* o, const PatternStart&) { Spin(o, 180); }
template <int kDegreesPerSecond>
void KeepOmega(BarrageObj* o, const PatternStart&) {  // for those whose row lets them orbit
  SetAngleSpeed(o, kDegreesPerSecond);
}

// Set-ups of bullets with a course of their own, whatever they were fired with.
template <int kX, int kY>
void SetOff(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {kX, kY});
}
template <int kX, int kY, int kAccX, int kAccY, int kFadeInMs = 0>
void Drift(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {kX, kY});
  SetSpeedAcc(o, {kAccX, kAccY});
  if (kFadeInMs > 0) ChangeTransparency(o, 0, 1, kFadeInMs, 1);
}
template <int kPercent, int kMs>
void Growing(BarrageObj* o, const PatternStart&) {
  BarrageScaleTo(o, kPercent / 100.f, kMs);
}

// A point anywhere in a field of this size.
inline BS_Vec2 Anywhere(int width, int height) {
  const int x = Rand(width), y = Rand(height);
  return {float(x), float(y)};
}
// Bullets anywhere across the screen, up to 200 units below a height.
inline void Rain(BarrageObj* o, int pattern, int n, float top) {
  Shots drops(o, pattern);
  for (int i = 0; i < n; ++i) {
    const BS_Vec2 drop = Anywhere(640, 200);
    drops.From({drop.x, top - drop.y}).Launch();
  }
}

// One stream, which may turn from shot to shot. Slot 1 ends it.
template <int kPattern, int kSpeed, int kFirst, int kStep = 0>
void Stream(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  Shots(o, kPattern).Fire(kSpeed, kFirst + kStep * Count(o, 0));
}

// Steps aside and shoots up the screen.
inline void SidestepSprite(BarrageObj* o, const PatternStart&) { HoldSprite(o, 110); }
template <int kX, int kMs>
void Sidestep(BarrageObj* o, int slot) {
  if (slot == 1) return SetSpeed(o, {0, 500}), SetSpeedAcc(o, {0, 1400});
  o->ShiftToStandby(GetPos(o) + BS_Vec2{kX, 0}, kMs, 40);
  Arm(o, 1, kMs + 100);
}

// One bullet, at the velocity of the emitter's row.
template <int kPattern>
void FireOne(BarrageObj* o, int) {
  Shots(o, kPattern).FireAsIs();
}
// A few bullets of one kind at these headings, in place of itself.
template <int kPattern, int kSpeed, int... kHeadings>
void Split(BarrageObj* o, int) {
  Shots shots(o, kPattern);
  (shots.Fire(kSpeed, kHeadings), ...);
  Die(o);
}

// A stream from each side of the screen, mirrored.
inline void SideGuns(BarrageObj* o, int deg) { Shots(o, 1).Pair(800, deg, {-150, 0}); }

// Rises, pushed to one side.
template <int kSpeed, int kAcross>
void RiseAcross(BarrageObj* o, int) {
  EnableAutoAngle(o, true);
  SetSpeed(o, {0, kSpeed});
  SetSpeedAcc(o, {kAcross, 0});
}

// Twelve pairs all around, each bullet of a pair with its own first heading.
inline void PairedRing(Shots& shots, int first, int second) {
  for (int deg = 0; deg < 360; deg += 30) shots.Fire(300, first + deg).Fire(300, second + deg);
}
// Three rings, the middle one turned by half a step. The two faster ones may have children of their own.
inline void TripleRing(BarrageObj* o, int middle = 0, int outer = 0) {
  Shots slow(o, 127), medium(o, 127, middle), fast(o, 127, outer);
  for (float deg = 0; deg < 360; deg += 15)
    slow.Fire(200, deg), medium.Fire(350, deg + 7.5f), fast.Fire(500, deg);
}

// Two chains of ever faster shots that cross: slots 0 to 5 on the left, 7 to 11 on the right. Each round is
// narrower.
template <int kSide, int kSpeed, int kFaster, int kAcc = 0>
void CrossingChains(BarrageObj* o, int slot) {
  const bool left = slot < 6;
  const int link = slot % 6, turn = Count(o, slot, 5) - 30, deg = left ? turn : -turn;
  Shots shots(o, 10175, 0, 400);
  if (kAcc != 0) shots.Acc(kAcc * (link + 1), deg);
  shots.Fire(kSpeed + kFaster * link, deg, {left ? -1.f * kSide : 1.f * kSide, 0});
  if (link < 5) Arm(o, slot + 1, 80);
}

// Two fans about the given direction, of the two patterns after kKey, whose tuned speed they have.
template <int kKey, int kFirst, int kSecond, int kSpeed>
void TwoGivenFans(BarrageObj* o, int slot) {
  GivenFan(o, kKey + 1 + slot, slot == 0 ? kFirst : kSecond, Tuned("speed", kKey, kSpeed));
  slot == 0 ? Arm(o, 1, 100) : Die(o);
}

// One fan, or a ring with a gap. Slot 1 ends the emitter.
template <int kPattern, int kShots, int kSpeed, int kFirst, int kStep, int kRow = Shots::kOwnRow>
void OneFan(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  Shots(o, kPattern, 0, kRow).Fan(kShots, kSpeed, kFirst, kStep);
}
// A closed ring in place of itself.
template <int kPattern, int kShots, int kSpeed, int kFirst = 0, int kRow = Shots::kOwnRow>
void Burst(BarrageObj* o, int) {
  Shots(o, kPattern, 0, kRow).Ring(kShots, kSpeed, kFirst);
  Die(o);
}

// Sweeps of ten shots across and back; the last shot of one starts the next. Slot 2 ends them at the latest.
template <int kSpeed, int kFirst, int kStep, int kLastSlot = 1, int kBelow = 0>
void SweepToAndFro(BarrageObj* o, int slot) {
  if (slot == 2) return Die(o);
  const int n = Count(o, slot), step = slot == 1 ? 10 - n : n;
  Shots(o, 10000).Fire(kSpeed, kFirst + kStep * step, {0, -kBelow});
  if (n >= 9) slot == kLastSlot ? Die(o) : Arm(o, slot == 0 ? 1 : 3, 40, 10);
}

// Slots 0, 2 and 3 fire a shot each, side by side, and turn with every firing. Slot 1 ends them.
template <int kSpeed, int kFirst, int kSpread, int kTurn, int kX = 0, int kY = 0>
void TurningThree(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  const int first = kFirst + kSpread * std::max(0, slot - 1);
  Shots(o, 10000).Fire(kSpeed, first + kTurn * Count(o, slot), {kX, kY});
}

// Three series of five rings which turn, each with its own child. Slots 2 and 4 start the later ones.
template <int kPattern, int kShots, int kSpeed, int kTurn>
void TurningRingSeries(BarrageObj* o, int slot) {
  if (slot == 2 || slot == 4) return Arm(o, slot - 1, 100, 5);
  const int n = Count(o, slot);
  Shots(o, kPattern, (slot + 1) / 2).Ring(kShots, kSpeed, 180 / kShots + kTurn * n);
  if (slot == 3 && n >= 4) Die(o);
}

// Two guns that sweep through each other's field and back, and a ring (slot 4).
template <int kSide>
void SweepingGuns(BarrageObj* o, int slot) {
  if (slot == 4) return void(Shots(o, 20069, 1).Ring(12, 250));
  constexpr int steps[] = {1, -3, 3, -3}, ends[] = {12, -2, 12, -15}, leads[] = {0, -2, 2, -2};
  const int sweep = Count(o, 0, steps[slot]) + leads[slot];
  Shots shots(o, 1);
  for (int i = 0; i < 6; ++i) {
    shots.Fire(900, 60 - 3 * sweep - 6 * i, {-kSide, 0});
    shots.Fire(900, 2 * sweep - 60 + 4 * i, {kSide, 0});
  }
  if (slot % 2 ? IntVar(o, 0) > ends[slot] : IntVar(o, 0) < ends[slot]) return;
  if (slot == 3) return Die(o);
  Stop(o, slot);
  Arm(o, slot + 1, 80, slot == 2 ? 30 : 12);
}

// Fans of three and of two in turn, from the start (KeepStart<1>).
template <int kPattern, int kSpeed, int kStep>
void ThreesAndTwos(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 120, 2);
  Shots fan(o, kPattern);
  fan.From(Kept(o, 1));
  if (slot == 1) return void(fan.Fan(2, kSpeed, -kStep / 2, kStep));
  fan.Fan(3, kSpeed, -kStep, kStep);
  if (Last(o, 0, 3)) Die(o);
}
// Fans of four and of three in turn, from below the emitter.
template <int kSpeed, int kStep, int kTimes>
void FoursAndThrees(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 500, kTimes);
  const int n = slot == 0 ? 4 : 3;
  Shots(o, 1).Fan(n, kSpeed, -kStep * (n - 1) / 2, kStep, {0, -100});
}

// A ring, each shot of which is split in two by some degrees.
inline void SplitRing(Shots ring, int n, int first, int split) {
  for (int deg = first; deg < first + 360; deg += 360 / n) {
    ring.Fire(300, deg + split);
    if (split > 0) ring.Fire(300, deg - split);
  }
}
// A ring, then two that split it to both sides; the same again half a step on.
template <int kPattern, int kShots>
void SplitRings(BarrageObj* o, int slot) {
  constexpr int step = 360 / kShots;
  SplitRing(Shots(o, kPattern), kShots, slot < 3 ? step / 2 : step, slot % 3 * 3);
  if (slot == 5) Die(o);
}

// A fan of seven, shot by shot.
template <int kPattern, int kSpeed>
void QuickFan(BarrageObj* o, int) {
  const int n = Count(o, 0);
  Shots(o, kPattern).Fire(kSpeed, 5 * n - 15);
  if (n >= 6) Die(o);
}

// An aimed diamond (KeepAim<1, 2>): 1, 2, 2, 2 and 1 shots.
template <int kPattern>
void AimedDiamond(BarrageObj* o, int) {
  constexpr int widths[] = {0, 2, 4, 2, 0};
  const int n = Count(o, 0), width = widths[std::min(n, 4)];
  Shots shots(o, kPattern);
  shots.From(Kept(o, 2)).Fire(300, FloatVar(o, 1) + width);
  if (width > 0) shots.Fire(300, FloatVar(o, 1) - width);
  if (n >= 4) Die(o);
}

// How far aside a line at 30 degrees leads over this height.
inline float Aslant(int height) { return float(height) * float(Tangent(0.52359873)); }
// A diamond of falling shots, from the start (KeepStart<0>).
template <int kPattern, int kSpeed, int kStep>
void FallingDiamond(BarrageObj* o, int slot) {
  if (slot == 7) return Die(o);
  Shots shots(o, kPattern);
  shots.From(Kept(o, 0));
  const int height = kStep * std::min(slot, 6 - slot);
  height == 0 ? shots.FireY(kSpeed) : shots.PairY(kSpeed, {Aslant(height), 0});
}

// Two streams that fall straight, then swing outward and back.
template <int kPattern>
void SwayingStreams(BarrageObj* o, int slot) {
  const bool left = slot < 2;
  const BS_Vec2 muzzle{left ? -70.f : 70.f, 0};
  const int n = Count(o, slot);
  if (slot % 2 == 0) {
    Shots(o, kPattern).Fire(200, 0, muzzle);
    if (n >= 7) Arm(o, slot + 1, 150, 11);
    return;
  }
  const int deg = 2 * std::min(n, 12 - n);
  Shots(o, kPattern).Fire(200, left ? deg : -deg, muzzle);
  if (slot == 1 && n >= 10) Die(o);
}

// Two six-armed stars that turn against each other; slot 2 starts the second.
template <int kPattern>
void OpposedStars(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 100, 5);
  Shots(o, kPattern).Ring(6, 200, 30 + Count(o, slot, slot == 0 ? 10 : -10));
  if (slot == 1 && Last(o, 3, 5)) Die(o);
}

// Two chains of ever faster shots, five times.
template <int kSpeed>
void FiveCrossingChains(BarrageObj* o, int slot) {
  CrossingChains<100, kSpeed, 150>(o, slot);
  if (slot == 11 && Last(o, 12, 5)) Die(o);
}

// Pairs that open as they turn outward from two muzzles, a single pair, and the sweep once more. Tuned.
template <int kKey, int kSteps, int kSpeed, int kTurn, int kPauseMs>
void SweepOutwardTwice(BarrageObj* o, int slot) {
  if (slot == 3) return Arm(o, 2, 50, kSteps);
  const int n = slot == 1 ? 1 : Count(o, slot);
  const float turn = float(n) * Tuned("angleturn", kKey, kTurn);
  Shots(o, 2).Pair(Tuned("speed", kKey, kSpeed), turn, {-40, 0});
  if (slot == 1) return Arm(o, 3, 50);
  if (n >= kSteps - 1) slot == 0 ? Arm(o, 1, kPauseMs) : Die(o);
}

// Three volleys about the heading in float variable 0. Each shot's place is in tuned spreads from it.
using Volley = std::initializer_list<float>;
inline void ThreeVolleys(BarrageObj* o, int slot, int pattern, int key, float speed, float spread,
                         const Volley (&volleys)[3]) {
  const float tunedSpeed = Tuned("speed", key, speed), tunedSpread = Tuned("anglesub", key, spread);
  Shots shots(o, pattern);
  for (float place : volleys[slot]) shots.Fire(tunedSpeed, FloatVar(o, 0) + place * tunedSpread);
  slot == 2 ? Die(o) : Arm(o, slot + 1, 150);
}

// Circles a given point that moves off in a given direction; the circle widens.
inline void CircleOnTheWay(BarrageObj* o, float degreesPerSecond, float speed, float widening) {
  SetRDelta(o, widening);
  Orbit(o, GivenPoint(o), degreesPerSecond, Polar(speed, Degrees(GetFloatParam(o, 1))));
}

// Fans of three outward from both sides; every four seconds the other two take over.
inline void pattern_timer_cb_10168(BarrageObj* o, int slot) {
  Shots shots(o, 10000, 0, 400);
  const BS_Vec2 left{-200, 0}, right{200, 0};
  switch (slot) {
    case 0: shots.Fan(3, 300, -60, 20, right); break;
    case 1: shots.Fan(3, 300, 20, 20, left); break;
    case 2: shots.Fan(3, 300, -50, 20, right); break;
    case 3: shots.Fan(3, 300, 10, 20, left); break;
    case 4: Arm(o, 2, 200, 20), Arm(o, 3, 200, 20); break;
    case 5: Arm(o, 0, 200, 10), Arm(o, 1, 200, 10); break;
  }
}

inline void LaunchSidekicks(BarrageObj* o) {
  Shots(o, 10149, 1).Launch({-100, 0}).Of(10147).Launch({100, 0});
}
// Crosses or stars that turn a little from one to the next, forward and back by turns, and launchers at the
// sides.
template <int kShots, int kSpeed, int kTurn, int kTimes>
void TurningCrosses(BarrageObj* o, int slot) {
  const auto cross = [o](int first) { Shots(o, 10000, 0, 213).Ring(kShots, kSpeed, first); };
  switch (slot) {
    case 0:
    case 8: cross(45 - kTurn); break;
    case 1:
    case 7: cross(45); break;
    case 2:
    case 6: cross(45 + kTurn); break;
    case 3: Arm(o, 1, 80, kTimes); break;
    case 4: Arm(o, 2, 80, kTimes); break;
    case 5: Arm(o, 0, 80, kTimes), Arm(o, 3, 100), Arm(o, 4, 200); break;
    case 9: Arm(o, 7, 80, kTimes); break;
    case 10: Arm(o, 8, 80, kTimes); break;
    case 11: Arm(o, 6, 80, kTimes), Arm(o, 9, 100), Arm(o, 10, 200); break;
    case 12: Arm(o, 11, 1400, 3); break;
    case 13: LaunchSidekicks(o); break;
    case 14: Arm(o, 13, 500, 10); break;
  }
}

// Two figures in one: it falls, leaves echoes, and rings fly apart from where it comes to rest.
template <int kFigure, int kRing, int kEcho, int kFall>
void FallingFigures(BarrageObj* o, int slot) {
  const BS_Vec2 centre = Kept(o, 1), rest = centre - BS_Vec2{0, kFall};
  if (slot == 0 || slot == 3) {
    Shots shots(o, slot == 0 ? kFigure : kEcho);
    YinYang(shots.From(centre).With(PointBlock(centre)), 80, 7);
    if (slot == 0) Arm(o, 3, 80, 5);
  } else if (slot == 2) {
    Arm(o, 1, 80, 3);
  } else if (slot == 1) {
    Shots shots(o, kRing, 3);
    shots.From(rest);
    for (int way = 0; way < 360; way += 45) {
      shots.With(ExtraParam().SetInt(3, way).SetInt(4, ToInt(rest.x)).SetInt(5, ToInt(rest.y)));
      shots.LaunchRing(8, 50);
    }
    if (Last(o, 0, 3)) Die(o);
  }
}

// A V of falling bullets and a falling launcher.
inline void pattern_timer_cb_10065(BarrageObj* o, int slot) {
  const float step = Aslant(40);
  Shots shots(o, 10000, 0, 300);
  shots.From(Kept(o, 0));
  switch (slot) {
    case 0: shots.FireY(-400); break;
    case 1:
    case 3: shots.PairY(-400, {step, 0}); break;
    case 2: shots.PairY(-400, {2 * step, 0}).FireY(-400); break;
    case 4: shots.Of(10039).Child(1).FireY(-400); break;
  }
}

// Streams up the screen: one in the middle, others beside it that turn aside shot by shot and begin anew.
inline void pattern_timer_cb_10197(BarrageObj* o, int slot) {
  const auto straight = [o](float speed) { Shots(o, 1).Fire(speed, 180); };
  const auto turning = [o, slot](float x, float speed, int turn, int child, int length) {
    Shots(o, 1, child).Fire(speed, 180 + turn * Cycle(o, slot, length), {x, 0});
  };
  const auto start = [o](std::initializer_list<int> streams, int ms, int times) {
    for (int stream : streams) Arm(o, stream, ms, times);
  };
  switch (slot) {
    case 0:
    case 21: straight(2000); break;
    case 1: turning(-30, 2000, -2, 1, 4); break;
    case 2: turning(30, 2000, 2, 1, 4); break;
    case 3: Arm(o, 0, 20), start({1, 2}, 30, 5); break;
    case 4: Arm(o, 0, 20), start({1, 2}, 100, 1); break;
    case 5: Arm(o, 0, 20), start({1, 2}, 20, 5); break;
    case 6: turning(-80, 4000, 4, 2, 4); break;
    case 7: turning(80, 4000, -4, 2, 4); break;
    case 8: start({12, 13, 14, 6, 7}, 50, 10); break;
    case 9: Shots(o, 10017, 3, 300).Ring(6, 1500, 0, {0, 80}); break;
    case 10: Shots(o, 10071, 3, 300).FireAsIs({0, 50}); break;
    case 11: Die(o); break;
    case 12: straight(4000); break;
    case 13: turning(-30, 4000, -2, 1, 4); break;
    case 14: turning(30, 4000, 2, 1, 4); break;
    case 15: turning(-80, 4000, 8, 2, 5); break;
    case 16: turning(80, 4000, -8, 2, 5); break;
    case 17: turning(-30, 4000, 8, 2, 5); break;
    case 18: turning(30, 4000, -8, 2, 5); break;
    case 19: start({12, 15, 16, 17, 18}, 50, 10); break;
    case 20: Arm(o, 21, 40), start({1, 2}, 30, 5); break;
  }
}

// Aimed pairs that open from one to the next, from the left and then from the right.
template <int kShots, int kMs, int kSpeed, int kWider, int kSide, int kPauseMs>
void OpeningPairs(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 2, kMs, kShots);
  const int n = Count(o, slot);
  const float aim = Aim(o);
  const BS_Vec2 ahead = Polar(kSpeed, aim), aside = Polar(kWider * n, aim + 90);
  const BS_Vec2 muzzle{slot == 0 ? -1.f * kSide : 1.f * kSide, 0};
  Shots(o, 1).Fire(ahead + aside, muzzle).Fire(ahead - aside, muzzle);
  if (n >= kShots - 1) slot == 0 ? Arm(o, 1, kPauseMs) : Die(o);
}

// Narrow fans all around, three times; the second time turned by 30 degrees.
template <int kFans, int kShots, int kSpeed, int kMs>
void ThreeRoundsOfFans(BarrageObj* o, int slot) {
  const int first = slot == 1 ? -36 : -6;
  for (int deg = 0; deg < 360; deg += 360 / kFans) Shots(o, 1).Fan(kShots, kSpeed, first + deg, 4);
  slot == 2 ? Die(o) : Arm(o, slot + 1, kMs);
}
