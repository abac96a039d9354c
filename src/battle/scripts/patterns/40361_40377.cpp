/*
 * Builds flowers, spirals and wheels out of bullets that circle a given point, along with some
 * burning and braking shots. An emitter fixes a hub and passes it on with a running number; the
 * bullet orbits that hub and turns the number into a delay. Bullets fired one by one can so change
 * course or shoot at the same moment. Orbit, radius growth and straight flight are separate
 * settings, so each change of slot has to replace those of the slot before.
 */
#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

template <int kX>
void CatchFire(BarrageObj* o, int) {
  ShowParticleEffect(o, "particle/battle/firezi.plist", {kX, 0}, 0, 0, 0, 1, 0, false);
}
void pattern_timer_cb_40362(BarrageObj* o, int slot) {
  // The flame comes first, at 100 ms; slot 0 ends the acceleration at 500.
  slot == 1 ? CatchFire<30>(o, slot) : StopAccelerating(o, slot);
}

// Two crosses of close pairs, one between them, and the two again.
void pattern_timer_cb_40365(BarrageObj* o, int slot) {
  const float aim = Degrees(FloatVar(o, 0));
  Shots shots(o, 40327);
  // half is the distance of the two shots from their arm in degrees. Slots 0 and 2 use 10 and 0,
  // which gives lines at -10, 0 and 10, and slot 1 uses 5 to hit the gaps between them.
  const auto cross = [&](int half) {
    for (int arm = 0; arm < 360; arm += 90)
      shots.Fire(800, aim + float(arm - half), {0, -60}).Fire(800, aim + float(arm + half), {0, -60});
  };
  if (slot == 1)
    cross(5);
  else
    cross(10), cross(0);
  slot == 2 ? Die(o) : Arm(o, slot + 1, 200);
}

// A V that widens, closes and ends in a narrow stream.
void pattern_timer_cb_40366(BarrageObj* o, int slot) {
  if (slot == 3) return Arm(o, 2, 200, 3);
  const float speed = Tuned("speed", 40366, 400), turn = Tuned("angleturn", 40366, 6);
  Shots shots(o, 40367);
  const auto pair = [&](float deg) { shots.Pair(speed, deg + 4, {-40, 0}); };
  if (slot == 0) {
    const int n = Count(o, 1);
    pair(turn * float(n));
    if (n == 3) Arm(o, 1, 80);
  } else if (slot == 1) {
    // Closes the V in a single call. With a turn of 6, slot 0 has opened it to 4, 10, 16 and 22
    // degrees, and this fires 28, 20, 12 and 4 at once.
    for (int n = 3; n >= 0; --n) pair((turn + 2) * float(n));
    Arm(o, 3, 10);
  } else {
    pair(0);
    if (Last(o, 3, 3)) Die(o);
  }
}
void pattern_timer_cb_40367(BarrageObj* o, int) {
  ShowParticleEffect(o, "particle/battle/firehuang.plist", {10, 0}, 0, 0, 0, 1.2f, 0, false);
  BarrageScaleTo(o, 1, 1500);
}

// Circles a falling point, breaks away, comes to rest and circles again while it fades.
void pattern_timer_cb_40368(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Orbit(o, GivenPoint(o), -240, Polar(340, 0)); break;
    case 1: {
      const float heading = Heading(o);
      LeaveOrbit(o, 300);
      SetSpeedAcc(o, -200, heading);
      // It leaves at 300 and loses 200 a second, so after 1500 ms it is at rest and can go back to
      // circling without a jump in speed.
      Arm(o, 2, 1500);
      break;
    }
    case 2:
      SetSpeedAcc(o, BS_Vec2{});
      SetActionType(o, 1);
      ChangeTransparency(o, 1, 0, 2000, 1);
      Arm(o, 3, 2000);
      break;
    case 3: Die(o); break;
    case 4: SetCtSpeed(o, {}); break;
  }
}
void setup_40368(BarrageObj* o, const PatternStart& start) {
  SpinningPastEdges<-2>(o, start);
  // Turns 1 to 5 leave after 1000 to 1800 ms. Timer 4 stops the centre at 1000 ms, so later turns
  // go on circling a resting point.
  Arm(o, 1, 800 + 200 * GetIntParam(o, 3));
}
// A flower of two rings that turn against each other. The five bullets on each point leave one by one.
void pattern_timer_cb_40369(BarrageObj* o, int) {
  const BS_Vec2 hub = GetPos(o) - BS_Vec2{0, 50};
  Shots shots(o, 40343);
  shots.From(hub);
  const auto ring = [&](int n, float radius) {
    // n must divide 360, as 9 and 6 do. For 7 the step would be 51 and the loop would place an
    // eighth point.
    for (int deg = 0; deg < 360; deg += 360 / n)
      for (int turn = 1; turn <= 5; ++turn)
        shots.With(PointBlock(hub).SetInt(3, turn)).Fire(0, 0, Polar(radius, deg));
  };
  ring(9, 50);
  shots.Of(40368).Child(1);
  ring(6, 25);
  Die(o);
}

