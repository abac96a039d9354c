#pragma once
#include "login/login_popup.h"

// The terms: to be accepted before the first login, only to be read at home.
class LoginPermissionWnd : public LoginPopUp {
 public:
  void InitWnd(void* fromHome) override;

 private:
  void Dismiss();
  void OnConfirm();
  void OnRefuse();
  bool m_bFromHome = false;
};
