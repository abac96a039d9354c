/*
 * Defines patterns 10161 to 10184, mostly emitters that fire rings, fans and mirrored streams.
 * Several handlers do not fire plain bullets but further emitters from the same table, which move
 * and fire by their own timers: 10169 sends out 10170 and 10171, 10176 sends out 10179 and 10180,
 * and 10164 starts 10184. Where a row lists many slots, the slot number also serves as data, from
 * which the handler works out side, heading and speed.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"

namespace {

void pattern_timer_cb_10164(BarrageObj* o, int slot) {
  // The slots do not run in numerical order. Slot 0 comes at 100 ms and slot 2 at 1000 ms, and
  // slot 2 then arms slot 1 for ten runs, 500 ms apart.
  if (slot == 0) Shots(o, 10184).Launch();
  if (slot == 1) LaunchSidekicks(o);
  if (slot == 2) Arm(o, 1, 500, 10);
}

void pattern_timer_cb_10166(BarrageObj* o, int slot) {
  // Eight shots lie 45 degrees apart, so a turn of 45 gives the same headings as 0. The turn of 30
  // puts the 10175 ring between those headings.
  slot == 0 ? Shots(o, 10000).Ring(8, 500, 45) : Shots(o, 10175, 1).Ring(8, 500, 30);
}

// Two pairs of rings, which turn apart.
void pattern_timer_cb_10167(BarrageObj* o, int slot) {
  // Indexed by slot, so it needs an entry for each of slots 0 to 3. Slots 0 and 1 fire from child
  // 0, slots 2 and 3 from child 1.
  constexpr int turns[] = {0, -10, 0, 10};
  Shots(o, 10000, slot / 2).Ring(8, 600, turns[slot], {0, -50});
  // Each ring arms the next, and slot 3 ends the chain. That takes 25 + 200 + 25 = 250 ms, so it
  // is over before the row's next start 450 ms later.
  if (slot < 3) Arm(o, slot + 1, slot == 1 ? 200 : 25);
}

// Fans of emitters that fire fans.
void pattern_timer_cb_10169(BarrageObj* o, int slot) {
  // Slot 0 gives 10170 and slot 1 gives 10171, so these two ids must stay next to each other.
  Shots(o, 10170 + slot, 0, 400).Fan(3, 400, -40, 40);
  // The row repeats slot 0 every 2000 ms, so the two kinds of emitter alternate second by second.
  if (slot == 0) Arm(o, 1, 1000);
}

// Six shots from each side that draw apart on their way.
void pattern_timer_cb_10173(BarrageObj* o, int slot) {
  const int deg = slot == 0 ? -45 : 45;
  Shots stream(o, 10000, 0, 400);
  // All six have the same start, heading and speed; what parts them is the acceleration along the
  // heading, from 0 for the first to 250 for the last.
  for (int i = 0; i < 6; ++i) stream.Acc(50 * i, deg).Fire(300, deg, {slot == 0 ? -100.f : 100.f, 0});
}

void pattern_timer_cb_10174(BarrageObj* o, int slot) {
  const bool left = slot < 6;
  // Slots 0 to 5 are the left side and 6 to 11 the right, with mirrored headings. Slot 8 is link 2
  // on the right: heading 24, acceleration 180, speed 800. Both sides of a link share one delay in
  // the row, so they fire together.
  const int link = slot % 6, deg = left ? 2 * link - 28 : 28 - 2 * link;
  Shots(o, 10175, 0, 400).Acc(60 * (link + 1), deg).Fire(500 + 150 * link, deg, {left ? -100.f : 100.f, 0});
}

// Emitters that move outward, from the left and then from the right. The right ones are silent.
void pattern_timer_cb_10176(BarrageObj* o, int slot) {
  // The slots come 500 ms apart in order. Slots 0 to 3 give headings 0, -6, -12 and -18; slots 4
  // to 7 give -60, -54, -48 and -42.
  if (slot < 4)
    Shots(o, 10179, 0, 400).Fire(400, -6 * slot, {-100, 0});
  else
    Shots(o, 10180, 0, 400).Fire(400, 6 * (slot - 4) - 60, {100, 0});
}

void pattern_timer_cb_10178(BarrageObj* o, int slot) {
  const int n = slot == 0 ? 8 : 6, speed = slot == 0 ? 200 : 250, acc = slot == 0 ? 50 : 60;
  Shots ring(o, 10000);
  // Each shot accelerates along its own heading, so Acc is set anew for each one. The count must
  // divide 360: 8 gives steps of 45 and 6 gives 60, but 7 would give steps of 51 and an eighth
  // shot at 357.
  for (int deg = 0; deg < 360; deg += 360 / n) ring.Acc(acc, deg).Fire(speed, deg);
}

// clang-format off
constexpr Pattern kFrom10161[] = {
    {10161, 404, Bullet, As<Jolt{.x = 400, .y = -200}>, {{0, 10, 1}}},
    {10162, 0, Emitter, DropHere<0, 10158, 10159, 10160, 10161, 10157>, {{0, 500, 3}}},
    {10163, 0, Emitter},
    {10164, 0, Emitter, pattern_timer_cb_10164, {{0, 100, 1}, {2, 1000, 1}}},
    {10165, 400, Emitter, CornerFans<200, 100>, {{0, 600, 8}, {2, 600, 8}, {4, 5200, 1}}},
    {10166, 400, Emitter, pattern_timer_cb_10166, {{0, 200, 12}, {1, 500, 4}}},
    {10167, 400, Emitter, pattern_timer_cb_10167, {{0, 450, 4}}},
    {10168, 0, Emitter, SideFans, {{0, 200, 20}, {1, 200, 20}, {4, 4000, 1}, {5, 8000, 1}}},
    {10169, 0, Emitter, pattern_timer_cb_10169, {{0, 2000, 4}}},
    {10170, 0, Emitter, As<OneFan{.pattern = 10000, .shots = 3, .speed = 300, .first = -40, .step = 40, .row = 400}>,
     {{0, 100, 1}}},
    {10171, 0, Emitter, As<OneFan{.pattern = 10000, .shots = 3, .speed = 300, .first = -20, .step = 40, .row = 400}>,
     {{0, 100, 1}}},
    {10172, 400, Emitter, SixPairsOfRings, {{0, 100, 1}}},
    {10173, 0, Emitter, pattern_timer_cb_10173, {{0, 100, 1}, {1, 100, 1}}, Spinning<2>},
    {10174, 0, Emitter, pattern_timer_cb_10174,
     {{0, 100, 1}, {1, 200, 1}, {2, 300, 1}, {3, 400, 1}, {4, 500, 1}, {5, 600, 1},
      {6, 100, 1}, {7, 200, 1}, {8, 300, 1}, {9, 400, 1}, {10, 500, 1}, {11, 600, 1}}},
    {10175, 400, Bullet, nullptr, {}, Spinning<3>},
    {10176, 0, Emitter, pattern_timer_cb_10176,
     {{0, 500, 1}, {1, 1000, 1}, {2, 1500, 1}, {3, 2000, 1}, {4, 2500, 1}, {5, 3000, 1}, {6, 3500, 1}, {7, 4000, 1}}},
    {10177, 0, Emitter, OpeningArms,
     {{0, 150, 15}, {1, 150, 15}, {2, 150, 15}, {3, 150, 15}, {4, 150, 15}, {5, 150, 15}}},
    {10178, 400, Emitter, pattern_timer_cb_10178, {{0, 100, 1}, {1, 100, 1}}},
    {10179, 0, Emitter, As<CrossingChains{.side = 100, .speed = 500, .faster = 0, .acc = 60}>,
     {{0, 500, 5}, {6, 500, 5}}},
    {10180, 0, Emitter},
    {10181, 0, Emitter},
    {10182, 0, Emitter},
    {10183, 0, Emitter},
    {10184, 0, Emitter, As<TurningCrosses{.shots = 4, .speed = 700, .turn = 5, .times = 3}>,
     {{5, 1400, 3}, {12, 700, 1}, {14, 1000, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns10161To10184() { return kFrom10161; }
