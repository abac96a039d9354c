#include "model/worn_equip.h"

#include <algorithm>

#include "tables/item_tables.h"
#include "tables/picks.h"

void WornEquip::UseItem(Word item) {
  const auto* row = g_oTblItem.Get(item);
  m_nItem = item;
  m_nQuality = row ? row->Quality : 0;
}

const tagGMDT_ITEM* WornEquip::Bind(const std::vector<tagGMDT_ITEM>& worn, Word slot) {
  m_poItem = tables::firstOf(worn, &tagGMDT_ITEM::m_nSlot, slot);
  if (m_poItem) UseItem(m_poItem->m_nItem);
  return m_poItem;
}

bool IsWholeEquipSet(const std::vector<tagGMDT_ITEM>& worn) {
  return worn.size() == 6 && std::ranges::all_of(worn, [](const tagGMDT_ITEM& item) {
           const auto* row = g_oTblItem.Get(item.m_nItem);
           return row && row->Color >= 4;
         });
}

void ReplaceWornItem(std::vector<tagGMDT_ITEM>& worn, const tagGMDT_ITEM& item) {
  if (auto* held = tables::firstOf(worn, &tagGMDT_ITEM::m_nItem, item.m_nItem)) *held = item;
}
