#pragma once
#include "net/records/item.h"
#include "net/records/line_up.h"
#include "net/records/properties.h"
#include "net/wire/fields.h"

// One status and how many the player holds.
struct tagGMDT_ENDLESS_STATUS {
  Byte m_nStatus{};
  Word m_nCount{};
  WIRE(c(r.m_nStatus, r.m_nCount))
};

// The challenge task.
struct tagGMDT_ENDLESS_CHANLLEGE {
  Byte m_nFirstRewardFlag{}, m_nTask{}, m_nDoneFlag{};
  Dword m_nStartTime{};
  Int m_nTarget{};
  WIRE(c(r.m_nFirstRewardFlag, r.m_nTask, r.m_nDoneFlag, r.m_nStartTime, r.m_nTarget))
};

// The expedition's strengthening.
struct tagGMDT_ENDLESS_QH {
  Byte m_nLevel{};
  Int m_nExp{};
  Vec<tagGMDT_PROP, 50> m_oVecAddProps;
  WIRE(c(r.m_nLevel, r.m_nExp, r.m_oVecAddProps))
};

// The player's expedition state.
struct tagGMDT_ENDLESS_BAG {
  Byte m_nPower{}, m_nEndlessRank{}, m_nRankProgress{};
  Dword m_nRecoverTime{};  // of the last point
  Int m_nHistoryScore{}, m_nBestScore{};
  Byte m_nBlessing{}, m_nPowerBought{};
  Vec<tagGMDT_ENDLESS_STATUS, 100> m_oVecStatus;
  tagGMDT_ENDLESS_CHANLLEGE m_oChallenge;
  tagGMDT_ENDLESS_QH m_oQiangHua;
  WIRE(c(r.m_nPower, r.m_nEndlessRank, r.m_nRankProgress, r.m_nRecoverTime, r.m_nHistoryScore, r.m_nBestScore,
         r.m_nBlessing, r.m_nPowerBought, r.m_oVecStatus, r.m_oChallenge, r.m_oQiangHua))
};

// A promotion.
struct tagGMDT_ENDLESS_RANKUP_OK {
  Byte m_nEndlessRank{}, m_nRankProgress{};
  WIRE(c(r.m_nEndlessRank, r.m_nRankProgress))
};

// The start of an expedition battle.
struct tagGMDT_ENDLESS_STARTBATTLE_OK {
  Dword m_nSeed{};
  tagGMDT_CHUZHAN_CONF m_oLineUp;
  tagGMDT_PROP_BAG m_oPropBag;
  Byte m_nValue1{};
  Vec<tagGMDT_ENDLESS_STATUS, 100> m_oVecBagStatus;
  Byte m_nBlessing{};
  Vec<tagGMDT_ENDLESS_STATUS, 100> m_oVecBattleStatus;
  Byte m_nTaskFlag{};
  WIRE(c(r.m_nSeed, r.m_oLineUp, r.m_oPropBag, r.m_nValue1, r.m_oVecBagStatus, r.m_nBlessing,
         r.m_oVecBattleStatus, r.m_nTaskFlag))
};

// The result of an expedition battle.
struct tagGMDT_ENDLESS_ENDBATTLE_OK {
  Int m_nScore{};
  Byte m_nRankProgress{}, m_nValue1{};
  Dword m_nValue2{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Int m_nHistoryScore{}, m_nBestScore{};
  Byte m_nValue4{};
  WIRE(c(r.m_nScore, r.m_nRankProgress, r.m_nValue1, r.m_nValue2, r.m_oVecRewardItem, r.m_oItemChange,
         r.m_nHistoryScore, r.m_nBestScore, r.m_nValue4))
};

// A blessing bought.
struct tagGMDT_ENDLESS_BUYBLESS_OK {
  Byte m_nBlessing{};
  Int m_nGold{}, m_nDiamond{};
  WIRE(c(r.m_nBlessing, r.m_nGold, r.m_nDiamond))
};

// A status bought.
struct tagGMDT_ENDLESS_BUYSTATUS_OK {
  tagGMDT_ENDLESS_STATUS m_oStatus;
  Int m_nGold{}, m_nDiamond{};
  WIRE(c(r.m_oStatus, r.m_nGold, r.m_nDiamond))
};

// A status used in battle, such as a bomb.
struct tagGMDT_ENDLESS_USESTATUS_OK {
  tagGMDT_ENDLESS_STATUS m_oStatus1, m_oStatus2;
  WIRE(c(r.m_oStatus1, r.m_oStatus2))
};

// Power points bought.
struct tagGMDT_ENDLESS_BUY_POWERPOINT_OK {
  Int m_nDiamond{};
  Byte m_nPowerBought{}, m_nPower{};
  Dword m_nRecoverTime{};
  WIRE(c(r.m_nDiamond, r.m_nPowerBought, r.m_nPower, r.m_nRecoverTime))
};

// A challenge task taken.
struct tagGMDT_ENDLESS_CHAN_GETTASK_OK {
  tagGMDT_ENDLESS_CHANLLEGE m_oChallenge;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_oChallenge, r.m_oItemChange))
};

// A challenge task's reward taken.
struct tagGMDT_ENDLESS_CHAN_GETREWARD_OK {
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  tagGMDT_ENDLESS_CHANLLEGE m_oChallenge;
  WIRE(c(r.m_oVecRewardItem, r.m_oItemChange, r.m_oChallenge))
};

// A challenge task refreshed with diamonds.
struct tagGMDT_ENDLESS_CHAN_REFRESH_TASK_OK {
  Int m_nTarget{}, m_nDiamond{};
  WIRE(c(r.m_nTarget, r.m_nDiamond))
};
