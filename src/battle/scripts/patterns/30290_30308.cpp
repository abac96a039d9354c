/*
 * Fires volleys almost straight up together with shots that swerve in from the side, faster and
 * faster from 30296 to 30302 and again on the other side from 30303 on. The timer callbacks hand a
 * side, a speed and a list of headings to Volley; those with three slots spread the shots over two
 * moments and end their bullet at the third. Rows 30290 to 30295 fire plain fans about 180
 * instead.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// One shot swerves in from the side, the others fly almost straight up. Headings count from there; side -1
// is the mirror image.
void Volley(BarrageObj* o, int side, float speed, std::initializer_list<int> headings) {
  // Only the first heading gets the swerving pattern, since Of(1) switches after that shot, so the
  // swerving shot must lead the list. On side 1, {-60, 3} gives 40081 at 120 and pattern 1 at 183;
  // on side -1 it gives 40080 at 240 and pattern 1 at 177.
  Shots shots(o, side > 0 ? 40081 : 40080);
  for (int deg : headings) shots.Fire(speed, 180 + side * deg).Of(1);
}
template <int kSide>
void pattern_timer_cb_30296(BarrageObj* o, int) {
  Volley(o, kSide, 1800, {-60, 3});
  Die(o);
}
struct pattern_timer_cb_30298 {
  // lastSpeed belongs to the shot of slot 1 alone and is set per row: 1800 for side 1, 2000 for
  // side -1.
  int side, lastSpeed;
  void operator()(BarrageObj* o, int slot) const {
    // Volley has one speed for its whole list, so the slower shot is fired by itself. The comma
    // keeps both calls under the one if.
    if (slot == 0) Volley(o, side, 2000, {-60}), Shots(o, 1).Fire(1800, 180 + 3 * side);
    if (slot == 1) Shots(o, 1).Fire(lastSpeed, 180 - 3 * side);
    if (slot == 2) Die(o);
  }
};
template <int kSide>
void pattern_timer_cb_30299(BarrageObj* o, int slot) {
  if (slot == 0) Volley(o, kSide, 2200, {-60, 3});
  if (slot == 1) Volley(o, kSide, 2200, {-70, -3});
  // Slot 2 must stay the latest timer of the row, since the volley of slot 1 still comes from this
  // bullet.
  if (slot == 2) Die(o);
}
struct pattern_timer_cb_30300 {
  int side, lastSpeed;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 0) Volley(o, side, 2500, {-60, 3, 10});
    // A list of one heading fires the swerving shot alone. The other shot goes to 170 on side 1
    // and 190 on side -1, across from the 10 of slot 0.
    if (slot == 1) Volley(o, side, 2500, {-70}), Shots(o, 1).Fire(lastSpeed, 180 - 10 * side);
    if (slot == 2) Die(o);
  }
};
template <int kSide>
void pattern_timer_cb_30301(BarrageObj* o, int slot) {
  if (slot == 0) Volley(o, kSide, 2800, {-60, 3, 10});
  if (slot == 1) Volley(o, kSide, 2800, {-70, -10, -3});
  if (slot == 2) Die(o);
}
template <int kSide>
void pattern_timer_cb_30302(BarrageObj* o, int slot) {
  if (slot == 0) Volley(o, kSide, 3000, {-60, 3, 10});
  // Together with slot 0 this makes a fan of 170, 177, 183 and 190 besides the two swerving shots.
  if (slot == 1) Volley(o, kSide, 3000, {-70, -3, -10});
  if (slot == 2) Die(o);
}

// clang-format off
constexpr Pattern kFrom30290[] = {
    {30290, 213, Emitter, Split<1, 1500, 180>, {{0, 0, 1}}},
    {30291, 213, Emitter, Split<1, 1500, 185, 180>, {{0, 0, 1}}},
    {30292, 213, Emitter, Split<1, 2000, 185, 180>, {{0, 0, 1}}},
    {30293, 213, Emitter, Split<30284, 2000, 185, 180>, {{0, 0, 1}}},
    {30294, 213, Emitter, Split<30284, 2000, 185, 180, 190>, {{0, 0, 1}}},
    {30295, 213, Emitter, Split<30284, 2000, 185, 180, 190>, {{0, 0, 1}}},
    {30296, 213, Bullet, pattern_timer_cb_30296<1>, {{0, 0, 1}}},
    {30297, 200, Bullet, As<SwingAboutStart{.degreesPerSecond = -270, .ms = 120, .outward = 1800}>, {{0, 20, 1}},
     KeepStart<0>},
    {30298, 213, Bullet, As<pattern_timer_cb_30298{.side = 1, .lastSpeed = 1800}>,
     {{0, 0, 1}, {1, 100, 1}, {2, 200, 1}}},
    {30299, 213, Bullet, pattern_timer_cb_30299<1>, {{0, 0, 1}, {1, 100, 1}, {2, 200, 1}}},
    {30300, 213, Bullet, As<pattern_timer_cb_30300{.side = 1, .lastSpeed = 2500}>,
     {{0, 0, 1}, {1, 100, 1}, {2, 200, 1}}},
    {30301, 213, Bullet, pattern_timer_cb_30301<1>, {{0, 0, 1}, {1, 100, 1}, {2, 200, 1}}},
    {30302, 213, Bullet, pattern_timer_cb_30302<1>, {{0, 0, 1}, {1, 80, 1}, {2, 160, 1}}},
    {30303, 213, Bullet, pattern_timer_cb_30296<-1>, {{0, 0, 1}}},
    {30304, 213, Bullet, As<pattern_timer_cb_30298{.side = -1, .lastSpeed = 2000}>,
     {{0, 0, 1}, {1, 100, 1}, {2, 200, 1}}},
    {30305, 213, Bullet, pattern_timer_cb_30299<-1>, {{0, 0, 1}, {1, 100, 1}, {2, 200, 1}}},
    {30306, 213, Bullet, As<pattern_timer_cb_30300{.side = -1, .lastSpeed = 1800}>,
     {{0, 0, 1}, {1, 100, 1}, {2, 200, 1}}},
    {30307, 213, Bullet, pattern_timer_cb_30301<-1>, {{0, 0, 1}, {1, 100, 1}, {2, 200, 1}}},
    {30308, 213, Bullet, pattern_timer_cb_30302<-1>, {{0, 0, 1}, {1, 80, 1}, {2, 160, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30290To30308() { return kFrom30290; }
