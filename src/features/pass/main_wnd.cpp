// The battle pass: the rewards of its levels, and the tasks that bring its experience.
#include "features/building/building_data.h"
#include "features/common/asking_wnd.h"
#include "features/common/button_glow.h"
#include "features/common/growth.h"
#include "features/common/prices.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/server_clock.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/common/window_words.h"
#include "features/pass/zhan_ling_data.h"
#include "net/packets/battle_pass.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"

namespace {
using Level = ZhanLingData::Level;

// --- Rewards ---

// The five slots of a level: the tier of each, and which of that tier's rewards it shows.
constexpr std::pair<ZhanLingType, size_t> kSlots[] = {
    {kOrdinaryReward, 0}, {kFlyReward, 0}, {kFlyReward, 1}, {kTrumpReward, 0}, {kTrumpReward, 1}};

Ui slotOf(const Ui& panel, size_t slot) { return panel[Format("Panel_Icon_Shape_Item%d", slot + 1)]; }

ItemObject* showReward(const Ui& panel, const Level& level, size_t slot) {
  const auto [tier, index] = kSlots[slot];
  const auto& rewards = ZhanLingData::GetRewards(level, tier);
  const tagSTblItemCount reward = index < rewards.size() ? rewards[index] : tagSTblItemCount();
  return FillSlot(slotOf(panel, slot), reward.ItemID, reward.Count);
}

void showLevel(const Ui& row, size_t index) {
  const Level* const found = battlePass().GetLevelRow(Word(index + 1));
  if (!found) return;
  const Level& level = *found;
  row["Label_Index"].Text(level.Level);
  for (size_t i = 0; i < std::size(kSlots); ++i) {
    const ZhanLingType tier = kSlots[i].first;
    const bool open = battlePass().IsOpen(level.Level, tier), taken = battlePass().IsTaken(level.Level, tier);
    ItemObject* const icon = showReward(row, level, i);
    const Ui slot = slotOf(row, i).Show(icon != nullptr);
    if (icon) icon->setLocalZ(1);
    slot["Image_Lock"].Show(!open);
    slot["Image_Received"].Show(taken);
    if (!icon || !open || taken) continue;
    icon->SetItemInfoTouchEnable(false);
    icon->OnTap([number = level.Level, tier] { ZhanLingData::RequestZhanLingReward(number, tier); });
    AddClaimGlow(*icon);
  }
}

// Ten at a time, from the end.
void showItems(ItemCounts items) {
  constexpr size_t kAtOnce = 10;
  ItemGotView::Get()->OnClose({});
  if (items.size() <= kAtOnce) return ItemGotView::ShowWithItems(items, true);
  const ItemCounts batch(items.rbegin(), items.rbegin() + kAtOnce);
  items.resize(items.size() - kAtOnce);
  ItemGotView::Get()->OnClose([items] { showItems(items); });
  ItemGotView::ShowWithItems(batch, true);
}

// --- Tasks ---

// On Tuesdays, Thursdays and Saturdays from 9 to 23.
bool checkWorldBoss() {
  if (!PassesGate(kSystemFullBoss)) return false;
  const ServerClock now;
  const bool open =
      now.GetWeekday() != 0 && now.GetWeekday() % 2 == 0 && now.GetHour() >= 9 && now.GetHour() <= 22;
  if (!open) Toast(1001360);
  return open;
}

void goTo(Dialog_Type wnd) {
  if (wnd == kDialogMine && !BuildingData::CheckBuildGate()) return;
  if (wnd == kDialogBuildingShenBing && !BuildingData::CheckShenBingGate()) return;
  if (wnd == kDialogFullBoss && !checkWorldBoss()) return;
  home().PopTopDialog();
  OpenDialogAt(wnd, wnd == kDialogBuildingShenBing ? kBaseBuild : 0);
}

void showTask(const Ui& row, size_t index) {
  if (index >= g_oTblZLTask.Rows().size()) return;
  const auto& task = g_oTblZLTask.Rows()[index];
  const auto* const state = battlePass().GetZLTaskById(task.ID);
  row["AtlasLabel_Exp"].Text(task.Exp);
  row["Label_Task_Name"].Text(task.Name);
  row["Label_Task_Des"].Text(GetStr(4000542, task.Time));
  row["Label_Progress"].Text("([93,200,255]%d/%d[223,245,255])", state ? state->m_nProgress : 0, task.Var);
  row["Label_Finish_Count"].Text(GetStr(4000543, state ? state->m_nFinished : 0));
  row["Button_Goto"].Tap([wnd = task.WindowID] { goTo(wnd); });
}

class ZhanLingMainWnd : public AskingWnd {
  using Self = ZhanLingMainWnd;

 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_Zhanling_Main.json");
    FindWidgets({{"Panel_Reward", m_oPanels[0]},
                 {"Panel_Task", m_oPanels[1], Ui::Hidden},
                 {"Image_Speical_Bg", m_oMilestone}});
    CloseOnTap(m_oRoot["Panel_Main_Root_Top"]["Button_Close"]);
    m_oRoot["Panel_Main_Root_Bottom"]["Button_Help"].Tap([] { OpenDialog(kDialogZhanLingTips); });
    m_oPanels[0]["Button_Receive"].Tap(ZhanLingData::RequestRewardAll);
    m_oPanels[1]["Button_Preview"].Tap([] { OpenDialog(kDialogZhanLingRewardPreview); });
    m_oAdvance = m_oPanels[0]["Button_Jinjie"].Tap([] { OpenDialog(kDialogZhanLingBuy); });
    m_oBuyLevel = m_oPanels[1]["Button_BuyLevel"].Tap([] { OpenDialog(kDialogZhanLingBuyLevel); });
    m_oRewards.Bind(m_oRoot["ScrollView_Reward"], m_oRoot["Panel_Reward_Item"], KXScrollView::Still,
                    showLevel);
    if (auto* const list = m_oRewards.View().As<KXScrollView>())
      list->setLastFunc([this](uint64_t index) { refreshSpecialReward(index); });
    m_oTasks.Bind(m_oRoot["ScrollView_Task"], m_oRoot["Panel_Task_Item"], KXScrollView::Still, showTask);
    m_oTabs.Bind(this, {m_oRoot["CheckBox_Reward"], m_oRoot["CheckBox_Task"]}, [this](int tab) {
      ShowOnly(m_oPanels, tab);
      m_oRoot["Label_Count"].Text(GetStr(tab == 0 ? 4000549 : 4000550));
    });
    Listen(this, "NC_ZHANLING_DATA_ACK", &Self::OnZhanlingDataCallBack);
    Listen(this, "NC_ZHANLING_REWARD_ACK", &Self::OnZhanlingRewardCallBack<tagGMPKG_ZHANLING_REWARD_ACK>);
    Listen(this, "NC_ZHANLING_REWARD_ALL_ACK",
           &Self::OnZhanlingRewardCallBack<tagGMPKG_ZHANLING_REWARD_ALL_ACK>);
    Listen(this, "NC_SYSTEM_RCG", &Self::OnRecharged);
    Listen(this, "NC_ZHANLING_BUY_LEVEL_ACK", &Self::OnBought);
  }

