#pragma once
#include "net/wire/fields.h"

// One guild medal of the player.
struct tagGMDT_GUILD_MEDAL {
  Word m_nMedal{}, m_nLevel{};
  WIRE(c(r.m_nMedal, r.m_nLevel))
};

// The player's own guild state.
struct tagGMDT_GUILD_BAG {
  DInt64 m_nGuild{};  // 0 for none
  Byte m_nState{};    // 1 while a member
  Dword m_nValue1{};
  Int m_nContribution{}, m_nWeekContribution{}, m_nTotalContribution{};
  Vec<tagGMDT_GUILD_MEDAL, 99> m_oVecGuildMedals;
  Byte m_nPosition{};  // 1 captain, 2 deputy, 3 member
  Word m_nLiked{};
  Byte m_nRedPacketDrawn{};
  WIRE(c(r.m_nGuild, r.m_nState, r.m_nValue1, r.m_nContribution, r.m_nWeekContribution,
         r.m_nTotalContribution, r.m_oVecGuildMedals, r.m_nPosition, r.m_nLiked, r.m_nRedPacketDrawn))
};

// One guild.
struct tagGMDT_GUILD_INFO {
  DInt64 m_nGuild{};
  Str<32> m_strGuildName;
  Word m_nLevel{};
  Byte m_nMemberCount{};
  Dword m_nActiveValue{};
  Str<32> m_strCaptainName;
  Byte m_nLimitFlag{};
  Word m_nLimitLevel{};
  Str<255> m_strAnnouncement;
  WIRE(c(r.m_nGuild, r.m_strGuildName, r.m_nLevel, r.m_nMemberCount, r.m_nActiveValue, r.m_strCaptainName,
         r.m_nLimitFlag, r.m_nLimitLevel, r.m_strAnnouncement))
};

// One line of guild news.
struct tagGMDT_GUILD_MSG {
  Dword m_nTime{};
  Str<255> m_strMsgContent;
  WIRE(c(r.m_nTime, r.m_strMsgContent))
};

// One row of the guild member list.
struct tagGMDT_GUILD_LIST_MEMBER {
  Str<32> m_strRoleName;
  Byte m_nPosition{};
  Word m_nLevel{};
  Int m_nWeekContribution{};
  Byte m_nOnlineFlag{};
  Dword m_nLastOnlineTime{};
  WIRE(c(r.m_strRoleName, r.m_nPosition, r.m_nLevel, r.m_nWeekContribution, r.m_nOnlineFlag,
         r.m_nLastOnlineTime))
};

// One member row of the guild's endless-expedition ranking.
struct tagGMDT_GUILD_LIST_RANKING_MEMBER {
  Str<32> m_strRoleName;
  Word m_nHead{};
  Byte m_nEndlessRank{};
  Word m_nLevel{};
  Int m_nCombat{}, m_nWeekScore{};
  Dword m_nLikes{};
  WIRE(c(r.m_strRoleName, r.m_nHead, r.m_nEndlessRank, r.m_nLevel, r.m_nCombat, r.m_nWeekScore, r.m_nLikes))
};

// One pending join application.
struct tagGMDT_GUILD_LIST_REQ {
  Str<32> m_strRoleName;
  Int m_nCombat{};
  Word m_nLevel{};
  WIRE(c(r.m_strRoleName, r.m_nCombat, r.m_nLevel))
};

struct tagGMDT_GUILD_CHAT_MSG {
  Str<256> m_strMsg;
  Str<32> m_strSpeakerRoleName;
  Word m_nValue1{};
  Byte m_nValue2{};
  WIRE(c(r.m_strMsg, r.m_strSpeakerRoleName, r.m_nValue1, r.m_nValue2))
};

// One guild pop-up message.
struct tagGMDT_GUILD_BUBBLE {
  Dword m_nTime{};
  Str<255> m_strMsgContent;
  WIRE(c(r.m_nTime, r.m_strMsgContent))
};

// A guild medal activated.
struct tagGMDT_GUILD_ACTIVE_MEDAL_OK {
  Word m_nMedal{}, m_nLevel{};
  Int m_nGold{}, m_nDiamond{}, m_nContribution{};
  WIRE(c(r.m_nMedal, r.m_nLevel, r.m_nGold, r.m_nDiamond, r.m_nContribution))
};

// A guild medal upgraded.
struct tagGMDT_GUILD_UPGRADE_MEDAL_OK : tagGMDT_GUILD_ACTIVE_MEDAL_OK {};

// The guild's endless-expedition ranking.
struct tagGMDT_GUILD_ENDLESS_RANKING_OK {
  Str<32> m_strGuildName;
  Word m_nLevel{};
  Byte m_nRank{};
  Vec<tagGMDT_GUILD_LIST_RANKING_MEMBER, 99> m_oVecGuildMembers;
  WIRE(c(r.m_strGuildName, r.m_nLevel, r.m_nRank, r.m_oVecGuildMembers))
};
