#include "features/arena/arena_wnd.h"
#include "features/common/awaited.h"
#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "net/packets/arena.h"

void RankArenaLayout::onLoadRes() {
  setTopPanel("Panel_Arena_Ranking_Top");
  m_oRows.Bind(m_oRoot["ScrollView_Arena_Ranking_Bottom"], m_oRoot["Panel_Arena_Ranking_List"]);
  m_oLikes = m_oRoot["Label_Praise_Number"];  // before there are rows with labels of that name
}

void RankArenaLayout::onUpdateData() {
  if (IsAwaited(GMPKG_ARENA_RANK_TOP_LIST_REQ)) return;
  Ask(this, tagGMPKG_ARENA_RANK_TOP_LIST_REQ{}, [this](const tagGMPKG_ARENA_RANK_TOP_LIST_ACK& answer) {
    if (answer.m_nResult == 0) showTopList(answer.m_oOk);
  });
}

void RankArenaLayout::showTopList(const tagGMDT_ARENA_RANK_TOP_LIST_OK& list) {
  const bool again = m_oRows.size() > 0;
  player().m_oArenaBag.m_nPoint = list.m_nPoint;
  m_oRoot["Label_Ranking_Number"].Text(list.m_nRank);
  m_oRoot["Label_Integral_Number"].Text(list.m_nPoint);
  m_oLikes.Text(list.m_nLikes);
  takeLikes(list.m_nLiked, list.m_nLikeLimit);
  m_oVecMember = list.m_oVecArenaList;
  m_oRows.Clear();  // the player's own keeps its background
  m_oRows.Show(m_oVecMember.size(), [this](const Ui&, size_t i) { showRow(i); });
  if (again) m_oRows.SlideIn(0.15f, 0.5f);
}

void RankArenaLayout::showRow(size_t index) {
  const tagGMDT_ARENA_MEMBER& member = m_oVecMember[index];
  const Ui row = m_oRows[index];
  if (member.m_strRoleName == player().m_strRoleName)
    row["Image_Arena_Ranking_List_Bg"].Image("normalscene/arena/arena_myself_list_bg.png");
  ShowRankMark(row, member.m_nRank);
  row["Label_Name_Text"].Text(member.m_strRoleName);
  row["AtlasLabel_Level_Number"].Text(member.m_nLevel);
  row["AtlasLabel_Zhan_Number"].Text(member.m_nCombat);
  row["Label_Praise_Number"].Text(member.m_nLikes);
  row["Image_Head_Portrait_Icon"].Image(HeadPicture(member.m_nHead)).Tap([name = member.m_strRoleName] {
    ShowPlayerCard(name);
  });
  row["Image_Arena_Praise"].Tap([this, index] { TouchPraiseImageView(index); });
}

void RankArenaLayout::TouchPraiseImageView(size_t index) {
  if (player().m_oArenaBag.m_nLiked >= m_nLikeLimit) return Toast(1000140);
  const std::string name = m_oVecMember[index].m_strRoleName;
  Ask(this, tagGMPKG_ARENA_LIKE_REQ{name}, [this, index, name](const tagGMPKG_ARENA_LIKE_ACK& answer) {
    if (answer.m_nResult != 0) return;
    Toast(1000141, answer.m_oOk.m_nGainGold);
    takeLikes(answer.m_oOk.m_nLiked, answer.m_oOk.m_nLikeLimit);
    if (index >= m_oVecMember.size() || m_oVecMember[index].m_strRoleName != name) return;
    ++m_oVecMember[index].m_nLikes;
    showRow(index);
    PlayLikeFlight(m_oRows[index]["Image_Arena_Praise"], m_oRows[index]["Image_Head_Portrait_Icon"]);
  });
}

void RankArenaLayout::takeLikes(Word given, Word limit) {
  player().m_oArenaBag.m_nLiked = given;
  m_nLikeLimit = limit;
  m_oRoot["Panel_Arena_Challenge_Bottom"]["Label_Praise_Text_Number"].Text("%d/%d", limit - given, limit);
}
