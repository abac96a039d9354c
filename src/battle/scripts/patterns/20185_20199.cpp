/*
 * Couples emitters with braking bullets for patterns 20185 to 20199. The bullet rows name their
 * own number and that of their launcher, and repeat the launcher's base speed as firstSpeed: 20185
 * and 20186 both say 600. Such values belong together and should be changed as a group. The one
 * callback written here steps through three volleys, arming each from the one before.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Fans of bullets that brake, each of its own kind.
void pattern_timer_cb_20197(BarrageObj* o, int slot) {
  // Read anew in each stage from the same key, with 800 as the base value, so the three volleys
  // start from one figure and scale together.
  const float speed = Tuned("speed", 20197, 800);
  if (slot == 0) {
    GivenFan(o, 20198, 5, speed);
    // Times from the row and from here add up: the volleys come at about 10, 110 and 310 ms.
    Arm(o, 1, 100);
  } else if (slot == 1) {
    GivenFan(o, 20199, 4, speed);
    Arm(o, 2, 200);
  } else {
    // The last volley returns to five shots but keeps kind 20199 of the second, one fifth faster:
    // a tuned speed of 800 becomes 960.
    GivenFan(o, 20199, 5, speed * 1.2f);
    Die(o);
  }
}

// clang-format off
constexpr Pattern kFrom20185[] = {
    {20185, 213, Emitter,
     As<AimedFromMuzzles{.own = 20185, .shots = 5, .baseSpeed = 600, .baseSpread = 4, .leftX = 4, .right = 4, .ms = 500}>,
     {{0, 10, 1}}},
    {20186, 213, Bullet,
     As<BrakeToCruise{.own = 20186, .launcher = 20185, .firstSpeed = 600, .baseSpeed = 400, .baseRate = 1500}>,
     {{0, 50, 1}}, QuarterTurnOmega},
    {20187, 213, Emitter,
     As<AimedFromMuzzles{.own = 20187, .shots = 6, .baseSpeed = 700, .baseSpread = 6, .leftX = 2, .right = 6, .ms = 400}>,
     {{0, 10, 1}}},
    {20188, 213, Bullet,
     As<BrakeToCruise{.own = 20188, .launcher = 20187, .firstSpeed = 700, .baseSpeed = 400, .baseRate = 1500}>,
     {{0, 50, 1}}, QuarterTurnOmega},
    {20189, 213, Emitter,
     As<AimedFromMuzzles{.own = 20189, .shots = 8, .baseSpeed = 800, .baseSpread = 4, .leftX = 2, .right = 6, .ms = 400}>,
     {{0, 10, 1}}},
    {20190, 213, Bullet,
     As<BrakeToCruise{.own = 20190, .launcher = 20189, .firstSpeed = 800, .baseSpeed = 500, .baseRate = 1700}>,
     {{0, 50, 1}}, QuarterTurnOmega},
    {20191, 213, Emitter, As<TwoGivenFans{.key = 20191, .first = 4, .second = 3, .baseSpeed = 700}>, {{0, 10, 1}},
     KeepValue<0>},
    {20192, 213, Bullet,
     As<BrakeToCruise{.own = 20192, .launcher = 20191, .firstSpeed = 700, .baseSpeed = 200, .baseRate = 1500}>,
     {{0, 50, 1}}},
    {20193, 213, Bullet,
     As<BrakeToCruise{.own = 20193, .launcher = 20191, .firstSpeed = 700, .baseSpeed = 300, .baseRate = 1500}>,
     {{0, 50, 1}}},
    {20194, 213, Emitter, As<TwoGivenFans{.key = 20194, .first = 5, .second = 4, .baseSpeed = 800}>, {{0, 10, 1}},
     KeepValue<0>},
    {20195, 213, Bullet,
     As<BrakeToCruise{.own = 20195, .launcher = 20194, .firstSpeed = 800, .baseSpeed = 300, .baseRate = 1500}>,
     {{0, 50, 1}}},
    {20196, 213, Bullet,
     As<BrakeToCruise{.own = 20196, .launcher = 20194, .firstSpeed = 800, .baseSpeed = 400, .baseRate = 1500}>,
     {{0, 50, 1}}},
    {20197, 213, Emitter, pattern_timer_cb_20197, {{0, 10, 1}}, KeepValue<0>},
    {20198, 213, Bullet,
     As<BrakeToCruise{.own = 20198, .launcher = 20197, .firstSpeed = 800, .baseSpeed = 300, .baseRate = 1700}>,
     {{0, 50, 1}}},
    {20199, 213, Bullet,
     As<BrakeToCruise{.own = 20199, .launcher = 20197, .firstSpeed = 800, .baseSpeed = 400, .baseRate = 1700}>,
     {{0, 50, 1}}},
};

}  // namespace

// An emitter's number stands in several places: 20191 is its row, its key and the launcher of both
// 20192 and 20193. Renumbering it means changing all four.
std::span<const Pattern> Patterns20185To20199() { return kFrom20185; }
