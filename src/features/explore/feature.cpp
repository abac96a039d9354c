#include "features/feature.h"

#include "features/explore/galaxy_explore_data.h"

Feature exploreFeature() { return {.forget = destroyModels<GalaxyExploreData>}; }
