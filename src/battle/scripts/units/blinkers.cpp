// Units that fade, blink, jump and hide.
#include "battle/scripts/units/unit_families.h"

namespace {

// Transforms under a veil, once or twice.
struct Veiled {
  int id;
  // Decides whether slot 1 goes on: unset, the chain ends there and the unit stays unveiled; set,
  // slots 2 and 3 add a second veil.
  bool twice;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: TransformToIdle(o), Veil(o), Sway(o, 40, 6000), SkillsOn(o), Arm(o, 1, 2000); break;
      case 1:
        Unveil(o);
        // Counted from slot 0, a double veil lifts at 2000 ms, falls again at 3000 and lifts for
        // good at 5000.
        if (twice) Arm(o, 2, 1000);
        break;
      case 2: Veil(o), Arm(o, 3, 2000); break;
      case 3: Unveil(o); break;
    }
  }
};
constexpr Veiled kVeiled[] = {{10181, false}, {10182, true}};
void timer_cb_10183(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: SkillsOn(o), OpenBoxes(o), Arm(o, 1, 1000); break;
    case 1: Circle(o, {320, 886}, 50), Arm(o, 2, 2000); break;
    case 2: Veil(o), Arm(o, 3, 2000); break;
    case 3: Unveil(o); break;
  }
}

void Fight(BarrageObj* o) { TransformToIdle(o), OpenBoxes(o), SkillsOn(o); }
// Boxes and skills go off at once while the fade still has ms to run, so callers arm their next
// slot with the same ms.
void Vanish(BarrageObj* o, float ms) { FadeOut(o, ms), CloseAllBox(o), SkillsOff(o); }

void timer_cb_10185(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Fight(o), Arm(o, 1, 7000); break;
    case 1: Vanish(o, 1000), Arm(o, 2, 1000); break;
    case 2: Die(o); break;
  }
}

struct Jumper {
  int id;
  BS_Vec2 point;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: TransformToIdle(o), Arm(o, 1, 500), OpenBoxes(o); break;
      case 1: SkillsOn(o), Arm(o, 2, 1500); break;
      // Comes 2000 ms after slot 0 (500 + 1500) and changes only the position; boxes and skills
      // stay as the earlier slots left them.
      case 2: Place(o, point); break;
    }
  }
};
constexpr Jumper kJumpers[] = {{10187, {450, 850}}, {10188, {240, 800}}};

void timer_cb_10190(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: TransformToIdle(o), Arm(o, 1, 500), OpenBoxes(o); break;
    case 1: SkillsOn(o), ChangeTransparency(o, 1, 0.4f, 1500, 999); break;
  }
}

// Flickers in from the middle to its side, fights for seven seconds, and flickers out again.
struct Flicker {
  // The sign mirrors the pair about x = 320: with an aside of 80, side -1 stands at 240 and side 1
  // at 400.
  int id, side;
  void Show(BarrageObj* o, int aside, float ms) const {
    FadeIn(o, ms), Place(o, {float(320 + side * aside), 886});
  }
  void Start(BarrageObj* o) const { Show(o, 20, 250); }
  // Slots run straight through from 0 to 10. Boxes and skills are on only between slot 4 and slot
  // 5, so the flickers before and after the fight are mere show. The asides grow 20, 80, 150 on
  // the way in and shrink 80, 0 on the way out.
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0:
      case 2:
      case 7:
      // Shared by four steps, so the next slot has to be derived from the current one; a fixed
      // number here would break the chain.
      case 9: FadeOut(o, 250), Arm(o, slot + 1, 250); break;
      case 1:
      case 6: Show(o, 80, 250), Arm(o, slot + 1, 250); break;
      case 3: Show(o, 150, 500), Arm(o, 4, 500); break;
      case 4: Fight(o), Arm(o, 5, 7000); break;
      case 5: Vanish(o, 500), Arm(o, 6, 500); break;
      case 8: Show(o, 0, 250), Arm(o, 9, 250); break;
      case 10: Die(o); break;
    }
  }
};
constexpr Flicker kFlickers[] = {{10226, -1}, {10227, 1}};
void Enter_10226(BarrageObj* o) { CloseAllBox(o), ShieldWith(o, 514, "jishen"); }

// What a fast unit leaves behind for a moment.
struct Image {
  int id, fade, life;
  void Start(BarrageObj* o) const {
    // The row in kScripts arms no timer for this family, so the end is armed here. Keep life at
    // least as long as fade, as in 200 and 210, or the image is cut off before it has faded.
    Fade(o, 0.7f, 0, float(fade)), Arm(o, 0, life);
    InitRelativeZorder(Unit(o), -1);
  }
  void operator()(BarrageObj* o, int) const { Die(o); }
};
constexpr Image kImages[] = {{10236, 100, 100}, {10263, 200, 210}};

