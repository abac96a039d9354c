#include "features/mystery/mystery_equip_data.h"

#include <algorithm>

#include "dialogs/base_widget.h"
#include "features/mystery/mystery_rules.h"
#include "model/player.h"

void MysteryEquipData::RefreshUnitPage() {
  using normal_scene_ui::WidgetManager;
  if (auto* const page = WidgetManager::GetInstance()->GetWidget(WidgetManager::kMysteryMain))
    page->UpdateWidget();
}

bool MysteryEquipData::HasEquipAdvanceRedPoint(Word mystery) const {
  return std::ranges::any_of(GetSlots(mystery), [](const EquipSlot& slot) {
    return slot.HasRedPoint() && slot.state != EquipSlot::StarUp;
  });
}

bool MysteryEquipData::HasRedPointAboutEquip() const {
  return std::ranges::any_of(g_oTblMystery.Rows(),
                             [this](const auto& row) { return HasEquipAdvanceRedPoint(row.ID); });
}

bool MysteryEquipData::EquipComposeHasRP(int tab) {
  return CheckSystemOpen(kSystemMysteryEquipCompose) &&
         std::ranges::any_of(g_oTblMysteryEquipHeCheng.Rows(), [=](const auto& recipe) {
           return (tab == 0 || recipe.Tab == tab) && IsRecipeReady(recipe);
         });
}
