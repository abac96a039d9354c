// The galaxy treasure's main window.
#include <algorithm>

#include "features/activity/event_wnd.h"
#include "features/activity/galaxy_treasure_data.h"
#include "features/common/countdown.h"
#include "features/common/shortcuts.h"
#include "net/packets/activity_kinds.h"
#include "ui/item_count.h"
#include "ui/item_got_view.h"
#include "ui/item_object.h"

namespace {
constexpr Word kTicket = 46165;
constexpr size_t kPrizeSlots = 4, kRewardSlots = 5;
constexpr const char* kTreasureSlot = "Panel_Icon_Shape_Item_0%d";

std::string ticketText(uint32_t needed) {
  const uint32_t held = GetItemCountById(kTicket);
  return Format(held >= needed ? "[220,225,226]%d/%d" : "[255,0,0]%d[220,225,226]/%d", held, needed);
}

class GalaxyTreasureWnd : public EventWnd {
 public:
  GalaxyTreasureWnd() : EventWnd(EventKind::GalaxyTreasure) {}

  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_GalaxyTreasure_Main.json");
    FindWidgets({{"Label_CountDown", m_oCountdown},
                 {"Panel_Middle", m_oMiddle},
                 {"Panel_Bottom", m_oBottom},
                 {"Label_Item_Count_0%d", m_oTargets, Ui::In{m_oBottom}}});
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    m_oRoot["Button_Preview"].Tap([] { OpenDialog(kDialogGalaxyTreasurePreview); });
    m_oRoot["Button_Exchange"].Tap([] { OpenDialog(kDialogGalaxyTreasureExchange); });
    m_oRoot["Button_Task"].Tap([] { OpenDialog(kDialogGalaxyTreasureTask); });
    m_oRoot["Button_Tips"].Tap([] { OpenDialog(kDialogGalaxyTreasureTips); });
    m_oRoot["Button_One"].Tap([] { drawLots(1); });
    m_oRoot["Button_Ten"].Tap([] { drawLots(10); });
    Listen(this, "NC_AMS_GALAXY_LOTTERY_ACK", &GalaxyTreasureWnd::ReceiveLotteryAck);
    Listen(this, "NC_AMS_GALAXY_REWARD_ACK", &GalaxyTreasureWnd::ReceiveRewardAck);
    Listen(this, "NC_AMS_GALAXY_TASK_ACK", &GalaxyTreasureWnd::ReceiveTaskAck);
    setUpdating(true);
  }

  void Enter(bool) override { refreshLotteryInfo(); }
  void update(float) override {
    m_oCountdown.Text(EventTimeText(SecondsUntil(galaxyTreasure().GetActivity().m_nEndTime)));
  }

 private:
  void ReceiveActInfo(const tagGMPKG_AMS_DATA_ACK& answer) override {
    galaxyTreasure().SetGalaxyTreasureData(answer);
    if (player().GetCurServerTime() > answer.m_oAct.m_nEndTime) return Dismiss();
    refreshActivityInfo();
    refreshLotteryInfo();
    ShowOnce();
  }

  static void drawLots(Int count) {
    if (!IsAwaited(GMPKG_AMS_GALAXY_LOTTERY_REQ))
      Send(tagGMPKG_AMS_GALAXY_LOTTERY_REQ{galaxyTreasure().getActid(), count});
  }

  void ReceiveLotteryAck(const tagGMPKG_AMS_GALAXY_LOTTERY_ACK& answer) {
    galaxyTreasure().UpdateLotteryData(answer);
    refreshLotteryInfo();
    ItemGotView::ShowWithItems(answer.m_oVecItem, true);
    if (std::ranges::any_of(answer.m_oVecItem,
                            [](const auto& item) { return galaxyTreasure().IsTopPrize(item); }))
      Toast(4000580);
  }

  void ReceiveRewardAck(const tagGMPKG_AMS_GALAXY_REWARD_ACK& answer) {
    galaxyTreasure().UpdateRewardData(answer);
    refreshLotteryInfo();
    ItemGotView::ShowWithItems(answer.m_oVecItem, true);
  }

