// A boss that picks its second phase by how it has fared, a minion that bursts, and a striker.
#include "battle/scripts/units/boss_words.h"

namespace {

void Strike(BarrageObj* o, const char* attack, const char* next, unsigned short times = 1) {
  PlayActionCustom(o, attack, times, next);
}
void Say(BarrageObj* o, const char* text) { ShowEnemyPopMessage(Unit(o), text, 2000, {}); }
void CallHelp(BarrageObj* o) { SummonMonsterMaunal(GetSkyPosition(Unit(o)), 40012); }

// DelAllTimer has to come before Arm, or it would wipe the new timer too. From here slot 12 comes
// round at 2000 ms intervals and arms nothing else, so the chain of moves in SecondPhase_30023
// ends here.
void LastStand_30023(BarrageObj* o) {
  DelAllTimer(o), SetUseSkill(1), Settle(o, {320, 800}, 500);
  Play(o, "attack_3"), Arm(o, 12, 2000, 9999), Say(o, "我要干掉你。。。。");
  ShowParticleEffect(o, "particle/battle/duqi3.plist", {}, 700, 0, 0, 2.5f, 0, false);
  Skill(o, 10);
}
// Entered at slot 2 or slot 5, as ChangePhase_30023 chose. The first way goes 2, 3, 4, 0, 1 and
// the second is slot 5 alone; both meet at slot 6 and run on through 7 to 11 into 13.
void SecondPhase_30023(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // Slot 4 armed this at 100 ms intervals to wait for the arc flight to end. Without the Stop,
      // slot 1 would be armed anew on each later tick.
      if (!BattleAlgIsDone(o)) break;
      Stop(o, 0), OpenBoxes(o), Settle(o, {320, 900}, 1000), SetUseSkill(1), Arm(o, 1, 2200);
      break;
    case 1: Settle(o, {320, 800}, 500), Strike(o, "bs_2", "start_3"), Skill(o, 12), Arm(o, 6, 2200); break;
    case 2:
      Settle(o, {320, 600}, 700), Strike(o, "attack_1", "start_2"), SetUseSkill(1), Skill(o, 7),
          Arm(o, 3, 2000);
      break;
    case 3: Settle(o, {320, 1500}, 700), Skill(o, 7), Arm(o, 4, 2200); break;
    case 4: Place(o, {520, -400}), EnterBattleAsArc(o, 750, 1000, 0), Arm(o, 0, 100, 999999); break;
    case 5:
      SetUseSkill(1), Settle(o, {320, 600}, 700), Strike(o, "bs_2", "start_3"), Skill(o, 7), Arm(o, 6, 2400);
      break;
    case 6: Arm(o, 7, 100); break;
    case 7:
      SetUseSkill(1), Skill(o, 8), Settle(o, {320, 800}, 800), Play(o, "attack_2"), Arm(o, 8, 2500);
      break;
    case 8:
      // The three fades join up, 1 to 0.6, 0.6 to 0.8 and 0.8 to 1, so a new end value needs a new
      // start in the next slot.
      Play(o, "start_3"), Settle(o, {220, 600}, 800), Fade(o, 1, 0.6f, 700), Skill(o, 4), Arm(o, 9, 2500);
      break;
    case 9: Settle(o, {520, 500}, 800), Fade(o, 0.6f, 0.8f, 700), Skill(o, 12), Arm(o, 10, 2500); break;
    case 10: Settle(o, {420, 900}, 800), Fade(o, 0.8f, 1, 700), Skill(o, 5), Arm(o, 11, 1000); break;
    case 11: Settle(o, {320, 600}, 500), Arm(o, 13, 600); break;
    case 12: Skill(o, 5), CallHelp(o); break;
    case 13: LastStand_30023(o); break;
  }
}
// Slots 2 and 5 mean those of SecondPhase_30023, as the handler has been swapped by the time they
// fire. Blood of exactly half counts as weak.
void ChangePhase_30023(BarrageObj* o) {
  const bool strong = GetBloodPercent(o) > 0.5f;
  SetTimerHandler(o, SecondPhase_30023), Settle(o, {320, 800}, 700);
  if (strong) {
    Say(o, "你好弱啊"), Strike(o, "attack_1", "start_2", 3), Skill(o, 11), CallHelp(o);
    Arm(o, 2, 1000);
  } else {
    Say(o, "额，你很强啊"), SetUseSkill(0), Arm(o, 5, 1200);
  }
}
// Slot 24 starts a side chain at 600 ms that reaches slot 21 at 2100, 22 at 4300 and 23 at 6500.
// It is over before slot 25 swaps the handler at 9000; SecondPhase_30023 has no case for these
// numbers.
void Interlude_30023(BarrageObj* o) {
  EndPhase(o), Settle(o, {320, 800}, 500);
  Strike(o, "bs_1", "start_2"), Arm(o, 24, 600), Arm(o, 25, 9000);
}
void timer_cb_30023(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      if (!BattleAlgIsDone(o)) break;
      Stop(o, 0), OpenBoxes(o), Settle(o, {320, 900}, 1000), Arm(o, 4, 1400);
      Skill(o, 2), SetUseSkill(1), Arm(o, 1, 2500);
      break;
    case 4: Sway(o, 20, 1500, kUpAndDown); break;
    // Rand(n) gives 0 to n - 1, so slot 1 goes on to 2 or 3, slot 2 to 1, 2 or 3, and slot 3 to 1
    // or 2. StopHarmonic ends the sway from slot 4 before the move.
    case 1: StopHarmonic(o), Settle(o, {420, 600}, 1000), Skill(o, 1), Arm(o, 2 + Rand(2), 2200); break;
    case 2: Settle(o, {320, 800}, 800), Skill(o, 12), Arm(o, 1 + Rand(3), 1900); break;
    case 3: Settle(o, {120, 700}, 1000), Skill(o, 6), Arm(o, 1 + Rand(2), 1200); break;
    case 20:
      if (GetBloodPercent(o) <= 0.8f) Interlude_30023(o);
      break;
    case 21:
      Settle(o, {320, 800}, 1000), Strike(o, "attack_1", "start_2"), Skill(o, 10), Arm(o, 22, 2200);
      break;
    case 22: Settle(o, {520, 700}, 1000), Skill(o, 3), Arm(o, 23, 2200); break;
    case 23: Settle(o, {220, 600}, 1000), Skill(o, 4); break;
    case 24: SetUseSkill(1), Skill(o, 9), Arm(o, 21, 1500); break;
    case 25: ChangePhase_30023(o); break;
  }
}
void FlyIn_30023(BarrageObj* o) {
  Place(o, {520, -400}), EnterBattleAsCircle(o, {220, 800}, 150, 600);
  SetUseSkill(0);
}

