#include <algorithm>

#include "engine/action.h"
#include "engine/particles.h"
#include "features/arena/arena_data.h"
#include "features/arena/arena_reports.h"
#include "features/arena/arena_wnd.h"
#include "features/common/awaited.h"
#include "features/common/growth.h"
#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "net/packets/arena.h"
#include "net/packets/mode_stores.h"
#include "ui/common_wnd.h"
#include "ui/tip_wnd.h"

using namespace engine;

namespace {
constexpr Word kTicket = 213;
constexpr int kClimbTag = 1;

const tagGMDT_ARENA_OPEN_OK& openData() { return ArenaRewardData::GetInstance()->GetOpenData(); }
bool isOwn(const tagGMDT_ARENA_MEMBER& member) { return member.m_strRoleName == player().m_strRoleName; }
void openTicketShop() { OpenDialogAt(kDialogWelfareStore, 2); }

// Of the last that fits; 0 when none does.
size_t indexOf(const std::vector<tagGMDT_ARENA_MEMBER>& members, auto fits) {
  const auto found = std::find_if(members.rbegin(), members.rend(), fits);
  return found == members.rend() ? 0 : size_t(members.rend() - found - 1);
}

void showTipsWnd() {
  const Ui layout =
      CommonWnd::Get()->ShowCommonLayoutFromJsonFile("Normal_Hidetreasure_Tips.json", openTicketShop);
  layout["Label_Logout_Tips"].Text(GetStr(4000180));
  layout["Button_Tips_Cancel"].Text(GetStr(3000021));
  layout["Button_Tips_Confirm"].Text(GetStr(3000022));
}
}  // namespace

ArenaWnd& ChallengeArenaLayout::owner() const { return static_cast<ArenaWnd&>(*m_poOwner); }

void ChallengeArenaLayout::onLoadRes() {
  Listen(this, "NC_ARENA_SAODANG", &ChallengeArenaLayout::OnRecvArenaSaoDang);
  Listen(this, "NC_ARENA_RANK_STORE", &ChallengeArenaLayout::OnRecvRankStore);
  setTopPanel("Panel_Arena_Challenge_Top");
  m_oRows.Bind(m_oRoot["ScrollView_Arena_Challenge_Main"], m_oRoot["Panel_Arena_Challenge_List"]);
  m_oRoot["Button_Bonous"].Tap([] { OpenDialog(kDialogArenaBonus); });
  RedPointOf(m_oRoot["Button_Rankstore"].Tap([] { OpenDialog(kDialogArenaRankStore); })).Hide();
  m_oRoot["Button_Advance"].Tap(openTicketShop);
  m_oRoot["Button_Query"].Tap([this] { owner().ShowPopUp("Normal_Arena_Rule_Tips.json"); });
  m_oRoot["Button_Battlefield_Report"].Tap([this] {
    stopScrollViewActions();
    owner().ShowPopUp<BattleReportArenaLayout>("Normal_Arena_Battlefield_Report.json");
  });
  if (Node* const exchange = m_oRoot["Button_Conversion"].Tap([this] { owner().showViewToExchange(); }).Get())
    exchange->setLocalZ(100);
}

void ChallengeArenaLayout::onUpdateData() {
  m_oRows.View().Hide();
  getOpenViewNetReq();
}

void ChallengeArenaLayout::getOpenViewNetReq() {
  if (IsAwaited(GMPKG_ARENA_OPEN_REQ)) return;
  Ask(this, tagGMPKG_ARENA_OPEN_REQ{}, [this](const tagGMPKG_ARENA_OPEN_ACK& answer) {
    if (answer.m_nResult != 0) return;
    arena().SetOpenData(answer.m_oOk);
    privateUpdateViewByData();
    if (UIBaseWnd* const rewards = FindOpenWnd(kDialogArenaBonus)) rewards->UpdateWnd();
  });
}

