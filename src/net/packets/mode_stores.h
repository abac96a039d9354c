#pragma once
#include "net/packets/ids.h"
#include "net/packets/shapes.h"
#include "net/records/item.h"
#include "net/records/rewards.h"
#include "net/records/store.h"

// The secret-treasure store and the VIP store have one offer at a time; a purchase brings the next.
struct tagGMPKG_MIBAO_STORE_DATA_REQ : EmptyReq<GMPKG_MIBAO_STORE_DATA_REQ> {};

struct tagGMPKG_MIBAO_STORE_DATA_ACK {
  static constexpr Word kId = GMPKG_MIBAO_STORE_DATA_ACK;
  Int m_nResult{};  // 1602 shows the offer too
  Byte m_nOffer{};
  Word m_nItem{};
  Int m_nCount{};
  Dword m_nRebateFlag{};
  WIRE(c(r.m_nResult, r.m_nOffer, r.m_nItem, r.m_nCount, r.m_nRebateFlag))
};

struct tagGMPKG_MIBAO_STORE_BUY_REQ : EmptyReq<GMPKG_MIBAO_STORE_BUY_REQ> {};

struct tagGMPKG_MIBAO_STORE_BUY_ACK {
  static constexpr Word kId = GMPKG_MIBAO_STORE_BUY_ACK;
  Int m_nResult{};  // 1601 only closes the store
  Int m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemShow;
  Byte m_nOffer{};
  Word m_nItem{};
  Int m_nCount{};
  WIRE(c(r.m_nResult, r.m_nDiamond, r.m_oItemChange, r.m_oVecItemShow, r.m_nOffer, r.m_nItem, r.m_nCount))
};

struct tagGMPKG_VIP_STORE_DATA_REQ : EmptyReq<GMPKG_VIP_STORE_DATA_REQ> {};

struct tagGMPKG_VIP_STORE_DATA_ACK {
  static constexpr Word kId = GMPKG_VIP_STORE_DATA_ACK;
  Int m_nResult{};
  Byte m_nOffer{};
  Word m_nItem{};
  Int m_nCount{};
  Dword m_nSkipTipFlag{};
  WIRE(c(r.m_nResult, r.m_nOffer, r.m_nItem, r.m_nCount, r.m_nSkipTipFlag))
};

struct tagGMPKG_VIP_STORE_BUY_REQ : EmptyReq<GMPKG_VIP_STORE_BUY_REQ> {};

struct tagGMPKG_VIP_STORE_BUY_ACK {
  static constexpr Word kId = GMPKG_VIP_STORE_BUY_ACK;
  Int m_nResult{}, m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemShow;
  Byte m_nOffer{};
  Word m_nItem{};
  Int m_nCount{};
  WIRE(c(r.m_nResult, r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oVecItemShow, r.m_nOffer, r.m_nItem,
         r.m_nCount))
};

// The store of the nuclear crisis.
struct tagGMPKG_NUCLEAR_STORE_DATA_REQ : EmptyReq<GMPKG_NUCLEAR_STORE_DATA_REQ> {};

struct tagGMPKG_NUCLEAR_STORE_DATA_ACK {
  static constexpr Word kId = GMPKG_NUCLEAR_STORE_DATA_ACK;
  Int m_nResult{};
  Vec<Word, 50> m_oVecID;  // goods bought
  WIRE(c(r.m_nResult, r.m_oVecID))
};

struct tagGMPKG_NUCLEAR_STORE_BUY_REQ {
  static constexpr Word kId = GMPKG_NUCLEAR_STORE_BUY_REQ;
  Word m_nGoods{};
  WIRE(c(r.m_nGoods))
};

struct tagGMPKG_NUCLEAR_STORE_BUY_ACK {
  static constexpr Word kId = GMPKG_NUCLEAR_STORE_BUY_ACK;
  Int m_nResult{};
  Word m_nGoods{};
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemShow;
  Vec<Word, 50> m_oVecIDS;  // goods bought
  WIRE(c(r.m_nResult, r.m_nGoods, r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oVecItemShow, r.m_oVecIDS))
};

