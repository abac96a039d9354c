// Units that transform and sway, and turrets that keep their gun on the hero.
#include "battle/scripts/units/unit_families.h"

namespace {

// Sinks in stages, firing between them.
void timer_cb_10102(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: {
      if (Has(o, "daiji")) Play(o, "bianxing", "daiji");
      SkillsOff(o), StopHarmonic(o);
      // Rand(150) gives 0 to 149, so one stage goes 500 to 649 units down. Slot 1 is armed 200 ms
      // after the 2000 ms glide, so the sway begins when the unit has come to rest.
      const int way = 500 + Rand(150);
      SettleBy(o, {0, float(-way)}, 2000, 30), Arm(o, 1, 2200);
      break;
    }
    case 1:
      // A model with "attack" but no "start" plays nothing here: kAskBoth makes Attack return
      // early, and the else is not tried.
      if (Has(o, "attack"))
        Attack(o, 1, kAskBoth);
      else if (Has(o, "daiji"))
        Play(o, "bianxing", "daiji");
      Sway(o, 25, 1500, kUpAndDown), SkillsOn(o), Arm(o, 0, 1600);
      break;
  }
}
void timer_cb_10133(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: SettleBy(o, {0, -600}, 1500, 50), Arm(o, 1, 1510); break;
    case 1: Transform(o), Arm(o, 2, 500); break;
    // The slot arms itself again, so sway and attack start anew every 2.5 seconds.
    case 2: Sway(o, 90, 5000), Attack(o, 3), SkillsOn(o), Arm(o, 2, 2500); break;
  }
}
void timer_cb_10152(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Transform(o), Arm(o, 1, 1200); break;
    case 1:
      StartAutoRouting(o, {100, 700}, {500, 1000}, 1000, 50, nullptr);
      Attack(o), SkillsOn(o);
      break;
  }
}
void timer_cb_10161(BarrageObj* o, int) {
  Sway(o, 60, 6000, kUpAndDown), PlayKnown(o, "attack", "start"), SkillsOn(o);
}
// The slots arm each other: 1.5 seconds with skills, then 1.5 without, starting once the 500 ms
// glide of the set-up is over.
void timer_cb_10162(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      Has(o, "bianxing") ? Transform(o) : Attack(o, 3, kAskBoth);
      Sway(o, 50, 6000), SkillsOn(o), Arm(o, 1, 1500);
      break;
    case 1: SkillsOff(o), Arm(o, 0, 1500); break;
  }
}
void timer_cb_10163(BarrageObj* o, int) { Sway(o, 60, 6000, kSideways), Attack(o, 3, kAskBoth), SkillsOn(o); }

// The last aim stays in a float variable: shots go there.
void AimGun(BarrageObj* o, const char* bone) {
  FloatVar(o, 0) = Aim(o);
  RotateBoneToAngle(o, "", bone, FloatVar(o, 0), 500);
}
// Before the first AimGun the variable is 0, so each script must aim before it fires.
void Fire(BarrageObj* o, int skill) { Skill(o, skill, FloatVar(o, 0)); }

// Two shots in all: down for one second, shoot, up for two, shoot, then down for good, as slot 2
// arms nothing. Slot 3 aims beside this every 100 ms.
void timer_cb_10138(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Move(o, {0, -100}), Arm(o, 1, 1000), Arm(o, 3, 100, 10000); break;
    case 1: Fire(o, 1), Move(o, {0, 100}), Arm(o, 2, 2000); break;
    case 2: Fire(o, 1), Move(o, {0, -100}); break;
    case 3: AimGun(o, "paoguan"); break;
  }
}
// Each shot with skill 1 brings one with skill 2 half a second later. Slot 0 goes on aiming in
// between, so the two may go different ways.
void timer_cb_10139(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: AimGun(o, "M_R_S_D_1_2"); break;
    case 1: Fire(o, 1), Arm(o, 2, 500); break;
    case 2: Fire(o, 2); break;
  }
}

// Walks four straight steps and shoots at the end of each.
struct Walker {
  int id;
  BS_Vec2 steps[4];
  bool keepsAiming;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 5) return AimGun(o, "paoguan");
    if (slot > 0) Fire(o, 1);
    // Slot 4 only ends the last step. It must return before steps[slot], which has no element 4.
    if (slot == 4) return Halt(o);
    Move(o, steps[slot]), Arm(o, slot + 1, 1000);
    // Aims once, 10 ms into each step, so the shot at its end goes where the hero was 990 ms
    // earlier. With keepsAiming, slot 0 starts one repeating timer instead.
    if (!keepsAiming) Arm(o, 5, 10);
    if (keepsAiming && slot == 0) Arm(o, 5, 10, 10000);
  }
};
constexpr Walker kWalkers[] = {{10140, {{0, -100}, {100, 0}, {0, -100}, {-100, 0}}, true},
                               {10141, {{-250, 0}, {}, {0, -100}, {-100, 0}}, false}};

// clang-format off
constexpr UnitScript kScripts[] = {
    {10102, 208, {{0, 10}}, {Upright}, timer_cb_10102},
    {10133, 208, {{0, 10}}, {Upright}, timer_cb_10133},
    {10138, 208, {{0, 100}}, {Turned<0>, Upright}, timer_cb_10138},
    {10139, 208, {{0, 100, 10000}, {1, 4000, 3}}, {Turned<0>, Upright}, timer_cb_10139},
    {kWalkers, 208, {{0, 100}}, {Turned<0>, Upright}},
    {10152, 208, {{0, 1000}}, {Settling<0, -600, 1000, 20>, Upright}, timer_cb_10152},
    {10161, 208, {{0, 2500}}, {Upright, Settling<300, 0, 2000, 20>}, timer_cb_10161},
    {10162, 208, {{0, 550}}, {Upright, Settling<0, -600, 500, 30>}, timer_cb_10162},
    {10163, 208, {{0, 2500}}, {Upright, Settling<-300, 0, 2000, 20>}, timer_cb_10163},
};

}  // namespace

std::span<const UnitScript> UnitsTurrets() { return kScripts; }
