/*
 * Lays out the battle pass packets: loading the bag, taking the reward of one level or of all, a
 * notice, and buying levels. Loading and buying both answer with the whole bag, so one handler can
 * replace the stored state for either.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/rewards.h"

struct tagGMPKG_ZHANLING_DATA_REQ : EmptyReq<GMPKG_ZHANLING_DATA_REQ> {};

struct tagGMPKG_ZHANLING_DATA_ACK {
  static constexpr Word kId = GMPKG_ZHANLING_DATA_ACK;
  Int m_nResult{};
  tagGMDT_ZHANLING_BAG m_oBattlePassBag;
  WIRE(c(r.m_nResult, r.m_oBattlePassBag))
};

struct tagGMPKG_ZHANLING_REWARD_REQ {
  static constexpr Word kId = GMPKG_ZHANLING_REWARD_REQ;
  Word m_nLevel{};
  Byte m_nKind{};  // 0: ordinary, 1: fly, 2: trump
  WIRE(c(r.m_nLevel, r.m_nKind))
};

// Has the level but not the kind that was asked for, and a single state byte where the ack for all
// levels has a list.
struct tagGMPKG_ZHANLING_REWARD_ACK {
  static constexpr Word kId = GMPKG_ZHANLING_REWARD_ACK;
  Int m_nResult{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItem;
  Word m_nLevel{};
  Byte m_nState{};
  WIRE(c(r.m_nResult, r.m_oVecGetItem, r.m_nLevel, r.m_nState))
};

struct tagGMPKG_ZHANLING_REWARD_ALL_REQ : EmptyReq<GMPKG_ZHANLING_REWARD_ALL_REQ> {};

struct tagGMPKG_ZHANLING_REWARD_ALL_ACK {
  static constexpr Word kId = GMPKG_ZHANLING_REWARD_ALL_ACK;
  Int m_nResult{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItem;
  Vec<Byte, 100> m_oVecRewards;  // the state of every level
  WIRE(c(r.m_nResult, r.m_oVecGetItem, r.m_oVecRewards))
};

struct tagGMPKG_ZHANLING_REWARD_NTF : FlagNtf<GMPKG_ZHANLING_REWARD_NTF> {};

struct tagGMPKG_ZHANLING_BUY_LEVEL_REQ {
  static constexpr Word kId = GMPKG_ZHANLING_BUY_LEVEL_REQ;
  Word m_nCount{};
  WIRE(c(r.m_nCount))
};

struct tagGMPKG_ZHANLING_BUY_LEVEL_ACK : tagGMPKG_ZHANLING_DATA_ACK {
  // Hides the inherited id; without it this packet would carry that of the data ack.
  static constexpr Word kId = GMPKG_ZHANLING_BUY_LEVEL_ACK;
};
