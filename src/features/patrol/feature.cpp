#include "features/feature.h"

#include "features/patrol/interstellar_patrol_data.h"

Feature patrolFeature() { return {.forget = destroyModels<InterstellarPatrolData>}; }
