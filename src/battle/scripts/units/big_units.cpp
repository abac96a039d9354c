// Big units with phases, tanks and turrets.
#include "battle/scripts/units/cycles.h"
#include "battle/scripts/units/flights.h"

namespace {

// --- 14: an eagle of three phases, below 75 and 50 % of its blood ---

void Speak_14() { PlayAudioEffect("audio/battle/effect/eagle_speak.mp3"); }
// The timers go first: the blood watch that led here repeats, and its slot number would mean
// something else to the next handler. In the first phase it is slot 0, which would play the new
// opening every 100 ms. Skills stay off until slot 1 of the new phase.
void ChangePhase_14(BarrageObj* o, void (*next)(BarrageObj*, int)) {
  DelAllTimer(o), SetTimerHandler(o, next), Arm(o, 0, 1000);
  Settle(o, {320, 836}, 500), SetUseSkill(0), EndPatrol(o);
}

void PatrolPoint3_14(BarrageObj* o, unsigned) {
  // Slot 13 clears the count, so the four points come as 0 to 3. The first three fire, and the
  // last leads to slot 21, which stops the routing.
  if (Count(o, 0) == 3) return Arm(o, 21, 100);
  Skill(o, 28), Arm(o, 20, 800);
}
void BlinkAbout_14(BarrageObj* o) {
  // Slot 5 fires seven times, but odd counts do nothing, so the unit stays put for two ticks, 1400
  // ms, between jumps. The remainders keep x below 470 and y below 986.
  if (Count(o, 5) % 2) return;
  const int x = LooseRand() % 300, y = LooseRand() % 200;
  Place(o, {float(x + 170), float(y + 786)}), Skill(o, 22);
}
// Through the field from one upper corner and from the other.
void Dive_14(BarrageObj* o, BS_Vec2 from, float speed, float deg, float angle) {
  // The heading is in degrees and the angle in radians. Both dives keep them half a circle apart:
  // heading 320 with 2.4434607, which is 140 degrees, and heading 50 with 4.014257, which is 230.
  Place(o, from), SetSpeed(o, speed, deg), SetAngle(o, angle);
}
void ThirdPhase_14(BarrageObj* o, int slot) {
  // The round is 2, 4, 6, 8, 11, 12, 13, then the patrol, 21, 14 and back to 2. The skills of
  // slots 3 and 15 to 18 run beside it and end 7200 ms after slot 2, before slot 4 stops the sway
  // at 8000.
  switch (slot) {
    case 0: Play(o, "bianxing_3", "daiji_03"), Speak_14(), Arm(o, 1, 2000); break;
    case 1: SetUseSkill(1), Arm(o, 2, 1500); break;
    case 2: Sway(o, 50, 6000), Arm(o, 3, 1000), Arm(o, 4, 8000); break;
    case 3: Skill(o, 6), Arm(o, 15, 3000); break;
    case 4:
      // The boxes stay closed through the blinks and both dives, until slot 11 opens them 11500 ms
      // later. Variable 5 is cleared so that BlinkAbout_14 starts on an even count.
      CloseAllBox(o), StopHarmonic(o), Fade(o, 1, 0, 500, 9), IntVar(o, 5) = 0;
      Arm(o, 5, 700, 7), Arm(o, 6, 5500);
      break;
    case 5: BlinkAbout_14(o); break;
    case 6:
      Play(o, "gongji_2_start"), SetTransparency(o, 1), Dive_14(o, {-200, 1500}, 1500, 320, 2.4434607f);
      Arm(o, 7, 300, 3), Arm(o, 8, 3000);
      break;
    case 7:
    case 9:
    case 10: Skill(o, 24); break;
    case 8:
      Dive_14(o, {900, 1200}, 1100, 50, 4.014257f);
      Arm(o, 11, 3000), Arm(o, 9, 400, 2), Arm(o, 10, 600);
      break;
    case 11:
      Place(o, {320, 1300}), SetAngle(o, 0), Settle(o, {320, 900}, 2500), OpenBoxes(o);
      Arm(o, 12, 3000);
      break;
    case 12: Play(o, "bianxing_3", "daiji_03"), Speak_14(), Arm(o, 13, 2000); break;
    case 13:
      Skill(o, 25), IntVar(o, 0) = 0;
      StartAlgRouting(o, {{240, 900}, {390, 900}, {270, 900}, {320, 900}}, 0, 2500, 70, PatrolPoint3_14);
      break;
    case 14: Play(o, "daiji_03"), Settle(o, {320, 900}, 1000), Skill(o, 27), Arm(o, 2, 2000); break;
    case 15: Skill(o, 7), Arm(o, 16, 2000); break;
    case 16: Skill(o, 8), Skill(o, 9), Arm(o, 17, 600); break;
    case 17: Skill(o, 10), Skill(o, 11), Arm(o, 18, 600); break;
    case 18: Skill(o, 20), Skill(o, 21); break;
    case 20: Skill(o, 2), Skill(o, 29); break;
    case 21:
      StopAlgRouting(o), StopHarmonic(o), Play(o, "gongji_2_start"), EliminateAllBulletsOnce();
      Settle(o, {320, 500}, 500), Skill(o, 26), Arm(o, 14, 1000);
      break;
    case 22:
      if (GetBloodPercent(o) >= 0.15f) break;
      // Can break in at mid-round, so it undoes what slot 4 may have left: closed boxes and a
      // faded unit. DelAllTimer removes this watch too, so it happens once.
      DelAllTimer(o), SetUseSkill(1), OpenBoxes(o), FadeBack(o, 300), Arm(o, 21, 10);
      break;
  }
}

void PatrolPoint2_14(BarrageObj* o, unsigned) {
  switch (Count(o, 0)) {
    case 0: Skill(o, 8), Skill(o, 9), Arm(o, 20, 800); break;
    case 1: Skill(o, 7); break;
    case 2: Skill(o, 6); break;
    case 3: EndPatrol(o), Arm(o, 3, 1000), Upright(o), Settle(o, {320, 900}, 500); break;
  }
}
void SecondPhase_14(BarrageObj* o, int slot) {
  // After the patrol the round is 3, 4, 5, 6, 7 and 2 again. Slots from 16 up fire skills beside
  // it, and slot 15 watches the blood at 300 ms intervals.
  switch (slot) {
    case 0:
      Play(o, "bianxing_2", "gongji_2_loop"), Speak_14(), Arm(o, 1, 1500), Arm(o, 15, 300, 9999999);
      break;
    case 1: SetUseSkill(1), Arm(o, 2, 1000); break;
    case 2:
      StopHarmonic(o);
      StartAlgRouting(o, {{220, 886}, {390, 836}, {260, 776}, {320, 836}}, 0, 2000, 300, PatrolPoint2_14);
      IntVar(o, 0) = 0;
      break;
    case 3:
      Speak_14(), Sway(o, 150, 2000, kUpAndDown), Skill(o, 12), Upright(o), Play(o, "gongji_2_start");
      Arm(o, 16, 1000), Arm(o, 4, 5000);
      break;
    case 4: Play(o, "gongji_2_loop"), StopHarmonic(o), Settle(o, {320, 1000}, 1000), Arm(o, 5, 300); break;
    case 5: StartAutoRotation(o, 2 * kPi, 2000), Skill(o, 14), Arm(o, 6, 4000), Arm(o, 17, 3000); break;
    case 6: SetAngle(o, 0), Settle(o, {320, 850}, 1000), Arm(o, 7, 8000), Arm(o, 21, 1500); break;
    case 7: Sway(o, 50, 3000), Skill(o, 18), Arm(o, 2, 8000), Arm(o, 18, 4000); break;
    case 15:
      // Slot 22 is armed after ChangePhase_14, whose DelAllTimer would wipe it. It is meant for
      // ThirdPhase_14, where it watches for blood below 15 %; in this handler the same number
      // fires skill 17.
      if (GetBloodPercent(o) < 0.5f) ChangePhase_14(o, ThirdPhase_14), Arm(o, 22, 100, 999999999);
      break;
    case 16: Skill(o, 13); break;
    case 17: Skill(o, 15); break;
    case 18: Skill(o, 19); break;
    case 20: Skill(o, 10), Skill(o, 11), Arm(o, 23, 800); break;
    case 21: Skill(o, 16), Arm(o, 22, 800); break;
    case 22: Skill(o, 17); break;
    case 23: Skill(o, 20), Skill(o, 21); break;
  }
}

// The first patrol is the slower one.
void PatrolPoint_14(BarrageObj* o, unsigned) {
  switch (Count(o, 0)) {
    case 1:
    case 3: Skill(o, 1), Arm(o, 3, 500); break;
    case 4:
      // With flag 0 set, slot 2 passes 3000 and 500 to the next patrols in place of 2000 and 300.
      // Slot 1 clears it at the start.
      StopAlgRouting(o), Sway(o, 100, 6000), Skill(o, 3), SetCtrlVarBool(o, 0, true);
      Arm(o, 4, 5000), Arm(o, 2, 8000);
      break;
    default: Skill(o, 30), Arm(o, 6, 1000);
  }
}
void timer_cb_14(BarrageObj* o, int slot) {
  const bool again = GetCtrlVarBool(o, 0);
  switch (slot) {
    case 0:
      // A drop straight below 50 % still passes through the second phase, whose own watch moves on
      // 300 ms after its slot 0.
      if (GetBloodPercent(o) < 0.75f) ChangePhase_14(o, SecondPhase_14);
      break;
    case 1:
      Upright(o), OpenBoxes(o), Play(o, "bianxing_1", "daiji_01"), SetCtrlVarBool(o, 0, false);
      Arm(o, 2, 2000);
      break;
    case 2:
      StopHarmonic(o);
      StartAlgRouting(o, {{220, 936}, {440, 836}, {200, 776}, {460, 936}, {320, 836}}, 0, again ? 3000 : 2000,
                      again ? 500 : 300, PatrolPoint_14);
      IntVar(o, 0) = 0;
      break;
    case 3: Skill(o, 2); break;
    case 4: Skill(o, 4), Arm(o, 5, 600); break;
    case 5: Skill(o, 5); break;
    case 6: Skill(o, 23); break;
  }
}
void FlyIn_14(BarrageObj* o) { StartShiftMove(o, {320, 800}, 700); }

// --- 15 and 16: tanks on a tour of three legs ---

void timer_cb_15(BarrageObj* o, int slot) {
  // Looks in at 1000 ms intervals until the running leg is done. Stopping the slot keeps later
  // ticks from sending the tank off again. SetOut_15 starts the first leg, slot 0 the second and
  // slot 1 the third, after which nothing is armed.
  if (!IsTankMoveDone(o)) return;
  Stop(o, slot);
  if (slot == 0) TankMove(o, {550, 400}, 0, 200, 0), Arm(o, 1, 1000, 9999);
  if (slot == 1) TankMove(o, {320, 800}, 0, 200, 240);
}
void SetOut_15(BarrageObj* o, int) { Halt(o), TankMove(o, {200, 600}, 0, 200, -1), Arm(o, 0, 1000, 9999); }
void Await_15(BarrageObj* o) { SetDisEvtHandler(o, SetOut_15), SetDisEvt(o, 0, {320, 836}, 20); }
void Enter_15(BarrageObj* o) { SetAsTank(o, "M_R_S_D_2_2", "M_R_S_D_2_1"); }
void Enter_16(BarrageObj* o) { SetAsTank(o, "paoguan", "dizuo"); }

void timer_cb_17(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Play(o, "bianxing", "idle"), Arm(o, 1, 1000); break;
    // Aims for 14000 ms; slot 2 then ends it and arms nothing, so this happens once.
    case 1: StartMuzzleAim(o, "paoguan", 100), Arm(o, 2, 14000); break;
    case 2: StopMuzzleAim(o); break;
  }
}

