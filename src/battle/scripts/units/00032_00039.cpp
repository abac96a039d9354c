// Units that turn into gunships, carriers or flyers on their way down.
#include "battle/scripts/units/ground.h"

namespace {

// Slot 0 polls the height and stops itself at the first success, or the change would start anew
// each time. The boxes open one second into it and aiming begins after two. All slots but 0 and 3
// go to the cannon, so kAim must be neither of them.
struct Gunship {
  int id;
  const char *transform, *idle, *start = nullptr;
  void operator()(BarrageObj* o, int slot) const {
    static constexpr Aiming kCannon{
        50, 2500, 500, 500, [](BarrageObj* unit) { FireAlong(unit, "paokou"); }, "paokou"};
    switch (slot) {
      case 0:
        if (IsBelow(o, 1000)) Stop(o, 0), Play(o, transform, idle), Arm(o, kAim, 2000), Arm(o, 3, 1000);
        break;
      case 3: OpenBoxes(o); break;
      default: kCannon(o, slot);
    }
  }
};
constexpr Gunship kGunships[] = {{32, "bianxing", "idle"}, {33, "bianxing_2", "idle_2", "start_2"}};
void CloseGunship(BarrageObj* o) {
  CloseAllBox(o);
  // start is null for unit 32, which therefore plays nothing here.
  if (const char* start = MemberOf<Gunship>(o).start) Play(o, start);
}

// Opens up, releases a monster, closes again and waits.
struct Carrier {
  // Slots 1, 2 and 3 each arm the next, and 3 arms 1 again, so the cycle runs on. The deeds are
  // called without a null test; use None for one that does nothing.
  int id;
  const char *open, *opened, *close, *closed;
  int wait, spread = 1;
  Deed release = Release, atStart = None, arrive = None;
  static void Release(BarrageObj* o) { Summon(o, 0); }
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0:
        if (IsBelow(o, 1000)) Stop(o, 0), Arm(o, 1, 1000), arrive(o);
        break;
      case 1: Play(o, open, opened), Arm(o, 2, 500); break;
      case 2: release(o), Arm(o, 3, 1500); break;
      // With wait 3000 and spread 2000 the pause is 3000 to 4999 ms, which with the 500 and 1500
      // before it makes a cycle of 5000 to 6999. A spread of 1 draws no random number.
      case 3: Play(o, close, closed), Arm(o, 1, wait + (spread > 1 ? LooseRand() % spread : 0)); break;
    }
  }
};
void ShowArrival(BarrageObj* o) { PlayEffOnPos(o, 638, {}); }
constexpr Carrier kCarriers[] = {
    {34, "bianxing", "idle", "bianxing_end", "start", 1500, 500},
    {35, "bianxing_2", "idle_2", "bianxing_end_2", "start_2", 3000, 2000},
    {36, "bianxing", "idle", "bianxing_end", "start", 2800, 1, Carrier::Release, None, ShowArrival},
    {37, "bianxing", "idle", "bianxing_end", "start", 2800, 1, None, CloseAllBox},
};
void EnterCarrier(BarrageObj* o) {
  const Carrier& carrier = MemberOf<Carrier>(o);
  Play(o, carrier.closed), carrier.atStart(o);
}

// Slot 0 waits for the drive that Enter_38 began, slot 7 for the second one. Both ask
// IsTankMoveDone, so the second Drive must be under way before slot 7 first runs. Slot 8 then arms
// slots 1, 2 and 6, which fall through to kPassage.
void timer_cb_38(BarrageObj* o, int slot) {
  static constexpr DrivingBy kPassage{kGun, -300, 300, 100, 300, 550};
  switch (slot) {
    case 0:
      if (!IsTankMoveDone(o)) break;
      TransformToIdle(o), Drive(o, {-50, -120}, 300, 100), Stop(o, 0), Arm(o, 7, 100, 2000);
      break;
    case 7:
      if (IsTankMoveDone(o)) Stop(o, 7), Arm(o, 8, 600);
      break;
    case 8: Arm(o, 1, 500), Arm(o, 2, 1500, 65535), Arm(o, 6, 100, 65535); break;
    default: kPassage(o, slot);
  }
}
void Enter_38(BarrageObj* o) { MakeTank(o), Drive(o, {0, -170}, 200, 0); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {kGunships, 208, {{0, 100, 9999999}}, {Upright, FirstFrame<CloseGunship>}},
    {kCarriers, 208, {{0, 500, 9999999}}, {Upright, FirstFrame<EnterCarrier>}},
    {38, 208, {{0, 100, 2000}}, {Turned<0>, FirstFrame<Enter_38>, OnDead<NoteDead>}, timer_cb_38},
    {39, 208, {{8, 100, 99999999}}, {Roaming, FirstFrame<StartWithBars<5>>, OnDead<AllowSkills>}, LiftOffAndFight},
};
// clang-format on

}  // namespace

// The span refers to a table of static storage, so it stays valid after the call.
std::span<const UnitScript> Units32To39() { return kScripts; }
