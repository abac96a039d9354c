#include "features/feature.h"

#include "features/player/player_info_data.h"

Feature playerFeature() { return {.forget = destroyModels<PlayerInfoData>}; }
