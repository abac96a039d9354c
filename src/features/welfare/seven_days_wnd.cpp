// The seven-day event. Each day has a gift for all, rewards for recharging, a bundle to buy and dares.
#include <algorithm>
#include <cmath>

#include "features/common/asking_wnd.h"
#include "features/common/countdown.h"
#include "features/common/drop_lists.h"
#include "features/common/prices.h"
#include "features/common/shortcuts.h"
#include "features/welfare/windows.h"
#include "model/campaign_data.h"
#include "net/packets/welfare.h"
#include "tables/item_tables.h"
#include "tables/welfare_tables.h"
#include "ui/item_got_view.h"

namespace {
using Day = CTblFuLiSeven::CItem;
constexpr int kDays = 7, kDaySlots = 4;

// Where the server has no measure, the client knows those of the first four days. That of the fifth is a
// rank.
bool checkDareVar(int day, Int measure, Int target) {
  if (measure != 0) return day == 5 ? measure <= target : measure >= target;
  switch (day) {
    case 1: return target < 1;
    case 2: return player().GetCombatPoint() >= uint32_t(target);
    case 3: return CampaignData::GetInstance()->CheckCampaignIsPassed(Word(target));
    case 4: return player().m_nEndlessRank >= target;
    default: return false;
  }
}

// Each drop group begins at the first slot again.
ItemCounts rechargeItems(const Day& day) {
  ItemCounts shown;
  for (const tagSTblFuLiSevenCZPackage& step : day.CZ) {
    const auto* const package = g_oTblDropPackage.Get(step.PackageID);
    if (!package) continue;
    for (const tagSTblDropGroup& group : package->DropGroup) {
      const ItemCounts items = DropGroupItems(group.GroupID);
      shown.resize(std::max(shown.size(), items.size()));
      std::ranges::copy(items, shown.begin());
    }
  }
  return shown;
}

int64_t worthOf(const std::vector<tagSTblItemCount>& items) {
  double worth = 0;
  for (const tagSTblItemCount& item : items) {
    if (const auto* const row = g_oTblItem.Get(item.ItemID)) worth += row->UnitPrice * item.Count;
  }
  return std::llround(std::ceil(worth - 1e-6));  // 100 times 0.07 is a little more than 7
}

class SevenDays : public AskingWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_Welfare_Seven_Days.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    CloseOnTap(m_oRoot["Button_Tip_Confirm"]);
    FindWidgets({{"Panel_One_Day_Welfare1", m_oAll},
                 {"Panel_One_Day_Welfare2", m_oRecharge},
                 {"Panel_One_Day_Welfare3", m_oBundle},
                 {"Panel_Welfare_Icon_Bg_1", m_oDare, Ui::Hidden},
                 {"Panel_Welfare_Day%d", m_oTabs, &SevenDays::TouchChooseDayImg},
                 {"Label_Time_Name_number", m_oTime}});
    m_oTabs[kDays - 1]["Image_Welfare_Tab_Bonus"].Show();
    button(m_oAll).Tap(this, &SevenDays::TouchQuanMinButton);
    button(m_oRecharge).Tap(OpenRechargeDialog);
    button(m_oBundle).Tap(this, &SevenDays::TouchGouMaiFuLiBtn);
    button(m_oDare).Tap(this, &SevenDays::TouchDareGiftButton);
    addRechargeClaim();
    every(1, [this](float) { OnCountdownTime(); });
  }

  void Enter(bool opened) override {
    if (!opened) AskForData();
  }

  void ReceiveData(void* state) override {
    m_oState = *static_cast<const tagGMPKG_FULI_SEVEN_DATA_ACK*>(state);
    if (Opens(m_oState)) updateWndByTag();
  }

 private:
  static Ui button(const Ui& panel) { return panel["Button_Tips_Confirm"]; }
  static Ui stamp(const Ui& panel) { return panel["Image_Text_Yilingqu"]; }

  void addRechargeClaim() {
    constexpr int kTag = 10012;
    m_oRechargeClaim = AddTwinButton(button(m_oRecharge), "Button_Recharge_Claim", "big_yellow");
    m_oRechargeClaim.Text(GetStr(3000180)).Tap(this, &SevenDays::TouchChongZhiButton);
    auto* const claim = m_oRechargeClaim.As<engine::Button>();
    if (!claim) return;
    claim->setTag(kTag);
    engine::Text* const caption = claim->getTitleText();
    if (!caption) return;
    engine::TextStyle style = caption->getStyle();
    style.font = "simhei.ttf";
    style.size = 26;
    caption->setStyle(style);
  }

  // --- The server ---

  void AskForData() override { SendAndWait(tagGMPKG_FULI_SEVEN_DATA_REQ{{m_nDay}}); }

  void TouchChooseDayImg(int tab) {
    if (tab + 1 == m_nDay) return;
    if (tab >= m_oState.m_nDay) return Toast(2000098);
    m_nDay = Byte(tab + 1);
    AskForData();
  }

  // The day's data, asked for anew, tells what has changed.
  void gain(const auto& answer, const ItemCounts& items) {
    if (!Accepted(answer)) return;
    ItemGotView::ShowWithItems(items);
    AskForData();
  }

  template <class Request, class Ack>
  void claim() {
    Ask(this, Request{{m_nDay}}, [this](const Ack& answer) { gain(answer, answer.m_oVecItem); });
  }

  void TouchQuanMinButton() { claim<tagGMPKG_FULI_SEVEN_ALL_REQ, tagGMPKG_FULI_SEVEN_ALL_ACK>(); }
  void TouchGouMaiFuLiBtn() { claim<tagGMPKG_FULI_SEVEN_BUY_REQ, tagGMPKG_FULI_SEVEN_BUY_ACK>(); }

  void TouchChongZhiButton() {
    if (m_oState.m_nRecharged < 1) return Confirm(GetStr(1000473), OpenRechargeDialog);
    claim<tagGMPKG_FULI_SEVEN_CZ_REQ, tagGMPKG_FULI_SEVEN_CZ_ACK>();
  }

  void TouchDareGiftButton() {
    if (isScheduled("dare")) return;
    after(
        0.6f, [] {}, "dare");
    Ask(this, tagGMPKG_FULI_SEVEN_DARE_REQ{{m_nDay}},
        [this, diamonds = m_nDareReward](const tagGMPKG_FULI_SEVEN_DARE_ACK& answer) {
          gain(answer, {{kItemDiamond, diamonds}});
        });
  }

  // --- Drawing ---

  void OnCountdownTime() {
    const int64_t seconds = SecondsUntil(m_oState.m_nEndTime);
    m_oTime.Text(seconds > 0 ? Format("%d天%s", TimeSpan(seconds).days, ClockText(seconds % 86400))
                             : "00:00:00");
  }

  void updateWndByTag() {
    const Day* const row = g_oTblFuLiSeven.Get(m_oState.m_nEvent, m_nDay);
    const Day day = row ? *row : Day();
    m_oRoot["Image_Point_List_Text1"].Image(Format("normalscene/welfare/welfare_list_text_%d.png", m_nDay));
    for (int tab = 0; tab < kDays; ++tab) showTab(tab);
    ShowItems(m_oAll, ToItemCounts(day.All), kDaySlots);
    button(m_oAll).Show(m_oState.m_nClaimedFlag == 0);
    stamp(m_oAll).Show(m_oState.m_nClaimedFlag != 0);
    showRecharge(day);
    showBundle(day);
    showDare(day);
    OnCountdownTime();
  }

  void showTab(int index) {
    const Ui& tab = m_oTabs[index];
    const bool chosen = index + 1 == m_nDay, open = index < m_oState.m_nDay;
    const auto& flags = m_oState.m_oVecDayFlag;
    for (const char* name : {"Image_Welfare_Tab_Checked", "Image_Welfare_Tab_checked"})
      tab[name].Show(chosen);
    for (const char* name : {"Image_Welfare_Tab_zhezhao", "Image_Welfare_Tab_Lock"})
      tab[name].Show(!open && !chosen);
    tab.Show()["Image_Welfare_Tab_Unchecked"].Show(!chosen);
    RedPointOf(tab).Show(open && index < std::ssize(flags) && flags[size_t(index)] != 0);
  }

  void showRecharge(const Day& day) {
    const bool left = m_oState.m_nRechargeStep < day.CZ.size();
    const int64_t target = left ? day.CZ[m_oState.m_nRechargeStep].Recharge : 0;
    ShowItems(m_oRecharge, rechargeItems(day), kDaySlots);
    m_oRecharge["Label_Time_Name_1"].Show(left).Text(GetStr(4000000, target, m_oState.m_nRecharged));
    button(m_oRecharge).Show(left && m_oState.m_nRecharged < target);
    m_oRechargeClaim.Show(left && m_oState.m_nRecharged >= target);
    stamp(m_oRecharge).Show(!left);
  }

  void showBundle(const Day& day) {
    const bool bought = m_oState.m_nBoughtFlag == 1;
    ShowItems(m_oBundle, ToItemCounts(day.BuyItem), kDaySlots);
    m_oBundle["AtlasLabel_Diamond_Number_0"].Text(worthOf(day.BuyItem));
    m_oBundle["AtlasLabel_Diamond_Number"].Show(!bought).Text(day.Price);
    m_oBundle["Image_Diamond"].Show(!bought);
    button(m_oBundle).Show(!bought);
    stamp(m_oBundle).Show(bought);
  }

  void showDare(const Day& day) {
    const size_t step = m_oState.m_nChallengeStep;
    const bool left = step < day.List.size();
    const bool met = left && checkDareVar(m_nDay, m_oState.m_nProgress, day.List[step].Target);
    m_nDareReward = left ? Int(day.List[step].Amount) : 0;
    m_oDare.Show()["Image_Yiquanbu_Lingqu"].Show(!left);
    for (const char* name : {"Image_Icon_Diamond", "Label_Target", "Label_Diamond_Text", "Image_Diamond"})
      m_oDare[name].Show(left);
    m_oDare["AtlasLabel_Diamond_Number"].Show(left).Text(m_nDareReward);
    m_oDare["Label_Target_Text"].Show(left).Text(step < day.ConStr.size() ? day.ConStr[step] : "");
    button(m_oDare).Show(met);
    stamp(m_oDare).Show(left && !met);
  }

  Ui m_oTabs[kDays], m_oAll, m_oRecharge, m_oRechargeClaim, m_oBundle, m_oDare, m_oTime;
  tagGMPKG_FULI_SEVEN_DATA_ACK m_oState;
  Byte m_nDay = 1;  // that is looked at
  Int m_nDareReward = 0;
  OwnChoice m_oDay{this, [this] { return m_nDay; }, [this](int day) { TouchChooseDayImg(day - 1); }};
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeSevenDays() { return engine::make<SevenDays>(); }
