// A unit that breaks apart, ghosts that fade in and out, and flyers that brake, fire and go on.
#include "battle/scripts/units/cycles.h"
#include "battle/scripts/units/flights.h"

namespace {

// --- 58: tours three stations until its first form is broken, then patrols and fires ---

void FlyTo_58(BarrageObj* o, float speed, int event, BS_Vec2 station) {
  // The route starts from wherever the unit is, and the distance event reports the arrival to
  // AtStation_58 under the given event number.
  Route(o, speed, {Here(), {station.x, station.y}}), SetDisEvt(o, event, station, 10);
}
// Flights and pauses alternate: a timer slot starts a flight, and the arrival here arms the next
// slot. Event and slot numbers differ, as slot 0 leads to event 2, slot 2 to event 3 and slot 3 to
// event 4. After event 4, slots 5 and 6 fire and slot 1 begins the tour again.
void AtStation_58(BarrageObj* o, int event) {
  switch (event) {
    case 0: Cruise(o, 0), Arm(o, 1, 2000), Upright(o); break;
    case 1: Cruise(o, 0), Skill(o, 1), Arm(o, 16, 1000), Arm(o, 0, 4000); break;
    case 2: Cruise(o, 0), Skill(o, 1), Arm(o, 16, 500), Arm(o, 2, 4000); break;
    // The unit arrives at (320, 650) and circles (320, 800), so it starts 150 below the centre.
    // Slot 3 ends the circle 3200 ms later.
    case 3: Halt(o), Circle(o, {320, 800}, 100), Arm(o, 4, 200); break;
    case 4: Halt(o), Arm(o, 5, 500); break;
  }
}
// Slot 9 is what starts the patrol, so a pending one is cancelled too, or the halted unit could
// set off again.
void Halt_58(BarrageObj* o) { Stop(o, 9), BreakRouting(o), Halt(o); }
// Slots 0 to 6 and 15 to 17 belong to the first form, the rest to the second. There, after 19 and
// 7, slots 8 and 10 to 14 repeat, while slot 9 resumes the patrol on the side.
void timer_cb_58(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: FlyTo_58(o, 100, 2, {320, 800}); break;
    case 1: FlyTo_58(o, 100, 1, {320, 950}); break;
    case 2: FlyTo_58(o, 100, 3, {320, 650}); break;
    case 3: SetAngleSpeed(o, 0), EndCircle(o), FlyTo_58(o, 50, 4, {320, 800}); break;
    case 4: Skill(o, 4), Arm(o, 3, 3000); break;
    case 5: Skill(o, 5), Arm(o, 15, 500), Arm(o, 6, 4000); break;
    case 6: Skill(o, 7), Arm(o, 1, 2000); break;
    case 7: SetUseSkill(1), Arm(o, 8, 1800), Arm(o, 9, 1000), OpenBoxes(o, 1); break;
    case 8: Skill(o, 8), Arm(o, 10, 6000); break;
    case 9: Patrol(o, 100, {{120, 800}, {520, 800}}); break;
    case 10: Halt_58(o), Skill(o, 9), Skill(o, 15), Arm(o, 11, 4000), Arm(o, 9, 2000); break;
    case 11: Halt_58(o), Skill(o, 13), Arm(o, 12, 3000); break;
    case 12: Skill(o, 14), Arm(o, 13, 2000), Arm(o, 9, 3000); break;
    // The counter is cleared for the three runs of slot 14, which see 0, 1 and 2. The third one
    // finds 2 and arms slot 8 for the next round; without the reset, later rounds would arm it at
    // the first run.
    case 13: Skill(o, 10), IntVar(o, 0) = 0, Arm(o, 18, 400), Arm(o, 14, 2500, 3); break;
    case 14:
      Skill(o, 12);
      if (Count(o, 0) >= 2) Arm(o, 8, 3000);
      break;
    case 15: Skill(o, 6); break;
    case 16: Skill(o, 2), Arm(o, 17, 1000); break;
    case 17: Skill(o, 3); break;
    case 18: Skill(o, 11); break;
    case 19: Play(o, "jieti", "daiji_2"), SetUseSkill(0), Arm(o, 7, 3000); break;
  }
}
// Breaking a box in form 0 ends the tour and starts the change to the second form. In another form
// the box is closed and nothing else happens.
void BoxBroken_58(BarrageObj* o, int box) {
  CloseBoxById(o, static_cast<unsigned char>(box));
  if (GetCurrentForm(o) != 0) return;
  // These are the slots of the tour. One added to it has to be listed here as well, or it could
  // still fire in the middle of the second form.
  for (const int slot : {0, 1, 2, 3, 4, 5, 6, 15, 16, 17}) Stop(o, slot);
  // A station event left in place could arm tour slots again after they were stopped.
  BreakRouting(o), DelAllDisEvt(o), StopAutoRotation(o), Upright(o), SetAngle(o, 0);
  // The move takes 500 ms, so the change of form in slot 19 begins after it.
  EndCircle(o), Settle(o, {320, 800}, 500), Arm(o, 19, 600);
}
void Await_58(BarrageObj* o) {
  // The table gives this unit no timers. Event 0, raised as it comes to (320, 800) from its entry
  // flight, is what sets the tour going.
  SetDisEvtHandler(o, AtStation_58), SetDisEvt(o, 0, {320, 800}, 20), SetBoxDestroyHandler(o, BoxBroken_58);
}
void Enter_58(BarrageObj* o) {
  SetBloodCount(o, 4), SetBoxInfo(o, {{50}, {50}}), Play(o, "bianxing", "daiji");
}

