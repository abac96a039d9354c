// The world boss, against the clock, and a unit that fires from where it stopped.
#include "battle/scripts/units/boss_words.h"

namespace {

// Sets out sideways, and thinks better of it at once.
void timer_cb_30032(BarrageObj* o, int slot) {
  // Variable 2 carries the height from slot 3, where the unit halted, to the next patrol, so that
  // it sets out at the level it is on.
  const float y = float(IntVar(o, 2));
  switch (slot) {
    case 0: Patrol(o, 100, {{120, y}, {520, y}}), Arm(o, 2, 0); break;
    case 1: Patrol(o, 100, {{520, y}, {120, y}}), Arm(o, 2, 0); break;
    case 2: BreakRouting(o), Halt(o), Skill(o, 1), Arm(o, 3, 3000); break;
    case 3: Halt(o), IntVar(o, 2) = ToInt(GetPosY(o)), Arm(o, Rand(2), 0); break;
  }
}
void Enter_30032(BarrageObj* o) { SetBloodCount(o, 2), Play(o, "start"); }

// What the world boss keeps in its variables and effect handles.
enum Variable { kWaited, kAttacks = 2, kLastSkill, kSeconds };
enum Effect { kBase, kLeftHand, kRightHand, kRageBase };
constexpr unsigned long long kRageDamage = 5000001;  // more than five million

void ShowEffect(BarrageObj* o, Effect kept, unsigned effect, const char* bone) {
  SetVarHandler(o, kept, PlayEffOnBone(o, effect, bone));
}
void HideEffect(BarrageObj* o, Effect kept) { StopBoneEff(o, GetVarHandler(o, kept)); }
// The old effect must go first: ShowEffect overwrites the handle, and the old effect could then no
// longer be stopped through it.
void ChangeRageBase(BarrageObj* o, unsigned effect) {
  HideEffect(o, kRageBase), ShowEffect(o, kRageBase, effect, "bangdian_dibu");
}
// Both handlers of the world boss count in kSeconds, so the clock runs on when the rage begins
// instead of starting afresh.
void CountDown(BarrageObj* o) { Battle().SetFullBossLeftTime(94 - Count(o, kSeconds)); }

// Answers how long the attack takes.
int Attack(BarrageObj* o, int skill) {
  // Indexed by skill number, 1 to 8; entry 0 is a filler. A new skill needs its time here, as the
  // index is not checked.
  static constexpr int kWait[] = {0, 14000, 11000, 7000, 11000, 9000, 12000, 11000, 14000};
  Skill(o, IntVar(o, kLastSkill) = skill);
  IntVar(o, kWaited) += kWait[skill];
  return kWait[skill];
}
int DrawSkill(BarrageObj* o, int first, int n) {  // never the last one again
  int skill;
  // Needs n of at least 2: with one skill to draw and that one used last, the loop would never
  // end.
  do skill = first + Rand(n);
  while (skill == IntVar(o, kLastSkill));
  return skill;
}
int ChooseSkill(BarrageObj* o) {
  // Skill 1 opens. Attacks 2 to 4 draw from skills 1 to 4, attacks 5 and 6 from 1 to 6, and later
  // ones from 1 to 7.
  const int attacks = ++IntVar(o, kAttacks);
  return attacks == 1 ? 1 : DrawSkill(o, 1, attacks <= 4 ? 4 : attacks <= 6 ? 6 : 7);
}

void Doom(BarrageObj* o) {  // the time is up
  CloseAllBox(o), EliminateAllBulletsOnce(), SetUseSkill(0);
  ShowEnemyPopMessage(Unit(o), "毁灭吧！蝼蚁！", 5000, {});
}
void StrikeHeroDown(BarrageObj* o) {
  // Doom has turned the skills off, so they are turned on just for skill 9 and off again after it.
  SetUseSkill(1), Battle().StrikeHeroDown();
  Skill(o, 9), SetUseSkill(0);
}

void Rage_30033(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      Play(o, "daiji_2"), HideEffect(o, kLeftHand), HideEffect(o, kRightHand);
      ShowEffect(o, kRageBase, 1203, "bangdian_dibu");
      // Slot 1 is the deadline: attacks of 14000 and 11000 ms before the rage leave 65000. It is
      // worked out before slot 3 first runs, because Attack goes on adding to kWaited.
      Arm(o, 1, 90000 - IntVar(o, kWaited)), Arm(o, 2, 10);
      break;
    case 1: Doom(o), Arm(o, 5, 1000); break;
    case 2: SetUseSkill(1), OpenBoxById(o, 2), Arm(o, 3, 10); break;
    case 3:
      Play(o, "attack_2", "daiji_2"), ChangeRageBase(o, 1204);
      // Slot 10 puts effect 1203 back after 6800 ms, inside even the shortest attack drawn here,
      // skill 3 with 7000.
      Arm(o, 4, Attack(o, DrawSkill(o, 3, 6))), Arm(o, 10, 6800);
      break;
    case 4: Arm(o, 3, 10); break;
    case 5: StrikeHeroDown(o); break;
    case 6: Fade(o, 1, 0.3f, 1000), Arm(o, 7, 1000); break;
    case 7: Fade(o, 0.3f, 1, 1000), Arm(o, 8, 1000); break;
    case 8: Fade(o, 1, 0.3f, 1000), Arm(o, 9, 1000); break;
    case 9: Fade(o, 0.3f, 1, 1000); break;
    case 10: ChangeRageBase(o, 1203); break;
    case 11: CountDown(o), Arm(o, 12, 1000, 93 - IntVar(o, kWaited) / 1000); break;
    case 12: CountDown(o); break;
  }
}
void StartRage(BarrageObj* o) {
  // DelAllTimer drops the table's deadline in slot 4 and the clock in slot 9; slots 1 and 11 of
  // Rage_30033 take their place. The fades begun by slot 6 end at about 4010 ms, before slot 0 at
  // 5000.
  DelAllTimer(o), CloseAllBox(o), SetUseSkill(0);
  HideEffect(o, kBase);
  ShowEffect(o, kLeftHand, 1200, "bangdian_zuoshou"), ShowEffect(o, kRightHand, 1200, "bangdian_youshou");
  PlayEffOnBone(o, 1202, "bangdian_zuoshou"), PlayEffOnBone(o, 1202, "bangdian_youshou");
  SetTimerHandler(o, Rage_30033), Arm(o, 6, 10), Arm(o, 0, 5000), Arm(o, 11, 0);
}
void timer_cb_30033(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
    case 1: Arm(o, 2, 0); break;
    case 2: Halt(o), Play(o, "attack", "daiji_1"), Arm(o, 5, Attack(o, ChooseSkill(o))); break;
    case 3: Halt(o), Arm(o, Rand(2), 0); break;
    case 4: DelAllTimer(o), Doom(o), Arm(o, 7, 1000); break;
    // Damage is looked at between attacks, so the rage waits for the running one to end.
    case 5: Battle().GetFullBossDamage() < kRageDamage ? Arm(o, 3, 10) : StartRage(o); break;
    case 6: OpenBoxById(o, 0), OpenBoxById(o, 1), OpenBoxById(o, 2); break;
    case 7: StrikeHeroDown(o); break;
    case 8: Arm(o, 9, 1000, 90); break;
    case 9: CountDown(o); break;
  }
}
void Enter_30033(BarrageObj* o) {
  SetBloodCount(o, 0), CloseAllBox(o), Play(o, "daiji_1");
  ShowEffect(o, kBase, 1201, "bangdian_dibu");
}
void StartClock(BarrageObj*) { Battle().SetFullBossLeftTime(95); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {30032, 208, {{0, 1500}}, {FirstFrame<Enter_30032>, Moving<0, -300>, Upright}, timer_cb_30032},
    {30033, 208, {{0, 1200}, {6, 1200}, {4, 91200}, {8, 200}},
     {FirstFrame<Enter_30033>, Moving<0, -300>, StartClock, Upright}, timer_cb_30033},
};
// clang-format on

}  // namespace

std::span<const UnitScript> Units30032To30033() { return kScripts; }
