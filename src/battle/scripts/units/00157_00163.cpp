// Bosses with long rounds of skills, and a pair that circles where the stage says.
#include "battle/scripts/units/cycles.h"

namespace {

void ClearVar12(BarrageObj*) { SetSceneValue("var12", 0); }
void TellDeath(BarrageObj*) { SetSceneValue("var20", 1); }
void CloseAndStart(BarrageObj* o) { CloseAllBox(o), Play(o, "start"); }

// Adds a shot to the shared cycle without replacing a step: slot 8 arms 13 for four seconds later
// and is still passed on to ClimbAndReturn.
void timer_cb_157(BarrageObj* o, int slot) {
  if (slot == 8) Arm(o, 13, 4000);
  if (slot == 13) Skill(o, 7);
  ClimbAndReturn(o, slot);
}

// Steps aside and leaves two others in its place. "var10" tells them their side.
void timer_cb_158(BarrageObj* o, int slot) {
  switch (slot) {
    // The table runs this ten times at 100 ms, which makes 200 units to the left for side 1 and to
    // the right otherwise. Slot 1 follows at 1100 ms, after the last step.
    case 0: SetPosX(o, GetPosX(o) + (IntVar(o, 0) == 1 ? -20.f : 20.f)); break;
    // The two summons are 10 ms apart because they share "var10", which must stay 1 for the first
    // before it becomes 2 for the second.
    case 1: SetSceneValue("var10", 1), SummonMonster(GetPos(o), 1), Arm(o, 2, 10); break;
    case 2: SetSceneValue("var10", 2), SummonMonster(GetPos(o), 1), Die(o); break;
  }
}
// Copies the side at the start, since "var10" is shared and can change a few milliseconds later.
// Handlers should read IntVar 0 from then on.
void KeepSide(BarrageObj* o) { IntVar(o, 0) = GetSceneValue("var10"); }
void HalfSeen_158(BarrageObj* o) { SetTransparency(o, 0.5f); }

void timer_cb_159(BarrageObj* o, int slot) {
  const bool first = IntVar(o, 0) == 1;
  // Both are read afresh at each timer, so the centre follows the scene values if the stage
  // changes them between steps.
  const BS_Vec2 at = GetPos(o), centre{float(GetSceneValue("var11")), float(GetSceneValue("var12"))};
  switch (slot) {
    case 0: SettleBy(o, {0, first ? 150.f : -150.f}, 600), Arm(o, 1, 1500); break;
    case 1: Orbit(o, centre, 180), Arm(o, 3, 4000); break;
    case 3: EndCircle(o), Sway(o, 20, 1000, kUpAndDown), Arm(o, 5, 2000); break;
    case 5: StopHarmonic(o), Arm(o, 6, 1000); break;
    // The place is mirrored in a field of 640 by 1136. From (200, 700) the unit goes to (440,
    // 436), slot 8 mirrors x to give (200, 436), and slot 10 mirrors y, which brings it back to
    // (200, 700). If both units of a pair stand mirrored, they stay so.
    case 6: Settle(o, {640 - at.x, 1136 - at.y}, 800), Arm(o, 7, 400), Arm(o, 8, 1000); break;
    case 7:
    case 9:
      // Fires halfway through an 800 ms move, and from one unit of the pair alone, so the shot is
      // not doubled.
      if (first) Skill(o, 1);
      break;
    case 8: Settle(o, {640 - at.x, at.y}, 800), Arm(o, 9, 400), Arm(o, 10, 1000); break;
    case 10: Settle(o, {at.x, 1136 - at.y}, 800), Arm(o, 12, 1000); break;
    case 12: Orbit(o, centre, 360), Arm(o, 13, 2000); break;
    // Both draw in to the centre in 500 ms and are removed 100 ms after that.
    case 13: EndCircle(o), Settle(o, centre, 500), Arm(o, 14, 600); break;
    case 14: Die(o); break;
  }
}
void FadeIn_159(BarrageObj* o) { Fade(o, 0.5f, 1, 500); }

void AllowSkills_160(BarrageObj* o) { SetUseSkill(1), ClearVar12(o); }

// Slots 4, 0 and 1 prepare the unit: the blood check starts, the boxes open, and slot 2 hands over
// to Alternate, which gets the slots without a case here.
void timer_cb_161(BarrageObj* o, int slot) {
  switch (slot) {
    case 4: Arm(o, 1, 500), Arm(o, 0, 100, 999999999); break;
    case 0:
      if (GetBloodPercent(o) < 0.5f) EnterRage(o);
      break;
    case 1: OpenBoxes(o), Arm(o, 2, 1000); break;
    default: Alternate(o, slot);
  }
}
void BlinkIn_161(BarrageObj* o) { Halt(o), Fade(o, 0, 1, 500, 3); }

// --- 162: below half its blood it moves to the middle and transforms ---

void SecondForm_162(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Settle(o, {320, GetPosY(o) - 50}, 1000), Arm(o, 1, 1100); break;
    case 1: Play(o, "bianxing_2", "idle_2"), Arm(o, 2, 1000); break;
    case 2: Skill(o, 9), Arm(o, 3, 2000); break;
    case 3: Arm(o, 14, 500); break;
    case 14: Skill(o, 6), Arm(o, 4, 1000); break;
    case 4: Arm(o, 5, 600, 2), Arm(o, 6, 800); break;
    case 6: Skill(o, 4), Arm(o, 7, 1500); break;
    case 7: Arm(o, 13, 500); break;
    case 13: Skill(o, 10), Arm(o, 8, 2000); break;
    case 8: Arm(o, 9, 600), Arm(o, 10, 800); break;
    case 5:
    case 9: Play(o, "attack_2", "idle_2"); break;
    case 10: Skill(o, 8), Arm(o, 11, 3000); break;
    case 11: Skill(o, 9), Arm(o, 12, 3000); break;
    case 12: Skill(o, 5), Arm(o, 2, 3000); break;
  }
}
// First form: slots 8, 6, 7, 3 and 5 repeat in about 7 seconds, with slot 4 for the animations,
// while slot 0 checks the blood every 100 ms.
void timer_cb_162(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // Slot 0 is still repeating here, and in SecondForm_162 it means a move 50 lower. Without
      // DelAllTimer first, the unit would sink again and again and restart its change.
      if (GetBloodPercent(o) < 0.5f) DelAllTimer(o), SetTimerHandler(o, SecondForm_162), Arm(o, 0, 100);
      break;
    // The table arms this at 3100 ms, just after the 3000 ms entrance, so the unit cannot be hit
    // in its boxes before it has settled.
    case 1: OpenBoxes(o), Arm(o, 8, 500); break;
    case 8: Play(o, "attack_1", "idle_1"), Skill(o, 1), Arm(o, 6, 800); break;
    case 6: Skill(o, 3), Arm(o, 7, 1000); break;
    case 7: Skill(o, 7), Arm(o, 3, 1500); break;
    case 3: Arm(o, 4, 800, 3), Arm(o, 5, 800); break;
    case 4: Play(o, "attack_1", "idle_1"); break;
    case 5: Skill(o, 2), Arm(o, 8, 3000); break;
  }
}
void LeaveOther_162(BarrageObj* o) { SummonMonster(GetPos(o), 0), TellDeath(o); }

