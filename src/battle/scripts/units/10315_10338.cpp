// Flyers that sway for a while, units that split at half blood, coin carriers and attackers.
#include "battle/scripts/units/unit_families.h"

namespace {

// Enters, sways and fires for five seconds, and leaves to a side.
struct Visitor {
  int id;
  BS_Vec2 speed, acc;
  // For the rows that come from above this is the braking time: 500 with 250 a second against it
  // is used up after 2000 ms, 500 further down. The rows from the side speed up instead and cover
  // 300 in their one second.
  int ms;
  SwayMode mode;
  BS_Vec2 leave, leaveAcc;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Move(o, speed, acc), Arm(o, 1, ms); break;
      case 1: Rest(o), Arm(o, 2, 5000), Sway(o, 90, 5000, mode), SkillsOn(o); break;
      // Sway and skills end 200 ms before it leaves, so that the sway doesn't mix with the way
      // out.
      case 2: StopHarmonic(o), SkillsOff(o), Arm(o, 3, 200); break;
      case 3: Move(o, leave, leaveAcc); break;
    }
  }
};
constexpr Visitor kVisitors[] = {
    {10315, {0, -500}, {0, 250}, 2000, kAllRound, {300, 0}, {200, 0}},
    {10316, {0, -500}, {0, 250}, 2000, kSideways, {-300, 0}, {-200, 0}},
    {10317, {0, -500}, {0, 250}, 2000, kUpAndDown, {-300, 0}, {-200, 0}},
    {10318, {200, 0}, {200, 0}, 1000, kAllRound, {-300, 0}, {-200, 0}},
    {10319, {-200, 0}, {-200, 0}, 1000, kAllRound, {300, 0}, {200, 0}},
    {10320, {200, 0}, {200, 0}, 1000, kUpAndDown, {-300, 0}, {-200, 0}},
    {10321, {-200, 0}, {-200, 0}, 1000, kUpAndDown, {300, 0}, {200, 0}},
};

// Below half their blood these leave others in their place: the next slot sends them, the one after is the
// end.
void SplitAtHalf(BarrageObj* o, int slot) {
  // This runs every 10 ms; at exactly half the unit stays whole.
  if (GetBloodPercent(o) >= 0.5f) return;
  // The two slots after the polling one must be free in the caller: 1 and 2 for 10322, 2 and 3 for
  // the Splitter. Stopping the poll makes the split happen once, and the parent outlives the
  // summoning by 100 ms.
  CloseAllBox(o), Arm(o, slot + 1, 100), Arm(o, slot + 2, 200), Stop(o, slot);
}
void timer_cb_10322(BarrageObj* o, int slot) {
  switch (slot) {
    // The entry has slot 3, which leaves 1 and 2 to SplitAtHalf.
    case 3: {
      const int fall = Rand(200);
      Move(o, {0, float(-fall)}, {0, -50}), Arm(o, 0, 10, 9999999);
      break;
    }
    case 0: SplitAtHalf(o, 0); break;
    case 1: Summon(o, 0, 1, 2, 3); break;
    case 2: Die(o); break;
  }
}
struct Splitter {
  int id, right, up;
  void Drift(BarrageObj* o) const {
    const int y = Rand(200), x = Rand(200);
    // The signs choose the quarter it drifts to: 10324 with -1 and 1 goes left and up. The speed
    // along either axis is below 200 and can be 0.
    Move(o, {float(right * x), float(up * y)});
  }
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: Drift(o), Arm(o, 1, 10, 9999999); break;
      case 1: SplitAtHalf(o, 1); break;
      case 2: Summon(o, 4); break;
      case 3: Die(o); break;
    }
  }
};
constexpr Splitter kSplitters[] = {{10323, 1, 1}, {10324, -1, 1}, {10325, 1, -1}, {10326, -1, -1}};

void timer_cb_10327(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: {
      const int acc = Rand(1000);
      // All start at 100, but the random pull of up to 1000 a second spreads them out as they
      // fall.
      Move(o, {0, -100}, {0, float(-acc)}), Arm(o, 1, 10, 99999999);
      break;
    }
    case 1:
      // The poll is stopped first, so the unit dies once even if it is still near at the next
      // tick.
      if (CalcDistance(o, GetHeroPosition()) < 100) Stop(o, 1), Die(o);
      break;
  }
}

void timer_cb_10328(BarrageObj* o, int slot) {
  switch (slot) {
    // Slot 2 is passed once. After that 0, 1 and 3 form a ring of six seconds with skills 1, 2 and
    // 3.
    case 2: Halt(o), Fade(o, 1, 0.5f, 2400), Arm(o, 0, 3000); break;
    case 0: Play(o, "attack", "start"), Skill(o, 1), Arm(o, 1, 2000); break;
    case 1: Play(o, "attack2", "start"), Skill(o, 2), Arm(o, 3, 2000); break;
    case 3: Play(o, "attack", "start"), Skill(o, 3), Arm(o, 0, 2000); break;
  }
}

