#pragma once
#include "base/ui_base_wnd.h"

// Presents a plane that the player has just got.
class NewGetWnd : public UIBaseWnd {
 public:
  void SetMember(uint16_t member) { m_nMember = member; }
  void Show();

 private:
  uint16_t m_nMember = 0;
};
