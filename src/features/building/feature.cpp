#include "features/feature.h"

#include "features/building/building_data.h"
#include "features/building/building_shen_bing_data.h"
#include "features/building/building_task_data.h"
#include "features/building/windows.h"

Feature buildingFeature() {
  using normal_scene_ui::WidgetManager;
  static constexpr DialogWnd dialogs[] = {
      {kDialogBuilding, makeBuildingWnd},
      {kDialogBuildingBase, makeBuildingWnd},
      {kDialogBuildingResource, makeBuildingWnd},
      {kDialogBuildingTech, makeBuildingWnd},
      {kDialogBuildingEquip, makeBuildingWnd},
      {kDialogBuildingLevelUp, makeBuildingLevelUpWnd},
      {kDialogBuildingResLevelUp, makeBuildingResLevelUpWnd},
      {kDialogBuildingTechLevelUp, makeBuildingTechLevelUpWnd},
      {kDialogBuildingEquipLevelUp, makeBuildingEquipLevelUpWnd},
      {kDialogBuildingBuyResource, makeBuildingBuyResourceWnd},
      {kDialogBuildingAccelerate, makeBuildingAccelerateWnd},
      {kDialogBuildingRankReward, makeBuildingRankRewardWnd},
      {kDialogBuildingTask, makeBuildingTaskWnd},
      {kDialogBuildingShenBing, makeBuildingShenBingWnd},
      {kDialogBattleShenBingEquipSelect, makeBattleShenBingEquipSelectWnd},
      {kDialogShenBingProp, makeShenBingPropWnd},
      {kDialogYuanshiInfo, makeYuanshiInfoWnd},
  };
  static constexpr normal_scene_ui::Page pages[] = {
      {WidgetManager::kBuildingBase, makeBuildingBaseWidget},
      {WidgetManager::kBuildingRes, makeBuildingResWidget},
      {WidgetManager::kBuildingTech, makeBuildingTechWidget},
      {WidgetManager::kBuildingEquip, makeBuildingEquipWidget},
      {WidgetManager::kShenBingMain, makeBuildingShenBingMainWidget},
      {WidgetManager::kYuanshiCompound, makeBuildingYuanshiCompoundWidget},
  };
  return {dialogs, pages, destroyModels<BuildingData, BuildingShenBingData, BuildingTaskData>};
}
