/*
 * Builds the rows for patterns 40080 to 40089, all of them bullets. Several are stages of a chain:
 * 40086 becomes a 40087 after 100 ms, which after 200 ms more splits into three 40083, a bullet
 * that only spins.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_40082(BarrageObj* o, int) {
  // The two shots lean 3 degrees to either side of 180 and spin opposite ways. Rows 40082 and
  // 40085 both use this callback, so a change here shows in both.
  Shots(o, 40083).Fire(1500, 177, {20, 0}).Of(40084).Fire(1500, 183, {-20, 0});
  Die(o);
}

// clang-format off
constexpr Pattern kFrom40080[] = {
    {40080, 200, Bullet, As<SwingAboutStart{.degreesPerSecond = 270, .ms = 120, .outward = 1800}>, {{0, 20, 1}},
     KeepStart<0>},
    {40081, 200, Bullet, As<SwingAboutStart{.degreesPerSecond = -270, .ms = 120, .outward = 1800}>, {{0, 20, 1}},
     KeepStart<0>},
    {40082, 213, Bullet, pattern_timer_cb_40082, {{0, 100, 1}}},
    {40083, 213, Bullet, nullptr, {}, Spinning<6>},
    {40084, 213, Bullet, nullptr, {}, Spinning<-6>},
    {40085, 213, Bullet, pattern_timer_cb_40082, {{0, 100, 1}}},
    {40086, 213, Bullet, Split<40087, 1800, 180>, {{0, 100, 1}}, Spinning<-10>},
    {40087, 213, Bullet, Split<40083, 1800, 160, 180, 200>, {{0, 200, 1}}, Spinning<-10>},
    {40088, 213, Bullet, Split<40087, 1800, 180>, {{0, 100, 1}}, Spinning<10>},
    {40089, 213, Bullet, Split<40084, 1800, 160, 180, 200>, {{0, 200, 1}}, Spinning<10>},
};

}  // namespace

std::span<const Pattern> Patterns40080To40089() { return kFrom40080; }
