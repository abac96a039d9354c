#include "features/feature.h"

#include "features/arena/arena_data.h"
#include "features/arena/cross_arena_data.h"

Feature arenaFeature() { return {.forget = destroyModels<ArenaData, ArenaRewardData, CrossArenaData>}; }
