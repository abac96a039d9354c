#include "features/feature.h"

#include "features/boss/full_boss_data.h"

Feature bossFeature() { return {.forget = destroyModels<FullBossData>}; }
