#include "features/common/rewards.h"

#include "app/item_object.h"
#include "app/quality.h"

std::string ItemName(Word item) {
  const auto* const row = g_oTblItem.Get(item);
  return row ? row->Name : std::string();
}

void ShowItemName(const Ui& label, Word item) {
  label.Text(ItemName(item));
  if (const auto* const row = g_oTblItem.Get(item)) SetTextNameColor(label, row->Color);
}

ItemObject* ShowItem(const Ui& panel, Word item, int64_t count) {
  ItemObject* const icon = ItemObject::PutInto(panel);
  if (!icon) return nullptr;
  icon->UpdateItemByItemId(item);
  icon->UpdateItemCount(count);
  icon->SetItemInfoTouchEnable(true);
  return icon;
}

void ShowItems(const Ui& parent, const ItemCounts& items, int slots, const char* name) {
  for (size_t i = 0; i < size_t(slots); ++i) {
    const Ui slot = parent[Format(name, i + 1)].Show(i < items.size());
    if (i < items.size()) ShowItem(slot, items[i].m_nItem, items[i].m_nCount);
  }
}
