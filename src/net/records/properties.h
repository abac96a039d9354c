#pragma once
#include "net/wire/fields.h"

// A fixed block of property values.
struct tagGMDT_ALL_PROP {
  Int m_nValue[107]{};
  WIRE(c(r.m_nValue))
};

// One property.
struct tagGMDT_PROP {
  Word m_nProp{};
  Int m_nValue{};
  WIRE(c(r.m_nProp, r.m_nValue))
};

// A property bag.
struct tagGMDT_PROP_BAG {
  Vec<tagGMDT_PROP, 50> m_oVecProps;
  WIRE(c(r.m_oVecProps))
};
