/*
 * Defines patterns 10343 to 10354 in three families, each of which grows from one member to the
 * next in speed, shots or steps. The first family aims volleys through one shared helper, the
 * second sweeps outward, and the third pairs an emitter with a bullet that brakes. Many entries
 * repeat their own number as an argument, so a copied entry needs it changed there as well as in
 * the first column.
 */
#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_10343(BarrageObj* o, int slot) {
  // The three lists hold 4, 2 and 2 factors. Each is balanced about zero, so a factor that is
  // added or changed needs its opposite to keep the volley even.
  AimedVolleys(o, slot, 1, 10343, 500, 20, {{-1, 1, -0.5f, 0.5f}, {-0.25f, 0.25f}, {-1, 1}});
}
void pattern_timer_cb_10344(BarrageObj* o, int slot) {
  AimedVolleys(o, slot, 1, 10344, 650, 15, {{-1, 1, -0.5f, 0.5f}, {-0.5f, 0, 0.5f}, {-1, 1}});
}
void pattern_timer_cb_10345(BarrageObj* o, int slot) {
  // This is the widest set, with factors up to 2 either way; its middle list is the single factor
  // 0.
  AimedVolleys(o, slot, 1, 10345, 400, 10, {{-1, 1, -0.5f, 0.5f, -2, 2}, {0}, {-1, 1, -2, 2}});
}

// clang-format off
constexpr Pattern kFrom10343[] = {
    {10343, 213, Emitter, pattern_timer_cb_10343, {{0, 20, 1}}},
    {10344, 213, Emitter, pattern_timer_cb_10344, {{0, 20, 1}}},
    {10345, 213, Emitter, pattern_timer_cb_10345, {{0, 20, 1}}},
    {10346, 213, Emitter,
     As<SweepOutwardTwice{.key = 10346, .steps = 3, .baseSpeed = 600, .turnStep = 15, .pauseMs = 100}>, {{0, 50, 3}}},
    {10347, 213, Emitter,
     As<SweepOutwardTwice{.key = 10347, .steps = 4, .baseSpeed = 600, .turnStep = 15, .pauseMs = 100}>, {{0, 50, 4}}},
    {10348, 213, Emitter,
     As<SweepOutwardTwice{.key = 10348, .steps = 5, .baseSpeed = 700, .turnStep = 15, .pauseMs = 100}>, {{0, 50, 5}}},
    {10349, 213, Emitter,
     As<AimedFromMuzzles{.own = 10349, .shots = 5, .baseSpeed = 1000, .baseSpread = 5, .leftX = 4, .right = 4, .ms = 300}>,
     {{0, 10, 1}}},
    {10350, 213, Bullet,
     As<BrakeToCruise{.own = 10350, .launcher = 10349, .firstSpeed = 1000, .baseSpeed = 500, .baseRate = 1500}>,
     {{0, 50, 1}}, QuarterTurnOmega},
    {10351, 213, Emitter,
     As<AimedFromMuzzles{.own = 10351, .shots = 6, .baseSpeed = 1200, .baseSpread = 6, .leftX = 5, .right = 5, .ms = 300}>,
     {{0, 10, 1}}},
    {10352, 213, Bullet,
     As<BrakeToCruise{.own = 10352, .launcher = 10351, .firstSpeed = 1200, .baseSpeed = 600, .baseRate = 1500}>,
     {{0, 50, 1}}, QuarterTurnOmega},
    {10353, 213, Emitter,
     As<AimedFromMuzzles{.own = 10353, .shots = 7, .baseSpeed = 1400, .baseSpread = 7, .leftX = 6, .right = 6, .ms = 300}>,
     {{0, 10, 1}}},
    {10354, 213, Bullet,
     As<BrakeToCruise{.own = 10354, .launcher = 10353, .firstSpeed = 1400, .baseSpeed = 800, .baseRate = 1500}>,
     {{0, 50, 1}}, QuarterTurnOmega},
};

}  // namespace

// Launcher and bullet entries belong together: 10350 names 10349 as its launcher, and its
// firstSpeed of 1000 equals the launcher's baseSpeed. The other two pairs agree in the same way at
// 1200 and 1400. In the sweeps, .steps equals the repeat count of the timer: 3, 4 and 5.
std::span<const Pattern> Patterns10343To10354() { return kFrom10343; }
