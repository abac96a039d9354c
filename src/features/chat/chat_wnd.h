#pragma once
#include <string>

#include "base/ui_base_wnd.h"
#include "net/wire/fields.h"

class ChatWnd : public UIBaseWnd {
 public:
  void SetPartner(const std::string& name) { m_strPartner = name; }  // of the private channel
  void SetChannel(Byte channel) { m_nChannel = channel; }

 private:
  std::string m_strPartner;
  Byte m_nChannel = 1;
};
