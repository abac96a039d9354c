#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/leader.h"
#include "net/records/leader_results.h"

struct tagGMPKG_ROLEEQUIP_BAG_REQ : EmptyReq<GMPKG_ROLEEQUIP_BAG_REQ> {};

struct tagGMPKG_ROLEEQUIP_BAG_ACK {
  static constexpr Word kId = GMPKG_ROLEEQUIP_BAG_ACK;
  tagGMDT_ROLEEQUIP_BAG m_oRoleEquipBag;
  WIRE(c(r.m_oRoleEquipBag))
};

// Pieces of the bag that are new or changed; those without an equipment are gone.
struct tagGMPKG_ROLEEQUIP_CHANGE_NTF {
  static constexpr Word kId = GMPKG_ROLEEQUIP_CHANGE_NTF;
  Vec<tagGMDT_ROLEEQUIP, 999> m_oVecEquips;
  WIRE(c(r.m_oVecEquips))
};

struct tagGMPKG_ROLEEQUIP_PUTON_REQ {
  static constexpr Word kId = GMPKG_ROLEEQUIP_PUTON_REQ;
  Word m_nSlot{}, m_nPosition{};
  WIRE(c(r.m_nSlot, r.m_nPosition))
};

struct tagGMPKG_ROLEEQUIP_PUTON_ACK : OkAck<GMPKG_ROLEEQUIP_PUTON_ACK, tagGMDT_ROLEEQUIP_PUTON_OK> {};

struct tagGMPKG_ROLEEQUIP_PUTOFF_REQ {
  static constexpr Word kId = GMPKG_ROLEEQUIP_PUTOFF_REQ;
  Word m_nPosition{};
  WIRE(c(r.m_nPosition))
};

struct tagGMPKG_ROLEEQUIP_PUTOFF_ACK : OkAck<GMPKG_ROLEEQUIP_PUTOFF_ACK, tagGMDT_ROLEEQUIP_PUTOFF_OK> {};

// Comprehension.
struct tagGMPKG_ROLEEQUIP_LINGWU_REQ : EmptyReq<GMPKG_ROLEEQUIP_LINGWU_REQ> {};
struct tagGMPKG_ROLEEQUIP_LINGWU_ACK : OkAck<GMPKG_ROLEEQUIP_LINGWU_ACK, tagGMDT_ROLEEQUIP_LINGWU_OK> {};

struct tagGMPKG_ROLEEQUIP_SPLIT_REQ {
  static constexpr Word kId = GMPKG_ROLEEQUIP_SPLIT_REQ;
  Byte m_nKind{};
  Vec<Word, 999> m_oVecSlots;
  WIRE(c(r.m_nKind, r.m_oVecSlots))
};

struct tagGMPKG_ROLEEQUIP_SPLIT_ACK : OkAck<GMPKG_ROLEEQUIP_SPLIT_ACK, tagGMDT_ROLEEQUIP_SPLIT_OK> {};

struct tagGMPKG_ROLEEQUIP_COMPOSE_REQ {
  static constexpr Word kId = GMPKG_ROLEEQUIP_COMPOSE_REQ;
  Word m_nPiece{};
  WIRE(c(r.m_nPiece))
};

struct tagGMPKG_ROLEEQUIP_COMPOSE_ACK : OkAck<GMPKG_ROLEEQUIP_COMPOSE_ACK, tagGMDT_ROLEEQUIP_COMPOSE_OK> {};

struct tagGMPKG_ROLEEQUIP_QIANGHUA_REQ {
  static constexpr Word kId = GMPKG_ROLEEQUIP_QIANGHUA_REQ;
  Word m_nPosition{};
  Byte m_nMode{};  // 0: pays with items, 1: with diamonds
  WIRE(c(r.m_nPosition, r.m_nMode))
};

struct tagGMPKG_ROLEEQUIP_QIANGHUA_ACK : OkAck<GMPKG_ROLEEQUIP_QIANGHUA_ACK, tagGMDT_ROLEEQUIP_QIANGHUA_OK> {
};

// Gems.
struct tagGMPKG_ROLEEQUIP_GEM_UPGRADE_REQ {
  static constexpr Word kId = GMPKG_ROLEEQUIP_GEM_UPGRADE_REQ;
  Word m_nPosition{};
  WIRE(c(r.m_nPosition))
};

struct tagGMPKG_ROLEEQUIP_GEM_UPGRADE_ACK
    : OkAck<GMPKG_ROLEEQUIP_GEM_UPGRADE_ACK, tagGMDT_ROLEEQUIP_GEM_UPGRADE_OK> {};

struct tagGMPKG_ROLEEQUIP_GEM_COMPOSE_REQ {
  static constexpr Word kId = GMPKG_ROLEEQUIP_GEM_COMPOSE_REQ;
  Byte m_nGemLevel{};
  Int m_nCount{};
  WIRE(c(r.m_nGemLevel, r.m_nCount))
};

struct tagGMPKG_ROLEEQUIP_GEM_COMPOSE_ACK
    : OkAck<GMPKG_ROLEEQUIP_GEM_COMPOSE_ACK, tagGMDT_ROLEEQUIP_GEM_COMPOSE_OK> {};

struct tagGMPKG_ROLEEQUIP_GEM_COMTEN_REQ : tagGMPKG_ROLEEQUIP_GEM_COMPOSE_REQ {
  static constexpr Word kId = GMPKG_ROLEEQUIP_GEM_COMTEN_REQ;
};

struct tagGMPKG_ROLEEQUIP_GEM_COMTEN_ACK {
  static constexpr Word kId = GMPKG_ROLEEQUIP_GEM_COMTEN_ACK;
  Int m_nResult{}, m_nDoneFlag{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nDoneFlag, r.m_oVecGetItems, r.m_oItemChange))
};
