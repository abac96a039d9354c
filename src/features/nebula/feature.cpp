#include "features/feature.h"

#include "features/nebula/nebula_mine_data.h"

Feature nebulaFeature() { return {.forget = destroyModels<NebulaMineData>}; }
