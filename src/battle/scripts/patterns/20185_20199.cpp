#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Fans of bullets that brake, each of its own kind.
void pattern_timer_cb_20197(BarrageObj* o, int slot) {
  const float speed = Tuned("speed", 20197, 800);
  if (slot == 0) {
    GivenFan(o, 20198, 5, speed);
    Arm(o, 1, 100);
  } else if (slot == 1) {
    GivenFan(o, 20199, 4, speed);
    Arm(o, 2, 200);
  } else {
    GivenFan(o, 20199, 5, speed * 1.2f);
    Die(o);
  }
}

// clang-format off
constexpr Pattern kFrom20185[] = {
    {20185, 213, Emitter, AimedFromMuzzles<20185, 5, 600, 4, 4, 4, 500>, {{0, 10, 1}}},
    {20186, 213, Bullet, BrakeToCruise<20186, 20185, 600, 400, 1500>, {{0, 50, 1}}, KeepOmega},
    {20187, 213, Emitter, AimedFromMuzzles<20187, 6, 700, 6, 2, 6, 400>, {{0, 10, 1}}},
    {20188, 213, Bullet, BrakeToCruise<20188, 20187, 700, 400, 1500>, {{0, 50, 1}}, KeepOmega},
    {20189, 213, Emitter, AimedFromMuzzles<20189, 8, 800, 4, 2, 6, 400>, {{0, 10, 1}}},
    {20190, 213, Bullet, BrakeToCruise<20190, 20189, 800, 500, 1700>, {{0, 50, 1}}, KeepOmega},
    {20191, 213, Emitter, TwoGivenFans<20191, 4, 3, 700>, {{0, 10, 1}}, KeepValue<0>},
    {20192, 213, Bullet, BrakeToCruise<20192, 20191, 700, 200, 1500>, {{0, 50, 1}}},
    {20193, 213, Bullet, BrakeToCruise<20193, 20191, 700, 300, 1500>, {{0, 50, 1}}},
    {20194, 213, Emitter, TwoGivenFans<20194, 5, 4, 800>, {{0, 10, 1}}, KeepValue<0>},
    {20195, 213, Bullet, BrakeToCruise<20195, 20194, 800, 300, 1500>, {{0, 50, 1}}},
    {20196, 213, Bullet, BrakeToCruise<20196, 20194, 800, 400, 1500>, {{0, 50, 1}}},
    {20197, 213, Emitter, pattern_timer_cb_20197, {{0, 10, 1}}, KeepValue<0>},
    {20198, 213, Bullet, BrakeToCruise<20198, 20197, 800, 300, 1700>, {{0, 50, 1}}},
    {20199, 213, Bullet, BrakeToCruise<20199, 20197, 800, 400, 1700>, {{0, 50, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns20185To20199() { return kFrom20185; }
