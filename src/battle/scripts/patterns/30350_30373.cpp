/*
 * Fires upward streams and columns of pattern 10000. Columns repeats a straight column, while
 * Straighten begins with a leaning one and brings it upright in three steps; both go through
 * Column, which turns a shot count into one shot or two parallel ones. The slanted rows come in
 * mirrored sets: a stream from 200 with step 3 has its twin from 160 with step -3, and Straighten
 * takes side 1 or -1. Slot 1 is kept for the late timer, at 600 or 800.
 */
#include <span>

#include "battle/scripts/patterns/streams.h"

namespace {

// Any count other than 1 gives two shots, so a 3 would not add a third.
void Column(BarrageObj* o, int shots, int deg) {
  // The cast throws away the result of the Fire chain, which a void function could not return.
  if (shots == 1) return void(Shots(o, 10000).Fire(1900, deg));
  // Equal headings with offsets of 18 to either side keep the two shots parallel and 36 apart.
  Shots(o, 10000).Fire(1900, deg, {18, 0}).Fire(1900, deg, {-18, 0});
}
template <int kShots>
void Columns(BarrageObj* o, int slot) {
  // Slot 1 has to return before Column, or one more column would go out. Two runs of slot 0 at 400
  // reach the 800 of slot 1, so the second column counts on slot 0 being served first at that
  // moment.
  if (slot == 1) return Die(o);
  Column(o, kShots, 180);
}
// Three columns of so many shots each, which straighten up from one side.
struct Straighten {
  int side, first, second, third;
  void operator()(BarrageObj* o, int slot) const {
    // The heading closes in on 180 by 10 a step: 200, 190, 180 for side 1 and 160, 170, 180 for
    // side -1.
    if (slot == 0) Column(o, first, 180 + 20 * side);
    // Slot 1 is the end here as in Columns, so the later columns take slots 2 and 3. The order in
    // time comes from the delays of the row, such as 200, 400, 600 and then 800 for slot 1, not
    // from the slot numbers.
    if (slot == 1) Die(o);
    if (slot == 2) Column(o, second, 180 + 10 * side);
    if (slot == 3) Column(o, third, 180);
  }
};

// clang-format off
constexpr Pattern kFrom30350[] = {
    {30350, 300, Emitter, As<Stream{.pattern = 10000, .speed = 1500, .first = 200}>, {{0, 100, 1}, {1, 800, 1}}},
    {30351, 300, Emitter, As<Stream{.pattern = 10000, .speed = 1500, .first = 200}>, {{0, 300, 2}, {1, 800, 1}}},
    {30352, 213, Emitter, As<Stream{.pattern = 10000, .speed = 2500, .first = 200, .step = 2}>,
     {{0, 80, 5}, {1, 800, 1}}},
    {30353, 213, Emitter, As<Stream{.pattern = 10000, .speed = 2500, .first = 200, .step = 3}>,
     {{0, 80, 6}, {1, 800, 1}}},
    {30354, 213, Emitter, As<Stream{.pattern = 10000, .speed = 2800, .first = 200, .step = 3}>,
     {{0, 80, 10}, {1, 800, 1}}},
    {30355, 213, Emitter, As<Stream{.pattern = 10000, .speed = 3000, .first = 200, .step = 2}>,
     {{0, 50, 16}, {1, 800, 1}}},
    {30356, 300, Emitter, As<Stream{.pattern = 10000, .speed = 1500, .first = 160}>, {{0, 100, 1}, {1, 800, 1}}},
    {30357, 300, Emitter, As<Stream{.pattern = 10000, .speed = 1500, .first = 160}>, {{0, 300, 2}, {1, 800, 1}}},
    {30358, 213, Emitter, As<Stream{.pattern = 10000, .speed = 2500, .first = 160, .step = -2}>,
     {{0, 80, 5}, {1, 800, 1}}},
    {30359, 213, Emitter, As<Stream{.pattern = 10000, .speed = 2500, .first = 160, .step = -3}>,
     {{0, 80, 6}, {1, 800, 1}}},
    {30360, 213, Emitter, As<Stream{.pattern = 10000, .speed = 2800, .first = 160, .step = -3}>,
     {{0, 80, 10}, {1, 800, 1}}},
    {30361, 213, Emitter, As<Stream{.pattern = 10000, .speed = 3000, .first = 160, .step = -2}>,
     {{0, 50, 16}, {1, 800, 1}}},
    {30362, 300, Emitter, Columns<1>, {{0, 400, 2}, {1, 800, 1}}},
    {30363, 300, Emitter, Columns<2>, {{0, 400, 2}, {1, 800, 1}}},
    {30364, 300, Emitter, As<Straighten{.side = 1, .first = 1, .second = 1, .third = 1}>,
     {{0, 200, 1}, {2, 400, 1}, {3, 600, 1}, {1, 800, 1}}},
    {30365, 300, Emitter, As<Straighten{.side = 1, .first = 1, .second = 2, .third = 1}>,
     {{0, 200, 1}, {2, 400, 1}, {3, 600, 1}, {1, 800, 1}}},
    {30366, 300, Emitter, As<Straighten{.side = 1, .first = 2, .second = 2, .third = 2}>,
     {{0, 200, 1}, {2, 400, 1}, {3, 600, 1}, {1, 800, 1}}},
    {30367, 300, Emitter, As<Straighten{.side = 1, .first = 2, .second = 2, .third = 2}>,
     {{0, 100, 2}, {2, 300, 2}, {3, 500, 2}, {1, 600, 1}}},
    {30368, 300, Emitter, Columns<1>, {{0, 400, 2}, {1, 800, 1}}},
    {30369, 300, Emitter, Columns<2>, {{0, 400, 2}, {1, 800, 1}}},
    {30370, 300, Emitter, As<Straighten{.side = -1, .first = 1, .second = 1, .third = 1}>,
     {{0, 200, 1}, {2, 400, 1}, {3, 600, 1}, {1, 800, 1}}},
    {30371, 300, Emitter, As<Straighten{.side = -1, .first = 1, .second = 2, .third = 1}>,
     {{0, 200, 1}, {2, 400, 1}, {3, 600, 1}, {1, 800, 1}}},
    {30372, 300, Emitter, As<Straighten{.side = -1, .first = 2, .second = 2, .third = 2}>,
     {{0, 200, 1}, {2, 400, 1}, {3, 600, 1}, {1, 800, 1}}},
    {30373, 300, Emitter, As<Straighten{.side = -1, .first = 2, .second = 2, .third = 2}>,
     {{0, 100, 2}, {2, 300, 2}, {3, 500, 2}, {1, 600, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30350To30373() { return kFrom30350; }