// --- 18: two phases, each a long round of skills ---

void SecondPhase_18(BarrageObj* o, int slot) {
  // Slot 21 returns to slot 1, and a round takes 54400 ms. Slots 2, 8, 14, 20 and 22 to 29 fire
  // skills beside the main chain; those begun by slot 13 end at 15500 ms, within the 18000 before
  // slot 15 stops the sway.
  switch (slot) {
    case 0: Play(o, "bianxing_2", "daiji_02"), SetUseSkill(1), Arm(o, 1, 1500); break;
    case 1: Settle(o, {120, 800}, 1000), Arm(o, 2, 1000), Arm(o, 3, 5000); break;
    case 2: Skill(o, 13); break;
    case 3: Settle(o, {200, 800}, 800), Skill(o, 4), Arm(o, 4, 1000); break;
    case 4: Settle(o, {350, 700}, 1000), Skill(o, 14), Arm(o, 5, 1200); break;
    case 5: Settle(o, {500, 900}, 1200), Skill(o, 15), Arm(o, 6, 1500); break;
    case 6: Skill(o, 14), Settle(o, {320, 800}, 1000), Arm(o, 7, 2000); break;
    case 7: Skill(o, 16), Sway(o, 50, 3000), Arm(o, 8, 1000), Arm(o, 9, 6000); break;
    case 8: Skill(o, 17), Arm(o, 22, 1500, 3); break;
    case 9: StopHarmonic(o), Arm(o, 10, 1000); break;
    case 10: Settle(o, {320, 900}, 1000), Arm(o, 11, 1200); break;
    case 11: StartAutoRotation(o, kPi, 1000), Arm(o, 12, 1000); break;
    // Sets the half turn outright after its 1000 ms. The unit stays turned round until slot 16
    // starts the other half and slot 17 puts the angle at 0.
    case 12: SetAngle(o, kPi), Settle(o, {320, 800}, 1000), Arm(o, 13, 1500); break;
    case 13: Sway(o, 150, 12000, kSideways), Arm(o, 14, 1000), Arm(o, 15, 18000); break;
    case 14: Skill(o, 19), Arm(o, 23, 1000, 2), Arm(o, 24, 5000); break;
    case 15: StopHarmonic(o), Arm(o, 16, 1000); break;
    case 16: StartAutoRotation(o, kPi, 1000), Arm(o, 17, 1000); break;
    case 17: SetAngle(o, 0), Arm(o, 18, 1000); break;
    case 18: Play(o, "bianxing_3", "daiji_03"), Arm(o, 19, 1000); break;
    case 19: Sway(o, 100, 4000, kSideways), Arm(o, 20, 1000), Arm(o, 21, 10000); break;
    case 20: Skill(o, 24), Arm(o, 27, 3000); break;
    case 21: Play(o, "bianxing_2", "daiji_02"), StopHarmonic(o), Arm(o, 1, 1000); break;
    case 22: Skill(o, 18); break;
    case 23: Skill(o, 20); break;
    case 24: Skill(o, 21), Arm(o, 25, 2000); break;
    case 25: Skill(o, 22), Arm(o, 26, 5500); break;
    case 26: Skill(o, 23), Arm(o, 29, 1000, 2); break;
    case 27: Skill(o, 25), Arm(o, 28, 2000); break;
    case 28: Skill(o, 13), Skill(o, 15), Skill(o, 16); break;
    case 29: Skill(o, 26); break;
  }
}
void ChangePhase_18(BarrageObj* o) {
  // The table's slot 0 repeats, so DelAllTimer is needed to keep it from playing the opening of
  // SecondPhase_18 over and over.
  DelAllTimer(o), SetTimerHandler(o, SecondPhase_18), Arm(o, 0, 1000);
  Settle(o, {320, 800}, 500), SetUseSkill(0), EndPatrol(o);
}
void PatrolPoint_18(BarrageObj* o, unsigned) {
  // Of the five points, counted from 0, the last ends the patrol and leads to slot 10. At each of
  // the others a toss picks skill 7, with skill 8 from slot 18 after 300 ms, or skill 3.
  if (Count(o, 0) == 4)
    EndPatrol(o), Arm(o, 10, 1000);
  else if (Rand(2) == 1)
    Skill(o, 7), Arm(o, 18, 300);
  else
    Skill(o, 3);
}
void timer_cb_18(BarrageObj* o, int slot) {
  // After the opening in slot 1 the round goes 2, 4, 19, 6, 8, 9, the patrol, 10, 12, 13 and back
  // to 2. Slot 0 watches the blood, and the other slots hang off the round to fire skills.
  switch (slot) {
    case 0:
      if (GetBloodPercent(o) <= 0.5f) ChangePhase_18(o);
      break;
    case 1: Play(o, "bianxing_1", "daiji_01"), SetUseSkill(1), OpenBoxes(o), Arm(o, 2, 1500); break;
    case 2: Sway(o, 200, 6000, kSideways), Arm(o, 4, 11000), Arm(o, 3, 1000); break;
    case 3: Skill(o, 1); break;
    case 4: StopHarmonic(o), Settle(o, {320, 900}, 500), Arm(o, 19, 600); break;
    case 5: Skill(o, 2), Arm(o, 15, 5000); break;
    case 6: StopHarmonic(o), SettleBy(o, {0, -150}, 800), Arm(o, 7, 1000), Arm(o, 8, 2500); break;
    case 7: Skill(o, 4); break;
    case 8: SettleBy(o, {0, 150}, 500), Arm(o, 9, 1500), Arm(o, 17, 1000); break;
    case 9:
      StartAlgRouting(o, {{170, 850}, {470, 800}, {170, 750}, {470, 850}, {320, 800}}, 0, 600, 300,
                      PatrolPoint_18);
      IntVar(o, 0) = 0;
      break;
    case 10: Arm(o, 11, 250), Arm(o, 12, 4000); break;
    case 11: Skill(o, 9), Arm(o, 16, 1000, 2); break;
    case 12: Settle(o, {320, 1000}, 500), Arm(o, 13, 250); break;
    case 13: Skill(o, 11), Arm(o, 14, 800, 3), Arm(o, 2, 5000); break;
    case 14: Skill(o, 12); break;
    case 15: Skill(o, 3); break;
    case 16: Skill(o, 10); break;
    case 17: Skill(o, 5), Skill(o, 6); break;
    case 18: Skill(o, 8); break;
    case 19: Sway(o, 250, 2000, kSideways), Arm(o, 6, 5000), Arm(o, 5, 10); break;
  }
}
void FlyIn_18(BarrageObj* o) { Settle(o, {320, 900}, 1500); }

