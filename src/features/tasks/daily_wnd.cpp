#include "features/tasks/daily_wnd.h"

#include <algorithm>

#include "features/common/asking_wnd.h"
#include "features/common/awaited.h"
#include "features/common/copies.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/endless/endless_battle_data.h"
#include "model/daily_data.h"
#include "tables/base_tables.h"

using Flags = tagGMDT_STAT_FLAGS;

static bool flag(Byte index) { return player().m_oStatFlags.m_nFlag[index] != 0; }

// 0 when they are open to the player.
static Word levelForAchievements() {
  const auto* const system = g_oTblSystem.Get(kSystemAchieve);
  const Word level = system ? system->OpenLevel : kNeverOpens;
  return player().m_nLevel < level ? level : Word(0);
}

void DailyWnd::InitWnd(void*) {
  constexpr int kCloseTag = 136620;
  LoadJsonFile("Normal_Everyday_Task.json");
  CloseOnTap(FindByTag(m_oRoot, kCloseTag));
  FindWidgets({{"Panel_Everyday_Task_Bottom", m_oPanels[kEveryday]},
               {"Panel_Everyday_Achievement", m_oPanels[kAchievements]},
               {"Panel_Maintask", m_oPanels[kMainTasks]},
               {"Panel_NewTask", m_oPanels[kNewTask]}});
  const Ui top = m_oRoot["Panel_Everyday_Task_Top"];
  m_oTabs.Bind(this,
               {top["CheckBox_Everyday_Task_Tab"], top["CheckBox_Achievement_Task_Tab"],
                top["CheckBox_Maintask"], top["CheckBox_New_Task"]},
               [this](int tab) { OnTab(tab); });
  for (int tab = 0; tab < kTabs; ++tab) m_oMarks[tab] = RedPointOf(m_oTabs[tab]);
  initDailyTaskWnd();
  initAchievementWnd();
  initMainTaskWnd();
  initNewTaskWnd();
  // The tutorial's paths lead through these.
  for (const auto& [list, name] : {std::pair(&m_oDailyList, "_poKXSvDaily"),
                                   {&m_oAchieveList, "_poKXSvAchievement"},
                                   {&m_oMainList, "m_poKXSVTask"}}) {
    if (list->View()) list->View().Get()->setName(name);
  }
  setUpdating(true);
}

void DailyWnd::RequestData(std::function<void()> show) {
  if (levelForAchievements() == 0) daily().RequestAchieve();
  daily().RequestDataToShow(std::move(show));
  UpdateMainTaskList();
}

void DailyWnd::Enter(bool opened) {
  Redraw();
  if (!opened && daily().getQuitFromDailyReward()) return daily().setQuitFromDailyReward(false);
  // One of the main tasks is measured by the endless expedition's rank.
  EndlessBattleData::GetInstance()->getBaseViewNeedReqWithCallBack(Redraw);
  if (opened) return SetPanelVisible(std::clamp<int>(getParamNumber(), 0, kTabs - 1));  // its data is fresh
  UpdateMainTaskList();
  daily().RequestDaily();
}

void DailyWnd::Redraw() { daily().setDailyMainDirty(true); }

void DailyWnd::OnTab(int tab) {
  PlayTabSound();
  if (tab == kAchievements) {
    if (const Word level = levelForAchievements()) {
      m_oTabs.Select(m_oTabs.Previous());
      return Toast(103, level);
    }
    if (flag(Flags::kAchieve) && !daily().getAchieveRedPoint()) daily().RequestAchieve();
  }
  SetPanelVisible(tab);
  Redraw();
}

void DailyWnd::SetPanelVisible(int tab) {
  m_oTabs.Select(tab);
  ShowOnly(m_oPanels, tab);
}

void DailyWnd::update(float) {
  if (!isEnabled()) return;
  m_oMarks[kEveryday].Show(flag(Flags::kDaily));
  m_oMarks[kAchievements].Show(flag(Flags::kAchieve));
  m_oMarks[kMainTasks].Show(flag(Flags::kMainTask));
  m_oMarks[kNewTask].Show(DailyData::HasNewTaskRP());
  // The lists hold still while rewards are being collected.
  if (!daily().getDailyMainDirty() || !m_setPlaying.empty() || IsAwaited(GMPKG_DAILY_REWARD_REQ)) return;
  daily().setDailyMainDirty(false);
  switch (m_oTabs.Current()) {
    case kEveryday: return ShowDailyTasks();
    case kAchievements: return ShowAchievements();
    case kMainTasks: return ShowMainTasks();
    default: return ShowNewTask();
  }
}

engine::RefPtr<UIBaseWnd> makeDailyWnd() { return engine::make<DailyWnd>(); }
