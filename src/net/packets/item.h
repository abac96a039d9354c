#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"

struct tagGMPKG_BAG_ITEM_CHANGE_NTF {
  static constexpr Word kId = GMPKG_BAG_ITEM_CHANGE_NTF;
  Int m_nResult{};
  Byte m_nApplyFlag{};  // 1: the bag changes
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nApplyFlag) && (r.m_nResult != 0 || c(r.m_oItemChange)))
};

struct tagGMPKG_ITEM_COMPOSE_REQ {
  static constexpr Word kId = GMPKG_ITEM_COMPOSE_REQ;
  Word m_nItem{};
  WIRE(c(r.m_nItem))
};

struct tagGMPKG_ITEM_COMPOSE_ACK : OkAck<GMPKG_ITEM_COMPOSE_ACK, tagGMDT_ITEM_COMPOSE_OK> {};

struct tagGMPKG_ITEM_SELL_REQ {
  static constexpr Word kId = GMPKG_ITEM_SELL_REQ;
  Vec<tagGMDT_ITEM_SLOT, 999> m_oVecItems;
  WIRE(c(r.m_oVecItems))
};

struct tagGMPKG_ITEM_SELL_ACK {
  static constexpr Word kId = GMPKG_ITEM_SELL_ACK;
  Int m_nGold{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nGold, r.m_oItemChange))
};

struct tagGMPKG_ITEM_USE_REQ {
  static constexpr Word kId = GMPKG_ITEM_USE_REQ;
  Word m_nSlot{}, m_nCount{};
  Int m_nMode{};  // the choice, for a chest that offers one
  WIRE(c(r.m_nSlot, r.m_nCount, r.m_nMode))
};

struct tagGMPKG_ITEM_USE_ACK {
  static constexpr Word kId = GMPKG_ITEM_USE_ACK;
  Int m_nResult{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItem;
  WIRE(c(r.m_nResult, r.m_oItemChange, r.m_oVecGetItem))
};

struct tagGMPKG_ITEM_HECHENG_REQ {
  static constexpr Word kId = GMPKG_ITEM_HECHENG_REQ;
  Word m_nSlot{};
  WIRE(c(r.m_nSlot))
};

struct tagGMPKG_ITEM_HECHENG_ACK {
  static constexpr Word kId = GMPKG_ITEM_HECHENG_ACK;
  Int m_nResult{}, m_nGold{}, m_nDiamond{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecHechengItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nGold, r.m_nDiamond, r.m_oVecHechengItem, r.m_oItemChange))
};

// Buys what the recipe of an item still lacks.
struct tagGMPKG_ITEM_COMPOSE_BUY_REQ {
  static constexpr Word kId = GMPKG_ITEM_COMPOSE_BUY_REQ;
  Word m_nItem{};
  WIRE(c(r.m_nItem))
};

struct tagGMPKG_ITEM_COMPOSE_BUY_ACK : OkAck<GMPKG_ITEM_COMPOSE_BUY_ACK, tagGMDT_ITEM_COMPOSE_BUY_OK> {};

struct tagGMPKG_ITEM_BUY_REQ {
  static constexpr Word kId = GMPKG_ITEM_BUY_REQ;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_oVecItem))
};

struct tagGMPKG_ITEM_BUY_ACK {
  static constexpr Word kId = GMPKG_ITEM_BUY_ACK;
  Int m_nResult{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItem;
  WIRE(c(r.m_nResult, r.m_nDiamond, r.m_oItemChange, r.m_oVecGetItem))
};

struct tagGMPKG_ITEM_NTF : FlagNtf<GMPKG_ITEM_NTF> {};

// Real goods won in the red packets.
struct tagGMPKG_ITEM_REAL_REQ : EmptyReq<GMPKG_ITEM_REAL_REQ> {};

struct tagGMPKG_ITEM_REAL_ACK {
  static constexpr Word kId = GMPKG_ITEM_REAL_ACK;
  Int m_nResult{};
  Vec<tagGMDT_REAL_ITEM, 999> m_oVecRealItem;
  WIRE(c(r.m_nResult, r.m_oVecRealItem))
};

struct tagGMPKG_ITEM_LIFE_REQ : EmptyReq<GMPKG_ITEM_LIFE_REQ> {};

struct tagGMPKG_ITEM_LIFE_ACK {
  static constexpr Word kId = GMPKG_ITEM_LIFE_ACK;
  Int m_nResult{};
  Vec<tagGMDT_LIFE_ITEM, 999> m_oVecLifeItems;
  WIRE(c(r.m_nResult, r.m_oVecLifeItems))
};
