// Bosses that fight in phases: by their blood, and by the box of their first form.
#include "battle/scripts/units/boss_words.h"

namespace {

// A boss is a chain of timer slots: a slot moves it or fires a skill and arms the slots that come
// after, until a late slot leads back to an early one. Side slots armed together with the main one
// add shots while the boss moves or sways. A change of phase swaps the whole handler, so the same
// slot number means another step in another phase. On a route, a callback picks the skills and a
// count kept in the unit's integer variable 0 tells when to leave it.
void SecondPhase_20000(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Play(o, "bianxing", "idle2"), SetUseSkill(1), Arm(o, 1, 1500); break;
    // The ring starts here: slot 21 comes back to this slot, so slot 0 with its change of form
    // runs once. Slot 2 fires while the boss is still on its way.
    case 1: Settle(o, {120, 800}, 1000), Arm(o, 2, 200), Arm(o, 3, 2500); break;
    case 2: Skill(o, 2); break;
    case 3: Settle(o, {200, 800}, 800), Play(o, "attack", "idle2"), Skill(o, 4), Arm(o, 4, 1000); break;
    case 4: Settle(o, {350, 700}, 1000), Skill(o, 14), Arm(o, 5, 1200); break;
    case 5: Settle(o, {500, 900}, 1200), Arm(o, 6, 1500); break;
    case 6: Skill(o, 14), Settle(o, {320, 800}, 1000), Arm(o, 7, 2000); break;
    case 7: Sway(o, 50, 3000), Arm(o, 8, 1000), Arm(o, 9, 5000); break;
    // Skill 18 follows three times, 2500, 4000 and 5500 ms after slot 7, so the last one comes
    // after slot 9 has ended the sway.
    case 8: Skill(o, 17), Arm(o, 22, 1500, 3); break;
    case 9: StopHarmonic(o), Arm(o, 10, 1000); break;
    case 10: Settle(o, {320, 900}, 1000), Arm(o, 11, 1200); break;
    case 11: Skill(o, 2), Play(o, "attack", "idle2"), Arm(o, 12, 100); break;
    case 12: Settle(o, {320, 800}, 500), Arm(o, 13, 700); break;
    case 13: Sway(o, 150, 12000, kSideways), Arm(o, 14, 500), Arm(o, 15, 4000); break;
    case 14: Skill(o, 10), Arm(o, 24, 2000); break;
    case 15: StopHarmonic(o), Arm(o, 16, 1000); break;
    // This slot and the next only pass time, 1500 ms together.
    case 16: Arm(o, 17, 1000); break;
    case 17: Arm(o, 18, 500); break;
    case 18: Play(o, "attack", "idle2"), Skill(o, 4), Arm(o, 19, 1000); break;
    case 19: Sway(o, 100, 4000, kSideways), Arm(o, 20, 1000), Arm(o, 21, 2000); break;
    case 20: Skill(o, 24); break;
    case 21: Play(o, "attack", "idle2"), StopHarmonic(o), Arm(o, 1, 1000); break;
    case 22: Skill(o, 18); break;
    case 24: Skill(o, 21); break;
  }
}
void ChangePhase_20000(BarrageObj* o) {
  EndPhase(o);
  Settle(o, {float(GetMAXWidth(o) / 2), 800}, 500);
  // The settling takes 500 ms, so the boss stands in the middle when slot 0 plays the change.
  SetTimerHandler(o, SecondPhase_20000), Arm(o, 0, 1000);
}
void FireAtPoint_20000(BarrageObj* o, unsigned) {
  // Reaching 4 ends the route and hands over to slot 10. Before that a point draws evenly between
  // skill 3 and the pair of 7 and, 300 ms later, 8.
  if (Count(o, 0) == 4)
    StopAlgRouting(o), StopHarmonic(o), Arm(o, 10, 1000);
  else if (Rand(2) == 1)
    Skill(o, 7), Arm(o, 18, 300);
  else
    Skill(o, 3);
}
void timer_cb_20000(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // Slot 0 repeats every 100 ms beside the attack chain, so the change can come at any step of
      // it. Half the blood exactly is enough.
      if (GetBloodPercent(o) <= 0.5f) ChangePhase_20000(o);
      break;
    case 1: SetUseSkill(1), OpenBoxes(o), Play(o, "start", "idle1"), Arm(o, 2, 1500); break;
    case 2: Sway(o, 200, 6000, kSideways), Arm(o, 4, 3000), Arm(o, 3, 1000); break;
    case 3: Skill(o, 5); break;
    case 4: StopHarmonic(o), Settle(o, {320, 900}, 500), Arm(o, 19, 600); break;
    case 5: Skill(o, 2), Arm(o, 15, 4000); break;
    case 6: StopHarmonic(o), SettleBy(o, {0, -150}, 800), Arm(o, 7, 1000), Arm(o, 8, 2500); break;
    case 7: Skill(o, 4); break;
    // Undoes the descent of slot 6, so the boss starts the route from its former height.
    case 8: SettleBy(o, {0, 150}, 500), Arm(o, 9, 1500), Arm(o, 17, 1000); break;
    case 9:
      StartAlgRouting(o, {{170, 850}, {470, 800}, {170, 750}, {470, 850}, {320, 800}}, 0, 600, 300,
                      FireAtPoint_20000);
      // The boss comes back to this slot in later rounds. Without the reset the count would run on
      // past 4 and the route would not be left.
      IntVar(o, 0) = 0;
      break;
    case 10: Arm(o, 11, 250), Arm(o, 12, 4000); break;
    case 11: Skill(o, 9), Arm(o, 16, 1000, 2); break;
    case 12: Settle(o, {320, 1000}, 500), Arm(o, 13, 250); break;
    // Slot 2 closes the ring five seconds later.
    case 13: Skill(o, 11), Arm(o, 14, 2000, 3), Arm(o, 2, 5000); break;
    case 14: Settle(o, {320, 900}, 500), Skill(o, 12); break;
    case 15: Skill(o, 3); break;
    case 16: Skill(o, 10); break;
    case 17: Skill(o, 5), Skill(o, 6); break;
    case 18: Skill(o, 8); break;
    // Slot 5 fires almost at once, slot 20 repeats its skill at 2000 ms, and slot 6 ends the sway
    // at 5000, after the shot that slot 5 leaves to slot 15.
    case 19: Sway(o, 250, 2000, kSideways), Arm(o, 6, 5000), Arm(o, 5, 10), Arm(o, 20, 2000); break;
    case 20: Skill(o, 2); break;
  }
}

