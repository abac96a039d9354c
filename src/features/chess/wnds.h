#pragma once
#include "dialogs/base_widget.h"

engine::RefPtr<UIBaseWnd> makeFlyingChessWnd();
engine::RefPtr<UIBaseWnd> makeFlyingChessIntegrationWnd();
engine::RefPtr<normal_scene_ui::BaseWidget> makeFlyingChessMain();
engine::RefPtr<normal_scene_ui::BaseWidget> makeFlyingChessRank();
engine::RefPtr<normal_scene_ui::BaseWidget> makeFlyingChessRankReward();
