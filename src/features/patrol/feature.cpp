#include "features/feature.h"

#include "features/patrol/interstellar_patrol_data.h"
#include "features/patrol/wnds.h"

Feature patrolFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogInterstellarPatrol, makeInterstellarPatrolWnd},
      {kDialogInterstellarPatrolSelectPlane, makeInterstellarPatrolSelectPlaneWnd},
      {kDialogPatrolBuySp, makePatrolBuySPWnd},
  };
  static constexpr normal_scene_ui::Page pages[] = {
      {normal_scene_ui::WidgetManager::kPatrolMain, makeInterstellarPatrolMainWidget}};
  return {dialogs, pages, destroyModels<InterstellarPatrolData>};
}
