// A boss whose three phases follow a fixed time.
#include "battle/scripts/units/boss_words.h"

namespace {

// Fires the skill in the same call that starts the attack. Slot 13 of timer_cb_30026 calls
// PlayActionCustom directly instead, as its move comes without a skill.
void Strike(BarrageObj* o, const char* attack, const char* next, int skill) {
  PlayActionCustom(o, attack, 1, next), Skill(o, skill);
}
void Say(BarrageObj* o, const char* text) { ShowEnemyPopMessage(Unit(o), text, 3000, {-130, 120}); }
void CallHelp(BarrageObj* o) {
  SummonMonsterMaunal(GetSkyPosition(Unit(o)), 50006), SummonMonsterMaunal(GetSkyPosition(Unit(o)), 50007);
}

// The strike goes off as the 600 ms move begins, not at its end. The height is drawn anew, from
// 500 to 899.
void StrikeFrom(BarrageObj* o, float x) {
  Settle(o, {x, float(500 + Rand(400))}, 600), Strike(o, "attack_2", "start_1", 5);
}
// Runs 0, 1, 2, 4, 5, 20, 6 and then 7 to 18; slot 20 sits between 5 and 6 in spite of its number.
// After 18 it keeps going round within 14 to 18.
void ThirdPhase_30026(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Strike(o, "attack_2", "start_1", 5), Arm(o, 1, 2000); break;
    case 1: Settle(o, {320, 600}, 600), Arm(o, 2, 1300); break;
    case 2: Say(o, "我要放大招了"), Play(o, "attack_1"), Skill(o, 4), Arm(o, 4, 100); break;
    // The mask begun here stays for 10400 ms: 100 to slot 5, 300 to slot 20 and 10000 to slot 6,
    // which takes it away. Lighten does that when the unit does not live to reach slot 6.
    case 4: SetUseSkill(0), EnableVisualMask(2000, 0), Arm(o, 5, 100); break;
    case 5: EnableVisualMask(400, 2), CallHelp(o), Skill(o, 6), Arm(o, 20, 300); break;
    case 6: DisableVisualMask(), Settle(o, {320, 800}, 1000), Arm(o, 7, 1100); break;
    case 7: Strike(o, "attack_2", "start_1", 5), Arm(o, 8, 2000); break;
    case 8: Settle(o, {220, 500}, 600), Arm(o, 9, 700); break;
    case 9: Strike(o, "attack_2", "start_1", 5), Arm(o, 10, 1300); break;
    case 10: Settle(o, {420, 600}, 600), Arm(o, 11, 1300); break;
    case 11: Strike(o, "attack_2", "start_1", 5), Arm(o, 12, 1300); break;
    case 12: Settle(o, {320, 850}, 600), Arm(o, 13, 600); break;
    case 13: Strike(o, "attack_1", "start_1", 8), Arm(o, 14, 3500); break;
    case 14: StrikeFrom(o, 280), Arm(o, 15, 1700); break;
    case 15: StrikeFrom(o, 400), Arm(o, 16, 1700); break;
    case 16: StrikeFrom(o, 240), Arm(o, 17, 1700); break;
    case 17: StrikeFrom(o, 380), Arm(o, 18, 1700); break;
    case 18:
      // 14 + Rand(3) goes back in at 14, 15 or 16, so four, three or two calls of StrikeFrom come
      // before this slot again.
      Settle(o, {320, 800}, 600), Strike(o, "attack_1", "start_1", 8), Arm(o, 14 + Rand(3), 3500);
      break;
    case 20: SetUseSkill(1), Skill(o, 8), Arm(o, 6, 10000); break;
  }
}
// A single chain, each slot arming the next, with no look at the blood. The delays from slot 0
// here to slot 0 of the third phase add up to 31900 ms.
void SecondPhase_30026(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Settle(o, {320, 900}, 600), Arm(o, 1, 1000); break;
    case 1: StopHarmonic(o), Strike(o, "attack_4", "start_2", 7), Arm(o, 2, 1300); break;
    case 2: Settle(o, {320, 600}, 600), Arm(o, 3, 1200); break;
    case 3: Strike(o, "attack_3", "start_2", 3), Arm(o, 4, 1000); break;
    case 4: Settle(o, {320, 800}, 300), Arm(o, 5, 300); break;
    case 5: Fade(o, 1, 0.5f, 1000), Say(o, "我要召唤我的小弟了"), Arm(o, 6, 2000); break;
    case 6:
      // Fades back from the 0.5 that slot 5 left, and grows to 1.3 in 1500 ms, which is just the
      // delay before slot 7 shrinks it to 1 again.
      Fade(o, 0.5f, 1, 1200), Play(o, "attack_4"), Skill(o, 7), BarrageScaleTo(o, 1.3f, 1500);
      CallHelp(o), Arm(o, 7, 1500);
      break;
    case 7:
      Play(o, "start_2"), Sway(o, 20, 1500, kUpAndDown), BarrageScaleTo(o, 1, 1500), Arm(o, 8, 1500);
      break;
    // A plain wait: the sway from slot 7 goes on for 1500 + 8000 = 9500 ms until slot 9 stops it.
    case 8: Arm(o, 9, 8000); break;
    case 9:
      StopHarmonic(o), Settle(o, {220, 600}, 600), Strike(o, "attack_3", "start_2", 3), Arm(o, 10, 1300);
      break;
    case 10: Settle(o, {320, 800}, 1200), Arm(o, 11, 1300); break;
    case 11: Strike(o, "attack_3", "start_2", 3), Arm(o, 12, 1000); break;
    case 12: Settle(o, {220, 900}, 700), Strike(o, "attack_3", "start_2", 3), Arm(o, 13, 1200); break;
    case 13: Settle(o, {520, 600}, 700), Strike(o, "attack_3", "start_2", 3), Arm(o, 14, 1000); break;
    case 14: Settle(o, {320, 800}, 700), Arm(o, 15, 1000); break;
    case 15: Strike(o, "attack_4", "start_2", 7), Arm(o, 16, 3000); break;
    case 16: Settle(o, {320, 700}, 500), Arm(o, 17, 800); break;
    // The 0 armed here is slot 0 of ThirdPhase_30026, since the new handler is in place when it
    // fires.
    case 17: SetTimerHandler(o, ThirdPhase_30026), Strike(o, "bs_2", "start_1", 9), Arm(o, 0, 3500); break;
  }
}
// Moves and strikes at fixed delays: from slot 0 here to slot 0 of the second phase takes 14200
// ms, however much blood is left.
void timer_cb_30026(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: FadeIn(o, 500), Skill(o, 1), Arm(o, 1, 1000); break;
    case 1:
      SetUseSkill(1), OpenBoxes(o), Settle(o, {420, float(700 + Rand(200))}, 600), Arm(o, 2, 800);
      break;
    case 2: Strike(o, "attack_5", "start_3", 1), Arm(o, 3, 800); break;
    case 3: Settle(o, {320, 600}, 1000), Arm(o, 4, 1300); break;
    case 4: Strike(o, "attack_5", "start_3", 2), Arm(o, 5, 800); break;
    case 5: Settle(o, {520, 900}, 400), Arm(o, 6, 500); break;
    case 6: Strike(o, "attack_5", "start_3", 1), Arm(o, 7, 2000); break;
    case 7: Settle(o, {320, 700}, 400), Arm(o, 8, 500); break;
    case 8: Settle(o, {220, 700}, 600), Strike(o, "attack_5", "start_3", 2), Arm(o, 9, 600); break;
    case 9: Settle(o, {320, 800}, 600), Arm(o, 10, 700); break;
    case 10: Settle(o, {420, 600}, 800), Strike(o, "attack_5", "start_3", 1), Arm(o, 11, 1000); break;
    case 11: Settle(o, {230, 800}, 800), Strike(o, "attack_5", "start_3", 2), Arm(o, 12, 1000); break;
    case 12: Settle(o, {320, 800}, 600), Arm(o, 13, 700); break;
    case 13:
      PlayActionCustom(o, "bs_1", 1, "start_2"), SetTimerHandler(o, SecondPhase_30026), Arm(o, 0, 2500);
      break;
  }
}
// Takes a unit it does not use, to fit the list of set-up steps. Slot 1 of timer_cb_30026 turns
// the skills on.
void ForbidSkills(BarrageObj*) { SetUseSkill(0); }
void Lighten(BarrageObj*) { DisableVisualMask(); }  // it may die while it has the field darkened

// clang-format off
constexpr UnitScript kScripts[] = {
    {30026, 208, {{0, 100}},
     {Placed<320, 800>, Unseen, Bars<7, "start_3">, ForbidSkills, Upright, OnDead<Lighten>},
     timer_cb_30026},
};
// clang-format on

}  // namespace

std::span<const UnitScript> Units30026() { return kScripts; }
