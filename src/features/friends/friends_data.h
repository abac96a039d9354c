#pragma once
#include <functional>

#include "base/base_data.h"

// Friends, requests to become one, and their gifts of stamina.
class FriendsData : public client_base::Single<FriendsData> {
 public:
  void RequestFriends() {}
  void RequestReqsFriends() {}
  void RequestRecvSPFriends() {}
  void RequestBanData(std::function<void()> /*onDone*/) {}
  bool HasRedPoint() const { return false; }
};
