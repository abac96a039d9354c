/*
 * Tells how much of an item the player has and whether a refresh can be paid. Money and the base's
 * stores are read from their own fields, other ids from the player's item count, and the price
 * checks use the same lookup. GetStoreRefreshCost picks the refresh type by store and player
 * level, then leaves the pricing to GetRefreshCost.
 */
#include "ui/item_count.h"

#include <algorithm>

#include "model/player.h"
#include "tables/shop_tables.h"

uint32_t GetItemCountById(uint16_t item) {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  switch (item) {
    case 1: return uint32_t(player.m_nGold);
    case 2: return uint32_t(player.m_nGold / 10'000);
    case 3: return uint32_t(player.m_nDiamond);
    case 10: return uint32_t(player.m_oLeader.m_oRoleEquipBag.m_nZiZuan);
    case 30: return uint32_t(player.m_oBuildingBag.m_oValue.m_nIron);
    case 31: return uint32_t(player.m_oBuildingBag.m_oValue.m_nCopper);
    case 32: return uint32_t(player.m_oBuildingBag.m_oValue.m_nCrystal);
    default: return player.GetItemCountByID(item);
  }
}

tagGMDT_ITEM* GetGMDT_ITEMById(uint16_t item) { return CGMPlayer::GetInstance()->GetItemByID(item); }
tagGMDT_ITEM* GetGMDT_ITEMBySlot(uint16_t slot) { return CGMPlayer::GetInstance()->GetItemBySlot(slot); }

static bool canPay(const tagSTblItemCount& price) { return GetItemCountById(price.ItemID) >= price.Count; }

bool GetStoreRefreshCost(uint16_t storeType, uint16_t times, std::vector<tagSTblItemCount>& cost) {
  cost.clear();
  // 0 stands for no refresh, and then `cost` stays empty.
  const uint16_t refresh = StoreRefreshType(uint8_t(storeType), CGMPlayer::GetInstance()->m_nLevel);
  return refresh && GetRefreshCost(refresh, times, cost);
}

bool GetRefreshCost(uint16_t refresh, uint16_t times, std::vector<tagSTblItemCount>& cost) {
  const auto* row = RefreshPrice(refresh, times);
  if (!row) return false;
  // An empty Cost1 counts as payable. Cost2 becomes the price only when it has entries and Cost1
  // can't be paid in full.
  const bool first = std::ranges::all_of(row->Cost1, canPay);
  cost = first || row->Cost2.empty() ? row->Cost1 : row->Cost2;
  return first || (!row->Cost2.empty() && canPay(row->Cost2.front()));
}
