// The task window's first two tabs: the day's tasks with their chests, and the achievements.
#include <algorithm>

#include "effects/primitives/spiner.h"
#include "engine/action.h"
#include "engine/layout.h"
#include "features/building/building_data.h"
#include "features/common/awaited.h"
#include "features/common/copies.h"
#include "features/common/growth.h"
#include "features/common/plane_looks.h"
#include "features/common/progress_chests.h"
#include "features/common/shortcuts.h"
#include "features/common/styles.h"
#include "features/tasks/daily_wnd.h"
#include "model/daily_data.h"
#include "net/packets/daily.h"
#include "platform/settings/build_settings.h"
#include "platform/share_manager.h"
#include "tables/base_tables.h"
#include "ui/item_got_view.h"
#include "ui/showcase.h"

using namespace engine;

namespace {
constexpr int kCanDoRowTag = 1000618448, kAchieveListTag = 256370, kBarTag = 1000473058,
              kButtonPanelTag = 1000473060;
constexpr const char *kRowFile = "Common_Everyday_Item.json", *kButton = "Button_Tips_Confirm";
constexpr uint32_t kClaimText = 1000271, kGoText = 1000272;

// What is left to play once all tasks are done.
void showCanDo(const Ui& row, const CTblSystem::CItem& system) {
  row["Image_Icon"].Image(Format("normalscene/getway/%d.png", system.SystemID));
  row["Label_List_Name"].Text(system.Name);
  row["Label_List_Text"].Text(GetStr(system.LevelUpStringID));
  row.Tap([id = system.SystemID] {
    switch (id) {
      case 24: OpenDialog(kDialogEndlessBattle); break;
      case 25: OpenDialog(kDialogArena); break;
      case 32: OpenDialog(kDialogBossTower); break;
      case 37: OpenDialog(kDialogNuclearCrisis); break;
      default: Toast(1000283);
    }
  });
}

void showChest(const Ui& image, size_t index, int threshold) {
  static constexpr const char* colors[] = {"green", "blue", "silver", "diamond"};
  const bool drawn = !daily().CheckChestDrawStatus(threshold),
             waits = !drawn && daily().getActiveValue() >= threshold;
  const char* const state = drawn ? "_open" : !waits ? "" : index < 2 ? "_fill" : "_open_fill";
  EmptyPanel(image.Image(Format("normalscene/checkpoint/%s_treasure%s.png", colors[index], state)));
  if (waits) PlayArmature(image.Get(), "baoxianglanguang", {.loop = true});
  ShowChestGlow(image, waits);
}

// The parts that both kinds of rows have. Answers the button, which the tutorial finds by its name.
Ui showRow(const Ui& row, Word id, const std::string& name, const std::vector<tagSTblItemCount>& rewards,
           bool daily) {
  row.Get()->stopAllActions();
  row.Get()->setOpacity(255);
  if (!rewards.empty()) KeepItem(row["Panel_Icon_Shape_Item"], rewards.front().ItemID);
  row["Label_Task_Name"].Text(name);
  for (const char* part : {"Image_Icon_Bg", "Label_Tast_Content"}) row[part].Show(daily);
  for (const char* part : {"Panel_ProgressBar_Task", "Label_Underway"}) row[part].Show(!daily);
  for (const char* part : {"Label_Prompt", "Panel_Numbery"}) row[part].Hide();
  constexpr int kButtonTag = 10012;
  Ui button = FindByTag(row, kButtonTag);
  if (!button) button = row[kButton];
  if (!button) return {};
  button.Get()->setTag(kButtonTag);
  button.Get()->setName(Format("guide_btn_%d", id));
  return button;
}

void share() {
  ShareManager& manager = *ShareManager::GetInstance();
  manager.setShareResultCallback([](int) {});
  manager.showShare("Share", webAddresses().title, webAddresses().site, "", "", "", "", "");
  daily().RequestShare();
}

void goToTask(const CTblDaily::CItem& task) {
  constexpr int kGiftTab = 2, kCompoundOnly = 10;
  if (task.ID == kVipGift || task.ID == kVipExp) return;
  if (task.ID == kShareTask) return share();
  if (task.ID == kGiftStoreTask) {
    OpenDialogAt(kDialogWelfareStore, kGiftTab);
  } else {
    OpenDialogAt(task.WindowID, task.WindowID == kDialogBuildingShenBing ? kCompoundOnly : 0);
  }
}
}  // namespace

