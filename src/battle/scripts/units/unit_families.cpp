/*
 * Timer courses shared by several units: each slot does its part and arms the next, until one that
 * arms nothing ends the course.
 */
#include "battle/scripts/units/unit_families.h"

void Station::operator()(BarrageObj* o, int slot) const {
  switch (slot) {
    case 0: Move(o, speed, brake), Arm(o, 1, 2000); break;
    case 1:
      // Rest clears the brake too. Otherwise it would go on accelerating the unit through the
      // pause and the shift.
      Rest(o), Arm(o, 2, halt);
      if (fires == FiresAtOnce) SkillsOn(o);
      if (poses) PlayKnown(o, "attack");
      break;
    case 2: Move(o, shift), Arm(o, 3, ms); break;
    case 3:
      Halt(o), Arm(o, 4, stay);
      if (fires == FiresAfterShift) SkillsOn(o);
      break;
    case 4:
      Leave(o, leave, leave);
      if (poses) PlayKnown(o, "start");
      break;
  }
}

void ShowRing(BarrageObj* o, float delay) {
  ShowParticleEffect(o, "particle/battle/duwa_ring.plist", {}, delay, 0, 0, 2.5f, 0, false);
}

void HideFiveTimes(BarrageObj* o, int slot) {
  if (slot == 0) return TransformToIdle(o), OpenBoxes(o), Arm(o, 1, 500);
  if (slot == 1) return SkillsOn(o), Arm(o, 2, 4000);
  // Slots 2, 5, 8, 11 and 14 fade out. 17 % 3 is 2 as well, so this test must come before the
  // switch to end the rounds.
  if (slot == 17) return Sway(o, 30, 5000);
  switch (slot % 3) {
    case 0: Place(o, {800, 1200}), Arm(o, slot + 1, 7000); break;
    case 1:
      Place(o, {320, 886}), FadeIn(o, 2000), OpenBoxes(o), SkillsOn(o);
      Arm(o, slot + 1, slot == 16 ? 500 : 9000);
      break;
    case 2: FadeOut(o, 1500), CloseAllBox(o), SkillsOff(o), Arm(o, slot + 1, 1500), Summon(o, 0, 1); break;
  }
}
