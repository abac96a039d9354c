// Units that settle, swing into a circle or come in on an arc, many of them with a trail of others.
#include "battle/scripts/units/unit_families.h"

namespace {

// Dashes, swings half round and halts beside its course.
struct DashAndSwing {
  int id;
  BS_Vec2 speed, acc;
  // aside is how far to the side the centre of the swing lies: positive to the right, negative to
  // the left.
  int ms, aside;
  // Must agree with the Closed step in kScripts. It decides whether slot 2 opens the boxes and
  // whether the angle is set to follow by itself.
  bool closed;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Move(o, speed, acc), Arm(o, 1, ms); break;
      case 1:
        // 200 degrees a second for 900 ms make 180 degrees, the half round after which slot 2
        // stops it.
        CircleBy(o, {float(aside), 0}, 200), Arm(o, 2, 900);
        if (!closed) EnableAutoAngle(o, true);
        break;
      case 2:
        TransformToIdle(o), EndCircle(o), Halt(o), SkillsOn(o), Sway(o, 30, 5000);
        if (closed) OpenBoxes(o);
        break;
    }
  }
};
constexpr DashAndSwing kClosedDashes[] = {{10206, {0, -200}, {0, -100}, 2500, 70, true},
                                          {10207, {0, 200}, {0, 100}, 2500, -70, true}};
constexpr DashAndSwing kOpenDash[] = {{10208, {0, -200}, {0, -100}, 1500, -70, false}};

void timer_cb_10218(BarrageObj* o, int slot) {
  switch (slot) {
    case 0:
      // The table asks every 100 ms, up to 500 times or 50 seconds. Stopping slot 0 matters, since
      // each further run would arm slot 1 anew.
      if (BattleAlgIsDone(o)) OpenBoxes(o), Arm(o, 1, 1000), Stop(o, 0);
      break;
    case 1: EnableAutoAngle(o, false), SkillsOn(o), Sway(o, 50, 6000); break;
  }
}
// The side is a template argument because a setup step gets nothing but the object.
template <int kRight>
void OnArc(BarrageObj* o) {
  EnterBattleAsArc(o, 736, 400, kRight);
}

// Grows while it turns a quarter.
void timer_cb_10220(BarrageObj* o, int slot) {
  switch (slot) {
    // 200 degrees a second for 450 ms make the quarter of 90 degrees.
    case 0: CircleBy(o, {-20, 0}, 200), Arm(o, 2, 450); break;
    // Nine runs, 50 ms apart, add 0.9 in all. The last is due at 450 ms, just before slot 2 ends
    // the turn at 460.
    case 1: SetScale(o, GetScale(o) + 0.1f); break;
    case 2: Halt(o), EndCircle(o), SetAngle(o, 0), SkillsOn(o), OpenBoxes(o); break;
  }
}
void timer_cb_10221(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Move(o, {0, -1000}), Arm(o, 1, 600); break;
    case 1: Halt(o), Transform(o), Arm(o, 2, 500); break;
    case 2: Sway(o, 30, 6000), Arm(o, 3, 20000), SkillsOn(o); break;
    // Ends the sway first, so that the exit is a plain straight fall.
    case 3: StopHarmonic(o), Leave(o, {0, -400}); break;
  }
}

struct Settler {
  // wait has to be longer than ms, here by 100 or 200, so that the sway starts after the settling.
  int id, ms, beyond, wait;
  SwayMode mode;
  bool attacks;
  void operator()(BarrageObj* o, int slot) const {
    // Slot 0 returns here. Any other slot falls through to the sway and the skills.
    if (slot == 0)
      return SettleBy(o, {0, -600}, unsigned(ms), static_cast<unsigned short>(beyond)), Arm(o, 1, wait);
    Sway(o, 25, 2000, mode), SkillsOn(o);
    if (attacks) Attack(o, 1, kAskBoth);
  }
};
constexpr Settler kSettlers[] = {{10217, 2000, 30, 2200, kUpAndDown, true},
                                 {10222, 1000, 50, 1100, kUpAndDown, true},
                                 {10229, 1000, 50, 1100, kAllRound, false}};
// The settling is a setup step of 1000 ms and this slot comes at 1010, just after it.
void timer_cb_10224(BarrageObj* o, int) { TransformTwice(o), Sway(o, 50, 6000), SkillsOn(o); }

