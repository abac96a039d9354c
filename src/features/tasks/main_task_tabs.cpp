// The task window's last two tabs: the main tasks with their chest, and the new player's one task.
#include "features/common/growth.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/tasks/daily_wnd.h"
#include "model/daily_data.h"
#include "model/lists.h"
#include "tables/item_tables.h"
#include "ui/item_got_view.h"

namespace {
const tagGMPKG_MAINTASK_DATA_ACK& mainTasks() { return DailyData::GetInstance()->getMainTaskAckPkg(); }

void keep(const tagGMPKG_MAINTASK_DATA_ACK& tasks) {
  DailyData::GetInstance()->setMainTaskAckPkg(tasks);
  DailyData::GetInstance()->setDailyMainDirty(true);
}

void goTo(Dialog_Type wnd) {
  switch (wnd) {
    case kDialogBattlePlane:
    case kDialogCampaign:
    case kDialogHeroCampaign:
    case kDialogEndlessBattle:
    case kDialogBossTower:
    case kDialogFlyingChess: OpenDialog(wnd); break;
    case kDialogBuilding: OpenDialogAt(kDialogBuilding, kBaseBuild); break;
    case kDialogBuildingResLevelUp: OpenDialogAt(kDialogBuilding, kResBuild); break;
    case kDialogBuildingTechLevelUp: OpenDialogAt(kDialogBuilding, kTechBuild); break;
    case kDialogBuildingEquipLevelUp: OpenDialogAt(kDialogBuilding, kEquipBuild); break;
    default: break;
  }
}

std::string plainRewardText(std::span<const tagSTblItemCount> rewards) {
  std::string text;
  for (const auto& [item, count] : rewards)
    text += Format("%s%s*%d", text.empty() ? "" : " ", ItemName(item), count);
  return text;
}

void showMainTask(const Ui& row, const CTblMainTask::CItem& step) {
  constexpr Byte kByCombat = 10;  // whose numbers are too long to show
  const bool reached = IsMainTaskReached(step);
  const auto* const first = step.Reward.empty() ? nullptr : g_oTblItem.Get(step.Reward.front().ItemID);
  KeepItem(row["Panel_Icon_Shape_Item"], first ? first->Icon : Word(0));
  row["Label_List_Name"].Text(step.Name);
  row["Label_List_title"].Text(plainRewardText(step.Reward));
  row["Label_List_Text_Number"].Hide();
  row["Label_List_Jindu_Number"].Text(
      step.Type == kByCombat ? Format("%d/1", reached)
                             : Format("%d/%d", GetMainTaskValue(step.Type).value_or(0), step.Var));
  const Ui button = row["Button_Add_0"].Tap(
      [reached, wnd = step.WindowID, claim = tagGMPKG_MAINTASK_GET_REQ{step.Type, step.ID}] {
        if (!reached) return goTo(wnd);
        Send(claim);
      });
  SetButtonLook(button, reached ? "yellow" : "blue", reached ? 2000024 : 2003754);
}

void onNewTaskButton() {
  const auto* const task = g_oTblNewTask.Get(player().m_oNewTaskBag.m_nTask);
  if (!task) return;
  if (DailyData::HasNewTaskRP()) {
    Send(tagGMPKG_NEW_TASK_GET_REWARD_REQ{task->ID});
  } else {
    OpenDialog(task->WindowID);
  }
}
}  // namespace

// --- Main tasks ---

void DailyWnd::initMainTaskWnd() {
  const Ui& panel = m_oPanels[kMainTasks];
  const Ui chest = panel["Image_Task_Achievement_Bg"].Tap([] { OpenDialog(kDialogMainTaskReward); });
  RedPointOf(chest.Image("normalscene/common/maintask_treasure_close.png")).Hide();
  m_oMainList.Bind(panel["ScrollView_Everyday_Achievement_List"], panel["Panel_Item_Getway_List_0"],
                   KXScrollView::Rise,
                   [this](const Ui& row, size_t index) { showMainTask(row, m_oVecMainTask[index]); });
  Listen(this, "NC_MAINTASK_GET", &DailyWnd::OnGetCallback);
  Listen(this, "NC_MAINTASK_GETREWARD", &DailyWnd::OnGetRewardCallback);
}

