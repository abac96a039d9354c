// The monthly funds: a recharge activates a reward for every day; days that were missed can be made up.
#include <algorithm>
#include <optional>

#include "features/common/button_glow.h"
#include "features/common/countdown.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/fund/twin_fund_wnd.h"
#include "net/packets/activity_kinds.h"
#include "net/packets/recharge.h"
#include "tables/shop_tables.h"
#include "tables/welfare_tables.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"
#include "ui/motions.h"

using namespace engine;

namespace {
constexpr size_t kMostDays = 25, kColumns = 5;
constexpr int64_t kActivationSeconds = 3 * 86400;
constexpr Word kMakeUpPrices = 13;

uint32_t priceIn(const CTblRefresh::CItem* row) {
  return row && !row->Cost1.empty() ? row->Cost1[0].Count : 0;
}

int freeMakeUps() {
  Word count = 0;
  while (count < RefreshSteps(kMakeUpPrices) && priceIn(g_oTblRefresh.Get(kMakeUpPrices, count)) == 0)
    ++count;
  return count;
}

bool holdsCard(Word card) {
  return tables::firstOf(home().m_oRechargeBag.m_oVecTimeCard, &tagGMDT_RCG_TIMECARD::m_nRecharge, card);
}

// Of its data's values, the first is the time of activation, the fourth the days made up and the fifth the
// days that can be claimed.
class AmsMonthFundWnd : public TwinFundWnd {
 public:
  AmsMonthFundWnd() : TwinFundWnd(EventKind::MonthFund, EventKind::SecondMonthFund) {}

  void InitWnd(void*) override {
    LoadJsonFile("Activity_Yuejijin.json");
    CloseOnTap(m_oRoot["Button_Close"]);
    BindTabs();
    FindWidgets({{"Panel_Time", m_oHeader},
                 {"Label_Prop%d", m_oLines, Ui::Hidden, Ui::In{m_oHeader}},
                 {"Label_ExtraDate", m_oDate, Ui::In{m_oHeader}},
                 {"Label_Title", m_oTitle, Ui::In{m_oHeader}},
                 {"Panel_Text_Shuoming", m_oTerms},
                 {"Button_Active", m_oActivate, Ui::In{m_oTerms}},
                 {"Button_BuQian", m_oClaim, &AmsMonthFundWnd::OnClaim, Ui::In{m_oTerms}},
                 {"Reward_List", m_oGrid}});
    m_oHeader["Button_info"].Tap([] { OpenDialog(kDialogMonthFundTip); });
    m_oActivate.Tap(OpenRechargeDialog);
    m_poCell = m_oGrid["Reward_Item"].As<Widget>();
    Listen(this, "NC_MONTHFUND_REWARD", &AmsMonthFundWnd::OnMonthFundRewardCallback);
    Listen(this, "NC_MONTHFUND_ADD", &AmsMonthFundWnd::OnMonthFundBuQianCallback);
  }
  void Enter(bool opened) override {
    if (opened) {
      OnTab();
    } else {
      AskForData();
    }
  }

 private:
  enum DayState { kToCome, kClaimable, kClaimed, kMissed };

  void AskForData() override {
    Ask(this, tagGMPKG_RCG_BAG_REQ(), [this](const tagGMPKG_RCG_BAG_ACK&) { TwinFundWnd::AskForData(); });
  }

  void OnTab() override {
    for (const auto& [panel, from, way] : {std::tuple{m_oHeader, -480.f, 500.f}, {m_oTerms, 638.f, -400.f}}) {
      Place(Still(panel), {from, PlaceOf(panel).y});
      Run(panel, moveBy(0.3f, {way, 0}));
    }
  }

  // --- State ---

  bool IsActive() const { return m_oData.m_nValue1 != 0; }
  const auto& Rewards() const { return m_oData.m_oAct.m_oOp.m_oVecItems; }
  size_t Days() const { return std::min(Rewards().size(), kMostDays); }
  int FundDay() const { return FundDaySince(Dword(m_oData.m_nValue1)); }
  uint32_t MakeUpPrice() const { return priceIn(RefreshPrice(kMakeUpPrices, Word(m_oData.m_nValue4))); }

  DayState StateOf(size_t day) const {
    if (!IsActive()) return kToCome;
    if (IsClaimed(day)) return kClaimed;
    if (int(day) < m_oData.m_nValue5) return kClaimable;
    return int(day) < m_nFundDay ? kMissed : kToCome;
  }

  std::optional<size_t> FirstDay(DayState state) const {
    for (size_t day = 0; day < Days(); ++day) {
      if (StateOf(day) == state) return day;
    }
    return {};
  }

  // --- Showing ---

  void Redraw() override {
    m_nFundDay = FundDay();
    ShowState();
  }

  void ShowState() {
    auto parts = DescriptionParts(m_oData.m_oAct);
    parts.resize(3);
    m_oTerms["AtlasLabel_Num"].Text(parts[1]);
    m_oTerms["Label_Condition1_2"].Text(GetStr(1001164, parts[2]));
    const bool claimable = FirstDay(kClaimable).has_value();
    m_oActivate.Show(!IsActive());
    m_oClaim.Show(IsActive())
        .Text(GetStr(claimable ? 4000430 : 2003548))["common_new_information"]
        .Show(claimable);
    ShowLines();
    every(
        1, [this](float) { ShowDate(); }, "clock");
    ShowDate();
    if (!m_oGrid || !m_poCell) return;
    m_oGrid.Get()->removeAllChildren();
    for (size_t day = 0; day < Days(); ++day) AddDay(day);
  }

