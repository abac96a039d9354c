#include "tables/battle_tables.h"

#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::battleTables() {
  static const Entry entries[] = {
      {38, g_oTblBattleBltCfg, 12},   {39, g_oTblBattlePlusCfg, 11}, {40, g_oTblBattleBlt, 10},
      {41, g_oTblBattleBuff, 21},     {42, g_oTblBattleMonster, 35}, {43, g_oTblBattleLevelMonster, 11},
      {44, g_oTblBattleSkill, 51},    {45, g_oTblBattleStory, 9},    {46, g_oTblBattleFormation, 4},
      {47, g_oTblBattleTowerBoss, 5}, {48, g_oTblBattleParam, 3},
  };
  return entries;
}

const CTblBattleSkill::CItem* CTblBattleSkill::Get(uint16_t id, uint8_t level) {
  return tables::rowOfLevel(Get(id), &CItem::SkillLv, level);
}

const CTblBattleBuff::CItem* CTblBattleBuff::Get(uint16_t id, uint8_t level) {
  return tables::rowOfLevel(Get(id), &CItem::BuffLv, level);
}
