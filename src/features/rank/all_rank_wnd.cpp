#include "features/rank/all_rank_wnd.h"

#include <algorithm>

#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "features/common/window_words.h"
#include "net/packets/player.h"
#include "net/packets/rank.h"
#include "ui/item_got_view.h"

static tagGMDT_RANK_MEMBER* findRole(std::vector<tagGMDT_RANK_MEMBER>* ranking, DInt64 role) {
  if (!ranking) return nullptr;
  const auto found = std::ranges::find(*ranking, role, &tagGMDT_RANK_MEMBER::m_nRole);
  return found == ranking->end() ? nullptr : &*found;
}

void AllRankWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  setIsPreLoadWnd(true);
  Listen(this, "NC_PLAYER_INFO_DATA", &AllRankWnd::OnPlayerInfoCallback);
  Listen(this, "NC_DIANZAN", &AllRankWnd::OnDianZanCallback);
  LoadJsonFile("Normal_Majorcity_Rank.json");
  m_oRoot["Button_Tip_Close"].Tap(CloseTopDialog);
  m_oTabs.Bind(this, m_oRoot, "CheckBox_Common_Tab%d", 3, [this](int tab) { onTab(tab); });
  const Ui strip = m_oRoot["ScrollView_Rank_List"], model = strip["Panel_Rank_List1"];
  m_poSelectionMark = model["Image_Selected"].Touchable(false).Get();
  if (m_poSelectionMark) m_poSelectionMark->remove();
  m_oStrip.Bind(strip, model, RowList::Flow::Horizontal);
  m_oMid = m_oRoot["Panel_Message_Mid"];
  m_oMid["Button_Tips_Confirm"].Tap(this, &AllRankWnd::onLike);
  const Ui bottom = m_oRoot["Panel_Message_Bottom"];
  m_oLineUp.Bind(this, LineUpView::kLeaderboard, bottom, bottom);
  setUpdating(true);
}

void AllRankWnd::Leave(bool closed) {
  if (closed) LineUpView::StopPreview();
}

// --- The server ---

void AllRankWnd::RequestData(std::function<void()> onReady) {
  m_oTabs.Select(home().getRankType() - 1);
  Ask(this, tagGMPKG_RANK_REQ{home().getRankType()}, [this, onReady](const tagGMPKG_RANK_ACK& answer) {
    if (answer.m_nResult == 0) {
      onReady();
    } else {
      RemoveWnd(this);
    }
  });
}

void AllRankWnd::AskAgain() { SendAndWait(tagGMPKG_RANK_REQ{home().getRankType()}); }

// The chosen player stays chosen when a ranking comes again.
void AllRankWnd::ReceiveData(void* record) {
  const auto& answer = *static_cast<tagGMPKG_RANK_ACK*>(record);
  const tagGMDT_RANK_OK& ranking = answer.m_oOk;
  if (ranking.m_nKind < kStrengthRank || ranking.m_nKind > kLevelRank) return;
  const bool again = m_mapRanking.contains(ranking.m_nKind);
  Ranking& members = m_mapRanking[ranking.m_nKind] = ranking.m_oVecMembers;
  m_oVecLiked = answer.m_oVecFlags;
  const auto* const chosen = again ? findRole(&members, m_nSelectedRole) : nullptr;
  if (!members.empty()) RequestInfoByName(chosen ? *chosen : members.front());
}

AllRankWnd::Ranking* AllRankWnd::rankingOf(Byte kind) {
  const auto found = m_mapRanking.find(kind);
  return found == m_mapRanking.end() ? nullptr : &found->second;
}

void AllRankWnd::onTab(int tab) {
  const Byte kind = Byte(tab + 1);
  PlayTabSound();
  m_oStrip.ScrollTo(0);
  home().setRankType(kind);
  const Ranking* const ranking = rankingOf(kind);
  if (!ranking) {
    SendAndWait(tagGMPKG_RANK_REQ{kind});
  } else if (!ranking->empty()) {
    RequestInfoByName(ranking->front());
  }
}

