/*
 * Defines the messages for plane pieces: listing them, breaking them into crystals and combining
 * them into others, in a normal and a high variant. The high variant inherits its fields and WIRE
 * from the normal one and replaces the id.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"

struct tagGMPKG_MEMBER_PIECE_DATA_REQ : EmptyReq<GMPKG_MEMBER_PIECE_DATA_REQ> {};

struct tagGMPKG_MEMBER_PIECE_DATA_ACK {
  static constexpr Word kId = GMPKG_MEMBER_PIECE_DATA_ACK;
  Int m_nResult{}, m_nCrystal{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecPiece;
  WIRE(c(r.m_nResult, r.m_nCrystal, r.m_oVecPiece))
};

// Pieces become crystals.
struct tagGMPKG_MEMBER_PIECE_BREAK_REQ {
  static constexpr Word kId = GMPKG_MEMBER_PIECE_BREAK_REQ;
  Word m_nItem{};
  Int m_nCount{};
  WIRE(c(r.m_nItem, r.m_nCount))
};

struct tagGMPKG_MEMBER_PIECE_BREAK_ACK {
  static constexpr Word kId = GMPKG_MEMBER_PIECE_BREAK_ACK;
  Int m_nResult{}, m_nCrystal{}, m_nGainCrystal{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecPiece;
  WIRE(c(r.m_nResult, r.m_nCrystal, r.m_nGainCrystal, r.m_oItemChange, r.m_oVecPiece))
};

// Pieces become others.
struct tagGMPKG_MEMBER_PIECE_COM_REQ {
  static constexpr Word kId = GMPKG_MEMBER_PIECE_COM_REQ;
  Word m_nItem{};
  // A Byte, unlike the Int count of the break request, so one request cannot ask for more than
  // 255.
  Byte m_nCount{};
  WIRE(c(r.m_nItem, r.m_nCount))
};

struct tagGMPKG_MEMBER_PIECE_COM_ACK {
  static constexpr Word kId = GMPKG_MEMBER_PIECE_COM_ACK;
  Int m_nResult{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecShowItem;
  WIRE(c(r.m_nResult, r.m_oItemChange, r.m_oVecShowItem))
};

struct tagGMPKG_MEMBER_PIECE_HIGHCOM_REQ : tagGMPKG_MEMBER_PIECE_COM_REQ {
  // Hides the inherited kId; without it this type would carry the id of the normal request.
  static constexpr Word kId = GMPKG_MEMBER_PIECE_HIGHCOM_REQ;
};

struct tagGMPKG_MEMBER_PIECE_HIGHCOM_ACK : tagGMPKG_MEMBER_PIECE_COM_ACK {
  // Needed for the same reason as in the request.
  static constexpr Word kId = GMPKG_MEMBER_PIECE_HIGHCOM_ACK;
};
