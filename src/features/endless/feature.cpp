#include "features/feature.h"

#include "features/endless/endless_battle_data.h"

Feature endlessFeature() { return {.forget = destroyModels<EndlessBattleData>}; }
