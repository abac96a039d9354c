/*
 * Defines the messages that raise a plane: activation, level, quality, technique, stars, rebirth
 * and specials, plus a query for combat figures. Simple requests derive from PlaneReq, those for a
 * special from PlaneSpecialReq, and the others spell out their own fields. The replies written out
 * here begin with a result code and send their other fields without testing it, so a failed reply
 * has the same layout as a successful one.
 */
#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/plane.h"
#include "net/records/plane_results.h"

struct tagGMPKG_MEMBER_ACTIVE_REQ : PlaneReq<GMPKG_MEMBER_ACTIVE_REQ> {};
struct tagGMPKG_MEMBER_ACTIVE_ACK : OkAck<GMPKG_MEMBER_ACTIVE_ACK, tagGMDT_MEMBER_ACTIVE_OK> {};

// Not a PlaneReq, since an item goes along with the plane.
struct tagGMPKG_MEMBER_LEVELUP_REQ {
  static constexpr Word kId = GMPKG_MEMBER_LEVELUP_REQ;
  Word m_nPlane{}, m_nItem{};
  WIRE(c(r.m_nPlane, r.m_nItem))
};

struct tagGMPKG_MEMBER_LEVELUP_ACK : OkAck<GMPKG_MEMBER_LEVELUP_ACK, tagGMDT_MEMBER_LEVELUP_OK> {};
struct tagGMPKG_MEMBER_QUALITYUP_REQ : PlaneReq<GMPKG_MEMBER_QUALITYUP_REQ> {};
struct tagGMPKG_MEMBER_QUALITYUP_ACK : OkAck<GMPKG_MEMBER_QUALITYUP_ACK, tagGMDT_MEMBER_QUALITYUP_OK> {};

// The technique: rolled anew, then kept or not.
struct tagGMPKG_MEMBER_TECH_REFORM_REQ {
  static constexpr Word kId = GMPKG_MEMBER_TECH_REFORM_REQ;
  Word m_nPlane{};
  Byte m_nKind{};
  WIRE(c(r.m_nPlane, r.m_nKind))
};

// The props are named m_oVecAddProps here and m_oVecProps in the replace reply. That reply has no
// gold, diamond or item fields: they belong to the roll, not to the keeping.
struct tagGMPKG_MEMBER_TECH_REFORM_ACK {
  static constexpr Word kId = GMPKG_MEMBER_TECH_REFORM_ACK;
  Int m_nResult{}, m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_PROP, 3> m_oVecAddProps;
  WIRE(c(r.m_nResult, r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oVecAddProps))
};

struct tagGMPKG_MEMBER_TECH_REPLACE_REQ : PlaneReq<GMPKG_MEMBER_TECH_REPLACE_REQ> {};

struct tagGMPKG_MEMBER_TECH_REPLACE_ACK {
  static constexpr Word kId = GMPKG_MEMBER_TECH_REPLACE_ACK;
  Int m_nResult{};
  Vec<tagGMDT_PROP, 3> m_oVecProps;
  WIRE(c(r.m_nResult, r.m_oVecProps))
};

struct tagGMPKG_MEMBER_STAR_UP_REQ : PlaneReq<GMPKG_MEMBER_STAR_UP_REQ> {};

struct tagGMPKG_MEMBER_STAR_UP_ACK {
  static constexpr Word kId = GMPKG_MEMBER_STAR_UP_ACK;
  Int m_nResult{};
  Word m_nPlane{}, m_nStar{}, m_nStarStep{};
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nPlane, r.m_nStar, r.m_nStarStep, r.m_nGold, r.m_nDiamond, r.m_oItemChange))
};

struct tagGMPKG_MEMBER_REBIRTH_REQ {
  static constexpr Word kId = GMPKG_MEMBER_REBIRTH_REQ;
  Word m_nPlane{};
  Byte m_nMode{};  // 1: only shows what it would bring
  WIRE(c(r.m_nPlane, r.m_nMode))
};

struct tagGMPKG_MEMBER_REBIRTH_ACK {
  static constexpr Word kId = GMPKG_MEMBER_REBIRTH_ACK;
  Int m_nResult{};
  Byte m_nValue1{};
  Int m_nGold{}, m_nDiamond{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  tagGMDT_MEMBER m_oPlane;
  // Nothing here depends on the mode asked for, so the reply to a preview has the same fields,
  // item change and plane included.
  WIRE(c(r.m_nResult, r.m_nValue1, r.m_nGold, r.m_nDiamond, r.m_oVecGetItems, r.m_oItemChange, r.m_oPlane))
};

// The id is a template argument, so level-up and quality-up are distinct types with their own kId
// over one layout.
template <Word Id>
struct PlaneSpecialReq {
  static constexpr Word kId = Id;
  Word m_nPlane{}, m_nSpecial{};
  WIRE(c(r.m_nPlane, r.m_nSpecial))
};

struct tagGMPKG_MEMBER_SPECIAL_LEVELUP_REQ : PlaneSpecialReq<GMPKG_MEMBER_SPECIAL_LEVELUP_REQ> {};

struct tagGMPKG_MEMBER_SPECIAL_LEVELUP_ACK {
  static constexpr Word kId = GMPKG_MEMBER_SPECIAL_LEVELUP_ACK;
  Int m_nResult{};
  Word m_nPlane{}, m_nSpecial{}, m_nLevel{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  // The third Word is the level here and the quality in the quality-up reply; otherwise the two
  // layouts agree.
  WIRE(c(r.m_nResult, r.m_nPlane, r.m_nSpecial, r.m_nLevel, r.m_oItemChange))
};

struct tagGMPKG_MEMBER_SPECIAL_QUALITYUP_REQ : PlaneSpecialReq<GMPKG_MEMBER_SPECIAL_QUALITYUP_REQ> {};

struct tagGMPKG_MEMBER_SPECIAL_QUALITYUP_ACK {
  static constexpr Word kId = GMPKG_MEMBER_SPECIAL_QUALITYUP_ACK;
  Int m_nResult{};
  Word m_nPlane{}, m_nSpecial{}, m_nQuality{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nPlane, r.m_nSpecial, r.m_nQuality, r.m_oItemChange))
};

struct tagGMPKG_MEMBER_COMBAT_DATA_REQ : EmptyReq<GMPKG_MEMBER_COMBAT_DATA_REQ> {};

struct tagGMPKG_MEMBER_COMBAT_DATA_ACK {
  static constexpr Word kId = GMPKG_MEMBER_COMBAT_DATA_ACK;
  Int m_nResult{};
  Vec<tagGMDT_MEMBER_COMBAT, 30> m_oVecMemberCombat;
  WIRE(c(r.m_nResult, r.m_oVecMemberCombat))
};
