/*
 * Holds the rows for patterns 10000 to 10044, which for the most part let bullets fall from a
 * moving or fixed emitter. A bare bullet row such as 10000 has no callback and flies as it was
 * launched; an emitter row next to it names it by id and drops it on a timer. Emitters can drop
 * emitters too: 10010 lists 10001, which in turn drops 10000. KeepStart<0> stores a point before
 * the first tick, and DropInLine reads it back through Kept(o, 0), so a row that uses the one
 * needs the other. Other tables fire 10000 as well, so a change to it reaches far.
 */
#include <span>

#include "battle/scripts/patterns/drops.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Die follows the first call, so this emitter drops once whatever the repeats in its row.
void pattern_timer_cb_10018(BarrageObj* o, int slot) {
  DropHere<1, 10011, 10012, 10013, 10014, 10015, 10016, 10017>(o, slot);
  Die(o);
}

// The faster, the further to the left.
void pattern_timer_cb_10019(BarrageObj* o, int) {
  // Seven shots run from 200 at -45 degrees through 350 at 0 to 500 at 45.
  Shots fan(o, 10000);
  for (int i = 0; i < 7; ++i) fan.Fire(200 + 50 * i, 15 * i - 45);
}

// Side by side, one kind in each slot.
template <int... kFrom10000>
void DropInLine(BarrageObj* o, int slot) {
  // The slot indexes both arrays without a check, so a row may use just the slots for which it
  // names a pattern, and five at most. Row 10022 names four and leaves the place in the middle
  // empty; row 10028 fills all five.
  constexpr int patterns[] = {kFrom10000...};
  constexpr float places[] = {40, -40, -20, 20, 0};
  Shots(o, patterns[slot]).From(Kept(o, 0)).Launch({places[slot], 0});
}

// The emitter circles a fixed point and leaves a bullet where it is at each tick. At 50 degrees a
// second and 300 ms a tick, the drops are about 15 degrees apart.
void pattern_timer_cb_10037(BarrageObj* o, int) {
  Orbit(o, {200, 400}, 50);
  Shots(o, 10034, 1).Launch();
}

// Jumps about; its drops stay beside where it was.
void pattern_timer_cb_10038(BarrageObj* o, int) {
  // The place has to be read before RandPos changes it, as both drops are set around the old one.
  // The next jump starts from the new place, so the emitter can wander further than 10 in the end.
  const BS_Vec2 reach{10, 10}, pos = GetPos(o);
  RandPos(o, pos - reach, pos + reach);
  Shots(o, 10035, 1).From(pos).Launch(reach).Of(10036).Launch(-reach);
}

// Two spirals that turn against each other.
void pattern_timer_cb_10039(BarrageObj* o, int slot) {
  // Each slot has a counter of its own that grows by 8, so turn goes 0, 8, 16 and so on, and the
  // two spirals advance equally.
  const int turn = Count(o, slot, 8);
  Shots(o, 10000, slot == 2, 300).Fire(slot == 0 ? PolarFromRight(250, 360 - turn) : Polar(250, 90 - turn));
  // 8 * 17 = 136 is the turn of the eighteenth tick, the last one in the row. A change to the step
  // or the repeats has to be made here too.
  if (slot == 0 && turn >= 8 * 17) Die(o);
}

// Three walls of bullets to the left, 2,000 at once.
void pattern_timer_cb_10040(BarrageObj* o, int slot) {
  // The three slots share the wait of 1000 ms, so they fall due together: 400 + 800 + 800 bullets,
  // one for each whole speed, and the same again a second later. The spread of speeds pulls them
  // apart into a wall.
  Shots wall(o, 10000, 0, 300);
  if (slot == 0)
    for (int speed = 600; speed < 1000; ++speed) wall.Fire(speed, 90);
  if (slot == 1)
    for (int speed = 1000; speed > 200; --speed) wall.Fire(speed, 90);
  if (slot == 2)
    for (int speed = 200; speed < 1000; ++speed) wall.Fire(speed, 90);
}

// Both slots tick together, three times. Twelve shots are 30 degrees apart, so the start at 15
// puts the second ring into the gaps of a ring that starts at 0.
void pattern_timer_cb_10043(BarrageObj* o, int slot) {
  if (slot == 0) return SnailRing(Shots(o, 10000, 0, 300), 12, 100, 0);
  Shots(o, 10000, 1, 300).Ring(12, 100, 15);
  if (Last(o, 1, 3)) Die(o);
}

