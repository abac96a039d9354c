/*
 * Sweeps streams of bullet 30338 about the upward direction, faster and denser down each half of
 * the table. The emitters from 30344 on mirror those before them about 180, so first 185 with step
 * -1 becomes 175 with step 1. Slot 0 fills the time before slot 1 at 800: 4 runs of 200 or 16 of
 * 50 make 800, and 7 of 110 make 770. A new delay or count has to keep within that if slot 1 is to
 * stay last.
 */
#include <span>

#include "battle/scripts/patterns/streams.h"

namespace {

// clang-format off
constexpr Pattern kFrom30337[] = {
    {30337, 213, Emitter, As<Stream{.pattern = 30338, .speed = 1300, .first = 180, .step = -1}>,
     {{0, 200, 4}, {1, 800, 1}}},
    {30338, 213, Bullet},
    {30339, 213, Emitter, As<Stream{.pattern = 30338, .speed = 1300, .first = 185, .step = -1}>,
     {{0, 160, 5}, {1, 800, 1}}},
    {30340, 213, Emitter, As<Stream{.pattern = 30338, .speed = 1500, .first = 185, .step = -2}>,
     {{0, 110, 7}, {1, 800, 1}}},
    {30341, 213, Emitter, As<Stream{.pattern = 30338, .speed = 1800, .first = 192, .step = -2}>,
     {{0, 100, 8}, {1, 800, 1}}},
    {30342, 213, Emitter, As<Stream{.pattern = 30338, .speed = 2000, .first = 195, .step = -3}>,
     {{0, 80, 10}, {1, 800, 1}}},
    {30343, 213, Emitter, As<Stream{.pattern = 30338, .speed = 2000, .first = 204, .step = -3}>,
     {{0, 50, 16}, {1, 800, 1}}},
    {30344, 213, Emitter, As<Stream{.pattern = 30338, .speed = 1300, .first = 180, .step = 1}>,
     {{0, 200, 4}, {1, 800, 1}}},
    {30345, 213, Emitter, As<Stream{.pattern = 30338, .speed = 1300, .first = 175, .step = 1}>,
     {{0, 160, 5}, {1, 800, 1}}},
    {30346, 213, Emitter, As<Stream{.pattern = 30338, .speed = 1500, .first = 175, .step = 2}>,
     {{0, 110, 7}, {1, 800, 1}}},
    {30347, 213, Emitter, As<Stream{.pattern = 30338, .speed = 1800, .first = 168, .step = 2}>,
     {{0, 100, 8}, {1, 800, 1}}},
    {30348, 213, Emitter, As<Stream{.pattern = 30338, .speed = 2000, .first = 165, .step = 3}>,
     {{0, 80, 10}, {1, 800, 1}}},
    {30349, 213, Emitter, As<Stream{.pattern = 30338, .speed = 2000, .first = 156, .step = 3}>,
     {{0, 50, 16}, {1, 800, 1}}},
};

}  // namespace

// Both halves fire 30338, so a change to that one row reaches all twelve emitters.
std::span<const Pattern> Patterns30337To30349() { return kFrom30337; }
