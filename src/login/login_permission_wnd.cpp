/*
 * Shows the terms in one of two roles, chosen by whether InitWnd gets a pointer. Before the login
 * it is a popup with confirm and refuse: confirming leads on to the update, refusing ends the
 * game. At home it is a dialog that can only be closed. The three labels open their web pages in
 * both roles.
 */
#include "login/login_permission_wnd.h"

#include "dialogs/dialogs.h"
#include "dialogs/normal_scene_data.h"
#include "engine/director.h"
#include "model/login_data.h"
#include "platform/sdk_manager.h"

void LoginPermissionWnd::InitWnd(void* fromHome) {
  constexpr const char* layout = "Login_Permission1.json";
  m_bFromHome = fromHome != nullptr;
  // At home the base class sets the window up; before the login, Load adds the dark mask as well.
  if (m_bFromHome) {
    UIBaseWnd::InitWnd(fromHome);
    LoadJsonFile(layout);
  } else {
    Load(layout);
  }
  Ui close, confirm, refuse, agreement, privacy, partners;
  FindWidgets({
      {"Button_Close", close, &LoginPermissionWnd::Dismiss},
      {"Button_Confirm", confirm, &LoginPermissionWnd::OnConfirm},
      {"Button_Refuse", refuse, &LoginPermissionWnd::OnRefuse},
      {"Label_info4", agreement},
      {"Label_info5", privacy},
      {"Label_info6", partners},
  });
  if (m_bFromHome) {
    confirm.Hide();
    refuse.Hide();
    close.Show();
  }
  agreement.Tap([] { SDKManager::OpenUrl(SDKManager::getAgreementUrl()); });
  privacy.Tap([] { SDKManager::OpenUrl(SDKManager::getPrivacyUrl()); });
  partners.Tap([] { SDKManager::OpenUrl(SDKManager::getThreeSDKUrl()); });
}

// At home the window is on the dialog stack and has to be popped from it. Before the login it is
// only hidden, and LoginScene removes it in PlayLogin.
void LoginPermissionWnd::Dismiss() {
  if (m_bFromHome)
    NormalSceneData::GetInstance()->PopTopDialog();
  else
    Close();
}

void LoginPermissionWnd::OnConfirm() {
  Dismiss();
  LoginData::GetInstance()->GotoLayer(LoginData::kShowUpdate);
}

void LoginPermissionWnd::OnRefuse() {
  engine::director().end();
  SDKManager::quitGame();
}

engine::RefPtr<UIBaseWnd> makeLoginPermissionWnd() { return engine::make<LoginPermissionWnd>(); }
