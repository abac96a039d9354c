#pragma once
#include "battle/scripts/units/unit_words.h"

// Unit scripts that recur across files.

constexpr BS_Vec2 kSame{1e9f, 1e9f};  // as speed or acceleration of a step: as it was

// A course in steps: each sets speed and acceleration, does one thing more, and is followed by the next.
struct Step {
  BS_Vec2 speed, acc;
  int ms = 0;  // until the next step
  Deed also = None;
};
struct Course {
  int id;
  std::initializer_list<Step> steps;
  void operator()(BarrageObj* o, int slot) const {
    const Step& step = steps.begin()[slot];
    if (step.speed != kSame) SetSpeed(o, step.speed);
    if (step.acc != kSame) SetSpeedAcc(o, step.acc);
    if (slot + 1 < int(steps.size())) Arm(o, slot + 1, step.ms);
    step.also(o);
  }
};

// Brakes to a halt in two seconds, shifts a little after a while and leaves after another.
struct Station {
  int id;
  BS_Vec2 speed, brake;
  int halt;
  BS_Vec2 shift;
  int ms, stay;
  BS_Vec2 leave = {0, -200};
  enum { FiresAtOnce, FiresAfterShift } fires = FiresAtOnce;
  bool poses = false;
  void operator()(BarrageObj* o, int slot) const;
};

// Flies to its post, the end of its route, where the family's Arrive(o) takes over.
template <class Member>
void AwaitAtPost(BarrageObj* o, const Legs& legs) {
  const Leg& post = legs.end()[-1];
  AwaitAt(o, {post.x, post.y},
          [](BarrageObj* unit, int) { Cruise(unit, 0), MemberOf<Member>(unit).Arrive(unit); });
}

// Hardly seen and out of reach, and back again.
inline void Veil(BarrageObj* o) { Fade(o, 1, 0.3f, 500), CloseAllBox(o); }
inline void Unveil(BarrageObj* o) { FadeIn(o, 1000), OpenBoxes(o); }
void ShowRing(BarrageObj* o, float delay);  // of particles, around it

// Fades out five times, leaving two others behind, and comes back after a while.
void HideFiveTimes(BarrageObj* o, int slot);
