// The window around the board, its ranking, and what ranks and points earn.
#include "dialogs/base_widget.h"
#include "features/chess/chess_rules.h"
#include "features/common/paged_wnd.h"
#include "features/common/rank_rows.h"
#include "features/common/reward_offer.h"
#include "features/common/rewards.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "net/packets/flying_chess.h"
#include "net/packets/rank.h"
#include "tables/explore_tables.h"
#include "tables/picks.h"
#include "ui/item_got_view.h"

using normal_scene_ui::WidgetManager;

namespace {

class FlyingChessWnd : public PagedWnd {
 public:
  void InitWnd(void*) override {
    LoadPagedLayout("Normal_FlashLudo_Root.json");
    FindWidgets(
        {{"Button_Ranking", &FlyingChessWnd::OnRanking}, {"Button_Reward", &FlyingChessWnd::OnRewards}});
  }

  void Enter(bool opened) override {
    if (opened) {
      PushPage(WidgetManager::kFlyingChess);
    } else {
      PagedWnd::Enter(false);
    }
  }

 private:
  void ShowButtonsOf(int page) override {
    m_oRoot["Button_Ranking"].Show(page == WidgetManager::kFlyingChess);
    m_oRoot["Button_Reward"].Show(page == WidgetManager::kFlyingChessRank);
  }

  void OnRanking() {
    PushPage(WidgetManager::kFlyingChessRank);
    SendAndWait(tagGMPKG_RANK_REQ{kChessRank});
  }

  void OnRewards() { PushPage(WidgetManager::kFlyingChessRankReward); }
};

class FlyingChessRank : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_FlashLudo_Ranking.json")) return false;
    const Ui list = m_oRoot["ScrollView_Arena_Ranking_Bottom"];
    m_oList.Bind(list, list["Panel_Arena_Ranking_List"],
                 [this](const Ui& row, size_t index) { SetInfo(row, m_oVecMember[index]); });
    Listen(this, "NC_RANK_DATA", &FlyingChessRank::UpdateWidget);
    return true;
  }

  void UpdateWidget() override {
    const Ui top = m_oRoot["Panel_Arena_Ranking_Top"];
    top["Label_Integral_Number"].Text(chessBag().m_nPoint);
    top["Label_Ranking_Number"].Text(ChessRankText());
    m_oVecMember = chessBag().m_oRank.m_oVecMembers;
    std::erase_if(m_oVecMember, [](const auto& member) { return member.m_nChessPoint == 0; });
    m_oList.Show(m_oVecMember.size());
  }

 private:
  static void SetInfo(const Ui& row, const tagGMDT_RANK_MEMBER& member) {
    const auto showCard = [name = member.m_strRoleName] { ShowPlayerCard(name); };
    row["Image_Head_Portrait_Icon"].Image(HeadPicture(member.m_nHead)).Tap(showCard);
    row["Label_Name_Text"].Text(member.m_strRoleName).Tap(showCard);
    row["AtlasLabel_Zhan_Number"].Text(member.m_nCombat);
    row["AtlasLabel_Level_Number"].Text(member.m_nLevel);
    row["AtlasLabel_Jifen_Number"].Text(member.m_nChessPoint);
    ShowRankMark(row, int64_t{member.m_nRank} + 1);
    if (member.m_nRank < 3) row["Image_Ranking_Logo"].Image(MedalPicture(member.m_nRank + 1));
    const bool own = chessBag().m_nPoint != 0 && member.m_nRank == chessBag().m_oRank.m_oOwn.m_nRank;
    row["Image_bg_mine"].Show(own);
    row["Image_Arena_Ranking_List_Bg"].Show(!own);
  }

  LongList m_oList;
  std::vector<tagGMDT_RANK_MEMBER> m_oVecMember;
};

