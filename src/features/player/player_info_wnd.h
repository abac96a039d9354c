#pragma once
#include "base/ui_base_wnd.h"

// The card of PlayerInfoData.
class PlayerInfoWnd : public UIBaseWnd {
 public:
  void updatePlayerData() {}
};
