#include "features/feature.h"

#include "features/nuclear/nuclear_crisis_data.h"

Feature nuclearFeature() { return {.forget = destroyModels<NuclearCrisisData>}; }
