#pragma once
#include "base/ui_base_wnd.h"

// Which of the three bottles of experience the planes drink.
class BattlePlaneExpSelectWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;
};
