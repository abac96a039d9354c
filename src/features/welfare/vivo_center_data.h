#pragma once
#include <functional>

#include "base/base_data.h"
#include "net/wire/fields.h"

// The daily reward for starting the game from one app store's game centre.
class VivoCenterData : public client_base::Single<VivoCenterData> {
 public:
  void reqGetFlag(std::function<void()> onDone);  // not called after a refusal
  Byte m_nClaimedFlag = 0;                        // today
};
