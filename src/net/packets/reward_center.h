/*
 * Defines the messages of the reward center and the growth funds. The center's list comes as an
 * NTF, not an ACK, and its rewards are then collected one at a time or together. Funds are
 * fetched, bought and collected from, with m_nFund picking the one meant.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/rewards.h"

struct tagGMPKG_REWARD_CENTER_REQ : EmptyReq<GMPKG_REWARD_CENTER_REQ> {};

struct tagGMPKG_REWARD_CENTER_NTF {
  static constexpr Word kId = GMPKG_REWARD_CENTER_NTF;
  Vec<tagGMDT_REWARD_CENTER_REWARD_INFO, 20> m_oVecReward;
  WIRE(c(r.m_oVecReward))
};

struct tagGMPKG_REWARD_CENTER_GETREWARD_REQ {
  static constexpr Word kId = GMPKG_REWARD_CENTER_GETREWARD_REQ;
  Byte m_nReward{};
  WIRE(c(r.m_nReward))
};

struct tagGMPKG_REWARD_CENTER_GETREWARD_ACK
    : OkAck<GMPKG_REWARD_CENTER_GETREWARD_ACK, tagGMDT_REWARD_CENTER_GETREWARD_OK> {};
struct tagGMPKG_REWARD_CENTER_ALLREWARD_REQ : EmptyReq<GMPKG_REWARD_CENTER_ALLREWARD_REQ> {};

struct tagGMPKG_REWARD_CENTER_ALLREWARD_ACK {
  static constexpr Word kId = GMPKG_REWARD_CENTER_ALLREWARD_ACK;
  Int m_nResult{};
  Vec<tagGMDT_ITEM_COUNT, 100> m_oVecItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  // The item list and item change follow the result code on failure too.
  WIRE(c(r.m_nResult, r.m_oVecItems, r.m_oItemChange))
};

// The growth funds.
struct tagGMPKG_FUND_DATA_REQ : EmptyReq<GMPKG_FUND_DATA_REQ> {};

struct tagGMPKG_FUND_DATA_ACK {
  static constexpr Word kId = GMPKG_FUND_DATA_ACK;
  Int m_nResult{};
  Byte m_nEndlessRank{};
  Vec<tagGMDT_FUND, 50> m_oVecFundList;
  WIRE(c(r.m_nResult, r.m_nEndlessRank, r.m_oVecFundList))
};

struct tagGMPKG_FUND_BUY_REQ {
  static constexpr Word kId = GMPKG_FUND_BUY_REQ;
  Byte m_nFund{};
  WIRE(c(r.m_nFund))
};

struct tagGMPKG_FUND_BUY_ACK {
  static constexpr Word kId = GMPKG_FUND_BUY_ACK;
  Int m_nResult{};
  Byte m_nValue1{};
  Int m_nDiamond{};
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_nDiamond))
};

struct tagGMPKG_FUND_GET_REQ {
  static constexpr Word kId = GMPKG_FUND_GET_REQ;
  // Buying needs m_nFund alone; collecting needs m_nIndex as well.
  Byte m_nFund{}, m_nIndex{};
  WIRE(c(r.m_nFund, r.m_nIndex))
};

struct tagGMPKG_FUND_GET_ACK {
  static constexpr Word kId = GMPKG_FUND_GET_ACK;
  Int m_nResult{};
  // This list sits between the result and the two Ints, so where those start depends on its
  // length.
  Vec<Byte, 50> m_oVecRewardFlag;
  Int m_nValue1{}, m_nDiamond{};
  WIRE(c(r.m_nResult, r.m_oVecRewardFlag, r.m_nValue1, r.m_nDiamond))
};

struct tagGMPKG_FUND_NTF : FlagNtf<GMPKG_FUND_NTF> {};
