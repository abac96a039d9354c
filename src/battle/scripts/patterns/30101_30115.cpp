/*
 * Sweeps streams up the screen for 30101 to 30105, whose rows choose slots of one callback and end
 * with slot 10. Slots 3 and 4 arm slots 11 and 12 when their tenth shot is out, so those two need
 * no timer entry. The remaining emitters take speed, angle and step from Stream or TwinStream in
 * their rows. Patterns 30110 to 30112 send out 30115, a bullet whose setup makes it grow.
 */
#include <span>

#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Sweeps up the screen; the first two start the ones back.
void pattern_timer_cb_30101(BarrageObj* o, int slot) {
  if (slot == 10) return Die(o);
  // The slot number picks the counter, so sweeps that run side by side do not disturb each other.
  const int n = Count(o, slot), turn = 3 * n;
  Shots shots(o, 1);
  switch (slot) {
    case 0: shots.Fire(2000, 180); break;
    case 3: shots.Fire(2000, 189 - turn); break;
    case 4: shots.Fire(2000, 171 + turn); break;
    // Ten shots open from 195 to 222 here, while slot 6 mirrors them from 165 to 138.
    case 5: shots.Child(2).Fire(3000, 195 + turn); break;
    case 6: shots.Child(2).Fire(3000, 165 - turn); break;
    case 7: shots.Fire(3000, 180); break;
    case 11: shots.Child(3).Fire(2000, 162 + turn); break;
    case 12: shots.Child(4).Fire(2000, 198 - turn); break;
    case 15: shots.Fire(2000, 185, {10, 0}); break;
    case 16: shots.Fire(2000, 175, {-10, 0}); break;
    // Slots 17 and 18 cross the middle: ten shots take one from 204 to 177 and the other from 156
    // to 183.
    case 17: shots.Child(1).Fire(2000, 204 - turn); break;
    case 18: shots.Child(1).Fire(2000, 156 + turn); break;
  }
  // The sweep back begins where the first one stopped: slot 3 ends at 189 - 27 = 162, where slot
  // 11 starts, and slot 4 ends at 198, where slot 12 starts. Slot 10 decides how much of it is
  // seen, as 30103 lasts until 1000 while 30104 ends at 510, soon after its tenth shots.
  if ((slot == 3 || slot == 4) && n >= 9) Arm(o, slot + 8, 50, 10);
}

// clang-format off
constexpr Pattern kFrom30101[] = {
    {30101, 213, Emitter, pattern_timer_cb_30101, {{0, 20, 1}, {10, 210, 1}}},
    {30102, 213, Emitter, pattern_timer_cb_30101, {{0, 20, 1}, {15, 20, 1}, {16, 20, 1}, {10, 160, 1}}},
    {30103, 213, Emitter, pattern_timer_cb_30101, {{7, 50, 20}, {3, 50, 10}, {4, 50, 10}, {10, 1000, 1}}},
    {30104, 213, Emitter, pattern_timer_cb_30101, {{3, 50, 10}, {4, 50, 10}, {17, 50, 10}, {18, 50, 10}, {10, 510, 1}}},
    {30105, 213, Emitter, pattern_timer_cb_30101,
     {{3, 60, 10}, {4, 60, 10}, {5, 60, 10}, {6, 60, 10}, {17, 60, 10}, {18, 60, 10}, {10, 610, 1}}},
    {30106, 300, Emitter, As<Stream{.pattern = 10000, .speed = 1500, .first = 185}>, {{0, 100, 1}, {1, 510, 1}}},
    {30107, 300, Emitter, As<Stream{.pattern = 10000, .speed = 1500, .first = 175}>, {{0, 100, 1}, {1, 510, 1}}},
    {30108, 213, Emitter, As<Stream{.pattern = 10000, .speed = 2500, .first = 185, .step = 5}>,
     {{0, 40, 3}, {1, 210, 1}}},
    {30109, 213, Emitter, As<Stream{.pattern = 10000, .speed = 2500, .first = 175, .step = -5}>,
     {{0, 40, 3}, {1, 210, 1}}},
    {30110, 300, Emitter, As<Stream{.pattern = 30115, .speed = 1500, .first = 180}>, {{0, 150, 3}, {1, 510, 1}}},
    {30111, 300, Emitter, As<TwinStream{.pattern = 30115, .speed = 1800, .second = 170}>,
     {{0, 80, 5}, {1, 80, 5}, {2, 310, 1}}},
    {30112, 300, Emitter, As<TwinStream{.pattern = 30115, .speed = 1800, .second = 190}>,
     {{0, 80, 5}, {1, 80, 5}, {2, 310, 1}}},
    {30113, 300, Emitter, As<Stream{.pattern = 10000, .speed = 1200, .first = 180}>, {{0, 100, 10}, {1, 2000, 1}}},
    {30114, 300, Emitter, As<Stream{.pattern = 10000, .speed = 1800, .first = 180}>, {{0, 60, 10}, {1, 2000, 1}}},
    {30115, 400, Bullet, nullptr, {}, As<Growing{.percent = 200, .ms = 500}>},
};

}  // namespace

std::span<const Pattern> Patterns30101To30115() { return kFrom30101; }
