#include "features/feature.h"

#include "features/leader_equip/equip_dialog.h"

Feature leaderEquipFeature() {
  static constexpr DialogWnd dialogs[] = {{kDialogLeaderEquip, makeWnd<EquipDialog>},
                                          {kDialogEquipCompose, makeEquipComposeWnd},
                                          {kDialogEquipCollect, makeEquipCollectWnd}};
  return {.dialogs = dialogs, .forget = destroyModels<EquipData>};
}
