#pragma once
#include "net/records/item.h"
#include "net/wire/fields.h"

// One line of the guild boss's event list.
struct tagGMDT_GUILD_BOSS_EVENT {
  Str<32> m_strRoleName;
  Byte m_nKind{};
  Int m_nValue{};
  WIRE(c(r.m_strRoleName, r.m_nKind, r.m_nValue))
};

// The guild boss state.
struct tagGMDT_GUILD_BOSS_BAG {
  Byte m_nUsed{}, m_nValue1{};
  Byte m_nBoss{};  // 0 for none
  DInt64 m_nDamage{};
  DInt64 m_nRewardDamage{};  // counts towards the rewards
  DInt64 m_nGuildDamage{};
  Vec<tagGMDT_GUILD_BOSS_EVENT, 10> m_oVecEvent;
  Byte m_nBestReward{};
  Vec<Byte, 10> m_oVecRewardDraw;
  WIRE(c(r.m_nUsed, r.m_nValue1, r.m_nBoss, r.m_nDamage, r.m_nRewardDamage, r.m_nGuildDamage, r.m_oVecEvent,
         r.m_nBestReward, r.m_oVecRewardDraw))
};

// A challenge of the guild boss.
struct tagGMDT_GUILD_BOSS_CHANLLEGE_OK {
  Byte m_nBoss{};
  DInt64 m_nHp{};
  Int m_nDamage{}, m_nDiamond{};
  tagGMDT_GUILD_BOSS_BAG m_oGuildBossBag;
  WIRE(c(r.m_nBoss, r.m_nHp, r.m_nDamage, r.m_nDiamond, r.m_oGuildBossBag))
};

// Guild boss rewards taken.
struct tagGMDT_GUILD_BOSS_GET_REWARD_OK {
  Vec<Byte, 100> m_oVecID;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_oVecID, r.m_oVecRewardItem, r.m_oItemChange))
};

// One row of the players' damage ranking.
struct tagGMDT_GUILD_BOSS_RANK_PLAYER {
  Word m_nHead{};
  Str<32> m_strRoleName;
  Word m_nLevel{};
  Int m_nCombat{};
  DInt64 m_nDamage{};
  Str<32> m_strGuildName;
  WIRE(c(r.m_nHead, r.m_strRoleName, r.m_nLevel, r.m_nCombat, r.m_nDamage, r.m_strGuildName))
};

// The players' damage ranking.
struct tagGMDT_GUILD_BOSS_PLAYER_RANK_OK {
  Dword m_nRank{};  // 0 for none
  DInt64 m_nDamage{};
  Vec<tagGMDT_GUILD_BOSS_RANK_PLAYER, 10> m_oVecMembers;
  WIRE(c(r.m_nRank, r.m_nDamage, r.m_oVecMembers))
};

// One row of the guilds' damage ranking.
struct tagGMDT_GUILD_BOSS_RANK_GUILD {
  Str<32> m_strGuildName;
  Word m_nLevel{};
  Byte m_nMemberCount{};
  DInt64 m_nDamage{};
  WIRE(c(r.m_strGuildName, r.m_nLevel, r.m_nMemberCount, r.m_nDamage))
};

// The guilds' damage ranking.
struct tagGMDT_GUILD_BOSS_GUILD_RANK_OK {
  Dword m_nRank{};  // 0 for none
  tagGMDT_GUILD_BOSS_RANK_GUILD m_oOwn;
  Vec<tagGMDT_GUILD_BOSS_RANK_GUILD, 100> m_oVecGuilds;
  WIRE(c(r.m_nRank, r.m_oOwn, r.m_oVecGuilds))
};

struct tagGMDT_GUILD_BOSS_BUY_OK {
  Byte m_nValue1{};
  Int m_nValue2{};
  WIRE(c(r.m_nValue1, r.m_nValue2))
};
