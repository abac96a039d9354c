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
