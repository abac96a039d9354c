#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/nebula.h"

struct tagGMPKG_NEBULA_BAG_REQ : EmptyReq<GMPKG_NEBULA_BAG_REQ> {};

struct tagGMPKG_NEBULA_BAG_ACK {
  static constexpr Word kId = GMPKG_NEBULA_BAG_ACK;
  tagGMDT_NEBULA_BAG m_oNebulaBag;
  WIRE(c(r.m_oNebulaBag))
};

struct tagGMPKG_NEBULA_NERGY_NTF {
  static constexpr Word kId = GMPKG_NEBULA_NERGY_NTF;
  tagGMDT_NEBULA_BAG m_oNebulaBag;
  WIRE(c(r.m_oNebulaBag))
};

struct tagGMPKG_NEBULA_ZIZUAN_NTF {
  static constexpr Word kId = GMPKG_NEBULA_ZIZUAN_NTF;
  Int m_nZiZuan{};
  WIRE(c(r.m_nZiZuan))
};

struct tagGMPKG_NEBULA_BUYENERGY_REQ : EmptyReq<GMPKG_NEBULA_BUYENERGY_REQ> {};
struct tagGMPKG_NEBULA_BUYENERGY_ACK : OkAck<GMPKG_NEBULA_BUYENERGY_ACK, tagGMDT_NEBULA_BUYENERGY_OK> {};

struct tagGMPKG_NEBULA_MINE_REQ {
  static constexpr Word kId = GMPKG_NEBULA_MINE_REQ;
  Byte m_nMultiple{};
  WIRE(c(r.m_nMultiple))
};

struct tagGMPKG_NEBULA_MINE_ACK : OkAck<GMPKG_NEBULA_MINE_ACK, tagGMDT_NEBULA_MINE_OK> {};

struct tagGMPKG_NEBULA_OPENCHEST_REQ {
  static constexpr Word kId = GMPKG_NEBULA_OPENCHEST_REQ;
  Byte m_nChest{};
  WIRE(c(r.m_nChest))
};

struct tagGMPKG_NEBULA_OPENCHEST_ACK : OkAck<GMPKG_NEBULA_OPENCHEST_ACK, tagGMDT_NEBULA_OPENCHEST_OK> {};

// Robbing. Each kind of material has a list of players, from 1.
struct tagGMPKG_NEBULA_ROB_LIST_REQ {
  static constexpr Word kId = GMPKG_NEBULA_ROB_LIST_REQ;
  Byte m_nKind{};
  WIRE(c(r.m_nKind))
};

struct tagGMPKG_NEBULA_ROB_LIST_ACK : OkAck<GMPKG_NEBULA_ROB_LIST_ACK, tagGMDT_NEBULA_ROB_LIST_OK> {};

struct tagGMPKG_NEBULA_ROB_LIST_REFRESH_REQ {
  static constexpr Word kId = GMPKG_NEBULA_ROB_LIST_REFRESH_REQ;
  Byte m_nKind{};
  WIRE(c(r.m_nKind))
};

struct tagGMPKG_NEBULA_ROB_LIST_REFRESH_ACK
    : OkAck<GMPKG_NEBULA_ROB_LIST_REFRESH_ACK, tagGMDT_NEBULA_ROB_LIST_REFRESH_OK> {};

struct tagGMPKG_NEBULA_ROB_REQ {
  static constexpr Word kId = GMPKG_NEBULA_ROB_REQ;
  Byte m_nKind{}, m_nIndex{}, m_nMultiple{};
  WIRE(c(r.m_nKind, r.m_nIndex, r.m_nMultiple))
};

struct tagGMPKG_NEBULA_ROB_ACK : OkAck<GMPKG_NEBULA_ROB_ACK, tagGMDT_NEBULA_ROB_OK> {};