void AllRankWnd::RequestInfoByName(const tagGMDT_RANK_MEMBER& member) {
  m_strSelected = member.m_strRoleName;
  m_nSelectedRole = member.m_nRole;
  if (m_mapCard.contains(m_strSelected)) {
    m_bRedraw = true;
  } else {
    SendAndWait(tagGMPKG_PLAYER_INFO_PANEL_REQ{{m_strSelected}});
  }
}

void AllRankWnd::OnPlayerInfoCallback(const tagGMPKG_PLAYER_INFO_PANEL_ACK& answer) {
  m_mapCard[answer.m_oInfo.m_strRoleName] = answer.m_oInfo;
  m_bRedraw = true;
}

void AllRankWnd::onLike() {
  if (m_nSelectedRole != 0) SendAndWait(tagGMPKG_RANK_DIANZAN_REQ{home().getRankType(), m_nSelectedRole});
}

void AllRankWnd::OnDianZanCallback(const tagGMPKG_RANK_DIANZAN_ACK& answer) {
  m_oVecLiked = answer.m_oVecFlags;
  ItemGotView::ShowWithItems(answer.m_oVecShowItem);
  if (auto* const liked = findRole(rankingOf(answer.m_nKind), answer.m_nRole)) ++liked->m_nLikes;
  m_bRedraw = true;
}

// --- Drawing ---

void AllRankWnd::update(float) {
  const Byte kind = home().getRankType();
  const Ranking* const ranking = rankingOf(kind);
  if (!ranking || home().GetTopDialog() != this || !std::exchange(m_bRedraw, false)) return;
  m_oTabs.Select(kind - 1);
  if (m_poSelectionMark) m_poSelectionMark->remove();
  m_oStrip.Show(ranking->size(), [&](const Ui& row, size_t i) { showRow(row, (*ranking)[i]); });
  if (const auto card = m_mapCard.find(m_strSelected); card != m_mapCard.end()) showCard(card->second, kind);
}

void AllRankWnd::showRow(const Ui& row, const tagGMDT_RANK_MEMBER& member) {
  const Ui head = row["Panel_Icon_Shape_Head"].Tap([this, member] { RequestInfoByName(member); });
  row["Image_Head_Portrait_Icon"].Image(HeadPicture(member.m_nHead));
  ShowRankMark(row, int64_t{member.m_nRank} + 1);
  if (head && member.m_nRole == m_nSelectedRole) head.Get()->add(m_poSelectionMark);
}

void AllRankWnd::showCard(const tagGMDT_PLAYER_INFO_DATA& card, Byte kind) {
  const bool liked = std::ranges::count(m_oVecLiked, kind) > 0, endless = kind == kEndlessRank;
  const tagGMDT_RANK_MEMBER* const member = findRole(rankingOf(kind), m_nSelectedRole);
  m_oMid["Button_Tips_Confirm"].Text(GetStr(liked ? 4000322 : 4000323)).Gray(liked).Touchable(!liked);
  m_oMid["Label_Name_Text"].Text(card.m_strRoleName);
  m_oMid["Label_Prosperity_Num"].Text(card.m_nProsperity);
  m_oMid["Label_Army_Name"].Text(GuildNameText(card.m_strGuildName));
  m_oMid["Label_Admire_Num"].Text(member ? member->m_nLikes : 0);
  ShowTitle(m_oMid["Image_ChengHao"], card.m_nTitle);
  m_oMid["Image_Ranking_Level_Icon"].Show(!endless);
  m_oMid["AtlasLabel_Level_Num"].Show(!endless).Text(card.m_nLevel);
  m_oMid["Image_Battle_Name"].Show(!endless);
  m_oMid["AtlasLabel_Battle_Num"].Show(!endless).Text(card.m_nCombat);
  m_oMid["Label_Endless_Score"].Show(endless);
  m_oMid["Label_Week_Score"].Show(endless).Text(member ? member->m_nWeekScore : 0);
  m_oLineUp.Show(card);
}

engine::RefPtr<UIBaseWnd> makeAllRankWnd() { return engine::make<AllRankWnd>(); }