void ThirdPhase_20001(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Play(o, "bianxing_2", "idle2"), OpenBoxes(o, 1), SetUseSkill(1), Arm(o, 1, 1000); break;
    case 1: Sway(o, 20, 5000), Skill(o, 11), Arm(o, 2, 500); break;
    case 2: Skill(o, 13), Arm(o, 3, 1500); break;
    case 3: Skill(o, 17), Skill(o, 18), Arm(o, 4, 2000); break;
    case 4: Skill(o, 19), Arm(o, 5, 1000); break;
    case 5: Skill(o, 22), Arm(o, 6, 1500); break;
    case 6: Skill(o, 21), Arm(o, 7, 1500); break;
    case 7: Skill(o, 24), Arm(o, 8, 2000); break;
    case 8: Skill(o, 23), Arm(o, 9, 4000); break;
    // Back to slot 2, so slots 0 and 1 are passed once. One round from slot 2 to here and back
    // takes 15.5 seconds.
    case 9: Skill(o, 16), Skill(o, 18), Arm(o, 2, 2000); break;
  }
}
void SecondPhase_20001(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      Play(o, "bianxing_1", "start2"), OpenBoxes(o, 1), SetUseSkill(1), Arm(o, 1, 20, 99999999),
          Arm(o, 2, 1000);
      break;
    case 1:
      // At three tenths of its blood the boxes close for the 1500 ms until slot 7 changes the
      // phase; the first slot of ThirdPhase_20001 opens one again.
      if (GetBloodPercent(o) <= 0.3f) EndPhase(o), CloseAllBox(o), Arm(o, 7, 1500);
      break;
    case 2:
      StartAlgRouting(o, {{110, 900}, {420, 800}, {120, 750}, {320, 900}}, 1, 800, 700,
                      FireAtPoint<11, 12, 14>);
      // Slot 6 leads back to the route, so the count begins anew for each pass.
      IntVar(o, 0) = 0;
      break;
    // Slot 4 fires at 1, 2, 3 and 4 seconds, so the four shots are out before slot 5 ends the sway
    // at 5.
    case 3: Sway(o, 50, 5000), Skill(o, 18), Arm(o, 4, 1000, 4), Arm(o, 5, 5000); break;
    case 4: Skill(o, 15); break;
    case 5: StopHarmonic(o), Arm(o, 6, 500); break;
    case 6: Skill(o, 16), Skill(o, 18), Arm(o, 2, 1500); break;
    case 7: StartPhase(o, ThirdPhase_20001), SetAngle(o, 0); break;
  }
}
void timer_cb_20001(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Play(o, "start"), OpenBoxes(o), Arm(o, 1, 500); break;
    case 1: Sway(o, 60, 5000), Arm(o, 2, 100); break;
    // Skill 1 comes at 700 and 1400 ms, just ahead of slot 4 at 1500.
    case 2: Arm(o, 3, 700, 2), Arm(o, 4, 1500); break;
    case 3: Skill(o, 1); break;
    case 4: Skill(o, 2), Arm(o, 5, 1500, 2), Arm(o, 6, 2500); break;
    case 5: Skill(o, 6); break;
    case 6: Skill(o, 7), Skill(o, 8), Arm(o, 7, 2000); break;
    case 7: Skill(o, 5), Arm(o, 8, 1000); break;
    case 8: Skill(o, 3), Arm(o, 9, 2000); break;
    case 9: Skill(o, 9), Skill(o, 10), Arm(o, 10, 1500); break;
    // The ring has no way out of its own: the move to SecondPhase_20001 is given to
    // FirstFormBefore in the table.
    case 10: Skill(o, 4), Arm(o, 2, 10); break;
  }
}
void Enter_20001(BarrageObj* o) {
  // The boxes stay closed during the entry of 1700 ms; slot 0 opens them at 2000.
  SetBloodCount(o, 5), CloseAllBox(o), SetBoxInfo(o, {{40}, {60}});
  Play(o, "idle");
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {20000, 212, {{0, 100, 9999999}, {1, 1800}},
     {OnDead<AllowSkills>, Entering<320, 900, 1500>, Upright, Bars<4>, Roaming}, timer_cb_20000},
    {20001, 212, {{0, 2000}},
     {FirstFormBefore<SecondPhase_20001>, OnDead<AllowSkills>, Entering<320, 870, 1700>, Upright,
      FirstFrame<Enter_20001>, Roaming}, timer_cb_20001},
};
// clang-format on

}  // namespace

std::span<const UnitScript> Units20000To20001() { return kScripts; }
