#pragma once
#include <optional>
#include <vector>

#include "base/base_data.h"
#include "net/records/build.h"
#include "tables/build_tables.h"

// The tasks that the base sets: chains of steps, one chain for each type.
class BuildingTaskData : public client_base::Single<BuildingTaskData> {
 public:
  static inline Word m_EquipType = 0;  // the tab on which the factory's page opens the next time

  static void RequestBag();  // once the base is open
  void UpdateBag(const std::vector<tagGMDT_BUILD_TASK>& tasks) { m_oVecTask = tasks; }
  void UpdateTask(const tagGMDT_BUILD_TASK& task);

  const tagGMDT_BUILD_TASK* GetTaskByType(Byte type) const;
  const CTblBuildTask::CItem* GetTaskInfoByType(Byte type) const;  // the current step; null after the last
  bool IsClaimable(Byte type) const;
  std::vector<tagGMDT_BUILD_TASK> GetDisplayTasks() const;    // those that can be claimed first
  std::optional<tagGMDT_BUILD_TASK> GetMainCityTask() const;  // the one that the home screen shows

 private:
  bool IsOpened(uint32_t key) const;

  std::vector<tagGMDT_BUILD_TASK> m_oVecTask;
};
