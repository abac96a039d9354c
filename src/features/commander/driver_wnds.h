#pragma once
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"

engine::RefPtr<UIBaseWnd> makeDriverRootWnd();
engine::RefPtr<UIBaseWnd> makeDriverFieldWnd();
engine::RefPtr<UIBaseWnd> makeDriverSelectWnd();
engine::RefPtr<normal_scene_ui::BaseWidget> makeDriverMainWidget();
engine::RefPtr<normal_scene_ui::BaseWidget> makeDriverAdvanceWidget();
