#include "features/feature.h"

#include "features/building/building_task_data.h"

Feature buildingFeature() { return {.forget = destroyModels<BuildingTaskData>}; }
