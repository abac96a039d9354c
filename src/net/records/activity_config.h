#pragma once
#include "net/wire/fields.h"

// One condition of a tier.
struct tagGMDT_ACT_RULE {
  Word m_nRule{};
  Str<100> m_strCompare;
  Int m_nBound{}, m_nValue1{};
  WIRE(c(r.m_nRule, r.m_strCompare, r.m_nBound, r.m_nValue1))
};

// The conditions of one tier.
struct tagGMDT_ACT_RULE_CFG {
  Vec<tagGMDT_ACT_RULE, 999> m_oVecRuleList;
  WIRE(c(r.m_oVecRuleList))
};

// An item with a count.
struct tagGMDT_ACT_ITEM {
  Word m_nItem{};
  Int m_nCount{}, m_nWorth{};
  WIRE(c(r.m_nItem, r.m_nCount, r.m_nWorth))
};

// An entry of a draw pool.
struct tagGMDT_ACT_ITEM_PROB {
  Word m_nItem{};
  Int m_nCount{};
  Int m_nProbability{};  // in hundredths of a percent
  Int m_nShownValue{}, m_nValue2{};
  WIRE(c(r.m_nItem, r.m_nCount, r.m_nProbability, r.m_nShownValue, r.m_nValue2))
};

// One tier of a point or reward ladder.
struct tagGMDT_ACT_FEN_CFG {
  Int m_nLimit{};
  Vec<tagGMDT_ACT_ITEM, 999> m_oVecItems;
  Vec<tagGMDT_ACT_ITEM_PROB, 999> m_oVecItemProbs;
  WIRE(c(r.m_nLimit, r.m_oVecItems, r.m_oVecItemProbs))
};

// The rewards of a rank range.
struct tagGMDT_ACT_RANK_CFG {
  Word m_nFirstRank{}, m_nLastRank{};
  Vec<tagGMDT_ACT_ITEM, 999> m_oVecItems;
  WIRE(c(r.m_nFirstRank, r.m_nLastRank, r.m_oVecItems))
};

// The entry conditions of the ranking.
struct tagGMDT_ACT_RANK_LIMIT {
  Int m_nMinScore{};
  Word m_nCondition2{};
  Byte m_nCondition3{};
  WIRE(c(r.m_nMinScore, r.m_nCondition2, r.m_nCondition3))
};

// One step of the vast-treasure ladder.
struct tagGMDT_ACT_VAST_CFG {
  Int m_nTarget{};
  Word m_nDraws{};
  WIRE(c(r.m_nTarget, r.m_nDraws))
};

// One exchange offer.
struct tagGMDT_ACT_EXCHANGE_CFG {
  Word m_nItem{};
  Int m_nCount{}, m_nLimit{}, m_nPrice{};
  WIRE(c(r.m_nItem, r.m_nCount, r.m_nLimit, r.m_nPrice))
};

// A recharge or spending task of the skin lottery.
struct tagGMDT_ACT_CFG {
  Byte m_nKind{};  // 1 recharge, else spending
  Int m_nTarget{};
  Word m_nDraws{};
  WIRE(c(r.m_nKind, r.m_nTarget, r.m_nDraws))
};

// The score that a rank range requires.
struct tagGMDT_ACT_RANK_REQUIRE {
  Word m_nFirstRank{}, m_nLastRank{};
  Int m_nMinScore{};
  WIRE(c(r.m_nFirstRank, r.m_nLastRank, r.m_nMinScore))
};

// One entry of a lottery or of a cumulative reward list.
struct tagGMDT_ACT_ITEM_CFG {
  Byte m_nIndex{};
  Int m_nTarget{};
  Vec<tagGMDT_ACT_ITEM, 999> m_oVecItems;
  Vec<tagGMDT_ACT_ITEM_PROB, 999> m_oVecItemProbs;
  WIRE(c(r.m_nIndex, r.m_nTarget, r.m_oVecItems, r.m_oVecItemProbs))
};

// Ranking timing.
struct tagGMDT_ACT_AMS_RANK_CFG {
  Dword m_nValue1{}, m_nShowDay{};
  WIRE(c(r.m_nValue1, r.m_nShowDay))
};

// One direct-purchase tier.
struct tagGMDT_ACT_FEN_DIRECT_CFG {
  Str<100> m_strDirectName;
  Word m_nRecharge{};
  Int m_nLimit{};
  Vec<tagGMDT_ACT_ITEM, 999> m_oVecItems;
  WIRE(c(r.m_strDirectName, r.m_nRecharge, r.m_nLimit, r.m_oVecItems))
};

