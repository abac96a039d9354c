#pragma once
#include "net/records/item.h"
#include "net/records/properties.h"
#include "net/wire/fields.h"

// One player that can be robbed.
struct tagGMDT_NEBULA_USR_TO_ROB {
  Byte m_nRobotFlag{}, m_nGrade{};
  Str<32> m_strRoleName;
  Word m_nLevel{};
  Int m_nCombat{};
  Word m_nValue1{};
  Vec<Word, 4> m_oVecGuaZais;
  Word m_nHead{};
  WIRE(c(r.m_nRobotFlag, r.m_nGrade, r.m_strRoleName, r.m_nLevel, r.m_nCombat, r.m_nValue1, r.m_oVecGuaZais,
         r.m_nHead))
};

// One candidate list.
struct tagGMDT_NEBULA_ROB_LIST {
  Byte m_nKind{};  // of material, from 1
  Vec<tagGMDT_NEBULA_USR_TO_ROB, 6> m_oVecRobList;
  WIRE(c(r.m_nKind, r.m_oVecRobList))
};

// The energy bag.
struct tagGMDT_NEBULA_BAG {
  Word m_nEnergy{};
  Byte m_nBought{};
  WIRE(c(r.m_nEnergy, r.m_nBought))
};

// The result of mining.
struct tagGMDT_NEBULA_MINE_OK {
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_oVecGetItems, r.m_oItemChange))
};

// A chest opened.
struct tagGMDT_NEBULA_OPENCHEST_OK {
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Int m_nDiamond{}, m_nZiZuan{};
  WIRE(c(r.m_oVecGetItems, r.m_oItemChange, r.m_nDiamond, r.m_nZiZuan))
};

// The result of a rob.
struct tagGMDT_NEBULA_ROB_OK {
  Byte m_nOutcome{};
  Word m_nItem{};
  Int m_nCount{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  tagGMDT_NEBULA_ROB_LIST m_oRobList;
  Word m_nEnergy{};
  tagGMDT_PROP_BAG m_oPropBag;
  WIRE(c(r.m_nOutcome, r.m_nItem, r.m_nCount, r.m_oItemChange, r.m_oRobList, r.m_nEnergy, r.m_oPropBag))
};

// A candidate list refreshed for diamonds.
struct tagGMDT_NEBULA_ROB_LIST_REFRESH_OK {
  tagGMDT_NEBULA_ROB_LIST m_oRobList;
  Int m_nDiamond{};
  WIRE(c(r.m_oRobList, r.m_nDiamond))
};

// A candidate list asked for.
struct tagGMDT_NEBULA_ROB_LIST_OK {
  tagGMDT_NEBULA_ROB_LIST m_oRobList;
  WIRE(c(r.m_oRobList))
};

// Energy bought.
struct tagGMDT_NEBULA_BUYENERGY_OK {
  Word m_nEnergy{};
  Byte m_nBought{};
  Int m_nDiamond{};
  WIRE(c(r.m_nEnergy, r.m_nBought, r.m_nDiamond))
};
