/*
 * Builds the reward dialog from its layout, fills its slots and runs the caller's callbacks when a
 * button is pressed. InitWnd has to come first: until then setItemInfo and show return without
 * doing anything. The callbacks, the message and m_bCanClaim are plain members that nothing here
 * resets, so each caller has to set those it relies on before it shows the window.
 */
#include "ui/reward_item_wnd.h"

#include "base/screen.h"
#include "base/text.h"
#include "engine/director.h"
#include "tables/item_tables.h"
#include "ui/global_logic_data.h"
#include "ui/item_object.h"
#include "ui/message_wnd.h"
#include "ui/quality.h"
#include "ui/scene_manager.h"

using namespace engine;

bool RewardItemWnd::init() {
  UIBaseWnd::init();
  setName("I am RewardItemWnd");
  setBackground({0, 0, 0, 100});
  setContentSize(director().getDesignSize());
  setTouchEnabled(true);  // whatever lies below gets none
  return true;
}

void RewardItemWnd::InitWnd(void*) {
  if (beginInit()) InitLayout();
}

void RewardItemWnd::InitLayout() {
  if (m_oRoot) return;
  LoadJsonFile("Normal_Everyday_Tips.json");
  if (!m_oRoot) return;
  m_oRoot.Get()->setPosition(getCenter());
  FindWidgets({
      {"Panel_Icon_Shape_Item%d", m_oPanels},
      {"Label_Icon_Name%d", m_oNames},
      {"Panel_Everyday_Tips_Bottom", m_oBottom},
      {"Button_Tips_Apply", m_oClaim, &RewardItemWnd::onClaim},
      {"Button_Tips_Close", &RewardItemWnd::onClose},
      {"Image_Text_Yilingqu", m_oClaimed},
      {"Label_Tips_Name", m_oTitle},
  });
  for (const Ui& panel : m_oPanels) {
    // The icon is kept as the panel's user object, which is where showItem looks for it.
    if (panel) panel.Get()->setUserObject(ItemObject::PutInto(panel));
  }
}

void RewardItemWnd::PurgeWnd() {
  if (m_oRoot) m_oRoot.Get()->remove();
  // InitLayout returns early while a root is held, so this must be cleared for the window to be
  // built again.
  m_oRoot = {};
  setInitState(false);
}

void RewardItemWnd::showItem(size_t slot, Word item, int64_t count) {
  auto* const icon =
      m_oPanels[slot] ? dynamic_cast<ItemObject*>(m_oPanels[slot].Get()->getUserObject()) : nullptr;
  // A slot without an icon still gets its name below.
  if (icon) {
    icon->UpdateItemByItemId(item);
    icon->UpdateItemCount(count);
    icon->SetItemInfoTouchEnable(true);
  }
  const auto* const row = g_oTblItem.Get(item);
  // The colour run stands before the name, as in "[66,199,254]Name" for colour 3. An item missing
  // from the table gets a fixed text instead.
  m_oNames[slot].Text(row ? Format("[%s]%s", GetHtmlColorByColor(row->Color), row->Name) : GetStr(1000282));
}

void RewardItemWnd::setItemInfo(const std::vector<tagSTblItemCount>& items) {
  if (!getInitState()) return;
  for (size_t i = 0; i < kSlots; ++i) {
    // With two items the third slot is hidden; items after the third are ignored.
    m_oPanels[i].Show(i < items.size());
    m_oNames[i].Show(i < items.size());
    if (i < items.size()) showItem(i, items[i].ItemID, items[i].Count);
  }
}

void RewardItemWnd::setItemInfo(const std::vector<tagGMDT_ITEM_COUNT>& items) {
  std::vector<tagSTblItemCount> list;
  // Counts are cut to 32 bits here, so that both overloads can share one way of filling the slots.
  for (const auto& item : items) list.push_back({item.m_nItem, uint32_t(item.m_nCount)});
  setItemInfo(list);
}

void RewardItemWnd::show() {
  if (getInitState() && SceneManager::GetInstance()->GetSceneType() == kSceneHome)
    screen::port().open(kDialogReward);
}

void RewardItemWnd::onClaim() {
  // The copy keeps the function alive while it runs, even if it assigns a new m_pfClaim.
  const auto claim = m_pfClaim;
  if (!m_bCanClaim) {
    // The dialog closes in this case too, with or without a message.
    if (!m_strMessage.empty()) MessageWnd::CenterMessage(m_strMessage);
  } else if (claim) {
    claim();
  }
  screen::port().closeTop();
}

void RewardItemWnd::onClose() {
  if (const auto close = m_pfClose) close();
  screen::port().closeTop();
}

// The one that every scene shares.
engine::RefPtr<UIBaseWnd> makeRewardItemWnd() { return GlobalLogicData::GetInstance()->getRewardItemWnd(); }
