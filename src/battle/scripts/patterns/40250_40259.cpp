/*
 * Covers ids 40250 to 40259: stepped courses, slanted missile rows, whirls and sweeps. 40250 and
 * 40251 are the inner pair launched by 40248, and one template steers both. Entries such as 40255
 * and 40259 take their numbers from parameter structs filled in within the table, while the
 * callbacks here keep theirs in code.
 */
#include <span>

#include "battle/barrage/battle_ops.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

template <int kDegrees>
void SwingOntoCourse(BarrageObj* o, int slot) {
  // Both stages use the same direction, slow for 400 and then fast. The courses 195 and 165 mirror
  // each other about 180, and HeldSpriteAt in the table must be given the same angle.
  SetSpeed(o, slot == 0 ? 200 : 800, kDegrees);
  if (slot == 0) Arm(o, 1, 400);
}
void pattern_timer_cb_40252(BarrageObj* o, int slot) {
  const int side = slot == 0 ? 1 : -1;
  Shots missiles(o, 40253);
  // The row slants away from the emitter: i = 0 lies at (50, -20) and i = 4 at (250, -80), with x
  // negated for slot 1.
  for (int i = 0; i < 5; ++i) missiles.Launch({float(side * (50 + 50 * i)), float(-20 - 15 * i)});
}
void pattern_timer_cb_40253(BarrageObj* o, int) {
  ShowParticleEffect(o, "particle/battle/firezi.plist", {30, 0}, 0, 0, 0, 1, 0, false);
  Go(o, 500);
}
void pattern_timer_cb_40254(BarrageObj* o, int slot) {
  // The whirl comes before the end test so that slot 1 still launches the second one, at -45.
  LaunchWhirl(o, slot == 0 ? 45 : -45);
  if (slot == 1) return Die(o);
  Arm(o, 1, 10);
}
// The outer shots turn outward from volley to volley; the second burst starts a step further.
void pattern_timer_cb_40258(BarrageObj* o, int slot) {
  // Starting the counter at 1 shifts the second burst: the first fires its outer shots at 30, 15
  // and 0, the second at 15, 0 and -15. At 0 the three shots run parallel, and at -15 the outer
  // two cross inward.
  if (slot == 1) IntVar(o, 0) = 1;
  if (slot > 0) return Arm(o, 0, 50, 3);
  const int deg = 30 - 15 * Count(o, 0);
  Shots(o, 40362).Fire(100, deg, {35, 0}).Fire(100, 0).Fire(100, -deg, {-35, 0});
}

// clang-format off
constexpr Pattern kFrom40250[] = {
    {40250, 200, Bullet, SwingOntoCourse<195>, {{0, 600, 1}}, HeldSpriteAt<195>},
    {40251, 200, Bullet, SwingOntoCourse<165>, {{0, 600, 1}}, HeldSpriteAt<165>},
    {40252, 213, Emitter, pattern_timer_cb_40252, {{0, 1100, 1}, {1, 300, 1}}},
    {40253, 213, Bullet, pattern_timer_cb_40253, {{0, 100, 1}}, CreepAndChase<600>},
    {40254, 200, Emitter, pattern_timer_cb_40254, {{0, 200, 1}}},
    {40255, 213, Emitter, As<DartRows{.pattern = 332, .step = 10, .darts = 3}>, {{1, 300, 1}, {3, 800, 1}}},
    {40256, 213, Emitter, SixFans<40257>, {{0, 10, 1}, {2, 400, 2}, {4, 1500, 1}}},
    {40257, 213, Bullet, As<ChangeSpeedTwice{.firstSpeed = 1000, .ms = 500, .speed = 300}>, {{0, 10, 1}}},
    {40258, 213, Emitter, pattern_timer_cb_40258, {{2, 100, 1}, {1, 600, 1}}},
    {40259, 213, Emitter, As<CrossingSweeps{.pattern = 40363, .step = 18, .ms = 200, .armed = 6, .shots = 6}>,
     {{0, 200, 6}, {2, 700, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40250To40259() { return kFrom40250; }
