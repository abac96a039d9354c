#include "features/feature.h"

#include "features/ladder/sky_ladder_data.h"

Feature ladderFeature() { return {.forget = destroyModels<SkyLadderData, MysteryWarData>}; }
