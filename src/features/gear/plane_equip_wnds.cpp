// The windows of the equipment as planes wear it.
#include "features/gear/equip_detail_wnd.h"
#include "features/gear/equip_fast_level_up_wnd.h"
#include "features/gear/equip_select_wnd.h"
#include "features/gear/equip_star_up_wnd.h"
#include "features/gear/equip_tech_wnd.h"
#include "features/plane/battle_plane_data.h"

engine::RefPtr<UIBaseWnd> makeBattlePlaneEquipDetailWnd() {
  return engine::make<EquipWndOf<EquipDetailWnd, BattlePlaneData>>();
}
engine::RefPtr<UIBaseWnd> makeBattlePlaneEquipSelectWnd() {
  return engine::make<EquipWndOf<EquipSelectWnd, BattlePlaneData>>();
}
engine::RefPtr<UIBaseWnd> makeBattlePlaneMuitlSelectEquipWnd() {
  return engine::make<EquipWndOf<EquipMultiSelectWnd, BattlePlaneData>>();
}
engine::RefPtr<UIBaseWnd> makeBattlePlaneEquipTechWnd() {
  return engine::make<EquipWndOf<EquipTechWnd, BattlePlaneData>>();
}
engine::RefPtr<UIBaseWnd> makeEquipStarUpWnd() {
  return engine::make<EquipWndOf<EquipStarResultWnd, BattlePlaneData>>();
}
engine::RefPtr<UIBaseWnd> makeBattlePlaneFastLevelUpWnd() {
  return engine::make<EquipWndOf<EquipFastLevelUpWnd, BattlePlaneData>>();
}
