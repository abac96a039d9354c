#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/hero_campaign.h"

struct tagGMPKG_HEROCAMP_BAG_REQ : EmptyReq<GMPKG_HEROCAMP_BAG_REQ> {};

struct tagGMPKG_HEROCAMP_BAG_ACK {
  static constexpr Word kId = GMPKG_HEROCAMP_BAG_ACK;
  tagGMDT_HEROCAMP_BAG m_oHeroCampBag;
  WIRE(c(r.m_oHeroCampBag))
};

struct tagGMPKG_HEROCAMP_ACTIVE_NTF {
  static constexpr Word kId = GMPKG_HEROCAMP_ACTIVE_NTF;
  tagGMDT_HEROCAMP_BAG m_oHeroCampBag;
  WIRE(c(r.m_oHeroCampBag))
};

struct tagGMPKG_HEROCAMP_SPCHANGE_NTF {
  static constexpr Word kId = GMPKG_HEROCAMP_SPCHANGE_NTF;
  Word m_nStamina{};
  WIRE(c(r.m_nStamina))
};

struct tagGMPKG_HEROCAMP_BUYSP_REQ : EmptyReq<GMPKG_HEROCAMP_BUYSP_REQ> {};
struct tagGMPKG_HEROCAMP_BUYSP_ACK : OkAck<GMPKG_HEROCAMP_BUYSP_ACK, tagGMDT_HEROCAMP_BUYSP_OK> {};

// A battle. The camp has one byte here and in the purchase, elsewhere two.
struct tagGMPKG_HEROCAMP_BEGIN_REQ {
  static constexpr Word kId = GMPKG_HEROCAMP_BEGIN_REQ;
  Byte m_nCamp{};
  WIRE(c(r.m_nCamp))
};

struct tagGMPKG_HEROCAMP_BEGIN_ACK : OkAck<GMPKG_HEROCAMP_BEGIN_ACK, tagGMDT_HEROCAMP_BEGIN_OK> {};

struct tagGMPKG_HEROCAMP_END_REQ {
  static constexpr Word kId = GMPKG_HEROCAMP_END_REQ;
  Byte m_nOutcome{};  // 1: won, 2: lost
  WIRE(c(r.m_nOutcome))
};

struct tagGMPKG_HEROCAMP_END_ACK : OkAck<GMPKG_HEROCAMP_END_ACK, tagGMDT_HEROCAMP_RESULT_OK> {};

struct tagGMPKG_HEROCAMP_QUIT_REQ {
  static constexpr Word kId = GMPKG_HEROCAMP_QUIT_REQ;
  Byte m_nMode{};
  WIRE(c(r.m_nMode))
};

struct tagGMPKG_HEROCAMP_QUIT_NTF : ResultAck<GMPKG_HEROCAMP_QUIT_NTF> {};

struct tagGMPKG_HEROCAMP_REVIVE_REQ {
  static constexpr Word kId = GMPKG_HEROCAMP_REVIVE_REQ;
  Byte m_nValue1{};
  WIRE(c(r.m_nValue1))
};

struct tagGMPKG_HEROCAMP_REVIVE_ACK : OkAck<GMPKG_HEROCAMP_REVIVE_ACK, tagGMDT_HEROCAMP_REVIVE_OK> {};

struct tagGMPKG_HEROCAMP_BUYCOUNT_REQ {
  static constexpr Word kId = GMPKG_HEROCAMP_BUYCOUNT_REQ;
  Byte m_nCamp{};
  WIRE(c(r.m_nCamp))
};

struct tagGMPKG_HEROCAMP_BUYCOUNT_ACK : OkAck<GMPKG_HEROCAMP_BUYCOUNT_ACK, tagGMDT_HEROCAMP_BUYCOUNT_OK> {};

struct tagGMPKG_HEROCAMP_SAODANG_REQ {
  static constexpr Word kId = GMPKG_HEROCAMP_SAODANG_REQ;
  Word m_nCamp{};
  WIRE(c(r.m_nCamp))
};

struct tagGMPKG_HEROCAMP_SAODANG_ACK : OkAck<GMPKG_HEROCAMP_SAODANG_ACK, tagGMDT_HEROCAMP_SAODANG_OK> {};

struct tagGMPKG_HEROCHEST_OPEN_REQ {
  static constexpr Word kId = GMPKG_HEROCHEST_OPEN_REQ;
  Word m_nCamp{};
  WIRE(c(r.m_nCamp))
};

struct tagGMPKG_HEROCHEST_OPEN_ACK : OkAck<GMPKG_HEROCHEST_OPEN_ACK, tagGMDT_HEROCHEST_OPEN_OK> {};
