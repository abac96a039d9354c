#include "features/arena/cross_arena_wnd.h"

#include "features/arena/arena_reports.h"
#include "features/arena/cross_arena_data.h"
#include "features/common/awaited.h"
#include "features/common/prices.h"
#include "features/common/rank_rows.h"
#include "features/common/row_list.h"
#include "features/common/shortcuts.h"
#include "features/mine/mine_data.h"
#include "model/new_point_data.h"
#include "net/packets/cross_arena.h"
#include "tables/base_tables.h"
#include "ui/common_wnd.h"
#include "ui/tip_wnd.h"

namespace {
std::string costIcon(Word item) { return Format("dailyicon/%u.png", item); }

void showMember(const Ui& row, const char* background, const tagGMDT_CROSS_ARENA_MEMBER& member) {
  const tagGMDT_CROSS_MEMBER& who = member.m_oPlayer;
  ShowRankMark(row, member.m_nRank);
  ShowRowBackground(row[background], IsOwnEntry(who));
  row["Image_Head_Portrait_Icon"].Image(HeadPicture(who.m_nHead)).Touchable(false);
  row["Label_Name_Text"].Text(who.m_strRoleName);
  row["Label_Server_Text"].Text(who.m_strServerName);
  row["AtlasLabel_Zhan_Number"].Text(who.m_nCombat);
}

// --- Opponents ---

class CrossArenaChallengeLayout : public ArenaBaseLayout {
  void onLoadRes() override;
  void onUpdateData() override;
  void onRequestBagCallback();
  void showCounts();
  void showRefreshCost();
  void showCosts() override { showRefreshCost(); }
  void showRow(const Ui& row, const tagGMDT_CROSS_ARENA_MEMBER& member);
  void showViewToExploit();
  void onRequestFastChallengeCallback();

  RowList m_oRows;
};

void offerTickets() {
  if (IsSettling(GMPKG_CROSS_ARENA_CHALLENGE_COUNT_BUY_REQ)) return;  // the next ones have another price
  if (crossArena().GetFreeChallenges() > 0) return Toast(2001914);
  const tagSTblItemCount* const next = crossArena().GetNextTicketCost();
  if (!next) return Toast(1000229);
  CommonWnd::Get()->ShowMultiplyWnd(
      {.item = CrossArenaData::kTicket,
       .most = uint32_t(crossArena().GetTicketsForSale()),
       .unitPrice = float(next->Count),
       .priceIcon = costIcon(next->ItemID),
       .title = GetStr(2004318),
       .priceOf = [](uint32_t count) { return crossArena().GetTicketPrice(count); },
       .onConfirm = [](uint32_t count) { crossArena().RequestBuyChallengeTicket(Word(count)); }});
}

void CrossArenaChallengeLayout::onLoadRes() {
  using Self = CrossArenaChallengeLayout;
  Listen(this, "NC_CROSSARENA_DATA_NTF", &Self::onRequestBagCallback);
  Listen(this, "NC_CROSSARENA_POINT_CHANGE_NTF", &Self::showCounts);
  Listen(this, "NC_CROSSARENA_BUY_CHALLENGE_TICKET_ACK", &Self::showCounts);
  Listen(this, "NC_CROSSARENA_CHANGE_REFRESH_ITEM_NTF", &Self::showRefreshCost);
  Listen(this, "NC_CROSSARENA_FAST_CHALLENGE_ACK", &Self::onRequestFastChallengeCallback);
  setTopPanel("Panel_CrossArena_Challenge_Top");
  m_oRows.Bind(m_oRoot["ScrollView_CrossArena_Challenge_Main"], m_oRoot["Panel_CrossArena_Challenge_List"]);
  m_oRoot["Button_RankReward"].Tap([] { OpenDialog(kDialogCrossArenaReward); });
  m_oRoot["Button_GalaxyStore"].Tap([] { OpenDialog(kDialogCrossArenaStore); });
  m_oRoot["Button_Challenge_Plus"].Tap(offerTickets);
  m_oRoot["Button_Refresh"].Tap([] {
    if (!IsSettling(GMPKG_CROSS_ARENA_REFRESH_REQ)) crossArena().RequestRefresh();
  });
  m_oRoot["Button_Fast_Challenge_Confirm"].Tap([] {
    if (!IsSettling(GMPKG_CROSS_ARENA_YJ_CHALLENGE_REQ)) crossArena().RequestFastChallenge();
  });
  m_oRoot["Button_Query"].Tap([this] { m_poOwner->ShowPopUp("Normal_CrossArena_Rule_Tips.json"); });
  m_oRoot["Button_Report"].Tap(
      [this] { m_poOwner->ShowPopUp<CrossArenaBattleReportLayout>("Normal_CrossArena_Battle_Report.json"); });
}

void CrossArenaChallengeLayout::onUpdateData() {
  m_oRows.View().Hide();
  if (!IsAwaited(GMPKG_CROSS_ARENA_OPEN_REQ)) crossArena().RequestBag(true);
}

void CrossArenaChallengeLayout::onRequestBagCallback() {
  if (!crossArena().IsCrossArenaOpen()) {
    Toast(2004327);
    return m_poOwner->TouchBackButton();
  }
  m_oRoot["Label_Ranking_Number"].Text(RankText(crossArena().GetMyRanking()));
  showCounts();
  showRefreshCost();
  const auto& opponents = crossArena().GetCrossArenaList();
  m_oRows.Show(opponents.size(), [&](const Ui& row, size_t i) { showRow(row, opponents[i]); });
  m_oRows.View().Show();
  m_oRows.SlideIn(0.15f, 0.5f);
  if (crossArena().GetCrossArenaBreachGift()) showViewToExploit();
}

void CrossArenaChallengeLayout::showCounts() {
  const int free = crossArena().GetFreeChallenges();
  m_oRoot["Label_Integral_Number"].Text(crossArena().GetPoint());
  m_oRoot["Label_Challenge_Number"].Text(free > 0 ? int64_t{free}
                                                  : player().GetItemCountByID(CrossArenaData::kTicket));
}

// New opponents cost an item, or diamonds without one.
void CrossArenaChallengeLayout::showRefreshCost() {
  constexpr Word kItemParam = 332, kPriceParam = 333;
  const Word item = Word(GetParamDouble(kItemParam));
  const uint32_t held = player().GetItemCountByID(item);
  const Ui icon = m_oRoot["Image_Refresh_Cost_Icon"].Image(costIcon(held ? item : Word{kItemDiamond}));
  const Ui label = m_oRoot["Label_Refresh_Cost_Number"];
  if (held) {
    label.Text("%d/1", held);
  } else {
    label.Text(int64_t(GetParamDouble(kPriceParam)));
  }
  if (icon && label)
    icon.Get()->setPositionX(label.Get()->getPosition().x - label.Get()->getContentSize().width);
}

void CrossArenaChallengeLayout::showRow(const Ui& row, const tagGMDT_CROSS_ARENA_MEMBER& member) {
  showMember(row, "Image_CrossArena_Challenge_List_Bg", member);
  row["Button_Challenge_Confirm"].Show(!IsOwnEntry(member.m_oPlayer)).Tap([member] {
    if (!IsAwaited(GMPKG_CROSS_ARENA_CHALLENGE_REQ))
      crossArena().RequestChallenge(member.m_oPlayer.m_nServer, member.m_nRank);
  });
}

void CrossArenaChallengeLayout::showViewToExploit() {
  const Ui page = &m_poOwner->ShowPopUp("Normal_CrossArena_Exploit.json", "Button_Tips_Confirm");
  page["Label_Ranking_Number1"].Text(crossArena().GetOldRanking());
  page["Label_Ranking_Number2"].Text(crossArena().GetNewRanking());
  page["Label_Jifen_Num"].Text(crossArena().GetPointReward());
}

void CrossArenaChallengeLayout::onRequestFastChallengeCallback() {
  TipWnd::Get()->ShowTipLayoutFromJsonFile("Normal_CrossArena_Fast_Challenge.json")["Label_Jifen_Num"].Text(
      crossArena().GetPointReward());
  showCounts();
}

// --- The top list ---

class CrossArenaRankLayout : public ArenaBaseLayout {
  void onLoadRes() override {
    Listen(this, "NC_CROSSARENA_RANK_DATA_ACK", &CrossArenaRankLayout::onRequestRankCallback);
    Listen(this, "NC_CROSSARENA_RANK_REFUSED", &CrossArenaRankLayout::showLastList);
    setTopPanel("Panel_CrossArena_Ranking_Top");
    m_oRows.Bind(m_oRoot["ScrollView_CrossArena_Ranking_Bottom"], m_oRoot["Panel_CrossArena_Ranking_List"],
                 [](const Ui& row, size_t i) {
                   const auto& members = crossArena().GetTopList().m_oVecArenaList;
                   if (i >= members.size()) return;
                   showMember(row, "Image_CrossArena_Ranking_List_Bg", members[i]);
                   ShowTitle(row["Image_ChengHao"], members[i].m_oPlayer.m_nTitle);
                 });
    every(1, [this](float) {
      if (player().GetCurServerTime() >= m_nNextRequestTime) updateData();
    });
  }

