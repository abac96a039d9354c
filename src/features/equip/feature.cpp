#include "features/feature.h"

#include "features/equip/equip_data.h"
#include "features/equip/mount_data.h"

Feature equipFeature() { return {.forget = destroyModels<EquipData, MountData>}; }
