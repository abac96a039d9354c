/*
 * Builds the rows for patterns 40150 to 40159. 40152 and 40154 pulse three times, then drop a
 * bullet that bursts. 40156 and 40159 halt and fire rings of 40158 and 40157 in turn, whose swings
 * have opposite rates.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Two rows that close toward the middle.
void pattern_timer_cb_40150(BarrageObj* o, int slot) {
  // x goes 70, 50, 30 over the three runs; slot 0 uses it with a minus sign.
  const int n = Count(o, slot), x = 70 - 20 * n;
  Shots(o, 40151).Fire(0, 0, {float(slot == 0 ? -x : x), -200});
  if (slot == 1 && n >= 2) Die(o);
}
template <int kBullet>
void PulseThenDrop(BarrageObj* o, int slot) {
  if (slot < 6) {
    // Even slots grow and odd ones shrink, each over 200 ms, which the next step, 240 ms on, lets
    // finish. From the first at 100 ms, slot 6 comes at 100 + 6 * 240 = 1540.
    BarrageScaleTo(o, slot % 2 ? 1 : 3, 200);
    Arm(o, slot + 1, 240);
  } else {
    Shots(o, kBullet).Fire(200, 0, {0, -100});
    Die(o);
  }
}
// Halts and fires wide rings that turn to either side.
struct RingsOfSwingers {
  int rings, speed, ms;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) {
      SetSpeed(o, {});
      // Whole division shares the rings between the two slots: 3 gives 2 + 1 and 5 gives 3 + 2.
      // This adds up only for odd numbers; 4 would give 3 + 2.
      Arm(o, 0, ms, rings / 2 + 1);
      Arm(o, 2, ms * 3 / 2, rings / 2);
      return;
    }
    Shots(o, slot == 0 ? 40158 : 40157, 0, 200).Ring(30, speed, 6);
    // Both slots count together, so the last ring ends the emitter whichever slot fired it.
    if (Last(o, 1, rings)) Die(o);
  }
};
// No edge removes these bullets, so they end themselves, far outside.
template <int kDegreesPerSecond>
void SwingAway(BarrageObj* o, int slot) {
  // Must stay ahead of the call below, as slot 2 belongs to this function and not to
  // SwingAboutStart.
  if (slot == 2) return Die(o);
  SwingAboutStart{.degreesPerSecond = kDegreesPerSecond}(o, slot);
  // The rows arm slot 0 only; slot 1 comes out of SwingAboutStart. From then on the bullet has
  // 5000 ms left.
  if (slot == 1) Arm(o, 2, 5000);
}

// clang-format off
constexpr Pattern kFrom40150[] = {
    {40150, 200, Emitter, pattern_timer_cb_40150, {{0, 100, 3}, {1, 100, 3}}},
    {40151, 213, Bullet, TurnDown<700>, {{0, 800, 1}}},
    {40152, 200, Bullet, PulseThenDrop<40153>, {{0, 100, 1}}},
    {40153, 200, Bullet, As<Burst{.pattern = 1, .shots = 6, .speed = 700, .first = 30}>, {{0, 0, 1}}},
    {40154, 200, Bullet, PulseThenDrop<40155>, {{0, 100, 1}}},
    {40155, 200, Bullet, As<Burst{.pattern = 1, .shots = 9, .speed = 900, .first = 20}>, {{0, 0, 1}}},
    {40156, 213, Emitter, As<RingsOfSwingers{.rings = 3, .speed = 700, .ms = 400}>, {{1, 10, 1}}},
    {40157, 200, Bullet, SwingAway<100>, {{0, 400, 1}}, KeepStartPastEdges<5>},
    {40158, 200, Bullet, SwingAway<-100>, {{0, 400, 1}}, KeepStartPastEdges<5>},
    {40159, 213, Emitter, As<RingsOfSwingers{.rings = 5, .speed = 900, .ms = 500}>, {{1, 10, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40150To40159() { return kFrom40150; }
