#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/rewards.h"

// The super rebate.
struct tagGMPKG_FEEDBACK_DATA_REQ : EmptyReq<GMPKG_FEEDBACK_DATA_REQ> {};

struct tagGMPKG_FEEDBACK_DATA_ACK {
  static constexpr Word kId = GMPKG_FEEDBACK_DATA_ACK;
  Int m_nResult{};
  tagGMDT_FULI_FEEDBACK m_oFeedBack;
  WIRE(c(r.m_nResult, r.m_oFeedBack))
};

struct tagGMPKG_FEEDBACK_GET_REQ : EmptyReq<GMPKG_FEEDBACK_GET_REQ> {};

struct tagGMPKG_FEEDBACK_GET_ACK {
  static constexpr Word kId = GMPKG_FEEDBACK_GET_ACK;
  Int m_nResult{};
  tagGMDT_FULI_FEEDBACK m_oFeedBack;
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oFeedBack, r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_FEEDBACK_NTF : FlagNtf<GMPKG_FEEDBACK_NTF> {};

// The million welfare: each reward has a part for all and one for VIP players.
struct tagGMPKG_FULI_MILLION_DATA_REQ : EmptyReq<GMPKG_FULI_MILLION_DATA_REQ> {};

struct tagGMPKG_FULI_MILLION_DATA_ACK {
  static constexpr Word kId = GMPKG_FULI_MILLION_DATA_ACK;
  Int m_nResult{}, m_nProgress{};
  Vec<Word, 999> m_oVecGot, m_oVecVIPGot;
  WIRE(c(r.m_nResult, r.m_nProgress, r.m_oVecGot, r.m_oVecVIPGot))
};

struct tagGMPKG_FULI_MILLION_GET_REQ {
  static constexpr Word kId = GMPKG_FULI_MILLION_GET_REQ;
  Word m_nReward{};
  Byte m_nVipFlag{};
  WIRE(c(r.m_nReward, r.m_nVipFlag))
};

struct tagGMPKG_FULI_MILLION_GET_ACK {
  static constexpr Word kId = GMPKG_FULI_MILLION_GET_ACK;
  Int m_nResult{};
  Vec<Word, 999> m_oVecGot, m_oVecVIPGot;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oVecGot, r.m_oVecVIPGot, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_FULI_MILLION_NTF : FlagNtf<GMPKG_FULI_MILLION_NTF> {};

// The three cards for ever, with diamonds to claim, and their chest.
struct tagGMPKG_FULI_FOREVER_DATA_REQ : EmptyReq<GMPKG_FULI_FOREVER_DATA_REQ, 1> {};

struct tagGMPKG_FULI_FOREVER_DATA_ACK {
  static constexpr Word kId = GMPKG_FULI_FOREVER_DATA_ACK;
  Int m_nResult{};
  Vec<tagGMDT_FOREVER, 3> m_oVecForever;
  Byte m_nChestFlag{};
  WIRE(c(r.m_nResult, r.m_oVecForever, r.m_nChestFlag))
};

struct tagGMPKG_FULI_FOREVER_DIAMOND_REQ {
  static constexpr Word kId = GMPKG_FULI_FOREVER_DIAMOND_REQ;
  Byte m_nCard{};
  WIRE(c(r.m_nCard))
};

struct tagGMPKG_FULI_FOREVER_DIAMOND_ACK {
  static constexpr Word kId = GMPKG_FULI_FOREVER_DIAMOND_ACK;
  Int m_nResult{};
  Vec<tagGMDT_FOREVER, 3> m_oVecForever;
  WIRE(c(r.m_nResult, r.m_oVecForever))
};

struct tagGMPKG_FULI_FOREVER_REWARD_REQ : EmptyReq<GMPKG_FULI_FOREVER_REWARD_REQ, 1> {};

struct tagGMPKG_FULI_FOREVER_REWARD_ACK {
  static constexpr Word kId = GMPKG_FULI_FOREVER_REWARD_ACK;
  Int m_nResult{};
  Byte m_nValue1{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_oVecItem))
};

struct tagGMPKG_FULI_FOREVER_NTF : FlagNtf<GMPKG_FULI_FOREVER_NTF> {};

// The treasure for time online.
struct tagGMPKG_TIME_TREASURE_DATA_REQ : EmptyReq<GMPKG_TIME_TREASURE_DATA_REQ> {};

struct tagGMPKG_TIME_TREASURE_DATA_ACK {
  static constexpr Word kId = GMPKG_TIME_TREASURE_DATA_ACK;
  Int m_nResult{};
  Dword m_nSeconds{};
  Int m_nDigsLeft{};
  Byte m_nClaimed{};
  Vec<tagGMDT_TIME_TREASURE, 15> m_oVecDigPos;
  WIRE(c(r.m_nResult, r.m_nSeconds, r.m_nDigsLeft, r.m_nClaimed, r.m_oVecDigPos))
};

struct tagGMPKG_TIME_TREASURE_DIG_REQ {
  static constexpr Word kId = GMPKG_TIME_TREASURE_DIG_REQ;
  Char m_nPosition{};  // -1: any
  WIRE(c(r.m_nPosition))
};

struct tagGMPKG_TIME_TREASURE_DIG_ACK {
  static constexpr Word kId = GMPKG_TIME_TREASURE_DIG_ACK;
  Int m_nResult{}, m_nDigsLeft{};
  Vec<tagGMDT_TIME_TREASURE, 15> m_oVecDigPos;
  Byte m_nPosition{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nDigsLeft, r.m_oVecDigPos, r.m_nPosition, r.m_oVecItem))
};