  // Here, as the player may have left the tasks by then.
  void ReceiveTaskAck(const tagGMPKG_AMS_GALAXY_TASK_ACK& answer) {
    galaxyTreasure().UpdateTaskData(answer);
    refreshLotteryInfo();
    ItemGotView::ShowWithItems(answer.m_oVecItem, true);
  }

  void refreshActivityInfo() {
    m_oMiddle["Image_activity_banner"].Image("normalscene/galaxytreasure/" +
                                             galaxyTreasure().GetActivity().m_strBanner);
    const auto& prizes = galaxyTreasure().GetPrizeList();
    ShowItems(m_oMiddle, ToItemCounts(prizes), kPrizeSlots, kTreasureSlot);
    for (size_t i = 0; i < kPrizeSlots; ++i)
      ShowItemName(m_oMiddle[Format("Label_Item_Name_0%d", i + 1)],
                   i < prizes.size() ? prizes[i].m_nItem : 0);
  }

  void refreshLotteryInfo() {
    RedPointOf(m_oRoot["Button_Task"]).Show(galaxyTreasure().CheckTaskRp());
    m_oBottom["ProgressBar_Count"].Percent(progress());
    m_oBottom["Label_LuckyValue"].Text("%d/%d", galaxyTreasure().getGalaxyLuckyCount(),
                                       galaxyTreasure().getLuckyTotal());
    m_oBottom["Label_LotteryCount"].Text(GetStr(2004016, galaxyTreasure().getTotalJoinCount()));
    m_oBottom["Label_Lottery_One"].Text(ticketText(1));
    m_oBottom["Label_Lottery_Ten"].Text(ticketText(10));
    for (size_t i = 0; i < kRewardSlots; ++i) showReward(i);
  }

  void showReward(size_t index) {
    const auto& rewards = galaxyTreasure().GetRewardList();
    const tagGMDT_ACT_ITEM_CFG* const reward = index < rewards.size() ? &rewards[index] : nullptr;
    const bool claimed = reward && galaxyTreasure().IsClaimed(*reward);
    const bool reached = reward && galaxyTreasure().getTotalJoinCount() >= reward->m_nTarget;
    m_oBottom[Format("Image_Yilingqu_0%d", index + 1)].Show(claimed);
    m_oBottom[Format("Image_Common_New_Information_0%d", index + 1)].Show(reached && !claimed);
    m_oTargets[index].Text(reward ? std::to_string(reward->m_nTarget) : "");
    const Ui slot = m_oBottom[Format(kTreasureSlot, index + 1)].Show(reward && !reward->m_oVecItems.empty());
    if (!slot.IsShown()) return;
    ItemObject* const icon = ShowItem(slot, reward->m_oVecItems[0].m_nItem, reward->m_oVecItems[0].m_nCount);
    icon->setColor(claimed ? engine::Color{130, 130, 130} : engine::Color{255, 255, 255});
    icon->SetItemInfoTouchEnable(false);
    icon->OnTap([request = tagGMPKG_AMS_GALAXY_REWARD_REQ{galaxyTreasure().getActid(), reward->m_nIndex,
                                                          reward->m_nTarget}] { Send(request); });
  }

  // The bar ends at the label of the reward that is just reached, or halfway before the next one.
  float progress() const {
    constexpr float kStart = 99, kLength = 510, kBefore = 51.25f;
    const Int drawn = galaxyTreasure().getTotalJoinCount();
    const auto& rewards = galaxyTreasure().GetRewardList();
    if (drawn == 0 || rewards.empty()) return 0;
    for (size_t i = 0; drawn < rewards.back().m_nTarget && i < std::min(rewards.size(), kRewardSlots); ++i) {
      if (drawn > rewards[i].m_nTarget || !m_oTargets[i]) continue;
      const float end = m_oTargets[i].Get()->getPosition().x - (drawn < rewards[i].m_nTarget ? kBefore : 0);
      return (end - kStart) / kLength * 100;
    }
    return 100;
  }

  Ui m_oCountdown, m_oMiddle, m_oBottom, m_oTargets[kRewardSlots];
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeGalaxyTreasureWnd() { return engine::make<GalaxyTreasureWnd>(); }
