/*
 * Supplies the table rows for patterns 184 to 203, many of whose speeds, distances and angles are
 * looked up through Tuned under the pattern's own number. Emitters keep a given direction in the
 * float variable and fire volleys about it, while bullets set off fast and then brake to a slower
 * flight. Setup and callback of a braking bullet share that variable and the same tuning names, so
 * the two must be changed together.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// A shot that brakes after a set distance and flies on. Its heading is in the float variable.
template <int kOwn>
void BrakeAfterDistance(BarrageObj* o, int slot) {
  if (slot == 1) return StopAccelerating(o, slot);
  const float rate = Tuned("speedacc", kOwn, 1200);
  // Pushes against the stored heading until speed1 has fallen to speed2, when slot 1 ends the
  // brake. From 800 to 400 at 1200 takes a third of a second.
  SetSpeedAcc(o, rate, FloatVar(o, 0) + 180);
  Arm(o, 1, BrakingMs(Tuned("speed1", kOwn, 800), Tuned("speed2", kOwn, 400), rate));
}
template <int kOwn>
void SetOffTuned(BarrageObj* o, float heading) {
  const float speed = Tuned("speed1", kOwn, 800);
  SetSpeed(o, speed, heading);
  FloatVar(o, 0) = heading;
  // Turns the distance into a delay: 100 at speed 800 takes 125 ms. The test for zero speed keeps
  // the division from giving an infinite or undefined time.
  Arm(o, 0, speed == 0 ? 0 : ToInt(Tuned("distance", kOwn, 100) / speed * 1000));
}
void setup_190(BarrageObj* o, const PatternStart&) { SetOffTuned<190>(o, 0); }
void setup_191(BarrageObj* o, const PatternStart&) {
  SetOffTuned<191>(o, 0);
  AimAt(o, GetHeroPosition(), 0, BarragePathType::Straight);
  // Replaces the zero stored by SetOffTuned. The brake must oppose the real flight towards the
  // hero, or it would bend the path.
  FloatVar(o, 0) = Aim(o);
}
void setup_192(BarrageObj* o, const PatternStart&) { SetOffTuned<192>(o, 30 - Rand(60)); }

void pattern_timer_cb_193(BarrageObj* o, int) {
  // The stored direction is converted to degrees here, since Polar and Fire take degrees. The two
  // shots start 30 to either side of the line and fly parallel.
  const float deg = Degrees(FloatVar(o, 0)), speed = Tuned("speed", 193, 500);
  const float side = Tuned("distance", 193, 30);
  Shots(o, 2).Fire(speed, deg, Polar(side, deg + 90)).Fire(speed, deg, Polar(side, deg - 90));
  if (Last(o, 0, 4)) Die(o);
}

// Pairs about the given direction, and single shots between them from further down.
void pattern_timer_cb_194(BarrageObj* o, int slot) {
  // The pairs come at 150, 300 and 450 ms. Slot 2 starts the single shots, which come at 400, 700
  // and 1000, so the last of them can end the emitter.
  if (slot == 2) return Arm(o, 1, 300, 3);
  const float deg = Degrees(FloatVar(o, 0)), speed = Tuned("speed", 194, 800);
  if (slot == 0) {
    Shots(o, 195).Fire(speed, deg - 15).Fire(speed, deg + 15);
  } else {
    Shots(o, 196, 1).Fire(speed, deg, {0, -100});
    if (Last(o, 0, 3)) Die(o);
  }
}
struct BrakeAndBlink {
  int own, speed;
  void operator()(BarrageObj* o, int slot) const {
    BrakeToCruise{.own = own, .launcher = 194, .firstSpeed = 800, .baseSpeed = speed, .baseRate = 1500}(o,
                                                                                                        slot);
    if (slot == 1) ChangeTransparency(o, 1, 0.2f, 300, 10);
  }
};

// Two small wheels that drift apart and widen.
void pattern_timer_cb_197(BarrageObj* o, int slot) {
  // Slot 0 makes the right wheel and slot 1 the left one, which must come last because it ends the
  // emitter.
  const bool right = slot == 0;
  const BS_Vec2 hub = GetPos(o) + BS_Vec2{right ? 30.f : -30.f, 0};
  // The stored direction is in radians, and 0.08726645 is five degrees. Opposite signs make the
  // wheels part by ten degrees.
  const float fiveDegrees = 0.08726645f, way = FloatVar(o, 0) + (right ? -fiveDegrees : fiveDegrees);
  Shots ring(o, 198);
  ring.From(hub).With(PointBlock(hub).SetFloat(1, way));
  // Eight shots at 45 degrees close the circle, so the step and the number of shots belong
  // together.
  for (int i = 0; i < 8; ++i) ring.Launch(Polar(Tuned("rdelta", 197, 15), i * Tuned("angle", 197, 45)));
  if (!right) Die(o);
}

// An aimed pair, one shot between them, and the pair again.
void pattern_timer_cb_199(BarrageObj* o, int slot) {
  AimedVolleys(o, slot, 1, 199, 400, 10, {{-1, 1}, {0}, {-1, 1}});
}

// Two guns that turn outward, twice, and fire one pair in between.
void OpeningPair(BarrageObj* o, int n) {
  Shots(o, 2).Pair(Tuned("speed", 200, 400), 5 + n * Tuned("angleturn", 200, 10), {-40, 0});
}
void pattern_timer_cb_200(BarrageObj* o, int slot) {
  // The slots run 0, 1, 3, 2. Slots 0 and 2 have separate counts, so each opens through 5, 15 and
  // 25 degrees, and the single pair of slot 1 in between is at 15.
  if (slot == 3) return Arm(o, 2, 50, 3);
  if (slot == 1) return OpeningPair(o, 1), Arm(o, 3, 50);
  const int n = Count(o, slot);
  OpeningPair(o, n);
  if (n >= 2) slot == 0 ? Arm(o, 1, 100) : Die(o);
}

// clang-format off
constexpr Pattern kFrom184[] = {
    {184, 0, Nothing},
    {185, 0, Nothing},
    {186, 0, Nothing},
    {187, 0, Nothing},
    {188, 0, Nothing},
    {189, 0, Nothing},
    {190, 213, Bullet, BrakeAfterDistance<190>, {}, setup_190},
    {191, 213, Bullet, BrakeAfterDistance<191>, {}, setup_191},
    {192, 213, Bullet, BrakeAfterDistance<192>, {}, setup_192},
    {193, 213, Emitter, pattern_timer_cb_193, {{0, 50, 4}}, KeepValue<0>},
    {194, 213, Emitter, pattern_timer_cb_194, {{0, 150, 3}, {2, 100, 1}}, KeepValue<0>},
    {195, 213, Bullet, As<BrakeAndBlink{.own = 195, .speed = 300}>, {{0, 50, 1}}, Spinning<1>},
    {196, 213, Bullet, As<BrakeAndBlink{.own = 196, .speed = 400}>, {{0, 50, 1}}, Spinning<1>},
    {197, 213, Emitter, pattern_timer_cb_197, {{0, 10, 1}, {1, 10, 1}}, KeepValue<0>},
    {198, 213, Bullet, nullptr, {}, As<TunedCircle{.own = 198, .degreesPerSecond = 720, .widening = 15}>},
    {199, 213, Emitter, pattern_timer_cb_199, {{0, 20, 1}}},
    {200, 213, Emitter, pattern_timer_cb_200, {{0, 50, 3}}},
    {201, 213, Emitter,
     As<AimedFromMuzzles{.own = 201, .shots = 5, .baseSpeed = 800, .baseSpread = 4, .leftX = 4, .right = 4, .ms = 300}>,
     {{0, 10, 1}}},
    {202, 213, Bullet,
     As<BrakeToCruise{.own = 202, .launcher = 201, .firstSpeed = 800, .baseSpeed = 400, .baseRate = 1500}>,
     {{0, 50, 1}}, QuarterTurnOmega},
    {203, 213, Emitter, As<StarHeaps{.pattern = 204, .ways = 8}>, {{0, 10, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns184To203() { return kFrom184; }
