// Units with a turning point: they change at half blood, burst, or leave others behind when they die.
#include "battle/scripts/units/unit_words.h"

namespace {

// Sways, and below half its blood spins, transforms and sways wider. The stage is told of that and of its
// death.
void SecondPhase_10209(BarrageObj* o, int slot) {
  switch (slot) {
    // The spin lasts until slot 1 stops it a second later.
    case 0: Spin(o, kPi), Arm(o, 1, 1000), EnableAutoAngle(o, true); break;
    case 1: TransformTwice(o), Halt(o), SkillsOn(o), Sway(o, 50, 5000), StopAutoRotation(o); break;
  }
}
void ChangePhase_10209(BarrageObj* o) {
  // The old timers go before the handler is swapped. Slot 2 still repeats every 10 ms and would
  // otherwise go on into the new handler, where the slot numbers start again from 0.
  DelAllTimer(o);
  SetTimerHandler(o, SecondPhase_10209);
  Arm(o, 0, 1000);
  SetSceneValue("var10", 1);
}
void timer_cb_10209(BarrageObj* o, int slot) {
  switch (slot) {
    // At 200 and gaining 100 a second it comes down 600 in these two seconds.
    case 0: Move(o, {0, -200}, {0, -100}), Arm(o, 1, 2000); break;
    case 1: Halt(o), SkillsOn(o), Sway(o, 30, 5000), Arm(o, 2, 10, 999999); break;
    case 2:
      // At exactly half nothing happens yet. The change deletes this timer, so it is made once.
      if (GetBloodPercent(o) < 0.5f) ChangePhase_10209(o);
      break;
  }
}
void TellDeath_10209(BarrageObj*) { SetSceneValue("var11", 1); }

void timer_cb_10210(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Move(o, {0, -400}), Arm(o, 1, 1500); break;
    case 1: Halt(o), Arm(o, 2, 2000), TransformToIdle(o); break;
    // The 100 ms let the effect begin before slot 3 removes the unit.
    case 2: PlayGlobalEffect(o, 702), Arm(o, 3, 100); break;
    case 3: Die(o); break;
  }
}
void timer_cb_10211(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Move(o, {0, -600}), Arm(o, 1, 1000); break;
    case 1: Halt(o), Arm(o, 2, 1500), Play(o, "bianxing", "idle"); break;
    // The skill is fired while the unit still lives; its death follows 100 ms later.
    case 2: PlayGlobalEffect(o, 702), Skill(o, 1), Arm(o, 3, 100); break;
    case 3: Die(o); break;
  }
}

// Halts and attacks every three seconds, swaying.
struct Attacker {
  int id;
  BS_Vec2 speed;
  // Set for 10212, which starts with its boxes closed and opens them with its first shot.
  bool opens = false;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Move(o, speed), Arm(o, 1, 1000); break;
      // Slots 1 and 2 call each other, 20 ms one way and 3000 ms back, so this step runs again in
      // each round and restarts the attack animation and the sway.
      case 1: Halt(o), Attack(o, 1, kAskNothing), Sway(o, 30, 5000), Arm(o, 2, 20); break;
      case 2:
        Skill(o, 1), Arm(o, 1, 3000);
        if (opens) OpenBoxes(o);
        break;
    }
  }
};
constexpr Attacker kAttackers[] = {{10215, {-100, 0}}, {10216, {100, 0}}};
// The same behaviour as kAttackers; a table of its own lets the script row add what they leave
// behind at death.
constexpr Attacker kParents[] = {{10213, {-100, 0}}, {10214, {100, 0}}};
constexpr Attacker kClosedParent[] = {{10212, {0, -600}, true}};

// Runs at death, so the two units appear where the parent ended its way.
void Leave4And5(BarrageObj* o) { Summon(o, 4, 5); }
void Leave6And7(BarrageObj* o) { Summon(o, 6, 7); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {10209, 213, {{0, 10}}, {SkillsOff, Upright, Turned<180>, OnDead<TellDeath_10209>}, timer_cb_10209},
    {10210, 208, {{0, 10}}, {Shielded}, timer_cb_10210},
    {10211, 208, {{0, 10}}, {}, timer_cb_10211},
    {kClosedParent, 208, {{0, 10}}, {Closed, OnDead<Leave4And5>}},
    {kParents, 208, {{0, 10}}, {Upright, OnDead<Leave6And7>}},
    {kAttackers, 208, {{0, 10}}, {Upright}},
};

}  // namespace

std::span<const UnitScript> Units10209To10216() { return kScripts; }