// --- 163: steps to the left and to the right, down and up ---

void Fire_163(BarrageObj* o, int skill) { Play(o, "attack_1", "start"), Skill(o, skill); }
// A step takes 500 ms and is relative to where the unit stands. The callers leave at least 700 ms
// before the next one, so steps do not overlap.
void Step_163(BarrageObj* o, BS_Vec2 way) { SettleBy(o, way, 500); }
// Slots 2 to 16 repeat. The steps of a round add up to nothing: -150, 150, 150 and -150 across,
// -136 and 136 in height. A changed step needs its counterpart changed, or the unit drifts further
// each round.
void timer_cb_163(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: OpenBoxes(o), Arm(o, 1, 500); break;
    case 1: Fire_163(o, 4), Arm(o, 2, 1000); break;
    case 2: Arm(o, 3, 500); break;
    case 3: Skill(o, 5), Arm(o, 4, 1500); break;
    case 4: Play(o, "move_L", "start"), Step_163(o, {-150, 0}), Arm(o, 5, 1000), Skill(o, 2); break;
    case 5: Fire_163(o, 3), Skill(o, 4), Arm(o, 6, 1500); break;
    case 6: Play(o, "move_R", "start"), Arm(o, 7, 300), Arm(o, 8, 1200); break;
    case 7: Step_163(o, {150, 0}); break;
    case 8: Fire_163(o, 1), Skill(o, 4), Arm(o, 9, 2000); break;
    case 9: Play(o, "move_R", "start"), Arm(o, 10, 300), Arm(o, 11, 1200); break;
    case 10: Step_163(o, {150, 0}), Skill(o, 2); break;
    case 11: Fire_163(o, 6), Arm(o, 12, 1500); break;
    case 12: Play(o, "move_L", "start"), Step_163(o, {-150, 0}), Arm(o, 13, 700), Skill(o, 2); break;
    case 13: Fire_163(o, 8), Skill(o, 7), Arm(o, 14, 1500); break;
    case 14: Step_163(o, {0, -136}), Arm(o, 15, 700); break;
    case 15: Skill(o, 5), Arm(o, 16, 700); break;
    case 16: Step_163(o, {0, 136}), Arm(o, 2, 1000), Skill(o, 3); break;
  }
}
// The scaling takes 2000 ms and is over before slot 0 opens the boxes at 3100 ms.
void Enter_163(BarrageObj* o) { StartWithBars<2>(o), BarrageScaleTo(o, 1, 2000); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {157, 208, {{0, 100, 999999}}, {Placed<320, -300>, RiseOnArc<750, 0>, OnDead<ClearVar12>, FirstFrame<CloseAndStart>, Roaming},
     timer_cb_157},
    {158, 208, {{0, 100, 10}, {1, 1100}}, {KeepSide, Upright, HalfSeen_158}, timer_cb_158},
    {159, 208, {{0, 10}}, {KeepSide, Upright, FadeIn_159}, timer_cb_159},
    {160, 208, {{8, 100, 99999999}}, {Roaming, OnDead<AllowSkills_160>, FirstFrame<CloseAndStart>}, LiftOffAndFight},
    {161, 208, {{4, 100}}, {BlinkIn_161, Closed, OnDead<ClearVar12>}, timer_cb_161},
    {162, 208, {{0, 100, 99999999}, {1, 3100}}, {Upright, Settling<0, -400, 3000, 40>, OnDead<LeaveOther_162>, FirstFrame<StartWithBars<2>>}, timer_cb_162},
    {163, 208, {{0, 3100}}, {Upright, Scaled<20>, Roaming, OnDead<TellDeath>, FirstFrame<Enter_163>}, timer_cb_163},
};
// clang-format on

}  // namespace

std::span<const UnitScript> Units157To163() { return kScripts; }