// Its six bullets are of pattern 10045 from the next table, which burst by themselves, so the
// emitter is done after one ring.
void pattern_timer_cb_10044(BarrageObj* o, int) {
  SnailRing(Shots(o, 10045), 6, 100, 60);
  Die(o);
}

// clang-format off
constexpr Pattern kFrom10000[] = {
    {10000, 400, Bullet},
    {10001, 400, Emitter, DropAtStart<1, 10000>, {{0, 200, 1}}, KeepStart<0>},
    {10002, 401, Bullet},
    {10003, 401, Emitter, DropAtStart<1, 10002>, {{0, 200, 1}}, KeepStart<0>},
    {10004, 402, Bullet},
    {10005, 402, Emitter, DropAtStart<1, 10004>, {{0, 200, 1}}, KeepStart<0>},
    {10006, 403, Bullet},
    {10007, 403, Emitter, DropAtStart<1, 10006>, {{0, 200, 1}}, KeepStart<0>},
    {10008, 404, Bullet},
    {10009, 404, Emitter, DropAtStart<1, 10008>, {{0, 200, 1}}, KeepStart<0>},
    {10010, 0, Emitter, DropAtStart<1, 10001, 10003, 10005, 10007, 10009>, {{0, 200, 3}}, KeepStart<0>},
    {10011, 407, Bullet},
    {10012, 400, Emitter, DropAtStart<1, 10011>, {{0, 200, 3}}, KeepStart<0>},
    {10013, 302, Bullet},
    {10014, 303, Bullet},
    {10015, 304, Bullet},
    {10016, 305, Bullet},
    {10017, 306, Bullet},
    {10018, 0, Emitter, pattern_timer_cb_10018, {{0, 200, 1}}},
    {10019, 300, Emitter, pattern_timer_cb_10019, {{0, 200, 2}}},
    {10020, 400, Emitter, DropAtStart<1, 10000>, {{0, 120, 5}}, KeepStart<0>},
    {10021, 400, Emitter, DropAtStart<1, 10000>, {{0, 240, 2}}, KeepStart<0>},
    {10022, 0, Emitter, DropInLine<10021, 10021, 10020, 10020>, {{0, 50, 1}, {1, 50, 1}, {2, 50, 1}, {3, 50, 1}}, KeepStart<0>},
    {10023, 307, Bullet},
    {10024, 308, Bullet},
    {10025, 309, Bullet},
    {10026, 310, Bullet},
    {10027, 300, Bullet},
    {10028, 0, Emitter, DropInLine<10023, 10026, 10024, 10025, 10027>,
     {{0, 100, 4}, {1, 100, 4}, {2, 100, 4}, {3, 100, 4}, {4, 100, 4}}, KeepStart<0>},
    {10029, 311, Bullet},
    {10030, 311, Bullet, DropAtStart<1, 10029>, {{0, 200, 4}}, KeepStart<0>},
    {10031, 312, Bullet},
    {10032, 312, Bullet, DropAtStart<1, 10031>, {{0, 200, 4}}, KeepStart<0>},
    {10033, 0, Emitter, DropAtStart<1, 10007, 10009, 10030, 10032, 10001>, {{0, 2000, 10}}, KeepStart<0>},
    {10034, 307, Bullet},
    {10035, 319, Bullet},
    {10036, 318, Bullet},
    {10037, 0, Emitter, pattern_timer_cb_10037, {{0, 300, 10}}},
    {10038, 0, Emitter, pattern_timer_cb_10038, {{0, 2000, 2}}},
    {10039, 0, Emitter, pattern_timer_cb_10039, {{0, 50, 18}, {2, 50, 18}}},
    {10040, 0, Emitter, pattern_timer_cb_10040, {{0, 1000, 2}, {1, 1000, 2}, {2, 1000, 2}}},
    {10041, 300, Emitter, SwayingStreams<10000>, {{0, 150, 8}, {2, 150, 8}}},
    {10042, 300, Emitter, OpposedStars<10000>, {{0, 100, 5}, {2, 200, 1}}},
    {10043, 0, Emitter, pattern_timer_cb_10043, {{0, 300, 3}, {1, 300, 3}}},
    {10044, 300, Emitter, pattern_timer_cb_10044, {{0, 1000, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns10000To10044() { return kFrom10000; }
