#pragma once
#include <string>

#include "base/ui_base_wnd.h"
#include "features/player/line_up_view.h"

// The card of PlayerInfoData, and what the player can do about its owner.
class PlayerInfoWnd : public UIBaseWnd {
 public:
  void InitWnd(void* param) override;
  void UpdateWnd() override { updatePlayerData(); }
  void Leave(bool closed) override;
  void SetBackToCommonWnd(bool back) { m_bBackToCommonWnd = back; }
  void updatePlayerData();

 private:
  void showRelation();
  void onClose();
  void onGuild();
  void onChat();
  void onBan();
  void onFriend();

  Ui m_oTop, m_oMid;
  LineUpView m_oLineUp;
  std::string m_strChat;  // the layout's caption
  bool m_bBackToCommonWnd = false;
};
