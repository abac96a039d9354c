#include "features/feature.h"

#include "features/mine/mine_data.h"

Feature mineFeature() { return {.forget = destroyModels<MineData>}; }
