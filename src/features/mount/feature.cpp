#include "features/feature.h"

#include "features/mount/mount_data.h"

Feature mountFeature() { return {.forget = destroyModels<MountData>}; }
