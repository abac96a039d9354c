#include "features/common/rewards.h"

#include "ui/item_got_view.h"
#include "ui/quality.h"

std::string ItemName(Word item) {
  const auto* const row = g_oTblItem.Get(item);
  return row ? row->Name : std::string();
}

void ShowItemName(const Ui& label, Word item) {
  label.Text(ItemName(item));
  if (const auto* const row = g_oTblItem.Get(item)) SetTextNameColor(label, row->Color);
}

void ShowItemTitle(const Ui& label, Word item) {
  label.Text(ItemName(item));
  if (const auto* const row = g_oTblItem.Get(item)) label.Color(GetColorByColor(row->Color));
}

ItemObject* ShowItem(const Ui& panel, Word item, int64_t count, ItemObject::ItemObjectType kind) {
  ItemObject* const icon = ItemObject::PutInto(panel, kind);
  if (!icon) return nullptr;
  icon->UpdateItemByItemId(item);
  icon->UpdateItemCount(count);
  icon->SetItemInfoTouchEnable(true);
  return icon;
}

void ShowPlainItem(const Ui& panel, Word item, int64_t count) {
  if (ItemObject* const icon = ShowItem(panel, item, count)) icon->SetItemInfoTouchEnable(false);
}

void ShowItems(const Ui& parent, const ItemCounts& items, int slots, const char* name,
               ItemObject::ItemObjectType kind) {
  for (size_t i = 0; i < size_t(slots); ++i) {
    const Ui slot = parent[Format(name, i + 1)].Show(i < items.size());
    if (i < items.size()) ShowItem(slot, items[i].m_nItem, items[i].m_nCount, kind);
  }
}

void EmptySlots(const Ui& parent, int slots) {
  for (int number = 1; number <= slots; ++number) {
    if (engine::Node* const slot = parent[Format("Panel_Icon_Shape_Item%d", number)].Get())
      slot->removeAllChildren();
  }
}

void ShowIconRow(const Ui& panel, const ItemCounts& items, float side, float gap) {
  if (!panel) return;
  panel.Get()->removeAllChildren();
  float x = 0;
  for (const tagGMDT_ITEM_COUNT& item : items) {
    const auto icon = ItemObject::create();
    icon->InitWithParams(ItemObject::Item, {side, side});
    icon->UpdateItemByGMDT_ITEM_COUNT(item);
    icon->SetItemInfoTouchEnable(true);
    icon->setPosition(x, 0);
    panel.Get()->add(icon);
    x += side + gap;
  }
  if (auto* const scroll = panel.As<engine::ScrollView>()) scroll->setInnerSize({x, 0});
}

void ShowGainsClosedByMask(const ItemCounts& items) {
  std::vector<ItemGotViewMessage> gains;
  for (const auto& [item, count] : items) gains.push_back({item, count});
  ItemGotView::ShowWithItems(std::move(gains));
}
