#pragma once
#include "net/records/item.h"
#include "net/wire/fields.h"

// The gold gift of the new-player welfare.
struct tagGMDT_FULI_NEW_GOLD {
  Byte m_nOpenedFlag{}, m_nClaimedFlag{}, m_nBoughtFlag{};
  Int m_nCount{};
  Word m_nRecharge{};
  WIRE(c(r.m_nOpenedFlag, r.m_nClaimedFlag, r.m_nBoughtFlag, r.m_nCount, r.m_nRecharge))
};

// The answer to a daily share; it has no number of its own.
struct tagGMPKG_DAILY_SHARE_ACK {
  Int m_nValue1{};
  WIRE(c(r.m_nValue1))
};

// One daily task.
struct tagGMDT_DAILY {
  Word m_nTask{};
  Byte m_nState{};  // 1 while the reward waits
  Int m_nProgress{};
  WIRE(c(r.m_nTask, r.m_nState, r.m_nProgress))
};

// One achievement line.
struct tagGMDT_ACHIEVE {
  Word m_nAchieve{}, m_nStep{};
  Int m_nProgress{};
  WIRE(c(r.m_nAchieve, r.m_nStep, r.m_nProgress))
};

// The progress of one line of main tasks.
struct tagGMDT_MAINTASK {
  Byte m_nKind{};
  Word m_nStep{};
  WIRE(c(r.m_nKind, r.m_nStep))
};

// Purchases of one welfare gift pack.
struct tagGMDT_FULI_GIFT {
  Byte m_nGift{}, m_nBought{};
  WIRE(c(r.m_nGift, r.m_nBought))
};

// The state of the feedback event.
struct tagGMDT_FULI_FEEDBACK {
  Byte m_nGroup{}, m_nStep{}, m_nValue1{};
  Int m_nProgress{};
  Dword m_nEndTime{};
  WIRE(c(r.m_nGroup, r.m_nStep, r.m_nValue1, r.m_nProgress, r.m_nEndTime))
};

// One permanent welfare card.
struct tagGMDT_FOREVER {
  Byte m_nCard{}, m_nActiveFlag{}, m_nClaimedFlag{};
  WIRE(c(r.m_nCard, r.m_nActiveFlag, r.m_nClaimedFlag))
};

// One new-player gift.
struct tagGMDT_FULI_NEW {
  Byte m_nKind{}, m_nOpenedFlag{}, m_nClaimedFlag{}, m_nBoughtFlag{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItems;
  Word m_nRecharge{}, m_nScale{};
  WIRE(c(r.m_nKind, r.m_nOpenedFlag, r.m_nClaimedFlag, r.m_nBoughtFlag, r.m_oVecItems, r.m_nRecharge,
         r.m_nScale))
};

// The state of one fund.
struct tagGMDT_FUND {
  Byte m_nFund{}, m_nBoughtFlag{};
  Vec<Byte, 50> m_oVecRewardFlag;  // indexes of the steps claimed
  WIRE(c(r.m_nFund, r.m_nBoughtFlag, r.m_oVecRewardFlag))
};

// One pending reward of the reward centre.
struct tagGMDT_REWARD_CENTER_REWARD_INFO {
  Byte m_nKind{}, m_nReward{};
  Dword m_nValue1{};
  Int m_nShownValue{};
  Vec<tagGMDT_ITEM_COUNT, 5> m_oVecItems;
  WIRE(c(r.m_nKind, r.m_nReward, r.m_nValue1, r.m_nShownValue, r.m_oVecItems))
};

// A reward claimed.
struct tagGMDT_REWARD_CENTER_GETREWARD_OK {
  Byte m_nReward{};
  Vec<tagGMDT_ITEM_COUNT, 5> m_oVecItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nReward, r.m_oVecItems, r.m_oItemChange))
};

// Items of a redeemed gift card.
struct tagGMDT_GIFT_CARD_REDEEM_OK {
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_oVecRewardItem, r.m_oItemChange))
};

// The outcome of a gift-card code.
struct tagGMDT_GIFT_CARD_OK {
  Int m_nOutcome{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nOutcome, r.m_oVecRewardItem, r.m_oItemChange))
};

// One lucky-player line of the file-decryption event.
struct tagGMDT_XFILE_LUCKY {
  Str<32> m_strRoleName;
  Word m_nKind{};
  Int m_nCount{};
  WIRE(c(r.m_strRoleName, r.m_nKind, r.m_nCount))
};

// One entry of the repository.
struct tagGMDT_REPO {
  Word m_nSystem{};
  Int m_nLeft{};
  WIRE(c(r.m_nSystem, r.m_nLeft))
};

// One dug position of the online-time treasure.
struct tagGMDT_TIME_TREASURE {
  Byte m_nPosition{};
  Word m_nItem{};
  Int m_nCount{};
  WIRE(c(r.m_nPosition, r.m_nItem, r.m_nCount))
};

// The progress of one battle-pass task.
struct tagGMDT_ZHANLING_TASK {
  Word m_nTask{};
  Int m_nProgress{};
  Byte m_nFinished{};
  WIRE(c(r.m_nTask, r.m_nProgress, r.m_nFinished))
};

// The battle-pass state.
struct tagGMDT_ZHANLING_BAG {
  Byte m_nMonth{};
  Word m_nLevel{};
  Dword m_nExp{};
  Byte m_nGrade{};
  Vec<Byte, 100> m_oVecRewards;
  Vec<tagGMDT_ZHANLING_TASK, 100> m_oVecTask;
  WIRE(c(r.m_nMonth, r.m_nLevel, r.m_nExp, r.m_nGrade, r.m_oVecRewards, r.m_oVecTask))
};
