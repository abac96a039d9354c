#include "features/patrol/interstellar_patrol_data.h"

#include <algorithm>
#include <functional>
#include <tuple>

#include "features/common/countdown.h"
#include "features/common/shortcuts.h"
#include "net/packets/exploration.h"
#include "tables/base_tables.h"
#include "tables/explore_tables.h"
#include "tables/picks.h"

static constexpr Word kMinutePriceParam = 269, kRefreshParam = 270;

bool InterstellarPatrolData::Init() {
  Listen(this, "NETWORK_DISCONNECT", &InterstellarPatrolData::Disconnect);
  Listen(this, "NETWORK_RECONNECT", &InterstellarPatrolData::Connect);
  return true;
}

bool InterstellarPatrolData::Reset() {
  m_bBagHeld = false;
  return true;
}

void InterstellarPatrolData::RequestBag() {
  if (CheckSystemOpen(kSystemPatrol)) SendAndWait(tagGMPKG_PATROL_DATA_REQ{});
}

void InterstellarPatrolData::UpdateBag(const tagGMDT_PATROL_BAG& bag) {
  m_oBag = bag;
  m_bBagHeld = true;
}

bool InterstellarPatrolData::IsOutdatedBy(const tagGMDT_PATROL_BAG& bag) const {
  const auto isSame = [](const Task& a, const Task& b) {
    return std::tie(a.m_nTask, a.m_nPlane, a.m_nEndTime) == std::tie(b.m_nTask, b.m_nPlane, b.m_nEndTime);
  };
  return bag.m_nRefreshed != m_oBag.m_nRefreshed ||
         !std::ranges::equal(bag.m_oVecTask, m_oBag.m_oVecTask, isSame);
}

// --- Tasks ---

const tagGMDT_PATROL_TASK* InterstellarPatrolData::GetTaskByID(Word task) const {
  return tables::firstOf(m_oBag.m_oVecTask, &Task::m_nTask, task);
}

std::vector<tagGMDT_PATROL_TASK> InterstellarPatrolData::GetOrderedTasks() const {
  std::vector<Task> tasks = m_oBag.m_oVecTask;
  std::ranges::stable_sort(tasks, {}, GetState);
  return tasks;
}

InterstellarPatrolData::State InterstellarPatrolData::GetState(const Task& task) {
  if (task.m_nPlane == 0) return NotStarted;
  return GetSecondsLeft(task) > 0 ? Running : Finished;
}

Dword InterstellarPatrolData::GetSecondsLeft(const Task& task) {
  return Dword(SecondsUntil(task.m_nEndTime));
}

// For every minute that has begun.
int64_t InterstellarPatrolData::GetSpeedUpPrice(Dword secondsLeft) {
  return int64_t(GetParamDouble(kMinutePriceParam)) * std::max<int64_t>((int64_t{secondsLeft} + 59) / 60, 1);
}

std::string InterstellarPatrolData::GetTaskTime(Dword seconds) {
  const Dword minutes = seconds / 60, rest = seconds % 60;
  if (rest == 0) return minutes ? GetStr(4000150, minutes) : "";
  return (minutes ? GetStr(4000125, minutes) : "") + GetStr(4000126, rest);
}

// --- Planes ---

bool InterstellarPatrolData::IsPatrolByMemberID(Word plane) const {
  return tables::firstOf(m_oBag.m_oVecTask, &Task::m_nPlane, plane);
}

std::vector<Word> InterstellarPatrolData::GetFreePlanes() const {
  const CGMMemberBag& bag = player().m_oMemberBag;
  std::vector<Word> planes;
  for (const auto& plane : bag.m_oMembers.GetAll()) {
    if (!IsPatrolByMemberID(plane->m_nPlane)) planes.push_back(plane->m_nPlane);
  }
  std::ranges::stable_sort(planes, std::greater(),
                           [&](Word plane) { return bag.GetMemberByID(plane)->m_nQuality; });
  return planes;
}

// --- New lists ---

static Word refreshKind() { return Word(GetParamDouble(kRefreshParam)); }

const CTblRefresh::CItem* InterstellarPatrolData::GetTblRefreshItem() const {
  return RefreshPrice(refreshKind(), m_oBag.m_nRefreshed);
}

int InterstellarPatrolData::GetFreeRefreshes() {
  return int(std::ranges::count_if(g_oTblRefresh.Rows(), [kind = refreshKind()](const auto& row) {
    return row.Type == kind && row.Cost1.empty() && row.Cost2.empty();
  }));
}

bool InterstellarPatrolData::HasRareTaskWaiting() const {
  return std::ranges::any_of(m_oBag.m_oVecTask, [](const Task& task) {
    const auto* const row = g_oTblPatrolTask.Get(task.m_nTask);
    return GetState(task) == NotStarted && row && row->Star >= kRareStars;
  });
}
