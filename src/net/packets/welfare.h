#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/rewards.h"

template <Word Id>
struct WelfareGainAck {
  static constexpr Word kId = Id;
  Int m_nResult{}, m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oVecItem))
};

// Gift packs.
struct tagGMPKG_FULI_GIFT_DATA_REQ {
  static constexpr Word kId = GMPKG_FULI_GIFT_DATA_REQ;
  Byte m_nKind{};  // 1: limited, 2: VIP
  WIRE(c(r.m_nKind))
};

struct tagGMPKG_FULI_GIFT_DATA_ACK {
  static constexpr Word kId = GMPKG_FULI_GIFT_DATA_ACK;
  Int m_nResult{};
  Byte m_nKind{};
  Vec<tagGMDT_FULI_GIFT, 100> m_oVecGift;
  WIRE(c(r.m_nResult, r.m_nKind, r.m_oVecGift))
};

struct tagGMPKG_FULI_GIFT_BUY_REQ {
  static constexpr Word kId = GMPKG_FULI_GIFT_BUY_REQ;
  Byte m_nKind{}, m_nGift{}, m_nCount{};
  WIRE(c(r.m_nKind, r.m_nGift, r.m_nCount))
};

struct tagGMPKG_FULI_GIFT_BUY_ACK {
  static constexpr Word kId = GMPKG_FULI_GIFT_BUY_ACK;
  Int m_nResult{};
  Byte m_nKind{};
  Int m_nGold{}, m_nDiamond{};
  Vec<tagGMDT_FULI_GIFT, 100> m_oVecGift;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nKind, r.m_nGold, r.m_nDiamond, r.m_oVecGift, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_FULI_GIFT_NTF : FlagNtf<GMPKG_FULI_GIFT_NTF> {};

// The seven-day event. The request names the day, from 1.
template <Word Id>
struct WelfareDayReq {
  static constexpr Word kId = Id;
  Byte m_nDay{};
  WIRE(c(r.m_nDay))
};

struct tagGMPKG_FULI_SEVEN_DATA_REQ : WelfareDayReq<GMPKG_FULI_SEVEN_DATA_REQ> {};

struct tagGMPKG_FULI_SEVEN_DATA_ACK {
  static constexpr Word kId = GMPKG_FULI_SEVEN_DATA_ACK;
  Int m_nResult{};
  Byte m_nEvent{};
  Dword m_nEndTime{};
  Int m_nRecharged{};
  Byte m_nClaimedFlag{};  // the reward for all players
  Byte m_nRechargeStep{}, m_nBoughtFlag{}, m_nChallengeStep{};
  Int m_nProgress{};           // of the challenge
  Int m_nDay{};                // that has come
  Vec<Byte, 7> m_oVecDayFlag;  // days with something to take
  WIRE(c(r.m_nResult, r.m_nEvent, r.m_nEndTime, r.m_nRecharged, r.m_nClaimedFlag, r.m_nRechargeStep,
         r.m_nBoughtFlag, r.m_nChallengeStep, r.m_nProgress, r.m_nDay, r.m_oVecDayFlag))
};

struct tagGMPKG_FULI_SEVEN_ALL_REQ : WelfareDayReq<GMPKG_FULI_SEVEN_ALL_REQ> {};
struct tagGMPKG_FULI_SEVEN_ALL_ACK : WelfareGainAck<GMPKG_FULI_SEVEN_ALL_ACK> {};
struct tagGMPKG_FULI_SEVEN_CZ_REQ : WelfareDayReq<GMPKG_FULI_SEVEN_CZ_REQ> {};

struct tagGMPKG_FULI_SEVEN_CZ_ACK {
  static constexpr Word kId = GMPKG_FULI_SEVEN_CZ_ACK;
  Int m_nResult{};
  Byte m_nRechargeStep{};
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nRechargeStep, r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_FULI_SEVEN_DARE_REQ : WelfareDayReq<GMPKG_FULI_SEVEN_DARE_REQ> {};

struct tagGMPKG_FULI_SEVEN_DARE_ACK {
  static constexpr Word kId = GMPKG_FULI_SEVEN_DARE_ACK;
  Int m_nResult{}, m_nDiamond{};
  Byte m_nChallengeStep{};
  Int m_nProgress{};
  WIRE(c(r.m_nResult, r.m_nDiamond, r.m_nChallengeStep, r.m_nProgress))
};

struct tagGMPKG_FULI_SEVEN_BUY_REQ : WelfareDayReq<GMPKG_FULI_SEVEN_BUY_REQ> {};

struct tagGMPKG_FULI_SEVEN_BUY_ACK {
  static constexpr Word kId = GMPKG_FULI_SEVEN_BUY_ACK;
  Int m_nResult{}, m_nDiamond{};
  Byte m_nBoughtFlag{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nDiamond, r.m_nBoughtFlag, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_FULI_SEVEN_NTF : FlagNtf<GMPKG_FULI_SEVEN_NTF> {};

struct tagGMPKG_FULI_SEVEN_DAY_NTF {
  static constexpr Word kId = GMPKG_FULI_SEVEN_DAY_NTF;
  Byte m_nValue1{}, m_nValue2{};
  WIRE(c(r.m_nValue1, r.m_nValue2))
};

// The recharge welfare.
struct tagGMPKG_FULI_CZ_DATA_REQ : EmptyReq<GMPKG_FULI_CZ_DATA_REQ> {};

struct tagGMPKG_FULI_CZ_DATA_ACK {
  static constexpr Word kId = GMPKG_FULI_CZ_DATA_ACK;
  Int m_nResult{};
  Byte m_nClaimedFlag{};
  Vec<Byte, 7> m_oVecDaily;  // gifts bought
  WIRE(c(r.m_nResult, r.m_nClaimedFlag, r.m_oVecDaily))
};

struct tagGMPKG_FULI_CZ_REQ : EmptyReq<GMPKG_FULI_CZ_REQ> {};
struct tagGMPKG_FULI_CZ_ACK : WelfareGainAck<GMPKG_FULI_CZ_ACK> {};

struct tagGMPKG_FULI_CZ_BUY_REQ {
  static constexpr Word kId = GMPKG_FULI_CZ_BUY_REQ;
  Byte m_nGift{};
  WIRE(c(r.m_nGift))
};

struct tagGMPKG_FULI_CZ_BUY_ACK {
  static constexpr Word kId = GMPKG_FULI_CZ_BUY_ACK;
  Int m_nResult{}, m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  Vec<Byte, 7> m_oVecDaily;
  WIRE(c(r.m_nResult, r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oVecItem, r.m_oVecDaily))
};

struct tagGMPKG_FULI_CZ_NTF : FlagNtf<GMPKG_FULI_CZ_NTF> {};

// The VIP bonus, and the one for a recharge.
struct tagGMPKG_FULI_VIPBONUS_DATA_REQ : EmptyReq<GMPKG_FULI_VIPBONUS_DATA_REQ> {};

struct tagGMPKG_FULI_VIPBONUS_DATA_ACK {
  static constexpr Word kId = GMPKG_FULI_VIPBONUS_DATA_ACK;
  Int m_nResult{};
  Byte m_nRechargedFlag{}, m_nClaimedFlag{}, m_nVipClaimedFlag{};
  WIRE(c(r.m_nResult, r.m_nRechargedFlag, r.m_nClaimedFlag, r.m_nVipClaimedFlag))
};

struct tagGMPKG_FULI_VIPBONUS_CZ_REQ : EmptyReq<GMPKG_FULI_VIPBONUS_CZ_REQ> {};
struct tagGMPKG_FULI_VIPBONUS_CZ_ACK : WelfareGainAck<GMPKG_FULI_VIPBONUS_CZ_ACK> {};
struct tagGMPKG_FULI_VIPBONUS_VIP_REQ : EmptyReq<GMPKG_FULI_VIPBONUS_VIP_REQ> {};
struct tagGMPKG_FULI_VIPBONUS_VIP_ACK : WelfareGainAck<GMPKG_FULI_VIPBONUS_VIP_ACK> {};
struct tagGMPKG_FULI_VIPBONUS_NTF : FlagNtf<GMPKG_FULI_VIPBONUS_NTF> {};
