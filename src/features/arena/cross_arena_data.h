#pragma once
#include <functional>

#include "base/base_data.h"

// The arena between servers.
class CrossArenaData : public client_base::Single<CrossArenaData> {
 public:
  void RequestBag(bool /*again*/, std::function<void(void*)> /*onData*/) {}
  // Answers; each is told to the windows.
  void SetBag(void*) {}
  void SetRefresh(void*) {}
  void SetRank(void*) {}
  void SetLike(void*) {}
  void SetChallenge(void*) {}
  void SetFastChallenge(void*) {}
  void SetChallengeTicket(void*) {}
  void SetPoint(void*) {}
};
