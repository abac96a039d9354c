// The weekly funds: bought for money, each has a reward for seven days.
#include <algorithm>
#include <map>

#include "features/common/awaited.h"
#include "features/common/button_glow.h"
#include "features/common/countdown.h"
#include "features/common/purchase.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/fund/twin_fund_wnd.h"
#include "net/packets/activity_kinds.h"
#include "ui/item_got_view.h"
#include "ui/motions.h"

namespace {
constexpr size_t kDays = 7;

int DayCount(const tagGMDT_ACT& fund) {
  constexpr Byte kInCycles = 4;
  const int64_t passed = FundDaySince(fund.m_nStartTime) - 1;
  return int(fund.m_nLimitKind == kInCycles && fund.m_nJoinLimit ? passed % fund.m_nJoinLimit : passed) + 1;
}

ItemCounts totalsOf(std::span<const tagGMDT_ACT_FEN_CFG> days) {
  std::map<Word, int64_t> totals;
  for (const auto& day : days) {
    for (const tagGMDT_ACT_ITEM& item : day.m_oVecItems) {
      if (item.m_nCount > 0) totals[item.m_nItem] += item.m_nCount;
    }
  }
  ItemCounts items;
  for (const auto& [item, count] : totals) items.push_back({item, Int(count)});
  return items;
}

class AmsWeekFundWnd : public TwinFundWnd {
 public:
  AmsWeekFundWnd() : TwinFundWnd(EventKind::WeekFund, EventKind::SecondWeekFund) {}

  void InitWnd(void*) override {
    LoadJsonFile("Activity_Zhoujijin.json");
    CloseOnTap(m_oRoot["Button_confirm"]);
    BindTabs();
    FindWidgets({{"Button_1", m_oBuy, &AmsWeekFundWnd::Buy},
                 {"Button_2", m_oClaim, &AmsWeekFundWnd::Claim},
                 {"ScrollView_1", m_oTotals}});
    ButtonGlow(m_oBuy, {1, 1.8f}, {1.3f, 1.3f}).Show(true);
    m_fTotalSide = SizeOf(m_oTotals["Panel_Icon_Item1"]).height;
    const Ui days = m_oRoot["ScrollView_2"];
    m_oDays.Bind(days, days["Panel_Icon_Item1"], RowList::Flow::Horizontal);
    Listen(this, "NC_WEEKFUND_DATA", &AmsWeekFundWnd::OnWeekFundReceiveCallback);
    every(1, [this](float) { ShowTime(); });
  }

 private:
  Word Product() const { return m_oData.m_oAct.m_oOp.m_nRecharge; }

  void Redraw() override {
    const auto parts = DescriptionParts(m_oData.m_oAct);
    const bool described = parts.size() == 4, bought = described && m_oData.m_nValue2 == Product();
    for (size_t part = 1; const char* name : {"AtlasLabel_1", "AtlasLabel_4_1", "AtlasLabel_4_2"}) {
      m_oRoot["Panel_Text_Shuoming"][name].Text(described ? parts[part++] : "");
    }
    m_oBuy.Show(!bought);
    m_oClaim.Show(bought);
    const auto& all = m_oData.m_oAct.m_oOp.m_oVecFenCfg;
    const std::span<const tagGMDT_ACT_FEN_CFG> days(all.data(), std::min(all.size(), kDays));
    m_oDays.Clear();
    m_oDays.Show(days.size(), [days](const Ui& panel, size_t day) {
      panel["Image_text_6"].Image(Format("normalscene/welfare/welfare_tab_%dday.png", day + 1));
      ShowItems(panel, ToItemCounts(days[day].m_oVecItems), int(days[day].m_oVecItems.size()),
                "Panel_Item_%d");
    });
    ShowIconRow(m_oTotals, totalsOf(days), m_fTotalSide, 24);
    if (auto* const totals = m_oTotals.As<engine::ScrollView>()) totals->scrollToPercent(0, 0, 0.16f);
    UpdateDayRewardScroll();
  }

  void UpdateDayRewardScroll() {
    const auto& claims = m_oData.m_oVecJoin;  // marked by their places in the list, whatever days they name
    for (size_t day = 0; day < m_oDays.size(); ++day)
      m_oDays[day]["Image_lingqu"].Show(day < claims.size() && claims[day].m_nCount == 1);
    const float percent = float(std::min(claims.size(), kDays) * 100 / kDays);
    if (auto* const view = m_oDays.View().As<engine::ScrollView>()) view->scrollToPercent(percent, 0, 0.3f);
    ShowTime();
  }

  // The signs between the numbers are the units in the label's picture.
  void ShowTime() {
    const bool claimable = DayCount(m_oData.m_oAct) > std::ssize(m_oData.m_oVecJoin);
    RedPointOf(m_oClaim.Gray(!claimable).Touchable(claimable)).Show(claimable);
    const TimeSpan left(SecondsUntil(m_oData.m_oAct.m_nEndTime));
    m_oRoot["Panel_Time"]["AtlasLabel_2"].Text("%02u:%02u;%02u<%02u=", left.days, left.hours, left.minutes,
                                               left.seconds);
  }

  void Buy() {
    if (Product() == 0) return Toast(4000235);
    PurchaseProduct(Product());
    home().PopTopDialog();
  }

  void Claim() {
    if (IsAwaited(GMPKG_AMS_WEEKFUND_REQ) || IsAwaited(GMPKG_AMS_DATA_REQ)) return;
    int last = 0;
    for (const tagGMDT_AMS_JOIN& claim : m_oData.m_oVecJoin) {
      if (claim.m_nCount == 1) last = std::max(last, claim.m_nIndex + 1);
    }
    SendAndWait(tagGMPKG_AMS_WEEKFUND_REQ{Shown(), Byte(last + 1)});
  }

  void OnWeekFundReceiveCallback(const tagGMPKG_AMS_WEEKFUND_ACK& answer) {
    ItemGotView::ShowWithItems(answer.m_oVecItem);
    m_oData.m_oVecJoin = answer.m_oVecJoin;
    UpdateDayRewardScroll();
  }

  Ui m_oBuy, m_oClaim, m_oTotals;
  float m_fTotalSide = 0;
  RowList m_oDays;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeAmsWeekFundWnd() { return engine::make<AmsWeekFundWnd>(); }
