#pragma once
#include <functional>
#include <vector>

#include "base/base_data.h"
#include "net/records/player_view.h"
#include "net/records/social.h"

struct tagGMPKG_FRIEND_RECESP_ACK;

// Friends, requests to become one, and their gifts of stamina.
class FriendsData : public client_base::Single<FriendsData> {
 public:
  void RequestFriends() {}
  void RequestReqsFriends() {}
  void RequestRecvSPFriends() {}
  void RequestBanData(std::function<void()> /*onDone*/) {}
  bool HasRedPoint() const { return false; }
  void UpdateRecvSP(const tagGMPKG_FRIEND_RECESP_ACK& answer);  // a gift was collected

  std::vector<tagGMDT_PLAYER_LESSINFO> m_oVecFriends, m_oVecRecommendList;
  std::vector<tagGMDT_FRIEND_REQ> m_oVecFriendReqs;
  std::vector<tagGMDT_FRIEND_REQ> m_oVecReceSps;  // gifts to collect
  tagGMDT_FRIEND_BAG m_oFriendBag;
};
