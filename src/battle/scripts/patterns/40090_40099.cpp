/*
 * Builds the rows for patterns 40090 to 40099. The emitters work out angles or offsets from a run
 * counter or send bullets that act on their own. 40094 and 40096 fire 40095 and 40097, which halt,
 * flash for half a second and then burst into 40083.
 */
#include <span>

#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

// Opens and closes about the first aim.
void pattern_timer_cb_40090(BarrageObj* o, int) {
  // Count gives 0 on the first run, so runs 0 to 3 shoot and the fifth, with n = 4, does nothing.
  const int n = Count(o, 1);
  if (n >= 4) return;
  // The setup keeps the aim in variable 1 and the starting point in 2, so the stream holds its
  // line while things move. The shots lie 0, 2, 4 and 2 degrees off the aim for n = 0 to 3.
  const float aim = FloatVar(o, 1), spread = n == 2 ? 4 : 2;
  Shots shots(o, 1);
  shots.From(Kept(o, 2));
  if (n == 0) {
    shots.Fire(300, aim);
  } else {
    shots.Fire(300, aim + spread).Fire(300, aim - spread);
  }
}
// Two sine waves, each the mirror image of the other.
void pattern_timer_cb_40092(BarrageObj* o, int slot) {
  const int n = Count(o, slot);
  // One full wave takes 24 runs, as many as the row gives: n = 6 yields 30, n = 12 yields 0 and n
  // = 18 yields -30.
  const float wave = 30 * Sine(float(n) * kPi / 12);
  Shots(o, 40093).Fire(800, 0, {slot == 0 ? wave : -wave, 0});
  if (n >= 23) Die(o);
}
void pattern_timer_cb_40094(BarrageObj* o, int) { Shots(o, 40095).Fire(800, 0); }
// Shared first step of 40095 and 40097. Slot 1, armed here and not in their rows, makes them
// burst.
void HaltAndFlash(BarrageObj* o) {
  SetSpeed(o, {});
  ChangeTransparency(o, 0, 1, 250, 2);
  Arm(o, 1, 500);
}
void pattern_timer_cb_40095(BarrageObj* o, int slot) {
  if (slot == 0) return HaltAndFlash(o);
  Shots(o, 40083).Fire(500, 30).Fire(500, 330);
  Die(o);
}
void pattern_timer_cb_40096(BarrageObj* o, int) {
  Shots(o, 40097).Fire(600, 0);
  if (Last(o, 0, 2)) Die(o);
}
void pattern_timer_cb_40097(BarrageObj* o, int slot) {
  if (slot == 0) return HaltAndFlash(o);
  // The second shot goes half a turn from the first, so the pair flies apart in opposite
  // directions whatever Rand gives.
  Shots(o, 40083).Fan(2, 300, 30 * Rand(5), 180);
  Die(o);
}
void pattern_timer_cb_40098(BarrageObj* o, int slot) {
  switch (slot) {
    // Turns 4 degrees a run: 0, 4, 8 and 12 at 200 to 800 ms. Slot 1 then adds a 40099 at 1000,
    // and slot 2 ends the emitter 50 ms later.
    case 0: Shots(o, 1).Fire(600, 4 * Count(o, 0)); break;
    case 1: Shots(o, 40099).Fire(600, 20); break;
    case 2: Die(o); break;
  }
}

// clang-format off
constexpr Pattern kFrom40090[] = {
    {40090, 200, Emitter, pattern_timer_cb_40090, {{0, 80, 5}}, As<KeepAim{.aim = 1, .start = 2}>},
    {40091, 213, Emitter, SweepOfRings<2>, {}, ArmSweepOfRings},
    {40092, 200, Emitter, pattern_timer_cb_40092, {{0, 40, 24}, {1, 40, 24}}},
    {40093, 200, Bullet, nullptr, {}, HeldSpriteAt<90>},
    {40094, 200, Emitter, pattern_timer_cb_40094, {{0, 150, 2}}},
    {40095, 200, Bullet, pattern_timer_cb_40095, {{0, 400, 1}}, Spinning<5>},
    {40096, 200, Bullet, pattern_timer_cb_40096, {{0, 400, 2}}, Spinning<6>},
    {40097, 200, Bullet, pattern_timer_cb_40097, {{0, 300, 1}}, Spinning<6>},
    {40098, 213, Emitter, pattern_timer_cb_40098, {{0, 200, 4}, {1, 1000, 1}, {2, 1050, 1}}},
    {40099, 213, Bullet, As<TurningShots{.shots = 3, .speed = 600}>, {{1, 0, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40090To40099() { return kFrom40090; }
