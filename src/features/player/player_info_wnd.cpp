#include "features/player/player_info_wnd.h"

#include "dialogs/pop_data.h"
#include "features/common/rank_rows.h"
#include "features/common/shortcuts.h"
#include "features/friends/friends_data.h"
#include "features/player/player_info_data.h"
#include "model/guild_data.h"
#include "net/packets/friend.h"
#include "tables/campaign_tables.h"
#include "tables/leader_tables.h"
#include "ui/common_wnd.h"

static const tagGMDT_PLAYER_INFO_DATA& card() { return PlayerInfoData::GetInstance()->GetPlayerData(); }
static FriendsData& friends() { return *FriendsData::GetInstance(); }
static bool hasAsked() { return friends().IsReqFriend(card().m_strRoleName); }

static void OnAnswered(Int result, const std::string& name, uint32_t text) {
  if (result != 0) return;
  PopData::GetInstance()->ErasePopData(GMDT_POP_DATA::kFriendReq, name);
  if (!FindWnd(kDialogFriends)) Toast(text);  // that one says so itself
}

void PlayerInfoWnd::InitWnd(void* param) {
  UIBaseWnd::InitWnd(param);
  LoadJsonFile("Normal_Player_Message.json");
  FindWidgets({{"Panel_Message_Top", m_oTop},
               {"Panel_Message_Mid", m_oMid},
               {"Button_Tips_Close", &PlayerInfoWnd::onClose}});
  m_oTop.Find(this, {{"Button_ArmyCorps_Name", &PlayerInfoWnd::onGuild},
                     {"Button_Private_Chat", &PlayerInfoWnd::onChat},
                     {"Button_Add_Black", &PlayerInfoWnd::onBan},
                     {"Button_Add_Friend", &PlayerInfoWnd::onFriend}});
  if (const auto* const chat = m_oTop["Button_Private_Chat"].As<engine::Button>())
    m_strChat = chat->getTitle();
  Listen(this, "NC_FRIEND_REQS", &PlayerInfoWnd::showRelation);  // asked for after the friends
  m_oLineUp.Bind(this, LineUpView::kCard, m_oMid, m_oRoot["Panel_Message_Bottom"]);
}

void PlayerInfoWnd::Leave(bool closed) {
  if (closed) LineUpView::StopPreview();
}

void PlayerInfoWnd::updatePlayerData() {
  showRelation();
  m_oTop["Label_Player_Name"].Text(card().m_strRoleName);
  m_oTop["Image_Icon_Player"].Image(BareHeadPicture(card().m_nHead));
  m_oTop["Label_Fanrongdu_Num"].Text(card().m_nProsperity);
  m_oTop["Label_Armycorps_Name"].Text(GuildNameText(card().m_strGuildName));
  m_oTop["AtlasLabel_Zhan_Number"].Text(card().m_nCombat);
  m_oTop["AtlasLabel_Level_Number"].Text(card().m_nLevel);
  const auto* const honor = g_oTblHonor.Get(card().m_nHonorRank);
  const Ui badge = m_oTop["Image_junxian"].Show(honor);
  if (honor) badge.Image(Format("rankicon/%d.png", honor->Icon));
  const auto* const rank = g_oTblEndlessRank.Get(card().m_nEndlessRank);
  const Ui rankName = m_oMid["Label_Rank_Level"].Show(rank), rankIcon = m_oMid["Image_Rank_Icon"].Show(rank);
  if (rank) {
    rankName.Text(rank->RankName);
    rankIcon.Image(Format("rankicon/%d.png", rank->Icon));
  }
  m_oMid["Label_Week_Score"].Text(card().m_nWeekScore);
  ShowTitle(m_oMid["Image_ChengHao_Icon"], card().m_nTitle);
  m_oLineUp.Show(card());
}

// For one who has asked to be a friend, the buttons accept and decline.
void PlayerInfoWnd::showRelation() {
  const bool isFriend = friends().IsFriend(card().m_strRoleName);
  m_oTop["Button_Add_Friend"].Text(GetStr(isFriend ? 4000340 : hasAsked() ? 2003682 : 2002444));
  m_oTop["Button_Private_Chat"].Text(!isFriend && hasAsked() ? GetStr(2003833) : m_strChat);
  m_oTop["Button_Add_Black"].Text(GetStr(friends().IsBan(card().m_nRole) ? 4000484 : 4000483));
}

void PlayerInfoWnd::onClose() {
  home().PopTopDialog();
  if (m_bBackToCommonWnd) CommonWnd::ShowLayout("Normal_Friend_Tuijian.json");  // its rows are kept
}

void PlayerInfoWnd::onGuild() {
  if (card().m_strGuildName.empty()) return Toast(2000054);
  if (player().m_oGuildBag.m_nState == 1) return Toast(1000393);
  GuildData::GetInstance()->setJumpToSearchName(card().m_strGuildName);
  OpenDialog(kDialogGuild);
}

void PlayerInfoWnd::onChat() {
  const std::string name = card().m_strRoleName;
  if (hasAsked()) {
    Ask(&home(), tagGMPKG_FRIEND_ACCEPT_REQ{{name}},
        [name](const tagGMPKG_FRIEND_ACCEPT_ACK& answer) { OnAnswered(answer.m_nResult, name, 4000333); });
    home().PopTopDialog();
    return;
  }
  if (name == player().m_strRoleName) return Toast(2004001);
  LineUpView::StopPreview();
  if (auto* const layer = home().getDialogLayer()) layer->ShowChatWnd(true, name, 0);
}

void PlayerInfoWnd::onBan() {
  const bool ban = !friends().IsBan(card().m_nRole);
  if (card().m_nRole == player().m_nRole) return Toast(4000485);
  if (ban && friends().m_oVecBanLists.size() >= FriendsData::kMostBanned) return Toast(4000482);
  friends().RequestBan(card().m_nRole, ban, engine::guarded(this, [this, ban] {
                         Toast(ban ? 4000486 : 4000487);
                         showRelation();
                       }));
}

void PlayerInfoWnd::onFriend() {
  const std::string name = card().m_strRoleName;
  if (friends().IsFriend(name) || hasAsked()) {
    Ask(&home(), tagGMPKG_FRIEND_DEL_REQ{{name}},
        [name](const tagGMPKG_FRIEND_DEL_ACK& answer) { OnAnswered(answer.m_nResult, name, 4000334); });
  } else {
    Ask(this, tagGMPKG_FRIEND_ADD_REQ{{name}}, [](const tagGMPKG_FRIEND_ADD_ACK& answer) {
      if (answer.m_nResult == 0) Toast(1000260);
    });
  }
}

engine::RefPtr<UIBaseWnd> makePlayerInfoWnd() { return engine::make<PlayerInfoWnd>(); }
