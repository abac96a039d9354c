/*
 * Defines patterns 30000 to 30011, where bullets as well as emitters carry timed scripts. Slot
 * numbers do not give the order of the steps: the times in the row do, so a callback has to be
 * read beside its timers. Several callbacks work from a kept start point, Kept(o, 0), and their
 * rows carry KeepStart<0> for it. Some launched numbers belong to the table of 30012 to 30021.
 */
#include <span>

#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"

namespace {

// A fan whose shots are faster from one side to the other.
void pattern_timer_cb_30001(BarrageObj* o, int slot) {
  const int side = slot == 0 ? 1 : -1;
  Shots fan(o, 30000, 0, 200);
  // On side 1 the shots go from speed 300 at 30 degrees to 700 at -30; side -1 mirrors them. 30004
  // times both slots at 0 ms, so there the two fans come together.
  for (int i = 0; i < 5; ++i) fan.Fire(300 + 100 * i, side * (30 - 15 * i));
}

void pattern_timer_cb_30002(BarrageObj* o, int slot) {
  Shots shots(o, 30020, 0, 200);
  shots.From(Kept(o, 0));
  switch (slot) {
    case 0: shots.Acc({40, -240}).FireAsIs({40, 0}); break;
    case 1: shots.Acc({-40, -240}).FireAsIs({-40, 0}); break;
    case 2: shots.Acc(270, 0).FireAsIs({0, -40}); break;
    case 3: shots.Acc(200, 0).FireAsIs({0, 40}); break;
  }
}

// A wedge that points down.
void pattern_timer_cb_30005(BarrageObj* o, int slot) {
  // One entry for each of the row's eight slots; a ninth slot would read past the end.
  constexpr BS_Vec2 places[] = {{40, 0},    {-40, 0},  {0, -40},   {80, -40},
                                {-80, -40}, {40, -80}, {-40, -80}, {0, -120}};
  // Slots 0 to 2 place 30018, which has a script of its own; the other five place 30003, which has
  // none.
  Shots(o, slot < 3 ? 30018 : 30003).From(Kept(o, 0)).Launch(places[slot]);
}

void pattern_timer_cb_30007(BarrageObj* o, int slot) {
  Shots shots(o, 30008);
  switch (slot) {
    case 0: shots.Ring(12, 300, 15); break;
    case 1: PairedRing(shots, 18, 12); break;
    case 3: shots.Of(30009).Ring(12, 300, 30); break;
    // Halts the bullet at 1010 ms and arms the end for about 1340 ms, after the last ring, that of
    // slot 3 at 1270 ms.
    case 6: SetSpeed(o, {}), Arm(o, 7, 330); break;
    case 7: Die(o); break;
  }
}
void pattern_timer_cb_30010(BarrageObj* o, int slot) {
  Shots shots(o, 30003);
  switch (slot) {
    case 0: shots.Fire(15, 0); break;
    case 1:
      for (int i = 0; i < 6; ++i) shots.Fire(300, 90 + 60 * i).Fire(300, 12 + 30 * i);
      break;
    case 2: PairedRing(shots, 21, 9); break;
    case 3: shots.Ring(12, 300, 30); break;
    case 4: PairedRing(shots, 33, 27); break;
    // Slot 5 is the last by time, at 1330 ms, hence the Die here. Ending in an earlier step would
    // cut off the rings still to come.
    case 5: PairedRing(shots, 36, 24), Die(o); break;
    case 6: SetSpeed(o, {}); break;
  }
}

void pattern_timer_cb_30008(BarrageObj* o, int slot) {
  // The steps run 2, 0, 1. The row starts slot 2 at 400 ms, which arms slot 0 for about 1700 ms;
  // slot 0 circles the kept start at radius 50, and slot 1 leaves that orbit 500 ms later.
  if (slot == 0) {
    SetRDelta(o, 50);
    Orbit(o, Kept(o, 0), 50);
    SetCircleCollision(o, 1);
    return Arm(o, 1, 500);
  }
  LeaveOrbit(o);
  // Only slot 2 leads on to the orbit; if slot 1 did so too, the bullet would circle again and
  // again.
  if (slot == 2) Arm(o, 0, 1300);
}

// clang-format off
constexpr Pattern kFrom30000[] = {
    {30000, 213, Bullet},
    {30001, 213, Emitter, pattern_timer_cb_30001, {{0, 200, 2}, {1, 700, 2}}},
    {30002, 0, Emitter, pattern_timer_cb_30002, {{0, 50, 1}, {1, 50, 1}, {2, 50, 1}, {3, 50, 1}}, KeepStart<0>},
    {30003, 200, Bullet},
    {30004, 213, Emitter, pattern_timer_cb_30001, {{0, 0, 1}, {1, 0, 1}}},
    {30005, 0, Emitter, pattern_timer_cb_30005,
     {{0, 50, 1}, {1, 50, 1}, {2, 50, 1}, {3, 50, 1}, {4, 50, 1}, {5, 50, 1}, {6, 50, 1}, {7, 50, 1}}, KeepStart<0>},
    {30006, 213, Emitter,
     As<HaltAndThreeRings{.pattern = 1, .shots = 18, .speed = 350, .first = 10, .ms = 10, .row = 200}>, {{1, 10, 1}}},
    {30007, 200, Bullet, pattern_timer_cb_30007, {{0, 1010, 1}, {1, 1040, 1}, {3, 1270, 1}, {6, 1010, 1}}},
    {30008, 200, Bullet, pattern_timer_cb_30008, {{2, 400, 1}}, KeepStart<0>},
    {30009, 200, Bullet, As<SwingAboutStart{.degreesPerSecond = -100, .ms = 2000}>, {{0, 300, 1}}, KeepStart<0>},
    {30010, 200, Bullet, pattern_timer_cb_30010,
     {{0, 1300, 1}, {1, 1040, 1}, {2, 1070, 1}, {3, 1270, 1}, {4, 1300, 1}, {5, 1330, 1}, {6, 1010, 1}}},
    {30011, 200, Bullet, Fall<200>, {{0, 1500, 1}},
     As<Drift{.x = 0, .y = 150, .accX = 0, .accY = -400, .fadeInMs = 375}>},
};

}  // namespace

std::span<const Pattern> Patterns30000To30011() { return kFrom30000; }
