/*
 * Defines patterns 20051 to 20065, figures whose bullets fly out and then circle a common point.
 * The launching callback puts that point in a block, and the bullet's own callback reads it with
 * GivenPoint and starts the orbit when its timer runs. Many bullets then go through a chain of
 * slots, in which each step arms the next and the last one ends the bullet. The larger figures are
 * launched by bullets that first halt. Where a figure has several centres, the bullet works out
 * its own from the one point it was given.
 */
#include <span>

#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// Bullets that fly out and then circle the launcher's point, which moves off.
void pattern_timer_cb_20051(BarrageObj* o, int) { Orbit(o, GivenPoint(o), 90, {0, -100}); }

// Halts, blinks and lays four petals around itself, from the middle outward.
void pattern_timer_cb_20053(BarrageObj* o, int slot) {
  // A petal edge is an arc of a circle of radius 240 about (240, 0): x = 40 gives y of about 133,
  // x = 240 gives 240. x must stay within 0 to 480, or the root is taken of a negative number.
  const auto onPetal = [](float x) { return BS_Vec2{x, std::sqrt(x * (480 - x))}; };
  // This turns a point by 90 degrees about the origin without changing its distance, so one edge
  // yields all four petals.
  const auto quarterTurn = [](BS_Vec2 p) { return BS_Vec2{p.y, -p.x}; };
  Shots shots(o, 20051);
  // The block names the place where this bullet halted, and the petals will circle it.
  shots.With(PointBlock(GetPos(o)));
  if (slot == 0) {
    SetSpeed(o, BS_Vec2{});
    ChangeTransparency(o, 1, 0, 100, 8);
  } else if (slot == 1) {
    shots.FireAsIs();
  } else if (slot < 5) {
    const BS_Vec2 place = onPetal(slot == 2 ? 5 : slot == 3 ? 10 : 20), turned = quarterTurn(place);
    // These are the four quarter turns of one point, since turning twice is the same as negating.
    shots.FireAsIs(place).FireAsIs(turned).FireAsIs(-turned).FireAsIs(-place);
  } else if (slot == 5) {
    for (int petal = 0; petal < 4; ++petal)
      for (int x = 40; x <= 240; x += 40) {
        BS_Vec2 place = onPetal(x);
        // The petal number is the number of quarter turns, 0 to 3. With six values of x, this slot
        // lays 24 bullets at once.
        for (int i = 0; i < petal; ++i) place = quarterTurn(place);
        shots.FireAsIs(place);
      }
  }
  // One wait for each of slots 0 to 5. Slot 6 is tested first, so the array is never read past its
  // end; a new slot needs a new wait.
  constexpr int waits[] = {1000, 50, 100, 100, 100, 100};
  slot == 6 ? Die(o) : Arm(o, slot + 1, waits[slot]);
}

// Halts and fires four times four fans at once.
void pattern_timer_cb_20054(BarrageObj* o, int slot) {
  if (slot == 0) {
    SetSpeed(o, BS_Vec2{});
    ChangeTransparency(o, 1, 0, 50, 6);
    return Arm(o, 1, 300, 4);
  }
  Shots fan(o, 2);
  // The speeds are 500, 550, 600 and 650, each with nine bullets from -60 to 60 degrees, so a run
  // fires 36.
  for (int speed = 500; speed <= 650; speed += 50) fan.Fan(9, speed, -60, 15);
  if (Last(o, 0, 4)) Die(o);
}

// Three whirls below the emitter.
void pattern_timer_cb_20055(BarrageObj* o, int) {
  Shots middle(o, 20056), side(o, 20059);
  // All three whirls are given the emitter's place, not their own centre; the side bullets work
  // theirs out in 20059.
  const ExtraParam block = PointBlock(GetPos(o));
  middle.With(block), side.With(block);
  for (int speed = 40; speed <= 70; speed += 10)
    for (int deg = 0; deg < 360; deg += 30)
      middle.Fire(speed, deg, {0, -200}), side.Twins(speed, deg, {200, -200});
}
void pattern_timer_cb_20056(BarrageObj* o, int slot) {
  if (slot == 0) Orbit(o, GivenPoint(o), 480, {-300, -400}), Arm(o, 1, 600);
  // The centre first drifts left and down, and after 600 ms right and down at the same rate, so
  // the whirl sinks in a zigzag.
  if (slot == 1) SetCtSpeed(o, {300, -400}), Arm(o, 2, 2000);
  if (slot == 2) Die(o);
}

// Halts and fires six rings, each faster than the one before.
void pattern_timer_cb_20057(BarrageObj* o, int slot) {
  if (slot == 0) {
    SetSpeed(o, BS_Vec2{});
    Spin(o, kPi);
    ChangeTransparency(o, 1, 0, 150, 6);
    return Arm(o, 1, 900, 6);
  }
  // Counter 0 is free for the rings although slot 1 is running. n goes from 0 to 5, so the speeds
  // climb from 200 to 350 in steps of 30, and the sixth ring ends the bullet.
  const int n = Count(o, 0);
  Shots(o, 20058).With(PointBlock(GetPos(o))).Ring(12, 200 + 30 * n);
  if (n >= 5) Die(o);
}
void pattern_timer_cb_20058(BarrageObj* o, int slot) {
  if (slot == 0) Orbit(o, GivenPoint(o), 30), Arm(o, 1, 3000);
  // The blinking starts 3000 ms into the orbit, and the bullet ends 600 ms later.
  if (slot == 1) ChangeTransparency(o, 1, 0, 100, 6), Arm(o, 2, 600);
  if (slot == 2) Die(o);
}

