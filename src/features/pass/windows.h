#pragma once
#include "base/ui_base_wnd.h"

engine::RefPtr<UIBaseWnd> makeZhanLingMainWnd(), makeZhanLingBuyWnd(), makeZhanLingRewardPreviewWnd(),
    makeZhanLingTipsWnd(), makeZhanLingBuyLevelWnd();
