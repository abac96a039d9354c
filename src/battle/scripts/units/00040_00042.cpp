// Big units that enter from below, and a carrier that halts the map.
#include "battle/scripts/units/cycles.h"

namespace {

// --- 40: three phases, below 80 and 40 % of its blood ---

void Strike(BarrageObj* o, int skill) { Play(o, "attack", "idle"), Skill(o, skill); }

// Shrinks and vanishes, leaves others in its place for 15 seconds, and grows back.
void Vanish_40(BarrageObj* o) {
  // These timers run while the unit is away. Slot 6 makes the second summon after 40 ms, slots 15
  // to 18 fire between 1 s and 13 s, and slot 7 brings the unit back at 15 s, so later shots would
  // need a later return.
  Arm(o, 6, 40), Arm(o, 7, 15000), Arm(o, 15, 1000), Arm(o, 16, 3500), Arm(o, 17, 5000), Arm(o, 18, 13000);
  SetTransparency(o, 0);
  SetSceneValue("var11", int(GetPosX(o))), SetSceneValue("var12", int(GetPosY(o)));
  // "var10" holds one value at a time. It is 1 for this summon and becomes 2 in slot 6, so writing
  // both here would overwrite the 1 at once.
  SetSceneValue("var10", 1), SummonMonster(GetPos(o), 0), CloseAllBox(o);
}
// Slots 0 to 14 form a loop of about 34 seconds: sway and fire, shrink, stay away, grow back, sway
// again, and slot 14 arms 0. SecondPhase_40 installs this handler and arms its slot 0.
void ThirdPhase_40(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Sway(o, 20, 1000, kUpAndDown), Arm(o, 1, 1000, 3), Arm(o, 2, 4000); break;
    case 1: Skill(o, 1); break;
    case 2: StopHarmonic(o), Settle(o, {320, 700}, 500), Arm(o, 3, 600); break;
    // FloatVar 0 holds the running scale. Slot 4 takes 0.1 off it five times, at 100 to 500 ms,
    // going from 1 to about 0.5, and slot 5 follows at 600 ms when the last step is done.
    case 3: FloatVar(o, 0) = 1, Arm(o, 4, 100, 5), Arm(o, 5, 600); break;
    case 4: SetScale(o, FloatVar(o, 0) -= 0.1f); break;
    case 5: Vanish_40(o); break;
    case 6: SetSceneValue("var10", 2), SummonMonster(GetPos(o), 0); break;
    case 7: OpenBoxes(o), Fade(o, 0.5f, 1, 500), Arm(o, 8, 100, 5), Arm(o, 9, 600); break;
    case 8: SetScale(o, GetScale(o) + 0.1f), Settle(o, {320, 800}, 500); break;
    // Five additions of 0.1f to a rounded 0.5 need not end at exactly 1, so the scale is set
    // outright once the steps are over.
    case 9: SetScale(o, 1), Arm(o, 10, 1000); break;
    case 10: Strike(o, 5), Sway(o, 100, 2000), Arm(o, 11, 4000); break;
    // The four shots of slot 12 come at 1 to 4 s, well before slot 13 ends the swing at 6 s.
    case 11: StopHarmonic(o), Sway(o, 200, 2000, kSideways), Arm(o, 12, 1000, 4), Arm(o, 13, 6000); break;
    case 12: Strike(o, LooseRand() % 2 ? 2 : 3); break;
    case 13: StopHarmonic(o), Arm(o, 14, 1000); break;
    case 14: Skill(o, 3), Arm(o, 0, 1000); break;
    case 15: Skill(o, 10); break;
    case 16:
    case 17:
    case 18: Skill(o, 8); break;
  }
}

