#pragma once
#include "base/ui_base_wnd.h"

// Asks a second time before the player leaves the game.
class CommonSecondConfirm : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;

 private:
  void onRead() { setVisible(false); }
  void onQuit();
};
