#pragma once
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/exploration.h"
#include "tables/shop_tables.h"

// Tasks on which the player's planes are away for a while.
class InterstellarPatrolData : public client_base::Single<InterstellarPatrolData> {
 public:
  using Task = tagGMDT_PATROL_TASK;
  enum State { Finished, NotStarted, Running };  // in the order in which they are listed
  static constexpr Byte kRareStars = 4;          // such tasks bring pieces of the plane

  bool Init() override;
  bool Reset() override;
  void Disconnect(const Notice&) override { Reset(); }
  void Connect(const Notice&) override { RequestBag(); }
  void UpdateDayPassNtf() { RequestBag(); }

  void RequestBag();
  void UpdateBag(const tagGMDT_PATROL_BAG& bag);
  bool IsOutdatedBy(const tagGMDT_PATROL_BAG& bag) const;  // other tasks, or another price of a new list
  bool IsBagHeld() const { return m_bBagHeld; }            // else the last one is shown until the next comes
  const tagGMDT_PATROL_BAG& GetPatrolBag() const { return m_oBag; }
  void SetBought(Byte bought) { m_oBag.m_nBought = bought; }

  const Task* GetTaskByID(Word task) const;
  std::vector<Task> GetOrderedTasks() const;
  static State GetState(const Task& task);
  static Dword GetSecondsLeft(const Task& task);
  static int64_t GetSpeedUpPrice(Dword secondsLeft);
  static std::string GetTaskTime(Dword seconds);

  bool IsPatrolByMemberID(Word plane) const;
  std::vector<Word> GetFreePlanes() const;  // the best first

  const CTblRefresh::CItem* GetTblRefreshItem() const;  // the price of the next new list
  static int GetFreeRefreshes();
  bool HasRareTaskWaiting() const;

 private:
  tagGMDT_PATROL_BAG m_oBag;
  bool m_bBagHeld = false;
};
inline InterstellarPatrolData& patrol() { return *InterstellarPatrolData::GetInstance(); }
