#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/line_up.h"
#include "net/records/properties.h"

// The sky ladder. Every third position is a boss, where chests are sold.
struct tagGMPKG_WAR_BAG_REQ : EmptyReq<GMPKG_WAR_BAG_REQ> {};

struct tagGMPKG_WAR_BAG_ACK {
  static constexpr Word kId = GMPKG_WAR_BAG_ACK;
  Int m_nResult{};
  Byte m_nFloor{}, m_nPosition{}, m_nLastFloor{}, m_nLastPosition{};
  Int m_nBought{};            // boss chests
  Vec<Byte, 3> m_oVecReward;  // chests opened
  Int m_nCrystal{};
  WIRE(c(r.m_nResult, r.m_nFloor, r.m_nPosition, r.m_nLastFloor, r.m_nLastPosition, r.m_nBought,
         r.m_oVecReward, r.m_nCrystal))
};

template <Word Id>
struct LadderPositionReq {
  static constexpr Word kId = Id;
  Byte m_nPosition{};
  WIRE(c(r.m_nPosition))
};

struct tagGMPKG_WAR_START_REQ : LadderPositionReq<GMPKG_WAR_START_REQ> {};

struct tagGMPKG_WAR_START_ACK {
  static constexpr Word kId = GMPKG_WAR_START_ACK;
  Int m_nResult{};
  Byte m_nValue1{};
  Dword m_nSeed{};
  tagGMDT_CHUZHAN_CONF m_oLineUp;
  tagGMDT_PROP_BAG m_oPropBag;
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_nSeed, r.m_oLineUp, r.m_oPropBag))
};

struct tagGMPKG_WAR_END_REQ : EmptyReq<GMPKG_WAR_END_REQ, 1> {};

struct tagGMPKG_WAR_END_ACK {
  static constexpr Word kId = GMPKG_WAR_END_ACK;
  Int m_nResult{};
  Byte m_nPosition{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nPosition, r.m_oVecRewardItem, r.m_oItemChange))
};

struct tagGMPKG_WAR_QUIT_REQ {
  static constexpr Word kId = GMPKG_WAR_QUIT_REQ;
  Byte m_nMode{};
  WIRE(c(r.m_nMode))
};

struct tagGMPKG_WAR_QUIT_ACK : ResultAck<GMPKG_WAR_QUIT_ACK> {};
struct tagGMPKG_WAR_SAODANG_REQ : LadderPositionReq<GMPKG_WAR_SAODANG_REQ> {};

struct tagGMPKG_WAR_SAODANG_ACK {
  static constexpr Word kId = GMPKG_WAR_SAODANG_ACK;
  Int m_nResult{};
  Byte m_nPosition{};
  Int m_nDiamond{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nPosition, r.m_nDiamond, r.m_oVecRewardItem, r.m_oItemChange))
};

struct tagGMPKG_WAR_REWARD_REQ {
  static constexpr Word kId = GMPKG_WAR_REWARD_REQ;
  Byte m_nChest{};
  WIRE(c(r.m_nChest))
};

struct tagGMPKG_WAR_REWARD_ACK {
  static constexpr Word kId = GMPKG_WAR_REWARD_ACK;
  Int m_nResult{};
  Byte m_nFloor{}, m_nPosition{}, m_nLastFloor{}, m_nLastPosition{};
  Vec<Byte, 3> m_oVecReward;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nFloor, r.m_nPosition, r.m_nLastFloor, r.m_nLastPosition, r.m_oVecReward,
         r.m_oVecRewardItem, r.m_oItemChange))
};

struct tagGMPKG_WAR_BUY_REQ {
  static constexpr Word kId = GMPKG_WAR_BUY_REQ;
  Int m_nCount{};
  WIRE(c(r.m_nCount))
};

struct tagGMPKG_WAR_BUY_ACK {
  static constexpr Word kId = GMPKG_WAR_BUY_ACK;
  Int m_nResult{}, m_nBought{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nBought, r.m_oVecGetItem, r.m_oItemChange))
};

struct tagGMPKG_WAR_POINT_NTF {
  static constexpr Word kId = GMPKG_WAR_POINT_NTF;
  Int m_nCrystal{};
  WIRE(c(r.m_nCrystal))
};

// The mystery war, its twin.
struct tagGMPKG_MYSTERY_WAR_BAG_REQ : EmptyReq<GMPKG_MYSTERY_WAR_BAG_REQ> {};

struct tagGMPKG_MYSTERY_WAR_BAG_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_WAR_BAG_ACK;
  Int m_nResult{};
  Byte m_nFloor{}, m_nPosition{}, m_nLastFloor{}, m_nLastPosition{};
  Int m_nBought{};
  Vec<Byte, 3> m_oVecReward;
  Int m_nPoint{}, m_nHonor{};
  WIRE(c(r.m_nResult, r.m_nFloor, r.m_nPosition, r.m_nLastFloor, r.m_nLastPosition, r.m_nBought,
         r.m_oVecReward, r.m_nPoint, r.m_nHonor))
};

struct tagGMPKG_MYSTERY_WAR_START_REQ : LadderPositionReq<GMPKG_MYSTERY_WAR_START_REQ> {};

struct tagGMPKG_MYSTERY_WAR_START_ACK : tagGMPKG_WAR_START_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_WAR_START_ACK;
};

struct tagGMPKG_MYSTERY_WAR_END_REQ : EmptyReq<GMPKG_MYSTERY_WAR_END_REQ, 1> {};

struct tagGMPKG_MYSTERY_WAR_END_ACK : tagGMPKG_WAR_END_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_WAR_END_ACK;
};

struct tagGMPKG_MYSTERY_WAR_QUIT_REQ : tagGMPKG_WAR_QUIT_REQ {
  static constexpr Word kId = GMPKG_MYSTERY_WAR_QUIT_REQ;
};

struct tagGMPKG_MYSTERY_WAR_QUIT_ACK : ResultAck<GMPKG_MYSTERY_WAR_QUIT_ACK> {};
struct tagGMPKG_MYSTERY_WAR_SAODANG_REQ : LadderPositionReq<GMPKG_MYSTERY_WAR_SAODANG_REQ> {};

struct tagGMPKG_MYSTERY_WAR_SAODANG_ACK : tagGMPKG_WAR_SAODANG_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_WAR_SAODANG_ACK;
};

struct tagGMPKG_MYSTERY_WAR_REWARD_REQ : tagGMPKG_WAR_REWARD_REQ {
  static constexpr Word kId = GMPKG_MYSTERY_WAR_REWARD_REQ;
};

struct tagGMPKG_MYSTERY_WAR_REWARD_ACK : tagGMPKG_WAR_REWARD_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_WAR_REWARD_ACK;
};

struct tagGMPKG_MYSTERY_WAR_BUY_REQ : tagGMPKG_WAR_BUY_REQ {
  static constexpr Word kId = GMPKG_MYSTERY_WAR_BUY_REQ;
};

struct tagGMPKG_MYSTERY_WAR_BUY_ACK : tagGMPKG_WAR_BUY_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_WAR_BUY_ACK;
};

struct tagGMPKG_MYSTERY_WAR_POINT_NTF {
  static constexpr Word kId = GMPKG_MYSTERY_WAR_POINT_NTF;
  Int m_nPoint{};
  WIRE(c(r.m_nPoint))
};

struct tagGMPKG_MYSTERY_WAR_HONOR_NTF {
  static constexpr Word kId = GMPKG_MYSTERY_WAR_HONOR_NTF;
  Int m_nHonor{};
  WIRE(c(r.m_nHonor))
};
