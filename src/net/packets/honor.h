#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/honor.h"
#include "net/records/item.h"
#include "net/records/properties.h"

struct tagGMPKG_HONOR_RANKUP_REQ : EmptyReq<GMPKG_HONOR_RANKUP_REQ> {};

struct tagGMPKG_HONOR_RANKUP_ACK {
  static constexpr Word kId = GMPKG_HONOR_RANKUP_ACK;
  Int m_nResult{}, m_nHonor{};
  Byte m_nHonorRank{};
  Int m_nHonorExp{};
  Vec<tagGMDT_PROP, 50> m_oVecProps;
  WIRE(c(r.m_nResult, r.m_nHonor, r.m_nHonorRank, r.m_nHonorExp, r.m_oVecProps))
};

struct tagGMPKG_HONOR_GIVEN_REQ {
  static constexpr Word kId = GMPKG_HONOR_GIVEN_REQ;
  Byte m_nOffer{};
  WIRE(c(r.m_nOffer))
};

struct tagGMPKG_HONOR_GIVEN_ACK {
  static constexpr Word kId = GMPKG_HONOR_GIVEN_ACK;
  Int m_nResult{}, m_nHonor{};
  Vec<Byte, 3> m_oVecGiven;  // the offers taken
  Int m_nGold{}, m_nDiamond{};
  WIRE(c(r.m_nResult, r.m_nHonor, r.m_oVecGiven, r.m_nGold, r.m_nDiamond))
};

struct tagGMPKG_HONOR_TUP_REQ {
  static constexpr Word kId = GMPKG_HONOR_TUP_REQ;
  Byte m_nPost{};
  WIRE(c(r.m_nPost))
};

struct tagGMPKG_HONOR_TUP_ACK {
  static constexpr Word kId = GMPKG_HONOR_TUP_ACK;
  Int m_nResult{};
  Byte m_nPost{};
  Word m_nLevel{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nPost, r.m_nLevel, r.m_oItemChange))
};

struct tagGMPKG_HONOR_FLAG_NTF : FlagNtf<GMPKG_HONOR_FLAG_NTF> {};

// Titles.
struct tagGMPKG_TITLE_NTF : FlagNtf<GMPKG_TITLE_NTF> {};
struct tagGMPKG_TITLE_DATA_REQ : EmptyReq<GMPKG_TITLE_DATA_REQ, 1> {};

struct tagGMPKG_TITLE_DATA_ACK {
  static constexpr Word kId = GMPKG_TITLE_DATA_ACK;
  Int m_nResult{};
  Vec<tagGMDT_TITLE_DETAIL_VAR, 999> m_oVecTitleVar;  // not activated yet
  Vec<tagGMDT_TITLE_TIME, 999> m_oVecTitleTime;
  WIRE(c(r.m_nResult, r.m_oVecTitleVar, r.m_oVecTitleTime))
};

struct tagGMPKG_TITLE_ACTIVATE_REQ {
  static constexpr Word kId = GMPKG_TITLE_ACTIVATE_REQ;
  Word m_nTitle{};
  WIRE(c(r.m_nTitle))
};

struct tagGMPKG_TITLE_ACTIVATE_ACK {
  static constexpr Word kId = GMPKG_TITLE_ACTIVATE_ACK;
  Int m_nResult{};
  Word m_nTitle{}, m_nWornTitle{};
  Vec<Word, 999> m_oVecTitleActivated;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nTitle, r.m_nWornTitle, r.m_oVecTitleActivated, r.m_oVecItem))
};

struct tagGMPKG_TITLE_DRESS_REQ {
  static constexpr Word kId = GMPKG_TITLE_DRESS_REQ;
  Word m_nTitle{};  // 0 takes it off
  WIRE(c(r.m_nTitle))
};

struct tagGMPKG_TITLE_DRESS_ACK {
  static constexpr Word kId = GMPKG_TITLE_DRESS_ACK;
  Int m_nResult{};
  Word m_nWornTitle{};
  WIRE(c(r.m_nResult, r.m_nWornTitle))
};

struct tagGMPKG_TITLE_TIME_REWARD_REQ {
  static constexpr Word kId = GMPKG_TITLE_TIME_REWARD_REQ;
  Word m_nValue1{};
  WIRE(c(r.m_nValue1))
};

struct tagGMPKG_TITLE_TIME_REWARD_ACK {
  static constexpr Word kId = GMPKG_TITLE_TIME_REWARD_ACK;
  Int m_nResult{};
  Word m_nValue1{};
  Vec<tagGMDT_TITLE_TIME, 999> m_oVecTitleTime;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_oVecTitleTime, r.m_oVecItem))
};
