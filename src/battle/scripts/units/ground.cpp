/*
 * Keeps guns on the hero and drives tanks, through timer slots that arm one another. Aiming
 * tracks, holds, fires and begins again, while DrivingBy polls for the end of one drive before it
 * starts the next. Their slot numbers do not overlap, so one handler can pass slots to both.
 */
#include "battle/scripts/units/ground.h"

void FireGun(BarrageObj* o) {
  if (Has(o, "gongji")) Play(o, "gongji", "start");
  FireAlong(o, kGun);
}
void TurnGun(BarrageObj* o, const char* gun, float ms) {
  RotateBoneToAngle(o, "", gun, AimFrom(GetSkyPosition(Unit(o))), ms);
}

void Aiming::operator()(BarrageObj* o, int slot) const {
  switch (slot) {
    case kAim: StartMuzzleAim(o, gun, degreesPerSecond), Arm(o, kHold, aim); break;
    case kHold: StopMuzzleAim(o), Arm(o, kShoot, hold); break;
    case kShoot: fire(o), Arm(o, kAim, pause); break;
  }
}

void MakeTank(BarrageObj* o) { SetAsTank(o, kGun, "dizuo"), NoteAlive(o), Mount(o, 8); }

void DrivingBy::operator()(BarrageObj* o, int slot) const {
  switch (slot) {
    case 1: Drive(o, {aside, 0}, speed, 180), Arm(o, 4, 100, 2000); break;
    case 2: TurnGun(o, gun, float(turn)), Arm(o, 3, shot); break;
    case 3: FireAlong(o, gun); break;
    case 4:
      if (IsTankMoveDone(o)) Arm(o, 5, 500), Stop(o, 4);
      break;
    case 5: Drive(o, {0, 1000}, lastSpeed, 90); break;
    // Stops only the turning in slot 2; a shot that is already armed in slot 3 still comes.
    case 6:
      if (IsBelow(o, 200)) Stop(o, 2);
      break;
  }
}
