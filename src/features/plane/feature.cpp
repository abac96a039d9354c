#include "features/feature.h"

#include "features/plane/battle_plane_data.h"
#include "features/plane/hangar.h"

Feature planeFeature() {
  using namespace normal_scene_ui;
  static constexpr DialogWnd dialogs[] = {
      {kDialogBattlePlane, makeBattlePlaneWnd},
      {kDialogBattlePlaneWidgetStarUp, makeBattlePlaneWidgetStarUpWnd},
      {kDialogBattlePlaneFate, makeBattlePlaneFateWnd},
  };
  static constexpr Page pages[] = {
      {WidgetManager::kPlaneDepot, makeBattlePlaneDepotMain},
      {WidgetManager::kPlaneAdvance, makeBattlePlaneAdvance},
      {WidgetManager::kPlaneSpecial, makeBattlePlaneWidgetSpecial},
      {WidgetManager::kPlaneTech, makeBattlePlaneTech},
      {WidgetManager::kPlaneSkins, makeBattlePlaneSkins},
      {WidgetManager::kSuperWeapon, makeBattlePlaneSuperWeaponWidget},
  };
  return {dialogs, pages, destroyModels<BattlePlaneData>};
}
