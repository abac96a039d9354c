#pragma once
#include "net/records/item.h"
#include "net/records/line_up.h"
#include "net/records/properties.h"
#include "net/wire/fields.h"

// The state of one camp.
struct tagGMDT_HEROCAMP {
  Word m_nCamp{};
  Byte m_nUsed{}, m_nBought{};
  WIRE(c(r.m_nCamp, r.m_nUsed, r.m_nBought))
};

// The whole hero-campaign state.
struct tagGMDT_HEROCAMP_BAG {
  Word m_nStamina{};
  Byte m_nBought{};
  Word m_nBestCamp{};
  Vec<tagGMDT_HEROCAMP, 1000> m_oVecCamps;
  WIRE(c(r.m_nStamina, r.m_nBought, r.m_nBestCamp, r.m_oVecCamps))
};

// The start of a hero-campaign battle.
struct tagGMDT_HEROCAMP_BEGIN_OK {
  Byte m_nCamp{};
  Dword m_nSeed{};
  tagGMDT_CHUZHAN_CONF m_oLineUp;
  tagGMDT_PROP_BAG m_oPropBag;
  WIRE(c(r.m_nCamp, r.m_nSeed, r.m_oLineUp, r.m_oPropBag))
};

// The rewards of a won hero-campaign battle.
struct tagGMDT_HEROCAMP_WIN {
  Byte m_nUsed{};
  Word m_nStamina{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  Byte m_nFirstFlag{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecFirstRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Int m_nGainGold{}, m_nValue1{};
  WIRE(c(r.m_nUsed, r.m_nStamina, r.m_oVecRewardItem, r.m_nFirstFlag, r.m_oVecFirstRewardItem,
         r.m_oItemChange, r.m_nGainGold, r.m_nValue1))
};

// The answer to the end of a hero-campaign battle.
struct tagGMDT_HEROCAMP_RESULT_OK {
  Byte m_nOutcome{};
  Word m_nCamp{};
  tagGMDT_HEROCAMP_WIN m_oWin;
  WIRE(c(r.m_nOutcome, r.m_nCamp) && (r.m_nOutcome != 1 || c(r.m_oWin)))
};

// A revive bought during a hero-campaign battle.
struct tagGMDT_HEROCAMP_REVIVE_OK {
  Byte m_nValue1{};
  Int m_nValue2{};
  WIRE(c(r.m_nValue1, r.m_nValue2))
};

// The sweep of a passed camp.
struct tagGMDT_HEROCAMP_SAODANG_OK {
  Word m_nCamp{}, m_nStamina{};
  Byte m_nUsed{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Int m_nGainGold{}, m_nValue1{};
  WIRE(c(r.m_nCamp, r.m_nStamina, r.m_nUsed, r.m_oVecRewardItem, r.m_oItemChange, r.m_nGainGold, r.m_nValue1))
};

// A camp's chest opened.
struct tagGMDT_HEROCHEST_OPEN_OK {
  Word m_nCamp{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecRewardItem;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nCamp, r.m_oVecRewardItem, r.m_oItemChange))
};

// Extra challenges of a camp bought.
struct tagGMDT_HEROCAMP_BUYCOUNT_OK {
  Word m_nCamp{};
  Byte m_nBought{}, m_nUsed{};
  Int m_nDiamond{};
  WIRE(c(r.m_nCamp, r.m_nBought, r.m_nUsed, r.m_nDiamond))
};

// Stamina bought.
struct tagGMDT_HEROCAMP_BUYSP_OK {
  Word m_nStamina{};
  Byte m_nBought{};
  Int m_nDiamond{};
  WIRE(c(r.m_nStamina, r.m_nBought, r.m_nDiamond))
};
