#include "tables/plane_tables.h"

#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::planeTables() {
  static const Entry entries[] = {
      {26, g_oTblMember, 43},
      {27, g_oTblMemberLevel, 9},
      {28, g_oTblMemberQuality, 11},
      {29, g_oTblMemberEquip, 20},
      {30, g_oTblMemberEquipPos, 4},
      {31, g_oTblMemberEquipLevel, 4},
      {32, g_oTblMemberEquipLevelUp, 2},
      {33, g_oTblMemberEquipTech, 6},
      {34, g_oTblMix, 5},
      {35, g_oTblMixLevel, 9},
      {36, g_oTblMixMaster, 8},
      {37, g_oTblMixProp, 4},
      {105, g_oTblMemberPieceCrystal, 4},
      {122, g_oTblMemberTech, 6},
      {123, g_oTblMemberTechCost, 7},
  };
  return entries;
}

const CTblMemberTech::CItem* MemberTechOf(uint16_t quality) {
  using Row = CTblMemberTech::CItem;
  return tables::lastWithin(g_oTblMemberTech.Rows(), &Row::MinQuality, &Row::MaxQuality, quality);
}
