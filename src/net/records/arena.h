#pragma once
#include "net/records/item.h"
#include "net/wire/fields.h"

// A sweep. Only the points are known to be filled.
struct tagGMDT_ARENA_SAODANG_OK {
  Dword m_nValue1{}, m_nValue2{};
  Int m_nPoint{}, m_nValue3{}, m_nValue4{};
  Byte m_nValue5{};
  Word m_nValue6{}, m_nValue7{}, m_nValue8{};
  WIRE(c(r.m_nValue1, r.m_nValue2, r.m_nPoint, r.m_nValue3, r.m_nValue4, r.m_nValue5, r.m_nValue6,
         r.m_nValue7, r.m_nValue8))
};

// One player's row.
struct tagGMDT_ARENA_MEMBER {
  Word m_nHead{};
  Dword m_nRank{};
  Str<32> m_strRoleName;
  Word m_nLevel{};
  Int m_nCombat{};
  Dword m_nLikes{};
  WIRE(c(r.m_nHead, r.m_nRank, r.m_strRoleName, r.m_nLevel, r.m_nCombat, r.m_nLikes))
};

// The player's arena state.
struct tagGMDT_ARENA_OPEN_OK {
  Dword m_nRank{};
  Int m_nPoint{};
  Word m_nUsed{}, m_nLimit{}, m_nFreeLeft{};
  Vec<tagGMDT_ARENA_MEMBER, 13> m_oVecArenaList;
  Vec<Dword, 7> m_oVecRankingHistories;
  Vec<Byte, 7> m_oVecDayRewardGetFlags;
  Dword m_nWon{}, m_nLost{};
  WIRE(c(r.m_nRank, r.m_nPoint, r.m_nUsed, r.m_nLimit, r.m_nFreeLeft, r.m_oVecArenaList,
         r.m_oVecRankingHistories, r.m_oVecDayRewardGetFlags, r.m_nWon, r.m_nLost))
};

// One battle report.
struct tagGMDT_ARENA_REPORT {
  Dword m_nRank{}, m_nOldRank{};
  Byte m_nOutcome{};
  Str<32> m_strRoleName;
  Dword m_nTime{};
  Byte m_nKind{};
  WIRE(c(r.m_nRank, r.m_nOldRank, r.m_nOutcome, r.m_strRoleName, r.m_nTime, r.m_nKind))
};

// The battle reports.
struct tagGMDT_ARENA_REPORT_OK {
  Vec<tagGMDT_ARENA_REPORT, 10> m_oVecReportList;
  WIRE(c(r.m_oVecReportList))
};

// The top list.
struct tagGMDT_ARENA_RANK_TOP_LIST_OK {
  Dword m_nRank{};
  Int m_nPoint{};
  Dword m_nLikes{};
  Word m_nLiked{}, m_nLikeLimit{};
  Vec<tagGMDT_ARENA_MEMBER, 50> m_oVecArenaList;
  WIRE(c(r.m_nRank, r.m_nPoint, r.m_nLikes, r.m_nLiked, r.m_nLikeLimit, r.m_oVecArenaList))
};

// A like given.
struct tagGMDT_ARENA_LIKE_OK {
  Word m_nLiked{}, m_nLikeLimit{};
  Int m_nGainGold{}, m_nGold{};
  WIRE(c(r.m_nLiked, r.m_nLikeLimit, r.m_nGainGold, r.m_nGold))
};

// The opponent's line-up that the battle uses.
struct tagGMDT_ARENA_OPPONENT_EQUIP {
  Vec<Word, 4> m_oVecGuaZaiItemID;
  Word m_nPlane{}, m_nValue1{}, m_nWeapon{};
  Int m_nCombat{};
  Word m_nLevel{};
  Str<32> m_strRoleName;
  Word m_nSkin{};
  WIRE(c(r.m_oVecGuaZaiItemID, r.m_nPlane, r.m_nValue1, r.m_nWeapon, r.m_nCombat, r.m_nLevel, r.m_strRoleName,
         r.m_nSkin))
};

// A challenge fought.
struct tagGMDT_ARENA_CHALLENGE_OK {
  Dword m_nRank{}, m_nOldRank{};
  Int m_nPoint{}, m_nBreachReward{}, m_nDiamond{};
  Byte m_nOutcome{};
  Word m_nUsed{}, m_nLimit{}, m_nFreeLeft{};
  tagGMDT_ARENA_OPPONENT_EQUIP m_oOpponent;
  Byte m_nFirstBreachFlag{};
  WIRE(c(r.m_nRank, r.m_nOldRank, r.m_nPoint, r.m_nBreachReward, r.m_nDiamond, r.m_nOutcome, r.m_nUsed,
         r.m_nLimit, r.m_nFreeLeft, r.m_oOpponent, r.m_nFirstBreachFlag))
};

struct tagGMDT_ARENA_CHALLENGE_COUNT_BUY_OK {
  Int m_nValue1{}, m_nValue2{};
  WIRE(c(r.m_nValue1, r.m_nValue2))
};

// A day's rank reward taken.
struct tagGMDT_ARENA_DAY_REWARD_OK {
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  WIRE(c(r.m_oVecRewardItem))
};
