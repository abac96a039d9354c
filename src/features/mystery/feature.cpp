#include "features/feature.h"

#include "features/mystery/mystery_equip_data.h"

Feature mysteryFeature() { return {.forget = destroyModels<MysteryEquipData>}; }
