#pragma once
#include "base/ui_base_wnd.h"

struct tagGMDT_RCG_HUIKUI;

class RechargeWnd : public UIBaseWnd {
 public:
  void SetState(int /*tip*/) {}
  void ReciveRewardNTF(const tagGMDT_RCG_HUIKUI& /*rebate*/) {}
  void SafeUpdateWnd(bool) {}
  void ShowExchangeWnd() {}
};
