/*
 * Defines the two exchanges that bind a phone number: the first asks for a code to be sent, the
 * second hands the code back together with the number.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/records/item.h"

// Binding a phone number, with a code sent to it.
struct tagGMPKG_BIND_PHONE_RANDCODE_REQ {
  static constexpr Word kId = GMPKG_BIND_PHONE_RANDCODE_REQ;
  Str<12> m_strPhone;
  WIRE(c(r.m_strPhone))
};

struct tagGMPKG_BIND_PHONE_RANDCODE_ACK {
  static constexpr Word kId = GMPKG_BIND_PHONE_RANDCODE_ACK;
  Int m_nResult{}, m_nValue1{};
  WIRE(c(r.m_nResult, r.m_nValue1))
};

struct tagGMPKG_BIND_PHONE_REQ {
  static constexpr Word kId = GMPKG_BIND_PHONE_REQ;
  Str<12> m_strPhone;
  Str<5> m_strRandCode;
  WIRE(c(r.m_strPhone, r.m_strRandCode))
};

struct tagGMPKG_BIND_PHONE_ACK {
  static constexpr Word kId = GMPKG_BIND_PHONE_ACK;
  Int m_nResult{};
  Str<12> m_strPhone;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  // Number and items follow the result code whatever its value.
  WIRE(c(r.m_nResult, r.m_strPhone, r.m_oVecItem))
};
