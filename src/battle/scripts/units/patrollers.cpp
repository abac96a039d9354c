// Enemies with a post above, units that transform and patrol, a boss that comes when the stage calls it, and
// its companion.
#include "battle/scripts/units/cycles.h"
#include "battle/scripts/units/flights.h"

namespace {

void timer_cb_143(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Arm(o, 2, 4000); break;
    // Runs beside the path of slots 2 to 4: from 1200 ms it takes 6569, so it is done at 7769,
    // just before slot 3 ends the circle at 10 + 4000 + 3769 = 7779.
    case 1: BarrageScaleTo(o, 2, 6569); break;
    case 2: SetRDelta(o, 26.525826f), Circle(o, {GetPosX(o) + 100, 800}, -143.23946f), Arm(o, 3, 3769); break;
    case 3: EndCircle(o), Halt(o), Arm(o, 4, 1000); break;
    case 4: OpenBoxes(o), SkillsOn(o); break;
  }
}

void timer_cb_146(BarrageObj* o, int slot) {
  // The position is read at the call, so the routing area is a box of 300 by 300 around wherever
  // the unit is at slot 1. That comes at 4000 ms, well after the 2500 ms fly-in has ended.
  const BS_Vec2 at = GetPos(o), reach{150, 150};
  if (slot == 0) SkillsOn(o), Arm(o, 1, 1000);
  if (slot == 1) StartAutoRouting(o, at - reach, at + reach, 1000, 50, nullptr);
}
void FlyIn_146(BarrageObj* o) { Settle(o, {GetPosX(o), float(836 - Rand(100))}, 2500, 10); }

struct SwayAtPost {
  int id;
  BS_Vec2 post;
  void Start(BarrageObj* o) const { Settle(o, post, 3000, 0); }
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 0) SkillsOn(o), Arm(o, 1, 1000);
    if (slot == 1) Sway(o, 50, 6000, kUpAndDown);
  }
};
constexpr SwayAtPost kSwayAtPost[] = {
    {147, {230, 786}}, {148, {410, 786}}, {149, {80, 936}}, {150, {560, 936}}};

// --- 151, 152 and 156: transform, then patrol at their height and fire four skills in turn ---

struct Patroller {
  int id;
  float firstSpeed;  // 0: as later
  int pause, transform;
  const char* idle;
  void AwaitPause(BarrageObj* o) const {
    // With a first speed it walks 100, 1100, 2100 or 3100 ms before it pauses, otherwise 1000 to
    // 1999.
    Arm(o, 2, firstSpeed != 0 ? Rand(4) * 1000 + 100 : 1000 + Rand(1000));
  }
  // IntVar 1 holds the last skill fired: 0 gives 1, then 2, 3, 4, and 4 % 4 + 1 is 1 again. IntVar
  // 0 is left alone here, as HoldMap_152 keeps the map's speed in it.
  static void NextSkill(BarrageObj* o) {
    const int skill = IntVar(o, 1) % 4 + 1;
    Skill(o, skill), IntVar(o, 1) = skill;
  }
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 3: KeepHeight(o), Play(o, "bianxing", idle), Arm(o, 0, transform); break;
      case 0:
        // firstSpeed holds for every leg that goes through slot 0, so 151 moves right at 60 and
        // left at 100 throughout.
        firstSpeed != 0 ? Move(o, {firstSpeed, 0}) : Cruise(o, 100);
        Cross(o, kRightward), AwaitPause(o);
        break;
      case 1: Cruise(o, 100), Cross(o, kLeftward), AwaitPause(o); break;
      case 2: BreakRouting(o), Halt(o), NextSkill(o), Arm(o, Rand(2), pause); break;
      case 4:
        if (GetBloodPercent(o) < 0.4f) PlayEffOnBone(o, 300, "bd_fire_3"), Stop(o, 4);
        break;
    }
  }
};
constexpr Patroller kSettling[] = {{151, 60, 2000, 1500, "daiji"}};
constexpr Patroller kHoldingMap[] = {{152, 50, 2000, 2000, "daiji"}};
constexpr Patroller kTwoBars[] = {{156, 0, 1000, 2000, "idle"}};
void FlyIn_151(BarrageObj* o) { Settle(o, {320, 850}, 600); }
// The asked speed is saved before it is set to 0, since ReleaseMap_152 gives it back on death.
void HoldMap_152(BarrageObj* o) { IntVar(o, 0) = int(GetAskedSceneSpeed()), SetSceneSpeed(0, 1500); }
void ReleaseMap_152(BarrageObj* o) {
  if (IntVar(o, 0) != 0) SetSceneSpeed(float(IntVar(o, 0)), 1500);  // 0: another one held it already
}
void Enter_156(BarrageObj* o) { SetBloodCount(o, 2), Play(o, "start"); }