// The floor store of the boss tower.
struct tagGMPKG_TOWER_FLOOR_STORE_DATA_REQ : EmptyReq<GMPKG_TOWER_FLOOR_STORE_DATA_REQ> {};

struct tagGMPKG_TOWER_FLOOR_STORE_DATA_ACK {
  static constexpr Word kId = GMPKG_TOWER_FLOOR_STORE_DATA_ACK;
  Int m_nResult{};
  Word m_nFloor{};
  Byte m_nBought{};
  Vec<tagGMDT_STORE_TOWER_FLOOR_ITEM, 5> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nFloor, r.m_nBought, r.m_oVecItem))
};

struct tagGMPKG_TOWER_FLOOR_STORE_NEXT_REQ : EmptyReq<GMPKG_TOWER_FLOOR_STORE_NEXT_REQ> {};

struct tagGMPKG_TOWER_FLOOR_STORE_NEXT_ACK : tagGMPKG_TOWER_FLOOR_STORE_DATA_ACK {
  static constexpr Word kId = GMPKG_TOWER_FLOOR_STORE_NEXT_ACK;
};

struct tagGMPKG_TOWER_FLOOR_STORE_BUY_REQ : EmptyReq<GMPKG_TOWER_FLOOR_STORE_BUY_REQ> {};

struct tagGMPKG_TOWER_FLOOR_STORE_BUY_ACK {
  static constexpr Word kId = GMPKG_TOWER_FLOOR_STORE_BUY_ACK;
  Int m_nResult{}, m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemShow;
  Byte m_nBought{};
  Vec<tagGMDT_STORE_TOWER_FLOOR_ITEM, 5> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oVecItemShow, r.m_nBought, r.m_oVecItem))
};

// The arena's two stores, by their number in the packets and in CTblRankStore.
enum RankStore : Word { kDailyGoods = 1, kAchievementGoods = 2 };

struct tagGMPKG_RANK_STORE_DATA_REQ {
  static constexpr Word kId = GMPKG_RANK_STORE_DATA_REQ;
  Word m_nStore{};
  WIRE(c(r.m_nStore))
};

struct tagGMPKG_RANK_STORE_DATA_ACK {
  static constexpr Word kId = GMPKG_RANK_STORE_DATA_ACK;
  Int m_nResult{};
  Word m_nStore{};
  Vec<tagGMDT_STORE_RANK_ITEM, 100> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nStore, r.m_oVecItem))
};

struct tagGMPKG_RANK_STORE_BUY_REQ {
  static constexpr Word kId = GMPKG_RANK_STORE_BUY_REQ;
  Word m_nStore{}, m_nGoods{}, m_nCount{};
  WIRE(c(r.m_nStore, r.m_nGoods, r.m_nCount))
};

struct tagGMPKG_RANK_STORE_BUY_ACK {
  static constexpr Word kId = GMPKG_RANK_STORE_BUY_ACK;
  Int m_nResult{};
  Word m_nStore{}, m_nGoods{}, m_nCount{};
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemShow;
  WIRE(c(r.m_nResult, r.m_nStore, r.m_nGoods, r.m_nCount, r.m_nGold, r.m_nDiamond, r.m_oItemChange,
         r.m_oVecItemShow))
};

// The devil store.
struct tagGMPKG_DEVIL_STORE_DATA_REQ : EmptyReq<GMPKG_DEVIL_STORE_DATA_REQ> {};

struct tagGMPKG_DEVIL_STORE_DATA_ACK {
  static constexpr Word kId = GMPKG_DEVIL_STORE_DATA_ACK;
  Int m_nResult{}, m_nPoint{};
  Vec<tagGMDT_STORE_DEVIL_ITEM, 100> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nPoint, r.m_oVecItem))
};

