#include "features/common/window_words.h"

#include "ui/item_object.h"

ItemObject* FillSlot(const Ui& slot, Word item, int64_t count) {
  if (item != 0) return ShowItem(slot, item, count);
  if (!slot) return nullptr;
  for (const auto& child : std::vector(slot.Get()->getChildren())) {
    if (dynamic_cast<ItemObject*>(child.get())) child->remove();
  }
  return nullptr;
}

void FillSlots(const Ui& parent, const ItemCounts& items, size_t slots) {
  for (size_t i = 0; i < slots; ++i) {
    const tagGMDT_ITEM_COUNT item = i < items.size() ? items[i] : tagGMDT_ITEM_COUNT();
    FillSlot(parent[Format("Panel_Icon_Shape_Item%d", i + 1)], item.m_nItem, item.m_nCount);
  }
}
