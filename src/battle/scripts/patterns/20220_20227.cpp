/*
 * Holds patterns 20220 to 20227 as data alone: the rows fill in shared routines, and the timers
 * set how long they play. The three OneFan rows go nearly or wholly round: 7 shots of 50 degrees
 * and 10 of 35 come to 350, 18 of 20 to the full 360.
 */
#include <span>

#include "battle/scripts/patterns/fans.h"
#include "battle/scripts/patterns/rings.h"
#include "battle/scripts/patterns/spirals.h"

namespace {

// clang-format off
constexpr Pattern kFrom20220[] = {
    {20220, 400, Emitter, As<OneFan{.pattern = 20069, .shots = 7, .speed = 300, .first = 10, .step = 50}>,
     {{0, 10, 1}, {1, 100, 1}}},
    {20221, 400, Emitter, As<OneFan{.pattern = 20069, .shots = 10, .speed = 300, .first = 10, .step = 35}>,
     {{0, 10, 1}, {1, 100, 1}}},
    {20222, 400, Emitter, As<OneFan{.pattern = 20069, .shots = 18, .speed = 320, .first = 10, .step = 20}>,
     {{0, 10, 1}, {1, 100, 1}}},
    {20223, 400, Emitter, CornerFans<220, 150>, {{0, 600, 8}, {2, 600, 8}, {4, 5200, 1}}},
    {20224, 0, Emitter, SideFans, {{0, 200, 20}, {1, 200, 20}, {4, 4000, 1}, {5, 8000, 1}}},
    {20225, 400, Emitter, SixPairsOfRings, {{0, 100, 1}}},
    {20226, 213, Emitter, As<TwoPairs{.speed = 500, .degrees = 10, .x = -25}>, {{0, 50, 20}}},
    {20227, 0, Emitter, OpeningArms, {{0, 150, 15}, {1, 150, 15}, {2, 150, 15}, {3, 150, 15}, {4, 150, 15}, {5, 150, 15}}},
};

}  // namespace

// In 20223 slots 0 and 2 repeat until 4800 ms, and the single slot 4 follows at 5200 ms.
std::span<const Pattern> Patterns20220To20227() { return kFrom20220; }
