/*
 * Drops bullets in rows, in ones and twos and in circling rings, with the delays in the table
 * deciding which slot comes first. DropThree is shared: 40013 and 40014 drop swinging bullets
 * through it, and 40017 drops plain ones before it launches circling 40019, the bullet that 40018
 * uses too.
 */
#include <span>

#include "battle/scripts/patterns/orbits.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_40010(BarrageObj* o, int) {
  Shots(o, 40038, 0, 200).Fire(350, 180);
  // Ends the emitter on its last run; the 3 repeats the run count in row 40010.
  if (Last(o, 1, 3)) Die(o);
}
// Two steady streams at the sides and, between them, falling rows with a gap in each.
void pattern_timer_cb_40012(BarrageObj* o, int slot) {
  // 50 runs at 120 last until about 6000, so both streams outlast the final row of slot 7 at 5400.
  if (slot < 2) {
    Shots(o, 1).From(Kept(o, 0)).FireY(-200, {slot == 0 ? 300.f : -300.f, 0});
    return;
  }
  constexpr struct {
    int first, last;
  } gaps[] = {{-210, -150}, {180, 240}, {-60, 0}, {180, 240}, {-270, -240}, {120, 150}};
  // Slots 2 to 7 match the six gaps, so a further row needs both a gap and a timer.
  const auto gap = gaps[slot - 2];
  Shots shots(o, 1, 0, 213);
  // There are 19 places, and both ends of a gap are left out: {-210, -150} skips -210, -180 and
  // -150 and leaves 16 shots.
  for (int x = -270; x <= 270; x += 30)
    if (x < gap.first || x > gap.last) shots.Fire({0, -200}, {float(x), 0});
}
// One, then two beside it.
void DropThree(BarrageObj* o, int pattern, bool two) {
  Shots shots(o, pattern);
  if (two) {
    shots.Fire({0, -400}, {-20, 0}).Fire({0, -400}, {20, 0});
  } else {
    shots.Fire({0, -400});
  }
}
template <int kBullet>
void DropSwinging(BarrageObj* o, int slot) {
  // Slot 1 is due first, at 60, and drops one; slot 0 follows at 120 with two.
  DropThree(o, kBullet, slot == 0);
}
void pattern_timer_cb_40017(BarrageObj* o, int slot) {
  // Here slot 0 is the earlier one, so the test for two is the reverse of that in DropSwinging.
  if (slot < 2) return DropThree(o, 1, slot == 1);
  Circling(o, 40019).Launch(Polar(50, 0)).Launch(Polar(50, 180)).Launch(Polar(50, 360));
  Die(o);
}

// clang-format off
constexpr Pattern kFrom40010[] = {
    {40010, 213, Emitter, pattern_timer_cb_40010, {{0, 1000, 3}}},
    {40011, 213, Emitter, As<QuickFan{.pattern = 40060, .shots = 3, .speed = 500, .first = 0, .step = 4}>,
     {{0, 400, 3}}},
    {40012, 200, Emitter, pattern_timer_cb_40012, {{0, 120, 50}, {1, 120, 50}, {2, 400, 1}, {3, 1400, 1}, {4, 2400, 1}, {5, 3400, 1}, {6, 4400, 1}, {7, 5400, 1}}, KeepStart<0>},
    {40013, 213, Emitter, DropSwinging<40016>, {{0, 120, 1}, {1, 60, 1}}, HeldSprite},
    {40014, 213, Emitter, DropSwinging<40015>, {{0, 120, 1}, {1, 60, 1}}, HeldSprite},
    {40015, 200, Bullet, As<SwingAboutStart{.degreesPerSecond = 240, .ms = 450, .outward = 50}>, {{0, 400, 1}},
     KeepStartHeld},
    {40016, 200, Bullet, As<SwingAboutStart{.degreesPerSecond = -240, .ms = 450, .outward = 50}>, {{0, 300, 1}},
     KeepStartHeld},
    {40017, 213, Emitter, pattern_timer_cb_40017, {{0, 60, 1}, {1, 120, 1}, {2, 150, 1}}},
    {40018, 213, Emitter, As<CirclingRing{.pattern = 40019, .shots = 3, .radius = 50}>, {{0, 50, 1}}},
    {40019, 213, Bullet, As<SpinTowardHero{.speed = 400, .side = 0, .degreesPerSecond = 720}>, {{0, 0, 1}},
     HeldSpriteAt<0>},
};

}  // namespace

std::span<const Pattern> Patterns40010To40019() { return kFrom40010; }
