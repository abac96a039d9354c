// Units that hold a post and change with it, up to one that blinks into place and has two phases.
#include "battle/scripts/units/cycles.h"

namespace {

// Moves units through timer slots, with some steps set off by events instead: a patrol point
// reached, a hit box broken, blood falling below half. The last unit is the largest: it blinks in,
// loops through volleys and sways, at times hides for a patrol, and then swaps its timer handler
// for a second one with its own slot numbers. Counters kept on the object count blinks, volleys
// and patrol points, and they must be set back before a round is counted anew. Timers of an old
// phase have to be stopped before the next phase arms its own.
void timer_cb_3(BarrageObj* o, int) {
  if (BattleAlgIsDone(o)) Sway(o, 20, 3000);
}
// The circling entry runs by itself, and timer_cb_3 finds out that it is over by asking every 200
// ms.
void FlyIn_3(BarrageObj* o) { Rest(o), EnterBattleAsCircle(o, {320, 400}, 250, 800); }

void timer_cb_4(BarrageObj* o, int slot) {
  if (slot == 0)
    StartAlgRouting(o, {{100, 600}, {200, 300}, {500, 400}, {300, 800}, {220, 510}}, 1, 2000, 500, nullptr);
  // Both slots are armed by the table, at 1000 and 30000 ms, so the route is flown for 29 seconds.
  if (slot == 1) StopAlgRouting(o);
}
void Enter_4(BarrageObj* o) { Play(o, "bianxing", "idle"); }

void timer_cb_7(BarrageObj* o, int slot) {
  // 200 degrees a second for 4000 ms make 800 degrees, a little over two rounds.
  if (slot == 0) SetRDelta(o, 100), Circle(o, {300, 400}, 200), Arm(o, 1, 4000);
  if (slot == 1) EndCircle(o);
}
void FlyIn_7(BarrageObj* o) { Move(o, Polar(400, 340), {}), SetTurnSlow(o, false); }

// Comes due at 1200 ms, when the 1000 ms settling of FlyIn_8 is over.
void timer_cb_8(BarrageObj* o, int) { Play(o, "bianxing", "daiji"), Skill(o, 1); }
void FlyIn_8(BarrageObj* o) { Settle(o, {320, 800}, 1000); }

// Transforms when its first hit box breaks, and then patrols and fires two other skills in turn.
void timer_cb_12(BarrageObj* o, int slot) {
  switch (slot) {
    case 1:
      RandSpeed(o, 60, 100), Follow(o, {Here(3), {420, 900, 1}, {260, 750, 2}, {200, 800, 4}}, true);
      Arm(o, 2, 10000);
      break;
    // Slots 1 and 2 arm each other: 10 seconds of patrol, then 2 seconds of rest.
    case 2: BreakRouting(o), Arm(o, 1, 2000); break;
    case 3: {
      const int turn = IntVar(o, 0) % 3;
      // The counter is stored as turn + 2, so the order is not 1, 2, 3. From 0 it fires skill 1
      // and stores 2, then fires skill 3 and stores 4, then 4 % 3 = 1 gives skill 2 and stores 3,
      // which starts over.
      Skill(o, turn + 1), IntVar(o, 0) = turn + 2, Arm(o, 3, 2000);
      break;
    }
    case 5: SetUseSkill(1), OpenBoxes(o, 1), Arm(o, 6, 3000, 9999), Arm(o, 1, 2000); break;
    // Alternates skills 4 and 5. It goes on with the counter that slot 3 used, so either of them
    // can be the first.
    case 6: Skill(o, Count(o, 0) % 2 + 4); break;
  }
}
// The broken box is closed in any form, but the change below is made in form 0 alone.
void BoxBroken_12(BarrageObj* o, int box) {
  CloseBoxById(o, static_cast<unsigned char>(box));
  if (GetCurrentForm(o) != 0) return;
  // The skill loop and both patrol slots must stop first, or they would go on during the change.
  // Slot 5 turns skills and boxes on again after 5 seconds.
  Stop(o, 3), Stop(o, 1), Stop(o, 2), Arm(o, 5, 5000);
  Play(o, "jieti", "daiji_2"), SetUseSkill(0);
  Halt(o), BreakRouting(o);
}
void Rest_12(BarrageObj* o, int) { Cruise(o, 0), Upright(o), Arm(o, 1, 2000); }
void Await_12(BarrageObj* o) { AwaitAt(o, {320, 800}, Rest_12, 20), SetBoxDestroyHandler(o, BoxBroken_12); }
void Enter_12(BarrageObj* o) { SetBloodCount(o, 2), Play(o, "daiji"); }

// Takes back what Hide_13 and HiddenPatrol_13 set, except for the boxes: the callers open those
// themselves, because the two phases open different ones.
void Unhide_13(BarrageObj* o) {
  SetTransparency(o, 1), StopBoneEff(o, GetVarHandler(o, 0)), SetCtrlVarBool(o, 0, true);
}

// Below half its blood it goes round: patrol, three skills, a sway with four more.
void PatrolPoint2_13(BarrageObj* o, unsigned) {
  static constexpr int kSkills[] = {14, 15, 16};
  // Count gives the old value and raises it, so reached runs from 1 to 5. Points 1 to 4 fire
  // skills 15, 16, 14 and 15, and the fifth ends the patrol.
  const int reached = Count(o, 3) + 1;
  if (reached == 5)
    EndPatrol(o), Arm(o, 2, 800);
  else
    Skill(o, kSkills[reached % 3]);
}
// Takes over from timer_cb_13, so the same slot numbers mean other steps here. The loop runs from
// slot 1 through the patrol to slots 2 and 3, and slot 5 returns to 1.
void SecondPhase_13(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Play(o, "bianxing_01", "daiji_02"), Arm(o, 1, 2000); break;
    case 1:
      // The phase can change while the unit is hidden, hence the unhiding. Counter 3 is shared
      // with PatrolPoint_13 and is compared by equality, so a leftover count could miss the end of
      // the patrol.
      Unhide_13(o), OpenBoxes(o, 1), SetUseSkill(1), IntVar(o, 3) = 0;
      StartAlgRouting(o, {{470, 746}, {170, 896}, {170, 746}, {470, 896}, {320, 896}}, 0, 1000, 200,
                      PatrolPoint2_13);
      break;
    case 2: Skill(o, 2), Settle(o, {320, 800}, 1000), Arm(o, 3, 3000); break;
    case 3:
      // Skill 3 fires now, 17 after 3 seconds, 8 after 8 and 11 after 9. The sway ends after 11
      // seconds.
      Skill(o, 3), Sway(o, 50, 5000, kUpAndDown), Arm(o, 7, 3000), Arm(o, 4, 8000), Arm(o, 5, 11000);
      break;
    case 4: Skill(o, 8), Arm(o, 6, 1000); break;
    case 5: StopHarmonic(o), Arm(o, 1, 1000); break;
    case 6: Skill(o, 11); break;
    case 7: Skill(o, 17); break;
  }
}
void ChangePhase_13(BarrageObj* o) {
  // The timers go first. Old slots would otherwise land in the new handler, and deleting later
  // would take slot 0 along.
  DelAllTimer(o), SetTimerHandler(o, SecondPhase_13), Arm(o, 0, 1000);
  Settle(o, {320, 896}, 500), SetUseSkill(0), StopHarmonic(o);
}

