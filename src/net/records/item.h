#pragma once
#include "net/records/properties.h"
#include "net/wire/fields.h"

// An item and a count.
struct tagGMDT_ITEM_COUNT {
  Word m_nItem{};
  Int m_nCount{};
  WIRE(c(r.m_nItem, r.m_nCount))
};

// State of a plane-equipment item.
struct tagGMDT_MEMBER_EQUIP {
  Word m_nLevel{};
  Int m_nWorth{};  // in gold, on top of the item's selling price
  Word m_nStar{};
  Int m_nStarExp{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecReturnItem;
  Word m_nRefineLevel{}, m_nRefined{};
  WIRE(c(r.m_nLevel, r.m_nWorth, r.m_nStar, r.m_nStarExp, r.m_oVecReturnItem, r.m_nRefineLevel, r.m_nRefined))
};

// State of a mount item.
struct tagGMDT_GUAZAI {
  Word m_nLevel{};
  Int m_nExp{};
  Word m_nStar{};
  Int m_nStarExp{};
  Vec<tagGMDT_PROP, 50> m_oVecStarProps;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecReturnItem;
  Word m_nAwakeLevel{};
  Int m_nAwakeExp{};
  WIRE(c(r.m_nLevel, r.m_nExp, r.m_nStar, r.m_nStarExp, r.m_oVecStarProps, r.m_oVecReturnItem,
         r.m_nAwakeLevel, r.m_nAwakeExp))
};

// State of a mystery-equipment item.
struct tagGMDT_MYSTERY_EQUIP {
  Word m_nLevel{}, m_nStar{};
  Int m_nStarExp{}, m_nValue1{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecReturnItem;
  WIRE(c(r.m_nLevel, r.m_nStar, r.m_nStarExp, r.m_nValue1, r.m_oVecReturnItem))
};

// One bag entry. Only the part that its kind names is on the wire.
struct tagGMDT_ITEM {
  static constexpr Byte kEquip = 9, kMount = 53, kMystery = 69;
  Word m_nSlot{}, m_nItem{};
  Byte m_nKind{};
  Word m_nCount{};  // in a change, 0 empties the slot
  tagGMDT_MEMBER_EQUIP m_oEquip;
  tagGMDT_GUAZAI m_oMount;
  tagGMDT_MYSTERY_EQUIP m_oMystery;
  WIRE(c(r.m_nSlot, r.m_nItem, r.m_nKind, r.m_nCount) && (r.m_nKind != kEquip || c(r.m_oEquip)) &&
       (r.m_nKind != kMount || c(r.m_oMount)) && (r.m_nKind != kMystery || c(r.m_oMystery)))
};

// A bag slot with a count.
struct tagGMDT_ITEM_SLOT {
  Word m_nSlot{}, m_nCount{};
  WIRE(c(r.m_nSlot, r.m_nCount))
};

// The player's item bag.
struct tagGMDT_ITEM_BAG {
  Word m_nValue1{};
  Vec<tagGMDT_ITEM, 999> m_oVecItems;
  WIRE(c(r.m_nValue1, r.m_oVecItems))
};

// The bag entries that an answer changed.
struct tagGMDT_ITEM_CHANGE {
  Vec<tagGMDT_ITEM, 999> m_oVecItems;
  WIRE(c(r.m_oVecItems))
};

// The mounts fitted, one per mount position.
struct tagGMDT_GUAZAI_BAG {
  Vec<tagGMDT_ITEM, 4> m_oVecGuaZais;
  WIRE(c(r.m_oVecGuaZais))
};

// An item compose.
struct tagGMDT_ITEM_COMPOSE_OK {
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nGold, r.m_nDiamond, r.m_oItemChange))
};

// A purchase of compose material.
struct tagGMDT_ITEM_COMPOSE_BUY_OK {
  Int m_nDiamond{};
  Word m_nBought{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecBuyItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nDiamond, r.m_nBought, r.m_oVecBuyItem, r.m_oItemChange))
};

// One physical-prize entry of the red-packet activity.
struct tagGMDT_REAL_ITEM {
  Word m_nItem{};
  Int m_nCount{};
  Dword m_nTime{};
  Str<100> m_strDesc;
  WIRE(c(r.m_nItem, r.m_nCount, r.m_nTime, r.m_strDesc))
};

// One entry of a timed-item answer.
struct tagGMDT_LIFE_ITEM {
  Word m_nValue1{};
  Int m_nValue2{};
  Dword m_nValue3{};
  WIRE(c(r.m_nValue1, r.m_nValue2, r.m_nValue3))
};
