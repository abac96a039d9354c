// Units under a shield, bombers, and units that fade in before they can be hit.
#include "battle/scripts/units/unit_families.h"

namespace {

// The bombers end like this.
void Burst(BarrageObj* o) { PlayGlobalEffect(o, 702), Skill(o, 1); }

void timer_cb_10160(BarrageObj* o, int slot) {
  switch (slot) {
    // Stops after 350 to 1099 ms, so bombers that start together halt at different heights.
    case 0: Move(o, {0, -800}), Arm(o, 1, 350 + Rand(750)); break;
    case 1: Halt(o), Arm(o, 2, 1500), Play(o, "start", "attack_2"); break;
    // Death comes 100 ms after the burst, not in the same step.
    case 2: Burst(o), Arm(o, 3, 100); break;
    case 3: Die(o); break;
  }
}
void timer_cb_10164(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Move(o, {0, -600}), Arm(o, 1, 1000); break;
    case 1: Halt(o), Arm(o, 2, 1500), Play(o, "attack_1", "attack_2"); break;
    // Slot 3 comes first, at 100 ms, and slot 4 at 200. The summons needs the unit before it dies.
    case 2: Burst(o), Skill(o, 2), Arm(o, 4, 200), Arm(o, 3, 100); break;
    case 3: Summon(o, 0, 1, 2, 3); break;
    case 4: Die(o); break;
  }
}
struct GrowingBomber {
  int id;
  BS_Vec2 speed;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Move(o, speed), Arm(o, 2, 1500); break;
      // Armed by the table alone: five runs 20 ms apart add 0.5 to the scale, the last when slot 0
      // is due.
      case 1: SetScale(o, GetScale(o) + 0.1f); break;
      // With the first 100 ms the burst comes at 100 + 1500 + 1500 = 3100 ms and the end at 3200.
      case 2: Halt(o), Arm(o, 3, 1500), Play(o, "attack_1", "attack_2"); break;
      case 3: Burst(o), Arm(o, 4, 100); break;
      case 4: Die(o); break;
    }
  }
};
constexpr GrowingBomber kGrowingBombers[] = {
    {10165, {100, 100}}, {10166, {-100, -100}}, {10167, {-100, 100}}, {10168, {100, -100}}};

// The common first step after a fade-in. It arms slot 1, so a handler that calls it needs a slot 1
// that goes on from there.
void Appear(BarrageObj* o, int ms) { TransformToIdle(o), Arm(o, 1, ms), OpenBoxes(o); }

// Slides aside, hardly seen and silent.
struct Sidestepper {
  int id;
  BS_Vec2 speed;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Appear(o, 500); break;
      case 1: SkillsOn(o), Arm(o, 2, 500); break;
      // Slot 3 has to take back all three: the veil, the speed and the silence.
      case 2: Veil(o), Move(o, speed), Arm(o, 3, 1000), SkillsOff(o); break;
      case 3: Unveil(o), Halt(o), SkillsOn(o); break;
    }
  }
};
constexpr Sidestepper kSidesteppers[] = {{10173, {150, 0}}, {10174, {-150, 0}}};

// Vanishes and shows up elsewhere, six times.
void timer_cb_10175(BarrageObj* o, int slot) {
  constexpr BS_Vec2 places[] = {{320, 1000}, {220, 850}, {340, 850}, {460, 780}, {180, 1000}, {320, 900}};
  if (slot == 0) return Appear(o, 800);
  // Slots 0 and 1 are dealt with before the division by three. Slot 1 would otherwise reach the
  // last case with 1 / 3 - 1 = -1 as its index.
  if (slot == 1) return SkillsOn(o), Arm(o, 2, 5000);
  switch (slot % 3) {
    case 2: FadeOut(o, 1000), CloseAllBox(o), Arm(o, slot + 1, 800), SkillsOff(o); break;
    // Waits beyond the right edge for 5 seconds.
    case 0: Place(o, {900, 1000}), Arm(o, slot + 1, 5000); break;
    case 1:
      // Slot 4 takes place 4 / 3 - 1 = 0, slot 7 place 1, and so on to slot 19 with place 5.
      FadeIn(o, 1000), OpenBoxes(o), SkillsOn(o), Place(o, places[slot / 3 - 1]);
      // 19 is the slot of the sixth place, where the unit stays. Another place needs 22 here.
      if (slot < 19) Arm(o, slot + 1, 5000);
      break;
  }
}

// Only seen, never hit.
struct Phantom {
  int id, fadeIn, wait, stay;
  // With a stay of 0, slot 0 is skipped. 10178 begins to fade out after 200 ms and dies at 700,
  // while 10176 waits 1000, stays 1000 and dies at 2500.
  void Start(BarrageObj* o) const { FadeIn(o, float(fadeIn)), Arm(o, stay > 0 ? 0 : 1, wait); }
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Arm(o, 1, stay); break;
      case 1: FadeOut(o, 500), Arm(o, 2, 500); break;
      case 2: Die(o); break;
    }
  }
};
constexpr Phantom kPhantoms[] = {{10176, 2000, 1000, 1000}, {10177, 1000, 500, 500}, {10178, 200, 200, 0}};

void timer_cb_10179(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Appear(o, 500); break;
    case 1: SkillsOn(o), Sway(o, 40, 6000); break;
  }
}
void timer_cb_10180(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Appear(o, 500); break;
    case 1: SkillsOn(o), Arm(o, 2, 500); break;
    // Unlike the sidesteppers it keeps its skills on under the veil, and the sway goes on after
    // slot 3 lifts it.
    case 2: Veil(o), Sway(o, 40, 6000), Arm(o, 3, 3000); break;
    case 3: Unveil(o); break;
  }
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {10155, 208, {}, {Moving<0, -120>, Shielded}},
    {10156, 208, {}, {Moving<0, -70>, SpinningAt<90>, Shielded}},
    {10157, 208, {}, {Moving<0, -160>, Shielded}},
    {10160, 208, {{0, 10}}, {}, timer_cb_10160},
    {10164, 208, {{0, 10}}, {}, timer_cb_10164},
    {kGrowingBombers, 208, {{0, 100}, {1, 20, 5}}, {Turned<0>, Scaled<20>}},
    {kSidesteppers, 211, {{0, 1000}}, {Closed, FadingIn<2000>, Upright}},
    {10175, 211, {{0, 1500}}, {Closed, FadingIn<3000>, Upright, Roaming}, timer_cb_10175},
    {kPhantoms, 211, {}, {Closed, Upright}},
    {10179, 211, {{0, 1000}}, {Closed, FadingIn<1000>, Upright}, timer_cb_10179},
    {10180, 211, {{0, 1000}}, {Closed, FadingIn<1000>, Upright}, timer_cb_10180},
};

}  // namespace

std::span<const UnitScript> UnitsShielded() { return kScripts; }
