#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// No edge removes these bullets, so they end themselves, far outside.
template <int kDegreesPerSecond>
void SwingAway(BarrageObj* o, int slot) {
  if (slot == 2) return Die(o);
  SwingAboutStart<kDegreesPerSecond>(o, slot);
  if (slot == 1) Arm(o, 2, 5000);
}
void setup_40157(BarrageObj* o, const PatternStart&) {
  Keep(o, 0, GetPos(o));
  Spin(o, 5 * kPi);
  InvalidOutCheck(o, true);
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {40157, 200, Bullet, SwingAway<100>, {{0, 400, 1}}, setup_40157},
    {40158, 200, Bullet, SwingAway<-100>, {{0, 400, 1}}, setup_40157},
};

}  // namespace

std::span<const Pattern> Patterns40150To40159() { return kPatterns; }