// Settles, transforms and fires, and leaves a trail of one entry of the stage's summons.
struct Trail {
  // entry picks the summons and ms is the time between two of them. 0 ms means no trail at all.
  int entry, ms;
};
struct TrailSettler {
  int id;
  BS_Vec2 way;
  int beyond, amplitude, period;
  // Used by entries that name no trail. 10223 writes {0, 0} to have none.
  Trail trail = {0, 80};
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0:
        SettleBy(o, way, 1000, static_cast<unsigned short>(beyond)), Arm(o, 1, 1010);
        // Starts with the settling and goes on after it, as no slot here stops it. 9999 runs of 80
        // ms last about 13 minutes.
        if (trail.ms > 0) Arm(o, 3, trail.ms, 9999);
        break;
      case 1: Transform(o), Arm(o, 2, 500); break;
      case 2:
        // 10243, 10244 and 10245 have amplitude 0 and stand still while they fire.
        if (amplitude > 0) Sway(o, float(amplitude), unsigned(period));
        SkillsOn(o);
        break;
      case 3: Summon(o, trail.entry); break;
    }
  }
};
constexpr TrailSettler kTrailSettlers[] = {
    {10223, {0, -600}, 50, 120, 5000, {0, 0}},
    {10237, {0, -600}, 50, 100, 3000},
    {10238, {0, -600}, 40, 50, 2000},
    {10240, {0, -600}, 50, 150, 3000},
    {10241, {350, 0}, 40, 50, 2000},
    {10242, {-350, 0}, 40, 50, 2000},
    {10243, {500, 0}, 0, 0, 0},
    {10244, {-500, 0}, 0, 0, 0},
    {10245, {0, -600}, 0, 0, 0},
    {10273, {0, -600}, 50, 100, 3000, {1, 80}},
    {10274, {0, -600}, 40, 50, 2000, {1, 80}},
    {10276, {0, -600}, 50, 150, 3000, {1, 40}},
};

struct TrailCircler {
  int id, turn, entry;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      // Fires from the start, while it is still settling. The circle waits 1010 ms, until the 1000
      // ms move is over.
      case 0: SettleBy(o, {0, -600}, 1000, 50), SkillsOn(o), Arm(o, 1, 1010), Arm(o, 2, 80, 9999); break;
      case 1: Circle(o, {320, 886}, float(turn)); break;
      case 2: Summon(o, entry); break;
    }
  }
};
// The sign of turn sends the two round in opposite directions, and each draws on its own entry for
// the trail.
constexpr TrailCircler kTrailCirclers[] = {{10239, 200, 0}, {10275, -200, 1}};

// Settles, goes once round the middle and sways.
struct OnceRound {
  int id, amplitude, entry;
  bool sendsMore;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      // Runs at 1010 ms, once the settling from the setup steps is done, so the boxes stay closed
      // on the way in.
      case 0: SkillsOn(o), OpenBoxes(o), Transform(o), Arm(o, 1, 100); break;
      case 1:
        // 360 degrees a second for 1000 ms is exactly one round. Changing one number without the
        // other ends it elsewhere.
        Circle(o, {320, 786}, 360), Arm(o, 2, 1000);
        // Four runs of 250 ms fill the round: one more summons after each quarter.
        if (sendsMore) Arm(o, 4, 250, 4);
        break;
      case 2: EndCircle(o), Sway(o, float(amplitude), 3000); break;
      // Not armed in this handler. The table starts it at 80 ms, so the trail already runs during
      // the settling.
      case 3: Summon(o, entry); break;
      case 4: Summon(o, 5); break;
    }
  }
};
constexpr OnceRound kOnceRound[] = {
    {10246, 50, 0, false}, {10254, 100, 0, true}, {10277, 50, 1, false}, {10280, 100, 1, true}};

// clang-format off
constexpr UnitScript kScripts[] = {
    {kClosedDashes, 208, {{0, 10}}, {Closed}},
    {kOpenDash, 213, {{0, 10}}, {Upright}},
    {kSettlers, 208, {{0, 10}}, {Upright}},
    {10218, 208, {{0, 100, 500}}, {Closed, OnArc<1>}, timer_cb_10218},
    {10219, 208, {{0, 100, 500}}, {Closed, OnArc<0>}, timer_cb_10218},
    {10220, 208, {{0, 10}, {1, 50, 9}}, {Closed, Scaled<10>}, timer_cb_10220},
    {10221, 208, {{0, 10}}, {Turned<0>, Upright}, timer_cb_10221},
    {10224, 208, {{0, 1010}}, {Upright, Settling<0, -600, 1000, 50>}, timer_cb_10224},
    {kTrailSettlers, 208, {{0, 10}}, {Upright}},
    {kTrailCirclers, 208, {{0, 10}}, {Upright}},
    {kOnceRound, 211, {{0, 1010}, {3, 80, 9999}}, {Closed, Upright, Settling<0, -600, 1000, 0>}},
};

}  // namespace

std::span<const UnitScript> UnitsSettlers() { return kScripts; }
