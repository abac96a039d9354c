/*
 * Defines the messages that fetch a ranking and give a like to a role in it.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/rank.h"

struct tagGMPKG_RANK_REQ {
  static constexpr Word kId = GMPKG_RANK_REQ;
  Byte m_nKind{};
  WIRE(c(r.m_nKind))
};

struct tagGMPKG_RANK_ACK {
  static constexpr Word kId = GMPKG_RANK_ACK;
  Int m_nResult{};
  tagGMDT_RANK_OK m_oOk;
  Vec<Byte, 50> m_oVecFlags;  // of likes given
  // Result 0 puts m_oOk between code and flags; with another result the flags follow the code
  // directly.
  WIRE(c(r.m_nResult) && (r.m_nResult != 0 || c(r.m_oOk)) && c(r.m_oVecFlags))
};

struct tagGMPKG_RANK_DIANZAN_REQ {
  static constexpr Word kId = GMPKG_RANK_DIANZAN_REQ;
  // A Dword here, but a Byte in the reply and in the ranking request.
  Dword m_nKind{};
  DInt64 m_nRole{};
  WIRE(c(r.m_nKind, r.m_nRole))
};

struct tagGMPKG_RANK_DIANZAN_ACK {
  static constexpr Word kId = GMPKG_RANK_DIANZAN_ACK;
  Int m_nResult{};
  Byte m_nKind{};
  DInt64 m_nRole{};
  Vec<Byte, 50> m_oVecFlags;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecShowItem;
  WIRE(c(r.m_nResult, r.m_nKind, r.m_nRole, r.m_oVecFlags, r.m_oVecShowItem))
};
