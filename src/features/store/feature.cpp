#include "features/feature.h"

#include "features/store/windows.h"

Feature storeFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogSkyLadderStore, makeSkyLadderStoreWnd},
      {kDialogMysteryWarStore, makeMysteryWarStoreWnd},
      {kDialogMineStore, makeMineStoreWnd},
  };
  return {.dialogs = dialogs};
}
