// Which tasks and achievements are shown, and in what order.
#include <algorithm>

#include "engine/clock.h"
#include "model/daily_data.h"
#include "model/player.h"
#include "tables/base_tables.h"
#include "tables/welfare_tables.h"

// Hour * 100 + minute, as the tables have it.
static int timeOfDay(Dword serverTime, int zoneSeconds) {
  const int64_t minutes = (int64_t{serverTime} + zoneSeconds) / 60;
  return int(minutes / 60 % 24 * 100 + minutes % 60);
}
constexpr int kScheduleZone = 8 * 3600;

static Word level() { return CGMPlayer::GetInstance()->m_nLevel; }

// --- Questions about one task ---

const tagGMDT_DAILY* DailyData::StateOf(Word task) const {
  const auto state = m_mapDaily.find(task);
  return state == m_mapDaily.end() ? nullptr : &state->second;
}

int DailyData::GetDailyVarByID(Word task) const {
  const auto* const state = StateOf(task);
  return state ? state->m_nProgress : -1;
}

Byte DailyData::GetDailyStateByID(Word task) const {
  const auto* const row = g_oTblDaily.Get(task);
  if (!row || level() < row->Level) return 0;
  const auto* const state = StateOf(task);
  return state ? state->m_nState : Byte(1);
}

bool DailyData::CheckVarCondition(Word task) const {
  const auto* const row = g_oTblDaily.Get(task);
  const auto* const state = StateOf(task);
  return row && state && state->m_nProgress >= int(row->Var);
}

bool DailyData::CheckVIPCondition(Word task) const { return GetDailyVarByID(task) > 0; }

int DailyData::CheckTimeDrawCondition(Word task) const {
  if (m_nServerTime == 0) return -1;
  const auto* const row = g_oTblDaily.Get(task);
  const int now = timeOfDay(m_nServerTime, kScheduleZone);
  return row && row->StartTime <= now && now <= row->EndTime;
}

bool DailyData::CheckChestDrawStatus(int active) const {
  return std::ranges::find(m_oVecActiveReward, active) == m_oVecActiveReward.end();
}

int DailyData::GetDailyActiveByID(int index) {
  const auto rows = g_oTblDailyActive.Rows();
  return index >= 0 && size_t(index) < rows.size() ? rows[size_t(index)].Active : -1;
}

bool DailyData::HasNewTaskRP() {
  const tagGMDT_NEW_TASK_BAG& task = CGMPlayer::GetInstance()->m_oNewTaskBag;
  const auto* const row = g_oTblNewTask.Get(task.m_nTask);
  return row && task.m_nProgress >= int(row->Var);
}

// --- The daily list: rewards that wait, tasks in progress, tasks of the next levels ---

const std::vector<Word>& DailyData::GetDailyIDs() {
  if (m_nServerTime == 0 || !m_bDailyDataDirty) return m_oVecDailyID;
  m_oVecDailyID.clear();
  std::vector<Word> claimable, upcoming;
  const int ahead = GetParamInt32(281);
  for (const auto& row : g_oTblDaily.Rows()) {
    if (level() < row.Level) {
      if (row.Level - level() <= ahead) upcoming.push_back(row.ID);
    } else if (!CheckToAddSPItem(row.ID, claimable) && !CheckToAddVIPItem(row.ID, claimable) &&
               IsListed(row.ID, claimable)) {
      m_oVecDailyID.push_back(row.ID);
    }
  }
  std::ranges::sort(m_oVecDailyID, {}, [](Word task) {
    const auto* row = g_oTblDaily.Get(task);
    return std::pair(row ? row->Sort : 0, task);
  });
  m_oVecDailyID.insert(m_oVecDailyID.begin(), claimable.rbegin(), claimable.rend());
  m_oVecDailyID.insert(m_oVecDailyID.end(), upcoming.begin(), upcoming.end());
  m_bDailyDataDirty = false;
  return m_oVecDailyID;
}

