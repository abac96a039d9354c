/*
 * Ties each mount dialog's identifier to the function that makes its window, adds the synthesis
 * page, and passes on the function that destroys the MountData model.
 */
#include "features/feature.h"

#include "features/mount/advance_wnd.h"
#include "features/mount/material_wnd.h"
#include "features/mount/mount_data.h"
#include "features/mount/mount_wnds.h"

Feature mountFeature() {
  using namespace normal_scene_ui;
  // Static, so the table outlives this call whatever view of it the returned Feature keeps. A new
  // mount dialog needs its entry here.
  static constexpr DialogWnd dialogs[] = {
      {kDialogPlaneMount, makePlaneMountWnd},
      {kDialogPlaneSelect, makePlaneSelectWnd},
      {kDialogMountInfo, makeMountInfoWnd},
      {kDialogPlaneMountAdvance, makeWnd<PlaneMountAdvanceWnd>},
      {kDialogMountStrengthenMaterial, makeWnd<MountStrengthenMaterial>},
      {kDialogGuazaiHecheng, makeGuazaiHechengWnd},
      {kDialogGuazaiComposeRoot, makeGuazaiComposeRootWnd},
      {kDialogGuazaiAwake, makeGuazaiAwakeWnd},
      {kDialogGuazaiExpSelect, makeGuazaiExpSelectWnd},
      {kDialogGuazaiJinhuaTips, makeGuazaiJinhuaTipsWnd},
  };
  static constexpr Page pages[] = {{WidgetManager::kMountCompose, makeGuazaiComposeMainWnd}};
  return {dialogs, pages, destroyModels<MountData>};
}
