#pragma once
#include "base/ui_base_wnd.h"

struct tagGMPKG_GIFT_CARD_ACK;

// The settings: sound, effects, the account, gift codes. One code opens the debug commands.
class SettingWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override;
  void sendLogoutRequest();

 private:
  void initLayout();
  void bindSwitches();
  void onCode();
  void onCodeAnswer(const tagGMPKG_GIFT_CARD_ACK& answer);
  void onLogout();
  void onPrivacy();
  void onPersonalInfo();
  void onHelp();
  void onBind();
  bool CheckCodeIsGM(const std::string& code);
  void CheckGM();
  void ShowGMStatus();

  Ui m_oAccount, m_oCode, m_oBind;
  Ui m_oServer, m_oUpdate, m_oInfo;  // debug buttons
};