// In progress. One whose reward waits goes to the claimable ones.
bool DailyData::IsListed(Word task, std::vector<Word>& claimable) {
  constexpr Word kEquipTask = 19;
  const auto* const row = g_oTblDaily.Get(task);
  const bool timed = row->StartTime || row->EndTime;
  if (timed && CheckTimeDrawCondition(task) != 1) return false;
  if (task == kEquipTask && CGMPlayer::GetInstance()->m_oLeader.m_oLeaderEquipBag.GetAllEquips().empty())
    return false;
  if (!CheckVarCondition(task)) return true;
  if (StateOf(task)->m_nState == 1) claimable.push_back(task);
  return false;
}

// The free stamina at noon and in the evening, by the time of the device. What is taken at noon shows the
// evening's.
bool DailyData::CheckToAddSPItem(Word task, std::vector<Word>& claimable) {
  constexpr Word kNoon = 1, kEvening = 2;
  if (task > 3 || m_nServerTime == 0) return false;
  if (task != kNoon && task != kEvening) return true;
  const int now = timeOfDay(m_nServerTime, engine::clock().zoneSeconds(m_nServerTime));
  const auto* const row = g_oTblDaily.Get(task);
  if (!row || now < (task == kNoon ? 200 : 1501) || now > row->EndTime) return true;
  const auto* const state = StateOf(task);
  if (!state) return false;
  if (state->m_nState == 1) {
    claimable.push_back(task);
  } else if (task == kNoon) {
    m_oVecDailyID.push_back(kEvening);
  }
  return true;
}

bool DailyData::CheckToAddVIPItem(Word task, std::vector<Word>& claimable) {
  const CGMPlayer& player = *CGMPlayer::GetInstance();
  const bool waits = GetDailyStateByID(task) == 1;
  const auto claimOr = [&](bool claim, bool otherwise) {
    if (claim) claimable.push_back(task);
    return claim || otherwise;
  };
  switch (task) {
    case 6:
    case 27: {
      const Byte flag = task == 6 ? tagGMDT_STAT_FLAGS::kDailyTask6 : tagGMDT_STAT_FLAGS::kDailyTask27;
      return claimOr(waits && GetDailyVarByID(task) != -1, player.m_oStatFlags.m_nFlag[flag] == 0);
    }
    case 10: {
      const auto* const gift = g_oTblDailyVIP.Get(player.m_nVipLevel);
      return claimOr(waits && gift && !gift->Reward.empty(), true);
    }
    case 24: return claimOr(waits, true);
    default: return false;
  }
}

// --- Achievements ---

const tagGMDT_ACHIEVE* DailyData::GetAchievementStateByID(Word achieve) const {
  const auto state = m_mapAchieve.find(achieve);
  return state == m_mapAchieve.end() ? nullptr : &state->second;
}

bool DailyData::CheckAchieveDrawCondition(Word achieve) const {
  const auto* const state = GetAchievementStateByID(achieve);
  const auto steps = g_oTblAchieve.Get(achieve);
  return state && state->m_nStep < steps.size() && state->m_nProgress >= int(steps[state->m_nStep].Var);
}

const std::vector<Word>& DailyData::GetAchievementIDs() {
  if (!m_bAchieveDataDirty) return m_oVecAchieveID;
  m_oVecAchieveID.clear();
  std::vector<Word> claimable, finished;
  for (const auto steps : g_oTblAchieve.Groups()) {
    if (steps.front().System != 1) continue;
    const Word id = steps.front().SID;
    const auto* const state = GetAchievementStateByID(id);
    const size_t step = state ? state->m_nStep : 0;
    if (step >= steps.size()) {
      finished.push_back(id);
    } else if (level() >= steps[step].Level) {
      (CheckAchieveDrawCondition(id) ? claimable : m_oVecAchieveID).push_back(id);
    }
  }
  m_oVecAchieveID.insert(m_oVecAchieveID.begin(), claimable.rbegin(), claimable.rend());
  m_oVecAchieveID.insert(m_oVecAchieveID.end(), finished.begin(), finished.end());
  m_bAchieveRedPoint = !claimable.empty();
  m_bAchieveDataDirty = false;
  return m_oVecAchieveID;
}
