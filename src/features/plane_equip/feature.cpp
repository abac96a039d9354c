#include "features/feature.h"

#include "features/plane_equip/furnace_data.h"

Feature planeEquipFeature() { return {.forget = destroyModels<FurnaceData>}; }