void timer_cb_30024(BarrageObj* o, int slot) {
  static constexpr BS_Vec2 kWays[] = {{-200, -200}, {-100, -300}, {-160, -200},
                                      {200, -100},  {10, -150},   {100, -400}};
  switch (slot) {
    // Rand(6) has to keep step with the six entries of kWays. From here to Die takes 7200 to 8199
    // ms: 700 to 1699, then 1500, then 5000.
    case 0: Move(o, kWays[Rand(6)]), Arm(o, 2, 700 + Rand(1000)); break;
    case 2: Move(o, {0, -10}), Arm(o, 3, 1500); break;
    case 3: Attack(o), Skill(o, 1), Arm(o, 4, 5000); break;
    case 4: PlayGlobalEffect(o, 702), Die(o); break;
  }
}

// Starts at slot 3, which the table arms and no other slot returns to, so the shadow and the fade
// come once. Then 0, 1, 2, 4, 5, 6, 7, 8 go round in 11000 ms.
void timer_cb_30025(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Strike(o, "attack_3", "start"), Skill(o, 1), Arm(o, 1, 1500); break;
    case 1: Settle(o, {520, float(500 + Rand(400))}, 600), Arm(o, 2, 1000); break;
    case 2: Strike(o, "attack_1", "start"), Skill(o, 1), Arm(o, 4, 1000); break;
    case 3: EnableShadow(Unit(o), true), Play(o, "start"), Halt(o), FadeIn(o, 1000), Arm(o, 0, 1500); break;
    case 4: Settle(o, {120, float(500 + Rand(400))}, 600), Arm(o, 5, 1000); break;
    case 5: Strike(o, "attack_2", "start"), Skill(o, 1), Arm(o, 6, 1000); break;
    case 6: Settle(o, {320, 850}, 600), Arm(o, 7, 1000); break;
    case 7: Sway(o, 20, 1500, kUpAndDown), Play(o, "attack_4"), Skill(o, 2), Arm(o, 8, 3000); break;
    case 8: StopHarmonic(o), Play(o, "start"), Halt(o), Arm(o, 0, 1500); break;
  }
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {30023, 208, {{0, 100, 999999}, {20, 100, 99999999}},
     {Upright, FlyIn_30023, Bars<5, "start_1">, Roaming}, timer_cb_30023},
    {30024, 208, {{0, 100}}, {Turned<0>}, timer_cb_30024},
    {30025, 211, {{3, 800}}, {Unseen, Entering<320, 850, 600>, Upright, Shadowless}, timer_cb_30025},
};
// clang-format on

}  // namespace

std::span<const UnitScript> Units30023To30025() { return kScripts; }
