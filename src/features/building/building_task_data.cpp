#include "features/building/building_task_data.h"

#include <algorithm>

#include "model/lists.h"
#include "model/player.h"
#include "net/net_ctrl.h"
#include "net/packets/build.h"

void BuildingTaskData::RequestBag() {
  if (CheckSystemOpen(kSystemBuilding))
    NetCtrl::GetInstance()->Send(tagGMPKG_BUILD_TASK_DATA_REQ{}, NetCtrl::JustWait);
}

void BuildingTaskData::UpdateTask(const tagGMDT_BUILD_TASK& task) {
  PutRecord(m_oVecTask, &tagGMDT_BUILD_TASK::m_nTask, task);
}

const tagGMDT_BUILD_TASK* BuildingTaskData::GetTaskByType(Byte type) const {
  return tables::firstOf(m_oVecTask, &tagGMDT_BUILD_TASK::m_nTask, type);
}

const CTblBuildTask::CItem* BuildingTaskData::GetTaskInfoByType(Byte type) const {
  const auto steps = g_oTblBuildTask.Get(type);
  const auto* const task = GetTaskByType(type);
  if (task) return tables::firstOf(steps, &CTblBuildTask::CItem::ID, task->m_nStep + 1);
  return steps.empty() ? nullptr : &steps.front();
}

bool BuildingTaskData::IsClaimable(Byte type) const {
  const auto* const task = GetTaskByType(type);
  const auto* const step = GetTaskInfoByType(type);
  return task && step && task->m_nProgress >= step->Condition;
}

// A step that is passed opens the chains that wait for its key.
bool BuildingTaskData::IsOpened(uint32_t key) const {
  for (const tagGMDT_BUILD_TASK& task : m_oVecTask) {
    for (const auto& step : g_oTblBuildTask.Get(task.m_nTask)) {
      if (step.ID > task.m_nStep) break;
      if (step.OpenVar == key) return true;
    }
  }
  return key == 0;
}

std::vector<tagGMDT_BUILD_TASK> BuildingTaskData::GetDisplayTasks() const {
  std::vector<tagGMDT_BUILD_TASK> shown;
  for (const auto steps : g_oTblBuildTask.Groups()) {
    const auto* const known = GetTaskByType(steps.front().Type);
    const tagGMDT_BUILD_TASK task = known ? *known : tagGMDT_BUILD_TASK{.m_nTask = steps.front().Type};
    if (task.m_nStep ? task.m_nStep != steps.back().ID : IsOpened(steps.front().ShowVar))
      shown.push_back(task);
  }
  std::stable_partition(shown.begin(), shown.end(),
                        [this](const auto& task) { return IsClaimable(task.m_nTask); });
  return shown;
}

std::optional<tagGMDT_BUILD_TASK> BuildingTaskData::GetMainCityTask() const {
  const auto shown = GetDisplayTasks();
  return shown.empty() ? std::nullopt : std::optional(shown.front());
}
