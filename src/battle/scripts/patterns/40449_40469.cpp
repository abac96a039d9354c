/*
 * Holds the callbacks and table for patterns 40449 to 40469. Several fire a shot and follow it
 * later with echoes, after-images or a second stage, using extra slots as delayed steps. Others
 * hand a shot number to the bullets they launch, which use it to time their own moves. Two
 * patterns have no callback or timers and are shaped wholly by their setup functions.
 */
#include <span>

#include "battle/scripts/patterns/figures.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/spirals.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_40449(BarrageObj* o, int slot) {
  if (slot == 1) return Arm(o, 2, 200);
  // Slot 0 fires child 0 and slot 2 child 1. The echo comes 25 + 200 = 225 ms after its ring, well
  // before the next one at 450.
  Shots(o, 10000, slot / 2).Ring(8, 500, 0, {0, -50});
  // Only slot 0 may arm the echo; if slot 2 did so too, the rings would follow each other without
  // end.
  if (slot == 0) Arm(o, 1, 25);
}
// Fans from both sides that cross below.
void pattern_timer_cb_40450(BarrageObj* o, int slot) {
  // Slot 1 starts 5 degrees off the others with the same step of 10, so its lines run between
  // theirs.
  const int n = slot == 1 ? 6 : 8, first = slot == 1 ? -15 : -20;
  Shots shots(o, 1);
  for (int i = 0; i < n; ++i) shots.Pair(400, first + 10 * i, {-100, 0});
}
// Two spirals of bullets that slow to a crawl and speed off together, twelve at a time.
void pattern_timer_cb_40451(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 50, 24);
  const int n = Count(o, slot);
  // The shot number goes into parameter 1 for pattern 40452 and parameter 2 for 40453, matching
  // the param field of their table rows. The second spiral lies 15 degrees off, halfway between
  // the lines of the first.
  Shots(o, 40452 + slot, slot).With(ExtraParam().SetInt(1 + slot, n)).Fire(400, 30 * n + 60 - 15 * slot);
  if (slot == 1 && n >= 23) Die(o);
}
struct CrawlAndSpeedOff {
  int crawl, param;
  void operator()(BarrageObj* o, int slot) const {
    if (slot == 1) return Go(o, 400);
    const int n = GetIntParam(o, param);
    Go(o, crawl);
    // Shot n leaves 50 * n ms after shot 0, so taking the same amount off its wait brings twelve
    // bullets to one moment. Waits run from 600 down to 50 for n = 0 to 11, and from 1200 down to
    // 650 for 12 to 23. The result would reach zero at n = 36.
    Arm(o, 1, (n < 12 ? 600 : 1800) - 50 * n);
  }
};

// Bullets that circle the start, and bursts from a point below it.
template <void (*burst)(BarrageObj*, BS_Vec2 from), int kBursts>
void OrbitersAndBursts(BarrageObj* o, int slot) {
  // The hub is read from where KeepStart<1> stored it, so the row must name that setup with the
  // same index.
  const BS_Vec2 hub = Kept(o, 1);
  if (slot == 1) return burst(o, hub - BS_Vec2{0, 240});
  if (slot == 2) return Arm(o, 1, 80, kBursts);
  // Slots 0 and 3 share this launch with different patterns. Only slot 0 goes on to arm slot 3, so
  // the five later rings don't start more.
  Shots(o, slot == 0 ? 10302 : 10304, 2).From(hub).With(PointBlock(hub)).LaunchRing(4, 40, 180);
  if (slot == 0) Arm(o, 3, 80, 5);
}
void BurstOfOrbiters(BarrageObj* o, BS_Vec2 from) {
  Shots shots(o, 10303, 3);
  shots.From(from);
  // Parameters are integers, so the hub point is converted before it is passed on. Each burst
  // launches eight rings of eight, 64 bullets, and a ring learns its own angle from parameter 3.
  for (int deg = 0; deg < 360; deg += 45)
    shots.With(ExtraParam().SetInt(3, deg).SetInt(4, ToInt(from.x)).SetInt(5, ToInt(from.y)))
        .LaunchRing(8, 50);
  if (Last(o, 0, 3)) Die(o);
}
void BurstOfPairs(BarrageObj* o, BS_Vec2 from) {
  // Read once for both sets, which keeps them 30 degrees apart. Together they make twelve pairs,
  // and the 15 degrees a burst is half their spacing, so each burst fires between the lines of the
  // one before.
  const int turn = 15 * Count(o, 3);
  Shots shots(o, 1);
  shots.From(from);
  for (int first : {0, 30}) {
    shots.Child(first == 0 ? 1 : 3);
    for (int deg = first + turn; deg < first + turn + 360; deg += 60)
      shots.Fire(400, deg + 5).Fire(400, deg - 5);
  }
}

void pattern_timer_cb_40456(BarrageObj* o, int slot) {
  Shots shots(o, 204 + slot);
  for (int i = 0; i < 8; ++i) shots.With(ExtraParam().SetInt(1, i)).Launch();
  slot == 0 ? Arm(o, 1, 50) : Die(o);
}
void pattern_timer_cb_40457(BarrageObj* o, int slot) {
  // Forty-five shots stand 8 degrees apart, so starting at 4 and 8 in turn fills the gaps. The
  // rings rise from -150 to 0 in steps of 50.
  Shots(o, 1, slot % 2).Ring(45, 300, slot % 2 ? 8 : 4, {0, float(50 * slot - 150)});
  slot == 3 ? Die(o) : Arm(o, slot + 1, 200);
}

