// Guns and tanks on the ground.
#include "battle/scripts/units/ground.h"

namespace {

// After waking, slot 1 starts a round of turn and shot that slot 2 repeats every 2000 ms. The shot
// comes 500 ms into a turn of 1000 ms, so the gun fires while still turning; the first falls 3300
// ms after waking.
void timer_cb_203(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      if (IsBelow(o, 1100)) TransformToIdle(o), Stop(o, 0), Arm(o, 1, 800), Arm(o, 4, 1000, 5000);
      break;
    case 1: Arm(o, 2, 2000, 200); break;
    case 2: TurnGun(o, kGun, 1000), Arm(o, 3, 500); break;
    case 3: FireAlong(o, kGun); break;
    case 4:
      // Also drops a shot that is already armed, and then ends this check itself.
      if (IsBelow(o, 400)) Stop(o, 1), Stop(o, 2), Stop(o, 3), Stop(o, 4);
      break;
  }
}

// "gongji", or whatever it is, and then what the model idles with.
void PlayAndIdle(BarrageObj* o, const char* name) {
  // Plays nothing when the model lacks the animation, nor when it has neither "idle" nor "start"
  // to go on with. "idle" is preferred if it has both.
  if (!Has(o, name)) return;
  if (Has(o, "idle"))
    Play(o, name, "idle");
  else if (Has(o, "start"))
    Play(o, name, "start");
}
// The shot does not depend on the animation: it is fired even if the model has no "gongji".
void FireAndIdle(BarrageObj* o) { PlayAndIdle(o, "gongji"), FireAlong(o, kGun); }
void TransformIfIdle(BarrageObj* o) { PlayKnown(o, "bianxing", "idle"); }

struct Gun {
  // ready is the wait between waking and the first aiming. For 204 the first shot comes 2000 +
  // 1500 + 500 = 4000 ms after waking, and the next ones every 2500 ms.
  int id, ready;
  Aiming aiming;
  Deed wake = TransformToIdle;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0:
        if (IsBelow(o, 1100)) Stop(o, 0), wake(o), Arm(o, kAim, ready);
        break;
      // Runs only if the script arms slot 4, as the one of kLateTank does. The aiming goes on
      // during the drive, as it has slots of its own.
      case 4:  // only a tank
        if (IsBelow(o, 700)) Stop(o, 4), Drive(o, {0, 150}, 100, 90);
        break;
      default: aiming(o, slot);
    }
  }
};
constexpr Gun kTurnedGun[] = {{204, 2000, {30, 1500, 500, 500}}};
constexpr Gun kLateTank[] = {{209, 500, {30, 2500, 500, 500}}};
constexpr Gun kCountedGun[] = {{213, 250, {20, 1500, 250, 250, FireAndIdle}, TransformIfIdle}};
constexpr Gun kQuickGun[] = {{216, 250, {20, 1500, 250, 250, FireAndIdle}, TransformIfIdle}};
// Anywhere within a half circle: a draw of 0 gives 90 degrees, one of 170 gives -80.
void TurnAnyhow(BarrageObj* o) { RotateBone(o, "", kGun, float(90 - Rand(180))); }
// "var11" is shared by the whole scene: 213 and 214 raise it when they die, and timer_cb_215 waits
// for it.
void CountDeath(BarrageObj*) { SetSceneValue("var11", GetSceneValue("var11") + 1); }

template <int kDegrees>
void TurnTo(BarrageObj* o) {
  RotateBone(o, "", kGun, kDegrees);
}
void FixedGun(BarrageObj* o, int slot) {
  // The gun keeps the angle of its first frame. Slot 1 is armed once with many repeats, so it
  // fires every 2500 ms without arming itself again.
  if (slot == 0 && IsBelow(o, 1100)) Stop(o, 0), TransformToIdle(o), Arm(o, 1, 2500, 65535);
  if (slot == 1) FireGun(o);
}

