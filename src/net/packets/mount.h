#pragma once
#include "net/packets/ids.h"
#include "net/records/item.h"

struct tagGMPKG_GUAZAI_PUTON_REQ {
  static constexpr Word kId = GMPKG_GUAZAI_PUTON_REQ;
  Byte m_nPosition{};
  Word m_nSlot{};
  WIRE(c(r.m_nPosition, r.m_nSlot))
};

struct tagGMPKG_GUAZAI_PUTON_ACK {
  static constexpr Word kId = GMPKG_GUAZAI_PUTON_ACK;
  Int m_nResult{};
  tagGMDT_ITEM m_oMount;
  tagGMDT_ITEM m_oBagItem;  // what now lies in the slot; item 0 for nothing
  WIRE(c(r.m_nResult, r.m_oMount, r.m_oBagItem))
};

// The source positions are the slots of the mounts used up.
struct tagGMPKG_GUAZAI_QUALITYUP_REQ {
  static constexpr Word kId = GMPKG_GUAZAI_QUALITYUP_REQ;
  Byte m_nPosition{};
  Vec<Word, 999> m_oVecSrcPos;
  WIRE(c(r.m_nPosition, r.m_oVecSrcPos))
};

struct tagGMPKG_GUAZAI_QUALITYUP_ACK {
  static constexpr Word kId = GMPKG_GUAZAI_QUALITYUP_ACK;
  Int m_nResult{};
  tagGMDT_ITEM m_oMount;
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oMount, r.m_nGold, r.m_nDiamond, r.m_oItemChange))
};

struct tagGMPKG_GUAZAI_LEVELUP_REQ {
  static constexpr Word kId = GMPKG_GUAZAI_LEVELUP_REQ;
  Byte m_nPosition{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecSrcItem;
  WIRE(c(r.m_nPosition, r.m_oVecSrcItem))
};

struct tagGMPKG_GUAZAI_LEVELUP_ACK {
  static constexpr Word kId = GMPKG_GUAZAI_LEVELUP_ACK;
  Int m_nResult{};
  tagGMDT_ITEM m_oMount;
  Int m_nGold{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oMount, r.m_nGold, r.m_oItemChange))
};

struct tagGMPKG_GUAZAI_STARUP_REQ {
  static constexpr Word kId = GMPKG_GUAZAI_STARUP_REQ;
  Byte m_nPosition{};
  Byte m_nMode{};  // 1 or 2: which price is paid
  WIRE(c(r.m_nPosition, r.m_nMode))
};

struct tagGMPKG_GUAZAI_STARUP_ACK {
  static constexpr Word kId = GMPKG_GUAZAI_STARUP_ACK;
  Int m_nResult{};
  Byte m_nCriticalFlag{};
  tagGMDT_ITEM m_oMount;
  Int m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nCriticalFlag, r.m_oMount, r.m_nDiamond, r.m_oItemChange))
};

struct tagGMPKG_GUAZAI_EVOLUTIONUP_REQ {
  static constexpr Word kId = GMPKG_GUAZAI_EVOLUTIONUP_REQ;
  Byte m_nPosition{};
  WIRE(c(r.m_nPosition))
};

struct tagGMPKG_GUAZAI_EVOLUTIONUP_ACK {
  static constexpr Word kId = GMPKG_GUAZAI_EVOLUTIONUP_ACK;
  Int m_nResult{};
  tagGMDT_ITEM m_oMount;
  WIRE(c(r.m_nResult, r.m_oMount))
};

// Awakening.
struct tagGMPKG_GUAZAI_AWAKE_REQ {
  static constexpr Word kId = GMPKG_GUAZAI_AWAKE_REQ;
  Byte m_nPosition{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecSrcItem;
  WIRE(c(r.m_nPosition, r.m_oVecSrcItem))
};

struct tagGMPKG_GUAZAI_AWAKE_ACK {
  static constexpr Word kId = GMPKG_GUAZAI_AWAKE_ACK;
  Int m_nResult{};
  tagGMDT_ITEM m_oMount;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oMount, r.m_oItemChange))
};

struct tagGMPKG_GUAZAI_AWAKEUP_REQ {
  static constexpr Word kId = GMPKG_GUAZAI_AWAKEUP_REQ;
  Byte m_nPosition{};
  WIRE(c(r.m_nPosition))
};

struct tagGMPKG_GUAZAI_AWAKEUP_ACK : tagGMPKG_GUAZAI_AWAKE_ACK {
  static constexpr Word kId = GMPKG_GUAZAI_AWAKEUP_ACK;
};

struct tagGMPKG_GUAZAI_HECHENG_REQ {
  static constexpr Word kId = GMPKG_GUAZAI_HECHENG_REQ;
  Word m_nMount{};
  WIRE(c(r.m_nMount))
};

struct tagGMPKG_GUAZAI_HECHENG_ACK {
  static constexpr Word kId = GMPKG_GUAZAI_HECHENG_ACK;
  Int m_nResult{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_oVecGetItems, r.m_oItemChange))
};

// Mounts become materials again.
struct tagGMPKG_GUAZAI_REBIRTH_REQ {
  static constexpr Word kId = GMPKG_GUAZAI_REBIRTH_REQ;
  Vec<Word, 999> m_oVecBagSlot;
  Byte m_nMode{};  // 1: only tells what would come back
  WIRE(c(r.m_oVecBagSlot, r.m_nMode))
};

struct tagGMPKG_GUAZAI_REBIRTH_ACK {
  static constexpr Word kId = GMPKG_GUAZAI_REBIRTH_ACK;
  Int m_nResult{};
  Byte m_nMode{};
  Int m_nGold{}, m_nDiamond{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nMode, r.m_nGold, r.m_nDiamond, r.m_oVecGetItems, r.m_oItemChange))
};

struct tagGMPKG_GUAZAI_SPLIT_REQ : tagGMPKG_GUAZAI_REBIRTH_REQ {
  static constexpr Word kId = GMPKG_GUAZAI_SPLIT_REQ;
};

struct tagGMPKG_GUAZAI_SPLIT_ACK {
  static constexpr Word kId = GMPKG_GUAZAI_SPLIT_ACK;
  Int m_nResult{};
  Byte m_nMode{};
  Int m_nGold{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nMode, r.m_nGold, r.m_oVecGetItems, r.m_oItemChange))
};