struct tagGMPKG_DEVIL_STORE_BUY_REQ {
  static constexpr Word kId = GMPKG_DEVIL_STORE_BUY_REQ;
  Word m_nGoods{};
  Int m_nCount{};
  WIRE(c(r.m_nGoods, r.m_nCount))
};

struct tagGMPKG_DEVIL_STORE_BUY_ACK {
  static constexpr Word kId = GMPKG_DEVIL_STORE_BUY_ACK;
  Int m_nResult{};
  Word m_nGoods{};
  Int m_nBought{}, m_nPoint{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemShow;
  WIRE(c(r.m_nResult, r.m_nGoods, r.m_nBought, r.m_nPoint, r.m_oItemChange, r.m_oVecItemShow))
};

// Purple diamonds: gifts, and the exchange for diamonds.
struct tagGMPKG_ZIZUAN_GIFT_DATA_REQ : EmptyReq<GMPKG_ZIZUAN_GIFT_DATA_REQ> {};

struct tagGMPKG_ZIZUAN_GIFT_DATA_ACK {
  static constexpr Word kId = GMPKG_ZIZUAN_GIFT_DATA_ACK;
  Int m_nResult{};
  Vec<tagGMDT_ZIZUAN_GIFT, 50> m_oVecGift;
  Int m_nValue1{};
  WIRE(c(r.m_nResult, r.m_oVecGift, r.m_nValue1))
};

struct tagGMPKG_ZIZUAN_GIFT_BUY_REQ {
  static constexpr Word kId = GMPKG_ZIZUAN_GIFT_BUY_REQ;
  Byte m_nGift{};
  Int m_nCount{};
  WIRE(c(r.m_nGift, r.m_nCount))
};

struct tagGMPKG_ZIZUAN_GIFT_BUY_ACK {
  static constexpr Word kId = GMPKG_ZIZUAN_GIFT_BUY_ACK;
  Int m_nResult{}, m_nZiZuan{};
  Vec<tagGMDT_ZIZUAN_GIFT, 50> m_oVecGift;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_nResult, r.m_nZiZuan, r.m_oVecGift, r.m_oItemChange, r.m_oVecItem))
};

struct tagGMPKG_ZIZUAN_EXCHANGE_REQ {
  static constexpr Word kId = GMPKG_ZIZUAN_EXCHANGE_REQ;
  Int m_nCount{};
  WIRE(c(r.m_nCount))
};

struct tagGMPKG_ZIZUAN_EXCHANGE_ACK {
  static constexpr Word kId = GMPKG_ZIZUAN_EXCHANGE_ACK;
  Int m_nResult{}, m_nZiZuan{}, m_nValue1{}, m_nDiamond{};
  WIRE(c(r.m_nResult, r.m_nZiZuan, r.m_nValue1, r.m_nDiamond))
};

// The repository keeps an amount for each system, which can be bought.
struct tagGMPKG_REPO_DATA_REQ : EmptyReq<GMPKG_REPO_DATA_REQ, 1> {};

struct tagGMPKG_REPO_DATA_ACK {
  static constexpr Word kId = GMPKG_REPO_DATA_ACK;
  Int m_nResult{};
  Vec<tagGMDT_REPO, 50> m_oVecRepo;
  WIRE(c(r.m_nResult, r.m_oVecRepo))
};

struct tagGMPKG_REPO_REQ {
  static constexpr Word kId = GMPKG_REPO_REQ;
  Word m_nSystem{};
  Int m_nCount{};
  WIRE(c(r.m_nSystem, r.m_nCount))
};

struct tagGMPKG_REPO_ACK {
  static constexpr Word kId = GMPKG_REPO_ACK;
  Int m_nResult{};
  Vec<tagGMDT_REPO, 50> m_oVecRepo;
  WIRE(c(r.m_nResult, r.m_oVecRepo))
};

struct tagGMPKG_REPO_NTF : FlagNtf<GMPKG_REPO_NTF> {};
