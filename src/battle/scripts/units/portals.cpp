// Emitters, portals, decoys and small bosses.
#include "battle/scripts/units/boss_words.h"

namespace {

// Drives units as small state machines made of timers. The table at the end gives a unit id its
// first timers, its setup steps and a handler, and the handler switches on the slot that has come
// due. A step acts and then arms its successor with a delay in milliseconds, so a chain ends where
// a step arms nothing and loops where a late step arms an early one. The handlers keep nothing in
// variables of their own: what must last from step to step lives on the object, which lets one
// handler serve several units.
void timer_cb_30013(BarrageObj* o, int slot) {
  switch (slot) {
    // No later slot opens the boxes again. Counted from here, skills 1 to 4 start after 0.5, 15.5,
    // 30.5 and 45.5 seconds.
    case 0: Halt(o), CloseAllBox(o), SetUseSkill(1), Arm(o, 1, 500); break;
    case 1: Skill(o, 1), Arm(o, 2, 15000); break;
    case 2: Skill(o, 2), Arm(o, 3, 15000); break;
    case 3: Skill(o, 3), Arm(o, 4, 15000); break;
    case 4: Skill(o, 4); break;
  }
}

void timer_cb_30014(BarrageObj* o, int slot) {
  if (slot == 0)
    OpenBoxes(o), Arm(o, 1, 600);
  else
    Settle(o, {320, 1000}, 600), Skill(o, 1);
}

void timer_cb_30015(BarrageObj* o, int slot) {
  switch (slot) {
    // Slot 9 leads back here, 24.3 seconds after the last pass. The sway from slot 5 has to end
    // before slot 1 settles the unit elsewhere.
    case 0: OpenBoxes(o), StopHarmonic(o), Arm(o, 1, 600); break;
    case 1: Settle(o, {320, 600}, 600), Skill(o, 1), Arm(o, 2, 2000); break;
    case 2: Settle(o, {150, 800}, 600), Skill(o, 4), Arm(o, 3, 3000); break;
    case 3: Settle(o, {490, 800}, 600), Skill(o, 3), Arm(o, 4, 3000); break;
    // The 700 ms outlast the 600 ms move, so the sway in slot 5 starts from the new place.
    case 4: Settle(o, {320, 1000}, 600), Arm(o, 5, 700); break;
    case 5: Sway(o, 50, 5000), Skill(o, 2), Arm(o, 6, 2000); break;
    case 6: Skill(o, 5), Arm(o, 7, 3000); break;
    case 7: Skill(o, 6), Arm(o, 8, 3000); break;
    case 8: Skill(o, 7), Arm(o, 9, 3000); break;
    case 9: SummonMonster({320, 800}, 0), Arm(o, 0, 4000); break;
  }
}

void timer_cb_30016(BarrageObj* o, int slot) {
  switch (slot) {
    // The table runs this slot five times, at 600 to 3000 ms, and slot 1 starts the fade at 3200
    // ms, after the last summons.
    case 0: SummonMonster({320, 800}, 1); break;
    case 1: FadeOut(o, 500), Arm(o, 2, 500); break;
    case 2: Die(o); break;
  }
}
void Grow(BarrageObj* o) { BarrageScaleTo(o, 1.2f, 500); }

void timer_cb_30017(BarrageObj* o, int slot) {
  if (slot == 0)
    Grow(o), FadeIn(o, 500), SetSpeed(o, 400, 0), Arm(o, 1, 500);
  else
    ChaseHero(o, 1, 1, 50);
}

void timer_cb_30019(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: OpenBoxes(o), Arm(o, 1, 100); break;
    // Slot 2 is a poll. 99999999 runs of 20 ms come to about 23 days, so in practice it lasts
    // until slot 2 ends it.
    case 1: Play(o, "start"), Arm(o, 2, 20, 99999999); break;
    case 2:
      // Deleting the timers ends the poll. Without that the attack would be started again every 20
      // ms while the value stays 1.
      if (GetSceneValue("var11") == 1) Play(o, "attack", "start"), DelAllTimer(o);
      break;
  }
}

// Shows up for a moment, each time turned another way. The angle is in radians, not half a turn.
void timer_cb_30020(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // The shift of -100 to 99 is added to the present height, not to a fixed one, so the unit
      // can wander up or down over many rounds.
      SetAngle(o, Cycle(o, 1, 2) == 0 ? 180 : 0), SetPosY(o, GetPosY(o) - 100 + float(Rand(200)));
      Fade(o, 0, 0.3f, 300), Arm(o, 1, 350);
      break;
    case 1: Fade(o, 0.3f, 1, 200), Arm(o, 2, 300); break;
    // One showing takes 350 + 300 + 2000 = 2650 ms and so fits into the 3000 ms between two runs
    // of slot 0.
    case 2: FadeOut(o, 2000); break;
  }
}

// The table runs slot 0 every 2000 ms and slot 1 follows 1000 ms later, so equal times at 4 and -4
// cancel out. Change one delay without the other and the unit drifts away.
void Bob(BarrageObj* o, int slot) {
  SetSpeed(o, slot == 0 ? 4 : -4, 0);
  if (slot == 0) Arm(o, 1, 1000);
}
void Sway_30022(BarrageObj* o) { Sway(o, 50, 5000); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {30013, 205, {{0, 0}}, {Unseen}, timer_cb_30013},
    {30014, 212, {{0, 800}}, {Bars<2>, Entering<320, 800, 600>, Upright}, timer_cb_30014},
    {30015, 212, {{0, 800}}, {Bars<3>, Entering<320, 800, 600>, Upright}, timer_cb_30015},
    {30016, 208, {{0, 600, 5}, {1, 3200}}, {FadingIn<800>, Grow}, timer_cb_30016},
    {30017, 208, {{0, 0}}, {}, timer_cb_30017},
    {30019, 208, {{0, 4000}}, {Bars<1, "start">, Entering<320, 800, 3000, 0>, Upright}, timer_cb_30019},
    {30020, 208, {{0, 3000, 9999999}}, {Halt, Closed, Shadowless, Unseen}, timer_cb_30020},
    {30021, 208, {{0, 2000, 9999999}}, {Prop<3>, Upright}, Bob},
    {30022, 208, {{0, 2000, 9999999}}, {Bars<5>, Upright, Sway_30022}, Bob},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsPortals() { return kScripts; }
