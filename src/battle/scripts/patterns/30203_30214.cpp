/*
 * Fires waves, volleys and streams whose later shots depend on earlier ones. The link is either a
 * counter on the emitter, which several slots may share, or a number handed to the bullet when it
 * is launched. Chains of slots change the angle or the number of bullets as they go, and the
 * repeats in the table have to match the counts at which callbacks move on or end.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Three waves of spinners; each is told its wave's number, so that all stop together.
void pattern_timer_cb_30203(BarrageObj* o, int slot) {
  const float speed = Tuned("speed", 10343, 500), spread = Tuned("anglesub", 10343, 20);
  Shots shots(o, 30204);
  // Int parameter 1 is read again in setup_30204, so the index must be the same in both places.
  shots.With(ExtraParam().SetInt(1, slot + 1));
  if (slot == 0) shots.Pair(speed, -spread).Pair(speed, -0.5f * spread);
  if (slot == 1) shots.Pair(speed, -0.25f * spread);
  if (slot == 2) shots.Pair(speed, -spread);
  slot < 2 ? Arm(o, slot + 1, 150) : Die(o);
}
void pattern_timer_cb_30204(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  SetSpeed(o, {});
  ChangeTransparency(o, 1, 0, 1500, 1);
  Arm(o, 1, 1500);
}
void setup_30204(BarrageObj* o, const PatternStart&) {
  Spin(o, 4 * kPi);
  // Waves leave 150 ms apart and wait 1350, 1200 and 1050 ms, so they all stop at the same moment,
  // 1500 ms after a point 150 ms before the first wave. A new delay between waves must be changed
  // here too.
  Arm(o, 0, 1500 - 150 * GetIntParam(o, 1));
}

// Four guns that turn a little with each volley.
void pattern_timer_cb_30205(BarrageObj* o, int) {
  // Two guns take the angle and the two mirrored ones its negative. Last moves the counter on
  // after the volley, so ten volleys go from -20 to -11.
  const int turn = IntVar(o, 1) - 20;
  Shots guns(o, 1, 0, 300);
  guns.Fire(400, turn, {80, -25}).Fire(400, turn, {-40, -50});
  guns.Fire(400, -turn, {40, -50}).Fire(400, -turn, {-80, -25});
  if (Last(o, 1, 10)) Die(o);
}

void pattern_timer_cb_30206(BarrageObj* o, int) {
  // The count rises by 25, so the seventh shot is at 150 and ends the emitter.
  const int turn = Count(o, 1, 25);
  Shots(o, 30207, 0, 300).Fire(PolarFromRight(600, 360 - turn));
  if (turn >= 150) Die(o);
}

void pattern_timer_cb_30209(BarrageObj* o, int) {
  Go(o, 300);
  Spin(o, 180);
}

// Five rings at once, which are told where they began.
void pattern_timer_cb_30210(BarrageObj* o, int slot) {
  constexpr int bullets[] = {4, 6, 8, 12, 36};
  // Slots 0 and 1 both pass 1 as the child number; from there on it equals the slot.
  Shots(o, 10372 + slot, std::max(slot, 1), 300)
      .With(PointBlock(GetPos(o)))
      .Ring(bullets[slot], slot == 4 ? 400 : 100);
}

// A stream goes straight for ten shots, then swings once.
void pattern_timer_cb_30211(BarrageObj* o, int slot) {
  Shots stream(o, 1);
  if (slot == 0) {
    stream.Fire(800, 0);
    if (Last(o, 0, 10)) Arm(o, 1, 80, 6);
  } else if (slot == 1) {
    // Slots 1 to 3 share counter 1, so each goes on from where the one before left it. Slot 1
    // fires at 0 to 5 and leaves 6; slot 2 counts 6, 3, 0 and fires at 4, 1 and -2, then stops
    // with two of its five repeats left; slot 3 fires at -1 and 2.
    const int deg = Count(o, 1);
    stream.Fire(800, deg);
    if (deg >= 5) Stop(o, 1), Arm(o, 2, 80, 5);
  } else if (slot == 2) {
    const int deg = Count(o, 1, -3);
    stream.Fire(800, deg - 2);
    if (deg <= 0) Stop(o, 2), Arm(o, 3, 80, 2);
  } else {
    stream.Fire(800, Count(o, 1, 3) + 2);
  }
}

void pattern_timer_cb_30212(BarrageObj* o, int slot) {
  Shots shots(o, 1, 0, 400);
  // Slots 0 and 3 each begin a volley of three, answered a second later by two bullets in its
  // gaps.
  if (slot % 3 == 0) return shots.Fan(3, 400, -40, 40), Arm(o, slot + 1, 1000);
  shots.Fan(2, 400, -20, 40);
  if (slot == 4) Die(o);
}

void pattern_timer_cb_30213(BarrageObj* o, int) {
  Shots(o, 437).Fan(3, 450, Aim(o) - 20, 20);
  Die(o);
}

void pattern_timer_cb_30214(BarrageObj* o, int) { GivenFan(o, 10332, 4, 400); }

// clang-format off
constexpr Pattern kFrom30203[] = {
    {30203, 213, Emitter, pattern_timer_cb_30203, {{0, 20, 1}}},
    {30204, 213, Bullet, pattern_timer_cb_30204, {}, setup_30204},
    {30205, 0, Emitter, pattern_timer_cb_30205, {{0, 200, 10}}},
    {30206, 0, Emitter, pattern_timer_cb_30206, {{0, 50, 7}}},
    {30207, 300, Bullet, LeaveCircle<200>, {{0, 900, 1}}},
    {30208, 213, Emitter, As<LayeredFans{.pattern = 30209, .speed = 800}>, {{0, 10, 1}}},
    {30209, 213, Bullet, pattern_timer_cb_30209, {{0, 350, 1}}},
    {30210, 0, Emitter, pattern_timer_cb_30210, {{0, 200, 1}, {1, 200, 1}, {2, 200, 1}, {3, 200, 1}, {4, 200, 1}}},
    {30211, 213, Emitter, pattern_timer_cb_30211, {{0, 80, 10}}},
    {30212, 0, Emitter, pattern_timer_cb_30212, {{0, 10, 1}, {3, 2000, 1}}},
    {30213, 213, Emitter, pattern_timer_cb_30213, {{0, 10, 1}}},
    {30214, 213, Emitter, pattern_timer_cb_30214, {{0, 10, 1}}, KeepValue<0>},
};

}  // namespace

std::span<const Pattern> Patterns30203To30214() { return kFrom30203; }
