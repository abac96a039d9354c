#include "features/tasks/task_rules.h"

#include "features/campaign/hero_campaign_data.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/shortcuts.h"
#include "features/endless/endless_battle_data.h"
#include "features/tower/boss_tower_data.h"
#include "model/campaign_data.h"
#include "model/daily_data.h"
#include "tables/picks.h"

// --- Daily tasks ---

float GetActivePercent(int active) {
  const double way = active <= 30   ? active * 1.25
                     : active <= 50 ? (active - 30) * 1.875 + 37.5
                                    : (active - 50) * 0.75 + 75;
  return PercentOf(int64_t(way), 150);
}

std::vector<Word> GetCollectableTasks() {
  std::vector<Word> tasks = daily().GetDailyIDs();
  std::erase_if(tasks, [](Word task) {
    if (IsStaminaTask(task)) return daily().CheckTimeDrawCondition(task) != 1;
    return !daily().CheckVarCondition(task) || player().m_nLevel < g_oTblDaily.Get(task)->Level;
  });
  return tasks;
}

std::string GetRewardText(std::span<const tagSTblItemCount> rewards, const std::string& between) {
  std::string text;
  for (const auto& [item, count] : rewards)
    text +=
        Format("%s*%d%s%s", ItemName(item), count, item == kItemGoldMyriad ? GetStr(4000104) : "", between);
  return text;
}

std::string GetDailyRewardText(const CTblDaily::CItem& task) {
  constexpr Word kActivity = 14;
  const uint32_t points = ActivePointsOf(task, player().m_nLevel);
  const std::string activity = points ? Format("%s*%d", ItemName(kActivity), points) : "";
  const auto* const vip = g_oTblDailyVIP.Get(player().m_nVipLevel);
  if (task.ID == kVipGift) return vip ? GetRewardText(vip->Reward, "  " + activity) : "";
  if (task.ID != kVipExp || task.Reward.empty()) return GetRewardText(task.Reward, "  " + activity);
  const tagSTblItemCount exp{task.Reward.front().ItemID, vip ? vip->VIPExp : 0};
  return GetRewardText({&exp, 1}, exp.ItemID == kItemGoldMyriad ? "" : activity);
}

// A card tells its days left, or that the player has none.
std::string GetDailyContent(const CTblDaily::CItem& task) {
  if (task.ID != kMonthCard && task.ID != kSecondCard) return GetStr(task.Content);
  if (!daily().CheckVIPCondition(task.ID)) return GetStr(1000269);
  return GetStr(task.ID == kMonthCard ? 23007 : 23019, daily().GetDailyVarByID(task.ID));
}

// --- Achievements ---

float AchieveStep::Percent() const {
  return state == kUnderway ? float(tables::percentOf(progress, row->Var)) : 100;
}

std::optional<AchieveStep> GetAchieveStep(Word achieve) {
  const auto steps = g_oTblAchieve.Get(achieve);
  const auto* const state = daily().GetAchievementStateByID(achieve);
  if (steps.empty()) return {};
  if (!state) return AchieveStep{&steps.front(), AchieveStep::kUnderway, 0};
  if (state->m_nStep >= steps.size())
    return AchieveStep{&steps.back(), AchieveStep::kDone, state->m_nProgress};
  const bool reached = daily().CheckAchieveDrawCondition(achieve);
  return AchieveStep{&steps[state->m_nStep], reached ? AchieveStep::kClaimable : AchieveStep::kUnderway,
                     state->m_nProgress};
}

// --- Main tasks ---

static Word lastPassedCampaign() {
  CampaignData& campaign = *CampaignData::GetInstance();
  const Word last = campaign.GetLastCampaign(CampaignData::kNormal);
  return last == 0 || campaign.CheckCampaignIsPassed(last) ? last : Word(last - 1);
}

std::optional<int64_t> GetMainTaskValue(Byte type) {
  CGMBuildingBag& base = player().m_oBuildingBag;
  switch (type) {
    case 1: return lastPassedCampaign();
    case 2: return EndlessBattleData::GetInstance()->m_oBag.m_nEndlessRank;
    case 3:
    case 4:
    case 5:
    case 6: return base.GetBagByType(type - 2)->GetLevel();
    case 7: return base.m_oValue.m_nProsperity;
    case 8: return CheckSystemOpen(kSystemBossTower) ? BossTowerData::GetInstance()->GetBestFloor() : 0;
    case 9: return HeroCampaignData::GetInstance()->getLastPassedCamp();
    case 10: return player().GetCombatPoint();
    case 11: return player().m_oFlyingChessBag.m_nProgress;
    default: return {};
  }
}

bool IsMainTaskReached(const CTblMainTask::CItem& step) {
  return GetMainTaskValue(step.Type) >= int64_t{step.Var};
}

std::vector<CTblMainTask::CItem> GetMainTasks(std::span<const tagGMDT_MAINTASK> claimed) {
  std::vector<CTblMainTask::CItem> tasks;
  for (const auto steps : g_oTblMainTask.Groups()) {
    const auto* const done = tables::firstOf(claimed, &tagGMDT_MAINTASK::m_nKind, steps.front().Type);
    const CTblMainTask::CItem* next = nullptr;
    for (const auto& step : steps) {
      if ((!done || step.ID > done->m_nStep) && (!next || step.ID < next->ID)) next = &step;
    }
    if (next && GetMainTaskValue(next->Type))
      tasks.insert(IsMainTaskReached(*next) ? tasks.begin() : tasks.end(), *next);
  }
  return tasks;
}
