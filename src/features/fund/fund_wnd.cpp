// The growth funds: bought once, each pays diamonds back step by step.
#include <algorithm>
#include <map>

#include "features/common/asking_wnd.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "net/packets/reward_center.h"
#include "tables/campaign_tables.h"
#include "tables/welfare_tables.h"
#include "ui/item_got_view.h"

namespace {
using Step = CTblFund::CItem;
enum Goal : Byte { kLevel = 1, kCombat = 2, kMedal = 3 };
enum StepState { kNotReached = 1, kClaimable = 2, kClaimed = 3 };  // as the row's panels are numbered
constexpr Byte kFunds = 3;
constexpr Int kRechargeFirst = 1701;

std::string goalText(const Step& step) {
  if (step.GetType == kLevel) return GetStr(1000501, step.GetCond);
  if (step.GetType == kCombat) return GetStr(1000502, step.GetCond);
  const auto* const rank = step.GetType == kMedal ? g_oTblEndlessRank.Get(Byte(step.GetCond)) : nullptr;
  return rank ? GetStr(1000503, rank->RankName) : "";
}

class FundWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Recharge_Fund.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    FindWidgets({{"Button_Buy", m_oBuy, &FundWnd::Buy}, {"Image_Buy_Complete", m_oBought, Ui::Hidden}});
    m_oTabs.Bind(
        this,
        {m_oRoot["CheckBox_Level_Fund"], m_oRoot["CheckBox_Battle_Fund"], m_oRoot["CheckBox_Medal_Fund"]},
        [this](int) {
          PlayTabSound();
          AskForData();
        });
    m_oTabs.HearEveryTap();
    m_oList.Bind(m_oRoot["ScrollView_Fund_List"], m_oRoot["Panel_Gift_List1"]);
    informUpdate();
  }
  void Enter(bool opened) override {
    if (!opened) AskForData();
  }
  void ReceiveData(void* record) override {
    const auto& answer = *static_cast<tagGMPKG_FUND_DATA_ACK*>(record);
    if (!Opens(answer)) return;
    m_nMedalRank = answer.m_nEndlessRank;
    m_mapFund.clear();
    for (const tagGMDT_FUND& fund : answer.m_oVecFundList) m_mapFund.emplace(fund.m_nFund, fund);
    getListUpdate();
  }

 private:
  void AskForData() override { SendAndWait(tagGMPKG_FUND_DATA_REQ()); }
  Byte Chosen() const { return Byte(m_oTabs.Current() + 1); }

  StepState StateOf(Byte fund, size_t index) {
    if (std::ranges::count(m_mapFund[fund].m_oVecRewardFlag, index)) return kClaimed;
    const Step& step = g_oTblFund.Get(fund)[index];
    const int64_t reached = step.GetType == kLevel    ? player().m_nLevel
                            : step.GetType == kCombat ? player().GetCombatPoint()
                            : step.GetType == kMedal  ? m_nMedalRank
                                                      : int64_t{-1};
    return reached >= step.GetCond ? kClaimable : kNotReached;
  }

  void getListUpdate() {
    const auto steps = g_oTblFund.Get(Chosen());
    if (steps.empty()) return;
    const bool bought = m_mapFund[Chosen()].m_nBoughtFlag;
    m_oRoot["Label_Recharge"].Text(GetStr(1000469, steps[0].BuyCond / 10));
    m_oRoot["Label_Repay"].Text(GetStr(1000470, steps[0].Back));
    m_oRoot["AtlasLabel_Diamond"].Show(!bought).Text(steps[0].Cost);
    m_oBuy.Show(!bought);
    m_oBought.Show(bought);
    m_oList.Show(steps.size(), [&](const Ui& row, size_t index) { FillRow(row, steps[index], index); });
    informUpdate();
  }

  void FillRow(const Ui& row, const Step& step, size_t index) {
    row["Label_Receive_Conditon"].Text(goalText(step));
    row["AtlasLabel_Special_Price_Num"].Text(step.Reward);
    for (int state = kNotReached;
         const char* mark : {"Image_Not_Qualified", "Button_Tips_Confirm", "Image_Received"}) {
      row[Format("Panel_Receive_State%d", state)].Show(state == StateOf(step.ID, index))[mark].Show();
      ++state;
    }
    row["Button_Tips_Confirm"].Tap([this, fund = step.ID, index] { Claim(fund, Byte(index)); });
  }

  void informUpdate() {
    for (Byte fund = 1; fund <= kFunds; ++fund) {
      bool waiting = false;
      for (size_t i = 0; i < g_oTblFund.Get(fund).size(); ++i) waiting |= StateOf(fund, i) == kClaimable;
      RedPointOf(m_oTabs[fund - 1]).Show(waiting && m_mapFund[fund].m_nBoughtFlag);
    }
  }

  void Buy() {
    Ask(this, tagGMPKG_FUND_BUY_REQ{Chosen()}, [this, fund = Chosen()](const tagGMPKG_FUND_BUY_ACK& answer) {
      if (answer.m_nResult == kRechargeFirst) return Confirm(GetStr(1000472), OpenRechargeDialog);
      if (!Accepted(answer)) return;
      m_mapFund[fund].m_nBoughtFlag = 1;
      Toast(1000471);
      getListUpdate();
    });
  }

  void Claim(Byte fund, Byte index) {
    const int64_t before = player().m_nDiamond;
    Ask(this, tagGMPKG_FUND_GET_REQ{fund, index}, [this, fund, before](const tagGMPKG_FUND_GET_ACK& answer) {
      if (!Accepted(answer)) return;
      ItemGotView::ShowWithItems(ItemCounts{{kItemDiamond, Int(answer.m_nDiamond - before)}});
      m_mapFund[fund].m_oVecRewardFlag = answer.m_oVecRewardFlag;
      getListUpdate();
    });
  }

  std::map<Byte, tagGMDT_FUND> m_mapFund;  // one that the server doesn't name isn't bought
  Byte m_nMedalRank = 0;
  Ui m_oBuy, m_oBought;
  Tabs m_oTabs;
  RowList m_oList;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeFundWnd() { return engine::make<FundWnd>(); }
