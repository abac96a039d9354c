#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// A ring of 30082, which go on in the direction that this emitter was given.
void pattern_timer_cb_30081(BarrageObj* o, int) {
  Shots ring(o, 30082);
  ring.With(PointBlock(GetPos(o)).SetFloat(1, FloatVar(o, 0)));
  for (int i = 0; i < 8; ++i)
    ring.Launch(Polar(Tuned("base_rdelta_20202", 30), i * Tuned("base_angle_20202", 45)));
}
void setup_30081(BarrageObj* o, const PatternStart& start) {
  FloatVar(o, 0) = AngleFromVector(start.m_oSub.Speed);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {30081, 213, Emitter, pattern_timer_cb_30081, {{0, 10, 1}}, setup_30081},
};

}  // namespace

std::span<const Pattern> Patterns30076To30081() { return kPatterns; }
