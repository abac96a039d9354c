#include "features/feature.h"

#include "features/recharge/recharge_wnd.h"

Feature rechargeFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogRecharge, makeWnd<RechargeWnd>},
      {kDialogVipRights, makeRechargeVipRightsWnd},
      {kDialogRechargeReset, makeWnd<RechargeWnd::RechargeResetWnd>},
  };
  return {.dialogs = dialogs};
}