 private:
  void AskForData() override { ZhanLingData::RequestZhanLingData(); }

  void OnZhanlingDataCallBack() {
    ShowOnce();
    const Dword exp = battlePass().GetZhanLingCurExp(), needed = battlePass().GetZhanLingLvExp();
    m_oRoot["Text_level"].Text(battlePass().GetZhanLingLevel());
    m_oRoot["ProgressBar_Exp"].Percent(PercentOf(exp, needed));
    m_oRoot["Label_Exp"].Text("%d/%d", exp, needed);
    const bool advanced = battlePass().GetZhanLingData().m_nGrade >= kTrumpReward,
               last = battlePass().GetLevelsAhead().empty();
    m_oAdvance.Enable(!advanced).Gray(advanced);
    m_oBuyLevel.Touchable(!last).Gray(last);
    m_oRewards.Show(battlePass().GetSeason().size());
    m_oTasks.Show(g_oTblZLTask.Rows().size());
  }

  // Every fifth level is a milestone. The next one shows beside the list, until that nears its end.
  void refreshSpecialReward(size_t lastShown) {
    const auto season = battlePass().GetSeason();
    if (!m_oMilestone.Show(lastShown + 4 < season.size()).IsShown()) return;
    const Level& level = season[lastShown / 5 * 5 + 4];
    m_oMilestone["Label_Index"].Text(level.Level);
    for (size_t i = 0; i < std::size(kSlots); ++i) showReward(m_oMilestone, level, i);
  }

  template <class Answer>
  void OnZhanlingRewardCallBack(const Answer& answer) {
    showItems(answer.m_oVecGetItem);
    m_oRewards.Refresh();
  }

  void OnBought() { Toast(1000105); }
  void OnRecharged() {
    OnBought();
    AskForData();  // or the same grade would be on offer again
  }

  Ui m_oPanels[2], m_oMilestone, m_oAdvance, m_oBuyLevel;
  Tabs m_oTabs;
  LongList m_oRewards, m_oTasks;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeZhanLingMainWnd() { return engine::make<ZhanLingMainWnd>(); }
