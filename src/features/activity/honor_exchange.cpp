// An activity's exchanges, each for players whose rank lies in a range.
#include <optional>

#include "features/activity/activity_state.h"
#include "features/common/asking_wnd.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "net/packets/activity_kinds.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"

namespace {
constexpr Word kSingleRank = 70, kAllServerRank = 71;
constexpr int64_t kDaySeconds = 86400;

// A missing bound is the first rank, or the same as the lower one.
std::string conditionText(const std::vector<tagGMDT_ACT_RULE>& rules) {
  Int low = 1;
  std::optional<Int> high;
  for (const tagGMDT_ACT_RULE& rule : rules) {
    if (rule.m_strCompare == ">=") low = rule.m_nBound;
    if (rule.m_strCompare == "<=") high = rule.m_nBound;
  }
  const std::string range = high.value_or(low) == low ? GetStr(4000567, low) : GetStr(4000568, low, *high);
  return GetStr(rules.front().m_nRule == kSingleRank ? 4000566 : 4000565, range);
}

void showFirst(const Ui& panel, const std::vector<tagGMDT_ACT_ITEM>& items) {
  if (panel.Show(!items.empty()).IsShown()) ShowItem(panel, items[0].m_nItem, items[0].m_nCount);
}

class HonorExchange : public AskingWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Activity_Honour_Exchange.json");
    BindCloseButton();
    const Ui model = m_oRoot["Panel_Loading_List"];
    if (const auto* const text = model["Label_Condition"].As<engine::Text>())
      m_strOtherCondition = text->getString();
    m_oList.Bind(m_oRoot["ScrollView_Loading_List"], model);
    if (auto* const text = m_oRoot["Label_Activity_Desc"].As<engine::Text>()) text->setWrapWidth(600);
    Listen(this, "NC_AMS_RANK_REWARD_DATA_ACK", &HonorExchange::ReceiveActInfo);
    Listen(this, "NC_AMS_RANK_REWARD_ACK", &HonorExchange::onFenNetCallBack);
  }

 private:
  void AskForData() override {
    m_nActivity = ActivityOfKind(EventKind::HonorExchange);
    if (m_nActivity != 0) SendAndWait(tagGMPKG_AMS_RANK_REWARD_DATA_REQ{{m_nActivity}});
    if (home().getVecMainCityActIds().empty()) Toast(2000836);
  }

  void ReceiveActInfo(const tagGMPKG_AMS_RANK_REWARD_DATA_ACK& answer) {
    const tagGMDT_ACT& act = answer.m_oAct;
    if (act.m_nActivity != m_nActivity) return Dismiss();
    m_oState = {act, answer.m_oVecJoin};
    m_oVecRank = answer.m_oVecRuleVars;
    m_oRoot["Label_Activity_Time"].Text(
        GetStr(2004013, FormatActTime(act.m_nStartTime), FormatActTime(act.m_nEndTime)));
    m_oRoot["Label_Activity_Desc"].Text(m_oState.Description());
    ShowEntries();
    ShowOnce();
  }

  const tagGMDT_ACT_FEN_CFG& Entry(size_t index) const { return m_oState.m_oAct.m_oOp.m_oVecFenCfg[index]; }
  int64_t Left(size_t index) const { return m_oState.Left(Entry(index).m_nLimit, index); }

  void ShowRanks() {
    const tagGMDT_ACT& act = m_oState.m_oAct;
    const bool ranked =
        player().GetCurServerTime() >= act.m_nStartTime + act.m_oOp.m_oRankTime.m_nShowDay * kDaySeconds;
    for (const auto& [name, rule] :
         {std::pair{"Label_Rank1", kAllServerRank}, {"Label_Rank2", kSingleRank}}) {
      const auto* const rank = tables::firstOf(m_oVecRank, &tagGMDT_AMS_RULE_VAR::m_nRule, rule);
      m_oRoot[name].Text(!ranked                  ? GetStr(1000273)
                         : rank && rank->m_nValue ? std::to_string(rank->m_nValue)
                                                  : GetStr(1000567));
    }
  }

  void ShowEntries() {
    ShowRanks();
    const std::vector<size_t> order = m_oState.ExchangeOrder();
    const bool whole = m_oState.HasAllRules() && m_oState.m_oAct.m_oVecCostCfg.size() >= order.size();
    if (!whole) Toast(4000270);
    m_oList.Show(whole ? order.size() : 0, [&](const Ui& row, size_t place) { FillRow(row, order[place]); });
  }

  void FillRow(const Ui& row, size_t index) {
    row["Button_Get"].Show(!m_oState.IsDone(index)).Tap([this, index] { getFenNetReq(index); });
    row["Image_Loading_List_State"].Show(m_oState.IsDone(index));
    row["Label_Get_Progress"].Text(Left(index) >= 1 ? GetStr(4000564, Left(index)) : "");
    const auto& rules = m_oState.m_oAct.m_oVecRuleCfg[index].m_oVecRuleList;
    const bool byRank = rules[0].m_nRule == kSingleRank || rules[0].m_nRule == kAllServerRank;
    row["Label_Condition"].Text(byRank ? conditionText(rules) : m_strOtherCondition);
    showFirst(row["Panel_Icon_Shape_Item1"], m_oState.Cost(index));
    showFirst(row["Panel_Icon_Shape_Item2"], Entry(index).m_oVecItems);
  }

  void getFenNetReq(size_t index) {
    const auto send = [activity = m_nActivity, index](uint32_t count) {
      Send(tagGMPKG_AMS_RANK_REWARD_REQ{activity, Byte(index), Int(count)});
    };
    const auto& rewards = Entry(index).m_oVecItems;
    if (Left(index) < 2 || rewards.empty()) return send(1);
    CommonWnd::Get()->ShowExchangeWnd(rewards[0].m_nItem, int(Left(index)), m_oState.Cost(index), send);
  }

  void onFenNetCallBack(const tagGMPKG_AMS_RANK_REWARD_ACK& answer) {
    ItemGotView::ShowWithItems(answer.m_oVecItem);
    m_oState.m_oVecJoin = answer.m_oVecJoin;
    ShowEntries();
  }

  Dword m_nActivity = 0;
  ActivityState m_oState;
  std::vector<tagGMDT_AMS_RULE_VAR> m_oVecRank;
  std::string m_strOtherCondition;  // the layout's own words
  RowList m_oList;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeHonorExchange() { return engine::make<HonorExchange>(); }
