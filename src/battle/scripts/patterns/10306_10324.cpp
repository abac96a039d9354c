/*
 * Defines patterns 10306 to 10324, mainly fans, halting rings and falling columns that differ in
 * their numbers. Two callbacks are written here, and both end their emitter on a run count that
 * has to agree with the repeats in the table. Bullets may be shared between emitters: 10312, 10314
 * and 10316 all launch 10313, so a change to that entry shows in all three.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Rings on both sides, higher each time. Each bullet heads for the mirror image of its place.
void pattern_timer_cb_10306(BarrageObj* o, int) {
  // Over the five runs n goes from 0 to 4, and the rings rise by 30, 60, 90, 120 and 150.
  const int n = Count(o, 0), rise = 30 + 30 * n;
  Shots ring(o, 1);
  for (int deg = 0; deg < 360; deg += 30) {
    const BS_Vec2 place = Polar(100, deg) + BS_Vec2{0, float(rise)};
    // The acceleration points the same way as the shot, so it is set anew for each angle and then
    // shared by the left and right bullet.
    ring.Acc(300, 180 - deg);
    // The heading mirrors the bullet's angle on the ring: at deg 0 it is 180, straight across the
    // ring, while at deg 90 it is 90, straight outward.
    ring.Fire(300, 180 - deg, place - BS_Vec2{100, 0}).Fire(300, 180 - deg, place + BS_Vec2{100, 0});
  }
  if (n >= 4) Die(o);
}

// Columns straight down.
template <int kSpeed, int kTimes, int... kPlaces>
void pattern_timer_cb_10318(BarrageObj* o, int) {
  // The fold fires one bullet for each entry of kPlaces, as an x offset. Both numbers are template
  // arguments because braces accept an int as a float only when it is a constant that fits.
  Shots shots(o, 1);
  (shots.Fire({0, -kSpeed}, {kPlaces, 0}), ...);
  // kTimes has to equal the repeat count in the table entry, as in <500, 3, -50, 50> beside {0,
  // 100, 3}.
  if (Last(o, 0, kTimes)) Die(o);
}

// clang-format off
constexpr Pattern kFrom10306[] = {
    {10306, 213, Emitter, pattern_timer_cb_10306, {{0, 100, 5}}},
    {10307, 213, Emitter, As<LastFan{.pattern = 1, .shots = 4, .speed = 450, .first = -30, .step = 20}>, {{0, 10, 1}}},
    {10308, 213, Emitter, As<LastFan{.pattern = 1, .shots = 5, .speed = 500, .first = -40, .step = 20}>, {{0, 10, 1}}},
    {10309, 213, Emitter, As<LastFan{.pattern = 1, .shots = 6, .speed = 600, .first = -50, .step = 20}>, {{0, 10, 1}}},
    {10310, 213, Emitter, As<LastFan{.pattern = 1, .shots = 8, .speed = 650, .first = -40, .step = 10}>, {{0, 10, 1}}},
    {10311, 213, Emitter, As<LastFan{.pattern = 1, .shots = 10, .speed = 600, .first = -50, .step = 10}>, {{0, 10, 1}}},
    {10312, 200, Emitter, As<QuickFan{.pattern = 10313, .shots = 9, .speed = 1000, .first = -20, .step = 5}>,
     {{0, 20, 9}}},
    {10313, 200, Bullet, ChangeSpeed<300>, {{0, 150, 1}}},
    {10314, 200, Emitter, As<QuickFan{.pattern = 10313, .shots = 9, .speed = 1000, .first = -20, .step = 5}>,
     {{0, 20, 11}}},
    {10315, 200, Bullet, ChangeSpeed<300>, {{0, 150, 1}}},
    {10316, 200, Emitter, As<QuickFan{.pattern = 10313, .shots = 9, .speed = 1000, .first = -20, .step = 5}>,
     {{0, 20, 14}}},
    {10317, 200, Bullet, ChangeSpeed<400>, {{0, 150, 1}}},
    {10318, 213, Emitter, pattern_timer_cb_10318<500, 3, -50, 50>, {{0, 100, 3}}},
    {10319, 213, Emitter, pattern_timer_cb_10318<700, 4, -50, 50>, {{0, 100, 4}}},
    {10320, 213, Emitter, pattern_timer_cb_10318<700, 4, -50, 0, 50>, {{0, 100, 4}}},
    {10321, 213, Emitter, As<HaltAndRing{.pattern = 1, .shots = 6, .speed = 450, .first = 30, .ms = 160, .rings = 3}>,
     {{1, 10, 1}}},
    {10322, 213, Emitter, As<HaltAndRing{.pattern = 1, .shots = 30, .speed = 500, .first = 6, .ms = 160, .rings = 3}>,
     {{1, 10, 1}}},
    {10323, 213, Emitter, As<HaltAndRing{.pattern = 1, .shots = 36, .speed = 520, .first = 5, .ms = 200, .rings = 4}>,
     {{1, 10, 1}}},
    {10324, 300, Bullet, nullptr, {}, As<Chasing{.interval = 1, .duration = 1, .delay = 50}>},
};

}  // namespace

// In the HaltAndRing entries .first is half the gap between shots: 6 shots lie 60 degrees apart
// and start at 30, 30 shots start at 6 and 36 at 5. A new .shots needs a new .first.
std::span<const Pattern> Patterns10306To10324() { return kFrom10306; }