void ChallengeArenaLayout::privateUpdateViewByData() {
  const tagGMDT_ARENA_OPEN_OK& open = openData();
  m_oRoot["Label_Ranking_Number"].Text(open.m_nRank);
  m_oRoot["Label_Challenge_Number"].Text("%d/%d", open.m_nLimit - open.m_nUsed, open.m_nLimit);
  m_oRoot["Label_Free_Number"].Text(GetStr(1000491, open.m_nFreeLeft));
  UpdateTicketCount();
  m_oRows.View().Show();
  stopClimb();
  if (arena().HasClimbed() && isEnabled()) {
    playClimb();
  } else {
    showOpponents();
    m_oRows.SlideIn(0.1f, 0.4f);
  }
  if (ArenaData::s_rankStoreRpState != ArenaData::kSeen)
    SendAndWait(tagGMPKG_RANK_STORE_DATA_REQ{kAchievementGoods});
}

void ChallengeArenaLayout::UpdateTicketCount() {
  m_oRoot["Label_Possess_Number"].Text(player().GetItemCountByID(kTicket));
  m_oRoot["Label_Integral_Number"].Text(player().m_oArenaBag.m_nPoint);
  RedPointOf(m_oRoot["Button_Bonous"]).Show(ArenaRewardData::GetInstance()->checkRewardRedPoint());
}

void ChallengeArenaLayout::OnRecvRankStore(const tagGMPKG_RANK_STORE_DATA_ACK& answer) {
  Word& state = ArenaData::s_rankStoreRpState;
  if (state != ArenaData::kSeen && answer.m_nStore == kAchievementGoods)
    state = arena().HasRankStoreGoods() ? ArenaData::kSomethingToBuy : ArenaData::kNothingToBuy;
  RedPointOf(m_oRoot["Button_Rankstore"]).Show(state == ArenaData::kSomethingToBuy);
}

// --- The list ---

void ChallengeArenaLayout::showList(const Members& members) {
  m_oRows.Show(members.size(), [&](const Ui& row, size_t i) { showRow(row, members[i]); });
}

void ChallengeArenaLayout::showOpponents() {
  arena().m_oVecListBeforeBattle.clear();
  showList(openData().m_oVecArenaList);
  m_oRows.ScrollTo(indexOf(openData().m_oVecArenaList, isOwn));
  if (arena().m_oBreach.m_bPending) owner().showBreachLayout();
}

void ChallengeArenaLayout::showRow(const Ui& row, const tagGMDT_ARENA_MEMBER& member) {
  const auto showCard = [name = member.m_strRoleName] { ShowPlayerCard(name); };
  row["Image_Head_Portrait_Icon"].Image(HeadPicture(member.m_nHead)).Tap(showCard);
  row["Label_Name_Text"].Text(member.m_strRoleName).Tap(showCard);
  row["AtlasLabel_Level_Number"].Text(member.m_nLevel);
  row["AtlasLabel_Zhan_Number"].Text(member.m_nCombat);
  ShowRankMark(row, member.m_nRank);
  ShowRowBackground(row["Image_Arena_Challenge_List_Bg"], isOwn(member));

  constexpr uint32_t kSweep = 4000240, kChallenge = 2004030;
  const bool sweep = !isOwn(member) && arena().CanSweep(member);
  const Dword rank = member.m_nRank;
  row["Button_Tips_Confirm_0"].Show(sweep).Text(GetStr(kSweep, 1)).Tap([this, rank] {
    TouchChanllegeButton(rank, 1);
  });
  const Ui main =
      row["Button_Tips_Confirm"].Show(!isOwn(member)).Text(sweep ? GetStr(kSweep, 5) : GetStr(kChallenge));
  main.Tap([this, rank, sweep] { TouchChanllegeButton(rank, sweep ? 5 : 0); });
  SetButtonColor(main, sweep ? "blue" : "big_yellow");
  if (main) main.Get()->setScale(sweep ? 0.9f : 1);
}

// --- Back from a won battle, the player's row jumps to its new place ---

static RefPtr<Action> pulse() {
  return sequence({ease(Ease::BackInOut, scaleTo(0.2f, 1.1f)), ease(Ease::BackInOut, scaleTo(0.2f, 1))});
}

