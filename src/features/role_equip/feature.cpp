#include "features/feature.h"

#include "features/role_equip/role_equip_data.h"

Feature roleEquipFeature() { return {.forget = destroyModels<RoleEquipData>}; }