// --- The day's tasks ---

void DailyWnd::initDailyTaskWnd() {
  const Ui& panel = m_oPanels[kEveryday];
  const Ui canDo = panel["ScrollView_Task_List"];
  m_oCanDoList.Bind(canDo, FindByTag(canDo, kCanDoRowTag));
  m_oDailyList.Bind(panel["ScrollView_Everyday_Task"], Ui(loadLayout(kRowFile).get()).Touchable(),
                    KXScrollView::Rise,
                    [this](const Ui& row, size_t index) { FillDailyTask(row, m_oVecDaily[index]); });
  panel["Button_Tips_One_Total"].Tap(this, &DailyWnd::OnBtnGetAllClick);
  for (int i = 0; i < 4; ++i) {
    panel[Format("Image_Task_Icon_Treasure%d", i + 1)].Tap([i] {
      daily().setSelectReward(i);
      OpenDialog(kDialogDailyReward);
    });
  }
}

void DailyWnd::ShowDailyTasks() {
  CheckChestState();
  m_oVecDaily = daily().GetDailyIDs();
  m_oDailyList.Show(m_oVecDaily.size());
  m_oPanels[kEveryday]["Panel_Task_Finish"].Show(m_oVecDaily.empty());
  std::vector<const CTblSystem::CItem*> modes;
  for (const auto& system : g_oTblSystem.Rows()) {
    if (m_oVecDaily.empty() && system.DailyShow == 1 && system.OpenLevel <= player().m_nLevel)
      modes.push_back(&system);
  }
  m_oCanDoList.Show(modes.size(), [&](const Ui& row, size_t index) { showCanDo(row, *modes[index]); });
  m_oDailyList.View().Show(!m_oVecDaily.empty());
}

void DailyWnd::CheckChestState() {
  constexpr Word kLastChestLevel = 20;
  const Ui& panel = m_oPanels[kEveryday];
  const bool early = player().m_nLevel < kLastChestLevel;
  panel["Label_Active_Number"].Text(daily().getActiveValue());
  panel["ProgressBar_Task_Selected1"].Percent(GetActivePercent(daily().getActiveValue()));
  panel["Image_Active_150"].Image(early ? "common/open_title.png" : "dailyicon/daily_active_150.png");
  panel["AtlasLabel_open_limit"].Show(early);
  const auto chests = g_oTblDailyActive.Rows();
  for (size_t i = 0; i < std::min<size_t>(chests.size(), 4); ++i)
    showChest(panel[Format("Image_Task_Icon_Treasure%d", i + 1)], i, chests[i].Active);
}

void DailyWnd::FillDailyTask(const Ui& row, Word id) {
  const auto* const task = g_oTblDaily.Get(id);
  if (!task) return;
  const Ui button = showRow(row, id, GetStr(task->Name), task->Reward, true);
  const int64_t progress = std::clamp<int64_t>(daily().GetDailyVarByID(id), 0, task->Var);
  const bool reached = id == kVipExp || progress == task->Var;
  row["Label_Tast_Content"].Text(GetDailyContent(*task));
  row["Label_Award_item"].Show().Text(GetDailyRewardText(*task));
  row["Panel_Numbery"].Show(id != kVipExp && task->Var >= 2);
  row["Label_Rate_Progress"].Text("[%s]%d[%s]/%d", reached ? kPlainText : kRedText, progress, kPlainText,
                                  task->Var);
  FindByTag(row, kButtonPanelTag).Show();

  const bool early = task->Level > player().m_nLevel;
  const bool closed = early || (IsStaminaTask(id) && daily().CheckTimeDrawCondition(id) == 0);
  SetButtonLook(button, reached ? "yellow" : "blue", reached ? kClaimText : kGoText);
  if (early) button.Text(GetStr(4000154, task->Level));
  button.Tap([this, row, id] { ProcDailyEvent(row, id); }).Touchable(!closed).Gray(closed);
}

void DailyWnd::ProcDailyEvent(const Ui& row, Word id) {
  const auto* const task = g_oTblDaily.Get(id);
  if (!task || player().m_nLevel < task->Level || m_setPlaying.contains({kEveryday, id})) return;
  if (task->WindowID == kDialogBuildingShenBing && !BuildingData::CheckShenBingGate()) return;
  if (!IsStaminaTask(id) && !daily().CheckVarCondition(id)) return goToTask(*task);
  daily().RequestDailyDrawByID(id, guarded(this, [this, row, id](const ItemCounts& items) {
                                 OnRequestDrawCallback(row, {kEveryday, id}, items);
                               }));
}

