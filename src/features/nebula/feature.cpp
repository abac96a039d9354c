#include "features/feature.h"

#include "features/nebula/nebula_mine_data.h"
#include "features/nebula/wnds.h"

Feature nebulaFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogNebulaMine, makeNebulaMineWnd},
      {kDialogNebulaBuyEn, makeNebulaBuyEnWnd},
  };
  return {.dialogs = dialogs, .forget = destroyModels<NebulaMineData>};
}