// Two spirals from one point, the second one turning the other way. All bullets of a spiral start to shoot at
// the same moment.
void pattern_timer_cb_40370(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 100, 30);
  const BS_Vec2 hub = Kept(o, 2);
  const int n = Count(o, slot) + 1;
  // Slot 0 fires 40371 with its number in parameter 3, slot 1 fires 40372 with it in parameter 4.
  // The param fields in the table rows have to match.
  Shots(o, 40371 + slot, slot).From(hub).With(PointBlock(hub).SetInt(3 + slot, n)).Fire(10, 0);
}
struct WaitForTheLast {
  int ms, param, spinPis = 0;
  void operator()(BarrageObj* o, const PatternStart&) const {
    InvalidOutCheck(o, true);
    if (spinPis != 0) Spin(o, spinPis * kPi);
    // Bullet n is fired 100 * n ms into its spiral and waits that much less. For 40371 this is
    // 8150 - 100 * n; the second spiral starts 3000 ms later and has 5150, so both reach slot 2 at
    // 8150 ms. The largest n must leave a positive wait: 60 in 40375 leaves 1500.
    Arm(o, 2, ms - 100 * GetIntParam(o, param));
  }
};
// Spirals out, then circles and shoots toward the centre; dies with its last shot.
template <int kSide, int kChild, int... kShotsAt>
void SpiralOutAndShoot(BarrageObj* o, int slot) {
  // Delays after slot 2 in ms. They must rise, since the last one also sets the end, and an empty
  // list does not compile.
  constexpr int times[] = {kShotsAt...};
  switch (slot) {
    case 0:
      SetRDelta(o, 50);
      Orbit(o, GivenPoint(o), 180 * kSide);
      break;
    case 1:
      SetRDelta(o, 0);
      SetAngleSpeed(o, 120 * kSide);
      break;
    case 2:
      // Slots from 4 on are shots and land in the default case, so a new state would need a number
      // that no shot uses. The end has the delay of the last shot and is armed after it.
      for (int i = 0; i < int(std::size(times)); ++i) Arm(o, 4 + i, times[i]);
      Arm(o, 3, times[std::size(times) - 1]);
      break;
    case 3: Die(o); break;
    default: Shots(o, 2, kChild).Fire(200, Heading(o) - 90 * kSide); break;
  }
}

void pattern_timer_cb_40373(BarrageObj* o, int slot) {
  if (slot == 1) return StopAccelerating(o, slot), Go(o, 200);
  BarrageScaleTo(o, 0.7f, 1000);
  // In the second before slot 1 a bullet fired at 300 comes down to 200, the value it then goes on
  // with.
  SetSpeedAcc(o, -100, Heading(o));
}