// This pattern has no callback or timers, so its whole course is set here.
void setup_40460(BarrageObj* o, const PatternStart&) {
  SetSpeed(o, {0, -800});
  AimAt(o, GetHeroPosition(), 300, BarragePathType::Straight);
}
// Pairs that open and cross; the second burst starts a step further.
void pattern_timer_cb_40462(BarrageObj* o, int slot) {
  // The first burst, slot 2's, uses counts 0 to 5 for angles from 30 down to -20. It is over by
  // 400 ms, before this slot at 600 puts the counter back to 1, giving 20, 10 and 0.
  if (slot == 1) IntVar(o, 0) = 1;
  if (slot > 0) return Arm(o, 0, 50, slot == 1 ? 3 : 6);
  Shots(o, 40362).Pair(100, 30 - 10 * Count(o, 0), {35, 0});
}

// Two slanting streams; each shot trails three after-images on its line: slots 3 to 5 on the left, 6 to 8 on
// the right.
void pattern_timer_cb_40464(BarrageObj* o, int slot) {
  if (slot == 2) return Arm(o, 1, 150, 8);
  const bool image = slot > 2;
  const int gun = image ? slot / 3 - 1 : slot, side = gun == 0 ? 1 : -1;
  // An image must reuse its shot's number without moving the counter, hence the stored value less
  // one. This works because the images come 10, 30 and 60 ms after the shot and the next shot only
  // after 150.
  const int n = image ? IntVar(o, gun) - 1 : Count(o, gun), deg = side * (10 * n - 30);
  const BS_Vec2 muzzle{-70.f * float(side), -80};
  if (image) {
    Shots(o, 40465).With(ExtraParam().SetInt(1, slot % 3 + 1)).Fire(500, deg, muzzle);
    return;
  }
  // Gun 0 owns slots 3 to 5 and gun 1 slots 6 to 8. The slot divided by 3 leads back to the gun,
  // and the remainder tells which image it is.
  const int images = 3 * gun + 3;
  Shots(o, 40363).Fire(500, deg, muzzle);
  Arm(o, images, 10), Arm(o, images + 1, 30), Arm(o, images + 2, 60);
  if (gun == 1 && n >= 7) Die(o);
}
void setup_40465(BarrageObj* o, const PatternStart&) {
  SetTransparency(o, 0.4f - float(GetIntParam(o, 1) / 10));
  Spin(o, -4 * kPi);
}

// clang-format off
constexpr Pattern kFrom40449[] = {
    {40449, 400, Emitter, pattern_timer_cb_40449, {{0, 450, 4}}},
    {40450, 213, Emitter, pattern_timer_cb_40450, {{0, 10, 1}, {1, 210, 1}, {2, 410, 1}}},
    {40451, 213, Emitter, pattern_timer_cb_40451, {{0, 50, 24}, {2, 300, 1}}},
    {40452, 213, Bullet, As<CrawlAndSpeedOff{.crawl = 50, .param = 1}>, {{0, 0, 1}}},
    {40453, 213, Bullet, As<CrawlAndSpeedOff{.crawl = 20, .param = 2}>, {{0, 0, 1}}},
    {40454, 213, Emitter, OrbitersAndBursts<BurstOfOrbiters, 3>, {{0, 10, 1}, {2, 1200, 1}}, KeepStart<1>},
    {40455, 213, Emitter, OrbitersAndBursts<BurstOfPairs, 5>, {{0, 10, 1}, {2, 1200, 1}}, KeepStart<1>},
    {40456, 213, Emitter, pattern_timer_cb_40456, {{0, 10, 1}}},
    {40457, 213, Emitter, pattern_timer_cb_40457, {{0, 20, 1}}},
    {40458, 213, Bullet, As<BlinkAndBurst{.pattern = 20067, .step = 24, .brake = 5500, .ms = 54}>, {{0, 33, 1}},
     SetOff<-300>},
    {40459, 213, Emitter, As<DartRows{.pattern = 40460, .step = 30, .darts = 4}>, {{1, 300, 1}, {3, 800, 1}}},
    {40460, 213, Bullet, nullptr, {}, setup_40460},
    {40461, 213, Emitter, As<DartRows{.pattern = 40460, .step = 30, .darts = 5}>, {{1, 300, 1}, {3, 800, 1}}},
    {40462, 213, Emitter, pattern_timer_cb_40462, {{2, 100, 1}, {1, 600, 1}}},
    {40463, 213, Emitter, As<CrossingSweeps{.pattern = 40363, .step = 11, .ms = 120, .armed = 10, .shots = 10}>,
     {{0, 120, 6}, {2, 700, 1}}},
    {40464, 213, Emitter, pattern_timer_cb_40464, {{0, 150, 6}, {2, 700, 1}}},
    {40465, 213, Bullet, nullptr, {}, setup_40465},
    {40466, 0, Emitter, TwoSpirals<40468>, {{0, 200, 1}}},
    {40467, 0, Emitter, TwoSpirals<40470>, {{0, 200, 1}}},
    {40468, 0, Emitter, As<StarArm{.arms = 5, .first = 360}>,
     {{0, 200, 7}, {1, 200, 7}, {2, 200, 7}, {3, 200, 7}, {4, 200, 7}}},
    {40469, 0, Emitter, As<StarArm{.arms = 5, .first = 340}>,
     {{0, 200, 7}, {1, 200, 7}, {2, 200, 7}, {3, 200, 7}, {4, 200, 7}}},
};

}  // namespace

std::span<const Pattern> Patterns40449To40469() { return kFrom40449; }
