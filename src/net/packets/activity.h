#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/activity.h"
#include "net/records/activity_config.h"
#include "net/records/item.h"

// Which activities run.
struct tagGMPKG_AMS_LIST_REQ {
  static constexpr Word kId = GMPKG_AMS_LIST_REQ;
  Byte m_nListKind{};
  Dword m_nParam{};  // the festival's activity, or 0
  WIRE(c(r.m_nListKind, r.m_nParam))
};

struct tagGMPKG_AMS_LIST_ACK {
  static constexpr Word kId = GMPKG_AMS_LIST_ACK;
  Int m_nResult{};
  Byte m_nListKind{};
  Dword m_nParam{};
  Vec<tagGMDT_ACT_TITLE, 999> m_oVecActList;
  WIRE(c(r.m_nResult, r.m_nListKind, r.m_nParam, r.m_oVecActList))
};

struct tagGMPKG_AMS_TYPE_ACTID_REQ : EmptyReq<GMPKG_AMS_TYPE_ACTID_REQ> {};

struct tagGMPKG_AMS_TYPE_ACTID_ACK {
  static constexpr Word kId = GMPKG_AMS_TYPE_ACTID_ACK;
  Int m_nResult{};
  Vec<tagGMPKG_AMS_TYPE_ACTID, 999> m_oVecActidList;
  WIRE(c(r.m_nResult, r.m_oVecActidList))
};

struct tagGMPKG_AMS_NTF : FlagNtf<GMPKG_AMS_NTF> {};

struct tagGMPKG_AMS_ACT_NTF {
  static constexpr Word kId = GMPKG_AMS_ACT_NTF;
  Dword m_nActivity{};
  Byte m_nFlag{};
  WIRE(c(r.m_nActivity, r.m_nFlag))
};

// One activity with the player's state; what the five values mean depends on its kind.
struct tagGMPKG_AMS_DATA_REQ : ActivityReq<GMPKG_AMS_DATA_REQ> {};

struct tagGMPKG_AMS_DATA_ACK {
  static constexpr Word kId = GMPKG_AMS_DATA_ACK;
  Int m_nResult{};
  tagGMDT_ACT m_oAct;
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Int m_nValue1{}, m_nValue2{}, m_nValue3{}, m_nValue4{}, m_nValue5{};
  Vec<tagGMDT_AMS_EXCHANGE, 999> m_oVecExchange;
  Int m_nTodayPoint{};
  Vec<tagGMDT_AMS_INDEX, 999> m_oVecIndex;
  Int m_nLucky{};
  Vec<tagGMDT_AMS_RULE_VAR, 999> m_oVecRuleVars;
  WIRE(c(r.m_nResult, r.m_oAct, r.m_oVecJoin, r.m_nValue1, r.m_nValue2, r.m_nValue3, r.m_nValue4, r.m_nValue5,
         r.m_oVecExchange, r.m_nTodayPoint, r.m_oVecIndex, r.m_nLucky, r.m_oVecRuleVars))
};

struct tagGMPKG_AMS_INTEGRAL_NTF {
  static constexpr Word kId = GMPKG_AMS_INTEGRAL_NTF;
  Dword m_nActivity{};
  Int m_nPoint{}, m_nTodayPoint{};
  WIRE(c(r.m_nActivity, r.m_nPoint, r.m_nTodayPoint))
};

struct tagGMPKG_AMS_JOIN_REQ : ActivityReq<GMPKG_AMS_JOIN_REQ> {};

struct tagGMPKG_AMS_JOIN_ACK {
  static constexpr Word kId = GMPKG_AMS_JOIN_ACK;
  Int m_nResult{};
  Int m_nErrValue{};  // for the text of an error
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Int m_nProgress{};
  WIRE(c(r.m_nResult, r.m_nErrValue, r.m_oVecJoin, r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oVecItem,
         r.m_nProgress))
};

struct tagGMPKG_AMS_FEN_REQ {
  static constexpr Word kId = GMPKG_AMS_FEN_REQ;
  Dword m_nActivity{};
  Byte m_nIndex{};
  Int m_nCount{};
  WIRE(c(r.m_nActivity, r.m_nIndex, r.m_nCount))
};

struct tagGMPKG_AMS_FEN_ACK {
  static constexpr Word kId = GMPKG_AMS_FEN_ACK;
  Int m_nResult{}, m_nErrValue{};
  Byte m_nIndex{};
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nErrValue, r.m_nIndex, r.m_oVecJoin, r.m_nGold, r.m_nDiamond, r.m_oItemChange,
         r.m_oVecItem))
};

struct tagGMPKG_AMS_RANK_REQ {
  static constexpr Word kId = GMPKG_AMS_RANK_REQ;
  Dword m_nActivity{};
  Byte m_nRankKind{};  // 1: of the whole event, 2: of today
  WIRE(c(r.m_nActivity, r.m_nRankKind))
};

struct tagGMPKG_AMS_RANK_ACK {
  static constexpr Word kId = GMPKG_AMS_RANK_ACK;
  Int m_nResult{};
  Dword m_nActivity{};
  tagGMDT_AMS_RANK_MEMBER m_oSelf;
  Vec<tagGMDT_AMS_RANK_MEMBER, 200> m_oVecMembers;
  WIRE(c(r.m_nResult, r.m_nActivity, r.m_oSelf, r.m_oVecMembers))
};

// A direct purchase inside an activity.
struct tagGMPKG_AMS_RCG_REQ : ActivityReq<GMPKG_AMS_RCG_REQ> {};

struct tagGMPKG_AMS_RCG_ACK {
  static constexpr Word kId = GMPKG_AMS_RCG_ACK;
  Int m_nResult{};
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Word m_nValue1{};
  WIRE(c(r.m_nResult, r.m_oVecJoin, r.m_nValue1))
};

struct tagGMPKG_AMS_RCG_NTF {
  static constexpr Word kId = GMPKG_AMS_RCG_NTF;
  Int m_nResult{};
  Dword m_nValue1{};
  Vec<tagGMDT_AMS_JOIN, 999> m_oVecJoin;
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Int m_nValue2{};
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_oVecJoin, r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oVecItem,
         r.m_nValue2))
};