// --- 153: three phases, below 80 and 50 % of its blood. It tells its companion by "var10" that it is dead,
// by "var11" that its last phase begins, by "var12" that it has vanished, by "var14" that it attacks ---

void ThirdPhase_153(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Arm(o, 5, 1000), OpenBoxes(o); break;
    case 5: Skill(o, 2), Arm(o, 6, 1500); break;
    case 6: Arm(o, 7, 4000); break;
    case 7: Skill(o, 8), Arm(o, 8, 1500); break;
    case 8: Skill(o, 9), Arm(o, 9, 1000); break;
    case 9: Skill(o, 5), Arm(o, 10, 10000); break;
    case 10:
      Play(o, "attack"), Skill(o, 4);
      // The shakes come at 1000 to 7000 ms, "start" returns at 9000, and slot 13 goes on at 10000.
      // A round from slot 5 takes 41000 ms.
      Arm(o, 11, 9000), Arm(o, 12, 1000, 7), Arm(o, 13, 10000);
      break;
    case 11: Play(o, "start"); break;
    case 12: ShakeTheScreen(20); break;
    case 13: Skill(o, 3), Arm(o, 14, 6000); break;
    case 14: Skill(o, 6), Arm(o, 5, 7000); break;
  }
}

void Vanish_153(BarrageObj* o) {
  static constexpr int kSummon[] = {6, 7, 12};
  FadeOut(o, 800), SetSceneValue("var12", 1), CloseAllBox(o), Stop(o, 3);
  // Count picks the summoning slot in turn. Slots 7 and 12 do the same, so two summons in three
  // come at 900 and one from below, at -300. Slot 8 polls until "var12" is 0 again.
  Arm(o, kSummon[Count(o, 2) % 3], 500), Arm(o, 8, 100, 9999999);
}
void SecondPhase_153(BarrageObj* o, int slot) {
  const bool seen = GetSceneValue("var12") == 0;
  switch (slot) {
    case 20: OpenBoxes(o), Arm(o, 0, 1000), Arm(o, 19, 100, 99999999); break;
    case 0:
      Arm(o, 3, 3000, 9999999), Play(o, "attack"), SetSceneValue("var14", 1), Skill(o, 4);
      Arm(o, 10, 5000), Arm(o, 1, 5000), Arm(o, 2, 1000, 3);
      break;
    case 1: Play(o, "start"), Arm(o, 4, 2000); break;
    case 2: ShakeTheScreen(20); break;
    case 3: Skill(o, 9); break;
    case 4: Skill(o, 2), Arm(o, 5, 2000); break;
    case 5: Vanish_153(o); break;
    case 6: SummonMonster({320, -300}, 7); break;
    case 7:
    case 12: SummonMonster({320, 900}, 7); break;
    case 8:
      if (seen) Stop(o, 8), FadeIn(o, 1600), Arm(o, 0, 2000), Arm(o, 9, 1000);
      break;
    case 9: OpenBoxes(o); break;
    case 10: SetSceneValue("var14", 0); break;
    case 19:
      // While it has vanished the change is put off; the slot repeats at 100 ms and catches it
      // once "var12" is 0.
      if (GetBloodPercent(o) >= 0.5f || !seen) break;
      // Slot numbers mean other things in the next handler, so the old timers go before the switch
      // and the new one is armed after it. The boxes closed below are opened by slot 0 there, 1800
      // ms later.
      DelAllTimer(o), SetTimerHandler(o, ThirdPhase_153), Arm(o, 0, 1800);
      CloseAllBox(o), SetSceneValue("var11", 1), FadeBack(o, 300);
      break;
  }
}

