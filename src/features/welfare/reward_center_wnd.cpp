// Rewards that the server holds for the player.
#include <algorithm>

#include "engine/layout.h"
#include "features/common/asking_wnd.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "net/packets/reward_center.h"
#include "ui/item_got_view.h"

namespace {
using Reward = tagGMDT_REWARD_CENTER_REWARD_INFO;
constexpr size_t kMostRows = 8;

std::string titleOf(const Reward& reward) {
  static constexpr uint32_t kTitles[] = {1000477, 1000478, 1000479, 4000090, 4000091,
                                         4000194, 4000195, 4000196, 4000255, 4000256,
                                         4000257, 4000258, 4000375, 4000552, 4000553};
  const size_t index = reward.m_nKind - size_t{1};
  return index < std::size(kTitles) ? GetStr(kTitles[index], reward.m_nShownValue) : "";
}

class RewardCenterWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_Reward_Center.json");
    CloseOnTap(m_oRoot["Button_Tips_Cancel"]);
    m_oRoot["Button_35"].Tap([] { SendAndWait(tagGMPKG_REWARD_CENTER_ALLREWARD_REQ()); });
    m_oList.Bind(m_oRoot["ScrollView_Bonous_List"],
                 engine::loadLayout("Common_Arena_Bonous_List.json").get());
    Listen(this, "NC_REWARD_CENTER_ONEKEY_GETREWARD", &RewardCenterWnd::OnOneKeyGetRewardCallback);
  }

  void Enter(bool opened) override {
    if (!opened) AskForData();
  }

  void ReceiveData(void* rewards) override {
    m_oVecReward = static_cast<const tagGMPKG_REWARD_CENTER_NTF*>(rewards)->m_oVecReward;
    if (IsWaiting()) {
      ShowOnce();
    } else {
      UpdateWnd();
    }
  }

  void UpdateWnd() override {
    m_oList.Show(std::min(m_oVecReward.size(), kMostRows),
                 [this](const Ui& row, size_t index) { updateItemLayout(row, m_oVecReward[index]); });
  }

 private:
  void AskForData() override { Send(tagGMPKG_REWARD_CENTER_REQ()); }

  // The row is the arena's; of its two sets of labels this window takes the one in a panel.
  void updateItemLayout(const Ui& row, const Reward& reward) {
    for (const char* name : {"Panel_Item_List", "Panel_Bonous_Button1", "Label_Title_Name",
                             "Label_Title_Rank", "Label_Title_Rank_Num"})
      row[name].Hide();
    const Ui title = row["Panel_Reward_Center"].Show(), claim = row["Panel_Bonous_Button2"].Show();
    title["Label_Title_Rank"].Show().Text(titleOf(reward));
    title["Label_Title_Rank_Num"].Hide();
    if (const Ui strip = row["ScrollView_Item_List"].Show())
      ShowIconRow(strip, reward.m_oVecItems, strip.Get()->getContentSize().height, 10);
    claim["Label_Time"].Hide();
    claim["Button_Sign_List_Bg"].Tap([this, key = reward.m_nReward] { claimOne(key); });
  }

  void claimOne(Byte key) {
    Ask(this, tagGMPKG_REWARD_CENTER_GETREWARD_REQ{key},
        [this](const tagGMPKG_REWARD_CENTER_GETREWARD_ACK& answer) {
          if (answer.m_nResult != 0) return;
          std::erase_if(m_oVecReward, [&answer](const Reward& reward) {
            return reward.m_nReward == answer.m_oOk.m_nReward;
          });
          take(answer.m_oOk);
        });
  }

  void OnOneKeyGetRewardCallback(const tagGMPKG_REWARD_CENTER_ALLREWARD_ACK& answer) {
    m_oVecReward.clear();
    take(answer);
  }

  void take(const auto& gain) {
    ItemGotView::ShowWithItems(gain.m_oVecItems);
    player().m_nRewardCenterFlag = !m_oVecReward.empty();
    UpdateWnd();
  }

  RowList m_oList;
  std::vector<Reward> m_oVecReward;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeRewardCenterWnd() { return engine::make<RewardCenterWnd>(); }
