#pragma once
#include <vector>

#include "net/records/item.h"
#include "tables/item_tables.h"

// The types of items that the bag treats apart.
enum BagItemType : Byte {
  kTypeLeaderEquip = 1,
  kTypeLeaderModule = 2,
  kTypeLineUp = 5,
  kTypeLeaderStone = 10,
  kTypeRoleEquipMaterial = 14,
  kTypeGem = 15,
  kTypeHangar = 31,
  kTypeChoiceChest = 52,
  kTypeRenameCard = 62,
  kTypeUsable = 100,
};
bool IsBox(Byte type);  // opened one at a time, or up to five at once
constexpr Word kBoxesAtOnce = 5;

enum BagTab { kBagWhole, kBagEquip, kBagPlane, kBagGuazai, kBagElse, kBagTabs };
std::vector<Word> GetBagSlots(int tab);  // the best items first

// What an item's tip tells of its strength.
struct ItemStrength {
  std::vector<tagSTblProp> props;
  uint32_t combat = 0;
  Word level = 0;
  int stars = 0;
};
ItemStrength GetItemStrength(const tagGMDT_ITEM& item, const CTblItem::CItem& row);

int64_t GetSellPrice(const tagGMDT_ITEM& item, const CTblItem::CItem& row);
bool MayPutOnLeaderEquip(Word item);
