#pragma once
#include "base/ui_base_wnd.h"

// The stores' windows, which are opened by their dialog types alone.
using MadeWnd = engine::RefPtr<UIBaseWnd>;

MadeWnd makeSkyLadderStoreWnd();
MadeWnd makeMysteryWarStoreWnd();
MadeWnd makeMineStoreWnd();
