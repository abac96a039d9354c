#pragma once
#include "base/ui_base_wnd.h"

// The campaign's windows, for its list of dialogs.
engine::RefPtr<UIBaseWnd> makeCampaignMainWnd();
engine::RefPtr<UIBaseWnd> makeCampaignPrepareWnd();
engine::RefPtr<UIBaseWnd> makeBuyspWnd();
engine::RefPtr<UIBaseWnd> makeQuickBattleWnd();
engine::RefPtr<UIBaseWnd> makeEliteBattleWnd();
engine::RefPtr<UIBaseWnd> makeHeroCampaignWnd();
engine::RefPtr<UIBaseWnd> makeHeroCampPrepareWnd();
engine::RefPtr<UIBaseWnd> makeHeroCampRewardWnd();
engine::RefPtr<UIBaseWnd> makeHeroCampBuySPWnd();
