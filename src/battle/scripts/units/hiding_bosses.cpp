// Bosses that hide: behind a darkened field, or off it.
#include "battle/scripts/units/boss_words.h"
#include "battle/scripts/units/unit_families.h"

namespace {

// Closes the field in to a small hole around the hero, out of reach, and comes back from above.
void SecondPhase_20023(BarrageObj* o, int slot);
struct Eclipse {
  int id;
  // Not used by this form: SecondPhase_20023 reads it for the size of the hole.
  float radius;
  // The numbers are not the order. From slot 2 the round goes 3, 5, 14, 6 to 13, 15 and back to 2,
  // in 30.6 seconds; slot 0 runs once.
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Play(o, "start_1", "daiji_1"), OpenBoxes(o), Arm(o, 2, 200); break;
      // Arms two slots, but only slot 3 carries the round on. Slot 4 fires and arms nothing; if it
      // did, two rounds would run side by side.
      case 2: Skill(o, 6), Skill(o, 1), Arm(o, 3, 2000), Arm(o, 4, 2500); break;
      case 3: Skill(o, 2), Arm(o, 5, 4000); break;
      case 4: Skill(o, 3); break;
      case 5: Skill(o, 5), Arm(o, 14, 1500); break;
      case 6: Sway(o, 50, 5000), Skill(o, 7), Skill(o, 8), Arm(o, 7, 3000); break;
      case 7: Skill(o, 9), Arm(o, 8, 2500); break;
      case 8: Skill(o, 10), StopHarmonic(o), Arm(o, 9, 2500); break;
      case 9: Sway(o, 200, 8000, kSideways), Arm(o, 10, 500); break;
      case 10: Skill(o, 11), Arm(o, 11, 3500); break;
      case 11: Skill(o, 16), Arm(o, 12, 2000); break;
      case 12: Skill(o, 17), Arm(o, 13, 800); break;
      // The sway ends before the glide, so that they do not pull against each other. The glide
      // leads back to the post of the entry, where each round begins.
      case 13: StopHarmonic(o), Settle(o, {320, 800}, 500), Arm(o, 15, 800); break;
      case 14: Skill(o, 4), Arm(o, 6, 3000); break;
      case 15: Skill(o, 29), Skill(o, 30), Arm(o, 2, 4500); break;
    }
  }
};
constexpr Eclipse kEclipses[] = {{20023, 250}, {20026, 300}};
// Uses the same slot numbers as the first form with other meanings. Slots 0 and 1 open it once;
// then slots 2 to 19, 21, 27, 22 to 24, 28, 25, 26 and 29 make a round of 38.5 seconds.
void SecondPhase_20023(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Play(o, "start_2", "daiji_2"), Arm(o, 1, 500); break;
    case 1: OpenBoxes(o, 1), SetUseSkill(1), Arm(o, 2, 500); break;
    case 2: Skill(o, 12), Arm(o, 3, 800); break;
    case 3: Skill(o, 14), Arm(o, 4, 2500); break;
    case 4: Skill(o, 15), Arm(o, 5, 3000); break;
    case 5: Play(o, "attack_1", "daiji_2"), Arm(o, 6, 800); break;
    case 6: Skill(o, 23), Arm(o, 7, 1500); break;
    case 7: Skill(o, 18), Arm(o, 8, 1000); break;
    case 8: Skill(o, 19), Arm(o, 9, 1500); break;
    case 9: Settle(o, {200, 650}, 500), Arm(o, 10, 800); break;
    case 10: Skill(o, 20), Arm(o, 11, 1500); break;
    case 11: Settle(o, {450, 800}, 600), Arm(o, 12, 800); break;
    case 12: Skill(o, 21), Arm(o, 13, 1500); break;
    case 13: Settle(o, {320, 850}, 500), Arm(o, 14, 800); break;
    case 14: Skill(o, 22), Arm(o, 15, 1500); break;
    case 15: Settle(o, {320, 700}, 500), Arm(o, 16, 800); break;
    case 16: Play(o, "attack_1", "daiji_2"), Arm(o, 17, 800); break;
    case 17: Skill(o, 24), Arm(o, 18, 1000); break;
    case 18: Settle(o, {320, 800}, 500), Arm(o, 19, 600); break;
    case 19:
      // Goes into hiding with the boxes closed. Slot 21 has to undo the mask and the shadow, and
      // slot 23 opens the boxes again, 8700 ms after this.
      Play(o, "attack_2", "daji3"), EnableVisualMask(2000, 0), EnableShadow(Unit(o), false), CloseAllBox(o);
      Arm(o, 20, 500), Arm(o, 21, 7000);
      break;
    // This is a plain function for both units, so it fetches the radius from the unit's own
    // Eclipse: 250 for 20023, 300 for 20026. A unit without an Eclipse cannot use this phase.
    case 20: EnableVisualMask(MemberOf<Eclipse>(o).radius, 2), Skill(o, 31); break;
    // Puts the unit high above its post while it is still closed; slot 27 brings it down to {320,
    // 800} 100 ms later.
    case 21: Place(o, {320, 1500}), EnableShadow(Unit(o), true), DisableVisualMask(), Arm(o, 27, 100); break;
    case 22: Play(o, "start_2", "daiji_2"), Arm(o, 23, 800); break;
    case 23: OpenBoxes(o, 1), Skill(o, 25), Arm(o, 24, 2000); break;
    case 24: Play(o, "attack_1", "daiji_2"), Arm(o, 28, 800); break;
    case 25: Skill(o, 28), Arm(o, 26, 2000); break;
    case 26: Play(o, "attack_1", "daiji_2"), Arm(o, 29, 800); break;
    case 27: Settle(o, {320, 800}, 600), Play(o, "daiji_1"), Arm(o, 22, 800); break;
    case 28: Skill(o, 26), Arm(o, 25, 1500); break;
    case 29: Skill(o, 27), Arm(o, 2, 1500); break;
  }
}
// The boxes stay closed on the way in. Slot 0 opens them at 900 ms, just after the entry of 800
// ms.
void Enter_20023(BarrageObj* o) {
  SetBloodCount(o, 7), SetBoxInfo(o, {{42}, {58}}), CloseAllBox(o);
  Play(o, "start_1");
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {kEclipses, 212, {{0, 900}},
     {OnDead<AllowSkills>, FirstFormBefore<SecondPhase_20023>, FirstFrame<Enter_20023>, Upright, Roaming,
      Entering<320, 800, 800>}},
    {20024, 211, {{0, 1000}}, {Bars<4>, FadingIn<1000>, Upright, Roaming}, HideFiveTimes},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsHidingBosses() { return kScripts; }
