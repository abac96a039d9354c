#pragma once
#include "net/records/item.h"
#include "net/wire/fields.h"

// One interstellar patrol task.
struct tagGMDT_PATROL_TASK {
  Word m_nTask{};
  Word m_nPlane{};  // 0 while idle
  Dword m_nEndTime{};
  WIRE(c(r.m_nTask, r.m_nPlane, r.m_nEndTime))
};

// The patrol state.
struct tagGMDT_PATROL_BAG {
  Word m_nRefreshed{};
  Byte m_nBought{};
  Vec<tagGMDT_PATROL_TASK, 3> m_oVecTask;
  WIRE(c(r.m_nRefreshed, r.m_nBought, r.m_oVecTask))
};

// One kind of chest or key held.
struct tagGMDT_EXPLORE_CHEST {
  Word m_nItem{};
  Int m_nCount{};
  WIRE(c(r.m_nItem, r.m_nCount))
};

// The exploration state.
struct tagGMDT_EXPLORE_BAG {
  Byte m_nArea{};
  Word m_nProgress{}, m_nStamina{};
  Dword m_nRecoverTime{};  // of the next point
  Dword m_nGemEndTime{};
  Word m_nGemSearched{};
  Vec<tagGMDT_EXPLORE_CHEST, 6> m_oVecChest;
  WIRE(c(r.m_nArea, r.m_nProgress, r.m_nStamina, r.m_nRecoverTime, r.m_nGemEndTime, r.m_nGemSearched,
         r.m_oVecChest))
};

// A reward of values after an exploration step.
struct tagGMDT_EXPLORE_REWARD_VALUE {
  Byte m_nMultiple{};
  Int m_nFirstAmount{}, m_nSecondAmount{}, m_nGold{};
  WIRE(c(r.m_nMultiple, r.m_nFirstAmount, r.m_nSecondAmount, r.m_nGold))
};

// A reward of items after an exploration step.
struct tagGMDT_EXPLORE_REWARD_ITEM {
  tagGMDT_ITEM_CHANGE m_oItemChange;
  Vec<tagGMDT_ITEM_COUNT, 999> m_oVecItem;
  WIRE(c(r.m_oItemChange, r.m_oVecItem))
};
