// Units with a boss's blood bars.
#include "battle/scripts/units/boss_words.h"

namespace {

// Fires a fixed round of skills, and another one in its second form.
void SecondForm_10290(BarrageObj* o, int slot) {
  // The numbers do not follow the order of play, which is 0, 1, and then the round 2, 3, 14, 4, 6,
  // 7, 13, 8, 10, 11, 12 and back to 2. Slots 5 and 9 are side timers that just play the attack.
  // One round takes 14300 ms.
  switch (slot) {
    // The height is taken from where the first form was caught, 50 below it, while x goes back to
    // the middle. Slot 1 waits 1100 so that the move of 1000 is over before the change is played.
    case 0: Settle(o, {320, GetPosY(o) - 50}, 1000), Arm(o, 1, 1100); break;
    case 1: Play(o, "bianxing_2", "idle_2"), Arm(o, 2, 800); break;
    case 2: Skill(o, 9), Arm(o, 3, 1500); break;
    case 3: Arm(o, 14, 500); break;
    case 14: Skill(o, 6), Arm(o, 4, 1000); break;
    // The attack is played at 600 and 1200, and the skill of slot 6 comes at 800, so the first
    // swing leads the shot by 200 ms. Slot 8 uses the same lead for slots 9 and 10.
    case 4: Arm(o, 5, 600, 2), Arm(o, 6, 800); break;
    case 6: Skill(o, 4), Arm(o, 7, 1200); break;
    case 7: Arm(o, 13, 500); break;
    case 13: Skill(o, 10), Arm(o, 8, 2000); break;
    case 8: Arm(o, 9, 600), Arm(o, 10, 800); break;
    case 5:
    case 9: Play(o, "attack_2", "idle_2"); break;
    case 10: Skill(o, 8), Arm(o, 11, 2000); break;
    case 11: Skill(o, 9), Arm(o, 12, 2000); break;
    case 12: Skill(o, 5), Arm(o, 2, 2000); break;
  }
}
// The order matters. Both forms use the same slot numbers, so a timer left from the first form,
// say slot 8, would run as slot 8 of the second. The timers are therefore deleted before the
// handler is changed, and slot 0 is armed last, since DelAllTimer would take it away too.
void ChangeForm_10290(BarrageObj* o) {
  DelAllTimer(o);
  StopAlgRouting(o);
  SetTimerHandler(o, SecondForm_10290);
  Arm(o, 0, 100);
}
void timer_cb_10290(BarrageObj* o, int slot) {
  switch (slot) {
    // The table starts the unit here, with slot 9. Slot 0 then watches the blood every 100 ms, and
    // slot 1 opens the boxes at 3100, just after the descent of 3000.
    case 9:
      Arm(o, 0, 100, 99999999), Arm(o, 1, 3100);
      SettleBy(o, {0, -250}, 3000), ShowBossBlood(true);
      break;
    case 0:
      if (GetBloodPercent(o) < 0.5f) ChangeForm_10290(o);
      break;
    case 1: OpenBoxes(o), Arm(o, 8, 500); break;
    case 8: Play(o, "attack_1", "idle_1"), Skill(o, 1), Arm(o, 6, 800); break;
    case 6: Skill(o, 3), Arm(o, 7, 800); break;
    case 7: Skill(o, 7), Arm(o, 3, 1000); break;
    // The attack plays at 800, 1600 and 2400. Slot 5 fires its skill along with the first of them
    // and arms slot 8 for 2800, so the last swing has begun before the round starts again. The
    // round 8, 6, 7, 3, 5 takes 5400 ms.
    case 3: Arm(o, 4, 800, 3), Arm(o, 5, 800); break;
    case 4: Play(o, "attack_1", "idle_1"); break;
    case 5: Skill(o, 2), Arm(o, 8, 2000); break;
  }
}
void Enter_10290(BarrageObj* o) {
  SetBloodCount(o, 2), Play(o, "start"), CloseAllBox(o);
  // The blood bar stays hidden until slot 9 begins the descent.
  ShowBossBlood(false);
}

// Comes up along an arc and dances: one round of 29 steps, over and over.
void timer_cb_10298(BarrageObj* o, int slot) {
  // How long each step lasts before the next one. The size of this array also sets the length of
  // the round, so a new case needs its own delay at the same index. The 29 values add up to 50700
  // ms.
  static constexpr int kDelay[] = {1000, 2000, 1000, 1500, 1800, 2000, 2200, 2400, 1500, 2000,
                                   1800, 1800, 1000, 1800, 1800, 1800, 1800, 1000, 1600, 3000,
                                   4800, 1800, 2100, 1200, 1200, 1200, 1200, 1200, 1200};
  switch (slot) {
    // The first step of a round has to bring the unit to its place and size from wherever the last
    // step left it. Its fade of 990 fits into the step's 1000 ms.
    case 0: OpenBoxes(o), Settle(o, {380, 800}, 500), FadeIn(o, 990), Skill(o, 3); break;
    case 1: Play(o, "attack"), Skill(o, 3); break;
    case 2: Play(o, "start"), Settle(o, {520, 1000}, 500), FadeOut(o, 300), Skill(o, 4); break;
    case 3: Play(o, "attack"), Skill(o, 4), FadeIn(o, 300); break;
    case 4: Play(o, "start"), StartShiftMove(o, {300, 1000}, 500), Skill(o, 6); break;
    case 5: Play(o, "attack4"), Skill(o, 1); break;
    case 6: Play(o, "start"), Skill(o, 8), BarrageScaleTo(o, 1.3f, 600); break;
    case 7: Play(o, "attack4"), Skill(o, 1), Skill(o, 1); break;
    case 8: Play(o, "start"), Skill(o, 12), Skill(o, 8), BarrageScaleTo(o, 2, 600); break;
    // The hover begun here goes on through steps 10 and 11, until step 12 stops it before moving
    // on.
    case 9: Play(o, "start"), Settle(o, {220, 1000}, 500), Skill(o, 9), HoverLikeBreathe(o, 50, 1500); break;
    case 10: Play(o, "attack2"), Skill(o, 14); break;
    case 11: Settle(o, {400, 1000}, 500), Play(o, "attack3"), Skill(o, 15); break;
    case 12: HoverStop(o), Play(o, "start"), Settle(o, {300, 1000}, 500); break;
    case 13: Play(o, "attack2"), Skill(o, 14), Skill(o, 6); break;
    case 14: Settle(o, {400, 1000}, 500), Play(o, "attack2"), Skill(o, 14), Skill(o, 6); break;
    case 15: Settle(o, {300, 1000}, 500), Play(o, "attack3"), Skill(o, 15), Skill(o, 6); break;
    case 16: Play(o, "attack2"), Skill(o, 14), Skill(o, 6); break;
    case 17: Play(o, "start"), Settle(o, {300, 700}, 500); break;
    case 18: HoverLikeBreathe(o, 20, 1500), Play(o, "attack"), ShowRing(o, 300), Skill(o, 5); break;
    // The fade of 2990 just fits the 3000 ms of this step. Step 20 then brings the unit back while
    // it grows for 4500 of its 4800 ms.
    case 19: Play(o, "start"), BarrageScaleTo(o, 1, 1500), FadeOut(o, 2990), Skill(o, 10); break;
    case 20: Play(o, "attack4"), Skill(o, 2), BarrageScaleTo(o, 2, 4500), FadeIn(o, 4000); break;
    case 21: Play(o, "attack"), ShowRing(o, 300), Skill(o, 13); break;
    case 22: Play(o, "start"), Settle(o, {300, 1000}, 2000), Skill(o, 11); break;
    case 23: Settle(o, {400, 950}, 500), Play(o, "attack2"), Skill(o, 14), Skill(o, 7); break;
    case 24: Settle(o, {300, 950}, 600), Play(o, "attack3"), Skill(o, 15); break;
    case 25: Settle(o, {200, 900}, 600), Play(o, "attack3"), Skill(o, 15); break;
    case 26: Settle(o, {500, 950}, 1000), Play(o, "attack2"), Skill(o, 14); break;
    case 27: Settle(o, {300, 950}, 800), Play(o, "attack3"), Skill(o, 15); break;
    // Undoes the doubling of step 20, so that the next round starts at normal size. The 700 ms fit
    // into the step's 1200.
    case 28: Settle(o, {400, 950}, 500), Play(o, "start"), BarrageScaleTo(o, 1, 700); break;
  }
  // Reached after each step, whatever it did. Step 28 waits kDelay[28] = 1200 and arms (28 + 1) %
  // 29 = 0.
  Arm(o, (slot + 1) % int(std::size(kDelay)), kDelay[slot]);
}
void Enter_10298(BarrageObj* o) { SetBloodCount(o, 4), CloseAllBox(o), Play(o, "start"); }
void RiseOnArc(BarrageObj* o) { EnterBattleAsArc(o, 750, 1500, 1); }

// Waits until the stage lets it in.
void timer_cb_10299(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // The table repeats slot 0 every 500 ms. It must be stopped once the way is free, or each
      // further look would arm slot 1 again and restart the entrance.
      if (GetSceneValue("var19") == 0) Arm(o, 1, 500), Stop(o, 0);
      break;
    case 1: Play(o, "start"), FadeIn(o, 1000), Arm(o, 2, 500); break;
    // Slots 2 and 3 arm each other, so the two skills take turns every 5000 ms.
    case 2: Play(o, "attack", "start"), Skill(o, 2), Arm(o, 3, 5000); break;
    case 3: Play(o, "attack3", "start"), Skill(o, 1), Arm(o, 2, 5000); break;
  }
}
// Raises the flag that slot 0 waits on. The unit holds back until the scene value is set to 0 from
// elsewhere.
void Wait_10299(BarrageObj*) { SetSceneValue("var19", 1); }
void Enter_10299(BarrageObj* o) { SetBloodCount(o, 7), Shield(o); }

