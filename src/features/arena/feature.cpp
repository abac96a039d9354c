#include "features/feature.h"

#include "features/arena/cross_arena_data.h"

Feature arenaFeature() { return {.forget = destroyModels<CrossArenaData>}; }
