// Models on show, and a boss of four phases.
#include "battle/scripts/units/boss_words.h"

namespace {

// Shows its animations over and over.
struct Showcase {
  struct Pose {
    const char *name, *next = "";
  };
  // An initializer_list does not own its elements. The ones here last because the tables that hold
  // them are constexpr at namespace scope, so their arrays live as long as the program. A list
  // built inside a function would dangle.
  int id;
  std::initializer_list<Pose> poses;
  // The slot number is itself the index into poses, and nothing checks it, so only slots below
  // poses.size() may be armed. Each call arms the following slot for 2000 ms later, and the
  // remainder closes the ring: with the five poses of 30030, slot 4 arms (4 + 1) % 5 = 0.
  void operator()(BarrageObj* o, int slot) const {
    const Pose& pose = poses.begin()[slot];
    Play(o, pose.name, pose.next), Arm(o, (slot + 1) % int(poses.size()), 2000);
  }
};
// clang-format off
constexpr Showcase kShowcases[] = {
    {30001, {{"start"}, {"bianxing1", "daiji_01"}, {"gongji_1_fire"}, {"gongji_2_start", "gongji_2_loop"},
             {"gongji_2_end", "daiji_01"}}},
    {30029, {{"idle_1"}, {"bianxing_1"}, {"idle_2"}, {"bianxing_2"}, {"idle_3"}, {"attack1"},
             {"loop"}, {"end"}}},
    {30030, {{"idle_1"}, {"idle_2"}, {"bianxing_2", "idle_3"}, {"loop"}, {"idle_1"}}},
};
// clang-format on

void LastPhase_30002(BarrageObj* o, int slot) {
  // The boss stays closed to hits for 12000 ms: slot 0 closes the boxes, slot 2 starts the fade
  // back at 11000, and slot 3 opens them when that fade of 1000 is over.
  switch (slot) {
    case 0:
      Play(o, "start"), CloseAllBox(o), EliminateAllBullets(), Fade(o, 1, 0.3f, 1000), SetUseSkill(1);
      // These are the two effects that ThirdPhase_30002 put on the horns in its slot 1. Variables
      // 0 and 1 are the link between the phases, so they must keep those handles until this line
      // has run.
      StopBoneEff(o, GetVarHandler(o, 0)), StopBoneEff(o, GetVarHandler(o, 1));
      Arm(o, 1, 1000), Arm(o, 2, 11000);
      break;
    case 1: Skill(o, 30); break;
    case 2: Fade(o, 0.3f, 1, 1000), Arm(o, 3, 1000); break;
    case 3: OpenBoxes(o, 1); break;
  }
}
void ThirdPhase_30002(BarrageObj* o, int slot) {
  switch (slot) {
    // Two chains run side by side from here: slot 1 leads into the attacks, while slot 21 looks at
    // the blood every 20 ms.
    case 0: Play(o, "bianxing1", "daiji_01"), Arm(o, 1, 3500), Arm(o, 21, 20, 99999999); break;
    case 1:
      OpenBoxes(o, 1), SetUseSkill(1), Skill(o, 14), Arm(o, 2, 1000);
      // The attack round closes from slot 20 to slot 2, not to this slot, so the effects are made
      // once per phase. Made again in each round, they would overwrite the handles and leave the
      // earlier pair with nobody to stop it.
      SetVarHandler(o, 0, PlayEffOnBone(o, 206, "L_jiao"));
      SetVarHandler(o, 1, PlayEffOnBone(o, 206, "R_jiao"));
      break;
    case 2: Sway(o, 50, 5000), Skill(o, 12), Arm(o, 3, 1500); break;
    case 3: Skill(o, 13), Arm(o, 4, 3000); break;
    case 4: Skill(o, 14), Skill(o, 24), Arm(o, 5, 5000); break;
    // Ends the sway that slot 2 began 1500 + 3000 + 5000 = 9500 ms earlier, before the long attack
    // of 12000 ms.
    case 5: StopHarmonic(o), Play(o, "gongji_1_fire"), Skill(o, 6), Skill(o, 20), Arm(o, 6, 12000); break;
    case 6: Play(o, "daiji_01"), Skill(o, 15), Arm(o, 7, 2000); break;
    case 7: Skill(o, 16), Arm(o, 8, 5000); break;
    case 8: Skill(o, 10), Arm(o, 9, 4000); break;
    case 9: Skill(o, 16), Arm(o, 10, 5000); break;
    case 10: Skill(o, 17), Arm(o, 11, 4000); break;
    case 11: Skill(o, 18), Arm(o, 12, 5000); break;
    case 12: Play(o, "gongji_2_start", "gongji_2_loop"), Skill(o, 27), Arm(o, 13, 2000); break;
    case 13: Summon(o, 1), Arm(o, 14, 1500); break;
    case 14: Summon(o, 1), Arm(o, 15, 2000); break;
    case 15: Play(o, "gongji_2_end", "daiji_01"), Arm(o, 16, 2000); break;
    case 16: Skill(o, 25), Skill(o, 7), Arm(o, 17, 4000); break;
    case 17: Skill(o, 27), Skill(o, 29), Arm(o, 18, 5000); break;
    case 18: Skill(o, 31), Skill(o, 26), Arm(o, 19, 5000); break;
    case 19: Skill(o, 9), Arm(o, 20, 5000); break;
    case 20: Skill(o, 28), Arm(o, 2, 5000); break;
    case 21:
      if (GetBloodPercent(o) <= 0.05f) EndPhase(o), CloseAllBox(o), Arm(o, 22, 1500);
      break;
    case 22: StartPhase(o, LastPhase_30002), SetAngle(o, 0); break;
  }
}
void SecondPhase_30002(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      Play(o, "start"), OpenBoxes(o, 1), SetUseSkill(1), Arm(o, 1, 20, 99999999), Arm(o, 2, 1000);
      break;
    case 1:
      if (GetBloodPercent(o) <= 0.7f) EndPhase(o), CloseAllBox(o), Arm(o, 11, 1500);
      break;
    case 2:
      // The attack round comes back to this slot from slot 10, so the route is started anew and
      // the counter in variable 0 is cleared each time.
      StartAlgRouting(o, {{110, 900}, {420, 800}, {120, 750}, {320, 900}}, 1, 1000, 400,
                      FireAtPoint<31, 12, 14>);
      IntVar(o, 0) = 0, Skill(o, 3);
      break;
    case 3:
      Sway(o, 50, 10000), Skill(o, 1);
      // Three timers overlap here. Slot 4 fires at 1200, 2400 and 3600; slot 5 starts a side chain
      // at 2000 that goes through slot 6 at 6000 to slot 7 at 9000. Slot 8 ends the sway at 12000,
      // after both are done. If the times change, the side chain should still end before slot 8.
      Arm(o, 4, 1200, 3), Arm(o, 5, 2000), Arm(o, 8, 12000);
      break;
    case 4: Skill(o, 7); break;
    case 5: Skill(o, 8), Arm(o, 6, 4000); break;
    case 6: Skill(o, 2), Arm(o, 7, 3000); break;
    case 7: Skill(o, 19); break;
    case 8: StopHarmonic(o), Arm(o, 9, 2000); break;
    case 9: Skill(o, 4), Arm(o, 10, 3000); break;
    case 10: Skill(o, 11), Arm(o, 2, 3000); break;
    // The move takes 500 ms and slot 12 comes at 510, so the next phase begins with the boss at
    // rest in {320, 800}.
    case 11: Settle(o, {320, 800}, 500), Arm(o, 12, 510); break;
    // Slot numbers mean something else in each handler, so the handler is changed first and slot 0
    // then stands for the opening of ThirdPhase_30002.
    case 12: SetTimerHandler(o, ThirdPhase_30002), Arm(o, 0, 0), SetAngle(o, 0); break;
  }
}
void timer_cb_30002(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Play(o, "start"), OpenBoxes(o), Arm(o, 1, 100), Arm(o, 3, 400); break;
    // Slots 1 and 2 make a short pulse: up to 1.2 in 80 ms, and back from 100 ms on. It returns
    // every 100 + 4000 = 4100 ms. The skills in slots 3 and 4 also take 1800 + 2300 = 4100, so the
    // pulse keeps its lead of 300 ms over skill 21: 100 and 400, then 4200 and 4500.
    case 1: Sway(o, 30, 41000, kUpAndDown), BarrageScaleTo(o, 1.2f, 80), Arm(o, 2, 100); break;
    case 2: BarrageScaleTo(o, 1, 80), Arm(o, 1, 4000); break;
    case 3: Skill(o, 21), Arm(o, 4, 1800); break;
    case 4: Skill(o, 22), Arm(o, 3, 2300); break;
  }
}
void Enter_30002(BarrageObj* o) {
  // The boxes stay closed during the entrance; slot 0 of the timer handler opens them.
  SetBloodCount(o, 4), CloseAllBox(o), SetBoxInfo(o, {{10}, {90}});
  Play(o, "start");
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {30000, 212},
    {kShowcases, 212, {{0, 2000}}, {Entering<320, 800, 600>, Upright}},
    {30002, 212, {{0, 2000}},
     {FirstFormBefore<SecondPhase_30002>, OnDead<AllowSkills>, Entering<320, 800, 1500>, Upright,
      FirstFrame<Enter_30002>}, timer_cb_30002},
};
// clang-format on

}  // namespace

// The span points into a constexpr array of static storage, so callers may keep it.
std::span<const UnitScript> UnitsShowModels() { return kScripts; }
