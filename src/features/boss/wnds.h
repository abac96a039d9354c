#pragma once
#include "dialogs/base_widget.h"

engine::RefPtr<normal_scene_ui::BaseWidget> makeFullBossMainWidget();
engine::RefPtr<normal_scene_ui::BaseWidget> makeFullBossRankWidget();
engine::RefPtr<normal_scene_ui::BaseWidget> makeFullBossRewardWidget();
engine::RefPtr<UIBaseWnd> makeFullBossWnd();
