#include "features/feature.h"

#include "features/dark/dark_hunting_data.h"

Feature darkFeature() { return {.forget = destroyModels<DarkHuntingData>}; }
