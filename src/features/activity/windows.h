#pragma once
#include "base/ui_base_wnd.h"

// The windows that only the dialog layer makes.
engine::RefPtr<UIBaseWnd> NewFestivalAllRank(), NewFestivalPTRank(), NewFestivalRank(),
    NewFestivalYesterdayAllRank();
engine::RefPtr<UIBaseWnd> NewActivitiesRankWnd(), NewActivitiesRankAwardWnd();
engine::RefPtr<UIBaseWnd> NewGalaxyTreasureWnd(), NewGalaxyTreasureExchangeWnd(), NewGalaxyTreasureTaskWnd(),
    NewGalaxyTreasurePreviewWnd(), NewGalaxyTreasureTipsWnd();
engine::RefPtr<UIBaseWnd> makeHonorExchange();
