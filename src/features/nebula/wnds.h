#pragma once
#include "base/ui_base_wnd.h"

engine::RefPtr<UIBaseWnd> makeNebulaMineWnd();
engine::RefPtr<UIBaseWnd> makeNebulaBuyEnWnd();
