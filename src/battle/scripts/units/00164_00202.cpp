// Units that wait for the stage or leave others behind, ones that show their animations, and two tanks.
#include "battle/scripts/units/flights.h"
#include "battle/scripts/units/ground.h"

namespace {

// Slots 0 and 1 arm each other: a second with the skills off, then two seconds with them on. The
// first run comes at 510 ms, just after the 500 ms entrance.
void timer_cb_164(BarrageObj* o, int slot) {
  if (slot == 0) OpenBoxes(o), Sway(o, 50, 4000), SkillsOff(o), Arm(o, 1, 1000);
  if (slot == 1) Attack(o, 1, kAskBoth), SkillsOn(o), Arm(o, 0, 2000);
}
void Enter_164(BarrageObj* o) { SetBloodCount(o, 1), CloseAllBox(o); }

constexpr Flight kClimb[] = {{165, {0, 20}, 1000, {{{0, 500}, kSame}}}};

// Tells the stage by "var11" that it is there, and goes when that answers by "var12".
void timer_cb_166(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: SetSceneValue("var11", 1), Arm(o, 1, 100, 9999999); break;
    case 1:
      if (GetSceneValue("var12") != 1) break;
      // Slot 1 polls every 100 ms, so it has to be stopped here, or the animation and the fade
      // would begin anew at each run and slot 2 be armed again.
      Stop(o, 1), Play(o, "attack_1", "start_1"), FadeOut(o, 2500), Arm(o, 2, 1510);
      break;
    case 2: Die(o); break;
  }
}
// The skill switch goes off for as long as this unit lives, and LeaveSix_166 puts it back on at
// its death.
void FadeIn_166(BarrageObj* o) { FadeIn(o, 1500), SetUseSkill(0); }
void Enter_166(BarrageObj* o) {
  CloseAllBox(o), Play(o, "start_1"), SetBloodCount(o, 2), ShowBossBlood(false);
}
void LeaveSix_166(BarrageObj*) {
  // The places lie in pairs around the middle at 320: 245 and 395 are 75 away from it, 95 and 545
  // are 225 away. The two upper ones use entry 0, the other four entry 1.
  static constexpr struct {
    BS_Vec2 at;
    unsigned entry;
  } kPlaces[] = {{{245, 986}, 0}, {{395, 986}, 0}, {{95, 886}, 1},
                 {{545, 886}, 1}, {{245, 786}, 1}, {{395, 786}, 1}};
  for (const auto& place : kPlaces) SummonMonster(place.at, place.entry);
  SetUseSkill(1);
}

void timer_cb_167(BarrageObj* o, int) {
  PlayKnown(o, "start_1"), Sway(o, 20, 6000, kUpAndDown), SkillsOn(o), BarrageScaleTo(o, 1.3f, 1000);
}
// Adds to the value instead of setting it, so that several deaths can be told apart by their
// number.
void CountDeath_167(BarrageObj*) { SetSceneValue("var13", GetSceneValue("var13") + 1); }

// Opens up and shows one animation after the other.
struct Show {
  int id;
  // Whether EnterShow plays "start" first. It is false for 168, whose first pair already begins
  // with that animation.
  bool starts;
  std::initializer_list<const char*> acts;  // in pairs: once, and what follows it
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 0) OpenBoxes(o);
    // A slot stands for a pair, so its strings are at 2 * slot and the one after: slot 1 of 168
    // gives "bianxing" and then "idle2". An odd number of strings would break this.
    const char* const* act = acts.begin() + 2 * slot;
    Play(o, act[0], act[1]);
    // Six strings make three pairs, so slot 2 leads to (2 + 1) % 3 = 0 and the show starts over.
    // With a single pair, as for 170, nothing is armed and the last animation stays.
    if (acts.size() > 2) Arm(o, (slot + 1) % (int(acts.size()) / 2), 5000);
  }
};
constexpr Show kShows[] = {
    {168, false, {"start", "idle1", "bianxing", "idle2", "attack", "idle2"}},
    {169, true, {"idle", "", "gongji_1", "idle", "bianxing_1", "start2", "bianxing_2", "idle2"}},
    {170, true, {"start", ""}},
    {171, true, {"attack", "start", "attack2", "start", "attack3", "start"}}};
void EnterShow(BarrageObj* o) {
  CloseAllBox(o), SetBloodCount(o, 4);
  if (MemberOf<Show>(o).starts) Play(o, "start");
}

void timer_cb_201(BarrageObj* o, int slot) {
  static constexpr Aiming kAiming{50, 1500, 500, 500};
  switch (slot) {
    case 0:
      // Slot 0 is stopped once the tank sets off, or it would drive anew every 100 ms. Slot 1
      // takes over the polling and waits for the end of the drive.
      if (IsBelow(o, 1000)) Drive(o, {0, -150}, 100, 315), Arm(o, 1, 100, 65535), Stop(o, 0);
      break;
    case 1:
      if (!IsTankMoveDone(o)) break;
      TransformToIdle(o), OpenBoxes(o), StartMuzzleAim(o, kGun, 30), Stop(o, 1);
      // Aiming and the next drive both begin two seconds after the transformation. kHold has no
      // case here and goes to kAiming.
      Arm(o, kHold, 2000), Arm(o, 5, 2000);
      break;
    case 5: Drive(o, {150, -150}, 100, 90); break;
    default: kAiming(o, slot);
  }
}
// The table polls slots 0 and 1 from the start, independently: below 1100 the tank opens and
// starts to aim, and further down, below 600, it drives off while the aiming cycle goes on.
void timer_cb_202(BarrageObj* o, int slot) {
  static constexpr Aiming kAiming{30, 1500, 500, 500, [](BarrageObj* tank) { FireAlong(tank, kGun); }};
  switch (slot) {
    case 0:
      if (IsBelow(o, 600)) Drive(o, {-150, 80}, 100, 0), Stop(o, 0);
      break;
    case 1:
      if (IsBelow(o, 1100)) TransformToIdle(o), Stop(o, 1), Arm(o, kAim, 2000);
      break;
    default: kAiming(o, slot);
  }
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {164, 208, {{0, 510}}, {Upright, Settling<0, -400, 500, 30>, FirstFrame<Enter_164>}, timer_cb_164},
    {kClimb, 208, {}, {Upright, Closed}},
    {166, 208, {{0, 4000}}, {Upright, FadeIn_166, FirstFrame<Enter_166>, OnDead<LeaveSix_166>}, timer_cb_166},
    {167, 208, {{0, 1100}}, {Upright, FadingIn<1000>, OnDead<CountDeath_167>}, timer_cb_167},
    {kShows, 208, {{0, 510}}, {Upright, FirstFrame<EnterShow>}},
    {{172, 200}, UnitScript::kNoUnit},
    {201, 208, {{0, 100, 65535}}, {Turned<0>, FirstFrame<MakeClosedTank>, OnDead<NoteDead>}, timer_cb_201},
    {202, 208, {{0, 100, 65535}, {1, 100, 65535}}, {FirstFrame<MakeTank>, OnDead<NoteDead>}, timer_cb_202},
};
// clang-format on

}  // namespace

std::span<const UnitScript> Units164To202() { return kScripts; }
