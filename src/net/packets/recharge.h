/*
 * Defines the messages around paying: purchases and their checks, time cards, rebates, vouchers,
 * VIP packages and stamina. Actions name what they act on where there is a choice, such as
 * m_nRecharge or m_nRebate, and are empty requests otherwise. Replies use a shared shape or, where
 * they spell out their fields, send them without testing the result.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/account.h"
#include "net/records/recharge.h"

struct tagGMPKG_RCG_BAG_REQ : EmptyReq<GMPKG_RCG_BAG_REQ> {};

// The bag comes with no result code ahead of it, unlike the replies to the check and the reset
// below.
struct tagGMPKG_RCG_BAG_ACK {
  static constexpr Word kId = GMPKG_RCG_BAG_ACK;
  tagGMDT_RCG_BAG m_oRechargeBag;
  WIRE(c(r.m_oRechargeBag))
};

struct tagGMPKG_RCG_REQ {
  static constexpr Word kId = GMPKG_RCG_REQ;
  Word m_nRecharge{};
  // Goes with the purchase but not with the check, which sends the number alone.
  Str<256> m_strCustomData;
  WIRE(c(r.m_nRecharge, r.m_strCustomData))
};

struct tagGMPKG_RCG_ACK : OkAck<GMPKG_RCG_ACK, tagGMDT_RCG_OK> {};

struct tagGMPKG_RCG_CHECK_REQ {
  static constexpr Word kId = GMPKG_RCG_CHECK_REQ;
  Word m_nRecharge{};
  WIRE(c(r.m_nRecharge))
};

struct tagGMPKG_RCG_CHECK_ACK : ResultAck<GMPKG_RCG_CHECK_ACK> {};

// The bonus of first purchases comes back.
struct tagGMPKG_RCG_RESET_FIRST_REQ : EmptyReq<GMPKG_RCG_RESET_FIRST_REQ> {};

struct tagGMPKG_RCG_RESET_FIRST_ACK {
  static constexpr Word kId = GMPKG_RCG_RESET_FIRST_ACK;
  Int m_nResult{};
  // Brings back the records themselves, not just a confirmation, and follows the result whatever
  // its value.
  Vec<tagGMDT_RCG_RECORD, 100> m_oVecRcgRecord;
  WIRE(c(r.m_nResult, r.m_oVecRcgRecord))
};

struct tagGMPKG_RCG_TIMECARD_GETREWARD_REQ {
  static constexpr Word kId = GMPKG_RCG_TIMECARD_GETREWARD_REQ;
  Word m_nRecharge{};
  WIRE(c(r.m_nRecharge))
};

struct tagGMPKG_RCG_TIMECARD_GETREWARD_ACK
    : OkAck<GMPKG_RCG_TIMECARD_GETREWARD_ACK, tagGMDT_RCG_TIMECARD_GETREWARD_OK> {};

// Rebates.
struct tagGMPKG_RCG_HUIKUI_BAG_REQ : EmptyReq<GMPKG_RCG_HUIKUI_BAG_REQ> {};

// As with the recharge bag, no result code comes first.
struct tagGMPKG_RCG_HUIKUI_BAG_ACK {
  static constexpr Word kId = GMPKG_RCG_HUIKUI_BAG_ACK;
  tagGMDT_RCG_HUIKUI_BAG m_oRebateBag;
  WIRE(c(r.m_oRebateBag))
};

struct tagGMPKG_RCG_HUIKUI_GETREWARD_REQ {
  static constexpr Word kId = GMPKG_RCG_HUIKUI_GETREWARD_REQ;
  Byte m_nRebate{};
  WIRE(c(r.m_nRebate))
};

struct tagGMPKG_RCG_HUIKUI_GETREWARD_ACK
    : OkAck<GMPKG_RCG_HUIKUI_GETREWARD_ACK, tagGMDT_RCG_HUIKUI_GETREWARD_OK> {};

// Brings a single rebate record on its own, without the bag around it.
struct tagGMPKG_RCG_HUIKUI_NEW_NTF {
  static constexpr Word kId = GMPKG_RCG_HUIKUI_NEW_NTF;
  tagGMDT_RCG_HUIKUI m_oRebate;
  WIRE(c(r.m_oRebate))
};

struct tagGMPKG_VOUCHER_EXCHANGE_REQ {
  static constexpr Word kId = GMPKG_VOUCHER_EXCHANGE_REQ;
  Int m_nCount{};
  WIRE(c(r.m_nCount))
};

struct tagGMPKG_VOUCHER_EXCHANGE_ACK {
  static constexpr Word kId = GMPKG_VOUCHER_EXCHANGE_ACK;
  Int m_nResult{}, m_nDiamond{}, m_nVoucher{};
  // Diamonds and vouchers are sent for a failed exchange too, as nothing here tests the result.
  WIRE(c(r.m_nResult, r.m_nDiamond, r.m_nVoucher))
};

struct tagGMPKG_VIP_PACKAGE_GET_REQ {
  static constexpr Word kId = GMPKG_VIP_PACKAGE_GET_REQ;
  // The package is picked by VIP level, not by an item number.
  Byte m_nVipLevel{};
  WIRE(c(r.m_nVipLevel))
};

struct tagGMPKG_VIP_PACKAGE_GET_ACK : OkAck<GMPKG_VIP_PACKAGE_GET_ACK, tagGMDT_VIP_PACKAGE_GET_OK> {};

// Stamina bought, and missed stamina bought back.
struct tagGMPKG_SP_BUY_REQ : EmptyReq<GMPKG_SP_BUY_REQ> {};
struct tagGMPKG_SP_BUY_ACK : OkAck<GMPKG_SP_BUY_ACK, tagGMDT_SP_BUY_OK> {};

struct tagGMPKG_SP_GETBACK_REQ {
  static constexpr Word kId = GMPKG_SP_GETBACK_REQ;
  Byte m_nPriceKind{};  // 1: gold, 2: diamonds
  WIRE(c(r.m_nPriceKind))
};

struct tagGMPKG_SP_GETBACK_ACK : OkAck<GMPKG_SP_GETBACK_ACK, tagGMDT_SP_GETBACK_OK> {};

// Carries current and missed stamina in one message, so the receiver gets the pair in step.
struct tagGMPKG_SP_CHANGE_NTF {
  static constexpr Word kId = GMPKG_SP_CHANGE_NTF;
  Word m_nStamina{}, m_nMissedStamina{};
  Dword m_nRecoverTime{};
  WIRE(c(r.m_nStamina, r.m_nMissedStamina, r.m_nRecoverTime))
};