  // Three tell the offer, two the state of an active fund.
  void ShowLines() {
    const auto counted = [](uint32_t text, int64_t count) {
      return GetStr(text, kBlueText, kPlainText, count, kBlueText);
    };
    const int64_t free = int64_t{freeMakeUps()} - m_oData.m_nValue4;
    const std::string lines[] = {GetStr(holdsCard(1) ? 1001160 : 1001159, kBlueText, kPlainText),
                                 GetStr(holdsCard(2) ? 1001162 : 1001161, kBlueText, kPlainText),
                                 counted(1001163, m_oData.m_nValue2),
                                 counted(1001158, std::ssize(m_oData.m_oVecJoin)),
                                 free > 0 ? counted(1001157, free) : counted(1001156, MakeUpPrice())};
    for (size_t i = 0; i < std::size(lines); ++i) m_oLines[i].Show(IsActive() == (i >= 3)).Text(lines[i]);
  }

  void ShowDate() {
    const int64_t seconds = SecondsUntil(m_oData.m_oAct.m_nStartTime + kActivationSeconds);
    const TimeSpan left(seconds);
    m_oTitle.Show(IsActive() || seconds > 0).Text(GetStr(IsActive() ? 1001180 : 1001168));
    m_oDate.Show(IsActive() || seconds > 0)
        .Text(IsActive() ? GetTimeString(m_oData.m_oAct.m_nEndTime, GetStr(1001155).c_str())
                         : GetStr(1001181, left.days, left.hours, left.minutes, left.seconds));
  }

  void AddDay(size_t day) {
    const DayState state = StateOf(day);
    const auto* const row = g_oTblAMSMonthFund.Get(Byte(day + 1));
    const bool forVip = row && row->VIP >= 1 && row->VIP < 99;
    const RefPtr<Widget> made = m_poCell->clone();
    const Ui cell = made.get();
    cell["touch"].Hide();
    cell["Image_yiqian"].Show(state == kClaimed);
    cell["Image_buqian"].Show(state == kMissed);
    cell["VIPImg"].Show(forVip);
    cell["Label_VIP"].Show(forVip).Text(forVip ? GetStr(1001154, row->VIP) : "");
    const auto icon = ItemObject::create();
    icon->InitWithParams(ItemObject::Item, {});
    icon->UpdateItemByItemId(Rewards()[day].m_nItem);
    icon->UpdateItemCount(Rewards()[day].m_nCount);
    icon->OnTap([item = Rewards()[day].m_nItem] { home().ShowItemGetwayWnd(item); });
    if (state == kClaimed || state == kMissed) icon->setColor({120, 120, 120});
    made->add(icon);
    if (state == kClaimable) AddClaimGlow(*made);
    const auto [width, height] = icon->getContentSize();
    made->setPosition((width + 24) * float(day % kColumns) + 25, 425 - (height + 15) * float(day / kColumns));
    m_oGrid.Get()->add(made);
  }

  // --- Claiming, and making up ---

  void OnClaim() {
    if (const auto day = FirstDay(kClaimable)) {
      Send(tagGMPKG_AMS_MONTHFUND_REWARD_REQ{Shown(), Byte(*day + 1)});
      return;
    }
    if (FundDay() != m_nFundDay) return AskForData();  // today's part may be free by now
    if (!FirstDay(kMissed)) return Toast(1001166);
    if (player().m_nDiamond < int64_t{MakeUpPrice()}) return Toast(1001165);
    SendAndWait(tagGMPKG_AMS_MONTHFUND_ADD_REQ{{Shown()}});
  }

  void OnMonthFundRewardCallback(const tagGMPKG_AMS_MONTHFUND_REWARD_ACK& answer) {
    m_oData.m_oVecJoin = answer.m_oVecJoin;
    ItemGotView::ShowWithItems(answer.m_oVecItem);
    ShowState();
  }

  void OnMonthFundBuQianCallback(const tagGMPKG_AMS_MONTHFUND_ADD_ACK& answer) {
    m_oData.m_nValue4 = answer.m_nAddCount;
    m_oData.m_nValue5 = answer.m_nDays;
    Redraw();
  }

  Ui m_oHeader, m_oLines[5], m_oDate, m_oTitle, m_oTerms, m_oActivate, m_oClaim, m_oGrid;
  RefPtr<Widget> m_poCell;
  int m_nFundDay = 0;  // when the data came; a day that has begun since isn't missed
};

class MonthFundTipWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Activity_Yuejijin_info.json");
    BindCloseButton();
  }
};
}  // namespace

RefPtr<UIBaseWnd> makeAmsMonthFundWnd() { return make<AmsMonthFundWnd>(); }
RefPtr<UIBaseWnd> makeMonthFundTipWnd() { return make<MonthFundTipWnd>(); }
