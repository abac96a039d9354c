#include <span>

#include "battle/scripts/patterns/aimed.h"
#include "battle/scripts/patterns/courses.h"
#include "battle/scripts/patterns/setups.h"
#include "battle/scripts/patterns/streams.h"

namespace {

void pattern_timer_cb_10343(BarrageObj* o, int slot) {
  AimedVolleys(o, slot, 1, 10343, 500, 20, {{-1, 1, -0.5f, 0.5f}, {-0.25f, 0.25f}, {-1, 1}});
}
void pattern_timer_cb_10344(BarrageObj* o, int slot) {
  AimedVolleys(o, slot, 1, 10344, 650, 15, {{-1, 1, -0.5f, 0.5f}, {-0.5f, 0, 0.5f}, {-1, 1}});
}
void pattern_timer_cb_10345(BarrageObj* o, int slot) {
  AimedVolleys(o, slot, 1, 10345, 400, 10, {{-1, 1, -0.5f, 0.5f, -2, 2}, {0}, {-1, 1, -2, 2}});
}

// clang-format off
constexpr Pattern kFrom10343[] = {
    {10343, 213, Emitter, pattern_timer_cb_10343, {{0, 20, 1}}},
    {10344, 213, Emitter, pattern_timer_cb_10344, {{0, 20, 1}}},
    {10345, 213, Emitter, pattern_timer_cb_10345, {{0, 20, 1}}},
    {10346, 213, Emitter, SweepOutwardTwice<10346, 3, 600, 15, 100>, {{0, 50, 3}}},
    {10347, 213, Emitter, SweepOutwardTwice<10347, 4, 600, 15, 100>, {{0, 50, 4}}},
    {10348, 213, Emitter, SweepOutwardTwice<10348, 5, 700, 15, 100>, {{0, 50, 5}}},
    {10349, 213, Emitter, AimedFromMuzzles<10349, 5, 1000, 5, 4, 4, 300>, {{0, 10, 1}}},
    {10350, 213, Bullet, BrakeToCruise<10350, 10349, 1000, 500, 1500>, {{0, 50, 1}}, KeepOmega},
    {10351, 213, Emitter, AimedFromMuzzles<10351, 6, 1200, 6, 5, 5, 300>, {{0, 10, 1}}},
    {10352, 213, Bullet, BrakeToCruise<10352, 10351, 1200, 600, 1500>, {{0, 50, 1}}, KeepOmega},
    {10353, 213, Emitter, AimedFromMuzzles<10353, 7, 1400, 7, 6, 6, 300>, {{0, 10, 1}}},
    {10354, 213, Bullet, BrakeToCruise<10354, 10353, 1400, 800, 1500>, {{0, 50, 1}}, KeepOmega},
};

}  // namespace

std::span<const Pattern> Patterns10343To10354() { return kFrom10343; }
