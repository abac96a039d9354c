#pragma once
#include "net/net_ctrl.h"

// What a button asks before it spends, so that one tap pays once.

// Whether an answer to such a request is still to come; also for one that a timer will send (NetCtrl::Plan).
// Unlike a flag it ends with the request, however that ends: answered, refused, not sent, or lost with the
// connection. The answer's handler already finds it over.
inline bool IsAwaited(Word request) { return NetCtrl::GetInstance()->IsAwaited(request); }

// For buttons to which the answer gives another price or meaning: true for half a second more, as a double
// tap was meant for what the button said before.
bool IsSettling(Word request);
