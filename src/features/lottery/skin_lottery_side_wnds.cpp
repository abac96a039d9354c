// What the skin lottery's main window opens: tasks, prizes, ranking, chest.
#include <algorithm>

#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "features/activity/event_wnd.h"
#include "features/activity/rank_marks.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/common/tabs.h"
#include "features/lottery/skin_lottery_data.h"
#include "net/packets/activity_kinds.h"
#include "tables/item_tables.h"
#include "tables/picks.h"
#include "ui/item_got_view.h"
#include "ui/quality.h"

namespace {
SkinLotteryData& data() { return *SkinLotteryData::GetInstance(); }

void bindTwoPages(engine::Node* owner, Tabs& tabs, const Ui& root, const Ui& first, const Ui& second) {
  second.Hide();
  first.Show();
  tabs.Bind(owner, root, "CheckBox_0%d", 2, [first, second](int tab) {
    PlayTabSound();
    first.Show(tab == 0);
    second.Show(tab == 1);
  });
}

class SkinLotteryCountWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_SkinLottery_Count.json");
    CloseOnTap(m_oRoot["Button_Tips_Close"]);
    const Ui recharge = m_oRoot["Panel_List_01"], cost = m_oRoot["Panel_List_02"],
             row = m_oRoot["Panel_Item"];
    showTasks(recharge["ScrollView_01"], row, data().GetRechargeTask(), 1001520, data().GetRechargeNum());
    showTasks(cost["ScrollView_02"], row, data().GetCostTask(), 1001521, data().GetCostNum());
    bindTwoPages(this, m_oTabs, m_oRoot, recharge, cost);
  }

 private:
  static void showTasks(const Ui& view, const Ui& model, const SkinLotteryData::Tasks& tasks, uint32_t text,
                        Int counter) {
    LongList list;
    list.Bind(view, model, KXScrollView::Rise, [tasks, text, counter](const Ui& row, size_t index) {
      const tagGMDT_ACT_CFG& task = tasks[index];
      row["AtlasLabel_Count"].Text(task.m_nDraws);
      row["Label_Condition"].Text(GetStr(text, task.m_nTarget));
      row["Label_Progress"].Text("%d/%d", counter, task.m_nTarget);
      row["Image_get"].Show(counter >= task.m_nTarget);
      row["Image_notget"].Show(counter < task.m_nTarget);
    });
    list.Show(tasks.size());
  }

  Tabs m_oTabs;
};

class SkinLotteryPreviewWnd : public PrizeGridWnd {
 public:
  void UpdateWnd() override {
    showPrizes(ToItemCounts(data().GetLottery(size_t(getParamNumber())).m_oVecItemProbs));
    m_oRoot["Label_Title_Name"].Text(GetStr(3000207));
  }
};

class SkinLotteryRankWnd : public AskingWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_SkinLottery_Rank.json");
    CloseOnTap(m_oRoot["Button_Tip_Close"]);
    const Ui ranks = m_oRoot["Panel_Rank"], rewards = m_oRoot["Panel_Reward"];
    m_oRanks.Bind(ranks["ScrollView_Rank_List"], ranks["Panel_Rank_Item"], KXScrollView::Rise,
                  [this](const Ui& row, size_t place) { fillRank(row, place); });
    m_oRewards.Bind(rewards["ScrollView_Reward_List"], rewards["Panel_Reward_Item"], KXScrollView::Rise,
                    fillReward);
    bindTwoPages(this, m_oTabs, m_oRoot, ranks, rewards);
    Listen(this, "RECEIVE_RANK", &SkinLotteryRankWnd::onRanks);
  }

 private:
  void AskForData() override { SendAndWait(tagGMPKG_AMS_RANK_REQ{data().getActid(), 1}); }

  // Ranks whose least score nobody has reached stay empty.
  void onRanks(const tagGMPKG_AMS_RANK_ACK& answer) {
    if (!ConcernsActivity(answer.m_nResult, answer.m_nActivity, data().getActid(), IsWaiting())) return;
    if (!Opens(answer)) return;
    m_oVecMember = answer.m_oVecMembers;
    const Int last = m_oVecMember.empty() ? 0 : Int(m_oVecMember.back().m_nRank);
    m_oRanks.Show(size_t(std::clamp(last, 3, UINT16_MAX)));
    m_oRewards.Show(data().GetRankRewardList().size());
    const Int rank = Int(answer.m_oSelf.m_nRank);
    m_oRoot["Label_My_Rank_Num"].Text(rank == -1 ? GetStr(1000567) : std::to_string(rank));
    m_oRoot["Label_My_Score_Num"].Text(answer.m_oSelf.m_nScore);
    m_oRoot["Label_Tips"].Text(GetStr(1001527, data().GetRankLimitScore()));
  }

  void fillRank(const Ui& row, size_t place) const {
    ShowRankBadge(row["Image_Ranking_Logo"], int64_t(place + 1));
    row["Image_Ranking_Bg"].Show(place >= 3)["Label_Grade_Ranking"].Text(int64_t(place + 1));
    const auto* const member =
        tables::firstOf(m_oVecMember, &tagGMDT_AMS_RANK_MEMBER::m_nRank, int64_t(place + 1));
    row["Panel_Empty"].Show(!member)["Label_Score"].Text(
        GetStr(1001525, data().GetRankScoreRuleByIndex(place)));
    const Ui seat = row["Panel_Seat"].Show(member != nullptr);
    if (!member) return;
    seat["Label_Name_Text"].Text(member->m_strRoleName);
    seat["Label_Battle_Num"].Text(member->m_nCombat);
    seat["Label_Score"].Text(GetStr(1001526, member->m_nScore));
    ShowRankHead(seat, member->m_nHead);
    TapOpensCard(seat["Image_Head_Portrait_Icon"], member->m_strRoleName);
  }

  static void fillReward(const Ui& row, size_t place) {
    if (place >= data().GetRankRewardList().size()) return;
    const tagGMDT_ACT_RANK_CFG& reward = data().GetRankRewardList()[place];
    const Word first = reward.m_nFirstRank, last = reward.m_nLastRank;
    ShowRankBadge(row["Image_Ranking_Logo"], int64_t(place + 1));
    row["Label_Grade_Ranking"].Show(place >= 3).Text(first == last ? "%d" : "%d-%d", first, last);
    ShowItems(row, ToItemCounts(reward.m_oVecItems), 4, "Reward_Item%d");
  }

  Tabs m_oTabs;
  LongList m_oRanks, m_oRewards;
  std::vector<tagGMDT_AMS_RANK_MEMBER> m_oVecMember;
};

class SkinLotteryTreasureWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    if (!beginInit()) return;
    LoadJsonFile("Normal_SkinLottery_Baoxiang.json");
    FindWidgets({{"Panel_Icon_Shape_Item%d", m_oSlots}, {"Label_Icon_Name%d", m_oNames}});
    CloseOnTap(m_oRoot["Button_Tips_Close"]);
    m_oRoot["Button_Tips_Apply"].Tap([this] {
      Send(tagGMPKG_AMS_SKIN_REWARD_REQ{data().getActid(), data().GetLottery(lottery()).m_nIndex});
    });
    Listen(this, "NC_SKIN_LOTTERY_REWARD", &SkinLotteryTreasureWnd::onTaken);
    Listen(this, "RECEIVE_AMS_DATA", &SkinLotteryTreasureWnd::UpdateWnd);  // asked for by the main window
  }

  void UpdateWnd() override {
    showTaken();
    const auto items = data().GetLottery(lottery()).m_oVecItems;
    for (size_t slot = 0; slot < kSlots; ++slot) {
      const size_t index = items.size() == 1 ? slot - 1 : slot;  // a single one stands in the middle
      m_oSlots[slot].Show(index < items.size());
      m_oNames[slot].Show(index < items.size());
      if (index < items.size()) showItem(slot, items[index]);
      if (items.size() == 2 && m_oSlots[slot] && m_oNames[slot])
        m_oSlots[slot].Get()->setPositionX(m_oNames[slot].Get()->getPosition().x + 74);
    }
  }

 private:
  static constexpr size_t kSlots = 3;
  size_t lottery() const { return size_t(getParamNumber()); }

  void showItem(size_t slot, const tagGMDT_ACT_ITEM& item) {
    ShowItem(m_oSlots[slot], item.m_nItem, item.m_nCount);
    const auto* const row = g_oTblItem.Get(item.m_nItem);
    m_oNames[slot].Text(row ? Format("[%s]%s", GetHtmlColorByColor(row->Color), row->Name) : GetStr(1000282));
  }

  void showTaken() {
    const bool taken = data().GetLotteryState(lottery()).m_nChestFlag == 1;
    m_oRoot["Button_Tips_Apply"].Show(!taken);
    m_oRoot["Image_Text_Yilingqu"].Show(taken);
  }

  void onTaken(const tagGMPKG_AMS_SKIN_REWARD_ACK& answer) {
    showTaken();  // it may have been another lottery's
    ItemGotView::ShowWithItems(answer.m_oVecItem, true);
  }

  Ui m_oSlots[kSlots], m_oNames[kSlots];
};
}  // namespace

engine::RefPtr<UIBaseWnd> makeSkinLotteryCountWnd() { return engine::make<SkinLotteryCountWnd>(); }
engine::RefPtr<UIBaseWnd> makeSkinLotteryPreviewWnd() { return engine::make<SkinLotteryPreviewWnd>(); }
engine::RefPtr<UIBaseWnd> makeSkinLotteryRankWnd() { return engine::make<SkinLotteryRankWnd>(); }
engine::RefPtr<UIBaseWnd> makeSkinLotteryTreasureWnd() { return engine::make<SkinLotteryTreasureWnd>(); }
