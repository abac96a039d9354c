// Small enemies that brake, fire a skill of their own and leave, or that swing, step and patrol while they
// fire.
#include "battle/scripts/units/flights.h"

namespace {

// Rand(15) gives 0 to 14, so the shot comes after 100 to 1500 ms in steps of 100. This spreads the
// fire of units that arrive together and stays within the 5000 ms for which 81 and 82 coast.
void FireSoon(BarrageObj* o) { Arm(o, kFireSlot, Rand(15) * 100 + 100); }
void TurnSlowly(BarrageObj* o) { SetTurnSlow(o, true); }
void TurnAgain(BarrageObj* o) { EnableAutoAngle(o, true); }
void TurnAgainSlowly(BarrageObj* o) { TurnAgain(o), TurnSlowly(o); }

// clang-format off
constexpr Flight kFlights[] = {
    {76, {400, 0}, 875, {Push({-800, 0}, 500), Stay(5000, FireIn<2000>), Push({-800, 0}, 500), Coast()}},
    {77, {300, 0}, 500, {Then(3333, Head<150, 330>), {{}, kSame, 2000, FireIn<1000>}, Push({600, 0}, 500), Coast()}},
    {78, {-150, 0}, 500, {Then(3333, Head<150, 30>), {{}, kSame, 2000, FireIn<1000>}, Push({-600, 0}, 500), Coast()}},
    {79, {300, 0}, 1166, {Push({-600, 0}, 500), Coast(3000, FireIn<1500>), Push({0, -600}, 500), Coast()}},
    {80, {-300, 0}, 1166, {Push({600, 0}, 500), Coast(3000, FireIn<1500>), Push({0, -600}, 500), Coast()}},
    {81, {0, -300}, 1166, {Push({0, 600}, 500), Coast(5000, FireSoon), Push({-600, 0}, 500), Coast()}},
    {82, {0, -300}, 1166, {Push({0, 600}, 500), Coast(5000, FireSoon), Push({600, 0}, 500), Coast()}},
    {83, {300, 0}, 2000, {Push({-600, 0}, 500), Coast(3000, FireIn<1500>), Push({0, 600}, 500), Coast()}},
    {84, {-300, 0}, 2000, {Push({600, 0}, 500), Coast(3000, FireIn<1500>), Push({0, 600}, 500), Coast()}},
    {89, {300, 0}, 1000, {Push({-600, 0}, 500), Coast(3000, FireIn<1500>),
                          {{0, 150}, kSame, 1000}, {{}, kSame, 3000, FireIn<1500>},
                          Then(250, PushTo<600, -105>), Coast(2000), Then(250, PushTo<600, 75>), Coast(3000, FireIn<1500>),
                          {{0, -150}, kSame, 1000}, {{}, kSame, 3000, FireIn<1500>},
                          {{0, 150}, kSame, 1000}, {{}, kSame, 3000}, Then(0, PushTo<600, 105>)}},
    {90, {0, -300}, 1333, {Push({0, 600}, 500), Coast(3000, FireIn<1500>), Push({0, 600})}},
    {91, {300, 0}, 666, {Then(1333, Head<300, -30>), {{}, kSame, 4000, FireIn<2000>}, Then(30, TurnAgain), Push({600, 0}, 0, TurnSlowly)}},
    {92, {-300, 0}, 666, {Then(1333, Head<300, 30>), {{}, kSame, 2000, FireIn<1000>}, Push({-600, 0}, 0, TurnAgainSlowly)}},
    {98, {-300, 0}, 1833, {Push({600, 0}, 500), Coast(5000, FireIn<2000>), Push({600, 0}, 500), Coast()}},
    {100, {-300, 0}, 1000, {Push({600, 0}, 500), Stay(4000, FireIn<2000>), Push({600, 0}, 500), Coast()}},
    {101, {300, 0}, 1000, {Push({-600, 0}, 500), Stay(4000, FireIn<2000>), Push({-600, 0}, 500), Coast()}},
    {102, {0, -400}, 750, {Push({0, 600}, 666), Coast(500, FireIn<200>), {{0, -200}, kSame, 1000}, {{}, kSame, 500, FireIn<200>},
                           Push({0, -600}, 333), Coast()}},
};
constexpr Flight kCrossers[] = {
    {85, {600, 0}, 166, {Then(0, Head<400, -15>)}},
    {86, {-600, 0}, 166, {Then(0, Head<400, 15>)}},
};
// The two vertical pushes cancel: 200 for 500 ms adds 100 to the speed and -200 takes it away
// again, so the unit changes height and then coasts.
constexpr Course kSwing[] = {
    {104, {Then(500, PushTo<600, 130>), Push({0, 200}, 500, UseSkill<1>), Push({0, -200}, 500), Coast(3000), Push({0, 600})}},
};
// clang-format on

// Fires above, then at each of two posts, and leaves to a side.
struct TwoPosts {
  int id;
  // A signed push to the side: 600 for half a second gives a speed of 300 to the right for 87, and
  // -600 the same to the left for 88.
  float leave;
  void Start(BarrageObj* o) const { SetDisEvtHandler(o, Arrive); }
  // Being static, this knows the post but not the member's leave, so it arms slot 4 or 5 and lets
  // operator() do the rest. The shot in slot 2 comes a second before the unit moves on.
  static void Arrive(BarrageObj* o, int post) {
    BreakRouting(o), Halt(o), Arm(o, 2, 1000), Arm(o, post == 0 ? 4 : 5, 2000);
  }
  static void FlyTo(BarrageObj* o, int post, BS_Vec2 at) {
    // The push that stopped the unit left it without speed, so Move supplies one for the route to
    // follow.
    Move(o, {300, 0}), Follow(o, {Here(), {at.x, at.y}}), SetDisEvt(o, post, at, 10);
  }
  // Slot 0 brakes the fall: the table starts it at -300, and 600 for 500 ms adds 300. Slot 1 must
  // end that push, or the unit would begin to climb.
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: SetSpeedAcc(o, {0, 600}), Arm(o, 1, 500); break;
      case 1: EndPush(o), Arm(o, 2, 1000), Arm(o, 3, 2000); break;
      case 2: Skill(o, 1); break;
      case 3: FlyTo(o, 0, {500, 836}); break;
      case 4: FlyTo(o, 1, {150, 686}); break;
      case 5: SetSpeedAcc(o, {leave, 0}), Arm(o, 6, 500); break;
      case 6: EndPush(o); break;
    }
  }
};
constexpr TwoPosts kTwoPosts[] = {{87, 600}, {88, -600}};