// --- 19: hidden until the stage wants it seen, and then until it may fight ---

void timer_cb_19(BarrageObj* o, int slot) {
  // Waits on the stage in two steps: slot 4 polls var0 and shows the unit and its blood, then slot
  // 5 polls var1 and starts the fight, the blood watch in slot 0 included. Slots with no case here
  // go to Alternate, beginning with the 2 that slot 1 arms.
  switch (slot) {
    case 0:
      if (GetBloodPercent(o) < 0.5f) EnterRage(o);
      break;
    case 1: OpenBoxes(o), Summon(o, 4), Arm(o, 2, 1000); break;
    case 4:
      if (GetSceneValue("var0") != 1) break;
      Stop(o, 4), Fade(o, 0, 1, 500, 3), ShowBossBlood(true), Arm(o, 5, 100, 999999999);
      break;
    case 5:
      if (GetSceneValue("var1") == 1) Stop(o, 5), Arm(o, 1, 500), Arm(o, 0, 100, 999999999);
      break;
    default: Alternate(o, slot);
  }
}
void Hide(BarrageObj* o) { Halt(o), SetTransparency(o, 0); }
void Enter_19(BarrageObj* o) { SetBloodCount(o, 2), CloseAllBox(o), ShowBossBlood(false); }

// --- 21: in its second form it plunges through the field and comes back from above ---

