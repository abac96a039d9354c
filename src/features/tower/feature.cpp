#include "features/feature.h"

#include "features/tower/boss_tower_data.h"

Feature towerFeature() { return {.forget = destroyModels<BossTowerData>}; }
