// The million welfare: rewards on three tabs, each with a part for all and one for VIP players.
#include <algorithm>

#include "features/common/asking_wnd.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "net/packets/welfare_events.h"
#include "tables/welfare_tables.h"
#include "ui/item_got_view.h"

namespace {
using MillionReward = CTblFuLiMillion::CItem;

// The last state from the server is kept in m_oState, and redraw() makes the shown list from it,
// the table and the current tab. A tap on a row only sends a request. Its result comes back as a
// notice, which updates the state and leads to redraw() again.
class WelfareMillionWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_Welfare_Millon.json");
    BindCloseButton();
    m_oRoot["Button_VIP_up"].Tap(OpenRechargeDialog);
    m_oTabs.Bind(this,
                 {m_oRoot["CheckBox_Limit_Gift"], m_oRoot["CheckBox_Vip_Gift"], m_oRoot["CheckBox_ShopList"]},
                 [this](int) { redraw(); });
    // Rows are filled by their index in m_oVecShown, so the vector must stay as it was when its
    // size was given to the list.
    m_oList.Bind(m_oRoot["ScrollView_List"], m_oRoot["Panel_One_Day_Welfare"], KXScrollView::Still,
                 [this](const Ui& row, size_t index) { UpdateListItem(row, m_oVecShown[index]); });
    Listen(this, "NC_WELFARE_MILLION_GET", &WelfareMillionWnd::OnGetCallback);
  }

  void Enter(bool) override { redraw(); }

  void ReceiveData(void* state) override {
    // Copied whole, because later redraws and OnGetCallback go on working with it.
    m_oState = *static_cast<const tagGMPKG_FULI_MILLION_DATA_ACK*>(state);
    if (Opens(m_oState)) redraw();
  }

 private:
  void AskForData() override { SendAndWait(tagGMPKG_FULI_MILLION_DATA_REQ()); }

  void OnGetCallback(const tagGMPKG_FULI_MILLION_GET_ACK& answer) {
    // Both lists of claimed rewards are replaced, not added to; the progress stays from the last
    // full answer.
    m_oState.m_oVecGot = answer.m_oVecGot;
    m_oState.m_oVecVIPGot = answer.m_oVecVIPGot;
    ItemGotView::ShowWithItems(answer.m_oVecItem);
    redraw();
  }

  bool isClaimed(const MillionReward& reward, bool vip) const {
    return std::ranges::count(vip ? m_oState.m_oVecVIPGot : m_oState.m_oVecGot, reward.RewardID) > 0;
  }
  static bool isBarred(const MillionReward& reward) { return player().m_nVipLevel < reward.Vip; }
  // A VIP part that the player can't reach doesn't hold the reward back. With VIP level 3 required
  // and a player at 1, claiming the free part is enough; once he reaches level 3, the reward
  // counts as unfinished again.
  bool IsRewardItem(const MillionReward& reward) const {  // nothing of it is left to claim
    return isClaimed(reward, false) && (isClaimed(reward, true) || isBarred(reward));
  }

  void redraw() {
    m_oRoot["Label_Target_Number"].Text(GetStr(2003590, m_oState.m_nProgress));
    m_oVecShown.clear();
    for (const MillionReward& reward : g_oTblFuLiMillion.Rows()) {
      // Tabs count from 0 and the table's types from 1.
      if (reward.Type == m_oTabs.Current() + 1) m_oVecShown.push_back(reward);
    }
    // False sorts before true, so finished rewards sink to the end, and a stable sort keeps the
    // table's order within both groups: if only the first of 1, 2, 3 is done, the list reads 2, 3,
    // 1.
    std::ranges::stable_sort(m_oVecShown, {},
                             [this](const MillionReward& reward) { return IsRewardItem(reward); });
    m_oList.Show(m_oVecShown.size());
  }

  // Each row has two parts with an item and a button of their own: the first for all players, the
  // second for VIP players.
  void UpdateListItem(const Ui& row, const MillionReward& reward) const {
    row["Label_Title"].Text(GetStr(4000175, reward.Dariy));
    row["Label_Icon_Number"].Text(GetStr(4000176, reward.Vip));
    ShowItems(row, ToItemCounts(reward.Item), 1, "Panel_Icon_Shape_Item1");
    ShowItems(row, ToItemCounts(reward.VIPItem), 1, "Panel_Icon_Shape_Item2");
    showButton(row["Button_Tip_free"], reward, false);
    showButton(row["Button_Tip_lingqu"], reward, true);
  }

  void showButton(const Ui& button, const MillionReward& reward, bool vip) const {
    // Only the VIP button can be barred. A claimed part is told as claimed even if the player's
    // level is too low.
    const bool claimed = isClaimed(reward, vip), barred = vip && isBarred(reward);
    button.Gray(claimed).Text(GetStr(claimed ? 2000020 : barred ? 3000181 : vip ? 2000024 : 3000420));
    // The handler keeps the state as it was when drawn, so each change has to go through redraw().
    // The request carries the vip flag, which tells the two parts of one reward apart.
    button.Tap([claimed, barred, request = tagGMPKG_FULI_MILLION_GET_REQ{reward.RewardID, vip}] {
      if (claimed) return Toast(2000020);
      if (barred) return OpenRechargeDialog();
      SendAndWait(request);
    });
  }

  Tabs m_oTabs;
  LongList m_oList;
  tagGMPKG_FULI_MILLION_DATA_ACK m_oState;
  std::vector<MillionReward> m_oVecShown;
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeWelfareMillionWnd() { return engine::make<WelfareMillionWnd>(); }
