#pragma once
#include "net/records/item.h"
#include "net/records/properties.h"
#include "net/wire/fields.h"

// The player's nuclear-crisis state.
struct tagGMDT_NUCLEAR_BAG {
  Byte m_nFreeUsed{};
  Word m_nBoughtUsed{};
  Int m_nFirstScore{}, m_nSecondScore{};
  Byte m_nBestReward{};
  Vec<Byte, 10> m_oVecRewardDraw;
  WIRE(c(r.m_nFreeUsed, r.m_nBoughtUsed, r.m_nFirstScore, r.m_nSecondScore, r.m_nBestReward,
         r.m_oVecRewardDraw))
};

// A battle starts.
struct tagGMDT_NUCLEAR_START_BATTLE_OK {
  Dword m_nSeed{}, m_nBattleMark{};
  Byte m_nVipLevel{}, m_nFreeUsed{};
  Word m_nBoughtUsed{};
  Int m_nDiamond{};
  tagGMDT_PROP_BAG m_oPropBag;
  WIRE(c(r.m_nSeed, r.m_nBattleMark, r.m_nVipLevel, r.m_nFreeUsed, r.m_nBoughtUsed, r.m_nDiamond,
         r.m_oPropBag))
};

// The result of a battle.
struct tagGMDT_NUCLEAR_END_BATTLE_OK {
  Int m_nValue1{}, m_nFirstScore{}, m_nSecondScore{};
  Byte m_nBestReward{};
  WIRE(c(r.m_nValue1, r.m_nFirstScore, r.m_nSecondScore, r.m_nBestReward))
};

// Achievement rewards drawn.
struct tagGMDT_NUCLEAR_GET_REWARD_OK {
  Vec<Byte, 100> m_oVecID;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_oVecID, r.m_oVecRewardItem, r.m_oItemChange))
};

// One line of the ranking.
struct tagGMDT_NUCLEAR_RANK_MEMBER {
  Word m_nHead{};
  Dword m_nRank{};
  Str<32> m_strRoleName;
  Word m_nLevel{};
  Int m_nCombat{}, m_nWeekScore{};
  Str<32> m_strGuildName;
  WIRE(c(r.m_nHead, r.m_nRank, r.m_strRoleName, r.m_nLevel, r.m_nCombat, r.m_nWeekScore, r.m_strGuildName))
};