void timer_cb_93(BarrageObj* o, int) {
  // Fires in one run out of two on average, so units sent together do not all shoot.
  if (Rand(2) == 1) Skill(o, 1);
}
constexpr HalfTurn kHalfTurns[] = {{95, 400}, {96, -400}};

// Fires two shots of one skill, patrols a little, and then does so with the other.
struct TwoSkills {
  int id;
  // The push that cancels the entry speed, given per unit because 97 comes in aslant and 106 falls
  // straight. Both have 200 to lose, and 600 * 0.333 is 200. For 97, the direction 60 is opposite
  // to its heading of -120.
  Deed brake;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0: brake(o), Arm(o, 1, 333); break;
      case 1: EndPush(o), Arm(o, 2, 1000), Arm(o, 3, 2000); break;
      // IntVar 1 is read here but advanced by Count in slot 5, so both shots of a pair use one
      // skill: at 0 both take skill 1, at 1 both take skill 2. Advancing it here as well would mix
      // the pair.
      case 2: Skill(o, IntVar(o, 1) % 2 + 1), Arm(o, 5, 500); break;
      case 3:
        Move(o, {25, 0}), Follow(o, {{320, 886}, {320, 786}, {220, 836}, {420, 836}}, true);
        // The patrol lasts 2500 ms. Slot 4 then halts the unit and arms 2 and 3 again, which
        // repeats the round.
        Arm(o, 4, 2500);
        break;
      case 4: Halt(o), Arm(o, 2, 1000), Arm(o, 3, 2000); break;
      case 5: Skill(o, Count(o, 1) % 2 + 1); break;
    }
  }
};
void BrakeFall(BarrageObj* o) { SetSpeedAcc(o, {0, 600}); }
constexpr TwoSkills kSlanting[] = {{97, PushTo<600, 60>}};
constexpr TwoSkills kFalling[] = {{106, BrakeFall}};

