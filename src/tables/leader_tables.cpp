/*
 * Registers the tables for the player's level, equipment, honour, titles and skill tree. The
 * lookups narrow a table by key first and then choose within what is left, answering null when
 * nothing fits.
 */
#include "tables/leader_tables.h"

#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::leaderTables() {
  static const Entry entries[] = {
      {6, g_oTblLeaderEquip, 16},     {7, g_oTblLeaderEquipQH, 8},     {8, g_oTblLeaderEquipOpen, 5},
      {9, g_oTblLeaderEquipCom, 3},   {10, g_oTblRoleEquip, 15},       {11, g_oTblRoleEquipPos, 5},
      {12, g_oTblRoleEquipLingWu, 6}, {13, g_oTblRoleEquipCompose, 6}, {14, g_oTblRoleEquipGem, 5},
      {15, g_oTblRoleEquipQh, 7},     {16, g_oTblLeaderIcon, 5},       {17, g_oTblLeaderProp, 2},
      {22, g_oTblLevel, 7},           {165, g_oTblHonor, 8},           {166, g_oTblHonorGiven, 5},
      {167, g_oTblTongShuai, 6},      {222, g_oTblTitle, 9},           {239, g_oTblYuanLi, 15},
      {240, g_oTblYuanLiMaster, 7},   {241, g_oTblYuanLiTrick, 6},
  };
  return entries;
}

const CTblYuanLi::CItem* YuanLiUnitOf(uint8_t part, uint16_t unit) {
  // Unit ids are looked for within the part only, so two parts may use the same id.
  return tables::firstOf(g_oTblYuanLi.Get(part), &CTblYuanLi::CItem::UnitId, unit);
}

const CTblYuanLiTrick::CItem* YuanLiTrickOf(uint8_t part, uint16_t trick) {
  return tables::firstOf(g_oTblYuanLiTrick.Get(part), &CTblYuanLiTrick::CItem::TrickID, trick);
}

const CTblLeaderEquip::CItem* CTblLeaderEquip::Next(uint16_t id, uint16_t quality) {
  // Tries the next number, then the start of the next hundred: 203 looks for 204 and, without it,
  // for (203 / 100 + 1) * 100 = 300. Null when that is missing too.
  const CItem* next = Get(id, static_cast<uint16_t>(quality + 1));
  return next ? next : Get(id, static_cast<uint16_t>((quality / 100 + 1) * 100));
}
