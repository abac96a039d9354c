#include "features/feature.h"

#include "features/equip/equip_dialog.h"

Feature equipFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogLeaderEquip, makeWnd<EquipDialog>},
                                          {kDialogEquipCompose, makeEquipComposeWnd},
                                          {kDialogEquipCollect, makeEquipCollectWnd}};
  return {.dialogs = dialogs, .forget = destroyModels<EquipData>};
}