// The entry: three steps about the middle, and there.
void Blink_13(BarrageObj* o) {
  static constexpr BS_Vec2 kSteps[] = {{420, 896}, {320, 796}, {320, 996}};
  const int step = IntVar(o, 0);
  // The table runs slot 1 four times, 800 ms apart: three runs use the steps, and the fourth takes
  // the middle and goes on to slot 2.
  if (step < 3) {
    Place(o, kSteps[step]), IntVar(o, 0) = step + 1, Fade(o, 0, 1, 200, 4);
  } else {
    Place(o, {320, 896}), FadeIn(o, 800), Arm(o, 2, 1000);
  }
}
void PatrolPoint_13(BarrageObj* o, unsigned) {
  static constexpr int kSkills[] = {4, 12, 8, 9};
  // Must equal the number of points in HiddenPatrol_13. Eight points fire a random skill, the
  // ninth ends the tour.
  if (Count(o, 3) + 1 == 9)
    EndPatrol(o), Arm(o, 12, 100);
  else
    Skill(o, kSkills[Rand(4)]);
}
// Out of reach and half transparent, a step aside, and on a patrol with a trail.
void Hide_13(BarrageObj* o) {
  static constexpr BS_Vec2 kAside[] = {{70, 0}, {0, -70}, {-70, 0}, {0, 70}};
  const BS_Vec2 at = GetPos(o);
  // The position is cut to whole numbers before the step: {321.8, 800.5} with the first step
  // becomes {391, 800}.
  Place(o, BS_Vec2{float(int(at.x)), float(int(at.y))} + kAside[LooseRand() % 4]);
  SetTransparency(o, 0.5f), CloseAllBox(o), Arm(o, 11, 1200);
  // The handle is kept so that Unhide_13 can stop this very effect.
  SetVarHandler(o, 0, PlayEffOnBone(o, 202, "bd_shouji_01"));
}
void HiddenPatrol_13(BarrageObj* o) {
  StartAlgRouting(o,
                  {{170, 1046},
                   {470, 896},
                   {470, 696},
                   {150, 846},
                   {320, 896},
                   {470, 696},
                   {170, 796},
                   {470, 996},
                   {320, 896}},
                  0, 600, 500, PatrolPoint_13);
  // The count has to start from 0 on each tour, since PatrolPoint_13 waits for exactly 9.
  IntVar(o, 3) = 0, SetCtrlVarBool(o, 0, false), Mount(o, 7);
}
void Show_13(BarrageObj* o) {
  Unhide_13(o), OpenBoxes(o);
  // Two chains start here: skill 13 after 1 second with skill 5 after 3, and beside them the main
  // loop from slot 3 after 1.2.
  Settle(o, {320, 800}, 1000), Arm(o, 15, 1000), Arm(o, 3, 1200);
}
void EndSway_13(BarrageObj* o) {
  Skill(o, 11), StopHarmonic(o);
  // About one time in five it goes straight back to the volleys, otherwise it hides first.
  if (LooseRand() % 5 < 1)
    Settle(o, {320, 700}, 1000), Arm(o, 3, 1200);
  else
    Mount(o, 6, ExtraParam{}.SetInt(0, 70).SetInt(1, 2000)), Arm(o, 10, 2000);
}
void NextVolley_13(BarrageObj* o) {
  // Slot 4 runs three times. The first two fire, the third ends the sway and moves on.
  if (Count(o, 1) + 1 != 3) return Skill(o, 10);
  StopHarmonic(o), Settle(o, {320, 796}, 1000), Arm(o, 5, 1000);
}
void timer_cb_13(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // Asked every 100 ms. ChangePhase_13 deletes this timer with the others, so the change
      // happens once.
      if (GetBloodPercent(o) < 0.5f) ChangePhase_13(o);
      break;
    case 1: Blink_13(o); break;
    case 2: Play(o, "start", "gongji_1_fire"), OpenBoxes(o), Arm(o, 3, 1200); break;
    case 3: Skill(o, 9), Sway(o, 100, 3000, kSideways), IntVar(o, 1) = 0, Arm(o, 4, 1500, 3); break;
    case 4: NextVolley_13(o); break;
    case 5: Skill(o, 1), Arm(o, 6, 1200); break;
    case 6: SettleBy(o, {0, 100}, 1000), Arm(o, 7, 1500); break;
    // Slot 8 leads to skill 7 after 100 + 500 = 600 ms, while slot 9 ends the sway after 7
    // seconds.
    case 7: Sway(o, 150, 6000), Arm(o, 8, 100), Arm(o, 9, 7000); break;
    case 8: Arm(o, 14, 500); break;
    case 9: EndSway_13(o); break;
    case 10: Hide_13(o); break;
    case 11: HiddenPatrol_13(o); break;
    case 12: Show_13(o); break;
    case 14: Skill(o, 7); break;
    case 15: Skill(o, 13), Arm(o, 16, 2000); break;
    case 16: Skill(o, 5); break;
  }
}
void BlinkIn_13(BarrageObj* o) { Halt(o), Fade(o, 0, 1, 200, 4), NoteAlive(o); }
void Enter_13(BarrageObj* o) { SetBloodCount(o, 4), Play(o, "daiji_01"), CloseAllBox(o); }
void TellDeath_13(BarrageObj* o) { SetUseSkill(1), NoteDead(o); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {3, 0, {{7, 200, 999}}, {FlyIn_3}, timer_cb_3},
    {4, 0, {{0, 1000}, {1, 30000}}, {Placed<320, 600>, Upright, FirstFrame<Enter_4>}, timer_cb_4},
    {7, 208, {{0, 2000}}, {FlyIn_7}, timer_cb_7},
    {8, 208, {{0, 1200}}, {Upright, FlyIn_8}, timer_cb_8},
    {11, UnitScript::kNoUnit},
    {12, 103, {{3, 1000}}, {Await_12, FirstFrame<Enter_12>}, timer_cb_12},
    {13, 103, {{0, 100, 99999999}, {1, 800, 4}},
     {Placed<220, 836>, Upright, BlinkIn_13, FirstFrame<Enter_13>, OnDead<TellDeath_13>}, timer_cb_13},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsPostHolders() { return kScripts; }
