#include "features/feature.h"

#include "features/commander/driver_wnds.h"

Feature commanderFeature() {
  using namespace normal_scene_ui;
  static constexpr DialogWnd dialogs[] = {
      {kDialogDriverRoot, makeDriverRootWnd},
      {kDialogDriverField, makeDriverFieldWnd},
      {kDialogDriverSelect, makeDriverSelectWnd},
  };
  static constexpr Page pages[] = {
      {WidgetManager::kDriverMain, makeDriverMainWidget},
      {WidgetManager::kDriverAdvance, makeDriverAdvanceWidget},
  };
  return {dialogs, pages};
}
