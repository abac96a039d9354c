// The super rebate: stage by stage, a package for a recharge in time.
#include "features/common/asking_wnd.h"
#include "features/common/countdown.h"
#include "features/common/drop_lists.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "net/packets/welfare_events.h"
#include "tables/item_tables.h"
#include "tables/picks.h"
#include "tables/welfare_tables.h"
#include "ui/item_got_view.h"

namespace {
constexpr Int kProgressToClaim = 30;  // whatever target the stage names

void fillPrize(const Ui& row, size_t index, const tagGMDT_ITEM_COUNT& prize) {
  const auto* const item = g_oTblItem.Get(prize.m_nItem);
  ShowItem(row["Panel_Icon_Shape_Item1"].Show(), prize.m_nItem);
  row["Image_bg_list"].Show(index % 2 == 1);
  row["Label_Icon_Name"].Text(ItemName(prize.m_nItem));
  row["Label_Icon_Discribe"].Text(item ? item->ItemDesc : "");
  row["Label_Icon_Number"].Text(prize.m_nCount);
}

class SuperFeedback : public AskingWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_Welfare_Super_Feedback.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    CloseOnTap(m_oRoot["Button_Tip_Confirm"]);
    FindWidgets({{"Panel_Welfare_Main_Top", m_oTop},
                 {"Panel_Welfare_Bottom", m_oBottom},
                 {"Label_Time_Name_number", m_oTime, Ui::In{m_oBottom}},
                 {"Button_Tips_Confirm", m_oConfirm, &SuperFeedback::onConfirm, Ui::In{m_oBottom}}});
    const Ui view = m_oBottom["ScrollView_List"];
    m_oList.Bind(view, view["Panel_One_Day_Welfare1"], KXScrollView::Rise,
                 [this](const Ui& row, size_t index) { fillPrize(row, index, m_oVecPrize[index]); });
    every(1, [this](float) { OnCountdownTime(); });
  }

  void Enter(bool opened) override {
    if (!opened) AskForData();
  }
  void OnUpdateDayPassNTF() override { AskForData(); }

 private:
  bool canClaim() const { return m_oState.m_nProgress >= kProgressToClaim; }

  void AskForData() override {
    Ask(this, tagGMPKG_FEEDBACK_DATA_REQ(), [this](const tagGMPKG_FEEDBACK_DATA_ACK& answer) {
      if (answer.m_nResult == 0) updateWndByTag(answer.m_oFeedBack);
      if (IsWaiting()) Opens(answer);
    });
  }

  void onConfirm() {
    if (!canClaim()) return OpenRechargeDialog();
    Ask(this, tagGMPKG_FEEDBACK_GET_REQ(), [this](const tagGMPKG_FEEDBACK_GET_ACK& answer) {
      if (!Accepted(answer)) return;
      ItemGotView::ShowWithItems(answer.m_oVecItem);
      updateWndByTag(answer.m_oFeedBack);
    });
  }

  // A stage that has run out gives way to another, unless its reward waits.
  void OnCountdownTime() {
    showTimeLeft();
    if (isEnabled() && m_oTime.IsShown() && SecondsUntil(m_oState.m_nEndTime) == 0 && !canClaim())
      NetCtrl::GetInstance()->AskQuietly([this] { AskForData(); });  // each second, until the server has it
  }

  void showTimeLeft() { m_oTime.Text(ClockText(SecondsUntil(m_oState.m_nEndTime) % 86400)); }

  void updateWndByTag(const tagGMDT_FULI_FEEDBACK& state) {
    m_oState = state;
    const auto* const stage =
        tables::firstOf(g_oTblFeedBack.Get(state.m_nGroup), &CTblFeedBack::CItem::ID, state.m_nStep);
    const bool open = stage && stage->PackageID != 0;
    for (const Ui& widget : {m_oTime, m_oBottom["Label_Time_Name"], m_oConfirm}) widget.Show(open);
    m_oBottom["Image_Yiquanbu_Lingqu"].Show(!open);
    if (!open) return;
    m_oVecPrize = PackageItems(stage->PackageID);
    m_oList.Show(m_oVecPrize.size());
    m_oTop["AtlasLabel_value"].Text(stage->Value);
    m_oTop["AtlasLabel_multiple"].Text(stage->Rate + ":");
    m_oBottom["Label_Target_Text"].Text(GetStr(4000103, stage->CZ));
    m_oBottom["Label_Yichongzhi_number"].Text("%d/%d", state.m_nProgress, stage->CZ);
    SetButtonLook(m_oConfirm, canClaim() ? "big_yellow" : "big_blue", canClaim() ? 3000130 : 2000063);
    showTimeLeft();
  }

  Ui m_oTop, m_oBottom, m_oTime, m_oConfirm;
  LongList m_oList;
  tagGMDT_FULI_FEEDBACK m_oState;
  ItemCounts m_oVecPrize;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeSuperFeedback() { return engine::make<SuperFeedback>(); }
