// The luck purchase: an offer for money that brings luck points, and a reward for enough of them.
#include <algorithm>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/activity/event_wnd.h"
#include "features/common/countdown.h"
#include "features/common/drop_lists.h"
#include "features/common/purchase.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "net/packets/activity_kinds.h"
#include "tables/base_tables.h"
#include "ui/item_got_view.h"

namespace {
constexpr uint16_t kGoalParam = 325, kFirstPoolParam = 326, kSecondPoolParam = 327;
constexpr size_t kSlots = 4, kPoolShown = 5;

class OuQiWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_OuQiWnd.json");
    for (const char* name : {"Button_Tip_Confirm", "Button_Tip_Close"}) CloseOnTap(m_oRoot[name]);
    FindWidgets({{"AtlasLabel_CountDown", Ui::Hidden},
                 {"Label_CountDown", m_oCountDown},
                 {"Button_QiangGou", m_oBuy, &OuQiWnd::OnBuy},
                 {"Button_BaoJi", m_oClaim, &OuQiWnd::OnClaim}});
    m_oRoot["Panel_ShowAll"].Tap([this] { OpenDialogAt(kDialogOuQiTreasurePreview, PoolParam()); });
    Listen(this, "NC_OUQI_RCG_NTF", &OuQiWnd::OnRcgNtfBack);
    AskForData();
  }
  void AskAgain() override { AskForData(); }

 private:
  void AskForData() {
    Ask(this, tagGMPKG_AMS_OUQI_DATA_REQ{{m_nActivity}},
        [this](const tagGMPKG_AMS_OUQI_DATA_ACK& answer) { OnData(answer); });
  }

  uint16_t PoolParam() const { return m_oLuck.m_nPoolFlag == 0 ? kFirstPoolParam : kSecondPoolParam; }

  void OnData(const tagGMPKG_AMS_OUQI_DATA_ACK& answer) {
    if (answer.m_nResult != 0) return DismissWnd(this);
    m_oState = {answer.m_oAct, answer.m_oVecJoin};
    m_oLuck = answer.m_oOuQi;
    every(
        1, [this](float) { countDownSchedule(); }, "clock");
    countDownSchedule();
    initMustGetShow();
    ShowLuck();
  }

  void countDownSchedule() {
    const TimeSpan left(SecondsUntil(m_oState.m_oAct.m_nEndTime));
    const bool running = player().GetCurServerTime() <= m_oState.m_oAct.m_nEndTime;
    m_oCountDown.Show(running).Text(GetStr(1001181, left.days, left.hours, left.minutes, left.seconds));
    if (running) return;
    cancel("clock");
    for (const Ui& button : {m_oBuy, m_oClaim}) button.Gray().Touchable(false);
  }

  void initMustGetShow() {
    const auto& items = m_oState.m_oAct.m_oOp.m_oVecItems;
    const Ui main = m_oRoot["Panel_OuQi_Main"];
    for (size_t i = 0; i < kSlots; ++i) {
      const Ui slot = main[Format("Panel_Wgt_%d", i)], frame = slot ? slot.Get()->getParent() : nullptr;
      (frame.Get() == main.Get() ? slot : frame).Show(i < items.size());
      if (i < items.size()) ShowItem(slot, items[i].m_nItem, items[i].m_nCount);
    }
    const auto parts = DescriptionParts(m_oState.m_oAct);
    if (parts.size() < 3) return;
    m_oRoot["LabelPrice"].Text(GetStr(1001356, kBlueText, kPlainText, parts[1]));
    m_oBuy.Text(GetStr(1001357, parts[2]));
  }

  void ShowLuck() {
    m_oRoot["Label_BuyTime"].Text(GetStr(1001358, std::max<int64_t>(m_oState.Left(), 0)));
    if (!g_oTblParam.Get(kGoalParam)) return;
    const int goal = GetParamInt32(kGoalParam);
    m_oRoot["ProgressBar"].Percent(float(tables::percentOf(m_oLuck.m_nPoint, goal)));
    m_oRoot["Label_Process"].Text("%d/%d", m_oLuck.m_nPoint, goal);
    engine::Node* const frame = m_oRoot["Image_Kuang"].Get();
    const ItemCounts pool = FirstGroupItems(PackageOfParam(PoolParam()));
    if (!frame || pool.empty()) return;
    frame->removeAllChildren();
    for (size_t i = 0; i < std::min(pool.size(), kPoolShown); ++i) {
      const auto place = engine::make<engine::Layout>();
      place->setContentSize({90, 90});
      place->setPosition(30 + 112 * float(i), 15);
      frame->add(place);
      ShowItem(place.get(), pool[i].m_nItem, pool[i].m_nCount);
    }
  }

  void OnBuy() {
    if (m_nActivity == 0 || IsSettling(GMPKG_AMS_OUQI_RCG_CHECK_REQ)) return;
    Ask(this, tagGMPKG_AMS_OUQI_RCG_CHECK_REQ{{m_nActivity}},
        [](const tagGMPKG_AMS_OUQI_RCG_CHECK_ACK& answer) {
          if (answer.m_nResult == 0) PurchaseProduct(answer.m_nRecharge, answer.m_strCustomData);
        });
  }

  void OnRcgNtfBack(const tagGMPKG_AMS_OUQI_RCG_NTF& notice) {
    m_oLuck = notice.m_oOuQi;
    m_oState.m_oVecJoin = notice.m_oVecJoin;
    ItemGotView::ShowWithItemsNoAudio(notice.m_oVecItem);
    ShowLuck();
  }

  void OnClaim() {
    if (!g_oTblParam.Get(kGoalParam)) return;
    if (m_oLuck.m_nPoint < GetParamInt32(kGoalParam)) return Toast(1001355);
    Ask(this, tagGMPKG_AMS_OUQI_REWARD_REQ(), [this](const tagGMPKG_AMS_OUQI_REWARD_ACK& answer) {
      if (answer.m_nResult != 0) return DismissWnd(this);
      m_oLuck = answer.m_oOuQi;
      ShowLuck();
      ItemGotView::ShowWithItems(answer.m_oVecItem);
    });
  }

  const Dword m_nActivity = ActivityOfKind(EventKind::OuQi);
  ActivityState m_oState;
  tagGMDT_AMS_OUQI_BAG m_oLuck;
  Ui m_oCountDown, m_oBuy, m_oClaim;
};

// Opened with the parameter that names the pool.
class OuQiTreasurePreviewWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_OuQiTreasure_Preview.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    m_oRows.Bind(m_oRoot["ScrollView_Gift_List"], m_oRoot["Panel_Gift_List1"]);
  }
  void UpdateWnd() override {
    ItemCounts prizes = PackageItems(PackageOfParam(uint16_t(getParamNumber())));
    std::ranges::stable_sort(prizes, std::greater(), &tagGMDT_ITEM_COUNT::m_nItem);
    ShowPrizeGrid(m_oRows, prizes);
  }

 private:
  RowList m_oRows;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeOuQiWnd() { return engine::make<OuQiWnd>(); }
engine::RefPtr<UIBaseWnd> makeOuQiTreasurePreviewWnd() { return engine::make<OuQiTreasurePreviewWnd>(); }
