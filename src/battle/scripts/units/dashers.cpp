// Units that dash, orbit or jump, and leave others behind.
#include "battle/scripts/units/unit_families.h"

namespace {

// Runs in the first frame of the dashers and of 10260 to 10262 alike, so a change here reaches all
// of them.
void Enter_10258(BarrageObj* o) { ShieldWith(o, 514, "jishen"); }

// Dashes in, holds, dashes back.
struct Dasher {
  // The sign of speed is the side it dashes to. With -400 it flies left for 510 ms, about 204
  // units, holds for 7500 ms and flies the same stretch back.
  int id, speed;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      // Slot 3 repeats every 80 ms and is not stopped by the hold or the way back, so the unit
      // goes on leaving others until slot 4 ends it.
      case 0: Move(o, {float(speed), 0}), Arm(o, 1, 510), Arm(o, 3, 80, 9999); break;
      case 1: Halt(o), Arm(o, 2, 7500), SkillsOn(o); break;
      case 2: Move(o, {float(-speed), 0}), Arm(o, 4, 510); break;
      case 3: Summon(o, 9); break;
      case 4: Die(o); break;
    }
  }
};
constexpr Dasher kDashers[] = {{10258, -400}, {10259, 400}};

void timer_cb_10260(BarrageObj* o, int slot) {
  switch (slot) {
    // Halt comes first, to end the straight flight in before the circle takes over. The three
    // units fly in at velocities that add up to zero, which spreads them around their start.
    case 0: Halt(o), SkillsOn(o), Circle(o, {320, 736}, -140), Arm(o, 2, 100, 9999), Arm(o, 1, 8000); break;
    // The circle has to end before Move, or both would steer the unit. Slot 2 keeps summoning on
    // the way down.
    case 1: EndCircle(o), Move(o, {0, -100}, {0, -500}); break;
    case 2: Summon(o, 10); break;
  }
}

// Jumps four times, leaving a unit behind, and then transforms.
struct Stepper {
  int id;
  BS_Vec2 step;
  int amplitude, entry;
  int ms = 150;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      // With 150 ms, jumps at 200, 400, 600 and 800 ms leave units at 350, 550, 750 and 950 ms.
      // Arming a slot again replaces its pending call, so ms must stay below the 200 ms between
      // jumps for each jump to leave one.
      case 0: Jump(o, step), Arm(o, 3, ms); break;
      // Comes at 810 ms, right after the fourth jump at 800 ms. The sway starts another 500 ms
      // later, when no jump is left to disturb it.
      case 1: Transform(o), Arm(o, 2, 500); break;
      case 2: Sway(o, float(amplitude), 3000), SkillsOn(o); break;
      case 3: Summon(o, entry); break;
    }
  }
};
constexpr Stepper kSteppers[] = {
    {10264, {0, -100}, 100, 2},        {10265, {100, 0}, 50, 2},  {10266, {100, -100}, 50, 2},
    {10267, {-100, -100}, 50, 2},      {10272, {-100, 0}, 50, 2}, {10281, {0, -100}, 100, 3},
    {10282, {100, -100}, 50, 3, 200},  // each step puts the unit off: only the last leaves one
    {10283, {-100, -100}, 50, 3, 200},
};

struct Jumper {
  int id;
  BS_Vec2 jump;
  int entry;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      // The boxes are closed from the start and open here, at 1000 ms, while the fade of 2000 ms
      // is still running.
      case 0: Jump(o, jump), Arm(o, 2, 10), TransformToIdle(o), Arm(o, 1, 500), OpenBoxes(o); break;
      case 1: SkillsOn(o); break;
      case 2: Summon(o, entry); break;
    }
  }
};
constexpr Jumper kJumpers[] = {{10268, {0, -200}, 2}, {10269, {0, 200}, 2},  {10270, {200, 0}, 2},
                               {10271, {-200, 0}, 2}, {10284, {0, -200}, 3}, {10285, {0, 200}, 3},
                               {10286, {200, 0}, 3},  {10287, {-200, 0}, 3}};

// Waits until the map has carried it onto the field, and drives off to its side.
struct SideExit {
  int id, side;
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0:
        // Stop ends the poll. If it went on, every 100 ms would arm slot 1 anew and the 4000 ms
        // would never run out.
        if (GetSkyPosition(Unit(o)).y < 1100) Stop(o, 0), Arm(o, 1, 4000);
        break;
      case 1: Move(o, {float(side * 70), 0}, {float(side * 200), 0}), Arm(o, 2, 100, 9999999); break;
      case 2:
        // Multiplying by side lets one test serve both edges: it dies beyond x -300 on the left or
        // 940 on the right. For side -1 at x -301, -1 * (-301 - 320) is 621, which is over 620.
        if (float(side) * (GetPosX(o) - 320) > 620) Die(o);
        break;
    }
  }
};
constexpr SideExit kSideExits[] = {{10288, -1}, {10289, 1}};
void Opaque(BarrageObj* o) { SetTransparency(o, 1); }

// clang-format off
constexpr Course kFlung[] = {
    {10291, {{{0, -200}, {0, -200}}}},
    {10292, {{{-100, -200}, {-100, -200}}}},
    {10293, {{{100, -200}, {100, -200}}}},
    {10294, {{{-100, 100}, {-100, 100}}}},
    {10295, {{{100, 100}, {100, 100}}}},
    {10296, {{{200, 0}, {200, 0}}}},
    {10297, {{{-200, 0}, {-200, 0}}}},
};

constexpr UnitScript kScripts[] = {
    {kDashers, 208, {{0, 10}}, {FadingIn<500>, Upright, FirstFrame<Enter_10258>}},
    {10260, 208, {{0, 510}}, {Upright, Moving<0, 600>, FadingIn<500>, FirstFrame<Enter_10258>}, timer_cb_10260},
    {10261, 208, {{0, 510}}, {Upright, Moving<-430, -300>, FadingIn<500>, FirstFrame<Enter_10258>}, timer_cb_10260},
    {10262, 208, {{0, 510}}, {Upright, Moving<430, -300>, FadingIn<500>, FirstFrame<Enter_10258>}, timer_cb_10260},
    {kSteppers, 208, {{0, 200, 4}, {1, 810}}, {Upright}},
    {kJumpers, 211, {{0, 1000}}, {Closed, FadingIn<2000>, Upright}},
    {kSideExits, 211, {{0, 100, 99999999}}, {Halt, Opaque, Shielded, Upright, Roaming}},
    {kFlung, 208, {{0, 10}}},
};

}  // namespace

// The span points into a constexpr table with static storage, so it stays valid as long as the
// program runs.
std::span<const UnitScript> UnitsDashers() { return kScripts; }