struct tagGMPKG_TIME_TREASURE_OL_REQ : EmptyReq<GMPKG_TIME_TREASURE_OL_REQ> {};

struct tagGMPKG_TIME_TREASURE_OL_ACK {
  static constexpr Word kId = GMPKG_TIME_TREASURE_OL_ACK;
  Int m_nResult{};
  Dword m_nSeconds{};
  Byte m_nClaimed{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nSeconds, r.m_nClaimed, r.m_oVecItem))
};

struct tagGMPKG_TIME_TREASURE_NTF : FlagNtf<GMPKG_TIME_TREASURE_NTF> {};

struct tagGMPKG_TIME_TREASURE_DIG_TIMES_NTF {
  static constexpr Word kId = GMPKG_TIME_TREASURE_DIG_TIMES_NTF;
  Int m_nCount{};
  WIRE(c(r.m_nCount))
};

// The recharge tracks: one for gold, and up to three others by their kind.
struct tagGMPKG_FULI_NEW_DATA_REQ : EmptyReq<GMPKG_FULI_NEW_DATA_REQ, 1> {};

struct tagGMPKG_FULI_NEW_DATA_ACK {
  static constexpr Word kId = GMPKG_FULI_NEW_DATA_ACK;
  Int m_nResult{};
  tagGMDT_FULI_NEW_GOLD m_oGold;
  Vec<tagGMDT_FULI_NEW, 3> m_oVecNewList;
  Int m_nStage{};
  WIRE(c(r.m_nResult, r.m_oGold, r.m_oVecNewList, r.m_nStage))
};

struct tagGMPKG_FULI_NEW_GOLD_OPEN_REQ : EmptyReq<GMPKG_FULI_NEW_GOLD_OPEN_REQ, 1> {};

struct tagGMPKG_FULI_NEW_GOLD_OPEN_ACK {
  static constexpr Word kId = GMPKG_FULI_NEW_GOLD_OPEN_ACK;
  Int m_nResult{};
  tagGMDT_FULI_NEW_GOLD m_oGold;
  WIRE(c(r.m_nResult, r.m_oGold))
};

struct tagGMPKG_FULI_NEW_GOLD_GET_REQ : EmptyReq<GMPKG_FULI_NEW_GOLD_GET_REQ, 1> {};

struct tagGMPKG_FULI_NEW_GOLD_GET_ACK {
  static constexpr Word kId = GMPKG_FULI_NEW_GOLD_GET_ACK;
  Int m_nResult{};
  tagGMDT_FULI_NEW_GOLD m_oGold;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oGold, r.m_oVecItem))
};

struct tagGMPKG_FULI_NEW_GOLD_RCG_NTF {
  static constexpr Word kId = GMPKG_FULI_NEW_GOLD_RCG_NTF;
  Int m_nResult{};
  tagGMDT_FULI_NEW_GOLD m_oGold;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oGold, r.m_oVecItem))
};

struct tagGMPKG_FULI_NEW_OPEN_REQ {
  static constexpr Word kId = GMPKG_FULI_NEW_OPEN_REQ;
  Byte m_nKind{};
  WIRE(c(r.m_nKind))
};

struct tagGMPKG_FULI_NEW_OPEN_ACK {
  static constexpr Word kId = GMPKG_FULI_NEW_OPEN_ACK;
  Int m_nResult{};
  tagGMDT_FULI_NEW m_oTrack;
  WIRE(c(r.m_nResult, r.m_oTrack))
};

struct tagGMPKG_FULI_NEW_GET_REQ {
  static constexpr Word kId = GMPKG_FULI_NEW_GET_REQ;
  Byte m_nKind{};
  WIRE(c(r.m_nKind))
};

struct tagGMPKG_FULI_NEW_GET_ACK {
  static constexpr Word kId = GMPKG_FULI_NEW_GET_ACK;
  Int m_nResult{};
  tagGMDT_FULI_NEW m_oTrack;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oTrack, r.m_oVecItem))
};

struct tagGMPKG_FULI_NEW_RCG_NTF {
  static constexpr Word kId = GMPKG_FULI_NEW_RCG_NTF;
  Int m_nResult{};
  tagGMDT_FULI_NEW m_oTrack;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_oTrack, r.m_oVecItem))
};

struct tagGMPKG_FULI_NEW_NTF : FlagNtf<GMPKG_FULI_NEW_NTF> {};

// The daily reward of a distribution channel.
struct tagGMPKG_FULI_CHANNEL_DATA_REQ : EmptyReq<GMPKG_FULI_CHANNEL_DATA_REQ, 1> {};

struct tagGMPKG_FULI_CHANNEL_DATA_ACK {
  static constexpr Word kId = GMPKG_FULI_CHANNEL_DATA_ACK;
  Int m_nResult{};
  Byte m_nClaimedFlag{};
  WIRE(c(r.m_nResult, r.m_nClaimedFlag))
};

struct tagGMPKG_FULI_CHANNEL_DAYREWARD_REQ : EmptyReq<GMPKG_FULI_CHANNEL_DAYREWARD_REQ, 1> {};

struct tagGMPKG_FULI_CHANNEL_DAYREWARD_ACK {
  static constexpr Word kId = GMPKG_FULI_CHANNEL_DAYREWARD_ACK;
  Int m_nResult{};
  Byte m_nClaimedFlag{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItem;
  WIRE(c(r.m_nResult, r.m_nClaimedFlag, r.m_oVecGetItem))
};