void Volley_21(BarrageObj* o) {
  StopHarmonic(o);
  // Form 0 comes back through timers: slot 10 stops the sway at 12000 ms, before slot 2 at 13000.
  // Form 1 arms no timer; it flies off, and the events of Arrive_21 bring it back to AtPost_21,
  // which arms slot 0 again.
  switch (GetCurrentForm(o)) {
    case 0:
      Sway(o, 200, 7000, kSideways), Skill(o, 13), Skill(o, 14);
      Arm(o, 2, 13000), Arm(o, 10, 12000);
      break;
    case 1:
      SetDisEvt(o, 1, {GetPosX(o), 1600}, 20), Move(o, {0, 350});
      Skill(o, 10), Skill(o, 11);
      break;
  }
}
void timer_cb_21(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Volley_21(o); break;
    case 1:
      Play(o, "gongji_1_start", "gongji_1_loop"), OpenBoxes(o, 1), Settle(o, {320, 900}, 500);
      Arm(o, 0, 3000);
      break;
    case 2: StopHarmonic(o), Skill(o, 12), Arm(o, 8, 500), Arm(o, 1, 1500); break;
    case 3: Skill(o, 1), Arm(o, 4, 1000); break;
    case 4: Skill(o, 2), Skill(o, 3), Arm(o, 5, 200); break;
    case 5: Skill(o, 4), Skill(o, 5), Arm(o, 6, 200); break;
    case 6: Skill(o, 6), Skill(o, 7); break;
    case 8: Skill(o, 8), Arm(o, 9, 500); break;
    case 9: Skill(o, 9); break;
    case 10: StopHarmonic(o), Settle(o, {320, 900}, 500); break;
  }
}
void AtPost_21(BarrageObj* o) {
  // Reached on the first arrival and after a plunge. The skills of slots 3 to 6 are through at
  // 2400 ms, before Volley_21 stops the sway at 3500.
  Halt(o);
  if (GetCurrentForm(o) == 0) Play(o, "bianxing", "daiji");
  if (GetCurrentForm(o) == 1) Play(o, "gongji_1_end", "daiji"), OpenBoxes(o);
  Arm(o, 0, 3500), Sway(o, 50, 5000), Arm(o, 3, 1000);
}
void Arrive_21(BarrageObj* o, int event) {
  // Read again at each event, so the pass down and the pass up are each aimed at where the hero is
  // then. The unit and its next event point share this x, so its straight path leads through the
  // point.
  const float x = float(int(GetHeroPosition().x));
  switch (event) {
    case 0: AtPost_21(o); break;
    case 1:
      SetPosX(o, x), Move(o, {0, -1600}), SetDisEvt(o, 2, {x, -1000}, 20);
      SetVarHandler(o, 0, PlayEffOnBone(o, 510, "bd_tx"));
      break;
    case 2: SetPosX(o, x), Move(o, {0, 1600}), SetDisEvt(o, 3, {x, 1500}, 20), SetAngle(o, kPi); break;
    case 3:
      // Closes the plunge: the unit comes in from above to the point of event 0, upright again,
      // and the effect from event 1 is stopped by the handle kept in slot 0.
      Place(o, {320, 1500}), Move(o, {0, -400}), SetDisEvt(o, 0, {320, 900}, 20);
      StopBoneEff(o, GetVarHandler(o, 0)), SetAngle(o, 0);
      break;
  }
}
void Await_21(BarrageObj* o) { SetDisEvtHandler(o, Arrive_21), SetDisEvt(o, 0, {320, 900}, 20); }
void Enter_21(BarrageObj* o) { SetBloodCount(o, 2), Play(o, "start"); }