// The effect belongs to the window: a row may be scrolled away before its end.
void DailyWnd::OnRequestDrawCallback(const Ui& row, Claim claim, const ItemCounts& rewards) {
  const std::string path = "uieffect/daily_effect/eff_feijilingqutexiao";
  const auto effect = Spiner::createWithFile(path + ".json", path + ".atlas", 1);
  add(effect, 50);
  if (Node* const node = row.Get()) {
    node->run(fadeOut(0.32f));
    effect->setPosition(nodePoint(node->worldPoint(node->getCenter())));
  }
  PlayEffectSound("lingquxiaoshi");
  m_setPlaying.insert(claim);
  effect->onMovement([this, claim, rewards, effect = effect.get()](MovementEvent event, const std::string&) {
    if (event != MovementEvent::Complete) return;
    m_setPlaying.erase(claim);
    ItemGotView::ShowWithItems(rewards);
    Redraw();
    effect->remove();
  });
  effect->play(size_t{0}, 1);
}

void DailyWnd::OnBtnGetAllClick() {
  std::vector<Word> tasks = GetCollectableTasks();
  if (!tasks.empty() && !IsAwaited(GMPKG_DAILY_REWARD_REQ)) Collect(std::move(tasks), {});
}

// One request at a time, from the last task to the first; what they bring shows once, at the end.
void DailyWnd::Collect(std::vector<Word> tasks, ItemCounts gathered) {
  if (tasks.empty()) {
    PlayEffectSound("lingquxiaoshi");
    return ItemGotView::ShowWithItems(gathered);
  }
  const Word task = tasks.back();
  tasks.pop_back();
  daily().RequestAllDailyDrawByID(
      task, guarded(this, [this, tasks, gathered](const tagGMPKG_DAILY_REWARD_ACK& answer) mutable {
        if (answer.m_nResult == 0)
          gathered.insert(gathered.end(), answer.m_oVecItem.begin(), answer.m_oVecItem.end());
        Collect(tasks, gathered);
      }));
}

// --- Achievements ---

void DailyWnd::initAchievementWnd() {
  m_oAchieveList.Bind(FindByTag(m_oPanels[kAchievements], kAchieveListTag),
                      Ui(loadLayout(kRowFile).get()).Touchable(), KXScrollView::Rise,
                      [this](const Ui& row, size_t index) { FillAchievement(row, m_oVecAchieve[index]); });
}

void DailyWnd::ShowAchievements() {
  m_oPanels[kAchievements]["AtlasLabel_Diamond_Number"].Text(daily().getAchieveDiamond());
  m_oVecAchieve = daily().GetAchievementIDs();
  m_oAchieveList.Show(m_oVecAchieve.size());
}

void DailyWnd::FillAchievement(const Ui& row, Word id) {
  const auto step = GetAchieveStep(id);
  if (!step) return;
  const Ui button = showRow(row, id, step->row->Name, g_oTblAchieve.Get(id).front().Reward, false);
  const bool claimable = step->state == AchieveStep::kClaimable, done = step->state == AchieveStep::kDone;
  row["Label_Award_item"].Show().Text(GetRewardText(step->row->Reward));
  FindByTag(row, kBarTag).Percent(step->Percent());
  row["Label_Underway"]
      .Show(!claimable)
      .Text(done ? Format("[%s]%s", kRedText, GetStr(1000279)) : GetStr(1000273));
  FindByTag(row, kButtonPanelTag).Show(claimable);
  SetButtonLook(button.Tap([this, row, id] { ProcAchieveEvent(row, id); }), "yellow", kClaimText);
}

void DailyWnd::ProcAchieveEvent(const Ui& row, Word id) {
  if (m_setPlaying.contains({kAchievements, id})) return;
  if (!daily().CheckAchieveDrawCondition(id)) return Toast(1000280);
  daily().RequestAchieveDrawByID(id, guarded(this, [this, row, id](const ItemCounts& items) {
                                   OnRequestDrawCallback(row, {kAchievements, id}, items);
                                 }));
}