  void onUpdateData() override {
    m_nNextRequestTime = player().GetCurServerTime() + CrossArenaData::kRankSeconds;
    m_oRows.View().Hide();
    crossArena().RequestRank();
  }

  void onRequestRankCallback(const tagGMDT_CROSS_ARENA_RANK_TOP_LIST_OK& list) {
    m_oRoot["Label_Ranking_Number"].Text(list.m_nRank);
    m_oRoot["Label_Praise_Number"].Text(list.m_nLikes);
    m_oRows.View().Show();
    m_oRows.Show(list.m_oVecArenaList.size());
  }

  void showLastList(const Notice&) { m_oRows.View().Show(); }

  LongList m_oRows;
  Dword m_nNextRequestTime = 0;
};
}  // namespace

void CrossArenaWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  build("Normal_CrossArena_Root.json",
        {engine::make<CrossArenaChallengeLayout>(), "Normal_CrossArena_Challenge.json"},
        {engine::make<CrossArenaRankLayout>(), "Normal_CrossArena_Ranking.json"});
  RedPointOf(m_oRoot["Button_Achievement"].Tap([] { OpenDialog(kDialogCrossArenaKing); })).Hide();
}

void CrossArenaWnd::Enter(bool opened) {
  ArenaFrame::Enter(opened);
  NewPointData::GetInstance()->Mark(kSystemCrossArena);
  if (opened || crossArena().IsCrossArenaOpen()) return;
  after(0, [this] { home().PopTopSpecifyDialog(getDialogType()); });  // the season ended while it was covered
}

std::string CrossArenaWnd::GetServerNameByServerId(int server) {
  return MineData::getServerNameByServerId(Dword(server));
}

engine::RefPtr<UIBaseWnd> makeCrossArenaWnd() { return engine::make<CrossArenaWnd>(); }
