// The base's tasks: a list of chains, and the current step of the selected one.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/building/building_data.h"
#include "features/building/building_task_data.h"
#include "features/common/asking_wnd.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "net/packets/build.h"
#include "ui/item_got_view.h"

namespace {
using Step = CTblBuildTask::CItem;

BuildingTaskData& tasks() { return *BuildingTaskData::GetInstance(); }

// The chains 13 to 16 raise the four buildings; 0 for any other.
int buildingOf(const Step& step) { return step.Type >= 13 && step.Type <= 16 ? step.Type - 12 : 0; }

void showReward(const Ui& slot, const Step& step, size_t index) {
  static constexpr const char* g_arrResImagePath[] = {
      "normalscene/build/text_tie.png", "normalscene/build/text_tong.png", "normalscene/build/text_you.png"};
  const tagSTblItemCount reward = index < step.Reward.size() ? step.Reward[index] : tagSTblItemCount();
  const bool inWords = reward.ItemID && buildingOf(step), pictured = reward.ItemID && !inWords;
  const size_t resource = size_t{reward.ItemID} - kResIron;
  slot["Label_Reward_Other"].Show(inWords).Text("%s*%d", ItemName(reward.ItemID), reward.Count);
  slot["Label_Reward_Name"].Text(pictured ? AutoUnitScale(reward.Count) : "");
  slot["Image_Reward_icon"].Show(pictured);
  if (pictured) slot["Image_Reward_icon"].Image(Format("dailyicon/%d.png", reward.ItemID));
  const bool named = pictured && resource < std::size(g_arrResImagePath);
  slot["Image_Reward_label"].Show(named);
  if (named) slot["Image_Reward_label"].Image(g_arrResImagePath[resource]);
}

class BuildingTaskWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Build_Task.json");
    BindCloseButton();
    m_oList.Bind(m_oRoot["ScrollView_Information"], m_oRoot["Panel_Build_List"], KXScrollView::Still,
                 [this](const Ui& row, size_t index) { UpdateTaskItemByID(row, index); });
    // Before the list has rows, which use one of these names, too.
    FindWidgets(
        {{"Label_Rank_Name", m_oName}, {"Button_Tips_Get", m_oButton, &BuildingTaskWnd::OnBtnReward}});
    Listen(this, "NC_BUILDING_TASK_BAG", &BuildingTaskWnd::OnDataCallback);
    Listen(this, "NC_BUILDING_TASK_UPDATE", &BuildingTaskWnd::OnRewardCallback);
  }

  void Enter(bool opened) override {
    if (opened) m_nSelected = 0;
    Reload();
  }

 private:
  void AskForData() override { BuildingTaskData::RequestBag(); }

  void OnDataCallback(const tagGMPKG_BUILD_TASK_DATA_ACK& answer) {
    if (Opens(answer)) Reload();
  }

  void OnRewardCallback(const tagGMPKG_BUILD_TASK_REWARD_ACK& answer) {
    ItemGotView::ShowWithItems(answer.m_oVecItem);
    Reload();
  }

  void Reload() {
    m_oVecTask = tasks().GetDisplayTasks();
    if (!tasks().GetTaskInfoByType(m_nSelected) && !m_oVecTask.empty())
      m_nSelected = m_oVecTask.front().m_nTask;
    m_oList.Show(m_oVecTask.size());
    ShowStep();
  }

  void UpdateTaskItemByID(const Ui& row, size_t index) {
    const Byte type = m_oVecTask[index].m_nTask;
    const Step* const step = tasks().GetTaskInfoByType(type);
    if (!step) return;
    row["Label_Rank_Name"].Text(step->Name);
    row["Image_RankNumber"].Show(tasks().IsClaimable(type));
    row["Image_Shop_Bg"].Image(type == m_nSelected ? "normalscene/build/buildtask_xuanzhong.png"
                                                   : "normalscene/build/buildtask_top.png");
    row.Tap([this, type] {
      m_nSelected = type;
      m_oList.Refresh();
      ShowStep();
    });
  }

  void ShowStep() {
    const Step* const step = tasks().GetTaskInfoByType(m_nSelected);
    if (!step) return;
    const bool done = tasks().IsClaimable(m_nSelected);
    m_oButton.Text(GetStr(done ? 2003717 : 2003754));  // claim, go
    m_oName.Text(step->Name);
    m_oRoot["Label_Goal"].Text(step->Goal).Color(EnoughColor(done));
    m_oRoot["Label_Discribe"].Text(step->Description + "\n" + step->Opeartion);
    for (size_t i = 0; i < 3; ++i) showReward(m_oRoot[Format("Panel_Reward%d", i + 1)], *step, i);
  }

  void OnBtnReward() {
    const Step* const step = tasks().GetTaskInfoByType(m_nSelected);
    if (!step) return;
    if (tasks().IsClaimable(m_nSelected)) {
      SendAndWait(tagGMPKG_BUILD_TASK_REWARD_REQ{m_nSelected});
    } else if (!buildingOf(*step) || BuildingData::CheckBuildGate()) {
      OpenDialogAt(step->WindowID, buildingOf(*step));
    }
  }

  Ui m_oName, m_oButton;
  LongList m_oList;
  std::vector<tagGMDT_BUILD_TASK> m_oVecTask;
  Byte m_nSelected = 0;
  OwnChoice m_oChoice{this, [this] { return m_nSelected; },
                      [this](int type) {
                        m_nSelected = Byte(type);
                        Reload();
                      }};
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeBuildingTaskWnd() { return engine::make<BuildingTaskWnd>(); }
