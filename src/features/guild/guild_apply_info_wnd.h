#pragma once
#include "base/ui_base_wnd.h"

// One who wants to join the guild.
class GuildApplyInfoWnd : public UIBaseWnd {
 public:
  void SetApplicant(int index) { m_nApplicant = index; }

 private:
  int m_nApplicant = 0;
};
