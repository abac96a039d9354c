// Divers, drifters and props around a boss, and a breathing one.
#include "battle/scripts/units/boss_words.h"

namespace {

// Falls on the hero's column, until it is well below the field.
void timer_cb_30003(BarrageObj* o, int slot) {
  // Takes aim once: a hero at x = 620 gives 600, and later moves of the hero don't change the
  // column. Slot 1 then repeats every 100 ms just for the height check below, which slot 0 also
  // passes through.
  if (slot == 0) {
    OpenBoxes(o), SetPosX(o, float(std::clamp(ToInt(GetHeroPosition().x), 40, 600)));
    Move(o, {0, -1600}), Arm(o, 1, 100, 9999);
  }
  if (GetPosY(o) <= -301) Die(o);
}
void Enter_30003(BarrageObj* o) { Play(o, "start"), Shield(o); }

void timer_cb_30004(BarrageObj* o, int slot) {
  // Indexed by slot. Only slots 1 to 3 read it, as 0 and 4 have cases of their own; the first
  // entry is there to keep the index plain.
  static constexpr float kVeer[] = {0, 0, 60, -60};
  switch (slot) {
    // Draws one of slots 1 to 3, and with it the veer: none, 60 or -60. All three lead to slot 4,
    // which straightens the course.
    case 0: FadeIn(o, 300), Move(o, {0, -150}), Arm(o, 1 + Rand(3), 100); break;
    case 4: Move(o, {0, -150}); break;
    default: SetSpeed(o, 150, kVeer[slot]), Arm(o, 4, 2000);
  }
}
void DrawAbove(BarrageObj* o) { InitRelativeZorder(Unit(o), 10); }

void timer_cb_30005(BarrageObj* o, int slot) {
  if (slot == 0)
    LiftOff(o), Arm(o, 1, 500);
  else
    SkillsOn(o);
}

// Waits, and flies off to the side.
struct Departing {
  int id, side;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 0) return Move(o, {float(side * 200), 0}, {float(side * 600), 0}), Arm(o, 1, 100, 99999);
    // Checked on every tick of slot 1, against the edge the unit is heading for, with 500 to
    // spare.
    if (side > 0 ? GetPosX(o) > float(GetMAXWidth(o)) + 500 : GetPosX(o) < -500) Die(o);
  }
};
constexpr Departing kDeparting[] = {{30006, 1}, {30007, -1}};

void timer_cb_30010(BarrageObj* o, int) {
  if (GetPosY(o) < -500) Die(o);
  SummonMonster({320, 1050}, 0);
}

// Breathes, which it counts in the variable that also counts its shots.
void Breathe(BarrageObj* o) { SetScale(o, Sine(float(Count(o, 0)) / 10) / 50 + 0.99f); }
void FireOneOfThree(BarrageObj* o) {
  // Gives skill 1, 3 or 5: a draw of 7 leaves remainder 1, so 1 + 1 * 2 = 3.
  Skill(o, 1 + LooseRand() % 3 * 2);
  if (Count(o, 0) >= 4) IntVar(o, 0) = 0, Stop(o, 2), Arm(o, 3, 4000, 9999);
}
void FireEither(BarrageObj* o) {
  // Drawn once and kept, so that the animation and the skill belong to the same attack.
  const bool second = LooseRand() % 2;
  Play(o, second ? "attack2" : "attack1", "start"), Skill(o, second ? 2 : 6);
  if (Cycle(o, 1, 2) == 1) Stop(o, 3), Arm(o, 11, 2000);
}
// Slot 0 waits for the entrance to end. Then the fight runs in a ring: 1, 2, 3, 11, 12, 4, 7 and
// back to 1, while slot 10 breathes beside it all along.
void timer_cb_30012(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      if (!BattleAlgIsDone(o)) break;
      Stop(o, 0), OpenBoxes(o), Arm(o, 10, 10, 999999999), IntVar(o, 0) = 0, Arm(o, 1, 1000);
      break;
    case 1: Sway(o, 100, 4000), Arm(o, 2, 2000, 99999); break;
    case 2: FireOneOfThree(o); break;
    case 3: FireEither(o); break;
    case 4:
      // Slot 6 strikes its pose five times, at 1000 to 5000 ms, and slot 7 leads back up at 6000,
      // after the last of them. The sway ends first so that it doesn't work against the glide.
      StopHarmonic(o), Settle(o, {320, 600}, 1000), Arm(o, 5, 2000), Arm(o, 6, 1000, 5), Arm(o, 7, 6000);
      break;
    case 5: Skill(o, 4); break;
    case 6: Play(o, "attack1", "start"); break;
    case 7: Settle(o, {320, 800}, 1000), Arm(o, 1, 1000); break;
    case 10: Breathe(o); break;
    case 11: Skill(o, 7), Arm(o, 12, 3000); break;
    case 12: Skill(o, 8), Arm(o, 4, 3000); break;
  }
}
void FlyIn_30012(BarrageObj* o) { StartShiftMove(o, {320, 800}, 600); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {30003, 103, {{0, 100}}, {Roaming, FirstFrame<Enter_30003>, Turned<180>, Upright}, timer_cb_30003},
    {30004, 205, {{0, 0}}, {DrawAbove}, timer_cb_30004},
    {30005, 208, {{0, 6000}}, {Upright, Turned<0>}, timer_cb_30005},
    {kDeparting, 208, {{0, 5000}}, {Halt, Prop<-10>, Upright, Roaming}},
    {30010, 208, {{0, 300, 9999999}}, {Moving<0, -10>, Prop<-10>, Roaming}, timer_cb_30010},
    {30012, 208, {{0, 50, 9999999}}, {OnDead<AllowSkills>, FlyIn_30012, Bars<2, "start">}, timer_cb_30012},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsBossEscorts() { return kScripts; }