// --- Ghosts ---

// Rocks from where it is to one side and to the other.
void Rock(BarrageObj* o, float speed, float first) {
  // The sign of first picks the side visited first. From x = 200 with first = 100 it goes to 300
  // and then to 100, at the same height.
  const BS_Vec2 at = GetPos(o);
  Patrol(o, speed, {Here(), {at.x + first, at.y}, {at.x - first, at.y}});
}
// Slot 2 is armed for the moment the fade ends, so a handler that uses this must let slot 2 remove
// the unit, as those of 59 and 61 do.
void EndRocking(BarrageObj* o, int fade) {
  BreakRouting(o), Halt(o), FadeOut(o, float(fade)), Arm(o, 2, fade);
}

void timer_cb_59(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // Sets off towards the middle: from 200 to 300 first, from 440 to 340. A ghost at exactly
      // 320 does not rock and does not get slot 1, so it stays without this timed end.
      if (GetPosX(o) != 320) Rock(o, 50, GetPosX(o) < 320 ? 100 : -100), Arm(o, 1, 25000);
      break;
    case 1: EndRocking(o, 3000); break;
    case 2: Die(o); break;
    case 3: SkillsOn(o); break;
    case 4: OpenBoxes(o); break;
  }
}
void timer_cb_61(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Rock(o, 100, 100), Arm(o, 1, 40000), SkillsOn(o); break;
    case 1: EndRocking(o, 500); break;
    case 2: Die(o); break;
    case 3: Skill(o, 2); break;
  }
}

void GlideInward_62(BarrageObj* o) {
  Fade(o, 1, 0.5f, 1000, 2), Cruise(o, 100), SkillsOn(o);
  const BS_Vec2 at = GetPos(o);
  // In the middle there is no inward side, so the ghost just goes on with the cruise set above.
  if (at.x == 320) return;
  // The post lies 150 inward and 100 higher: from (200, 900) it is (350, 1000), from (440, 900) it
  // is (290, 1000).
  const BS_Vec2 post = at + BS_Vec2{at.x < 320 ? 150.f : -150.f, 100};
  Follow(o, {Here(), {post.x, post.y, at.x < 320 ? 2 : 1}});
  AwaitAt(o, post, [](BarrageObj* unit, int) { BreakRouting(unit), Rest(unit); });
}
void timer_cb_62(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: GlideInward_62(o); break;
    case 1: FadeOut(o, 3000), Arm(o, 2, 3000); break;
    case 2: Die(o); break;
    case 3: Skill(o, 1); break;
  }
}
// Also serves 67, whose table row arms slot 0 alone. That ghost starts to fade after 1 s and is
// gone after 4 s, without having its skills turned on here.
void timer_cb_63(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: FadeOut(o, 3000), Arm(o, 1, 3000); break;
    case 1: Die(o); break;
    case 2: SkillsOn(o); break;
  }
}

// --- Flyers ---

void timer_cb_60(BarrageObj* o, int) { Move(o, {-100, 0}, {-300, 0}); }
// Curves down to a post 200 to the left and 450 below its start, so from (600, 1300) to (400,
// 850). There it rests, fires, and after 12 s slot 0 sends it off to the left.
void FlyIn_60(BarrageObj* o) {
  const BS_Vec2 post = GetPos(o) + BS_Vec2{-200, -450};
  Route(o, 150, {Here(1), {post.x, post.y, 1}}), SetSpeedAcc(o, {0, 1200});
  AwaitAt(o, post,
          [](BarrageObj* unit, int) { BreakRouting(unit), Rest(unit), SkillsOn(unit), Arm(unit, 0, 12000); });
}

void timer_cb_64(BarrageObj* o, int slot) {
  if (slot == 0) Halt(o), Arm(o, 1, 6000);
  if (slot == 1) Leave(o, {0, -80});
}
void FlyIn_64(BarrageObj* o) {
  // Flies towards the middle. At exactly 320 it keeps the motion it has.
  if (GetPosX(o) != 320) Move(o, {GetPosX(o) < 320 ? 200.f : -200.f, 0});
}

