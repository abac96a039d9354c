#pragma once
#include "base/ui_base_wnd.h"
#include "dialogs/base_widget.h"
#include "ui/text_colors.h"

// For the feature's lists of dialogs and pages.
engine::RefPtr<UIBaseWnd> makeYuanLiRootWnd();
engine::RefPtr<UIBaseWnd> makeYuanLiMasterUpWnd();
engine::RefPtr<UIBaseWnd> makeYuanLiBossRootWnd();
engine::RefPtr<UIBaseWnd> makeYuanLiStoreWnd();
engine::RefPtr<normal_scene_ui::BaseWidget> makeYuanLiSysMain();
engine::RefPtr<normal_scene_ui::BaseWidget> makeYuanLiSysSkill();
engine::RefPtr<normal_scene_ui::BaseWidget> makeYuanLiBossMain();

// A blue name and its bright value.
std::string YuanLiLine(const std::string& name, const std::string& value, const char* color = kPlainText);
