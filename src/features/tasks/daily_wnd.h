#pragma once
#include <set>
#include <utility>
#include <vector>

#include "base/ui_base_wnd.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/tabs.h"
#include "features/tasks/task_rules.h"

// The player's tasks; the parameter tells the tab to open on. It draws its tab anew whenever DailyData says
// that the main view is dirty.
class DailyWnd : public UIBaseWnd {
 public:
  enum PanelType { kEveryday, kAchievements, kMainTasks, kNewTask, kTabs };

  DailyWnd() { setIsPreLoadWnd(true); }
  void InitWnd(void*) override;
  void RequestData(std::function<void()> show) override;
  void Enter(bool opened) override;
  void OnUpdateDayPassNTF() override { UpdateMainTaskList(); }
  void update(float dt) override;

 private:
  using Claim = std::pair<PanelType, Word>;  // of a task or an achievement

  static void Redraw();
  void OnTab(int tab);
  void SetPanelVisible(int tab);

  // --- Daily tasks and achievements: daily_tabs.cpp ---
  void initDailyTaskWnd();
  void initAchievementWnd();
  void ShowDailyTasks();
  void ShowAchievements();
  void CheckChestState();
  void FillDailyTask(const Ui& row, Word id);
  void FillAchievement(const Ui& row, Word id);
  void ProcDailyEvent(const Ui& row, Word id);
  void ProcAchieveEvent(const Ui& row, Word id);
  void OnRequestDrawCallback(const Ui& row, Claim claim, const ItemCounts& rewards);
  void OnBtnGetAllClick();
  void Collect(std::vector<Word> tasks, ItemCounts gathered);

  // --- Main tasks and the new player's: main_task_tabs.cpp ---
  void initMainTaskWnd();
  void initNewTaskWnd();
  void ShowMainTasks();
  void ShowNewTask();
  void UpdateMainTaskList();
  void OnGetCallback(const tagGMPKG_MAINTASK_GET_ACK& answer);
  void OnGetRewardCallback(const tagGMPKG_MAINTASK_REWARD_ACK& answer);

  Tabs m_oTabs;
  Ui m_oPanels[kTabs], m_oMarks[kTabs];
  LongList m_oDailyList, m_oAchieveList, m_oMainList;
  RowList m_oCanDoList;
  std::vector<Word> m_oVecDaily, m_oVecAchieve;
  std::vector<CTblMainTask::CItem> m_oVecMainTask;
  std::set<Claim> m_setPlaying;  // their rows are still fading
};
