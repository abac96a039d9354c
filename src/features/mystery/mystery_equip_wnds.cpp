// The windows of the equipment as mysteries wear it.
#include "features/gear/equip_detail_wnd.h"
#include "features/gear/equip_fast_level_up_wnd.h"
#include "features/gear/equip_select_wnd.h"
#include "features/gear/equip_star_up_wnd.h"
#include "features/gear/equip_tech_wnd.h"
#include "features/mystery/mystery_equip_data.h"

engine::RefPtr<UIBaseWnd> makeMysteryEquipTechWnd() {
  return engine::make<EquipWndOf<EquipTechWnd, MysteryEquipData>>();
}
engine::RefPtr<UIBaseWnd> makeMysteryEquipSelectWnd() {
  return engine::make<EquipWndOf<EquipSelectWnd, MysteryEquipData>>();
}
engine::RefPtr<UIBaseWnd> makeMysteryEquipDetailWnd() {
  return engine::make<EquipWndOf<EquipDetailWnd, MysteryEquipData>>();
}
engine::RefPtr<UIBaseWnd> makeMysteryEquipFastLevelUpWnd() {
  return engine::make<EquipWndOf<EquipFastLevelUpWnd, MysteryEquipData>>();
}
engine::RefPtr<UIBaseWnd> makeMysteryEquipStarUpWnd() {
  return engine::make<EquipWndOf<EquipStarResultWnd, MysteryEquipData>>();
}
