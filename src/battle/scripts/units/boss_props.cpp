// What stands, drifts and falls around a boss.
#include "battle/scripts/units/boss_words.h"

namespace {

void SpinSlowly(BarrageObj* o) { Spin(o, kPi / 8); }

// The scene speed is read once, when the unit is set up: at 100 the unit falls at 150, and a later
// change of scene speed doesn't reach it.
void FallPastGround(BarrageObj* o) { Move(o, {0, -1.5f * float(GetSceneSpeed())}); }
void DieBelow(BarrageObj* o, int) {
  if (GetPosY(o) < -500) Die(o);
}

// Comes in from one side (1 the left), holds its post and goes back when the stage says so.
struct SidePost {
  // A wait of 0 enters at once, other values hold the unit back through slot 4. ms is the length
  // of the slow second part of the entrance, stay the pause between the stage's signal and the
  // departure.
  int id, side, wait, ms, stay, speed;
  // How often slot 2 looks for the signal, every 10 ms: 99999 looks last about 1000 seconds.
  int watches = 9999999;
  void Enter(BarrageObj* o) const { Move(o, {float(side * 440), 0}), Arm(o, 0, 500); }
  bool IsOut(BarrageObj* o) const { return side > 0 ? GetPosX(o) < -500 : GetPosX(o) > 1140; }
  // The row in kScripts has no timer for this family, so the first step has to be started here.
  void Start(BarrageObj* o) const { wait ? Arm(o, 4, wait) : Enter(o); }
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 4: Enter(o); break;
      case 0: Move(o, {float(side * 100), 0}), Arm(o, 1, ms); break;
      case 1: Halt(o), Arm(o, 2, 10, watches); break;
      case 2:
        // Stops looking at the first non-zero value; otherwise each further tick would arm the
        // departure again.
        if (GetSceneValue("var20") != 0) Stop(o, 2), Arm(o, 5, stay);
        break;
      // Leaves against the sign of side, back to where it came from, and IsOut tests that same
      // edge.
      case 5: Move(o, {float(-side * speed), 0}, {float(-side * 600), 0}), Arm(o, 3, 500, 99999); break;
      case 3:
        if (IsOut(o)) Die(o);
        break;
    }
  }
};
// clang-format off
constexpr SidePost kSidePosts[] = {
    {20013,  1,    0, 970, 1000, 200, 99999},
    {20014, -1,    0, 990, 1000, 200, 999999},
    {20015,  1, 1000, 970, 1500, 100},
    {20016, -1, 1000, 990, 1500, 100},
    {20017,  1, 2000, 970, 2000, 100},
    {20018, -1, 2000, 990, 2000, 100},
};

constexpr UnitScript kScripts[] = {
    {20007, 208, {}, {Moving<0, -120>}},
    {20008, 208, {}, {SpinSlowly, Moving<0, -160>}},
    {20009, 208, {}, {SpinningAt<180>, Halt, Roaming, Closed}},
    {20010, 208, {{0, 500, 9999999}}, {FallPastGround, Prop<-1>, Roaming}, DieBelow},
    {20012, 208, {{0, 500, 9999999}}, {FallPastGround, Prop<-10>, Roaming}, DieBelow},
    {30009, 208, {{0, 500, 9999999}}, {Halt, Prop<-10>, Roaming}, DieBelow},
    {kSidePosts, 208, {}, {Prop<-10>, Roaming, Upright}},
};
// clang-format on

}  // namespace

std::span<const UnitScript> UnitsBossProps() { return kScripts; }
