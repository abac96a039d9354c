#include <span>

#include "battle/scripts/patterns/fans.h"

namespace {

// Rings of the two children by turns, each pair a little further round.
void pattern_timer_cb_20225(BarrageObj* o, int slot) {
  const int pair = std::min(slot / 2, 4), second = slot % 2;
  Shots(o, 10000, second).Ring(8, 300, -5 * pair - 10 * second);
  if (slot < 11) Arm(o, slot + 1, second ? 400 : 50);
}

// Three pairs of streams that open like scissors.
void pattern_timer_cb_20227(BarrageObj* o, int slot) {
  const int turn = Count(o, slot, 12), first = 360 - 120 * (slot / 2), second = slot % 2;
  Shots(o, 10000, second, 300).Fire(PolarFromRight(350, second ? first + turn : first - turn));
}

// clang-format off
constexpr Pattern kFrom20220[] = {
    {20220, 400, Emitter, OneFan<20069, 7, 300, 10, 50>, {{0, 10, 1}, {1, 100, 1}}},
    {20221, 400, Emitter, OneFan<20069, 10, 300, 10, 35>, {{0, 10, 1}, {1, 100, 1}}},
    {20222, 400, Emitter, OneFan<20069, 18, 320, 10, 20>, {{0, 10, 1}, {1, 100, 1}}},
    {20223, 400, Emitter, CornerFans<220, 150>, {{0, 600, 8}, {2, 600, 8}, {4, 5200, 1}}},
    {20224, 0, Emitter, SideFans, {{0, 200, 20}, {1, 200, 20}, {4, 4000, 1}, {5, 8000, 1}}},
    {20225, 400, Emitter, pattern_timer_cb_20225, {{0, 100, 1}}},
    {20226, 213, Emitter, TwoPairs<500, 10, -25>, {{0, 50, 20}}},
    {20227, 0, Emitter, pattern_timer_cb_20227, {{0, 150, 15}, {1, 150, 15}, {2, 150, 15}, {3, 150, 15}, {4, 150, 15}, {5, 150, 15}}},
};

}  // namespace

std::span<const Pattern> Patterns20220To20227() { return kFrom20220; }
