/*
 * Carries the leader's honour and the player's titles as wire records, with the small entry
 * records nested in the two bags; each WIRE list names the fields in wire order, so both ends must
 * agree on it.
 */
#pragma once
#include "net/records/properties.h"
#include "net/wire/fields.h"

// One commander post of the honour bag.
struct tagGMDT_TONGSHUAI {
  // Sent with each entry, so a reader need not infer the post from its place in the list.
  Byte m_nPost{};
  Word m_nLevel{};
  WIRE(c(r.m_nPost, r.m_nLevel))
};

// The leader's honour.
struct tagGMDT_HONOR_BAG {
  Int m_nHonor{};
  Byte m_nHonorRank{};
  Int m_nHonorExp{};
  Vec<Byte, 3> m_oVecGiven;
  Vec<tagGMDT_PROP, 50> m_oVecProps;
  Vec<tagGMDT_TONGSHUAI, 3> m_oVecTongShuai;
  WIRE(c(r.m_nHonor, r.m_nHonorRank, r.m_nHonorExp, r.m_oVecGiven, r.m_oVecProps, r.m_oVecTongShuai))
};

struct tagGMDT_TITLE_VAR {
  Byte m_nValue1{};
  Dword m_nValue2{};
  WIRE(c(r.m_nValue1, r.m_nValue2))
};

// One title's state.
struct tagGMDT_TITLE_DETAIL_VAR {
  Word m_nTitle{};
  Byte m_nState{};
  WIRE(c(r.m_nTitle, r.m_nState))
};

struct tagGMDT_TITLE_TIME {
  Word m_nTitle{};
  Dword m_nValue2{};
  Byte m_nValue3{};
  WIRE(c(r.m_nTitle, r.m_nValue2, r.m_nValue3))
};

// The player's titles.
struct tagGMDT_TITLE_BAG {
  Word m_nTitle{};
  Vec<Word, 999> m_oVecTitleActivated;
  Vec<tagGMDT_TITLE_TIME, 999> m_oVecTitleTime;
  WIRE(c(r.m_nTitle, r.m_oVecTitleActivated, r.m_oVecTitleTime))
};
