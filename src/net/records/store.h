#pragma once
#include "net/wire/fields.h"

// The stores whose goods the server picks, renews at a deadline or for a price, and sells once each.
enum StoreType : Byte {
  kStoreWelfare = 1,
  kStoreArena = 4,
  kStorePlanes = 5,
  kStoreTower = 6,
  kStoreNebula = 9,
  kStoreSkyLadder = 10,
  kStoreFlyingChess = 11,
  kStoreMysteryWar = 12,
  kStoreMine = 13,
  kStoreCrossArena = 14,
};

// One article of a store.
struct tagGMDT_STORE_ITEM {
  Word m_nItem{}, m_nCount{};
  Byte m_nPriceKind{};
  Int m_nPrice{};
  Byte m_nOnSaleFlag{};
  WIRE(c(r.m_nItem, r.m_nCount, r.m_nPriceKind, r.m_nPrice, r.m_nOnSaleFlag))
};

// A store.
struct tagGMDT_STORE {
  Word m_nValue1{};
  Dword m_nValue2{};
  Vec<tagGMDT_STORE_ITEM, 8> m_oVecItem;
  WIRE(c(r.m_nValue1, r.m_nValue2, r.m_oVecItem))
};

// One goods slot of the tower-floor store.
struct tagGMDT_STORE_TOWER_FLOOR_ITEM {
  Byte m_nValue1{};
  Word m_nItem{};
  Int m_nCount{};
  Byte m_nBoughtFlag{};
  WIRE(c(r.m_nValue1, r.m_nItem, r.m_nCount, r.m_nBoughtFlag))
};

// One goods entry of the rank store.
struct tagGMDT_STORE_RANK_ITEM {
  Word m_nGoods{}, m_nBought{};
  WIRE(c(r.m_nGoods, r.m_nBought))
};

// One goods entry of the devil store.
struct tagGMDT_STORE_DEVIL_ITEM {
  Word m_nGoods{};
  Int m_nBought{};
  WIRE(c(r.m_nGoods, r.m_nBought))
};

// One gift of the purple-diamond gift store.
struct tagGMDT_ZIZUAN_GIFT {
  Byte m_nGift{};
  Int m_nBought{};
  WIRE(c(r.m_nGift, r.m_nBought))
};
