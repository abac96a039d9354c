// Bosses of one phase, and their like of later numbers.
#include "battle/scripts/units/boss_words.h"

namespace {

// Tours three posts and fires on its way; some only tour.
struct Tourist {
  int id;
  // Without fights the moves and delays stay the same and the shots fall out. dwells puts slot 14
  // between 13 and 15.
  bool fights = true, dwells = false;
  void Fire(BarrageObj* o, int skill) const {
    if (fights) Skill(o, skill);
  }
  // Slot 15 goes back to slot 1, so slot 0 opens the boxes once. A round takes 16800 ms, or 19800
  // with dwells, as slot 14 adds its 3000. The delay after a Settle is longer than the Settle, 800
  // against 600 at the first post, so it has arrived before the next step.
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: OpenBoxes(o), Arm(o, 1, 600); break;
      case 1: Fire(o, 1), Arm(o, 2, 1000); break;
      case 2: Fire(o, 1), Arm(o, 3, 1000); break;
      case 3: Settle(o, {150, 800}, 600), Arm(o, 4, 800); break;
      case 4: Arm(o, 5, 300); break;
      case 5: Fire(o, 2), Arm(o, 6, 1000); break;
      case 6: Settle(o, {320, 800}, 600), Arm(o, 7, 800); break;
      case 7: Sway(o, 50, 5000), Arm(o, 8, 100); break;
      case 8: Fire(o, 5), Arm(o, 9, 1000); break;
      case 9: Fire(o, 1), Arm(o, 10, 800); break;
      // The sway is stopped before the Settle, or both would work on its position.
      case 10: StopHarmonic(o), Settle(o, {490, 800}, 600), Arm(o, 11, 1000); break;
      case 11: Fire(o, 3), Arm(o, 12, 1500); break;
      case 12: Settle(o, {320, 800}, 600), Arm(o, 13, 1000); break;
      case 13: Sway(o, 50, 5000), Fire(o, 4), Arm(o, dwells ? 14 : 15, 5500); break;
      case 14: Fire(o, 7), Arm(o, 15, 3000); break;
      case 15: StopHarmonic(o), Fire(o, 6), Arm(o, 1, 1000); break;
    }
  }
};
constexpr Tourist kFighters[] = {{20002}, {30011, true, true}}, kWalker[] = {{30018, false}};
void Enter_30018(BarrageObj* o) { SetBloodCount(o, 1), CloseAllBox(o), ShowBossBlood(false); }

void timer_cb_20003(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: OpenBoxes(o), Arm(o, 1, 850); break;
    case 1: Sway(o, 10, 10000), Play(o, "attack", "start"), Skill(o, 1), Arm(o, 2, 3000); break;
    case 2: Skill(o, 2), Arm(o, 3, 3000); break;
    // From here two chains run side by side. 4, 13, 14, 15 fires and ends; its last shot comes
    // 11500 ms after this slot. 5 leads through 12 back to 1, and its wait of 10000 puts slot 6 at
    // 12500, so the side chain is over before the sideways sway begins. Shorten that wait by more
    // than 1000 and they overlap.
    case 3: Skill(o, 3), Arm(o, 4, 2500), Arm(o, 5, 2500); break;
    case 4: Play(o, "attack", "start"), Skill(o, 6), Arm(o, 13, 1000); break;
    case 5: StopHarmonic(o), Arm(o, 6, 10000); break;
    case 6: Sway(o, 100, 10000, kSideways), Arm(o, 7, 3000); break;
    case 7: StopHarmonic(o), Skill(o, 4), Arm(o, 8, 2000); break;
    case 8: Skill(o, 5), Arm(o, 9, 2000); break;
    case 9: Play(o, "attack", "start"), Skill(o, 1), Arm(o, 10, 2500); break;
    case 10: Sway(o, 100, 10000, kSideways), Skill(o, 2), Arm(o, 11, 3000); break;
    case 11: StopHarmonic(o), Settle(o, {320, 850}, 500), Arm(o, 12, 700); break;
    case 12: Play(o, "attack", "start"), Skill(o, 7), Arm(o, 1, 1200); break;
    case 13: Skill(o, 2), Arm(o, 14, 3000); break;
    case 14: Play(o, "attack", "start"), Skill(o, 1), Arm(o, 15, 5000); break;
    case 15: Play(o, "attack", "start"), Skill(o, 7); break;
  }
}

