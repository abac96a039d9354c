#pragma once
#include "net/wire/fields.h"

// One row of a ranking list.
struct tagGMDT_RANK_MEMBER {
  Word m_nHead{};
  Dword m_nRank{};  // from 0
  DInt64 m_nRole{};
  Str<32> m_strRoleName;
  Word m_nLevel{};
  Int m_nCombat{}, m_nRecharged{}, m_nWeekScore{};
  Byte m_nEndlessRank{};
  Word m_nHeroScore{};
  Byte m_nLadderFloor{}, m_nLadderPosition{};
  Int m_nProsperity{};
  Dword m_nChessPoint{};
  Str<32> m_strGuildName;
  Dword m_nLikes{};
  Byte m_nMysteryFloor{}, m_nMysteryPosition{};
  Word m_nValue1{};
  WIRE(c(r.m_nHead, r.m_nRank, r.m_nRole, r.m_strRoleName, r.m_nLevel, r.m_nCombat, r.m_nRecharged,
         r.m_nWeekScore, r.m_nEndlessRank, r.m_nHeroScore, r.m_nLadderFloor, r.m_nLadderPosition,
         r.m_nProsperity, r.m_nChessPoint, r.m_strGuildName, r.m_nLikes, r.m_nMysteryFloor,
         r.m_nMysteryPosition, r.m_nValue1))
};

// The ranking lists that a player may ask for.
enum RankKind : Byte {
  kStrengthRank = 1,
  kEndlessRank = 2,
  kLevelRank = 3,
  kHeroRank = 4,
  kSkyLadderRank = 5,
  kProsperityRank = 6,
  kRechargeRank = 7,
  kChessRank = 8,
  kOwnChessRank = 9,  // the player's row alone
  kMysteryWarRank = 10
};

// One ranking list.
struct tagGMDT_RANK_OK {
  Byte m_nKind{};
  tagGMDT_RANK_MEMBER m_oOwn;
  Vec<tagGMDT_RANK_MEMBER, 999> m_oVecMembers;
  WIRE(c(r.m_nKind, r.m_oOwn, r.m_oVecMembers))
};
