#pragma once
#include "net/records/item.h"
#include "net/wire/fields.h"

// One time card, a recharge offer that lasts a number of days.
struct tagGMDT_RCG_TIMECARD {
  Word m_nRecharge{};
  Dword m_nEndTime{};
  Byte m_nValue1{};
  WIRE(c(r.m_nRecharge, r.m_nEndTime, r.m_nValue1))
};

struct tagGMDT_RCG_TIMECARD_GETREWARD_OK {
  Int m_nValue1{};
  tagGMDT_RCG_TIMECARD m_oTimeCard;
  WIRE(c(r.m_nValue1, r.m_oTimeCard))
};

// The player's state in one recharge rebate.
struct tagGMDT_RCG_HUIKUI {
  Byte m_nRebate{}, m_nClaimed{}, m_nReached{};
  Int m_nProgress{};
  WIRE(c(r.m_nRebate, r.m_nClaimed, r.m_nReached, r.m_nProgress))
};

// All rebate states.
struct tagGMDT_RCG_HUIKUI_BAG {
  Vec<tagGMDT_RCG_HUIKUI, 99> m_oVecHuiKui;
  WIRE(c(r.m_oVecHuiKui))
};

// The player's first-purchase state of one offer.
struct tagGMDT_RCG_RECORD {
  Word m_nRecharge{};
  Byte m_nFirstState{};  // 0 while the first purchase's bonus applies
  WIRE(c(r.m_nRecharge, r.m_nFirstState))
};

// The recharge state.
struct tagGMDT_RCG_BAG {
  Int m_nRechargeDiamond{};
  Dword m_nVipExp{};
  Vec<tagGMDT_RCG_TIMECARD, 2> m_oVecTimeCard;
  tagGMDT_RCG_HUIKUI_BAG m_oRebateBag;
  Dword m_nVipGifts{};  // bit n: the gift of VIP level n is taken
  Vec<tagGMDT_RCG_RECORD, 100> m_oVecRcgRecord;
  Int m_nVoucher{};
  WIRE(c(r.m_nRechargeDiamond, r.m_nVipExp, r.m_oVecTimeCard, r.m_oRebateBag, r.m_nVipGifts,
         r.m_oVecRcgRecord, r.m_nVoucher))
};

// The state after a recharge.
struct tagGMDT_RCG_OK {
  Byte m_nVipLevel{};
  Dword m_nVipExp{};
  Int m_nRechargeDiamond{}, m_nDiamond{};
  Vec<tagGMDT_RCG_TIMECARD, 2> m_oVecTimeCard;
  tagGMDT_RCG_RECORD m_oRecord;
  Int m_nVoucher{};
  WIRE(c(r.m_nVipLevel, r.m_nVipExp, r.m_nRechargeDiamond, r.m_nDiamond, r.m_oVecTimeCard, r.m_oRecord,
         r.m_nVoucher))
};

// A rebate step reward taken.
struct tagGMDT_RCG_HUIKUI_GETREWARD_OK {
  tagGMDT_RCG_HUIKUI m_oRebate;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_oRebate, r.m_oVecItem))
};

// A VIP gift package taken.
struct tagGMDT_VIP_PACKAGE_GET_OK {
  Dword m_nVipGifts{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nVipGifts, r.m_oVecItem, r.m_oItemChange))
};

// A stamina purchase.
struct tagGMDT_SP_BUY_OK {
  Word m_nStamina{}, m_nMissedStamina{};
  Byte m_nBought{};
  Int m_nDiamond{};
  WIRE(c(r.m_nStamina, r.m_nMissedStamina, r.m_nBought, r.m_nDiamond))
};

// Missed stamina bought back.
struct tagGMDT_SP_GETBACK_OK {
  Word m_nStamina{}, m_nMissedStamina{}, m_nValue1{};
  Int m_nGold{}, m_nDiamond{};
  WIRE(c(r.m_nStamina, r.m_nMissedStamina, r.m_nValue1, r.m_nGold, r.m_nDiamond))
};
