/*
 * Drives the popup of the timed task, from taking one for tickets to claiming its reward. What it
 * shows comes from the model's m_oChallenge and the task state, and UpdateWnd redraws it as a
 * whole. Two paths lead there: answers to the requests, and update(), which notices when the state
 * has changed by itself. The button handlers test tickets, the done flag or diamonds before they
 * send anything.
 */
#include "engine/sound.h"
#include "features/common/countdown.h"
#include "features/common/prices.h"
#include "features/common/window_words.h"
#include "features/endless/endless_battle_data.h"
#include "features/endless/endless_parts.h"
#include "net/packets/endless.h"
#include "tables/base_tables.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/motions.h"

using namespace engine;
using Endless = EndlessBattleData;

// A reference into the model's bag, so each call sees the current task instead of a kept copy.
static tagGMDT_ENDLESS_CHANLLEGE& task() { return endless().m_oBag.m_oChallenge; }
static int64_t GetRefreshPrice() { return int64_t(GetParamDouble(223)); }

// Only a running task has time left to show; in other states the clock stands at zero. The main
// list shows the same text.
std::string GetTaskTimeText() {
  return ClockText(endless().GetTaskState() == Endless::kTaskRunning ? endless().GetTaskSeconds() : 0);
}

// Behind the slot's item, for as long as that isn't known.
static Ui AddPicture(const Ui& slot, const char* name, const char* path) {
  if (!slot) return {};
  const auto picture = make<ImageView>(path);
  picture->setPosition(slot.Get()->getCenter());
  // The name lets ShowRewards find the picture again to show or hide it.
  slot.Get()->add(picture, 0, name);
  return picture.get();
}

TaskPartEndless::TaskPartEndless() : Popup("Normal_Checkpoint_Wujinzhengzhan_Task.json") {
  m_oRoot["Button_Tip_Close"].Tap([this] { Close(); });
  m_oRoot["Button_Tips_Confirm"].Tap([this] { OnClaim(); });
  m_oRoot["Panel_Wujin_Task_Get"]["Button_Get_Task"].Tap([this] { handleTaskGetTouched(); });
  m_oRoot["Panel_Endless_Refresh"]["Button_Chongzhi"].Tap([this] { handleRefreshButtonTouched(); });
  m_oRoot["Button_Item_Add"].Tap([] {
    // An item ID of 0 means that no ticket is set, and the tap does nothing.
    if (const Word ticket = Endless::GetTaskTickets().ItemID) home().ShowItemGetwayWnd(ticket);
  });
  if (auto* state = m_oRoot["Label_Task_State"].As<Text>()) state->setFontPatternByTag(10004);
  for (int i = 1; i <= 4; ++i)
    AddPicture(m_oRoot[Format("Panel_Icon_Shape_Item%d", i)], "Image_Unknown",
               "normalscene/fit/fitdrive_help.png");
  const Ui first = m_oRoot["Panel_Icon_Shape_Item"];
  const Ui crystal = AddPicture(first, "Image_Unknown", "normalscene/common/common_crystal_diamond.png");
  // Scales the crystal to the slot's width: a slot of 100 and a picture of 80 give 1.25. The test
  // keeps out a missing picture and a division by zero.
  if (SizeOf(crystal).width > 0) crystal.Get()->setScale(SizeOf(first).width / SizeOf(crystal).width);
  setUpdating(true);
}

void TaskPartEndless::Open() {
  Popup::Open();
  UpdateWnd();
}

// Rewrites the clock on each call but redraws the rest only when the state differs from the one
// last drawn, such as when time runs out while the window is open.
void TaskPartEndless::update(float) {
  if (!IsOpen()) return;
  m_oRoot["Label_Object_Num"].Text(GetTaskTimeText());
  if (m_nShownState != endless().GetTaskState()) UpdateWnd();
}

void TaskPartEndless::UpdateWnd() {
  // Indexed by the task state, so the order must match the TaskState values.
  static constexpr uint32_t states[] = {2000023, 1000276, 1000278, 1000277};
  const Endless::TaskState state = endless().GetTaskState();
  // A task counts as held while running or done; then the refresh and reward panels replace the
  // one for taking a task. The remaining state is neither none nor held, so it shows the panel for
  // taking one together with the last target.
  const bool none = state == Endless::kNoTask,
             held = state == Endless::kTaskRunning || state == Endless::kTaskDone;
  m_nShownState = state;
  m_oRoot["Panel_Wujin_Task_Get"].Show(!held);
  m_oRoot["Panel_Endless_Task"].Show(none);
  m_oRoot["Panel_Endless_Refresh"].Show(held)["AtlasLabel_Diamond_Number"].Text(GetRefreshPrice());
  m_oRoot["Panel_Endless_Num"].Show(!none);
  m_oRoot["Panel_Wujin_Bonous_Get"].Show(held);
  m_oRoot["Label_Task_State"].Text(GetStr(states[state]));
  m_oRoot["Label_Object_Num"].Text(GetTaskTimeText());
  m_oRoot["AtlasLabel_Endless_Number"].Text(none ? 0 : task().m_nTarget);
  ShowRewards();
  ShowTickets();
}

