#include "features/feature.h"

#include "features/pass/zhan_ling_data.h"

Feature passFeature() { return {.forget = destroyModels<ZhanLingData>}; }
