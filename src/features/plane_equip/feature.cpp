#include "features/feature.h"

#include "features/plane/battle_plane_data.h"
#include "features/plane_equip/equip_detail_wnd.h"
#include "features/plane_equip/equip_fast_level_up_wnd.h"
#include "features/plane_equip/equip_refine_wnd.h"
#include "features/plane_equip/equip_select_wnd.h"
#include "features/plane_equip/equip_star_up_wnd.h"
#include "features/plane_equip/equip_tech_wnd.h"
#include "features/plane_equip/exp_select_wnd.h"

using BattlePlaneEquipDetailWnd = EquipWndOf<EquipDetailWnd, BattlePlaneData>;
using BattlePlaneEquipSelectWnd = EquipWndOf<EquipSelectWnd, BattlePlaneData>;
using BattlePlaneMuitlSelectEquipWnd = EquipWndOf<EquipMultiSelectWnd, BattlePlaneData>;
using BattlePlaneEquipTechWnd = EquipWndOf<EquipTechWnd, BattlePlaneData>;
using BattlePlaneFastLevelUpWnd = EquipWndOf<EquipFastLevelUpWnd, BattlePlaneData>;
using EquipStarUpWnd = EquipWndOf<EquipStarResultWnd, BattlePlaneData>;

Feature planeEquipFeature() {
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