// Starts an orbit whose centre falls, and arms slot 1 for the end. A callback that uses this must
// treat slot 1 as its finish, as 20059 and 20061 do.
void SinkInCircles(BarrageObj* o, BS_Vec2 centre) {
  Orbit(o, centre, 720, {0, -600});
  Arm(o, 1, 800);
}
void pattern_timer_cb_20059(BarrageObj* o, int slot) {
  if (slot == 1) return Die(o);
  const BS_Vec2 given = GivenPoint(o);
  // The bullet finds its whirl from the side of the emitter it is on, 200 across and 200 down.
  // This holds as long as it has not crossed the emitter's x before its timer runs.
  SinkInCircles(o, given + BS_Vec2{GetPosX(o) < given.x ? -200.f : 200.f, -200});
}
void pattern_timer_cb_20060(BarrageObj* o, int) {
  Shots shots(o, 20061);
  shots.With(PointBlock(GetPos(o)));
  // Five speeds, twelve angles and two sides make 120 bullets in one run.
  for (int speed = 120; speed <= 200; speed += 20)
    for (int deg = 0; deg < 360; deg += 30) shots.Twins(speed, deg, {100, -200});
}
void pattern_timer_cb_20061(BarrageObj* o, int slot) {
  // Both groups start 100 to either side but circle the same point between them, 200 below the
  // emitter.
  slot == 1 ? Die(o) : SinkInCircles(o, GivenPoint(o) - BS_Vec2{0, 200});
}

// A wide ring about a point below the emitter; above and below it a small one and half a wide one.
void pattern_timer_cb_20062(BarrageObj* o, int slot) {
  const BS_Vec2 hub = GetPos(o) - BS_Vec2{0, 350};
  Shots ring(o, 20063);
  // The block keeps the central hub for all slots, so the small rings and half rings set 100 above
  // or below still circle the middle.
  ring.From(hub).With(PointBlock(hub));
  // Ring returns a value for chaining, and the cast drops it so that a void function can return
  // the expression.
  if (slot == 0) return void(ring.Ring(12, 800));
  const bool above = slot == 1;
  const BS_Vec2 place{0, above ? 100.f : -100.f};
  // The fans cover 0 to 150 degrees above and 180 to 330 below, so together they fill the twelve
  // directions of a full ring.
  ring.Ring(12, 40, 0, place).Fan(6, 400, above ? 0 : 180, 30, place);
}
// Circles the launcher's point, then flickers and falls with it.
void pattern_timer_cb_20063(BarrageObj* o, int slot) {
  if (slot == 0) {
    Orbit(o, GivenPoint(o), 180);
    Arm(o, 1, 2000);
  } else if (slot == 1) {
    ChangeTransparency(o, 0, 1, 200, 8);
    // The centre is given the speed, not the bullet, so the orbit goes on while the whole figure
    // falls together.
    SetCtSpeed(o, {0, -500});
    Arm(o, 2, 2000);
  } else {
    Die(o);
  }
}

// clang-format off
constexpr Pattern kFrom20051[] = {
    {20051, 213, Bullet, pattern_timer_cb_20051, {{0, 500, 1}}},
    {20052, 213, Emitter, ThreeThenTwo, {{0, 200, 2}}},
    {20053, 213, Bullet, pattern_timer_cb_20053, {{0, 500, 1}}, SetOffSpinning<-1000>},
    {20054, 213, Bullet, pattern_timer_cb_20054, {{0, 200, 1}}, SetOffSpinning<-500>},
    {20055, 213, Emitter, pattern_timer_cb_20055, {{0, 100, 1}}},
    {20056, 213, Bullet, pattern_timer_cb_20056, {{0, 1000, 1}}},
    {20057, 213, Bullet, pattern_timer_cb_20057, {{0, 500, 1}}, SetOff<-1000>},
    {20058, 213, Bullet, pattern_timer_cb_20058, {{0, 1000, 1}}},
    {20059, 213, Bullet, pattern_timer_cb_20059, {{0, 1000, 1}}},
    {20060, 213, Emitter, pattern_timer_cb_20060, {{0, 100, 1}}},
    {20061, 213, Bullet, pattern_timer_cb_20061, {{0, 500, 1}}},
    {20062, 213, Emitter, pattern_timer_cb_20062, {{0, 250, 1}, {1, 250, 1}, {2, 250, 1}}},
    {20063, 213, Bullet, pattern_timer_cb_20063, {{0, 250, 1}}},
    {20064, 0, Nothing}, {20065, 0, Nothing},
};

}  // namespace

std::span<const Pattern> Patterns20051To20065() { return kFrom20051; }
