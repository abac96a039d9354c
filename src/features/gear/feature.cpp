// The equipment that planes and mysteries wear by the same rules. The mysteries offer their windows
// themselves.
#include "features/feature.h"

#include "features/gear/equip_detail_wnd.h"
#include "features/gear/equip_fast_level_up_wnd.h"
#include "features/gear/equip_refine_wnd.h"
#include "features/gear/equip_select_wnd.h"
#include "features/gear/equip_star_up_wnd.h"
#include "features/gear/equip_tech_wnd.h"
#include "features/gear/exp_select_wnd.h"
#include "features/plane/battle_plane_data.h"

using BattlePlaneEquipDetailWnd = EquipWndOf<EquipDetailWnd, BattlePlaneData>;
using BattlePlaneEquipSelectWnd = EquipWndOf<EquipSelectWnd, BattlePlaneData>;
using BattlePlaneMuitlSelectEquipWnd = EquipWndOf<EquipMultiSelectWnd, BattlePlaneData>;
using BattlePlaneEquipTechWnd = EquipWndOf<EquipTechWnd, BattlePlaneData>;
using BattlePlaneFastLevelUpWnd = EquipWndOf<EquipFastLevelUpWnd, BattlePlaneData>;
using EquipStarUpWnd = EquipWndOf<EquipStarResultWnd, BattlePlaneData>;

Feature gearFeature() {
  static constexpr DialogWnd dialogs[] = {
      {kDialogBattlePlaneExpSelect, makeWnd<BattlePlaneExpSelectWnd>},
      {kDialogBattlePlaneEquipDetail, makeWnd<BattlePlaneEquipDetailWnd>},
      {kDialogBattlePlaneEquipSelect, makeWnd<BattlePlaneEquipSelectWnd>},
      {kDialogBattlePlaneMuitlSelectEquip, makeWnd<BattlePlaneMuitlSelectEquipWnd>},
      {kDialogBattlePlaneEquipTech, makeWnd<BattlePlaneEquipTechWnd>},
      {kDialogEquipStarUp, makeWnd<EquipStarUpWnd>},
      {kDialogBattlePlaneFastLevelUp, makeWnd<BattlePlaneFastLevelUpWnd>},
      {kDialogEquipRefine, makeWnd<EquipRefineWnd>},
  };
  return {.dialogs = dialogs};
}
