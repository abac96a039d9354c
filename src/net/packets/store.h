#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/store.h"

struct tagGMPKG_STORE_DATA_REQ {
  static constexpr Word kId = GMPKG_STORE_DATA_REQ;
  Byte m_nStore{};
  WIRE(c(r.m_nStore))
};

struct tagGMPKG_STORE_DATA_ACK {
  static constexpr Word kId = GMPKG_STORE_DATA_ACK;
  Int m_nResult{};
  Byte m_nStore{};
  Dword m_nRefreshTime{};  // of the next goods
  Word m_nRefreshed{};
  Vec<tagGMDT_STORE_ITEM, 8> m_oVecItems;
  Dword m_nServerTime{};
  Int m_nArenaPoint{}, m_nCrystal{}, m_nStarCoin{};
  WIRE(c(r.m_nResult, r.m_nStore, r.m_nRefreshTime, r.m_nRefreshed, r.m_oVecItems, r.m_nServerTime,
         r.m_nArenaPoint, r.m_nCrystal, r.m_nStarCoin))
};

struct tagGMPKG_STORE_REFRESH_REQ {
  static constexpr Word kId = GMPKG_STORE_REFRESH_REQ;
  Byte m_nStore{};
  WIRE(c(r.m_nStore))
};

struct tagGMPKG_STORE_REFRESH_ACK {
  static constexpr Word kId = GMPKG_STORE_REFRESH_ACK;
  Int m_nResult{};
  Byte m_nStore{};
  Word m_nRefreshed{};
  Int m_nGold{}, m_nDiamond{}, m_nValue1{}, m_nValue2{}, m_nValue3{};
  Vec<tagGMDT_STORE_ITEM, 8> m_oVecItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nResult, r.m_nStore, r.m_nRefreshed, r.m_nGold, r.m_nDiamond, r.m_nValue1, r.m_nValue2,
         r.m_nValue3, r.m_oVecItems, r.m_oItemChange))
};

struct tagGMPKG_STORE_BUY_REQ {
  static constexpr Word kId = GMPKG_STORE_BUY_REQ;
  Byte m_nIndex{}, m_nStore{};
  Dword m_nRefreshTime{};  // as the client knows it
  WIRE(c(r.m_nIndex, r.m_nStore, r.m_nRefreshTime))
};

struct tagGMPKG_STORE_BUY_ACK {
  static constexpr Word kId = GMPKG_STORE_BUY_ACK;
  Int m_nResult{};  // 602: the goods have changed
  Byte m_nIndex{}, m_nValue1{}, m_nValue2{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Int m_nGold{}, m_nDiamond{}, m_nArenaPoint{}, m_nCrystal{}, m_nStarCoin{};
  WIRE(c(r.m_nResult, r.m_nIndex, r.m_nValue1, r.m_nValue2, r.m_oItemChange, r.m_nGold, r.m_nDiamond,
         r.m_nArenaPoint, r.m_nCrystal, r.m_nStarCoin))
};

struct tagGMPKG_STORE_BUY_NUM_REQ {
  static constexpr Word kId = GMPKG_STORE_BUY_NUM_REQ;
  Byte m_nStore{};
  Word m_nGoods{};
  Int m_nCount{};
  WIRE(c(r.m_nStore, r.m_nGoods, r.m_nCount))
};

struct tagGMPKG_STORE_BUY_NUM_ACK {
  static constexpr Word kId = GMPKG_STORE_BUY_NUM_ACK;
  Int m_nResult{};
  Byte m_nStore{};
  Word m_nGoods{};
  Int m_nValue1{}, m_nDiamond{}, m_nValue2{}, m_nCrystal{}, m_nValue3{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nStore, r.m_nGoods, r.m_nValue1, r.m_nDiamond, r.m_nValue2, r.m_nCrystal,
         r.m_nValue3, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_STORE_NTF {
  static constexpr Word kId = GMPKG_STORE_NTF;
  Byte m_nStore{}, m_nFlag{};
  WIRE(c(r.m_nStore, r.m_nFlag))
};
