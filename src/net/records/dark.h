#pragma once
#include "net/records/item.h"
#include "net/records/properties.h"
#include "net/wire/fields.h"

// The whole dark-hunting state.
struct tagGMDT_DARK_BAG {
  Word m_nTechLevel{};
  Vec<Byte, 9> m_oVecDarkTech;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecDarkItems;
  Int m_nPoint{};
  Byte m_nFought{}, m_nRefreshed{};
  Word m_nBoss{};
  Byte m_nValue1{}, m_nDrawn{};
  WIRE(c(r.m_nTechLevel, r.m_oVecDarkTech, r.m_oVecDarkItems, r.m_nPoint, r.m_nFought, r.m_nRefreshed,
         r.m_nBoss, r.m_nValue1, r.m_nDrawn))
};

// The start of a dark-hunting battle.
struct tagGMDT_DARK_START_BATTLE_OK {
  Word m_nBoss{};
  Dword m_nSeed{};
  tagGMDT_PROP_BAG m_oPropBag;
  WIRE(c(r.m_nBoss, r.m_nSeed, r.m_oPropBag))
};

// The end of a dark-hunting battle.
struct tagGMDT_DARK_END_BATTLE_OK {
  Byte m_nValue1{}, m_nDrawState{}, m_nDrawn{}, m_nFought{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemGet, m_oVecItemChange;
  WIRE(c(r.m_nValue1, r.m_nDrawState, r.m_nDrawn, r.m_nFought, r.m_oVecItemGet, r.m_oVecItemChange))
};

// A draw after a battle.
struct tagGMDT_DARK_BATTLE_DRAW_OK {
  Byte m_nDrawState{}, m_nDrawn{};
  Int m_nDiamond{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemGet, m_oVecItemChange;
  WIRE(c(r.m_nDrawState, r.m_nDrawn, r.m_nDiamond, r.m_oVecItemGet, r.m_oVecItemChange))
};

// A sweep of the current boss.
struct tagGMDT_DARK_SAODANG_OK {
  Byte m_nDrawState{}, m_nDrawn{}, m_nFought{};
  Int m_nDiamond{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemGet, m_oVecItemChange;
  WIRE(c(r.m_nDrawState, r.m_nDrawn, r.m_nFought, r.m_nDiamond, r.m_oVecItemGet, r.m_oVecItemChange))
};

// A draw after a sweep.
struct tagGMDT_DARK_SAODANG_DRAW_OK : tagGMDT_DARK_BATTLE_DRAW_OK {};

// The boss refreshed.
struct tagGMDT_DARK_REFRESH_BOSS_OK {
  Word m_nBoss{};
  Byte m_nRefreshed{};
  Int m_nDiamond{};
  WIRE(c(r.m_nBoss, r.m_nRefreshed, r.m_nDiamond))
};

// An item of the dark store bought.
struct tagGMDT_DARK_BUY_ITEM_OK {
  Word m_nItem{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemChange;
  Int m_nPoint{};
  WIRE(c(r.m_nItem, r.m_oVecItemChange, r.m_nPoint))
};

// Items of the dark bag sold.
struct tagGMDT_DARK_SELL_ITEM_OK {
  Int m_nPoint{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemChange;
  WIRE(c(r.m_nPoint, r.m_oVecItemChange))
};

// A technology entry activated.
struct tagGMDT_DARK_ACTIVE_TECH_OK {
  Word m_nTechLevel{};
  Byte m_nDoneFlag{}, m_nTech{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItemChange;
  WIRE(c(r.m_nTechLevel, r.m_nDoneFlag, r.m_nTech, r.m_oVecItemChange))
};
