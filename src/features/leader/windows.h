#pragma once
#include "base/ui_base_wnd.h"

engine::RefPtr<UIBaseWnd> makeLeaderInfoNewWnd(), makeLeaderPromoteWnd(), makeHonorBuyWnd(), makeLevelUpWnd();
