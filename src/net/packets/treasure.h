#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"

// Mining gold, and the other draws that share its request.
struct tagGMPKG_TREASURE_DATA_REQ : EmptyReq<GMPKG_TREASURE_DATA_REQ> {};

struct tagGMPKG_TREASURE_DATA_ACK {
  static constexpr Word kId = GMPKG_TREASURE_DATA_ACK;
  Int m_nResult{};
  Byte m_nDrawn{};
  Vec<Byte, 50> m_oVecGoldMiningRewards;  // chests taken
  Dword m_nState{};
  WIRE(c(r.m_nResult, r.m_nDrawn, r.m_oVecGoldMiningRewards, r.m_nState))
};

// The kinds of a mining request. But for the first, each has its price in CTblTreasure.
enum TreasureDraw : Byte {
  kGoldMining = 1,
  kChestDraw = 2,
  kTenChestDraws = 3,
  kSpareDraw = 4,  // no window asks for this pair
  kTenSpareDraws = 5,
  kDarkDraw = 6,
  kTenDarkDraws = 7,
  kMountDraw = 8,
  kTenMountDraws = 9
};

struct tagGMPKG_TREASURE_MINING_REQ {
  static constexpr Word kId = GMPKG_TREASURE_MINING_REQ;
  Byte m_nKind{};
  WIRE(c(r.m_nKind))
};

struct tagGMPKG_TREASURE_MINING_ACK {
  static constexpr Word kId = GMPKG_TREASURE_MINING_ACK;
  Int m_nResult{};
  Byte m_nKind{};
  Int m_nGold{}, m_nDiamond{};
  Byte m_nDrawn{};
  Dword m_nState{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Byte m_nMultiple{};
  WIRE(c(r.m_nResult, r.m_nKind, r.m_nGold, r.m_nDiamond, r.m_nDrawn, r.m_nState, r.m_oItemChange,
         r.m_oVecItem, r.m_nMultiple))
};

struct tagGMPKG_TREASURE_GOLDMINING_REWARD_REQ {
  static constexpr Word kId = GMPKG_TREASURE_GOLDMINING_REWARD_REQ;
  Byte m_nChest{};
  WIRE(c(r.m_nChest))
};

struct tagGMPKG_TREASURE_GOLDMINING_REWARD_ACK {
  static constexpr Word kId = GMPKG_TREASURE_GOLDMINING_REWARD_ACK;
  Int m_nResult{};
  Vec<Byte, 50> m_oVecGoldMiningRewards;
  Int m_nGold{};
  WIRE(c(r.m_nResult, r.m_oVecGoldMiningRewards, r.m_nGold))
};

struct tagGMPKG_TREASURE_NTF : FlagNtf<GMPKG_TREASURE_NTF> {};

// The daily lottery.
struct tagGMPKG_LOTTERY_DATA_REQ : EmptyReq<GMPKG_LOTTERY_DATA_REQ> {};

struct tagGMPKG_LOTTERY_DATA_ACK {
  static constexpr Word kId = GMPKG_LOTTERY_DATA_ACK;
  Int m_nResult{};
  Word m_nPackage{};
  Byte m_nFreeUsed{};
  Int m_nActive{};
  Dword m_nEndTime{}, m_nServerTime{};
  WIRE(c(r.m_nResult, r.m_nPackage, r.m_nFreeUsed, r.m_nActive, r.m_nEndTime, r.m_nServerTime))
};

struct tagGMPKG_LOTTERY_REQ : EmptyReq<GMPKG_LOTTERY_REQ> {};

struct tagGMPKG_LOTTERY_ACK {
  static constexpr Word kId = GMPKG_LOTTERY_ACK;
  Int m_nResult{};
  Byte m_nFreeUsed{};
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nFreeUsed, r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_LOTTERY_TEN_REQ : EmptyReq<GMPKG_LOTTERY_TEN_REQ> {};

struct tagGMPKG_LOTTERY_TEN_ACK : tagGMPKG_LOTTERY_ACK {
  static constexpr Word kId = GMPKG_LOTTERY_TEN_ACK;
};

struct tagGMPKG_LOTTERY_NTF : FlagNtf<GMPKG_LOTTERY_NTF> {};
