#pragma once
#include "base/base_data.h"
#include "net/packets/activity.h"

struct tagGMPKG_AMS_GALAXY_LOTTERY_ACK;
struct tagGMPKG_AMS_GALAXY_REWARD_ACK;
struct tagGMPKG_AMS_GALAXY_TASK_ACK;

// The galaxy treasure: draws for tickets, rewards for the number of draws, and tasks that bring tickets.
class GalaxyTreasureData : public client_base::Single<GalaxyTreasureData> {
 public:
  enum TaskState { kFinished, kInProgress, kClaimed };  // in the list's order

  Dword getActid() const { return m_nActid; }
  void setActid(Dword activity) { m_nActid = activity; }

  void SetGalaxyTreasureData(const tagGMPKG_AMS_DATA_ACK& answer);
  void UpdateLotteryData(const tagGMPKG_AMS_GALAXY_LOTTERY_ACK& answer);
  void UpdateRewardData(const tagGMPKG_AMS_GALAXY_REWARD_ACK& answer);
  void UpdateTaskData(const tagGMPKG_AMS_GALAXY_TASK_ACK& answer);

  // --- Draws ---
  const tagGMDT_ACT& GetActivity() const { return m_oData.m_oAct; }
  const auto& GetPrizeList() const { return GetActivity().m_oOp.m_oVecItemProbs; }  // the top prize first
  bool IsTopPrize(const tagGMDT_ITEM_COUNT& item) const;
  Int getGalaxyLuckyCount() const { return m_oData.m_nLucky; }
  Int getLuckyTotal() const;
  Int getTotalJoinCount() const { return m_oData.m_nValue4; }
  const auto& GetRewardList() const { return GetActivity().m_oOp.m_oVecItemCfg; }
  bool IsClaimed(const tagGMDT_ACT_ITEM_CFG& reward) const;

  // --- Tasks ---
  const auto& GetTaskList() const { return GetActivity().m_oOp.m_oVecTaskCfg; }
  Int GetProgress(const tagGMDT_ACT_TASK_CFG& task) const;
  TaskState GetState(const tagGMDT_ACT_TASK_CFG& task) const;
  bool CheckTaskRp() const;

 private:
  void sortTasks();

  Dword m_nActid = 0;
  tagGMPKG_AMS_DATA_ACK m_oData;
};
inline GalaxyTreasureData& galaxyTreasure() { return *GalaxyTreasureData::GetInstance(); }
