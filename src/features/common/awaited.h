#pragma once
#include "net/net_ctrl.h"

// Whether an answer to such a request is still to come. Unlike a flag it ends with the request, however that
// ends: answered, refused, not sent, or lost with the connection. The answer's handler already finds it over.
inline bool IsAwaited(Word request) { return NetCtrl::GetInstance()->IsAwaited(request); }
