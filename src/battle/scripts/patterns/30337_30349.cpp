#include <span>

#include "battle/scripts/patterns/streams.h"

namespace {

// clang-format off
constexpr Pattern kPatterns[] = {
    {30337, 213, Emitter, Stream<30338, 1300, 180, -1>, {{0, 200, 4}, {1, 800, 1}}},
    {30338, 213, Bullet},
    {30339, 213, Emitter, Stream<30338, 1300, 185, -1>, {{0, 160, 5}, {1, 800, 1}}},
    {30340, 213, Emitter, Stream<30338, 1500, 185, -2>, {{0, 110, 7}, {1, 800, 1}}},
    {30341, 213, Emitter, Stream<30338, 1800, 192, -2>, {{0, 100, 8}, {1, 800, 1}}},
    {30342, 213, Emitter, Stream<30338, 2000, 195, -3>, {{0, 80, 10}, {1, 800, 1}}},
    {30343, 213, Emitter, Stream<30338, 2000, 204, -3>, {{0, 50, 16}, {1, 800, 1}}},
    {30344, 213, Emitter, Stream<30338, 1300, 180, 1>, {{0, 200, 4}, {1, 800, 1}}},
    {30345, 213, Emitter, Stream<30338, 1300, 175, 1>, {{0, 160, 5}, {1, 800, 1}}},
    {30346, 213, Emitter, Stream<30338, 1500, 175, 2>, {{0, 110, 7}, {1, 800, 1}}},
    {30347, 213, Emitter, Stream<30338, 1800, 168, 2>, {{0, 100, 8}, {1, 800, 1}}},
    {30348, 213, Emitter, Stream<30338, 2000, 165, 3>, {{0, 80, 10}, {1, 800, 1}}},
    {30349, 213, Emitter, Stream<30338, 2000, 156, 3>, {{0, 50, 16}, {1, 800, 1}}},
};

}  // namespace

std::span<const Pattern> Patterns30337To30349() { return kPatterns; }
