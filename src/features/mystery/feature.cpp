#include "features/feature.h"

#include "features/gear/equip_detail_wnd.h"
#include "features/gear/equip_fast_level_up_wnd.h"
#include "features/gear/equip_select_wnd.h"
#include "features/gear/equip_star_up_wnd.h"
#include "features/gear/equip_tech_wnd.h"
#include "features/mystery/compose_wnd.h"
#include "features/mystery/mystery_equip_data.h"
#include "features/mystery/mystery_wnd.h"

using MysteryEquipDetailWnd = EquipWndOf<EquipDetailWnd, MysteryEquipData>;
using MysteryEquipSelectWnd = EquipWndOf<EquipSelectWnd, MysteryEquipData>;
using MysteryEquipTechWnd = EquipWndOf<EquipTechWnd, MysteryEquipData>;
using MysteryEquipFastLevelUpWnd = EquipWndOf<EquipFastLevelUpWnd, MysteryEquipData>;
using MysteryEquipStarUpWnd = EquipWndOf<EquipStarResultWnd, MysteryEquipData>;

Feature mysteryFeature() {
  using namespace normal_scene_ui;
  static constexpr DialogWnd dialogs[] = {
      {kDialogMystery, makeWnd<MysteryWnd>},
      {kDialogMysteryEquipTech, makeWnd<MysteryEquipTechWnd>},
      {kDialogMysteryEquipSelect, makeWnd<MysteryEquipSelectWnd>},
      {kDialogMysteryEquipDetail, makeWnd<MysteryEquipDetailWnd>},
      {kDialogMysteryEquipFastLevelUp, makeWnd<MysteryEquipFastLevelUpWnd>},
      {kDialogMysteryEquipStarUp, makeWnd<MysteryEquipStarUpWnd>},
      {kDialogMysteryEquipCompose, makeWnd<MysteryEquipComposeWnd>},
  };
  static constexpr Page pages[] = {{WidgetManager::kMysteryMain, makePage<MySteryWidgetMain>}};
  return {dialogs, pages, destroyModels<MysteryEquipData>};
}
