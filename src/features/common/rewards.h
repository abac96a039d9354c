#pragma once
#include <string>
#include <vector>

#include "base/ui.h"
#include "net/records/item.h"
#include "tables/records.h"
#include "ui/item_object.h"

using ItemCounts = std::vector<tagGMDT_ITEM_COUNT>;

// Of a list from a table (ItemID, Count) or from the server (m_nItem, m_nCount).
template <class Entries>
ItemCounts ToItemCounts(const Entries& entries) {
  ItemCounts items;
  for (const auto& entry : entries) {
    if constexpr (requires { entry.ItemID; }) {
      items.push_back({Word(entry.ItemID), Int(entry.Count)});
    } else {
      items.push_back({Word(entry.m_nItem), Int(entry.m_nCount)});
    }
  }
  return items;
}

std::string ItemName(Word item);                 // empty for an unknown one
void ShowItemName(const Ui& label, Word item);   // in its colour, that of SetTextNameColor
void ShowItemTitle(const Ui& label, Word item);  // in that of GetColorByColor

// The item's icon in the panel, in place of the last; a tap describes it. Null without the panel.
constexpr int64_t kNoCount = -1;
ItemObject* ShowItem(const Ui& panel, Word item, int64_t count = kNoCount,
                     ItemObject::ItemObjectType kind = ItemObject::Item);
// For layouts of the common dialog. It takes no taps: the description would take their place.
void ShowPlainItem(const Ui& panel, Word item, int64_t count = kNoCount);
// One in each of the slots, which are numbered from 1; those left over are hidden.
void ShowItems(const Ui& parent, const ItemCounts& items, int slots,
               const char* name = "Panel_Icon_Shape_Item%d",
               ItemObject::ItemObjectType kind = ItemObject::Item);
// Whatever the layout has put into those slots goes, too.
void EmptySlots(const Ui& parent, int slots);
// Any number, side by side from the left, in place of all that the panel or scroll view holds.
void ShowIconRow(const Ui& panel, const ItemCounts& items, float side, float gap);

void ShowGainsClosedByMask(const ItemCounts& items);  // a tap beside the pop-up closes it, too
