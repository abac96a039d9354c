/*
 * Shoots rings, fans and pairs, several of them aimed at the hero, in chains of two to four slots.
 * Speeds and spreads of the tuned patterns are looked up by name and key, with a default given in
 * the code. Some bullets have a life of their own in the table and fade or burst after launch.
 * Values that must outlast a call, such as a first aim or a turning direction, are held in the
 * object's variables.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"

namespace {

void pattern_timer_cb_30215(BarrageObj* o, int slot) {
  // With 24 bullets 15 degrees apart, a start of 15 equals 0, so the ring at 7 falls about midway
  // between the second ring's bullets.
  Shots(o, 30217, slot).Ring(24, 300, slot == 0 ? 7 : 15);
  if (slot == 0) Arm(o, 1, 200);
}
void pattern_timer_cb_30217(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  ChangeTransparency(o, 1, 0, 1000, 1);
  // Slot 1 waits 100 ms longer than the fade, so the bullet is gone from sight before it ends.
  Arm(o, 1, 1100);
}

// A stream that wobbles about straight down; it holds its fire when it turns.
void pattern_timer_cb_30219(BarrageObj* o, int) {
  // Counter 1 is the angle and counter 0 the direction. Five ticks give -1, -2, a turn without a
  // shot, -1 and 0. The angle is stored only when it is within 2 degrees, so the turn starts from
  // the last one fired.
  const int deg = IntVar(o, 1) + IntVar(o, 0);
  if (deg < -2 || deg > 2) return void(IntVar(o, 0) *= -1);
  IntVar(o, 1) = deg;
  Shots(o, 178, 0, 213).Fire(500, (deg + 360) % 360);
}
void setup_30219(BarrageObj* o, const PatternStart&) { IntVar(o, 0) = -1; }

// An aimed fan from the left muzzle, then from the right one, of the bullets after `key`.
struct AimedFromBoth {
  int key, baseSpeed, ms;
  void operator()(BarrageObj* o, int slot) const {
    const float spread = Tuned("anglesub", key, 4);
    // The bullet number is the key plus one. The fan starts two spreads before the aim to centre
    // its five bullets: with a spread of 4, from -8 to 8. The second fan takes aim afresh.
    Shots(o, key + 1)
        .Fan(5, Tuned("speed", key, baseSpeed), Aim(o) - 2 * spread, spread, {slot == 0 ? -40.f : 40.f, 0});
    if (slot == 0) Arm(o, 1, ms);
  }
};

// Falls spinning, stops, blinks and bursts.
void pattern_timer_cb_30222(BarrageObj* o, int slot) {
  if (slot == 0) {
    SetSpeed(o, {});
    // Six blinks of 50 ms fill exactly the 300 ms until the burst.
    ChangeTransparency(o, 1, 0, 50, 6);
    return Arm(o, 1, 300);
  }
  Shots(o, 2).Fan(6, 500, -60, 15).Fan(6, 550, -60, 15).Fan(6, 600, -60, 15);
  Die(o);
}

void pattern_timer_cb_30224(BarrageObj* o, int slot) {
  if (slot == 0) Shots(o, 1).Fan(3, 300, -30, 30);
  if (slot == 1) Shots(o, 1).Fan(2, 400, -15, 30), Die(o);
}

// Pairs that close in on where the hero was at the first one.
void pattern_timer_cb_30226(BarrageObj* o, int slot) {
  // The aim is taken once and reused, so later pairs close in on the same line even if the hero
  // moves. With a spread of 15 they lie 15 and 7.5, then 7.5, then 3.75 degrees from it, and the
  // last shot is on it.
  if (slot == 0) FloatVar(o, 0) = Aim(o);
  const float speed = Tuned("speed", 10344, 500), spread = Tuned("anglesub", 10344, 15), aim = FloatVar(o, 0);
  Shots shots(o, 1);
  const auto pair = [&](float part) {
    shots.Fire(speed, aim - part * spread).Fire(speed, aim + part * spread);
  };
  if (slot == 0) pair(1);
  if (slot <= 1) pair(0.5f);
  if (slot == 2) pair(0.25f);
  if (slot == 3) return shots.Fire(speed, aim), Die(o);
  Arm(o, slot + 1, 150);
}

// clang-format off
constexpr Pattern kFrom30215[] = {
    {30215, 213, Emitter, pattern_timer_cb_30215, {{0, 20, 1}}},
    {30216, 213, Emitter, LaunchCurvedPairs<4>, {{0, 80, 4}}},
    {30217, 213, Bullet, pattern_timer_cb_30217, {{0, 100, 1}}},
    {30218, 213, Bullet},
    {30219, 300, Emitter, pattern_timer_cb_30219, {{0, 100, 5}}, setup_30219},
    {30220, 0, Emitter, As<CrossingChains{.side = 100, .speed = 500, .faster = 0, .acc = 60}>,
     {{0, 500, 3}, {7, 500, 3}}},
    {30221, 213, Emitter, As<AimedFromBoth{.key = 10349, .baseSpeed = 800, .ms = 300}>, {{0, 10, 1}}},
    {30222, 213, Bullet, pattern_timer_cb_30222, {{0, 200, 1}}, SetOffSpinning<-500>},
    {30223, 213, Emitter, As<AimedFromBoth{.key = 20185, .baseSpeed = 600, .ms = 500}>, {{0, 10, 1}}},
    {30224, 213, Emitter, pattern_timer_cb_30224, {{0, 10, 1}, {1, 110, 1}}},
    {30225, 213, Emitter, As<RepeatedPair{.pattern = 2, .speed = 450, .degrees = 10, .x = -50, .times = 15}>,
     {{0, 30, 15}}},
    {30226, 213, Emitter, pattern_timer_cb_30226, {{0, 20, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30215To30226() { return kFrom30215; }
