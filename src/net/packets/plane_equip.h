/*
 * Defines the messages for a plane's equipment: putting pieces on and off, raising them by level,
 * quality, stars and refinement, and breaking them down or resetting them. Worn pieces are
 * addressed by plane and position, while the split and rebirth requests list bag slots instead.
 * The replies written out here send their fields whatever the result code, so the layout stays the
 * same on failure.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/plane_results.h"

struct tagGMPKG_MEMBER_EQUIP_PUTON_REQ {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_PUTON_REQ;
  Word m_nSlot{}, m_nPlane{};
  Byte m_nPosition{};
  // The slot comes before the plane here, whereas the put-off request leads with the plane.
  WIRE(c(r.m_nSlot, r.m_nPlane, r.m_nPosition))
};

struct tagGMPKG_MEMBER_EQUIP_PUTON_ACK : OkAck<GMPKG_MEMBER_EQUIP_PUTON_ACK, tagGMDT_MEMBER_EQUIP_PUTON_OK> {
};

struct tagGMPKG_MEMBER_EQUIP_PUTOFF_REQ {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_PUTOFF_REQ;
  Word m_nPlane{};
  // A Byte here and in the put-on request, but a Word in PlaneEquipReq, so deriving this request
  // from that template would change its layout.
  Byte m_nPosition{};
  WIRE(c(r.m_nPlane, r.m_nPosition))
};

struct tagGMPKG_MEMBER_EQUIP_PUTOFF_ACK
    : OkAck<GMPKG_MEMBER_EQUIP_PUTOFF_ACK, tagGMDT_MEMBER_EQUIP_PUTOFF_OK> {};

// For requests that name a worn piece by plane and position, both Words. Another action of this
// kind needs just its own id.
template <Word Id>
struct PlaneEquipReq {
  static constexpr Word kId = Id;
  Word m_nPlane{}, m_nPosition{};
  WIRE(c(r.m_nPlane, r.m_nPosition))
};

struct tagGMPKG_MEMBER_EQUIP_LEVELUP_REQ : PlaneEquipReq<GMPKG_MEMBER_EQUIP_LEVELUP_REQ> {};
struct tagGMPKG_MEMBER_EQUIP_LEVELUP_ACK
    : OkAck<GMPKG_MEMBER_EQUIP_LEVELUP_ACK, tagGMDT_MEMBER_EQUIP_LEVELUP_OK> {};

// All pieces of a plane at once.
struct tagGMPKG_MEMBER_EQUIP_LEVELUP_YJ_REQ : PlaneReq<GMPKG_MEMBER_EQUIP_LEVELUP_YJ_REQ> {};

struct tagGMPKG_MEMBER_EQUIP_LEVELUP_YJ_ACK {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_LEVELUP_YJ_ACK;
  Int m_nResult{};
  Word m_nPlane{};
  Int m_nGold{};
  Vec<tagGMDT_ITEM, 6> m_oVecEquips;
  // A list apart from m_oVecEquips, so the two may differ in length.
  Vec<Word, 6> m_oVecChangeEquip;
  WIRE(c(r.m_nResult, r.m_nPlane, r.m_nGold, r.m_oVecEquips, r.m_oVecChangeEquip))
};

struct tagGMPKG_MEMBER_EQUIP_QUALITYUP_REQ {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_QUALITYUP_REQ;
  Word m_nPlane{}, m_nPosition{};
  Vec<Word, 999> m_oVecSrcPos;  // slots of the pieces used up
  // Plane and position point at the piece being raised, the slots at those it consumes.
  WIRE(c(r.m_nPlane, r.m_nPosition, r.m_oVecSrcPos))
};

struct tagGMPKG_MEMBER_EQUIP_QUALITYUP_ACK
    : OkAck<GMPKG_MEMBER_EQUIP_QUALITYUP_ACK, tagGMDT_MEMBER_EQUIP_QUALITYUP_OK> {};

struct tagGMPKG_MEMBER_EQUIP_STARUP_REQ {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_STARUP_REQ;
  Word m_nPlane{}, m_nPosition{};
  Byte m_nMode{};  // 1 or 2: which price is paid
  WIRE(c(r.m_nPlane, r.m_nPosition, r.m_nMode))
};

struct tagGMPKG_MEMBER_EQUIP_STARUP_ACK {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_STARUP_ACK;
  Int m_nResult{};
  Word m_nPlane{};
  tagGMDT_ITEM m_oItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Int m_nDiamond{};
  Byte m_nCriticalFlag{};
  // Diamonds come after the item change here, whereas the reply for a whole plane puts its gold
  // before the pieces.
  WIRE(c(r.m_nResult, r.m_nPlane, r.m_oItem, r.m_oItemChange, r.m_nDiamond, r.m_nCriticalFlag))
};

struct tagGMPKG_MEMBER_EQUIP_REFINE_REQ : PlaneEquipReq<GMPKG_MEMBER_EQUIP_REFINE_REQ> {};

struct tagGMPKG_MEMBER_EQUIP_REFINE_ACK {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_REFINE_ACK;
  Int m_nResult{};
  Word m_nPlane{};
  tagGMDT_ITEM m_oItem;
  Byte m_nValue1{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  // m_nValue1 sits between the item and the item change; the refine-up reply lacks it, so the two
  // need separate structs.
  WIRE(c(r.m_nResult, r.m_nPlane, r.m_oItem, r.m_nValue1, r.m_oItemChange))
};

struct tagGMPKG_MEMBER_EQUIP_REFINEUP_REQ : PlaneEquipReq<GMPKG_MEMBER_EQUIP_REFINEUP_REQ> {};

struct tagGMPKG_MEMBER_EQUIP_REFINEUP_ACK {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_REFINEUP_ACK;
  Int m_nResult{};
  Word m_nPlane{};
  tagGMDT_ITEM m_oItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nPlane, r.m_oItem, r.m_oItemChange))
};

// A notice with no result code: three Bytes for one plane, in the order level, quality, star.
struct tagGMPKG_MEMBER_EQUIP_TECH_NTF {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_TECH_NTF;
  Word m_nPlane{};
  Byte m_nEquipTechLevel{}, m_nEquipTechQuality{}, m_nEquipTechStar{};
  WIRE(c(r.m_nPlane, r.m_nEquipTechLevel, r.m_nEquipTechQuality, r.m_nEquipTechStar))
};

// Pieces broken down, or set back to new.
struct tagGMPKG_MEMBER_EQUIP_SPLIT_REQ {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_SPLIT_REQ;
  Vec<Word, 999> m_oVecBagSlot;
  Byte m_nMode{};  // 1: only shows what it would bring
  WIRE(c(r.m_oVecBagSlot, r.m_nMode))
};

struct tagGMPKG_MEMBER_EQUIP_SPLIT_ACK {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_SPLIT_ACK;
  Int m_nResult{};
  Byte m_nValue1{};
  Int m_nGold{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  // WIRE has no case for a preview, so gained items and item change are part of the reply in mode
  // 1 too.
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_nGold, r.m_oVecGetItems, r.m_oItemChange))
};

struct tagGMPKG_MEMBER_EQUIP_REBIRTH_REQ {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_REBIRTH_REQ;
  Vec<Word, 999> m_oVecBagSlot;
  Byte m_nMode{};  // 1: only shows what it would bring
  WIRE(c(r.m_oVecBagSlot, r.m_nMode))
};

struct tagGMPKG_MEMBER_EQUIP_REBIRTH_ACK {
  static constexpr Word kId = GMPKG_MEMBER_EQUIP_REBIRTH_ACK;
  Int m_nResult{};
  Byte m_nValue1{};
  Int m_nGold{}, m_nDiamond{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  // The split reply with m_nDiamond added after the gold, which shifts the lists behind it.
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_nGold, r.m_nDiamond, r.m_oVecGetItems, r.m_oItemChange))
};
