#pragma once
#include <string>

#include "base/ui_base_wnd.h"

// A window over the login, with everything else in the dark and out of reach.
class LoginPopUp : public UIBaseWnd {
 protected:
  bool Load(const std::string& layout);
  void Close() { setVisible(false); }
};

// For which ages the game is.
class LoginAgeWnd : public LoginPopUp {
 public:
  void InitWnd(void*) override;

 private:
  void OnClose() { Close(); }
};
