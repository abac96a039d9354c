#include "features/activity/galaxy_treasure_data.h"

#include <algorithm>
#include <utility>

#include "net/packets/activity_kinds.h"
#include "tables/picks.h"

void GalaxyTreasureData::SetGalaxyTreasureData(const tagGMPKG_AMS_DATA_ACK& answer) {
  m_nActid = answer.m_oAct.m_nActivity;
  m_oData = answer;
  sortTasks();
}

void GalaxyTreasureData::UpdateLotteryData(const tagGMPKG_AMS_GALAXY_LOTTERY_ACK& answer) {
  m_oData.m_nLucky = answer.m_nLucky;
  m_oData.m_nValue4 = answer.m_nDrawn;
}

void GalaxyTreasureData::UpdateRewardData(const tagGMPKG_AMS_GALAXY_REWARD_ACK& answer) {
  m_oData.m_oVecIndex = answer.m_oVecIndex;
}

void GalaxyTreasureData::UpdateTaskData(const tagGMPKG_AMS_GALAXY_TASK_ACK& answer) {
  m_oData.m_oVecExchange = answer.m_oVecExchange;
  sortTasks();
}

// --- Draws ---

bool GalaxyTreasureData::IsTopPrize(const tagGMDT_ITEM_COUNT& item) const {
  const auto& prizes = GetPrizeList();
  return !prizes.empty() && prizes[0].m_nItem == item.m_nItem && prizes[0].m_nCount == item.m_nCount;
}

Int GalaxyTreasureData::getLuckyTotal() const {
  const Int divisor = GetActivity().m_oOp.m_nParameter;
  return divisor ? 10000 / divisor : 0;
}

bool GalaxyTreasureData::IsClaimed(const tagGMDT_ACT_ITEM_CFG& reward) const {
  return std::ranges::any_of(m_oData.m_oVecIndex, [&reward](const tagGMDT_AMS_INDEX& state) {
    return state.m_nIndex == reward.m_nIndex && state.m_nCount == 1;
  });
}

// --- Tasks ---

Int GalaxyTreasureData::GetProgress(const tagGMDT_ACT_TASK_CFG& task) const {
  const auto* const rule =
      tables::firstOf(m_oData.m_oVecRuleVars, &tagGMDT_AMS_RULE_VAR::m_nRule, task.m_nRule);
  return rule ? rule->m_nValue : 0;
}

GalaxyTreasureData::TaskState GalaxyTreasureData::GetState(const tagGMDT_ACT_TASK_CFG& task) const {
  const auto claims = [&task](const auto& made) {
    return made.m_nKey == task.m_nRule && made.m_nValue == task.m_nTarget;
  };
  const auto reaches = [&task](const auto& rule) {
    return rule.m_nRule == task.m_nRule && rule.m_nValue >= task.m_nTarget;
  };
  if (std::ranges::any_of(m_oData.m_oVecExchange, claims)) return kClaimed;
  return std::ranges::any_of(m_oData.m_oVecRuleVars, reaches) ? kFinished : kInProgress;
}

bool GalaxyTreasureData::CheckTaskRp() const {
  return !GetTaskList().empty() && GetState(GetTaskList()[0]) == kFinished;
}

void GalaxyTreasureData::sortTasks() {
  static constexpr Word kFirstRules[] = {72, 14};
  std::ranges::stable_sort(m_oData.m_oAct.m_oOp.m_oVecTaskCfg, {}, [this](const tagGMDT_ACT_TASK_CFG& task) {
    return std::pair(GetState(task), std::ranges::find(kFirstRules, task.m_nRule));
  });
}
