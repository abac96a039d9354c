#pragma once
#include <functional>

#include "base/base_data.h"

// The arena between servers.
class CrossArenaData : public client_base::Single<CrossArenaData> {
 public:
  void RequestBag(bool /*again*/, std::function<void(void*)> /*onData*/) {}
};
