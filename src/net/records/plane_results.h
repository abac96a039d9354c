#pragma once
#include "net/records/item.h"
#include "net/records/plane.h"
#include "net/wire/fields.h"

// A plane activated.
struct tagGMDT_MEMBER_ACTIVE_OK {
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  tagGMDT_MEMBER m_oPlane;
  WIRE(c(r.m_nGold, r.m_nDiamond, r.m_oItemChange, r.m_oPlane))
};

// A plane levelled with experience items.
struct tagGMDT_MEMBER_LEVELUP_OK {
  tagGMDT_MEMBER m_oPlane;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_oPlane, r.m_oItemChange))
};

// A plane's quality raised.
struct tagGMDT_MEMBER_QUALITYUP_OK {
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_MEMBER m_oPlane;
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nGold, r.m_nDiamond, r.m_oPlane, r.m_oItemChange))
};

// A plane equipment piece put on.
struct tagGMDT_MEMBER_EQUIP_PUTON_OK {
  Word m_nPlane{};
  tagGMDT_ITEM m_oWorn, m_oBagItem;
  WIRE(c(r.m_nPlane, r.m_oWorn, r.m_oBagItem))
};

// A plane equipment piece taken off.
struct tagGMDT_MEMBER_EQUIP_PUTOFF_OK {
  Word m_nPlane{};
  Byte m_nPosition{};
  tagGMDT_ITEM m_oItem;
  WIRE(c(r.m_nPlane, r.m_nPosition, r.m_oItem))
};

// A plane equipment piece's quality raised.
struct tagGMDT_MEMBER_EQUIP_QUALITYUP_OK {
  Word m_nPlane{};
  tagGMDT_ITEM m_oItem;
  Int m_nGold{}, m_nDiamond{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nPlane, r.m_oItem, r.m_nGold, r.m_nDiamond, r.m_oItemChange))
};

// A plane equipment piece levelled.
struct tagGMDT_MEMBER_EQUIP_LEVELUP_OK {
  Word m_nPlane{}, m_nGainLevel{};
  tagGMDT_ITEM m_oItem;
  Int m_nGold{};
  WIRE(c(r.m_nPlane, r.m_nGainLevel, r.m_oItem, r.m_nGold))
};
