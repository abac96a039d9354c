/*
 * Runs bullets and emitters through timed stages: pulsing, handing over to a successor, opening
 * fans and offset rings. A stage does its part and arms the next slot, and the last stage of a
 * chain often ends the object. Where one bullet launches another, the new one is a row of the same
 * table and starts with its own setup and timers.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

void pattern_timer_cb_30189(BarrageObj* o, int) {
  SetSpeed(o, 1000, 0);
  BarrageScaleTo(o, 3, 800);
}

// Pulses, then lets the next one go.
void pattern_timer_cb_30190(BarrageObj* o, int slot) {
  if (slot == 4) return Shots(o, 30189, 0, 200).FireAsIs({0, 50}), Die(o);
  // The setup has already grown it to 1.5, so slot 0 shrinks it back and the odd slots grow it
  // again. Scaling takes 80 ms and the next slot comes after 90, so one change is finished before
  // another begins.
  BarrageScaleTo(o, slot % 2 ? 1.5f : 1, 80);
  Arm(o, slot + 1, 90);
}
void pattern_timer_cb_30191(BarrageObj* o, int slot) {
  Shots(o, 30190).FireAsIs({slot == 0 ? 50.f : -50.f, -70});
}

void pattern_timer_cb_30192(BarrageObj* o, int slot) {
  Shots shots(o, 1);
  switch (slot) {
    // The rings come in two groups of three. Slots 1 and 2 lie 3 and 6 degrees to either side of
    // slot 0's 15, and slots 3 to 5 repeat this about 30, half a second later.
    case 0: shots.Ring(12, 300, 15); break;
    case 1: PairedRing(shots, 18, 12); break;
    case 2: PairedRing(shots, 21, 9); break;
    case 3: shots.Ring(12, 300, 30); break;
    case 4: PairedRing(shots, 33, 27); break;
    case 5: PairedRing(shots, 36, 24), Die(o); break;
  }
}

// Three times, a fan opens on each side.
void pattern_timer_cb_30193(BarrageObj* o, int slot) {
  if (slot % 2) return Arm(o, slot + 1, 30, 7);
  // The fans run on slots 0, 2 and 4, each with its own counter, so each opens from 5 to 155
  // degrees in seven shots. The odd slots are only the pauses between them.
  const int n = Count(o, slot);
  Shots(o, 213).Pair(100, 25 * n + 5, {-30, 0});
  if (n < 6) return;
  slot < 4 ? Arm(o, slot + 1, 100) : Die(o);
}

// One bullet hands over to the next, faster one.
struct HandOver {
  int next, child;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return Die(o);
    Shots(o, next, child).FireAsIs();
    // The old bullet stays for 50 ms after the launch, so the two overlap and no gap shows. The
    // chain ends at 30197, which has no callback.
    Arm(o, 1, 50);
  }
};
void pattern_timer_cb_30198(BarrageObj* o, int slot) {
  if (slot > 0) ChangeTransparency(o, 0, slot == 1 ? 0.7f : 0.4f, 50, 1);
  Shots(o, 30194, 2).FireAsIs();
}

void pattern_timer_cb_30200(BarrageObj* o, int) {
  Go(o, 250);
  BarrageScaleTo(o, 3, 3000);
}

void pattern_timer_cb_30201(BarrageObj* o, int slot) {
  BarrageScaleTo(o, slot == 1 ? 1 : 2, slot == 2 ? 300 : 100);
  Shots(o, 1).Pair(400, 2 - 2 * slot, {-50, -50});
  slot < 2 ? Arm(o, slot + 1, 100) : Die(o);
}

void pattern_timer_cb_30202(BarrageObj* o, int slot) {
  if (slot == 0) Shots(o, 1).Fan(7, 400, -45, 15);
  if (slot == 1) Shots(o, 1, 1).Fan(6, 400, -40, 15);
  // Slot 2 only delays: it starts the six-bullet fans at 400 ms, after both seven-bullet ones.
  if (slot == 2) Arm(o, 1, 80, 2);
}

// clang-format off
constexpr Pattern kFrom30189[] = {
    {30189, 213, Bullet, pattern_timer_cb_30189, {{0, 50, 1}}},
    {30190, 213, Bullet, pattern_timer_cb_30190, {{0, 90, 1}}, As<Growing{.percent = 150, .ms = 80}>},
    {30191, 213, Emitter, pattern_timer_cb_30191, {{0, 200, 1}, {1, 200, 1}}},
    {30192, 200, Emitter, pattern_timer_cb_30192, {{0, 10, 1}, {1, 40, 1}, {2, 70, 1}, {3, 570, 1}, {4, 600, 1}, {5, 630, 1}}},
    {30193, 213, Emitter, pattern_timer_cb_30193, {{0, 30, 7}}},
    {30194, 213, Bullet, As<HandOver{.next = 30195, .child = 0}>, {{0, 300, 1}}, SetOff<-200>},
    {30195, 213, Bullet, As<HandOver{.next = 30196, .child = 1}>, {{0, 500, 1}}, SetOff<-400>},
    {30196, 213, Bullet, As<HandOver{.next = 30197, .child = 2}>, {{0, 300, 1}}, SetOff<-600>},
    {30197, 213, Bullet, nullptr, {}, SetOff<-800>},
    {30198, 213, Bullet, pattern_timer_cb_30198, {{0, 200, 1}, {1, 400, 1}, {2, 600, 1}}},
    {30199, 213, Emitter, WideningPairs<30200>, {{0, 10, 1}}},
    {30200, 213, Bullet, pattern_timer_cb_30200, {{0, 450, 1}}},
    {30201, 213, Emitter, pattern_timer_cb_30201, {{0, 10, 1}}},
    {30202, 213, Emitter, pattern_timer_cb_30202, {{0, 80, 2}, {2, 400, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30189To30202() { return kFrom30189; }