// Brakes, fires, sinks slowly, rises a little, stops and leaves to the right. Each push has a slot
// that ends it, since a push left on would go on changing the speed.
void timer_cb_99(BarrageObj* o, int slot) {
  switch (slot) {
    case 0: SetSpeedAcc(o, {0, 600}), Arm(o, 1, 333); break;
    case 1: EndPush(o), Arm(o, 2, 1000), Arm(o, 3, 2000); break;
    case 2: Skill(o, 1), Arm(o, 5, 3000, 3); break;
    case 3: Move(o, {0, -50}), Arm(o, 4, 4000); break;
    // From rest, 400 for 125 ms gives an upward speed of 50, which is kept for a second after slot
    // 6. Slot 7 takes the same 50 away.
    case 4: Move(o, {}, {0, 400}), Arm(o, 6, 125); break;
    case 5: Skill(o, 2); break;
    case 6: EndPush(o), Arm(o, 7, 1000); break;
    case 7: SetSpeedAcc(o, {0, -400}), Arm(o, 8, 125); break;
    case 8: EndPush(o), Arm(o, 9, 3000); break;
    // The third run of slot 5 is due about 250 ms before this. Stopping the slot keeps a late one
    // from firing as the unit leaves.
    case 9: Stop(o, 5), SetSpeedAcc(o, {200, 0}); break;
  }
}

// A zigzag in four pushes, over and over.
void timer_cb_103(BarrageObj* o, int slot) {
  // Neighbouring angles are 180 apart, so the second push undoes the first and the fourth the
  // third. Each adds 900 * 0.333, about 300, and the entry speed is the same again after a full
  // round.
  static constexpr int kPushes[] = {-30, 150, 30, 210};
  // The test also guards the index, as slots 4 and 5 have no entry in kPushes. Slot 3 leads to (3
  // + 1) % 4 = 0.
  if (slot < 4) SetSpeedAcc(o, Polar(900, float(kPushes[slot]))), Arm(o, (slot + 1) % 4, 333);
  if (slot == 4) Arm(o, 5, 666, 3);
  if (slot == 5) Skill(o, 1);
}

// Draws one vertical push between -49 and 50, so units of this kind drift apart while they cross.
void timer_cb_105(BarrageObj* o, int) { SetSpeedAcc(o, {0, float(50 - Rand(100))}); }

// clang-format off
constexpr UnitScript kScripts[] = {
    {kFlights, 208, {}, {Upright}},
    {kCrossers, 208},
    {kTwoPosts, 208, {{0, 1000}}, {Upright, Moving<0, -300>}},
    {93, 208, {{0, 833}}, {TurnSlowly, Head<600, -120>}, timer_cb_93},
    {94, 208, {{0, 833}}, {TurnSlowly, Head<600, 120>}, timer_cb_93},
    {kHalfTurns, 208},
    {kSlanting, 208, {{0, 3250}}, {Upright, Head<200, -120>}},
    {99, 208, {{0, 2000}}, {Upright, Moving<0, -200>}, timer_cb_99},
    {103, 208, {{0, 333}, {4, 333}}, {Upright, Moving<0, -300>}, timer_cb_103},
    {kSwing, 208, {{0, 1333}}, {Upright, Head<300, -50>}},
    {105, 208, {{0, 666}}, {Upright, Turned<0>, Moving<-150, 0>}, timer_cb_105},
    {kFalling, 208, {{0, 1500}}, {Upright, Moving<0, -200>}},
};
// clang-format on

}  // namespace

std::span<const UnitScript> Units76To106() { return kScripts; }
