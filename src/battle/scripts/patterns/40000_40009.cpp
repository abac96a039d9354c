/*
 * Fires shots downward or all round from emitters that work through several timer slots. Callbacks
 * whose rows use KeepStart<0> fire from that stored point through Kept, so their columns stay in
 * place even if the emitter moves. In the larger patterns some slots only arm others, which lets
 * each burst begin at its own moment.
 */
#include <span>

#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_40001(BarrageObj* o, int) {
  // 340 and 320 are -20 and -40, so the four shots lie evenly about 0, straight down.
  Shots(o, 1).Fire(300, 20).Fire(300, 40).Fire(300, 340).Fire(300, 320);
  // The 4 must match the run count of the timer in row 40001, or the emitter ends too early or
  // stays on.
  if (Last(o, 0, 4)) Die(o);
}
void pattern_timer_cb_40002(BarrageObj* o, int slot) {
  constexpr float columns[] = {20, -20, 0};
  Shots(o, 1).From(Kept(o, 0)).FireY(-300, {columns[slot], 0});
}
// A stream on the left, bursts on the right and a volley of three between them.
void pattern_timer_cb_40005(BarrageObj* o, int slot) {
  // These slots only start others: 9 opens the volleys at 0, 10 the stream at 300, and 2 and 4 the
  // bursts at 400 and 800.
  switch (slot) {
    case 2: return Arm(o, 1, 100, 3);
    case 4: return Arm(o, 3, 100, 3);
    case 9: return Arm(o, 6, 400, 3), Arm(o, 7, 400, 3), Arm(o, 8, 400, 3);
    case 10: return Arm(o, 0, 100, 9);
  }
  // Entries 2, 4 and 5 are filler: 2 and 4 return above, and 5 is never armed.
  constexpr float columns[] = {-60, 60, 0, 60, 0, 0, 30, -30, 0};
  Shots(o, 1).From(Kept(o, 0)).FireY(-400, {columns[slot], 0});
  // The 9 has to match the count that slot 10 arms.
  if (slot == 0 && Last(o, 2, 9)) Die(o);
}
void pattern_timer_cb_40007(BarrageObj* o, int) { Shots(o, 40006, 0, 200).Fan(4, 350, 45, 90); }
void pattern_timer_cb_40008(BarrageObj* o, int slot) {
  // Each of the two runs of slot 1 opens three pairs, 100 apart. Slots 2, 3 and 4 go to the else
  // branch, one line of five each.
  if (slot == 1) return Arm(o, 0, 100, 3);
  Shots shots(o, 1);
  if (slot == 0) {
    shots.Fire({0, -300}, {-60, 0}).Fire({0, -300}, {60, 0});
  } else {
    for (float x : {-60, -35, -10, 15, 40}) shots.Fire({0, -300}, {x, 0});
  }
}
void pattern_timer_cb_40009(BarrageObj* o, int) { Shots(o, 40038, 0, 200).Fan(3, 350, 120, 120); }

// clang-format off
constexpr Pattern kFrom40000[] = {
    {40000, 213, Bullet},
    {40001, 200, Emitter, pattern_timer_cb_40001, {{0, 200, 4}}},
    {40002, 200, Emitter, pattern_timer_cb_40002, {{0, 100, 3}, {1, 100, 3}, {2, 100, 3}}, KeepStart<0>},
    {40003, 200, Emitter, As<TwoGuns{.pattern = 5, .speed = 300, .x = 50, .shots = 3}>, {{0, 600, 3}, {1, 600, 3}},
     KeepStart<0>},
    {40004, 213, Emitter, As<Burst{.pattern = 40011, .shots = 6, .speed = 300, .first = 30, .row = 200}>,
     {{0, 160, 1}}},
    {40005, 200, Emitter, pattern_timer_cb_40005, {{2, 400, 1}, {4, 800, 1}, {9, 0, 1}, {10, 300, 1}}, KeepStart<0>},
    {40006, 213, Emitter, As<OutwardSweeps{.ms = 100, .shots = 15, .last = 15}>,
     {{0, 100, 15}, {2, 400, 1}, {3, 100, 15}, {5, 400, 1}}},
    {40007, 213, Emitter, pattern_timer_cb_40007, {{0, 300, 1}}},
    {40008, 213, Emitter, pattern_timer_cb_40008, {{1, 400, 2}, {2, 400, 1}, {3, 800, 1}, {4, 1200, 1}}},
    {40009, 213, Emitter, pattern_timer_cb_40009, {{0, 300, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40000To40009() { return kFrom40000; }
