#include "features/feature.h"

#include "features/plane/battle_plane_data.h"

Feature planeFeature() { return {.forget = destroyModels<BattlePlaneData>}; }