// --- 22 to 24 ---

void timer_cb_22(BarrageObj* o, int slot) {
  if (slot == 0) Wander(o, 100, {100, 800}, {400, 200});
  if (slot == 1) SkillsOn(o);
  // The watch repeats at 1000 ms intervals; Stop keeps the two fire effects from being added again
  // on later ticks.
  if (slot != 2 || GetBloodPercent(o) >= 0.5f) return;
  Stop(o, 2), PlayEffOnBone(o, 300, "bangdian_fire_3"), PlayEffOnBone(o, 300, "bangdian_fire_4");
}
void PlayStart(BarrageObj* o) { Play(o, "start"); }

void timer_cb_23(BarrageObj* o, int) { PlayAction(o, "", 2, 1); }
void Await_23(BarrageObj* o) {
  // The skills start on arrival near {320, 800}, not with the timer of the table.
  SetDisEvtHandler(o, [](BarrageObj* unit, int) { Halt(unit), SkillsOn(unit); });
  SetDisEvt(o, 0, {320, 800}, 20);
}
void Enter_23(BarrageObj* o) { PlayAction(o, "", 3); }

void timer_cb_24(BarrageObj* o, int slot) {
  if (slot == 0) RotateBone(o, "", "M_R_S_D_1_2", float(Count(o, 0, 2)));
  // Takes the value that slot 0 counts up for the bone, so the skill goes out with the same figure
  // the bone is turned by.
  if (slot == 1) Skill(o, 1, float(IntVar(o, 0)));
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {14, 212, {{1, 2500}, {0, 100, 9999999}}, {FlyIn_14, Roaming, OnDead<AllowSkills>, FirstFrame<StartWithBars<4>>}, timer_cb_14},
    {15, 103, {}, {Await_15, FirstFrame<Enter_15>}, timer_cb_15},
    {16, 103, {}, {Await_15, FirstFrame<Enter_16>}, timer_cb_15},
    {17, 208, {{0, 4000}}, {Rest}, timer_cb_17},
    {18, 212, {{0, 100, 9999999}, {1, 1800}}, {FlyIn_18, Upright, Roaming, OnDead<AllowSkills>, FirstFrame<StartWithBars<4>>},
     timer_cb_18},
    {19, 208, {{4, 100, 999999999}}, {Hide, FirstFrame<Enter_19>}, timer_cb_19},
    {21, 103, {}, {Await_21, Roaming, Upright, FirstFrame<Enter_21>}, timer_cb_21},
    {22, 207, {{0, 800}, {1, 200}, {2, 1000, 10000}}, {Upright, FirstFrame<PlayStart>}, timer_cb_22},
    {23, 103, {{0, 2000}}, {Await_23, Upright, FirstFrame<Enter_23>}, timer_cb_23},
    {24, 0, {{0, 16, 9999999}, {1, 1000, 999999}}, {Rest, FirstFrame<PlayStart>}, timer_cb_24},
    {{27, 30}, UnitScript::kNoUnit},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsBigUnits() { return kScripts; }
