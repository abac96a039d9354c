/*
 * Fires crosses, turning pairs, rings, triangles and bursts from timer callbacks. The table ties a
 * pattern number to its callback, to the timers it starts with (slot, milliseconds, repeats) and
 * sometimes to a setup step. A callback is told which slot fired, shoots, and may arm a later slot
 * or end its object. Progress between calls is kept in counters on the object, not in the
 * callbacks.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// A cross that turns step by step, and one that jumps by half a quarter now and then.
struct Crosses {
  int speed, up;
  void operator()(BarrageObj* o, int slot) const {
    // Each slot has its own counter, so the two crosses turn independently. With 50 repeats slot 0
    // goes from 0 to 98 degrees; slot 1 starts at 0 and then fires at 45, midway between the arms.
    Shots(o, 1, slot).Ring(4, speed, (slot == 0 ? 2 : 45) * Count(o, slot), {0, float(up)});
  }
};

void setup_30143(BarrageObj* o, const PatternStart&) { Die(o); }

template <int kTurn>
void TurningPair(BarrageObj* o, int) {
  // Counter 0 is read here and moved on by Last below, so the first angle is -90. In steps of 10
  // the 18th is 80, and with the opposite arm the pairs cover the full circle.
  Shots(o, 1).Fan(2, 400, kTurn * IntVar(o, 0) - 90, 180, {0, -100});
  if (Last(o, 0, 18)) Die(o);
}

void pattern_timer_cb_30149(BarrageObj* o, int) {
  Shots ring(o, 305);
  for (int deg = 30; deg < 390; deg += 20)
    ring.Acc(Polar(-300, deg) - BS_Vec2{0, 800}).Fire(100, deg, {-50, 100});
}

// A triangle within a triangle, whose bullets are told where it stands and where to go.
void pattern_timer_cb_30150(BarrageObj* o, int) {
  // X and y come from two separate draws, so the target need not lie on the circle of radius 300.
  const int forX = LooseRand() % 120, forY = LooseRand() % 120;
  ExtraParam block = PointBlock(GetPos(o));
  block.SetInt(3, ToInt(Polar(300, 60 - forX).x)).SetInt(4, ToInt(Polar(300, 60 - forY).y));
  Shots(o, 10286).With(block).LaunchRing(3, 50).LaunchRing(3, 25, 60);
}

void pattern_timer_cb_30151(BarrageObj* o, int) {
  const float y = 936 - 200.f * Count(o, 1);
  Shots shots(o, 10000);
  for (int deg = 0; deg < 360; deg += 72)
    shots.Acc(50, deg).From({240, y}).Fire(300, deg).From({400, y}).Fire(300, deg);
}

void pattern_timer_cb_30155(BarrageObj* o, int slot) {
  TripleRing(o);
  // Only slot 0 arms the repeats; if slot 3 did so too, the rings would never stop.
  if (slot == 0) Arm(o, 3, 1600, 2);
}

// Brakes, blinks and bursts three times.
void pattern_timer_cb_30156(BarrageObj* o, int slot) {
  if (slot < 3) return BlinkAndBurst{.pattern = 125, .step = 30, .brake = 1500, .ms = 333}(o, slot);
  if (slot == 4) return Burst{.pattern = 125, .shots = 12, .speed = 300}(o, slot);
  Shots shots(o, 125, 2);
  for (int deg = 0; deg < 360; deg += 30) {
    // The offset is at right angles to the flight, so the two bullets run parallel, 60 apart.
    const BS_Vec2 side = Polar(30, deg + 90);
    shots.Fire(300, deg, side).Fire(300, deg, -side);
  }
  Arm(o, 4, 150);
}

// clang-format off
constexpr Pattern kFrom30141[] = {
    {30141, 200, Emitter, As<PairedBursts{.left = 30416, .right = 30417, .pairs = 10, .half = 3, .baseSpeed = 300}>,
     {{0, 200, 3}, {2, 400, 1}}},
    {30142, 213, Emitter, As<Crosses{.speed = 400, .up = 0}>, {{0, 50, 50}, {1, 2000, 2}}},
    {30143, 213, Bullet, nullptr, {}, setup_30143},
    {30144, 213, Emitter, As<Stream{.pattern = 1, .speed = 400, .first = 60, .step = 30}>, {{0, 50, 24}}},
    {30145, 213, Emitter, TurningPair<10>, {{0, 100, 18}}},
    {30146, 213, Emitter, TurningPair<-10>, {{0, 100, 18}}},
    {30147, 213, Emitter, FadingPairs<30148>, {{0, 200, 3}}},
    {30148, 213, Bullet, DrawBackAndShoot<200>, {}, FadeInBeside<200>},
    {30149, 300, Emitter, pattern_timer_cb_30149, {{0, 250, 2}}},
    {30150, 213, Emitter, pattern_timer_cb_30150, {{0, 350, 5}}},
    {30151, 400, Emitter, pattern_timer_cb_30151, {{0, 500, 2}}},
    {30152, 213, Emitter, As<FromPlaceToPlace{.pattern = 10289, .count = 7}>, {{0, 800, 3}}},
    {30153, 213, Emitter, As<Crosses{.speed = 300, .up = 150}>, {{0, 200, 100}, {1, 2000, 5}}},
    {30154, 213, Emitter, As<Stream{.pattern = 1, .speed = 800, .first = 0}>, {{0, 80, 20}}},
    {30155, 213, Emitter, pattern_timer_cb_30155, {{0, 20, 1}}},
    {30156, 213, Bullet, pattern_timer_cb_30156, {{0, 300, 1}}, SetOff<-500>},
    {30157, 213, Emitter, FireOne<20093>, {{0, 2000, 1}}},
    {30158, 213, Emitter, SwingingStream<SideGuns>, {{0, 80, 20}}},
    {30159, 213, Emitter, FireOne<20223>, {{0, 5000, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30141To30159() { return kFrom30141; }
