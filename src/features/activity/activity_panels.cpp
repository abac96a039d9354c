// What each operation of an activity looks like.
#include <algorithm>

#include "features/activity/activity_wnd.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "tables/campaign_tables.h"

namespace {
constexpr const char* kSlot = "Panel_Icon_Shape_Item%d";
constexpr uint32_t kClaim = 2000024, kClaimed = 2000020, kBuy = 3000163, kSoldOut = 2002841;
constexpr Word kEndlessTierRule = 27;
constexpr size_t kExchangeSlots = 5;

tagGMDT_ACT_ITEM priceOf(const ActivityState& state) {
  const auto cost = state.Cost(0);
  return cost.empty() ? tagGMDT_ACT_ITEM() : cost[0];
}

int iconOf(Word item) {
  const auto* const row = g_oTblItem.Get(item);
  return row ? row->Icon : 0;
}

std::string ruleText(const ActivityState& state, const tagGMDT_ACT_RULE& rule) {
  if (rule.m_nRule != kEndlessTierRule) return state.CountText(rule.m_nBound);
  const auto* const tier = g_oTblEndlessRank.Get(Byte(rule.m_nBound));
  return tier ? tier->DuanWeiName : "";
}

void refillSlots(const Ui& parent, const ItemCounts& items, int slots) {
  EmptySlots(parent, slots);
  ShowItems(parent, items, slots);
}

// The cost, an equals sign and the rewards, as far as the slots go.
void showEquation(const Ui& list, const Ui& sign, ItemCounts items, const ItemCounts& rewards) {
  const size_t signSlot = items.size();
  items.emplace_back();
  items.insert(items.end(), rewards.begin(), rewards.end());
  refillSlots(list, items, kExchangeSlots);
  engine::Node* const slot = signSlot < kExchangeSlots ? list[Format(kSlot, signSlot + 1)].Get() : nullptr;
  sign.Show(slot != nullptr);
  if (!slot || !sign) return;
  slot->removeAllChildren();
  sign.Get()->setAnchor(0.5f, 0.5f);
  sign.Get()->setPosition(slot->getPosition() + slot->getCenter());
}
}  // namespace

void ActivityWnd::updateAct() {
  static constexpr const char* kOperations[kPanels] = {"lottery", "send", "seLott", "fen"};
  const std::string& operation = m_oState.m_oAct.m_oOp.m_strOp;
  const int panel = int(std::ranges::find(kOperations, operation) - kOperations);
  ShowOnly(m_oPanels, panel);
  switch (panel) {
    case kLottery: return showLottery(m_oPanels[panel]);
    case kSend: return showSend(m_oPanels[panel]);
    case kSeLott: return showSeLott(m_oPanels[panel]);
    case kExchange: return showExchanges();
  }
}

// --- Joining ---

void ActivityWnd::showJoinsLeft(const Ui& panel, bool open) {
  panel["Label_Activity_Button_Desc"].Show(m_oState.HasJoinsLeft()).Text(m_oState.CountText(m_oState.Left()));
  panel["Button_Choujiang"].Gray(!open && !m_oState.HasJoinsLeft());
}

void ActivityWnd::showLottery(const Ui& panel) {
  showJoinsLeft(panel, m_oState.IsUnlimited());
  const tagGMDT_ACT_ITEM price = priceOf(m_oState);
  panel["Image_Icon_Diamond"].Show(!m_oState.IsFree()).Image(Format("dailyicon/%u.png", price.m_nItem));
  panel["AtlasLabel_Price"].Text(m_oState.IsFree() ? "" : std::to_string(price.m_nCount));
  const auto& prizes = m_oState.m_oAct.m_oOp.m_oVecItemProbs;
  m_oVecRing.clear();
  EmptySlots(panel, 10);
  for (size_t i = 0; i < 10; ++i) {
    const Ui slot = panel[Format(kSlot, i + 1)].Show(i < prizes.size());
    if (i < prizes.size()) m_oVecRing.push_back(ShowItem(slot, prizes[i].m_nItem, prizes[i].m_nCount));
  }
}

