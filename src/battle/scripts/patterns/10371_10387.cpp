#include <span>

#include "battle/scripts/patterns/families.h"

namespace {

// Rings that stand still one outside the other, then turn about the emitter's place. One slot for each.
void pattern_timer_cb_10371(BarrageObj* o, int slot) {
  constexpr int children[] = {1, 1, 2, 3, 4}, counts[] = {4, 6, 8, 12, 36};
  Shots ring(o, 10372 + slot, children[slot], 300);
  ring.With(PointBlock(GetPos(o))).Ring(counts[slot], slot == 4 ? 1000 : 100);
}
template <int kPauseMs, int kDegreesPerSecond>
void pattern_timer_cb_10372(BarrageObj* o, int slot) {
  if (slot == 0) SetSpeed(o, BS_Vec2{}), Arm(o, 1, kPauseMs);
  if (slot == 1) Orbit(o, GivenPoint(o), kDegreesPerSecond), Arm(o, 2, 400);
  if (slot == 2) LeaveOrbit(o);
}

void setup_10383(BarrageObj* o, const PatternStart&) {
  SetPosY(o, GetPosY(o) - 50);
  SetSpeed(o, {0, -400});
}

// Rows across the screen, and a little beyond.
void pattern_timer_cb_10384(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 0, 300, 50000);
  Shots row(o, 30011);
  for (int x = 0; x <= 720; x += 80) row.From({float(x), 640}).Launch();
}

void pattern_timer_cb_10385(BarrageObj* o, int slot) {
  if (slot == 10) return Die(o);
  Shots(o, 1, 1).Twins(2600, 180, {40, 0});
}

// A dense stream up the screen: a narrow fan, four lines that sway, and pairs that turn downward.
void pattern_timer_cb_10387(BarrageObj* o, int slot) {
  const auto sway = [o, slot](int first, int side) {
    const int n = Count(o, slot);
    Shots(o, 1, 2).Fire(3500, first + side * (n < 3 ? 3 * n : 12 - 3 * n));
  };
  switch (slot) {
    case 0: Shots(o, 1).Fire(3500, 180), Arm(o, 4, 10), Arm(o, 5, 10); break;
    case 1: sway(160, -1); break;
    case 2: sway(200, 1); break;
    case 3:
      for (int stream : {0, 1, 2, 6, 7}) Arm(o, stream, 50, 10);
      break;
    case 4: Shots(o, 1, 1).Fire(3500, 175).Fire(3500, 185); break;
    case 5: Shots(o, 1, 1).Fire(3500, 170).Fire(3500, 190); break;
    case 6: sway(150, -1); break;
    case 7: sway(210, 1); break;
    case 8: Die(o); break;
    case 9:
    case 10:
    case 12: Shots(o, 1, 3).Pair(875, 215 - 15 * Count(o, 9), {-50, 50}); break;
    case 11: Arm(o, 10, 50, 10); break;
    case 13: Arm(o, 12, 50, 10); break;
  }
}

// clang-format off
constexpr Pattern kPatterns[] = {
    {10371, 0, Emitter, pattern_timer_cb_10371, {{0, 200, 1}, {1, 200, 1}}},
    {10372, 300, Bullet, pattern_timer_cb_10372<400, 300>, {{0, 400, 1}}},
    {10373, 300, Bullet, pattern_timer_cb_10372<400, 300>, {{0, 800, 1}}},
    {10374, 300, Bullet, pattern_timer_cb_10372<400, 300>, {{0, 1200, 1}}},
    {10375, 300, Bullet, pattern_timer_cb_10372<100, 700>, {{0, 1600, 1}}},
    {10376, 300, Bullet, pattern_timer_cb_10372<400, 300>, {{0, 2000, 1}}},
    {10377, 0, Emitter, pattern_timer_cb_10371, {{0, 200, 1}, {1, 200, 1}, {2, 200, 1}}},
    {10378, 0, Emitter, pattern_timer_cb_10371, {{0, 200, 1}, {1, 200, 1}, {2, 200, 1}, {3, 200, 1}, {4, 200, 1}}},
    {10379, 213, Emitter, Burst<1, 3, 500>, {{0, 10, 1}}},
    {10380, 213, Emitter, Burst<1, 5, 600>, {{0, 10, 1}}},
    {10381, 213, Emitter, Burst<1, 9, 700>, {{0, 10, 1}}},
    {10382, 200, Emitter, SplitRings<30411, 6>, {{0, 10, 1}, {1, 40, 1}, {2, 70, 1}, {3, 270, 1}, {4, 300, 1}, {5, 330, 1}}},
    {10383, 213, Bullet, nullptr, {}, setup_10383},
    {10384, 200, Emitter, pattern_timer_cb_10384, {{1, 300, 1}}},
    {10385, 213, Emitter, pattern_timer_cb_10385, {{4, 30, 1}, {10, 110, 1}}},
    {10386, 213, Emitter, pattern_timer_cb_10197, {{20, 20, 1}, {11, 160, 1}}},
    {10387, 213, Emitter, pattern_timer_cb_10387, {{3, 20, 1}, {8, 600, 1}, {9, 50, 10}, {11, 100, 1}, {13, 200, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns10371To10387() { return kPatterns; }