void DailyWnd::UpdateMainTaskList() {
  Ask(this, tagGMPKG_MAINTASK_DATA_REQ{}, [](const tagGMPKG_MAINTASK_DATA_ACK& answer) {
    if (answer.m_nResult == 0) keep(answer);
  });
}

void DailyWnd::ShowMainTasks() {
  m_oVecMainTask.clear();
  if (DailyData::GetInstance()->hasMainTaskAckPkg())
    m_oVecMainTask = GetMainTasks(mainTasks().m_oVecMainTask);
  m_oMainList.Show(m_oVecMainTask.size());
  const auto* const chest = g_oTblMainTaskReward.Get(mainTasks().m_nRewardStep);
  const Ui& panel = m_oPanels[kMainTasks];
  const Word progress = mainTasks().m_nProgress;
  const bool waits = chest && progress >= chest->Progress;
  const Ui image = panel["Image_Task_Achievement_Bg"];
  image.Image(waits ? "normalscene/common/maintask_treasure.png"
                    : "normalscene/common/maintask_treasure_close.png");
  RedPointOf(image).Show(waits);
  if (!chest) return;
  panel["Label_TextNumber"].Text("%d/%d", progress, chest->Progress);
  panel["ProgressBar_Task_Selected"].Percent(PercentOf(progress, chest->Progress));
}

void DailyWnd::OnGetCallback(const tagGMPKG_MAINTASK_GET_ACK& answer) {
  tagGMPKG_MAINTASK_DATA_ACK tasks = mainTasks();
  tasks.m_nProgress = answer.m_nProgress;
  for (const tagGMDT_MAINTASK& step : answer.m_oVecMainTask)
    PutRecord(tasks.m_oVecMainTask, &tagGMDT_MAINTASK::m_nKind, step);
  keep(tasks);
  ItemGotView::ShowWithItems(answer.m_oVecItem);
  UpdateMainTaskList();
}

void DailyWnd::OnGetRewardCallback(const tagGMPKG_MAINTASK_REWARD_ACK& answer) {
  tagGMPKG_MAINTASK_DATA_ACK tasks = mainTasks();
  tasks.m_nRewardStep = answer.m_nRewardStep;
  tasks.m_nProgress = answer.m_nProgress;
  keep(tasks);
  ItemGotView::ShowWithItems(answer.m_oVecItem);
}

// --- The new player's task ---

void DailyWnd::initNewTaskWnd() {
  m_oPanels[kNewTask]["Button_Add_0"].Tap(onNewTaskButton);
  for (const char* name : {"NC_NEWTASK_GETREWARD", "NC_NEWTASK_NTF"})
    KXNotification::GetInstance()->BindNotification(this, name, [](const Notice&) { Redraw(); });
}

void DailyWnd::ShowNewTask() {
  const Ui& panel = m_oPanels[kNewTask];
  const auto* const task = g_oTblNewTask.Get(player().m_oNewTaskBag.m_nTask);
  const Ui rewards = panel["Panel_NewTask_Reward"].Show(task != nullptr);
  const bool reached = DailyData::HasNewTaskRP();
  panel["Panel_Item_Getway_List_0"].Show(task != nullptr);
  panel["Image_Complete"].Show(!task);
  panel["Image_Task_Complete"].Show(reached);
  if (!task) return;
  const Int progress = player().m_oNewTaskBag.m_nProgress;
  ShowItems(rewards, ToItemCounts(task->Reward), 4, "Panel_Icon%d");
  panel["Label_List_Name"].Text(task->Name);
  panel["Label_List_title"].Text("%d / %d", progress, task->Var);
  panel["ProgressBar_Task_Selected"].Percent(PercentOf(progress, task->Var));
  panel["Button_Add_0"].Face(reached ? "normalscene/daily/button_lingqu.png"
                                     : "normalscene/daily/button_qianwang.png");
}