// Drops coins when it has lost blood, which it notes in a float variable.
struct CoinCarrier {
  int id;
  BS_Vec2 speed;
  void Start(BarrageObj* o) const { Move(o, speed); }
  void operator()(BarrageObj* o, int slot) const {
    const float blood = GetBloodPercent(o);
    switch (slot) {
      // The first note has to be taken before slot 3 is armed, since that slot compares against
      // it.
      case 4: FloatVar(o, 0) = blood, Arm(o, 3, 500, 9999999); break;
      case 1: Move(o, speed); break;
      case 3:
        // Blood is a fraction, so this asks for a loss of more than one hundredth. From a note of
        // 0.80, a fall to 0.795 gives nothing and the note stays, so small losses add up; at 0.78
        // coins drop and 0.78 becomes the new note.
        if (FloatVar(o, 0) - blood > 0.01f) DropGoldItem(o, 3), FloatVar(o, 0) = blood;
        break;
    }
  }
};
constexpr CoinCarrier kCoinCarriers[] = {{10329, {200, 0}}, {10330, {-200, 0}}};

void timer_cb_10331(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: Play(o, "start_1"), Skill(o, 1), Arm(o, 1, 2000); break;
    case 1: HoverLikeBreathe(o, 150, 1300), Skill(o, 2); break;
  }
}

// Slot 1 comes 10 ms after the glide ends, so a handler that uses this must keep its next step in
// slot 1.
void GlideDown(BarrageObj* o) { SettleBy(o, {0, -600}, 1500, 50), Arm(o, 1, 1510); }
void timer_cb_10332(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: GlideDown(o); break;
    case 1: PlayKnown(o, "start_1"), Arm(o, 2, 500); break;
    case 2: HoverLikeBreathe(o, 50, 1000), SkillsOn(o); break;
  }
}
void timer_cb_10333(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: GlideDown(o); break;
    case 1: PlayKnown(o, "start_1"), Arm(o, 2, 500); break;
    case 2: Sway(o, 90, 5000), SkillsOn(o); break;
  }
}
void timer_cb_10334(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: {
      const int x = 100 + Rand(500), y = 600 + Rand(400);
      // Slot 1 comes before the way is finished, but slot 2 follows at 1500 ms, so the sway starts
      // only when the unit has arrived.
      BarrageScaleTo(o, 1.3f, 500), Settle(o, {float(x), float(y)}, 1500, 50), Arm(o, 1, 1000);
      break;
    }
    case 1: PlayKnown(o, "start_1"), Arm(o, 2, 500); break;
    case 2: Sway(o, 90, 5000); break;
  }
}
void timer_cb_10335(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: GlideDown(o); break;
    case 1: Transform(o), Arm(o, 2, 500); break;
    // Slot 2 arms itself again, which gives an attack every 2.5 seconds. The sway is set anew each
    // time.
    case 2: Sway(o, 50, 5000, kUpAndDown), Attack(o, 3), SkillsOn(o), Arm(o, 2, 2500); break;
  }
}
void timer_cb_10336(BarrageObj* o, int) {
  Sway(o, 50, 6000, kUpAndDown), Attack(o, 3, kAskBoth), SkillsOn(o);
}
void timer_cb_10337(BarrageObj* o, int slot) {
  if (slot == 0) return GlideDown(o);
  // Any slot but 0 lands here; slot 1 keeps itself going every 2.5 seconds.
  Sway(o, 90, 5000), Attack(o), SkillsOn(o), Arm(o, 1, 2500);
}
void timer_cb_10338(BarrageObj* o, int slot) {
  switch (slot) {
    // One second at 400 brings it 400 to the left before it halts.
    case 0: Move(o, {-400, 0}), Arm(o, 1, 1000); break;
    case 1: Halt(o), ShowRing(o, 0); break;
  }
}

// clang-format off
constexpr UnitScript kScripts[] = {
    {kVisitors, 208, {{0, 10}}, {Upright}},
    {10322, 208, {{3, 10}}, {Upright}, timer_cb_10322},
    {kSplitters, 208, {{0, 10}}, {Upright}},
    {10327, 208, {{0, 10}}, {Upright}, timer_cb_10327},
    {10328, 208, {{2, 1200}}, {Moving<0, -500>, Upright}, timer_cb_10328},
    {kCoinCarriers, 208, {{4, 200}, {1, 1000}}, {Upright}},
    {10331, 208, {{0, 200}}, {Moving<-200, 0>}, timer_cb_10331},
    {10332, 208, {{0, 10}}, {Upright}, timer_cb_10332},
    {10333, 208, {{0, 10}}, {Upright}, timer_cb_10333},
    {10334, 208, {{0, 1000}}, {FadingIn<1000>, Upright}, timer_cb_10334},
    {10335, 208, {{0, 10}}, {Upright}, timer_cb_10335},
    {10336, 208, {{0, 2500}}, {Upright, Settling<-300, 0, 2000, 20>}, timer_cb_10336},
    {10337, 208, {{0, 10}}, {Upright}, timer_cb_10337},
    {10338, 208, {{0, 10}}, {Upright}, timer_cb_10338},
};

}  // namespace

std::span<const UnitScript> Units10315To10338() { return kScripts; }
