/*
 * Lists the tables of mounts, mysteries and commanders for registration and pairs up the
 * conditions that a mystery row holds.
 */
#include "tables/companion_tables.h"

#include <algorithm>

#include "tables/define.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::companionTables() {
  // The last number counts the COLUMN and NOTE lines of the table's CItem, 4 for CTblGuaZaiLevel,
  // and must follow them. Static, as the returned span only points here.
  static const Entry entries[] = {
      {140, g_oTblGuaZai, 23},
      {141, g_oTblGuaZaiLevel, 4},
      {142, g_oTblGuaZaiStarUp, 11},
      {143, g_oTblGuaZaiJingTong, 10},
      {144, g_oTblMystery, 9},
      {145, g_oTblMysteryLevel, 5},
      {146, g_oTblMysteryPotential, 7},
      {153, g_oTblCommander, 13},
      {154, g_oTblCommanderLevel, 4},
      {155, g_oTblCommanderQuality, 5},
      {156, g_oTblCommanderStar, 4},
      {157, g_oTblCommanderAddtion, 6},
      {182, g_oTblGuaZaiHeCheng, 5},
      {204, g_oTblGuaZaiAwake, 6},
      {205, g_oTblMysteryEquip, 15},
      {206, g_oTblMysteryEquipPos, 4},
      {207, g_oTblMysteryEquipLevel, 4},
      {208, g_oTblMysteryEquipLevelUp, 2},
      {209, g_oTblMysteryEquipTech, 5},
      {210, g_oTblMysteryEquipStar, 11},
      {211, g_oTblMysteryEquipHeCheng, 5},
      {253, g_oTblCommanderPos, 5},
  };
  return entries;
}

std::vector<MysteryCondition> ConditionsOf(const CTblMystery::CItem& mystery) {
  std::vector<MysteryCondition> conditions;
  // The lists go by index up to the end of the shorter: types {1, 2} with values {30} give just
  // {1, 30}.
  for (size_t i = 0; i < std::min(mystery.ActType.size(), mystery.TypeValue.size()); ++i) {
    conditions.push_back({mystery.ActType[i], mystery.TypeValue[i]});
  }
  return conditions;
}
