// A pair of strikers, and a boss of four phases.
#include "battle/scripts/units/boss_words.h"

namespace {

// Strikes from the corners of a rectangle and fades out again.
struct Striker {
  int id;
  // The x of the side it starts on and of the opposite one. The two rows swap them, so the pair
  // moves as mirror images.
  float near, far;
  void Start(BarrageObj* o) const { Place(o, {near, 600}); }
  void operator()(BarrageObj* o, int slot) const {
    // Odd slots from 1 to 9 move and even ones from 2 to 10 strike. Halving an odd slot gives the
    // corner: 1, 3, 5, 7 and 9 become 0 to 4. For 30027 that is {480, 850}, {160, 600}, {160,
    // 850}, {480, 600} and {480, 850} again. Slot 10 arms 11, which fades out, so a sixth corner
    // would need slots 11 and 12 moved.
    const BS_Vec2 corners[] = {{near, 850}, {far, 600}, {far, 850}, {near, 600}, {near, 850}};
    switch (slot) {
      case 0: Play(o, "start_3"), FadeIn(o, 1000), Arm(o, 1, 1100); break;
      case 11: FadeOut(o, 1000), Arm(o, 12, 1100); break;
      case 12: Die(o); break;
      default:
        if (slot % 2)
          Settle(o, corners[slot / 2], 600), Arm(o, slot + 1, 700);
        else
          PlayActionCustom(o, "attack_5", 1, "start_3"), Skill(o, 1), Arm(o, slot + 1, 1000);
    }
  }
};
constexpr Striker kStrikers[] = {{30027, 480, 160}, {30028, 160, 480}};
void Enter_30027(BarrageObj* o) { Play(o, "start"), Shield(o); }

void Wander(BarrageObj* o) {
  // The limits lie around the place where the phase finds the boss: at {320, 800} they are {120,
  // 500} and {470, 950}.
  const BS_Vec2 at = GetPos(o);
  StartAutoRouting(o, at - BS_Vec2{200, 300}, at + BS_Vec2{150, 150}, 300, 800, nullptr);
}
void LastPhase_30031(BarrageObj* o, int slot) {
  switch (slot) {
    // The boxes closed here open again in slot 2, after 1000 + 6000 = 7000 ms. No blood check is
    // armed, as no phase follows.
    case 0: Play(o, "idle_1"), EliminateAllBullets(), CloseAllBox(o), SetUseSkill(1), Arm(o, 1, 1000); break;
    case 1: Wander(o), BarrageScaleTo(o, 0.5f, 300), Skill(o, 8), Arm(o, 2, 6000); break;
    case 2: OpenBoxes(o); break;
  }
}
void ThirdPhase_30031(BarrageObj* o, int slot) {
  switch (slot) {
    // Slot 9 watches the blood every 20 ms beside the attack round. That round runs from slot 2 to
    // slot 8 and back, in 19400 ms.
    case 0: Play(o, "idle_3"), Arm(o, 1, 3500), Arm(o, 9, 20, 99999999); break;
    case 1: OpenBoxes(o), SetUseSkill(1), Arm(o, 2, 1000); break;
    case 2: Skill(o, 4), Arm(o, 3, 7000); break;
    case 3: Sway(o, 50, 5000), Skill(o, 5), Arm(o, 4, 5000); break;
    case 4: Play(o, "attack1", "loop"), Skill(o, 6), Arm(o, 5, 1000); break;
    // Slots 5, 6 and 7 just pass the time, 200 + 200 + 2000 = 2400 ms, while the attack of slot 4
    // goes on looping.
    case 5: Arm(o, 6, 200); break;
    case 6: Arm(o, 7, 200); break;
    case 7: Arm(o, 8, 2000); break;
    case 8: Play(o, "idle_3"), Skill(o, 7), Arm(o, 2, 4000); break;
    case 9:
      // The limits of the phases fall from 0.9 through 0.6 to 0.05. Each must stay below the one
      // before, or a phase would end at its first look.
      if (GetBloodPercent(o) <= 0.05f) EndPhase(o), CloseAllBox(o), Arm(o, 10, 1500);
      break;
    case 10: StartPhase(o, LastPhase_30031), SetAngle(o, 0); break;
  }
}
void SecondPhase_30031(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Play(o, "idle_2"), OpenBoxes(o), SetUseSkill(1), Arm(o, 1, 20, 99999999), Arm(o, 2, 1000); break;
    case 1:
      if (GetBloodPercent(o) <= 0.6f) EndPhase(o), CloseAllBox(o), Arm(o, 11, 1500);
      break;
    case 2:
      StartAlgRouting(o, {{220, 900}, {320, 800}, {420, 900}, {320, 1000}}, 1, 3000, 800,
                      FireAtPoint<1, 2, 3>);
      IntVar(o, 0) = 0, Skill(o, 2);
      break;
    // Skill 3 comes at 3000, 6000 and 9000, and slot 6 stops the sway at 12000. By way of slot 7
    // the round is back in slot 2 at 12500 and sets the route again.
    case 3: Sway(o, 50, 10000), Arm(o, 4, 3000, 3), Arm(o, 6, 12000); break;
    case 4: Skill(o, 3); break;
    case 6: StopHarmonic(o), Arm(o, 7, 200); break;
    case 7: Arm(o, 2, 300); break;
    case 11: StartPhase(o, ThirdPhase_30031), SetAngle(o, 0); break;
  }
}
void timer_cb_30031(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // The blood check in slot 1 and the attacks run on separate timers. Slots 2 and 3 arm each
      // other, which gives one shot of skill 1 every 3000 ms.
      Play(o, "idle_1"), OpenBoxes(o), Sway(o, 30, 41000, kUpAndDown), Arm(o, 1, 20, 99999), Arm(o, 2, 1000);
      break;
    case 1:
      // Closing the boxes keeps the boss from being hit in the 1500 ms before slot 4 starts the
      // second phase, which opens them again.
      if (GetBloodPercent(o) <= 0.9f) EndPhase(o), CloseAllBox(o), Arm(o, 4, 1500);
      break;
    case 2: Skill(o, 1), Arm(o, 3, 1500); break;
    case 3: Arm(o, 2, 1500); break;
    case 4: StartPhase(o, SecondPhase_30031), SetAngle(o, 0); break;
  }
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {kStrikers, 211, {{0, 800}}, {Unseen, FirstFrame<Enter_30027>, Upright}},
    {30031, 212, {{0, 2000}}, {Entering<320, 800, 1500>, Upright, Bars<7, "idle_1">}, timer_cb_30031},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsStrikers() { return kScripts; }