void Appear_153(BarrageObj* o) {
  SetSkyPosition(o, {320, Battle().GetWindowSize().height / 2});
  Stop(o, 12), Fade(o, 0, 1, 500, 3), ShowBossBlood(true), Summon(o, 4), Arm(o, 0, 1500);
}
void timer_cb_153(BarrageObj* o, int slot) {
  switch (slot) {
    case 12:
      if (GetSceneValue("var0") == 1) Appear_153(o);
      break;
    case 0: OpenBoxes(o), Arm(o, 1, 1000), Arm(o, 10, 100, 99999999); break;
    case 1: Skill(o, 1), Arm(o, 5, 3000, 999999), Arm(o, 3, 6000, 999999), Arm(o, 2, 6000, 999999); break;
    case 2: Skill(o, 7); break;
    // Five summons 500 ms apart end after 2500 ms, well before slot 3 comes again at 6000.
    case 3: Arm(o, 4, 500, 5); break;
    case 4: SummonMonster({float(LooseRand() % 400 + 120), 1300}, 5); break;
    case 5: Skill(o, 1); break;
    case 10:
      if (GetBloodPercent(o) < 0.8f) DelAllTimer(o), SetTimerHandler(o, SecondPhase_153), Arm(o, 20, 1000);
      break;
  }
}
// "var10" is cleared at the start, since a 1 left there would make the companion die as soon as it
// looks.
void Wait_153(BarrageObj* o) { Halt(o), SetTransparency(o, 0), SetSceneValue("var10", 0); }
void TellDeath_153(BarrageObj*) { SetSceneValue("var10", 1); }
void Enter_153(BarrageObj* o) {
  SetBloodCount(o, 4), CloseAllBox(o), ShowBossBlood(false), SetScale(o, 1 / GetSceneScale() / 0.6f);
}

// Watches a value of the stage, from its slot: other than 0, or 0 again.
bool Changed(BarrageObj* o, int slot, const char* name, bool on) {
  // Any value but 0 counts as on: 1 asked with on = true passes, 1 asked with on = false returns
  // here and the slot keeps watching.
  if ((GetSceneValue(name) != 0) != on) return false;
  Stop(o, slot);
  return true;
}
void timer_cb_154(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // The other watches are deleted first, so none can fade or animate it during the 500 ms
      // before slot 1 ends it.
      if (Changed(o, 0, "var10", true)) DelAllTimer(o), Play(o, "attack"), FadeOut(o, 500), Arm(o, 1, 500);
      break;
    case 1: Die(o); break;
    case 2:
      for (const int watch : {3, 5, 8}) Arm(o, watch, 100, 999999999);
      break;
    case 3:
      if (Changed(o, 3, "var11", true))
        DelAllTimer(o), Play(o, "attack"), PlayEffOnPos(o, 713, {}), Arm(o, 7, 1800);
      break;
    case 5:
      // 5 and 6 take turns: a slot stops itself when its change comes and arms the other, so a
      // change is answered once. 8 and 9 do the same.
      if (Changed(o, 5, "var12", true)) Arm(o, 6, 100, 99999999), FadeOut(o, 1300);
      break;
    case 6:
      if (Changed(o, 6, "var12", false)) Arm(o, 5, 100, 99999999), FadeIn(o, 1500);
      break;
    case 7: FadeOut(o, 500), Arm(o, 1, 500); break;
    case 8:
      if (Changed(o, 8, "var14", true)) Play(o, "attack"), Arm(o, 9, 100, 9999999);
      break;
    case 9:
      if (Changed(o, 9, "var14", false)) Play(o, "start"), Arm(o, 8, 100, 9999999);
      break;
  }
}
void BlinkIn_154(BarrageObj* o) { Halt(o), Fade(o, 0, 1, 500, 3); }

void timer_cb_155(BarrageObj* o, int slot) {
  switch (slot) {
    // Falls for 350 to 1099 ms, which at 800 a second is 280 to about 879 units, so the height at
    // which it halts varies.
    case 0: Move(o, {0, -800}), Arm(o, 1, 350 + Rand(750)); break;
    case 1: Halt(o), Arm(o, 2, 1600), Play(o, "start", "attack_2"); break;
    case 2: PlayGlobalEffect(o, 702), Skill(o, 1), Arm(o, 3, 100); break;
    case 3: Die(o); break;
  }
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {143, 208, {{0, 10}, {1, 1200}}, {Closed, Moving<0, 250>}, timer_cb_143},
    {146, 208, {{0, 3000}}, {Upright, FlyIn_146}, timer_cb_146},
    {kSwayAtPost, 208, {{0, 3500}}, {Upright}},
    {kSettling, 208, {{3, 800}, {4, 500, 65535}}, {Upright, FlyIn_151}},
    {kHoldingMap, 208, {{3, 2000}, {4, 500, 65535}}, {Upright, HoldMap_152, Moving<0, -200>, OnDead<ReleaseMap_152>}},
    {kTwoBars, 208, {{3, 1500}}, {Upright, Moving<0, -300>, FirstFrame<Enter_156>}},
    {153, 208, {{12, 100, 99999999}}, {Roaming, Wait_153, OnDead<TellDeath_153>, FirstFrame<Enter_153>}, timer_cb_153},
    {154, 208, {{0, 300, 9999999}, {2, 1500}}, {BlinkIn_154, Closed}, timer_cb_154},
    {155, 208, {{0, 10}}, {}, timer_cb_155},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsPatrollers() { return kScripts; }
