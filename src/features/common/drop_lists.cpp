#include "features/common/drop_lists.h"

#include "tables/base_tables.h"
#include "tables/item_tables.h"

namespace {
enum DropType : uint8_t { kItems = 1, kTags = 2 };

void append(ItemCounts& items, const auto& rows) {
  for (const auto& row : rows) items.push_back({row.DropItem.ItemID, Int(row.DropItem.Count)});
}
}  // namespace

Word PackageOfParam(uint16_t param) { return g_oTblParam.Get(param) ? Word(GetParamInt32(param)) : 0; }

ItemCounts DropGroupItems(Word group) {
  ItemCounts items;
  append(items, g_oTblDropGroup.Get(group));
  return items;
}

ItemCounts FirstGroupItems(Word package) {
  const auto* const row = g_oTblDropPackage.Get(package);
  return row && !row->DropGroup.empty() ? DropGroupItems(row->DropGroup[0].GroupID) : ItemCounts();
}

ItemCounts AllGroupItems(Word package) {
  ItemCounts items;
  if (const auto* const row = g_oTblDropPackage.Get(package)) {
    for (const tagSTblDropGroup& group : row->DropGroup) append(items, g_oTblDropGroup.Get(group.GroupID));
  }
  return items;
}

ItemCounts PackageItems(Word package) {
  const auto* const row = g_oTblDropPackage.Get(package);
  if (row && row->DropType == kItems) return AllGroupItems(package);
  ItemCounts items;
  if (row && row->DropType == kTags) {
    for (const tagGMDT_ITEM_COUNT& tag : AllGroupItems(package))
      append(items, g_oTblDropTag.Get(tag.m_nItem));
  }
  return items;
}
