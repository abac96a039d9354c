#include "features/dark/dark_hunting_data.h"

#include "model/lists.h"
#include "model/player.h"

void DarkHuntingData::UpdateDarkBagItems(const std::vector<tagGMDT_ITEM_COUNT>& items) {
  auto& bag = CGMPlayer::GetInstance()->m_oLeader.m_oDarkBag.m_oVecDarkItems;
  for (const tagGMDT_ITEM_COUNT& item : items) {
    if (item.m_nCount == 0) {
      DropRecord(bag, &tagGMDT_ITEM_COUNT::m_nItem, item.m_nItem);
    } else {
      PutRecord(bag, &tagGMDT_ITEM_COUNT::m_nItem, item);
    }
  }
}