Vec2 ChallengeArenaLayout::placeOnDimmer(size_t index) const {
  const Node* const row = m_oRows[index].Get();
  return owner().getBackgroundWidget()->nodePoint(row->worldPoint(row->getCenter()));
}

void ChallengeArenaLayout::playClimb() {
  const Members& before = arena().m_oVecListBeforeBattle;
  const size_t from =
      indexOf(before, [](const auto& member) { return member.m_nRank == arena().m_nOldRank; });
  const size_t to = indexOf(before, [](const auto& member) { return member.m_nRank == arena().m_nRank; });
  showList(before);
  if (m_oRows.size() == 0) return showOpponents();

  const auto lift = [this, from] {
    const RefPtr<Widget> copy = m_oRows[from].As<Widget>()->clone();
    m_oClimber = copy.get();
    owner().runBackGroundAction(true, 100);
    owner().getBackgroundWidget()->add(copy, 1);
    copy->setEnabled(false);
    copy->setAnchor(0.5f, 0.5f);
    copy->setPosition(placeOnDimmer(from));
    copy->run(pulse());
    if (const auto sparks = Particles::load("uieffect/tihuanmingci_1.plist")) {
      copy->add(sparks, 1);
      sparks->setPosition(copy->getCenter());
    }
  };
  const auto scroll = [this, to] { m_oRows.ScrollTo(to, 0.5f); };
  const auto land = [this, to] {
    m_oClimber.Get()->run(sequence({moveTo(0.2f, placeOnDimmer(to)), pulse()}));
  };
  const auto finish = [this] {
    stopClimb();
    showOpponents();
  };
  m_bClimbing = true;
  owner().runBackGroundAction(true);
  m_oRows.ScrollTo(from, 0.5f);
  run(sequence({wait(0.5f), call(lift), wait(0.4f), call(scroll), wait(0.5f), call(land), wait(0.6f),
                call(finish)}),
      kClimbTag);
}

void ChallengeArenaLayout::stopClimb() {
  if (!std::exchange(m_bClimbing, false)) return;
  stopByTag(kClimbTag);
  if (m_oClimber) m_oClimber.Get()->remove();
  owner().runBackGroundAction(false);
}

void ChallengeArenaLayout::stopScrollViewActions() {
  arena().m_oVecListBeforeBattle.clear();
  stopClimb();
}

// --- Challenges, and sweeps: so many results without a battle ---

void ChallengeArenaLayout::TouchChanllegeButton(Dword rank, int sweeps) {
  if (openData().m_nUsed >= openData().m_nLimit) return Toast(1000138);
  const bool withTicket = player().m_oArenaBag.m_nFreeLeft == 0;
  if (withTicket && player().GetItemCountByID(kTicket) == 0) return showTipsWnd();
  if (sweeps == 0) return arena().RequestChallenge(rank, withTicket);
  if (openData().m_nRank > ArenaData::kLastSweepingRank) return Toast(1000167);
  if (IsAwaited(GMPKG_ARENA_SAODANG_REQ)) return;
  m_oSweeps = {sweeps, rank, withTicket, player().m_oArenaBag.m_nPoint};
  ReqAreneSaoDang();
}

void ChallengeArenaLayout::ReqAreneSaoDang() {
  Send(tagGMPKG_ARENA_SAODANG_REQ{{m_oSweeps.rank, m_oSweeps.withTicket}});
}

void ChallengeArenaLayout::OnRecvArenaSaoDang(const tagGMPKG_ARENA_SAODANG_ACK& answer) {
  if (m_oSweeps.left == 0) return;
  if (Accepted(answer)) {
    m_oSweeps.pointsAfter = answer.m_oOk.m_nPoint;
    if (--m_oSweeps.left > 0) return ReqAreneSaoDang();
  }
  if (m_oSweeps.pointsAfter > 0) {
    TipWnd::Get()->ShowTipLayoutFromJsonFile("Normal_Arena_Saodang.json")["Label_Jifen_Num"].Text(
        int64_t{m_oSweeps.pointsAfter} - m_oSweeps.pointsBefore);
  }
  m_oSweeps = {};
  updateData();
}
