// A boss with a long round of skills, and a blast.
#include "battle/scripts/units/boss_words.h"

namespace {

// Slot 25 starts the script and opens the boxes; slot 24 goes back to slot 0, not 25, so that
// happens once. Where a slot arms two others, the longer delay carries the round on and the
// shorter is a side shot. Following the longer ones, a round takes 41600 ms.
void timer_cb_20019(BarrageObj* o, int slot) {
  switch (slot) {
    case 25: OpenBoxes(o), Arm(o, 0, 500); break;
    case 0: Skill(o, 16), Arm(o, 1, 1000); break;
    case 1: Skill(o, 1), Skill(o, 2), Arm(o, 2, 1000), Arm(o, 3, 3500); break;
    case 2: Skill(o, 2); break;
    case 3: Sway(o, 100, 4000), Arm(o, 4, 2000); break;
    case 4: Play(o, "attack2", "start"), Skill(o, 3), Skill(o, 4), Arm(o, 5, 2500); break;
    case 5: Play(o, "attack3", "start"), Skill(o, 5), Arm(o, 6, 800), Arm(o, 7, 3000); break;
    case 6: Play(o, "attack4", "start"), Skill(o, 5); break;
    // The three shots of slot 8 come at 700, 1400 and 2100 ms, all before slot 9 at 3000.
    case 7: Arm(o, 8, 700, 3), Arm(o, 9, 3000); break;
    case 8: Skill(o, 7); break;
    case 9: Play(o, "attack2", "start"), Skill(o, 8), Arm(o, 10, 500), Arm(o, 12, 3000); break;
    case 10: Skill(o, 9), Arm(o, 11, 500); break;
    case 11: Skill(o, 9); break;
    // Ends the sway begun in slot 3, 13500 ms earlier; the slots between fire while it runs.
    case 12: StopHarmonic(o), Play(o, "attack"), Skill(o, 10), Arm(o, 13, 3000); break;
    case 13: Skill(o, 11), Arm(o, 14, 2000); break;
    case 14: Play(o, "start"), Arm(o, 15, 800); break;
    case 15: Sway(o, 200, 4000, kSideways), Skill(o, 12), Skill(o, 13), Arm(o, 16, 4000); break;
    case 16: StopHarmonic(o), Settle(o, {260, 700}, 500), Arm(o, 17, 600); break;
    case 17: Play(o, "attack4", "start"), Skill(o, 14), Arm(o, 18, 2000), Arm(o, 19, 3000); break;
    case 18: Skill(o, 15); break;
    case 19: Settle(o, {320, 700}, 500), Arm(o, 20, 600); break;
    case 20: Settle(o, {320, 800}, 500), Arm(o, 21, 600); break;
    case 21: Play(o, "attack"), Skill(o, 18), Skill(o, 20), Arm(o, 22, 3500); break;
    case 22: Play(o, "start"), Skill(o, 17), Arm(o, 23, 2000); break;
    case 23: Play(o, "attack2", "start"), Skill(o, 19), Arm(o, 24, 2000); break;
    case 24: Play(o, "attack3", "start"), Skill(o, 21), Skill(o, 22), Arm(o, 0, 1500); break;
  }
}

void timer_cb_20021(BarrageObj* o, int slot) {
  switch (slot) {
    // Slot 1 ends the unit at 1500 ms, while slot 2 comes at 500 and slot 3 at 500 + 800 = 1300.
    // Longer delays on the second path could let Die come before the last shake.
    case 0: Skill(o, 1), Arm(o, 1, 1500), Arm(o, 2, 500); break;
    case 1: Die(o); break;
    case 2:
      PlayAudioEffect("audio/battle/effect/nuclearExplode.mp3"), ShakeTheScreen(15), Arm(o, 3, 800);
      break;
    case 3: ShakeTheScreen(15); break;
  }
}
// None of its slots opens the boxes again, so they stay closed for its short life.
void Enter_20021(BarrageObj* o) { CloseAllBox(o), SetBloodCount(o, 1), ShowBossBlood(false); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {20019, 208, {{25, 2000}}, {Upright, FadingIn<1500>, Bars<4>}, timer_cb_20019},
    {20021, 208, {{0, 50}}, {Upright, FirstFrame<Enter_20021>, Placed<320, 2000>, Unseen}, timer_cb_20021},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsLongRoundBoss() { return kScripts; }
