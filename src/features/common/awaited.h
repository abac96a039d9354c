#pragma once
#include "net/net_ctrl.h"

// Whether an answer to such a request is still to come. Unlike a flag it ends with the request, however that
// ends: answered, refused, not sent, or lost with the connection. The answer's handler already finds it over.
inline bool IsAwaited(Word request) { return NetCtrl::GetInstance()->IsAwaited(request); }

// For what spends and shows no waiting animation: a second tap before the answer sends nothing.
inline bool SendOnce(const auto& request) {
  return !IsAwaited(request.kId) && NetCtrl::GetInstance()->Send(request);
}
