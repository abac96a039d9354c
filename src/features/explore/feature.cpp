#include "features/feature.h"

#include "features/explore/galaxy_explore_data.h"
#include "features/explore/interstellar_patrol_data.h"

Feature exploreFeature() { return {.forget = destroyModels<GalaxyExploreData, InterstellarPatrolData>}; }
