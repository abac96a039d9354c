#include "features/gear/exp_select_wnd.h"

#include "features/common/copies.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/plane/battle_plane_data.h"
#include "tables/item_tables.h"
#include "ui/item_count.h"

void BattlePlaneExpSelectWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Plane_Advance_Exp.json");
  BindCloseButton();
}

static void choose(BattlePlaneData::ExpBottleType bottle) {
  BattlePlaneData::GetInstance()->setExpBottleType(bottle);
  BattlePlaneData::GetInstance()->setPlaneAdvanceDirty(true);
  home().PopTopSpecifyDialog(kDialogBattlePlaneExpSelect);
}

void BattlePlaneExpSelectWnd::UpdateWnd() {
  static constexpr int kPanelTags[] = {131823, 135186, 135193}, kIconTags[] = {106129, 135187, 135194};
  for (size_t i = 0; i < std::size(kPanelTags); ++i) {
    const auto bottle = BattlePlaneData::kExpBottles[i];
    const auto* row = g_oTblItem.Get(Word(bottle));
    const uint32_t held = GetItemCountById(Word(bottle));
    const Ui panel = FindTagged(m_oRoot, kPanelTags[i], Format("Panel_Exp%d", i + 1));
    ShowItem(FindTagged(panel, kIconTags[i], "Panel_Icon"), Word(bottle), held);
    panel["Label_Exp_Name"].Text(ItemName(Word(bottle)));
    panel["Label_Exp_Tag"].Text(GetStr(1000547, row ? row->Result : 0));
    panel["Button_Tips_Confirm"].Tap([bottle] { choose(bottle); }).Enable(held > 0).Gray(held == 0);
  }
}

engine::RefPtr<UIBaseWnd> makeBattlePlaneExpSelectWnd() { return engine::make<BattlePlaneExpSelectWnd>(); }