// Down and inward on a curve, and on the way that it came from.
void timer_cb_66(BarrageObj* o, int) {
  // The side is taken from the starting x kept by FlyIn_66, as the unit may have crossed the
  // middle by now: from 200 at speed 150 it is at 350 after a second, and its present place would
  // give the opposite push.
  const int from = IntVar(o, 1);
  if (from != 320) SetSpeedAcc(o, {from < 320 ? 300.f : -300.f, -200});
}
void FlyIn_66(BarrageObj* o) {
  IntVar(o, 1) = int(GetPosX(o));
  // The speed of -150 is used up by the push of 150 in one second, just when slot 0 gives the next
  // push.
  if (GetPosX(o) != 320) Move(o, {GetPosX(o) < 320 ? 150.f : -150.f, -150}, {0, 150});
}

// Rand(2) gives 0 or 1, so the sweep lasts 1500 or 2500 ms before slot 2 ends it.
void Pause_68(BarrageObj* o) { Arm(o, 2, 1500 + 1000 * Rand(2)); }
void timer_cb_68(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // The second call is a fallback: || runs it when the first returns false, so a unit without
      // "animation1" can use "attack_2" with the same skill.
      Sweep(o, kRightward), Pause_68(o), PlayAndFire(o, "animation1", 1) || PlayAndFire(o, "attack_2", 1);
      break;
    case 1: Sweep(o, kLeftward), Pause_68(o), PlayAndFire(o, "animation2", 2); break;
    // The random number is itself a slot: 0 sweeps to the right next, 1 to the left.
    case 2: EndSweep(o), Arm(o, Rand(2), 3000), PlayAndFire(o, "attack_1", 3); break;
    case 3: KeepHeight(o), Arm(o, 0, 1500); break;
  }
}

void Await_69(BarrageObj* o) {
  // The unit falls straight down, so its own x is used for the point at which the skills go off.
  AwaitAt(o, {GetPosX(o), 400}, [](BarrageObj* unit, int) { SkillsOff(unit); });
}
// Drops at 1000 for 200 ms, about 200 units, and then slows to 100 and begins to fire.
constexpr Flight kDive[] = {{69, {0, -1000}, 200, {{{0, -100}, kSame, 0, SkillsOn}}}};

// clang-format off
constexpr Flight kFiringFlight[] = {{65, {300, 0}, 1000, {Push({-150, 0}, 2000), {{0, -160}, {300, 0}}}}};
constexpr Flight kFlights[] = {
    {71, {200, 0}, 1000, {{kSame, kSame, 500, SkillsOn}, Push({400, 0}, 333), Coast()}},
    {73, {-200, 0}, 1000, {{kSame, kSame, 500, SkillsOn}, Push({-400, 0}, 333), Coast()}},
};
// The first push cancels the entry speed, so the unit stands while it fires: 70 enters at -400 and
// gains 600 * 0.666 = 400. For 72, -600 * 0.5 = -300 stops it, and the later +600 for 500 ms sends
// it back at 300. A change of speed, push or time needs the others adjusted.
constexpr Flight kUprightFlights[] = {
    {70, {0, -400}, 1000, {Push({0, 600}, 666), Coast(3000, FireIn<1000>), Push({0, -600}, 333), Coast()}},
    {72, {300, 0}, 1833, {Push({-600, 0}, 500), Coast(3000, FireIn<1000>), Push({600, 0}, 500), Coast()}},
    {74, {-300, 0}, 1833, {Push({600, 0}, 500), Coast(3000, FireIn<1000>), Push({-600, 0}, 500), Coast()}},
    {75, {-400, 0}, 875, {Push({800, 0}, 500), Stay(4000, FireIn<2000>), Push({800, 0}, 500), Coast()}},
};
// The fade takes 3000 ms, and 59, which starts closed, opens its boxes in slot 4 at the same 3000
// ms. Keep the two equal.
void Ghost(BarrageObj* o) { FadeIn(o, 3000), Upright(o); }

constexpr UnitScript kScripts[] = {
    {58, 208, {}, {Moving<0, -300>, Await_58, FirstFrame<Enter_58>}, timer_cb_58},
    {59, 211, {{0, 2000}, {3, 2000}, {4, 3000}}, {Ghost, Closed}, timer_cb_59},
    {60, 206, {}, {Upright, FlyIn_60}, timer_cb_60},
    {61, 211, {{0, 6000}, {3, 4000}}, {Ghost}, timer_cb_61},
    {62, 211, {{0, 3000}, {1, 26000}, {3, 3000}}, {Ghost}, timer_cb_62},
    {63, 211, {{0, 20000}, {2, 3000}}, {Ghost}, timer_cb_63},
    {67, 211, {{0, 1000}}, {Ghost}, timer_cb_63},
    {64, 206, {{0, 1500}}, {Upright, SkillsOn, FlyIn_64}, timer_cb_64},
    {66, 206, {{0, 1000}}, {SkillsOn, FlyIn_66}, timer_cb_66},
    {68, 211, {{3, 800}}, {Upright, SettleAbove}, timer_cb_68},
    {kDive, 208, {}, {Await_69}},
    {kFiringFlight, 206, {}, {SkillsOn}},
    {kFlights, 208},
    {kUprightFlights, 208, {}, {Upright}},
};
// clang-format on

}  // namespace

std::span<const UnitScript> Units58To75() { return kScripts; }