class FlyingChessRankReward : public LayoutPage {
 public:
  bool init() override {
    if (!LoadJsonFile("Normal_FlashLudo_Ranking_View.json")) return false;
    const Ui list = m_oRoot["ScrollView_Information"];
    m_oList.Bind(list, list["Panel_Build_List"], [](const Ui& row, size_t index) {
      if (const auto* const range = g_oTblFlyingChessRankReward.Get(Word(index + 1)))
        ShowRankRange(row, range->MinRank, range->MaxRank, range->DayReward);
    });
    m_oList.Show(g_oTblFlyingChessRankReward.Rows().size());
    m_oRoot["Label_Integral_Number"].Text(chessBag().m_nPoint);
    m_oRoot["Label_Ranking_Number"].Text(ChessRankText());
    return true;
  }

 private:
  LongList m_oList;
};

// As many as one request holds.
void claim(std::vector<Byte> rewards) {
  using Request = tagGMPKG_FLYING_CHESS_EXCHANGE_REQ;
  rewards.resize(std::min<size_t>(rewards.size(), decltype(Request::m_oVecID)::kMax));
  SendAndWait(Request{rewards});
}

class FlyingChessIntegrationWnd : public UIBaseWnd {
 public:
  void InitWnd(void*) override {
    LoadJsonFile("Normal_FlashLudo_Shop2.json");
    BindCloseButton();
    m_oRoot["Button_Yijianlingqu"].Tap([] { claim(GetClaimableChessRewards()); });
    const Ui list = m_oRoot["ScrollView_Integral_List"];
    m_oList.Bind(list, list["Panel_Integral_List1"], [this](const Ui& row, size_t index) {
      if (const auto* const reward = g_oTblFlyingChessIntegrationReward.Get(m_oVecReward[index]))
        ShowReward(row, *reward);
    });
    Listen(this, "NC_FLYING_CHESS_EXCHANGE", &FlyingChessIntegrationWnd::OnExchangeCallback);
  }

  void UpdateWnd() override {
    m_oRoot["Label_Jifen_0_0"].Text(chessBag().m_nPoint);
    m_oVecReward = GetChessRewards();
    m_oList.Show(m_oVecReward.size());
  }

 private:
  void OnExchangeCallback(const tagGMPKG_FLYING_CHESS_EXCHANGE_ACK& answer) {
    ItemGotView::ShowWithItems(answer.m_oVecRewardItem);
    UpdateWnd();
  }

  static void ShowReward(const Ui& row, const CTblFlyingChessIntegrationReward::CItem& reward) {
    std::string contents;
    for (const auto& [item, count] : reward.Reward) contents += Format("%s*%d", ItemName(item), count);
    row["Image_Icon"].Image(Format("itemicon/%d.png", reward.Icon));
    row["Label_Integral_Name"].Text(reward.Title);
    row["Label_Award_Content"].Text(contents);
    row["ProgressBar_Task"].Percent(float(tables::percentOf(chessBag().m_nPoint, reward.Condition)));
    const bool reached = chessBag().m_nPoint >= reward.Condition,
               claimable = reached && !IsChessRewardClaimed(reward.ID);
    row["Label_Underway"].Show(!claimable).Text(GetStr(reached ? 2000020 : 1000273));
    row["Button_Tips_Confirm"].Show(claimable).Tap([id = reward.ID] { claim({id}); });
  }

  LongList m_oList;
  std::vector<Byte> m_oVecReward;
};

}  // namespace

engine::RefPtr<UIBaseWnd> makeFlyingChessWnd() { return engine::make<FlyingChessWnd>(); }
engine::RefPtr<UIBaseWnd> makeFlyingChessIntegrationWnd() {
  return engine::make<FlyingChessIntegrationWnd>();
}
engine::RefPtr<normal_scene_ui::BaseWidget> makeFlyingChessRank() { return engine::make<FlyingChessRank>(); }
engine::RefPtr<normal_scene_ui::BaseWidget> makeFlyingChessRankReward() {
  return engine::make<FlyingChessRankReward>();
}
