#include "features/dark/dark_draw_list.h"

#include "features/common/window_words.h"
#include "features/dark/dark_hunting_data.h"
#include "ui/item_object.h"
#include "ui/list_actions.h"

bool DarkDrawList::CheckMayDraw() {
  const bool closed = DarkHuntingData::GetInstance()->m_nDrawState == 1;
  if (closed) Toast(4000018);
  return !closed;
}

void DarkDrawList::Bind(const Ui& layout) {
  m_oLayout = layout;
  m_oRows.Bind(layout["ScrollView_Get"], layout["Panel_Gift_List1"]);
}

void DarkDrawList::Add(const ItemCounts& items, bool animated) {
  const Ui row = m_oRows.Add();
  row["Label_Item_Name_0"].Text(GetStr(4000179, m_oRows.size()));
  for (size_t i = 0; i < 4; ++i) {
    const Ui slot = row[Format("Panel_Icon_Shape_Item%d", i + 1)];
    const auto [item, count] = i < items.size() ? items[i] : tagGMDT_ITEM_COUNT();
    ShowItemTitle(slot["Label_Item_Name"], item);
    if (ItemObject* const icon = FillSlot(slot, item, count); icon && animated) icon->PlayScaleAnimate();
  }
  m_oRows.Fit();
  m_oRows.ScrollTo(m_oRows.size(), 0.048f);
  if (animated) RunScrollViewBottomFlyIn(0.1f, 0.3f, m_oRows.View().As<engine::ScrollView>(), false);
  ShowPrice();
}

void DarkDrawList::ShowPrice() const {
  const auto* const next = DarkHuntingData::GetNextDraw();
  m_oLayout["Panel_Saodang_Cost"].Show(next != nullptr);
  m_oLayout["Label_Cost_Tips"].Show(!next);
  if (!next) return;
  m_oLayout["Image_Diamond"].Show();
  m_oLayout["AtlasLabel_Diamond_Number"].Show().Text(next->Diamond);
}