// --- Bosses that hide and send others meanwhile ---

constexpr BS_Vec2 kMiddle{320, 886};
void Enter_10184(BarrageObj* o) { SetBloodCount(o, 2), CloseAllBox(o); }
void Return(BarrageObj* o, float ms) { Place(o, kMiddle), FadeIn(o, ms), OpenBoxes(o), SkillsOn(o); }

// Slots 0 and 1 are the entrance and must return before the switch, since their remainders would
// match the hiding cases. From slot 2 on, each three slots make one round: vanish, wait outside
// while another unit fights, return. Slots 2 to 16 give five rounds.
void timer_cb_10184(BarrageObj* o, int slot) {
  if (slot == 0) return TransformToIdle(o), Arm(o, 1, 500), OpenBoxes(o);
  if (slot == 1) return SkillsOn(o), Arm(o, 2, 1500);
  switch (slot % 3) {
    case 2:
      Vanish(o, 1500), Arm(o, slot + 1, 1500);
      // From the second round on it is put back in the middle as it fades; the first time it
      // vanishes from wherever it roams.
      if (slot > 2) Place(o, kMiddle);
      break;
    case 0: Place(o, {800, 886}), Summon(o, 0, 1), Arm(o, slot + 1, 7000); break;
    case 1:
      Return(o, 1500);
      // Slot 16 is the last return: nothing more is armed, and the boss stays and sways. The pause
      // after slot 13, before the last hiding, is 8000 ms instead of 5000.
      slot < 16 ? Arm(o, slot + 1, slot == 13 ? 8000 : 5000) : Sway(o, 30, 5000);
      break;
  }
}

// Fires from six places and can't be hit.
void timer_cb_10228(BarrageObj* o, int slot) {
  constexpr BS_Vec2 places[] = {{220, 886}, {440, 786}, {300, 986}, {120, 686}, {450, 910}};
  // Must be caught before the switch: slot 0 would fall into case 0 and read places[-1].
  if (slot == 0) return SkillsOn(o), Arm(o, 1, 1000);
  // 17 % 3 is 2, so without this line the unit would be placed outside once more and go on to slot
  // 18, past the end of places.
  if (slot == 17) return Die(o);
  switch (slot % 3) {
    case 1: FadeOut(o, 500), SkillsOff(o), Arm(o, slot + 1, 500); break;
    case 2: Place(o, {800, 1200}), Arm(o, slot + 1, 2000); break;
    // Slot 3 takes places[0] and slot 15 takes places[4]. With the post it entered at, that makes
    // six. A new place needs the closing slot 17 moved up by three.
    case 0: SkillsOn(o), FadeIn(o, 500), Place(o, places[slot / 3 - 1]), Arm(o, slot + 1, 500); break;
  }
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {kVeiled, 211, {{0, 1000}}, {Closed, FadingIn<1000>, Upright}},
    {10183, 211, {{0, 1000}}, {Closed, FadingIn<1000>, Upright}, timer_cb_10183},
    {10184, 211, {{0, 1000}}, {FirstFrame<Enter_10184>, FadingIn<1000>, Upright, Roaming}, timer_cb_10184},
    {10185, 211, {{0, 500}}, {Closed, FadingIn<500>, Upright, Placed<120, 886>}, timer_cb_10185},
    {10186, 211, {{0, 500}}, {Closed, FadingIn<500>, Upright, Placed<520, 886>}, timer_cb_10185},
    {kJumpers, 211, {{0, 1000}}, {Closed, FadingIn<2000>, Upright}},
    {10190, 211, {{0, 1000}}, {Closed, FadingIn<1000>, Upright}, timer_cb_10190},
    {10225, 211, {{0, 1000}}, {FirstFrame<Enter_10184>, FadingIn<1000>, Upright, Roaming}, HideFiveTimes},
    {kFlickers, 211, {{0, 250}}, {FirstFrame<Enter_10226>, Upright}},
    {10228, 211, {{0, 500}}, {Closed, FadingIn<500>, Upright, Placed<320, 886>, Roaming}, timer_cb_10228},
    {kImages, 211, {}, {Closed, Upright, Shadowless}},
};

}  // namespace

// The span refers to a table with static lifetime, so it stays valid for the whole run.
std::span<const UnitScript> UnitsBlinkers() { return kScripts; }
