#pragma once
#include "net/wire/fields.h"

// One entry of the activity list.
struct tagGMDT_ACT_TITLE {
  Dword m_nActivity{};
  Str<100> m_strName, m_strNameImg;
  Dword m_nValue1{}, m_nValue2{}, m_nOrder{};
  Byte m_nNewFlag{};
  WIRE(c(r.m_nActivity, r.m_strName, r.m_strNameImg, r.m_nValue1, r.m_nValue2, r.m_nOrder, r.m_nNewFlag))
};

// How often one action or tier of an activity has been done.
struct tagGMDT_AMS_JOIN {
  Byte m_nIndex{};
  Int m_nCount{};
  WIRE(c(r.m_nIndex, r.m_nCount))
};

// One exchange or claim already made.
struct tagGMDT_AMS_EXCHANGE {
  Word m_nKey{};
  Int m_nValue{};
  WIRE(c(r.m_nKey, r.m_nValue))
};

// The state of one indexed entry.
struct tagGMDT_AMS_INDEX {
  Byte m_nIndex{};
  Word m_nCount{};
  Byte m_nChestFlag{};
  WIRE(c(r.m_nIndex, r.m_nCount, r.m_nChestFlag))
};

// The player's current value of one rule of the activity.
struct tagGMDT_AMS_RULE_VAR {
  Word m_nRule{};
  Int m_nValue{};
  WIRE(c(r.m_nRule, r.m_nValue))
};

// One entry of an activity ranking.
struct tagGMDT_AMS_RANK_MEMBER {
  Dword m_nRank{};  // 4294967295 for none
  Word m_nHead{};
  Str<32> m_strRoleName;
  Int m_nScore{}, m_nCombat{}, m_nDayScore{};
  Word m_nTitle{};
  WIRE(c(r.m_nRank, r.m_nHead, r.m_strRoleName, r.m_nScore, r.m_nCombat, r.m_nDayScore, r.m_nTitle))
};

// The id of the running activity of one type.
struct tagGMPKG_AMS_TYPE_ACTID {
  Byte m_nKind{};
  Dword m_nActivity{};
  WIRE(c(r.m_nKind, r.m_nActivity))
};

// The lucky chest's progress.
struct tagGMDT_AMS_OUQI_BAG {
  Int m_nPoint{}, m_nPoolFlag{};
  WIRE(c(r.m_nPoint, r.m_nPoolFlag))
};
