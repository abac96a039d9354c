#pragma once
#include "net/records/item.h"
#include "net/records/leader.h"
#include "net/wire/fields.h"

// A leader equipment piece strengthened.
struct tagGMDT_LEADEREQUIP_QIANGHUA_OK {
  Byte m_nValue1{};
  Int m_nGold{}, m_nValue2{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  tagGMDT_LEADEREQUIP m_oLeaderEquip;
  WIRE(c(r.m_nValue1, r.m_nGold, r.m_nValue2, r.m_oItemChange, r.m_oLeaderEquip))
};

// A leader equipment piece put on.
struct tagGMDT_LEADEREQUIP_PUTON_OK {
  tagGMDT_LEADEREQUIP m_oLeaderEquip;
  tagGMDT_ITEM m_oItem;
  WIRE(c(r.m_oLeaderEquip, r.m_oItem))
};

// A gem set into leader equipment.
struct tagGMDT_LEADEREQUIP_EMBED_OK {
  Byte m_nValue1{}, m_nValue2{};
  Word m_nValue3{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nValue1, r.m_nValue2, r.m_nValue3, r.m_oItemChange))
};

// A gem composed and set into leader equipment.
struct tagGMDT_LEADEREQUIP_COMPOSE_EMBED_OK {
  Byte m_nPart{}, m_nPosition{};
  Word m_nGem{};
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nPart, r.m_nPosition, r.m_nGem, r.m_nGold, r.m_nDiamond, r.m_oItemChange))
};

// A piece put on.
struct tagGMDT_ROLEEQUIP_PUTON_OK {
  tagGMDT_ROLEEQUIP m_oWorn, m_oBagChange;
  WIRE(c(r.m_oWorn, r.m_oBagChange))
};

// A piece taken off.
struct tagGMDT_ROLEEQUIP_PUTOFF_OK {
  Word m_nPosition{};
  tagGMDT_ROLEEQUIP m_oBagChange;
  WIRE(c(r.m_nPosition, r.m_oBagChange))
};

// Comprehension raised.
struct tagGMDT_ROLEEQUIP_LINGWU_OK {
  Word m_nComprehensionLevel{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Int m_nGold{}, m_nDiamond{};
  WIRE(c(r.m_nComprehensionLevel, r.m_oItemChange, r.m_nGold, r.m_nDiamond))
};

// Pieces decomposed.
struct tagGMDT_ROLEEQUIP_SPLIT_OK {
  Int m_nDiamond{};
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecGetItems;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ROLEEQUIP, 999> m_oVecOffEquips;
  WIRE(c(r.m_nDiamond, r.m_oVecGetItems, r.m_oItemChange, r.m_oVecOffEquips))
};

// A piece composed from materials.
struct tagGMDT_ROLEEQUIP_COMPOSE_OK {
  Int m_nGold{}, m_nDiamond{};
  Word m_nEquip{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nGold, r.m_nDiamond, r.m_nEquip, r.m_oItemChange))
};

// The gem of a position upgraded.
struct tagGMDT_ROLEEQUIP_GEM_UPGRADE_OK {
  Word m_nPosition{};
  Byte m_nGemLevel{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nPosition, r.m_nGemLevel, r.m_oItemChange))
};

// Gems composed.
struct tagGMDT_ROLEEQUIP_GEM_COMPOSE_OK {
  Byte m_nDoneFlag{};
  Word m_nValue1{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nDoneFlag, r.m_nValue1, r.m_oItemChange))
};

// A position strengthened.
struct tagGMDT_ROLEEQUIP_QIANGHUA_OK {
  Word m_nPosition{}, m_nLevel{};
  Int m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nPosition, r.m_nLevel, r.m_nDiamond, r.m_oItemChange))
};
