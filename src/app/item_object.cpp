#include "app/item_object.h"

engine::RefPtr<ItemObject> ItemObject::create() { return engine::make<ItemObject>(); }

ItemObject* ItemObject::PutInto(const Ui& panel, ItemObjectType type) {
  if (!panel) return nullptr;
  const auto icon = create();
  icon->InitWithParams(type, panel.Get()->getContentSize());
  panel.Get()->removeAllChildren();
  panel.Get()->add(icon);
  return icon;
}

void ItemObject::InitWithParams(ItemObjectType, engine::Size size, bool) { setContentSize(size); }
void ItemObject::UpdateItemByItemId(uint16_t item) { m_nItem = item; }
void ItemObject::UpdateItemByGMDT_ITEM(const tagGMDT_ITEM& record) { UpdateItemByItemId(record.m_nItem); }
void ItemObject::UpdateItemByGMDT_ITEM_COUNT(const tagGMDT_ITEM_COUNT& item) {
  UpdateItemByItemId(item.m_nItem);
}
void ItemObject::UpdateItem(const tagSTblItemCount& item) { UpdateItemByItemId(item.ItemID); }
void ItemObject::UpdateItemCount(int64_t, bool, bool) {}
void ItemObject::UpdateItemCount(const std::string&) {}
void ItemObject::SetItemInfoTouchEnable(bool) {}
void ItemObject::SetExtraCornerVisible(bool) {}
