/*
 * Runs the repeating fights of bosses as timer handlers, in which each slot does one step and arms
 * the slots that follow. Entrances are polled in slot 0 through HasEntered, which opens the boxes
 * once the movement is done. VolleysAndDash is the common core that LiftOffAndFight extends with a
 * launch and an entrance. Counters kept in the unit's variables decide when one kind of attack
 * gives way to the next, so handlers on the same unit must agree on their use.
 */
#include "battle/scripts/units/cycles.h"

void Mount(BarrageObj* o, int script, ExtraParam block) {
  const unsigned id = GetObjID(o);
  // The unit is set as both owner and target, whatever the block held before.
  MountSkillScript(script, o, block.SetObjID(id).SetTargetID(id));
}

// Not a plain question: the first true answer also stops slot 0 and opens the boxes. Call it only
// from a handler that polls in slot 0.
bool HasEntered(BarrageObj* o) {
  if (!BattleAlgIsDone(o)) return false;
  Stop(o, 0), OpenBoxes(o);
  return true;
}

void ClimbAndReturn(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      if (HasEntered(o)) Settle(o, {320, 900}, 1000), Arm(o, 14, 1100);
      break;
    // Plans the whole round at once. Slot 6 at 16000 ms starts the climb, and through 7, 8, 9 and
    // 10 the next round begins 26600 ms after this one.
    case 1: Skill(o, 1), Arm(o, 2, 1500), Arm(o, 3, 3000), Arm(o, 4, 5000), Arm(o, 6, 16000); break;
    case 2: Skill(o, 2); break;
    case 3: Skill(o, 3); break;
    case 4: Skill(o, 4), Arm(o, 11, 2000); break;
    case 6: StopHarmonic(o), Arm(o, 7, 300); break;
    // Climbs straight up from where the sway left it; slot 9 brings it back to the middle.
    case 7: Settle(o, {GetPosX(o), 970}, 1000), Arm(o, 8, 1000); break;
    case 8: Sway(o, 20, 1500, kSideways), Arm(o, 12, 10), Arm(o, 9, 8000); break;
    case 9: StopHarmonic(o), Settle(o, {320, 890}, 1000), Arm(o, 10, 1200); break;
    case 10: Sway(o, 50, 3000), Arm(o, 1, 100); break;
    case 11: Skill(o, 5); break;
    case 12: Skill(o, 6); break;
    case 14: Sway(o, 50, 3000), Arm(o, 1, 500); break;
  }
}

static void Volley(BarrageObj* o) {
  switch (LooseRand() % 3) {
    case 2: Play(o, "attack2", "start"), Skill(o, 5); break;
    case 1: Skill(o, 3); break;
    case 0: Skill(o, 1); break;
  }
  // Clears the counter before handing over to slot 3, so that the next series starts from zero.
  if (Count(o, 0) >= 4) IntVar(o, 0) = 0, Stop(o, 2), Arm(o, 3, 4000, 9999);
}
static void HeavyVolley(BarrageObj* o) {
  if (LooseRand() % 2)
    Play(o, "attack2", "start"), Skill(o, 2);
  else
    Play(o, "attack1", "start"), Skill(o, 6);
  if (Count(o, 1) >= 1) IntVar(o, 1) = 0, Stop(o, 3), Arm(o, 4, 2000);
}
// Slots 0 and 8 are left free for the caller's entrance. Slot 10 is armed nowhere in here, so a
// boss breathes only if its caller arms it.
void VolleysAndDash(BarrageObj* o, int slot) {
  switch (slot) {
    case 1: Sway(o, 100, 4000), Arm(o, 2, 2000, 99999); break;
    case 2: Volley(o); break;
    case 3: HeavyVolley(o); break;
    case 4:
      StopHarmonic(o), Settle(o, {320, 600}, 1000);
      Arm(o, 5, 2000), Arm(o, 6, 1000, 5), Arm(o, 7, 6000);
      break;
    case 5: Skill(o, 4); break;
    case 6: Play(o, "attack1", "start"); break;
    case 7: Settle(o, {320, 800}, 1000), Arm(o, 1, 1000); break;
    // Sine moves between -1 and 1, so the scale stays between 0.97 and 1.01. The count is variable
    // 0, which Volley also advances and clears.
    case 10: SetScale(o, float(double(Sine(float(Count(o, 0)) / 10) / 50) + 0.99)); break;
  }
}

void LiftOffAndFight(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      if (HasEntered(o)) Arm(o, 1, 1000);
      break;
    case 8:
      // Slot 8 keeps polling until the stage sets var0 to 1. Only then is slot 0 armed, so the
      // entrance can't be taken for finished before it has begun.
      if (GetSceneValue("var0") != 1) break;
      Stop(o, 8), LiftOff(o), StartShiftMove(o, {320, 800}, 600), IntVar(o, 0) = 0;
      Arm(o, 0, 50, 9999999), Arm(o, 10, 10, 999999999);
      break;
    default: VolleysAndDash(o, slot);
  }
}

void Alternate(BarrageObj* o, int slot) {
  if (slot == 2) Play(o, "start"), Skill(o, Count(o, 1) % 2 ? 4 : 3), Arm(o, 3, 2500, 2);
  if (slot != 3) return;
  // Slot 3 comes twice for each slot 2. One turn of the cycle just fires skill 7; the other arms
  // slot 2 again and keeps the fight going.
  if (Cycle(o, 0, 2) == 0) return Skill(o, 7);
  Skill(o, 9), Play(o, "attack2"), Arm(o, 2, 2000);
}

static void Rage(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // The shaking and the explosions end by 4000 ms and the second skill 5 comes at 5000, all
      // before slot 4 at 7000. A full round takes 14000 ms.
      Arm(o, 1, 500, 8), Arm(o, 2, 1000, 4), Arm(o, 3, 2500, 2), Arm(o, 4, 7000);
      Play(o, "attack");
      break;
    case 1: ShakeTheScreen(15); break;
    case 2: PlayAudioEffect("audio/battle/effect/explode_boss.mp3"); break;
    case 3: Skill(o, 5); break;
    case 4: Play(o, "start"), Skill(o, Count(o, 2) % 2 ? 1 : 2), Arm(o, 5, 3500); break;
    case 5: Skill(o, 6), Arm(o, 6, 1500); break;
    case 6: Arm(o, 0, 2000), Skill(o, Count(o, 3) % 2 ? 8 : 7); break;
  }
}
// The old timers go first: their slot numbers would otherwise be run by Rage and mean other steps
// there.
void EnterRage(BarrageObj* o) { DelAllTimer(o), SetTimerHandler(o, Rage), Arm(o, 0, 1000); }
