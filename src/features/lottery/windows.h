#pragma once
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"

// The lotteries' windows and pages, which are opened by their types alone.
engine::RefPtr<UIBaseWnd> makeTreasureWnd(), makeTreasureRewardWnd(), makeTreasureTenDrawRootWnd(),
    makeTreasureTenDrawPreviewWnd(), makeRedPacketWnd(), makeVastTreasureWnd(), makeSecretGoldWnd(),
    makeZhuanpanWnd();
engine::RefPtr<normal_scene_ui::BaseWidget> makeTreasureTenDrawMainWnd(), makeVastTreasureMain(),
    makeSecretGoldMain(), makeSecretGoldRank();
engine::RefPtr<UIBaseWnd> NewSkinLotteryWnd(), NewSkinLotteryCountWnd(), NewSkinLotteryPreviewWnd(),
    NewSkinLotteryRankWnd(), NewSkinLotteryTreasureWnd();
engine::RefPtr<UIBaseWnd> NewLotteryWnd();
