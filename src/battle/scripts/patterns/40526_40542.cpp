#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Steps onto its emitter's line and weaves up the screen; each pair bends 10 units higher than the one
// before.
template <BarragePathType kBend>
void WeaveUp(BarrageObj* o, int) {
  const BS_Vec2 start = GivenPoint(o), up{0, 300}, higher{0, 10.f * GetIntParam(o, 3)};
  const BS_Vec2 points[] = {start, start + higher + up, start + higher + 2 * up, start + higher + 3 * up,
                            start + higher + 4 * up};
  constexpr BarragePathType bends[] = {BarragePathType::Straight, kBend, kBend, kBend, kBend};
  StartRouting(o, 5, points, bends, false);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {40531, 213, Bullet, WeaveUp<BarragePathType::LeftRight>, {{0, 10, 1}}},
    {40532, 213, Bullet, WeaveUp<BarragePathType::RightLeft>, {{0, 10, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns40526To40542() { return kPatterns; }
