/*
 * Registers the tables for items, their making and their drops; the last number of an entry is the
 * row's count of COLUMN and NOTE lines.
 */
#include "tables/item_tables.h"

#include "tables/define.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::itemTables() {
  static const Entry entries[] = {
      {19, g_oTblItem, 23},       {20, g_oTblItemType, 8},   {21, g_oTblChest, 2},
      {23, g_oTblCompose, 6},     {24, g_oTblComposeBuy, 3}, {25, g_oTblHeCheng, 6},
      {61, g_oTblDropPackage, 4}, {62, g_oTblDropGroup, 7},  {63, g_oTblMustDrop, 4},
      {102, g_oTblDropTag, 6},
  };
  return entries;
}
