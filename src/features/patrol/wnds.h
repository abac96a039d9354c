#pragma once
#include "dialogs/base_widget.h"

engine::RefPtr<UIBaseWnd> makeInterstellarPatrolWnd();
engine::RefPtr<normal_scene_ui::BaseWidget> makeInterstellarPatrolMainWidget();
engine::RefPtr<UIBaseWnd> makeInterstellarPatrolSelectPlaneWnd();
engine::RefPtr<UIBaseWnd> makePatrolBuySPWnd();  // opened at a plane

// Its data is the plane's number, 0 for none.
inline constexpr const char* kPatrolPlaneChosen = "NC_INTERSTELLAR_PATROL_SELECT_PLANE";
