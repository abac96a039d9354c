#pragma once
#include <functional>
#include <map>
#include <vector>

#include "base/base_data.h"
#include "net/packets/task.h"
#include "net/records/item.h"
#include "net/records/rewards.h"

struct tagGMPKG_DAILY_REWARD_ACK;

// The daily tasks with the chests for the day's activity, and the achievements.
class DailyData : public client_base::Single<DailyData> {
 public:
  using Items = std::function<void(const std::vector<tagGMDT_ITEM_COUNT>&)>;
  using AchieveType = Word;

  bool Init() override;
  bool Reset() override;
  void Disconnect(const Notice& notice) override;
  void Connect(const Notice& notice) override;

  bool getDailyMainDirty() const { return m_bDailyMainDirty; }
  void setDailyMainDirty(bool dirty) { m_bDailyMainDirty = dirty; }
  bool getDailyDataDirty() const { return m_bDailyDataDirty; }
  void setDailyDataDirty(bool dirty) { m_bDailyDataDirty = dirty; }
  bool getAchieveDataDirty() const { return m_bAchieveDataDirty; }
  void setAchieveDataDirty(bool dirty) { m_bAchieveDataDirty = dirty; }
  bool getAchieveRedPoint() const { return m_bAchieveRedPoint; }
  void setAchieveRedPoint(bool on) { m_bAchieveRedPoint = on; }
  int getSelectReward() const { return m_nSelectReward; }
  void setSelectReward(int reward) { m_nSelectReward = reward; }
  bool getQuitFromDailyReward() const { return m_bQuitFromDailyReward; }
  void setQuitFromDailyReward(bool quit) { m_bQuitFromDailyReward = quit; }
  Dword getServerTime() const { return m_nServerTime; }  // of the last answer; 0 before the first
  void setServerTime(Dword time) { m_nServerTime = time; }
  int getActiveValue() const { return m_nActiveValue; }
  void setActiveValue(int value) { m_nActiveValue = value; }
  const std::vector<int>& getActiveReward() const { return m_oVecActiveReward; }  // chests drawn
  void setActiveReward(const std::vector<int>& chests) { m_oVecActiveReward = chests; }
  const tagGMPKG_MAINTASK_DATA_ACK& getMainTaskAckPkg() const { return m_oMainTaskAckPkg; }
  bool hasMainTaskAckPkg() const { return m_bHasMainTasks; }
  void setMainTaskAckPkg(const tagGMPKG_MAINTASK_DATA_ACK& answer) {
    m_oMainTaskAckPkg = answer;
    m_bHasMainTasks = true;
  }
  Dword getAchieveDiamond() const { return m_nAchieveDiamond; }
  void setAchieveDiamond(Dword diamond) { m_nAchieveDiamond = diamond; }

  // --- Requests ---
  void RequestDaily();
  void RequestDataToShow(std::function<void()> onData);
  void RequestAchieve();  // once achievements are open
  void RequestShare();
  void RequestDailyDrawByID(Word task, Items onItems);
  // Tells of a refusal, too: the next one is asked for from there.
  void RequestAllDailyDrawByID(Word task, std::function<void(const tagGMPKG_DAILY_REWARD_ACK&)> onAnswer);
  void RequestAchieveDrawByID(AchieveType achieve, Items onItems);
  void RequestDrawChestByIdx(int index, Items onItems);

  // --- What the server tells ---
  void UpdateDailyStatus(const std::vector<tagGMDT_DAILY>& tasks);
  void setAchieveStatus(const std::vector<tagGMDT_ACHIEVE>& achieves);
  void UpdateAchieveStatus(const tagGMDT_ACHIEVE& achieve);
  void UpdateDayPassNtf();

  // --- Lists to show; built anew only after a change ---
  const std::vector<Word>& GetDailyIDs();
  const std::vector<Word>& GetAchievementIDs();

  int GetDailyVarByID(Word task) const;     // progress, -1 when it is not known
  Byte GetDailyStateByID(Word task) const;  // 0 closed, 1 the reward is still there
  bool CheckVarCondition(Word task) const;
  bool CheckVIPCondition(Word task) const;
  int CheckTimeDrawCondition(Word task) const;  // 1 in its hours, 0 out of them, -1 unknown
  bool CheckChestDrawStatus(int active) const;  // not drawn yet
  static int GetDailyActiveByID(int index);     // what the chest of that place needs, -1 for none
  const tagGMDT_ACHIEVE* GetAchievementStateByID(Word achieve) const;
  bool CheckAchieveDrawCondition(Word achieve) const;
  static bool HasNewTaskRP();
  // True when a rule of its own has decided about the task: it stands where it belongs, if anywhere.
  bool CheckToAddSPItem(Word task, std::vector<Word>& claimable);
  bool CheckToAddVIPItem(Word task, std::vector<Word>& claimable);

  // --- Nothing in the game reads these ---
  bool getDailyRewardDirty() const { return m_bDailyRewardDirty; }
  void setDailyRewardDirty(bool dirty) { m_bDailyRewardDirty = dirty; }
  bool getIsUpdateByReward() const { return m_bIsUpdateByReward; }
  void setIsUpdateByReward(bool is) { m_bIsUpdateByReward = is; }

 private:
  const tagGMDT_DAILY* StateOf(Word task) const;
  bool IsListed(Word task, std::vector<Word>& claimable);

  bool m_bDailyMainDirty = true, m_bDailyDataDirty = true, m_bAchieveDataDirty = false,
       m_bDailyRewardDirty = false, m_bIsUpdateByReward = false, m_bAchieveRedPoint = false,
       m_bQuitFromDailyReward = false;
  int m_nSelectReward = 0, m_nActiveValue = 0;
  Dword m_nServerTime = 0, m_nAchieveDiamond = 0;
  std::vector<int> m_oVecActiveReward;
  tagGMPKG_MAINTASK_DATA_ACK m_oMainTaskAckPkg;
  bool m_bHasMainTasks = false;
  std::vector<Word> m_oVecDailyID, m_oVecAchieveID;
  std::map<Word, tagGMDT_DAILY> m_mapDaily;
  std::map<Word, tagGMDT_ACHIEVE> m_mapAchieve;
};
inline DailyData& daily() { return *DailyData::GetInstance(); }
