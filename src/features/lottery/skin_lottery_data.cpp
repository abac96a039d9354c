#include "features/lottery/skin_lottery_data.h"

#include <algorithm>
#include <utility>

#include "net/packets/activity_kinds.h"
#include "tables/picks.h"

static void SortCountTask(SkinLotteryData::Tasks& tasks, Int counter) {
  std::ranges::stable_sort(tasks, {}, [counter](const tagGMDT_ACT_CFG& task) {
    return std::pair(task.m_nTarget <= counter, task.m_nTarget);
  });
}

void SkinLotteryData::SetSkinLotteryData(const tagGMPKG_AMS_DATA_ACK& answer) {
  m_nActid = answer.m_oAct.m_nActivity;
  m_oData = answer;
  m_oVecRechargeTask.clear();
  m_oVecCostTask.clear();
  for (const tagGMDT_ACT_CFG& task : operation().m_oVecTenLotteryCfg)
    (task.m_nKind == 1 ? m_oVecRechargeTask : m_oVecCostTask).push_back(task);
  SortCountTask(m_oVecRechargeTask, GetRechargeNum());
  SortCountTask(m_oVecCostTask, GetCostNum());
}

void SkinLotteryData::RefreshSkinLotteryData(const tagGMPKG_AMS_SKIN_LOTTERY_ACK& answer) {
  m_oData.m_nValue2 = answer.m_nRecharged;
  m_oData.m_nValue3 = answer.m_nSpent;
  m_oData.m_nValue4 = answer.m_nDrawn;
  m_oData.m_nValue5 = answer.m_nEarned;
  m_oData.m_oVecIndex = answer.m_oVecIndex;
}

void SkinLotteryData::RefreshBaoxiangState(const tagGMPKG_AMS_SKIN_REWARD_ACK& answer) {
  for (tagGMDT_AMS_INDEX& state : m_oData.m_oVecIndex) {
    if (state.m_nIndex == answer.m_nIndex) state.m_nChestFlag = 1;
  }
}

tagGMDT_ACT_ITEM_CFG SkinLotteryData::GetLottery(size_t index) const {
  return index < GetSkinLotteryCount() ? operation().m_oVecItemCfg[index] : tagGMDT_ACT_ITEM_CFG();
}

tagGMDT_AMS_INDEX SkinLotteryData::GetLotteryState(size_t index) const {
  return index < m_oData.m_oVecIndex.size() ? m_oData.m_oVecIndex[index] : tagGMDT_AMS_INDEX();
}

Word SkinLotteryData::GetSkinIdByIndex(size_t index) const {
  const tagGMDT_ACT_ITEM_CFG lottery = GetLottery(index);
  return lottery.m_oVecItems.empty() ? 0 : lottery.m_oVecItems[0].m_nItem;
}

Int SkinLotteryData::GetRankScoreRuleByIndex(size_t place) const {
  using Rule = tagGMDT_ACT_RANK_REQUIRE;
  const Rule* const rule = tables::firstWithin<Rule>(operation().m_oVecRankRequire, &Rule::m_nFirstRank,
                                                     &Rule::m_nLastRank, int64_t(place + 1));
  return rule ? rule->m_nMinScore : GetRankLimitScore();
}
