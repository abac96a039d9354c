#pragma once
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/build.h"

// The tasks that the base sets.
class BuildingTaskData : public client_base::Single<BuildingTaskData> {
 public:
  struct TaskInfo {
    std::string m_strName;
    Dword m_nTarget = 0;
  };
  void RequestBag() {}
  void UpdateBag(const std::vector<tagGMDT_BUILD_TASK>&) {}
  void UpdateTask(const tagGMDT_BUILD_TASK&) {}
  const tagGMDT_BUILD_TASK* GetMainCityTask() const { return nullptr; }  // the one that the home screen shows
  const TaskInfo* GetTaskInfoByType(Byte /*task*/) const { return nullptr; }
};
