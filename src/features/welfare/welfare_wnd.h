#pragma once
#include "base/ui_base_wnd.h"

class WelFareWnd : public UIBaseWnd {
 public:
  void updateInform() {}  // its red points
};
