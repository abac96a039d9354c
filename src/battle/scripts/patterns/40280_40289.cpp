/*
 * Fires small groups for ids 40280 to 40289, all of them emitters. 40281 to 40284 are one template
 * with a growing number of double pairs, which the table repeats as the timer count. Emitters that
 * store their start read it back through Kept, so the index in KeepStart and the one in the
 * callback must match.
 */
#include <span>

#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

template <int kPairs>
void DoublePairs(BarrageObj* o, int slot) {
  // Slot 0 fires the first pair and arms slot 1 for the second, 200 later. Only slot 1 checks for
  // the end, so the emitter can't stop between two halves.
  Shots(o, 1).Fire(300, 0, {-30, 30}).Fire(300, 0, {30, 30});
  if (slot == 0) Arm(o, 1, 200);
  if (slot == 1 && Last(o, 0, kPairs)) Die(o);
}
void pattern_timer_cb_40285(BarrageObj* o, int) {
  Shots(o, 10157).Launch().Of(10159).Launch().Of(10160).Launch();
}
// One, none, two, none, one.
void pattern_timer_cb_40286(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 0, 60, 5);
  // Calls with n = 1 and 3 fire nothing but still count, which makes the pauses. Five repeats are
  // needed to reach n = 4, which fires the last shot and then ends the emitter.
  const int n = Count(o, 0);
  Shots shots(o, 1, 0, 200);
  shots.From(Kept(o, 2));
  if (n == 0 || n == 4) shots.Fire(400, 0);
  if (n == 2) shots.Fire(400, 6).Fire(400, -6);
  if (n >= 4) Die(o);
}
void DropPulled(BarrageObj* o, float x) {
  Shots shots(o, 40291, 0, 213);
  // The pull is written into the shot's settings, so it must be set before firing. 40287 and 40288
  // share this helper and differ only in x: 40, -40 or 0.
  shots.sub.Speed_acc.y = -400;
  shots.From(Kept(o, 0)).FireAsIs({x, 0});
}
void pattern_timer_cb_40287(BarrageObj* o, int slot) { DropPulled(o, slot == 0 ? 40 : -40); }
void pattern_timer_cb_40288(BarrageObj* o, int) { DropPulled(o, 0); }

// clang-format off
constexpr Pattern kFrom40280[] = {
    {40280, 213, Emitter, As<HaltAndRing{.pattern = 1, .shots = 24, .speed = 520, .first = 7, .ms = 200, .rings = 4}>,
     {{1, 10, 1}}},
    {40281, 213, Emitter, DoublePairs<1>, {{0, 10, 1}}},
    {40282, 213, Emitter, DoublePairs<2>, {{0, 300, 2}}},
    {40283, 213, Emitter, DoublePairs<3>, {{0, 300, 3}}},
    {40284, 213, Emitter, DoublePairs<4>, {{0, 300, 4}}},
    {40285, 0, Emitter, pattern_timer_cb_40285, {{0, 500, 2}}},
    {40286, 208, Emitter, pattern_timer_cb_40286, {{1, 16, 1}}, KeepStart<2>},
    {40287, 0, Emitter, pattern_timer_cb_40287, {{0, 50, 1}, {1, 50, 1}}, KeepStart<0>},
    {40288, 0, Emitter, pattern_timer_cb_40288, {{0, 50, 1}}, KeepStart<0>},
    {40289, 200, Emitter, As<TwoGuns{.pattern = 1, .speed = 500, .x = 20, .shots = 2}>, {{0, 100, 2}, {1, 100, 2}},
     KeepStart<0>},
};

}  // namespace

std::span<const Pattern> Patterns40280To40289() { return kFrom40280; }
