// Enemies that fly in and sway, take off, transform, or turn toward the hero, and fire their skills in turn.
#include "battle/scripts/units/flights.h"
#include "battle/scripts/units/ground.h"

namespace {

// Timer slots drive these units through an entry, a change of form or a take-off, and then into a
// repeated attack. SkillInTurn is the shared way to fire: the unit's own count modulo 3, plus 1,
// walks through skills 1 to 3 and starts over. Several handlers use slot 0 as a poll which waits
// for the entry to end, then stops itself and arms the attack slots. Unit 285 also works with the
// stage through scene values: it reads its place at setup and gives it back when it dies.
void SkillInTurn(BarrageObj* o, float value = 0) { Skill(o, Count(o, 0) % 3 + 1, value); }
void Bob(BarrageObj* o) { Sway(o, 30, 4000, kUpAndDown); }

void AttackAndSway(BarrageObj* o) { SkillsOn(o), Attack(o, 1, kAskBoth), Sway(o, 50, 6000); }
// The delay is 0, 1, 2 or 3 whole seconds, so the shot falls within the 4000 ms that 279 coasts.
void FireSometime(BarrageObj* o) { Arm(o, kFireSlot, Rand(4) * 1000); }
void LeaveAbove(BarrageObj* o) { LeaveBattle(o, {GetPosX(o), 1536}); }
// clang-format off
constexpr Flight kBraking[] = {
    {277, {400, 0}, 875, {Push({-800, 0}, 500), Stay(2000), Then(0, SwayAndFire)}},
    {278, {0, -300}, 1666, {Push({0, 600}, 500), Coast(1000), Then(0, AttackAndSway)}},
    {279, {0, -300}, 1333, {Push({0, 600}, 500), Coast(4000, FireSometime), Then(0, LeaveAbove)}},
};
// clang-format on

void timer_cb_280(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // Polled every 100 ms while it comes down; stopping slot 0 makes the summoning start once.
      if (IsBelow(o, 1100)) Arm(o, 1, 10), Stop(o, 0);
      break;
    // Slot 2 comes every three seconds, and slot 3 follows it by 500 ms, so one summoning is
    // finished before the next begins.
    case 1: Arm(o, 2, 3000, 99); break;
    case 2: Play(o, "gongji", "start"), Arm(o, 3, 500); break;
    case 3: Summon(o, 0); break;
  }
}
void Lean_280(BarrageObj* o) { SetAngle(o, -30); }  // radians: as if 81 degrees

void timer_cb_281(BarrageObj* o, int slot) {
  static constexpr DrivingBy kPassage{"jishenshang", 400, 200, 50, 500, 600};
  // Slot 0 is this handler's own wait for the drive to end. The other slots belong to kPassage, so
  // their numbers can't be changed here alone.
  if (slot != 0) return kPassage(o, slot);
  if (!IsTankMoveDone(o)) return;
  // Slot 0 is stopped in the same step, otherwise the next poll would transform it and arm the
  // three slots again.
  TransformToIdle(o), Arm(o, 1, 500), Arm(o, 2, 1500, 65535), Arm(o, 6, 100, 65535), Stop(o, 0);
}
void Enter_281(BarrageObj* o) { SetAsTank(o, "jishenshang", "jishenxia"), Drive(o, {50, -100}, 200, 270); }

// --- 282 and 285: take off from the ground, growing ---

void Grow(BarrageObj* o) { SetScale(o, GetScale(o) + 0.1f); }
void timer_cb_282(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: LiftOff(o), StartShiftMove(o, GetPos(o) + BS_Vec2{300, 100}, 200), Arm(o, 1, 1500); break;
    case 1: Sway(o, 100, 6000, kSideways), Arm(o, 3, 1000); break;
    case 2: Grow(o); break;
    case 3:
      // The sway from slot 1 has to end first, or it would go on pulling at the unit along the
      // route.
      StopHarmonic(o),
          StartAlgRouting(o, {{120, 850}, {520, 600}, {120, 500}, {320, 600}}, 1, 2000, 500, nullptr);
      break;
  }
}

