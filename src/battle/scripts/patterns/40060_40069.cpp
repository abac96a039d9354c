/*
 * Builds the rows for patterns 40060 to 40069. The spinning bullets come in mirrored pairs, 40062
 * with 40064 and 40066 with 40068, whose side and turn rate differ only in sign. 40065 and 40067
 * share one template and launch one bullet of the second pair each.
 */
#include <span>

#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_40060(BarrageObj* o, int slot) {
  // Slot 1 comes first here: it halts the bullet at 500 ms, and slot 0 bursts it 100 ms later.
  if (slot == 1) return SetSpeed(o, {}), Arm(o, 0, 100);
  // Eight steps of 45 degrees close the circle, from 22 to 337.
  Shots(o, 10000).Fan(8, 400, 22, 45);
  Die(o);
}
template <int kBullet>
void ShootAndLaunchWhirls(BarrageObj* o, int slot) {
  if (slot == 0) {
    Shots(o, 1).Fire({0, 1200});
  } else {
    // Comes at 70 ms, after the single shot at 20. As it ends the emitter, it has to stay the
    // later of the two slots.
    Circling(o, kBullet).LaunchRing(2, 30);
    Die(o);
  }
}
void pattern_timer_cb_40069(BarrageObj* o, int) {
  Shots(o, 40070).Fire({0, 800});
  // The two runs each leave a 40070, which goes on to split on its own timer.
  if (Last(o, 0, 2)) Die(o);
}

// clang-format off
constexpr Pattern kFrom40060[] = {
    {40060, 300, Bullet, pattern_timer_cb_40060, {{1, 500, 1}}},
    {40061, 213, Emitter, As<CirclingRing{.pattern = 40062, .shots = 2, .radius = 15}>, {{0, 50, 1}}},
    {40062, 213, Bullet, As<SpinTowardHero{.speed = 1500, .side = -90, .degreesPerSecond = 630}>, {{0, 0, 1}},
     HeldSprite},
    {40063, 213, Emitter, As<CirclingRing{.pattern = 40064, .shots = 2, .radius = 15}>, {{0, 50, 1}}},
    {40064, 213, Bullet, As<SpinTowardHero{.speed = 1500, .side = 90, .degreesPerSecond = -630}>, {{0, 0, 1}},
     HeldSprite},
    {40065, 213, Emitter, ShootAndLaunchWhirls<40066>, {{0, 20, 1}, {1, 70, 1}}},
    {40066, 213, Bullet, As<SpinTowardHero{.speed = 1800, .side = -90, .degreesPerSecond = 810}>, {{0, 0, 1}},
     HeldSprite},
    {40067, 213, Emitter, ShootAndLaunchWhirls<40068>, {{0, 20, 1}, {1, 70, 1}}},
    {40068, 213, Bullet, As<SpinTowardHero{.speed = 1800, .side = 90, .degreesPerSecond = -810}>, {{0, 0, 1}},
     HeldSprite},
    {40069, 213, Bullet, pattern_timer_cb_40069, {{0, 100, 2}}},
};

}  // namespace

std::span<const Pattern> Patterns40060To40069() { return kFrom40060; }