// Drives to its post, opens up and fires from there, or while it drives on.
struct Tank {
  int id;
  float wake;
  BS_Vec2 way;
  float turn;
  int ready;
  Aiming aiming;
  unsigned speed = 100;
  BS_Vec2 on = {};
  float onTurn = 0;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0:
        // Slot 0 has to stop here, or each poll would send the tank off again from where it has
        // got to.
        if (IsBelow(o, wake)) Drive(o, way, speed, turn), Stop(o, 0), Arm(o, 1, 100, 65535);
        break;
      case 1:
        // Slot 1 goes on polling every 100 ms until the drive is done. The boxes stay closed all
        // that time.
        if (!IsTankMoveDone(o)) break;
        TransformToIdle(o), OpenBoxes(o), Stop(o, 1), Arm(o, kAim, ready);
        // Starts the second drive only after slot 1 has stopped, so its end does not open the tank
        // again. An empty way means that it stays at its post.
        if (on != BS_Vec2{}) Drive(o, on, speed, onTurn);
        break;
      default: aiming(o, slot);
    }
  }
};
constexpr Tank kTanks[] = {{205, 900, {-200, 200}, 90, 500, {30, 2000, 500, 500}},
                           {206, 1000, {200, 0}, -1, 500, {30, 2500, 500, 500}},
                           {207, 1100, {-150, 0}, 50, 500, {30, 2500, 500, 500}},
                           {208, 900, {200, 200}, 270, 500, {30, 2500, 200, 500}},
                           {217, 600, {350, 0}, 180, 250, {20, 1500, 250, 250}, 200, {0, 700}, 90}};
constexpr Tank kCountedTank[] = {{214, 800, {200, 0}, 225, 250, {20, 1500, 250, 250}, 100, {200, 100}, 270}};
// Needs both: the note ends the skill script that MakeTank mounted, and the count releases 215.
void NoteAndCountDeath(BarrageObj* o) { NoteDead(o), CountDeath(o); }

// Waits until four others have been counted.
void timer_cb_215(BarrageObj* o, int slot) {
  static constexpr Aiming kAiming{30, 1500, 250, 250};
  switch (slot) {
    case 0:
      // Looks for exactly 4, every 100 ms, so what raises "var11" in a stage has to fit this
      // number.
      if (GetSceneValue("var11") == 4) Drive(o, {-200, 0}, 100, 90), Stop(o, 0), Arm(o, 1, 100, 65535);
      break;
    case 1:
      if (!IsTankMoveDone(o)) break;
      TransformToIdle(o), OpenBoxes(o), Stop(o, 1), Arm(o, kAim, 250), Drive(o, {0, 200}, 100, 90);
      // Slot 5 waits for the second drive as slot 1 did for the first. A second after its end slot
      // 6 makes the last one, while the aiming goes on firing every 2000 ms.
      Arm(o, 5, 100, 65535);
      break;
    case 5:
      if (IsTankMoveDone(o)) Stop(o, 5), Arm(o, 6, 1000);
      break;
    case 6: Drive(o, {-200, 0}, 100, -1); break;
    default: kAiming(o, slot);
  }
}

// When slot 0 wakes it, the code runs on to the animation, so the first attack begins at once and
// slot 1 repeats it every 3000 ms. Slot 2 fires 500 ms into each.
void timer_cb_218(BarrageObj* o, int slot) {
  if (slot == 2) return Skill(o, 1);
  if (slot == 0) {
    if (!IsBelow(o, 1030)) return;
    Stop(o, 0), Arm(o, 1, 3000, 65535);
  }
  PlayAndIdle(o, "attack"), Arm(o, 2, 500);
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {203, 208, {{0, 100, 5000}}, {Turned<0>}, timer_cb_203},
    {kTurnedGun, 208, {{0, 100, 65535}}, {FirstFrame<TurnAnyhow>}},
    {kTanks, 208, {{0, 100, 65535}}, {FirstFrame<MakeClosedTank>, OnDead<NoteDead>}},
    {kLateTank, 208, {{0, 100, 65535}, {4, 100, 65535}}, {FirstFrame<MakeTank>, OnDead<NoteDead>}},
    {210, 208, {{0, 100, 65535}}, {FirstFrame<TurnTo<45>>}, FixedGun},
    {211, 208, {{0, 100, 65535}}, {FirstFrame<TurnTo<315>>}, FixedGun},
    {212, 208, {{0, 100, 65535}}, {}, FixedGun},
    {kCountedGun, 208, {{0, 100, 65535}}, {OnDead<CountDeath>}},
    {kCountedTank, 208, {{0, 100, 65535}}, {FirstFrame<MakeClosedTank>, OnDead<NoteAndCountDeath>}},
    {215, 208, {{0, 100, 65535}}, {FirstFrame<MakeClosedTank>, OnDead<NoteDead>}, timer_cb_215},
    {kQuickGun, 208, {{0, 100, 65535}}},
    {218, 208, {{0, 100, 65535}}, {}, timer_cb_218},
    {{223, 250}, UnitScript::kNoUnit},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsGroundGuns() { return kScripts; }
