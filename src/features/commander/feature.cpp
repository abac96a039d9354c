#include "features/feature.h"

#include "features/commander/role_equip_data.h"

Feature commanderFeature() { return {.forget = destroyModels<RoleEquipData>}; }
