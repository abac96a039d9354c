#pragma once
#include "base/ui_base_wnd.h"

class RechargeWnd : public UIBaseWnd {
 public:
  void SetState(int /*tip*/) {}
};
