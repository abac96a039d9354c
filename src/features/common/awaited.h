#pragma once
#include <algorithm>
#include <cstdint>

#include "net/net_ctrl.h"

// Whether an answer to such a request is still to come. Unlike a flag, it ends with a lost connection.
inline bool IsAwaited(Word request) {
  return std::ranges::count(NetCtrl::GetInstance()->GetWaitingRequests(SIZE_MAX), request) != 0;
}