void ActivityWnd::showSend(const Ui& panel) {
  const tagGMDT_ACT& activity = m_oState.m_oAct;
  const Ui button = panel["Button_Choujiang"];
  const bool left = m_oState.Left() > 0;
  if (activity.m_nGoal > 0) {
    const int64_t toGoal = int64_t{activity.m_nGoal} - activity.m_nProgress;
    panel["Label_Activity_Button_Desc"].Show().Text(m_oState.CountText(toGoal));
    button.Gray(!left || toGoal <= 0);
  } else {
    showJoinsLeft(panel, m_oState.IsUnlimited());
  }
  const tagGMDT_ACT_ITEM price = priceOf(m_oState);
  panel["Panel_Buy_Price"].Show(!m_oState.IsFree());
  panel["Image_Icon_Diamond1"].Image(Format("dailyicon/%d.png", iconOf(price.m_nItem)));
  panel["AtlasLabel_Price1"].Text(price.m_nCount);
  button.Text(GetStr(m_oState.IsFree()                ? (left ? kClaim : kClaimed)
                     : left || m_oState.IsUnlimited() ? kBuy
                                                      : kSoldOut));
  refillSlots(panel, ToItemCounts(activity.m_oOp.m_oVecItems), 5);
}

// One item for certain, and a draw among the others.
void ActivityWnd::showSeLott(const Ui& panel) {
  showJoinsLeft(panel, false);
  const tagGMDT_ACT_ITEM price = priceOf(m_oState);
  const bool free = m_oState.IsFree(), left = m_oState.Left() > 0;
  panel["Image_Icon_Diamond"].Show(!free).Image(Format("itemicon/%d.png", iconOf(price.m_nItem)));
  panel["AtlasLabel_Price"].Show(!free).Text(price.m_nCount);
  panel["Button_Choujiang"].Text(GetStr(free ? (left ? kClaim : kClaimed) : left ? kBuy : kSoldOut));
  const tagGMDT_ACT_OP_CFG& operation = m_oState.m_oAct.m_oOp;
  ItemCounts items = ToItemCounts(operation.m_oVecItemProbs);
  items.emplace(items.begin());
  refillSlots(panel, items, 5);
  ShowItems(panel, ToItemCounts(operation.m_oVecItems), 1);
}

// --- Exchanging ---

void ActivityWnd::showExchanges() {
  std::vector<size_t> order = m_oState.ExchangeOrder();
  if (!m_oState.HasAllRules()) {
    Toast(4000270);
    order.clear();
  }
  m_oExchanges.Clear();  // their captions and stamps start from the layout's
  m_oExchanges.Show(order.size(), [&](const Ui& row, size_t index) { showExchange(row, order[index]); });
}

void ActivityWnd::showExchange(const Ui& row, size_t entry) {
  const tagGMDT_ACT& activity = m_oState.m_oAct;
  const tagGMDT_ACT_FEN_CFG& offer = activity.m_oOp.m_oVecFenCfg[entry];
  const bool done = m_oState.IsDone(entry), plain = activity.m_oVecCostCfg.empty();
  const Ui button = row["Button_Get"].Show(!done).Tap([this, entry] { getFenNetReq(entry); });
  const Ui stamp = row["Image_Loading_List_State"].Show(done), progress = row["Label_Get_Progress"];
  if (m_oState.IsFree() || entry >= activity.m_oVecCostCfg.size()) {
    progress.Text(ruleText(m_oState, *m_oState.Rule(entry)));
  } else {
    const int64_t left = m_oState.Left(offer.m_nLimit, entry);
    button.Text(GetStr(3000091));
    progress.Text(left > 0 ? m_oState.CountText(left) : "");
    if (left <= 0) stamp.Image("normalscene/sign/major_sign_text_yiduihuan.png");
  }
  const Ui rewards = row["Panel_Item_List1"].Show(plain), equation = row["Panel_Item_List2"].Show(!plain);
  if (plain) return refillSlots(rewards, ToItemCounts(offer.m_oVecItems), 4);
  showEquation(equation, row["Image_denghao"], ToItemCounts(m_oState.Cost(entry)),
               ToItemCounts(offer.m_oVecItems));
}
