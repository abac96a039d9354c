// The three achievements of the planes' line-up.
#include <algorithm>

#include "app/item_got_view.h"
#include "engine/layout.h"
#include "features/common/asking_wnd.h"
#include "features/common/shortcuts.h"
#include "features/tasks/daily_wnd.h"
#include "home/list_actions.h"
#include "model/daily_data.h"
#include "net/packets/daily.h"

namespace {
class FitAchieveWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Fit_Achievement.json");
    CloseOnTap(m_oRoot["Button_Tips_Cancel"]);
    m_oList.Bind(m_oRoot["ScrollView_Achievement_List"],
                 engine::loadLayout("Common_Fit_Achievement.json").get());
  }

  void UpdateWnd() override {
    Ask(this, tagGMPKG_ACHIEVE_DATA_REQ{}, [this](const tagGMPKG_ACHIEVE_DATA_ACK& answer) {
      if (answer.m_nResult == 0) updateLayoutData();
    });
  }

 private:
  void updateLayoutData() {
    std::vector<AchieveStep> steps;
    for (const Word achieve : {Word(23), Word(24), Word(25)}) {
      if (const auto step = GetAchieveStep(achieve)) steps.push_back(*step);
    }
    std::ranges::sort(steps, {},
                      [](const AchieveStep& step) { return std::pair(step.state, step.row->SID); });
    m_oList.Show(steps.size(), [&](const Ui& row, size_t index) { setAchieveLayoutData(row, steps[index]); });
    RunScrollViewBottomToUp(0, 0.3f, m_oList.View().As<engine::ScrollView>());
  }

  void setAchieveLayoutData(const Ui& row, const AchieveStep& step) {
    const auto& rewards = step.row->Reward;
    if (!rewards.empty()) row["Image_Icon"].Image(Format("itemicon/%u.png", rewards.front().ItemID));
    row["Label_Task_Name"].Text(step.row->Name);
    row["Label_Award_item"].Text(GetRewardText(rewards));
    row["ProgressBar_Task"].Percent(step.Percent());
    row["AtlasLabel_Progress_Percent"].Show().Text("%d/%d", step.progress, step.row->Var);
    row["Label_Underway"].Show(step.state == AchieveStep::kUnderway);
    row["Label_Complete"].Show(step.state == AchieveStep::kDone);
    row["Button_Tips_Confirm"].Show(step.state == AchieveStep::kClaimable).Tap([this, id = step.row->SID] {
      DailyData::GetInstance()->RequestAchieveDrawByID(id,
                                                       engine::guarded(this, [this](const ItemCounts& items) {
                                                         ItemGotView::ShowWithItems(items);
                                                         updateLayoutData();
                                                       }));
    });
  }

  RowList m_oList;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeFitAchieveWnd() { return engine::make<FitAchieveWnd>(); }
