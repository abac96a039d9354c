#include "features/friends/friends_data.h"

#include <algorithm>
#include <tuple>

#include "features/common/shortcuts.h"
#include "net/packets/chat.h"
#include "net/packets/friend.h"
#include "tables/base_tables.h"

void FriendsData::RequestFriends() { Send(tagGMPKG_FRIEND_LIST_REQ{}); }
void FriendsData::RequestReqsFriends() { Send(tagGMPKG_FRIEND_REQS_REQ{}); }
void FriendsData::RequestRecvSPFriends() { Send(tagGMPKG_FRIEND_RECESP_LIST_REQ{}); }
void FriendsData::RequestRecommandFriends() { Send(tagGMPKG_FRIEND_RECOMMEND_REQ{}); }

void FriendsData::RequestBanData(std::function<void()> onDone) {
  Ask(this, tagGMPKG_CHAT_BAN_LIST_REQ{}, [this, onDone](const tagGMPKG_CHAT_BAN_LIST_ACK& answer) {
    if (answer.m_nResult != 0) return;
    m_oVecBanLists = answer.m_oVecBanLists;
    if (onDone) onDone();
  });
}

void FriendsData::RequestBan(DInt64 role, bool ban, std::function<void()> onDone) {
  Ask(this, tagGMPKG_CHAT_BAN_REQ{role, ban}, [this, onDone](const tagGMPKG_CHAT_BAN_ACK& answer) {
    if (answer.m_nResult == 0) RequestBanData(onDone);
  });
}

void FriendsData::UpdateRecvSP(const tagGMPKG_FRIEND_RECESP_ACK& answer) {
  const auto collected = std::ranges::find_if(m_oVecReceSps, [&](const tagGMDT_FRIEND_REQ& gift) {
    return gift.m_nRole == answer.m_nRole && gift.m_nTime == answer.m_nTime;
  });
  if (collected != m_oVecReceSps.end()) m_oVecReceSps.erase(collected);
  m_oFriendBag.m_nClaimed = answer.m_nClaimed;
}

static bool has(const auto& list, auto member, const auto& value) {
  return std::ranges::any_of(list, [&](const auto& entry) { return entry.*member == value; });
}

bool FriendsData::IsFriend(const std::string& name) const {
  return has(m_oVecFriends, &tagGMDT_PLAYER_LESSINFO::m_strRoleName, name);
}

bool FriendsData::IsReqFriend(const std::string& name) const {
  return has(m_oVecFriendReqs, &tagGMDT_FRIEND_REQ::m_strPlayerName, name);
}

bool FriendsData::IsBan(DInt64 role) const {
  return has(m_oVecBanLists, &tagGMDT_PLAYER_LESSINFO::m_nRole, role);
}

bool FriendsData::CanSendSP(DInt64 role) const {
  return !has(m_oFriendBag.m_oVecGiveSps, &tagGMDT_FRIEND_GIVE_SP::m_nRole, role);
}

int FriendsData::GetDailyGiftLimit() { return GetParamInt32(291); }

bool FriendsData::CanCollectSP() const {
  return !m_oVecReceSps.empty() && m_oFriendBag.m_nClaimed < GetDailyGiftLimit();
}

std::vector<tagGMDT_PLAYER_LESSINFO> FriendsData::GetShowFriends() const {
  auto friends = m_oVecFriends;
  std::ranges::stable_sort(friends, std::greater(), [this](const tagGMDT_PLAYER_LESSINFO& other) {
    return std::tuple(CanSendSP(other.m_nRole), other.m_nOnlineFlag != 0, other.m_nCombat);
  });
  return friends;
}
