#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/flowers.h"
#include "battle/scripts/patterns/rings.h"

namespace {

// Three pairs from two muzzles, which close in on each other's line.
template <int kSpeed, int kLeft, int kRight>
void pattern_timer_cb_20131(BarrageObj* o, int slot) {
  const int turn = 1 - slot;
  Shots(o, 1).Fire(kSpeed, kLeft * turn, {-50, -50}).Fire(kSpeed, -kRight * turn, {50, -50});
  slot == 2 ? Die(o) : Arm(o, slot + 1, 100);
}

template <int kSpeed, int kTurn>
void pattern_timer_cb_20133(BarrageObj* o, int) {
  SetSpeed(o, kSpeed, 60 * GetIntParam(o, 1) + kTurn);
}

// clang-format off
constexpr Pattern kFrom20131[] = {
    {20131, 213, Emitter, pattern_timer_cb_20131<400, 3, 2>, {{0, 10, 1}}},
    {20132, 213, Emitter, StarHeaps<20133, 6>, {{0, 10, 1}}},
    {20133, 213, Bullet, pattern_timer_cb_20133<350, 0>, {{0, 1000, 1}}},
    {20134, 213, Bullet, pattern_timer_cb_20133<350, 30>, {{0, 1000, 1}}},
    {20135, 213, Emitter, pattern_timer_cb_20131<550, 4, 4>, {{0, 10, 1}}},
    {20136, 213, Emitter, StarHeaps<20137, 7>, {{0, 10, 1}}},
    {20137, 213, Bullet, pattern_timer_cb_20133<500, 0>, {{0, 1000, 1}}},
    {20138, 213, Bullet, pattern_timer_cb_20133<500, 30>, {{0, 1000, 1}}},
    {20139, 213, Emitter, pattern_timer_cb_20131<650, 6, 6>, {{0, 10, 1}}},
    {20140, 213, Emitter, StarHeaps<20141, 8>, {{0, 10, 1}}},
    {20141, 213, Bullet, pattern_timer_cb_20133<650, 0>, {{0, 1000, 1}}},
    {20142, 213, Bullet, pattern_timer_cb_20133<650, 30>, {{0, 1000, 1}}},
    {20143, 213, Emitter, OpeningPairs<4, 50, 400, 50, 30, 500>, {{0, 50, 4}}},
    {20144, 213, Emitter, ThreeRoundsOfFans<6, 4, 500, 500>, {{0, 10, 1}}},
    {20145, 213, Emitter, OpeningPairs<5, 40, 550, 40, 40, 300>, {{0, 40, 5}}},
    {20146, 213, Emitter, ThreeRoundsOfFans<6, 6, 650, 400>, {{0, 10, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns20131To20146() { return kFrom20131; }