// "var12" is the place that it was called to, "var11" has a decimal digit for each.
void FlyToPlace_285(BarrageObj* o) {
  static constexpr BS_Vec2 kPlaces[] = {{250, 700}, {400, 700}, {120, 800}, {520, 800}};
  const int place = IntVar(o, 0);
  // A place outside 1 to 4 has no entry in the table; such a unit stays where it lifted off and
  // still goes on to slot 1.
  if (place >= 1 && place <= 4) StartShiftMove(o, kPlaces[place - 1], 400);
}
void timer_cb_285(BarrageObj* o, int slot) {
  switch (slot) {
    // The slots run 0, 4, 1, at 1000, 1500 and 2500 ms; slot 2 is taken by the growing.
    case 0: LiftOff(o), Arm(o, 4, 500); break;
    case 1: SetAngle(o, 0), Upright(o), Sway(o, 50, 4000, kSideways), SkillsOn(o); break;
    case 2: Grow(o); break;
    case 4: FlyToPlace_285(o), Arm(o, 1, 1000); break;
  }
}
// The place is copied at setup because the scene value is shared, and by take-off or death it may
// belong to another unit.
void KeepPlace_285(BarrageObj* o) { IntVar(o, 0) = GetSceneValue("var12"); }
void FreePlace_285(BarrageObj* o) {
  static constexpr int kDigits[] = {1000, 100, 10, 1};
  const int place = IntVar(o, 0);
  if (place < 1 || place > 4) return;
  // With 1101 taken and place 2, the digit is 100: 1101 / 100 is 11, its last digit is 1, so 1001
  // is written back. With place 3 the digit found is 0 and nothing changes; subtracting there
  // would borrow from its neighbour and spoil the other places.
  const int taken = GetSceneValue("var11"), digit = kDigits[place - 1];
  if (taken / digit % 10 > 0) SetSceneValue("var11", taken - digit);  // the caller's death frees them all
}

void timer_cb_283(BarrageObj* o, int) { Sway(o, 150, 6000, kSideways), SkillsOn(o); }
void timer_cb_284(BarrageObj* o, int) { Sway(o, 150, 6000), SkillsOn(o); }
void FlyIn_283(BarrageObj* o) { SettleBy(o, {0, float(-400 - Rand(300))}, 3000); }
void FlyIn_284(BarrageObj* o) {
  // The goal lies between 160 and 480 across and between 600 and 900 up.
  const int x = 480 - Rand(320), y = 900 - Rand(300);
  Settle(o, {float(x), float(y)}, 4000);
}

// --- 286 to 290, 298 to 300: dash a short way, then play and fire ---

void DashInward(BarrageObj* o) { Settle(o, Inward(o, 600), 500, 20); }
void timer_cb_286(BarrageObj* o, int) { PlayKnown(o, "attack", "start"), SkillsOn(o); }
void timer_cb_287(BarrageObj* o, int) { Bob(o), Attack(o, 1, kAskBoth), SkillsOn(o); }
void timer_cb_289(BarrageObj* o, int) { Bob(o), SkillsOn(o); }
void timer_cb_290(BarrageObj* o, int slot) {
  // From here slot 1 repeats every two seconds, so the transformation has that long before the
  // first attack.
  if (slot == 0) Transform(o), Arm(o, 1, 2000, 9999999);
  if (slot == 1) Attack(o, 3, kAskBoth), SkillInTurn(o);
}
void timer_cb_298(BarrageObj* o, int slot) {
  if (slot == 0) TransformTwice(o), Arm(o, 1, 2000, 9999999);
  if (slot == 1) SkillInTurn(o);
}
void timer_cb_299(BarrageObj* o, int) { SkillsOn(o), Halt(o), Bob(o); }
// Slot 1 comes once at 1100 ms and slot 0 first at 2000, so it is already bobbing when it fires.
void timer_cb_300(BarrageObj* o, int slot) { slot == 0 ? SkillInTurn(o) : Bob(o); }

// --- 291 to 296: begin once they have entered ---

