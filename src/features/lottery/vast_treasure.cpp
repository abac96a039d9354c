// The vast treasure: milestones of the player's progress earn draws.
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/common/countdown.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/lottery/treasury.h"
#include "net/packets/activity_kinds.h"
#include "ui/common_wnd.h"

using namespace normal_scene_ui;

namespace {
void fillMilestone(const Ui& row, const tagGMDT_ACT_VAST_CFG& milestone, bool reached, const char* end) {
  row["Image_Times"].Image(reached ? "vasttreasure/circle_orange_bg.png" : "vasttreasure/circle_blue_bg.png");
  row["Image_have_received"].Show(reached);
  row["Image_Item_Progress_Fg"].Show(reached);
  row["Label_Times"].Text(GetStr(2004016, milestone.m_nDraws));
  row["AtlasLabel_cost"].Text(milestone.m_nTarget);
  if (!end) return;
  row["Image_Item_Progress_Bg"].Image(Format("vasttreasure/progress_bg_list_item_%s.png", end));
  row["Image_Item_Progress_Fg"].Image(Format("vasttreasure/progress_fg_list_item_%s.png", end));
}

class VastTreasureWnd : public TreasuryWnd {
 public:
  VastTreasureWnd() : TreasuryWnd(EventKind::VastTreasure, WidgetManager::kVastTreasure, 2000836) {}
  void Enter(bool opened) override {
    if (!opened) AskForData();
  }
};

class VastTreasureMain : public TreasuryPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_VastTreasure_Main.json")) return false;
    FindWidgets({{"Panel_Bottom", m_oBottom}, {"Button_Tips_Confirm%d", m_oButtons, Ui::In{m_oBottom}}});
    m_oButtons[0].Text(GetStr(4000238, 1)).Tap([this] { GetTreasureReq(1); });
    m_oButtons[1].Text(GetStr(1001186)).Tap(this, &VastTreasureMain::ChooseDraws);
    m_oCountdown = m_oRoot["Panel_Top"]["Label_Countdown"];
    m_oMilestones.Bind(m_oBottom["ScrollView_Progress_List"], m_oBottom["Panel_list_item"],
                       RowList::Flow::Horizontal);
    Listen(this, "NC_RECEIVE_VAST", &VastTreasureMain::OnDrawn);
    return true;
  }

  void update(float) override {
    const int64_t left = SecondsUntil(m_nDeadline);
    m_oCountdown.Text(left > 0 ? EventTimeText(left) : GetStr(4000003));
  }

  void UpdateActInfo(const tagGMPKG_AMS_DATA_ACK& data) override {
    TreasuryPage::UpdateActInfo(data);
    const tagGMDT_ACT_OP_CFG& config = data.m_oAct.m_oOp;
    if (config.m_nParameter >= 1) m_oBottom["Label_Tips"].Text(GetStr(4000201, config.m_nParameter));
    const auto& milestones = config.m_oVecVastCfg;
    size_t reached = 0;
    m_oMilestones.Clear();
    m_oMilestones.Show(milestones.size(), [&](const Ui& row, size_t i) {
      const bool passed = milestones[i].m_nTarget <= data.m_nValue2;
      reached += passed;
      fillMilestone(row, milestones[i], passed,
                    i == 0                       ? "left"
                    : i + 1 == milestones.size() ? "right"
                                                 : nullptr);
    });
    m_oMilestones.ScrollTo(reached, 0.16f);
    ShowCounts(data.m_nValue2, data.m_nValue4, data.m_nValue5);
  }

 private:
  void OnDrawn(const tagGMPKG_AMS_VAST_ACK& answer) {
    ShowCounts(answer.m_nProgress, answer.m_nDrawn, answer.m_nEarned);
  }

  void ShowCounts(Int progress, Int drawn, Int earned) {
    m_nLeft = int64_t{earned} - drawn;
    ShowDrawLimit(m_oBottom["Label_Tips_2"], m_oBottom["Label_Tips_3"], drawn);
    m_oBottom["Label_Score2"].Text(GetStr(4000231, m_nLeft));
    m_oBottom["Label_Score2_0"].Text(GetStr(2004011, progress));
    for (const int i : {0, 1}) RedPointOf(m_oButtons[i]).Show(m_nLeft > i);
  }

  void ChooseDraws() {
    if (m_nLeft < 1) return Toast(4000239);
    CommonWnd::Get()->ShowMultiplyWnd(
        {.kind = CommonWnd::Purchase::Plain,
         .item = 1,
         .most = uint32_t(m_nLeft),
         .title = GetStr(3000442),
         .onConfirm = engine::guarded(this, [this](uint32_t count) { GetTreasureReq(Int(count)); })});
  }

  void GetTreasureReq(Int count) const { Send(tagGMPKG_AMS_VAST_REQ{m_nActivity, count}); }

  int64_t m_nLeft = 0;
  Ui m_oBottom, m_oButtons[2], m_oCountdown;
  RowList m_oMilestones;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeVastTreasureWnd() { return engine::make<VastTreasureWnd>(); }
engine::RefPtr<BaseWidget> makeVastTreasureMain() { return engine::make<VastTreasureMain>(); }
