// The three achievements of the planes' line-up.
#include <algorithm>

#include "engine/layout.h"
#include "features/common/asking_wnd.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/tasks/achieve_row.h"
#include "net/packets/daily.h"
#include "ui/list_actions.h"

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
    m_oList.Show(steps.size(), [&](const Ui& row, size_t index) {
      ShowAchieveRow(row, steps[index], engine::guarded(this, [this] { updateLayoutData(); }));
    });
    RunScrollViewBottomToUp(0, 0.3f, m_oList.View().As<engine::ScrollView>());
  }

  RowList m_oList;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeFitAchieveWnd() { return engine::make<FitAchieveWnd>(); }