// Runs as the unit reaches points of Sweep_40. IntVar 3 counts them, so points 1, 3, 5 and 7, the
// right-hand ends of the zigzag, fire skill 4 and the even ones pass silently.
void PatrolPoint_40(BarrageObj* o, unsigned) {
  const int reached = Count(o, 3) + 1;
  // 9 is the number of points in Sweep_40's list and must change with it. This branch is what
  // carries the phase on, since slot 7 of SecondPhase_40 arms nothing itself.
  if (reached == 9)
    StopAlgRouting(o), SetCtrlVarBool(o, 0, true), Arm(o, 8, 100), Fade(o, 0.7f, 1, 500);
  else if (reached % 2)
    Skill(o, 4);
}
void Sweep_40(BarrageObj* o) {
  StartAlgRouting(o,
                  {{670, 1050},
                   {-30, 1050},
                   {650, 600},
                   {-50, 600},
                   {670, 1000},
                   {0, 1000},
                   {670, 420},
                   {70, 620},
                   {320, 800}},
                  0, 100, 1000, PatrolPoint_40);
  // The sweep comes round again in the second phase, so the count must restart. Left at 9, the
  // next sweep would begin with 10, miss the test for 9 and leave slot 8 unarmed. Control variable
  // 0 stays false until the last point.
  IntVar(o, 3) = 0, SetCtrlVarBool(o, 0, false), Mount(o, 10);
}
void FireAndFade_40(BarrageObj* o) { Skill(o, 9), Fade(o, 1, 0, 500, 2); }
// Slots 0 and 1 lead in, then 2 to 10 repeat: three shots from three places with a fade between
// them, the sweep, and a sideways swing. Slot 11 runs beside them and watches the blood.
void SecondPhase_40(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Fade(o, 1, 0, 500, 2), Arm(o, 1, 500), Arm(o, 11, 20, 99999999); break;
    case 1: OpenBoxes(o), Place(o, {100, 900}), Arm(o, 2, 500); break;
    case 2: FireAndFade_40(o), Arm(o, 3, 500); break;
    case 3: Place(o, {500, 700}), Arm(o, 4, 500); break;
    case 4: FireAndFade_40(o), Arm(o, 5, 500); break;
    case 5: Place(o, {320, 800}), Arm(o, 6, 500); break;
    case 6: Skill(o, 9), Fade(o, 1, 0.7f, 1000), Arm(o, 7, 1000); break;
    case 7: Sweep_40(o); break;
    case 8: Sway(o, 150, 1000, kSideways), Arm(o, 9, 1000, 3), Arm(o, 10, 4000); break;
    case 9: Skill(o, 6); break;
    case 10: StopHarmonic(o), Arm(o, 2, 1000); break;
    case 11:
      if (GetBloodPercent(o) > 0.4f) break;
      // The old timers go before the handler changes because slot numbers mean other things there.
      // The route must stop too: its last point arms slot 8, which in ThirdPhase_40 makes the unit
      // grow.
      StopHarmonic(o), StopAlgRouting(o), DelAllTimer(o), SetTimerHandler(o, ThirdPhase_40);
      // Slot 0 is armed after DelAllTimer, which would otherwise remove it, and 100 ms after the
      // move has ended.
      Settle(o, {320, 850}, 500), Arm(o, 0, 600);
      break;
  }
}

// Clears the first phase before the second starts. The boxes close here and stay closed until slot
// 1 of SecondPhase_40, about a second later.
void ChangePhase_40(BarrageObj* o) {
  StopHarmonic(o), DelAllTimer(o), SetTimerHandler(o, SecondPhase_40);
  Settle(o, {320, 800}, 300), Arm(o, 0, 500), CloseAllBox(o), Play(o, "idle");
}
// First phase. Slot 0 polls for the end of the entrance, slot 1 opens the boxes, and slots 2 to 15
// and 18 repeat as a tour of stations with a strike at most of them.
void timer_cb_40(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // Stopping slot 0 matters because the table repeats it every 100 ms, and each further run
      // would arm slot 1 and start the move again.
      if (BattleAlgIsDone(o)) Arm(o, 1, 600), Stop(o, 0), Settle(o, {320, 900}, 500);
      break;
    case 1: Play(o, "bianxing", "idle"), OpenBoxes(o), Arm(o, 2, 500), Arm(o, 19, 20, 9999999); break;
    case 2: Sway(o, 50, 4000), Arm(o, 3, 500, 4), Arm(o, 4, 3000); break;
    // An even count picks skill 7 and an odd one 6. Four shots a round leave the parity as it was,
    // so rounds begin with the same skill.
    case 3: Skill(o, Count(o, 0) % 2 ? 6 : 7); break;
    case 4: Strike(o, 2), Arm(o, 5, 1000); break;
    case 5: StopHarmonic(o), Settle(o, {200, 600}, 300), Arm(o, 6, 500); break;
    case 6: Strike(o, 3), Arm(o, 7, 1000); break;
    case 7: Settle(o, {320, 900}, 300), Arm(o, 8, 500); break;
    case 8: Strike(o, 2), Arm(o, 9, 500); break;
    case 9: Settle(o, {420, 600}, 300), Arm(o, 10, 500); break;
    case 10: Strike(o, 3), Arm(o, 11, 1000); break;
    case 11: Settle(o, {220, 900}, 400), Arm(o, 12, 600); break;
    case 12: Strike(o, 2), Arm(o, 13, 1000); break;
    case 13: Settle(o, {320, 850}, 300), Arm(o, 14, 500); break;
    case 14: Strike(o, 3), Arm(o, 15, 1500); break;
    case 15: Settle(o, {320, 700}, 500), Arm(o, 18, 1500); break;
    case 18: Play(o, "idle"), Settle(o, {320, 850}, 500), Arm(o, 2, 800); break;
    case 19:
      // A blow that takes the blood from above 80 % to below 40 % still passes through the second
      // phase, whose own check in slot 11 then moves on to the third.
      if (GetBloodPercent(o) <= 0.8f) ChangePhase_40(o);
      break;
  }
}
// NoteAlive is paired with NoteDead in End_40, so the two have to be kept or dropped together.
void Enter_40(BarrageObj* o) { SetBloodCount(o, 5), CloseAllBox(o), Play(o, "start"), NoteAlive(o); }
void End_40(BarrageObj* o) { DelAllTimer(o), NoteDead(o); }

