#include "features/feature.h"

#include "features/yuanli/yuan_li_data.h"

Feature yuanLiFeature() { return {.forget = destroyModels<YuanLiData>}; }
