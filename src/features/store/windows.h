#pragma once
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"

// The stores' windows, which are opened by their dialog types alone.

engine::RefPtr<UIBaseWnd> makeTowerStoreWnd(), makeSkyLadderStoreWnd(), makeMysteryWarStoreWnd(),
    makeMineStoreWnd(), makeNebulaMineStoreWnd(), makeFlyingChessHonorStoreWnd(), makeCrossArenaStoreDialog(),
    makeMemberStoreWnd();
engine::RefPtr<UIBaseWnd> makeDarkHuntingStore(), makeDevilStoreRootWnd(), makeNuclearStoreWnd(),
    makeArenaRankStoreWnd(), makeTowerFloorStoreWnd();
engine::RefPtr<UIBaseWnd> makeMiBaoWnd(), makeVIPStoreWnd(), makeZiZuanWnd(), makeRepoWnd(), makeRepoBuyWnd(),
    makeOuQiWnd(), makeOuQiTreasurePreviewWnd();
engine::RefPtr<normal_scene_ui::BaseWidget> makeDevilStoreMainWidget();
