#pragma once
#include "net/records/item.h"
#include "net/wire/fields.h"

// A line-up: the plane flown, the mystery carried, the planes on the support slots; 0 for none.
struct tagGMDT_CHUZHAN_CONF {
  Word m_nPlane{}, m_nMystery{}, m_nSupport[12]{};
  WIRE(c(r.m_nPlane, r.m_nMystery, r.m_nSupport))
};

// The line-up with its level.
struct tagGMDT_CHUZHAN_BAG {
  tagGMDT_CHUZHAN_CONF m_oLineUp;
  Byte m_nLevel{};
  WIRE(c(r.m_oLineUp, r.m_nLevel))
};

// A line-up mix level-up.
struct tagGMDT_CHUZHAN_MIX_LEVELUP_OK {
  Byte m_nValue1{};
  Int m_nValue2{}, m_nValue3{};
  tagGMDT_ITEM_CHANGE m_oItemChange;
  WIRE(c(r.m_nValue1, r.m_nValue2, r.m_nValue3, r.m_oItemChange))
};
