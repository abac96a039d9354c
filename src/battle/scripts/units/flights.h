#pragma once
#include "battle/scripts/units/unit_families.h"

// Flyers that recur across files.

// Steps of a course, beside the plain {speed, acceleration, ms}.
constexpr Step Push(BS_Vec2 acc, int ms = 0, Deed also = None) { return {kSame, acc, ms, also}; }
constexpr Step Coast(int ms = 0, Deed also = None) { return {kSame, {}, ms, also}; }  // at the speed it has
constexpr Step Stay(int ms = 0, Deed also = None) { return {{}, {}, ms, also}; }
constexpr Step Then(int ms, Deed also) { return {kSame, kSame, ms, also}; }
template <int kSpeed, int kDegrees>
void Head(BarrageObj* o) {
  Move(o, Polar(kSpeed, kDegrees));
}
template <int kAcc, int kDegrees>
void PushTo(BarrageObj* o) {
  SetSpeedAcc(o, Polar(kAcc, kDegrees));
}

constexpr int kFireSlot = 20;
template <int kMs>
void FireIn(BarrageObj* o) {
  Arm(o, kFireSlot, kMs);
}

// A course that is entered at some speed. FireIn among its deeds fires skill 1 later.
struct Flight {
  int id;
  BS_Vec2 speed;
  int first;  // until the first step
  std::initializer_list<Step> steps;
  void Start(BarrageObj* o) const { Move(o, speed), Arm(o, 0, first); }
  void operator()(BarrageObj* o, int slot) const {
    if (slot == kFireSlot) return Skill(o, 1);
    Course{id, steps}(o, slot);
  }
};

// One shot at a chance. Where the shot was taken out, its draw still counts in the course of a battle.
inline void ChanceShot(BarrageObj* o) {
  if (Rand(3) == 0) Skill(o, 1);
}
inline void ChanceOfNothing(BarrageObj*) { Rand(3); }
template <int kSlot, int kLeastMs, int kSpreadMs>
void ArmSoon(BarrageObj* o) {
  Arm(o, kSlot, kLeastMs + Rand(kSpreadMs));
}

// Swings through a quarter circle, to the right (1) or to the left (-1) as it flies, and on.
struct QuarterTurn {
  int id;
  float heading, side;
  int first;
  Deed atTurn = None;
  void Start(BarrageObj* o) const { Move(o, Polar(400, heading)), Arm(o, 0, first); }
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 0:
        atTurn(o), CircleBy(o, Polar(200, heading + 90 * side), -114.59157f * side), Arm(o, 1, 785);
        break;
      case 1: EndCircle(o), Move(o, Polar(400, heading + 90 * side)); break;
      case 4: ChanceOfNothing(o); break;
    }
  }
};
inline void EndPush(BarrageObj* o) { SetSpeedAcc(o, BS_Vec2{}); }

// Crosses the field, turns back through a half circle below its path and crosses again.
struct HalfTurn {
  int id;
  float speed;
  void Start(BarrageObj* o) const { Move(o, {speed, 0}), Arm(o, 1, 1250); }
  void operator()(BarrageObj* o, int slot) const {
    switch (slot) {
      case 1: CircleBy(o, {0, -150}, speed > 0 ? -152.78876f : 152.78876f), Arm(o, 2, 1178); break;
      case 2: EndCircle(o), Move(o, {-speed, 0}); break;
      case 3: ChanceShot(o); break;
    }
  }
};

// Round and round through random points of an area, after where it is; on legs of all kinds, or straight
// ones.
void Wander(BarrageObj* o, float speed, BS_Vec2 corner, BS_Vec2 size, int count = 10, bool bends = true);

// --- Entries ---

inline BS_Vec2 Inward(BarrageObj* o, float way) {  // from the left edge, and otherwise to the left
  return GetPos(o) + BS_Vec2{GetPosX(o) < 0 ? way : -way, 0};
}
template <int kY, int kMs, int kBeyond, bool kWholeX = false>
void SinkTo(BarrageObj* o) {
  Settle(o, {kWholeX ? float(ToInt(GetPosX(o))) : GetPosX(o), kY}, kMs, kBeyond);
}

// --- At a post ---

inline void SwayAndFire(BarrageObj* o) { SkillsOn(o), Sway(o, 50, 6000); }
// Along its sprite. In radians: the patterns of these skills expect them.
inline void FireAhead(BarrageObj* o, int slot) { Skill(o, slot, GetAngle(o)); }
bool PlayAndFire(BarrageObj* o, const char* name, int slot);  // if the model knows it, and "start" after it

// To and fro across the field at the height that the unit had when it arrived (int variable 2).
enum Side { kRightward, kLeftward };
inline void SettleAbove(BarrageObj* o) { SetTransparency(o, 1), Settle(o, {320, 850}, 600); }
inline void KeepHeight(BarrageObj* o) { Halt(o), IntVar(o, 2) = int(GetPosY(o)); }
void Cross(BarrageObj* o, Side first);  // at the speed that it has
inline void Sweep(BarrageObj* o, Side first) { StopHarmonic(o), Cruise(o, 100), Cross(o, first); }
inline void EndSweep(BarrageObj* o) { BreakRouting(o), Halt(o), Sway(o, 50, 6000); }
