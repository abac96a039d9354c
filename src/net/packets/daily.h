/*
 * Defines the messages for the sign-in days, the daily tasks with their activity chests, and the
 * achievements. The three groups follow one pattern: a data request loads the state, a reward
 * request names one entry, and the answer brings the changed state together with the items gained.
 * Reward answers bring back only part of the state, so a receiver has to merge them into what the
 * data answer gave. Notices carry small flags instead of state.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/rewards.h"

struct tagGMPKG_SIGNIN_DATA_REQ : EmptyReq<GMPKG_SIGNIN_DATA_REQ> {};

// The day, the plan and the states come back in SIGNIN_ACK as well, so a receiver can update its
// view from either answer.
struct tagGMPKG_SIGNIN_DATA_ACK {
  static constexpr Word kId = GMPKG_SIGNIN_DATA_ACK;
  Int m_nResult{}, m_nToday{};
  Word m_nPlan{};
  Vec<Byte, 7> m_oVecSigninState;
  WIRE(c(r.m_nResult, r.m_nToday, r.m_nPlan, r.m_oVecSigninState))
};

struct tagGMPKG_SIGNIN_REQ {
  static constexpr Word kId = GMPKG_SIGNIN_REQ;
  Byte m_nDay{};
  WIRE(c(r.m_nDay))
};

// The item change and the item list are separate fields and both are passed on. m_nGold comes
// last, after the list, although it is a plain number.
struct tagGMPKG_SIGNIN_ACK {
  static constexpr Word kId = GMPKG_SIGNIN_ACK;
  Int m_nResult{}, m_nToday{};
  Word m_nPlan{};
  Vec<Byte, 7> m_oVecSigninState;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Int m_nGold{};
  WIRE(c(r.m_nResult, r.m_nToday, r.m_nPlan, r.m_oVecSigninState, r.m_oItemChange, r.m_oVecItem, r.m_nGold))
};

// A fresh request has day 0, which is outside 1 to 7, so the day must be set before sending.
struct tagGMPKG_SIGNIN_HEAP_REQ {
  static constexpr Word kId = GMPKG_SIGNIN_HEAP_REQ;
  Byte m_nDay{};  // of the chest, 1 to 7
  WIRE(c(r.m_nDay))
};

// Neither the day nor the plan is repeated here; a receiver keeps those from an earlier answer and
// replaces only the states.
struct tagGMPKG_SIGNIN_HEAP_ACK {
  static constexpr Word kId = GMPKG_SIGNIN_HEAP_ACK;
  Int m_nResult{};
  Vec<Byte, 7> m_oVecSigninState;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oVecSigninState, r.m_oItemChange, r.m_oVecItem))
};

// The one push that answers a request.
struct tagGMPKG_SIGNIN_NTF_REQ : EmptyReq<GMPKG_SIGNIN_NTF_REQ> {};
struct tagGMPKG_SIGNIN_NTF : FlagNtf<GMPKG_SIGNIN_NTF> {};

// Daily tasks, and the chests for the day's activity value.
struct tagGMPKG_DAILY_DATA_REQ : EmptyReq<GMPKG_DAILY_DATA_REQ> {};

// The loading answer has both the chests taken and the tasks. The two reward answers below each
// bring back only one of these lists.
struct tagGMPKG_DAILY_DATA_ACK {
  static constexpr Word kId = GMPKG_DAILY_DATA_ACK;
  Int m_nResult{};
  Dword m_nServerTime{};
  Int m_nActive{};
  Vec<Int, 10> m_oVecActiveReward;  // chests taken
  Vec<tagGMDT_DAILY, 99> m_oVecDaily;
  WIRE(c(r.m_nResult, r.m_nServerTime, r.m_nActive, r.m_oVecActiveReward, r.m_oVecDaily))
};

struct tagGMPKG_DAILY_ACTIVE_REWARD_REQ {
  static constexpr Word kId = GMPKG_DAILY_ACTIVE_REWARD_REQ;
  Int m_nChest{};
  WIRE(c(r.m_nChest))
};

// Brings the chests taken, but no activity value and no tasks, so those stay as they were last
// received.
struct tagGMPKG_DAILY_ACTIVE_REWARD_ACK {
  static constexpr Word kId = GMPKG_DAILY_ACTIVE_REWARD_ACK;
  Int m_nResult{};
  Vec<Int, 10> m_oVecActiveReward;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oVecActiveReward, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_DAILY_REWARD_REQ {
  static constexpr Word kId = GMPKG_DAILY_REWARD_REQ;
  Word m_nTask{};
  WIRE(c(r.m_nTask))
};

// The counterpart of the chest answer: it brings the tasks and the activity value, but not the
// chests taken. The server time is sent again with the tasks, as in the data answer.
struct tagGMPKG_DAILY_REWARD_ACK {
  static constexpr Word kId = GMPKG_DAILY_REWARD_ACK;
  Int m_nResult{};
  Dword m_nServerTime{};
  Int m_nActive{};
  Vec<tagGMDT_DAILY, 99> m_oVecDaily;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nServerTime, r.m_nActive, r.m_oVecDaily, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_DAILY_NTF : FlagNtf<GMPKG_DAILY_NTF> {};

// The player has opened the share panel for a task; nothing answers.
struct tagGMPKG_DAILY_SHARE_REQ : EmptyReq<GMPKG_DAILY_SHARE_REQ> {};

// Achievements.
struct tagGMPKG_ACHIEVE_DATA_REQ : EmptyReq<GMPKG_ACHIEVE_DATA_REQ> {};

struct tagGMPKG_ACHIEVE_DATA_ACK {
  static constexpr Word kId = GMPKG_ACHIEVE_DATA_ACK;
  Int m_nResult{};
  Vec<tagGMDT_ACHIEVE, 999> m_oVecAchieve;
  Int m_nAchieveDiamond{};
  WIRE(c(r.m_nResult, r.m_oVecAchieve, r.m_nAchieveDiamond))
};

struct tagGMPKG_ACHIEVE_REWARD_REQ {
  static constexpr Word kId = GMPKG_ACHIEVE_REWARD_REQ;
  Word m_nAchieve{};
  WIRE(c(r.m_nAchieve))
};

// Holds the one achievement that was asked for, not the list, so a receiver must replace the
// matching entry in the list from the data answer.
struct tagGMPKG_ACHIEVE_REWARD_ACK {
  static constexpr Word kId = GMPKG_ACHIEVE_REWARD_ACK;
  Int m_nResult{};
  tagGMDT_ACHIEVE m_oAchieve;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Int m_nAchieveDiamond{};
  WIRE(c(r.m_nResult, r.m_oAchieve, r.m_oItemChange, r.m_oVecItem, r.m_nAchieveDiamond))
};

// A kind stands before the flag, so one packet id can serve notices about different things.
struct tagGMPKG_ACHIEVE_NTF {
  static constexpr Word kId = GMPKG_ACHIEVE_NTF;
  Byte m_nKind{}, m_nFlag{};
  WIRE(c(r.m_nKind, r.m_nFlag))
};

struct tagGMPKG_ACHIEVE_BIND_REQ : EmptyReq<GMPKG_ACHIEVE_BIND_REQ> {};
