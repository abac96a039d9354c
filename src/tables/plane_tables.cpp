/*
 * Lists the plane tables for the registry and holds the two lookups that need more than a key.
 * planeTables ties a number and a column count to each global table, and the registry merges these
 * entries with those of the other groups. The lookups read the globals' current rows, so they need
 * a load first.
 */
#include "tables/plane_tables.h"

#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::planeTables() {
  // Static because the span returned points into this array. The third number counts NOTE columns
  // too: CTblMemberEquip has 19 COLUMN lines and one NOTE, hence 20.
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
      {147, g_oTblDress, 15},
      {148, g_oTblDressType, 6},
      {149, g_oTblMemberStar, 7},
      {150, g_oTblSpecial, 4},
      {151, g_oTblSpecialLevel, 5},
      {152, g_oTblSpecialQuality, 3},
      {178, g_oTblMemberEquipStar, 11},
      {179, g_oTblRelation, 8},
      {188, g_oTblMemberCompose, 5},
      {189, g_oTblMemberHighCom, 6},
      {197, g_oTblMemberWeapon, 10},
      {198, g_oTblMemberWeaponLevel, 5},
      {199, g_oTblMemberWeaponQuality, 6},
      {203, g_oTblMemberEquipRefine, 9},
      {229, g_oTblMemberWeaponHonor, 4},
      {251, g_oTblMemberSkin, 8},
      {252, g_oTblMemberSkinStar, 4},
  };
  return entries;
}

// From star 2, step 3 it tries (2, 4), and if that is missing, (3, 0). Null means that neither row
// exists, as after the last star.
const CTblMemberStar::CItem* CTblMemberStar::Next(uint16_t star, uint16_t step) {
  const CItem* next = Get(star, static_cast<uint16_t>(step + 1));
  return next ? next : Get(static_cast<uint16_t>(star + 1), 0);
}

// The rows are searched by range of quality, not by their ID key.
const CTblMemberTech::CItem* MemberTechOf(uint16_t quality) {
  using Row = CTblMemberTech::CItem;
  return tables::lastWithin(g_oTblMemberTech.Rows(), &Row::MinQuality, &Row::MaxQuality, quality);
}