// The day's first task has one more.
void TaskPartEndless::ShowRewards() {
  // An unknown task has no row, and its reward slots are filled from an empty list.
  const auto* const row = g_oTblEndlessChanllege.Get(task().m_nTask);
  FillSlots(m_oRoot, row ? ToItemCounts(row->Reward) : ItemCounts(), 4);
  // A flag of 0 means the extra reward is still to be had. Otherwise its tags are hidden and the
  // slot gets an empty item.
  const bool isFirst = task().m_nFirstRewardFlag == 0;
  const Ui slot = m_oRoot["Panel_Icon_Shape_Item"];
  for (const char* name : {"Image_Tag", "Label_Tag", "Image_Unknown"}) slot[name].Show(isFirst);
  const auto reward = isFirst && row && !row->FirstReward.empty() ? row->FirstReward[0] : tagSTblItemCount();
  FillSlot(slot, reward.ItemID, reward.Count);
}

void TaskPartEndless::ShowTickets() const {
  const auto [ticket, needed] = Endless::GetTaskTickets();
  if (ticket == 0) return;
  const uint32_t held = GetItemCountById(ticket);
  // Holding exactly the needed number is enough: 2 of 2 is white, 1 of 2 is red.
  m_oRoot["Label_Num_Own"].Text(held < needed ? "[255,79,44]%d" : "[255,255,255]%d", held);
  m_oRoot["Label_Num_Object"].Text(needed);
}

// --- Requests ---

void TaskPartEndless::handleTaskGetTouched() {
  const tagSTblItemCount tickets = Endless::GetTaskTickets();
  if (tickets.ItemID == 0) return;
  // Too few tickets lead to a question that can open the window for getting them, and no request
  // is sent. The ID is copied because the answer comes after this method has returned.
  if (GetItemCountById(tickets.ItemID) < tickets.Count)
    return Confirm(GetStr(1000413, ItemName(tickets.ItemID)),
                   [item = tickets.ItemID] { home().ShowItemGetwayWnd(item); });
  Ask(this, tagGMPKG_ENDLESS_CHAN_GETTASK_REQ(),
      [this](const tagGMPKG_ENDLESS_CHAN_GETTASK_ACK&) { UpdateWnd(); });
}

// Only a finished task can be claimed. The items are shown on success alone, but the window is
// redrawn after either result.
void TaskPartEndless::OnClaim() {
  if (task().m_nDoneFlag == 0) return Toast(1000310);
  Ask(this, tagGMPKG_ENDLESS_CHAN_GETREWARD_REQ(), [this](const tagGMPKG_ENDLESS_CHAN_GETREWARD_ACK& answer) {
    if (answer.m_nResult == 0) ItemGotView::ShowWithItems(answer.m_oOk.m_oVecRewardItem);
    UpdateWnd();
  });
}

void TaskPartEndless::handleRefreshButtonTouched() {
  if (IsSettling(GMPKG_ENDLESS_CHAN_REFRESH_TASK_REQ)) return;  // first he sees the new one
  // A finished task is to be claimed, not changed, so this comes before the diamonds are checked.
  if (task().m_nDoneFlag != 0) return Toast(1000311);
  if (!CheckDiamonds(GetRefreshPrice())) return;
  Ask(this, tagGMPKG_ENDLESS_CHAN_REFRESH_TASK_REQ(),
      [this](const tagGMPKG_ENDLESS_CHAN_REFRESH_TASK_ACK& answer) {
        if (answer.m_nResult != 0) return;
        // The new target is written first, because the effect is placed by the label's size: 80 by
        // 30 puts it at (40, 30).
        UpdateWnd();
        const Ui score = m_oRoot["AtlasLabel_Endless_Number"];
        PlayBlessing(score, {SizeOf(score).width / 2, SizeOf(score).height});
        sound().playEffect("audio/battle/effect/blood_cure.mp3");
      });
}
