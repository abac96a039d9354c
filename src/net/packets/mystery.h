#pragma once
#include "net/packets/ids.h"
#include "net/records/item.h"
#include "net/records/mystery.h"

template <Word Id>
struct MysteryReq {
  static constexpr Word kId = Id;
  Word m_nMystery{};
  WIRE(c(r.m_nMystery))
};

struct tagGMPKG_MYSTERY_ACTIVE_REQ : MysteryReq<GMPKG_MYSTERY_ACTIVE_REQ> {};

struct tagGMPKG_MYSTERY_ACTIVE_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_ACTIVE_ACK;
  Int m_nResult{};
  tagGMDT_MYSTERY m_oMystery;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oMystery, r.m_oItemChange))
};

struct tagGMPKG_MYSTERY_UP_REQ : MysteryReq<GMPKG_MYSTERY_UP_REQ> {};

struct tagGMPKG_MYSTERY_UP_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_UP_ACK;
  Int m_nResult{};
  tagGMDT_MYSTERY m_oMystery;
  Int m_nGold{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oMystery, r.m_nGold, r.m_oItemChange))
};

// Equipment. The position has one byte here, two further down.
struct tagGMPKG_MYSTERY_EQUIP_PUTON_REQ {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_PUTON_REQ;
  Word m_nSlot{}, m_nMystery{};
  Byte m_nPosition{};
  WIRE(c(r.m_nSlot, r.m_nMystery, r.m_nPosition))
};

struct tagGMPKG_MYSTERY_EQUIP_PUTON_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_PUTON_ACK;
  Int m_nResult{};
  Word m_nMystery{};
  tagGMDT_ITEM m_oEquip;
  tagGMDT_ITEM m_oBagItem;  // what now lies in the slot; item 0 for nothing
  WIRE(c(r.m_nResult, r.m_nMystery, r.m_oEquip, r.m_oBagItem))
};

struct tagGMPKG_MYSTERY_EQUIP_PUTOFF_REQ {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_PUTOFF_REQ;
  Word m_nMystery{};
  Byte m_nPosition{};
  WIRE(c(r.m_nMystery, r.m_nPosition))
};

struct tagGMPKG_MYSTERY_EQUIP_PUTOFF_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_PUTOFF_ACK;
  Int m_nResult{};
  Word m_nMystery{};
  Byte m_nPosition{};
  tagGMDT_ITEM m_oEquip;
  WIRE(c(r.m_nResult, r.m_nMystery, r.m_nPosition, r.m_oEquip))
};

struct tagGMPKG_MYSTERY_EQUIP_LEVELUP_REQ {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_LEVELUP_REQ;
  Word m_nMystery{}, m_nPosition{};
  WIRE(c(r.m_nMystery, r.m_nPosition))
};

struct tagGMPKG_MYSTERY_EQUIP_LEVELUP_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_LEVELUP_ACK;
  Int m_nResult{};
  Word m_nMystery{}, m_nGainLevel{};
  tagGMDT_ITEM m_oEquip;
  Int m_nPoint{};
  WIRE(c(r.m_nResult, r.m_nMystery, r.m_nGainLevel, r.m_oEquip, r.m_nPoint))
};

// All pieces of a mystery at once.
struct tagGMPKG_MYSTERY_EQUIP_LEVELUP_YJ_REQ : MysteryReq<GMPKG_MYSTERY_EQUIP_LEVELUP_YJ_REQ> {};

struct tagGMPKG_MYSTERY_EQUIP_LEVELUP_YJ_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_LEVELUP_YJ_ACK;
  Int m_nResult{};
  Word m_nMystery{};
  Int m_nPoint{};
  Vec<tagGMDT_ITEM, 6> m_oVecEquips;
  Vec<Word, 6> m_oVecChangeEquip;  // positions of the pieces that rose
  WIRE(c(r.m_nResult, r.m_nMystery, r.m_nPoint, r.m_oVecEquips, r.m_oVecChangeEquip))
};

struct tagGMPKG_MYSTERY_EQUIP_QUALITYUP_REQ {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_QUALITYUP_REQ;
  Word m_nMystery{}, m_nPosition{};
  Vec<Word, 999> m_oVecSrcPos;  // slots of the pieces used up
  WIRE(c(r.m_nMystery, r.m_nPosition, r.m_oVecSrcPos))
};

struct tagGMPKG_MYSTERY_EQUIP_QUALITYUP_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_QUALITYUP_ACK;
  Int m_nResult{};
  Word m_nMystery{};
  tagGMDT_ITEM m_oEquip;
  Int m_nPoint{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nMystery, r.m_oEquip, r.m_nPoint, r.m_oItemChange))
};

struct tagGMPKG_MYSTERY_EQUIP_STARUP_REQ {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_STARUP_REQ;
  Word m_nMystery{}, m_nPosition{};
  Byte m_nMode{};  // 1 or 2: which price is paid
  WIRE(c(r.m_nMystery, r.m_nPosition, r.m_nMode))
};

struct tagGMPKG_MYSTERY_EQUIP_STARUP_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_STARUP_ACK;
  Int m_nResult{};
  Word m_nMystery{};
  tagGMDT_ITEM m_oEquip;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Int m_nDiamond{};
  Byte m_nCriticalFlag{};
  WIRE(c(r.m_nResult, r.m_nMystery, r.m_oEquip, r.m_oItemChange, r.m_nDiamond, r.m_nCriticalFlag))
};

struct tagGMPKG_MYSTERY_EQUIP_TECH_NTF {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_TECH_NTF;
  Word m_nMystery{};
  Byte m_nEquipTechLevel{}, m_nEquipTechQuality{}, m_nEquipTechStar{};
  WIRE(c(r.m_nMystery, r.m_nEquipTechLevel, r.m_nEquipTechQuality, r.m_nEquipTechStar))
};

struct tagGMPKG_MYSTERY_EQUIP_HECHENG_REQ {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_HECHENG_REQ;
  Word m_nEquip{};
  WIRE(c(r.m_nEquip))
};

struct tagGMPKG_MYSTERY_EQUIP_HECHENG_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_HECHENG_ACK;
  Int m_nResult{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oVecGetItems, r.m_oItemChange))
};

// Pieces become materials again.
struct tagGMPKG_MYSTERY_EQUIP_REBIRTH_REQ {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_REBIRTH_REQ;
  Vec<Word, 999> m_oVecBagSlot;
  Byte m_nMode{};  // 1: only tells what would come back
  WIRE(c(r.m_oVecBagSlot, r.m_nMode))
};

struct tagGMPKG_MYSTERY_EQUIP_REBIRTH_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_REBIRTH_ACK;
  Int m_nResult{};
  Byte m_nMode{};
  Int m_nPoint{}, m_nDiamond{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nMode, r.m_nPoint, r.m_nDiamond, r.m_oVecGetItems, r.m_oItemChange))
};

struct tagGMPKG_MYSTERY_EQUIP_SPLIT_REQ : tagGMPKG_MYSTERY_EQUIP_REBIRTH_REQ {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_SPLIT_REQ;
};

struct tagGMPKG_MYSTERY_EQUIP_SPLIT_ACK {
  static constexpr Word kId = GMPKG_MYSTERY_EQUIP_SPLIT_ACK;
  Int m_nResult{};
  Byte m_nMode{};
  Int m_nPoint{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nMode, r.m_nPoint, r.m_oVecGetItems, r.m_oItemChange))
};
