#include "features/feature.h"

#include "features/dark/dark_hunting_data.h"
#include "features/dark/wnds.h"

Feature darkFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogDarkHunting, makeDarkHuntingWnd},
      {kDialogDarkHuntingChest, makeDarkHuntingChestWnd},
      {kDialogDarkHuntingLianChou, makeDarkHuntingLianChouWnd},
  };
  return {.dialogs = dialogs, .forget = destroyModels<DarkHuntingData>};
}
