/*
 * Defines patterns 10355 to 10370: arrowheads, small fans, clusters, aimed shots and streams.
 * Callbacks that need a direction take it from a float variable, which either KeepValue<0> goes
 * with in the table or an earlier slot fills. Control passes between slots through Arm, and an
 * emitter written here ends itself from its last slot or on a run count. The table sets the first
 * timers, so its repeats and the counts in the code depend on each other.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Six bullets that fly as an arrowhead.
void FireArrowhead(BarrageObj* o, float speed, float deg, float halfWidth, float length, int times) {
  // The tip lies ahead along the heading and side points square to it, so the shape turns with
  // deg.
  const BS_Vec2 tip = Polar(length, deg), side = Polar(halfWidth, deg - 90);
  Shots shots(o, 1);
  // The places are the middle and both ends of the base, the tip, and the middle of each slanting
  // edge. For halfWidth 30 and length 90 the edge bullets sit 45 ahead and 15 to either side.
  for (BS_Vec2 place : {BS_Vec2{}, side, -side, tip, (tip + side) / 2, (tip - side) / 2})
    shots.Fire(speed, deg, place);
  if (Last(o, 0, times)) Die(o);
}
// Only this arrowhead follows the given direction; the other two head for 0 degrees, straight
// down. The last argument equals the repeats in the table: 3 here, 4 for the others.
void pattern_timer_cb_10355(BarrageObj* o, int) { FireArrowhead(o, 600, Degrees(FloatVar(o, 0)), 30, 90, 3); }
void pattern_timer_cb_10356(BarrageObj* o, int) { FireArrowhead(o, 700, 0, 30, 90, 4); }
void pattern_timer_cb_10357(BarrageObj* o, int) { FireArrowhead(o, 800, 0, 60, 120, 4); }

// Small fans about the given direction; two of the outer ones' bullets are one upon the other.
void pattern_timer_cb_10362(BarrageObj* o, int slot) {
  const float way = Degrees(FloatVar(o, 0));
  const BS_Vec2 muzzle{0, -60};
  Shots fan(o, 40327);
  // The slots run at 10, 210 and 410 ms. The middle one fires two bullets 5 degrees off the line,
  // between the lines of the fans before and after it. The muzzle stays 60 below the emitter
  // whatever the direction.
  if (slot == 1)
    fan.Fire(800, way - 5, muzzle).Fire(800, way + 5, muzzle);
  else
    for (float turn : {-10, 10, 0, 0}) fan.Fire(800, way + turn, muzzle);
  slot == 2 ? Die(o) : Arm(o, slot + 1, 200);
}

template <int... kHeadings>
void pattern_timer_cb_10363(BarrageObj* o, int) {
  // One cluster is fired for each template heading, all in a single run, since the emitter ends
  // straight after.
  Shots shots(o, 1);
  (Cluster(shots, 600, kHeadings), ...);
  Die(o);
}

// Aims from below the emitter and fires a moment later. Slots 0 and 1, then 2 and 3.
struct pattern_timer_cb_10365 {
  // The offset x, y serves slot 1 alone; slot 3 fires from the fixed muzzle 60 below the emitter.
  int speed, x = 0, y = -60;
  void operator()(BarrageObj* o, int slot) const {
    const BS_Vec2 muzzle{0, -60};
    // Slot 4 fires nothing and only starts the second series: in 10365 it runs at 400 ms, after
    // the aiming runs at 100, 200 and 300.
    if (slot == 4) return Arm(o, 2, 100, 3);
    if (slot % 2 == 0) {
      // Slots 0 and 1 share variable 0, slots 2 and 3 share variable 1, so the two series cannot
      // overwrite each other's angle. The shot 10 ms later uses this stored angle and does not aim
      // again.
      FloatVar(o, slot / 2) = AimFrom(GetPos(o) + muzzle);
      return Arm(o, slot + 1, 10);
    }
    Shots(o, 1).Fire(speed, FloatVar(o, slot / 2), slot == 1 ? BS_Vec2{float(x), float(y)} : muzzle);
    // The slot test comes first, so Last is not called for the shots of slot 1.
    if (slot == 3 && Last(o, 0, 2)) Die(o);
  }
};

// clang-format off
constexpr Pattern kFrom10355[] = {
    {10355, 213, Emitter, pattern_timer_cb_10355, {{0, 600, 3}}, KeepValue<0>},
    {10356, 213, Emitter, pattern_timer_cb_10356, {{0, 500, 4}}},
    {10357, 213, Emitter, pattern_timer_cb_10357, {{0, 500, 4}}},
    {10358, 213, Bullet, nullptr, {}, Spinning<-4>},
    {10359, 213, Emitter, As<Stream{.pattern = 10358, .speed = 600, .first = 0}>, {{0, 200, 2}}},
    {10360, 213, Emitter, As<Stream{.pattern = 10358, .speed = 600, .first = 0}>, {{0, 300, 2}}},
    {10361, 213, Emitter, As<Stream{.pattern = 10358, .speed = 700, .first = 0}>, {{0, 200, 4}}},
    {10362, 213, Emitter, pattern_timer_cb_10362, {{0, 10, 1}}, KeepValue<0>},
    {10363, 213, Emitter, pattern_timer_cb_10363<-40, 0, 40>, {{0, 500, 1}}},
    {10364, 213, Emitter, pattern_timer_cb_10363<-45, -15, 15, 45>, {{0, 500, 1}}},
    {10365, 213, Emitter, As<pattern_timer_cb_10365{.speed = 600}>, {{0, 100, 3}, {4, 400, 1}}},
    {10366, 213, Emitter, As<pattern_timer_cb_10365{.speed = 600, .x = -50, .y = 0}>, {{0, 100, 4}, {4, 500, 1}}},
    {10367, 213, Emitter, As<pattern_timer_cb_10365{.speed = 800}>, {{0, 100, 4}, {2, 100, 4}}},
    {10368, 0, Emitter, As<OneFan{.pattern = 10000, .shots = 14, .speed = 400, .first = 25, .step = 25, .row = 300}>,
     {{0, 100, 1}}},
    {10369, 0, Emitter, As<OneFan{.pattern = 10000, .shots = 14, .speed = 400, .first = 25, .step = 25, .row = 300}>,
     {{0, 300, 2}}},
    {10370, 0, Emitter, As<OneFan{.pattern = 10000, .shots = 12, .speed = 400, .first = 30, .step = 30, .row = 300}>,
     {{0, 200, 3}}},
};

}  // namespace

std::span<const Pattern> Patterns10355To10370() { return kFrom10355; }