// One task.
struct tagGMDT_ACT_TASK_CFG {
  Word m_nRule{};
  Int m_nTarget{};
  Vec<tagGMDT_ACT_ITEM, 999> m_oVecItems;
  WIRE(c(r.m_nRule, r.m_nTarget, r.m_oVecItems))
};

// What the activity does.
struct tagGMDT_ACT_OP_CFG {
  Str<100> m_strOp;
  Vec<tagGMDT_ACT_ITEM, 999> m_oVecItems;
  Vec<tagGMDT_ACT_ITEM_PROB, 999> m_oVecItemProbs;
  Vec<tagGMDT_ACT_FEN_CFG, 999> m_oVecFenCfg;
  Vec<tagGMDT_ACT_RANK_CFG, 999> m_oVecRankCfg;
  tagGMDT_ACT_RANK_LIMIT m_oRankLimit;
  Word m_nRecharge{};
  Vec<tagGMDT_ACT_VAST_CFG, 999> m_oVecVastCfg;
  Int m_nParameter{};
  Vec<tagGMDT_ACT_EXCHANGE_CFG, 999> m_oVecExchangeCfg;
  Dword m_nValue1{};
  Vec<tagGMDT_ACT_RANK_CFG, 999> m_oVecDayRankCfg, m_oVecAllDayRankCfg, m_oVecAllRankCfg;
  Vec<tagGMDT_ACT_CFG, 999> m_oVecTenLotteryCfg;
  Vec<tagGMDT_ACT_RANK_REQUIRE, 999> m_oVecRankRequire;
  Vec<tagGMDT_ACT_ITEM_CFG, 999> m_oVecItemCfg;
  tagGMDT_ACT_AMS_RANK_CFG m_oRankTime;
  Vec<tagGMDT_ACT_FEN_DIRECT_CFG, 999> m_oVecFenDirectCfg;
  Vec<tagGMDT_ACT_TASK_CFG, 999> m_oVecTaskCfg;
  WIRE(c(r.m_strOp, r.m_oVecItems, r.m_oVecItemProbs, r.m_oVecFenCfg, r.m_oVecRankCfg, r.m_oRankLimit,
         r.m_nRecharge, r.m_oVecVastCfg, r.m_nParameter, r.m_oVecExchangeCfg, r.m_nValue1, r.m_oVecDayRankCfg,
         r.m_oVecAllDayRankCfg, r.m_oVecAllRankCfg, r.m_oVecTenLotteryCfg, r.m_oVecRankRequire,
         r.m_oVecItemCfg, r.m_oRankTime, r.m_oVecFenDirectCfg, r.m_oVecTaskCfg))
};

// The price of one tier.
struct tagGMDT_ACT_COST_CFG {
  Vec<tagGMDT_ACT_ITEM, 999> m_oVecItems;
  WIRE(c(r.m_oVecItems))
};

// One activity.
struct tagGMDT_ACT {
  Dword m_nActivity{};
  Byte m_nKind{};
  Str<100> m_strName;
  Str<500> m_strDesc;
  Str<100> m_strNameImg;
  Dword m_nStartTime{}, m_nEndTime{};
  Byte m_nLimitKind{};  // 3 for no limit
  Int m_nJoinLimit{}, m_nGoal{}, m_nProgress{};
  Byte m_nValue1{};
  tagGMDT_ACT_OP_CFG m_oOp;
  Vec<tagGMDT_ACT_RULE_CFG, 999> m_oVecShowCfg, m_oVecRuleCfg;
  Byte m_nFreeFlag{};
  Vec<tagGMDT_ACT_COST_CFG, 999> m_oVecCostCfg;
  Dword m_nValue2{}, m_nValue3{};
  Str<100> m_strBanner;
  WIRE(c(r.m_nActivity, r.m_nKind, r.m_strName, r.m_strDesc, r.m_strNameImg, r.m_nStartTime, r.m_nEndTime,
         r.m_nLimitKind, r.m_nJoinLimit, r.m_nGoal, r.m_nProgress, r.m_nValue1, r.m_oOp, r.m_oVecShowCfg,
         r.m_oVecRuleCfg, r.m_nFreeFlag, r.m_oVecCostCfg, r.m_nValue2, r.m_nValue3, r.m_strBanner))
};
