#include "features/arena/cross_arena_king.h"

#include "features/arena/cross_arena_data.h"
#include "features/common/awaited.h"
#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "tables/plane_tables.h"
#include "ui/item_got_view.h"
#include "ui/showcase.h"

static constexpr const char* kPlaces[] = {"First", "Second", "Third"};

void CrossArenaKingDialog::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  Listen(this, "NC_CROSSARENA_RANK_DATA_ACK", &CrossArenaKingDialog::onRequestRankCallback);
  Listen(this, "NC_CROSSARENA_LIKE_ACK", &CrossArenaKingDialog::onRequestLikeCallback);
  LoadJsonFile("Normal_CrossArena_Galaxy_King.json");
  BindCloseButton();
  for (size_t place = 0; place < std::size(kPlaces); ++place) {
    m_oPlaces[place] = m_oRoot[Format("Image_%s", kPlaces[place])];
    m_oPlaces[place]["Button_Goodjob"].Tap([this, place] { onLikeClick(place); });
  }
}

void CrossArenaKingDialog::Enter(bool opened) {
  if (!opened) return;
  m_bSeasonOpen = crossArena().IsCrossArenaOpen();
  m_oRoot["Button_GalaxyStore"].Show(!m_bSeasonOpen).Tap([] { OpenDialog(kDialogCrossArenaStore); });
  setOpen(m_bSeasonOpen ? crossArena().GetCrossArenaEndTime() : crossArena().GetCrossArenaStartTime());
  if (!m_bSeasonOpen) return after(0.3f, [this] { setData(crossArena().GetCrossArenaList()); });
  requestRank();
  const auto refresh = [this](float) {
    if (player().GetCurServerTime() >= m_nNextRequestTime) requestRank();
  };
  every(1, refresh, "refresh");
}

void CrossArenaKingDialog::requestRank() {
  m_nNextRequestTime = player().GetCurServerTime() + CrossArenaData::kRankSeconds;
  crossArena().RequestRank();
}

void CrossArenaKingDialog::setOpen(Dword time) {
  m_oRoot["Label_Next_Time"].Text(GetTimeString(time, GetStr(m_bSeasonOpen ? 2004325 : 2004324).c_str()));
}

static void setMember(const Ui& stage, const tagGMDT_CROSS_MEMBER& who, float scale) {
  const auto* const plane = g_oTblMember.Get(who.m_nPlane);
  const auto* const skin =
      who.m_nSkin != 0 && who.m_nSkin != who.m_nPlane ? g_oTblMemberSkin.Get(who.m_nSkin) : nullptr;
  if (!stage || !plane) return;
  stage.Get()->removeAllChildren();
  stage.Get()->setScale(scale);
  PlayPlaneOnPodium(skin ? skin->MemberModel : plane->MemberModel, stage.Get());
}

void CrossArenaKingDialog::setData(const std::vector<tagGMDT_CROSS_ARENA_MEMBER>& members) {
  for (auto& leader : m_oLeaders) leader.reset();
  for (const tagGMDT_CROSS_ARENA_MEMBER& member : members) {
    const size_t place = size_t{member.m_nRank} - 1;
    if (place >= std::size(kPlaces) || m_oLeaders[place]) continue;
    m_oLeaders[place] = member;
    const tagGMDT_CROSS_MEMBER& who = member.m_oPlayer;
    const Ui& panel = m_oPlaces[place];
    setMember(m_oRoot[Format("Panel_Plane_%s", kPlaces[place])], who, 1 - float(place) / 10);
    panel["Label_Name_Text"].Text(who.m_strRoleName + GetStr(4000459, who.m_strServerName));
    panel["Label_Combat_Text"].Text(who.m_nCombat);
    panel["Label_Goodjob_Numbers"].Text(member.m_nLikes);
    ShowTitle(panel["Image_ChengHao"], who.m_nTitle);
  }
}

void CrossArenaKingDialog::onLikeClick(size_t place) {
  if (!m_bSeasonOpen) return Toast(2004323);
  if (IsAwaited(GMPKG_CROSS_ARENA_RANK_TOP_LIST_REQ) || IsAwaited(GMPKG_CROSS_ARENA_LIKE_REQ))
    return Toast(1000091);
  m_nLiked = place;
  if (const auto& leader = m_oLeaders[place])
    crossArena().RequestLike(leader->m_oPlayer.m_nServer, leader->m_oPlayer.m_nRole);
}

void CrossArenaKingDialog::onRequestLikeCallback(const tagGMDT_CROSS_ARENA_LIKE_OK& like) {
  if (auto& leader = m_oLeaders[m_nLiked])
    m_oPlaces[m_nLiked]["Label_Goodjob_Numbers"].Text(++leader->m_nLikes);
  ItemGotView::ShowWithItems(like.m_oVecReward);
}

engine::RefPtr<UIBaseWnd> makeCrossArenaKingDialog() { return engine::make<CrossArenaKingDialog>(); }
