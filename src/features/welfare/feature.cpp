#include "features/feature.h"

#include "features/welfare/fuli_new_data.h"
#include "features/welfare/time_treasure_data.h"
#include "features/welfare/zhan_ling_data.h"

Feature welfareFeature() { return {.forget = destroyModels<FuLiNewData, TimeTreasureData, ZhanLingData>}; }
