#include "features/feature.h"

#include "features/furnace/furnace_wnd.h"

Feature furnaceFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogBattlePlaneSmelter, makeWnd<BattlePlaneSmelterWnd>}};
  return {.dialogs = dialogs, .forget = destroyModels<FurnaceData>};
}
