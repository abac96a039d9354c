#include "features/lottery/treasury.h"

#include <algorithm>

#include "features/common/shortcuts.h"
#include "tables/base_tables.h"

namespace {
constexpr size_t kSlots = 5;
constexpr uint16_t kFreeVipParam = 289, kDrawLimitParam = 290;

// Calls with each slot's number, and the index of the item in it; the count for none.
void forEachSlot(size_t count, const std::function<void(int slot, size_t index)>& call) {
  static constexpr int ItemPos[kSlots][kSlots] = {
      {3, 1, 2, 4, 5}, {2, 4, 1, 3, 5}, {2, 3, 4, 1, 5}, {1, 2, 3, 4, 5}, {1, 2, 3, 4, 5}};
  for (size_t i = 0; i < kSlots; ++i)
    call(ItemPos[std::clamp<size_t>(count, 1, kSlots) - 1][i], std::min(i, count));
}
}  // namespace

void ShowCentredItems(const Ui& panel, const ItemCounts& items) {
  forEachSlot(items.size(), [&](int slot, size_t i) {
    const Ui place = panel[Format("Panel_Item%d", slot)].Show(i < items.size());
    if (i < items.size()) ShowItem(place, items[i].m_nItem, items[i].m_nCount);
  });
}

void ShowDrawLimit(const Ui& caption, const Ui& count, int64_t drawn) {
  const bool limited = player().m_nVipLevel < GetParamInt32(kFreeVipParam);
  caption.Show(limited);
  count.Show(limited).Text("%u/%u", drawn, GetParamInt32(kDrawLimitParam));
}

void TreasuryPage::UpdateActInfo(const tagGMPKG_AMS_DATA_ACK& data) {
  m_nActivity = data.m_oAct.m_nActivity;
  m_nDeadline = data.m_oAct.m_nEndTime;
  const auto& sure = data.m_oAct.m_oOp.m_oVecItems;
  const auto& chances = data.m_oAct.m_oOp.m_oVecItemProbs;
  int64_t worth = 0;
  for (const tagGMDT_ACT_ITEM& item : sure) worth += item.m_nWorth;
  m_oRoot["Label_Tips2"].Text(GetStr(3000036, worth));
  ShowCentredItems(m_oRoot["Panel_Item_Bide"], ToItemCounts(sure));
  const Ui panel = m_oRoot["Panel_Item_Gailv"];
  ShowCentredItems(panel, ToItemCounts(chances));
  forEachSlot(chances.size(), [&](int slot, size_t i) {
    panel[Format("Label_value%d", slot)]
        .Text(i < chances.size() ? GetStr(4000002, chances[i].m_nShownValue) : "")
        .Show(i < chances.size());
  });
}

TreasuryWnd::TreasuryWnd(EventKind kind, int page, uint32_t noActivityText)
    : m_nActivity(ActivityOfKind(kind)), m_nPage(page), m_nNoActivityText(noActivityText) {
  Listen(this, "RECEIVE_AMS_DATA", &TreasuryWnd::ReceiveActInfo);
}

void TreasuryWnd::AskForData() {
  if (m_nActivity != 0) {
    SendAndWait(tagGMPKG_AMS_DATA_REQ{{m_nActivity}});
    return;
  }
  if (home().getVecMainCityActIds().empty()) Toast(m_nNoActivityText);
  Dismiss();
}

void TreasuryWnd::ReceiveActInfo(const tagGMPKG_AMS_DATA_ACK& answer) {
  const bool opening = IsWaiting();
  if (!ConcernsActivity(answer.m_nResult, answer.m_oAct.m_nActivity, m_nActivity, opening)) return;
  if (!Opens(answer)) return;
  m_oAct = answer.m_oAct;
  if (opening) PushPage(m_nPage);
  auto* const page =
      dynamic_cast<TreasuryPage*>(normal_scene_ui::WidgetManager::GetInstance()->GetWidget(m_nPage));
  if (page) page->UpdateActInfo(answer);
}
