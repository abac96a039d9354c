#include "features/feature.h"

#include "features/building/building_data.h"
#include "features/building/building_shen_bing_data.h"
#include "features/building/building_task_data.h"

Feature buildingFeature() {
  return {.forget = destroyModels<BuildingData, BuildingShenBingData, BuildingTaskData>};
}
