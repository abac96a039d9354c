#pragma once
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"

engine::RefPtr<UIBaseWnd> makeBuildingWnd(), makeBuildingTaskWnd();
engine::RefPtr<UIBaseWnd> makeBuildingAccelerateWnd(), makeBuildingBuyResourceWnd(),
    makeBuildingRankRewardWnd();
engine::RefPtr<UIBaseWnd> makeBuildingLevelUpWnd(), makeBuildingResLevelUpWnd(), makeBuildingTechLevelUpWnd(),
    makeBuildingEquipLevelUpWnd();
engine::RefPtr<UIBaseWnd> makeBuildingShenBingWnd(), makeBattleShenBingEquipSelectWnd(),
    makeShenBingPropWnd(), makeYuanshiInfoWnd();

engine::RefPtr<normal_scene_ui::BaseWidget> makeBuildingBaseWidget(), makeBuildingResWidget(),
    makeBuildingTechWidget(), makeBuildingEquipWidget(), makeBuildingShenBingMainWidget(),
    makeBuildingYuanshiCompoundWidget();
