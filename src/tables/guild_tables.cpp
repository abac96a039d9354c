/*
 * Registers the guild tables, each with its number and its count of columns, notes included, and
 * finds the reward for a guild's rank.
 */
#include "tables/guild_tables.h"

#include "tables/define.h"
#include "tables/picks.h"
#include "tables/registry.h"

std::span<const tables::Entry> tables::guildTables() {
  static const Entry entries[] = {
      {76, g_oTblGuildLevel, 6},          {77, g_oTblGuildHonor, 7},         {78, g_oTblGuildHonorItem, 3},
      {79, g_oTblGuildHonorLevel, 9},     {80, g_oTblGuildBoss, 7},          {81, g_oTblGuildBossReward, 6},
      {82, g_oTblGuildBossPlayerRank, 4}, {83, g_oTblGuildBossGuildRank, 4}, {88, g_oTblGuildBossBuy, 2},
      {186, g_oTblGuildRedBag, 5},
  };
  return entries;
}

const CTblGuildBossGuildRank::CItem* GuildRankRewardOf(uint32_t rank) {
  using Row = CTblGuildBossGuildRank::CItem;
  // Where ranges overlap the later row wins: with rows 1-10 and 5-20, rank 7 gets the second. Null
  // when no row covers the rank.
  return tables::lastWithin(g_oTblGuildBossGuildRank.Rows(), &Row::MinRank, &Row::MaxRank, rank);
}
