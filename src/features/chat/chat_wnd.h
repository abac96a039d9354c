#pragma once
#include <string>

#include "base/ui_base_wnd.h"
#include "net/wire/fields.h"

struct GMDT_CHAT_MSG_COMMON;
struct tagGMDT_CHAT_MSG;

class ChatWnd : public UIBaseWnd {
 public:
  void SetPartner(const std::string& name) { m_strPartner = name; }  // of the private channel
  void SetChannel(Byte channel) { m_nChannel = channel; }
  bool GetPrivateChatVisible() const { return false; }  // which tab is shown
  bool GetPublicChatVisible() const { return false; }
  void PushNewPrivateMsg(const GMDT_CHAT_MSG_COMMON&) {}
  void PushNewPublicMsg(const tagGMDT_CHAT_MSG&, Byte /*channel*/) {}
  void SetPrivateChatRedPointVisible(bool) {}

 private:
  std::string m_strPartner;
  Byte m_nChannel = 1;
};