// A guard at its post.
void timer_cb_20004(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: OpenBoxes(o), Arm(o, 1, 500); break;
    case 1: Skill(o, 2), Arm(o, 2, 1000); break;
    case 2: Skill(o, 3), Arm(o, 3, 1000); break;
    case 3: Play(o, "attack", "start"), Skill(o, 1), Arm(o, 4, 2000); break;
    case 4: Skill(o, 5), Arm(o, 5, 5000); break;
    // Back to slot 1, since the boxes are open already: a round takes 13000 ms.
    case 5: Skill(o, 4), Arm(o, 1, 4000); break;
  }
}
// 20004 summons this where it died; 20011 shares the timers but has no such hook.
void Leave_20004(BarrageObj* o) { SummonMonster(GetPos(o), 0); }

// The same, once the stage has shown it and then let it fight.
void timer_cb_30008(BarrageObj* o, int slot) {
  switch (slot) {
    case 6:
      // The slot repeats at 100 ms, so it has to stop itself here; otherwise the fade would begin
      // anew at the next tick. Slot 7 then waits for the second signal.
      if (GetSceneValue("var0") == 1) Stop(o, 6), FadeIn(o, 1000), ShowBossBlood(true), Arm(o, 7, 100, 99999);
      break;
    case 7:
      if (GetSceneValue("var1") == 1) Stop(o, 7), Arm(o, 0, 100);
      break;
    // Slots 0 to 5 are the guard's own, so 6 and 7 must stay unused in timer_cb_20004.
    default: timer_cb_20004(o, slot);
  }
}
void Enter_30008(BarrageObj* o) {
  SetBloodCount(o, 1), CloseAllBox(o), Play(o, "start"), ShowBossBlood(false);
}

// Bounces around, then blinks between three posts. With little blood left it stays in the middle; the change
// may find it swaying or faded out.
void LastStand_20005(BarrageObj* o) {
  // Deleting the timers takes slot 15 along, so the blood check can't bring this about twice. It
  // must come before the Arm below, which it would otherwise wipe out.
  DelAllTimer(o), StopHarmonic(o), Halt(o);
  Settle(o, {320, 800}, 500), Arm(o, 16, 700);
  FadeBack(o, 300);
}
void timer_cb_20005(BarrageObj* o, int slot) {
  static constexpr BS_Vec2 kPosts[] = {{150, 900}, {480, 800}, {350, 900}};
  switch (slot) {
    case 0: OpenBoxes(o), Arm(o, 1, 1000), Arm(o, 15, 20, 2147483647); break;
    case 1: Skill(o, 1), Arm(o, 2, 1500); break;
    // Slot 18 fires at 2000, 4000 and 6000 ms; slot 3 comes at 3000, so the last two shots fall in
    // the bouncing.
    case 2: Skill(o, 2), Play(o, "attack", "start"), Arm(o, 18, 2000, 3), Arm(o, 3, 3000); break;
    case 3: SetSpeed(o, 450, LooseRand() % 2 ? 40 : -40), SetScreenCollision(o, 10), Arm(o, 5, 8000); break;
    case 5: Halt(o), Settle(o, {320, 850}, 1200), Arm(o, 6, 1300); break;
    case 6: Play(o, "attack", "start"), Skill(o, 4), Arm(o, 7, 1500); break;
    case 7: Skill(o, 5), Skill(o, 7), Arm(o, 8, 500); break;
    // Reset so that slot 9 counts from 0 in each round: of its two shots the first is skill 8, the
    // second skill 1. Both are over, at 2000 and 4000 ms, when slot 10 comes at 5000.
    case 8: Sway(o, 100, 6000, kSideways), IntVar(o, 1) = 0, Arm(o, 9, 2000, 2), Arm(o, 10, 5000); break;
    case 9: Skill(o, Count(o, 1) == 0 ? 8 : 1); break;
    case 10: StopHarmonic(o), FadeOut(o, 300), Arm(o, 11, 300); break;
    case 11:
      // The fade out took the 300 ms that slot 10 waited, so the jump to the next post isn't seen.
      Place(o, kPosts[IntVar(o, 0)]), Skill(o, 5), Skill(o, 7), FadeIn(o, 300), Arm(o, 12, 1500);
      break;
    // Cycle keeps IntVar 0 within 0 to 2, as kPosts needs for its index. At 2 the blinking is over
    // and slot 13 leads back to 1; otherwise slot 10 fades it out for another post.
    case 12: Cycle(o, 0, 3) == 2 ? Arm(o, 13, 1000) : Arm(o, 10, 500); break;
    case 13: Arm(o, 1, 500); break;
    case 15:
      if (GetBloodPercent(o) < 0.16f) LastStand_20005(o);
      break;
    case 16: Skill(o, 1), Arm(o, 17, 1500); break;
    case 17: Skill(o, 3), Arm(o, 16, 2500); break;
    case 18: Skill(o, 6); break;
  }
}
void Leave_20005(BarrageObj* o) { SummonMonster(GetPos(o), 1); }

