#pragma once
#include "net/records/arena.h"
#include "net/records/item.h"
#include "net/wire/fields.h"

// A player card of the activity arena.
struct tagGMDT_CRARENA_PLAYER {
  Dword m_nValue1{};
  DInt64 m_nValue2{};
  Str<32> m_strRoleName;
  DInt64 m_nValue3{};
  Str<32> m_strGuildName;
  Word m_nValue4{}, m_nValue5{};
  Int m_nValue6{};
  Word m_nValue7{}, m_nValue8{};
  Vec<Word, 4> m_oVecGuaZaiItemID;
  WIRE(c(r.m_nValue1, r.m_nValue2, r.m_strRoleName, r.m_nValue3, r.m_strGuildName, r.m_nValue4, r.m_nValue5,
         r.m_nValue6, r.m_nValue7, r.m_nValue8, r.m_oVecGuaZaiItemID))
};

// The player's state in the activity arena.
struct tagGMDT_CRARENA_BAG {
  Int m_nValue1{}, m_nValue2{};
  Word m_nValue3{}, m_nValue4{}, m_nValue5{};
  Vec<Word, 10> m_oVecWinReward;
  WIRE(c(r.m_nValue1, r.m_nValue2, r.m_nValue3, r.m_nValue4, r.m_nValue5, r.m_oVecWinReward))
};

// A player card of the cross-server arena.
struct tagGMDT_CROSS_MEMBER {
  Dword m_nServer{};
  Str<32> m_strServerName;
  DInt64 m_nRole{};
  Str<32> m_strRoleName;
  Int m_nCombat{};
  Word m_nHead{}, m_nTitle{}, m_nPlane{}, m_nSkin{};
  WIRE(c(r.m_nServer, r.m_strServerName, r.m_nRole, r.m_strRoleName, r.m_nCombat, r.m_nHead, r.m_nTitle,
         r.m_nPlane, r.m_nSkin))
};

// One entry of the opponent list or of the top list.
struct tagGMDT_CROSS_ARENA_MEMBER {
  Byte m_nValue1{};
  Dword m_nRank{}, m_nLikes{};
  tagGMDT_CROSS_MEMBER m_oPlayer;
  WIRE(c(r.m_nValue1, r.m_nRank, r.m_nLikes, r.m_oPlayer))
};

// The player's standing in the season.
struct tagGMDT_CROSS_ARENA_OPEN_OK {
  Dword m_nRank{}, m_nBestRank{};
  Int m_nPoint{};
  Word m_nUsed{}, m_nBought{};
  Vec<tagGMDT_CROSS_ARENA_MEMBER, 5> m_oVecArenaList;
  WIRE(c(r.m_nRank, r.m_nBestRank, r.m_nPoint, r.m_nUsed, r.m_nBought, r.m_oVecArenaList))
};

// One battle report.
struct tagGMDT_CROSS_ARENA_REPORT {
  Dword m_nValue1{};
  Str<32> m_strServerName;
  Dword m_nRank{}, m_nOldRank{};
  Byte m_nOutcome{};
  DInt64 m_nRole{};
  Str<32> m_strRoleName;
  Dword m_nTime{};
  Byte m_nKind{};
  WIRE(c(r.m_nValue1, r.m_strServerName, r.m_nRank, r.m_nOldRank, r.m_nOutcome, r.m_nRole, r.m_strRoleName,
         r.m_nTime, r.m_nKind))
};

// The battle reports.
struct tagGMDT_CROSS_ARENA_REPORT_OK {
  Vec<tagGMDT_CROSS_ARENA_REPORT, 10> m_oVecReportList;
  WIRE(c(r.m_oVecReportList))
};

// The top list of the season.
struct tagGMDT_CROSS_ARENA_RANK_TOP_LIST_OK {
  Dword m_nRank{};
  Int m_nValue1{};
  Word m_nLiked{};
  Vec<tagGMDT_CROSS_ARENA_MEMBER, 50> m_oVecArenaList;
  Dword m_nLikes{};
  WIRE(c(r.m_nRank, r.m_nValue1, r.m_nLiked, r.m_oVecArenaList, r.m_nLikes))
};

// A like given to an entry of the top list.
struct tagGMDT_CROSS_ARENA_LIKE_OK {
  Word m_nLiked{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecReward;
  WIRE(c(r.m_nLiked, r.m_oVecReward))
};

// The result of a challenge.
struct tagGMDT_CROSS_ARENA_CHALLENGE_OK {
  Dword m_nRank{}, m_nOldRank{};
  Int m_nPoint{}, m_nBonusPoint{};
  Byte m_nOutcome{};
  Word m_nUsed{}, m_nBought{};
  tagGMDT_ARENA_OPPONENT_EQUIP m_oOpponent;
  WIRE(c(r.m_nRank, r.m_nOldRank, r.m_nPoint, r.m_nBonusPoint, r.m_nOutcome, r.m_nUsed, r.m_nBought,
         r.m_oOpponent))
};
