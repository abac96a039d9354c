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

// Arms of a spiral, a quarter turn apart; slots from 4 on shoot a step further on with child 1.
template <int kRow, int kSpeed, int kShots, int kStep = 10>
void SpiralArm(BarrageObj* o, int slot) {
  const int arm = slot % 4, second = slot / 4;
  const int turn = Count(o, 2 * arm + 1, kStep);
  Shots(o, 10000, second, kRow).Fire(PolarFromRight(kSpeed, 360 - 90 * arm - 20 * second - turn));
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
// kRight: how many steps before the aim a fan begins.
template <int kOwn, int kShots, int kSpeed, int kSpread, int kLeft, int kRight, int kMs>
void AimedFromMuzzles(BarrageObj* o, int slot) {
  const bool left = slot % 2 == 0;
  const float speed = Tuned("speed", kOwn, kSpeed), spread = Tuned("anglesub", kOwn, kSpread);
  const float first = Aim(o) - (left ? kLeft : kRight) * spread;
  Shots(o, kOwn + 1).Fan(kShots, speed, first, spread, {left ? -40.f : 40.f, 0});
  if (slot == 3) return Die(o);
  Arm(o, slot + 1, kMs);
}

// A fan, 30 degrees from shot to shot, about the direction that the skill gave (KeepValue<0>).
inline void GivenFan(BarrageObj* o, int pattern, int n, float speed) {
  Shots(o, pattern).Fan(n, speed, Degrees(FloatVar(o, 0)) - float(15 * (n - 1)), 30);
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