void pattern_timer_cb_40374(BarrageObj* o, int) {
  const BS_Vec2 hub = Kept(o, 1) - BS_Vec2{0, 120};
  const int n = Count(o, 0) + 1;
  Shots(o, 40375).From(hub).With(PointBlock(hub).SetInt(3, n)).Fire(10, 0);
  if (n >= 60) Die(o);
}
// Spirals out and back, until all turn inward together.
void pattern_timer_cb_40375(BarrageObj* o, int slot) {
  if (slot == 0) {
    SetRDelta(o, 60);
    Orbit(o, GivenPoint(o), -180);
    Arm(o, 1, 4500);
  } else if (slot == 1) {
    SetRDelta(o, -60);
  } else if (slot == 2) {
    // Bullets numbered above 30 get here before slot 1, n = 60 after 1500 ms, and so turn inward
    // while their circle still grows.
    const float heading = Heading(o);
    SetActionType(o, 0);
    SetSpeed(o, 300, heading + 90);
    Arm(o, 3, 5000);
  } else {
    Die(o);
  }
}

// Part of a wheel that falls and grows, stops and then shoots along its rim.
void pattern_timer_cb_40377(BarrageObj* o, int slot) {
  if (slot == 0) {
    // In the 1000 ms up to slot 1 the radius grows by 100 while the centre travels 400.
    SetRDelta(o, 100);
    Orbit(o, GivenPoint(o), -180, Polar(400, 0));
    Arm(o, 1, 1000);
  } else if (slot == 1) {
    SetRDelta(o, 0);
    // The centre has moved since the start, so the orbit is set anew around where it is now, this
    // time without a speed for it.
    Orbit(o, GetCtDelta(o), -180);
    Arm(o, 3, 600);
  } else if (slot == 3) {
    Arm(o, 2, 150, 20);
  } else {
    // The lowest bit of parameter 3 picks the child, so bullets with neighbouring numbers differ.
    Shots(o, 2, GetIntParam(o, 3) & 1).Fire(400, Heading(o));
    if (Last(o, 0, 20)) Die(o);
  }
}

// clang-format off
constexpr Pattern kFrom40361[] = {
    {40361, 213, Bullet, ChangeSpeed<325>, {{0, 800, 1}}, Spinning<2>},
    {40362, 213, Bullet, pattern_timer_cb_40362, {{1, 100, 1}, {0, 500, 1}}, SpeedingUp<600>},
    {40363, 213, Bullet, CatchFire<0>, {{0, 100, 1}}, Spinning<-4>},
    {40364, 400, Bullet, CatchFire<30>, {{0, 100, 1}}},
    {40365, 213, Emitter, pattern_timer_cb_40365, {{0, 10, 1}}, KeepValue<0>},
    {40366, 213, Emitter, pattern_timer_cb_40366, {{0, 50, 4}}},
    {40367, 213, Bullet, pattern_timer_cb_40367, {{0, 100, 1}}, As<Growing{.percent = 40, .ms = 100}>},
    {40368, 213, Bullet, pattern_timer_cb_40368, {{0, 0, 1}, {4, 1000, 1}}, setup_40368},
    {40369, 213, Emitter, pattern_timer_cb_40369, {{0, 0, 1}}},
    {40370, 213, Emitter, pattern_timer_cb_40370, {{0, 100, 30}, {2, 3000, 1}}, KeepStart<2>},
    {40371, 213, Bullet, SpiralOutAndShoot<1, 0, 500, 1500, 2500>, {{0, 0, 1}, {1, 4000, 1}},
     As<WaitForTheLast{.ms = 8150, .param = 3}>},
    {40372, 213, Bullet, SpiralOutAndShoot<-1, 1, 1422, 2422>, {{0, 0, 1}, {1, 2472, 1}},
     As<WaitForTheLast{.ms = 5150, .param = 4}>},
    {40373, 213, Bullet, pattern_timer_cb_40373, {{0, 1000, 1}, {1, 2000, 1}}},
    {40374, 213, Emitter, pattern_timer_cb_40374, {{0, 100, 60}}, KeepStart<1>},
    {40375, 213, Bullet, pattern_timer_cb_40375, {{0, 0, 1}}, As<WaitForTheLast{.ms = 7500, .param = 3, .spinPis = 2}>},
    {40376, 213, Emitter, Wheel, {{0, 0, 1}}, KeepStart<0>},
    {40377, 213, Bullet, pattern_timer_cb_40377, {{0, 0, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40361To40377() { return kFrom40361; }
