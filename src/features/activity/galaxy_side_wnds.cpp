// What the galaxy treasure's main window opens: exchange, tasks, prizes, rules.
#include <algorithm>

#include "features/activity/ams_wnd.h"
#include "features/activity/event_wnd.h"
#include "features/activity/galaxy_treasure_data.h"
#include "features/common/copies.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "net/packets/activity_kinds.h"
#include "ui/common_wnd.h"
#include "ui/item_got_view.h"

using namespace engine;

namespace {

// Two layouts tell their close button by its tag alone.
void closeOnTaggedButton(const Ui& root) { CloseOnTap(FindByTag(root, 136620)); }

void showFirstItem(const Ui& slot, const std::vector<tagGMDT_ACT_ITEM>& items) {
  if (slot.Show(!items.empty()).IsShown()) ShowItem(slot, items[0].m_nItem, items[0].m_nCount);
}

class GalaxyTreasureExchangeWnd : public EventWnd {
 public:
  GalaxyTreasureExchangeWnd() : EventWnd(EventKind::GalaxyExchange) {}

  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_GalaxyTreasureExchange_Wnd.json");
    closeOnTaggedButton(m_oRoot);
    m_oList.Bind(m_oRoot["ScrollView_Item_List"], m_oRoot["Panel_Exchagne_Item"], KXScrollView::FadeIn2,
                 [this](const Ui& row, size_t entry) { fillRow(row, entry); });
  }

 private:
  const auto& entries() const { return m_oState.m_oAct.m_oOp.m_oVecFenCfg; }
  int64_t left(size_t entry) const {
    const Int limit = entries()[entry].m_nLimit;
    return limit > 0 ? std::max<int64_t>(0, m_oState.Left(limit, entry)) : 0;
  }

  void AskForData() override { SendAndWait(tagGMPKG_AMS_DATA_REQ{{m_nActivity}}); }

  void ReceiveActInfo(const tagGMPKG_AMS_DATA_ACK& answer) override {
    m_oState = {answer.m_oAct, answer.m_oVecJoin};
    ShowOnce();
    redraw();
  }

  void redraw() {
    constexpr Word kToken = 46166;
    m_oRoot["Label_Own_Num"].Text(player().GetItemCountByID(kToken));
    m_oList.Show(entries().size());
  }

  void fillRow(const Ui& row, size_t entry) {
    showFirstItem(row["Panel_Icon_Shape_Item1"], m_oState.Cost(entry));
    showFirstItem(row["Panel_Icon_Shape_Item2"], entries()[entry].m_oVecItems);
    row["Label_Get_Progress"].Text(m_oState.CountText(left(entry), GetStr(4000610)));
    row["Button_Get"]
        .Tap([this, entry] { OnBuyClick(entry); })
        .Gray(left(entry) == 0)
        .Touchable(left(entry) > 0);
  }

  void OnBuyClick(size_t entry) {
    const auto cost = m_oState.Cost(entry);
    const auto& items = entries()[entry].m_oVecItems;
    int64_t most = left(entry);
    if (!cost.empty() && cost[0].m_nCount > 0)
      most = std::min<int64_t>(most, player().GetItemCountByID(cost[0].m_nItem));
    if (most < 1) return Toast(2000051);
    if (most == 1 || items.empty() || cost.empty()) return buy(entry, 1);
    CommonWnd::Get()->ShowExchangeWnd(
        items[0].m_nItem, int(most), cost,
        guarded(this, [this, entry](uint32_t count) { buy(entry, Int(count)); }));
  }

  void buy(size_t entry, Int count) {
    Ask(this, tagGMPKG_AMS_FEN_REQ{m_nActivity, Byte(entry), count},
        [this](const tagGMPKG_AMS_FEN_ACK& answer) {
          if (answer.m_nResult != 0) return AMSWnd::ShowErr(answer.m_nResult, answer.m_nErrValue);
          ItemGotView::ShowWithItems(answer.m_oVecItem);
          m_oState.m_oVecJoin = answer.m_oVecJoin;
          redraw();
        });
  }

  ActivityState m_oState;
  LongList m_oList;
};

class GalaxyTreasureTaskWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_GalaxyTreasure_Task.json");
    CloseOnTap(m_oRoot["Button_Close"]);
    m_oList.Bind(m_oRoot["Panel_Task"]["ScrollView_Task"], m_oRoot["Panel_Task_Item"], KXScrollView::FadeIn2,
                 [this](const Ui& row, size_t index) { fillRow(row, m_oVecTask[index]); });
    Listen(this, "NC_AMS_GALAXY_TASK_ACK", &GalaxyTreasureTaskWnd::ShowStates);
    Listen(this, "RECEIVE_AMS_DATA", &GalaxyTreasureTaskWnd::UpdateWnd);  // asked for by the main window
  }

  void UpdateWnd() override {
    m_oVecTask = galaxyTreasure().GetTaskList();
    m_oList.Show(m_oVecTask.size());
  }

 private:
  void ShowStates() { m_oList.Refresh(); }  // the main window has taken them

  static std::string describe(const tagGMDT_ACT_TASK_CFG& task) {
    switch (task.m_nRule) {
      case 14: return GetStr(4000585, galaxyTreasure().GetProgress(task), task.m_nTarget);
      case 72: return GetStr(4000586);
      case 73: return GetStr(4000584, galaxyTreasure().GetProgress(task), task.m_nTarget);
      default: return {};
    }
  }

  static void fillRow(const Ui& row, const tagGMDT_ACT_TASK_CFG& task) {
    const bool claimed = galaxyTreasure().GetState(task) == GalaxyTreasureData::kClaimed;
    row["Label_Task_Des"].Text(describe(task));
    showFirstItem(row["Panel_Icon_Shape_Item"], task.m_oVecItems);
    row["Image_Received"].Show(claimed);
    const Ui button = row["Button_Receive"].Show(!claimed);
    RedPointOf(button).Show(galaxyTreasure().GetProgress(task) >= task.m_nTarget);
    button.Tap([request = tagGMPKG_AMS_GALAXY_TASK_REQ{galaxyTreasure().getActid(), task.m_nRule,
                                                       task.m_nTarget}] { Send(request); });
  }

  std::vector<tagGMDT_ACT_TASK_CFG> m_oVecTask;  // a copy: a task that is claimed keeps its place
  LongList m_oList;
};

class GalaxyTreasurePreviewWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_Zhanling_Reward_Preview.json");
    m_oRoot["Label_Title_Name"].Text(GetStr(4000583));
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    const auto& prizes = galaxyTreasure().GetPrizeList();
    if (prizes.empty()) return;
    append("Panel_Reward_Title")["Label_Title"].Text(GetStr(4000581));
    ShowItem(append("Panel_Reward_Item")["Reward_Item3"], prizes[0].m_nItem);
    append("Panel_Reward_Title")["Label_Title"].Text(GetStr(4000582));
    Ui row;
    for (size_t i = 1; i < prizes.size(); ++i) {
      const size_t column = (i - 1) % 5;
      if (column == 0) row = append("Panel_Reward_Item");
      ShowItem(row[Format("Reward_Item%d", column + 1)], prizes[i].m_nItem, prizes[i].m_nCount);
    }
  }

 private:
  Ui append(const char* name) {
    auto* const list = m_oRoot["ListView_All"].As<ListView>();
    const auto* const model = m_oRoot[name].Hide().As<Widget>();
    if (!list || !model) return {};
    const RefPtr<Widget> row = model->clone();
    row->setName({});
    list->push(row);
    return Ui(row.get()).Show();
  }
};

class GalaxyTreasureTipsWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_GalaxyTreasureTips_Wnd.json");
    closeOnTaggedButton(m_oRoot);
    FindWidgets({{"Panel_Rule_Bottom", m_oPanels[kRules]}, {"Panel_Rate_Bottom", m_oPanels[kChances]}});
    m_oTabs.Bind(this, {m_oRoot["CheckBox_Play_Rule_Tab"], m_oRoot["CheckBox_Rate_Info_Tab"]},
                 [this](int tab) { SetPanelVisible(tab); });
    m_oList.Bind(m_oPanels[kChances]["ScrollView_Rate_List"], m_oRoot["Item_Rate"], KXScrollView::FadeIn2,
                 fillRow);
    m_oRoot["Label_Bottomline"].Text(GetStr(4000606));
    SetPanelVisible(kRules);
  }

 private:
  enum PanelType { kRules, kChances };

  void SetPanelVisible(int tab) {
    ShowOnly(m_oPanels, tab);
    if (tab == kChances) m_oList.Show(galaxyTreasure().GetPrizeList().size());
  }

  static void fillRow(const Ui& row, size_t index) {
    if (index >= galaxyTreasure().GetPrizeList().size()) return;
    const tagGMDT_ACT_ITEM_PROB& prize = galaxyTreasure().GetPrizeList()[index];
    row["Label_value1"].Text(ItemName(prize.m_nItem));
    row["Label_value2"].Text(prize.m_nCount);
    row["Label_value3"].Text("%.3f%%", prize.m_nProbability * 0.01);
  }

  Tabs m_oTabs;
  Ui m_oPanels[2];
  LongList m_oList;
};
}  // namespace

RefPtr<UIBaseWnd> makeGalaxyTreasureExchangeWnd() { return make<GalaxyTreasureExchangeWnd>(); }
RefPtr<UIBaseWnd> makeGalaxyTreasureTaskWnd() { return make<GalaxyTreasureTaskWnd>(); }
RefPtr<UIBaseWnd> makeGalaxyTreasurePreviewWnd() { return make<GalaxyTreasurePreviewWnd>(); }
RefPtr<UIBaseWnd> makeGalaxyTreasureTipsWnd() { return make<GalaxyTreasureTipsWnd>(); }
