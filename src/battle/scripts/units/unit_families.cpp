#include "battle/scripts/units/unit_families.h"

void Station::operator()(BarrageObj* o, int slot) const {
  switch (slot) {
    case 0: Move(o, speed, brake), Arm(o, 1, 2000); break;
    case 1:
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