// Drops coins as it loses blood, which it notes in a float variable.
void DropForBlood(BarrageObj* o) {
  // Variable 0 holds the blood share at the last drop, not at the last look. A loss of 0.02 or
  // less returns without touching it, so small losses add up: two of 0.015 make 0.03 and pay out
  // on the second look. The rate is 15 coins for a whole bar.
  const float blood = GetBloodPercent(o), lost = FloatVar(o, 0) - blood;
  if (lost <= 0.02f) return;
  DropGoldItem(o, ToInt(lost * 15));
  FloatVar(o, 0) = blood;
  Play(o, "gongji_1_fire", "daiji_01");
}
void FirstCoins(BarrageObj* o) {
  OpenBoxes(o), Play(o, "bianxing_1", "daiji_01");
  // The mark has to be set before slot 3 first looks at it, or the loss would be counted from
  // whatever the variable held.
  FloatVar(o, 0) = GetBloodPercent(o);
  Arm(o, 1, 1000 + LooseRand() % 800);
  // The interval is drawn once, between 200 and 399 ms, and then holds for all the looks of this
  // unit.
  Arm(o, 3, 200 + LooseRand() % 200, 99999999);
  Sway(o, 60, 5000), Arm(o, 2, 3000);
}
// Drops 3 to 5 coins whatever the blood does, and arms itself again for 2800 to 3599 ms later.
void SomeCoins(BarrageObj* o) {
  Play(o, "gongji_1_fire", "daiji_01");
  DropGoldItem(o, 3 + LooseRand() % 3);
  Arm(o, 1, 2800 + LooseRand() % 800);
}
void ShedCoins(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: FirstCoins(o); break;
    case 1: SomeCoins(o); break;
    case 2:
      // Ends the sway from FirstCoins before the route takes over the movement.
      StopHarmonic(o);
      StartAlgRouting(o, {{140, 840}, {510, 750}, {160, 680}, {490, 850}, {320, 750}}, 0, 800, 350, nullptr);
      break;
    case 3: DropForBlood(o); break;
  }
}
// Slots 0 to 3 belong to ShedCoins, so a handler that hands on its other slots must keep to
// numbers from 4 up for its own steps.
void timer_cb_10307(BarrageObj* o, int slot) {
  switch (slot) {
    case 7: BarrageScaleTo(o, 3, 1500), EnableShadow(Unit(o), true), Arm(o, 0, 1600); break;
    // The fade takes 2000 ms and slot 5 comes at 8000, which leaves the unit unseen for about
    // 6000.
    case 4: SetSceneValue("var2", 1), FadeOut(o, 2000), Arm(o, 5, 8000); break;
    case 5: FadeIn(o, 2000), ShowBossBlood(true); break;
    default: ShedCoins(o, slot);
  }
}
// Flies off after a minute, with what coins it has left.
void timer_cb_20020(BarrageObj* o, int slot) {
  switch (slot) {
    case 4: StopAlgRouting(o), Settle(o, {320, 800}, 600), Arm(o, 5, 800); break;
    case 5: Roaming(o), Settle(o, {320, 1500}, 2000), Arm(o, 6, 2200); break;
    // Slot 6 comes 200 ms after the flight upward has ended. With the mark at 0, LastCoins finds
    // nothing above its limit of 0.05 to pay out.
    case 6: Die(o), ShowBossBlood(false), FloatVar(o, 0) = 0; break;
    default: ShedCoins(o, slot);
  }
}
void Enter_10307(BarrageObj* o) { CloseAllBox(o), SetBloodCount(o, 1); }
void LastCoins(BarrageObj* o) {
  SetUseSkill(1);
  // Pays for the blood that was left at the last drop, at the same rate as DropForBlood: a mark of
  // 0.4 gives 0.4 * 15 = 6 coins.
  if (FloatVar(o, 0) > 0.05f) DropGoldItem(o, ToInt(FloatVar(o, 0) * 15));
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {10290, 208, {{9, 6800}}, {Upright, FirstFrame<Enter_10290>}, timer_cb_10290},
    {10298, 208, {{0, 100}}, {Placed<320, -300>, Upright, RiseOnArc, FirstFrame<Enter_10298>, SkillsOff, Roaming},
     timer_cb_10298},
    {10299, 208, {{0, 500, 99999999}}, {Wait_10299, FirstFrame<Enter_10299>}, timer_cb_10299},
    {10307, 208, {{7, 2100}, {4, 10000}},
     {Upright, FirstFrame<Enter_10307>, FadingIn<2000>, OnDead<LastCoins>, Shadowless}, timer_cb_10307},
    {20020, 208, {{0, 800}, {4, 60000}},
     {Upright, Bars<1>, OnDead<LastCoins>, Entering<320, 800, 600>}, timer_cb_20020},
};

}  // namespace

std::span<const UnitScript> UnitsSmallBosses() { return kScripts; }
