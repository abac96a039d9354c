#pragma once
#include <functional>
#include <string>
#include <vector>

#include "base/base_data.h"
#include "net/records/player_view.h"
#include "net/records/social.h"

struct tagGMPKG_FRIEND_RECESP_ACK;

// Friends, requests to become one, their gifts of stamina, and those whom the player won't hear in the chat.
class FriendsData : public client_base::Single<FriendsData> {
 public:
  static constexpr size_t kMostFriends = 50, kMostBanned = 50;
  // Comes with "NC_FRIEND_DATA_REFRESH".
  enum Change { kAsked = 0, kAccepted = 1, kRemoved = 2, kRefused = 4, kGaveStamina = 5, kTookStamina = 6 };

  void RequestFriends();
  void RequestReqsFriends();
  void RequestRecvSPFriends();
  void RequestRecommandFriends();
  void RequestBanData(std::function<void()> onDone);
  // Then the black list is fetched again, and `onDone` called.
  void RequestBan(DInt64 role, bool ban, std::function<void()> onDone);
  void UpdateRecvSP(const tagGMPKG_FRIEND_RECESP_ACK& answer);  // a gift was collected

  bool IsFriend(const std::string& name) const;
  bool IsReqFriend(const std::string& name) const;
  bool IsBan(DInt64 role) const;
  bool CanSendSP(DInt64 role) const;  // not yet today
  static int GetDailyGiftLimit();     // to collect
  bool CanCollectSP() const;
  bool HasRedPoint() const { return !m_oVecFriendReqs.empty() || CanCollectSP(); }
  // Those still without a gift first, then who is online, then by strength.
  std::vector<tagGMDT_PLAYER_LESSINFO> GetShowFriends() const;

  std::vector<tagGMDT_PLAYER_LESSINFO> m_oVecFriends, m_oVecRecommendList, m_oVecBanLists;
  std::vector<tagGMDT_FRIEND_REQ> m_oVecFriendReqs;
  std::vector<tagGMDT_FRIEND_REQ> m_oVecReceSps;  // gifts to collect
  tagGMDT_FRIEND_BAG m_oFriendBag;
};
