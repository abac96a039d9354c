// What each band of the ranking by prosperity gets a day.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/reward_offer.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "tables/build_tables.h"

namespace {
void showBand(const Ui& row, size_t index) {
  const auto* const band = g_oTblBuildRankReward.Get(Word(index + 1));
  if (band) ShowRankRange(row, band->MinRank, band->MaxRank, band->DayReward);
}

class BuildingRankRewardWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Build_Rank_View.json");
    BindCloseButton();
    m_oList.Bind(m_oRoot["ScrollView_Information"], m_oRoot["Panel_Build_List"], KXScrollView::Still,
                 showBand);
  }
  void UpdateWnd() override { m_oList.Show(g_oTblBuildRankReward.Rows().size()); }

 private:
  LongList m_oList;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeBuildingRankRewardWnd() { return engine::make<BuildingRankRewardWnd>(); }
