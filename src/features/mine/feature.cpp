#include "features/feature.h"

#include "features/mine/mine_data.h"
#include "features/mine/nebula_mine_data.h"

Feature mineFeature() { return {.forget = destroyModels<MineData, NebulaMineData>}; }