struct Entered {
  int id;
  // EnterOnArc reads this from the unit's own row through MemberOf.
  float speed;
  Deed arrive;
  // Null means that nothing repeats, and arrive has to start whatever firing there is.
  void (*fire)(BarrageObj*, float) = nullptr;  // every two seconds
  void operator()(BarrageObj* o, int slot) const {
    // The angle is read at each shot, so a unit that turns fires along its present direction.
    if (slot == 1) return fire(o, GetAngle(o));
    if (!BattleAlgIsDone(o)) return;
    Stop(o, 0), arrive(o);
    // Slot 1 calls fire without testing it, so it must stay unarmed when fire is null.
    if (fire) Arm(o, 1, 2000, 65535);
  }
};
// Drops the angle, so the skill gets the default value of 0.
void NextSkill(BarrageObj* o, float) { SkillInTurn(o); }
void FirstSkill(BarrageObj* o, float angle) { Skill(o, 1, angle); }
void BobAndFire(BarrageObj* o) { Bob(o), SkillsOn(o); }
void TransformAndTurn(BarrageObj* o) { TransformTwice(o), StartArmHero(o); }
constexpr Entered kOnArc[] = {{291, 1000, SkillsOn},
                              {292, 1500, BobAndFire},
                              {293, 1000, TransformTwice, NextSkill},
                              {294, 1000, Bob, NextSkill}};
constexpr Entered kFromSide[] = {{295, 1000, TransformAndTurn, SkillInTurn},
                                 {296, 1000, StartArmHero, FirstSkill}};
void EnterOnArc(BarrageObj* o) {
  // The last argument is true for a unit that starts right of the middle, x 320.
  Roaming(o), EnterBattleAsArc(o, 786, MemberOf<Entered>(o).speed, GetPosX(o) > 320);
}
void EnterFromSide(BarrageObj* o) { StartShiftMove(o, Inward(o, 600), 1000); }

// Blinks at four points around where it was made.
void timer_cb_297(BarrageObj* o, int slot) {
  // Offsets from the kept point and not from the last step, so they don't add up.
  static constexpr BS_Vec2 kSteps[] = {{-100, 0}, {0, 100}, {100, 0}, {0, -100}};
  // Slots 0 to 3 are also the index into kSteps. They follow at 200 ms, the first at 10 ms, so
  // slot 4 comes at 810 ms and slot 5 at 1060.
  if (slot < 4) Place(o, Kept(o, 0) + kSteps[slot]), Fade(o, 0, 1, 100, 2), Arm(o, slot + 1, 200);
  // It reappears at the last of the four points, 100 below where it was made.
  if (slot == 4) FadeIn(o, 250), TransformTwice(o), Arm(o, 5, 250);
  if (slot == 5) SkillsOn(o), OpenBoxes(o);
}
// The place must be kept before slot 0 runs, which reads it for the first step.
void Hide_297(BarrageObj* o) { Keep(o, 0, GetPos(o)), SetTransparency(o, 0); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {kBraking, 208, {}, {Upright}},
    {280, 208, {{0, 100, 10000}}, {Upright, Lean_280}, timer_cb_280},
    {281, 208, {{0, 100, 2000}}, {Turned<0>, FirstFrame<Enter_281>}, timer_cb_281},
    {282, 208, {{0, 1000}, {2, 20, 8}}, {Turned<0>, Scaled<20>}, timer_cb_282},
    {283, 208, {{0, 2500}}, {Upright, FlyIn_283}, timer_cb_283},
    {284, 208, {{0, 2500}}, {Upright, FlyIn_284}, timer_cb_284},
    {285, 208, {{0, 1000}, {2, 20, 8}}, {KeepPlace_285, Upright, Turned<0>, Scaled<20>, OnDead<FreePlace_285>}, timer_cb_285},
    {286, 208, {{0, 510}}, {Upright, Settling<0, -600, 500, 20>}, timer_cb_286},
    {287, 208, {{0, 510}}, {Upright, Settling<0, -600, 500, 20>}, timer_cb_287},
    {288, 208, {{0, 510}}, {Upright, DashInward}, timer_cb_286},
    {289, 208, {{0, 510}}, {Upright, DashInward}, timer_cb_289},
    {290, 208, {{0, 510}}, {Upright, Settling<0, -600, 500, 20>}, timer_cb_290},
    {kOnArc, 208, {{0, 100, 9999999}}, {EnterOnArc}},
    {kFromSide, 208, {{0, 100, 999999}}, {Upright, EnterFromSide}},
    {297, 208, {{0, 10}}, {Hide_297, Closed}, timer_cb_297},
    {298, 208, {{0, 1100}}, {Upright, DashInward}, timer_cb_298},
    {299, 208, {{0, 1000}}, {Upright, DashInward}, timer_cb_299},
    {300, 208, {{0, 2000, 999999}, {1, 1100}}, {Upright, Settling<0, -600, 500, 20>}, timer_cb_300},
};
// clang-format on

}  // namespace

std::span<const UnitScript> Units277To300() { return kScripts; }