void timer_cb_20006(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: OpenBoxes(o), Arm(o, 1, 1000); break;
    case 1: Play(o, "attack", "start"), Skill(o, 4), Arm(o, 2, 1000); break;
    case 2: Settle(o, {320, 890}, 600), Arm(o, 3, 800); break;
    case 3: Skill(o, 11), Arm(o, 4, 1000); break;
    case 4: Skill(o, 7), Arm(o, 5, 2000), Arm(o, 6, 9000); break;
    case 5: Skill(o, 1); break;
    case 6:
      Play(o, "attack", "start"), Settle(o, {320, 750}, 1500), Skill(o, 5), Skill(o, 6), Arm(o, 7, 2000);
      break;
    case 7: Skill(o, 3), Skill(o, 10), Arm(o, 8, 2500); break;
    case 8: Settle(o, {320, 870}, 800), Arm(o, 9, 1000); break;
    case 9: Skill(o, 2), Arm(o, 10, 2000); break;
    case 10: Skill(o, 8), Arm(o, 11, 2500); break;
    case 11: Play(o, "attack", "start"), Skill(o, 12), Skill(o, 13), Arm(o, 1, 2000); break;
  }
}
// Both 20006 and 20025 raise this value on death.
void TellDeath_20006(BarrageObj*) { SetSceneValue("var20", 1); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {kFighters, 212, {{0, 800}}, {Bars<2>, Entering<320, 800, 600>, Upright}},
    {kWalker, 212, {{0, 800}}, {FirstFrame<Enter_30018>, Entering<320, 800, 600>, Upright}},
    {20003, 212, {{0, 800}}, {Bars<2, "start">, Entering<320, 850, 600>, Upright}, timer_cb_20003},
    {20004, 212, {{0, 1100}},
     {Placed<320, 900>, Rest, OnDead<Leave_20004>, Bars<1, "start">, FadingIn<1000>, Upright},
     timer_cb_20004},
    {20011, 212, {{0, 1100}},
     {Placed<320, 900>, Rest, Bars<1, "start">, FadingIn<1000>, Upright}, timer_cb_20004},
    {30008, 212, {{6, 100, 9999999}},
     {Placed<320, 900>, Unseen, Rest, FirstFrame<Enter_30008>, Upright}, timer_cb_30008},
    {20005, 212, {{0, 1000}},
     {Rest, OnDead<Leave_20005>, Bars<1, "start">, FadingIn<300>, Entering<470, 750, 850>, Upright, Roaming},
     timer_cb_20005},
    {20022, 212, {{0, 1000}},
     {Rest, Bars<1, "start">, FadingIn<300>, Entering<470, 750, 850>, Upright, Roaming}, timer_cb_20005},
    {20006, 212, {{0, 1000}},
     {Rest, OnDead<TellDeath_20006>, Bars<3, "start">, FadingIn<300>, Entering<220, 750, 850>, Upright,
      Roaming}, timer_cb_20006},
    {20025, 212, {{0, 1000}},
     {Rest, OnDead<TellDeath_20006>, Bars<4, "start">, FadingIn<300>, Entering<220, 750, 850>, Upright,
      Roaming}, timer_cb_20006},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsOnePhaseBosses() { return kScripts; }
