#pragma once
#include <functional>
#include <string>

#include "base/ui.h"
#include "engine/widget.h"
#include "net/records/item.h"
#include "tables/records.h"

// The square icon of an item, wherever the game shows one.
class ItemObject : public engine::Layout {
 public:
  enum ItemObjectType { Item = 0, Material = 1, Equip = 2, Chapter = 3, Lottery = 4, Gem = 5, OwnPlane = 6 };

  static engine::RefPtr<ItemObject> create();
  // A new icon in the middle of a panel and as large as it, in place of the one that it had.
  static ItemObject* PutInto(const Ui& panel, ItemObjectType type = Item);

  // A size of 0 keeps the layout's own.
  void InitWithParams(ItemObjectType type, engine::Size size, bool grayWhenMissing = false);

  void UpdateItemByItemId(uint16_t item);
  void UpdateItemByGMDT_ITEM(const tagGMDT_ITEM& record);
  void UpdateItemByGMDT_ITEM_COUNT(const tagGMDT_ITEM_COUNT& item);
  void UpdateItem(const tagSTblItemCount& item);
  void UpdateItemCount(int64_t count, bool force = false, bool showAlways = false);
  void UpdateItemCount(const std::string& text);
  void SetItemInfoTouchEnable(bool on);  // a tap tells about the item
  void SetExtraCornerVisible(bool on);

 private:
  uint16_t m_nItem = 0;
};
