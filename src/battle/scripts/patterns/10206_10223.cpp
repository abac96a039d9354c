/*
 * Defines patterns 10206 to 10223, largely fans that come in left and right versions. The handlers
 * take the side as 1 or -1 and multiply offsets and turns by it, so one piece of code gives both
 * mirror images. The three-fan emitters share a helper for their timing and keep slots 0 to 2 for
 * the shots. The spun emitters 10211 to 10217 fire bullets from the row after their own, which
 * slow down and then speed up.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_10206(BarrageObj* o, int) {
  Shots shots(o, 1, 0, 213);
  // Each side gets three parallel shots, at (40, -40), (80, 0) and (40, 40) on the right and with
  // x negated on the left.
  for (float side : {1.f, -1.f})
    shots.Fire(2000, 180, {40 * side, -40}).Fire(2000, 180, {80 * side, 0}).Fire(2000, 180, {40 * side, 40});
}

// Three fans in quick succession, leaning to one side. Slot 5 starts them.
void LeaningFans(BarrageObj* o, int slot, int times, int secondMs, int thirdMs) {
  // Slots 3 and 4 only delay the fans: each arms slot 1 or 2 for another 80 ms later. With 100 and
  // 200 the fans come 80, 180 and 280 ms after slot 5. Rows 10207 and 10209 start at 500, so the
  // last falls at 780 and slot 6 removes the emitter at 781; a longer delay here needs a later
  // slot 6 there.
  if (slot == 5) Arm(o, 0, 80, times), Arm(o, 3, secondMs), Arm(o, 4, thirdMs);
  if (slot == 3 || slot == 4) Arm(o, slot - 2, 80, times);
  if (slot == 6) Die(o);
}
// A side of 1 makes slot 1 fire at 200, 210, 220 and 230; a side of -1 gives 160, 150, 140 and
// 130.
template <int kSide>
void pattern_timer_cb_10207(BarrageObj* o, int slot) {
  // Slots above 2 must leave here, since the table of turns below has three entries.
  if (slot > 2) return LeaningFans(o, slot, 1, 100, 200);
  constexpr int turns[] = {0, 20, 10};
  Shots(o, 10000, slot == 1, 213).Fan(4, 1000, 180 + kSide * turns[slot], 10 * kSide);
}
struct pattern_timer_cb_10208 {
  // The side is 1 or -1; third is the full heading at which the last fan begins, not a turn from
  // 180.
  int side, third;
  void operator()(BarrageObj* o, int slot) const {
    if (slot > 2) return LeaningFans(o, slot, 2, 170, 250);
    // The first fan starts across the middle: side -1 runs from 190 down to 140, side 1 from 170
    // up to 220.
    const int first[] = {180 - 10 * side, 180 + 10 * side, third};
    Shots(o, 10000, slot == 1, 213).Fan(6, 1300, first[slot], 10 * side);
  }
};

// Ten bullets spun out from the start, which halt at once and then dash off.
struct pattern_timer_cb_10211 {
  // The pattern fired, the heading of the first shot, and the degrees added for each later one.
  int bullet, first, turn;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return Die(o);
    // The count runs from 0 to 9, so first 160 and turn 5 sweep from 160 to 205. The place comes
    // from the row's KeepStart<1>. At 8 ms a shot the sweep is done by 80 ms, well before slot 1
    // at 450.
    Shots(o, bullet).From(Kept(o, 1)).Fire(100, first + turn * Count(o, 0));
  }
};

// clang-format off
constexpr Pattern kFrom10206[] = {
    {10206, 300, Emitter, pattern_timer_cb_10206, {{0, 1000, 1}}},
    {10207, 300, Emitter, pattern_timer_cb_10207<-1>, {{5, 500, 1}, {6, 781, 1}}},
    {10208, 300, Emitter, As<pattern_timer_cb_10208{.side = -1, .third = 160}>, {{5, 500, 1}, {6, 831, 1}}},
    {10209, 300, Emitter, pattern_timer_cb_10207<1>, {{5, 500, 1}, {6, 781, 1}}},
    {10210, 300, Emitter, As<pattern_timer_cb_10208{.side = 1, .third = 180}>, {{5, 500, 1}, {6, 831, 1}}},
    {10211, 300, Emitter, As<pattern_timer_cb_10211{.bullet = 10212, .first = 160, .turn = 5}>,
     {{0, 8, 10}, {1, 450, 1}}, KeepStart<1>},
    {10212, 300, Bullet, As<ChangeSpeedTwice{.firstSpeed = 1, .ms = 250, .speed = 800}>, {{0, 20, 1}}},
    {10213, 300, Emitter, As<pattern_timer_cb_10211{.bullet = 10214, .first = 160, .turn = 5}>,
     {{0, 8, 10}, {1, 450, 1}}, KeepStart<1>},
    {10214, 300, Bullet, As<ChangeSpeedTwice{.firstSpeed = 1, .ms = 250, .speed = 1200}>, {{0, 20, 1}}},
    {10215, 300, Emitter, As<pattern_timer_cb_10211{.bullet = 10216, .first = 200, .turn = -5}>,
     {{0, 8, 10}, {1, 450, 1}}, KeepStart<1>},
    {10216, 300, Bullet, As<ChangeSpeedTwice{.firstSpeed = 1, .ms = 250, .speed = 800}>, {{0, 20, 1}}},
    {10217, 300, Emitter, As<pattern_timer_cb_10211{.bullet = 10218, .first = 200, .turn = -5}>,
     {{0, 8, 10}, {1, 450, 1}}, KeepStart<1>},
    {10218, 300, Bullet, As<ChangeSpeedTwice{.firstSpeed = 1, .ms = 250, .speed = 1200}>, {{0, 20, 1}}},
    {10219, 300, Emitter, As<OneFan{.pattern = 10223, .shots = 4, .speed = 800, .first = 150, .step = 20, .row = 213}>,
     {{0, 50, 1}, {1, 100, 1}}},
    {10220, 300, Emitter,
     As<OneFan{.pattern = 10223, .shots = 5, .speed = 1200, .first = 150, .step = 20, .row = 213}>,
     {{0, 50, 1}, {1, 100, 1}}},
    {10221, 300, Emitter, As<OneFan{.pattern = 10223, .shots = 4, .speed = 800, .first = 150, .step = 20, .row = 213}>,
     {{0, 50, 1}, {1, 100, 1}}},
    {10222, 300, Emitter,
     As<OneFan{.pattern = 10223, .shots = 5, .speed = 1200, .first = 150, .step = 20, .row = 213}>,
     {{0, 50, 1}, {1, 100, 1}}},
    {10223, 400, Bullet, nullptr, {}, Spinning<4>},
};

}  // namespace

std::span<const Pattern> Patterns10206To10223() { return kFrom10206; }