// --- 41: climbs and returns like others, and talks ---

void Say(BarrageObj* o, const char* text, engine::Vec2 offset) {
  ShowEnemyPopMessage(Unit(o), text, 3000, offset);
}
// Slots without a case here go on to ClimbAndReturn, among them 2, 3, 6, 9 and 11, which this
// handler arms itself. A new case hides the shared step of the same number.
void timer_cb_41(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      if (HasEntered(o)) Settle(o, {320, 750}, 1000), Arm(o, 14, 1100);
      break;
    case 1:
      Attack(o, 1, kAskNothing), Arm(o, 21, 400), Arm(o, 2, 1500), Arm(o, 3, 3000), Arm(o, 4, 5000);
      Arm(o, 20, 2500), Arm(o, 6, 16000);
      break;
    case 4: Skill(o, 4), Arm(o, 11, 1600); break;
    case 8: Sway(o, 20, 1500, kSideways), Arm(o, 12, 10), Arm(o, 9, 9000); break;
    case 12: Say(o, "好厉害的子弹", {-130, -160}), Skill(o, 6); break;
    case 14: Sway(o, 50, 3000), Say(o, "吼吼。。", {-130, 120}), Arm(o, 1, 500); break;
    case 20: Attack(o, 1, kAskNothing); break;
    case 21: Skill(o, 1); break;
    default: ClimbAndReturn(o, slot);
  }
}
void Enter_41(BarrageObj* o) { SetBloodCount(o, 2), CloseAllBox(o), Play(o, "start_1"); }

// --- 42: calls up to four others. "var11" has a decimal digit for each of their places, thousands first,
// "var12" the place of the latest ---

void Call_42(BarrageObj* o) {
  // Dividing by the digit's weight and taking the remainder by 10 isolates one place. With 1011,
  // place 1 gives 1 and is skipped, place 2 gives 1011 / 100 % 10 = 0 and is free, so "var11"
  // becomes 1111 and "var12" 2. At 1111 the loop ends and nothing is called.
  const int taken = GetSceneValue("var11");
  for (int place = 1, digit = 1000; place <= 4; ++place, digit /= 10) {
    if (taken / digit % 10 != 0) continue;
    SetSceneValue("var11", taken + digit), SetSceneValue("var12", place);
    // The place is claimed before the animation, half a second ahead of the summon in slot 2.
    // Returning here keeps it to one place per call.
    return Play(o, "bianxing", "idle"), Arm(o, 2, 500);
  }
}
void timer_cb_42(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      if (GetSkyPosition(Unit(o)).y >= 900) break;
      // Halts the map once the unit has come below 900. Slot 0 is stopped so that this happens
      // once. Slot 1 then calls every 2500 ms, which leaves room for the 2000 ms from a call to
      // the end of its animation in slot 3.
      OpenBoxes(o), Stop(o, 0), SetSceneSpeed(0, 1000), Arm(o, 1, 2500, 99999), PlayEffOnPos(o, 638, {});
      break;
    case 1: Call_42(o); break;
    case 2: Summon(o, 0), Arm(o, 3, 1500); break;
    case 3: Play(o, "bianxing_end", "start"); break;
  }
}
void Enter_42(BarrageObj* o) { Play(o, "start"), CloseAllBox(o); }
// On death the digits are cleared together, so a later carrier starts with four free places.
void FreePlaces_42(BarrageObj*) { SetSceneValue("var11", 0), SetSceneValue("var12", 0); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {40, 208, {{0, 100, 999999}}, {Placed<320, -300>, RiseOnArc<800, 1>, OnDead<End_40>, FirstFrame<Enter_40>, Roaming}, timer_cb_40},
    {41, 208, {{0, 100, 999999}}, {Placed<320, -400>, RiseOnArc<750, 0>, FirstFrame<Enter_41>, Roaming}, timer_cb_41},
    {42, 208, {{0, 500, 9999999}}, {Upright, OnDead<FreePlaces_42>, FirstFrame<Enter_42>}, timer_cb_42},
};
// clang-format on

}  // namespace

// The table is a constexpr array at namespace scope and lives as long as the program, so the span
// stays valid after the return.
std::span<const UnitScript> Units40To42() { return kScripts; }
